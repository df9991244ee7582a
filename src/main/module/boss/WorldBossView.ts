/*
 * Shows the boss list, the details of the selected boss and the player's remaining challenges, and
 * starts fights from there. Opening binds taps and listeners, draws what the models already hold,
 * and then asks for the table. A changed table runs setData, which rebuilds the rows, settles the
 * selection and refreshes the other parts; a tap on a row goes through the same select method. The
 * selection, the pending wish, the shown figure and the team boss's place survive a refresh, so a
 * new table doesn't take the player away from his choice.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { CDUtil, coloured, ColorUtil, fill, lanTxt, netSender, observer } from '#pub';
import type { WorldBossInfo } from '#protocol/boss';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { gridModel } from '#core/items/GridModel';
import { costs } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { common } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { portModel } from '#module/stage/PortModel';
import { CARDS_CHANGED } from '#module/vip/events';
import { Card, monthCardModel, RmbCardType } from '#module/vip/MonthCardModel';
import { type BossWish, firstChoice, isTeamBoss, listedBosses, secondsUntil, waitFor } from './bossList.ts';
import { bossModel, hasLevelFor } from './BossModel.ts';
import { BossRemindView } from './BossRemindView.ts';
import { challengeTeamBoss, challengeWorldBoss, enterPersonalBoss } from './challenges.ts';
import { doubleRwdModel } from './DoubleRwdModel.ts';
import {
  DOUBLE_REWARD_CHANGED,
  PERSONAL_BOSSES_CHANGED,
  TEAM_BOSS_CHANGED,
  WORLD_BOSSES_CHANGED,
} from './events.ts';
import { BossContestView, BossLootView, WorldBossKillRecordView } from './records.ts';
import { BossCommon } from './ids.ts';
import { bossRow } from './tables.ts';
import { teamBossModel } from './TeamBossModel.ts';
import { WAITING } from './WorldBossRender1.ts';

/** Width of the life bar of an unhurt boss. */
const FULL_LIFE = 314;
/** Height of a row of the list, and the gap below it. */
const [ROW, GAP] = [129, 4];
/** Colour of the challenges that cards add. */
const EXTRA = '#00FF00';

/** The world bosses: their list, the selected one, and the player's challenges. */
export class WorldBossView extends View('WorldBossSkin') {
  /**
   * The opener's wish, held until a table with at least one row arrives. While it is set, setData
   * disregards the present selection.
   */
  private _extendsData: BossWish | undefined;
  /**
   * The entry from the latest rows. A refresh replaces it with the new entry of the same id, so
   * life and waiting times come from the current table.
   */
  private _selectData: WorldBossInfo | undefined;
  /** The boss whose figure is shown. */
  private shownId = 0;
  /** The team boss's place in the list: the row above the first visible one. */
  private teamPlace = 0;

  override onCreate(): void {
    this.txtTeamTitle.text = lanTxt.k_2287;
    this.btnWarn.textFlow = lanTxt.k_846;
    this.btnRever.textFlow = lanTxt.k_847;
    this.btnGo.textFlow = lanTxt.k_848;
    this.btnRecord.label = lanTxt.k_111;
  }

  /** Links in texts name a boss by its id alone. */
  override onOpen(wish?: BossWish | number): void {
    this._extendsData = typeof wish === 'number' ? { id: wish } : wish;
    // Forgets the figure, so that the first selection after opening draws it even if it is the
    // same boss as before.
    this.shownId = 0;
    this.detailGrp.visible = false;
    this.bindTaps();
    observer.on(WORLD_BOSSES_CHANGED, this.setData, this);
    observer.on(TEAM_BOSS_CHANGED, this.setData, this);
    observer.on(CARDS_CHANGED, this.updateInfo, this);
    observer.on(DOUBLE_REWARD_CHANGED, this.showDouble, this);
    observer.on(PERSONAL_BOSSES_CHANGED, this.showPersonal, this);
    this.showDouble();
    this.showPersonal();
    this.updateInfo();
    this.teamGrp.visible = false;
    // Asked last, when the listeners for the answer are in place.
    netSender.c_2401();
  }
  override destroy(): void {
    // Both countdowns have callbacks bound to this view, so they have to end with it.
    CDUtil.ins.remove(this.txtReliveTime);
    CDUtil.ins.remove(this.txtTime);
  }

