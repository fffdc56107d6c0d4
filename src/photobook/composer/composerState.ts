import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import type { Book } from '../model/book.ts';
import { isDecoratableBookPage, type PhotoBookPage } from '../model/pages.ts';
import { reshapeHandwriting } from '../model/reshapeHandwriting.ts';
import { pageSizeOf } from '../pages/bookDesign.ts';

/** The sheets of the composer. At most one is open. */
export type Sheet = 'cover' | 'page' | 'photos' | 'settings' | 'export' | 'sticker' | 'layers';
export type ComposerTool = Sheet | 'draw';

export type Layers = readonly PhotoOverlay[];

export interface ComposerState {
  book: Book;
  pageIndex: number;
  sheet?: Sheet;
  /** A finger or the mouse writes on the page. */
  isDrawing: boolean;
  /** A decoration of the current page. */
  selectedLayerId?: string;
  /** The earlier layer lists of each page, oldest first. They are never saved. */
  history: Readonly<Record<string, readonly Layers[]>>;
}

/** Changes are functions of the latest state, so that two in quick succession keep both results. */
export type Change = (state: ComposerState) => ComposerState;

const mapValues = <Value>(record: Readonly<Record<string, Value>>, map: (value: Value) => Value) =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [key, map(value)]));

export const openedState = (book: Book): ComposerState => ({
  book,
  pageIndex: 0,
  isDrawing: false,
  history: {},
});

export const editBook =
  (edit: Partial<Book> | ((book: Book) => Book)): Change =>
  (state) => {
    const book = typeof edit === 'function' ? edit(state.book) : { ...state.book, ...edit };
    const [from, to] = [pageSizeOf(state.book), pageSizeOf(book)];
    if (from.width / from.height === to.width / to.height) return { ...state, book };

    const reshape = (layers: Layers) => reshapeHandwriting(layers, from, to);
    return {
      ...state,
      book: { ...book, pageDecorations: mapValues(book.pageDecorations, reshape) },
      history: mapValues(state.history, (steps) => steps.map(reshape)),
    };
  };

export const closeSheet: Change = (state) => ({ ...state, sheet: undefined });

export const closeTools: Change = (state) => ({
  ...state,
  sheet: undefined,
  isDrawing: false,
  selectedLayerId: undefined,
});

export const turnTo =
  (pageIndex: number): Change =>
  (state) => ({ ...closeTools(state), pageIndex });

/** Shows the cover, if there is one, beside the sheet that is open. */
export const showCover: Change = (state) =>
  state.book.includeCover ? { ...turnTo(0)(state), sheet: state.sheet } : state;

const PAGE_TOOLS: readonly ComposerTool[] = ['page', 'sticker', 'draw', 'layers'];
const DECORATION_TOOLS: readonly ComposerTool[] = ['sticker', 'draw', 'layers'];

/**
 * Opens a tool, or closes it when it is open. Tools for content pages first turn away from a cover. With
 * `keepsDecorating`, the pen or the selection stays active while a sheet for the book is open.
 */
export const toggleTool =
  (tool: ComposerTool, pages: readonly PhotoBookPage[], keepsDecorating = false): Change =>
  (state) => {
    if (state.sheet === tool) return closeSheet(state);
    if (tool === 'draw' && state.isDrawing) return closeTools(state);
    const mustTurn = PAGE_TOOLS.includes(tool) && !isDecoratableBookPage(pages[state.pageIndex]);
    const pageIndex = mustTurn ? pages.findIndex(isDecoratableBookPage) : state.pageIndex;
    if (pageIndex < 0) return state;
    const opened = tool === 'draw' ? { isDrawing: true } : { sheet: tool };
    const goesOn = keepsDecorating && !mustTurn && !DECORATION_TOOLS.includes(tool);
    return { ...(goesOn ? state : closeTools(state)), ...opened, pageIndex };
  };
