/*
 * Demonstrates a skill: a double of the hero casts it over a dimmed stage, then the scene fades
 * out. `onOpen` fills in the texts and starts the first run, and a click on the grid asks for
 * another through `playEf`. Each run clears the last one before it adds the dimming and then the
 * double. The double and the dimming's shape are kept between runs and only taken off the display.
 */
import { getTimer, type Shape, Tween } from '#engine';
import { lanTxt, loopMgr, MovieClip, soundMgr } from '#pub';
import { type FightSkillRow, skillRow } from '#battle/skill/rows';
import { skillFacts } from '#common/tips/skill/skillFacts';
import { userModel } from '#core/player/UserModel';
import { ComUtil } from '#core/util/ComUtil';
import { MathUtil } from '#core/util/MathUtil';
import { View } from '#core/views/View';
import { skillModel } from '#module/skill/SkillModel';
import { EffectPlay } from '#scene/effect/EffectPlay';
import { PlayType } from '#scene/effect/placing';
import { createDouble, heroLook } from '#scene/unit/doubles';
import type { Player } from '#scene/unit/Player';
import { myPlayer } from '#scene/world';

const SHOW_TIME = 1600;
const FADE = 300;
const DIM = 0.6;
const FACING = 5;
const SKILL_SOUND = 2;
/** Once the view has stood still for this many frames, its dimming isn't placed anew any more. */
const AT_REST = 3;

/** A skill that the player has just learnt, cast by a double of the hero. */
export class NewSkilleView extends View('NewSkilleSkin') {
  private cfg: FightSkillRow | undefined;
  private double: Player | null = null;
  private dim: Shape | null = null;
  /**
   * Minus infinity lets the first run pass the time check in `playEf`.
   */
  private lastPlay = -Infinity;
  private stillFrames = 0;

  override onOpen(skillId: number): void {
    const skill = skillModel.getSkillById(skillId);
    // A skill that the model doesn't have, or one at level 0, is shown at level 1.
    const level = skill?.level || 1;
    this.cfg = skillRow(skillId, level);
    if (skill) this.grid.data = skill;
    this.grid.clk(this.playEf, this);
    this.txtNowDes.textFlow = lanTxt.k_1201 + skillFacts.text(skillId, level);
    this.stillFrames = 0;
    loopMgr.frameLoop(this.placeDim, this);
    this.playEf();
    MovieClip.addDisplayMc(this.effTitle, { url: 'xsjq_reminder' }, true);
  }

  private playEf(): void {
    const time = this.showOpt.closeDelay ?? SHOW_TIME;
    // Clicks during a run are ignored, so runs don't overlap.
    if (getTimer() - this.lastPlay < time) return;
    this.lastPlay = getTimer();
    const { com_role } = this;
    this.endDemonstration();
    // The fade of the last run may have left the alpha at 0.
    com_role.alpha = 1;
    com_role.addChild(this.placeDim());
    this.cast();
    // With the usual 1600 ms the scene stands for 1300 and fades for 300.
    Tween.get(com_role)
      .wait(time - FADE)
      .to({ alpha: 0 }, FADE)
      .call(this.endDemonstration, this);
  }

  private cast(): void {
    const { cfg } = this;
    // One of the skill's effects is picked at random for each run. Without an effect or the
    // player's own unit, only the dimming shows.
    const effect = cfg?.effect?.[MathUtil.random(0, cfg.effect.length - 1)];
    if (!myPlayer || !effect) return;
    const double = (this.double ??= createDouble(heroLook(), userModel.sex));
    double.xy = { x: 0, y: 0 };
    // `endDemonstration` took the avatar off, so a reused double has to be added again, above the
    // dimming.
    this.com_role.addChild(double.avatar);
    double.changeDir(FACING);
    double.changeAct(String(effect.key));
    if (cfg.sound) soundMgr.playOnce(cfg.sound, SKILL_SOUND);
    // Played as `PlayType.screen`, the type by which `endDemonstration` destroys it.
    EffectPlay.play(effect.value, double, [double], PlayType.screen, null, { cfg });
  }

  private endDemonstration(): void {
    Tween.removeTweens(this.com_role);
    EffectPlay.destroyByType(PlayType.screen);
    this.com_role.removeChildren();
  }

  /** The dimming lies under the double, and covers the stage wherever the view stands. */
  private placeDim(): Shape {
    const dim = (this.dim = ComUtil.createShape(0, DIM, this.dim));
    // The stage's origin in the coordinates of `com_role`: if that lies at 100, 200 unscaled, the
    // dimming goes to -100, -200.
    const { x, y } = this.com_role.globalToLocal(0, 0);
    if (x === dim.x && y === dim.y && ++this.stillFrames >= AT_REST) loopMgr.clear(this.placeDim, this);
    return Object.assign(dim, { x, y });
  }
  override onStageResize(): void {
    // The frame loop may have ended by now, so the dimming has to be placed once more.
    this.placeDim();
  }

  override destroy(): void {
    // Without this, a view opened again within the run time would skip its first run.
    this.lastPlay = -Infinity;
    this.endDemonstration();
    this.double?.destroy();
    this.double = null;
  }
}
