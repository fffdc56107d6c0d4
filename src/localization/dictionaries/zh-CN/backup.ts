/**
 * Translates backup, restore and deletion, key for key with ja/backup.ts, so adding or removing an
 * entry means doing it in both. In '{photos}和 {drafts}' the space stands only before a
 * placeholder: a phrase such as '2 份草稿' starts with a digit but ends in Chinese, so it needs none
 * after it. The total comes first, and 2 of 3 files reads '3 个备份文件中只保存了 2 个'. The value for too
 * little room speaks of restoring a backup, where the English says only 'for the backup', so that
 * key does not suit a failure while making one.
 */
export default {
  '{count} damaged item in the backup could not be restored.':
    '备份中有 {count} 项已损坏，未能恢复。',
  '{count} damaged items in the backup could not be restored.':
    '备份中有 {count} 项已损坏，未能恢复。',
  '{count} draft': '{count} 份草稿',
  '{count} drafts': '{count} 份草稿',
  '{count} photo is not in the backup, because its picture is missing:':
    '有 {count} 张照片的图片已丢失，未能备份：',
  '{count} photos are not in the backup, because their pictures are missing:':
    '有 {count} 张照片的图片已丢失，未能备份：',
  'an unknown date': '未知日期',
  'Backup & Storage': '备份与存储',
  'Backup Failed': '备份失败',
  'Backup restored · {photos} · {drafts}': '备份已恢复 · {photos} · {drafts}',
  'Backup Save Failed': '备份保存失败',
  'Checking backup...': '正在检查备份…',
  Data: '数据',
  'Delete Everything': '全部删除',
  'Delete Failed': '删除失败',
  'Delete Local App Data': '删除本地数据',
  'Delete Local App Data?': '要删除本地数据吗？',
  'Deleting...': '正在删除…',
  'Export Vesklume Backup': '导出岚册备份',
  'Import a .vesklumebackup file. Existing items are kept and matching items are not duplicated.':
    '导入 .vesklumebackup 文件，现有内容会保留，相同内容不会重复',
  'Local app data deleted': '本地数据已删除',
  'Only {done} of {total} backup files were saved': '{total} 个备份文件中只保存了 {done} 个',
  'Permanently remove Vesklume photos, drafts, and local settings.':
    '永久删除 Vesklume 的照片、草稿和本地设置',
  'Preparing backup...': '正在准备备份…',
  'Reading photos...': '正在读取照片…',
  'Restore Backup': '恢复',
  'Restore cancelled': '已取消恢复',
  'Restore Failed': '恢复失败',
  'Restore Vesklume Backup': '恢复备份',
  'Restore Vesklume Backup?': '要恢复这个备份吗？',
  'Restoring backup...': '正在恢复备份…',
  'Save photos, drafts, photo-book data, and settings as one restorable Vesklume backup file.':
    '把照片、草稿、画册和设置存成一个备份文件',
  'Saving backup...': '正在保存备份…',
  'Some Items Skipped': '已跳过部分内容',
  'Some local files could not be removed.': '部分本地文件未能删除。',
  'Some Photos Left Out': '部分照片未备份',
  'The pictures of your damaged photo list are deleted too.':
    '损坏的照片列表里的图片也会一并删除。',
  'There is not enough room on this device for the backup. Nothing was changed.':
    '这台设备的空间不足以恢复备份，现有内容没有改动。',
  'This backup contains {photos} and {drafts} from {date}. Existing items will be kept, and matching items will not be duplicated.':
    '这个备份创建于 {date}，包含 {photos}和 {drafts}。现有内容会保留，相同内容不会重复。',
  'This permanently deletes {photos} and {drafts} stored by Vesklume. Create a backup first if you may want to restore them later.':
    '这会永久删除 Vesklume 保存的 {photos}和 {drafts}。如果以后可能还要用，请先备份。',
  'This permanently deletes all photos and drafts that Vesklume has on this device.':
    '这会永久删除 Vesklume 保存在这台设备上的所有照片和草稿。',
  'Vesklume could not open this backup. Please choose a valid .vesklumebackup file.':
    '无法打开这个备份，请选择有效的 .vesklumebackup 文件。',
  'Vesklume could not prepare the local backup. Check available storage and try again.':
    '无法生成备份，请检查可用空间后重试。',
  'Vesklume could not restore this backup. The file may be incomplete or unsupported.':
    '无法恢复这个备份，文件可能不完整或不受支持。',
  'Vesklume created the backup but could not save it. Please choose another location and try again.':
    '备份已生成，但未能保存。请换个位置再试。',
  'Wait until your backup has finished downloading. Deleting earlier would break it.':
    '请等备份下载完成后再删除，否则备份会损坏。',
};
