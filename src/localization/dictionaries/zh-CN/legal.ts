/**
 * Simplified Chinese for the privacy policy and the terms of use, with whole English paragraphs as
 * keys. A lookup compares the complete string, so a reworded English paragraph needs the same
 * change in its key here; otherwise `translateZhCN` finds no entry and the paragraph appears in
 * English. The day of the last update is part of its key too, so another day needs an entry of its
 * own. {email} must be spelled alike on both sides, because it is filled after the translation.
 * The app's name stays in Latin letters within these sentences, although the common texts
 * translate it when it stands alone.
 */
export default {
  'App updates': '应用更新',
  Backups: '备份',
  'Changes and support': '变更与支持',
  Contact: '联系我们',
  'Content rights': '内容权利',
  'Data control': '数据由你掌握',
  'Device and printer behavior': '设备与打印机',
  'Diagnostics and tracking': '诊断与跟踪',
  'Features and these terms may change with later versions. For support, write to {email}.':
    '功能和本条款可能随新版本而变化。如需帮助，请写信至 {email}。',
  'How well taking, saving, sharing and printing photos works also depends on your device, browser, permissions, free storage and printer.':
    '拍摄、保存、分享和打印的效果，也取决于你的设备、浏览器、权限、剩余空间和打印机。',
  'In the settings you can export or restore a backup, or permanently delete all local data. A restore adds to your photos and drafts, and skips those that you already have. Removing the app or clearing the browser data of this website can remove everything Vesklume has stored. A browser may also clear it by itself, when space runs low or after a long time without use.':
    '你可以在设置里导出或恢复备份，也可以永久删除全部本地数据。恢复时会把照片和草稿添加进来，并跳过已有的。卸载应用或清除本网站的浏览器数据，可能会删掉 Vesklume 保存的全部内容；空间不足或长期未使用时，浏览器也可能自行清除。',
  'Last updated: August 26, 2026': '最近更新：2026 年 8 月 26 日',
  'Last updated: September 12, 2026': '最近更新：2026 年 9 月 12 日',
  'Local-first photo storage': '照片只存在你的设备上',
  Permissions: '权限',
  'Personal use': '个人使用',
  'Photos can be lost when the app is removed, browser data is cleared or the device fails. Export backups regularly, and keep them somewhere else.':
    '卸载应用、清除浏览器数据或设备故障，都可能让照片丢失。请定期导出备份，并保存在别处。',
  'Privacy Policy': '隐私政策',
  'Send questions about privacy to {email}.': '隐私方面的问题，请写信至 {email}。',
  'Terms of Use': '使用条款',
  'The app and its updates come from the website you opened it on, and artwork is downloaded when it is first needed. The free Android build also checks for updates once a day and when you ask, and downloads one only if you choose to. These requests carry none of your photos or settings; the server sees ordinary connection data, such as your IP address.':
    '应用本身及其更新来自你打开它的那个网站，素材会在第一次用到时下载。Android 免费版还会每天一次、以及在你要求时检查更新，只有你同意才会下载。这些请求不会带上你的照片或设置；服务器只会看到 IP 地址等普通的连接信息。',
  'The camera is used only while you take photos. Vesklume sees only the pictures and files that you pick or send to it, and saves or shares a file only when you ask for it.':
    '只有在你拍照时才会使用相机。Vesklume 只能看到你亲手挑选或发给它的图片和文件，也只在你要求时才保存或分享文件。',
  'The photos you take or import, your drafts, edits and settings stay on this device, in the storage that your browser keeps for this website. Vesklume has no accounts and uploads none of them. A backup holds your photos, drafts, photo book and settings, and is made only when you export one. Imported originals and backups keep any location data that the files came with; exported cards have none.':
    '你拍摄或导入的照片，以及草稿、编辑和设置，都留在这台设备上，保存在浏览器为本网站提供的存储空间里。Vesklume 没有账号，也不会上传它们。备份包含照片、草稿、画册和设置，只在你主动导出时生成。导入的原片和备份会保留文件自带的位置信息，导出的卡片则不含位置信息。',
  'There are no ads, no analytics and no tracking. Your browser and operating system may collect diagnostics of their own, under their own policies.':
    '没有广告，没有统计分析，也不会跟踪你。浏览器和操作系统可能会按各自的政策收集诊断信息。',
  'Vesklume gives you tools to take, edit, save and print photos. What you create, import, share or print is your own responsibility.':
    'Vesklume 为你提供拍摄、编辑、保存和打印照片的工具。你创作、导入、分享或打印的内容，由你自己负责。',
  'Your photos stay yours; Vesklume claims no rights to them. For pictures, names and other content of others you need their permission.':
    '你的照片始终属于你，Vesklume 不主张任何权利。使用他人的图片、姓名或其他内容，需要先得到对方的许可。',
};
