import { CanvasFilterSystem, CanvasRenderer, extensions, type CanvasOptions } from 'pixi.js';

extensions.add(CanvasFilterSystem);

/** What draws where there is no WebGL. */
export async function createCanvasRenderer(options: Partial<CanvasOptions>): Promise<CanvasRenderer> {
  const pixi = new CanvasRenderer();
  await pixi.init(options);
  alwaysSetBlendMode(pixi);
  return pixi;
}

/**
 * The canvas renderer remembers the last blend mode, but restoring the context changes it behind its back; an
 * additive effect would then colour whatever is drawn next. So the mode is set each time.
 */
function alwaysSetBlendMode(pixi: CanvasRenderer): void {
  const context = pixi.canvasContext;
  const setBlendMode = context.setBlendMode.bind(context);
  context.setBlendMode = (mode) => {
    context._activeBlendMode = 'inherit';
    setBlendMode(mode);
  };
}
