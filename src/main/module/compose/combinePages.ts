/*
 * Lets the player pick a quality, then an item, and combine it; blueprints and materials share the
 * page and differ in combineType. A change of quality rebuilds the item list through
 * refushItemList, which ends in handleItemTap to show the result, its materials and the state of
 * the button. The selection of list_items is the sole record of what is chosen, so it has to be
 * read before new rows are set. Events from the model and the purse enter the same two methods.
 */
import { Ev, Tween } from '#engine';
import { MovieClip, observer } from '#pub';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { BRIEF, Surprise } from '#core/util/Surprise';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import type { CombineQuality } from './choiceButtons.ts';
import { combineModel } from './CombineModel.ts';
import { COMBINABLES_CHANGED, COMBINED } from './events.ts';
import { type CombineRow, CombineType, OutcomeClip } from './tables.ts';

const GROW = { from: 0.1, ms: 300 };
const SLIDE = { to: 470, ms: 200 };

export class GodEquipTuZhiGridRender extends Row('GodEquipTuZhiGridRenderSkin')<CombineRow> {
  protected override dataChanged(): void {
    this.gridItem.setData(this.data.itemId);
  }
}

/** Lists, quality by quality, the materials of the goddesses' equipment that can be made right now. */
export class GodEquipMaterialComposeView extends View('GodEquipMaterialComposeSkin') {
  /**
   * Typed as number so that the subclass can replace it with another kind.
   */
  protected readonly combineType: number = CombineType.material;
  /** Blocks the button for a moment after another item was selected without the player's doing. */
  private readonly next = new Surprise(BRIEF);

  private get chosen(): CombineRow | undefined {
    return this.list_items.selectedItem as CombineRow | undefined;
  }

  override onOpen(): void {
    const { list_quality, combineType: type } = this;
    list_quality.setDataArr(combineModel.qualitiesOf(type).map((quality) => ({ type, quality })));
    // Must come before handleQualityChange at the end, which reads the quality from the selected
    // item.
    list_quality.selectedIndex = 0;
    list_quality.on(Ev.ITEM_TAP, this.handleQualityChange, this);
    this.list_items.on(Ev.ITEM_TAP, this.handleItemTap, this);
    this.btn_compose.clk(this.combine, this);
    // Reads the choice when the event arrives, while the old rows are still in the list.
    observer.on(COMBINABLES_CHANGED, () => this.refushItemList(this.chosen), this);
    observer.on(ITEMS_CHANGED, this.handleItemTap, this);
    observer.on(CURRENCY_CHANGED, this.purseChanged, this);
    observer.on(COMBINED, this.celebrate, this);
    MovieClip.addDisplayMc(this.group_effectBg, { url: 'compose_cl' }, true);
    this.handleQualityChange();
    this.enter();
  }
  override destroy(): void {
    // Stops the tweens that enter started, which would otherwise go on changing parts of a closed
    // view.
    for (const part of [this.group_composeItem, this.list_materials]) Tween.removeTweens(part);
  }

  /**
   * The result grows for 300 ms; the materials wait just as long, hidden at the height of the
   * result, then slide to 470 within 200 ms. The whole entrance takes 500 ms.
   */
  private enter(): void {
    const { group_composeItem: result, list_materials: materials } = this;
    result.scale = GROW.from;
    Tween.get(result).to({ scaleX: 1, scaleY: 1 }, GROW.ms, 'backOut');
    materials.alpha = 0;
    materials.y = result.y;
    Tween.get(materials).wait(GROW.ms).to({ alpha: 1, y: SLIDE.to }, SLIDE.ms);
  }

  private handleQualityChange(): void {
    this.list_items.scrollV = 0;
    this.refushItemList(undefined);
  }
  /** The selected item stays selected while it can be made; else the first one is selected. */
  private refushItemList(chosen: CombineRow | undefined): void {
    const { list_items, list_quality } = this;
    const quality = (list_quality.selectedItem as CombineQuality | undefined)?.quality;
    const rows = combineModel.combinables(this.combineType, quality);
    list_items.setDataArr(rows);
    // The search goes by object identity, so a choice is kept as long as the model hands out the
    // same row objects. A choice that has gone gives -1, which becomes row 0.
    list_items.selectedIndex = chosen ? Math.max(0, rows.indexOf(chosen)) : 0;
    // Starts the pause only when a chosen item has dropped out, not after a tap on a quality,
    // which passes undefined.
    if (chosen && !rows.includes(chosen)) this.next.happens();
    list_items.visible = rows.length > 0;
    this.group_none.visible = !rows.length;
    this.handleItemTap();
  }

  /** Each kill on the field brings gold, which rarely changes what can be made. */
  private purseChanged(): void {
    // Compares the number of rows first: with 4 listed and 4 found just the details are refreshed,
    // with 5 found the list is rebuilt around the current choice.
    const quality = (this.list_quality.selectedItem as CombineQuality | undefined)?.quality;
    const { length } = combineModel.combinables(this.combineType, quality);
    if (length === this.list_items.itemCount) this.handleItemTap();
    else this.refushItemList(this.chosen);
  }

  /**
   * Also serves as the general refresh of the details. Without a choice it empties the result,
   * hides the materials and disables the button. The glow asks for canCombine as well, so a button
   * can be enabled without glowing.
   */
  private handleItemTap(): void {
    const { chosen, list_materials } = this;
    this.item_result.setData(chosen?.itemId);
    list_materials.setDataArr(chosen?.combine);
    list_materials.visible = !!chosen;
    this.btn_compose.showEffect = !!chosen && combineModel.canCombine(chosen);
    this.btn_compose.enabled = !!chosen;
  }

  private combine(): void {
    // While the pause lasts the tap is dropped, so one aimed at the item that has just vanished
    // does not make its successor.
    if (this.chosen && !this.next.isFresh) combineModel.combine(this.chosen);
  }
  private celebrate(): void {
    MovieClip.playViewMc({ contianer: this.group_composeItem, playTp: OutcomeClip.success });
  }
}

/** Combines blueprints. */
export class GodEquipTuZhiComposeView extends GodEquipMaterialComposeView {
  protected override readonly combineType = CombineType.blueprint;
}
