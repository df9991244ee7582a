/*
 * Lists the jewelry that a goddess can get for one slot, from the bag and from other goddesses,
 * and asks the server to put on the chosen piece. The view turns worn and spare pieces into rows
 * of one shape, and each row draws itself from the ids in it. A tap sends the request from the
 * row, which then posts an event that closes the popup. Nothing is changed locally: the worn
 * pieces change only with the server's answer.
 */
import { type ComponentProps, Ev, type KindOf } from '#engine';
import { lanTxt, observer, request } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { common, config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { JEWELRY_CHANGED, JEWELRY_REQUESTED, WORN_JEWELRY_CHANGED } from './events.ts';
import { GearPopup, showPiece } from './GearPopup.ts';
import { godDessJewelryModel } from './GodDessJewelryModel.ts';
import { godJewelryItemModel } from './GodJewelryItemModel.ts';
import type { JewelryRow } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    GodDessJewelryReplaceRender: KindOf<GodDessJewelryReplaceRender, ComponentProps>;
  }
}

/** The global constant with the modules that give jewelry. */
const WAYS = 6206;
/** Pieces that another goddess wears come before those in the bag. */
const WORN_ORDER = 10_000;

/**
 * What separates the three cases is `godId`: missing for a spare piece, equal to `curGodId` for
 * her own, and different for one that another goddess wears.
 */
interface ReplaceRow {
  /** The goddess who wears the piece; missing for one in the bag. */
  readonly godId?: number;
  readonly equipId: number;
  readonly order: number;
  /** The goddess for whom the player selects jewelry. */
  readonly curGodId: number;
}

/**
 * Quality decides before id as long as ids lie less than 1000 apart: quality 5 with id 12 gives
 * 5012, ahead of quality 4 with id 40, which gives 4040.
 */
const orderOf = ({ quality, id }: JewelryRow): number => 1000 * quality + id;
/**
 * Counts the attributes for the hero and for the goddess. The model's `getCombat` counts just the
 * hero's, so the piece with the highest number shown here need not be the one that `betterPiece`
 * picks.
 */
export const wholePowerOf = ({ prop, goddessProp }: JewelryRow): number =>
  PropUtil.getCombat(prop) + PropUtil.getCombat(goddessProp);

/** A piece that the goddess could wear, or wears. */
export class GodDessJewelryReplaceRender extends Row('GodDessJewelryReplaceRenderSkin')<ReplaceRow> {
  override onToStage(): void {
    this.btn_repleace.clk(this.putOn, this);
  }

  protected override dataChanged(): void {
    // Without data or with an unknown id the row stays as it was last drawn.
    const row = config.goddessJewelry.get(this.data?.equipId);
    if (!row) return;
    const { godId, curGodId } = this.data;
    const isHers = godId === curGodId;
    showPiece(this, row, godId);
    this.img_bg.source = isHers ? 'tl_zb_bg03_png' : 'tl_zb_bg_png';
    this.lbl_zplus.text = lanTxt.k_1716 + wholePowerOf(row);
    this.lbl_curEquip.visible = isHers;
    this.btn_repleace.visible = !isHers;
    this.btn_repleace.label = godId ? lanTxt.k_19 : lanTxt.k_266;
  }

  /**
   * For a piece on another goddess the request names her and the slot, not the piece. For one from
   * the bag it carries lists of slots and ids, here with one entry each.
   */
  private putOn(): void {
    const { godId, curGodId, equipId } = this.data;
    const { pos } = config.goddessJewelry.get(equipId)!;
    const isSent = godId
      ? request(1412).c_1414(curGodId, pos, godId)
      : request(1412).c_1411(curGodId, [pos], [equipId]);
    // If an earlier request still waits for its answer, nothing is sent: the popup stays open for another tap.
    if (isSent) observer.post(JEWELRY_REQUESTED);
  }
}

/** A module that gives jewelry. */
export class GodDessJewelryGetRender extends Row('GodDessJewelryGetRenderSkin')<number> {
  protected override dataChanged(): void {
    this.btnWay.data = { moduleId: this.data };
  }
}

/** The jewelry for one slot of a goddess: `params: [goddessId, slot]`. */
export class GodDessJewelryReplaceView extends View('GodDessJewelryReplaceSkin', GearPopup) {
  protected readonly changes = [JEWELRY_CHANGED, WORN_JEWELRY_CHANGED];
  protected readonly list = this.list_item;
  protected readonly emptyMark = this.group_none;

  override onCreate(): void {
    // The constant holds module ids separated by commas. Those without an entry in the link model
    // are left out, as a tap on them could lead nowhere.
    const ways = common(WAYS).split(',').map(Number);
    this.list_getway.setDataArr(ways.filter((id) => linkModel.getEntry(id)));
  }

  /**
   * A row doesn't know its popup, so the event is what tells the popup that a request has gone
   * out.
   */
  override onOpen(godId = 0, pos = 1): void {
    super.onOpen(godId, pos);
    observer.on(JEWELRY_REQUESTED, () => this.close(), this);
    this.list_getway.on(Ev.ITEM_TAP, ({ data }) => this.follow(data.item), this);
  }

  private follow(moduleId: number): void {
    linkModel.doLinkTo(moduleId);
    this.close();
  }

  /**
   * Equal `godId` and `curGodId` make the row draw itself as hers, without a button. The order of
   * 0 has no effect, as this row isn't among the sorted ones. Undefined, for an empty slot, puts
   * the popup into its `free` state.
   */
  protected ownRow(): ReplaceRow | undefined {
    const { godId } = this;
    const row = godDessJewelryModel.wornAt(godId, this.pos);
    return row && { godId, curGodId: godId, equipId: row.id, order: 0 };
  }
  /**
   * `otherGodIds` leaves out the goddess herself, so her own piece, shown on top, doesn't appear
   * again in the list.
   */
  protected wornRows(): ReplaceRow[] {
    return this.otherGodIds.flatMap((godId) => {
      const row = godDessJewelryModel.wornAt(godId, this.pos);
      return row ? { godId, curGodId: this.godId, equipId: row.id, order: WORN_ORDER + orderOf(row) } : [];
    });
  }
  protected spareRows(): ReplaceRow[] {
    return godJewelryItemModel.items.flatMap(({ itemId, itemNum }) => {
      const row = config.goddessJewelry.get(itemId);
      if (row?.pos !== this.pos) return [];
      // A stack is spread into single rows: an `itemNum` of 3 gives three equal rows, each with
      // its own button.
      return Array.from({ length: itemNum }, () => ({
        curGodId: this.godId,
        equipId: itemId,
        order: orderOf(row),
      }));
    });
  }
  protected override shownRows(): ReplaceRow[] {
    return [...this.spareRows(), ...this.wornRows()].sort((a, b) => b.order - a.order);
  }
}
