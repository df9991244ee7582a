/*
 * Draws the battlefield's entry page with its task rows, and the tabbed window that holds that
 * page. The page keeps no state of its own: server messages change crossBossModel, the model posts
 * an event, and the matching show method reads the model again. Taps go the other way, as requests
 * to the server or as links and popups. Loading the module also registers the window with
 * linkModel under its module id.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, markup, observer, request } from '#pub';
import type { CrossTaskInfo } from '#protocol/crossBoss';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { CURRENCY_CHANGED, STAMINA_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { ruleText } from '#core/tables/ruleText';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CrossBossPreView } from './CrossBossPreView.ts';
import { CrossBossRed, crossBossModel } from './CrossBossModel.ts';
import { CROSS_TASKS_CHANGED, GRADE_CHANGED, SEASON_CHANGED } from './events.ts';
import { BATTLEFIELD_RULES, CrossCommon, CrossItem } from './ids.ts';
import { crossNum } from './tables.ts';

/** A task of the battlefield; a tap claims its reward. */
export class CrossBossTaskRender extends Row('CrossBossTaskRenderSkin')<CrossTaskInfo> {
  override onToStage(): void {
    this.clk(this.claim, this);
  }

  protected override dataChanged(): void {
    const { id, count, claimed } = this.data;
    const row = config.battlefieldTask.get(id);
    const isDone = crossBossModel.isDone(this.data);
    this.txtTitle.text = row?.name ?? '';
    // The count is capped at the need, so 7 of 5 reads 5/5. A task without a table row reads 0/0
    // and isn't done either, because isDone then compares with Infinity.
    this.txtNum.text = `${Math.min(count, row?.need ?? 0)}/${row?.need ?? 0}`;
    this.grid.setData(costs(row?.reward)[0]);
    this.grid.enabledTip = !isDone;
    this.imgHasGet.visible = !!claimed;
    this.redImg.visible = isDone;
  }

  private claim(): void {
    // The tap handler stays on the row whatever task it shows, so an unfinished or already claimed
    // task has to be stopped here.
    if (crossBossModel.isDone(this.data)) request(8864).c_8863(this.data.id);
  }
}

/** The entry page of the battlefield: the season, the player's grade and score, his tasks and the rules. */
export class CrossBattlefieldView extends View('CrossBattlefieldSkin') {
  override onOpen(): void {
    this.btnInfo.clk(() => ui.popup(CrossBossPreView), this);
    this.btnMilitary.clk(() => linkModel.doLinkTo(Module.militaryGrade), this);
    this.btnJia.clk(() => crossBossModel.crossPk.buyTili(), this);
    this.btnEnter.clk(this.enter, this);
    this.txtRules.textFlow = markup(ruleText(BATTLEFIELD_RULES));
    this.txtNote.textFlow = fill(lanTxt.crossBossNote, crossNum(CrossCommon.leaveAt));
    observer.on(SEASON_CHANGED, this.showSeason, this, true);
    observer.on(CROSS_TASKS_CHANGED, this.showTasks, this, true);
    for (const event of [GRADE_CHANGED, STAMINA_CHANGED, CURRENCY_CHANGED])
      observer.on(event, this.showStanding, this);
    // The three events share one handler, so a single direct call fills the texts at opening.
    this.showStanding();
  }

  private showSeason(): void {
    const { season } = crossBossModel;
    const text = crossBossModel.checkSeason() ? lanTxt.k_1534 : lanTxt.k_1608;
    // An entry exists between two seasons too: with status 0 its time is the next start, and the
    // countdown runs with the other text. It is null before the first message or when that carries
    // no time.
    if (season) countDownTo(this.txtSeason, season.time, text, () => {});
    else this.txtSeason.text = lanTxt.crossBossNoSeason;
    this.btnEnter.showEffect = crossBossModel.checkSeason();
  }
  private showStanding(): void {
    const { grade, points } = crossBossModel.crossPk;
    const stamina = itemModel.getCountById(CrossItem.stamina);
    this.txtGrade.textFlow = fill(lanTxt.crossBossGrade, grade?.name ?? lanTxt.k_134, points);
    this.txtScore.textFlow = fill(lanTxt.crossBossScore, itemModel.getCountById(CrossItem.score));
    this.txtTili.textFlow = fill(lanTxt.crossBossStaminaOf, stamina, crossNum(CrossCommon.staminaMost));
  }
  private showTasks(): void {
    this.taskList.setDataArr(crossBossModel.shownTasks.map((task) => ({ ...task })));
  }

  private enter(): void {
    if (!crossBossModel.checkSeason(true)) return;
    // Stamina has to exceed the limit: if that were 10, a player with 10 would get the purchase
    // and one with 11 would enter. CrossPkData.updatePersonInfo draws the same line inside the
    // battlefield.
    if (itemModel.getCountById(CrossItem.stamina) > crossNum(CrossCommon.leaveAt)) request(8852).c_8850();
    else crossBossModel.crossPk.buyTili();
  }
}

/** The battlefield between servers, and the bosses beside it. */
export class CrossBossMainView extends View('CrossBossMainSkin') {
  override moduleId: number = Module.crossBoss;

  override onOpen(...params: unknown[]): void {
    const { tab, childTab } = this.showOpt;
    // The place in this array is the tab's index, so tab 0 gets the dot of the tasks and tab 1
    // that of the pre-boss. Reordering the keys would move the dots.
    for (const [tag, key] of [CrossBossRed.tasks, CrossBossRed.preBoss].entries())
      this.bindRedCtrl(key, this.tabBtn.getTabBtn(tag)!);
    this.tabBtn.init([CrossBattlefieldView], this.stackView, tab, params, childTab);
    observer.post(MODULE_TITLE, 'module_title_304_png');
  }
}
linkModel.register(Module.crossBoss, { openView: CrossBossMainView });
linkModel.registerHub(CrossBossMainView, 'CrossBossMainSkin');
