/*
 * Lets the player choose a tag and a recipe for jewelry, shows its materials and chance, and
 * starts the making. The selections of the two lists are the only state: the recipes follow from
 * the selected tag, and the details from the selected recipe. Control therefore runs from tags to
 * recipes to details. Model events enter this chain at the point they affect, and the outcome of a
 * request comes back as an event that plays a clip.
 */
import { Ev, type List } from '#engine';
import { fill, lanTxt, MovieClip, netSender, observer } from '#pub';
import { CURRENCY_CHANGED } from '#core/events';
import { equipModel } from '#core/items/EquipModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { roleModel } from '#module/role/RoleModel';
import { composeAsks } from './composeAsks.ts';
import { composeModel } from './ComposeModel.ts';
import { COMPOSE_BONUS_CHANGED, COMPOSE_FAILED, COMPOSE_MARKS_CHANGED, COMPOSED } from './events.ts';
import { ComposeKind, type ComposeRow, OutcomeClip } from './tables.ts';

/** A piece of equipment to make for the hero (0) or for a clone. */
interface BodyPiece {
  readonly cloneType: number;
  readonly equipId: number;
}

export class ComposeGodJewelryMaterialRender extends Row('ComposeGodJewelryMaterialRenderSkin')<
  BodyPiece | { readonly id: number }
> {
  protected override dataChanged(): void {
    const { data } = this;
    this.imgWeared.visible = false;
    // The two shapes of data are told apart by this key; a plain id is drawn as a recipe's result.
    if ('equipId' in data) return this.showPiece(data);
    this.composeItem.setData(data.id);
    this.img_red.visible = composeModel.getItemRed(data.id);
  }

  private showPiece({ cloneType, equipId }: BodyPiece): void {
    const row = config.equip.get(equipId);
    this.composeItem.setData(equipId);
    this.composeItem.removeMc();
    // A clone's piece is judged by the role model and needs its table row, so an unknown piece
    // gets no dot. The hero's piece, with cloneType 0, is judged by its id alone.
    this.img_red.visible = cloneType
      ? !!row && roleModel.shouldForge(cloneType, row)
      : composeAsks.getEquipRedById(equipId);
    this.imgWeared.visible = !cloneType && equipModel.myEquips[row?.pos ?? 0]?.equipId === equipId;
  }
}

/**
 * The default is read when the function is called, before the new data can affect the selection,
 * so a redraw keeps the player's place. A list with nothing selected (-1) falls back to its first
 * entry.
 */
function refill(list: List, items: readonly unknown[], selected = list.selectedIndex): void {
  list.setDataArr(items);
  list.selectedIndex = Math.max(0, selected);
}

/** Makes the goddesses' jewelry, one piece at a time. */
export class ComposeGodJewelryView extends View('ComposeGodJewelrySkin') {
  private get recipes(): ComposeRow[] {
    return composeModel.getItemListByType(
      ComposeKind.jewelry,
      this.list_tags.selectedItem as number | undefined,
    );
  }
  private get recipe(): ComposeRow | undefined {
    return this.list_items.selectedItem as ComposeRow | undefined;
  }

  override onOpen(): void {
    netSender.c_7601();
    this.list_tags.on(Ev.ITEM_TAP, this.showTag, this);
    this.list_items.on(Ev.ITEM_TAP, this.showRecipe, this);
    // The recipe is read at the tap, not at opening, so the button follows the current selection.
    this.btn_compose.clk(() => this.recipe && composeModel.compose(this.recipe, 1), this);
    observer.on(COMPOSE_MARKS_CHANGED, this.redraw, this);
    for (const event of [COMPOSE_BONUS_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.showRecipe, this);
    observer.on(COMPOSED, () => this.playResult(OutcomeClip.success), this);
    observer.on(COMPOSE_FAILED, () => this.playResult(OutcomeClip.failure), this);
    MovieClip.addDisplayMc(this.group_effectBg, { url: 'compose_cl' }, true);
    // The tag must be selected before showTag runs, because the recipes are looked up by the
    // selected tag.
    refill(this.list_tags, composeModel.getTagListByType(ComposeKind.jewelry), 0);
    this.showTag();
  }

  private showTag(): void {
    this.list_items.scrollV = 0;
    refill(this.list_items, this.recipes, 0);
    this.showRecipe();
  }
  private redraw(): void {
    // The tags come first here too: the second line reads the tag that the first has just selected
    // again.
    refill(this.list_tags, composeModel.getTagListByType(ComposeKind.jewelry));
    refill(this.list_items, this.recipes);
    this.showRecipe();
  }

  private showRecipe(): void {
    const { recipe, btn_compose } = this;
    this.group_none.visible = !recipe;
    this.item_result.setData(recipe?.id);
    [this.item0, this.item1, this.item2].forEach((cell, i) => {
      // A recipe with two materials hides the third cell and takes it out of the layout, so no gap
      // is left.
      cell.visible = cell.inLayout = !!recipe?.compose[i];
      cell.setData(recipe?.compose[i]);
    });
    this.lbl_successRate.textFlow = fill(
      recipe ? lanTxt.k_1285 : '',
      recipe ? composeModel.rateOf(recipe) : 0,
    );
    btn_compose.enabled = !!recipe;
    // The button stays enabled when materials are missing, so a tap can tell the player what he
    // lacks; only the effect shows that the recipe can be made.
    btn_compose.showEffect = !!recipe && composeModel.getItemRed(recipe.id);
  }

  private playResult(playTp: number): void {
    MovieClip.playViewMc({ contianer: this.group_composeItem, playTp, mcCount: 2 });
  }
}
