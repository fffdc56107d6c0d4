// `\u200b` marks where a film's long name may break below its narrow sample.
export default {
  'Airy highlights and a soft pastel finish':
    '空気をまとうハイライトと、やわらかなパステルの仕上がり',
  Autochrome: 'オートクローム',
  'B&W Classic': 'クラシック\u200bモノクロ',
  'Blue Hour': 'ブルーアワー',
  Boy: '男の子',
  'Bright coral warmth made for portraits': 'ポートレートに似合う、明るいコーラルのぬくもり',
  'Cine Teal': 'シネマティール',
  'Cinematic Muted': 'シネマティック\u200bミュート',
  'Coral Chrome': 'コーラル\u200bクローム',
  'Deep night color with vivid neon accents': '深い夜の色に、あざやかなネオンのアクセント',
  'Dream Pastel': 'ドリーム\u200bパステル',
  'Expired Magenta': '期限切れ\u200bマゼンタ',
  'Fuji FP-100C': 'Fuji FP-100C',
  Girl: '女の子',
  'Instax Mini': 'Instax Mini',
  'Kodak Portra': 'Kodak Portra',
  'Lomo LC-A': 'Lomo LC-A',
  'Milk Glass': 'ミルクグラス',
  'Muted documentary color on warm paper': 'あたたかな紙にのせた、落ち着いたドキュメンタリーの色',
  'Night Bloom': 'ナイトブルーム',
  'Paper 400': 'ペーパー400',
  'Pearl-blue evenings with controlled contrast':
    '真珠のような青い夕暮れを、おだやかなコントラストで',
  'Photo List Damaged': '写真リストが壊れていました',
  'Photos Not Loaded': '写真を読み込めません',
  Plain: 'プレーン',
  'Polaroid 600': 'Polaroid 600',
  'Some entries of your photo list were damaged and are not shown. The old list and all pictures are still on this device.':
    '写真リストの一部が壊れていたため、表示できない写真があります。元のリストとすべての画像は、この端末に残っています。',
  'Storage Full': 'ストレージがいっぱいです',
  'The latest list of your photos was damaged, so the one before is used. Your last photos or changes may be missing; the damaged list and all pictures are still on this device.':
    '写真リストが壊れていたので、ひとつ前のリストを使っています。最近の写真や変更が表示されないことがあります。壊れたリストとすべての画像は、この端末に残っています。',
  'The list of your photos was damaged and a new one was started; the old list and all pictures are still on this device.':
    '写真リストが壊れていたので、新しく作り直しました。元のリストとすべての画像は、この端末に残っています。',
  Today: '今日',
  'Vesk 35': 'Vesk 35',
  'Vintage Sepia': 'ヴィンテージ\u200bセピア',
  'Warm skin tones with quiet vesk shadows': 'あたたかな肌色と、静かな陰影',
  'X-Pro': 'クロスプロセス',
  'Y2K Disposable': 'Y2K使い捨てカメラ',
  Yesterday: '昨日',
  'Your latest changes could not be saved.': '最新の変更を保存できませんでした。',
  'Your latest changes could not be saved. Delete some photos to make room.':
    '最新の変更を保存できませんでした。写真をいくつか削除して、空きを作ってください。',
  'Your photos could not be loaded, and new ones cannot be saved. Restart the app to try again.':
    '写真を読み込めなかったため、新しい写真も保存できません。アプリを再起動して、もう一度お試しください。',
};
