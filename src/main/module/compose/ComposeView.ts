/*
 * Shows the recipes of one kind as an accordion of tags, and makes the chosen one in a count the
 * player sets. Kind, open tag, recipe id and count are the state; the recipe, the tags and the
 * recipes of the open tag are looked up anew at each read. A change of recipe runs down a chain:
 * updateItemView, updateProbilityView, updateBtnSatue, updateMaterialView. Events enter the chain
 * at the step their change first touches, so an item event redraws costs and buttons but leaves
 * the name and variants alone.
 */
import { Ev, type ItemTap } from '#engine';
import { fill, lanTxt, MovieClip, netSender, objPool, observer } from '#pub';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { JEWELRY_CHANGED } from '#module/goddessGear/events';
import { ComposeItemListView, type ComposeItemRender, ComposeTagView } from './accordion.ts';
import { CERTAIN, composeModel } from './ComposeModel.ts';
import { COMPOSE_BONUS_CHANGED, COMPOSE_FAILED, COMPOSE_MARKS_CHANGED, COMPOSED } from './events.ts';
import { showItemName } from './materialCells.ts';
import { returnText, runeReturns } from './runeReturn.ts';
import { ComposeKind, type ComposeRow, OutcomeClip } from './tables.ts';

const TAG = { pitch: 56, height: 54 };
/**
 * Up to six rows the list is as tall as its rows. A longer one scrolls in the height that the tags
 * leave, but gets at least 352, which is five and a half rows.
 */
const LIST = { row: 64, mostRows: 6, leastHeight: 352 };
const VARIANTS_A_LINE = 4;
/** The y of the name below zero, one and two lines of variants. */
const NAME_Y = [76, 88, 112];
const MATERIAL_PITCH = 132;

/** Makes items by the recipes of one kind, which stand in an accordion of tags. */
export class ComposeView extends View('ComposeSkin') {
  readonly itemList = new ComposeItemListView();
  private _curType: number = ComposeKind.item;
  private _itemId = 0;
  /**
   * An index into `tags`, not the tag number that the recipes carry.
   */
  private _curTagIndex = 0;
  private isFolded = false;
  private _tagBtns: ComposeTagView[] = [];
  private _count = 1;
  private _maxCount = 0;

  private get recipe(): ComposeRow | undefined {
    return config.compose.get(this._itemId);
  }
  private get tags(): number[] {
    return composeModel.getTagListByType(this._curType);
  }
  private get recipesOfTag(): ComposeRow[] {
    return composeModel.getItemListByType(this._curType, this.tags[this._curTagIndex]);
  }

  override onOpen(kind: number = ComposeKind.item, itemId = 0): void {
    this.dropTags();
    this._curType = kind;
    this._itemId = itemId;
    this.isFolded = false;
    netSender.c_7601();
    this.listen();
    this.initView();
  }
  override destroy(): void {
    this.dropTags();
  }

  private listen(): void {
    this.btnAdd.clk(() => this.setCount(this._count + 1), this);
    this.btnSub.clk(() => this.setCount(this._count - 1), this);
    this.btnMax.clk(() => this.setCount(this._maxCount), this);
    this.btnCompose.clk(() => this.recipe && composeModel.compose(this.recipe, this._count), this);
    for (const list of [this.itemList.lstItem, this.lstSmall]) list.on(Ev.ITEM_TAP, this.recipeTapped, this);
    for (const event of [ITEMS_CHANGED, CURRENCY_CHANGED, JEWELRY_CHANGED])
      observer.on(event, this.updateBtnSatue, this);
    observer.on(COMPOSED, (id: number) => this.showResult(id, OutcomeClip.success), this);
    observer.on(COMPOSE_FAILED, (id: number) => this.showResult(id, OutcomeClip.failure), this);
    // Starts one step higher than the item events, since a new chance changes the text and may
    // force the count back to 1.
    observer.on(COMPOSE_BONUS_CHANGED, this.updateProbilityView, this);
    observer.on(COMPOSE_MARKS_CHANGED, this.updateReds, this);
  }

