import {
  extensions,
  FilterPipe,
  FilterSystem,
  STENCIL_MODES,
  TexturePool,
  Ticker,
  WebGLRenderer,
  type CanvasRenderer,
  type GlRenderTarget,
  type ICanvas,
  type Texture,
} from 'pixi.js';
import type { Stage } from '../display/Stage.ts';
import { Ev } from '../display/types.ts';
import { decodeForCard } from '../res/download.ts';
import { pictureUploader } from '../res/PictureSource.ts';
import { TEXT_PIPE } from '../text/LetterNode.ts';
import { pageUploader } from '../text/pageSources.ts';
import { TextPipe } from '../text/TextPipe.ts';

export type RenderMode = 'webgl' | 'canvas';

// A renderer only has the pipes that are registered before it is created.
extensions.add(TextPipe, pageUploader, pictureUploader, FilterSystem, FilterPipe);

/** Red, green, blue and opacity, one bit each. */
const ALL_COLOURS = 0b1111;

/** The way in which the present stage is drawn; null without a browser. */
export let renderMode: RenderMode | null = null;

/** Draws the stage into a canvas of the page. */
export class Renderer {
  private constructor(
    private readonly stage: Stage,
    private readonly pixi: WebGLRenderer | CanvasRenderer,
    readonly mode: RenderMode,
  ) {
    renderMode = mode;
    // The renderer's housekeeping runs with our frames, in place of a frame callback of its own.
    Ticker.system.autoStart = false;
    Ticker.system.stop();
    stage.on(Ev.RESIZE, this.fit, this);
    this.fit();
  }

  /** Uses canvas if WebGL isn't available, whatever is requested. */
  static async create(stage: Stage, canvas: HTMLCanvasElement, wanted: RenderMode): Promise<Renderer> {
    const options = {
      canvas: canvas as ICanvas,
      width: stage.stageWidth,
      height: stage.stageHeight,
      antialias: false,
      backgroundColor: 0x0b0718,
      // Keeps unused parts of the package (accessibility, its own events) out of the download.
      skipExtensionImports: true,
    };
    if (wanted === 'webgl' && hasWebGL()) {
      const pixi = new WebGLRenderer();
      await pixi.init({ ...options, powerPreference: 'high-performance' });
      // The renderer itself forgets only the first 16 textures of the lost context. Where the graphics chip takes more
      // at once, it would believe that the others are still in place, and draw their pictures black.
      canvas.addEventListener('webglcontextrestored', () => pixi.texture.resetState());
      decodeForCard();
      return new Renderer(stage, pixi, 'webgl');
    }
    // Few phones need it, so it is a download of its own.
    const { createCanvasRenderer } = await import('./canvas.ts');
    return new Renderer(stage, await createCanvasRenderer(options), 'canvas');
  }

  /** Draws the labels. */
  get texts(): TextPipe {
    return (this.pixi.renderPipes as unknown as Record<typeof TEXT_PIPE, TextPipe>)[TEXT_PIPE];
  }

  private fit(): void {
    const { displayWidth, displayHeight, stageWidth, stageHeight } = this.stage.size;
    const ratio = (this.stage.pixelScale * stageWidth) / displayWidth;
    this.pixi.resize(displayWidth, displayHeight, ratio);
    this.texts.scale = this.stage.pixelScale;
    this.stage.node.scale.set(displayWidth / stageWidth, displayHeight / stageHeight);
  }

  render(): void {
    const { pixi } = this;
    const isWebGL = pixi instanceof WebGLRenderer;
    // What is first drawn without a context, such as a filter, would stay invisible when the context is back.
    if (isWebGL && pixi.context.isLost) return;
    Ticker.system.update();
    if (!isWebGL) pixi.canvasContext.setBlendMode('normal');
    try {
      pixi.render({ container: this.stage.node });
    } catch (error) {
      if (isWebGL) endMasks(pixi);
      else resetCanvas(pixi.canvas);
      throw error;
    }
  }
}

/**
 * Ends the masks and filters that an exception has left open: they would hide parts of all later frames, and the filters
 * would keep their textures.
 */
function endMasks({ colorMask, filter, renderTarget, stencil }: WebGLRenderer): void {
  // Each open filter has a target with masks of its own.
  for (const target of Object.values<GlRenderTarget | null>(renderTarget['_gpuRenderTargetHash'])) {
    if (target) target.maskStackIndex = target.stencilMode = target.stencilReference = 0;
  }
  stencil.setStencilMode(STENCIL_MODES.DISABLED, 0);
  colorMask.setMask(ALL_COLOURS);
  filter['_filterStackIndex'] = 0;
  // The loop also reads entries above the old index: a filter that fails while it is applied has already left the stack.
  for (const { inputTexture } of filter['_filterStack']) {
    if (inputTexture && isLent(inputTexture)) TexturePool.returnTexture(inputTexture);
  }
}

/**
 * Whether the pool still waits for a filter's texture. An entry of the filter stack keeps its last texture after
 * returning it. If that were returned twice, two filters would draw into it at once.
 */
function isLent(texture: Texture): boolean {
  // When the screen changes its size, the pool destroys the textures that were made for the old one.
  if (texture.destroyed) return false;
  const buckets: Texture[][] = [...TexturePool['_buckets'].values()];
  return !buckets.some((returned) => returned.includes(texture));
}

/** Ends what an exception has left open on a canvas without WebGL. Setting the width does that, also to the same value. */
function resetCanvas(canvas: ICanvas): void {
  const { width } = canvas;
  canvas.width = width;
}

function hasWebGL(): boolean {
  try {
    const canvas = document.createElement('canvas');
    const context = canvas.getContext('webgl2') ?? canvas.getContext('webgl');
    context?.getExtension('WEBGL_lose_context')?.loseContext();
    return context !== null;
  } catch {
    return false;
  }
}
