/**
 * Labels cropping and the watermark; the two drag hints differ only in pinch or scroll, and each
 * needs its own value.
 */
export default {
  'Crop & Ratio': '切り抜きと比率',
  'Custom App Name': '表示する名前',
  'Drag to reposition · Pinch to zoom': 'ドラッグで移動・ピンチで拡大',
  'Drag to reposition · Scroll to zoom': 'ドラッグで移動・ホイールで拡大',
  'Enable Custom Watermark': '透かしを入れる',
  Original: '元の比率',
  'Reset Crop': '切り抜きをリセット',
  'Show App Name': 'アプリ名を表示',
  'Watermark Settings': '透かしの設定',
};
