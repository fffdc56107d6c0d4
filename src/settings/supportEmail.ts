import { getResolvedAppLanguage } from '../localization/languages.ts';
import { supportEmails } from '../platform/addresses.ts';

/** The support address for the current language. */
export const getSupportEmail = () =>
  getResolvedAppLanguage() === 'zh-CN' ? supportEmails.chinese : supportEmails.international;
