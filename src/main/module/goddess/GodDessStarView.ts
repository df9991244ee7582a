/*
 * Draws the star and the cost for the selected goddess and sends the request for her next star.
 * `draw` rebuilds the tab from the models and makes new `picks`, so a choice lasts only if it is
 * passed in again. The picker's choice comes back through `takeChoice`. `starUp` notes the
 * expected result in `wanted` before the request, and `starChanged` compares it with the model to
 * decide whether to celebrate.
 */
import { Ev } from '#engine';
import { lanTxt, observer, purchase, StringUtil } from '#pub';
import { ITEMS_CHANGED } from '#core/events';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GODDESS_CHANGED, GODDESS_SELECTED, GODDESS_STAR, STAR_MATERIALS_CHOSEN } from './events.ts';
import { goddessModel } from './GoddessModel.ts';
import { goddessStarModel } from './GoddessStarModel.ts';
import { GodDessStarUpSuccessView, type StarRise } from './GodDessStarUpSuccessView.ts';
import { GodDessStarUpView } from './GodDessStarUpView.ts';
import { GrowingProps } from './GrowingProps.ts';
import { chosenOf, type ChosenMaterial, type StarChoice, type StarPicks } from './StarPicks.ts';

/** The star tab of the goddess panel. Each star gives attributes and raises the goddess's level limit. */
export class GodDessStarView extends View('GodDessStarSkin') {
  private readonly props = new GrowingProps(this.list_props);
  private picks: StarPicks | undefined;
  /** The requested star, until the server answers. */
  private wanted: StarRise | undefined;

  override onOpen(): void {
    this.btn_starUp.clk(() => void this.starUp(), this);
    this.list_slots.on(Ev.ITEM_TAP, ({ data }) => this.openPicker(data.item.index), this);
    // `draw()` without arguments drops the choice, which was made for the goddess shown before.
    observer.on(GODDESS_SELECTED, () => this.draw(), this);
    observer.on(GODDESS_STAR, this.starChanged, this);
    // These events can come while the player is still choosing, so the present choice is handed to
    // the new `picks`.
    for (const event of [GODDESS_CHANGED, ITEMS_CHANGED])
      observer.on(event, () => this.draw(this.picks?.chosen), this);
    observer.on(STAR_MATERIALS_CHOSEN, this.takeChoice, this);
    this.wanted = undefined;
    this.props.forget();
    this.draw();
  }

  private draw(chosen: readonly ChosenMaterial[] = [], rose = false): void {
    const id = goddessModel.godSelectId;
    const star = goddessModel.getGoddessByID(id)?.star ?? 0;
    const [now, next] = [star, star + 1].map((at) => goddessStarModel.getStar(id, at));
    this.starList.setTotalNum(goddessStarModel.getTopStar(id));
    this.starList.showStar(star);
    this.props.show(PropUtil.getPropVos(now?.prop, next?.prop), rose, !next);
    this.lbl_limit.text = next
      ? StringUtil.substitute(lanTxt.goddessLevelLimit, next.levelUp)
      : lanTxt.goddessTopStar;
    const row = config.goddess.get(id);
    this.list_ability.setDataArr(row && goddessModel.getAbilities(id).length ? [row] : []);

    const before = this.picks;
    const picks = (this.picks = goddessStarModel.newPicks(id));
    if (picks?.mayTakeOver(before)) picks.restore(chosen);
    this.group_cost.visible = this.btn_starUp.visible = !!picks;
    this.img_max.visible = !next;
    this.list_slots.setDataArr(picks?.data.showList ?? []);
    this.btn_starUp.showEffect = !!picks?.isFull;
  }

  private openPicker(slot: number): void {
    // The picker uses `slot` as a position in its own slot list, so a slot's `index` has to match
    // its place there.
    ui.popup(GodDessStarUpView, { params: [goddessModel.godSelectId, slot, this.picks?.chosen] });
  }
  private takeChoice(choice: StarChoice): void {
    // A choice for a goddess who is no longer selected is ignored.
    if (choice.godId === goddessModel.godSelectId) this.draw(chosenOf(choice));
  }

  private async starUp(): Promise<void> {
    const { picks } = this;
    if (!picks) return;
    // The first slot that isn't full opens the picker instead of a request: with 2 of 2 and 1 of 3
    // chosen, that is the second.
    const open = picks.data.showList.find(({ num, total }) => num < total);
    if (open) return this.openPicker(open.index);
    const isPrecious = picks.chosen.some(({ id }) => goddessModel.winsGoddess(id));
    if (isPrecious && !(await ui.ask(lanTxt.usesUpPrecious))) return;
    // `picks` was held before the question, so the request carries what the player agreed to, even
    // if a redraw has replaced `this.picks` meanwhile.
    const { godId, cost1, num1, cost2, num2 } = picks.choice;
    // Read before the request, because the success view takes the new power from the same field.
    const powerBefore = Number(goddessModel.getGoddessByID(godId)?.info?.power ?? 0);
    this.wanted = { godId, star: picks.data.cfg.star, powerBefore };
    purchase(1403).c_1408(godId, cost1, num1, cost2, num2);
  }

  private starChanged(): void {
    const { wanted } = this;
    // The event alone is no proof of success: the model must hold the very star that was
    // requested.
    const rose = !!wanted && goddessModel.getGoddessByID(wanted.godId)?.star === wanted.star;
    this.wanted = undefined;
    // The attributes count up only if the goddess who rose is still selected. The popup opens
    // either way.
    this.draw([], rose && wanted.godId === goddessModel.godSelectId);
    if (rose) ui.popup(GodDessStarUpSuccessView, { params: [wanted] });
  }
}
