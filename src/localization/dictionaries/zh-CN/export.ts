/**
 * Simplified Chinese for saving, printing and backing up, keyed by the English text. Placeholders
 * such as {done} and {rounds} must keep their spelling in the translation, since `tp` translates
 * first and then fills them by name.
 */
export default {
  'Backup ready': '备份已就绪',
  'Backup saved': '备份已保存',
  'Choose Print': '请选择「打印」',
  'Choose Save Image': '请选择「存储图像」',
  'Choose Save to Files': '请选择「存储到文件」',
  'Everything is prepared.': '内容已准备好。',
  'Exported {done} of {count} photos': '已导出 {done} 张，共 {count} 张',
  'Part {round} of {rounds} is ready.': '第 {round} 批已就绪，共 {rounds} 批。',
  'Print dialog opened': '已打开打印对话框',
  Ready: '准备好了',
  'Saved {saved} of {count} photos': '已保存 {saved} 张，共 {count} 张',
  'Saved to Files': '已保存到文件',
};
