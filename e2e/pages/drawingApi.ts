// The parts of the drawing module that test pages and benchmarks call from the browser.

export type { BoxShadow } from '../../src/drawing/boxShadow.ts';
export { boxShadow } from '../../src/drawing/boxShadow.ts';
export type { DrawingViewProps } from '../../src/drawing/DrawingView.tsx';
export { DrawingView } from '../../src/drawing/DrawingView.tsx';
export type * from '../../src/drawing/drawing.ts';
export { DrawingError } from '../../src/drawing/drawing.ts';
export { registerFont } from '../../src/drawing/fonts/browserFonts.ts';
export type { LayerViewProps } from '../../src/drawing/LayerView.tsx';
export { LayerView } from '../../src/drawing/LayerView.tsx';
export { layerTransform } from '../../src/drawing/layerTransform.ts';
export { inkBox, prepareDrawing, startDrawing, textWidth } from '../../src/drawing/pagePainter.ts';
export { renderDrawing } from '../../src/drawing/renderDrawing.ts';
export type { RenderOptions } from '../../src/drawing/renderFile.ts';
export { svgPicture } from '../../src/drawing/svgPicture.ts';
