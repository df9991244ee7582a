/*
 * Holds the screens around the pre-boss: the main one with its state and season countdown, the one
 * for handing in items or claiming the reward, and two short notices. The views keep almost no
 * state; they read crossBossModel and the pre-boss's table row again whenever one of the observed
 * events arrives. Requests go to the server, and the screens change only when its answer comes
 * back as such an event. The button glow has its own small method, because PRE_BOSS_REWARD
 * concerns nothing else on the screen.
 */
import { Module } from '#core/jumps/modules';
import { CDUtil, ColorUtil, coloured, fill, lanTxt, netSender, observer, request } from '#pub';
import { GridTipsItemView } from '#common/cells/GridTipsItemView';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { ITEMS_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { portModel } from '#module/stage/PortModel';
import { crossBossModel } from './CrossBossModel.ts';
import {
  PRE_BOSS_CHANGED,
  PRE_BOSS_CLAIMED,
  PRE_BOSS_FED,
  PRE_BOSS_REWARD,
  SEASON_CHANGED,
} from './events.ts';
import { PRE_BOSS, PRE_BOSS_RULES } from './ids.ts';
import { preBossRow } from './tables.ts';

/** Seconds until the news of the boss's death closes. */
const CLOSES_AFTER = 3;

/** Names that the pre-boss's screens put into their sentences: the item, the boss, and where it stands. */
function names(): { readonly item: string; readonly boss: string; readonly place: string } {
  // A missing row leads to id 0, and a lookup that finds nothing gives an empty string, so the
  // sentences can still be built.
  const { itemId = 0, portGroupId = 0 } = preBossRow() ?? {};
  return {
    item: config.item.get(itemId)?.name ?? '',
    boss: portModel.getBossCfgByGrp(portGroupId)?.name ?? '',
    place: config.portGroup?.get(portGroupId)?.name ?? '',
  };
}

/** The boss that a whole server calls by handing in items. */
export class CrossPreBossView extends View('CrossPreBossSkin') {
  override onOpen(): void {
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [PRE_BOSS_RULES] }), this);
    this.btnFight.clk(() => request(1206).c_9903(PRE_BOSS), this);
    this.btnGive.clk(() => ui.popup(CrossPreBossKillRwdView), this);
    for (const event of [PRE_BOSS_CHANGED, PRE_BOSS_FED, SEASON_CHANGED])
      observer.on(event, this.setData, this);
    observer.on(PRE_BOSS_REWARD, this.showInvitation, this);
    observer.on(ITEMS_CHANGED, this.showInvitation, this);
    // Draws at once from what the model already holds, then asks the server for the current state.
    // The observers are registered before the request, so its answer finds them in place.
    this.setData();
    netSender.c_9901(PRE_BOSS);
  }

  private setData(): void {
    const row = preBossRow();
    const { item, boss, place } = names();
    const { season, preBoss } = crossBossModel;
    const { itemNum } = preBoss.getPreBossInfo(PRE_BOSS);
    // With 100 items needed and 40 handed in, 60 are missing and the count is red. At 0 or below
    // it is green.
    const missing = (row?.itemNum ?? 0) - itemNum;
    const isBeaten = preBoss.getPreFinish(PRE_BOSS);
    const isRunning = crossBossModel.checkSeason();
    this.txtWarnTip.textFlow = fill(lanTxt.k_1529, item);
    this.listRwd.setDataArr(gridModel.getGridVoList(row?.showReward));
    this.txtMonsName.text = boss;
    const colour = missing > 0 ? ColorUtil.RED_S : ColorUtil.GREEN_S;
    this.txtKillNum.textFlow = fill(lanTxt.k_1530, item, coloured(itemNum, colour));
    // The order of the cases matters: a beaten boss comes first, whatever the item count says.
    // Only with all items handed in does the text depend on the season, naming the boss's place or
    // saying that there is no season.
    if (isBeaten) this.txtInfo.textFlow = fill(lanTxt.crossBossBeaten, boss);
    else if (missing > 0) this.txtInfo.textFlow = fill(lanTxt.k_1531, missing, item, boss);
    else this.txtInfo.textFlow = isRunning ? fill(lanTxt.k_1535, place) : lanTxt.crossBossNoSeason;
    this.txtInfo1.textFlow = fill(lanTxt.k_1532, boss);
    this.txtTime.textFlow = row ? fill(lanTxt.k_1533, boss, row.display) : '';
    this.txtOpen.visible = !!season;
    // This method runs again on each event, so the earlier countdown is removed before a new one
    // starts. It also has to go when there is no season any more, as nothing replaces it then.
    CDUtil.ins.remove(this.txtOpen);
    const text = isRunning ? lanTxt.k_1534 : lanTxt.k_1608;
    if (season) countDownTo(this.txtOpen, season.time, text, () => {});
    // The fight button glows only if all three hold: the season is running, no items are missing
    // and the boss still lives.
    this.btnFight.showEffect = isRunning && missing <= 0 && !isBeaten;
    this.showInvitation();
  }
  private showInvitation(): void {
    this.btnGive.showEffect = crossBossModel.preBoss.canHandInOrClaim;
  }
}
linkModel.register(Module.preBoss, { openView: CrossPreBossView });

