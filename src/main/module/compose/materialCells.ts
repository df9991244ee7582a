/*
 * Fills item cells with picture, name and a count of held against needed. The three classes turn a
 * pair or key into a `GridVo`, keep it in `vo` and hand their skin parts to `showMaterial`, which
 * does the drawing. The kept `vo` also serves the tap handlers, which open the tips of whatever
 * item is current, and the `isFull` getters of two of the classes. The drawn count is the stock at
 * the moment of filling, whereas `isFull` asks the item model again on every read.
 */
import type { ComponentProps, Img, KindOf, Label } from '#engine';
import { ColorUtil, lanTxt, StringUtil } from '#pub';
import { lookOf } from '#common/cells/cellLook';
import { fitText } from '#common/controls/texts/fitText';
import { gridModel, type GridVo } from '#core/items/GridModel';
import type { GridKey } from '#core/items/gridSource';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config, type Pair } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    ComposeMaterialItemView: KindOf<ComposeMaterialItemView, ComponentProps>;
    ComposeGodJewelryItemView: KindOf<ComposeGodJewelryItemView, ComponentProps>;
  }
}

type CellParts = Record<'img_bg' | 'img_icon' | 'img_chip', Img> & Record<'lbl_name' | 'lbl_count', Label>;

const [ENOUGH, SHORT] = [0x00ff00, 0xff0000];
const EMPTY_QUALITY = 2;
const SIZES = [18, 16, 14];
const ROOM = 112;

/** An item's name in the colour of its quality. */
export function showItemName(label: Label, id: number, room = ROOM, sizes = SIZES): void {
  // An id without a config row gives an empty name in the colour of quality 1.
  const { name = '', quality = 1 } = gridModel.getIdCfg(id) ?? {};
  label.textColor = ColorUtil.COLOR_NUM[quality]!;
  fitText(label, name, room, sizes);
}

const heldOf = (vo: GridVo | undefined): number => (vo ? itemModel.getCountById(vo.id) : 0);
/**
 * An empty cell is not full, and holding exactly the needed count is enough.
 */
const isFull = (vo: GridVo | undefined): boolean => !!vo && heldOf(vo) >= vo.count;

/** Shows a material, with the number that the player has and the number that the recipe needs. */
function showMaterial(cell: CellParts, vo: GridVo | undefined, held = heldOf(vo)): void {
  const look = vo && lookOf(vo);
  cell.img_bg.source = ResNameUtil.getItemColorById(look?.quality ?? EMPTY_QUALITY);
  cell.img_icon.source = look?.icon ?? null;
  cell.img_chip.source = look?.chip ?? null;
  cell.lbl_name.text = cell.lbl_count.text = '';
  // The texts are emptied and the pictures reset before this return, so that a cell without a
  // material keeps nothing of its former one.
  if (!vo) return;
  showItemName(cell.lbl_name, vo.id);
  cell.lbl_count.textColor = held >= vo.count ? ENOUGH : SHORT;
  fitText(
    cell.lbl_count,
    StringUtil.substitute(lanTxt.k_4, StringUtil.getDigitString(held), vo.count),
    ROOM,
    SIZES,
  );
}

export class ComposeMaterialItemView extends View('ComposeItemSkin') {
  private vo: GridVo | undefined;

  override onOpen(): void {
    this.clk(() => linkModel.linkItemTips(this.vo), this);
  }

  /** If a recipe needs an item twice, the later cell only counts what the earlier one leaves. */
  setCostInfo({ key, value }: Pair, count: number, recipeId: number, occurrence: number): void {
    const alike = config.compose.get(recipeId)?.compose.filter((pair) => pair.key === key) ?? [];
    // With pairs of 3 and 2 of one item and a `count` of 2, the cell of occurrence 1 sets 3 * 2 =
    // 6 aside; a player who holds 8 then sees 2 of 4 there, in red. A recipe id without a row sets
    // nothing aside.
    const taken = alike.slice(0, occurrence).reduce((sum, pair) => sum + pair.value * count, 0);
    this.vo = gridModel.getGridVo({ key, value: value * count });
    const {
      imgBg: img_bg,
      imgIcon: img_icon,
      imgChip: img_chip,
      lblName: lbl_name,
      lblCount: lbl_count,
    } = this;
    // Earlier cells may need more than the player holds: 5 held less 6 taken shows 0, not -1.
    showMaterial(
      { img_bg, img_icon, img_chip, lbl_name, lbl_count },
      this.vo,
      Math.max(0, heldOf(this.vo) - taken),
    );
  }
}

export class GodEauipComposeItemRender extends Row('GodEauipComposeItemRenderSkin')<Pair | null> {
  private vo: GridVo | undefined;

  get isFull(): boolean {
    return isFull(this.vo);
  }
  override onToStage(): void {
    this.clk(() => linkModel.linkItemTips(this.vo), this);
  }
  protected override dataChanged(): void {
    this.vo = gridModel.getGridVo(this.data);
    showMaterial(this, this.vo);
  }
}

export class ComposeGodJewelryItemView extends View('ComposeGodJewelryItemSkin') {
  private vo: GridVo | undefined;

  get isFull(): boolean {
    return isFull(this.vo);
  }
  override onOpen(): void {
    this.clk(() => linkModel.linkItemTips(this.vo), this);
  }
  /** Shows another item. If `key` names no item, the old one stays. */
  setData(key: GridKey): void {
    this.vo = gridModel.getGridVo(key) ?? this.vo;
    if (this.vo) showMaterial(this, this.vo);
  }
}
