/*
 * Shows one set of equipment as a ring of cells with the details, price and action button of the
 * selected part. Opening picks the set, and from then on cells, red dots, worn pieces and costs
 * are all read through it, so the same page serves the hero's orange set, his red set and the
 * clones. A change of the set redraws the cells and then the selected part; a tap on a cell
 * redraws only the selection. The button upgrades, wears, forges or leads to another source,
 * depending on the slot.
 */
import { Module } from '#core/jumps/modules';
import type { Label } from '#engine';
import { ColorUtil, fill, lanTxt, observer, StringUtil } from '#pub';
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
import { LEGEND_FORGED } from './events.ts';
import { cloneSet, type ForgeSet, orangeSet, redSet } from './forgeSets.ts';
import { LEGEND_RED } from './LegendModel.ts';
import { LegendSuccView } from './LegendSuccView.ts';
import { wearFace } from './looks.ts';
import { orangeSuit } from './OrangeSuitModel.ts';
import { RedEquipTipView } from './RedEquipTipView.ts';
import { ResolveEquipView } from './ResolveEquipView.ts';
import { costOf, type Piece, pieceToWear, rowOf, type Slot, upgradeOf } from './slots.ts';
import { ESSENCES, Part, Quality } from './tables.ts';

const STARS = 9;

function writeInColour(label: Label, text: string, quality: number): void {
  label.text = text;
  label.textColor = ColorUtil.COLOR_NUM[quality]!;
}
/**
 * A row without a level text goes by its name instead.
 */
const levelOf = (piece: Piece): string => equipModel.getWearLvlStr(rowOf(piece)) || rowOf(piece).name;

/** Forges, upgrades and puts on the equipment of one set, part by part. */
export class LegendView extends View('LegendSkin') {
  /**
   * Read in `onOpen` and not during construction, so the value of a subclass is in place by then.
   */
  protected readonly ownSet: ForgeSet = orangeSet;
  /** The page's own set, or that of a clone. */
  private set = orangeSet;
  private _selectPos = 1;

  /**
   * Looked up afresh on every read, because the model clears its maps and fills them with new
   * slots at each update. A slot kept from an earlier draw may be out of date.
   */
  private get slot(): Slot | undefined {
    return this.set.slots.get(this._selectPos);
  }
  /**
   * The skin numbers its cells from 1 in the order of `EquipPosList`, not by part: the third part
   * of the list is `equip3`, whatever its own number. The cast only satisfies the type of the key.
   */
  private cellOf(pos: number): RoleEquipItemView {
    return this[`equip${(EquipPosList.indexOf(pos) + 1) as 1}`];
  }

