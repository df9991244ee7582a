/*
 * Shows what one worn piece gives, how far its set has come, and two ways to something better.
 * Everything is drawn once on opening, from the table row and the goddess's jewelry at that
 * moment. Later changes don't redraw it: the tip closes as soon as the slot no longer holds the
 * piece. Both buttons close it too and pass the goddess and the slot on to the next popup.
 */
import { fill, lanTxt, observer } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessModel } from '#module/goddess/GoddessModel';
import { WORN_JEWELRY_CHANGED } from './events.ts';
import { herProps, inLine, showName } from './gearTexts.ts';
import { godDessJewelryModel } from './GodDessJewelryModel.ts';
import { GodDessJewelryReplaceView, wholePowerOf } from './GodDessJewelryReplaceView.ts';
import { describeJewelrySet } from './GodDessJewelryView.ts';
import { GodEquipLinkView } from './GodEquipLinkView.ts';

/** The tip of a worn piece of jewelry, with the ways to replace it. */
export class GodDessJewelryTipsView extends View('GodDessJewelryTipsSkin') {
  override onOpen(godId = 0, pos = 1, id = 0): void {
    const row = config.goddessJewelry.get(id);
    // An unknown id ends here, before any listener or button is set up.
    if (!row) return this.close();
    const worn = godDessJewelryModel.getEquipAddLvProp(goddessModel.getGoddessByID(godId));
    const boosts = inLine(row.goddessLevelUp, { isPercent: true });
    this.item_equip.setData(id);
    this.item_equip.lblName.visible = false;
    showName(this.lbl_name, row);
    this.lbl_pos.textFlow = fill(lanTxt.gearSlot, godDessJewelryModel.getEquipPosByName(pos));
    this.lbl_zplus.text = lanTxt.k_1716 + wholePowerOf(row);
    this.list_props.setDataArr([...PropUtil.getPropVos(row.prop), ...herProps(row.goddessProp)]);
    this.lbl_boost.textFlow = fill(lanTxt.gearLevelBoost, boosts || lanTxt.k_134);
    // `worn` is undefined for a goddess without jewelry; the set then counts 0 pieces.
    this.lbl_set.textFlow = describeJewelrySet(row.set, worn?.setNum.get(row.set) ?? 0);
    const isWorn = () => godDessJewelryModel.wornAt(godId, pos)?.id === id;
    // The event comes for changes to other slots and goddesses too, and those must leave the tip
    // open.
    observer.on(WORN_JEWELRY_CHANGED, () => isWorn() || this.close(), this);
    this.btn_replace.clk(() => this.leadTo(GodDessJewelryReplaceView, godId, pos), this);
    this.btn_get.clk(() => this.leadTo(GodEquipLinkView, godId, pos), this);
  }

  /**
   * One method can serve both views because they take the same parameters, first the goddess and
   * then the slot.
   */
  private leadTo(
    view: typeof GodDessJewelryReplaceView | typeof GodEquipLinkView,
    godId: number,
    pos: number,
  ): void {
    this.close();
    ui.popup<GodDessJewelryReplaceView | GodEquipLinkView>(view, { params: [godId, pos] });
  }
}
