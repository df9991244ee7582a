/*
 * Takes in the server's messages about online gifts, sign-ins, login days, weekdays and previews,
 * stores their contents, and then posts the events on which views and red dots are updated. Most
 * of the state lives in one object per topic, and the getters here pass it on to the views. The
 * hub's tab list is cached and dropped when it may have changed. State has to be stored before the
 * events go out, because listeners read it back from this model.
 */
import { observer } from '#pub';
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
import { RewardState } from '#core/items/rewardState';
import { Module } from '#core/jumps/modules';
import { BUTTONS_CHANGED } from '#core/mainScreen/buttons';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { redPacketModel } from '#module/redPacket/RedPacketModel';
import { ONLINE_GIFT_CHANGED, PREVIEW_CHANGED, SIGN_IN_CHANGED } from './events.ts';
import { ADVERTISING_GIFTS, LoginDays } from './LoginDays.ts';
import { OnlineGifts } from './OnlineGifts.ts';
import { welfareRows } from './rows.ts';
import { SignIn } from './SignIn.ts';
import { type PreviewRow, type WelfareRow, welfType } from './tables.ts';
import { WeeklyLogin } from './WeeklyLogin.ts';
import { tabReds, tabsVary, visibleTabs, WelfareRed, type WelfareTab } from './welfareTabs.ts';

const REWARDS_AT = { horizontalCenter: 0, top: 180 };

/** Rewards for being in the game: for time online, sign-ins, login days and weekdays. */
export class WelfareModel extends BaseModel {
  readonly onlineGifts = new OnlineGifts();
  readonly signIn = new SignIn();
  readonly loginDays = new LoginDays();
  readonly weeklyLogin = new WeeklyLogin();
  /** The preview that the player saw last. */
  private previewId: number | undefined = 0;
  /** The previews whose gifts the player has claimed. */
  private claimedPreviews: readonly number[] = [];
  /**
   * The hub's cached tabs. Null makes the next `getShowList` build them anew.
   */
  private tabs: WelfareTab[] | null = null;
  /**
   * Whether red packets were shown when `tabs` was built. A different value now means that the
   * cache is stale.
   */
  private tabsWithPackets = false;

  constructor() {
    super();
    observer.once(CLIENT_READY, this.checkMainBtnState, this);
    observer.once(MAIN_VIEW_READY, this.checkMainBtnState, this);
    for (const event of [NEXT_DAY, STAGE_PROGRESS]) observer.on(event, this.checkMainBtnState, this);
    // This listener may be removed later by `updateMainCd`, whereas those for new days and stage
    // progress stay.
    observer.on(LEVEL_CHANGED, this.updateMainCdByLvl, this);
    observer.on(CONDITIONS_CHANGED, this.conditionsChanged, this);
  }

  /**
   * Ties each red dot to the events after which it is checked again. A new source of rewards needs
   * its event listed here, or its dot keeps the old state until another listed event arrives.
   */
  override bindRedCheck(): void {
    const { hub, loginDays, preview, signIn } = WelfareRed;
    redMgr.bindCheck(hub, tabReds);
    redMgr.bindCheck(signIn, [SIGN_IN_CHANGED, NEXT_DAY, LEVEL_CHANGED], this.getDailyReds, this);
    redMgr.bindCheck(preview, [PREVIEW_CHANGED, LEVEL_CHANGED], () => {
      const row = this.getCurYuGaoCfg();
      // Even with a gift left to claim, the dot stays off while the row is switched off or the
      // preview's own module is locked.
      const isOpen = !!row?.switch && ModuleOpenUtil.checkModuleOpenById(Module.previewGift);
      return isOpen && this.getCanGetYuGaoGift(row.id);
    });
    redMgr.bindCheck(loginDays, [LOGIN_DAYS_CHANGED, LEVEL_CHANGED], () => this.loginDays.hasGift);
  }

  getXmlDataByType(type: number): readonly WelfareRow[] {
    return welfareRows(type);
  }

  // ---- the hub ----

