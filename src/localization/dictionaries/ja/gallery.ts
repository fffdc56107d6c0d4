export default {
  'Delete {count} Photo': '写真{count}枚を削除',
  'Delete {count} Photos': '写真{count}枚を削除',
  'Import failed': '取り込めませんでした',
  'No Drafts Yet': '下書きはまだありません',
  'No Photos Yet': '写真はまだありません',
  'This action cannot be undone.': '削除すると元に戻せません。',
  'Your Archive': 'あなたのアルバム',
  'Your Drafts': 'あなたの下書き',
};
