/*
 * Follows which of the channel's one-time rewards the player has earned, and shows their buttons,
 * dots and popups accordingly. Entering the game and coming back to it check the launch scene and
 * whether the player follows the account; what is found goes through `report`, which passes on
 * unmet rewards only. Messages 8301 and 8303 then bring the new states, and the favourites reward
 * is claimed from there without a tap. Links reach the popups through `CHANNEL_POPUP_WANTED`, so
 * they need no instance of the model.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { callPlt, lanTxt, observer, onPlt } from '#pub';
import type { Msg } from '#protocol/wire';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { openByName } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { onChannel, Pid } from '#module/channel/ChannelModel';
import { channelRewardModel } from '#module/channel/ChannelRewardModel';
import { CHANNEL_REWARD_CHANGED } from '#module/channel/events';
import { CHANNEL_POPUP_WANTED } from './events.ts';
import { inviteModel } from './InviteModel.ts';
import { launchOf, MiniGameModel } from './MiniGameModel.ts';
import { OpenDataContext } from './OpenDataContext.ts';

const POPUPS: Readonly<Record<number, string>> = {
  [Module.miniFollow]: 'WxminiGzhView',
  [Module.miniPhone]: 'WxBindPhoneView',
  [Module.miniFavourites]: 'WxminiShoucangView',
  [Module.miniInvite]: 'MiniInviteFirendView',
};
/** Members of the channel's user info. The value 0 means that the channel has switched the reward off. */
const SWITCHES: Readonly<Record<number, string>> = {
  [Module.miniFollow]: 'sdk_is_focus',
  [Module.miniPhone]: 'sdk_is_bindphone',
  [Module.miniInvite]: 'sdk_is_share',
};
/**
 * The value of `sdk_is_bindphone` that reports the phone reward on entering.
 */
const BOUND_ALREADY = 2;
const RED = { follow: 316, favourites: 317, phone: 319 } as const;
/** Scenes that say that the game was opened from the favourites. */
const FROM_FAVOURITES = [1089, 1104, 1103];
const Host = { phoneBound: 6, shownAgain: 8 } as const;

/**
 * A missing or empty value gives NaN, which equals neither 0 nor `BOUND_ALREADY`. Plain `Number`
 * would turn null and '' into 0 and so switch the reward off.
 */
const switchOf = (name: string | undefined): number => {
  const value = name && (js_gameVars.userInfo as Record<string, unknown> | undefined)?.[name];
  return value === undefined || value === null || value === '' ? NaN : Number(value);
};

/** The features that only channel 7 has. */
export class WxminiModel extends MiniGameModel {
  static ins: WxminiModel | null = null;
  /** The `channelId` of this channel's reward rows. */
  readonly platform = 100;
  readonly openDataContext = new OpenDataContext();
  /**
   * The ids found by `modules`, kept after the first use.
   */
  private usable: readonly number[] | null = null;

  constructor() {
    super();
    WxminiModel.ins ??= this;
    onPlt(Host.shownAgain, this.shownAgain, this);
    // Wrapped so that the channel's arguments can't end up in `toast`.
    onPlt(Host.phoneBound, () => this.bindPhoneSucBack(), this);
  }

  override bindRedCheck(): void {
    super.bindRedCheck();
    redMgr.bindCheck(RED.follow, [CHANNEL_REWARD_CHANGED], this.checkGzhRed, this);
    redMgr.bindCheck(RED.favourites, [CHANNEL_REWARD_CHANGED], this.checkAddappsRed, this);
    redMgr.bindCheck(RED.phone, [CHANNEL_REWARD_CHANGED], this.checkBpRed, this);
  }
  checkGzhRed(): boolean {
    return channelRewardModel.isReady(Module.miniFollow);
  }
  /** The reward is claimed automatically, so the dot only marks the way there. */
  checkAddappsRed(): boolean {
    return this.isOpen(Module.miniFavourites);
  }
  checkBpRed(): boolean {
    return channelRewardModel.isReady(Module.miniPhone);
  }

  /** The state of the invitations is that of the first reward that isn't used up. */
  override getRewardState(id: number): number {
    return id === Module.miniInvite ? inviteModel.state : super.getRewardState(id);
  }
  /**
   * Unmet means that the deed wasn't recorded yet; a ready or claimed reward is no longer open.
   */
  private isOpen(id: number): boolean {
    return this.getRewardState(id) === RewardState.unmet;
  }

