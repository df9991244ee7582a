/*
 * Shows where the player can get jewelry for one slot of a goddess: the pieces that fit, and for
 * the selected piece the holy land stages and composing. Opening the popup sorts the pieces by
 * power and selects one, and the selected index then decides which ways are listed. A tap on a way
 * either sweeps the stage at once or closes the popup and leads to another view. The small stage
 * checks at the top are shared by the marks, the labels and the taps.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { lanTxt, observer } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { costs } from '#core/items/costs';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config, tableOf } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { HOLY_LAND_CHANGED } from '#module/holyLand/events';
import { JEWELRY_CHANGED } from './events.ts';
import { showName } from './gearTexts.ts';
import type { TypeSection } from '#module/holyLand/TypeSection';
import { gearAsks, type HolyLandStage } from './goddessGearAsks.ts';
import { godDessJewelryModel } from './GodDessJewelryModel.ts';
import { godJewelryItemModel, type StageRow } from './GodJewelryItemModel.ts';
import type { JewelryRow } from './tables.ts';

interface Way {
  readonly isCompose: boolean;
  /** The stage of the holy land; for composing, the piece. */
  readonly copyId: number;
  /** The goddess and the slot that need the piece. */
  readonly from?: readonly [godId: number, pos: number];
}

const triesLeft = (stage: HolyLandStage): number => stage.totalChallengeNum - stage.challengeTimes;
const canTry = (stage?: HolyLandStage): boolean =>
  !!stage && triesLeft(stage) >= 0 && gearAsks.hasChallengePoints();
const canSweep = (stage?: HolyLandStage): boolean => canTry(stage) && stage!.canShowSweep;
/**
 * Passes `showMsg` to both checks: drawing uses the default `false`, a tap passes `true`. The
 * stage is asked only if the module itself is open, and a missing stage counts as closed.
 */
const isOpen = (stage: HolyLandStage | undefined, showMsg = false): stage is HolyLandStage =>
  ModuleOpenUtil.checkModuleOpenById(Module.holyLand, showMsg) && !!stage?.getActive(showMsg);

/** A way to a piece of jewelry: composing it, or a stage of the holy land. */
export class GodEquipLinkRender extends Row('GodEquipLinkRenderSkin')<Way> {
  override onToStage(): void {
    this.btnLink.clk(this.follow, this);
    // Each row redraws itself when the holy land changes, because the popup then refills only its
    // list of pieces.
    observer.on(HOLY_LAND_CHANGED, this.dataChanged, this);
  }
  override destroy(): void {
    this.btnLink.showEffect = false;
  }

  protected override dataChanged(): void {
    const { isCompose, copyId } = this.data;
    const { btnLink } = this;
    this.boxCompose.visible = isCompose;
    this.boxHoly.visible = !isCompose;
    // For composing, `copyId` is a piece, so this branch must return before the id is used to look
    // up a stage.
    if (isCompose) {
      this.img_icon.data = { moduleId: Module.compose };
      btnLink.label = lanTxt.k_284;
      btnLink.showEffect = true;
      return;
    }
    const row = tableOf('zodiac')?.get(copyId) as StageRow | undefined;
    const stage = gearAsks.holyLandStage(copyId);
    this.lblTips.text = row?.pointName;
    this.lstItem.setDataArr(costs(row?.rewardShow));
    // Sweeping takes precedence over entering an open stage. The last label is left for a stage
    // that is closed or not found.
    btnLink.label = canSweep(stage) ? lanTxt.k_285 : isOpen(stage) ? lanTxt.k_284 : lanTxt.k_288;
    btnLink.showEffect = isOpen(stage) && canTry(stage);
  }

  private follow(): void {
    const { isCompose, copyId, from } = this.data;
    if (isCompose) {
      ui.closeByName(GodEquipLinkView);
      linkModel.doLinkTo(Module.compose, false, [copyId]);
      return;
    }
    const stage = gearAsks.holyLandStage(copyId);
    if (!isOpen(stage, true)) return;
    // A sweep starts from here and leaves the popup open. The steps after it run only for an open
    // stage that the player has to enter.
    if (canSweep(stage)) return stage.challenge(true);
    if (from) gearAsks.leavesFromSlot(...from);
    ui.closeByName(GodEquipLinkView);
    openNamed('HolyLandSectionView', { params: [stage as TypeSection] });
  }
}

