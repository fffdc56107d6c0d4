export default {
  '{across}% from the left, {down}% from the top, size {size}%, turned {angle}°':
    '距左 {across}%，距上 {down}%，大小 {size}%，旋转 {angle}°',
  'Clear Selection': '取消选择',
  'Empty text': '空白文字',
  Handwriting: '手写',
  Locked: '已锁定',
};
