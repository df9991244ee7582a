/*
 * Shows what a rare relic gains from its next advance level and lets the player pay for it. `draw`
 * rebuilds the whole view from the model, and `showCost` alone follows changes of the items. A
 * purchase changes nothing here by itself: the view waits for `RELIC_CHANGED`, and `changed` plays
 * the effects if the level has risen.
 */
import { ColorUtil, coloured, fill, lanTxt, markup, MovieClip, observer, purchase } from '#pub';
import { ITEMS_CHANGED } from '#core/events';
import type { CostSource } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { RELIC_CHANGED, RELICS_LOADED } from './events.ts';
import { showRareSkill } from './pieces.ts';
import { describeSkillOf } from './RelicItemSkillView.ts';
import { relicModel } from './RelicModel.ts';
import { advanceRow, type RelicAdvanceRow } from './tables.ts';

const BURST = { x: 0, y: -20 };
const WORDS_Y = 435;

const holesOf = (step?: RelicAdvanceRow) => (step ? fill(lanTxt.k_2233, step.hole) : markup(''));

/** The next advance level of a rare relic, and the next step of its boosts. */
export class RareRelicFumoView extends View('RareRelicFumoSkin') {
  private relicId = 0;
  /**
   * The level at the last `draw`, kept so that `changed` can tell a rise from other news.
   */
  private shownLevel = 0;

  override onOpen(relicId: number): void {
    this.relicId = relicId;
    observer.on(RELIC_CHANGED, this.changed, this);
    // Goes straight to `draw`, so loading the relics never plays the effects of an advance.
    observer.on(RELICS_LOADED, this.draw, this);
    observer.on(ITEMS_CHANGED, this.showCost, this);
    this.btnFumo.clk(this.advance, this);
    this.rareSkillGrp.clk(() => describeSkillOf(relicId), this);
    MovieClip.addDisplayMc(this.boxGrp, { url: 'relic_sbxg', pos: { x: 0, y: 0 } }, true);
    this.draw();
  }

  /** The cost of the next advance level; `undefined` once the relic has the highest one. */
  private get cost(): CostSource {
    // At level 0 this is the cost of row 1. Past the highest level there is no row, which hides
    // the slot and makes `advance` do nothing.
    return advanceRow(this.relicId, relicModel.advanceOf(this.relicId) + 1)?.cost;
  }

  private draw(): void {
    const { relicId } = this;
    const level = (this.shownLevel = relicModel.advanceOf(relicId));
    const isFull = relicModel.isFull(relicId);
    const [now, next] = [advanceRow(relicId, level), advanceRow(relicId, level + 1)];
    // Names the level being aimed at: at level 4 it shows 5, and only a full relic shows its own.
    this.txtJie.text = String(isFull ? level : level + 1);
    this.proList.setDataArr(PropUtil.getPropVos(now?.prop, next?.prop));
    this.btnFumo.visible = !isFull;
    this.imgFull.visible = isFull;
    showRareSkill(this, relicModel.getSkillInfo(relicId));
    this.showSteps(level);
    this.showCost();
  }

  private showSteps(level: number): void {
    const steps = relicModel.getSuitExtraList(this.relicId);
    // Steps must be in ascending order. With steps at 3 and 6 and level 4, `now` is 3 and `next`
    // is 6, so the count reads 3 against 6. Below the first step the reached value is 0.
    const now = steps.findLast(({ advanced }) => advanced <= level);
    const next = steps.find(({ advanced }) => advanced > level);
    const reached = now?.advanced ?? 0;
    this.txtCount.textFlow = next
      ? fill(
          '{0}/{1}',
          coloured(fill(lanTxt.k_348, reached), ColorUtil.NORMAL_S),
          fill(lanTxt.k_348, next.advanced),
        )
      : fill(lanTxt.k_335, reached);
    this.imgArrow.visible = !!next;
    this.txtPreHole.textFlow = holesOf(now);
    this.txtNextHole.textFlow = holesOf(next);
    this.lstPreEft.setDataArr(PropUtil.getPropVos(now?.extraProp, next?.extraProp));
  }

  private showCost(): void {
    const { cost } = this;
    this.itemCost.visible = !!cost;
    this.itemCost.setData(cost);
    // The `false` keeps this check silent; `advance` leaves it out so that a tap does report what
    // is missing.
    this.btnFumo.showEffect = this.isActive && !!cost && ComUtil.checkItemIsEnough(cost, false);
  }
  private get isActive(): boolean {
    return !!relicModel.getBaseData(this.relicId);
  }

  private advance(): void {
    const { cost } = this;
    if (!this.isActive) ui.showMsg(lanTxt.relicInactive);
    else if (cost && ComUtil.checkItemIsEnough(cost)) purchase(2102).c_2120(this.relicId);
  }
  private changed(): void {
    // Has to be read before `draw`, which overwrites the field with the new level.
    const { shownLevel } = this;
    this.draw();
    // The answer may also be about a hole, or about another relic.
    if (this.shownLevel <= shownLevel) return;
    MovieClip.playViewMc({ contianer: this.boxGrp, playTp: 'relic_sb_fmcg', pos: BURST });
    MovieClip.playViewMc({
      contianer: this,
      playTp: 'relic_txt_fmcg',
      pos: { x: this.width / 2, y: WORDS_Y },
    });
  }
}
