import { useEffect, useState } from 'react';
import type { FilmPreset } from '../state/filmPreset.ts';

/** The URLs of the rendered samples. There is only one for each look, so they are never evicted. */
const samples = new Map<string, string | Promise<string | undefined>>();

async function makeSample(preset: FilmPreset) {
  try {
    const { renderFilmSample } = await import('./filmSamplePicture.ts');
    const address = URL.createObjectURL(await renderFilmSample(preset));
    samples.set(preset.id, address);
    return address;
  } catch (error) {
    console.warn('Failed to make a film sample:', preset.id, error);
    samples.delete(preset.id);
    return undefined;
  }
}

/**
 * Shows the sample picture with a film look, as a square of `size` CSS pixels. The look's colour is
 * the placeholder until it has been rendered.
 */
export function FilmSample({ preset, size }: { preset: FilmPreset; size: number }) {
  const [, setAddress] = useState<string>();
  const sample = samples.get(preset.id);
  const address = typeof sample === 'string' ? sample : undefined;

  useEffect(() => {
    if (address) return;
    let isLeft = false;
    const making = samples.get(preset.id) ?? makeSample(preset);
    samples.set(preset.id, making);
    void Promise.resolve(making).then((made) => isLeft || setAddress(made));
    return () => {
      isLeft = true;
    };
  }, [preset, address]);

  const box = { display: 'block', width: size, height: size, background: preset.previewColor };
  return address ? <img src={address} alt="" style={box} /> : <span style={box} />;
}
