/**
 * Simplified Chinese for describing layers, their colors and their state, keyed by the English
 * text. The position text is one entry with four placeholders, so the translation decides the
 * wording around each number.
 */
export default {
  '{across}% from the left, {down}% from the top, size {size}%, turned {angle}°':
    '距左 {across}%，距上 {down}%，大小 {size}%，旋转 {angle}°',
  Amber: '琥珀黄',
  'Clear Selection': '取消选择',
  Coral: '珊瑚红',
  'Empty text': '空白文字',
  Forest: '森林绿',
  Handwriting: '手写',
  Ink: '墨黑',
  Locked: '已锁定',
  Pink: '粉红',
  Plum: '梅子紫',
  Sky: '天空蓝',
};
