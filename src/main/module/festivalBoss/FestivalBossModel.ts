import { coloured, fill, lanTxt, netSender, observer, purchase, StringUtil } from '#pub';
import type { BonusData } from '#protocol/item';
import type { FestivalBossState, FestivalGood } from '#protocol/festivalBoss';
import type { Msg } from '#protocol/wire';
import { fightModel } from '#battle/FightModel';
import type { ActivityPanelClass } from '#activity/ActivityBasePanel';
import { activityModel } from '#activity/ActivityModel';
import { DataActivity } from '#activity/records/DataActivity';
import { DataBase } from '#activity/records/DataBase';
import type { ActivityContent } from '#activity/records/rows';
import { showActivityRewards } from '#activity/rewardPopups';
import { ACTIVITY_CHANGED, FESTIVAL_DAMAGE_ARRIVED } from '#activity/events';
import { msgModel } from '#common/notices/MsgModel';
import { BaseModel } from '#core/BaseModel';
import { ITEMS_CHANGED } from '#core/events';
import { costs, firstCost } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { redMgr } from '#core/red/RedMgr';
import {
  FESTIVAL_BOSS_CHANGED,
  FESTIVAL_BOSS_HURT,
  FESTIVAL_COUNT_CHANGED,
  FESTIVAL_GOOD_BOUGHT,
  FESTIVAL_RANKS_ARRIVED,
  FESTIVAL_TOPS_ARRIVED,
} from './events.ts';
import { type BossTables, discounted, FESTIVAL_BOSS, RewardFor } from './tables.ts';

const Red = { boss: 353, challenge: 354, rewards: 355, shop: 357 } as const;
const HIGHLIGHT = '#ffb739';
/** The picture of each tab, and the name below it. */
const tabs = (): readonly (readonly [icon: string, name: string])[] => [
  ['activity_btn_jrboss_png', lanTxt.festivalBossTab],
  ['activity_btn_jrbossjl_png', lanTxt.festivalBossRewards],
  ['activity_btn_jrbossph_png', lanTxt.festivalBossRanks],
  ['activity_btn_jrbosssd_png', lanTxt.festivalBossShop],
];

/** What the server tells of the player's part in an activity, and of the boss. */
export interface FestivalBossInfo {
  /** 1: the player has the privilege card. */
  isOpenCard?: number | undefined;
  /** Challenges that are left. */
  count?: number | undefined;
  /** The server time at which the player gets another challenge; 0 for none. */
  nextRecoverTime?: number | undefined;
  /** The damage targets that were claimed. */
  rewardIds?: readonly number[] | undefined;
  shopInfo?: FestivalGood[] | undefined;
  boss?: FestivalBossState | null | undefined;
  /** The player's damage in the whole activity. */
  ownHurt?: number | undefined;
  serverHurt?: number | undefined;
}

export class DataFestivalBoss extends DataActivity {
  info: FestivalBossInfo = {};

  override updatePromotionInfo(content: ActivityContent & FestivalBossInfo): void {
    const { isOpenCard, count, nextRecoverTime, rewardIds, shopInfo, boss, ownHurt, serverHurt } = content;
    this.info = { isOpenCard, count, nextRecoverTime, rewardIds, shopInfo, boss, ownHurt, serverHurt };
  }
}

/** The bosses of festivals: one activity each, with a hall of its own. */
export class FestivalBossModel extends BaseModel {
  static readonly Cfgkey_FestivalBoss = 'festivalBoss';
  static readonly Cfgkey_FestivalRwd = 'festivalBossReward';
  static readonly Cfgkey_FestivalRank = 'festivalBossRank';
  static readonly Cfgkey_FestivalShop = 'festivalBossShop';

  /** The activity that has changed last. */
  activityId = 0;
  /** The activity of the fight under way. */
  fightActivityId = 0;
  /** The index of the boss in the fight under way. */
  fightBossIndex = 0;
  /** The red key of each tab; the ranking has no dot. */
  readonly pointKeys: readonly (number | undefined)[] = [Red.challenge, Red.rewards, undefined, Red.shop];
  private readonly infos = new Map<number, FestivalBossInfo>();
  private readonly panels = new Map<number, readonly ActivityPanelClass[]>();
  /** Cache of `getShowList`, by module: the boss's activity, and the tabs that replace it. */
  private readonly copies = new Map<number, { of: DataActivity; tabs: DataActivity[] }>();

  constructor() {
    super();
    observer.on(ACTIVITY_CHANGED, this.onActivityChange, this);
  }

