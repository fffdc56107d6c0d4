import {
  createContext,
  type ReactNode,
  use,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import css from './AdaptiveSurface.module.css';
import { watchKeyboard } from './watchKeyboard.ts';

/** In CSS pixels. */
export interface AppWindowDimensions {
  width: number;
  height: number;
  /** What the device covers at the window's edges: notch, rounded corners, home indicator. */
  insets: Insets;
}

export interface Insets {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

function measure(surface: HTMLElement): AppWindowDimensions {
  const style = getComputedStyle(surface);
  const inset = (side: string) => Number.parseFloat(style.getPropertyValue(`--safe-${side}`)) || 0;
  return {
    width: surface.clientWidth,
    height: surface.clientHeight,
    insets: {
      top: inset('top'),
      right: inset('right'),
      bottom: inset('bottom'),
      left: inset('left'),
    },
  };
}

const DimensionsContext = createContext<AppWindowDimensions | null>(null);

/** Fills the window and provides its size and safe-area insets to its children. */
export function AdaptiveSurface({ children }: { children: ReactNode }) {
  const ref = useRef<HTMLDivElement>(null);
  const [dimensions, setDimensions] = useState<AppWindowDimensions | null>(null);

  useLayoutEffect(() => {
    const surface = ref.current as HTMLElement;
    const update = () => {
      const next = measure(surface);
      setDimensions((old) => (JSON.stringify(old) === JSON.stringify(next) ? old : next));
    };
    update();
    const observer = new ResizeObserver(update);
    observer.observe(surface);
    // Turned upside down, a phone keeps its size but not the side of its notch.
    screen.orientation?.addEventListener('change', update);
    return () => {
      observer.disconnect();
      screen.orientation?.removeEventListener('change', update);
    };
  }, []);

  useEffect(watchKeyboard, []);

  return (
    <div ref={ref} className={css.surface}>
      {dimensions && <DimensionsContext value={dimensions}>{children}</DimensionsContext>}
    </div>
  );
}

/** Renders again when the window changes. Use a media query for purely visual changes. */
export const useAppWindowDimensions = () =>
  use(DimensionsContext) ?? measure(document.documentElement);
