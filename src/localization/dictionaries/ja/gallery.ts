export default {
  'Import failed': '取り込めませんでした',
  'No Drafts Yet': '下書きはまだありません',
  'No Photos Yet': '写真はまだありません',
  'Your Archive': 'あなたのアーカイブ',
  'Your Drafts': 'あなたの下書き',
};
