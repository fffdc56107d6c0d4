/**
 * Names the editor's tools; Fine, Medium and Bold are worded as stroke widths, 細め, ふつう and 太め, to
 * go with 太さ for Width.
 */
export default {
  Bold: '太め',
  Editing: '編集中',
  Fine: '細め',
  'Flip horizontally': '左右に反転',
  'Flip vertically': '上下に反転',
  Layer: 'レイヤー',
  Medium: 'ふつう',
  'Move backward': '背面へ',
  'Move forward': '前面へ',
  Text: 'テキスト',
  Width: '太さ',
  Write: '手書き',
};
