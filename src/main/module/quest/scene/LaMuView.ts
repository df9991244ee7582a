/*
 * Plays a cut-scene from opening to end: it takes the screen and the touches from the game, pauses
 * the fight, and shows one step after the other through the set. Each step waits for its own kind
 * of end, such as a tap, a time, a dialog, a cast or the close of a module, and then leads back to
 * `play`. Running out of steps, the skip button and a change of map all close the view. `destroy`
 * then undoes what `onOpen` has changed, marks the scene as played and runs the end callback.
 */
import { Ev, Tween, type TouchEvent } from '#engine';
import { app, type EndFun, FunctionVO, loopMgr, observer, runEnd, soundMgr } from '#pub';
import { fightMgr } from '#battle/FightModule';
import { skillRow } from '#battle/skill/rows';
import { msgModel } from '#common/notices/MsgModel';
import { MAP_CHANGED, SCENE_COVERED } from '#core/events';
import { Switch } from '#core/player/switches';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { noviceGoddessModel } from '#module/goddess/NoviceGoddessModel';
import { asks } from '#scene/asks';
import { EffectPlay } from '#scene/effect/EffectPlay';
import { PlayType } from '#scene/effect/placing';
import { ShakeMgr } from '#scene/effect/shake/ShakeMgr';
import { map } from '#scene/world';
import { NpcDialogView } from '../dialog/NpcDialogView.ts';
import { viewOfModule } from '../viewOfModule.ts';
import { laMuModel } from './LaMuModel.ts';
import { LaMuSet } from './LaMuSet.ts';
import { EndType, type LaMuScene, type LaMuStep } from './script.ts';

const BOSS_COMES = { event: 'lamu_bosseffect', notice: 74009 } as const;
const SHAKES: readonly unknown[] = [1, 2, 3];
const SKIP = { y: 10, sway: 20, time: 1000 } as const;
/** The kind of sound. */
const MUSIC = 0;

/** Runs one cut-scene, step by step, in place of the units and the main screen. */
export class LaMuView extends View('LaMuSkin') {
  override anima = 0;
  private readonly set = new LaMuSet(this);
  private scene: LaMuScene | null = null;
  private endFun: EndFun = null;
  private index = 0;
  /** Counts the steps, so that a late callback of an earlier step is ignored. */
  private turn = 0;
  /**
   * Kept so that a cast still running can be destroyed with the scene.
   */
  private castId = 0;

  override onOpen(scene: LaMuScene, endFun?: EndFun): void {
    console.log('播放中: ', scene);
    // The view can be opened again while a scene runs, and that scene's waits, effect and figures
    // must be gone before the new one starts.
    if (this.scene) this.clear();
    Object.assign(this, { scene, endFun, index: 0 });
    this.takeStage(true);
    soundMgr.shield(true, MUSIC);
    this.showSkip();
    observer.on(MAP_CHANGED, () => this.close(), this);
    observer.on(SCENE_COVERED, () => showUnits(false), this);
    fightMgr.pause();
    for (const goddess of Object.values(map.units.getFightGodes())) goddess.stopMove();
    map.units.getXinShouGod()?.stopMove();
    map.scene.lookat();
    this.play();
  }

  /**
   * Has to be called with false after it was called with true, or the main screen stays hidden and
   * the map deaf to touches.
   */
  private takeStage(on: boolean): void {
    showUnits(!on);
    for (const layer of [ui.mainLayer, ui.mainTipLayer, ui.bottomLayer]) layer.visible = !on;
    map.touch.canTouch = !on;
  }

  private showSkip(): void {
    const { group_skip: skip } = this;
    app.stage.addChild(Object.assign(skip, { x: 0, y: SKIP.y }));
    // When the view is opened again without a destroy, the endless sway of the last opening is
    // still running.
    Tween.removeTweens(skip);
    Tween.get(skip, { loop: true }).to({ x: SKIP.sway }, SKIP.time).to({ x: 0 }, SKIP.time);
    skip.clk(() => this.close(), this);
  }

  // ---- steps ----

  private play(): void {
    // Ends all waits of the step before, so whichever of tap and timer comes first cancels the
    // other.
    this.stopWaiting();
    const { id, steps } = this.scene!;
    if (this.index >= steps.length) return this.close();
    const step = steps[this.index++];
    this.set.cancelDelays();
    // The file may hold empty steps. The index has already moved on, so this ends at the length
    // check at the latest.
    if (!step) return this.play();
    if (step.setpStartEvent === BOSS_COMES.event) msgModel.showNoticeTips(BOSS_COMES.notice);
    if (step.setpStartEvent) observer.post(step.setpStartEvent, id);
    this.set.show(step);
    if (SHAKES.includes(step.sharkType)) ShakeMgr.shakeScene(step.sharkType!);
    this.awaitEnd(step);
  }

