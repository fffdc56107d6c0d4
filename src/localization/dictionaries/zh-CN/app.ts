/**
 * Gives the Chinese for receiving photos and for starting or restarting the app, under the same
 * keys as ja/app.ts. A space separates Chinese from digits and Latin words, so {count} stands as
 * '{count} 张' and the app's name has spaces around it. Two keys about photos remaining on the
 * device begin with the same Chinese sentence; only the longer one adds how to go on.
 */
export default {
  '{count} photo is ready in Vesklume.': '{count} 张照片可以在 Vesklume 里使用了。',
  '{count} photos are ready in Vesklume.': '{count} 张照片可以在 Vesklume 里使用了。',
  'Import to Gallery': '导入相册',
  'Make Quick Card': '快速制作卡片',
  'Only the first 9 photos were imported': '只导入了前 9 张照片',
  'Open it in a current browser, at an address that begins with https://. A private window may not work.':
    '请用新版浏览器打开以 https:// 开头的网址。无痕窗口可能无法使用。',
  'Photos received': '已收到照片',
  'Restart App': '重新启动',
  'Restart Vesklume': '重新启动 Vesklume',
  'The photos could not be received. Please try again.': '未能接收这些照片，请重试。',
  'This screen could not be shown': '无法显示这个页面',
  'Use Here': '在此使用',
  'Vesklume cannot start here': 'Vesklume 无法在这里启动',
  'Vesklume is open in another tab': 'Vesklume 已在另一个标签页中打开',
  'Vesklume needs to restart': 'Vesklume 需要重新启动',
  'Your local photos remain on this device. Restart the app to continue.':
    '你的照片都还在这台设备上。重新启动应用即可继续。',
  'Your photos can be used in one tab at a time.': '同一时间，只能在一个标签页里使用你的照片。',
  'Your photos remain on this device.': '你的照片都还在这台设备上。',
};
