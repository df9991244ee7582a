/*
 * Fills a versus screen with the texts, power and figures of both players, plays the intro and
 * closes when it ends. The caller hands over finished texts and can wait for the closing, as the
 * arena does before it starts the fight. destroy stops the intro and removes both figures; onOpen
 * calls it first, so that each opening starts without leftovers of an earlier one.
 */
import { powerText } from '#core/player/powerText';
import type { ScenePlayer } from '#protocol/scene';
import { playVersus, stopVersus } from '#common/battle/versusIntro';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';

interface Texts {
  readonly info1: string;
  readonly info2: string;
}
export interface VersusIntro {
  readonly leftData: Texts;
  readonly rightData: Texts & {
    readonly combat: number;
    readonly playerInfo?: { readonly playerInfo: ScenePlayer | null } | null;
  };
}

/** Small enough for the figures to fit above the names. */
const FIGURE_SCALE = 0.58;

/** Introduces the player and his opponent before a fight, and closes by itself. */
export class LadderVSAniView extends View('LadderVSAniSkin') {
  override onCreate(): void {
    for (const part of [
      this.imgMyHp,
      this.imgOHp,
      this.imgMyHpDi,
      this.imgOHpDi,
      this.lblMyHp,
      this.lblOHp,
      this.boxVs,
    ])
      part.visible = false;
    this.imgHeadLeft.scale = this.imgHeadRight.scale = FIGURE_SCALE;
  }

  override onOpen({ leftData, rightData }: VersusIntro): void {
    this.destroy();
    this.txtInfoLeft1.text = leftData.info1;
    this.txtInfoLeft2.text = leftData.info2;
    this.txtInfoRight1.text = rightData.info1;
    this.txtInfoRight2.text = rightData.info2;
    this.fntCombat0.text = powerText(userModel.combat);
    uiAvatarMgr.show(ResNameUtil.getShowAvatarInfo(null, true), this.imgHeadLeft, false, userModel.sex);
    const enemy = rightData.playerInfo?.playerInfo;
    // Without an enemy the power stays blank and no figure is shown, even though rightData still
    // carries a number for combat.
    this.fntCombat1.text = enemy ? powerText(rightData.combat) : '';
    if (enemy) uiAvatarMgr.show(ResNameUtil.getShowAvatarInfo(enemy), this.imgHeadRight, false, enemy.sex);
    playVersus(this, () => this.close());
  }
  override destroy(): void {
    stopVersus(this);
    for (const figure of [this.imgHeadLeft, this.imgHeadRight]) uiAvatarMgr.rmv(figure);
  }
}
