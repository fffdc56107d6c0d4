import { type Drawing, DrawingError, type DrawingNode } from './drawing.ts';

/**
 * Renders a drawing for the screen. A picture that cannot be loaded is left out, and the system font
 * replaces a missing one; `isComplete` then is false. The rendering fails when one of the `needed` pictures
 * is missing. A file must be complete, so do not make one this way.
 */
export async function renderWhatLoads<Picture>(
  drawing: Drawing,
  render: (drawing: Drawing) => Promise<Picture>,
  needed: readonly string[] = [],
): Promise<{ picture: Picture; isComplete: boolean }> {
  const missing = new Set(needed);
  for (let rest = drawing; ; ) {
    try {
      return { picture: await render(rest), isComplete: rest === drawing };
    } catch (error) {
      const canBeSpared =
        error instanceof DrawingError &&
        (error.reason === 'image' || error.reason === 'font') &&
        !missing.has(error.what);
      if (!canBeSpared) throw error;
      missing.add(error.what);
      rest = withoutMissing(rest, error);
    }
  }
}

function withoutMissing(drawing: Drawing, { reason, what }: DrawingError): Drawing {
  const mend = (node: DrawingNode): DrawingNode => {
    switch (node.kind) {
      case 'group':
        return { ...node, children: node.children.map(mend) };
      case 'stack':
        return { ...node, items: node.items.map((item) => ({ ...item, node: mend(item.node) })) };
      case 'image':
      case 'film':
        return reason === 'image' && node.source === what ? { kind: 'group', children: [] } : node;
      case 'text':
        return reason === 'font' && node.font.family === what
          ? { ...node, font: { ...node.font, family: 'system' } }
          : node;
      default:
        return node;
    }
  };
  return { ...drawing, children: drawing.children.map(mend) };
}
