import { Module } from '#core/jumps/modules';
import { getTimer } from '#engine';
import { DateUtil, lanTxt, loopMgr, observer } from '#pub';
import type { BonusData } from '#protocol/item';
import type { Msg } from '#protocol/wire';
import { CLIENT_TABS_CHANGED, LOGIN_DAYS_CHANGED } from '#activity/events';
import { showActivityRewards } from '#activity/rewardPopups';
import { BaseModel } from '#core/BaseModel';
import { conditionValues } from '#core/conditions/conditionValues';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import {
  CLIENT_READY,
  CONDITIONS_CHANGED,
  LEVEL_CHANGED,
  MAIN_VIEW_READY,
  NEXT_DAY,
  STAGE_PROGRESS,
} from '#core/events';
import { BUTTON_ADD, BUTTON_REMOVE, BUTTON_TIME, BUTTONS_CHANGED } from '#core/mainScreen/buttons';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { redPacketModel } from '#module/redPacket/RedPacketModel';
import { ONLINE_GIFT_CHANGED, PREVIEW_CHANGED, SIGN_IN_CHANGED } from './events.ts';
import { type PreviewRow, type WelfareRow, welfType } from './tables.ts';
import { tabReds, tabsVary, visibleTabs, WelfareRed, type WelfareTab } from './welfareTabs.ts';

const MINUTE = 60_000;
const CYCLE = 30;
/** The login days come twice, in rounds of seven. */
const ROUND = 7;
const LAST_ADVERTISED = 2;
const REWARDS_AT = { horizontalCenter: 0, top: 180 };

const isOpen = (moduleId: number): boolean => ModuleOpenUtil.checkModuleOpenById(moduleId);

/** Rewards for being in the game: for time online, sign-ins, login days and weekdays. */
export class WelfareModel extends BaseModel {
  /** The days on which the player was in the game. */
  onlineDay = 0;
  /** The login day of the present round. */
  curDay = 0;
  rwd14DayIds: readonly number[] = [];
  rewardDay7OnlineDay = 0;
  /** After these login days the next one is advertised. */
  readonly ids: readonly number[] = [36, 37];
  signInfo: readonly number[] | null = null;
  rewardedIds: readonly number[] = [];
  /** The day of the sign-in that was sent last. */
  renderIdx = 0;
  /** Today's time in the game up to the moment at which the server told it. */
  surOnlineTime = 0;
  private toldAt = 0;
  private onlineIds: readonly number[] | null = null;
  /** The gift that the main screen's button counts down to; null once all are claimed. */
  private _info: WelfareRow | null | undefined;
  private week: {
    readonly isOpen: boolean;
    readonly loginDays: readonly number[];
    readonly claimedIds: readonly number[];
  } = {
    isOpen: false,
    loginDays: [],
    claimedIds: [],
  };
  /** The preview on show, and those whose gifts are taken. */
  private previewId: number | undefined = 0;
  private previewIds: readonly number[] = [];
  private tabs: WelfareTab[] | null = null;
  private tabsWithPackets = false;

  constructor() {
    super();
    observer.once(CLIENT_READY, this.checkMainBtnState, this);
    observer.once(MAIN_VIEW_READY, this.checkMainBtnState, this);
    for (const event of [NEXT_DAY, STAGE_PROGRESS]) observer.on(event, this.checkMainBtnState, this);
    observer.on(LEVEL_CHANGED, this.updateMainCdByLvl, this);
    observer.on(CONDITIONS_CHANGED, this.conditionsChanged, this);
  }

  override bindRedCheck(): void {
    const { hub, loginDays, preview, signIn } = WelfareRed;
    redMgr.bindCheck(hub, tabReds);
    redMgr.bindCheck(signIn, [SIGN_IN_CHANGED, NEXT_DAY, LEVEL_CHANGED], this.getDailyReds, this);
    redMgr.bindCheck(preview, [PREVIEW_CHANGED, LEVEL_CHANGED], () => {
      const row = this.getCurYuGaoCfg();
      return !!row?.switch && isOpen(Module.previewGift) && this.getCanGetYuGaoGift(row.id);
    });
    redMgr.bindCheck(loginDays, [LOGIN_DAYS_CHANGED, LEVEL_CHANGED], () => this.hasLoginGift());
  }

  // ---- the hub ----

  getShowList(): readonly WelfareTab[] {
    const withPackets = redPacketModel.isShowPanel;
    if (!this.tabs || withPackets !== this.tabsWithPackets || tabsVary()) {
      this.tabsWithPackets = withPackets;
      this.tabs = visibleTabs(!!this.getCurYuGaoCfg()?.switch);
    }
    return this.tabs;
  }

  getXmlDataByType(type: number): readonly WelfareRow[] | undefined {
    return config.welfare?.getCfgListByProp('type', type);
  }

