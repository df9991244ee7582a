/*
 * Draws the rows of the recharge offers and sends their claims. TierRender holds the shared
 * course: a tap or a change event reads the tier and its status through getters, which the
 * subclasses answer from a model or from the row's data. Claims go to the server, and the row is
 * drawn again when the event of its offer arrives. The daily row stands apart, with its own skin
 * and takeDayTier.
 */
import type { PartsOf, SkinName } from '#engine';
import { observer, request } from '#pub';
import { convertRecharge } from '#activity/amounts';
import { showSign, showTierButton, handleTierTap } from '#common/rewards/rechargeTiers';
import { RECHARGE_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { rechargeModel } from '#core/pay/RechargeModel';
import { ANY_RECHARGE, type TierRow } from '#core/pay/tiers';
import { BaseRender } from '#core/views/BaseRender';
import { Row } from '#core/views/Row';
import { accRechargeModel } from './AccRechargeModel.ts';
import { CIRCULAR_RECHARGE_CHANGED, RECHARGE_TOTALS_ARRIVED } from './events.ts';
import type { CircularTier } from './LtCircularModel.ts';
import { Kind } from './tables.ts';
import { takeDayTier } from './tierParts.ts';

// oxlint-disable-next-line no-unused-vars
interface TierRender<T> extends PartsOf<'LchaolilNewRenderSkin'> {}
/** Row of a tier: the amount to recharge, its reward, and a button that opens the store or claims the reward. */
abstract class TierRender<T> extends BaseRender<T> {
  protected abstract get tier(): TierRow;
  protected abstract get status(): number;
  protected abstract claim(): void;

  constructor(
    skin: SkinName,
    private readonly changeEvent: number,
  ) {
    super();
    this.skinName = skin;
    showSign(this);
  }

  override onToStage(): void {
    // Status and claim are read at the tap, not when the listener is set, so the button follows
    // the data that the row has by then.
    this.btn.clk(() => handleTierTap(this.status, () => this.claim()), this);
    observer.on(this.changeEvent, this.dataChanged, this);
  }

  protected override dataChanged(): void {
    // The event can arrive while the row has no data; the getters below would fail on it.
    if (!this.data) return;
    showTierButton(this.status, this.btn, this.imgHas);
    this.list.setDataArr(gridModel.getGridVoList(this.tier.reward, false, true) ?? []);
    this.txtRecharge.text = String(convertRecharge(this.tier.needNumber));
  }
}

abstract class AccumulateRender extends TierRender<TierRow> {
  constructor(
    skin: SkinName,
    private readonly kind: number,
  ) {
    // The data is a plain table row without a status, so the row has to be drawn again whenever
    // new totals arrive.
    super(skin, RECHARGE_TOTALS_ARRIVED);
  }
  protected get tier(): TierRow {
    return this.data;
  }
  protected claim(): void {
    // 10_501 is the message that answers the claim 10_502; it carries the totals and the claimed
    // tiers of one kind.
    request(10_501).c_10502(this.kind, this.data.id);
  }
}

export class LchaolilNewRender extends AccumulateRender {
  constructor() {
    super('LchaolilNewRenderSkin', Kind.newLimited);
  }
  protected get status(): number {
    return accRechargeModel.getLchaoliNewStatus(this.data.id);
  }
}

export class LimitHaoLiRender extends AccumulateRender {
  constructor() {
    super('LimitHaoLiRenderSkin', Kind.limited);
  }
  protected get status(): number {
    return accRechargeModel.getLimitStatus(this.data.id);
  }
}

export class LtCircularRender extends TierRender<CircularTier> {
  constructor() {
    super('LtCircularRenderSkin', CIRCULAR_RECHARGE_CHANGED);
  }
  protected get tier(): TierRow {
    return this.data.cfg;
  }
  protected get status(): number {
    // Here the status comes with the row's data and isn't looked up by id as in the accumulated
    // offers.
    return this.data.status;
  }
  protected claim(): void {
    request(10_511).c_10512(this.tier.id);
  }
}

/** A tier of the daily recharge. */
export class DayHaoLiRender extends Row('DayHaoLiRenderSkin')<TierRow> {
  override onToStage(): void {
    this.btnGet.clk(() => takeDayTier(this.data), this);
    observer.on(RECHARGE_CHANGED, this.dataChanged, this);
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { id, needNumber, reward } = this.data;
    this.rewardList.setDataArr(reward);
    // A tier that any recharge reaches has no amount to show, so a label takes the place of the
    // group with the number.
    this.lbl_nz.visible = needNumber === ANY_RECHARGE;
    this.grp_nz.visible = needNumber !== ANY_RECHARGE;
    this.txtRmb.text = String(convertRecharge(needNumber));
    showSign(this);
    // No picture for a claimed tier is passed here, so the button alone shows the state.
    showTierButton(rechargeModel.getDayStateById(id), this.btnGet);
  }
}
