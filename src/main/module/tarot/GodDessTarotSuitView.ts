/*
 * Shows the catalogue of tarot sets: the tapped type decides which rows of the set table fill the
 * second list. `showSet` writes one set into an emblem, a name and an effect label that the caller
 * hands over, so list rows, the tip of a worn card and the celebration show sets alike.
 */
import { Ev, type Img, type Label } from '#engine';
import { ColorUtil, markup } from '#pub';
import { ScrollerListArrow } from '#common/controls/lists/ScrollerListArrow';
import { skillFacts } from '#common/tips/skill/skillFacts';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { setTypes, typeName } from './cards.ts';
import type { TarotSetRow } from './GodTarotModel.ts';

const TYPE_WIDTH = 73;

export function showSet(set: TarotSetRow, emblem: Img, name: Label, effect: Label): void {
  const { setRes, setName, setQuality, setSkill } = set;
  emblem.source = `${setRes}_png`;
  name.text = setName;
  name.textColor = ColorUtil.COLOR_NUM[setQuality]!;
  // A set without a skill empties the label, so the effect of a set shown there before can't stay.
  effect.textFlow = markup(setSkill ? skillFacts.text(setSkill) : '');
}

export class GodDessTarotSuitRender extends Row('GodDessTarotSuitRenderSkin')<TarotSetRow> {
  protected override dataChanged(): void {
    showSet(this.data, this.img_card, this.lbl_name, this.lbl_des);
  }
}

export class GodDessTarotDessTypeRender extends Row('GodDessTarotDessTypeRenderSkin')<number> {
  protected override dataChanged(): void {
    // Type 3 gives `tl_thtl_03_png`.
    this.img_type.source = `tl_thtl_${String(this.data).padStart(2, '0')}_png`;
    this.lbl_name.text = typeName(this.data);
    this.updateSelected();
  }
}

/** All sets of tarot cards by types. */
export class GodDessTarotSuitView extends View('GodDessTarotSuitSkin') {
  private readonly arrows = new ScrollerListArrow(this.scroll);

  override onOpen(type = 1): void {
    const { list_type } = this;
    const types = setTypes();
    // `indexOf` gives -1 for a type without sets; that becomes 0, the first type.
    const at = Math.max(0, types.indexOf(Number(type)));
    list_type.setDataArr(types, at);
    list_type.selectedIndex = at;
    list_type.on(Ev.ITEM_TAP, this.showType, this);
    this.arrows.bindList(list_type, this.img_left, this.img_right, TYPE_WIDTH);
    // The first list is filled by hand, after `selectedIndex` is set, because `showType` reads the
    // selected item.
    this.showType();
  }
  override destroy(): void {
    this.arrows.unBind();
  }

  private showType(): void {
    const type = this.list_type.selectedItem;
    this.list_item.setDataArr(config.goddessTarotSet.list.filter((set) => set.type === type));
  }
}
