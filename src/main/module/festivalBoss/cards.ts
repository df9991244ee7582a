/*
 * Shows the popup that sells the privilege card of a boss activity, and picks the popup's class by
 * the activity's module. The base class finds the card's row, draws whether the card is owned and
 * starts the payment, while its subclasses supply a skin, the lines of text and what depends on
 * them. A tap on the button doesn't mark the card as owned. The popup draws itself anew from the
 * model when FESTIVAL_BOSS_CHANGED is posted, so the model has to be up to date before that event.
 */
import { Module } from '#core/jumps/modules';
import type { DisplayObject, Img, Label } from '#engine';
import { lanTxt, markup, observer } from '#pub';
import { activityModel } from '#activity/ActivityModel';
import { PaySource } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { DataActivity } from '#activity/records/DataActivity';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { priceText } from '#core/pay/offers';
import { rechargeModel } from '#core/pay/RechargeModel';
import { config } from '#core/tables/config';
import { Component } from '#core/views/Component';
import type { ViewClass } from '#core/views/ShowOpt';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { FESTIVAL_BOSS_CHANGED } from './events.ts';
import { festivalBossModel } from './FestivalBossModel.ts';
import { type BossCfg } from './tables.ts';

/** The card that brings more challenges, opened with the id of its activity. */
class BossCard extends Component {
  declare txtDsc: Label;
  declare lblPrice: Label;
  declare btnGo: ScaleButton;
  declare imgHas: DisplayObject;
  declare btnClose: ScaleButton;
  private activityId = 0;

  override onOpen(activityId = festivalBossModel.activityId): void {
    this.activityId = activityId;
    this.btnGo.clk(this.buy, this);
    this.btnClose.clk(() => this.close(), this);
    // The event's data isn't used: draw reads the model again, so an event about another activity
    // only repeats the same picture.
    observer.on(FESTIVAL_BOSS_CHANGED, this.draw, this);
    this.draw();
  }

  private get cfg(): BossCfg | undefined {
    return festivalBossModel.getCfgList('festivalBoss', this.activityId)[0];
  }
  /** The privileges that the card gives, one line of text for each. */
  protected get lines(): readonly string[] {
    return [];
  }

  private draw(): void {
    // An activity without info counts as one whose card isn't owned, so the button stays visible.
    const isOwned = festivalBossModel.getFestivalBossInfoByActId(this.activityId)?.isOpenCard === 1;
    this.showOwned(isOwned);
    this.lblPrice.text = isOwned ? '' : priceText(this.cfg?.rechargeId ?? 0);
    // Without lines the text of the skin stays as it is, and an overridden showLines isn't called
    // either.
    if (this.lines.length) this.showLines(this.lines);
  }
  protected showOwned(isOwned: boolean): void {
    this.imgHas.visible = isOwned;
    this.btnGo.visible = this.btnGo.showEffect = !isOwned;
  }
  protected showLines(lines: readonly string[]): void {
    this.txtDsc.textFlow = markup(lines.join('\n'));
  }

  /** The server reports the payment. */
  private buy(): void {
    const { cfg, activityId } = this;
    // No payment starts if the row has no order id, or if the recharge model has no entry for that
    // id.
    if (!cfg?.rechargeId || !rechargeModel.getRechargeCfgByOrderId(cfg.rechargeId)) return;
    const endTime = activityModel.getActivityData(activityId)?.activeTime;
    ActivityUtils.callRechargePay(cfg.rechargeId, PaySource.festivalBoss, cfg.id, endTime);
  }
}

export class ActivityFestivalTequanView extends View('ActivityFestivalTequanSkin', BossCard) {
  protected override get lines(): readonly string[] {
    return lanTxt.festivalBossCard.split('\n');
  }
  protected override showOwned(isOwned: boolean): void {
    super.showOwned(isOwned);
    // The base class doesn't know this label, so it is hidden here together with the button.
    this.btnLabel.visible = !isOwned;
  }
}

/** A card whose text comes from the message table. A picture shows how many privileges it has. */
class FestivalCard extends BossCard {
  declare imgValue: Img;
  protected readonly textId: number = 0;
  protected readonly lineEnd: string = '\n';

  protected override get lines(): readonly string[] {
    const text = config.sysMSG?.get(this.textId)?.des;
    // A missing or empty message gives no lines, so draw leaves the picture alone too. A message
    // of three lines leads to `xrtz_txt_3_png` in showLines.
    return text ? text.split(this.lineEnd) : [];
  }
  protected override showLines(lines: readonly string[]): void {
    super.showLines(lines);
    this.imgValue.source = `xrtz_txt_${lines.length}_png`;
  }
}

export class ActivityChristmasBossTequanView extends View('ActivityChristmasBossTequanSkin', FestivalCard) {
  protected override readonly textId = 70_099;
  /** This message has a backslash and an n in place of line breaks. */
  protected override readonly lineEnd = '\\n';
}
export class ActivitySpringFestivalBossTequanView extends View(
  'ActivitySpringFestivalBossTequanSkin',
  FestivalCard,
) {
  protected override readonly textId = 70_098;
}

const cards: Readonly<Record<number, ViewClass<BossCard>>> = {
  [Module.festivalBoss]: ActivityFestivalTequanView,
  [Module.christmasBoss]: ActivityChristmasBossTequanView,
  [Module.springFestivalBoss]: ActivitySpringFestivalBossTequanView,
};
export function openBossCard(activity: DataActivity | undefined): void {
  // An activity of a module without an entry here gives no card, and then nothing opens.
  const card = cards[activity?.moduleId ?? 0];
  if (activity && card) ui.popup(card, { params: [activity.id] });
}
