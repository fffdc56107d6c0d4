/** The store requires this notice in Chinese, whatever the language of the interface. */
export const CONSENT = {
  title: '服务协议与隐私政策提示',
  welcome: '欢迎使用岚册（Vesklume）！使用前，请仔细阅读',
  and: '和',
  fullStop: '。',
  points: [
    '岚册以本地优先的方式工作：照片、草稿和编辑图层只保存在这台设备上，不会上传。',
    '相机、照片存储以及设备方向与重力传感器，仅在你主动操作时申请，用于取景、判断照片方向和卡片排版；传感器数据只在本机计算，不记录，也不发送。',
    '完整的隐私政策可通过上方链接查看。',
  ],
  terms: { link: '《用户协议》', title: '用户服务协议' },
  privacy: { link: '《隐私政策》', title: '隐私政策' },
  back: '返回',
  decline: '不同意并退出',
  agree: '同意并继续',
  closedTitle: '已退出岚册',
  closedMessage: '你没有同意用户协议与隐私政策，现在可以关闭此页面。再次打开时，我们会重新询问。',
};
