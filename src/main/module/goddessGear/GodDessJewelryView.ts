/*
 * Sums up the jewelry of the selected goddess and offers to improve it. Selecting another goddess,
 * a change to one or new worn jewelry leads to the same full redraw, which reads everything anew
 * from the models. The buttons also look up the selected goddess at the moment of the tap, so the
 * view keeps no goddess of its own.
 */
import { fill, lanTxt, type Markup, observer, request } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GODDESS_CHANGED, GODDESS_SELECTED } from '#module/goddess/events';
import { goddessModel } from '#module/goddess/GoddessModel';
import { WORN_JEWELRY_CHANGED } from './events.ts';
import { herProps, inLine, lines, setLine } from './gearTexts.ts';
import { godDessJewelryModel, JEWELRY_RED, JEWELRY_SLOTS } from './GodDessJewelryModel.ts';
import { GodEquipLinkView } from './GodEquipLinkView.ts';

/** The text of a set: its name, the number of worn pieces, and what each number of pieces gives. */
export function describeJewelrySet(type: number, worn: number): Markup {
  const rows = godDessJewelryModel.getSetRows(type);
  // A step is marked only when its number equals the worn count, the same rule by which the model
  // grants the bonus. With 4 pieces on, the step for 2 isn't marked.
  const steps = rows.map(({ number, goddessLevelUp }) =>
    setLine(number, inLine(goddessLevelUp, { isPercent: true }), number === worn),
  );
  // The rows of a set share its name, so the first one supplies it; a type without rows gives an
  // empty name and no steps.
  return lines([fill(lanTxt.gearSetName, rows[0]?.name ?? '', worn, JEWELRY_SLOTS.length), ...steps]);
}

/**
 * The jewelry tab of the goddess panel: the attributes of all pieces and their sets. The slots are in the panel's
 * strip.
 */
export class GodDessJewelryView extends View('GodDessJewelrySkin') {
  override onOpen(): void {
    for (const event of [GODDESS_SELECTED, GODDESS_CHANGED, WORN_JEWELRY_CHANGED])
      observer.on(event, this.draw, this);
    this.btn_oneKey.clk(this.wearBest, this);
    this.btn_get.clk(this.showWays, this);
    this.draw();
  }

  private draw(): void {
    const godId = goddessModel.godSelectId;
    const worn = godDessJewelryModel.getEquipAddLvProp(goddessModel.getGoddessByID(godId));
    // The sets with the most pieces come first: counts of 1, 3 and 0 others list the set of 3
    // before the set of 1.
    const sets = [...(worn?.setNum ?? [])].sort(([, a], [, b]) => b - a);
    this.list_props.setDataArr([...PropUtil.getPropVos(worn?.roleProp), ...herProps(worn?.godProp)]);
    this.lbl_sets.textFlow = lines(sets.map(([type, count]) => describeJewelrySet(type, count)));
    this.lbl_noProps.visible = this.lbl_noSets.visible = !sets.length;
    // Bound again on each draw, because the check takes the goddess's id as its parameter and the
    // selection may have changed.
    this.bindRedCtrl(JEWELRY_RED, { ctrl: this.btn_oneKey, eff: true }, godId);
  }

  private wearBest(): void {
    const godId = goddessModel.godSelectId;
    // Slots without a better piece drop out, so the request names only those that improve. Its two
    // lists belong together by index: the first slot gets the first id.
    const pieces = JEWELRY_SLOTS.flatMap((pos) => godDessJewelryModel.betterPiece(godId, pos) ?? []);
    if (!pieces.length) return ui.showMsg(lanTxt.gearNoBetterJewelry);
    request(1412).c_1411(
      godId,
      pieces.map(({ pos }) => pos),
      pieces.map(({ id }) => id),
    );
  }

  /** Shows the ways to better jewelry for the weakest slot. */
  private showWays(): void {
    const godId = goddessModel.godSelectId;
    const powerAt = (pos: number) => godDessJewelryModel.getCombat(godDessJewelryModel.wornAt(godId, pos));
    // An empty slot has power 0 and so comes before filled ones; equal powers keep the slot order.
    // Powers of 300, 0, 120 and 0 give slot 2. The sort works on a copy because the slots are a
    // shared constant.
    const [weakest] = JEWELRY_SLOTS.toSorted((a, b) => powerAt(a) - powerAt(b));
    ui.popup(GodEquipLinkView, { params: [godId, weakest] });
  }
}