  /** The buttons of the login days and of the online gifts. */
  checkMainBtnState(): void {
    observer.post(BUTTONS_CHANGED);
    this.updateMainCd(1);
  }
  private updateMainCdByLvl(): void {
    this.updateMainCd(1);
  }
  /** Another feature may be the next one to be advertised. */
  private conditionsChanged(): void {
    const id = this.getCurYuGaoCfg()?.id;
    if (id === this.previewId) return;
    this.previewId = id;
    this.tabs = null;
    observer.post(PREVIEW_CHANGED);
  }

  // ---- gifts for time in the game ----

  get onlineTime(): number {
    return this.surOnlineTime + getTimer() - this.toldAt;
  }
  /** The gift that the player waits for, or can claim. */
  getAllStatus(): WelfareRow | undefined {
    return this.getXmlDataByType(welfType.Online)?.find(({ id }) => !this.isOnlineClaimed(id));
  }
  isOnlineClaimed(id: number): boolean {
    return !!this.onlineIds?.includes(id);
  }
  /** Until a gift is due; 0 when it is. */
  secondsUntil({ condition }: WelfareRow): number {
    return Math.max(0, Math.floor((condition * MINUTE - this.onlineTime) / 1000));
  }

  /** Lets the button count down to the next gift; with `flag` 1 it also goes on by itself when that is due. */
  updateMainCd(flag = 0): void {
    if (!this.onlineIds || !isOpen(Module.onlineGift)) return;
    observer.off(LEVEL_CHANGED, this.updateMainCdByLvl, this);
    const before = this._info;
    const row = (this._info = this.getAllStatus() ?? null);
    if (!row) {
      // Once: other news must not take the player out of what he looks at.
      if (before === null) return;
      observer.post(BUTTON_REMOVE, Module.onlineGift);
      for (const view of ['OnlineGiftView', 'WelfareView']) ui.closeByName(view);
      return;
    }
    const tm = this.secondsUntil(row);
    observer.post(BUTTON_ADD, Module.onlineGift);
    observer.post(BUTTON_TIME, Module.onlineGift, { tm, endStr: lanTxt.k_195 });
    if (flag !== 1) return;
    loopMgr.clear(this.timeEnd, this);
    if (tm) loopMgr.once(this.timeEnd, this, tm * 1000);
  }
  private timeEnd(): void {
    this.updateMainCd(1);
    observer.post(ONLINE_GIFT_CHANGED);
  }

  n_4301({ onlineDay, surOnlineTime, claimedIds }: Msg<4301>): void {
    const isNewDay = onlineDay !== this.onlineDay;
    this.onlineDay = onlineDay;
    this.surOnlineTime = surOnlineTime;
    this.toldAt = getTimer();
    this.onlineIds = claimedIds;
    this.countLoginDay();
    this.checkMainBtnState();
    observer.post(ONLINE_GIFT_CHANGED);
    observer.post(LOGIN_DAYS_CHANGED);
    if (isNewDay) observer.post(CONDITIONS_CHANGED);
  }

  // ---- sign-in ----

  /** The role's days run in cycles of thirty. */
  get cycleDay(): number {
    return svrTmModel.getCrtDay() % CYCLE || CYCLE;
  }
  getAllDay(): number {
    return this.signInfo?.filter(Boolean).length ?? 0;
  }
  getSignStatus(day: number): 0 | 1 {
    return this.signInfo?.[day - 1] ? 1 : 0;
  }
  getRwdIds(type: number, id: number): boolean {
    return type === welfType.WelfDailyBox && this.rewardedIds.includes(id);
  }
  /** Where the last box that so many days reach stands, and how far it is from there to the next. */
  getMinDays(days: number): { startNum: number; minNum: number } {
    const steps = this.getXmlDataByType(welfType.WelfDailyBox)?.map(({ condition }) => condition) ?? [];
    const startNum = steps.findLast((step) => step <= days) ?? 0;
    const next = steps.find((step) => step > days) ?? startNum;
    return { startNum, minNum: next - startNum };
  }
  getDailyReds(): boolean {
    if (!isOpen(Module.welfare) || !this.signInfo) return false;
    const signed = this.getAllDay();
    return (
      !this.getSignStatus(this.cycleDay) ||
      !!this.getXmlDataByType(welfType.WelfDailyBox)?.some(
        ({ id, condition }) => condition <= signed && !this.getRwdIds(welfType.WelfDailyBox, id),
      )
    );
  }
  n_4303({ signInfo, rewardedIds }: Msg<4303>): void {
    this.signInfo = signInfo;
    this.rewardedIds = rewardedIds;
    observer.post(SIGN_IN_CHANGED);
  }

  // ---- login days ----

