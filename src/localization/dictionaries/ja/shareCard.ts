/**
 * Serves arranging photos on a card; position 2 of 9 reads '9枚中2枚目', total first.
 */
export default {
  'Drag a photo or use the arrow keys to move it': '写真をドラッグするか、矢印キーで移動します',
  'Position {position} of {total}': '{total}枚中{position}枚目',
  'This card could not be drawn. A photo or sticker may be missing.':
    'カードを表示できません。写真かステッカーが見つからないようです。',
};
