import { useEffect, useRef, useState } from 'react';
import type { Rect } from '../../drawing/drawing.ts';
import type { Size } from '../../platform/geometry.ts';
import { copyVideoFrame } from '../copyVideoFrame.ts';
import css from './BlurSurround.module.css';
import { place } from './place.ts';
import { createSlownessCheck } from './slownessCheck.ts';

export interface BlurSurroundProps {
  video: HTMLVideoElement;
  viewfinder: Rect;
  window: Size;
}

/** Once the device has proved too slow, the blur stays off until the next start. */
let wasTooSlow = false;

/** The camera's whole 4:3 picture across the shorter side of the window, centred on the viewfinder. */
function surroundArea(viewfinder: Rect, window: Size): Rect {
  const width = Math.min(window.width, (window.height * 4) / 3);
  const height = Math.min(window.height, (window.width * 4) / 3);
  return {
    x: viewfinder.x + (viewfinder.width - width) / 2,
    y: viewfinder.y + (viewfinder.height - height) / 2,
    width,
    height,
  };
}

/**
 * Shows the live picture blurred around the viewfinder. It enlarges a tiny copy of each frame, which
 * costs far less than blurring the video. It removes itself if the page cannot keep its frame rate.
 */
export function BlurSurround({ video, viewfinder, window }: BlurSurroundProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const [isTooSlow, setTooSlow] = useState(wasTooSlow);

  useEffect(() => {
    if (isTooSlow) return;
    let videoFrame = video.requestVideoFrameCallback(function copyFrame() {
      if (canvas.current) copyVideoFrame(video, canvas.current);
      videoFrame = video.requestVideoFrameCallback(copyFrame);
    });
    // The video's own rate says nothing about the page: cameras slow down in dim light.
    const isSlow = createSlownessCheck();
    let pageFrame = requestAnimationFrame(function checkRate(now) {
      wasTooSlow = isSlow(now);
      if (wasTooSlow) setTooSlow(true);
      else pageFrame = requestAnimationFrame(checkRate);
    });
    return () => {
      video.cancelVideoFrameCallback(videoFrame);
      cancelAnimationFrame(pageFrame);
    };
  }, [video, isTooSlow]);

  if (isTooSlow) return null;
  return (
    <div className={css.surround} style={place(surroundArea(viewfinder, window))} data-blur>
      <canvas ref={canvas} />
    </div>
  );
}
