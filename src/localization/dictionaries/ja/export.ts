/**
 * Words the export and print steps and their results. Japanese states the total first, so 3 of 5
 * photos reads '5枚中3枚', with the placeholders swapped against the key.
 */
export default {
  'Backup ready': 'バックアップの準備ができました',
  'Backup saved': 'バックアップを保存しました',
  'Choose Print': '「プリント」を選択',
  'Choose Save Image': '「画像を保存」を選択',
  'Choose Save to Files': '「ファイルに保存」を選択',
  'Everything is prepared.': '準備ができました。',
  'Exported {done} of {count} photos': '{count}枚中{done}枚を書き出しました',
  'Part {round} of {rounds} is ready.': '{rounds}回中{round}回目の準備ができました。',
  'Print dialog opened': 'プリント画面を開きました',
  Ready: '準備完了',
  'Saved {saved} of {count} photos': '{count}枚中{saved}枚を保存しました',
  'Saved to Files': 'ファイルに保存しました',
};
