/*
 * Edits the cover's title and dedication and the switches that decide what the book shows. The
 * fields are controlled by `book`, and an edit sends just the changed property to `onChange`. The
 * parent must merge it and pass the new book back, or the fields keep their old values.
 */
import { t } from '../../../localization/translate.ts';
import { SwitchRow } from '../../../ui/controls/ListRow.tsx';
import { GroupLabel } from '../../../ui/controls/OptionTile.tsx';
import { TextField } from '../../../ui/controls/TextField.tsx';
import { CardSheet } from '../../../ui/modals/CardSheet.tsx';
import { type Book, FALLBACK_TITLE_KEY } from '../../model/book.ts';
import css from './sheets.module.css';

interface PhotoBookSettingsSheetProps {
  visible: boolean;
  /**
   * The source of each value shown; the sheet keeps no copy, so there is nothing to save or
   * discard on closing.
   */
  book: Book;
  /**
   * Holds a single property per call, such as `{ title }`. Replacing the book with it instead of
   * merging would lose the rest.
   */
  onChange: (changes: Partial<Book>) => void;
  /** The person is about to write on the cover. */
  onCoverTextFocus: () => void;
  /**
   * Closes without reporting changes, as they were sent while editing.
   */
  onClose: () => void;
}

/** The cover's texts and the book's display switches. Each edit is reported at once. */
export function PhotoBookSettingsSheet(props: PhotoBookSettingsSheetProps) {
  const { visible, book, onChange, onCoverTextFocus, onClose } = props;
  // The date range switch is shown only with a cover. Turning the cover off leaves `showDateRange`
  // as it was, so the earlier choice is back when the cover returns. The fallback title is a mere
  // placeholder and is not written into the book.
  return (
    <CardSheet
      visible={visible}
      onClose={onClose}
      title={t('Book details')}
      detail={t('Edit the cover text and page details')}
    >
      <GroupLabel>{t('Cover title')}</GroupLabel>
      <TextField
        label={t('Cover title')}
        placeholder={t(FALLBACK_TITLE_KEY)}
        maxLength={48}
        value={book.title}
        onFocus={onCoverTextFocus}
        onChange={(title) => onChange({ title })}
      />
      <GroupLabel>{t('Dedication')}</GroupLabel>
      <TextField
        label={t('Dedication')}
        placeholder={t('A note on the cover')}
        maxLength={72}
        value={book.subtitle}
        onFocus={onCoverTextFocus}
        onChange={(subtitle) => onChange({ subtitle })}
      />
      <GroupLabel>{t('Display options')}</GroupLabel>
      <div className={css.switches}>
        <SwitchRow
          title={t('Include cover')}
          detail={t('Add the selected cover as the first page')}
          checked={book.includeCover}
          onChange={(includeCover) => onChange({ includeCover })}
        />
        <SwitchRow
          title={t('Page numbers')}
          detail={t('Show a small number on each content page')}
          checked={book.showPageNumbers}
          onChange={(showPageNumbers) => onChange({ showPageNumbers })}
        />
        {book.includeCover && (
          <SwitchRow
            title={t('Cover date range')}
            detail={t('Show the photo dates when the cover supports it')}
            checked={book.showDateRange}
            onChange={(showDateRange) => onChange({ showDateRange })}
          />
        )}
      </div>
    </CardSheet>
  );
}
