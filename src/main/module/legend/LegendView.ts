import { Module } from '#core/jumps/modules';
import type { Label } from '#engine';
import { ColorUtil, fill, lanTxt, observer, purchase, StringUtil } from '#pub';
import { showWaysTo } from '#common/costs/CostItemView';
import type { RoleEquipItemView } from '#common/cells/RoleEquipItemView';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { LOOK_CHANGED } from '#core/events';
import { equipModel, EquipPosList } from '#core/items/EquipModel';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { LookKind, LookPart, shownLookModel } from '#core/player/ShownLookModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { LEGEND_CHANGED, LEGEND_FORGED } from './events.ts';
import { LEGEND_RED, legendModel } from './LegendModel.ts';
import { LegendSuccView } from './LegendSuccView.ts';
import { wearFace } from './looks.ts';
import { orangeSuit } from './OrangeSuitModel.ts';
import { RedEquipTipView } from './RedEquipTipView.ts';
import { ResolveEquipView } from './ResolveEquipView.ts';
import { orangePlace, redPlace } from './slotPlaces.ts';
import {
  costOf,
  isForgeableRed,
  type Piece,
  pieceToWear,
  rowOf,
  type Slot,
  type Slots,
  upgradeOf,
} from './slots.ts';
import { ESSENCES, Part, Quality } from './tables.ts';

const STARS = 9;

function writeInColour(label: Label, text: string, quality: number): void {
  label.text = text;
  label.textColor = ColorUtil.COLOR_NUM[quality]!;
}
const levelOf = (piece: Piece): string => equipModel.getWearLvlStr(rowOf(piece)) || rowOf(piece).name;

/** Forges, upgrades and puts on the orange equipment, part by part. */
export class LegendView extends View('LegendSkin') {
  protected readonly isRedSet: boolean = false;
  private _selectPos = 1;

  private get _legends(): Slots {
    return this.isRedSet ? legendModel._redEquips : legendModel._orangeEquips;
  }
  private get quality(): 5 | 6 {
    return this.isRedSet ? Quality.red : Quality.orange;
  }
  private get slot(): Slot | undefined {
    return this._legends.get(this._selectPos);
  }
  /** The parts that have a cell. */
  private get parts(): readonly number[] {
    return this.isRedSet ? legendModel.getRedOpens() : EquipPosList;
  }
  private cellOf(pos: number): RoleEquipItemView {
    return this[`equip${(EquipPosList.indexOf(pos) + 1) as 1}`];
  }

  override onOpen(): void {
    const { isRedSet, quality, parts } = this;
    observer.on(LEGEND_CHANGED, this.updateView, this);
    observer.on(LEGEND_FORGED, this.forged, this);
    observer.on(LOOK_CHANGED, this.updateWearState, this);
    for (const pos of EquipPosList) {
      const cell = this.cellOf(pos);
      cell.tag = pos;
      cell.clk(() => this.updateSelect(pos), this);
      this.bindRedCtrl(isRedSet ? LEGEND_RED.red : LEGEND_RED.orange, cell, isRedSet, pos);
    }
    for (const cell of [this.curEquip, this.nextEquip])
      cell.clk(() => linkModel.linkItemTips(cell.gridVo), this);
    this.nextCost.clk(this.onClkCost, this);
    this.btnCompose.clk(this.composeWear, this);
    this.btnInfo.clk(this.preview, this);
    this.btnExplain.clk(
      () => ui.popup(ExplainPlayView, { params: [isRedSet ? Module.redForge : Module.forge] }),
      this,
    );
    this.btnfj.clk(() => ui.popup(ResolveEquipView, { params: [quality, ESSENCES[quality]] }), this);
    this.btnWear0.clk(() => this.toggleLook(LookPart.weapon), this);
    this.btnWear1.clk(() => this.toggleLook(LookPart.body), this);
    this.btnfj.data = { name: lanTxt.k_2631, img: 'zb_cs_btn_zbfj_png' };
    this.btnInfo.data = { name: '预览', img: 'zb_btn_yl_png' };
    this.bindRedCtrl(LEGEND_RED.resolve, this.btnfj, quality);
    this.startView.setTotalNum(STARS);
    this._selectPos =
      parts.find((pos) => legendModel.updateLegensRed(this._legends, isRedSet, pos)) ?? parts[0] ?? 1;
    this.updateView();
  }

