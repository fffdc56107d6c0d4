// The sound is synthesised, so there is no file to load before the first photo.

/** The shutter opens and closes: two bursts of noise that fade quickly. Times are in seconds. */
const CLICKS = [
  { start: 0, decay: 0.006, volume: 0.5 },
  { start: 0.07, decay: 0.011, volume: 0.35 },
];
const DURATION = 0.15;

let context: AudioContext | undefined;

/** Browsers start audio only during a user's gesture. Call this at the press if the sound comes later. */
export function prepareShutterSound() {
  try {
    context ??= new AudioContext();
    context.resume().catch(() => {});
  } catch {
    // Without audio, photos are taken silently.
  }
}

export function playShutterSound() {
  prepareShutterSound();
  if (!context) return;
  const { sampleRate } = context;
  const buffer = context.createBuffer(1, Math.round(DURATION * sampleRate), sampleRate);
  const samples = buffer.getChannelData(0);
  let noise = 0;
  for (let i = 0; i < samples.length; i++) {
    // Averaging removes the hiss.
    noise = 0.6 * noise + 0.4 * (Math.random() * 2 - 1);
    const time = i / sampleRate;
    const click = CLICKS.findLast(({ start }) => start <= time);
    if (click) samples[i] = noise * click.volume * Math.exp((click.start - time) / click.decay);
  }
  const source = new AudioBufferSourceNode(context, { buffer });
  source.connect(context.destination);
  // A running context keeps the audio hardware awake.
  source.onended = () => void context?.suspend();
  source.start();
}
