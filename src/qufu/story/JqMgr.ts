import { Ev, Img } from '#engine';
import { app, callPlt, loginNetSender, loopMgr, observer } from '#pub';
import { columnWidth } from '../frame/layers.ts';
import { QufuUIMgr } from '../frame/QufuUIMgr.ts';
import { ROLE_ENTERED } from '../net/events.ts';
import { JQMainView } from './JQMainView.ts';
import { loadQufuRes } from './QufuResLoadMgr.ts';
import { SceneWait } from './SceneWait.ts';
import type { SceneFiles } from './sceneFiles.ts';
import { makeGoddesses, makePlots, plainPlot, STEPS, type Goddess, type Plot } from './storyTables.ts';
import { steps, type StoryStep } from './steps.ts';

/** Posted when the main package may start. */
export const MAIN_ALLOWED = 10017;
export const STORY_ENDED = 10011;

/** From this step on the player only reads and watches, so the main package can start meanwhile. */
const ALLOWED_FROM = 70;
const SKIP_WIDTH = 154;
/** Channels that have buttons of their own in the upper corner. */
const LOW_SKIP = [7, 8, 18, 19, 20, 21];

/** Plays the opening story, step by step, for accounts that haven't seen it. */
export class JqMgr {
  /** The chosen goddess. */
  selectGodId?: number;
  isCanInitMain = false;
  /** Called when the first scene is shown, so that the login screen can be hidden. */
  onShown: () => void = () => {};
  private readonly wait = new SceneWait();
  private plots?: Plot[];
  private goddesses?: Goddess[];
  private current?: Plot;
  private running?: StoryStep;
  private ran = false;
  private completed = false;
  /** Whether the story is skipped completely. */
  private _skipJuQing = false;
  /** The finished plots, as far as the server has told. */
  private _finishId?: readonly number[];
  /** The finished plots that were reported to the server, each with the goddess who was chosen in it. */
  private readonly told = new Map<number, number>();
  private skipButton?: Img;

  get taskPlots(): readonly Plot[] {
    return (this.plots ??= makePlots());
  }
  get goddessCfg(): readonly Goddess[] {
    return (this.goddesses ??= makeGoddesses());
  }
  getCfg(id: number): Plot {
    return this.taskPlots.find((plot) => plot.id === id) ?? plainPlot(id);
  }
  getGodCfg(id: number): Goddess | undefined {
    return this.goddessCfg.find((goddess) => goddess.id === id);
  }

  /** Starts at the account's next plot and returns it. Returns nothing if the story is finished. */
  play(): Plot | undefined {
    if (this.ran) return undefined;
    this.ran = true;
    this._skipJuQing = !!js_gameVars.skipCreate;
    this._finishId = globalThis.loginData?.finishId;
    const first = this._skipJuQing ? undefined : this.firstPlot();
    if (!first) {
      this.onComplete();
      return undefined;
    }
    this.onStart();
    this.run(first);
    // In the next frame, so that the first step's own files come first.
    loopMgr.doNextFrame(loadQufuRes, this, first.id);
    return first;
  }

  private firstPlot(): Plot | undefined {
    const { loginData } = globalThis;
    if (!loginData || loginData.novice) return this.getCfg(10);
    if (!loginData.name) return this.getCfg(40);
    if (!this._finishId) return this.getCfg(50);
    for (const plot of this.taskPlots) {
      if (plot.step !== 0 || this._finishId.includes(plot.id)) continue;
      if (plot.node === 1) return plot;
      this.recodeToService(plot);
    }
    return undefined;
  }

  run(plot: Plot): void {
    this.current = plot;
    if (this.skipButton) this.skipButton.visible = plot.node === 0;
    if (plot.id >= ALLOWED_FROM) this.handleStartInitGameCode();
    const make = steps[plot.id];
    if (!make) {
      console.warn('没有找到对应的步骤处理方法');
      this.doNext();
      return;
    }
    // Only the step that runs may go on to the next one: a tap on "skip" can come together with its end.
    const step: StoryStep = make(this, plot, () => {
      if (this.running === step) this.doNext();
    });
    this.running = step;
    step.start();
  }

  /** Shows a scene of the current step when its files are loaded. */
  present(files: SceneFiles, show: () => void): void {
    this.wait.until(files, () => {
      this.onShown();
      show();
    });
  }

  /** Ends the present step where it is. */
  stop(): void {
    const { running } = this;
    this.running = undefined;
    this.wait.end();
    running?.stop();
  }

  /** The current plot has ended. */
  private doNext(): void {
    const { current } = this;
    this.stop();
    if (!current) return;
    if (current.step === 0) this.recodeToService(current);
    const next = STEPS.find((id) => id > current.id);
    if (next) this.run(this.getCfg(next));
    else this.onComplete();
  }

  /** The skip button leads to the next plot that the player must go through. */
  private handleNextJuQingNode(): void {
    const { current } = this;
    if (!current) return;
    this.stop();
    for (const id of STEPS) {
      const plot = this.getCfg(id);
      if (id < current.id) continue;
      if (id > current.id && plot.node === 1) return this.run(plot);
      if (plot.step === 0) this.recodeToService(plot);
    }
    this.onComplete();
  }

  /** Tells the game server that the plot is done, once. */
  recodeToService({ id }: Plot): void {
    if (!this._finishId?.includes(id)) this.tell(id, 0);
  }

  private tell(plotId: number, godId: number): void {
    this._finishId = [...(this._finishId ?? []), plotId];
    this.told.set(plotId, godId);
    loginNetSender.c_1351(plotId, godId);
  }

  /** Repeats the reports that were lost with the old connection. */
  private tellAgain(): void {
    const known = globalThis.loginData?.finishId ?? [];
    for (const [plotId, godId] of this.told) {
      if (!known.includes(plotId)) loginNetSender.c_1351(plotId, godId);
    }
  }

  /** Choosing a goddess ends her plot. The server is told who she is. */
  chooseGoddess(plotId: number, godId: number): void {
    console.log(`上报步骤： ${plotId}`);
    this.tell(plotId, godId);
    this.selectGodId = godId;
  }

  onStart(): void {
    observer.on(ROLE_ENTERED, this.tellAgain, this);
    const button = (this.skipButton = new Img('xsjq_btn_skip_png'));
    button.clk(this.handleNextJuQingNode, this);
    app.stage.on(Ev.RESIZE, this.placeSkip, this);
    app.stage.addChild(button);
    this.placeSkip();
    QufuUIMgr.ins.show(JQMainView, {}, 0);
  }

  private placeSkip(): void {
    const { skipButton } = this;
    if (!skipButton) return;
    skipButton.x = (app.stageWidth + columnWidth()) / 2 - SKIP_WIDTH - 10;
    skipButton.y = LOW_SKIP.includes(Number(callPlt('pid'))) ? 80 : 10;
  }

  onComplete(): void {
    if (this.completed) return;
    this.completed = true;
    this.handleStartInitGameCode();
    this.clear();
    console.log('剧情完毕');
    observer.post(STORY_ENDED);
  }

  private handleStartInitGameCode(): void {
    if (this.isCanInitMain) return;
    this.isCanInitMain = true;
    observer.post(MAIN_ALLOWED);
  }

  private clear(): void {
    this.stop();
    this.skipButton?.removeSelf();
    this.skipButton = undefined;
    app.stage?.off(Ev.RESIZE, this.placeSkip, this);
    QufuUIMgr.ins.closeByName(JQMainView);
  }

  destory(): void {
    this.completed = true;
    observer.off(ROLE_ENTERED, this.tellAgain, this);
    this.clear();
  }
}