  getShowList(): readonly WelfareTab[] {
    const withPackets = redPacketModel.isShowPanel;
    // The cache is reused only if it exists, red packets haven't come or gone, and `tabsVary`
    // reports no other reason to rebuild.
    if (!this.tabs || withPackets !== this.tabsWithPackets || tabsVary()) {
      this.tabsWithPackets = withPackets;
      this.tabs = visibleTabs(!!this.getCurYuGaoCfg()?.switch);
    }
    return this.tabs;
  }

  /** Updates the main screen's buttons of the login days and the online gifts. */
  checkMainBtnState(): void {
    observer.post(BUTTONS_CHANGED);
    this.updateMainCd(1);
  }

  // ---- gifts for time in the game ----

  get surOnlineTime(): number {
    return this.onlineGifts.timeAtMessage;
  }
  getAllStatus(): WelfareRow | undefined {
    return this.onlineGifts.next;
  }
  /** With `flag` 1 the button also goes on by itself when the next gift is due. */
  updateMainCd(flag = 0): void {
    // Once `updateButton` returns true, level changes no longer need watching. Removal relies on
    // passing the same method and owner as in the constructor.
    if (this.onlineGifts.updateButton(flag === 1)) observer.off(LEVEL_CHANGED, this.updateMainCdByLvl, this);
  }
  /**
   * A method of its own, so that it can be unsubscribed, and so that the flag is 1 whatever the
   * event passes along.
   */
  private updateMainCdByLvl(): void {
    this.updateMainCd(1);
  }

  n_4301({ onlineDay, surOnlineTime, claimedIds }: Msg<4301>): void {
    // Compared before the new day is stored, since afterwards the two would be equal.
    const isNewDay = onlineDay !== this.onlineDay;
    this.loginDays.onlineDay = onlineDay;
    this.onlineGifts.take(surOnlineTime, claimedIds);
    this.checkMainBtnState();
    observer.post(ONLINE_GIFT_CHANGED);
    observer.post(LOGIN_DAYS_CHANGED);
    // Comes last, because the ONLINEDAY condition reads the day stored above. This model listens
    // too, and may move on to another preview as a result.
    if (isNewDay) observer.post(CONDITIONS_CHANGED);
  }

  // ---- sign-in ----

  /** The row of the day that the player signed last. */
  renderIdx = 0;
  get signInfo(): readonly number[] | null {
    return this.signIn.days;
  }
  get rewardedIds(): readonly number[] {
    return this.signIn.claimedBoxes;
  }
  getAllDay(): number {
    return this.signIn.signedDays;
  }
  getSignStatus(day: number): 0 | 1 {
    return this.signIn.isSigned(day) ? 1 : 0;
  }
  /**
   * Only the sign-in's boxes are known here; for another type the answer is false, even if the id
   * was claimed there.
   */
  getRwdIds(type: number, id: number): boolean {
    return type === welfType.WelfDailyBox && this.rewardedIds.includes(id);
  }
  getMinDays(days: number): { startNum: number; minNum: number } {
    return this.signIn.stepAt(days);
  }
  getDailyReds(): boolean {
    return ModuleOpenUtil.checkModuleOpenById(Module.welfare) && this.signIn.canSignOrClaim;
  }

  n_4303({ signInfo, rewardedIds }: Msg<4303>): void {
    this.signIn.days = signInfo;
    this.signIn.claimedBoxes = rewardedIds;
    observer.post(SIGN_IN_CHANGED);
  }

  // ---- login days ----

  readonly ids = ADVERTISING_GIFTS;
  get onlineDay(): number {
    return this.loginDays.onlineDay;
  }
  get curDay(): number {
    return this.loginDays.day;
  }
  get rwd14DayIds(): readonly number[] {
    return this.loginDays.claimedIds;
  }
  get rewardDay7OnlineDay(): number {
    return this.loginDays.firstRoundEnd;
  }
  get7daycfg(): readonly WelfareRow[] {
    return this.loginDays.rows;
  }
  getDayIndex(): number {
    return this.loginDays.dayIndex;
  }
  get fourtDayOpen(): boolean {
    return this.loginDays.isOpen;
  }
  get cfg14Day(): LoginDays['advertised'] {
    return this.loginDays.advertised;
  }

