/*
 * Draws the panel for one mode of the realm at a time and leads from it to the reward list, the
 * ranking and the choice of a team. The selected tab sets `mode`, and `draw` then rebuilds each
 * part from `tarotRealm` and the config tables. Later changes come in as observer events: a new
 * ranking or a claimed reward refreshes only its own part, while changed modes draw the whole
 * panel again. The row classes below hold no state of their own and ask the model whenever their
 * data is set.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { type ComponentProps, type KindOf, Tween } from '#engine';
import { ColorUtil, fill, HtmlUtil, lanTxt, loopMgr, MovieClip, observer, StringUtil } from '#pub';
import type { TarotRankEntry } from '#protocol/tarotRealm';
import type { MonsterFaceView } from '#common/battle/MonsterFaceView';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { fitText } from '#common/controls/texts/fitText';
import { linkModel } from '#core/jumps/LinkModel';
import { commonNum, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { TimeUtil } from '#core/time/TimeUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { claimOrDescribe } from './claimOrDescribe.ts';
import { TAROT_MODES_CHANGED, TAROT_RANKS_ARRIVED, TAROT_REWARDS_CHANGED } from './events.ts';
import {
  AHEAD,
  TarotCommon,
  type TarotDungeonRow,
  TarotRed,
  type TarotRewardRow,
  TarotType,
} from './tables.ts';
import { TarotRealmOutFightView } from './TarotRealmOutFightView.ts';
import { TarotRealmRankView } from './TarotRealmRankView.ts';
import { tarotRealm } from './TarotRealmModel.ts';
import { TarotRealmRwdView } from './TarotRealmRwdView.ts';

declare module '#engine' {
  // Tells the type checker the name under which skins can use this render. It adds nothing at run
  // time.
  interface Kinds {
    TarotRealmRwdItemRender: KindOf<TarotRealmRwdItemRender, ComponentProps>;
  }
}

const DOT = { top: 8, right: 11 };
const TOP = 3;
/** How long a ranking is used before it is requested again. */
const RANKS_LAST = 30_000;
/**
 * The width that a name may take in the top list, and the font sizes that `fitText` can choose
 * from.
 */
const NAME = { room: 112, sizes: [16, 14, 12] };
/** Milliseconds before the filled list scrolls to the present floor, and milliseconds of the scrolling. */
const [SCROLL_AFTER, SCROLL] = [80, 100];
/**
 * Must match the row height and the gap of the list's skin, because `scrollToFloor` computes
 * positions from them instead of measuring rows.
 */
const FLOOR = { height: 124, gap: 3 };
/** Pixels between the middles of two neighbouring wave rewards. */
const REWARD_STEP = 172;
/**
 * A finished floor gets the full width. An unfinished one is scaled to the smaller width, so it
 * can't look finished.
 */
const BAR = { full: 537, most: 518 };
const [REACHED, EARNED] = ['#53ff00', '#FFB739'];

/** The tarot realm in one of its modes: its floors, what their waves give, and the best players. */
export class TarotRealmView extends View('TarotRealmSkin') {
  /**
   * Also the index of the selected tab, so the tabs must stand in the order of the `TarotType`
   * values.
   */
  private mode: number = TarotType.single;
  /** When each mode's ranking was asked for. */
  private readonly askedAt = new Map<number, number>();
  /**
   * Reward cells that are kept between drawings. The index of a cell is the index of its reward
   * row.
   */
  private readonly cells: TarotRealmRwdItemRender[] = [];

