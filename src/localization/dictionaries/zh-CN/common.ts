/**
 * Simplified Chinese for short labels and counters, keyed by the English text. Singular and plural
 * counters share one wording, because the Chinese noun does not change with the number.
 */
export default {
  '{count} photo': '{count} 张照片',
  '{count} photos': '{count} 张照片',
  '{count} selected': '已选择 {count} 张',
  Back: '返回',
  Delete: '删除',
  Done: '完成',
  Drafts: '草稿',
  Gallery: '相册',
  Import: '导入',
  Select: '选择',
  Settings: '设置',
  Vesklume: '岚册',
};
