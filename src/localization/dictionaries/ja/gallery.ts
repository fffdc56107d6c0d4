/**
 * Translates the gallery with its originals, works and drafts, and importing, sharing and deleting
 * there. Two ideas that English calls filters are kept apart: a film look is フィルター, as in 'All
 * Films', while narrowing the list is 絞り込み, as in 'Clear Filters'. The counted sentences come as a
 * singular and a plural key with the same Japanese, and a change to one value belongs in the other
 * too. Values may repeat across keys, as 下書き does for 'Your Drafts' here and 'Drafts' in
 * common.ts; only the keys have to be unique.
 */
export default {
  '{count} file could not be opened as a photo.': '{count}件は写真として開けませんでした。',
  '{count} files could not be opened as photos.': '{count}件は写真として開けませんでした。',
  '{count} photo will be permanently deleted. This action cannot be undone.':
    '写真{count}枚を完全に削除します。削除すると元に戻せません。',
  '{count} photos will be permanently deleted. This action cannot be undone.':
    '写真{count}枚を完全に削除します。削除すると元に戻せません。',
  'All Films': 'すべてのフィルター',
  Camera: 'カメラ',
  'Clear Filters': '絞り込みを解除',
  'Create photo book': 'フォトブックを作る',
  'Delete {count} selected photo': '選択した写真{count}枚を削除',
  'Delete {count} selected photos': '選択した写真{count}枚を削除',
  'Delete Photos?': '写真を削除しますか？',
  'Edit an Original': 'オリジナルを編集',
  'Film looks': 'フィルター',
  'Filtered View': '絞り込み中',
  'Finish an edit to keep the complete card here.': '編集を仕上げると、カードがここに並びます。',
  Full: 'フル',
  'Import failed': '取り込めませんでした',
  'Imported {count} photo': '写真{count}枚を取り込みました',
  'Imported {count} photos': '写真{count}枚を取り込みました',
  'Importing {current} of {count}': '取り込み中 {current}／{count}',
  'No camera was found on this device. Import a photo to begin.':
    'この端末にはカメラが見つかりません。写真を取り込んで始めましょう。',
  'No Drafts Yet': '下書きはまだありません',
  'No Matches': '見つかりませんでした',
  'No Photos Yet': '写真はまだありません',
  'No Works Yet': '作品はまだありません',
  Originals: 'オリジナル',
  'Photo from {date}, {film}': '{date}の写真、{film}',
  Print: 'プリント',
  Save: '保存',
  'Save a draft from the editor to continue working on it later.':
    '編集中に下書きを保存すると、あとで続きができます。',
  'Share {count} selected photo': '選択した写真{count}枚をシェア',
  'Share {count} selected photos': '選択した写真{count}枚をシェア',
  'Take First Photo': '最初の1枚を撮る',
  'Take your first instant photo.': '最初のインスタント写真を撮ってみましょう。',
  'There was no room left for {count} photo.':
    '空き容量が足りず、{count}枚は取り込めませんでした。',
  'There was no room left for {count} photos.':
    '空き容量が足りず、{count}枚は取り込めませんでした。',
  'This browser cannot show HEIC photos: save them as JPEG first.':
    'このブラウザではHEICの写真を表示できません。先にJPEGで保存してください。',
  'Try another film filter or switch back to all photos.':
    'ほかのフィルターを選ぶか、すべての写真に戻してください。',
  Unfinished: '編集中',
  'View Originals': 'オリジナルを見る',
  Works: '作品',
  'Your Archive': 'アルバム',
  'Your Drafts': '下書き',
  'Your Works': '作品',
};
