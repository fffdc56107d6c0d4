export default {
  'Your photos, kept as instant prints.': '把每张照片，都留成一张相片卡。',
};
