import type { Drawing, DrawingError, DrawingNode } from '../../drawing/drawing.ts';

/**
 * Returns the drawing without the picture that the error names, or with the system font in place of the
 * missing one. This is for the screen only: a file must be complete or fail.
 */
export function withoutMissing(drawing: Drawing, { reason, what }: DrawingError): Drawing {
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
