/*
 * Shows the last exported photo book with its details, and shares, prints or deletes its PDF. The
 * stored record supplies the path and the texts, while the PDF itself is read only when an action
 * needs it. Sharing and printing go through `useDelivery` and report errors by way of `failWith`;
 * deletion asks first and then clears the record, which hides the card.
 */
import { pdfPageSize, pdfPages } from '../../export/formats/pdfPages.ts';
import { useDelivery } from '../../export/useDelivery.ts';
import { formatPhotoDate } from '../../localization/photoDate.ts';
import { count, t } from '../../localization/translate.ts';
import { files } from '../../platform/files/files.ts';
import { fileStem } from '../../platform/output/fileNames.ts';
import { withDownloadWarning } from '../../state/backupDownload.ts';
import { getPhotoBookPaper } from '../../state/book/bookPapers.ts';
import {
  deleteLatestPhotoBookFileAndArtifact,
  loadLatestPhotoBookArtifact,
} from '../../state/book/latestBook.ts';
import { useToastActionsContext } from '../../state/contexts/toast.tsx';
import { useDialog } from '../../ui/modals/DialogProvider.tsx';
import { BookCard, useBookRecord } from './BookCard.tsx';

function formatFileSize(bytes: number) {
  // Units step by 1024: 1000 gives "1000 B", 1536 gives "1.5 KB" and 1572864 gives "1.5 MB".
  if (bytes < 1024) return `${bytes} B`;
  return bytes < 2 ** 20 ? `${(bytes / 1024).toFixed(1)} KB` : `${(bytes / 2 ** 20).toFixed(1)} MB`;
}

/** Shares, prints or deletes the PDF of the last exported photo book, if there is one. */
export function LatestBookCard({ revision }: { revision: number }) {
  const { record: book, forget } = useBookRecord(loadLatestPhotoBookArtifact, revision);
  const { showDialog } = useDialog();
  const { setToastMessage } = useToastActionsContext();
  const delivery = useDelivery();
  if (!book) return null;

  const { path } = book;
  // `||` rather than `??`, so an empty title also gets the default name.
  const title = book.title || t('Vesklume Photo Book');
  // A ".pdf" ending in the title is dropped in either case before one is added, so "Trip.PDF" does
  // not end up with two endings.
  const file = {
    name: `${fileStem((book.title || 'Vesklume Photo Book').replace(/\.pdf$/i, ''))}.pdf`,
    type: 'application/pdf',
    make: () => files.read(path),
  };
  // Takes the message first and returns the handler for the error, so that sharing and printing
  // can use the same handler with their own words. The error goes to the console, and the user
  // sees only the message.
  const failWith = (message: string) => (error: unknown) => {
    console.error('Failed to deliver the latest photo book:', error);
    showDialog('Error', message);
  };

  const share = () =>
    delivery.send('share', [file], { title, onError: failWith(t('Failed to share photo book.')) });

  async function print() {
    const onError = failWith(t('Failed to print photo book.'));
    try {
      // Read once here, since both the page size and the pages are taken from the same content.
      const pdf = await files.read(path);
      const [size, pages] = await Promise.all([pdfPageSize(pdf), pdfPages(pdf)]);
      // A browser can print only pictures. A PDF from another writer is saved, to be printed elsewhere.
      if (size && pages.length > 0)
        await delivery.print({ title, size, pages: async () => pages }, { onError });
      else await delivery.send('files', [file], { onError });
    } catch (error) {
      // Catches a failed read or a PDF that cannot be parsed, which happen before `delivery` has
      // been given `onError`.
      onError(error);
    }
  }

  async function deleteBook() {
    if (!(await deleteLatestPhotoBookFileAndArtifact()))
      return showDialog('Error', 'Failed to delete photo book.');
    // Follows a successful deletion only, so a failure leaves the card and its buttons in place.
    forget();
    setToastMessage('Photo book deleted');
  }

  const askToDelete = () =>
    showDialog(
      'Delete Photo Book',
      withDownloadWarning(t('Are you sure you want to delete the latest exported photo book?')),
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Delete', style: 'destructive', onPress: deleteBook },
      ],
    );

  const details = [
    formatPhotoDate(book.createdAt),
    count('{count} page', book.pageCount, { other: '{count} pages' }),
    getPhotoBookPaper(book.paperKey).label,
    formatFileSize(book.fileSize),
  ];
  return (
    <BookCard
      title={t('Latest Photo Book')}
      actions={[
        { label: t('Share'), onPress: share },
        { label: t('Print'), onPress: print },
        { label: t('Delete'), destructive: true, onPress: askToDelete },
      ]}
    >
      <strong>{title}</strong>
      <p>{details.join('  ·  ')}</p>
    </BookCard>
  );
}
