import type { ComponentProps } from 'react';
import { t } from '../../../localization/translate.ts';
import { CardSheet } from '../../../ui/modals/CardSheet.tsx';
import { FilmLooks } from './FilmLooks.tsx';

interface FilmLabSheetProps extends ComponentProps<typeof FilmLooks> {
  visible: boolean;
  onClose: () => void;
}

/** The sheet in which an imported photo gets another film look. */
export const FilmLabSheet = ({ visible, onClose, ...looks }: FilmLabSheetProps) => (
  <CardSheet visible={visible} onClose={onClose} title={t('Film Lab')}>
    <FilmLooks {...looks} />
  </CardSheet>
);
