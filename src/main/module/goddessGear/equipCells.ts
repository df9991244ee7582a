import type { ComponentProps, KindOf } from '#engine';
import { ColorUtil, lanTxt, MovieClip, StringUtil } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config, type Pair } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { showName } from './gearTexts.ts';
import { godEquipModel } from './GodEquipModel.ts';

declare module '#engine' {
  interface Kinds {
    GodEquipItemView: KindOf<GodEquipItemView, ComponentProps & { readonly pos?: number }>;
    GodEquipMaterialItemView: KindOf<GodEquipMaterialItemView, ComponentProps>;
  }
}

const EMPTY_QUALITY = 2;
const GLEAM = { from: 3, pos: { x: 45, y: 44 } };
/** The slot of the second weapon. While it is empty, it has the picture of the first one. */
const OFF_HAND = 2;

export const slotName = (pos: number): string => lanTxt.gearSlotNames.split(',')[pos - 1] ?? '';

/** A slot of a goddess with its piece of equipment. */
export class GodEquipItemView extends View('GodEquipItemSkin') {
  pos = 1;
  equipId = 0;
  godProgress = 0;

  setData(godId: number): void {
    const piece = godEquipModel.getGodEquipInfo(godId, this.pos);
    const row = config.goddessEquip.get(piece?.id);
    this.img_equipLock.visible = !piece;
    if (piece && !row) return console.error(`没有找到女神装备： ${piece.id} 对应的装备数据`);
    const quality = row?.quality ?? EMPTY_QUALITY;
    this.equipId = piece?.id ?? 0;
    this.godProgress = piece?.godProgress ?? 0;
    this.img_bg.source = ResNameUtil.getItemColorById(quality);
    this.img_chip.source = row ? ResNameUtil.getEquipChipIcon(quality) : null;
    this.img_equip.source = row
      ? ResNameUtil.getItemIconByIcon(row.icon)
      : `weapon_empty_${this.pos === OFF_HAND ? 1 : this.pos}_png`;
    if (row) showName(this.lbl_name, row);
    else Object.assign(this.lbl_name, { text: '', textColor: ColorUtil.GRAY });
    MovieClip.addDisplayMc(this, { url: `us_item_dk${quality}`, pos: GLEAM.pos }, quality >= GLEAM.from);
  }
}

/** A material with the number that the player has and the number that he needs. */
export class GodEquipMaterialItemView extends View('GodEquipMaterialItemSkin') {
  isFull = false;
  private cost: Pair | undefined;

  override onOpen(): void {
    this.clk(() => linkModel.linkItemTips(gridModel.getGridVo(this.cost?.key)), this);
  }

  setData(cost: Pair | undefined): void {
    const row = cost && gridModel.getIdCfg(cost.key);
    const held = cost ? itemModel.getCountById(cost.key) : 0;
    this.cost = cost;
    this.isFull = !!cost && held >= cost.value;
    this.img_bg.source = ResNameUtil.getItemColorById(row?.quality ?? EMPTY_QUALITY);
    this.img_icon.source = ResNameUtil.getItemIconByIcon(row?.icon);
    this.img_chip.source = ResNameUtil.getItemChipByIcon(row?.subscriptIcon);
    this.lbl_num.text = cost ? `${StringUtil.getDigitString(held)}/${cost.value}` : '';
    this.lbl_num.textColor = this.isFull ? ColorUtil.GREEN : ColorUtil.RED;
  }
}

/** Shows the materials of a cost in the cells of a page, and hides the cells that aren't needed. */
export function showMaterials(cells: readonly GodEquipMaterialItemView[], cost: readonly Pair[]): void {
  cells.forEach((cell, i) => {
    cell.setData(cost[i]);
    cell.visible = !!cost[i];
  });
}

export interface QualityChoice {
  readonly quality: number;
  /** The red key, which has the quality as parameter. */
  readonly redKey?: number;
}

/** A filter of the casting pages: only pieces of this quality are listed. */
export class GodEquipQualityRender extends Row('GodEquipQualityRenderSkin')<QualityChoice> {
  protected override dataChanged(): void {
    const { quality, redKey } = this.data;
    showName(this.lbl_name, {
      quality,
      name: StringUtil.substitute(lanTxt.gearQuality, ColorUtil.COLOR_NAME[quality]),
    });
    this.bindRedCtrl(redKey, this, quality);
  }
}
