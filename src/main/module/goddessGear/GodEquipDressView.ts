import type { ComponentProps, KindOf } from '#engine';
import { ColorUtil, fill, lanTxt, purchase, request } from '#pub';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { GODDESS_CHANGED } from '#module/goddess/events';
import { goddessModel } from '#module/goddess/GoddessModel';
import { EQUIP_WANTED, GODDESS_EQUIPS_CHANGED } from './events.ts';
import { GearPopup, showPiece } from './GearPopup.ts';
import { cellOf, godEquipModel, type OwnedEquip } from './GodEquipModel.ts';

declare module '#engine' {
  interface Kinds {
    GodEquipDressRender: KindOf<GodEquipDressRender, ComponentProps>;
  }
}

interface WearRow {
  /** The goddess for whom the player selects equipment. */
  readonly godId: number;
  readonly equipId: number;
  readonly godProgress: number;
  readonly pos: number;
  /** The goddess who wears the piece. */
  readonly replaceGodId?: number;
  /** Whether `godId` herself wears it. */
  readonly isMine?: boolean;
  /** The place of a piece in the store that no goddess wears. */
  readonly bagIndex?: number;
}

/** A piece of equipment that the goddess could wear, or wears. */
export class GodEquipDressRender extends Row('GodEquipDressRenderSkin')<WearRow> {
  override onToStage(): void {
    this.btn_repleace.clk(() => this.post(EQUIP_WANTED, this.data, true), this);
  }

  protected override dataChanged(): void {
    const row = config.goddessEquip.get(this.data?.equipId);
    if (!row) return;
    const { godId, replaceGodId, isMine, godProgress } = this.data;
    const isTooLow = (goddessModel.getGoddessByID(godId)?.level ?? 0) < row.limit;
    showPiece(this, row, replaceGodId, cellOf({ id: row.id, godProgress }));
    this.img_bg.source = isMine ? 'tl_zb_bg03_png' : 'tl_zb_bg_png';
    this.lbl_zplus.textFlow = fill(lanTxt.k_2949, godEquipModel.getPower(row));
    this.lbl_curEquip.visible = isTooLow || !!isMine;
    this.lbl_curEquip.textColor = isTooLow ? ColorUtil.ORANGE : ColorUtil.GREEN;
    this.lbl_curEquip.textFlow = fill(isTooLow ? lanTxt.k_2948 : lanTxt.k_2947, row.limit);
    this.btn_repleace.visible = !isTooLow && !isMine;
    this.btn_repleace.label = replaceGodId ? lanTxt.k_19 : lanTxt.k_266;
  }
}

/** The equipment for one slot of a goddess: `params: [goddessId, slot]`. */
export class GodEquipDressView extends View('GodEquipDressSkin', GearPopup) {
  /** After these events, pieces may also have other places in the store. */
  protected readonly changes = [GODDESS_EQUIPS_CHANGED, GODDESS_CHANGED];
  protected readonly list = this.list_item;
  protected readonly emptyMark = this.group_none;

  override onOpen(godId = 0, pos = 1): void {
    super.onOpen(godId, pos);
    this.on(EQUIP_WANTED, this.putOn, this);
  }

  private putOn({ data }: { data?: unknown }): void {
    const { godId, pos, replaceGodId, bagIndex = 0 } = data as WearRow;
    const isSent = replaceGodId
      ? request(1403).c_1530(godId, pos, replaceGodId, pos)
      : !godEquipModel.arePlacesMoving && purchase(1526).c_1525(godId, pos, bagIndex);
    // If an earlier request still waits for its answer, nothing is sent: the popup stays open for another tap.
    if (isSent) this.close();
  }

  protected ownRow(): WearRow | undefined {
    const own = godEquipModel.worn.find(({ godId, place }) => godId === this.godId && place === this.pos);
    return own && this.rowOf(own);
  }
  protected wornRows(): WearRow[] {
    return this.offered(godEquipModel.worn.filter(({ godId }) => godId !== this.godId));
  }
  protected spareRows(): WearRow[] {
    return this.offered(godEquipModel.stored);
  }

  private offered(pieces: readonly OwnedEquip[]): WearRow[] {
    return pieces
      .filter(({ row: { pos, IDlimit } }) => pos === this.pos && (!IDlimit || IDlimit === this.godId))
      .map((piece) => this.rowOf(piece));
  }
  private rowOf({ id, godProgress, godId: wearer, place }: OwnedEquip): WearRow {
    const { godId, pos } = this;
    const where = wearer ? { replaceGodId: wearer, isMine: wearer === godId } : { bagIndex: place };
    return { godId, pos, equipId: id, godProgress, ...where };
  }
}
