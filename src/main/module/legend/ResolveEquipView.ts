/*
 * Lists the pieces of one quality and lets the player resolve them one by one. The page gathers
 * the pieces from the bag and, on request, the worn orange ones; each row shows one piece with its
 * return and sends the message for it. The rows do not change the list themselves: it is built
 * again when the equipment events arrive. Bag pieces and worn ones are told apart by the `equip`
 * property throughout.
 */
import { Ev } from '#engine';
import { ColorUtil, fill, lanTxt, observer, purchase } from '#pub';
import type { EquipBoxInfo, PlayerEquipInfo } from '#protocol/equip';
import { EQUIP_CHANGED, ITEMS_CHANGED } from '#core/events';
import { playShops } from '#common/tips/getWay/jumpForItem';
import { equipModel } from '#core/items/EquipModel';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { BRIEF, Surprise } from '#core/util/Surprise';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { HERO, roleModel } from '#module/role/RoleModel';
import { EQUIP_RESOLVED } from './events.ts';
import { rowOf } from './slots.ts';
import { Quality } from './tables.ts';

/** A piece that the hero (type 0) or one of his clones wears. */
interface WornPiece {
  readonly type: number;
  readonly equip: PlayerEquipInfo;
}
type Resolvable = EquipBoxInfo | WornPiece;

/**
 * Each piece is paired with its wearer's type, which the row needs both for its label and for the
 * message.
 */
const wornOrange = (): WornPiece[] =>
  roleModel.typeList.flatMap((type) =>
    Object.values(roleModel.getEquipsByType(type))
      .filter(({ equipId }) => config.equip.get(equipId)?.quality === Quality.orange)
      .map((equip) => ({ type, equip })),
  );

/** Breaks orange or red pieces down into the essence that they are worth. */
export class ResolveEquipView extends View('ResolveEquipSkin') {
  private quality: number = Quality.orange;
  private itemId = 0;

  override onOpen(quality: number, itemId: number): void {
    const { boxCheck, lstWay } = this;
    const item = config.item.get(itemId);
    const ways = item ? itemModel.getItemAccessRoadsById(item) : [];
    this.quality = quality;
    this.itemId = itemId;
    this.bgView.title = quality === Quality.red ? 'zb_title_csfj02_png' : 'zb_title_csfj_png';
    this.imgIcon.source = ResNameUtil.getItemIconById(itemId);
    boxCheck.selected = false;
    // Worn pieces can be added for orange alone. For red the box is hidden and unchecked, so
    // showPieces leaves them out.
    boxCheck.visible = this.lblCheck.visible = quality === Quality.orange;
    boxCheck.on(Ev.CHANGE, this.showPieces, this);
    lstWay.setDataArr(ways.map(({ link }) => ({ moduleId: link })));
    lstWay.on(Ev.ITEM_TAP, this.followWay, this);
    for (const event of [EQUIP_CHANGED, EQUIP_RESOLVED]) observer.on(event, this.showPieces, this);
    // A change of items touches just the count, so the list is not built again for it.
    observer.on(ITEMS_CHANGED, this.showCount, this);
    this.showPieces();
  }

  private showPieces(): void {
    const pieces: Resolvable[] = equipModel.getEquipListByQuality(this.quality);
    // Worn pieces come after those of the bag.
    if (this.boxCheck.selected) pieces.push(...wornOrange());
    this.lstEquips.setDataArr(pieces);
    this.noPieces.visible = !pieces.length;
    this.showCount();
  }
  private showCount(): void {
    this.lblCount.text = itemModel.getCountById(this.itemId);
  }

  private followWay(): void {
    const moduleId = this.lstWay.selectedItem?.moduleId;
    this.close();
    // playShops gets the first try; the general jump follows if it returns false. The page is
    // closed in either case, even if the row names no module.
    if (moduleId && !playShops.open(moduleId, this.itemId)) linkModel.doLinkTo(moduleId);
  }
}

const wearerOf = (type: number): string =>
  type === HERO ? lanTxt.k_2447 : [lanTxt.k_2448, lanTxt.k_1794, lanTxt.k_2450][type - 1] + lanTxt.k_266;

/** A piece with what it gives back. */
export class ResolveRender extends Row('ResolveRenderSkin')<Resolvable> {
  /** The next piece moves up when one is resolved. */
  private readonly next = new Surprise(BRIEF);

  override onToStage(): void {
    this.btnResolve.showEffect = true;
    this.btnResolve.clk(this.resolve, this);
    // The piece is looked up at the tap, not here, because a row can be given other data later.
    this.itemIcon.clk(() => linkModel.linkItemTips(gridModel.getGridVo(rowOf(this.piece).worth?.[0])), this);
  }

  private get piece(): EquipBoxInfo | PlayerEquipInfo {
    return 'equip' in this.data ? this.data.equip : this.data;
  }

  protected override dataChanged(): void {
    const { data, piece } = this;
    // Tells the guard which piece the row now shows, so that resolve can ignore a tap meant for
    // the one before.
    this.next.shows(piece);
    const { name, quality, worth } = rowOf(piece);
    // Only the first entry of the worth is shown. Without one the icon is empty and the count is
    // 0.
    const gain = worth?.[0];
    this.equipItem.setData(gridModel.getGridVo(piece, true, false, false));
    this.lblName.text = name;
    this.lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.lblType.textFlow = 'equip' in data ? fill(lanTxt.k_2296, wearerOf(data.type)) : '';
    this.lblScore.textFlow = fill(lanTxt.k_18, piece.score);
    this.itemIcon.source = gain ? ResNameUtil.getItemIconById(gain.key) : null;
    this.lblCount.text = lanTxt.k_24 + (gain?.value ?? 0);
  }

  /**
   * A bag piece is named by its index alone, so it is sent only while that index still holds the
   * very object of this row; otherwise another piece would be resolved.
   */
  private resolve(): void {
    const { data } = this;
    if (this.next.isFresh) return;
    if ('equip' in data) {
      // The message takes a list of parts for each of four wearers, the hero first. Part 2 of the
      // hero gives [2], [], [], [].
      const partsOf = (type: number): number[] => (type === data.type ? [data.equip.pos] : []);
      purchase(9523).c_1144(partsOf(0), partsOf(1), partsOf(2), partsOf(3));
    } else if (equipModel.getEquipByIndex(data.index) === data) purchase(9523).c_1115(data.index);
  }
}
