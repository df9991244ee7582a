/*
 * Points an arrow at one control after another and moves on when the player clicks it. A check
 * each second finds controls that have appeared since, and a change of play can set the step anew.
 * `target` is the control that carries this guide's listeners, so `letGo` has to run before
 * another one is taken. Going past the last step stops the guide.
 */
import { type DisplayObject, Ev } from '#engine';
import { lanTxt, loopMgr, observer } from '#pub';
import { ArrowSide, ArrowView } from '#common/notices/ArrowView';
import { GuideUtil } from '#common/notices/GuideUtil';
import { PLAY_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { FindUIPathUtil } from '#core/views/FindUIPathUtil';

const CHECK_MS = 1000;

/** Arrows that lead the player out of the city, into the stage's window, to the chapters and to the next chapter. */
const STEPS = [
  { path: 'zev.MainView:ctrlView:btnBack', dir: ArrowSide.right, text: () => lanTxt.k_1702 },
  { path: 'zev.MainView:boxNormal:btnGk', dir: ArrowSide.left, text: () => lanTxt.k_1703 },
  { path: 'zev.GKDianView:page:btnChapter', dir: ArrowSide.right, text: () => lanTxt.k_1704 },
  {
    path: 'zev.ChapterView:btnOpen',
    dir: ArrowSide.right,
    // A function, so the text is read when the arrow is shown and not when the module loads.
    text: () => lanTxt.k_1705,
    offsetX: -30,
    offsetY: -13,
  },
] as const;
/** Where the guide begins, by the play. */
const FIRST_STEP: Readonly<Record<number, number>> = { [Play.city]: 0, [Play.stage]: 1 };

/** Leads the player to a chapter that waits to be opened. */
export class PortGuide {
  isRun = false;
  private index = 0;
  private arrow: ArrowView | null = null;
  private target: DisplayObject | null = null;

  guide(): void {
    this.isRun = true;
    observer.on(PLAY_CHANGED, this.handleGuideStart, this);
    loopMgr.loop(this.arrowTo, this, CHECK_MS);
    this.handleGuideStart();
    this.arrowTo();
  }
  stopGuide(): void {
    this.isRun = false;
    this.letGo();
    loopMgr.clearAll(this);
    observer.off(PLAY_CHANGED, this.handleGuideStart, this);
  }
  dispose(): void {
    this.stopGuide();
    this.arrow = null;
  }

  private handleGuideStart(): void {
    // A play without an entry keeps the step that was reached.
    this.index = FIRST_STEP[userModel.playsType] ?? this.index;
  }

  private arrowTo(): void {
    if (GuideUtil.isShowing()) return this.arrow?.removeSelf();
    const step = STEPS[this.index];
    if (!step) return this.stopGuide();
    const target = FindUIPathUtil.getDisplayObjectByPath(step.path);
    // Same control and a visible arrow: adding the listeners again is unnecessary.
    if (target === this.target && this.arrow?.stage) return;
    this.letGo();
    // The step stays, and the next check looks for the control again.
    if (!target?.isShown) return;
    this.target = target;
    (this.arrow ??= new ArrowView()).pointAt(target, { ...step, text: step.text() });
    target.clk(this.doNext, this);
    target.on(Ev.REMOVED, this.handleRemoveOnStage, this);
  }

  private doNext(): void {
    // Letting go first also drops the removal listener, so a click that closes the control's
    // window doesn't set the steps back.
    this.letGo();
    this.index++;
    this.arrowTo();
  }
  private handleRemoveOnStage(): void {
    loopMgr.doNextFrame(this.handleGuideStart, this);
  }

  private letGo(): void {
    this.arrow?.removeSelf();
    this.target?.rmvByTar(this);
    this.target = null;
  }
}