  n_4305({ rewardedIds, rewardDay7OnlineDay, bonus }: Msg<4305>): void {
    this.loginDays.claimedIds = rewardedIds;
    this.loginDays.firstRoundEnd = rewardDay7OnlineDay;
    // With the last login gift claimed, the tabs are worked out again the next time they are asked
    // for.
    if (this.loginDays.hasClaimedAll) this.tabs = null;
    this.checkMainBtnState();
    observer.post(LOGIN_DAYS_CHANGED);
    observer.post(CLIENT_TABS_CHANGED);
    // A message without a bonus only updates the state and opens no popup.
    if (bonus?.length) void this.showLoginGift(bonus);
  }
  /**
   * Shows the claimed rewards first and waits until that popup is closed, so that the
   * advertisement for the next gift doesn't cover it.
   */
  private async showLoginGift(bonus: readonly BonusData[]): Promise<void> {
    await openNamed('AlertRwdGetView', {
      params: [bonus],
      hideCloseImg: true,
      layoutOffset: REWARDS_AT,
    })?.waitClose();
    // Read after the wait, so it is the row advertised now, not the one from when the popup
    // opened.
    const { cfg } = this.cfg14Day;
    // The advertisement only comes while the player is still looking at the activities.
    const isLooking = !!ui.getViewByName('ActivityLobbyView')?.stage;
    // A gift that is ready or already claimed isn't advertised as tomorrow's.
    if (isLooking && cfg && this.loginDays.stateOf(cfg) === RewardState.unmet)
      openNamed('TomorrowGiftView', { closeOnClick: false });
  }

  // ---- weekdays ----

  isAWeekLoginOpen(): boolean {
    return this.weeklyLogin.isOpen;
  }
  curWeek(): number {
    return this.weeklyLogin.today;
  }
  getAweekStatus(row: WelfareRow): 0 | 1 | 2 {
    return this.weeklyLogin.stateOf(row);
  }

  n_4308({ isOpen, loginDays, claimedIds }: Msg<4308>): void {
    // Must be read before the new state is assigned: boxes ready until now and claimed afterwards
    // are those just claimed. With boxes 3 and 5 ready and `claimedIds` [3] arriving, only the
    // reward of 3 is shown. On the first message nothing was ready yet, so boxes claimed earlier
    // bring no popup.
    const ready = this.weeklyLogin.readyBoxes;
    Object.assign(this.weeklyLogin, { isOpen: !!isOpen, loginDays, claimedIds });
    const claimed = ready.filter((row) => this.getAweekStatus(row) === RewardState.claimed);
    showActivityRewards(claimed.flatMap(({ reward }) => reward));
    observer.post(LOGIN_DAYS_CHANGED);
    observer.post(CLIENT_TABS_CHANGED);
  }

  // ---- the preview of the next feature ----

  getCurYuGaoCfg(): PreviewRow | undefined {
    // Picks the first row, in table order, whose module isn't unlocked yet. The result is
    // undefined once all of them are.
    return config.welfarePreview?.list.find(
      ({ moduleId }) => !ModuleOpenUtil.checkOpenByCondition(config.menu.get(moduleId)?.openParam),
    );
  }
  getCanGetYuGaoGift(id: number): boolean {
    // Only the current preview's gift can be claimed. As soon as its feature is unlocked another
    // row takes its place, and this returns false for the old id.
    const row = this.getCurYuGaoCfg();
    return row?.id === id && row.reward.length > 0 && !this.claimedPreviews.includes(id);
  }
  /** When the player has unlocked the advertised feature, another one is advertised. */
  private conditionsChanged(): void {
    const id = this.getCurYuGaoCfg()?.id;
    // Conditions change often, so the tabs and views are only touched when the preview is a
    // different one. Running out of previews gives undefined, which also counts as a change.
    if (id === this.previewId) return;
    this.previewId = id;
    this.tabs = null;
    observer.post(PREVIEW_CHANGED);
  }

  n_9402({ claimedIds }: Msg<9402>): void {
    this.claimedPreviews = claimedIds;
    observer.post(PREVIEW_CHANGED);
  }
}

export const welfareModel = new WelfareModel();
// Passed as a function, so that a condition can get the current day rather than the one at
// start-up.
conditionValues.add('ONLINEDAY', () => welfareModel.onlineDay);
