/*
 * Plays a splash for a skipped duel: both sides slide in, the sign between them appears and the
 * bars drain. onOpen first stores how the fight ends, then fills the texts and figures and starts
 * the tweens. The sign's tween closes the view, and destroy stops what still runs, gives up the
 * figures and tells the end of the fight.
 */
import { type Group, type Img, type Label, Tween } from '#engine';
import { MovieClip, objPool, observer, StringUtil } from '#pub';
import type { Look } from '#core/player/looks';
import { powerText } from '#core/player/powerText';
import { MathUtil } from '#core/util/MathUtil';
import { View } from '#core/views/View';
import { SimpleAvatar } from '#scene/figure/SimpleAvatar';
import { Play } from '#core/play/playTypes';
import { BattleOver } from '../report/BattleOver.ts';
import { ROBBERY_SKIPPED } from '../events.ts';

export interface Fighter {
  readonly sex: number;
  readonly name: string;
  readonly combat: number;
  readonly hp: number;
  readonly maxHp: number;
  readonly look: Look;
}

const BAR = 166;
const SIDES = { left: [-330, 0], right: [970, 309] } as const;
const SLIDE = 200;
const GROW = 150;
const STAY = 1200;
const DRAIN = 1000;
/** The winner keeps a random part of his hit points: between these two values, in percent. */
const LEFT = [30, 70] as const;
const SCALE = 1.25;

const short = (value: number): string => StringUtil.getDigitString(Math.max(0, Math.floor(value)), 2, 4);

/** Shows both sides and the winner, in place of a duel that the player skips. */
export class SkipBattleVSView extends View('LadderVSAniSkin') {
  /**
   * Set on opening and emptied in destroy, so that one opening ends its fight at most once.
   */
  private endFight: (() => void) | null = null;
  private readonly avatars: SimpleAvatar[] = [];
  private readonly drains: object[] = [];

  override onOpen(own: Fighter, other: Fighter, result: number, playType: number, reportId: number): void {
    this.endFight = () => {
      BattleOver.over(result, reportId, playType);
      if (playType === Play.escortRobbery) observer.post(ROBBERY_SKIPPED);
    };
    this.txtInfoLeft2.text = own.name;
    this.txtInfoRight2.text = other.name;
    this.fntCombat0.text = powerText(own.combat);
    this.fntCombat1.text = powerText(other.combat);
    this.showFace(this.imgHeadLeft, own, 2);
    this.showFace(this.imgHeadRight, other, 6);
    // Result 0 makes the left side the winner, any other the right one.
    this.play(own, other, result === 0);
  }

  private showFace(box: Group, { look, sex }: Fighter, dir: number): void {
    const avatar = objPool.pop<SimpleAvatar>(SimpleAvatar);
    // Values after the spread win over those of the same name in look.
    avatar.setAvatarInfo({ ...look, sex, dir, scale: SCALE });
    box.addChild(avatar);
    this.avatars.push(avatar);
  }

  private play(own: Fighter, other: Fighter, won: boolean): void {
    const { leftGrp, rightGrp, boxVs } = this;
    leftGrp.x = SIDES.left[0];
    rightGrp.x = SIDES.right[0];
    Tween.get<Group>(leftGrp).to({ x: SIDES.left[1] }, SLIDE);
    Tween.get<Group>(rightGrp)
      .to({ x: SIDES.right[1] }, SLIDE)
      .call(() => boxVs.addChild(MovieClip.get(true).play('role_powervs', 0)));
    boxVs.scale = 5;
    boxVs.alpha = 0;
    // This chain sets how long the splash lasts: 200 + 150 + 1200 = 1550. The bars are done at 200
    // + 1000 = 1200, so a longer DRAIN could be cut off by the closing.
    Tween.get<Group>(boxVs)
      .wait(SLIDE)
      .to({ scale: 1, alpha: 1 }, GROW)
      .wait(STAY)
      .call(() => this.close());
    this.drain(this.imgMyHp, this.lblMyHp, own, won);
    this.drain(this.imgOHp, this.lblOHp, other, !won);
  }

  private drain(bar: Img, label: Label, { hp, maxHp }: Fighter, wins: boolean): void {
    // Without maximum hit points the bar is empty, as the division would give NaN or Infinity.
    // Half the hit points give a width of 83.
    const show = (value: number): void => {
      label.text = `${short(value)}/${short(maxHp)}`;
      bar.width = maxHp > 0 ? BAR * Math.min(1, Math.max(0, value / maxHp)) : 0;
    };
    show(hp);
    // With 1000 maximum hit points the winner ends between 300 and 700, the loser at 0.
    const end = wins
      ? MathUtil.random(Math.round((maxHp * LEFT[0]) / 100), Math.round((maxHp * LEFT[1]) / 100))
      : 0;
    const state = { value: maxHp };
    // The tween runs on this plain object, not on the bar, so destroy can stop it only if it is
    // listed here.
    this.drains.push(state);
    Tween.get(state, { onChange: () => show(state.value) })
      .wait(SLIDE)
      .to({ value: end }, DRAIN);
  }

  override destroy(): void {
    for (const part of [this.leftGrp, this.rightGrp, this.boxVs, ...this.drains.splice(0)])
      Tween.removeTweens(part);
    // Walks a copy, so that a clip leaving the box can't make the loop pass over the next one.
    for (const clip of this.boxVs.children.slice()) if (clip instanceof MovieClip) clip.recoverMc();
    for (const avatar of this.avatars.splice(0)) avatar.destroy();
    super.destroy();
    const { endFight } = this;
    // Emptied before the call, so that a destroy which the end of the fight sets off finds nothing
    // left to run.
    this.endFight = null;
    endFight?.();
  }
}
