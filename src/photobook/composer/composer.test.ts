/*
 * Tests the composer's logic without rendering anything: state changes, decorations, page
 * placement and film strip geometry. The state tests run a list of changes over a freshly opened
 * book and look at the result. Where a change must do nothing, they compare with toBe, because
 * returning the same object proves that no undo step was added.
 */
import { describe, expect, test } from 'vitest';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import { pageSizeOf } from '../pages/bookDesign.ts';
import { photosOf, testBook } from '../testing.ts';
import { composerLayout, movesLayerBar } from './composerLayout.ts';
import {
  type Change,
  type ComposerState,
  editBook,
  openedState,
  showCover,
  toggleTool,
  turnTo,
} from './composerState.ts';
import { decorationChanges } from './decorationChanges.ts';
import { autoScrollSpeed, getFilmStripTargetIndex } from './sheets/filmStripGeometry.ts';

/**
 * The tests rely on this book having a cover at both ends, index 0 and the last index, with
 * content pages from index 1.
 */
const { book, pages } = testBook(photosOf(5));
/**
 * Applies the changes from left to right, each to the result of the one before, starting on page 0
 * with no sheet, pen, selection or history.
 */
const stateAfter = (...changes: Change[]) =>
  changes.reduce((state, change) => change(state), openedState(book));

describe('tools', () => {
  test.each(['page', 'sticker', 'draw', 'layers'] as const)(
    '%s turns from either cover to the first content page',
    (tool) => {
      // Neither cover can be decorated, so toggleTool looks for the first page that can. That is
      // page 1 even from the back cover, not the nearest content page.
      for (const cover of [0, pages.length - 1])
        expect(stateAfter(turnTo(cover), toggleTool(tool, pages)).pageIndex).toBe(1);
      // Page 2 can be decorated already, so the tool opens without turning.
      expect(stateAfter(turnTo(2), toggleTool(tool, pages)).pageIndex).toBe(2);
    },
  );

  test("the pen waits under the dock's sheets, and ends with the rail's or a second press", () => {
    // The third argument of toggleTool is keepsDecorating. It spares the pen for a sheet about the
    // whole book, such as the cover, but the sticker sheet is a decoration tool itself and ends
    // the pen regardless.
    const draw = toggleTool('draw', pages);
    expect(stateAfter(draw, toggleTool('cover', pages, true)).isDrawing).toBe(true);
    expect(stateAfter(draw, toggleTool('cover', pages)).isDrawing).toBe(false);
    expect(stateAfter(draw, toggleTool('sticker', pages, true)).isDrawing).toBe(false);
    expect(stateAfter(draw, draw).isDrawing).toBe(false);
  });
});

test('a cover text that is being typed shows its cover, and keeps the sheet open', () => {
  // Turning to the cover closes all tools, so showCover has to put the open sheet back afterwards.
  // Otherwise the text field would vanish while someone types in it.
  const typing = stateAfter(turnTo(2), toggleTool('settings', pages), showCover);
  expect(typing).toMatchObject({ pageIndex: 0, sheet: 'settings' });
  const withoutCover = stateAfter(editBook({ includeCover: false }), turnTo(2), showCover);
  expect(withoutCover.pageIndex).toBe(2);
});

