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

/** The only modules of the three channels in `Pid.group`. */
const GROUP_MODULES: readonly number[] = [Module.moveAccount, 20_001, Module.makerPage];
/** Modules that need a feature of the channel, and the adapter's property that says whether it exists. */
const FEATURES = [
  [Module.followAccount, 'getHasGuanZhu'],
  [Module.inviteByShare, 'getHasShare'],
  [Module.memberPage, 'getHasSVIP'],
] as const;
/** Modules that lead to a web page or a web service, and the setting with its address. */
const ADDRESSES = [
  [Module.moveAccount, 'accountHost'],
  [Module.makerPage, 'socialUrl'],
  [Module.bookmark, 'bookmarkUrl'],
  [Module.phoneNumber, 'webApiHost'],
] as const;
/** How a module is opened: by a view, or by a function of the channel. */
const OPENERS: Readonly<Record<number, { view: string } | { call: string }>> = {
  [Module.share]: { view: 'ShareView' },
  [Module.shareGift]: { view: 'ShareInviteView' },
  [Module.followAccount]: { view: 'GuanzhuView' },
  [Module.otherShareGift]: { view: 'ShareInviteView' },
  [Module.realName]: { view: 'NameRegistView' },
  [Module.memberPage]: { call: 'toOpenSVIP' },
  [Module.inviteByShare]: { view: 'InviteFriendView' },
  [Module.cafe]: { call: 'toOpenCafe' },
};

/** The red dot of the button that opens the panel, and with a module's id that of the module in the panel. */
export const GROUP_RED = 193;
/** The red dots of modules that have a button of their own. */
const RED: readonly (readonly [key: number, moduleId: number])[] = [
  [254, Module.bindAccount],
  [255, Module.bookmark],
  [256, Module.phoneNumber],
];

/** Events of the channel's adapter. */
const PltEvent = { bound: 6, realName: 12, recheck: 20, guest: 21, deepLink: 27 } as const;

const MEMBERS_ICON = 'main_btn_cjhy_png';
const GROUP_ICON = 'main_btn_yqhy_png';

/** The area of the main screen in which these buttons stand. */
const TOP_AREA = 1;

const pid = (): number => Number(callPlt('pid'));
const isIn = (list: string | undefined, value: string): boolean => !!list?.split(',').includes(value);

/**
 * The modules of a channel, most of which reward an action on its platform. Decides which ones the player can use, and
 * gives them buttons on the main screen. If there are several, most of them share one button with a drop-down panel.
 */
export class PltRelatedModel extends BaseModel {
  /** All modules of this channel, in the order of the table. */
  private _pltModuleIds: number[] | null = null;
  private _showModuleIds: number[] | null = null;
  /** Modules that always have their own button. */
  private readonly _igonreIds: readonly number[] = [
    Module.bindAccount,
    Module.bookmark,
    Module.phoneNumber,
    10_004,
    Module.moveAccount,
    Module.makerPage,
    20_001,
  ];
  /** The place of each button as it was last sent to the main screen, or "" for a hidden button. */
  private readonly sentPlaces = new Map<number, string>();
  private isReady = false;

  constructor() {
    super();
    observer.on(MAIN_VIEW_READY, this.mainViewReady, this);
    observer.on(LEVEL_CHANGED, this.checkAgain, this);
    onPlt(PltEvent.bound, this.onBindAccountBack, this);
    onPlt(PltEvent.recheck, this.checkAgain, this);
    onPlt(PltEvent.guest, this.handleInvitationRoleEnter, this);
    onPlt(PltEvent.realName, this.checkFCM, this);
    onPlt(PltEvent.deepLink, this.handleDeepLinkEnterParams, this);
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

  /** The modules in the drop-down panel. */
  get showModuleIds(): readonly number[] | null {
    return this._showModuleIds;
  }
  getRewardState(id: number): number {
    return channelRewardModel.getRewardState(id);
  }

  // ---- modules of this channel ----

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
    const missing: readonly number[] = [
      ...FEATURES.filter(([, feature]) => !callPlt(feature)),
      ...ADDRESSES.filter(([, setting]) => !js_gameVars[setting]),
    ].map(([id]) => id);
    this._pltModuleIds = this._pltModuleIds?.filter((id) => !missing.includes(id)) ?? null;
    if (pid() !== Pid.members || accRechargeModel.checkAllGet_acc()) return;
    observer.on(RECHARGE_TOTALS_ARRIVED, this.handleCheckSvipShow, this);
  }