  /** A clone's button names the clone, 1 to 3. */
  override onOpen(clone = 0): void {
    // Chosen before anything else, since the listeners, red keys and first selection below depend
    // on it. Clone 0 stands for the page's own set.
    const set = (this.set = clone ? cloneSet(clone) : this.ownSet);
    const { moduleId, parts, quality } = set;
    observer.on(set.changed, this.updateView, this);
    observer.on(LEGEND_FORGED, this.forged, this);
    observer.on(LOOK_CHANGED, this.updateWearState, this);
    for (const pos of EquipPosList) {
      const cell = this.cellOf(pos);
      // The first entry is the red key, the rest are the parameters that its check receives.
      const [redKey, ...redParams] = set.redOf(pos);
      cell.tag = pos;
      cell.clk(() => this.updateSelect(pos), this);
      this.bindRedCtrl(redKey, cell, ...redParams);
    }
    for (const cell of [this.curEquip, this.nextEquip])
      cell.clk(() => linkModel.linkItemTips(cell.gridVo), this);
    this.nextCost.clk(this.onClkCost, this);
    this.btnCompose.clk(() => void this.composeWear(), this);
    this.btnInfo.clk(this.preview, this);
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [moduleId] }), this);
    this.btnfj.clk(() => ui.popup(ResolveEquipView, { params: [quality, ESSENCES[quality]] }), this);
    this.btnWear0.clk(() => this.toggleLook(LookPart.weapon), this);
    this.btnWear1.clk(() => this.toggleLook(LookPart.body), this);
    this.btnfj.data = { name: lanTxt.k_2631, img: 'zb_cs_btn_zbfj_png' };
    this.btnInfo.data = { name: lanTxt.legendPreview, img: 'zb_btn_yl_png' };
    this.bindRedCtrl(LEGEND_RED.resolve, this.btnfj, quality);
    this.startView.setTotalNum(STARS);
    this.lblWearer.text = set.wearer;
    // Opens on the first part with a red dot, or else on the first part of the set.
    this._selectPos = parts.find((pos) => set.isRed(pos)) ?? parts[0] ?? 1;
    this.updateView();
  }

  // ---- the slots ----

  private updateView(): void {
    const { quality, parts, worn } = this.set;
    let combat = 0;
    for (const pos of EquipPosList) {
      const cell = this.cellOf(pos);
      // A better quality counts too, so a red piece worn in the orange set adds to the combat
      // value. An empty part has quality 0 and adds nothing.
      const hasQuality = (config.equip.get(worn[pos]?.equipId)?.quality ?? 0) >= quality;
      cell.visible = parts.includes(pos);
      if (!cell.visible) continue;
      Object.assign(cell, this.set.placeOf(pos));
      cell.setOrangeOrRedEquip(this.set.pieceAt(pos), pos, hasQuality);
      if (hasQuality) combat += equipModel.getMyEquipScoreByPos(worn[pos]);
    }
    this.combatView.setCombat(combat);
    this.updateSelect(this._selectPos);
  }

  // ---- the selected part ----

  private updateSelect(pos: number): void {
    // Must cope with a part that has no slot: the details, the button and the mark for the highest
    // tier are then hidden, and nothing further is drawn.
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
    // A piece without stars still shows the empty row of stars if its next tier has some.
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
    // There is no price at the highest tier, nor for a piece that can be neither upgraded nor
    // forged.
    this.costBox.visible = !slot.isMax && (!!next || this.set.canForge(slot));
    this.imgA.visible = !next && this.costBox.visible;
    this.curEquip.setOrangeOrRedEquip(equip, pos, true, false);
    this.nextEquip.setOrangeOrRedEquip(next ?? equip, pos, true, false);
    writeInColour(this.lblCurLvl, levelOf(equip), quality);
    writeInColour(this.lblNxtLvl, levelOf(next ?? equip), quality);
    // Only the gain is shown: a piece of 1200 with a next tier of 1500 reads 300.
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
    // A dot may also mean that a piece is waiting to be put on, which costs nothing. The price is
    // marked only if paying it is what the dot asks for.
    this.imgCostRed.visible = held >= cost.value && !pieceToWear(slot) && this.set.isRed(slot.pos);
  }

  private updateComposeStats(slot: Slot): void {
    const { btnCompose } = this;
    btnCompose.visible = !slot.isMax;
    btnCompose.label = this.verbOf(slot);
    btnCompose.showEffect = this.set.isRed(slot.pos);
    this.updateWearState();
  }
  /**
   * The order matters: an upgrade goes before a piece to wear, and that before forging. The last
   * label is left for the case in which `composeWear` follows a link.
   */
  private verbOf(slot: Slot): string {
    if (upgradeOf(slot)) return lanTxt.k_23;
    if (pieceToWear(slot)) return lanTxt.k_266;
    return this.set.canForge(slot) ? this.set.forgeLabel : lanTxt.k_267;
  }

  /**
   * The red piece that a part of the figure shows, 0 for none. The pieces of the normal set show without being asked.
   */
  private shownRed(part: number): number {
    const { weaponId, bodyId } = orangeSuit.getWearShowInfoByType(LookKind.equipment);
    const equipId = part === LookPart.body ? bodyId : weaponId;
    return config.equip.get(equipId)?.quality === Quality.red ? equipId : 0;
  }

  private updateWearState(): void {
    const { btnWear0, btnWear1 } = this;
    this.boxWear.visible = this.set.quality === Quality.red;
    btnWear0.visible = !!equipModel.myRedEquips[Part.weapon]?.equipId;
    btnWear1.visible = !!equipModel.myRedEquips[Part.body]?.equipId;
    // With the body button hidden, the weapon button moves into its place; otherwise it returns to
    // the top at 0.
    btnWear0.y = btnWear1.visible ? 0 : btnWear1.y;
    btnWear0.data = wearFace(LookPart.weapon, !!this.shownRed(LookPart.weapon));
    btnWear1.data = wearFace(LookPart.body, !!this.shownRed(LookPart.body));
  }

  // ---- what the player does ----

  private async composeWear(): Promise<void> {
    const { slot, set } = this;
    if (!slot) return;
    const next = upgradeOf(slot);
    const inBag = pieceToWear(slot);
    // The level check below applies to the piece that the player would end up with: the next tier
    // for an upgrade, otherwise the slot's own piece.
    const wanted = next ?? slot.equip;
    // The link comes first, as a piece that can't be obtained here needs no level check. The level
    // is tested before wearing and paying, so a piece that is too high is neither put on nor
    // forged.
    if (!next && !inBag && !set.canForge(slot))
      linkModel.doLinkTo(config.redEquipPart.get(slot.pos)?.access ?? 0);
    else if (equipModel.getWearLvl(rowOf(wanted)) > userModel.totalLvl)
      ui.showMsg(lanTxt.legendLevelLow, [levelOf(wanted)]);
    else if (inBag) {
      // An empty part counts as 0, so nothing is asked there. A piece of 900 over a worn one of
      // 1000 needs the player's consent; an equal score does not.
      const isWeaker = inBag.score < (set.worn[slot.pos]?.score ?? 0);
      if (!isWeaker || (await ui.ask(lanTxt.legendWearWeaker))) set.wear(inBag);
    } else if (ComUtil.checkItemIsEnough([costOf(slot)])) set.forge(slot.pos);
  }
  private forged(equipId: number): void {
    const { quality, pos } = rowOf({ equipId });
    ui.popup(LegendSuccView, { params: [Number(quality === Quality.red), equipId] });
    // The page may show another set by now, so the piece has to be in the bag as well.
    const isWorn = this.set.worn[pos]?.equipId === equipId;
    if (!isWorn && equipModel.getBagEquipInfoById(equipId)) ui.showMsg(lanTxt.legendIntoBag);
  }

  private onClkCost(): void {
    if (this.slot) showWaysTo(gridModel.getGridVo(costOf(this.slot)));
  }

  /** The figure may still show a lower tier of the piece, from before an upgrade. */
  private toggleLook(part: number): void {
    // The parts of the figure and the parts of the equipment are numbered separately, so one has
    // to be mapped to the other.
    const pos = part === LookPart.body ? Part.body : Part.weapon;
    // The assertion holds because `updateWearState` hides the button while the red set has no
    // piece on that part.
    const equipId = this.shownRed(part) || equipModel.myRedEquips[pos]!.equipId;
    shownLookModel.toggle(part, LookKind.equipment, equipId);
  }

  /** The red weapon and body that come next, or the highest suit within reach. */
  private preview(): void {
    const { slots, quality } = this.set;
    // The next tier if there is one, otherwise the slot's own piece, and 0 for a part without a
    // slot.
    const idOf = (pos: number): number => {
      const slot = slots.get(pos);
      return (slot?.nextEquip ?? slot?.equip)?.equipId ?? 0;
    };
    const { listed } = orangeSuit;
    // Relies on the suits being listed by ascending level. With suits at 30, 50 and 70, level 60
    // gives the one of 50, while level 20 reaches none and gets the first.
    const suit = listed.findLast(({ lv }) => lv <= userModel.totalLvl) ?? listed[0];
    const shown =
      quality === Quality.red
        ? { weaponId: idOf(Part.weapon), clothId: idOf(Part.body) }
        : { suitId: suit?.id };
    ui.popup(RedEquipTipView, { params: [shown] });
  }
}

/**
 * The same page with the red set as its own; opened with a clone's number, it would show that
 * clone's set like its parent.
 */
export class RedLegendView extends LegendView {
  protected override readonly ownSet = redSet;
}

linkModel.register(Module.forge, { openView: LegendView });
linkModel.register(Module.redForge, { openView: RedLegendView });
