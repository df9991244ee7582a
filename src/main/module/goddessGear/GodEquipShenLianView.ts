/*
 * Lets the player pick a quality, then a piece of it, and pay for one refining step. The quality
 * list decides what the piece list holds, and the selected piece decides everything that `draw`
 * shows. Changes of the equipment rebuild the piece list and look for the selected piece again,
 * while changes of items or currency only redraw. The answer to a step arrives as an event that
 * plays the effects.
 */
import { Ev } from '#engine';
import { fill, lanTxt, MovieClip, observer, purchase } from '#pub';
import type { GridItemView } from '#common/cells/GridItemView';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GODDESS_CHANGED } from '#module/goddess/events';
import { showMaterials } from './equipCells.ts';
import { EQUIP_REFINED, GODDESS_EQUIPS_CHANGED } from './events.ts';
import { inLine } from './gearTexts.ts';
import { cellOf, godEquipModel, type OwnedEquip } from './GodEquipModel.ts';
import type { GodEquipRefineRow } from './tables.ts';

type Place = Pick<OwnedEquip, 'godId' | 'place'>;

const ORIGIN = { x: 0, y: 0 };
/**
 * Worn pieces come first, so one of them is preselected by default if there is one.
 */
const allPieces = (): OwnedEquip[] => [...godEquipModel.worn, ...godEquipModel.stored];
/**
 * The place alone is not enough, since a slot and a position in the store can have the same
 * number. Without `at` nothing matches.
 */
const isAt = (piece: Place, at?: Place): boolean => piece.godId === at?.godId && piece.place === at.place;
/** The index of the piece in a new list: it may have been refined or moved meanwhile. */
function indexAmong(pieces: readonly OwnedEquip[], piece?: OwnedEquip): number {
  // First the same kind at the same place is tried, which finds a piece whose progress has
  // changed. Otherwise the same kind with the same progress is taken: a piece at store place 4
  // that moved to 3 is found this way. The result is -1 if neither fits.
  const isKind = ({ id }: OwnedEquip) => id === piece?.id;
  const same = pieces.findIndex((one) => isKind(one) && isAt(one, piece));
  return same >= 0 ? same : pieces.findIndex((one) => isKind(one) && one.godProgress === piece?.godProgress);
}
/**
 * Steps are looked up by the progress they lead to: a piece at 3 gets row 4. At the top there is
 * no such row, so the result is undefined.
 */
const nextStep = (piece?: OwnedEquip): GodEquipRefineRow | undefined =>
  piece && config.goddessEquipRefine?.get(piece.godProgress + 1);

/** Shows a piece in a cell, with its refining progress in the place of a count. */
export function showRefined(
  cell: GridItemView,
  { id, godProgress }: Pick<OwnedEquip, 'id' | 'godProgress'>,
): void {
  cell.setData(cellOf({ id, godProgress }));
  cell.boxCount.visible = godProgress > 0;
  cell.lblCount.text = `+${godProgress}`;
}

export class GodEquipShenLianGridRender extends Row('GodEquipShenLianGridRenderSkin')<OwnedEquip> {
  protected override dataChanged(): void {
    showRefined(this.gridItem, this.data);
    this.img_dress.visible = this.data.godId > 0;
  }
}

/**
 * Here the player refines worn and stored pieces. A step may fail. With parameters, the piece in that slot is selected.
 */
export class GodEquipShenLianView extends View('GodEquipShenLianSkin') {
  override onOpen(godId = 0, place = 0): void {
    const pieces = allPieces();
    // The test of `godId` is needed because the defaults 0 and 0 would otherwise match the first
    // stored piece.
    const first = pieces.find((piece) => isAt(piece, { godId, place }) && godId) ?? pieces[0];
    const { qualityColors } = godEquipModel;
    // `indexOf` gives -1 when there is no piece at all, and the first entry is used then.
    const at = Math.max(0, qualityColors.indexOf(first?.row.quality ?? 0));
    this.list_quality.setDataArr(
      qualityColors.map((quality) => ({ quality })),
      at,
    );
    this.showPieces(first);
    // Called without arguments so that the tap event is not taken for a selected piece. A new
    // quality starts at its first piece.
    this.list_quality.on(Ev.ITEM_TAP, () => this.showPieces(), this);
    this.list_items.on(Ev.ITEM_TAP, this.draw, this);
    this.btn_shenLian.clk(this.refine, this);
    for (const event of [GODDESS_EQUIPS_CHANGED, GODDESS_CHANGED])
      observer.on(event, () => this.showPieces(this.list_items.selectedItem), this);
    for (const event of [ITEMS_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.draw, this);
    observer.on(EQUIP_REFINED, this.showResult, this);
  }

  private showPieces(selected?: OwnedEquip): void {
    const pieces = allPieces().filter(({ row }) => row.quality === this.list_quality.selectedItem?.quality);
    // The old selection comes from an earlier list, so its index cannot be reused. If the piece is
    // gone, the first one is selected.
    this.list_items.setDataArr(pieces, Math.max(0, indexAmong(pieces, selected)));
    this.group_none.visible = !pieces.length;
    this.draw();
  }

  private draw(): void {
    const piece = this.list_items.selectedItem;
    const next = nextStep(piece);
    this.group_piece.visible = this.btn_shenLian.visible = !!piece;
    this.lbl_choose.visible = !piece;
    this.group_successRate.visible = !!next;
    showMaterials([this.item0, this.item1, this.item2, this.item3], next?.cost ?? []);
    this.btn_shenLian.showEffect = !!next && ComUtil.checkItemIsEnough(next.cost, false);
    // What follows needs a piece. Without one, the group was already hidden above.
    if (!piece) return;
    const { id, row, godProgress } = piece;
    // At the top there is no next step, so both cells and both texts use the current progress.
    const then = next?.id ?? godProgress;
    showRefined(this.shiLianFromItem, piece);
    showRefined(this.shiLianToItem, { id, godProgress: then });
    this.lbl_shenLianProgress.textFlow = fill(lanTxt.gearProgress, godProgress, godEquipModel.maxProgress);
    this.lbl_successRate.text = `${next?.rate ?? 0}%`;
    this.lbl_des.textFlow = fill(lanTxt.gearRefinedNow, inLine(godEquipModel.refineProps(row, godProgress)));
    this.lbl_activieDes.textFlow = fill(
      next ? lanTxt.gearRefinedNext : lanTxt.gearRefinedTop,
      inLine(godEquipModel.refineProps(row, then)),
    );
  }

  /**
   * A worn piece is named by its slot and can be refined at any time. A stored one is named by its
   * place in the store, so nothing is sent while places may be moving.
   */
  private refine(): void {
    const piece = this.list_items.selectedItem;
    const next = nextStep(piece);
    if (!piece || !next) ui.showMsg(lanTxt.gearRefinedTop);
    else if (ComUtil.checkItemIsEnough(next.cost) && (piece.godId || !godEquipModel.arePlacesMoving))
      purchase(1537).c_1528(piece.godId, piece.place);
  }

  /**
   * Only plays effects and a message. The new progress appears when the events for changed
   * equipment rebuild the list.
   */
  private showResult(success: boolean): void {
    ui.showMsg(success ? lanTxt.gearRefineDone : lanTxt.gearRefineFailed);
    MovieClip.playViewMc({ contianer: this.group_effectBall, playTp: 'tujian_jihuo', pos: ORIGIN });
    if (success)
      MovieClip.playViewMc({ contianer: this.group_effectStars, playTp: 'us_shengji', pos: ORIGIN });
  }
}
