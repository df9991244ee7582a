import {
  dropOwner,
  Ev,
  getTimer,
  guard,
  newOwnerInfo,
  Tween,
  UIComponent,
  type DisplayObject,
} from '#engine';
import { awaitPictures, loopMgr } from '#pub';
import { RedBindings, type RedTarget } from '../red/RedBindings.ts';
import { keepFirstRequests } from './firstRequests.ts';
import type { CloseResult, ShowOpt, ViewHost } from './ShowOpt.ts';

/** Puts closed views back into their pool, for classes of which several may be open. */
let recycle: (view: Component) => void = () => {};
export const setViewRecycler = (fn: typeof recycle): void => void (recycle = fn);

/**
 * The base of every screen, popup and panel. The layout's named parts are members from the constructor on. `onCreate`
 * runs once. `onToStage` and `onOpen` run with the parameters each time the view opens, `onClose` and `destroy` when it
 * closes. Listeners, timers, tweens and red dots that have the view as their owner end with it. They also end when the
 * view is opened again while it is open, so each `onOpen` starts without any.
 *
 * A view that is part of another view's layout, or that is added by code, opens without parameters each time it reaches
 * the stage.
 */
export class Component extends UIComponent {
  evtObInfo = newOwnerInfo();
  showOpt: ShowOpt;
  /** True if the class has a single instance; false if several can be open at once. */
  isSingle = true;
  /** The module that the view belongs to; the manager knows it for the views of the module table. */
  moduleId = 0;
  /** The kind of opening animation: 0 none, 1 the usual one, 2 a popup that springs up. */
  anima = 1;
  /** How much of the module frame shows around the view: 0 all of it, 1 almost nothing, 2 to 5 some of its parts. */
  adapt = 0;
  /** Whether the scene behind the view may be hidden to save time. */
  autoHideBackground = true;
  /** Whether the view stays invisible until its pictures are loaded. False for views with nothing behind them. */
  protected readonly awaitsPictures: boolean = true;
  readonly createTm = getTimer();
  backPlane: ViewHost | null = null;
  private readonly reds = new RedBindings();
  /** The manager is going to open the view with parameters, so it must not open by itself. */
  private expected = false;
  /** Whether the view has opened since it reached the stage. */
  private opened = false;
  private answer: ((end: CloseResult) => void) | null = null;
  private ended: Promise<CloseResult> | null = null;
  /** How the last opening ended; null while the view is open. */
  private lastEnd: CloseResult | null = null;

  constructor(showOpt: ShowOpt = {}) {
    super();
    this.showOpt = showOpt;
  }

  // ---- hooks ----

  /** The parts exist; runs once. */
  onCreate(): void {}
  // Each view names the parameters that it takes; `ui` checks them where the view is opened.
  // oxlint-disable-next-line typescript/no-explicit-any
  onToStage(..._params: any[]): void {}
  // oxlint-disable-next-line typescript/no-explicit-any
  onOpen(..._params: any[]): void {}
  onStageResize(): void {}
  onClose(): void {}
  /** The end of an opening, whatever ended it. The instance stays usable. */
  destroy(): void {}

  // ---- opening ----

  /** Called by the manager with the options of the next opening. */
  initShowOpt(showOpt: ShowOpt): void {
    this.showOpt = showOpt;
    this.expected = true;
  }

  /** Called by the manager after it has placed the view, and by parents that want to open a part again. */
  open(skin?: ShowOpt['skin']): void {
    if (skin) this.skinName = skin;
    this.partsMade();
    this.expected = false;
    this.runOpen();
  }

  private runOpen(): void {
    if (this.opened) this.release();
    this.opened = true;
    this.lastEnd = null;
    const params = this.showOpt.params ?? [];
    keepFirstRequests(this, () => {
      this.onToStage(...params);
      this.onOpen(...params);
    });
    if (this.awaitsPictures) awaitPictures(this);
  }

  /** Makes parts that are views or rows themselves, so that this view can use them. */
  protected override createChildren(): void {
    super.createChildren();
    makeParts(this);
  }
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.onCreate();
  }

  protected override onAdded(): void {
    super.onAdded();
    if (!this.expected) this.runOpen();
  }

  animaShow(show = true): void {
    if (show && this.anima) this.backPlane?.popIn?.(this.anima);
  }

  // ---- closing ----

  /** Ends the opening; `waitClose` gives its callers the result and the data. */
  close(result: number | null = 1, data?: unknown, _flag3 = true, _flag4 = false): void {
    // Even if `onClose` fails, the player must be able to close the view.
    guard(this.onClose, this, [], 'closing a view');
    const end = { result, data };
    this.lastEnd = end;
    const answer = this.takeAnswer();
    if (this.backPlane) this.backPlane.dropView(this);
    else this.removeSelf();
    this.post(Ev.CLOSE);
    answer?.(end);
    if (!this.isSingle) recycle(this);
  }

  /** Resolves when the view closes or leaves the stage for another reason; at once if it isn't open any more. */
  waitClose<D = unknown>(): Promise<CloseResult<D>> {
    if (!this.stage && this.lastEnd) return Promise.resolve(this.lastEnd as CloseResult<D>);
    this.ended ??= new Promise((resolve) => (this.answer = resolve));
    return this.ended as Promise<CloseResult<D>>;
  }
  private takeAnswer(): typeof this.answer {
    const { answer } = this;
    this.answer = this.ended = null;
    return answer;
  }

  protected override onRemoved(): void {
    super.onRemoved();
    this.opened = false;
    this.release();
    this.lastEnd ??= { result: 1, data: undefined };
    this.takeAnswer()?.(this.lastEnd);
    this.destroy();
  }

  /** Ends the listeners, timers, tweens and red dots that have this view as their owner. */
  private release(): void {
    dropOwner(this);
    loopMgr.clearAll(this);
    Tween.removeTweens(this);
    this.rmvRedCtrls();
  }

  // ---- red dots ----

  /** Binds a control to a red key while the view is open. Without a key, the control loses the dot that it had. */
  bindRedCtrl(key: number | undefined, ctrl: RedTarget, ...params: unknown[]): void {
    this.reds.bind(key, ctrl, params);
  }
  rmvRedCtrl(ctrl: DisplayObject): void {
    this.reds.drop(ctrl);
  }
  rmvRedCtrls(): void {
    this.reds.clear();
  }
}

function makeParts(box: { readonly children: readonly DisplayObject[] }): void {
  for (const child of box.children) {
    if (child instanceof UIComponent) child.partsMade();
    else if ('children' in child) makeParts(child as unknown as typeof box);
  }
}
