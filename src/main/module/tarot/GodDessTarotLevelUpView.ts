/*
 * Raises a worn card by feeding it items and other cards, with a preview of the result.
 * `buildList` makes a new `TarotFeed` from the present card and bag, and that object holds the
 * selection until the next rebuild. Steps and the automatic selection change the feed, and
 * `showPreview` then redraws everything that depends on it. A purchase request sends the
 * selection, and `WORN_TAROTS_CHANGED` leads back to `buildList`, where a higher level plays the
 * effect.
 */
import { type PartsOf, Tween } from '#engine';
import { fill, lanTxt, MovieClip, observer, purchase } from '#pub';
import { STEP_WANTED } from '#common/cells/BaseTouchAddRemoveItem';
import { PickCell } from '#common/cells/PickCell';
import { itemModel } from '#core/items/ItemModel';
import { PropUtil } from '#core/player/PropUtil';
import { powerText } from '#core/player/powerText';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { isKnown, powerOf, slotIcon } from './cards.ts';
import { WORN_TAROTS_CHANGED } from './events.ts';
import { FloatingExp } from './FloatingExp.ts';
import { godTarotModel } from './GodTarotModel.ts';
import type { KnownTarot } from './tables.ts';
import { type FeedEntry, type FeedPreview, MAX_SELECT_NUM, TarotFeed } from './TarotFeed.ts';

/** The card floats between two `y`. */
const FLOAT = { low: 15, high: 10, ms: 700 };
const LEVEL_EFFECT = { playTp: 'us_sj1', pos: { x: 270, y: 210 } };
/** The `y` of the caption, at the top level and below. */
const CAPTION_Y = { atCap: 676, below: 723 };

export interface GodDessTarotLevelUpItemRender extends PartsOf<'GodDessTarotLevelUpItemRenderSkin'> {}
/** An item or a card that the player can feed to the card. */
export class GodDessTarotLevelUpItemRender extends PickCell<FeedEntry> {
  constructor() {
    super();
    this.skinName = 'GodDessTarotLevelUpItemRenderSkin';
  }

  protected override dataChanged(): void {
    const { isItem, data } = this.data;
    this.gridItem.setData(isItem ? data.itemId : data.id);
    this.lbl_level.text = isItem ? '' : `${data.level}${lanTxt.k_698}`;
    this.refush();
  }
  /**
   * Redraws only the counts, so that a step need not fill the whole row again. An item always
   * shows its count, as the total alone or together with the selected number. A card shows one
   * only while it is selected.
   */
  refush(): void {
    const { isItem, num, tatol } = this.data;
    const { boxCount, lblCount } = this.gridItem;
    boxCount.visible = isItem || num > 0;
    if (num) lblCount.textFlow = fill(lanTxt.k_1643, num, tatol);
    else lblCount.text = tatol;
    this.img_remove.visible = num > 0;
  }
}

/**
 * Here the player raises the card in a slot: he selects items and other cards to feed to it, and sees the level that it
 * would reach.
 */
export class GodDessTarotLevelUpView extends View('GodDessTarotLevelUpSkin') {
  private _godId = 0;
  private _pos = 0;
  /**
   * Undefined until a list is built and again after `destroy`. Each rebuild puts a new object
   * here, which drops the selection and lets `levelUp` notice the change.
   */
  private feed: TarotFeed | undefined;
  /** The total experience in the last preview; -1 before the first one. */
  private _addExp = -1;
  /** The card's level at the last update. */
  private _lastLv = 0;
  /** The attributes in the last preview. */
  private readonly _lastProp = new Map<number, number>();
  private readonly gains = new FloatingExp(this.group_addExp);