  private bindTaps(): void {
    // Evaluated at the tap and not at the binding, so a popup gets the boss selected at that
    // moment, or 0 without one.
    const chosen = (): [id: number] => [this._selectData?.id ?? 0];
    for (const link of [this.btnGo, this.btnZzk])
      link.clk(() => linkModel.doLinkTo(Module.supremeCard, true), this);
    for (const link of [this.btnRever, this.btnRevenge]) link.clk(() => ui.popup(BossLootView), this);
    this.btnWarn.clk(() => ui.popup(BossRemindView), this);
    this.btnRecord.clk(() => ui.popup(WorldBossKillRecordView, { params: chosen() }), this);
    this.txtPerson.clk(() => ui.popup(BossContestView, { params: chosen() }), this);
    this.btnPersonal.clk(enterPersonalBoss, this);
    this.btnGan.clk(this.challenge, this);
    this.bossList.on(Ev.ITEM_TAP, () => this.select(this.bossList.selectedItem), this);
    this.checkDouble.on(Ev.CHANGE, () => netSender.c_2442(Number(this.checkDouble.selected)), this);
  }

  private challenge(): void {
    const info = this._selectData;
    // The team boss takes the other branch: challengeTeamBoss returns false just while the partner
    // is missing, and then the team part reacts as well as the message.
    if (info && !isTeamBoss(info)) challengeWorldBoss(info.id);
    else if (info && !challengeTeamBoss()) this.teamBoss.twinking();
  }

  // ---- the list ----

  private setData(): void {
    const { bossList } = this;
    // On this page the player sees which bosses have risen.
    bossModel.prompt(0);
    const rows = listedBosses();
    // -1 stands for a pending wish as well as for a selected boss that has left the list. In both
    // cases firstChoice decides and the list scrolls; a kept selection leaves the scroll position
    // and teamPlace as they are.
    const kept = this._extendsData ? -1 : rows.findIndex(({ id }) => id === this._selectData?.id);
    const chosen = kept >= 0 ? kept : firstChoice(rows, this._extendsData);
    const selected = rows[chosen];
    const offset = kept >= 0 ? undefined : this.offsetOf(chosen, rows.length);
    // With the sixth row chosen (index 5) and enough rows below it, the offset is 4 * 133 = 532.
    // Then 532 / 133 - 1 = 3, so the team boss goes to index 3, just above the first visible row
    // at index 4.
    if (offset !== undefined) this.teamPlace = Math.max(0, Math.ceil(offset / (ROW + GAP)) - 1);
    const above = rows[this.teamPlace];
    // listedBosses puts the team boss first each time, so each refresh repeats the swap with the
    // remembered place, and the order stays the same. The world boss from that place moves to the
    // top. If the list is empty or shorter than the place, above is undefined and nothing moves.
    if (above && isTeamBoss(rows[0]!)) [rows[0], rows[this.teamPlace]] = [above, rows[0]!];
    if (rows.length) this._extendsData = undefined;
    bossList.setDataArr(rows);
    // Looked up again, because the swap may have moved the selected row away from the index in
    // chosen.
    bossList.selectedIndex = selected ? rows.indexOf(selected) : -1;
    if (offset !== undefined) bossList.scrollV = offset;
    this.txtNone.visible = !rows.length;
    this.select(selected);
    this.updateInfo();
    this.updateTeamBoss();
  }

  /** The scroll position that leaves one row above the selected one. */
  private offsetOf(index: number, count: number): number {
    // The last row has no gap below it: 8 rows take 8 * 133 - 4 = 1060, less the visible height. A
    // list that fits into the window gives a negative number, which the outer maximum turns into
    // 0.
    const most = count * (ROW + GAP) - GAP - this.bossScroll.height;
    return Math.max(0, Math.min((index - 1) * (ROW + GAP), most));
  }

  // ---- the selected boss ----

  private select(info: WorldBossInfo | undefined): void {
    this._selectData = info;
    this.detailGrp.visible = !!info;
    if (!info) return;
    // The figure and the rewards depend on the id alone, so a refresh of the same boss skips them
    // and updates just life and waiting time.
    if (info.id !== this.shownId) this.showBoss(info.id);
    this.updateBaseInfo();
  }