  /** The seven days of the present round. */
  get7daycfg(): readonly WelfareRow[] {
    const rows = this.getXmlDataByType(welfType.LoginDay) ?? [];
    return this.rewardDay7OnlineDay > 0 ? rows.slice(ROUND, 2 * ROUND) : rows.slice(0, ROUND);
  }
  getDayIndex(): number {
    return Math.min(Math.max(this.curDay, 1), ROUND) - 1;
  }
  private get hasAllLoginGifts(): boolean {
    return this.rwd14DayIds.length >= 2 * ROUND;
  }
  get fourtDayOpen(): boolean {
    return isOpen(Module.loginDays) && this.get7daycfg().length > 0 && !this.hasAllLoginGifts;
  }
  /** 0 not yet, 1 to claim, 2 claimed. */
  getLoginDayState({ id, condition }: WelfareRow): 0 | 1 | 2 {
    if (this.rwd14DayIds.includes(id)) return 2;
    return this.curDay >= condition ? 1 : 0;
  }
  hasLoginGift(): boolean {
    return this.fourtDayOpen && this.get7daycfg().some((row) => this.getLoginDayState(row) === 1);
  }
  /** The gift of the next day, for those who have claimed today's. */
  get cfg14Day(): { isShow: boolean; cfg?: WelfareRow | undefined } {
    if (!isOpen(Module.loginDays) || this.getDayIndex() > LAST_ADVERTISED) return { isShow: false };
    const rows = this.get7daycfg();
    const last = rows.findLastIndex(
      ({ id, condition }) =>
        this.ids.includes(id) && this.rwd14DayIds.includes(id) && condition <= this.curDay,
    );
    return last < 0 ? { isShow: false } : { isShow: true, cfg: rows[last + 1] };
  }

  private countLoginDay(): void {
    this.curDay = this.onlineDay - Math.max(0, this.rewardDay7OnlineDay);
  }
  n_4305({ rewardedIds, rewardDay7OnlineDay, bonus }: Msg<4305>): void {
    this.rwd14DayIds = rewardedIds;
    this.rewardDay7OnlineDay = rewardDay7OnlineDay;
    if (this.hasAllLoginGifts) this.tabs = null;
    this.countLoginDay();
    this.checkMainBtnState();
    observer.post(LOGIN_DAYS_CHANGED);
    observer.post(CLIENT_TABS_CHANGED);
    if (bonus?.length) void this.showGift(bonus);
  }
  private async showGift(bonus: readonly BonusData[]): Promise<void> {
    await openNamed('AlertRwdGetView', {
      params: [bonus],
      hideCloseImg: true,
      layoutOffset: REWARDS_AT,
    })?.waitClose();
    const { cfg } = this.cfg14Day;
    // The advertisement only comes while the player is still looking at the activities.
    const isLooking = !!ui.getViewByName('ActivityLobbyView')?.stage;
    if (isLooking && cfg && !this.getLoginDayState(cfg))
      openNamed('TomorrowGiftView', { closeOnClick: false });
  }

  // ---- weekdays ----

  isAWeekLoginOpen(): boolean {
    return this.week.isOpen;
  }
  /** 1 for Monday to 7. */
  curWeek(): number {
    DateUtil.ShareDate.setTime(svrTmModel.serverTime);
    return DateUtil.ShareDate.getDay() || 7;
  }
  /** 0 not yet or missed, 1 to claim, 2 claimed. */
  getAweekStatus({ id, condition }: WelfareRow): 0 | 1 | 2 {
    if (this.week.claimedIds.includes(id)) return 2;
    return this.week.loginDays.includes(condition) ? 1 : 0;
  }
  hasWeekGift(): boolean {
    return (
      this.isAWeekLoginOpen() &&
      !!this.getXmlDataByType(welfType.WeekDay)?.some((row) => this.getAweekStatus(row) === 1)
    );
  }
  n_4308({ isOpen: open, loginDays, claimedIds }: Msg<4308>): void {
    const ready = this.getXmlDataByType(welfType.WeekDay)?.filter((row) => this.getAweekStatus(row) === 1);
    this.week = { isOpen: !!open, loginDays, claimedIds };
    const claimed = ready?.filter((row) => this.getAweekStatus(row) === 2) ?? [];
    showActivityRewards(claimed.flatMap(({ reward }) => reward));
    observer.post(LOGIN_DAYS_CHANGED);
    observer.post(CLIENT_TABS_CHANGED);
  }

  // ---- the next feature ----

  getCurYuGaoCfg(): PreviewRow | undefined {
    return config.welfarePreview?.list.find(
      ({ openParam }) => !ModuleOpenUtil.checkOpenByCondition(openParam),
    );
  }
  getCanGetYuGaoGift(id: number): boolean {
    const row = this.getCurYuGaoCfg();
    return row?.id === id && row.reward.length > 0 && !this.previewIds.includes(id);
  }
  n_9402({ claimedIds }: Msg<9402>): void {
    this.previewIds = claimedIds;
    observer.post(PREVIEW_CHANGED);
  }
}

export const welfareModel = new WelfareModel();
conditionValues.add('ONLINEDAY', () => welfareModel.onlineDay);
