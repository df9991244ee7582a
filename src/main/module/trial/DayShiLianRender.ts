/*
 * Draws one row of the dungeon list and handles its clicks. `dataChanged` redraws the whole row,
 * on entering the stage as well as on changes of currency, dungeons or conditions. It first resets
 * the parts that depend on the kind of dungeon, then hands the couples' dungeon to
 * `LoveDungeonPart` or fills in lock, entries and stars itself. The row keeps no progress of its
 * own: entries, stars and the choice between fight and sweep are read from `dayShiLianModel` each
 * time, on a click too.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, coloured, fill, lanTxt, observer, request } from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, CURRENCY_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { conditionLines } from '#core/conditions/conditionTexts';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { COUPLE_DUNGEON_CHANGED } from '#module/coupleDungeon/events';
import { monthCardModel } from '#module/vip/MonthCardModel';
import { buyEntry, showPrice } from './buyEntry.ts';
import { dayShiLianModel } from './DayShiLianModel.ts';
import { DUNGEONS_CHANGED } from './events.ts';
import { LoveDungeonPart } from './LoveDungeonPart.ts';
import { Dungeon, type PortDungeonTypeRow, TrialCommon, TrialRed } from './tables.ts';

const STARS = 8;
const STAR_GAP = 4;
const BAR = 258;

/** A material dungeon with its stars, entries and price, or the couples' dungeon. */
export class DayShiLianRender extends Row('DayShiLianRenderSkin')<PortDungeonTypeRow> {
  private readonly love = new LoveDungeonPart(this);

  /** The supreme dungeon is closed to players without the supreme card. */
  private get lacksCard(): boolean {
    return this.data.id === Dungeon.supreme && !monthCardModel.isSuperCard;
  }

  /**
   * The handlers read `this.data` when clicked, so a row that is given another dungeon needs no
   * new ones. The call at the end also binds the red dot, which `dataChanged` skips while the row
   * is off stage.
   */
  override onToStage(): void {
    this.starList.gap = STAR_GAP;
    this.starList.setTotalNum(STARS);
    this.btn_oper.clk(this.enter, this);
    this.love.bindButtons();
    this.btn_supreme.clk(() => linkModel.doLinkTo(Module.supremeDungeon, true), this);
    this.img_des.clk(() => ui.popup(ExplainPlayView, { params: [this.data.moduleId] }), this);
    this.img_reward.clk(() => linkModel.linkItemTips(gridModel.getGridVo(this.data.reward[0])), this);
    for (const part of [this.lbl_lockDes, this.img_lock]) part.clk(this.unlock, this);
    for (const event of [CURRENCY_CHANGED, COUPLE_DUNGEON_CHANGED, DUNGEONS_CHANGED, CONDITIONS_CHANGED])
      observer.on(event, this.dataChanged, this);
    this.dataChanged();
  }

  protected override dataChanged(): void {
    // An event may come before the row has been given a dungeon.
    if (!this.data) return;
    const { id, bg, reward, moduleId } = this.data;
    const isLove = id === Dungeon.love;
    this.img_bg.source = `${bg}_png`;
    this.lbl_name.text = config.menu.get(moduleId)?.name ?? '';
    this.grp_info.visible = !isLove;
    this.group_reward.visible = reward.length > 0;
    this.img_reward.source = gridModel.getGridSourceById(reward[0])?.icon ?? null;
    // Both kinds of dungeon start from hidden parts, so that nothing of the previous dungeon stays
    // visible when the row gets another one.
    this.love.hide();
    this.grp_lock.visible = this.grp_unlock.visible = this.btn_supreme.visible = false;
    if (isLove) return this.love.show();
    const isOpen = dayShiLianModel.isOpen(this.data);
    this.grp_unlock.visible = isOpen;
    this.grp_lock.visible = !isOpen;
    this.btn_supreme.visible = isOpen && id === Dungeon.supreme;
    if (!isOpen) this.showLock();
    if (this.stage) this.bindRedCtrl(TrialRed.dungeon, { ctrl: this.btn_oper, eff: true }, id);
    this.showEntries();
    this.showStars();
  }

  private showLock(): void {
    const { lacksCard, img_lock, lbl_lockDes } = this;
    // The missing card takes precedence: it is named even if the module's own condition is unmet
    // as well.
    img_lock.source = lacksCard ? 'mrsl_icn_js_png' : 'mrsl_icn_ys_png';
    const needs = conditionLines(this.data.moduleId, '{2}').join(' ');
    lbl_lockDes.textFlow = lacksCard
      ? coloured(lanTxt.k_993, ColorUtil.GREEN)
      : coloured(fill(lanTxt.trialOpens, needs), ColorUtil.RED);
  }

  private showEntries(): void {
    const { id } = this.data;
    const left = dayShiLianModel.getCanFightTimes(id);
    // With 2 regular purchases, 1 more for VIP, 1 already bought and no entry left, this is 2 + 1
    // - 1 + 0 = 2.
    const obtainable = dayShiLianModel.obtainableOf(id);
    const isSwept = dayShiLianModel.isSwept(id);
    this.btn_oper.label = isSwept ? lanTxt.k_285 : lanTxt.k_383;
    // A fight stays clickable without entries, and `enter` then answers with a message. A sweep is
    // disabled only when there is nothing left to use or to buy.
    this.btn_oper.enabled = !isSwept || obtainable > 0;
    this.lbl_times.textFlow = isSwept ? fill(lanTxt.k_1675, obtainable) : fill(lanTxt.k_994, left);
    // Only sweeps are for sale.
    this.group_saoDangItem.visible = isSwept && left <= 0;
    showPrice(this.img_saoDangItemIcon, this.lbl_saoDangItemNum, TrialCommon.price);
  }

  private showStars(): void {
    const { id } = this.data;
    const info = dayShiLianModel.getInfo(id);
    const needOf = (star: number) => config.portDungeonStar.getCfgByProp(['dungeon', 'star'], [id, star]);
    const own = info && needOf(info.star);
    // The row of the present star holds the progress needed for the next one. Without a record, or
    // without a row for that star, star 0 sets the goal and the list shows no star.
    const need = (own ?? needOf(0))?.stage ?? 0;
    const progress = info?.starProgress ?? 0;
    this.starList.showStar(own ? info.star : 0);
    // If the next star needs no progress, the bar is full.
    this.img_progress.width = BAR * (need ? Math.min(progress / need, 1) : 1);
    // Unlike the bar, the text is not capped: progress 12 with a need of 10 fills the bar to 258
    // but reads 12/10.
    this.lbl_progress.text = `${progress}/${need}`;
  }

  private unlock(): void {
    const { id, moduleId } = this.data;
    if (!ModuleOpenUtil.checkModuleOpenById(moduleId, true)) return;
    // The module's condition comes first, so only a player who meets it is led on to the card.
    if (id === Dungeon.supreme && this.lacksCard) linkModel.doLinkTo(Module.supremeCard, true);
  }

  private enter(): void {
    const { id, moduleId } = this.data;
    if (!ModuleOpenUtil.checkModuleOpenById(moduleId, true)) return;
    const hasEntry = dayShiLianModel.getCanFightTimes(id) > 0;
    // Entries that are left get used before any are sold, and only a swept dungeon leads to a
    // purchase.
    if (dayShiLianModel.isSwept(id)) {
      if (hasEntry) request(2205).c_2211(id);
      else void buyEntry(id);
    } else if (hasEntry) request(1052, 2202).c_2204(id);
    else ui.showMsg(lanTxt.k_358);
  }
}
