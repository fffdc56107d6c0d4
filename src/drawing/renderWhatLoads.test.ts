/*
 * Runs the retry loop of `renderWhatLoads` with a fake renderer that returns names instead of
 * pixels. In `card` one thing fails per round: `lost 1`, then `lost 2` in the same group, then the
 * font, so the fourth round returns `photo` and `system`.
 */
import { expect, test } from 'vitest';
import { type Drawing, DrawingError, type DrawingNode } from './drawing.ts';
import { renderWhatLoads } from './renderWhatLoads.ts';

const box = { x: 0, y: 0, width: 10, height: 10 };
const image = (source: string): DrawingNode => ({ kind: 'image', source, fit: 'cover', ...box });
const text: DrawingNode = {
  ...{ kind: 'text', text: 'Hi', x: 0, y: 0, color: 'red' },
  font: { family: 'Lost', size: 9, weight: 400 },
};
const card: Drawing = {
  ...{ width: 10, height: 10 },
  children: [image('photo'), { kind: 'group', children: [image('lost 1'), image('lost 2')] }, text],
};

/** Renders to a list of what was painted, and fails at the first thing that is lost. */
async function paint({ children }: Drawing): Promise<string[]> {
  const painted: string[] = [];
  for (const node of children) {
    // Only the children matter here; `card` merely supplies a size for the nested drawing.
    if (node.kind === 'group') painted.push(...(await paint({ ...card, children: node.children })));
    if (node.kind === 'image') {
      if (node.source.startsWith('lost')) throw new DrawingError('image', node.source);
      painted.push(node.source);
    }
    if (node.kind === 'text') {
      if (node.font.family === 'Lost') throw new DrawingError('font', 'Lost');
      painted.push(node.font.family);
    }
  }
  return painted;
}

test('what cannot be loaded is left out, but never the picture that the rest belongs to', async () => {
  expect(await renderWhatLoads(card, paint)).toEqual({
    picture: ['photo', 'system'],
    isComplete: false,
  });
  const sound = { ...card, children: [image('photo')] };
  expect((await renderWhatLoads(sound, paint)).isComplete).toBe(true);
  // `lost 1` is still spared in the first round; the second round stops at the needed `lost 2`.
  await expect(renderWhatLoads(card, paint, ['lost 2'])).rejects.toThrow('image: lost 2');
  // The first failure is spared, but the second names the same font again. Without that stop the
  // loop would never end.
  await expect(
    renderWhatLoads(card, () => Promise.reject(new DrawingError('font', 'system'))),
  ).rejects.toThrow('font: system');
});
