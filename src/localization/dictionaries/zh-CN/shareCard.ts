/**
 * Simplified Chinese for arranging photos on a shared card, including the message for a card that
 * cannot be drawn.
 */
export default {
  'Drag a photo or use the arrow keys to move it': '拖动照片，或用方向键调整位置',
  'Position {position} of {total}': '第 {position} 张，共 {total} 张',
  'This card could not be drawn. A photo or sticker may be missing.':
    '无法显示这张卡片，可能缺少照片或贴纸。',
};
