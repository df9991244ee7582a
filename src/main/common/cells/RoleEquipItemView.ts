/*
 * Draws one equipment slot over an inner item cell, `itemBase`. A setter calls `begin` before it
 * fills the cell, which hides the optional overlays and clears the grey filters that another
 * setter may have left. It then fills the cell through `show` or `showEmpty`, and only afterwards
 * turns on the overlays or filters of its own. Forge levels, refine stages and suit states aren't
 * kept here: they are asked of `equipCellAsks` at each call, so a setter has to run again to show
 * a change.
 */
import { ColorUtil, lanTxt, MovieClip, TypeUtil } from '#pub';
import type { PlayerEquipInfo } from '#protocol/equip';
import { equipModel } from '#core/items/EquipModel';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { equipCellAsks } from './equipCellAsks.ts';

/**
 * Only the id is required, so a piece that nobody wears can be shown as `{ equipId }`.
 */
type Piece = Pick<PlayerEquipInfo, 'equipId'> & Partial<PlayerEquipInfo>;

/** A place of the holy grace. */
export interface GraceEntry {
  /** The piece that is worn in this place, if any. */
  readonly info?: unknown;
  readonly itemCfg: {
    readonly id: number;
    readonly quality: number;
    readonly icon?: string | number;
    readonly subscriptIcon?: string | number;
  };
  readonly cfg: { readonly equipPart: number };
}

/** Kinds of `setStrengEquip`; any other one shows the strengthening. */
const Plate = { bare: 2, soul: 3 } as const;
const PlateColour = { bare: 0xeedea3, soul: 0xffaa00, strengthen: 0x6eb84a } as const;
const GRACE_CHIP = { left: 0, right: NaN, scale: 0.8 };

/** An equipment slot with the piece worn in it, or with the slot's sign. Each screen has its own setter. */
export class RoleEquipItemView extends View('RoleEquipItemSkin') {
  /** For the screen's own use. */
  tag = 0;
  pos = 0;
  abyssInfo: unknown = null;
  private equipId = 0;

  /** The cell's record of the piece that it showed last. */
  get gridVo(): GridVo | undefined {
    // Looked up by the id alone, without the worn piece's own record that `show` may have passed
    // on. An id of 0 means that no piece has been shown; emptying the slot later keeps the last
    // id.
    return this.equipId ? gridModel.getGridVo(this.equipId) : undefined;
  }
  override destroy(): void {
    this.equipId = this.pos = 0;
    this.abyssInfo = this.filters = null;
  }

  // ---- the screens' setters ----

  setRoleEquip(worn: Piece | null | undefined, pos?: number): void {
    this.begin();
    this.show(worn, pos, true, true);
  }

  /**
   * The place in the worn piece's record wins over `pos`: with `worn.pos` 3 and `pos` 5, the forge
   * of 3 is asked. Without forge data the plate reads "+0", while the bare kind writes a plus sign
   * with no number.
   */
  setStrengEquip(worn: Piece | null | undefined, pos: number, kind = 1): void {
    const { lblStreng } = this;
    const forge = equipCellAsks.forgeOf(worn?.pos ?? pos);
    this.begin();
    this.show(worn, pos, true, false);
    this.boxStreng.visible = true;
    const write = (level: number | '', colour: number): void => {
      lblStreng.text = `+${level}`;
      lblStreng.textColor = colour;
    };
    if (kind === Plate.bare) write('', PlateColour.bare);
    else if (kind === Plate.soul) write(forge?.soulInjectLevel ?? 0, PlateColour.soul);
    else write(forge?.strengthenLevel ?? 0, PlateColour.strengthen);
  }

