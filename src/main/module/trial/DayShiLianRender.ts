import { Module } from '#core/jumps/modules';
import { ColorUtil, coloured, fill, lanTxt, observer, request } from '#pub';
import type { Label } from '#engine';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, CURRENCY_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { common, commonNum, config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { COUPLE_DUNGEON_CHANGED } from '#module/coupleDungeon/events';
import { monthCardModel } from '#module/vip/MonthCardModel';
import { buyEntry, buyLoveEntry } from './buyEntry.ts';
import { dayShiLianModel } from './DayShiLianModel.ts';
import { DUNGEONS_CHANGED } from './events.ts';
import { Dungeon, type PortDungeonTypeRow, TrialCommon, TrialRed } from './tables.ts';
import { trialAsks } from './trialAsks.ts';

const STARS = 8;
const STAR_GAP = 4;
const BAR = 258;

/** A dungeon with its stars, its entries and its price; the couples' one has another face. */
export class DayShiLianRender extends Row('DayShiLianRenderSkin')<PortDungeonTypeRow> {
  private get isLove(): boolean {
    return this.data.id === Dungeon.love;
  }
  /** What keeps the player out is the missing card. */
  private get lacksCard(): boolean {
    return this.data.id === Dungeon.supreme && !monthCardModel.isSuperCard;
  }

  override onToStage(): void {
    this.starList.gap = STAR_GAP;
    this.starList.setTotalNum(STARS);
    this.btn_oper.clk(this.enter, this);
    this.btn_oper0.clk(() => this.enterLove(() => request(2205).c_8554()), this);
    this.btn_loveFight0.clk(() => this.enterLove(() => request(8542).c_8541()), this);
    this.btn_loveGo.clk(() => linkModel.doLinkTo(Module.marriageWall), this);
    this.btn_supreme.clk(() => linkModel.doLinkTo(Module.supremeDungeon, true), this);
    this.img_des.clk(() => ui.popup(ExplainPlayView, { params: [this.data.moduleId] }), this);
    this.img_reward.clk(() => linkModel.linkItemTips(gridModel.getGridVo(this.data.reward[0])), this);
    for (const part of [this.lbl_lockDes, this.img_lock]) part.clk(this.unlock, this);
    for (const event of [CURRENCY_CHANGED, COUPLE_DUNGEON_CHANGED, DUNGEONS_CHANGED, CONDITIONS_CHANGED])
      observer.on(event, this.dataChanged, this);
    this.dataChanged();
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { bg, reward, moduleId } = this.data;
    const { isLove } = this;
    this.img_bg.source = `${bg}_png`;
    this.lbl_name.text = config.menu.get(moduleId)?.name ?? '';
    this.grp_info.visible = !isLove;
    this.group_reward.visible = reward.length > 0;
    this.img_reward.source = gridModel.getGridSourceById(reward[0])?.icon ?? null;
    for (const part of [this.imgLoveDes, this.grp_unlock0, this.grpLove, this.btn_loveGo])
      part.visible = false;
    this.grp_lock.visible = this.grp_unlock.visible = false;
    if (isLove) return this.showLove();
    const isOpen = dayShiLianModel.isOpen(this.data);
    this.grp_unlock.visible = isOpen;
    this.grp_lock.visible = !isOpen;
    this.btn_supreme.visible = isOpen && this.data.id === Dungeon.supreme;
    if (!isOpen) this.showLock();
    if (this.stage) this.bindRedCtrl(TrialRed.dungeon, { ctrl: this.btn_oper, eff: true }, this.data.id);
    this.showEntries();
    this.showStars();
  }

  private showLock(): void {
    const { lacksCard, img_lock, lbl_lockDes } = this;
    img_lock.source = lacksCard ? 'mrsl_icn_js_png' : 'mrsl_icn_ys_png';
    const needs = ComUtil.getConditionDesArray(this.data.moduleId, '{2}').join(' ');
    lbl_lockDes.textFlow = lacksCard
      ? coloured(lanTxt.k_993, ColorUtil.GREEN)
      : coloured(fill(lanTxt.trialOpens, needs), ColorUtil.RED);
  }

  private showEntries(): void {
    const { id } = this.data;
    const left = dayShiLianModel.getCanFightTimes(id);
    const obtainable = dayShiLianModel.obtainableOf(id);
    const isSwept = dayShiLianModel.isSwept(id);
    this.btn_oper.label = isSwept ? lanTxt.k_285 : lanTxt.k_383;
    this.btn_oper.enabled = !isSwept || obtainable > 0;
    this.lbl_times.textFlow = isSwept ? fill(lanTxt.k_1675, obtainable) : fill(lanTxt.k_994, left);
    this.group_saoDangItem.visible = left <= 0;
    this.showPrice(this.img_saoDangItemIcon, this.lbl_saoDangItemNum, TrialCommon.price);
  }
  private showPrice(icon: { source: unknown }, count: Label, constant: number): void {
    const price = firstCost(common(constant));
    icon.source = gridModel.getGridSourceById(price)?.icon ?? null;
    count.text = price?.value ?? '';
  }

  private showStars(): void {
    const { id } = this.data;
    const info = dayShiLianModel.getInfo(id);
    const needOf = (star: number) => config.portDungeonStar.getCfgByProp(['dungeon', 'star'], [id, star]);
    const own = info && needOf(info.star);
    const need = (own ?? needOf(0))?.stage ?? 0;
    const progress = info?.starProgress ?? 0;
    this.starList.showStar(own ? info.star : 0);
    // A dungeon whose stars take nothing has nothing left to fill.
    this.img_progress.width = BAR * (need ? Math.min(progress / need, 1) : 1);
    this.lbl_progress.text = `${progress}/${need}`;
  }

  private unlock(): void {
    const { id, moduleId } = this.data;
    if (!ModuleOpenUtil.checkModuleOpenById(moduleId, true)) return;
    if (id === Dungeon.supreme && this.lacksCard) linkModel.doLinkTo(Module.supremeCard, true);
  }

  private enter(): void {
    const { id, moduleId } = this.data;
    if (!ModuleOpenUtil.checkModuleOpenById(moduleId, true)) return;
    const hasEntry = dayShiLianModel.getCanFightTimes(id) > 0;
    if (dayShiLianModel.isSwept(id)) {
      if (hasEntry) request(2205).c_2211(id);
      else void buyEntry(id);
    } else if (hasEntry) request(1052, 2202).c_2204(id);
    else ui.showMsg(lanTxt.k_358);
  }

  // ---- the couples' dungeon ----

  private showLove(): void {
    const { holdWedding, buyCount = 0, challenged, todayChallenged, highRating } = trialAsks.loveDungeon();
    const isOpen = ModuleOpenUtil.checkModuleOpenById(this.data.moduleId) && holdWedding === 1;
    this.btn_supreme.visible = false;
    this.imgLoveDes.visible = !highRating;
    this.grp_unlock0.visible = isOpen;
    this.btn_loveGo.visible = !isOpen;
    for (const ctrl of [this.btn_oper0, this.btn_loveFight0])
      if (this.stage) this.bindRedCtrl(TrialRed.love, { ctrl, eff: true });
    this.grpLove.visible = challenged;
    this.wedHigh.source = highRating ? `lacj_icon_${highRating}_png` : null;
    const left = dayShiLianModel.getCanFightTimes(Dungeon.love);
    const obtainable = Math.max(0, commonNum(TrialCommon.loveBuys) - buyCount + left);
    const isSwept = todayChallenged > 0;
    this.btn_oper0.label = isSwept ? lanTxt.k_285 : lanTxt.k_383;
    this.btn_oper0.enabled = this.btn_loveFight0.enabled = !isSwept || obtainable > 0;
    this.btn_loveFight0.visible = this.group_saoDangItem0.visible = isSwept;
    this.lbl_times0.textFlow = isSwept ? fill(lanTxt.k_2686, obtainable) : fill(lanTxt.k_994, left);
    this.showPrice(this.img_saoDangItemIcon0, this.lbl_saoDangItemNum0, TrialCommon.lovePrice);
  }

  /** The first challenge of a day is always a fight; `again` is what the button does afterwards. */
  private enterLove(again: () => void): void {
    if (!ModuleOpenUtil.checkModuleOpenById(this.data.moduleId, true)) return;
    const { todayChallenged, buyCount = 0 } = trialAsks.loveDungeon();
    const hasEntry = dayShiLianModel.getCanFightTimes(Dungeon.love) > 0;
    if (todayChallenged) {
      if (hasEntry) again();
      else void buyLoveEntry(buyCount);
    } else if (hasEntry) request(8542).c_8541();
    else ui.showMsg(lanTxt.k_358);
  }
}