  private initView(): void {
    const { recipe } = this;
    // An id without a row leaves the page without an accordion: updateItemView shows the empty
    // label, and the return skips the tags.
    if (this._itemId > 0 && !recipe) {
      console.warn('itemId error Id is s._itemId');
      return this.updateItemView();
    }
    // The recipe's own kind wins over the one passed in. Opened with -1 and no recipe, the page
    // falls back to jewelry.
    this._curType = recipe?.type ?? (this._curType < 0 ? ComposeKind.jewelry : this._curType);
    // Needs the settled _curType, because `tags` reads it.
    this._curTagIndex = recipe ? this.tags.indexOf(recipe.tag) : 0;
    this.updateSelectItemId();
    this.updateTagListView();
  }

  // ---- the accordion ----

  /** The shown recipe stays if the open tag has it; else the first that can be made, else the first. */
  private updateSelectItemId(): void {
    const rows = this.recipesOfTag;
    const row =
      rows.find(({ id }) => id === this._itemId) ?? rows.find(({ id }) => composeModel.getItemRed(id));
    // A tag without recipes gives id 0, the value for no recipe.
    this._itemId = (row ?? rows[0])?.id ?? 0;
    this.updateItemView();
  }

  private dropTags(): void {
    this.itemList.removeSelf();
    for (const button of this._tagBtns.splice(0)) {
      // Must name the same handler and owner as the clk in updateTagListView. Without it a button
      // popped from the pool again would still call tagTapped here.
      button.offclk(this.tagTapped, this);
      button.removeSelf();
      objPool.push(button);
    }
  }
  private updateTagListView(): void {
    this.dropTags();
    this._tagBtns = this.tags.map((tag, i) => {
      const button = this.boxTag.addChild(objPool.pop(ComposeTagView));
      // Two numbers for two readers: tagTapped takes the index from `tag`, updateReds the tag
      // number from `moduleId`.
      button.tag = i;
      button.moduleId = tag;
      button.selected = i === this._curTagIndex && !this.isFolded;
      button.label = composeModel.getItemListByType(this._curType, tag)[0]?.tagName ?? '';
      button.clk(this.tagTapped, this);
      return button;
    });
    this.updateItemList();
    this.updateReds();
  }

  private updateItemList(): void {
    const { itemList, boxTag, ScrollerTag, _tagBtns: buttons, _curTagIndex: open } = this;
    // Folded, the list has no rows and so no height. Recipes that share a tagSmall get one row,
    // that of the first: tagSmall 0, 7, 7, 8 gives three rows.
    const all = this.isFolded ? [] : this.recipesOfTag;
    const rows = all.filter(
      (row) => !row.tagSmall || all.find(({ tagSmall }) => tagSmall === row.tagSmall) === row,
    );
    // With five tags and a scroller 800 high, nine rows get max(352, 800 - 280) = 520 and scroll,
    // while four rows get 64 * 4 = 256.
    const tagsHeight = TAG.pitch * buttons.length;
    const height =
      rows.length > LIST.mostRows
        ? Math.max(LIST.leastHeight, ScrollerTag.height - tagsHeight)
        : LIST.row * rows.length;
    boxTag.addChildAt(itemList, Math.min(open + 1, buttons.length));
    itemList.height = height;
    itemList.y = TAG.pitch * open + TAG.height;
    itemList.lstItem.setDataArr(rows);
    itemList.lstItem.scrollV = 0;
    itemList.lstItem.selectedItem = this.recipe;
    // Buttons below the open one move down by the list. With tag 1 open and three rows (192 high),
    // the buttons stand at 0, 56 and 112 + 192 = 304, and the list at 56 + 54 = 110.
    for (const [i, button] of buttons.entries()) button.y = TAG.pitch * i + (i > open ? height : 0);
    boxTag.scrollV = 0;
    this.imgArrow.visible = tagsHeight + height > ScrollerTag.height;
  }

  private updateReds(): void {
    const { lstItem } = this.itemList;
    for (const button of this._tagBtns)
      button.imgRed.visible = composeModel.getTagRed(this._curType, button.moduleId);
    for (let i = 0; i < lstItem.itemCount; i++)
      (lstItem.rowAt(i) as ComposeItemRender | undefined)?.showRed();
  }