export class CrossNpcRwdRender extends GridTipsItemView {}

/** Takes the items that the server collects, and gives everybody's reward once the boss is dead. */
export class CrossPreBossKillRwdView extends View('CrossPreBossKillRwdSkin') {
  /** How many items the player can hand in; `null` once there is a reward to claim instead. */
  private count: number | null = 0;

  override onOpen(): void {
    for (const event of [PRE_BOSS_FED, PRE_BOSS_CLAIMED, PRE_BOSS_CHANGED, ITEMS_CHANGED])
      observer.on(event, this.setData, this);
    observer.on(PRE_BOSS_REWARD, this.showGlow, this);
    this.btnGet.clk(this.give, this);
    this.btnClose.clk(() => this.close(), this);
    this.setData();
  }

  private setData(): void {
    const { preBoss } = crossBossModel;
    const row = preBossRow();
    const { item, boss, place } = names();
    const { missingItems, isCollecting } = preBoss;
    this.txtTitle.text = row?.npcTxt ?? '';
    if (isCollecting) {
      // The smaller number wins: with 60 missing and 25 in the bag the player can give 25, with 80
      // in the bag only 60. Reading the row without a check relies on isCollecting being true only
      // while that row exists.
      this.count = Math.min(missingItems, itemModel.getCountById(row!.itemId));
      this.imgRwdTitle.source = 'kfzc_txt_tjwp_png';
      this.lstRwd.setDataArr(gridModel.getGridVoList([{ key: row!.itemId, value: this.count }]));
      this.txtCondition.textFlow = fill(lanTxt.k_2004, missingItems, item);
      this.btnGet.label = lanTxt.k_1443;
    } else {
      // Marks the claiming state for give, which must not confuse it with a count of 0.
      this.count = null;
      this.imgRwdTitle.source = 'kfzc_txt_jsjl_png';
      this.lstRwd.setDataArr(gridModel.getGridVoList(row?.npcReward));
      this.txtCondition.textFlow = fill(lanTxt.k_2005, boss, place);
      this.btnGet.label = lanTxt.k_197;
    }
    this.showGlow();
  }
  private showGlow(): void {
    this.btnGet.showEffect = crossBossModel.preBoss.canHandInOrClaim;
  }

  /**
   * Uses the count from the last setData, so the button does what the screen shows. The test for
   * null has to come first: null > 0 is false, and a claim would otherwise end in the message
   * about lacking items.
   */
  private give(): void {
    if (this.count === null) request(9905).c_9912();
    else if (this.count > 0) request(9904).c_9918(PRE_BOSS, this.count);
    else ui.showMsg(fill(lanTxt.k_2006, names().item));
  }
}

/** Tells those who have helped to call the boss that it is there. */
export class CrossPreBossNoticeView extends View('CrossPreBossNoticeSkin') {
  override onOpen(): void {
    const { boss, place } = names();
    this.txtInfo.textFlow = fill(lanTxt.crossBossCalled, boss, place);
    this.btn_goto.clk(() => {
      this.close();
      linkModel.doLinkTo(Module.preBoss);
    }, this);
  }
}

/** Tells that the boss has fallen. */
export class CrossPreFinishView extends View('CrossPreFinishSkin') {
  override onOpen(): void {
    this.txtInfo.textFlow = fill(lanTxt.crossBossFallen, names().boss);
    this.btnSure.clk(this.confirm, this);
    // The countdown and the button share confirm, so the notice closes in the same way whether the
    // player clicks or waits.
    CDUtil.ins.addTxt(this.btnSure.labelDisplay, CLOSES_AFTER, this.confirm, this, lanTxt.crossBossSure);
  }
  override destroy(): void {
    // The countdown holds a callback into this view, so it must not outlive it.
    if (this.btnSure.labelDisplay) CDUtil.ins.remove(this.btnSure.labelDisplay);
  }

  private confirm(): void {
    this.close();
  }
}
