import { WHOLE } from '#core/tables/rates';
import { type Markup, netSender, observer } from '#pub';
import type {
  GodMazeChoice,
  GodMazeEvent,
  GodMazeGoddess,
  GodMazeHp,
  GodMazeInfo,
  GodMazeRankInfo,
  GodMazeTalent,
  GodMazeUnit,
} from '#protocol/godMaze';
import type { Msg } from '#protocol/wire';
import { fightModel } from '#battle/FightModel';
import { activityModel } from '#activity/ActivityModel';
import { findPlayer, withoutGaps } from '#activity/records/ranks';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import { msgModel } from '#common/notices/MsgModel';
import { BaseModel } from '#core/BaseModel';
import { ACTIVITY_STATE_CHANGED, CURRENCY_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { type PropSource, PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { SHOP_CHANGED } from '#module/shop/events';
import { Shop, shopModel } from '#module/shop/ShopModel';
import type { MonsterRow } from '#scene/unit/rows';
import {
  GOD_MAZE_ARM_GAINED,
  GOD_MAZE_CARD_BOUGHT,
  GOD_MAZE_CHANGED,
  GOD_MAZE_CIRCLE_RAISED,
  GOD_MAZE_COINS_CHANGED,
  GOD_MAZE_FIGHTERS,
  GOD_MAZE_HEALED,
  GOD_MAZE_HP_CHANGED,
  GOD_MAZE_RANKS_ARRIVED,
  GOD_MAZE_SHOP_CHANGED,
  GOD_MAZE_SHOP_REDS,
  GOD_MAZE_TALENTS_CHANGED,
  GOD_MAZE_TEAM_CHANGED,
} from './events.ts';
import { MazeLineUp } from './MazeLineUp.ts';
import { joinedGrowth, mazeProps, skillPower } from './mazeProps.ts';
import { powersOfTalents, talentText } from './mazeTalents.ts';
import {
  GOD_MAZE_RED,
  GODDESS_MAZE,
  MazeCoin,
  type MazeRankRow,
  MazeStatus,
  type MazeTalentRow,
  MazeType,
  TEAMS,
} from './tables.ts';

/** One of the rewards to choose from: a talent by its id, or an arm or item. */
export type MazeOffer = number | { readonly id: number; readonly count: number };

/** A goddess in a fight, with the damage that she has dealt. */
export interface MazeFighter {
  readonly onlyid: number;
  readonly cfgId: number;
  hurt: number;
}
/** A goddess on the result page of a fight. */
export interface MazeResultRow {
  readonly isGodMazeFightEnd: true;
  readonly godCfg: GoddessRow | undefined;
  readonly godInfo: GodMazeGoddess;
}
/** The data of the win and loss pages. */
export interface MazeResult {
  readonly list: readonly MazeResultRow[];
  readonly eventInfo: GodMazeEvent | undefined;
  readonly bossId?: number;
  readonly hpScale?: number;
}

/** A larger gain doesn't come from a single event, and so it isn't announced. */
const ANNOUNCED_BELOW = 200;
/** Parts of 10,000 that a spring restores if the message names none. */
const DEFAULT_HEALING = 4000;
/** The `type` of a message with newly gained talents only. */
const NEW_TALENTS = 1;
/** Makes the reward popup show skills and buffs. */
const POWERS_MODE = 2;
const POWERS_TOP = 180;

const EMPTY: GodMazeInfo = {
  nowEvent: null,
  eventInfo: null,
  godInfo: null,
  godall: null,
  equips: [],
  privilege: [],
  revivalCount: 0,
  rankDay: 0,
  exploreValue: 0,
  explorePoints: 0,
  bloodValue: 0,
  revivalValue: 0,
  circles: null,
  reminders: [],
  team: [],
  passed: 0,
};
const COIN_FIELDS = {
  [MazeCoin.explored]: 'exploreValue',
  [MazeCoin.points]: 'explorePoints',
  [MazeCoin.blood]: 'bloodValue',
  [MazeCoin.revival]: 'revivalValue',
} as const;
const fieldOf = (id: number) =>
  COIN_FIELDS[id as keyof typeof COIN_FIELDS] as string | undefined as
    | (typeof COIN_FIELDS)[keyof typeof COIN_FIELDS]
    | undefined;

/** Replaces the records with the same key, and appends those that are new. */
function merged<T, K extends keyof T>(list: readonly T[] | null, records: readonly T[], key: K): T[] {
  const all = new Map([...(list ?? []), ...records].map((record) => [record[key], record]));
  return [...all.values()];
}

/** The goddess maze as the server has it: the map, the player's goddesses, and what he has won there. */
export class GodMazeModel extends BaseModel {
  /** `undefined` until the server has sent it. */
  mazeInfo: GodMazeInfo | undefined;
  readonly lineUp = new MazeLineUp(() => this.mazeInfo?.team ?? []);
  /** The places of the ranking, each with the player who holds it. */
  ranks: readonly { readonly row: MazeRankRow; readonly holder: GodMazeRankInfo | undefined }[] = [];
  private readonly talents = new Map<number, GodMazeTalent>();
  /** The teams of the present fight: 0 and 1 are the player's, 2 and 3 the enemy's. */
  private readonly fightTeams = new Map<number, MazeFighter[]>();
  private shopReds: readonly number[] | null = null;

  override bindRedCheck(): void {
    const changes = [SHOP_CHANGED, CURRENCY_CHANGED, GOD_MAZE_SHOP_CHANGED, GOD_MAZE_COINS_CHANGED];
    redMgr.bindCheck(
      GOD_MAZE_RED,
      [...changes, GOD_MAZE_CHANGED, ACTIVITY_STATE_CHANGED],
      (part?: MazeRed) => {
        const isShop = this.checkGodMazeShopRed();
        const isRecharge = !!activityModel.findVisibleDataByType(GODDESS_MAZE)?.isRed;
        return (part !== 'recharge' && isShop) || (part !== 'shop' && isRecharge);
      },
    );
  }

  // ---- the map ----

  getEventInfoById(eventId: number): GodMazeEvent | undefined {
    return this.mazeInfo?.eventInfo?.find((event) => event.eventId === eventId);
  }
  /** The player's floor, counted through all mazes. */
  get curFloor(): number {
    const { nowEvent, passed = 0 } = this.mazeInfo ?? {};
    return passed + (config.godnessMazeMap2.get(nowEvent?.eventId)?.floor ?? 0);
  }
  /** The events that can be reached from the player's place. */
  get nextEventIds(): number[] {
    const follow = config.godnessMazeMap2.get(this.mazeInfo?.nowEvent?.eventId)?.follow;
    return (follow ?? '').split(',').filter(Boolean).map(Number);
  }
  /** Whether the player stands at the event and has finished it. */
  isDone(eventId: number): boolean {
    const { nowEvent } = this.mazeInfo ?? {};
    return nowEvent?.eventId === eventId && nowEvent.status === MazeStatus.done;
  }
  /** Whether the last event is finished, so that the next maze can begin. */
  get isAtEnd(): boolean {
    return this.isDone(this.mazeInfo?.nowEvent?.eventId ?? 0) && !this.nextEventIds.length;
  }
  /** The enemy of a fight event. */
  getEnemy({ type, configId, monster }: GodMazeEvent): MonsterRow | undefined {
    if (type === MazeType.goddess) return config.monster.get(config.goddess.get(configId[0])?.mirrorId);
    const row = config.portMonster.get(monster);
    return config.monster.get(row?.boss || row?.monster);
  }
  getMonsterCombat(props: PropSource, floor: number): number {
    return PropUtil.getCombat(props, { GOD_MAZE_LV: floor });
  }

  // ---- goddesses ----

  getGodBaseInfoByOnlyId(onlyId: number): GodMazeGoddess | undefined {
    return this.mazeInfo?.godall?.find(({ id }) => id === onlyId);
  }
  getGodHpInfoById(onlyId: number): GodMazeHp | undefined {
    return this.mazeInfo?.godInfo?.find(({ id }) => id === onlyId);
  }
  getGodCfgByOnlyId(onlyId: number): GoddessRow | undefined {
    return config.goddess.get(this.getGodBaseInfoByOnlyId(onlyId)?.configId);
  }
  isFallen(onlyId: number): boolean {
    return (this.getGodHpInfoById(onlyId)?.scale ?? WHOLE) <= 0;
  }

  getGodPropsByCfgId(godId: number, arms = true, level?: number, star?: number): PropSource {
    const arm = arms && config.godnessMazeArms.list.find((row) => row.godnessId === godId);
    const hasArm = arm && this.mazeInfo?.equips.includes(arm.id);
    return [
      ...PropUtil.getPropKvDatas(mazeProps(godId, level, star)),
      ...(hasArm ? PropUtil.getPropKvDatas(arm.port) : []),
    ];
  }
  getGodPropsByOnlyId(onlyId: number, arms = true, godId?: number): PropSource {
    if (!this.mazeInfo?.godall) return [];
    const base = this.getGodBaseInfoByOnlyId(onlyId);
    const id = godId ?? base?.configId ?? 0;
    if (!base?.type && !godId) return this.getGodPropsByCfgId(id, arms);
    const { level, star } = joinedGrowth();
    return this.getGodPropsByCfgId(id, arms, level, star);
  }
  getGodSumCombatByOnlyId(onlyId: number, arms = true, godId?: number): number {
    const id = godId ?? this.getGodBaseInfoByOnlyId(onlyId)?.configId;
    const combat = PropUtil.getCombat(this.getGodPropsByOnlyId(onlyId, arms, godId));
    return combat + (id ? skillPower(id) : 0);
  }

  // ---- the line-up, and the teams of a fight ----

  get tempGods(): readonly number[] {
    return this.lineUp.gods;
  }
  operationGodTeam(onlyId: number, operation: 0 | 1, position: number): void {
    this.lineUp.operate(onlyId, operation, position);
  }
  saveTeam(): Promise<void> {
    return this.lineUp.save();
  }

  /** Sets the teams of a fight. This happens before the fight is shown. */
  updateTeamGods(
    teams: readonly { readonly id: number; readonly gods: readonly number[] }[],
    units: readonly GodMazeUnit[],
    others: readonly GodMazeUnit[],
  ): void {
    const all = new Map([...others, ...units].map((unit) => [unit.id, unit]));
    this.fightTeams.clear();
    for (const { id, gods } of teams) {
      const fighters = gods.map((onlyid) => ({
        onlyid,
        cfgId: goddessModel.getGodIdByMonsterId(all.get(onlyid)?.ownerId ?? 0),
        hurt: 0,
      }));
      this.fightTeams.set(id, fighters);
    }
    observer.post(GOD_MAZE_FIGHTERS);
  }
  getFightTeamIdByOnlyId(onlyId: number): number {
    for (const [team, fighters] of this.fightTeams)
      if (fighters.some(({ onlyid }) => onlyid === onlyId)) return team;
    return 0;
  }
  /** The player's own goddesses in the fight. */
  get fighters(): MazeFighter[] {
    return Array.from({ length: TEAMS }, (_, team) => this.fightTeams.get(team) ?? []).flat();
  }

  // ---- talents ----

  getTalentInfoById(talentId: number): GodMazeTalent | undefined {
    return this.talents.get(talentId);
  }
  get talentList(): GodMazeTalent[] {
    return [...this.talents.values()];
  }
  getTalentMsg(row: MazeTalentRow, factor = 1): Markup {
    return talentText(row, factor);
  }
  /** The text of the talent behind a buff, at the player's level. */
  getBuffText(buffId: number): string {
    const row = config.godnessMazeTalent.getCfgByProp('buffShow', buffId);
    return row ? this.getTalentMsg(row, this.getTalentInfoById(row.id)?.level).markup : '';
  }

  // ---- currencies ----

  getExploreValue(id: number): number {
    const field = fieldOf(id);
    return field ? (this.mazeInfo?.[field] ?? 0) : userModel.getCurrencyCountId(id);
  }
  setExploreValue(id: number, count: number): void {
    const { mazeInfo } = this;
    if (!mazeInfo) return;
    const field = fieldOf(id);
    const gain = field ? count - (mazeInfo[field] || 0) : 0;
    if (field) mazeInfo[field] = count;
    const isAnnounced = id === MazeCoin.explored || id === MazeCoin.points;
    if (isAnnounced && gain >= 1 && gain < ANNOUNCED_BELOW)
      msgModel.showModuleRwdTipsView([{ key: id, value: gain }]);
    observer.post(GOD_MAZE_COINS_CHANGED);
  }

  // ---- the shop ----

  getShopTipByShopId(shopId: number): boolean {
    return !!this.mazeInfo?.reminders.includes(shopId);
  }
  getShopRedById(shopId: number): boolean {
    return !!this.shopReds?.includes(shopId);
  }
  /** Whether the player can buy something that he wants to be reminded of. */
  checkGodMazeShopRed(): boolean {
    const isOpen = this.mazeInfo && activityModel.findVisibleDataByType(GODDESS_MAZE);
    const reds = (isOpen ? shopModel.getShopListByType(Shop.maze) : [])
      .filter(({ shopCifg: { id, limit, price }, shopData }) => {
        const isLeft = !limit || limit > (shopData?.buyCount ?? 0);
        return isLeft && this.getShopTipByShopId(id) && ComUtil.checkItemIsEnough(price, false);
      })
      .map(({ shopCifg }) => shopCifg.id);
    const old = this.shopReds;
    if (!old || old.length !== reds.length || reds.some((id, i) => id !== old[i])) {
      this.shopReds = reds;
      observer.post(GOD_MAZE_SHOP_REDS);
    }
    return reds.length > 0;
  }

  // ---- the ranking ----

  getFristRankInfo(): GodMazeRankInfo | undefined {
    return this.ranks[0]?.holder;
  }
  /** The player's place; 0 for none. */
  getMyRank(): number {
    return this.ranks.findIndex(({ holder }) => holder?.id === userModel.playerid) + 1;
  }

  // ---- messages ----

  private get info(): GodMazeInfo {
    return (this.mazeInfo ??= { ...EMPTY });
  }

  n_11000({ info }: Msg<11000>): void {
    if (!info) return;
    // This message also comes at midnight and after a reconnection: unsaved changes have to stay.
    const isEdited = this.lineUp.isChanged;
    this.mazeInfo = info;
    if (!isEdited) this.lineUp.reset();
    observer.post(GOD_MAZE_CHANGED);
    observer.post(GOD_MAZE_HP_CHANGED);
  }
  n_11003({ eventInfo }: Msg<11003>): void {
    const { info } = this;
    if (eventInfo) info.eventInfo = merged(info.eventInfo, [eventInfo], 'eventId');
    observer.post(GOD_MAZE_CHANGED);
  }
  n_11023({ nowEvent }: Msg<11023>): void {
    this.info.nowEvent = nowEvent;
    observer.post(GOD_MAZE_CHANGED);
  }

  updateGodHpInfos(list: readonly GodMazeHp[] | null, posts = true): void {
    if (list) this.info.godInfo = merged(this.info.godInfo, list, 'id');
    if (posts) observer.post(GOD_MAZE_HP_CHANGED);
  }

  n_11021({ teams, units, others }: Msg<11021>): void {
    this.updateTeamGods(teams ?? [], units ?? [], others ?? []);
  }
  n_11011({ godInfo, eventId, rewards, jumpOver, win, monsterId, scale }: Msg<11011>): void {
    const list = (godInfo ?? []).flatMap(({ id }): MazeResultRow[] => {
      const base = this.getGodBaseInfoByOnlyId(id);
      return base
        ? [{ isGodMazeFightEnd: true, godCfg: config.goddess.get(base.configId), godInfo: base }]
        : [];
    });
    this.updateGodHpInfos(godInfo);
    const eventInfo = this.getEventInfoById(eventId);
    const allRewards = [...(rewards ?? [])];
    // The server grants the card of a defeated goddess without naming it among the rewards.
    const opponent = eventInfo?.type === MazeType.goddess && eventInfo.configId[0];
    const card = opponent && config.goddessStar.getCfgByProp(['goddessId', 'star'], [opponent, 1])?.itemId;
    if (card) allRewards.push({ bType: 0, id: card, count: 1, extraParam: 0 });
    const isSkip = !!jumpOver;
    if (win && isSkip) return;
    const data: MazeResult = win
      ? { list, eventInfo }
      : { list, eventInfo, bossId: monsterId, hpScale: scale };
    void fightModel.showResult(win, { rewards: allRewards, playsType: Play.godMaze, data, isSkip });
  }

  n_11025({ ranks }: Msg<11025>): void {
    if (ranks?.length && this.mazeInfo) {
      const { rankDay } = this.mazeInfo;
      const players = withoutGaps(ranks).flatMap(({ rankInfo }) =>
        rankInfo ? { rankInfo, value: rankInfo.rankValue } : [],
      );
      this.ranks = config.godnessMazeRank.list
        .filter(({ day }) => day === rankDay)
        .map((row) => ({ row, holder: findPlayer(players, row.limit)?.rankInfo }));
      const first = this.getFristRankInfo();
      if (first?.id) netSender.c_6601(first.id);
    }
    observer.post(GOD_MAZE_RANKS_ARRIVED);
  }

  n_11028({ talentInfo, type }: Msg<11028>): void {
    const list = talentInfo ?? [];
    // Any other type means that the list is complete.
    if (type !== NEW_TALENTS) this.talents.clear();
    for (const talent of list) this.talents.set(talent.talentId, talent);
    observer.post(GOD_MAZE_TALENTS_CHANGED);
    if (type !== NEW_TALENTS) return;
    const powers = powersOfTalents(list);
    const layoutOffset = { horizontalCenter: 0, top: POWERS_TOP };
    if (powers.length)
      ui.popup(AlertRwdGetView, { params: [powers, POWERS_MODE], hideCloseImg: true, layoutOffset });
  }

  n_11036({ godInfo, scale }: Msg<11036>): void {
    this.updateGodHpInfos(godInfo ?? [], false);
    observer.post(GOD_MAZE_HEALED, Math.floor((scale || DEFAULT_HEALING) / 100));
  }

  n_11027({ circles }: Msg<11027>): void {
    const before = this.info.circles;
    const levelBefore = (id: number): number => before?.find((one) => one.id === id)?.level ?? 0;
    this.info.circles = circles;
    observer.post(GOD_MAZE_CIRCLE_RAISED, circles?.find(({ id, level }) => level > levelBefore(id))?.id);
  }
  n_11029({ equips }: Msg<11029>): void {
    this.info.equips = equips;
    observer.post(GOD_MAZE_ARM_GAINED);
  }
  n_11030({ privilege }: Msg<11030>): void {
    this.info.privilege = privilege;
    observer.post(GOD_MAZE_CARD_BOUGHT);
  }
  n_11031({ godInfo, revivalCount }: Msg<11031>): void {
    this.info.revivalCount = revivalCount;
    this.updateGodHpInfos(godInfo);
  }
  n_11034({ reminders }: Msg<11034>): void {
    this.info.reminders = reminders;
    observer.post(GOD_MAZE_SHOP_CHANGED);
  }
  n_11037({ godall, godInfo }: Msg<11037>): void {
    this.info.godall = merged(this.info.godall, godall ?? [], 'id');
    this.updateGodHpInfos(godInfo);
    observer.post(GOD_MAZE_TEAM_CHANGED);
  }
  n_11038({ team }: Msg<11038>): void {
    this.info.team = team;
    this.lineUp.confirmed();
  }
}

/** The parts of the maze that have a red dot of their own. */
type MazeRed = 'shop' | 'recharge';

export const offersOf = (choices: readonly GodMazeChoice[] | null): MazeOffer[] =>
  (choices ?? []).map(({ talentId, id, count }) => talentId || { id, count });

export const godMazeModel = new GodMazeModel();