  override bindRedCheck(): void {
    const changes = [FESTIVAL_BOSS_CHANGED, FESTIVAL_BOSS_HURT, FESTIVAL_COUNT_CHANGED];
    redMgr.bindCheck(Red.challenge, changes, this.checkChallengeRed, this);
    redMgr.bindCheck(
      Red.rewards,
      [FESTIVAL_BOSS_CHANGED, FESTIVAL_DAMAGE_ARRIVED],
      this.checkRewardRed,
      this,
    );
    redMgr.bindCheck(Red.shop, [FESTIVAL_BOSS_CHANGED, FESTIVAL_GOOD_BOUGHT], this.checkShopRed, this);
    redMgr.bindCheck(Red.boss, [Red.challenge, Red.rewards, Red.shop]);
  }

  // ---- tabs ----

  /** Sets the panels of a hall, in the order of its tabs. */
  addPanels(moduleId: number, panels: readonly ActivityPanelClass[]): void {
    this.panels.set(moduleId, panels);
  }
  getPanelClassByKey(moduleId: number, sortId: number): ActivityPanelClass | undefined {
    return this.panels.get(moduleId)?.[sortId];
  }

  /** The activities of a hall. A tab for each of the boss's tables replaces the boss's activity. */
  getShowList(list: DataActivity[]): DataActivity[] {
    const boss = list.find(({ activityType }) => activityType === FESTIVAL_BOSS);
    if (!boss) return list;
    let known = this.copies.get(boss.moduleId);
    if (known?.of !== boss) {
      known = { of: boss, tabs: this.tabsOf(boss) };
      this.copies.set(boss.moduleId, known);
    }
    return [...known.tabs, ...list.filter((one) => one !== boss)];
  }
  private tabsOf(boss: DataActivity): DataActivity[] {
    return [FestivalBossModel.Cfgkey_FestivalBoss, ...(boss.subCfgList ?? [])].map((_, sortId) => {
      const [icon = '', activityName = ''] = tabs()[sortId] ?? [];
      // Through the prototype the copies always have the activity's current data.
      return Object.assign(Object.create(boss) as DataActivity, { sortId, icon, activityName });
    });
  }

  // ---- look-ups ----

  getFestivalBossInfoByActId(id: number): FestivalBossInfo | undefined {
    return this.infos.get(id);
  }
  private infoOf(id: number): FestivalBossInfo {
    let info = this.infos.get(id);
    if (!info) this.infos.set(id, (info = {}));
    return info;
  }
  /** The activity's rows in one of the boss's tables; empty if the activity has no such table. */
  getCfgList<K extends keyof BossTables>(key: K, activityId = this.activityId): BossTables[K][] {
    const group = activityModel.getActivityData(activityId)?.groupId;
    return (group && DataBase.ins.getTable<BossTables[K]>(key)?.filterOn('activityGroup', group)) || [];
  }
  getHasGetRwd(activityId: number, rowId: number): boolean {
    return !!this.infos.get(activityId)?.rewardIds?.includes(rowId);
  }
  getShopGoodsCount(activityId: number, goodId: number): number {
    return this.infos.get(activityId)?.shopInfo?.find((good) => good.goodId === goodId)?.count ?? 0;
  }
  /** The damage that counts for this type of target. */
  getHurt(activityId: number, type: number): number {
    const { ownHurt = 0, serverHurt = 0 } = this.infos.get(activityId) ?? {};
    return type === RewardFor.own ? ownHurt : serverHurt;
  }

  // ---- what the server tells ----

  onActivityChange(activity: DataActivity): void {
    if (!(activity instanceof DataFestivalBoss)) return;
    const { id } = activity;
    this.activityId = id;
    const known = this.infos.get(id);
    const before = known?.rewardIds;
    Object.assign(this.infoOf(id), activity.info);
    if (known) this.showClaimed(id, before ?? []);
    this.watchItems();
    observer.post(FESTIVAL_BOSS_CHANGED);
  }
  private showClaimed(id: number, before: readonly number[]): void {
    const rows = this.getCfgList('festivalBossReward', id).filter(
      (row) => this.getHasGetRwd(id, row.id) && !before.includes(row.id),
    );
    showActivityRewards(rows.flatMap(({ item }) => costs(item)));
  }
  /** Updates the dots when the number of tickets or coins changes. */
  private watchItems(): void {
    const ids = [...this.infos.keys()];
    const tickets = ids.flatMap((id) => this.getCfgList('festivalBoss', id)[0]?.itemId || []);
    const coins = ids.flatMap(
      (id) => firstCost(this.getCfgList('festivalBossShop', id)[0]?.price)?.key ?? [],
    );
    if (tickets.length) redMgr.setPointCost(Red.challenge, [ITEMS_CHANGED, ...tickets]);
    if (coins.length) redMgr.setPointCost(Red.shop, [ITEMS_CHANGED, ...coins]);
  }

