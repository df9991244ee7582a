/*
 * Draws the rows of the recharge lists and handles taps on them. `RechargeTierRender` fills in the
 * sum and the rewards, then hands the node's state to `showState`, which each subclass answers
 * with its own parts: one button and a picture, or a picture for each state. Both kinds wire their
 * taps to the shared `btnClick` once they are on stage.
 */
import type { BitmapLabel, DisplayObject, Group, List } from '#engine';
import { wearing } from '#activity/ActivityBaseRender';
import { convertRecharge } from '#activity/amounts';
import { ActivityStateType } from '#activity/ActivityType';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { type Amount, showSign, showTierButton, handleTierTap } from '#common/rewards/rechargeTiers';
import { BaseRender } from '#core/views/BaseRender';

/** A sum to recharge, and the rewards for it. */
abstract class RechargeTierRender extends BaseRender<ActivityNode> implements Amount {
  declare grp: Group;
  declare txt_y: DisplayObject;
  declare img_zs: DisplayObject;
  declare txtRecharge: BitmapLabel;
  declare rewardList?: List;
  declare lstRwd?: List;

  protected override dataChanged(): void {
    const node = this.data;
    if (!node?.cfg) return;
    showSign(this);
    // Skins name their reward list in one of two ways; the one that exists is filled, and a skin
    // with neither is skipped.
    (this.rewardList ?? this.lstRwd)?.setDataArr(node.rewards);
    this.txtRecharge.text = String(convertRecharge(node.cfg.diamondNumber ?? 0));
    this.showState(node.state);
  }
  protected abstract showState(state: number): void;

  /** Leads to the store, or claims the reward. */
  btnClick(): void {
    const node = this.data;
    // The state is read at the moment of the tap, not when the row was drawn. The claim is passed
    // as a callback, so it is only sent if `handleTierTap` calls it.
    if (node?.cfg) handleTierTap(node.state, () => node.reqGetReward());
  }
}

class ButtonTierRender extends RechargeTierRender {
  declare btnGet: ScaleButton;
  declare imgGet: DisplayObject;

  override onToStage(): void {
    this.btnGet.clk(this.btnClick, this);
  }
  protected override showState(state: number): void {
    showTierButton(state, this.btnGet, this.imgGet);
  }
}
export class ActivityNYManyChargeRender extends wearing('ActivityNYManyChargeRenderSkin', ButtonTierRender) {}
export class ActivityChristmasRechargeRender extends wearing(
  'ActivityChristmasRechargeRenderSkin',
  ButtonTierRender,
) {}
export class ActivitySpringFestivalRechargeRender extends wearing(
  'ActivitySpringFestivalRechargeRenderSkin',
  ButtonTierRender,
) {}

const { No, Can, Complete } = ActivityStateType;

/** A tier that shows each state by a picture of its own. */
class PictureTierRender extends RechargeTierRender {
  declare btnGet: DisplayObject;
  declare imgGet: DisplayObject;
  declare imgLock: DisplayObject;

  override onToStage(): void {
    // The lock takes taps too, so a tier that isn't reached yet still leads somewhere. `imgGet`
    // gets no handler, as a claimed tier has nothing left to do.
    for (const part of [this.btnGet, this.imgLock]) part.clk(this.btnClick, this);
  }
  protected override showState(state: number): void {
    // The three tests exclude each other, so at most one picture shows, and none for a state
    // outside these three.
    this.btnGet.visible = state === Can;
    this.imgGet.visible = state === Complete;
    this.imgLock.visible = state === No;
  }
}
export class ActivityNationManyRender extends wearing('ActivityNationManyRenderSkin', PictureTierRender) {}

/** Lines join the cards into a chain. */
export class LanternFestivalManyRender extends wearing('LanternFestivalManyRenderSkin', PictureTierRender) {
  protected override dataChanged(): void {
    super.dataChanged();
    // Relies on the row being a direct child of its list, which knows the number of rows.
    const list = this.parent as List;
    this.imgTopLine.visible = this.itemIndex === 0;
    // The last card has no next one to join: with 3 rows, indexes 0 and 1 are below 2 and show the
    // line, index 2 doesn't.
    this.imgBottomLine.visible = this.itemIndex < list.itemCount - 1;
  }
}
