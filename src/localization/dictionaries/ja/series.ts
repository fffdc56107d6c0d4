/**
 * Gives the titles and subtitles of the series, translated freely for mood.
 */
export default {
  'A season of warmth and reunion': 'ぬくもりが集う季節',
  'Moonlight Archive': '月明かりの記録',
  'Osmanthus Memories': '金木犀の思い出',
  'Together under the same moon': '同じ月の下で、いっしょに',
};
