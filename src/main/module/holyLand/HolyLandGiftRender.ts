/*
 * Draws a row of the pass: its free and high rewards, what is claimed, and the button. The state
 * is read from holyLandGiftModel in dataChanged, so a change shows once the list gets its data
 * again. A tap either offers the high tier or sends the row's id to the server.
 */
import { lanTxt, request } from '#pub';
import type { Pair } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { HolyLandGiftBuyView } from './HolyLandGiftBuyView.ts';
import { holyLandGiftModel } from './HolyLandGiftModel.ts';
import { HolyRed, type TokenZodiacRow } from './tables.ts';

/** The pass's rewards for a number of fights: the free ones, and those of the high tier. */
export class HolyLandGiftRender extends Row('HolyLandGiftRenderSkin')<TokenZodiacRow> {
  override onToStage(): void {
    this.btn.clk(this.claim, this);
    // Data that came before the row was on stage was drawn without binding the red dot, so the row
    // is drawn again here.
    if (this.data) this.dataChanged();
  }

  protected override dataChanged(): void {
    const { id, number, reward, reward1 } = this.data;
    const { btn } = this;
    const { hasBuyHighLingPai, holyLandCount } = holyLandGiftModel;
    const [hasBase, hasHigh] = this.claimed;
    if (this.stage) this.bindRedCtrl(HolyRed.pass, { ctrl: btn, eff: true }, id);
    const cells = (rewards: readonly Pair[], lock: boolean): GiftCell[] =>
      rewards.map((item) => ({ lock, item }));
    this.list_base.setDataArr(cells(reward, false));
    this.list_height.setDataArr(cells(reward1, !hasBuyHighLingPai));
    this.imgGetBase.visible = hasBase;
    this.imgGetHeight.visible = hasHigh;
    btn.filters = null;
    this.imgGetAll.visible = hasBase && hasHigh;
    btn.visible = !this.imgGetAll.visible;
    // With number 10, the label is k_1081 at 9 fights, k_197 from 10 on, and k_2112 once the free
    // reward is claimed while the high one is still open.
    btn.label = hasBase ? lanTxt.k_2112 : holyLandCount < number ? lanTxt.k_1081 : lanTxt.k_197;
  }

  private get claimed(): readonly [base: boolean, high: boolean] {
    const { id } = this.data;
    return [holyLandGiftModel.hasGetBaseReward(id), holyLandGiftModel.hasGetHeightReward(id)];
  }
  private claim(): void {
    const [hasBase, hasHigh] = this.claimed;
    // Here just the locked high reward is left, so the tap offers the tier that unlocks it.
    if (hasBase && !hasHigh && !holyLandGiftModel.hasBuyHighLingPai) ui.popup(HolyLandGiftBuyView);
    else request(8653).c_8652(this.data.id);
  }
}

interface GiftCell {
  readonly lock: boolean;
  readonly item: Pair;
}
/** A reward of the pass; it is locked without the high tier. */
export class HolyLandGiftItemRender extends Row('HolyLandGiftItemRenderSkin')<GiftCell> {
  protected override dataChanged(): void {
    const { lock, item } = this.data;
    this.item.data = item;
    this.imgLock.visible = lock;
  }
}
