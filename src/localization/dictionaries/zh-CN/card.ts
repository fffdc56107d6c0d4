/**
 * Simplified Chinese for cropping a card and setting its watermark, keyed by the English text. The
 * two drag hints differ only in pinching or scrolling to zoom.
 */
export default {
  'Crop & Ratio': '裁剪与比例',
  'Custom App Name': '自定义名称',
  'Drag to reposition · Pinch to zoom': '拖动调整位置 · 双指缩放',
  'Drag to reposition · Scroll to zoom': '拖动调整位置 · 滚轮缩放',
  'Enable Custom Watermark': '启用自定义水印',
  Original: '原始',
  'Reset Crop': '重置裁剪',
  'Show App Name': '显示应用名称',
  'Watermark Settings': '水印设置',
};
