export default {
  'App updates': 'アプリの更新',
  Backups: 'バックアップ',
  Changes: '変更',
  'Content rights': 'コンテンツの権利',
  'Data control': 'データの管理',
  'Device and printer behavior': '端末とプリンター',
  'Diagnostics and tracking': '診断とトラッキング',
  'Features and these terms may change with later versions.':
    '機能とこの規約は、今後のバージョンで変わることがあります。',
  'How well taking, saving, sharing and printing photos works also depends on your device, browser, permissions, free storage and printer.':
    '撮影、保存、シェア、プリントの結果は、端末やブラウザ、アクセス許可、空き容量、プリンターによっても変わります。',
  'Last updated: August 26, 2026': '最終更新日：2026年8月26日',
  'Last updated: September 12, 2026': '最終更新日：2026年9月12日',
  'Local-first photo storage': '写真はこの端末の中だけに',
  Permissions: 'アクセス許可',
  'Personal use': '個人での利用',
  'Photos can be lost when the app is removed, browser data is cleared or the device fails. Keep copies of the ones that matter to you somewhere else.':
    'アプリの削除、ブラウザデータの消去、端末の故障などで、写真が失われることがあります。大切な写真は、別の場所にもコピーを残しておいてください。',
  'Privacy Policy': 'プライバシーポリシー',
  'Terms of Use': '利用規約',
  'The app, its updates and its artwork come from the website you opened it on. These requests carry none of your photos or settings; the server sees ordinary connection data, such as your IP address.':
    'アプリ本体とその更新、素材は、アプリを開いたサイトから読み込みます。写真や設定が送られることはありません。サーバーに伝わるのは、IPアドレスなど通常の接続情報だけです。',
  'The camera is used only while you take photos. Vesklume sees only those pictures of your photo library that you pick yourself.':
    'カメラを使うのは、写真を撮るあいだだけです。端末の写真のうち、Vesklumeが読み込むのは、あなたが選んだものだけです。',
  'The photos you take or import, your drafts, edits and settings stay on this device. Vesklume has no accounts and uploads none of them.':
    '撮影した写真も取り込んだ写真も、下書き、編集内容、設定も、すべてこの端末に保存されます。Vesklumeにはアカウントがなく、どこにもアップロードしません。',
  'There are no ads, no analytics and no tracking. Your browser and operating system may collect diagnostics of their own, under their own policies.':
    '広告も、利用状況の解析も、トラッキングもありません。ブラウザやOSが、それぞれのポリシーに沿って診断情報を集めることはあります。',
  'Vesklume gives you tools to take, edit, save and print photos. What you create, import, share or print is your own responsibility.':
    'Vesklumeは、写真を撮り、編集し、保存し、プリントするためのアプリです。作成したり、取り込んだり、シェアやプリントをしたりする内容には、ご自身で責任をお持ちください。',
  'You can delete your photos in the gallery at any time. Clearing the browser data of this website removes everything Vesklume has stored.':
    '写真は、いつでもギャラリーから削除できます。このサイトのブラウザデータを消去すると、Vesklumeに保存したものはすべて消えます。',
  'Your photos stay yours; Vesklume claims no rights to them. For pictures, names and other content of others you need their permission.':
    '写真の権利はあなたのものです。Vesklumeが権利を主張することはありません。ほかの人の画像や名前などを使うには、その人の許可が必要です。',
};
