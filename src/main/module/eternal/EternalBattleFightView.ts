/*
 * Displays the running battle and the hero's death panel. onOpen prepares the groups, tabs and
 * listeners, then fills everything once from the state that came with the floor; afterwards events
 * of the model and the scene drive the same update methods. Where the model keeps a value, it
 * stores it before posting the event, so handlers can read the model as well as their argument.
 * Score and rank lists are held in the view because refreshList also draws them when the tab
 * changes.
 */
import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import { Tween } from '#engine';
import {
  CDUtil,
  ColorUtil,
  coloured,
  fill,
  lanTxt,
  loopMgr,
  markup,
  netSender,
  observer,
  request,
} from '#pub';
import type { EternalRank } from '#protocol/eternal';
import { FightDisplay } from '#battle/display/FightDisplay';
import { OptionsDrawer } from '#battle/display/OptionsDrawer';
import { attack } from '#battle/display/targets';
import { HIT_BY_MONSTER } from '#battle/events';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { fitText } from '#common/controls/texts/fitText';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import { LimitType } from '#core/mainScreen/limitedEntries';
import { commonNum, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { TARGET_CHANGED, UNITS_CHANGED } from '#scene/events';
import { Head } from '#scene/head/RoleTitlePart';
import { map, myPlayer } from '#scene/world';
import { enemyRows } from './enemies.ts';
import { type EternalState, eterBattleModel } from './EterBattleModel.ts';
import { EternalBattleRwdView, EternalScoreRankView } from './eternalRanks.ts';
import {
  BOSS_CAME,
  BOSS_CHANGED,
  FLAGS_CARRIED,
  HERO_FELL,
  KILL_RANKS_CHANGED,
  KILLS_CHANGED,
  PEOPLE_CHANGED,
  PHASE_CHANGED,
  SCORE_CHANGED,
  SCORE_GOAL_CHANGED,
  SCORE_RANKS_CHANGED,
} from './events.ts';
import { EternalCommon } from './tables.ts';

/** Milliseconds between two updates of the list of enemies. */
const ENEMIES_UPDATE_MS = 800;
const BOSS_LAYERS = 5;
const RELIVE_KEY = 9;
const WAITING = 0;
const Ranks = { score: 0, kills: 1 } as const;
const SHOUT = { scale: 3, falls: 200, stays: 1500, fades: 300 } as const;
const CROWDED = 10;

/** The display of the eternal battlefield. */
export class EternalBattleFightView extends View('EternalBattleFightSkin', FightDisplay) {
  private _myScore = 0;
  private scoreRanks: readonly EternalRank[] = [];
  private killRanks: readonly EternalRank[] = [];

  override onCreate(): void {
    this.btnScoreRank.textFlow = fill(lanTxt.k_56);
  }

  override onOpen(state: EternalState): void {
    this.bindOptions();
    // checkBossStatus takes the bar's visibility as its memory of whether the bar was already set
    // up. It has to start hidden, or a boss present at opening would get no data.
    this.killNoGrp.visible = this.bossBar.visible = false;
    this.infoGrp.visible = true;
    // The tab bar must be ready before the updates below, since refreshList reads its selected
    // index.
    this.tabBtn.init(null, null, this.showOpt.tab);
    this.bindButtons();
    this.tabBtn.on(TAB_CHANGED, this.refreshList, this);
    // Handlers receive the posted values as arguments. UNITS_CHANGED refreshes the enemies at
    // once, and the loop below does so regularly because distances change without such an event.
    const events = [
      [PHASE_CHANGED, this.updateStartTime],
      [SCORE_CHANGED, this.updateMyscore],
      [SCORE_RANKS_CHANGED, this.updateScoreRank],
      [KILL_RANKS_CHANGED, this.updateKillRank],
      [KILLS_CHANGED, this.updateMyKillNum],
      [SCORE_GOAL_CHANGED, this.updateStageRwd],
      [HERO_FELL, this.onMyDie],
      [PEOPLE_CHANGED, this.updatePerson],
      [UNITS_CHANGED, this.flushEnemys],
      [HIT_BY_MONSTER, this.onAtkMe],
      [FLAGS_CARRIED, this.updateFlagNum],
      [BOSS_CAME, this.updateBossTime],
      [BOSS_CHANGED, this.updateBossTime],
      [TARGET_CHANGED, this.checkBossStatus],
    ] as const;
    for (const [event, handler] of events) observer.on(event, handler as () => void, this);
    loopMgr.loop(this.flushEnemys, this, ENEMIES_UPDATE_MS, true);

    this.updateMapPos(state.nowLayers);
    this.updateRemainTime();
    // This already draws the rank list, still empty at that moment; the two calls that follow fill
    // it.
    this.updateMyscore(state.score);
    this.updateScoreRank(state.scoreRanks ?? []);
    this.updateKillRank(state.killRanks ?? []);
    this.updateStartTime(state.endTime, state.status);
    this.updateFlagNum(state.flagNum);
    this.updatePerson(eterBattleModel.people);
    // The number is set directly, because updateMyKillNum would also play the large kill animation
    // for kills made earlier.
    this.txtKillNum.text = state.kills;
    this.updateBossTime();
    // After a reconnection the hero may be dead already.
    if (myPlayer?.isDead) this.onMyDie();
  }
  override destroy(): void {
    // The countdown calls back into this view, so it must not outlive it.
    this.clearBossTime();
    Tween.removeTweens(this.killNoGrp);
  }

  private bindOptions(): void {
    const { userList, autoCounterattack, reliveCheck } = this;
    const drawer = new OptionsDrawer(this, this.btnSetting);
    userList.openAutoBeAtk = autoCounterattack.selected;
    drawer.bind(autoCounterattack, autoCounterattack.selected, (on) => (userList.openAutoBeAtk = on));
    // The question is built by a function, so it names the price at the moment of asking, which
    // rises with the deaths.
    drawer.bindAsking(
      reliveCheck,
      eterBattleModel.autoRelive,
      (on) => (eterBattleModel.autoRelive = on),
      () => fill(lanTxt.k_453, eterBattleModel.price),
      RELIVE_KEY,
    );
  }

  private bindButtons(): void {
    this.btnScoreRank.clk(() => {
      ui.popup(EternalScoreRankView);
      // The request leaves one frame after the popup is put up. Its answer goes into the model's
      // wholeRanks, announced by WHOLE_RANKS_ARRIVED.
      loopMgr.doNextFrame(askRanks, null);
    }, this);
    this.rwdGrp.clk(() => {
      // The goal is looked up at the tap, so after a claim the next tap names the next goal. The
      // score is not compared here: a tap at 15 of 20 is sent too.
      const goal = eterBattleModel.getNowStage();
      if (goal) request(6117).c_6110(goal.rank);
    }, this);
    this.btnReward.clk(() => ui.popup(EternalBattleRwdView), this);
    this.btnWen.clk(() => ui.popup(ExplainPlayView, { params: [Module.eternalBattle] }), this);
  }

  // ---- phase and floor ----

  private updateMapPos(layer: number): void {
    const floor = config.eternalFloor.get(layer);
    this.txtMapName.text = floor?.name ?? '';
    // A floor without a point value, or without a row, shows the fixed text instead of a score to
    // reach.
    this.txtNextScore.textFlow = floor?.point ? markup(`${lanTxt.k_943}${floor.point}</font>`) : lanTxt.k_942;
  }
  private updateRemainTime(): void {
    const play = limitPlayModel.getLimitByType(LimitType.eternal);
    const isRunning = limitPlayModel.isRunning(LimitType.eternal);
    this.txtRemainTime.text = '';
    if (play && isRunning) countDownTo(this.txtRemainTime, play.time, lanTxt.k_208, () => {});
  }
  private updateStartTime(endTime: number, status: number): void {
    const { startTimeGrp, needScoreGrp, txtStartTime } = this;
    // Both conditions are needed: a waiting status whose end time has passed counts as started.
    // The countdown relies on this when it calls back with 0, which swaps the two groups and
    // starts no new countdown.
    const waits = status === WAITING && endTime > svrTmModel.serverTime;
    CDUtil.ins.remove(txtStartTime);
    startTimeGrp.visible = waits;
    needScoreGrp.visible = !waits;
    if (waits) countDownTo(txtStartTime, endTime, lanTxt.k_941, () => this.updateStartTime(0, WAITING));
  }
  private updatePerson(count: number): void {
    // 10 people still show green, 11 show red.
    const colour = count > CROWDED ? ColorUtil.RED_S : ColorUtil.GREEN_S;
    this.txtPerson.textFlow = fill(lanTxt.k_938, colour, count);
  }

  // ---- score, kills and flags ----

  private updateMyscore(score: number): void {
    // Both calls below read _myScore, so it is set first.
    this._myScore = score;
    this.updateStageRwd();
    this.refreshList();
  }
  private updateScoreRank(ranks: readonly EternalRank[]): void {
    this.scoreRanks = ranks;
    this.refreshList();
  }
  private updateKillRank(ranks: readonly EternalRank[]): void {
    this.killRanks = ranks;
    this.refreshList();
  }
  private refreshList(): void {
    // Both rank lists are kept up to date whichever tab is open, so a change of tab needs no
    // request.
    const byKills = this.tabBtn.selectIndex === Ranks.kills;
    this.rankList.setDataArr(byKills ? this.killRanks : this.scoreRanks);
    this.txtMyScore.textFlow = byKills
      ? fill(lanTxt.eternalKills, eterBattleModel.kills)
      : fill(lanTxt.k_940, this._myScore);
  }

  private updateMyKillNum(kills: number): void {
    const { killNoGrp, killNo } = this;
    this.txtKillNum.text = killNo.text = kills;
    this.refreshList();
    Object.assign(killNoGrp, { visible: true, alpha: 1, scale: SHOUT.scale });
    // A second kill within the 200 + 1500 + 300 = 2000 ms restarts the animation. Without this,
    // the earlier chain would go on and hide the new number too soon.
    Tween.removeTweens(killNoGrp);
    Tween.get(killNoGrp)
      .to({ scale: 1 }, SHOUT.falls)
      .wait(SHOUT.stays)
      .to({ alpha: 0 }, SHOUT.fades)
      .set({ visible: false });
  }
  private updateFlagNum(count: number): void {
    this.txtFlagNum.text = `X${count}`;
  }

  /** The next score that gives something; with a number its reward was just claimed. */
  private updateStageRwd(claimed?: number): void {
    // The model has added the claimed number before this runs, so getNowStage already gives the
    // following goal, while the flying reward is looked up by the claimed number.
    const goal = eterBattleModel.getNowStage();
    const reward = claimed === undefined ? undefined : eterBattleModel.getStageRwd(claimed);
    if (reward) ItemFlyTo.play(reward, this.imgBx.localToGlobal());
    this.rwdGrp.visible = !!goal;
    if (!goal) return;
    const { point, reward: gains } = goal;
    // With a goal of 20, a score of 15 shows red and 20 shows green.
    const colour = this._myScore >= point ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.txtRwdScore.textFlow = fill('{0}/{1}', coloured(this._myScore, colour), point);
    fitText(this.txtRwdName, config.item.get(gains[0]?.key)?.name ?? '', this.txtRwdName.width, [16, 14, 12]);
    this.txtRwdScore0.textFlow = fill(lanTxt.k_940, this._myScore);
  }

  // ---- the boss ----

  private updateBossTime(): void {
    const { bossEndTime, hasBoss, jjNum } = eterBattleModel;
    // The old countdown goes first, since this method runs again for each boss message and when
    // the countdown itself ends. In that last case hasBoss is false, and the text turns to the
    // progress towards the next boss.
    this.clearBossTime();
    if (hasBoss) {
      const seconds = (bossEndTime - svrTmModel.serverTime) / 1000;
      CDUtil.ins.addTxt(this.txtBossTime, seconds, this.updateBossTime, this, lanTxt.k_1833);
    } else this.txtBossTime.textFlow = fill(lanTxt.k_1870, jjNum);
    this.checkBossStatus();
  }
  private clearBossTime(): void {
    CDUtil.ins.remove(this.txtBossTime);
  }

  /** While the hero is after the boss, a bar shows how long it stays. */
  private checkBossStatus(): void {
    const { bossId, bossEndTime, hasBoss } = eterBattleModel;
    const boss = map.units.getRole(bossId);
    // Three things must hold: the boss's time is not over, its unit is in the scene, and it is the
    // hero's current target. Losing one of them brings the info group back.
    const isShown = hasBoss && !!boss && map.touch.touchUnitId === bossId;
    const wasShown = this.bossBar.visible;
    this.bossBar.visible = isShown;
    this.infoGrp.visible = !isShown;
    // Data is set just when the bar appears. Later calls while it is shown leave it running.
    if (!isShown || wasShown) return;
    boss.hideHead(Head.hp);
    const hp = Math.ceil((bossEndTime - svrTmModel.serverTime) / 1000);
    // The bar's health is time in seconds. With 60 in the table and 30 seconds left it starts at
    // 30 of 60; with 90 left the maximum grows to 90, so hp never exceeds maxHp.
    const maxHp = Math.max(commonNum(EternalCommon.bossBar), hp);
    const { id } = boss.roleInfo.basicInfo;
    this.bossBar.setData({ onlyId: bossId, id, hp, maxHp, count: BOSS_LAYERS, isTime: true });
  }

  // ---- enemies ----

  private flushEnemys(): void {
    this.userList.setDataArr(enemyRows());
  }
  /** Lets the hero strike back at a monster. The list of enemies does the same for players. */
  private onAtkMe(attackerId: number): void {
    // A target that the hero already has is kept, even when a monster hits him.
    if (this.userList.openAutoBeAtk && !map.touch.touchUnitId) attack(attackerId);
  }

  // ---- death ----

  private onMyDie(): void {
    // The panel gets functions instead of values, so price and automatic revival can be read when
    // they are needed. The model has updated dieCount before HERO_FELL arrives.
    this.dieGrp.show({
      wait: () => commonNum(EternalCommon.revivalWait),
      cost: () => ({ key: Currency.diamond, value: eterBattleModel.price }),
      isAuto: () => eterBattleModel.autoRelive,
    });
  }
}

function askRanks(): void {
  netSender.c_6106();
}

const NAME = [16, 14, 12];

export class EeterRankThreeRender extends Row('EterScroRenderSkin')<EternalRank> {
  protected override dataChanged(): void {
    // Row indexes start at 0, places at 1. Places 1 to 3 show a medal and no number.
    const place = this.itemIndex + 1;
    const hasMedal = place <= 3;
    this.imgRank.source = hasMedal ? `szgd_icn_${place}_png` : null;
    this.txtInfo0.text = hasMedal ? '' : place;
    fitText(this.txtInfo1, this.data.name, this.txtInfo1.width, NAME);
    this.txtInfo2.text = this.data.score;
  }
}
