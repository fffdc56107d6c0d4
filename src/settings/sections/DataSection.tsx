/*
 * Lists the book cards and the rows for export, restore and deletion, and shows the progress of a
 * running task. One `tasks` object ties them together: the three hooks receive it, the rows read
 * the running kind from it to show themselves busy, and `TaskProgress` draws its progress. A
 * separate counter tells the book cards that stored data has changed.
 */
import { useReducer, useRef } from 'react';
import { deliveryHint } from '../../export/deliveryText.ts';
import { t } from '../../localization/translate.ts';
import { ListRow } from '../../ui/controls/ListRow.tsx';
import { Section } from '../../ui/controls/Section.tsx';
import { downloadIcon, exportIcon } from '../../ui/icons/workspaceIcons.ts';
import { ProgressModal } from '../../ui/modals/ProgressModal.tsx';
import { useBackupExport } from '../backup/useBackupExport.ts';
import { useBackupRestore } from '../backup/useBackupRestore.ts';
import { type DataTasks, useDataTasks } from '../backup/useDataTasks.ts';
import { useDeleteEverything } from '../backup/useDeleteEverything.ts';
import { BookDraftCard } from './BookDraftCard.tsx';
import { LatestBookCard } from './LatestBookCard.tsx';

/** The photo book's files, backup and restore, and the deletion of everything. */
export function DataSection() {
  // Each call adds one, and `useBookRecord` loads again for a new number. Restore and deletion
  // receive it because they can change the stored draft and book; export does not.
  const [localDataRevision, raiseRevision] = useReducer((revision: number) => revision + 1, 0);
  const tasks = useDataTasks();
  const exportBackup = useBackupExport(tasks);
  const restoreBackup = useBackupRestore(tasks, raiseRevision);
  const deleteEverything = useDeleteEverything(tasks, raiseRevision);
  const running = tasks.progress?.kind;
  const exportDetail = t(
    'Save photos, drafts, photo-book data, and settings as one restorable Vesklume backup file.',
  );

  return (
    <Section eyebrow={t('Data')} title={t('Backup & Storage')}>
      <BookDraftCard revision={localDataRevision} />
      <LatestBookCard revision={localDataRevision} />
      <ListRow
        title={t('Export Vesklume Backup')}
        detail={[exportDetail, deliveryHint('backup')].filter(Boolean).join(' ')}
        mark={exportIcon}
        busy={running === 'export'}
        onClick={exportBackup}
      />
      <ListRow
        title={t('Restore Vesklume Backup')}
        detail={t(
          'Import a .vesklumebackup file. Existing items are kept and matching items are not duplicated.',
        )}
        mark={downloadIcon}
        busy={running === 'restore'}
        onClick={restoreBackup}
      />
      <ListRow
        destructive
        title={t('Delete Local App Data')}
        detail={t('Permanently remove Vesklume photos, drafts, and local settings.')}
        busy={running === 'delete'}
        onClick={deleteEverything}
      />
      <TaskProgress tasks={tasks} />
    </Section>
  );
}

/**
 * Draws the progress dialog from the current task, or from the last one once `progress` is empty.
 * With `done` 3 and `total` 12 it shows "3 / 12" and a fraction of 0.25. A missing or zero `total`
 * gives neither, which also avoids dividing by zero, but a finished task counts as 1. Deletion
 * gets no cancel handler.
 */
function TaskProgress({ tasks: { progress, cancel } }: { tasks: DataTasks }) {
  // The card keeps its last text while it fades out.
  const last = useRef(progress);
  if (progress) last.current = progress;
  // Nothing is drawn until a first task has reported progress.
  if (!last.current) return null;
  const { kind, title, done = 0, total, isDone } = last.current;
  return (
    <ProgressModal
      visible={!!progress}
      title={title}
      detail={total ? `${done} / ${total}` : undefined}
      fraction={isDone ? 1 : total ? done / total : undefined}
      isDone={isDone}
      onCancel={kind === 'delete' ? undefined : cancel}
    />
  );
}
