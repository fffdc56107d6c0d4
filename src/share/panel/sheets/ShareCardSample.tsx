import type { ShareCardContent } from '../../card/shareCardOptions.ts';
import { useShareCard } from '../../card/useShareCard.ts';
import { DrawingSample } from './DrawingSample.tsx';

/** The share card that a choice would give, with the person's own photos. */
export const ShareCardSample = ({ content }: { content: ShareCardContent }) => (
  <DrawingSample drawing={useShareCard(content)?.drawing} />
);
