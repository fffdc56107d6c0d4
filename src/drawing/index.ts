// Everything that a person can keep, share or print is a drawing: write a function that returns one
// as plain data, show it with `DrawingView` and turn it into a file with `renderDrawing`.

export type { BoxShadow } from './boxShadow.ts';
export { boxShadow } from './boxShadow.ts';
export type { DrawingViewProps } from './DrawingView.tsx';
export { DrawingView } from './DrawingView.tsx';
export type * from './drawing.ts';
export { DrawingError } from './drawing.ts';
export { registerFont } from './fonts/browserFonts.ts';
export type { LayerViewProps } from './LayerView.tsx';
export { LayerView } from './LayerView.tsx';
export { layerTransform } from './layerTransform.ts';
export { inkBox, prepareDrawing, startDrawing, textWidth } from './pagePainter.ts';
export { renderDrawing } from './renderDrawing.ts';
export type { RenderOptions } from './renderFile.ts';
export { svgPicture } from './svgPicture.ts';
