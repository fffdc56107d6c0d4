export default {
  'Your photos, kept as instant prints.': 'いつもの写真を、インスタントプリントに。',
};
