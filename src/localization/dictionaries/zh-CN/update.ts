/**
 * Simplified Chinese for the update check, keyed by the English text. The entry made almost wholly
 * of placeholders is there for its punctuation: it puts the build in full-width parentheses and
 * keeps the blank line before the notes.
 */
export default {
  '{version} ({build})\n\n{notes}': '{version}（{build}）\n\n{notes}',
  Later: '稍后',
  'Please check your internet connection and try again.': '请检查网络连接后重试。',
  'Please visit {host} to download the latest free version.': '请前往 {host} 下载最新的免费版。',
  'Release notes (English)': '更新说明（英文）',
  'Unable to check for updates': '无法检查更新',
  'Unable to open download': '无法打开下载页面',
  'Up to date': '已是最新版本',
  'Update available': '发现新版本',
  'You are using the latest free version.': '你正在使用最新的免费版。',
};
