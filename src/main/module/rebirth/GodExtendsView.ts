/*
 * Lets the player choose a giver and an heiress, shows the cost and the refunds, and asks the
 * server to pass the level on. The choice is held by the `godId` of the two cards, and `cost` and
 * `refusal` are worked out from it at each use. Picks arrive through GODDESS_CHOSEN and lead to
 * `draw`; the server's answer arrives through LEVEL_INHERITED and leads to `play`, which empties
 * the cards after the effects. The visibility of `btn_extends` also tells whether the page is
 * idle, so it must be false for as long as the effects play.
 */
import { Currency } from '#core/items/currencies';
import { fill, lanTxt, loopMgr, markup, observer, request } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessModel } from '#module/goddess/GoddessModel';
import { GODDESS_CHOSEN, LEVEL_INHERITED } from './events.ts';
import { goddessExtendsModel } from './GoddessExtendsModel.ts';
import { ChosenFor, GodExtendsChangeView } from './GodExtendsChangeView.ts';
import type { GodExtendsItemView } from './GodExtendsItemView.ts';
import { wayToPay } from './refunds.ts';
import { COST_EVENTS, playIn, PLAYS_MS, showRefunds } from './screenParts.ts';

/**
 * Gives 0 for an empty card or a goddess whom the player lacks.
 */
const levelOf = (godId: number): number => goddessModel.getGoddessByID(godId)?.level ?? 0;

/** The page on which one goddess passes her level on to another. */
export class GodExtendsView extends View('GodExtendsSkin') {
  override onOpen(): void {
    const { item_from, item_target } = this;
    this.lbl_des.textFlow = markup(lanTxt.rebirthInheritRule);
    // Each card hands over the other one, whose goddess is then left out of the list, so that
    // nobody can be both giver and heiress.
    item_from.clk(() => this.choose(item_from, ChosenFor.giver, item_target), this);
    item_target.clk(() => this.choose(item_target, ChosenFor.heiress, item_from), this);
    this.btn_extends.clk(this.inherit, this);
    observer.on(GODDESS_CHOSEN, this.chosen, this);
    observer.on(LEVEL_INHERITED, this.play, this);
    // While the effects play, a redraw would bring back the cost that `play` has hidden.
    for (const event of COST_EVENTS) observer.on(event, () => this.btn_extends.visible && this.draw(), this);
    this.empty(false);
  }

  private choose(card: GodExtendsItemView, kind: number, other: GodExtendsItemView): void {
    if (this.btn_extends.visible) ui.popup(GodExtendsChangeView, { params: [card.godId, kind, other.godId] });
  }
  /**
   * A pick for a reset matches neither card and leads to nothing more than a redraw.
   */
  private chosen(godId: number, kind: number): void {
    if (kind === ChosenFor.giver) this.item_from.setData(config.goddess.get(godId));
    if (kind === ChosenFor.heiress) this.item_target.setData(config.goddess.get(godId));
    this.draw();
  }
  private empty(animate: boolean): void {
    for (const card of [this.item_from, this.item_target]) card.setData(undefined, animate);
    this.btn_extends.visible = true;
    this.draw();
  }

  /**
   * The giver's table row sets the price; the heiress has no influence on it.
   */
  private get cost(): Pair | undefined {
    return wayToPay(config.goddess.get(this.item_from.godId)?.extendsCost);
  }
  /** The reason why the level can't be passed on; empty if it can. */
  private get refusal(): string {
    const [from, target] = [this.item_from.godId, this.item_target.godId];
    if (!from || !target) return lanTxt.rebirthChooseBoth;
    // The heiress must gain at least one level. With a giver at 80 and an heiress at 30 whose
    // limit is 60, she gets 60, which is allowed; a giver at 25 would leave her with 25, which is
    // refused.
    return goddessExtendsModel.getInheritedLevel(from, target) > levelOf(target) ? '' : lanTxt.rebirthNoGain;
  }

  private draw(): void {
    const { cost, refusal } = this;
    const [from, target] = [this.item_from.godId, this.item_target.godId];
    const items = refusal ? [] : goddessExtendsModel.getExtendsGiveItems(from, target);
    // The second text stands for an empty list: the reason for the refusal, or else the note that
    // nothing is given back.
    showRefunds(this, items, refusal || lanTxt.rebirthNoRefund);
    this.lbl_levels.visible = !refusal;
    this.lbl_levels.textFlow = fill(
      lanTxt.rebirthLevels,
      levelOf(target),
      goddessExtendsModel.getInheritedLevel(from, target),
    );
    // The frame shows the player's diamonds already; for an item, the cost also shows how many he has.
    this.group_cost.visible = cost?.key === Currency.diamond;
    // Diamonds and items have separate displays, and this keeps them from showing together.
    this.cost_need.visible = !!cost && !this.group_cost.visible;
    this.cost_need.setCostInfo(cost);
    this.img_iconCost.source = cost ? ResNameUtil.getItemIconById(cost.key) : null;
    this.lbl_itemNumCost.text = cost?.value;
  }

  private inherit(): void {
    const { cost, refusal } = this;
    // The refusal comes first, so the player isn't told about a missing item for a transfer that
    // can't happen. Without a cost the request is sent straight away.
    if (refusal) ui.showMsg(refusal);
    else if (!cost || ComUtil.checkItemIsEnough(cost))
      request(1445).c_1444(this.item_from.godId, this.item_target.godId);
  }

  private play(): void {
    for (const card of [this.item_from, this.item_target]) card.setEnable(false);
    this.btn_extends.visible = this.group_cost.visible = this.cost_need.visible = false;
    playIn(this.group_fromEff, 'godcs_cs');
    playIn(this.group_targetDownEff, 'godcc_bg', 2);
    playIn(this.group_targetUpEff, 'us_cs');
    // The cards keep their goddesses until the effects are over; then `empty` clears them with a
    // fade and shows the button again.
    loopMgr.once(() => this.empty(true), this, PLAYS_MS);
  }
}
