import { Module } from '#core/jumps/modules';
import { getTimer } from '#engine';
import { lanTxt, netSender, observer } from '#pub';
import type { CrossSeasonRank, CrossTaskInfo } from '#protocol/crossBoss';
import type { Msg } from '#protocol/wire';
import { fightModel } from '#battle/FightModel';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED, PLAY_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { CrossPkData } from './CrossPkData.ts';
import {
  CROSS_DEATH,
  CROSS_TASKS_CHANGED,
  PRE_BOSS_CHANGED,
  PRE_BOSS_CLAIMED,
  PRE_BOSS_FED,
  PRE_BOSS_REWARD,
  SEASON_CHANGED,
  SEASON_RANKS_CHANGED,
  SINGLE_BOSS_CHANGED,
} from './events.ts';
import { CrossItem, PRE_BOSS } from './ids.ts';
import { preBossRow } from './tables.ts';

interface Season {
  /** `RUNNING`, or 0 between two seasons. */
  readonly status: number;
  /** The end of the running season, or the start of the next one. */
  readonly time: number;
}
const RUNNING = 1;
/** The red dots of the hub and of two of its tabs. */
export const CrossBossRed = { hub: 308, tasks: 2007, preBoss: 2005 } as const;

/** The pre-bosses, whom the players of a server call by handing in items. */
class PreBossData {
  private readonly infos = new Map<number, { itemNum: number }>();
  private readonly finished = new Set<number>();
  /** Ids of the bosses whose reward the player has claimed. */
  npcRwds: readonly number[] = [];

  constructor(private readonly seasonRuns: () => boolean) {}

  getPreBossInfo(id: number): { readonly itemNum: number } {
    return this.infos.get(id) ?? { itemNum: 0 };
  }
  getPreFinish(id: number): boolean {
    return this.finished.has(id);
  }
  set(id: number, itemNum: number, isFinished = this.finished.has(id)): void {
    this.infos.set(id, { itemNum });
    if (isFinished) this.finished.add(id);
    else this.finished.delete(id);
  }

  get missingItems(): number {
    return Math.max(0, (preBossRow()?.itemNum ?? 0) - this.getPreBossInfo(PRE_BOSS).itemNum);
  }
  get isCollecting(): boolean {
    return this.missingItems > 0 && !this.getPreFinish(PRE_BOSS);
  }
  get canHandInOrClaim(): boolean {
    if (this.isCollecting) return this.seasonRuns() && itemModel.getCountById(preBossRow()?.itemId ?? 0) > 0;
    return this.getPreFinish(PRE_BOSS) && !this.npcRwds.includes(PRE_BOSS);
  }
}

/** The boss that everybody fights alone. */
class SingleBossData {
  rebirthTime = 0;

  quit(): void {
    netSender.c_1053();
  }
}

/** The plays of several servers around their bosses: the battlefield and its season, and two bosses beside it. */
export class CrossBossModel extends BaseModel {
  readonly crossPk = new CrossPkData();
  readonly preBoss = new PreBossData(() => this.checkSeason());
  readonly singleBoss = new SingleBossData();
  season: Season | null = null;
  /** `undefined` until the server has answered. */
  seasonRanks: readonly CrossSeasonRank[] | undefined;
  /** Engine time of the hero's last death. */
  diedAt = 0;
  private tasks: readonly CrossTaskInfo[] = [];
  private preBossNews: 'CrossPreFinishView' | 'CrossPreBossNoticeView' | undefined;

  constructor() {
    super();
    const { crossPk } = this;
    observer.on(PLAY_CHANGED, this.tellOfPreBoss, this);
    userModel.onCurrency(CrossItem.points, (points) => crossPk.updateJunjie(crossPk.gradeLv, points));
  }

  override bindRedCheck(): void {
    const { hub, tasks, preBoss } = CrossBossRed;
    const isOpen = (moduleId: number): boolean => ModuleOpenUtil.checkModuleOpenById(moduleId);
    redMgr.bindCheck(
      tasks,
      [CROSS_TASKS_CHANGED, CONDITIONS_CHANGED],
      () => isOpen(Module.crossBoss) && this.shownTasks.some((task) => this.isDone(task)),
    );
    redMgr.bindCheck(
      preBoss,
      [PRE_BOSS_REWARD, SEASON_CHANGED, ITEMS_CHANGED, CONDITIONS_CHANGED],
      () => isOpen(Module.preBoss) && this.preBoss.canHandInOrClaim,
    );
    redMgr.bindCheck(hub, [tasks, preBoss]);
  }

