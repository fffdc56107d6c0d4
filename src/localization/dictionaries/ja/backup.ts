/**
 * Covers making, saving and restoring a backup and deleting the local data, from buttons to
 * confirmations and errors. Keys must match to the last character: the title 'Delete Local App
 * Data?' and the label without its question mark are two entries, and the three dots of
 * 'Deleting...' stay in the key although the value ends in '…'. Placeholders follow Japanese word
 * order, so 2 of 3 saved files reads '3個のバックアップのうち2個'. {photos} and {drafts} carry no counter word
 * in the sentences, so the phrase filled in brings its own, as '下書き2件' does.
 */
export default {
  '{count} damaged item in the backup could not be restored.':
    'バックアップ内の{count}件が壊れていたため、復元できませんでした。',
  '{count} damaged items in the backup could not be restored.':
    'バックアップ内の{count}件が壊れていたため、復元できませんでした。',
  '{count} draft': '下書き{count}件',
  '{count} drafts': '下書き{count}件',
  '{count} photo is not in the backup, because its picture is missing:':
    '画像が見つからないため、{count}枚の写真はバックアップに含まれていません：',
  '{count} photos are not in the backup, because their pictures are missing:':
    '画像が見つからないため、{count}枚の写真はバックアップに含まれていません：',
  'an unknown date': '不明な日時',
  'Backup & Storage': 'バックアップと保存データ',
  'Backup Failed': 'バックアップできませんでした',
  'Backup restored · {photos} · {drafts}': '復元しました · {photos} · {drafts}',
  'Backup Save Failed': 'バックアップを保存できませんでした',
  'Checking backup...': 'バックアップを確認中…',
  Data: 'データ',
  'Delete Everything': 'すべて削除',
  'Delete Failed': '削除できませんでした',
  'Delete Local App Data': 'この端末のデータを削除',
  'Delete Local App Data?': 'この端末のデータを削除しますか？',
  'Deleting...': '削除中…',
  'Export Vesklume Backup': 'バックアップを書き出す',
  'Import a .vesklumebackup file. Existing items are kept and matching items are not duplicated.':
    '.vesklumebackupファイルを取り込みます。今あるものは残り、重複しません',
  'Local app data deleted': 'データを削除しました',
  'Only {done} of {total} backup files were saved':
    '{total}個のバックアップのうち{done}個だけ保存しました',
  'Permanently remove Vesklume photos, drafts, and local settings.':
    'Vesklumeの写真、下書き、設定を完全に削除',
  'Preparing backup...': 'バックアップを準備中…',
  'Reading photos...': '写真を読み込み中…',
  'Restore Backup': '復元',
  'Restore cancelled': '復元をキャンセルしました',
  'Restore Failed': '復元できませんでした',
  'Restore Vesklume Backup': 'バックアップから復元',
  'Restore Vesklume Backup?': 'バックアップから復元しますか？',
  'Restoring backup...': 'バックアップから復元中…',
  'Save photos, drafts, photo-book data, and settings as one restorable Vesklume backup file.':
    '写真、下書き、フォトブック、設定を、復元できる1つのファイルに保存',
  'Saving backup...': 'バックアップを保存中…',
  'Some Items Skipped': '復元できなかった項目があります',
  'Some local files could not be removed.': '一部のファイルを削除できませんでした。',
  'Some Photos Left Out': '含められなかった写真があります',
  'The pictures of your damaged photo list are deleted too.':
    '壊れた写真リストの画像も一緒に削除されます。',
  'There is not enough room on this device for the backup. Nothing was changed.':
    'この端末の空き容量が足りません。データは変更されていません。',
  'This backup contains {photos} and {drafts} from {date}. Existing items will be kept, and matching items will not be duplicated.':
    '{date}のバックアップで、{photos}と{drafts}が含まれています。今あるものは残り、同じものは重複しません。',
  'This permanently deletes {photos} and {drafts} stored by Vesklume. Create a backup first if you may want to restore them later.':
    'Vesklumeに保存した{photos}と{drafts}を完全に削除します。あとで戻すかもしれない場合は、先にバックアップしてください。',
  'This permanently deletes all photos and drafts that Vesklume has on this device.':
    'Vesklumeがこの端末に保存した写真と下書きを、すべて完全に削除します。',
  'Vesklume could not open this backup. Please choose a valid .vesklumebackup file.':
    'このバックアップを開けませんでした。正しい.vesklumebackupファイルを選んでください。',
  'Vesklume could not prepare the local backup. Check available storage and try again.':
    'バックアップを準備できませんでした。空き容量を確認して、もう一度お試しください。',
  'Vesklume could not restore this backup. The file may be incomplete or unsupported.':
    'このバックアップを復元できませんでした。ファイルが不完全か、対応していない可能性があります。',
  'Vesklume created the backup but could not save it. Please choose another location and try again.':
    'バックアップは作成できましたが、保存できませんでした。別の場所を選んで、もう一度お試しください。',
  'Wait until your backup has finished downloading. Deleting earlier would break it.':
    'バックアップのダウンロードが終わるまでお待ちください。先に削除すると、バックアップが壊れます。',
};