  /**
   * The slot's sign is drawn first and is covered by the item's frame and icon only if a piece is
   * worn. The badge shows either way, grey while the place is empty, and the id is kept in both
   * cases, so `gridVo` can describe a piece not yet worn.
   */
  setShengEnEquip({ info, itemCfg, cfg }: GraceEntry): void {
    const { imgBg, imgIcon, imgChip } = this.itemBase;
    this.begin();
    this.showEmpty(cfg.equipPart);
    this.equipId = itemCfg.id;
    if (info) {
      imgBg.source = ResNameUtil.getItemColorById(itemCfg.quality);
      imgIcon.source = ResNameUtil.getItemIconByIcon(itemCfg.icon);
    }
    Object.assign(imgChip, GRACE_CHIP);
    imgChip.source = `se_${itemCfg.subscriptIcon}_png`;
    imgChip.filters = info ? null : ColorUtil.FILTER_GRAY;
  }

  /**
   * A piece that isn't owned is passed on as null and leaves just the slot's sign. `withFlags`
   * switches level and name together.
   */
  setOrangeOrRedEquip(piece: Piece | null | undefined, pos: number, owned: boolean, withFlags = true): void {
    this.begin();
    this.show(owned ? piece : null, pos, withFlags, withFlags);
  }

  setRefineEquip(pos: number): void {
    this.begin();
    this.show(equipModel.showMyEquips[pos], pos, false, false);
    this.boxStage.visible = true;
    this.fntStage.text = `${equipCellAsks.refineStage(pos)}j`;
  }

  /**
   * Three states: an active piece is coloured, without lock or caption; one that can be activated
   * is grey with a red dot and a green caption; any other is grey with a red caption. The filter
   * and the dot must be set after `begin`, which clears both.
   */
  setOrangeSuitInfo(equipId: number, suit: number, part: number): void {
    const { itemBase, lblSuit } = this;
    const isActive = equipCellAsks.isSuitPieceActive(suit, part);
    const isReady = equipCellAsks.canActivateSuitPiece(suit, part);
    this.begin();
    this.show({ equipId }, undefined, true, isActive);
    itemBase.qualityAni(config.equip.get(equipId)?.quality ?? 0, isActive);
    // Only the cell turns grey: the dot and the caption keep their colours.
    itemBase.filters = isActive ? null : ColorUtil.FILTER_GRAY;
    this.imgRed.visible = isReady;
    this.boxSuit.visible = this.imgSuitLock.visible = !isActive;
    lblSuit.text = isActive ? '' : isReady ? lanTxt.k_2512 : lanTxt.k_2511;
    lblSuit.textColor = isReady ? ColorUtil.GREEN : ColorUtil.RED;
  }
  playOrangeSuitMc(): void {
    this.imgSuitLock.visible = false;
    MovieClip.playViewMc({ contianer: this.boxMc, playTp: 'cs_suo', pos: { x: 0, y: 0 } });
  }

  // ---- what they share ----

  private begin(): void {
    const { itemBase, imgRed, boxSuit, boxStage, boxStreng, imgSelect } = this;
    for (const part of [imgRed, boxSuit, boxStage, boxStreng, imgSelect]) part.visible = false;
    this.filters = itemBase.filters = itemBase.imgChip.filters = null;
  }

  private show(
    piece: Piece | null | undefined,
    pos: number | undefined,
    level: boolean,
    name: boolean,
  ): void {
    if (!piece?.equipId) return this.showEmpty(pos);
    // A full record is handed over whole; anything less is looked up by its id.
    const key = TypeUtil.isPlayerEquipInfo(piece) ? (piece as PlayerEquipInfo) : piece.equipId;
    this.equipId = piece.equipId;
    this.itemBase.setData(gridModel.getGridVo(key, level, name, false));
  }
  /** Shows the sign of the part; without `pos` the picture stays as it is. */
  private showEmpty(pos?: number): void {
    const { itemBase } = this;
    // Read before `setEmpty`, so that the picture can be put back when no `pos` is given. A `pos`
    // of 0 counts as none too.
    const { source } = itemBase.imgIcon;
    itemBase.setEmpty();
    itemBase.imgIcon.source = pos ? ResNameUtil.getEquipTypeIconByPos(pos) : source;
  }
}