  override onOpen(godId = 0, pos = 1): void {
    const card = godTarotModel.getTarotInfoByPos(godId, pos);
    const { tarotCard } = this;
    // Clears what an earlier opening left, even if the slot turns out to be empty. Otherwise the
    // first preview would be compared with the experience and attributes of another card.
    this.destroy();
    if (!card) return ui.showMsg(lanTxt.k_1759);
    this._godId = godId;
    this._pos = tarotCard.pos = pos;
    // Set before `buildList`, so that opening the view does not count as a level gained.
    this._lastLv = card.level;
    this.panelBg.title = card.tarotCfg.name;
    this.img_pos.source = slotIcon(pos);
    this.btn_levelUp.clk(() => void this.levelUp(), this);
    this.btn_oneKeyAdd.clk(this.addLevel, this);
    this.list_tarots.on(STEP_WANTED, this.step, this);
    observer.on(WORN_TAROTS_CHANGED, this.buildList, this);
    // A removed tween can leave the card halfway, so the loop starts from a fixed `y`. One round
    // takes 1400 ms.
    tarotCard.y = FLOAT.low;
    Tween.get(tarotCard, { loop: true }).to({ y: FLOAT.high }, FLOAT.ms).to({ y: FLOAT.low }, FLOAT.ms);
    MovieClip.addDisplayMc(this.group_effect, { url: 'main_djkq' }, true);
    this.buildList();
  }
  override destroy(): void {
    Tween.removeTweens(this.tarotCard);
    this.feed = undefined;
    this._addExp = -1;
    this._lastProp.clear();
  }

  /**
   * Runs at opening and after each change of worn cards. The card is fetched anew because its
   * level may have risen, or the slot may have been emptied, which closes the view.
   */
  private buildList(): void {
    const card = godTarotModel.getTarotInfoByPos(this._godId, this._pos);
    if (!card) {
      this.close();
      return ui.showMsg(lanTxt.k_1759);
    }
    if (card.level > this._lastLv) {
      this._lastLv = card.level;
      MovieClip.playViewMc({ contianer: this, ...LEVEL_EFFECT });
    }
    const feed = (this.feed = new TarotFeed(
      card,
      itemModel.getItems(),
      godTarotModel.myTarots.filter(isKnown),
    ));
    this.tarotCard.setData(this._godId, card);
    this.zplus.text = powerText(powerOf(card));
    this.group_noneTarots.visible = !feed.items.length;
    this.list_tarots.setDataArr(feed.items);
    this.showPreview(feed);
  }

  // ---- selecting ----

  private step({ target, data: step }: { target: unknown; data?: unknown }): void {
    const { feed } = this;
    const row = target as GodDessTarotLevelUpItemRender;
    if (!feed) return;
    // Only adding is blocked at the full level; a negative step still passes, so the player can
    // take things back.
    if (Number(step) > 0 && feed.getSelectAddExp().fullLevel) return ui.showMsg(lanTxt.k_1760);
    feed.add(row.data, Number(step));
    // The row reads its numbers from the entry, so it is redrawn after the feed has handled the
    // step.
    row.refush();
    this.showPreview(feed);
  }

  private addLevel(): void {
    const { feed } = this;
    if (!feed) return ui.showMsg(lanTxt.k_1764);
    if (!feed.items.length) return ui.showMsg(lanTxt.k_1765);
    // This is about the card's real level, while the next check is about the level that the
    // present selection would already reach.
    if (isAtCap(feed.card)) return ui.showMsg(lanTxt.k_1766);
    if (feed.getSelectAddExp().fullLevel) return ui.showMsg(lanTxt.k_1760);
    if (!feed.addLevel()) ui.showMsg(fill(lanTxt.k_1768, MAX_SELECT_NUM));
    this.list_tarots.setDataArr([...feed.items]);
    this.showPreview(feed);
  }

