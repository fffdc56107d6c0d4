export default {
  'Open it in a current browser, at an address that begins with https://. A private window may not work.':
    '最新のブラウザで、https:// で始まるアドレスを開いてください。プライベートウインドウでは使えないことがあります。',
  'Restart App': 'アプリを再起動',
  'Restart Vesklume': 'Vesklumeを再起動',
  'This screen could not be shown': 'この画面を表示できませんでした',
  'Use Here': 'ここで使う',
  'Vesklume cannot start here': 'ここではVesklumeを起動できません',
  'Vesklume is open in another tab': 'Vesklumeは別のタブで開いています',
  'Vesklume needs to restart': 'Vesklumeの再起動が必要です',
  'Your local photos remain on this device. Restart the app to continue.':
    '写真はこの端末に残っています。アプリを再起動すると、続きから使えます。',
  'Your photos can be used in one tab at a time.': '写真を使えるのは、一度に1つのタブだけです。',
  'Your photos remain on this device.': '写真はこの端末に残っています。',
};
