/**
 * Gives the Japanese for receiving photos, for starting and restarting the app, and for its use in
 * a second tab. Japanese has no plural here, so the '{count} photo' and '{count} photos' sentences
 * share one value, yet both keys must stay because a text is looked up by its exact English. The
 * limit of 9 photos is written out in key and value, not passed in, so a new limit means a new key
 * as well as a new value.
 */
export default {
  '{count} photo is ready in Vesklume.': '{count}枚の写真をVesklumeで使えます。',
  '{count} photos are ready in Vesklume.': '{count}枚の写真をVesklumeで使えます。',
  'Import to Gallery': 'ギャラリーに取り込む',
  'Make Quick Card': 'すぐにカードを作る',
  'Only the first 9 photos were imported': '最初の9枚だけ取り込みました',
  'Open it in a current browser, at an address that begins with https://. A private window may not work.':
    '最新のブラウザで、https:// で始まるアドレスを開いてください。プライベートウィンドウでは使えないことがあります。',
  'Photos received': '写真を受け取りました',
  'Restart App': 'アプリを再起動',
  'Restart Vesklume': 'Vesklumeを再起動',
  'The photos could not be received. Please try again.':
    '写真を受け取れませんでした。もう一度お試しください。',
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
