import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { callPlt, lanTxt, netSender, observer, onPlt } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { LEVEL_CHANGED, MAIN_VIEW_READY } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { BUTTON_ADD, BUTTON_ICON, BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import type { MenuRow } from '#core/tables/rows';
import { openByName, openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import type { MainView } from '#module/main/MainView';
import { accRechargeModel } from '#module/rechargeTiers/AccRechargeModel';
import { RECHARGE_TOTALS_ARRIVED } from '#module/rechargeTiers/events';
import { onAnyOther, Pid } from './ChannelModel.ts';
import { channelRewardModel } from './ChannelRewardModel.ts';
import { CHANNEL_GROUP_CHANGED, CHANNEL_REWARD_CHANGED } from './events.ts';

/** What three channels have of all this. */
const OF_GROUP: readonly number[] = [Module.moveAccount, 20_001, Module.makerPage];
/** Their features are there only where the adapter offers them. */
const OFFERED = [
  [Module.followAccount, 'getHasGuanZhu'],
  [Module.inviteByShare, 'getHasShare'],
  [Module.memberPage, 'getHasSVIP'],
] as const;
/** What opens a module: the name of a view, or what the channel does. */
const WAYS: Readonly<Record<number, { view: string } | { call: string }>> = {
  [Module.share]: { view: 'ShareView' },
  [Module.shareGift]: { view: 'ShareInviteView' },
  [Module.followAccount]: { view: 'GuanzhuView' },
  [Module.otherShareGift]: { view: 'ShareInviteView' },
  [Module.realName]: { view: 'NameRegistView' },
  [Module.memberPage]: { call: 'toOpenSVIP' },
  [Module.inviteByShare]: { view: 'InviteFriendView' },
  [Module.cafe]: { call: 'toOpenCafe' },
};

/** Marks the grouping button, and with a module's id its entry of the drop-down. */
export const GROUP_RED = 193;
/** The red keys of the buttons that stand alone. */
const RED: readonly (readonly [key: number, moduleId: number])[] = [
  [254, Module.bindAccount],
  [255, Module.bookmark],
  [256, Module.phoneNumber],
];

const HOST = { bound: 6, realName: 12, recheck: 20, guest: 21, deepLink: 27 } as const;

const MEMBERS_ICON = 'main_btn_cjhy_png';
const GROUP_ICON = 'main_btn_yqhy_png';

/** The area of the main screen that has the buttons. */
const TOP = 1;

const pid = (): number => Number(callPlt('pid'));
const isIn = (list: string | undefined, value: string): boolean => !!list?.split(',').includes(value);

/** The small rewards for what the player does on the channel's platform, and their buttons. */
export class PltRelatedModel extends BaseModel {
  /** What this channel has, in the order of the table. */
  private _pltModuleIds: number[] | null = null;
  private _showModuleIds: number[] | null = null;
  /** These have buttons of their own. */
  private readonly _igonreIds: readonly number[] = [10_006, 10_007, 10_008, 10_004, 10_009, 20_002, 20_001];
  /** What the main screen was told last of each button: its place, or "" where it doesn't show. */
  private readonly told = new Map<number, string>();
  private isReady = false;

  constructor() {
    super();
    observer.on(MAIN_VIEW_READY, this.mainViewReady, this);
    observer.on(LEVEL_CHANGED, this.checkAgain, this);
    onPlt(HOST.bound, this.onBindAccountBack, this);
    onPlt(HOST.recheck, this.checkPltModules, this);
    onPlt(HOST.guest, this.handleInvitationRoleEnter, this);
    onPlt(HOST.realName, this.checkFCM, this);
    onPlt(HOST.deepLink, this.handleDeepLinkEnterParams, this);
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(GROUP_RED, [CHANNEL_REWARD_CHANGED, CHANNEL_GROUP_CHANGED], (moduleId?: number) =>
      moduleId
        ? channelRewardModel.isReady(moduleId)
        : this._showModuleIds?.some((id) => channelRewardModel.isReady(id)),
    );
    for (const [key, moduleId] of RED)
      redMgr.bindCheck(key, [CHANNEL_REWARD_CHANGED], () => channelRewardModel.isReady(moduleId));
  }

  /** What can drop down from the grouping button. */
  get showModuleIds(): readonly number[] | null {
    return this._showModuleIds;
  }
  getRewardState(id: number): number {
    return channelRewardModel.getRewardState(id);
  }

  // ---- what this channel has ----

  init(): void {
    this.initData();
    this.hideModule();
  }

  initData(): void {
    if (this._pltModuleIds) return;
    const operator = String(js_gameVars.platform ?? '');
    const channel = js_gameVars.channel ? String(js_gameVars.channel) : '';
    this._pltModuleIds = config.channelReward.list
      .filter(({ id, channelId, subchannlid }) => {
        if (!channelId || callPlt('getChannelIsCloseModule', id) || !isIn(channelId, operator)) return false;
        if (id === Module.moveAccount) return !!callPlt('getHasUserMove');
        return !subchannlid || !channel || isIn(subchannlid, channel);
      })
      .map(({ id }) => id);
  }

  hideModule(): void {
    const missing: readonly number[] = OFFERED.filter(([, offer]) => !callPlt(offer)).map(([id]) => id);
    this._pltModuleIds = this._pltModuleIds?.filter((id) => !missing.includes(id)) ?? null;
    if (pid() !== Pid.members || accRechargeModel.checkAllGet_acc()) return;
    observer.on(RECHARGE_TOTALS_ARRIVED, this.handleCheckSvipShow, this);
  }

  private handleCheckSvipShow(): void {
    if (!accRechargeModel.checkAllGet_acc()) return;
    observer.off(RECHARGE_TOTALS_ARRIVED, this.handleCheckSvipShow, this);
    this.checkPltModules();
  }

  /** Whether the module can be used now; with `show` the player is told why not. */
  checkOpenState(moduleId: number, show = false, listed = true): boolean {
    if (!this._pltModuleIds) this.init();
    if (Pid.group.includes(pid() as 12) && !OF_GROUP.includes(moduleId)) return false;
    if (listed && !this._showModuleIds?.includes(moduleId)) {
      if (show) ui.showMsg(lanTxt.k_756);
      return false;
    }
    // The channel with a member page opens it together with the recharge totals.
    const isMembers = moduleId === Module.memberPage && pid() === Pid.members;
    if (!ModuleOpenUtil.checkModuleOpenById(isMembers ? Module.newRoleRecharge : moduleId, show, true))
      return false;
    if (this.getRewardState(moduleId) !== RewardState.claimed) return true;
    if (show) ui.showMsg(lanTxt.k_757);
    return false;
  }

  // ---- buttons ----

  private mainViewReady(): void {
    this.isReady = true;
    this.checkPltModules();
  }
  /** Before the main view is there, nothing is due. */
  private checkAgain(): void {
    if (this.isReady) this.checkPltModules();
  }

  checkPltModules(): void {
    if (!this._pltModuleIds) this.init();
    const modules = this._pltModuleIds!;
    const isOpen = (id: number): boolean => this.checkOpenState(id, false, false);
    const groupable = modules.filter((id) => !this._igonreIds.includes(id) && isOpen(id));
    this._showModuleIds = groupable;
    const isGroup = groupable.length > 1;
    this.showButton(Module.channelRewards, isGroup);
    if (isGroup && pid() === Pid.members)
      observer.post(
        BUTTON_ICON,
        Module.channelRewards,
        GROUP_ICON,
        config.menu.get(Module.channelRewards)?.name,
      );
    observer.post(CHANNEL_GROUP_CHANGED);

    const canBind = modules.includes(Module.bindAccount) && isOpen(Module.bindAccount);
    for (const id of modules) {
      // Who hasn't bound his account yet isn't asked to bookmark anything.
      const waits = id === Module.bookmark && canBind;
      this.showButton(id, !waits && isOpen(id), this.placeOf(id, groupable));
    }
    if (
      canBind &&
      this.getRewardState(Module.bindAccount) === RewardState.unmet &&
      Number(js_gameVars.bind) === 1
    )
      netSender.c_8302(Module.bindAccount);
  }

  /**
   * Grouped modules have no place on the main screen. The only one there is takes that of the group; the member page
   * has one once the recharge totals are all claimed, whose button has gone then.
   */
  private placeOf(id: number, groupable: readonly number[]): MenuRow | null {
    const row = config.menu.get(id);
    if (!row) return null;
    if (id === Module.memberPage && pid() === Pid.members && accRechargeModel.checkAllGet_acc()) {
      const { areaType, areaList } = config.menu.get(Module.newRoleRecharge) ?? {};
      return { ...row, areaType, areaList, resIcon: MEMBERS_ICON };
    }
    if (groupable.length !== 1 || groupable[0] !== id) return null;
    const { areaType, areaList } = config.menu.get(Module.channelRewards) ?? {};
    return { ...row, areaType, areaList };
  }

  /** Tells the main screen of changes only: it draws its buttons anew each time. */
  private showButton(id: number, shows: boolean, place: MenuRow | null = null): void {
    const before = this.told.get(id);
    const now = shows ? `${place?.areaType}:${place?.areaList}` : '';
    if (now === before) return;
    this.told.set(id, now);
    // Also the first time: the table of modules may have put the button there.
    if (before !== '') observer.post(BUTTON_REMOVE, id);
    if (shows) observer.post(BUTTON_ADD, id, place);
  }

  // ---- opening ----

  popPltModule(id: number): void {
    if (id === Module.channelRewards) return this.toggleGroup();
    const way = WAYS[id];
    if (!way || !this.checkOpenState(id, true)) return;
    if ('call' in way) callPlt(way.call);
    else openByName(way.view, { params: [id] });
  }

  /** The button of the group may itself have found no room, and then lies behind the one for more. */
  private toggleGroup(): void {
    const main = ui.getViewByName('MainView') as MainView | undefined;
    const button = main?.getMainBtn(Module.channelRewards, TOP) ?? main?.getMainBtn(Module.more, TOP);
    if (!main || !button) return;
    const panel = ui.getViewByName('PltModuleView');
    if (panel?.stage) panel.close();
    else openNamed('PltModuleView', { params: [button], container: main });
  }

  // ---- messages and the channel's news ----

  // The records have them already: their model registered before this one.
  n_8301(): void {
    this.checkAgain();
  }
  n_8305(): void {
    this.checkAgain();
  }

  private onBindAccountBack(): void {
    js_gameVars.bind = 1;
    this.checkAgain();
  }
  /** The real-name state has changed, and with it what the player still has to do. */
  private checkFCM(): void {
    observer.post(CHANNEL_REWARD_CHANGED, Module.realName);
  }
  /** An invited player has entered: the reward for it may be due. */
  private handleInvitationRoleEnter(): void {
    if (this.isReady && this.getRewardState(Module.inviteByShare) === RewardState.unmet)
      channelRewardModel.report(Module.inviteByShare);
  }
  /** A link into the game may name a module. */
  private handleDeepLinkEnterParams(link?: { readonly moduleId?: number | string }): void {
    const moduleId = Number(link?.moduleId);
    if (this.isReady && moduleId) linkModel.doLinkTo(moduleId);
  }
}

export const pltRelateModel = onAnyOther(() => new PltRelatedModel());

for (const id of [Module.channelRewards, ...Object.keys(WAYS).map(Number)])
  linkModel.register(id, { fun: () => pltRelateModel?.popPltModule(id) });
