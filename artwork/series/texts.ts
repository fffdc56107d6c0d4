// The words that are painted into the lettered series. The app gets them through the generated table.
import type { SeriesTexts } from './series.ts';

export const seriesTexts = {
  autumnCinema: {
    en: { title: 'Autumn Cinema', greeting: 'Ordinary days, worth a replay.' },
    'zh-CN': { title: '秋日放映室', greeting: '把平凡日子，放成一部好电影' },
    ja: { title: '秋の映画館', greeting: '何気ない日々を、映画のように' },
  },
  littleExplorer: {
    en: { title: 'Little Explorer', greeting: 'Small steps, new discoveries.' },
    'zh-CN': { title: '小小探险家', greeting: '今天，又发现了一个小小世界' },
    ja: { title: '小さな探検家', greeting: '小さな一歩、新しい発見' },
  },
  pocketAutumn: {
    en: { title: 'Pocket Autumn', greeting: 'Keep a little autumn with you.' },
    'zh-CN': { title: '口袋里的秋天', greeting: '把路过的风景，收进口袋里' },
    ja: { title: 'ポケットの秋', greeting: '出会った景色を、ポケットに' },
  },
  everydayCinema: {
    en: { title: 'Everyday Cinema', greeting: 'Every little moment deserves a replay.' },
    'zh-CN': { title: '生活放映室', greeting: '每个平凡瞬间，都值得回放' },
    ja: { title: '日々の映画館', greeting: '何気ない瞬間を、もう一度' },
  },
  littleWorld: {
    en: { title: 'My Little World', greeting: 'Little you, big everyday adventures.' },
    'zh-CN': { title: '小小世界', greeting: '小小的你，大大的每一天' },
    ja: { title: '小さな世界', greeting: '小さなきみの、大きな毎日' },
  },
  pocketCollection: {
    en: { title: 'Pocket Collection', greeting: 'Keep the moments you love.' },
    'zh-CN': { title: '口袋收藏', greeting: '喜欢的瞬间，都值得收藏' },
    ja: { title: 'ポケットの宝物', greeting: '好きな瞬間を、そっと集めて' },
  },
  neonSlices: {
    en: { title: 'Neon Slices', greeting: 'A little different, a little more you.' },
    'zh-CN': { title: '霓虹切片', greeting: '让今天，有一点不一样' },
    ja: { title: 'ネオンのかけら', greeting: '今日は、少しだけ新しく' },
  },
  whereLightLingers: {
    en: { title: 'Where Light Lingers', greeting: 'Let this moment linger.' },
    'zh-CN': { title: '光落之间', greeting: '让这一刻，慢一点' },
    ja: { title: '光の余韻', greeting: 'このひとときを、ゆっくりと' },
  },
  cosmicPlayground: {
    en: { title: 'Cosmic Playground', greeting: 'A whole universe of imagination.' },
    'zh-CN': { title: '宇宙游乐场', greeting: '你的奇思妙想，值得整个宇宙' },
    ja: { title: '宇宙の遊び場', greeting: 'きみの想像は、宇宙いっぱい' },
  },
} satisfies Record<string, SeriesTexts>;