  // ---- the slots ----

  private updateView(): void {
    const { isRedSet, parts } = this;
    const set = isRedSet ? equipModel.myRedEquips : equipModel.myEquips;
    let combat = 0;
    for (const pos of EquipPosList) {
      const [cell, worn] = [this.cellOf(pos), set[pos]];
      const counts = (config.equip.get(worn?.equipId)?.quality ?? 0) >= this.quality;
      cell.visible = parts.includes(pos);
      if (!cell.visible) continue;
      Object.assign(cell, isRedSet ? redPlace(parts.indexOf(pos), parts.length) : orangePlace(pos));
      cell.setOrangeOrRedEquip(isRedSet ? this._legends.get(pos)?.equip : worn, pos, counts);
      if (counts) combat += equipModel.getMyEquipScoreByPos(worn);
    }
    this.combatView.setCombat(combat);
    this.updateSelect(this._selectPos);
  }

  // ---- the chosen part ----

  private updateSelect(pos: number): void {
    this._selectPos = pos;
    for (const one of EquipPosList) this.cellOf(one).imgSelect.visible = one === pos;
    const { slot } = this;
    this.boxCentre.visible = this.lstProps.visible = this.btnCompose.visible = !!slot;
    this.grpMax.visible = !!slot?.isMax;
    if (!slot) return;
    const row = rowOf(slot.equip);
    const next = upgradeOf(slot);
    writeInColour(this.lblName, row.name, row.quality);
    this.lblScore.text = slot.equip.score;
    this.startView.showStar(row.star ?? 0);
    this.startView.visible = !!(row.star || config.equip.get(row.nextId)?.star);
    this.lstProps.setDataArr(PropUtil.getPropVos(row.prop, next && rowOf(next).prop));
    this.showTiers(slot, next);
    this.itemChange(slot);
    this.updateComposeStats(slot);
  }

  /** The worn tier beside the next one, or the piece alone. */
  private showTiers(slot: Slot, next: Piece | undefined): void {
    const { pos, equip } = slot;
    const { quality } = rowOf(equip);
    this.currentState = next ? 'upgrade' : 'single';
    this.costBox.visible = !slot.isMax && (!!next || !this.isRedSet || isForgeableRed(slot));
    this.imgA.visible = !next && this.costBox.visible;
    this.curEquip.setOrangeOrRedEquip(equip, pos, true, false);
    this.nextEquip.setOrangeOrRedEquip(next ?? equip, pos, true, false);
    writeInColour(this.lblCurLvl, levelOf(equip), quality);
    writeInColour(this.lblNxtLvl, levelOf(next ?? equip), quality);
    this.lblNScore.text = next ? next.score - equip.score : '';
    this.imgNScore.source = next ? 'js_icn_jt_png' : null;
  }

  private itemChange(slot: Slot): void {
    const cost = costOf(slot);
    const held = itemModel.getCountById(cost.key);
    this.nextCost.setData(gridModel.getGridVo(cost, false, false, false));
    this.lblCost.textFlow = fill(lanTxt.k_4, StringUtil.getDigitString(held), cost.value);
    this.lblCost.textColor = ColorUtil.compareBackNumColor(held, cost.value);
    this.lblCostName.textFlow = gridModel.getGridSourceById(cost.key)?.name ?? '';
    this.imgCostRed.visible = held >= cost.value && !pieceToWear(slot) && this.isRed(slot);
  }
  private isRed({ pos }: Slot): boolean {
    return legendModel.updateLegensRed(this._legends, this.isRedSet, pos);
  }

