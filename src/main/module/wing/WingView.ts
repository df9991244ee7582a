/*
 * Lets the player browse the wing's looks, wear one and raise the wing's level. Redrawing has
 * three depths: a changed wing runs `wingChanged`, which goes through `showStage`, `showLevel` and
 * `showButton`; a changed skill starts at `showLevel`, because the combat power is drawn there;
 * items and conditions touch just the button and its cost. Taps on the wear and raise buttons send
 * requests, and the page follows the model's events. Loading the module also registers the page
 * under its link.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, observer, purchase } from '#pub';
import { COMBAT_DETAIL } from '#common/attributes/CombatModuleView';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED } from '#core/events';
import { costOfSteps } from '#core/items/costOfSteps';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { WING_CHANGED, WING_SKILL_CHANGED } from './events.ts';
import { WingRed, type WingUpRow } from './tables.ts';
import { isWorn, lookOfWing, toggleWear, WEAR_ICONS } from './wearing.ts';
import { wingModel } from './WingModel.ts';
import { WingPropView } from './WingPropView.ts';
import { WingTunShiView } from './WingTunShiView.ts';

/** The row of `onetouch` with the condition for raising the wing by many levels at once. */
const ONE_KEY = 4;

/** The wing with its looks, its skills and the cost of its next level. */
export class WingView extends View('WingSkin') {
  /** The wing's looks; each begins at a level of the wing. */
  private stages: readonly WingUpRow[] = [];
  /** The index of the look that the wing has reached. */
  private current = 0;
  /** The index of the look on the screen. */
  private shown = 0;
  /** Whether one tap raises the wing by many levels. */
  private isOneKey = false;

  override onOpen(): void {
    this.limitShopView.linkId = Module.wing;
    observer.on(WING_CHANGED, this.wingChanged, this);
    observer.on(WING_SKILL_CHANGED, this.showLevel, this);
    observer.on(ITEMS_CHANGED, this.showButton, this);
    observer.on(CONDITIONS_CHANGED, this.showButton, this);
    this.combatView.on(COMBAT_DETAIL, () => ui.popup(WingPropView), this);
    this.btnLeft.clk(() => this.showStage(this.shown - 1), this);
    this.btnRight.clk(() => this.showStage(this.shown + 1), this);
    // The index is read at the tap, so the button acts on the look then on the screen.
    this.btnWear.clk(() => toggleWear(this.stages[this.shown]!.id), this);
    this.btnUp.clk(this.raise, this);
    this.group_lingJing.clk(() => ui.popup(WingTunShiView, { params: [this.stages[this.current]] }), this);
    this.bindRedCtrl(WingRed.devour, this.group_lingJing);
    this.skillList.setDataArr(config.wingSkill.list);
    // `wingChanged` searches from the end and relies on ascending levels. `toSorted` makes a copy,
    // so the shared table keeps its order.
    this.stages = config.wingUp.list.toSorted((a, b) => a.wingLv - b.wingLv);
    // No reached index equals -1, so the call below takes its first branch and the page opens at
    // the reached look, even when it was left at another one.
    this.current = -1;
    this.wingChanged();
  }

  private wingChanged(): void {
    const { level, num, tunShiTotal } = wingModel;
    // With looks from levels 1, 20 and 40, level 22 gives index 1. Below the first look the search
    // gives -1, which becomes 0, so the page still has a look to show.
    const reached = Math.max(
      0,
      this.stages.findLastIndex(({ wingLv }) => wingLv <= level),
    );
    // The page jumps when another look is reached. Otherwise, as after devouring an item, the
    // player keeps the look he was browsing.
    if (reached !== this.current) this.shown = this.current = reached;
    this.showStage(this.shown);
    this.lbl_wingTunShi.text = `${num}/${tunShiTotal}`;
    this.showLevel();
  }

  /** Shows a look of the wing: a reached one, or the next one as a preview. */
  private showStage(at: number): void {
    const { stages, current, btnWear } = this;
    const [stage, next] = [stages[at], stages[at + 1]];
    btnWear.visible = !!stage && at <= current;
    if (!stage) return;
    this.shown = at;
    this.btnLeft.visible = at > 0;
    // With `current` 1, index 1 still leads on to the preview at 2. There `at <= current` fails,
    // so the preview has neither a way further nor a wear button.
    this.btnRight.visible = !!next && at <= current;
    this.grpShow.visible = !!next && at === current;
    this.txtShow.textFlow = fill(lanTxt.k_1637, next?.wingLv ?? 0);
    this.grpRole.showLook(lookOfWing(stage.id));
    btnWear.data = isWorn(stage.id)
      ? { name: lanTxt.k_1141, img: WEAR_ICONS.off }
      : { name: lanTxt.k_1936, img: WEAR_ICONS.on };
  }

  private showLevel(): void {
    const { level } = wingModel;
    const next = wingModel.getWingLvLCFG(level + 1);
    // The two lists give each attribute its present and its next value, as in the step from 0 at
    // the start.
    const props = PropUtil.getPropVos(wingModel.getPros(level), wingModel.getPros(level + 1));
    this.combatView.setCombat(wingModel.getHxAllPower());
    this.txtLv.textFlow = fill(lanTxt.k_81, level);
    this.lstProp.setDataArr(wingModel.sortProp(props));
    this.btnUp.visible = !!next;
    this.maxView.visible = !next;
    this.showButton();
  }
  private showButton(): void {
    const next = wingModel.getWingLvLCFG(wingModel.level + 1);
    const row = config.onetouch.get(ONE_KEY);
    // Once the condition has held, `||=` keeps the mode on while this view lives, and the
    // condition isn't checked again. Without the row it stays off.
    this.isOneKey ||= !!row && ModuleOpenUtil.checkOpenByCondition(row.openParam);
    this.btnUp.label = this.isOneKey ? lanTxt.k_411 : lanTxt.k_23;
    this.btnUp.showEffect = wingModel.checkUpgrade();
    this.costItem.visible = !!next?.cost?.length;
    // In the mode for many levels the cost covers the steps ahead, otherwise just the next level.
    // At the top `next` is undefined and the item is hidden.
    this.costItem.setData(this.isOneKey ? costOfSteps(wingModel.costsAhead()) : next?.cost);
  }

  private raise(): void {
    const next = wingModel.getWingLvLCFG(wingModel.level + 1);
    // The request carries 1 for many levels and 0 for one. The affordability check covers the next
    // level alone in both cases.
    if (next && ComUtil.checkItemIsEnough(next.cost ?? [])) purchase(1808).c_1807(Number(this.isOneKey));
  }
}

linkModel.register(Module.wing, { openView: WingView });