  private awaitEnd({ endType = EndType.tapOrTime, endParam = '' }: LaMuStep): void {
    const { turn } = this;
    // Holds the turn of its own step: made in turn 5 and called in turn 6, it does nothing.
    const next = (): void => void (turn === this.turn && this.play());
    // An empty parameter, or a pair such as "1|2", becomes 0. A step with neither `endType` nor
    // `endParam` therefore waits for a tap alone, while "3000" with the default type also ends it
    // after three seconds.
    const param = Number(endParam) || 0;
    if (endType === EndType.dialog) return NpcDialogView.play(param, next);
    if (endType === EndType.cast) return this.cast(endParam, next);
    if (endType === EndType.module) return this.openModule(param, next);
    // In the capture phase, or the tap that has begun this step would end it as well.
    if (endType !== EndType.time) app.stage.onCapture(Ev.TAP, this.tapped, this);
    if (endType === EndType.time || (endType === EndType.tapOrTime && param > 0))
      loopMgr.once(this.play, this, param);
  }
  private tapped({ target }: TouchEvent): void {
    // The skip button lies on the stage too, so its tap passes here first. It has its own handler,
    // and must not start another step before the view closes.
    if (target !== this.group_skip) this.play();
  }
  private stopWaiting(): void {
    this.turn++;
    app.stage.offCapture(Ev.TAP, this.tapped, this);
    loopMgr.clear(this.play, this);
  }

  private openModule(moduleId: number, next: () => void): void {
    linkModel.doLinkTo(moduleId);
    const view = viewOfModule(moduleId);
    // Without a view to wait for, the scene goes on at once instead of hanging.
    if (view) view.once(Ev.REMOVED, next, this);
    else next();
  }

  /** The player's goddess shows her first skill that has an effect. */
  private cast(param: string, next: () => void): void {
    // "1|2" names the placements of caster and target. With "1" alone there is no target, and the
    // effect is played with an empty list.
    const [caster, target] = param.split('|').map((id) => this.set.roleOf(Number(id)));
    const entries = noviceGoddessModel.oneOfMyGod?.skill?.split(',') ?? [];
    // The skill's id stands before the colon: "101:1,102:3" gives 101 and 102. Skills without a
    // row or an effect drop out, and the first effect left is taken.
    const [effect] = entries.flatMap((entry) => skillRow(Number(entry.split(':')[0]))?.effect?.[0] ?? []);
    if (!caster || !effect) return next();
    const targets = target ? [target] : [];
    this.castId = EffectPlay.play(effect.value, caster, targets, PlayType.story, FunctionVO.create(next));
  }

  // ---- end ----

  private clear(): void {
    // Must come before the dialog is closed: should that run the dialog's end callback, the turn
    // has moved on and no further step is played.
    this.stopWaiting();
    EffectPlay.destroy(this.castId);
    ui.closeByName(NpcDialogView);
    this.set.clear();
  }

  override destroy(): void {
    const { scene, endFun, group_skip } = this;
    // Emptied at the start, so that a second call can't run the callback again, and a scene opened
    // by the callback isn't taken for one that interrupts this one.
    this.scene = this.endFun = null;
    this.takeStage(false);
    // Goes back to the player's own mute setting, not simply to sound on.
    soundMgr.shield(asks.setting(Switch.mute), MUSIC);
    Tween.removeTweens(group_skip);
    // The button was moved to the stage, so it doesn't disappear along with the view.
    group_skip.removeSelf();
    this.clear();
    // A skipped scene counts as played as well.
    if (scene) laMuModel.destroyData(scene.id);
    fightMgr.resume();
    // At the very end, because the callback may open the next scene in this view.
    runEnd(endFun);
  }
}

/**
 * The figures of the cut-scene are children of the view and not of these layers, so they stay
 * visible.
 */
function showUnits(on: boolean): void {
  const { dropScene, avatarScene, shadowScene, avatarHeadScene } = map.scene;
  for (const layer of [dropScene, avatarScene, shadowScene, avatarHeadScene]) layer.visible = on;
}