  private showBoss(id: number): void {
    const { ownerReward, reward } = bossRow(id) ?? {};
    const monster = portModel.getBossCfgByGrp(id);
    this.shownId = id;
    this.txtBossName.text = monster?.name ?? '';
    this.bossGrp.showLook({ bodyResId: monster?.res });
    this.rewardList.setDataArr(gridModel.getKnownGridVos([...costs(ownerReward), ...costs(reward)]));
  }

  private updateBaseInfo(): void {
    const { _selectData: info, txtReliveTime, txtPerson } = this;
    if (!info) return;
    const isTeam = isTeamBoss(info);
    const isOpen = isTeam || hasLevelFor(info.id);
    const { seconds, text } = waitFor(info);
    this.hpBar.visible = this.btnRecord.visible = !isTeam;
    // The rate is a percentage: 50 gives a bar of 157.
    this.progressBar.width = Math.floor((info.rate / 100) * FULL_LIFE);
    this.txtPercent.text = `${info.rate}%`;
    txtPerson.visible = isOpen && !isTeam && info.rate > 0;
    txtPerson.textFlow = fill(lanTxt.k_850, info.count);
    this.btnGan.visible = isOpen && !seconds;
    // The old countdown goes first, since this method runs on each refresh. The new one gets this
    // same method as its callback, which brings up the challenge button once no seconds are left.
    CDUtil.ins.remove(txtReliveTime);
    txtReliveTime.text = isOpen ? '' : lanTxt.k_288;
    txtReliveTime.textColor = isOpen ? WAITING : ColorUtil.GRAY;
    if (isOpen && seconds) CDUtil.ins.addTxt(txtReliveTime, seconds, this.updateBaseInfo, this, text);
  }

  // ---- the player ----

  private updateInfo(): void {
    const { txtCost, txtTime } = this;
    const table = bossModel.worldBossData;
    const extra = monthCardModel.getAddCount(RmbCardType.WorldMax);
    const offered = monthCardModel.getAddCount(RmbCardType.WorldMax, Card.supreme, false);
    // The card is offered while no card adds challenges yet, the supreme card would add some, and
    // its page is open to the player.
    this.zzGrp.visible = !extra && offered > 0 && ModuleOpenUtil.checkModuleOpenById(Module.supremeCard);
    this.txtZzk.textFlow = fill(lanTxt.bossCardOffer, offered);
    CDUtil.ins.remove(txtTime);
    txtTime.text = '';
    if (!table) return void (txtCost.text = lanTxt.k_854);
    const { worldCount, restoreTime } = table;
    const colour = ColorUtil.compareBackColor(worldCount, 1);
    const more = extra > 0 ? coloured(`+${extra}`, EXTRA) : '';
    txtCost.textFlow = fill(lanTxt.k_852, colour, worldCount, common(BossCommon.challenges), more);
    const seconds = secondsUntil(restoreTime);
    // The text k_853 has to end inside an opened font tag, because the colour and the closing tag
    // are added here. The countdown fills the placeholder.
    const restores = `${lanTxt.k_853}'${ColorUtil.GREEN_S}'>{0}</font>`;
    // The restored challenge isn't counted here: when the time is up, the table is requested again
    // and its answer redraws this part.
    if (seconds) CDUtil.ins.addTxt(txtTime, seconds, () => netSender.c_2401(), this, restores);
  }

  private showDouble(): void {
    this.checkDouble.visible = ModuleOpenUtil.checkModuleOpenById(Module.doubleBossReward);
    this.checkDouble.selected = doubleRwdModel.world;
  }

  private showPersonal(): void {
    this.imgPersonalRed.visible = !!bossModel.readyPersonBoss;
  }

  private updateTeamBoss(): void {
    const { teamBoss, txtCount } = this;
    const left = teamBossModel.challengesLeft;
    this.teamGrp.visible = !!bossModel.getTeamBoss();
    if (!this.teamGrp.visible) {
      txtCount.text = '';
      return teamBoss.clearAuthor();
    }
    teamBoss.setData();
    void teamBoss.setAuthor();
    txtCount.textFlow = fill(lanTxt.k_2347, coloured(left, ColorUtil.compareBackColor(left, 1)));
  }
}

linkModel.register(Module.worldBoss, { openView: WorldBossView });