  /**
   * The feed is taken at the tap and compared after the question. If `buildList` or `destroy` has
   * replaced it meanwhile, nothing is sent, because its selection belongs to an outdated state.
   */
  private async levelUp(): Promise<void> {
    const { feed } = this;
    if (!feed?.selected.size) return ui.showMsg(lanTxt.k_1763);
    if (feed.hasBetterCard && !(await ui.ask(lanTxt.usesUpPrecious))) return;
    // The cards may have changed while the question was open.
    if (feed === this.feed) purchase(1418).c_1419(this._godId, this._pos, ...feed.lists);
  }

  // ---- the preview ----

  private showPreview(feed: TarotFeed): void {
    const preview = feed.getSelectAddExp();
    const { total, exp, need } = preview;
    const { img_progress, img_progressBg } = this;
    this.btn_levelUp.showEffect = feed.selected.size > 0;
    // Only a growing total shows a rising text: from 120 to 200 it says +80. The first preview,
    // with -1 stored, and a reduced selection show none. After a rebuild the new feed's total is
    // compared with the old one in the same way.
    if (this._addExp >= 0 && total > this._addExp) this.gains.show(total - this._addExp);
    this._addExp = total;
    this.showProps(feed.card, preview);
    this.showLevels(feed.card, preview);
    // The bar leaves a margin of its own `x` on both sides. With exp 150, need 200, a background
    // of 300 and an `x` of 10, the width is 0.75 * 280 = 210. A need of 0 is replaced by 1 to
    // avoid dividing by zero.
    img_progress.width = Math.min(1, exp / (need || 1)) * (img_progressBg.width - 2 * img_progress.x);
    this.lbl_progress.text = `${exp}/${need}`;
  }

  private showProps({ tarotCfg, level }: KnownTarot, { nextLv, fullLevel }: FeedPreview): void {
    const { prop: source, maxLevel } = tarotCfg;
    // Both sides use the same source, so the values differ only through `TAROT_LV`.
    const props = PropUtil.getPropVos(source, source, {}, { TAROT_LV: level }, { TAROT_LV: nextLv });
    const rows = props.map((prop) => {
      const last = this._lastProp.get(prop.id);
      // The comparison is with the last preview, not with the card's real level. An attribute that
      // was 100 and is now 120 is marked as changed, with 100 as its `pValue`. A missing or zero
      // earlier value, or a full level, marks nothing. The old value must be read before the map
      // is updated.
      const isChange = !!last && !fullLevel && last !== prop.value;
      this._lastProp.set(prop.id, prop.value);
      return { prop: isChange ? { ...prop, pValue: last } : prop, isChange, isMax: nextLv >= maxLevel };
    });
    this.list_props.setDataArr(rows);
  }

  /**
   * Two limits are tested apart: `atCap` looks at the card's real level and hides the controls,
   * `nextUnit` looks at the previewed one. With a maximum of 10, a card at 9 whose `nextLv` is 10
   * keeps its buttons, but its next level already has the unit `k_1762`.
   */
  private showLevels(card: KnownTarot, { toLv, nextLv }: FeedPreview): void {
    const atCap = isAtCap(card);
    const unit = atCap ? lanTxt.k_1762 : lanTxt.k_698;
    const nextUnit = nextLv >= card.tarotCfg.maxLevel ? lanTxt.k_1762 : lanTxt.k_698;
    for (const part of [this.btn_levelUp, this.btn_oneKeyAdd, this.img_next, this.lbl_nextLevel]) {
      part.visible = !atCap;
    }
    this.group_des.y = atCap ? CAPTION_Y.atCap : CAPTION_Y.below;
    this.lbl_des.text = atCap ? lanTxt.k_78 : lanTxt.k_1327;
    this.lbl_curLevel.text = card.level + unit;
    this.lbl_toLevel.text = toLv + unit;
    this.lbl_nextLevel.text = atCap ? '' : nextLv + nextUnit;
  }
}

/**
 * Declared after the class that uses it, which works because the methods call it only once the
 * module has loaded.
 */
const isAtCap = ({ level, tarotCfg }: KnownTarot): boolean => level >= tarotCfg.maxLevel;
