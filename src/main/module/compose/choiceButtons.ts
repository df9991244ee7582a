/*
 * Draws the buttons for choosing a quality and the tags of the jewelry recipes. The quality
 * buttons share a base class that shows the arrow on the selected one and fills in icon and label,
 * while the subclasses just take the quality out of their data.
 */
import { ColorUtil, lanTxt, StringUtil } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { composeModel } from './ComposeModel.ts';
import { ComposeKind, ComposeRed } from './tables.ts';

/** One of a row of buttons, of which one is chosen. */
abstract class ChoiceButton<T> extends Row('GodTarotComposeTypeRenderSkin')<T> {
  protected override updateSelected(): void {
    super.updateSelected();
    this.img_arrow.visible = this.selected;
  }
  protected showQuality(quality: number): void {
    this.img_quality.source = ResNameUtil.getItemColorById(quality);
    this.lbl_quality.text = StringUtil.substitute(lanTxt.composeQuality, ColorUtil.COLOR_NAME[quality]);
  }
}

export class GodTarotComposeTypeRender extends ChoiceButton<number> {
  protected override dataChanged(): void {
    this.showQuality(this.data);
  }
}
export class MingWenCompseTypeRender extends GodTarotComposeTypeRender {}

export interface CombineQuality {
  readonly type: number;
  readonly quality: number;
}

export class GodEquipTypeRender extends ChoiceButton<CombineQuality> {
  protected override dataChanged(): void {
    const { type, quality } = this.data;
    this.showQuality(quality);
    // The dot is bound by type and quality together, since the same quality can occur under more
    // than one type. Binding here makes it follow the data the row is given.
    this.bindRedCtrl(ComposeRed.combineQuality, this, type, quality);
  }
}

/** A tag of the jewelry's recipes. */
export class ComposeGodJewelryTagRender extends Row('ComposeGodJewelryTagSkin')<number> {
  protected override dataChanged(): void {
    // The name of a tag is stored with its recipes, so the first one supplies it. A tag without
    // recipes yields undefined instead of throwing.
    this.lbl_name.text = composeModel.getItemListByType(ComposeKind.jewelry, this.data)[0]?.tagName;
    this.img_red.visible = composeModel.getTagRed(ComposeKind.jewelry, this.data);
  }
}
