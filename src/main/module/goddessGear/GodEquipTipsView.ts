import { Module } from '#core/jumps/modules';
import { fill, lanTxt, markup, observer, request } from '#pub';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import type { GridVo } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GODDESS_CHANGED } from '#module/goddess/events';
import { goddessModel } from '#module/goddess/GoddessModel';
import { slotName } from './equipCells.ts';
import { inLine, setLine, showName } from './gearTexts.ts';
import { GodEquipDressView } from './GodEquipDressView.ts';
import { godEquipModel } from './GodEquipModel.ts';
import type { GodEquipRow, GodEquipSetRow } from './tables.ts';

const REFINE_TAB = 1;

/**
 * What a number of pieces of a set gives, green once the goddess wears as many. The data also has her number of pieces.
 */
export class GodEquipSetRender extends Row('GodEquipSetRenderSkin')<readonly [GodEquipSetRow, number]> {
  protected override dataChanged(): void {
    const [{ number, prop }, worn] = this.data;
    this.lbl_step.textFlow = setLine(number, inLine(prop), worn >= number);
  }
}

/**
 * The tip of a piece of equipment. With the id of the goddess who wears it, it has buttons to take it off, refine and
 * replace it.
 */
export class GodEquipTipsView extends View('GodEquipTipsSkin') {
  override onOpen(vo?: GridVo, wearer?: number | boolean): void {
    const row = config.goddessEquip.get(vo?.id);
    if (!row) return this.close();
    // Item cells open their tips with a boolean (whether the item may be used), which doesn't matter here.
    const godId = typeof wearer === 'number' ? wearer : 0;
    this.showHead(row, vo!.param1 ?? 0);
    this.showSet(row, godId);
    this.tabBtn.on(TAB_CHANGED, this.showSection, this);
    this.tabBtn.init();
    this.group_oper.visible = godId > 0;
    this.lbl_bottomTips.visible = !godId;
    // The buttons act on the slot: close when a late answer has put another piece there.
    const isWorn = () => godEquipModel.getGodEquipInfo(godId, row.pos)?.id === row.id;
    if (godId) observer.on(GODDESS_CHANGED, () => isWorn() || this.close(), this);
    this.btn_unDress.clk(() => request(1403).c_1545(godId, row.pos) && this.close(), this);
    this.btn_replace.clk(
      () => this.leave(() => ui.popup(GodEquipDressView, { params: [godId, row.pos] })),
      this,
    );
    const refine = () => linkModel.doLinkTo(Module.casting, true, [godId, row.pos], undefined, REFINE_TAB);
    this.btn_shenLian.clk(() => this.leave(refine), this);
  }

  private showHead(row: GodEquipRow, progress: number): void {
    const [base, refined] = [godEquipModel.baseProps(row), godEquipModel.refineProps(row, progress)];
    const only = config.goddess.get(row.IDlimit)?.name;
    this.item_equip.setData(row.id);
    this.item_equip.lblName.visible = false;
    showName(this.lbl_name, row);
    this.lbl_pos.textFlow = fill(lanTxt.gearSlot, slotName(row.pos));
    this.lbl_type.textFlow = fill(lanTxt.gearWearer, row.limit, only ?? lanTxt.k_701);
    this.lbl_des.textFlow = markup(row.describe);
    this.lbl_skillDes.textFlow = markup(row.skillDes);
    this.combat.value = godEquipModel.getPower(row);
    this.list_baseProp.setDataArr(PropUtil.getPropVos(base));
    this.list_shenLianProp.setDataArr(PropUtil.getPropVos(refined));
    this.lbl_progress.textFlow = fill(lanTxt.gearProgress, progress, godEquipModel.maxProgress);
  }

  private showSet({ set }: GodEquipRow, godId: number): void {
    const rows = godEquipModel.getSetRows(set);
    const worn = godEquipModel.countOfSet(goddessModel.getGoddessByID(godId), set);
    const last = rows.at(-1);
    this.lbl_setName.textFlow = last
      ? fill(lanTxt.gearSetName, last.name, worn, last.number)
      : markup(lanTxt.gearNoSet);
    this.list_setProp.setDataArr(rows.map((row) => [row, worn] as const));
  }

  private showSection(): void {
    const sections = [this.group_base, this.group_shenLian, this.group_setProp];
    sections.forEach((group, i) => (group.visible = i === this.tabBtn.selectIndex));
  }
  private leave(next: () => unknown): void {
    this.close();
    next();
  }
}