  // ---- what has been done ----

  protected enterGame(): void {
    this.checkWxminiModules();
    this.checkStartParams();
  }
  checkStartParams(): void {
    this.reportInviter();
    // A phone that was bound earlier is reported without the message, which is meant for a binding
    // that has just succeeded.
    if (switchOf(SWITCHES[Module.miniPhone]) === BOUND_ALREADY) this.bindPhoneSucBack(false);
    this.checkEnterScene();
  }
  /** Does nothing before `enterGame`, which checks the scene itself. */
  private shownAgain(): void {
    if (this.hasEntered) this.checkEnterScene();
  }
  checkGzgzh(): void {
    if (Number(callPlt('checkFocus')) === 1) this.report(Module.miniFollow);
  }
  checkEnterScene(): void {
    // The scene is converted first, because `includes` compares strictly and '1089' would not
    // match 1089.
    if (FROM_FAVOURITES.includes(Number(launchOf().scene))) this.report(Module.miniFavourites);
    this.checkGzgzh();
  }
  bindPhoneSucBack(toast = true): void {
    if (toast) ui.showMsg(lanTxt.k_1631);
    this.report(Module.miniPhone);
  }
  private report(id: number): void {
    // The checks run each time the game is shown again, and this condition keeps them from
    // reporting a deed that is already recorded.
    if (this.isOpen(id)) channelRewardModel.report(id);
  }
  checkAutoRwdSc(): void {
    if (channelRewardModel.isReady(Module.miniFavourites)) channelRewardModel.claim(Module.miniFavourites);
  }

  // ---- modules ----

  private get modules(): readonly number[] {
    // `channelId` is a list with commas. Splitting it makes '7,100' match 100 but not '1100',
    // which a search in the text would also find.
    const isHere = (channels = ''): boolean => channels.split(',').includes(String(this.platform));
    return (this.usable ??= config.channelReward.list
      .filter(({ channelId, type }) => isHere(channelId) && !type)
      .map(({ id }) => id));
  }
  checkWxminiModules(): void {
    for (const id of this.modules) {
      const shows = this.checkOpenState(id);
      this.showButton(id, shows);
      // A popup whose reward has just been claimed or switched off closes together with its
      // button.
      if (!shows) this.closeView(id);
    }
  }
  protected checkModules(): void {
    this.checkWxminiModules();
  }
  /**
   * The module's condition and the channel's switch come before the claimed state. Favourites have
   * no entry in `SWITCHES`, so `switchOf` gives NaN and they can't be switched off this way. With
   * `showMsg` a claimed reward is explained to the player, which `onPopView` uses for links.
   */
  checkOpenState(id: number, showMsg = false): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(id, showMsg) || switchOf(SWITCHES[id]) === 0) return false;
    if (this.getRewardState(id) !== RewardState.claimed) return true;
    if (showMsg) ui.showMsg(lanTxt.k_757);
    return false;
  }

  onPopView(id: number): void {
    const view = POPUPS[id];
    if (view && this.checkOpenState(id, true)) openByName(view);
  }
  closeView(id: number): void {
    const view = POPUPS[id];
    if (view) ui.closeByName(view);
  }

  // ---- messages ----

  override n_8301(): void {
    // This message isn't tied to one reward, so the favourites are checked each time. The handler
    // below does it only if the changed record is theirs.
    this.checkAutoRwdSc();
    super.n_8301();
  }
  override n_8303(record: Msg<8303>): void {
    if (record.info?.id === Module.miniFavourites) this.checkAutoRwdSc();
    super.n_8303(record);
  }
  n_10871({ headUrl, name }: Msg<10871>): void {
    userModel.setPltInfo(headUrl, name);
  }
}

export const wxminiModel = onChannel({ pid: Pid.wechat, mini: true }, () => new WxminiModel());

// Registered when the file loads, on whatever channel. The keys of `POPUPS` come as strings and
// are turned back into module ids.
for (const id of Object.keys(POPUPS).map(Number))
  linkModel.register(id, { fun: () => observer.post(CHANNEL_POPUP_WANTED, id) });
