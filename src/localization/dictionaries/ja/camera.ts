/**
 * Supplies the camera screen: controls, tips, failures, and the steps for allowing or freeing a
 * camera. Case matters in the keys: 'Open Settings' and 'Open settings' are separate entries with
 * different Japanese, and 'plain' here is not the 'Plain' of state.ts. Different keys may share a
 * value, as 'Open Gallery' and 'Open photo gallery' do. The steps put the names of menus and
 * choices in 「」, and these should match what the browser or system shows, or the reader cannot
 * find them. Texts about taking two photos in turn name the rear camera first, and that order is
 * part of the instruction.
 */
export default {
  '{seconds}s': '{seconds}秒',
  'Allow Camera Access': 'カメラを許可',
  'Allow the camera': 'カメラを許可する',
  'Another app or tab has the camera. Close it there, then try again.':
    'ほかのアプリかタブがカメラを使っています。そちらを閉じて、もう一度お試しください。',
  'Arrange the two pictures': '2つの映像の配置を変える',
  'Camera Access Needed': 'カメラの許可が必要です',
  'Camera disconnected': 'カメラの接続が切れました',
  'Camera in use': 'カメラは使用中です',
  'Camera permission required': 'カメラの許可が必要です',
  'Camera unavailable': 'カメラを使えません',
  'Change photo ratio': '写真の比率を変更',
  'Choose Allow.': '「許可」を選びます。',
  'Choose Camera, then Allow.': '「カメラ」から「許可」を選びます。',
  'Choose Permissions, then Camera.': '「権限」から「カメラ」を選びます。',
  'Choose Website Settings, then Camera.': '「Webサイトの設定」から「カメラ」を選びます。',
  'Click the button at the left of the address.': 'アドレスの左のボタンをクリックします。',
  'Click the crossed-out camera beside the address.':
    'アドレスの横の、斜線の入ったカメラをクリックします。',
  'Close other tabs that use the camera.': 'カメラを使っているほかのタブを閉じます。',
  'Close Vesklume and open it again.': 'Vesklumeを閉じて、もう一度開きます。',
  'Connect a camera, or switch on the built-in one.':
    'カメラをつなぐか、内蔵カメラをオンにします。',
  'Connect it again, and you can go on at once.': 'つなぎ直すと、すぐに続きを撮れます。',
  Continue: '続ける',
  'Could not capture a dual camera photo.': 'デュアルカメラの写真を撮れませんでした。',
  'Dual Camera Failed': 'デュアル撮影に失敗しました',
  'Dual composite failed': '2枚を1枚にまとめられませんでした',
  'Enable camera access in system settings to use Vesklume.':
    '設定でカメラを許可すると、Vesklumeで撮影できます。',
  'End video calls, and close other apps that use the camera.':
    'ビデオ通話を終え、カメラを使っているほかのアプリを閉じます。',
  Error: 'エラー',
  EXIT: '終了',
  'Exposure lock': '露出を固定',
  'Failed to capture photo': '写真を撮れませんでした',
  Filter: 'フィルター',
  'Flash auto': 'フラッシュ自動',
  'Flash off': 'フラッシュオフ',
  'Grant access to capture and develop photos.': '許可すると、写真を撮って現像できます。',
  Grid: 'グリッド',
  'Hi! Let’s keep this little moment.': 'こんにちは！この小さな瞬間を残しましょう。',
  'Hold the Vesklume icon and open the app info.':
    'Vesklumeのアイコンを長押しして、「アプリ情報」を開きます。',
  'If that does not help, restart the device.': 'それでも映らないときは、端末を再起動します。',
  'If the camera has a cable, connect it again.': 'ケーブルのあるカメラなら、つなぎ直します。',
  LAYOUT: '配置',
  'Level guide': '水平ガイド',
  'Look for a closed cover or another app that uses it, then try again.':
    'レンズカバーが閉じていないか、ほかのアプリが使っていないかを確かめて、もう一度お試しください。',
  'Look for a cover on the camera, or a key that switches it off.':
    'レンズカバーや、カメラをオフにするキーを確かめます。',
  'No picture from the camera': 'カメラの映像が届きません',
  Off: 'オフ',
  'Open Gallery': 'ギャラリーを開く',
  'Open photo gallery': 'ギャラリーを開く',
  'Open Settings': '設定を開く',
  'Open settings': 'アプリの設定を開く',
  'Open the Safari menu and choose Settings for This Website.':
    'Safariメニューの「このWebサイトでの設定」を開きます。',
  'Open the Settings app and choose Apps, then Safari.':
    '「設定」アプリを開き、「アプリ」から「Safari」を選びます。',
  'Preparing both camera previews.': '2つの映像を準備しています',
  plain: 'プレーン',
  'Rebuilding the live preview.': '映像がまもなく戻ります',
  'Releasing the single camera first.': '先に今のカメラを止めています',
  'Retry Camera': 'カメラを再試行',
  'Self timer': 'タイマー',
  'Sequential Dual': '2回に分けて撮影',
  'Set Camera to Allow.': '「カメラ」を「許可」にします。',
  'Show camera tip': '撮影のヒントを見る',
  STYLE: '形',
  'Starting dual camera...': 'デュアルカメラを起動中…',
  'Still no picture? Your device may also keep the camera from your browser: see its privacy settings.':
    'まだ映りませんか？端末のプライバシー設定で、ブラウザのカメラ利用が止められているかもしれません。',
  'Switch camera': 'カメラを切り替え',
  'Switch the camera on.': '「カメラ」をオンにします。',
  'Take photo': '写真を撮る',
  'Take the block away.': '「ブロック」を解除します。',
  'Taking photo': '撮影中',
  'Tap the button beside the address.': 'アドレスの横のボタンをタップします。',
  'There was no room left for this photo. Free some space, then try again.':
    '空き容量が足りず、この写真を保存できませんでした。空きを作ってから、もう一度お試しください。',
  'This device cannot use both cameras at once. Press the shutter once for the rear camera, then press it again for the front camera.':
    'この端末では2つのカメラを同時に使えません。1回目のシャッターで背面カメラ、2回目で前面カメラの写真を撮ります。',
  'This device does not expose a usable camera preview. Open the gallery to test import, edit, share, save, and print flows.':
    'この端末には使えるカメラがありません。ギャラリーから、写真の取り込み、編集、シェア、保存、プリントができます。',
  'Tip: Dual mode captures front and back together.':
    'ヒント：デュアルモードなら、前と後ろを一緒に撮れます。',
  'Tip: Swipe the filters to find your film look.':
    'ヒント：フィルターをスワイプして、好みの色合いを見つけましょう。',
  'Tip: Tap the ratio button to switch the frame.':
    'ヒント：比率ボタンをタップすると、写真の形が変わります。',
  'Tip: Your latest shots are waiting in Gallery.':
    'ヒント：撮ったばかりの写真は、ギャラリーで待っています。',
  'True dual preview is unavailable. Continue by taking the rear photo, then the front photo.':
    '2つのカメラを同時に表示できません。背面、前面の順に撮影してください。',
  'Turn off dual camera': 'デュアルカメラをオフ',
  'Turn on dual camera': 'デュアルカメラをオン',
  'Waiting for rear photo': '背面の写真を待っています',
  'Waking camera...': 'カメラを起動中…',
};