  /**
   * The mode is chosen before the tabs are set up, because they start on it. When the single mode
   * is closed the panel starts on the group mode, even if that is closed too. Clearing `askedAt`
   * makes each opening request its ranking afresh.
   */
  override onOpen(): void {
    this.btnRwd.clk(() => ui.popup(TarotRealmRwdView, { params: [this.mode] }), this);
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.tarotRealm] }), this);
    this.btnFight.clk(() => void this.toFight(), this);
    this.lblRank.clk(this.showRanking, this);
    this.bindRedCtrl(TarotRed.reward, { ctrl: this.btnRwd, pos: DOT });
    observer.on(TAROT_RANKS_ARRIVED, this.showTop, this);
    observer.on(TAROT_REWARDS_CHANGED, this.redrawRewards, this);
    observer.on(TAROT_MODES_CHANGED, this.draw, this);
    this.mode = tarotRealm.checkOpenByType(TarotType.single) ? TarotType.single : TarotType.group;
    this.askedAt.clear();
    this.tabBtn.init(null, null, this.mode);
    this.tabBtn.on(TAB_CHANGED, this.changeMode, this);
    this.draw();
  }
  /**
   * Emptying `cells` along with removing them keeps a later drawing from reusing cells of a closed
   * panel.
   */
  override destroy(): void {
    Tween.removeTweens(this.lstCopy);
    for (const cell of this.cells.splice(0)) cell.removeSelf();
  }

  private changeMode(): void {
    this.mode = this.tabBtn.selectIndex;
    this.draw();
  }
  /**
   * The ranking is requested before `showTop`, which doesn't wait for it. It shows what the model
   * has now, and `TAROT_RANKS_ARRIVED` calls it again.
   */
  private draw(): void {
    this.showFloors();
    this.askRanks();
    this.showTop();
    this.showDays();
    this.showRewards();
    this.showWaves();
    this.showButtons();
  }

  // ---- floors ----

  private showFloors(): void {
    const level = tarotRealm.levelOf(this.mode);
    const floors = config.tarotDungeon.list.filter(({ type }) => type === this.mode);
    // Relies on the table listing floors in ascending order. On floor 5 this adds 6 to 9; close to
    // the top fewer than `AHEAD` remain.
    const ahead = floors.filter(({ chapter }) => chapter > level).slice(0, AHEAD);
    this.lstCopy.setDataArr([...floors.filter(({ chapter }) => chapter <= level), ...ahead]);
    loopMgr.once(this.scrollToFloor, this, SCROLL_AFTER);
  }
  private scrollToFloor(): void {
    const { lstCopy, scroller } = this;
    const level = tarotRealm.levelOf(this.mode);
    // Puts the lower edge of the visible part one row height below the present floor, so that the
    // next floor shows as well. On floor 5 the present row ends at 5 * 124 + 4 * 3 = 632, and the
    // edge is at 632 + 124 = 756.
    const target = FLOOR.height * (level + 1) + FLOOR.gap * (level - 1) - scroller.height;
    // The first floors give a negative target and the last ones a target past the end, so it is
    // kept between 0 and the farthest scroll position. A list shorter than the scroller stays at
    // 0.
    const scrollV = Math.min(Math.max(0, target), Math.max(0, lstCopy.contentHeight - scroller.height));
    // A second drawing soon after the first would otherwise leave two tweens moving the same list.
    Tween.removeTweens(lstCopy);
    Tween.get<typeof lstCopy>(lstCopy).to({ scrollV }, SCROLL);
  }

  private showWaves(): void {
    const floor = tarotRealm.getDungeon(this.mode);
    if (!floor) return;
    // A locked floor counts as -1 or less in `getCengWave`, which would give the bar a negative
    // width.
    const reached = Math.max(0, tarotRealm.getCengWave(floor));
    const waves = floor.portMonsterId.length;
    // With 3 of 6 waves the width is 3 / 6 * 518 = 259. A floor without waves takes the first
    // branch, so nothing is divided by zero.
    this.imgBar.width = reached >= waves ? BAR.full : Math.floor((reached / waves) * BAR.most);
  }

  private showDays(): void {
    const days = tarotRealm.openDays(this.mode).map((day) => TimeUtil.getWeekDayStringByWeek(day));
    this.maxTxt.textFlow = this.lblTm.textFlow = fill(lanTxt.k_2734, days.join('、'));
  }

  // ---- rewards of the present floor ----

  private showRewards(): void {
    const rows = tarotRealm.getRewards(this.mode);
    this.lblCeng.text = tarotRealm.levelOf(this.mode);
    rows.forEach((row, i) => {
      // Creates a cell only for an index that never had one or whose cell was removed.
      const cell = (this.cells[i] ??= new TarotRealmRwdItemRender());
      this.grpItem.addChild(cell);
      cell.data = row;
      // Centres the cells on multiples of the step: the first on 172, the second on 344.
      cell.x = REWARD_STEP * (i + 1) - cell.width / 2;
    });
    // Cuts off the cells beyond the present rewards and takes them from the stage. Without
    // rewards, none remain.
    for (const cell of this.cells.splice(rows.length)) cell.removeSelf();
  }
  private redrawRewards(): void {
    // A claim changes the state that the model reports, not the reward rows, so the cells draw
    // again with the data they have.
    for (const cell of this.cells) cell.draw();
  }

  // ---- the ranking ----

  private askRanks(mode = this.mode, force = false): void {
    const now = svrTmModel.serverTime;
    const asked = this.askedAt.get(mode);
    // A ranking is reused for less than 30 seconds of server time. Each mode has its own time, so
    // switching back and forth sends one request per mode.
    if (!force && asked !== undefined && now - asked < RANKS_LAST) return;
    // Noted at the request and not at the answer, so that a slow answer doesn't lead to repeated
    // requests.
    this.askedAt.set(mode, now);
    tarotRealm.reqRankInfo(mode, 0, commonNum(TarotCommon.places));
  }
  private showTop(): void {
    const top = tarotRealm.getRankInfos(this.mode, 1, TOP);
    // Fills the list up to three rows even if fewer players are ranked. The missing ones get an
    // undefined `entry` and are drawn as vacant.
    this.lstRank.setDataArr(Array.from({ length: TOP }, (_, i) => ({ entry: top[i] })));
  }
  private showRanking(): void {
    // The popup always opens with the single mode. It requests the ranking of the other mode itself.
    this.askRanks(TarotType.single, true);
    ui.popup(TarotRealmRankView);
  }

  // ---- the fight ----

  private showButtons(): void {
    // Two conditions decide what shows: whether the mode is open today, and whether a floor is
    // left. `floor` is missing once the player has passed the last one, and then the pass mark
    // replaces the bar and the rewards.
    const isOpen = tarotRealm.checkOpenByType(this.mode);
    const floor = tarotRealm.getDungeon(this.mode);
    this.maxView.visible = !isOpen;
    this.btnFight.visible = this.boxTips.visible = isOpen && !!floor;
    this.imgPass.visible = !floor;
    this.group_layer.visible = this.grpBar.visible = !!floor;
    this.lblTips.text = StringUtil.getDigitString(floor?.rolesPower ?? 0);
    this.btnFight.showEffect = isOpen && !!floor && tarotRealm.checkTarotRealmFightRed(this.mode);
  }
  private async toFight(): Promise<void> {
    // The mode is kept from before the question, since the tab may have changed by the time it is
    // answered.
    const { mode } = this;
    const info = tarotRealm.getBaseInfoByType(mode);
    // The question appears only if today's reward was already given, and a refusal ends here.
    if (!info || (info.rewardBase && !(await ui.ask(lanTxt.k_2742)))) return;
    ui.popup(TarotRealmOutFightView, { params: [mode] });
  }
}