  n_5755(answer: Msg<5755>): void {
    observer.post(FESTIVAL_RANKS_ARRIVED, answer);
  }
  n_5757({ activityId, ownHurt, serverHurt, rewardIds }: Msg<5757>): void {
    Object.assign(this.infoOf(activityId), { ownHurt, serverHurt, rewardIds });
    observer.post(FESTIVAL_DAMAGE_ARRIVED);
  }
  n_5760({ activityId, tops }: Msg<5760>): void {
    observer.post(FESTIVAL_TOPS_ARRIVED, tops ?? [], activityId);
  }
  n_5764({ activityId, hurt, reward, boss }: Msg<5764>): void {
    this.showResult(hurt, reward);
    netSender.c_5756(activityId);
    this.infoOf(activityId).boss = boss;
    observer.post(FESTIVAL_BOSS_HURT);
  }
  n_5765({ activityId, hurt, reward, count, boss, nextRecoverTime }: Msg<5765>): void {
    this.showResult(hurt, reward);
    Object.assign(this.infoOf(activityId), { count, boss, nextRecoverTime });
    observer.post(FESTIVAL_BOSS_HURT);
    observer.post(FESTIVAL_COUNT_CHANGED);
  }
  n_5767({ activityId, good }: Msg<5767>): void {
    const info = this.infoOf(activityId);
    const bought = (info.shopInfo ??= []);
    if (!good) return;
    const known = bought.find(({ goodId }) => goodId === good.goodId);
    if (known) known.count = good.count;
    else bought.push({ ...good });
    const row = this.getCfgList('festivalBossShop', activityId).find(({ id }) => id === good.goodId);
    msgModel.showModuleRwdTipsView(costs(row?.item));
    observer.post(FESTIVAL_GOOD_BOUGHT);
  }
  /** Shows every fight as a victory, since only the damage counts. */
  private showResult(hurt: number, rewards: readonly BonusData[] | null): void {
    const { markup: data } = fill(lanTxt.k_2121, coloured(StringUtil.getDigitString(hurt), HIGHLIGHT));
    void fightModel.showResult(true, { rewards: rewards ?? [], playsType: Play.festivalBoss, data });
  }

  // ---- fights ----

  challenge(activityId: number): void {
    // The answer can already have the next boss.
    const index = this.infos.get(activityId)?.boss?.index ?? 0;
    if (!purchase(1206).c_5761(activityId)) return;
    this.fightActivityId = activityId;
    this.fightBossIndex = index;
  }
  sweep(activityId: number): void {
    purchase(5765).c_5762(activityId);
  }
  /** Tells the server that the player has watched the fight to its end. */
  endFight(): void {
    const activityId = this.fightActivityId || this.activityId;
    if (activityId) netSender.c_5763(activityId, this.fightBossIndex);
  }

  // ---- dots ----

  /** Ignores activities that are over. */
  private someActivity(test: (id: number, info: FestivalBossInfo) => boolean): boolean {
    return [...this.infos].some(([id, info]) => activityModel.getActivityData(id)?.visible && test(id, info));
  }
  checkChallengeRed(): boolean {
    return this.someActivity((id, { count = 0 }) => {
      const ticket = this.getCfgList('festivalBoss', id)[0]?.itemId;
      return count > 0 && !!ticket && itemModel.getCountById(ticket) > 0;
    });
  }
  checkRewardRed(): boolean {
    return this.someActivity((id) =>
      this.getCfgList('festivalBossReward', id).some(
        (row) =>
          isTarget(row) && !this.getHasGetRwd(id, row.id) && this.getHurt(id, row.type) >= Number(row.score),
      ),
    );
  }
  checkShopRed(): boolean {
    return this.someActivity((id, { isOpenCard }) =>
      this.getCfgList('festivalBossShop', id).some((row) => {
        const price = firstCost(row.price);
        if (!price || row.limitBuy <= this.getShopGoodsCount(id, row.id)) return false;
        const paid = isOpenCard === 1 ? discounted(price.value, row) : price.value;
        return itemModel.getCountById(price.key) >= paid;
      }),
    );
  }
}

export const isTarget = ({ type }: { readonly type: number }): boolean =>
  type === RewardFor.own || type === RewardFor.server;

export const festivalBossModel = new FestivalBossModel();
