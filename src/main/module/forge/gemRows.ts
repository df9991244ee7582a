import { HtmlUtil, lanTxt, StringUtil } from '#pub';
import { equipModel } from '#core/items/EquipModel';
import { PropUtil } from '#core/player/PropUtil';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { duanZaoModel, GEM_TYPES } from './DuanZaoModel.ts';
import { CellKind } from './StrengItemView.ts';
import type { GemStoneRow } from './tables.ts';

/** A place for a gem. */
export interface GemSlot {
  readonly pos: number;
  readonly gemStoneType: number;
}
const GOLD = '#fef3d3';
const GAP = 12;

const iconOf = (type: number): string => `bs_${type}_png`;

/** A part of the equipment, with a light for each of its gems. */
export class GemItemRender extends Row('GemItemSkin')<number> {
  protected override dataChanged(): void {
    const { data: pos, itemBase } = this;
    itemBase.setData(equipModel.showMyEquips[pos]!, CellKind.plus);
    itemBase.boxLv.visible = false;
    for (const type of GEM_TYPES) {
      const icon = this[`imgIcon${type}`];
      icon.source = iconOf(type);
      icon.alpha = duanZaoModel.getGemInfoByPosAndType(pos, type) ? 1 : 0.2;
    }
    this.imgRed.visible = GEM_TYPES.some((type) => duanZaoModel.canImproveGem(pos, type));
  }
  protected override updateSelected(): void {
    this.imgSelect.visible = this.selected;
  }
}

/** A slot with its gem. */
export class StrengGemIconItemView extends Row('StrengGemIconItemSkin')<GemSlot> {
  protected override dataChanged(): void {
    const { pos, gemStoneType } = this.data;
    const gem = duanZaoModel.getGemInfoByPosAndType(pos, gemStoneType);
    this.boxLvl.visible = this.imgIcon.visible = !!gem;
    this.imgAdd.visible = !gem;
    this.imgIcon.source = gem ? `${gem.icon}_png` : null;
    this.imgBg.source = gem ? ResNameUtil.getStrItemColorById(gem.quality) : 'str_color_1_png';
    this.lblLvl.textFlow = gem ? HtmlUtil.getHtmlStr(lanTxt.k_309, gem.level, GOLD) : '';
    this.imgRed.visible = duanZaoModel.canImproveGem(pos, gemStoneType);
  }
  protected override updateSelected(): void {
    this.imgSelect.visible = this.selected;
  }
}

/** What a slot gives to its part. */
export class StrengGemLockRender extends Row('StrengGemLockRenderSkin')<GemSlot> {
  protected override dataChanged(): void {
    const { pos, gemStoneType } = this.data;
    const gem = duanZaoModel.getGemInfoByPosAndType(pos, gemStoneType);
    this.boxGem.visible = !!gem;
    this.boxLock.visible = !gem;
    if (gem) this.showGem(pos, gem);
    else this.lblLock.text = `${duanZaoModel.getGemNameByType(gemStoneType)}:  ${lanTxt.k_1645}`;
    const last = gem ? this.lblProp : this.lblLock;
    this.width = last.x + last.width;
  }
  private showGem(pos: number, gem: GemStoneRow): void {
    const { lblLvl, lblProp } = this;
    this.imgIcon.source = iconOf(gem.type);
    this.imgBg.source = ResNameUtil.getStrItemColorById(gem.quality);
    lblLvl.text = `${gem.name}:`;
    const props = PropUtil.getFormatPropStr(duanZaoModel.getGemProps(pos, gem), '{0} +{1}', '  ');
    const rise = gem.addProp ? `  ${StringUtil.substitute(lanTxt.k_2929, gem.addProp / 100)}` : '';
    lblProp.text = `${props as string}${rise}`;
    lblProp.x = lblLvl.x + lblLvl.width + GAP;
  }
}

/** A gem that could be put into the slot. */
export class GemWearRender extends Row('GemWearRenderSkin')<GemStoneRow> {
  protected override dataChanged(): void {
    const { id } = this.data;
    this.itemView.setData({ key: id, value: duanZaoModel.getGemItemCount(id) });
  }
}
