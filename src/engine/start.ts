import { layoutPending } from './layout/Group.ts';
import { Renderer, type RenderMode } from './render/Renderer.ts';
import { Container } from './display/Container.ts';
import { type ScreenAdapter, Stage } from './display/Stage.ts';
import { watchTaps } from './display/TapWatch.ts';
import { Ev } from './display/types.ts';
import { report } from './event/guard.ts';
import { setAssetSource } from './res/assets.ts';
import { Pictures } from './res/Pictures.ts';
import { resources } from './res/Resources.ts';
import { pace } from './time/pace.ts';
import { watchSleep } from './time/sleep.ts';
import { ticker } from './time/Ticker.ts';

/**
 * The class that the engine starts. It may have a screen adapter: changing the stage's size later costs a new drawing
 * buffer.
 */
export interface DocumentClass {
  new (): Container;
  screenAdapter?: ScreenAdapter;
}

export interface StartOptions {
  renderMode: RenderMode;
  /** Device pixels for one pixel of the page. */
  scaleFactor?: number;
  /** The class that the engine makes and puts on the stage: itself, or its name in the namespace `zev`. */
  document: string | DocumentClass;
  /** Holds the canvas; the page's body unless given. */
  parent?: HTMLElement;
  /** Milliseconds that a frame may take for letters never drawn before; the rest come in the next ones. */
  letterTime?: number;
  /** For tools that step the frames themselves: they get the function that draws one, and nothing runs by itself. */
  takeFrames?: (draw: () => void) => void;
}

/** After a thrifty frame, the next one waits for this multiple of its duration, but no longer than the limit below. */
const REST = 3;
const LONGEST_REST_MS = 60;

/** One frame without drawing: time passes, then what changed is laid out. Tests call it too. */
export function stepFrame(elapsed = 1000 / 60): void {
  ticker.step(elapsed);
  layoutPending();
  watchTaps();
}

/** Starts the engine in the page and the document class in the engine. */
export async function startEngine(options: StartOptions): Promise<Stage> {
  const { document: wanted } = options;
  const Document =
    typeof wanted === 'string'
      ? (globalThis as unknown as { zev: Record<string, DocumentClass> }).zev[wanted]
      : wanted;
  if (!Document) throw new Error(`There is no class ${String(wanted)} to start`);
  const parent = options.parent ?? document.body;
  const canvas = document.createElement('canvas');
  parent.appendChild(canvas);
  const stage = new Stage();
  if (Document.screenAdapter) stage.screenAdapter = Document.screenAdapter;
  const fit = () => {
    stage.setScreen(
      parent.clientWidth,
      parent.clientHeight,
      options.scaleFactor ?? window.devicePixelRatio ?? 1,
    );
    canvas.style.cssText = canvasStyle(stage, parent);
  };
  fit();
  const renderer = await Renderer.create(stage, canvas, options.renderMode);
  if (options.letterTime !== undefined) renderer.texts.glyphs.limit = options.letterTime;
  window.addEventListener('resize', fit);
  stage.on('resize', () => (canvas.style.cssText = canvasStyle(stage, parent)));
  listen(canvas, stage);
  // A page gets no warning; the one sign of short memory is that the device takes its graphics memory away.
  canvas.addEventListener('webglcontextlost', () => stage.post(Ev.LOW_MEMORY));

  setAssetSource(new Pictures(resources));
  stage.addChild(new Document());

  if (options.takeFrames) {
    options.takeFrames(() => renderer.render());
    return stage;
  }
  // Countdowns and waits go on while the phone sleeps.
  const slept = watchSleep();
  let last = performance.now();
  ticker.sinceFrame = () => Math.max(0, performance.now() + slept() - last);
  let restEnds = 0;
  const frame = (time: number) => {
    requestAnimationFrame(frame);
    const start = performance.now();
    if (start < restEnds) return;
    const now = time + slept();
    const elapsed = Math.max(0, now - last);
    last = now;
    stepFrame(elapsed);
    try {
      renderer.render();
    } catch (error) {
      report(error, 'drawing');
    }
    if (!pace.isThrifty) return;
    const end = performance.now();
    restEnds = end + Math.min(REST * (end - start), LONGEST_REST_MS);
  };
  requestAnimationFrame(frame);
  return stage;
}

/** The canvas in the middle of its parent, on whole device pixels: between two of them all would be blurred. */
function canvasStyle({ size }: Stage, parent: HTMLElement): string {
  const ratio = window.devicePixelRatio || 1;
  const before = (room: number, taken: number) => Math.round(((room - taken) / 2) * ratio) / ratio;
  const left = before(parent.clientWidth, size.displayWidth);
  const top = before(parent.clientHeight, size.displayHeight);
  return (
    `position:absolute;left:${left}px;top:${top}px;width:${size.displayWidth}px;` +
    `height:${size.displayHeight}px;touch-action:none;user-select:none;-webkit-user-select:none`
  );
}

/** Hands the page's fingers and mouse to the stage, in its own pixels. */
function listen(canvas: HTMLCanvasElement, stage: Stage): void {
  const place = (e: MouseEvent): [number, number] => {
    const box = canvas.getBoundingClientRect();
    return [
      ((e.clientX - box.left) * stage.stageWidth) / box.width,
      ((e.clientY - box.top) * stage.stageHeight) / box.height,
    ];
  };
  const at = (e: PointerEvent): [number, number, number] => [...place(e), e.pointerId];
  canvas.addEventListener('pointerdown', (e) => {
    // The end must arrive here also when the finger has left the canvas by then.
    if (canvas.setPointerCapture) canvas.setPointerCapture(e.pointerId);
    stage.touch.begin(...at(e));
  });
  canvas.addEventListener('pointermove', (e) => stage.touch.move(...at(e)));
  canvas.addEventListener('pointerup', (e) => stage.touch.end(...at(e)));
  canvas.addEventListener('pointercancel', (e) => {
    stage.touch.cancel(e.pointerId);
    stage.touch.end(...at(e));
  });
  canvas.addEventListener('wheel', (e) => {
    e.preventDefault();
    // Some browsers count in lines.
    const unit = e.deltaMode ? 30 : 1;
    stage.touch.wheel(...place(e), { x: e.deltaX * unit, y: e.deltaY * unit });
  });
  canvas.addEventListener('contextmenu', (e) => e.preventDefault());
  // Keeps the focus on the hidden element of a text input. The text input decides itself when it ends.
  canvas.addEventListener('mousedown', (e) => e.preventDefault());
}
