/*
 * Shows the level of the selected goddess, or what it takes to win her, and sends the request for
 * either. `handleRefush` chooses between two drawings by whether the player has a record of her;
 * both set `_cost` and draw it through `handleRefushCost`. `_oldLevel` and `godId` remember the
 * last drawing, so that a rise can be told from a switch to another goddess. A click for a level
 * relies on the `_cost` and `_isOneKeyUp` of that drawing, so they have to be fresh.
 */
import { type Img, type Label, Tween } from '#engine';
import { HtmlUtil, lanTxt, observer, purchase, request, StringUtil } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import { config, type Pair } from '#core/tables/config';
import { CONDITIONS_CHANGED, CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { costOfSteps } from '#core/items/costOfSteps';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import {
  GODDESS_ADDED,
  GODDESS_CHANGED,
  GODDESS_LEVEL,
  GODDESS_SELECTED,
  GODDESS_STAR,
  SHOW_GODDESS_TAB,
} from './events.ts';
import { goddessAsks } from './goddessAsks.ts';
import { goddessModel } from './GoddessModel.ts';
import { pairsOf } from './goddessProps.ts';
import { goddessStarModel } from './GoddessStarModel.ts';
import { GodLevelDesView } from './GodLevelDesView.ts';
import { GrowingProps } from './GrowingProps.ts';
import type { GoddessRow } from './tables.ts';

/** The row of `onetouch` with the condition for raising several levels at once. */
const ONE_KEY = 3;
/**
 * Has to match the place of the star view in the panel's `TABS`, since the panel takes this number
 * as its tab index.
 */
const STAR_TAB = 1;
const ATTACK = 1;
const [ENOUGH, SHORT] = ['#71AC41', '#FF0C0C'];
/** How long the gained levels are shown. */
const GAIN_MS = 1000;
const TEN_MILLION = 10_000_000;

/** The level tab of the goddess panel, where the player wins the goddess and raises her level. */
export class GodDessUpView extends View('GodDessUpSkin') {
  private _cost: readonly Pair[] = [];
  private readonly _upLevelNum = 1;
  private _isOneKeyUp = false;
  private _oldLevel = 0;
  /** The goddess who has `_oldLevel`. */
  private godId = 0;
  /**
   * Field initialisers run right after the base constructor, so `list_levelUp` must exist by then.
   */
  private readonly props = new GrowingProps(this.list_levelUp);

  override onOpen(): void {
    this.btn_levelUp.clk(this.handleClkLevelUp, this);
    this.img_addProps.clk(() => ui.popup(GodLevelDesView, { params: [goddessModel.godSelectId] }), this);
    this.lbl_upStarDes.clk(() => observer.post(SHOW_GODDESS_TAB, STAR_TAB), this);
    const redraws = [
      GODDESS_SELECTED,
      GODDESS_CHANGED,
      GODDESS_ADDED,
      GODDESS_STAR,
      ITEMS_CHANGED,
      CURRENCY_CHANGED,
      CONDITIONS_CHANGED,
    ];
    // The arrow drops what an event carries; passed on, it would be taken for `levelUp`.
    for (const event of redraws) observer.on(event, () => this.handleRefush(), this);
    observer.on(GODDESS_LEVEL, () => this.handleRefush(true), this);
    // One button does both jobs: `setIsOneKeyUp` changes its label, and `handleClkLevelUp` chooses
    // the request.
    this.btn_oneKeyLvUp.visible = false;
    // With 0 the first drawing belongs to no earlier goddess, so it can't count as a rise over a
    // level left from the last opening.
    this.godId = 0;
    this.props.forget();
    this.handleRefush();
  }
  override destroy(): void {
    // A tween that is still waiting would otherwise call back into the closed view.
    this.handleHideLevelChange();
  }

  private get row(): GoddessRow | undefined {
    return config.goddess.get(goddessModel.godSelectId);
  }

  /** With `levelUp`, the attributes count up from their values at the old level. */
  handleRefush(levelUp = false): void {
    const { row } = this;
    if (!row) return;
    const record = goddessModel.getGoddessByID(row.id);
    this.group_active.visible = !record;
    this.scroll_levelUp.visible = this.img_addProps.visible = !!record;
    // The number of gained levels may still be on show and must not appear beside another goddess.
    if (this.godId !== row.id) this.handleHideLevelChange();
    // If another redraw came between the new level and its event, `_oldLevel` would already hold
    // the new level and nothing would count up.
    const rose = levelUp && this.godId === row.id && !!record && record.level > this._oldLevel;
    if (record) this.updateLevelInfo(row, record.level, rose);
    else this.updatActiveInfo(row);
    // Stored last, because `updateLevelInfo` still subtracts the old level from the new one.
    this._oldLevel = record?.level ?? 0;
    this.godId = row.id;
  }

  private updatActiveInfo(row: GoddessRow): void {
    // Goes into both the list and the combat figure: 500 from `row.prop` and an attack of 120 give
    // 740.
    const attack = this.attackOf(row, 1);
    // A goddess without a cost can only be won in other ways.
    this.group_itemAll.visible = this.btn_levelUp.visible = row.cost.length > 0;
    this.img_max.visible = this.group_upLink.visible = false;
    this.btn_levelUp.label = lanTxt.k_167;
    this.lbl_activeDes.text = lanTxt.goddessActivationAdds;
    const given = PropUtil.getPropVos(row.prop, undefined, { worldSize: 18 });
    this.list_active.setDataArr([...given, { ...attack, worldSize: 18 }]);
    // The goddess's own attack counts twice, since she strikes beside the hero.
    this.fntCombat.value = PropUtil.getCombat(row.prop) + 2 * attack.value;
    this._cost = row.cost;
    this.handleRefushCost();
  }

  private updateLevelInfo(row: GoddessRow, level: number, levelUp: boolean): void {
    // The `!` holds because `handleRefush` comes here only with a record.
    const star = goddessModel.getGoddessByID(row.id)!.star;
    const cap = goddessStarModel.getMaxLevel(row.id, star);
    const next = config.goddessLevel.get(level + 1);
    // There are two limits: `cap` comes from her star, and `next` is missing at the end of the
    // level table. At the cap the button stays and the star hint appears; at the end of the table
    // the button and the cost are hidden.
    const isCapped = level >= cap;
    const then = next && level + 1;
    const boosted = (at: number) =>
      goddessAsks.boostLevelProps(row.id, pairsOf(config.goddessLevel.get(at)?.prop));
    const given = PropUtil.getPropVos(boosted(level), then ? boosted(then) : undefined);
    this.props.show([...given, this.attackOf(row, level, then)], levelUp, isCapped);
    this.img_max.visible = !next;
    this.group_itemAll.visible = this.btn_levelUp.visible = !!next;
    this.group_upLink.visible = isCapped && !!next;
    this.lbl_upStarDes.text = lanTxt.goddessStarHint;
    // Has to come before `last`, which reads `_isOneKeyUp`.
    this.setIsOneKeyUp(this.getOnTouchIsOpen());
    // At level 10 with a cap of 40, one key gives 40 and a single step gives 11. At level 40
    // `Math.max` gives 41, so that the slice still has one step to show and isn't empty.
    const last = this._isOneKeyUp ? Math.max(cap, level + 1) : level + this._upLevelNum;
    // The slice goes by position, not by id, so the row for level 11 must stand at place 10 of the
    // list.
    this._cost = costOfSteps(config.goddessLevel.list.slice(level, last).map(({ cost }) => cost));
    this.handleRefushCost();
    if (levelUp) this.showLevelChange(level - this._oldLevel);
  }

  /** The goddess's own attack as a row of the list. */
  private attackOf(row: GoddessRow, level: number, next?: number): PropVo {
    const at = (id: number) => goddessModel.getGoddessPropAtt(row, config.goddessLevel.get(id))[0]!.value;
    // Without a next level, `next && at(next)` stays undefined and no second value is looked up.
    const vo = PropUtil.getPropInfoVo(ATTACK, at(level), next && at(next));
    // The copy gets a name of its own, while `vo` stays as it was.
    return { ...vo, name: lanTxt.k_1010 };
  }

  // ---- cost ----

  handleRefushCost(): void {
    const [first, second] = this._cost;
    // Without a cost the materials stay as last drawn. For a goddess who can't be bought, their
    // group is already hidden.
    if (!first) return;
    this.showMaterial(first, this.img_icon, this.img_chip, this.lbl_itemNums);
    const owned = !!goddessModel.getGoddessByID(goddessModel.godSelectId);
    // The text between the materials differs because one sufficient cost wins her, while a level
    // takes the whole cost, as `handleClkLevelUp` checks.
    this.lbl_materialRelation.text = owned ? lanTxt.k_46 : lanTxt.k_2017;
    this.lbl_materialRelation.visible = this.group_item2.visible = !!second;
    this.group_item2.width = second ? this.group_item1.width : 0;
    if (second) this.showMaterial(second, this.img_icon1, this.img_chip1, this.lbl_itemNums1);
  }
  private showMaterial({ key, value }: Pair, icon: Img, chip: Img, count: Label): void {
    const held = itemModel.getCountById(key);
    const row = config.item.get(key);
    icon.source = ResNameUtil.getItemIconByIcon(row?.icon);
    chip.source = row?.subscriptIcon ? ResNameUtil.getItemChipByIcon(row.subscriptIcon) : null;
    // 99,999 is written out in full, while 100,000 goes through `getDigitString`.
    const need = value < 100_000 ? value : StringUtil.getDigitString(value);
    // Holding exactly the needed amount counts as enough.
    const colour = held >= value ? ENOUGH : SHORT;
    // Two materials stand side by side, so that large amounts have no room for a decimal.
    const has = StringUtil.getDigitString(held, held < TEN_MILLION ? 1 : 0);
    count.textFlow = HtmlUtil.getHtmlStr(lanTxt.k_77, has, need, colour);
  }

  handleClkLevelUp(): void {
    const { row } = this;
    if (!row) return;
    const record = goddessModel.getGoddessByID(row.id);
    if (!record) {
      // A single cost that is covered is enough to win her. The check of the whole `row.cost` runs
      // only if none is.
      const canPay = row.cost.some((cost) => ComUtil.checkItemIsEnough(cost, false));
      if (canPay || ComUtil.checkItemIsEnough(row.cost)) request(1403).c_1406(row.id);
    } else if (record.level >= goddessStarModel.getMaxLevel(row.id, record.star)) {
      // The cap is tested before the materials, so at level 40 with a cap of 40 no request goes
      // out, whatever the player holds.
      ui.showMsg(lanTxt.k_1741);
    } else if (ComUtil.checkItemIsEnough(this._cost)) {
      goddessModel.isFirst = false;
      // The two modes differ in the last two arguments: one key sends 1 and no number of levels, a
      // single step sends 0 and `_upLevelNum`.
      if (this._isOneKeyUp) purchase(1403).c_1407(row.id, 1, 0);
      else purchase(1403).c_1407(row.id, 0, this._upLevelNum);
    }
  }

  // ---- several levels at once ----

  getOnTouchIsOpen(): boolean {
    // Without the table or its row, raising several levels at once stays off.
    const row = config.onetouch?.get(ONE_KEY);
    return !!row && ModuleOpenUtil.checkOpenByCondition(row.openParam);
  }
  setIsOneKeyUp(on: boolean): void {
    this._isOneKeyUp = on;
    this.btn_levelUp.label = on ? lanTxt.k_411 : StringUtil.substitute(lanTxt.k_441, this._upLevelNum);
  }

  private showLevelChange(levels: number): void {
    const { fnt_levelChange } = this;
    // Removes a tween that is still waiting from the last rise, which would otherwise hide the new
    // number too early.
    this.handleHideLevelChange();
    fnt_levelChange.text = `+${levels}`;
    fnt_levelChange.visible = true;
    Tween.get(fnt_levelChange)
      .wait(GAIN_MS)
      .call(() => this.handleHideLevelChange());
  }
  handleHideLevelChange(): void {
    Tween.removeTweens(this.fnt_levelChange);
    this.fnt_levelChange.visible = false;
  }
}
