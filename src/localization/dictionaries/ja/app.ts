export default {
  'Restart App': 'アプリを再起動',
  'Restart Vesklume': 'Vesklumeを再起動',
  'Use Here': 'ここで使う',
  'Vesklume is open in another tab': 'Vesklumeは別のタブで開いています',
  'Vesklume needs to restart': 'Vesklumeの再起動が必要です',
  'Your local photos remain on this device. Restart the app to continue.':
    '写真はこのデバイスに残っています。アプリを再起動して続けてください。',
  'Your photos can be used in one tab at a time.': '写真は一度に1つのタブでしか使えません。',
};
