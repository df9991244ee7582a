import { WHOLE } from '#core/tables/rates';
import { fill, lanTxt, type Markup, netSender, observer } from '#pub';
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
import type { PowerItem } from '#common/tips/skill/powers';
import { BaseModel } from '#core/BaseModel';
import { ACTIVITY_STATE_CHANGED, CURRENCY_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { type PropSource, PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { settingModel } from '#module/setting/SettingModel';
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
import { joinedGrowth, mazeProps, skillPower } from './mazeProps.ts';
import {
  GOD_MAZE_RED,
  GODDESS_MAZE,
  MazeCoin,
  type MazeRankRow,
  MazeStatus,
  type MazeTalentRow,
  MazeType,
  TEAM_PLACES,
  TEAMS,
} from './tables.ts';

/** What a chest offers: a talent by its id, or an arm or item. */
export type MazeOffer = number | { readonly id: number; readonly count: number };

/** A goddess who fights. */
export interface MazeFighter {
  readonly onlyid: number;
  readonly cfgId: number;
  hurt: number;
}
/** A goddess as the pages of results list her. */
export interface MazeResultRow {
  readonly isGodMazeFightEnd: true;
  readonly godCfg: GoddessRow | undefined;
  readonly godInfo: GodMazeGoddess;
}
/** What the pages that show a result are opened with. */
export interface MazeResult {
  readonly list: readonly MazeResultRow[];
  readonly eventInfo: GodMazeEvent | undefined;
  readonly bossId?: number;
  readonly hpScale?: number;
}

/** Gains from here on are no news of a single event. */
const MOST_TOLD = 200;
const USUAL_HEALING = 4000;
const NEW = 1;
const KINDS = 2;
const FROM_TOP = 180;
const MOST_NUMBERS = 4;
const PLACES = TEAM_PLACES * TEAMS;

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

/** The list with these records in place of those with the same key; new ones come last. */
function merged<T, K extends keyof T>(list: readonly T[] | null, records: readonly T[], key: K): T[] {
  const all = new Map([...(list ?? []), ...records].map((record) => [record[key], record]));
  return [...all.values()];
}

/** The goddess maze as the server has it: the map, who goes through it, and what they have won there. */
export class GodMazeModel extends BaseModel {
  /** Nothing until the server has told of it. */
  mazeInfo: GodMazeInfo | undefined;
  /** Goddesses by their place, as the line-up has them; 0 for a free one. */
  tempGods: number[] = [];
  /** The rankings' places that have rows, with who holds them. */
  ranks: readonly { readonly row: MazeRankRow; readonly holder: GodMazeRankInfo | undefined }[] = [];
  /** The team that was sent, until the server has answered. */
  private savedTeam: readonly number[] | undefined;
  private readonly talents = new Map<number, GodMazeTalent>();
  private readonly fightTeams = new Map<number, MazeFighter[]>();
  private shopReds: readonly number[] | null = null;
  /** The player was asked in this run of the activity, or needn't be. */
  private isSaved = false;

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
  /** Floors go on from one maze to the next. */
  get curFloor(): number {
    const { nowEvent, passed = 0 } = this.mazeInfo ?? {};
    return passed + (config.godnessMazeMap2.get(nowEvent?.eventId)?.floor ?? 0);
  }
  /** Where the way goes on from the player's place. */
  get nextEventIds(): number[] {
    const follow = config.godnessMazeMap2.get(this.mazeInfo?.nowEvent?.eventId)?.follow;
    return (follow ?? '').split(',').filter(Boolean).map(Number);
  }
  /** The player stands there, and nothing is left to do. */
  isDone(eventId: number): boolean {
    const { nowEvent } = this.mazeInfo ?? {};
    return nowEvent?.eventId === eventId && nowEvent.status === MazeStatus.done;
  }
  /** The last place is done, and the next maze waits. */
  get isAtEnd(): boolean {
    return this.isDone(this.mazeInfo?.nowEvent?.eventId ?? 0) && !this.nextEventIds.length;
  }
  /** Who waits at a fight. */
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

  // ---- the team ----

  /** With operation 1 she takes the place, with 0 she leaves it. */
  operationGodTeam(onlyId: number, operation: 0 | 1, position: number): void {
    if (position < 0 || position >= PLACES || (!operation && this.tempGods[position] !== onlyId)) return;
    this.tempGods = this.tempGods.map((id, i) => {
      if (i === position) return operation ? onlyId : 0;
      return id === onlyId ? 0 : id;
    });
    observer.post(GOD_MAZE_TEAM_CHANGED);
  }
  /** Brings back the team that the server knows, in place of what was put together since. */
  resetTeam(): void {
    const { team = [] } = this.mazeInfo ?? {};
    this.tempGods = Array.from({ length: PLACES }, (_, i) => team[i] ?? 0);
    this.savedTeam = undefined;
    observer.post(GOD_MAZE_TEAM_CHANGED);
  }
  get isTeamChanged(): boolean {
    return this.tempGods.some((id, i) => id !== (this.mazeInfo?.team[i] ?? 0));
  }
  /** Whom the server knows in a team, by place. */
  getTeam(team: number): number[] {
    const first = team * TEAM_PLACES;
    return (this.mazeInfo?.team ?? []).slice(first, first + TEAM_PLACES).filter(Boolean);
  }

  /** In a new run of the activity the player is asked once, whatever he answers. */
  async saveTeam(): Promise<void> {
    if (!this.isSaved) {
      this.isSaved = true;
      const activity = activityModel.getDataByType(GODDESS_MAZE);
      if (activity && settingModel.getMazeTm() < activity.startTime) {
        settingModel.keepMazeTm(svrTmModel.serverTime);
        if (!(await ui.ask(lanTxt.k_2960))) return;
      }
    }
    this.savedTeam = this.tempGods;
    netSender.c_11051(this.tempGods);
  }

  /** Who fights in which team, before the fight is seen. */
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
  /** The player's own. */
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
  /** What a talent does; `factor` multiplies its numbers. */
  getTalentMsg({ des, ratio }: MazeTalentRow, factor = 1): Markup {
    const numbers = String(ratio ?? '')
      .split(',')
      .map((text) => Number(text) * factor);
    if (numbers.length > MOST_NUMBERS) return fill('');
    return fill(des, ...numbers.map((value) => (String(value).includes('.') ? value.toFixed(1) : value)));
  }
  /** What a state that fights show does, at the player's level. */
  getBuffText(buffId: number): string {
    const row = config.godnessMazeTalent.getCfgByProp('buffShow', buffId);
    return row ? this.getTalentMsg(row, this.getTalentInfoById(row.id)?.level).markup : '';
  }

  // ---- currencies ----

  getExploreValue(id: number): number {
    const field = fieldOf(id);
    return field ? (this.mazeInfo?.[field] ?? 0) : 0;
  }
  setExploreValue(id: number, count: number): void {
    const { mazeInfo } = this;
    if (!mazeInfo) return;
    const field = fieldOf(id);
    const gain = field ? count - (mazeInfo[field] || 0) : 0;
    if (field) mazeInfo[field] = count;
    const isTold = id === MazeCoin.explored || id === MazeCoin.points;
    if (isTold && gain >= 1 && gain < MOST_TOLD) msgModel.showModuleRwdTipsView([{ key: id, value: gain }]);
    observer.post(GOD_MAZE_COINS_CHANGED);
  }

  // ---- the shop ----

  getShopTipByShopId(shopId: number): boolean {
    return !!this.mazeInfo?.reminders.includes(shopId);
  }
  getShopRedById(shopId: number): boolean {
    return !!this.shopReds?.includes(shopId);
  }
  /** Whether something that the player wants to be reminded of can be bought. */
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
  /** 0 for none. */
  getMyRank(): number {
    return this.ranks.findIndex(({ holder }) => holder?.id === userModel.playerid) + 1;
  }

  // ---- messages ----

  private get info(): GodMazeInfo {
    return (this.mazeInfo ??= { ...EMPTY });
  }

  n_11000({ info }: Msg<11000>): void {
    if (!info) return;
    // Neither midnight nor a new connection takes away what the player is putting together.
    const isEdited = this.isTeamChanged;
    this.mazeInfo = info;
    if (!isEdited) this.resetTeam();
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

  updateGodHpInfos(list: readonly GodMazeHp[] | null, tells = true): void {
    if (list) this.info.godInfo = merged(this.info.godInfo, list, 'id');
    if (tells) observer.post(GOD_MAZE_HP_CHANGED);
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
    const gains = [...(rewards ?? [])];
    const rival = eventInfo?.type === MazeType.goddess && eventInfo.configId[0];
    const card = rival && config.goddessStar.getCfgByProp(['goddessId', 'star'], [rival, 1])?.itemId;
    if (card) gains.push({ bType: 0, id: card, count: 1, extraParam: 0 });
    const isSkip = !!jumpOver;
    if (win && isSkip) return;
    const data: MazeResult = win
      ? { list, eventInfo }
      : { list, eventInfo, bossId: monsterId, hpScale: scale };
    void fightModel.showResult(win, { rewards: gains, playsType: Play.godMaze, data, isSkip });
  }

  n_11025({ ranks }: Msg<11025>): void {
    if (ranks?.length && this.mazeInfo) {
      const { rankDay } = this.mazeInfo;
      const left = withoutGaps(ranks).flatMap(({ rankInfo }) =>
        rankInfo ? { rankInfo, value: rankInfo.rankValue } : [],
      );
      this.ranks = config.godnessMazeRank.list
        .filter(({ day }) => day === rankDay)
        .map((row) => ({ row, holder: findPlayer(left, row.limit)?.rankInfo }));
      const first = this.getFristRankInfo();
      if (first?.id) netSender.c_6601(first.id);
    }
    observer.post(GOD_MAZE_RANKS_ARRIVED);
  }

  n_11028({ talentInfo, type }: Msg<11028>): void {
    const list = talentInfo ?? [];
    // Without the news of a single one it is all that the player has.
    if (type !== NEW) this.talents.clear();
    for (const talent of list) this.talents.set(talent.talentId, talent);
    observer.post(GOD_MAZE_TALENTS_CHANGED);
    if (type !== NEW) return;
    const powers = list.flatMap(({ talentId }): PowerItem[] => {
      const { skillId, buffId } = config.godnessMazeTalent.get(talentId) ?? {};
      if (skillId) return [{ buffId: skillId, isSkill: true }];
      return buffId ? [{ buffId, isSkill: false }] : [];
    });
    const layoutOffset = { horizontalCenter: 0, top: FROM_TOP };
    if (powers.length)
      ui.popup(AlertRwdGetView, { params: [powers, KINDS], hideCloseImg: true, layoutOffset });
  }

  n_11036({ godInfo, scale }: Msg<11036>): void {
    this.updateGodHpInfos(godInfo ?? [], false);
    observer.post(GOD_MAZE_HEALED, Math.floor((scale || USUAL_HEALING) / 100));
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
    // The player may have gone on since he saved.
    const isEdited = !!this.savedTeam && this.tempGods !== this.savedTeam;
    this.info.team = team;
    this.savedTeam = undefined;
    if (isEdited) observer.post(GOD_MAZE_TEAM_CHANGED);
    else this.resetTeam();
  }
}

/** What of the maze has a dot of its own. */
type MazeRed = 'shop' | 'recharge';

export const offersOf = (choices: readonly GodMazeChoice[] | null): MazeOffer[] =>
  (choices ?? []).map(({ talentId, id, count }) => talentId || { id, count });

export const godMazeModel = new GodMazeModel();
