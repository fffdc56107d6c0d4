import { useState } from 'react';
import type { TextOverlay } from '../../state/photoOverlay.ts';
import { useKeptEdit } from '../session/useKeptEdit.ts';
import { TextSheet } from '../text/TextSheet.tsx';
import type { Editor } from './editor.ts';

/**
 * Holds the text while it is typed, so that a letter renders the text sheet and not the whole editor.
 * It also keeps the edit across a reload, because that copy includes the unfinished text.
 */
export function TextEntry({ editor: { session, tools } }: { editor: Editor }) {
  const { textDraft } = tools;
  const [typed, setTyped] = useState<TextOverlay>();
  const draft = typed ?? textDraft;
  useKeptEdit(session.get(), typed);

  function close(kept?: TextOverlay) {
    tools.closeTextEditor(kept);
    setTyped(undefined);
  }

  return (
    <TextSheet
      draft={draft}
      onChange={(text) => setTyped(textDraft && { ...textDraft, text })}
      onKeep={() => close(draft)}
      onCancel={() => close()}
    />
  );
}
