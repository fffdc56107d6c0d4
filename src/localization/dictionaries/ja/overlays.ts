/**
 * Describes overlays, their colors and their position. The % and ° signs belong to the text, so
 * {across}, {down}, {size} and {angle} are filled with bare numbers.
 */
export default {
  '{across}% from the left, {down}% from the top, size {size}%, turned {angle}°':
    '左から{across}%、上から{down}%、大きさ{size}%、回転{angle}°',
  Amber: 'アンバー',
  'Clear Selection': '選択を解除',
  Coral: 'コーラル',
  'Empty text': '空のテキスト',
  Forest: 'フォレスト',
  Handwriting: '手書き',
  Ink: 'インク',
  Locked: 'ロック中',
  Pink: 'ピンク',
  Plum: 'プラム',
  Sky: 'スカイ',
};