describe('decorations', () => {
  // These changes are bound to a page key and never look at pageIndex, so the tests need not turn
  // to the page first.
  const page = decorationChanges('page-1');
  const layersOf = (state: ComposerState) => state.book.pageDecorations['page-1'] ?? [];
  const stackOf = (state: ComposerState) =>
    layersOf(state).map(
      (layer) => `${layer.type === 'sticker' && layer.stickerId} ${layer.zIndex}`,
    );
  // One change can be applied many times, because the layer's id and zIndex are worked out from
  // the state it receives.
  const [addA, addB] = [page.addSticker('a'), page.addSticker('b')];
  // Reads the selection when it runs, so it moves whichever layer the preceding changes left
  // selected.
  const moveSelected: Change = (state) =>
    page.update(state.selectedLayerId ?? '', { x: 0.95 })(state);

  test('a sign that takes a colour gets one that can be seen on paper', () => {
    const stickers = ['heart', 'fire', 'vesklume_girl_love'].map((id) => page.addSticker(id));
    expect(layersOf(stateAfter(...stickers))).toMatchObject([
      { tintColor: '#FF625C' },
      { tintColor: undefined },
      { tintColor: undefined },
    ]);
  });

  test('a restack keeps the layer that was added just before it', () => {
    expect(stackOf(stateAfter(addA, addB))).toEqual(['a 1', 'b 2']);
    // Adding b selects it, so b is the layer that moves. The new order is then numbered from 0,
    // which turns a 1, b 2 into b 0, a 1.
    expect(stackOf(stateAfter(addA, addB, page.move('backward')))).toEqual(['b 0', 'a 1']);
  });

  test('a gesture that ends after its layer was deleted adds no step to undo', () => {
    const added = stateAfter(addA);
    const deleted = page.deleteSelected(added);
    // The id comes from the state before the deletion, as a running gesture would still hold it.
    // The deletion itself has cleared the selection.
    expect(page.update(added.selectedLayerId ?? '', { x: 0.95 })(deleted)).toBe(deleted);
  });

  test('handwriting keeps its shape and stays on the page when the book is turned, and back', () => {
    // Here x and y are the middle of the stroke's box, and all four measures are fractions of the
    // page. The points run from 0 to 1 inside that box.
    const stroke = (id: string, x: number, y: number, width = 0.1, height = 0.1): PhotoOverlay => ({
      ...{
        id,
        type: 'handwrite',
        strokes: [
          [
            { x: 0, y: 0 },
            { x: 1, y: 1 },
          ],
        ],
      },
      ...{ x, y, width, height, strokeColor: '#000000', strokeWidth: 0.001 },
      ...{ scale: 1, rotation: 0, opacity: 1, zIndex: 0 },
    });
    // Two letters of a word, a dot at the foot, and a line as high as the page.
    const drawn = [
      stroke('h', 0.2, 0.2),
      stroke('i', 0.32, 0.2),
      stroke('dot', 0.7, 0.99, 0.01, 0.01),
    ];
    // With its middle at 0.5 and a height of 0.99, the line runs from 0.005 to 0.995 of the page.
    const line = stroke('line', 0.9, 0.5, 0.01, 0.99);
    const upright = stateAfter(...[...drawn, line].map((layer) => page.addStroke(layer)));
    // A new orientation changes the page's proportions, which makes editBook reshape both the
    // current layers and those in the history.
    const turned = editBook({ orientation: 'LANDSCAPE' })(upright);

    /** Each layer's middle and size in units of the page. */
    const placesOf = (state: ComposerState) => {
      // Fractions of an upright and a turned page cannot be compared directly, so they are
      // multiplied by the size of their own page.
      const { width, height } = pageSizeOf(state.book);
      return layersOf(state).map((layer) => {
        if (layer.type !== 'handwrite') throw new Error('Not handwriting');
        const size = [layer.width * width, layer.height * height] as const;
        return { x: layer.x * width, y: layer.y * height, size };
      });
    };
    const [before, after] = [placesOf(upright), placesOf(turned)];
    const gap = ([h, i]: typeof before) => (i?.x ?? 0) - (h?.x ?? 0);
    // A precision of 0 allows a difference below half a unit, and the precision of 1 used for the
    // proportions below allows less than 0.05.
    expect(gap(after)).toBeCloseTo(gap(before), 0);
    after.forEach(({ y, size: [width, height] }, index) => {
      const [oldWidth, oldHeight] = before[index]?.size ?? [0, 0];
      expect(width / height).toBeCloseTo(oldWidth / oldHeight, 1);
      // The foot of each stroke may pass the page's edge by one unit at most, which leaves room
      // for rounding.
      expect(y + height / 2).toBeLessThanOrEqual(pageSizeOf(turned.book).height + 1);
    });
    // Turning back must give the very same list, not merely a similar one, so repeated turns
    // cannot add up rounding errors.
    expect(layersOf(editBook({ orientation: 'PORTRAIT' })(turned))).toBe(layersOf(upright));
    expect(layersOf(page.undo(turned))).toHaveLength(3);
  });

  test.each([
    ['adding', page.addSticker('c')],
    ['a gesture', moveSelected],
    ['a flip', page.flip('vertical')],
    ['a restack', page.move('backward')],
    ['locking', page.toggleLock],
    ['duplicating', page.duplicate],
    ['deleting', page.deleteSelected],
  ])('%s is one step that can be undone', (_, change) => {
    const before = stateAfter(addA, addB);
    expect(layersOf(change(before))).not.toEqual(layersOf(before));
    // The comparison includes the history, so a change that recorded two steps would fail here.
    // Only the selection differs, because undo clears it.
    expect(page.undo(change(before))).toEqual({ ...before, selectedLayerId: undefined });
  });

  test('a locked layer stays, and its copy is free and inside the page', () => {
    const locked = stateAfter(addA, addB, moveSelected, page.toggleLock);
    expect(page.deleteSelected(locked)).toBe(locked);
    expect(page.move('backward')(locked)).toBe(locked);
    // The original lies at 0.95 and its copy at 0.96, still on the page. The highest zIndex was 2,
    // so the copy gets 3.
    expect(layersOf(page.duplicate(locked))[2]).toMatchObject({
      x: 0.96,
      locked: false,
      zIndex: 3,
    });
  });

  test('each page remembers its own last 30 steps', () => {
    const other = decorationChanges('page-2');
    // The 31 additions record lists of 0 to 30 layers, and the limit of 30 drops the empty one.
    // Thirty undos therefore lead back to one layer, and the last finds nothing to restore.
    const state = stateAfter(
      other.addSticker('b'),
      ...Array(31).fill(addA),
      ...Array(31).fill(page.undo),
    );
    expect(layersOf(state)).toHaveLength(1);
    expect(other.undo(state).book.pageDecorations['page-2']).toEqual([]);
  });
});