  private handleCheckSvipShow(): void {
    if (!accRechargeModel.checkAllGet_acc()) return;
    observer.off(RECHARGE_TOTALS_ARRIVED, this.handleCheckSvipShow, this);
    this.checkPltModules();
  }

  /**
   * Whether the player can use a module now. With `show` a message says why not. With `listed` the module also has to
   * be in the drop-down panel.
   */
  checkOpenState(moduleId: number, show = false, listed = true): boolean {
    if (!this._pltModuleIds) this.init();
    if (Pid.group.includes(pid() as 12) && !GROUP_MODULES.includes(moduleId)) return false;
    if (listed && !this._showModuleIds?.includes(moduleId)) {
      if (show) ui.showMsg(lanTxt.k_756);
      return false;
    }
    // On the channel with a member page, the page opens at the same level as the recharge totals.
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
  /** Checks the buttons again, unless there is no main view yet. */
  private checkAgain(): void {
    if (this.isReady) this.checkPltModules();
  }

  checkPltModules(): void {
    if (!this._pltModuleIds) this.init();
    const modules = this._pltModuleIds!;
    const isOpen = (id: number): boolean => this.checkOpenState(id, false, false);
    const groupable = modules.filter((id) => !this._igonreIds.includes(id) && isOpen(id));
    this._showModuleIds = groupable;
    // The main screen ignores the shared button while its module is locked.
    const isGroup = groupable.length > 1 && ModuleOpenUtil.checkModuleOpenById(Module.channelRewards);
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
      // The button for a bookmark is shown only after the player has bound the account.
      const isTooEarly = id === Module.bookmark && canBind;
      this.showButton(id, !isTooEarly && isOpen(id), this.placeOf(id, groupable));
    }
    if (
      canBind &&
      this.getRewardState(Module.bindAccount) === RewardState.unmet &&
      Number(js_gameVars.bind) === 1
    )
      netSender.c_8302(Module.bindAccount);
  }

  /**
   * The place of a module's button on the main screen; null leaves it to the table of modules. A single module gets the
   * place of the shared button. The member page takes over the place of the recharge totals once all of those are
   * claimed.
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

  /** Shows or hides a button. Only changes are sent to the main screen, as it redraws all buttons each time. */
  private showButton(id: number, shows: boolean, place: MenuRow | null = null): void {
    const before = this.sentPlaces.get(id);
    const now = shows ? `${place?.areaType}:${place?.areaList}` : '';
    if (now === before) return;
    this.sentPlaces.set(id, now);
    // The first time the button may already be there, because of the table of modules.
    if (before !== '') observer.post(BUTTON_REMOVE, id);
    if (shows) observer.post(BUTTON_ADD, id, place);
  }

  // ---- opening ----

  popPltModule(id: number): void {
    if (id === Module.channelRewards) return this.toggleGroup();
    const opener = OPENERS[id];
    if (!opener || !this.checkOpenState(id, true)) return;
    if ('call' in opener) callPlt(opener.call);
    else openByName(opener.view, { params: [id] });
  }

  /** Opens or closes the drop-down panel, below its button. If there was no room for that, below the button "more". */
  private toggleGroup(): void {
    const main = ui.getViewByName('MainView') as MainView | undefined;
    const button =
      main?.getMainBtn(Module.channelRewards, TOP_AREA) ?? main?.getMainBtn(Module.more, TOP_AREA);
    if (!main || !button) return;
    const panel = ui.getViewByName('PltModuleView');
    if (panel?.stage) panel.close();
    else openNamed('PltModuleView', { params: [button], container: main });
  }

  // ---- messages and events of the channel ----

  // `ChannelRewardModel` receives these messages first, so the states are up to date here.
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
  /** The player's registration with the real name has changed, and with it the reward for it. */
  private checkFCM(): void {
    observer.post(CHANNEL_REWARD_CHANGED, Module.realName);
  }
  /** A player whom this one has invited has entered the game, which may earn a reward. */
  private handleInvitationRoleEnter(): void {
    if (this.isReady && this.getRewardState(Module.inviteByShare) === RewardState.unmet)
      channelRewardModel.report(Module.inviteByShare);
  }
  /** The game was opened by a link, which may name a module to open. */
  private handleDeepLinkEnterParams(link?: { readonly moduleId?: number | string }): void {
    const moduleId = Number(link?.moduleId);
    if (this.isReady && moduleId) linkModel.doLinkTo(moduleId);
  }
}

export const pltRelateModel = onAnyOther(() => new PltRelatedModel());

for (const id of [Module.channelRewards, ...Object.keys(OPENERS).map(Number)])
  linkModel.register(id, { fun: () => pltRelateModel?.popPltModule(id) });
