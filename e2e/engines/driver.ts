import type { Point } from '../../src/platform/geometry.ts';

/** The few browser operations that the main user journey needs. Playwright cannot drive these browsers. */
export interface Driver {
  open(url: string): Promise<unknown>;
  /** Runs `script` in the page. It must not use anything from outside itself. */
  evaluate<Args extends unknown[], Result>(
    script: (...args: Args) => Result,
    ...args: Args
  ): Promise<Awaited<Result>>;
  click(point: Point): Promise<unknown>;
  type(text: string): Promise<unknown>;
  /** Gives files to the file input that `selector` finds. */
  pickFiles(selector: string, paths: string[]): Promise<unknown>;
  /** A PNG of the window, one pixel for each CSS pixel. */
  screenshot(): Promise<Uint8Array>;
  close(): Promise<unknown>;
}

/** Starts a browser with a mock camera, an empty profile, and downloads that go into `folder`. */
export type StartDriver = (folder: string) => Promise<Driver>;