interface SlotPiece {
  readonly row: JewelryRow;
  readonly godId: number;
}

/**
 * A piece that fits the slot. Marks tell whether its stage is locked or can be swept, and whether it lies in the bag.
 */
export class GodEquipLinkItemRender extends Row('GodEquipLinkItemSkin')<SlotPiece> {
  protected override dataChanged(): void {
    const { row, godId } = this.data;
    const held = godJewelryItemModel.getItemCountById(row.id);
    const landId = godJewelryItemModel.getAccessStage(row.id);
    const stage = landId ? gearAsks.holyLandStage(landId) : undefined;
    this.imgBg.source = ResNameUtil.getItemColorById(row.quality);
    this.imgEquip.source = ResNameUtil.getItemIconByIcon(row.icon);
    this.imgChip.source = ResNameUtil.getItemChipByIcon(row.subscriptIcon);
    // A piece without a stage id gets no lock. If there is an id but no stage is found for it, the
    // piece counts as locked.
    this.imgEquipLock.visible = this.imgWord.visible = !!landId && !isOpen(stage);
    this.imgWipe.visible = isOpen(stage) && canSweep(stage);
    // This compares row objects, not ids, so the mark appears only if `betterPiece` returns the
    // very row that the list holds.
    this.imgCanEquip.visible = godDessJewelryModel.betterPiece(godId, row.pos) === row;
    // With a stage, the text shows the tries: 5 in total with 2 used gives `3/5`. Without a stage
    // it shows the count in the bag, or nothing when that is 0.
    this.lblLink.text = stage ? `${triesLeft(stage)}/${stage.totalChallengeNum}` : held || '';
    showName(this.lblName, row);
  }
}

/** The ways to the jewelry for one slot: `params: [goddessId, slot]`. The next better piece is selected first. */
export class GodEquipLinkView extends View('GodEquipLinkSkin') {
  /**
   * Kept in the order of the list on screen, the weakest first, because the list's selected index
   * is used to look up a piece here.
   */
  private pieces: SlotPiece[] = [];

  override onOpen(godId = 0, pos = 1): void {
    const powerOf = (row?: JewelryRow) => godDessJewelryModel.getCombat(row);
    const worn = powerOf(godDessJewelryModel.wornAt(godId, pos));
    // `toSorted` makes a new array, so the one from the config table keeps its order.
    const rows = (config.goddessJewelry.getCfgListByProp('pos', pos) ?? []).toSorted(
      (a, b) => powerOf(a) - powerOf(b),
    );
    // As the rows ascend, the first stronger one is the next step up: powers 100, 200 and 300 with
    // 200 worn give index 2. With 300 worn the result is -1, and the last row, the strongest, is
    // selected instead.
    const better = rows.findIndex((row) => powerOf(row) > worn);
    this.pieces = rows.map((row) => ({ row, godId }));
    this.lbl_slot.text = godDessJewelryModel.getEquipPosByName(pos);
    this.list_pieces.setDataArr(this.pieces, better < 0 ? rows.length - 1 : better);
    this.list_pieces.on(Ev.ITEM_TAP, this.showWays, this);
    for (const event of [JEWELRY_CHANGED, HOLY_LAND_CHANGED]) observer.on(event, this.draw, this);
    // Must follow `setDataArr`, since it reads the selected index of the list.
    this.showWays();
  }

  /**
   * Hands over the same array and index again, so the marks and counts are renewed while the
   * player's selection stays.
   */
  private draw(): void {
    this.list_pieces.setDataArr(this.pieces, this.list_pieces.selectedIndex);
  }

  private showWays(): void {
    const selected = this.pieces[this.list_pieces.selectedIndex];
    const ways = selected ? waysTo(selected) : [];
    this.list_ways.setDataArr(ways);
    this.lbl_none.visible = !ways.length;
  }
}

/**
 * Lists the stages first and composing last, and composing only if `linkModel` has an entry for
 * it. Only the stages carry `from`.
 */
function waysTo({ row: { id, pos }, godId }: SlotPiece): Way[] {
  const from = [godId, pos] as const;
  const stages = godJewelryItemModel.stagesOf(id).map((copyId) => ({ isCompose: false, copyId, from }));
  return linkModel.getEntry(Module.compose) ? [...stages, { isCompose: true, copyId: id }] : stages;
}
