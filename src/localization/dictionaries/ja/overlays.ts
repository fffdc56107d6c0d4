export default {
  '{across}% from the left, {down}% from the top, size {size}%, turned {angle}°':
    '左から{across}%、上から{down}%、大きさ{size}%、回転{angle}°',
  'Clear Selection': '選択を解除',
  'Empty text': '空のテキスト',
  Handwriting: '手書き',
  Locked: 'ロック中',
};