/** A floor, with its boss and how far the player has come on it. */
export class tarotRealmRender extends Row('tarotRealmRenderSkin')<TarotDungeonRow> {
  protected override dataChanged(): void {
    const { type, chapter, portMonsterId, bossDes } = this.data;
    const waves = portMonsterId.length;
    const reached = tarotRealm.getCengWave(this.data);
    // A negative count stands for a floor that the player can't fight yet, while 0 means that no
    // wave is beaten.
    const isLocked = reached < 0;
    this.lblCeng.text = chapter;
    this.lblWaveTips.text = isLocked ? lanTxt.k_2732 : lanTxt.k_2731;
    this.lblWave.visible = this.lblMsg.visible = this.lblTips.visible = !isLocked;
    this.lblWave.textFlow = fill(lanTxt.k_77, reached, waves, REACHED);
    this.lblTips.textFlow = HtmlUtil.getHtmlStr(bossDes);
    showBoss(this.monsterView, this.data, isLocked);
    this.imgLock.visible = isLocked;
    this.imgPass.visible = reached >= waves;
    // The present floor is marked as selected on open days and gets another mark on closed ones.
    // Other floors have neither.
    const isPresent = chapter === tarotRealm.levelOf(type);
    const isOpen = tarotRealm.checkOpenByType(type);
    this.imgSelect.visible = isPresent && isOpen;
    this.imgType.visible = isPresent && !isOpen;
    MovieClip.addDisplayMc(this.boxMc, { url: 'effect_gongji' }, isPresent && isOpen);
  }
}

/** The head of the floor's boss, who comes with its last wave. */
function showBoss(face: MonsterFaceView, { portMonsterId }: TarotDungeonRow, isLocked: boolean): void {
  // A floor without waves has no last id, so no boss is found and the face is hidden.
  const boss = config.portMonster.get(portMonsterId.at(-1))?.boss;
  face.visible = !!boss;
  if (boss) face.setMonsterInfo(boss);
  face.filters = isLocked ? ColorUtil.FILTER_GRAY : null;
}

/** One of the best three players of a mode; without an entry, the place is vacant. */
export class tarotRealmTextRankRender extends Row('tarotRealmTextRankRenderSkin')<{
  readonly entry: TarotRankEntry | undefined;
}> {
  protected override dataChanged(): void {
    const { entry } = this.data;
    const player = entry?.playerInfo;
    this.lblRank.text = `${this.itemIndex + 1}.`;
    fitText(this.lblName, player?.name ?? lanTxt.k_484, NAME.room, NAME.sizes);
    this.lblFloor.textFlow = entry && player ? fill(lanTxt.k_2733, entry.level, entry.maxWave) : '';
  }
}

/** What a wave of the present floor gives. */
export class TarotRealmRwdItemRender extends Row('TarotRealmRwdItemRenderSkin')<TarotRewardRow> {
  override onToStage(): void {
    // The data is read at the tap, so a cell that was given another row acts on the new one.
    this.clk(() => claimOrDescribe(this.data), this);
  }
  protected override dataChanged(): void {
    const { reward, waveNum } = this.data;
    const state = tarotRealm.getRwdState(this.data);
    this.itemView.setData(reward);
    this.itemView.lblName.visible = false;
    this.imgTip.visible = state === RewardState.ready;
    this.imgHas.visible = state === RewardState.claimed;
    this.lblNum.textFlow = fill(lanTxt.k_2736, waveNum, EARNED);
  }
  /**
   * Lets the panel refresh a cell whose reward state changed while its row stayed the same.
   */
  draw(): void {
    this.dataChanged();
  }
}

// Runs when the module is loaded, and makes the panel reachable by links to its module id.
linkModel.register(Module.tarotRealm, { openView: TarotRealmView });
