/**
 * Covers choosing, previewing and downloading themes. Swipe and scroll have separate hints, to
 * suit touch or mouse. The keys here end in the single character '…', not in three dots as in
 * backup.ts, and a lookup tells the two apart.
 */
export default {
  Celebrations: 'お祝い',
  Choose: '選ぶ',
  'Choose a theme. Available offline after download.':
    'テーマを選んでください。ダウンロード後はオフラインでも使えます。',
  'Downloading theme…': 'テーマをダウンロード中…',
  Everyday: '日常',
  'Moon & Blossom': '月と花',
  'Official Collection': '公式コレクション',
  'Preview unavailable. Tap to retry.': 'プレビューを表示できません。タップして再試行。',
  'Retry theme': 'テーマを再読み込み',
  'Scroll to browse themes': 'スクロールしてテーマを見る',
  Selected: '選択中',
  'Swipe to browse themes': 'スワイプしてテーマを見る',
  'Theme could not be loaded. Check your connection and retry.':
    'テーマを読み込めませんでした。接続を確認して再試行してください。',
  'Theme loading is taking longer. Please wait…': 'テーマの読み込みに時間がかかっています…',
  'Theme preview': 'テーマプレビュー',
  'Theme Series': 'テーマシリーズ',
  Travel: '旅',
};