// At 360 x 640 the page is 296 wide and about 419 high. Centred it would start at 111, but the
// layer bar begins at 514, so the page moves up to 95.
test.each([
  [390, 844, 'tall', { x: 32, y: 191, width: 326 }],
  [360, 640, 'tall', { x: 32, y: 95, width: 296 }],
  [844, 390, 'low', { y: 16, width: 253 }],
  [1194, 834, 'wide', { x: 349, y: 100, width: 496 }],
  [1920, 1080, 'wide', { width: 670 }],
])('an A4 page in a window of %i x %i', (width, height, shape, page) => {
  const insets = { top: 0, right: 0, bottom: 0, left: 0 };
  expect(composerLayout({ width, height, insets }, 1240 / 1754)).toMatchObject({ shape, page });
});

// In the first case the handles end at 191 + 420 + 130 = 741, below the bar's top at 718, and
// there is room above. In the third, 95 - 64 = 31 lies within the header's 70. In the last, 200 +
// 130 passes the page's width of 253 by more than 10.
test.each([
  [390, 844, { x: 100, y: 420 }, true],
  [390, 844, { x: 100, y: 200 }, false],
  [360, 640, { x: 100, y: 380 }, false], // no room above the page
  [844, 390, { x: 200, y: 100 }, true],
])('in %i x %i the layer bar makes way for handles at %o: %s', (width, height, place, expected) => {
  const insets = { top: 0, right: 0, bottom: 0, left: 0 };
  const layout = composerLayout({ width, height, insets }, 1240 / 1754);
  expect(movesLayerBar(layout, { ...place, width: 130, height: 130 })).toBe(expected);
});

// The thumbnail starts at index 2 of 5. Exactly half way the drop goes to the later place, so 34
// moves on while -34 stays, and far drags stop at the first or last place.
test('a thumbnail drops on the nearest place in the strip, which scrolls near its ends', () => {
  const targets = [34, -34, -35, 900, -900].map((distance) =>
    getFilmStripTargetIndex(2, distance, 5),
  );
  expect(targets).toEqual([3, 2, 1, 4, 0]);
  // Outside the strip the speed stays at its greatest, at 24 from the end it is two thirds of
  // that, and in the middle it is zero.
  expect([-20, 24, 200, 400].map((x) => autoScrollSpeed(x, 400) * 32)).toEqual([-24, -16, 0, 24]);
});
