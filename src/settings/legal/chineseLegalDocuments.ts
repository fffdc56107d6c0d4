// The fixed documents that the "myapp" store requires. They are never translated.
import { DEVELOPER_NAME, supportEmails } from '../../platform/addresses.ts';
import type { LegalDocumentName, LegalDocumentText } from './legalDocumentText.ts';

/**
 * Both documents show this one date, so changing it for one of them changes it for the other too.
 */
const updated = '更新日期：2026年9月17日';
/**
 * Closes both documents: as the whole last section of the terms, and after a sentence in the last
 * section of the privacy policy. The address is the Chinese one directly, without the choice that
 * getSupportEmail makes for the translated documents.
 */
const contact = `开发者：${DEVELOPER_NAME}\n联系邮箱：${supportEmails.chinese}`;

/**
 * The record type demands both documents. Section numbers are written into the headings by hand,
 * so a new section in the middle means renumbering those after it. LegalText uses the headings as
 * keys, so they must stay different within a document.
 */
export const chineseLegalDocuments: Record<LegalDocumentName, LegalDocumentText> = {
  terms: {
    title: '用户服务协议',
    updated,
    sections: [
      {
        heading: '一、协议双方与导言',
        body: `本协议由你与岚册（Vesklume）的开发者 ${DEVELOPER_NAME} 订立。请在使用前仔细阅读；开始使用即表示你同意本协议。`,
      },
      {
        heading: '二、服务内容与本地存储',
        body: '岚册提供拍摄、编辑、导出和打印功能，均无需注册账号。照片、草稿和排版只保存在这台设备的浏览器存储中。浏览器可能清除这些数据，请定期导出备份。',
      },
      {
        heading: '三、使用规范',
        body: '请依法使用本应用，不得制作或传播违反法律法规、侵害他人权益的内容，不得对本应用进行反向工程。',
      },
      {
        heading: '四、知识产权',
        body: '你创作的作品归你或相应权利人所有。本应用的代码、界面设计、品牌标识和素材归开发者所有。',
      },
      { heading: '五、联系我们', body: contact },
    ],
  },
  privacy: {
    title: '隐私政策',
    updated,
    sections: [
      {
        heading: '一、运营者与导言',
        body: `岚册由 ${DEVELOPER_NAME} 开发和运营，联系邮箱为 ${supportEmails.chinese}。我们遵循本地优先和最小必要的原则处理信息。`,
      },
      {
        heading: '二、本地存储与个人信息',
        body: '本应用没有账号，也没有云相册。照片、导入的图片、编辑图层和草稿只保存在这台设备上，不会上传。导入的原片和备份会保留文件自带的位置信息，导出的卡片不含位置信息。',
      },
      {
        heading: '三、设备传感器',
        body: '取景和调整单张卡片排版时，加速度、重力和方向传感器用于判断横竖屏、摆正卡片。这些数据只在本机使用，不保存、不上传，也不用于用户画像。',
      },
      {
        heading: '四、系统权限',
        body: '1. 相机：仅在拍摄（含双摄）时使用。\n2. 读取相册：仅在你挑选照片时使用。\n3. 写入相册：仅在你保存或导出打印文件时使用。\n4. 网络：仅用于加载应用和素材、检查更新或访问网站。',
      },
      {
        heading: '五、第三方组件与信息共享',
        body: '本应用不含广告、统计分析、用户画像或跨应用跟踪组件。所有渲染和滤镜处理都在本机完成，我们不与任何人共享你的个人信息。',
      },
      { heading: '六、联系我们', body: `如对个人信息有任何疑问，请联系我们。\n${contact}` },
    ],
  },
};
