/*
 * Shows the row of relics with one chosen relic below it, and starts what can be done with it.
 * Every way of choosing, be it the row, the arrows or a link, goes through `select`, which stores
 * the id, scrolls the row, places the figure and calls `draw`. Taps send requests or open popups,
 * and the view changes only when the model's events arrive and call `draw` again.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, MovieClip, observer, purchase, request } from '#pub';
import type { Msg } from '#protocol/wire';
import { COMBAT_DETAIL } from '#common/attributes/CombatModuleView';
import { ItemRoadTipsView } from '#common/tips/getWay/ItemRoadTipsView';
import { CONDITIONS_CHANGED, CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { RED_CHECKED, redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ROW_SELECTED } from '#core/views/BaseRender';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { FIGHTING_RELIC_CHANGED, RELIC_CHANGED, RELIC_PART_CHANGED } from './events.ts';
import { capHint, showNormalRelic, showRareRelic } from './mainLayouts.ts';
import { greyUnless, showFigure } from './pieces.ts';
import { RareRelicFumoView } from './RareRelicFumoView.ts';
import { RelicRed } from './RelicChecks.ts';
import { describeSkillOf } from './RelicItemSkillView.ts';
import { RelicChange, relicModel } from './RelicModel.ts';
import { partCellsOf } from './RelicPartItemView.ts';
import { RelicPartLvlUpView } from './RelicPartLvlUpView.ts';
import { RelicPropView } from './RelicPropView.ts';
import { RelicStarUpView } from './RelicStarUpView.ts';
import { isRare, levelCost, partIdsOf } from './tables.ts';

const BUTTON = { width: 100, gap: 4 };
/** Figures hover above their place, so they are set lower. */
const FIGURES = { normal: { y: 50, scale: 0.9 }, rare: { y: 90, scale: 1.1 } };

/** The relics in a row, and below it the one that is chosen. */
export class RelicMainView extends View('RelicMainSkin') {
  private ids: readonly number[] = [];
  /**
   * -1 stands for no relic yet, so the first `select` is never taken for a repeat.
   */
  private relicId = -1;

  override onCreate(): void {
    this.combatView.btnDetail.skinName = 'Button24Skin';
  }