  /** Whether a season runs; the player may be told that none does. */
  checkSeason(show = false): boolean {
    const isRunning = this.season?.status === RUNNING;
    if (!isRunning && show) ui.showMsg(lanTxt.crossBossNoSeason);
    return isRunning;
  }
  n_8865({ status, time }: Msg<8865>): void {
    this.season = time ? { status, time } : null;
    observer.post(SEASON_CHANGED);
  }

  // ---- the battlefield ----

  n_8851(record: Msg<8851>): void {
    this.crossPk.updateBaseInfo(record);
  }
  n_8852(record: Msg<8852>): void {
    this.crossPk.enterCrossPkScene(record);
  }
  n_8853(record: Msg<8853>): void {
    this.crossPk.updateBossStatus(record);
  }
  n_8854(record: Msg<8854>): void {
    this.crossPk.updatePersonInfo(record);
  }
  n_8856(record: Msg<8856>): void {
    this.crossPk.updateHurt(record);
  }
  n_8866(record: Msg<8866>): void {
    this.crossPk.updateBuff(record);
  }
  n_8858({ gradeLv, points }: Msg<8858>): void {
    this.crossPk.updateJunjie(gradeLv, points);
  }
  n_8859(death: Msg<8859>): void {
    this.diedAt = getTimer();
    observer.post(CROSS_DEATH, death);
  }
  n_8857({ rewards, ...data }: Msg<8857>): void {
    const result = { rewards: rewards ?? [], playsType: Play.crossBattlefield, data };
    void fightModel.setDropResult(result.rewards, true, () => {
      // The player may have left while the rewards were falling to the ground.
      if (userModel.playsType === Play.crossBattlefield) void fightModel.showResult(true, result);
    });
  }

  // ---- season and tasks ----

  n_8861({ ranks }: Msg<8861>): void {
    this.seasonRanks = ranks ?? [];
    observer.post(SEASON_RANKS_CHANGED);
  }

  /** For each chain the first task that isn't claimed yet, or its last one. */
  get shownTasks(): CrossTaskInfo[] {
    return Object.values(this.crossPk.getTaskIndex()).flatMap((ids) => {
      const infos = ids.map(
        (id) => this.tasks.find((task) => task.id === id) ?? { id, count: 0, claimed: 0 },
      );
      return infos.find(({ claimed }) => !claimed) ?? infos.at(-1) ?? [];
    });
  }
  isDone({ id, count, claimed }: CrossTaskInfo): boolean {
    return !claimed && count >= (config.battlefieldTask.get(id)?.need ?? Infinity);
  }
  n_8864({ rewards }: Msg<8864>): void {
    if (rewards?.length) ui.popup(AlertRwdGetView, { params: [rewards] });
  }
  n_8862({ tasks }: Msg<8862>): void {
    this.tasks = tasks ?? [];
    observer.post(CROSS_TASKS_CHANGED);
  }

  // ---- the bosses beside it ----

  n_8878({ rebirthTime }: Msg<8878>): void {
    this.singleBoss.rebirthTime = rebirthTime;
    observer.post(SINGLE_BOSS_CHANGED, rebirthTime);
  }

  n_9902({ id, itemNum, finished, npcRwds }: Msg<9902>): void {
    this.preBoss.set(id, itemNum, !!finished);
    this.preBoss.npcRwds = npcRwds;
    observer.post(PRE_BOSS_CHANGED);
    observer.post(PRE_BOSS_REWARD);
  }
  n_9904({ id, itemNum }: Msg<9904>): void {
    this.preBoss.set(id, itemNum);
    observer.post(PRE_BOSS_FED);
    observer.post(PRE_BOSS_REWARD);
  }
  n_9905({ npcRwds, rewards }: Msg<9905>): void {
    this.preBoss.npcRwds = npcRwds;
    observer.post(PRE_BOSS_CLAIMED);
    observer.post(PRE_BOSS_REWARD);
    if (rewards?.length) ui.popup(AlertRwdGetView, { params: [rewards] });
  }
  n_9906({ finished }: Msg<9906>): void {
    this.preBossNews = finished ? 'CrossPreFinishView' : 'CrossPreBossNoticeView';
    this.tellOfPreBoss();
  }
  /** Waits with the news until the player is back from a play: he may be the one who has just beaten the boss. */
  private tellOfPreBoss(): void {
    const { preBossNews } = this;
    if (!preBossNews || (userModel.playsType !== Play.stage && userModel.playsType !== Play.city)) return;
    this.preBossNews = undefined;
    ui.popup(preBossNews);
  }
}

export const crossBossModel = new CrossBossModel();
