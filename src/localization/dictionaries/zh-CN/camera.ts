/**
 * Maps the English texts of the camera screen to Simplified Chinese. The English text is itself
 * the key, so a lookup succeeds only if it matches character for character, down to the curly
 * apostrophe in “Let’s”. Both texts about taking two photos in turn name the rear camera first,
 * and the translations keep that order.
 */
export default {
  'Allow Camera Access': '允许使用相机',
  'Could not capture a dual camera photo.': '这张双镜头照片没有拍成。',
  'Dual Camera Failed': '双镜头没有拍成',
  'Dual composite failed': '双镜头合成失败',
  Error: '出错了',
  'Failed to capture photo': '照片没有拍成',
  'Hi! Let’s keep this little moment.': '嗨！把这个小瞬间留下来吧。',
  'Sequential Dual': '分次双拍',
  'Take photo': '拍照',
  'This device cannot use both cameras at once. Press the shutter once for the rear camera, then press it again for the front camera.':
    '这台设备无法同时使用两个镜头。先按一次快门拍后置镜头，再按一次拍前置镜头。',
  'Tip: Dual mode captures front and back together.': '小提示：双镜头模式能把前后画面一起拍下。',
  'Tip: Swipe the filters to find your film look.': '小提示：滑动滤镜，找到你喜欢的胶片风格。',
  'Tip: Tap the ratio button to switch the frame.': '小提示：点一下比例按钮，就能换取景框。',
  'Tip: Your latest shots are waiting in Gallery.': '小提示：刚拍的照片在相册里等你。',
  'True dual preview is unavailable. Continue by taking the rear photo, then the front photo.':
    '现在无法同时显示两个镜头。接着先拍后置，再拍前置就好。',
  'Your photos, kept as instant prints.': '把每张照片，都留成一张相片卡。',
};
