export default {
  'App updates': '应用更新',
  Backups: '备份',
  Changes: '变更',
  'Content rights': '内容权利',
  'Data control': '数据由你掌握',
  'Device and printer behavior': '设备与打印机',
  'Diagnostics and tracking': '诊断与跟踪',
  'Features and these terms may change with later versions.': '功能和本条款可能会随新版本调整。',
  'How well taking, saving, sharing and printing photos works also depends on your device, browser, permissions, free storage and printer.':
    '拍摄、保存、分享和打印的效果，也取决于你的设备、浏览器、权限、剩余空间和打印机。',
  'Last updated: August 26, 2026': '最近更新：2026 年 8 月 26 日',
  'Last updated: September 12, 2026': '最近更新：2026 年 9 月 12 日',
  'Local-first photo storage': '照片只存在你的设备上',
  Permissions: '权限',
  'Personal use': '个人使用',
  'Photos can be lost when the app is removed, browser data is cleared or the device fails. Keep copies of the ones that matter to you somewhere else.':
    '卸载应用、清除浏览器数据或设备出故障，都可能让照片丢失。珍贵的照片，请在别处再存一份。',
  'Privacy Policy': '隐私政策',
  'Terms of Use': '使用条款',
  'The app, its updates and its artwork come from the website you opened it on. These requests carry none of your photos or settings; the server sees ordinary connection data, such as your IP address.':
    '应用本身、更新和素材，都来自你打开它的那个网站。这些请求不会带上你的照片或设置；服务器只会看到 IP 地址等普通的连接信息。',
  'The camera is used only while you take photos. Vesklume sees only those pictures of your photo library that you pick yourself.':
    '只有在你拍照时才会使用相机。系统相册里的图片，Vesklume 只能看到你亲手挑选的那些。',
  'The photos you take or import, your drafts, edits and settings stay on this device. Vesklume has no accounts and uploads none of them.':
    '你拍摄或导入的照片，还有草稿、编辑和设置，都留在这台设备上。Vesklume 没有账号，也不会上传它们。',
  'There are no ads, no analytics and no tracking. Your browser and operating system may collect diagnostics of their own, under their own policies.':
    '没有广告，没有统计分析，也不会跟踪你。浏览器和操作系统可能会按各自的政策收集诊断信息。',
  'Vesklume gives you tools to take, edit, save and print photos. What you create, import, share or print is your own responsibility.':
    'Vesklume 为你提供拍摄、编辑、保存和打印照片的工具。你创作、导入、分享或打印的内容，由你自己负责。',
  'You can delete your photos in the gallery at any time. Clearing the browser data of this website removes everything Vesklume has stored.':
    '你可以随时在相册里删除照片。清除这个网站的浏览器数据，会删掉 Vesklume 保存的全部内容。',
  'Your photos stay yours; Vesklume claims no rights to them. For pictures, names and other content of others you need their permission.':
    '你的照片始终属于你，Vesklume 不主张任何权利。使用他人的图片、姓名或其他内容，需要先得到对方的许可。',
};
