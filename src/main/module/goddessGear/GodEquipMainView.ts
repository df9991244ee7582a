/*
 * Draws the selected goddess with her figure, her eight equipment slots, the combined attributes
 * of what she wears and the texts of two special slots. Which goddess that is comes from
 * `goddessModel`, so selecting another one or changing her data leads back to the same full
 * redraw. The taps look up the goddess at the moment they happen. A tap on a slot opens a
 * different popup for a filled and for an empty one.
 */
import { ColorUtil, fill, lanTxt, markup, observer } from '#pub';
import { GodFigure } from '#common/goddess/GodFigure';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GODDESS_ADDED, GODDESS_CHANGED, GODDESS_SELECTED } from '#module/goddess/events';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import type { GodEquipItemView } from './equipCells.ts';
import { GodEquipDressView } from './GodEquipDressView.ts';
import { cellOf, godEquipModel } from './GodEquipModel.ts';
import { GodEquipTipsView } from './GodEquipTipsView.ts';
import { GodEquipTotalPropView } from './GodEquipTotalPropView.ts';
import { stepGoddess } from './stepGoddess.ts';

/**
 * `as const` keeps the literal numbers, so that the names built from them match the cells of the
 * skin, `equip_item0` to `equip_item7`.
 */
const SLOTS = [0, 1, 2, 3, 4, 5, 6, 7] as const;
/** The page shows this many attributes; a popup has all of them. */
const PROPS_SHOWN = 6;

/** The selected goddess between her eight slots for equipment. */
export class GodEquipMainView extends View('GodEquipMainSkin') {
  private readonly figure = new GodFigure(this.group_god);
  private readonly cells = SLOTS.map((i) => this[`equip_item${i}`]);

  override onCreate(): void {
    this.group_god.mask = this.group_mask;
  }

  override onOpen(): void {
    // The list must be filled before the first draw, because `goddess` falls back on its first
    // entry.
    goddessModel.godList = goddessModel.getSortGodCfgs(1);
    for (const event of [GODDESS_SELECTED, GODDESS_CHANGED, GODDESS_ADDED])
      observer.on(event, this.draw, this);
    for (const cell of this.cells) cell.clk(() => this.openSlot(cell), this);
    this.btnLeft.clk(() => stepGoddess(-1), this);
    this.btnRight.clk(() => stepGoddess(1), this);
    this.btnDetail.clk(() => openNamed('GodInfoView', { params: [this.goddess] }), this);
    this.img_lookGod.clk(() => openNamed('GodDessGetTipsView', { params: [this.goddess.id] }), this);
    this.lbl_moreProps.clk(() => ui.popup(GodEquipTotalPropView, { params: [this.goddess.id] }), this);
    this.draw();
  }
  override destroy(): void {
    this.figure.close();
  }

  /**
   * If the selected id has no row in the table, the first goddess of the list is used. The list
   * must not be empty then.
   */
  private get goddess(): GoddessRow {
    return config.goddess.get(goddessModel.godSelectId) ?? goddessModel.godList[0]!;
  }

  private draw(): void {
    const row = this.goddess;
    // Undefined for a goddess the player does not have. The three attribute lists are then empty,
    // and the group for no attributes is shown.
    const record = goddessModel.getGoddessByID(row.id);
    this.img_back.source = `zhhd_bg_${row.quality}_png`;
    this.figure.show(row);
    this.godInfoComp.setData(row);
    this.group_fight.visible = !!record?.isPlayer;
    // The cells must be filled before `showHolyObjects` runs, which reads `equipId` from two of
    // them.
    for (const cell of this.cells) cell.setData(row.id);
    const all = [
      ...godEquipModel.getGodDressEquipBaseProp(record),
      ...godEquipModel.getGodDressEquipSetProp(record),
      ...godEquipModel.getGodDressEquipShenLianProp(record),
    ].map(({ key, value }) => ({ key, value }));
    // The power counts the attributes from base values, sets and refining together, while the list
    // after it is cut to the first few.
    this.fntCombat.value = PropUtil.getCombat(all);
    this.list_prop.setDataArr(PropUtil.getPropVos(all).slice(0, PROPS_SHOWN));
    this.group_equipProp.visible = all.length > 0;
    this.group_noneEquipProp.visible = !all.length;
    this.showHolyObjects();
  }

  private showHolyObjects(): void {
    const places = [
      [this.equip_item6, this.lbl_shengWuDes1, this.group_noneShengWu1],
      [this.equip_item7, this.lbl_shengWuDes2, this.group_noneShengWu2],
    ] as const;
    for (const [{ equipId }, description, none] of places) {
      description.textFlow = markup(config.goddessEquip.get(equipId)?.skillDes);
      none.visible = !equipId;
    }
  }

  /**
   * The order of the cases matters: without the goddess there is only a message, whatever the slot
   * holds. After that, a filled slot shows its piece and an empty one offers equipment to wear.
   */
  private openSlot({ pos, equipId, godProgress }: GodEquipItemView): void {
    const { id, quality, name } = this.goddess;
    if (!goddessModel.getGoddessByID(id)) ui.showMsg(fill(lanTxt.k_1898, ColorUtil.COLOR_STR[quality], name));
    else if (equipId) ui.popup(GodEquipTipsView, { params: [cellOf({ id: equipId, godProgress }), id] });
    else ui.popup(GodEquipDressView, { params: [id, pos] });
  }
}
