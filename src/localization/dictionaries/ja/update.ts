/**
 * Words the update check and its outcomes. The entry that joins version, build and notes changes
 * only the brackets to full-width ones; its two line breaks must stay, as they set the notes apart
 * from the version.
 */
export default {
  '{version} ({build})\n\n{notes}': '{version}（{build}）\n\n{notes}',
  'Check for updates': 'アップデートを確認',
  'Checking for updates…': 'アップデートを確認中…',
  'Download updates from the official website.': '公式サイトからアップデートをダウンロード',
  Later: 'あとで',
  'Please check your internet connection and try again.':
    'インターネット接続を確認して、もう一度お試しください。',
  'Please visit {host} to download the latest free version.':
    '{host}から最新の無料版をダウンロードしてください。',
  'Release notes (English)': 'リリースノート（英語）',
  'Unable to check for updates': 'アップデートを確認できません',
  'Unable to open download': 'ダウンロードを開けません',
  'Up to date': '最新の状態です',
  'Update available': 'アップデートがあります',
  'You are using the latest free version.': '最新の無料版をお使いです。',
};
