import { useEffect, useState } from 'react';
import samplePicture from '../../generated/illustrations/film-sample.webp?no-inline';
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
 * Shows the sample picture with a film look, as a square of `size` CSS pixels. Until that has been rendered,
 * it shows the picture without a look.
 */
export function FilmSample({
  preset,
  size,
  isOnHold = false,
}: {
  preset: FilmPreset;
  size: number;
  /** Puts the rendering off, because it would slow down what is starting at the moment. */
  isOnHold?: boolean;
}) {
  const [, setAddress] = useState<string>();
  const sample = samples.get(preset.id);
  const address = typeof sample === 'string' ? sample : undefined;

  useEffect(() => {
    if (address || isOnHold) return;
    let isLeft = false;
    const making = samples.get(preset.id) ?? makeSample(preset);
    samples.set(preset.id, making);
    void Promise.resolve(making).then((made) => isLeft || setAddress(made));
    return () => {
      isLeft = true;
    };
  }, [preset, address, isOnHold]);

  return (
    <img
      src={address ?? samplePicture}
      alt=""
      style={{ display: 'block', width: size, height: size }}
    />
  );
}
