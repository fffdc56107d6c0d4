/**
 * Simplified Chinese for the names and lines of themed series, translated freely and not word for
 * word.
 */
export default {
  'A season of warmth and reunion': '桂香时节，温暖相聚',
  'Moonlight Archive': '月光珍藏',
  'Osmanthus Memories': '桂花记忆',
  'Together under the same moon': '同一轮月亮，同一份团圆',
};
