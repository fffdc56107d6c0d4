/**
 * Simplified Chinese for the editor's tools, keyed by the English text. Bold, Medium and Fine are
 * translated as thicknesses of a line.
 */
export default {
  Bold: '粗',
  Editing: '编辑中',
  Fine: '细',
  'Flip horizontally': '水平翻转',
  'Flip vertically': '垂直翻转',
  Layer: '图层',
  Medium: '中',
  'Move backward': '下移一层',
  'Move forward': '上移一层',
  Text: '文字',
  Width: '粗细',
  Write: '手写',
};
