/*
 * Plays an effect in the middle of the screen, shrinks it into a box of the main screen and then
 * opens the summons. The tweens lead from onOpen() through fly() to land(), and a missing control
 * at either end closes the view without opening the summons.
 */
import { Module } from '#core/jumps/modules';
import { Tween } from '#engine';
import { MovieClip } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { FindUIPathUtil } from '#core/views/FindUIPathUtil';
import { View } from '#core/views/View';
import { noviceAsks } from '../noviceAsks.ts';
import { GODDESS_BOX } from '../parts.ts';

const REWARD_CELL =
  'zev.ChongZhiGiftMainView:stackView:0:stackView:0:0:grpItem1:item1:grpRwd:2:listRwd:RenderItem3:0';
const COMMENT_THEME = 1;
const [GROW, STAY, FLIGHT] = [300, 800, 300];
/** Pixels from the box's corner to where it lands. */
const INTO = 60;

/** The wheel of the summons rises over the recharge gifts, flies to the goddesses and opens the summons. */
export class GodCallEffView extends View('GodCallEffSkin') {
  override anima = 0;

  override onOpen(): void {
    if (!FindUIPathUtil.getDisplayObjectByPath(REWARD_CELL)) return this.close();
    MovieClip.addDisplayMc(this.grpEff, { url: 'god_zhuanpan2' }, true);
    Object.assign(this, { horizontalCenter: 0, verticalCenter: 0, scale: 0.1 });
    Tween.get<GodCallEffView>(this).to({ scale: 1 }, GROW).wait(STAY).call(this.fly, this);
  }

  private fly(): void {
    const to = FindUIPathUtil.getDisplayObjectByPath(GODDESS_BOX)?.localToGlobal();
    if (!to) return this.close();
    const from = this.grpEff.localToGlobal();
    // With the effect's origin at (360, 640) and the box at (100, 900), the offsets are 100 + 60 -
    // 360 = -200 and 900 + 60 - 640 = 320.
    const way = { horizontalCenter: to.x + INTO - from.x, verticalCenter: to.y + INTO - from.y };
    Tween.get<GodCallEffView>(this)
      .to({ ...way, scale: 0.1 }, FLIGHT)
      .call(this.land, this);
  }

  private land(): void {
    this.close();
    noviceAsks.loadComments(COMMENT_THEME);
    linkModel.doLinkTo(Module.summonClip);
    // The flight has left the view at a tenth of its size.
    this.scale = 1;
  }
}
