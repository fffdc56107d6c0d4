export default {
  'Allow Camera Access': 'カメラを許可',
  'Could not capture a dual camera photo.': 'デュアルカメラの写真を撮れませんでした。',
  'Dual Camera Failed': 'デュアル撮影に失敗しました',
  'Dual composite failed': '2枚を1枚にまとめられませんでした',
  Error: 'エラー',
  'Failed to capture photo': '写真を撮れませんでした',
  'Hi! Let’s keep this little moment.': 'こんにちは！この小さな瞬間を残しましょう。',
  'Sequential Dual': '2回に分けて撮影',
  'Take photo': '写真を撮る',
  'This device cannot use both cameras at once. Press the shutter once for the rear camera, then press it again for the front camera.':
    'この端末では2つのカメラを同時に使えません。1回目のシャッターで背面カメラ、2回目で前面カメラの写真を撮ります。',
  'Tip: Dual mode captures front and back together.':
    'ヒント：デュアルモードなら、前と後ろを一緒に撮れます。',
  'Tip: Swipe the filters to find your film look.':
    'ヒント：フィルターをスワイプして、好みのフィルムを見つけましょう。',
  'Tip: Tap the ratio button to switch the frame.':
    'ヒント：比率ボタンをタップすると、フレームが変わります。',
  'Tip: Your latest shots are waiting in Gallery.':
    'ヒント：撮ったばかりの写真は、ギャラリーで待っています。',
  'True dual preview is unavailable. Continue by taking the rear photo, then the front photo.':
    '2つのカメラを同時に表示できません。背面、前面の順に撮影してください。',
  'Your photos, kept as instant prints.': 'いつもの写真を、インスタントプリントに。',
};
