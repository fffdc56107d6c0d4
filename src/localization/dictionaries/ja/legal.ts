/**
 * Carries the Japanese privacy policy and terms of use, with a whole English paragraph as each
 * key. Changing one comma in the app's paragraph makes a new key: the tests then ask for it in
 * both languages and report the old one as unused. The 'Last updated' dates are part of their keys
 * as well, so a new date needs a new entry. These texts state what the app does with photos, so
 * limits must survive translation, for example that imported originals and backups keep location
 * data while exported cards have none. {email} is filled in at run time and must stay in the
 * value.
 */
export default {
  'App updates': 'アプリのアップデート',
  Backups: 'バックアップ',
  'Changes and support': '変更とサポート',
  Contact: 'お問い合わせ',
  'Content rights': 'コンテンツの権利',
  'Data control': 'データの管理',
  'Device and printer behavior': '端末とプリンター',
  'Diagnostics and tracking': '診断とトラッキング',
  'Features and these terms may change with later versions. For support, write to {email}.':
    '機能とこの規約は、今後のバージョンで変わることがあります。お問い合わせは{email}までお寄せください。',
  'How well taking, saving, sharing and printing photos works also depends on your device, browser, permissions, free storage and printer.':
    '撮影、保存、シェア、プリントの結果は、端末やブラウザ、アクセス許可、空き容量、プリンターによっても変わります。',
  'In the settings you can export or restore a backup, or permanently delete all local data. A restore adds to your photos and drafts, and skips those that you already have. Removing the app or clearing the browser data of this website can remove everything Vesklume has stored. A browser may also clear it by itself, when space runs low or after a long time without use.':
    '設定から、バックアップの書き出しと復元、すべてのデータの削除ができます。復元では写真と下書きを追加し、すでにあるものは飛ばします。アプリを削除したり、このサイトのブラウザデータを消去したりすると、保存したものがすべて消えることがあります。空き容量が少ないときや長く使わなかったときに、ブラウザが自動で消すこともあります。',
  'Last updated: August 26, 2026': '最終更新日：2026年8月26日',
  'Last updated: September 12, 2026': '最終更新日：2026年9月12日',
  'Local-first photo storage': '写真はこの端末の中だけに',
  Permissions: 'アクセス許可',
  'Personal use': '個人での利用',
  'Photos can be lost when the app is removed, browser data is cleared or the device fails. Export backups regularly, and keep them somewhere else.':
    'アプリの削除、ブラウザデータの消去、端末の故障などで、写真が失われることがあります。こまめにバックアップを書き出して、別の場所に保管してください。',
  'Privacy Policy': 'プライバシーポリシー',
  'Send questions about privacy to {email}.':
    'プライバシーについてのご質問は、{email}までお寄せください。',
  'Terms of Use': '利用規約',
  'The app and its updates come from the website you opened it on, and artwork is downloaded when it is first needed. The free Android build also checks for updates once a day and when you ask, and downloads one only if you choose to. These requests carry none of your photos or settings; the server sees ordinary connection data, such as your IP address.':
    'アプリ本体とそのアップデートは、アプリを開いたサイトから読み込み、素材は初めて使うときにダウンロードします。Androidの無料版は、1日1回と操作したときにアップデートを確認し、選んだ場合にだけダウンロードします。写真や設定が送られることはありません。サーバーに伝わるのは、IPアドレスなど通常の接続情報だけです。',
  'The camera is used only while you take photos. Vesklume sees only the pictures and files that you pick or send to it, and saves or shares a file only when you ask for it.':
    'カメラを使うのは、写真を撮るあいだだけです。Vesklumeが読み込むのは、選んだり送ったりした画像とファイルだけです。保存やシェアも、操作したときにだけ行います。',
  'The photos you take or import, your drafts, edits and settings stay on this device, in the storage that your browser keeps for this website. Vesklume has no accounts and uploads none of them. A backup holds your photos, drafts, photo book and settings, and is made only when you export one. Imported originals and backups keep any location data that the files came with; exported cards have none.':
    '撮影した写真も取り込んだ写真も、下書き、編集内容、設定も、この端末の、ブラウザがこのサイト用に持つ領域に保存されます。Vesklumeにはアカウントがなく、どこにもアップロードしません。バックアップには写真、下書き、フォトブック、設定が含まれ、書き出したときにだけ作られます。取り込んだオリジナルとバックアップには、元のファイルの位置情報が残ります。書き出したカードには含まれません。',
  'There are no ads, no analytics and no tracking. Your browser and operating system may collect diagnostics of their own, under their own policies.':
    '広告も、利用状況の解析も、トラッキングもありません。ブラウザやOSが、それぞれのポリシーに沿って診断情報を集めることはあります。',
  'Vesklume gives you tools to take, edit, save and print photos. What you create, import, share or print is your own responsibility.':
    'Vesklumeは、写真を撮り、編集し、保存し、プリントするためのアプリです。作成したり、取り込んだり、シェアやプリントをしたりする内容には、ご自身で責任をお持ちください。',
  'Your photos stay yours; Vesklume claims no rights to them. For pictures, names and other content of others you need their permission.':
    '写真の権利はあなたのものです。Vesklumeが権利を主張することはありません。ほかの人の画像や名前などを使うには、その人の許可が必要です。',
};
