export default {
  'Import failed': '导入失败',
  'No Drafts Yet': '还没有草稿',
  'No Photos Yet': '还没有照片',
  'Your Archive': '你的相册',
  'Your Drafts': '你的草稿',
};