  override onOpen(relicId?: number): void {
    observer.on(RELIC_CHANGED, this.relicChanged, this);
    for (const event of [RELIC_PART_CHANGED, FIGHTING_RELIC_CHANGED, CONDITIONS_CHANGED]) {
      observer.on(event, () => this.draw(true), this);
    }
    for (const event of [ITEMS_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.itemsChanged, this);
    // The arrows sum up the dots of several relics, so they are refreshed whenever the dot of any
    // one is checked.
    redMgr.on(RED_CHECKED, (key: number) => key === RelicRed.relic && this.showArrows(), this);
    this.listenToTaps();
    this.ids = [...relicModel.allRelicIds(true)];
    this.relicId = -1;
    this.btnList.setDataArr(this.ids);
    // An id that is missing or not in the row falls back to the relic the model suggests.
    this.select(relicId && this.ids.includes(relicId) ? relicId : this.ids[relicModel.relicIndex]);
    this.btnList.on(ROW_SELECTED, () => this.select(this.ids[this.btnList.selectedIndex]), this);
  }
  override destroy(): void {
    this.relicId = -1;
  }

  private listenToTaps(): void {
    // Beyond an end of the row the id is `undefined`, which `select` ignores.
    this.btnPre.clk(() => this.select(this.ids[this.index - 1]), this);
    this.btnNext.clk(() => this.select(this.ids[this.index + 1]), this);
    this.btnActive.clk(this.raise, this);
    this.btnFight.clk(() => request(2116).c_2108(this.relicId), this);
    this.img_star.clk(() => ui.popup(RelicStarUpView, { params: [this.relicId] }), this);
    this.btnSuit.clk(() => ui.popup(RareRelicFumoView, { params: [this.relicId] }), this);
    for (const cell of [this.skill, this.rareSkillGrp]) cell.clk(() => describeSkillOf(this.relicId), this);
    // The position of a cell is also the index of its part in `partIdsOf`.
    partCellsOf(this).forEach((cell, i) => cell.clk(() => this.openPart(i), this));
    this.combatView.on(COMBAT_DETAIL, this.openTotals, this);
  }

  private get index(): number {
    return this.ids.indexOf(this.relicId);
  }

  private select(relicId?: number): void {
    // Choosing the same relic again does nothing. As the id is stored before the row's index is
    // set, an event from that change also ends here.
    if (!relicId || relicId === this.relicId) return;
    this.relicId = relicId;
    this.btnList.selectedIndex = this.index;
    this.scrollList();
    const { y, scale } = isRare(relicId) ? FIGURES.rare : FIGURES.normal;
    showFigure(this.relicGrp, relicId, { x: 0, y }, scale);
    this.draw(false);
  }

  /** Scrolls the selected button to the third place, as far as the ends of the row allow. */
  private scrollList(): void {
    const { btnList, ids, index } = this;
    const room = this.scroll_list.width;
    // With a room of 500 and 8 relics, 5 buttons fit and 3 are hidden. Index 4 scrolls 2 steps,
    // which puts it third: 2 * (100 + 4 / 3), about 203. From index 6 on all 3 steps are taken,
    // giving 304.
    const fit = Math.floor(room / BUTTON.width);
    const hidden = ids.length - fit;
    const steps = index >= ids.length - 2 ? hidden : Math.max(0, index - 2);
    const wanted = hidden > 0 ? steps * (room / fit + BUTTON.gap / hidden) : 0;
    // Caps the scroll at the real end of the row, here 8 * 104 - 4 - 500 = 328, and at 0 if the
    // buttons need less than the room.
    btnList.scrollH = Math.min(
      wanted,
      Math.max(0, ids.length * (BUTTON.width + BUTTON.gap) - BUTTON.gap - room),
    );
  }

  /**
   * `animate` is true for changes to the relic on show and false when another one is chosen; only
   * the normal layout uses it.
   */
  private draw(animate: boolean): void {
    const row = config.relic.get(this.relicId);
    if (!row) return;
    const isOwned = !!relicModel.getBaseData(row.id);
    const isFighting = row.id === relicModel.fightId;
    this.btnFight.visible = isOwned && !isFighting;
    this.fightState.visible = isFighting;
    this.relicGrp.filters = greyUnless(isOwned);
    this.combatView.setCombat(relicModel.getFightTotalNum(row.id));
    // Bound anew on each draw, since the dot belongs to the relic's id and the button is shared by
    // all of them.
    this.bindRedCtrl(RelicRed.level, { ctrl: this.btnActive, eff: true }, row.id);
    this.showArrows();
    if (row.relicType) showRareRelic(this, row);
    else showNormalRelic(this, row, animate);
  }

  private showArrows(): void {
    const { index, btnPre, btnNext } = this;
    // The last index the arrows lead to. With 8 relics it is 6, so the next arrow disappears
    // there, and the final entry is left to the row.
    const last = this.ids.length - 2;
    const isNormal = !isRare(this.relicId);
    btnPre.visible = isNormal && index > 0;
    btnNext.visible = isNormal && index < last;
    // Each arrow's dot covers all relics on its side, not just the neighbour, and only shows with
    // its arrow.
    this.img_leftRed.visible = btnPre.visible && relicModel.getBtnArrowRed(0, index - 1);
    this.img_rightRed.visible = btnNext.visible && relicModel.getBtnArrowRed(index + 1, last);
  }

  private relicChanged({ type, info }: Msg<2102>): void {
    this.draw(true);
    // The player may have gone on to another relic before the answer.
    if (type !== RelicChange.level || info?.id !== this.relicId || isRare(this.relicId)) return;
    MovieClip.playViewMc({
      contianer: this,
      playTp: 'us_sj1',
      pos: { x: this.width / 2, y: this.height * 0.7 },
    });
  }
  /** Cost slots redraw themselves. Only the button of a relic that isn't activated has to be redrawn here. */
  private itemsChanged(): void {
    if (!relicModel.getBaseData(this.relicId)) this.draw(false);
  }

  /**
   * A relic not owned yet is activated first. A rare one stops here, as its advance has its own
   * popup behind `btnSuit`. The level cap is tested before the cost, so the player isn't told to
   * collect items he couldn't use.
   */
  private raise(): void {
    const { relicId } = this;
    const info = relicModel.getBaseData(relicId);
    if (!info) return this.activate();
    if (isRare(relicId)) return;
    if (!relicModel.getRelicMaxLev(relicId)) return ui.showMsg(capHint(info));
    if (ComUtil.checkItemIsEnough(levelCost(relicId, info.level + 1)[0])) purchase(2102).c_2104(relicId);
  }
  private activate(): void {
    const { relicId } = this;
    const cost = config.relic.get(relicId)?.cost;
    const first = firstCost(cost);
    // Without a cost the request goes out at once. Otherwise missing items lead to where they can
    // be had: a rare relic to its own module, a normal one to the sources of its first item.
    if (!first || ComUtil.checkItemIsEnough(cost, false)) request(2102).c_2103(relicId);
    else if (isRare(relicId)) linkModel.doLinkTo(Module.rareRelic);
    else ui.popup(ItemRoadTipsView, { params: [gridModel.getGridVo(first)] });
  }

  private openPart(index: number): void {
    const partId = partIdsOf(this.relicId)[index];
    // A relic with fewer parts than cells has no id at this index, and the tap does nothing.
    if (partId) ui.popup(RelicPartLvlUpView, { params: [{ id: this.relicId, partId }] });
  }
  private openTotals(): void {
    ui.popup(RelicPropView, { params: [lanTxt.k_1110, relicModel.relicTotalPros()] });
  }
}

// Runs when the module is loaded. Links can then open this view with a relic's id, as the
// condition rows do for a relic that has to be owned first.
linkModel.register(Module.relic, { openView: RelicMainView });