  /** The open tag folds and unfolds; another one opens in its place. */
  private tagTapped({ currentTarget }: { currentTarget: unknown }): void {
    const { tag } = currentTarget as ComposeTagView;
    // Worked out before _curTagIndex moves: a tap on the open tag flips the fold, a tap on another
    // one unfolds.
    this.isFolded = tag === this._curTagIndex && !this.isFolded;
    if (tag !== this._curTagIndex) {
      this._curTagIndex = tag;
      this.updateSelectItemId();
    }
    this.updateTagListView();
  }
  private recipeTapped({ data: { item } }: { data: ItemTap<ComposeRow> }): void {
    this._itemId = item.id;
    this.itemList.lstItem.selectedItem = item;
    this.updateItemView();
  }

  // ---- the recipe ----

  private updateItemView(): void {
    const { recipe, lstSmall } = this;
    this.boxRecipe.visible = !!recipe;
    this.lblNone.visible = !recipe;
    if (!recipe) return;
    const variants = composeModel.getVariants(recipe);
    // Reset before updateProbilityView, whose later steps draw the count and the costs with it.
    this._count = 1;
    lstSmall.setDataArr(variants);
    lstSmall.selectedItem = recipe;
    // No variants give 76, one to four give 88, five or more give 112; a third line would not move
    // the name further.
    this.boxName.y = NAME_Y[Math.min(2, Math.ceil(variants.length / VARIANTS_A_LINE))]!;
    this.composeItem.setData(recipe.id);
    this.composeItem.lblName.visible = false;
    showItemName(this.lblName, recipe.id, 260, [24, 20]);
    MovieClip.addDisplayMc(this.boxMc0, { url: 'bag_hchuan' }, true);
    MovieClip.addDisplayMc(this.boxMc1, { url: `bag_hcline${recipe.compose.length}` }, true);
    this.updateProbilityView();
  }

  /** Recipes that may fail are made one at a time, so a change of the chance may change the count. */
  private updateProbilityView(): void {
    const { recipe } = this;
    if (!recipe) return;
    const rate = composeModel.rateOf(recipe);
    const bonus = rate - recipe.probability;
    this.lblSucP.textFlow =
      bonus > 0 ? fill(lanTxt.composeRateWithBonus, rate, bonus) : fill(lanTxt.k_1285, rate);
    if (rate < CERTAIN) this._count = 1;
    this.updateBtnSatue();
  }

  private updateMaterialView({ id, compose }: ComposeRow): void {
    const boxes = [this.boxItem0, this.boxItem1, this.boxItem2];
    const cells = [this.material0, this.material1, this.material2];
    boxes.forEach((box, i) => {
      const pair = compose[i];
      box.visible = !!pair;
      if (!pair) return;
      // Centres the boxes whatever their number: two materials stand at -66 and 66, three at -132,
      // 0 and 132.
      box.horizontalCenter = MATERIAL_PITCH * (i - (compose.length - 1) / 2);
      // How many earlier materials have the same key: A, A, B gives 0, 1, 0. With it the cell can
      // tell a repeated material from the first.
      const occurrence = compose.slice(0, i).filter(({ key }) => key === pair.key).length;
      cells[i]!.setCostInfo(pair, this._count, id, occurrence);
    });
    const returns = runeReturns(compose, this._count);
    this.lblItem.textFlow = returnText(returns);
    this.boxBack.visible = returns.length > 0;
  }

  private updateBtnSatue(): void {
    const { recipe, _count: count } = this;
    if (!recipe) return;
    const isCertain = composeModel.rateOf(recipe) >= CERTAIN;
    // The count is not lowered when the stock shrinks; btnAdd and the effect then go off, as the
    // count exceeds the most.
    const most = (this._maxCount = composeModel.maxCountOf(recipe));
    this.lblCount.text = count;
    this.updateMaterialView(recipe);
    this.btnMax.enabled = isCertain;
    this.btnSub.enabled = isCertain && count > 1;
    this.btnAdd.enabled = isCertain && count < most;
    this.btnCompose.showEffect = most > 0 && count <= most;
  }
  private setCount(count: number): void {
    // The lower bound is applied last, so with a _maxCount of 0 the count is still 1.
    this._count = Math.max(1, Math.min(count, this._maxCount));
    this.updateBtnSatue();
  }

  /** Plays the result, unless the player has turned to another recipe meanwhile. */
  private showResult(id: number, playTp: number): void {
    if (id !== this._itemId) return;
    if (playTp === OutcomeClip.success) this.setCount(1);
    MovieClip.playViewMc({ contianer: this.boxRecipe, playTp, mcCount: 2 });
  }
}
