import { CanvasFilterSystem, CanvasRenderer, extensions, type CanvasOptions, type Container } from 'pixi.js';

extensions.add(CanvasFilterSystem);

/** The renderer for devices without WebGL. */
export async function createCanvasRenderer(options: Partial<CanvasOptions>): Promise<CanvasRenderer> {
  const pixi = new CanvasRenderer();
  await pixi.init(options);
  alwaysSetBlendMode(pixi);
  clipFilters(pixi);
  return pixi;
}

/**
 * Under a filter each picture costs as much as the whole canvas, however small it is, unless a clip tells the browser
 * which part it covers: four grey portraits took a fifth of a second a frame.
 */
function clipFilters(pixi: CanvasRenderer): void {
  const { filter } = pixi as unknown as { filter: CanvasFilterSystem };
  const push = filter.push.bind(filter);
  const pop = filter.pop.bind(filter);
  filter.push = (instruction) => {
    const { activeContext: context, activeResolution: scale } = pixi.canvasContext;
    const { minX, minY, maxX, maxY } = (instruction.container as Container).getFastGlobalBounds(true);
    const [left, top] = [Math.floor(minX * scale), Math.floor(minY * scale)];
    context.save();
    context.setTransform(1, 0, 0, 1, 0, 0);
    context.beginPath();
    context.rect(left, top, Math.ceil(maxX * scale) - left, Math.ceil(maxY * scale) - top);
    context.clip();
    push(instruction);
  };
  filter.pop = () => {
    pop();
    pixi.canvasContext.activeContext.restore();
  };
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
