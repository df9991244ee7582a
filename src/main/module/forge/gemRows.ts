/*
 * Draws the list rows in which gems are viewed, chosen and compared. A row receives little data,
 * such as a part's number, a slot or a gem, and asks `duanZaoModel` for the rest when that data
 * changes. What it shows is therefore a snapshot, which has to be drawn again after the model has
 * changed. The selection arrives separately, through `updateSelected`.
 */
import { HtmlUtil, lanTxt, StringUtil } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { equipModel } from '#core/items/EquipModel';
import { PropUtil } from '#core/player/PropUtil';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { duanZaoModel, GEM_TYPES } from './DuanZaoModel.ts';
import type { GemStoneRow } from './tables.ts';

/** A place for a gem. */
export interface GemSlot {
  readonly pos: number;
  readonly gemStoneType: number;
}
/** A gem of the store, or the one that lies in the slot. */
export interface GemChoice {
  readonly gem: GemStoneRow;
  readonly isWorn: boolean;
}
const GOLD = '#fef3d3';
const GAP = 12;

const iconOf = (type: number): string => `bs_${type}_png`;

/** A part of the equipment, with a light for each of its gems. */
export class GemItemRender extends Row('GemItemSkin')<number> {
  protected override dataChanged(): void {
    const { data: pos, itemBase } = this;
    // The part needs an entry even when nothing is worn; an empty `equipId` is what marks it as
    // bare.
    const { equipId } = equipModel.showMyEquips[pos]!;
    if (equipId) itemBase.setData(gridModel.getGridVo(equipId, false, false, false));
    else {
      itemBase.setEmpty();
      itemBase.imgIcon.source = ResNameUtil.getEquipTypeIconByPos(pos);
    }
    for (const type of GEM_TYPES) {
      // The name is built from the type, so the skin must have an image for each entry of
      // `GEM_TYPES`.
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
  /** The part and the type of gem that it showed last. */
  pos = 0;
  type = 0;

  protected override dataChanged(): void {
    this.setGemIconItemInfo(this.data.pos, this.data.gemStoneType);
    // The call above hides the selection image, so a selected row would lose its mark on each
    // redraw without this line.
    this.updateSelected();
  }
  /**
   * Works from its arguments and not from `data`, so it can also fill an item outside a list,
   * which then shows no selection.
   */
  setGemIconItemInfo(pos: number, type: number): void {
    const gem = duanZaoModel.getGemInfoByPosAndType(pos, type);
    this.pos = pos;
    this.type = type;
    this.imgSelect.visible = this.imgLock.visible = this.boxOpenLock.visible = false;
    this.boxLvl.visible = this.imgIcon.visible = !!gem;
    this.imgAdd.visible = !gem;
    this.imgIcon.source = gem ? `${gem.icon}_png` : null;
    this.imgBg.source = gem ? ResNameUtil.getStrItemColorById(gem.quality) : 'str_color_1_png';
    this.lblLvl.textFlow = gem ? HtmlUtil.getHtmlStr(lanTxt.k_309, gem.level, GOLD) : '';
    this.imgRed.visible = duanZaoModel.canImproveGem(pos, type);
  }
  protected override updateSelected(): void {
    this.imgSelect.visible = this.selected;
  }
}

/** The attributes that the gem in a slot gives to its part. */
export class StrengGemLockRender extends Row('StrengGemLockRenderSkin')<GemSlot> {
  protected override dataChanged(): void {
    const { pos, gemStoneType } = this.data;
    const gem = duanZaoModel.getGemInfoByPosAndType(pos, gemStoneType);
    this.boxGem.visible = !!gem;
    this.boxLock.visible = !gem;
    if (gem) this.showGem(gem);
    else this.lblLock.text = `${duanZaoModel.getGemNameByType(gemStoneType)}:\t${lanTxt.k_1645}`;
    const last = gem ? this.lblProp : this.lblLock;
    // Measured last, because it depends on the text and place set above: a label at x 120 that is
    // 80 wide makes a row of 200.
    this.width = last.x + last.width;
  }
  private showGem(gem: GemStoneRow): void {
    const { lblLvl, lblProp } = this;
    const { pos, gemStoneType } = this.data;
    this.imgIcon.source = iconOf(gemStoneType);
    this.imgBg.source = ResNameUtil.getStrItemColorById(gem.quality);
    lblLvl.text = `${gem.name}:`;
    // The values come from the model and not from the gem's own row, so they include the
    // amplifier's rise: 24 with 15% more is shown as 27.
    const props = PropUtil.getFormatPropStr(
      duanZaoModel.getGemProps(pos, gemStoneType),
      PropUtil.format_2,
      '\t',
    );
    // The table counts in parts of 10,000, so 1500 becomes 15 for the percentage in the text.
    const rise = gem.addProp ? `\t${StringUtil.substitute(lanTxt.k_2929, gem.addProp / 100)}` : '';
    // The formatted attributes may be a plain string or a list of text pieces. A string is
    // wrapped, so that the rise can be appended in both cases.
    lblProp.textFlow = [...(typeof props === 'string' ? [{ text: props }] : props), { text: rise }];
    // The level label's width follows from its text, so this must come after the text has been
    // set.
    lblProp.x = lblLvl.x + lblLvl.width + GAP;
  }
}

/** A gem that could be put into the slot. */
export class GemWearRender extends Row('GemWearRenderSkin')<GemChoice> {
  protected override dataChanged(): void {
    const { gem, isWorn } = this.data;
    // The worn gem lies in the slot and not in the store, whose count could be 0, so it is shown
    // as one piece.
    this.itemView.setData({ key: gem.id, value: isWorn ? 1 : duanZaoModel.getGemItemCount(gem.id) });
    this.imgWear.visible = isWorn;
  }
  protected override updateSelected(): void {
    this.img_select.visible = this.selected;
  }
}
