/**
 * Holds short words for use across areas, because a key may stand in only one file per language.
 * 'Vesklume' maps to itself, since a name shown as text needs an entry too.
 */
export default {
  '{count} photo': '写真{count}枚',
  '{count} photos': '写真{count}枚',
  '{count} selected': '{count}枚選択中',
  Back: '戻る',
  Delete: '削除',
  Done: '完了',
  Drafts: '下書き',
  Gallery: 'ギャラリー',
  Import: '取り込む',
  Select: '選択',
  Settings: '設定',
  Vesklume: 'Vesklume',
};