  private updateComposeStats(slot: Slot): void {
    const { btnCompose } = this;
    btnCompose.visible = !slot.isMax;
    btnCompose.label = this.verbOf(slot);
    btnCompose.showEffect = this.isRed(slot);
    this.updateWearState();
  }
  private verbOf(slot: Slot): string {
    if (upgradeOf(slot)) return lanTxt.k_23;
    if (pieceToWear(slot)) return lanTxt.k_266;
    if (!this.isRedSet) return lanTxt.k_2274;
    return isForgeableRed(slot) ? lanTxt.k_21 : lanTxt.k_267;
  }

  /** The red piece that a part is seen with; the ordinary ones show of themselves. */
  private shownRed(part: number): number {
    const { weaponId, bodyId } = orangeSuit.getWearShowInfoByType(LookKind.equipment);
    const equipId = part === LookPart.body ? bodyId : weaponId;
    return config.equip.get(equipId)?.quality === Quality.red ? equipId : 0;
  }

  private updateWearState(): void {
    const { btnWear0, btnWear1 } = this;
    this.boxWear.visible = this.isRedSet;
    btnWear0.visible = !!equipModel.myRedEquips[Part.weapon]?.equipId;
    btnWear1.visible = !!equipModel.myRedEquips[Part.body]?.equipId;
    btnWear0.y = btnWear1.visible ? 0 : btnWear1.y;
    btnWear0.data = wearFace(LookPart.weapon, !!this.shownRed(LookPart.weapon));
    btnWear1.data = wearFace(LookPart.body, !!this.shownRed(LookPart.body));
  }

  // ---- what the player does ----

  private composeWear(): void {
    const { slot, isRedSet } = this;
    if (!slot) return;
    const next = upgradeOf(slot);
    const inBag = pieceToWear(slot);
    const wanted = next ?? slot.equip;
    if (isRedSet && !next && !inBag && !isForgeableRed(slot))
      linkModel.doLinkTo(config.redEquipPart.get(slot.pos)?.access ?? 0);
    else if (equipModel.getWearLvl(rowOf(wanted)) > userModel.totalLvl)
      ui.showMsg(lanTxt.legendLevelLow, [levelOf(wanted)]);
    else if (inBag) purchase(1103).c_1130(inBag.index);
    else if (ComUtil.checkItemIsEnough([costOf(slot)])) this.forge(slot.pos);
  }
  private forge(pos: number): void {
    if (this.isRedSet) purchase(9522).c_1128(pos);
    else purchase(9522).c_1127(pos);
  }
  private forged(equipId: number): void {
    const isRed = config.equip.get(equipId)?.quality === Quality.red;
    ui.popup(LegendSuccView, { params: [Number(isRed), equipId] });
  }

  private onClkCost(): void {
    if (this.slot) showWaysTo(gridModel.getGridVo(costOf(this.slot)));
  }

  /** What is shown may be of a tier that has been upgraded since. */
  private toggleLook(part: number): void {
    const pos = part === LookPart.body ? Part.body : Part.weapon;
    const equipId = this.shownRed(part) || equipModel.myRedEquips[pos]!.equipId;
    shownLookModel.toggle(part, LookKind.equipment, equipId);
  }

  /** The red weapon and body that come next, or the highest suit within reach. */
  private preview(): void {
    const idOf = (pos: number): number => {
      const slot = this._legends.get(pos);
      return (slot?.nextEquip ?? slot?.equip)?.equipId ?? 0;
    };
    const { listed } = orangeSuit;
    const suit = listed.findLast(({ lv }) => lv <= userModel.totalLvl) ?? listed[0];
    const shown = this.isRedSet
      ? { weaponId: idOf(Part.weapon), clothId: idOf(Part.body) }
      : { suitId: suit?.id };
    ui.popup(RedEquipTipView, { params: [shown] });
  }
}

/** The page of the red set, whose parts open one by one. */
export class RedLegendView extends LegendView {
  protected override readonly isRedSet = true;
}

linkModel.register(Module.forge, { openView: LegendView });
linkModel.register(Module.redForge, { openView: RedLegendView });
