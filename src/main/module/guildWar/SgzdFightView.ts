/*
 * Connects the state of the war with the display over the battle scene. The models hold scores,
 * stage and flags; their events call handlers that read the models again and redraw one part each,
 * so most handlers can run at any time and in any order. `onOpen` hooks the controls and events
 * first and then draws every part once from the present state. Beside the events, a check each
 * second follows the hero's movement and his target. `destroy` stops the timers it started for
 * countdowns and puts hidden or shown parts back.
 */
import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import { Ev, getTimer, type TouchEvent, Tween } from '#engine';
import { CDUtil, ColorUtil, coloured, fill, lanTxt, loopMgr, observer, StringUtil } from '#pub';
import type { WarFlag } from '#protocol/guildWar';
import type { FightBuff } from '#protocol/scene';
import { CrossSceneBuffView } from '#battle/buffs/CrossSceneBuffView';
import { FightDisplay } from '#battle/display/FightDisplay';
import { hideComrades, hideOthers } from '#battle/display/shownUnits';
import { OptionsDrawer } from '#battle/display/OptionsDrawer';
import { BUFF_ADDED } from '#battle/events';
import { GuideUtil } from '#common/notices/GuideUtil';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { MAP_READY } from '#core/events';
import { LimitType } from '#core/mainScreen/limitedEntries';
import { userModel } from '#core/player/UserModel';
import { common, commonNum, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { SECOND } from '#core/time/durations';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { familyModel } from '#module/guild/FamilyModel';
import { LIMITED_PLAYS_CHANGED } from '#module/limitPlay/events';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { Monster } from '#scene/unit/Monster';
import { map, myPlayer } from '#scene/world';
import { CommandMap } from './CommandMap.ts';
import type { CrossSgzdBuffGridView } from './CrossSgzdBuffGridView.ts';
import {
  BUFF_PRICES_CHANGED,
  CROSS_WAR_STATE_ARRIVED,
  FELL_IN_WAR,
  FLAG_ATTACKED,
  FLAG_TAKEN,
  FLAGS_CHANGED,
  GUILD_COMMANDED,
  SCORE_REWARD_CLAIMED,
  ScoreOf,
  STATUE_BROKEN,
  TOP_GUILDS_CHANGED,
  WAR_SCORE_CHANGED,
  WAR_STAGE_CHANGED,
} from './events.ts';
import { ownFlagCount } from './ownFlagCount.ts';
import { SgzdMapArrow } from './SgzdMapArrow.ts';
import { sgzdModel, WarRanks } from './SgzdModel.ts';
import { WarCommon, WarReward, WarStage } from './tables.ts';
import { warTargets } from './warTargets.ts';

const BAR = { width: 134, height: 7 };
const TOP_GUILDS = 3;
/** How long attacks on the same flag are announced only once. */
const TIP_PAUSE_MS = 30_000;
/** How long a message stays. */
const TIP_MS = 2000;
const Guide = { statue: 72, command: 73, kind: 2, delay: 1500 } as const;
const STATUE_LAYERS = 5;
/** Guild skills that work in the war, by their `addtype`. */
const WAR_SKILLS = [3, 4];
const NO_TIME = '00:00:00';
const Colour = { time: '#53ff00', name: '#ffb739' } as const;

const { sceneModel, crsModel } = sgzdModel;

/** The display over the guild war, local and cross-server: scores, the small map, targets and options. */
export class SgzdFightView extends View('SgzdFightSkin', FightDisplay) {
  /**
   * Made once in `onCreate`; `onOpen` and `destroy` open and close it.
   */
  private commandMap!: CommandMap;
  /** Seconds until the war starts. */
  private countdown = 0;
  /** When the last attack on each flag was announced, by the flag's monster. */
  private readonly flagTips = new Map<number, number>();

  override onCreate(): void {
    this.commandMap = new CommandMap(this);
  }

  override onOpen(): void {
    this.hookButtons();
    this.hookOptions();
    const events = [
      [WAR_STAGE_CHANGED, this.stageChanged],
      [TOP_GUILDS_CHANGED, this.showTop],
      [WAR_SCORE_CHANGED, this.scoreChanged],
      [SCORE_REWARD_CLAIMED, this.showBox],
      [FLAGS_CHANGED, this.showFlags],
      [FLAG_TAKEN, this.flagTaken],
      [STATUE_BROKEN, this.statueBroken],
      [FELL_IN_WAR, this.heroFell],
      [FLAG_ATTACKED, this.flagAttacked],
      [GUILD_COMMANDED, this.commanded],
      [LIMITED_PLAYS_CHANGED, this.showTime],
      [CROSS_WAR_STATE_ARRIVED, this.showTime],
    ] as const;
    // The handlers are unbound methods, so `this` must be passed along as their context.
    for (const [event, handler] of events) observer.on(event, handler, this);
    this.commandMap.open();
    loopMgr.loop(this.checkField, this, SECOND, true);
    this.userList.targetListFun = warTargets;
    this.dieGrp.clear();

    observer.on(MAP_READY, this.showMap, this);
    this.showMap();
    this.showSkills();
    this.showCrossBuffs();
    this.showTime();
    this.showTop();
    // This call fills only the guild's score; the player's own score is drawn by `showBox` below.
    this.scoreChanged(ScoreOf.guild);
    this.showBox();
  }

  /**
   * Undoes what the handlers may have changed. `checkStatue` can have hidden the map, the ranking
   * and the progress bar, and `showCrossBuffs` can have shown the two buff cells, so their
   * visibility is set back here.
   */
  override destroy(): void {
    this.flagTips.clear();
    this.commandMap.close();
    this.stopCountdown();
    this.hideTip();
    SgzdMapArrow.ins.reset(true);
    CDUtil.ins.remove(this.txtRemainTime);
    this.tipFirstGrp.visible = this.bossBar.visible = false;
    this.maps.visible = this.ranks.visible = this.grpProgress.visible = true;
    this.buffGrid1.visible = this.buffGrid2.visible = false;
  }

  /** Runs again on `MAP_READY`, because the display may open before its map is loaded. */
  private showMap(): void {
    this.commandMap.showMap();
    // The arrow is cleared before `stageChanged`, which starts it again if the war is still
    // waiting to begin.
    SgzdMapArrow.ins.reset(true);
    this.stageChanged();
  }

  private hookButtons(): void {
    // Chosen when the display opens, so the button keeps these rules until the next opening.
    const rules = crsModel.crsSgzdEnabled ? Module.crossGuildWar : Module.guildWar;
    this.btnRule.clk(() => ui.popup(ExplainPlayView, { params: [rules] }), this);
    this.btnExplain.clk(() => openNamed('SgzdBattleExplainView'), this);
    this.btnHold.clk(() => openNamed('SgzdHoldInfoView'), this);
    this.boxGrp.clk(() => openNamed('SgzdPersonBoxView'), this);
    this.btnRank.clk(() => sgzdModel.showRanks(WarRanks.running), this);
    this.grpProgress.clk(() => (this.tipFirstGrp.visible = !this.tipFirstGrp.visible), this);
    this.stage?.on(Ev.BEGIN, this.tappedElsewhere, this);
  }
  private tappedElsewhere({ target }: TouchEvent): void {
    // Touches on the progress bar are left to its click handler. If the tip were hidden here at
    // the start of such a touch, the click that follows would toggle it back on and the bar could
    // never close it.
    if (!this.grpProgress.contains(target)) this.tipFirstGrp.visible = false;
  }

  private hookOptions(): void {
    const drawer = new OptionsDrawer(this, this.btnSetting);
    // Writes the choice to the target list and to the model in one assignment and returns it. The
    // call in the next line therefore applies the stored choice and also yields the first state of
    // the control.
    const counter = (on: boolean): boolean => (this.userList.openAutoBeAtk = sceneModel.autoCounter = on);
    drawer.bind(this.autoCounterattack, counter(sceneModel.autoCounter), counter);
    drawer.bind(this.hideOthers, sceneModel.hideOthers, (on) => hideOthers((sceneModel.hideOthers = on)));
    drawer.bind(this.hideFamily, sceneModel.hideFamily, (on) => {
      sceneModel.hideFamily = on;
      hideComrades(on);
      this.userList.refreshList();
    });
    // Applies the stored choices to the scene at opening, before the player touches either option.
    hideOthers(sceneModel.hideOthers);
    hideComrades(sceneModel.hideFamily);
  }

  // ---- time ----

  private showTime(): void {
    const label = this.txtRemainTime;
    // Both sources offer a `time` to count down to. The cross-server war has its own match clock,
    // the local war uses that of its limited play.
    const clock = crsModel.crsSgzdEnabled
      ? crsModel.getMatchTimeState()
      : limitPlayModel.getLimitByType(LimitType.guildWar);
    // This runs again whenever the plays or the cross-server state change. The old countdown must
    // go first, or it would go on writing to the same label.
    CDUtil.ins.remove(label);
    // Stays on the label when there is no clock to count down to.
    label.textFlow = fill(lanTxt.k_208, coloured(NO_TIME, Colour.time));
    // The inner `{0}` is left in the text as the place where the countdown puts the time.
    const running = StringUtil.substitute(lanTxt.k_208, `<font color='${Colour.time}'>{0}</font>`);
    if (clock) countDownTo(label, clock.time, running, () => {});
  }

  private startCountdown(): void {
    const seconds = Math.round((sceneModel.endTime - svrTmModel.serverTime) / SECOND);
    // Stopping comes before the test, so a call outside the waiting stage or after the end time
    // just ends a running countdown and hides its group.
    this.stopCountdown();
    if (sceneModel.status !== WarStage.waiting || seconds <= 0) return;
    this.countdown = seconds;
    this.openGrp.visible = true;
    loopMgr.loop(this.countOn, this, SECOND, true);
  }
  /**
   * Shows the present number and then lowers it. From 2, the ticks show 2, 1 and 0, where 0 brings
   * the second picture; the fourth tick finds -1 and stops the loop.
   */
  private countOn(): void {
    const { txtTimeCount, countdown } = this;
    if (countdown < 0) return this.stopCountdown();
    this.imgOpen.source = countdown ? 'zlxq_txt_sgkq_png' : 'zlxq_txt_sgkq_1_png';
    txtTimeCount.text = countdown;
    // The width changes with the digits, so the anchor is set anew for each number; the number
    // then shrinks around its centre.
    txtTimeCount.setAnchor(txtTimeCount.width / 2, txtTimeCount.height / 2);
    txtTimeCount.scale = 4;
    Tween.removeTweens(txtTimeCount);
    Tween.get(txtTimeCount).to({ scale: 1 }, 200);
    this.countdown--;
  }
  private stopCountdown(): void {
    const { txtTimeCount } = this;
    loopMgr.clear(this.countOn, this);
    Tween.removeTweens(txtTimeCount);
    // Removing the tween halfway would leave the number enlarged.
    txtTimeCount.scale = 1;
    this.countdown = 0;
    this.openGrp.visible = false;
    this.imgOpen.source = null;
    txtTimeCount.text = '';
  }

  // ---- scores ----

  private get goal(): number {
    return commonNum(crsModel.crsSgzdEnabled ? WarCommon.crossGoal : WarCommon.goal);
  }

  private showTop(): void {
    // Gives exactly three entries, with null for a place that is empty or whose guild has no name
    // or no score yet.
    const best = Array.from({ length: TOP_GUILDS }, (_, i) => {
      const guild = sceneModel.threes[i];
      return guild?.familyName && guild.familyScore ? guild : null;
    });
    const [first] = best;
    const { goal } = this;
    const score = first?.familyScore ?? 0;
    // A score above the goal fills the bar and no more, and a goal of 0 leaves it empty instead of
    // dividing by zero. With 300 of 1200 points the share is 0.25, and the mask below becomes 34
    // wide.
    const share = score && goal ? Math.min(1, score / goal) : 0;
    this.topThreeLst.setDataArr(best);
    this.imgProgress.mask = { x: 0, y: 0, width: Math.round(BAR.width * share), height: BAR.height };
    this.txtVecProgress.text = `${score}/${goal}`;
    this.txtFirstName.textFlow = fill(lanTxt.k_653, coloured(first?.familyName ?? lanTxt.k_484, Colour.name));
    this.txtFirstValue.textFlow = fill(lanTxt.k_654, goal);
  }

  private scoreChanged(whose: number): void {
    // Any other value is treated as a change of the guild's score.
    if (whose === ScoreOf.player) this.showBox();
    else this.txtMyFamilyScore.textFlow = fill(lanTxt.k_575, sceneModel.familyScore);
  }

  /** Shows the lowest unclaimed reward. Rewards can be claimed in any order. */
  private showBox(): void {
    const { myScore } = sceneModel;
    // `filter` returns a new array, so the sort does not reorder the list that belongs to the
    // table.
    const next = (config.divineRaceReward.getCfgListByProp('type', WarReward.score[0]) ?? [])
      .filter(({ stage = 0 }) => !sceneModel.hasGetPerRwd(stage))
      .sort((a, b) => a.stage! - b.stage!)[0];
    this.boxGrp.visible = !!next;
    if (!next) return;
    const { point = 0 } = next;
    const isReached = myScore >= point;
    this.boxRedImg.visible = isReached;
    this.txt_score.textFlow = fill(
      '{0}/{1}',
      coloured(myScore, isReached ? ColorUtil.GREEN_S : ColorUtil.RED_S),
      point,
    );
    this.txtMyScore.textFlow = fill(lanTxt.k_1175, myScore);
  }

  // ---- the course of the war ----

  private stageChanged(): void {
    // Called for each new stage and also from `showMap`, so every step here must bear being
    // repeated within the same stage.
    const { status } = sceneModel;
    // The countdown goes on for a moment after the fight has begun, to show the word for the start.
    if (status === WarStage.waiting || this.countdown > 0) this.startCountdown();
    if (status === WarStage.waiting) SgzdMapArrow.ins.play();
    else SgzdMapArrow.ins.reset(true);
    if (status === WarStage.statue && !sceneModel.statueGuild)
      loopMgr.once(this.guideToStatue, this, Guide.delay);
    this.showFlags();
    this.userList.refreshList();
  }
  private guideToStatue(): void {
    // Set when the guide appears, so that later calls of `stageChanged` do not schedule it again.
    sceneModel.statueGuild = true;
    GuideUtil.guide(Guide.statue, Guide.kind);
  }
  private guideToCommand(): void {
    GuideUtil.guide(Guide.command, Guide.kind);
  }

  /**
   * Plays the burst on the small map at every place listed for the present kind of war.
   */
  private statueBroken(): void {
    const mode = crsModel.crsSgzdEnabled ? 2 : 1;
    for (const { jehadType, coorZq } of config.jehadZq.list) {
      if (jehadType !== mode || !coorZq) continue;
      // A value such as '120:85' becomes x 120 and y 85; a missing part counts as 0.
      const [x = 0, y = 0] = coorZq.split(':').map(Number);
      this.commandMap.marks.playAttkMc({ x, y });
    }
    // Only officers see the command button that this guide is about.
    if (sceneModel.isOfficer()) loopMgr.once(this.guideToCommand, this, Guide.delay);
  }

  private checkField(): void {
    // Clears the goal mark within a second when the hero stands still for whatever reason, or when
    // there is no hero.
    if (!myPlayer?.isMove) this.commandMap.heroStopped();
    this.checkStatue();
  }
  /** While the hero targets the statue, its hit points are shown in place of map and ranking. */
  private checkStatue(): void {
    const unit = map.touch.touchUnit;
    const statue =
      unit instanceof Monster && !unit.isDead && unit.onlyId === sceneModel.statueId ? unit : undefined;
    // The bar is attached only while it is still hidden, thus once per targeting and not at every
    // check. The line must stay above the next one, which makes the bar visible.
    if (statue && !this.bossBar.visible) this.bossBar.follow(statue, STATUE_LAYERS);
    this.bossBar.visible = !!statue;
    this.maps.visible = this.ranks.visible = this.grpProgress.visible = !statue;
  }

  // ---- flags ----

  private showFlags(): void {
    this.btnHoldNum.textFlow = fill('({0}/{1})', ...ownFlagCount());
  }

  /**
   * The flag's `monsterId` is a key of the `jehadZq` table, whose row holds the id used in the
   * monster table. An unknown flag gives 0.
   */
  private monsterOf(flag: Pick<WarFlag, 'monsterId'> | undefined): number {
    return config.jehadZq.get(flag?.monsterId)?.monsterId ?? 0;
  }
  private flagTaken(flag: WarFlag): void {
    const isOwn = flag.familyId === familyModel.familyId;
    this.commandMap.marks.playAttkMc(flag);
    this.showTip(isOwn ? lanTxt.k_1823 : lanTxt.k_1822, this.monsterOf(flag));
  }
  private flagAttacked(flag: WarFlag): void {
    // The effect on the map plays for each attack; only the message below is held back.
    this.commandMap.marks.playBeAttkMc(flag);
    const monster = this.monsterOf(sceneModel.getFlagInfo(flag.tempId));
    // With -Infinity the first attack on a flag is announced even just after the program has
    // started. After a message at 10,000 ms, an attack at 35,000 ms stays silent and one at 40,000
    // ms is announced again.
    const last = this.flagTips.get(monster) ?? -Infinity;
    if (!monster || getTimer() - last < TIP_PAUSE_MS) return;
    this.flagTips.set(monster, getTimer());
    this.showTip(lanTxt.k_1864, monster);
  }
  private commanded(): void {
    const flag = sceneModel.getFlagInfo(sceneModel.commandedFlag);
    // An order for a flag that the model does not hold is ignored.
    if (!flag) return;
    this.commandMap.marks.playBeAttkMc(flag);
    this.showTip(lanTxt.guildWarCommand, this.monsterOf(flag));
  }

  private showTip(text: string, monsterId: number): void {
    this.msgGrp.visible = true;
    // A monster that is not in the table leaves the name empty, and the message still appears.
    this.txt_msg.textFlow = fill(text, config.monster?.get(monsterId)?.name ?? '');
    loopMgr.once(this.hideTip, this, TIP_MS);
  }
  private hideTip(): void {
    this.msgGrp.visible = false;
    this.txt_msg.text = '';
  }

  // ---- death ----

  private heroFell(): void {
    // Wait, price and question are passed as functions, so each is worked out when it is asked for
    // and follows a price that has changed meanwhile. The wait is one second longer than the
    // table's value.
    this.dieGrp.show({
      wait: () => commonNum(WarCommon.revivalWait) + 1,
      cost: () => ({ key: Currency.diamond, value: sceneModel.getReliveRmb() }),
      question: () => fill(lanTxt.k_466, sceneModel.getReliveRmb()),
    });
  }

  // ---- skills and buffs ----

  private showSkills(): void {
    const skills = familyModel.getFamilySkillVos(WAR_SKILLS);
    // There are two cells: further skills are not shown, and a cell without a skill is hidden.
    [this.buffFamily1, this.buffFamily2].forEach((cell, i) => {
      const skill = skills[i];
      cell.visible = !!skill;
      if (!skill) return;
      cell.setSgzdFamilySkill(skill);
      cell.clk(() => ui.popup(CrossSceneBuffView, { params: [null, lanTxt.k_2661, null, skill] }), this);
    });
  }

  private showCrossBuffs(): void {
    const cells = [this.buffGrid1, this.buffGrid2];
    for (const cell of cells) cell.visible = false;
    // In the local war the cells stay hidden and neither of the observers below is registered.
    if (!crsModel.crsSgzdEnabled) return;
    const byBuff = new Map<number, CrossSgzdBuffGridView>();
    // Empty parts are dropped before the conversion, so '7,,9' fills both cells with 7 and 9 and
    // leaves no gap.
    const ids = common(WarCommon.crossBuffs).split(',').filter(Boolean).map(Number);
    cells.forEach((cell, i) => {
      const id = ids[i];
      if (!id) return;
      byBuff.set(id, cell);
      cell.visible = true;
      cell.setData(id);
    });
    const added = ({ actor, buffId, endTime }: FightBuff): void => {
      // The event also reports buffs of other fighters; only the player's own may change a cell,
      // and a buff without a cell is ignored.
      if (actor === userModel.playerid) byBuff.get(buffId)?.setData(buffId, endTime);
    };
    const showPrices = (): void => {
      // This call passes no end time, so cells whose mask is showing are left as they are.
      for (const [id, cell] of byBuff) if (!cell.imgMask.visible) cell.setData(id);
    };
    observer.on(BUFF_ADDED, added, this);
    observer.on(BUFF_PRICES_CHANGED, showPrices, this);
  }
}
