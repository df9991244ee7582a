/*
 * Holds the popups in which the player does something for the channel, such as sharing, binding an
 * account or registering, and is rewarded for it. On opening, a view passes `begin` an action made
 * of module id, button label, callback and options, and the inherited `ActionRewardView` runs the
 * button from then on. The callbacks mostly go to the channel's adapter. Where the game itself has
 * to say that the action is done, `report` tells `channelRewardModel`. Loading the module also
 * registers some of the views as link targets.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { Ev } from '#engine';
import { AppConfig, callPlt, FCMSytem, fill, httpGet, lanTxt, loopMgr } from '#pub';
import { ActionRewardView, type RewardedAction } from '#common/rewards/ActionRewardView';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import type { ViewClass } from '#core/views/ShowOpt';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { Pid } from './ChannelModel.ts';
import { channelRewardModel, channelRewards } from './ChannelRewardModel.ts';

/** The channel doesn't say whether the player really shared or bookmarked the game. After this time it is assumed. */
const SHARE_MS = 2000;
const BOOKMARK_MS = 3000;

/**
 * Asked anew at each call. `Number` makes a pid given as text compare equal too.
 */
const isMembers = (): boolean => Number(callPlt('pid')) === Pid.members;
const share = (): void => void callPlt('toShare', {});
const report = (id: number): void => channelRewardModel.report(id);

type Rest = Partial<Omit<RewardedAction, 'id' | 'label' | 'act'>>;
/**
 * `rest` is spread last, so an option in it wins, even over `rewards`. The three values given as
 * parameters are excluded from `Rest` and can't be overridden.
 */
const action = (id: number, label: string, act: () => void, rest: Rest = {}): RewardedAction => ({
  id,
  rewards: channelRewards,
  label,
  act,
  ...rest,
});

export class GuanzhuView extends View('GuanzhuSkin', ActionRewardView) {
  override onOpen(): void {
    this.begin(action(Module.followAccount, lanTxt.k_1162, () => callPlt('toGuanZhu')));
  }
}

/** A guest is rewarded for binding an account. For that the player has to log out and in again. */
export class BindAccountView extends View('BindAccountSkin', ActionRewardView) {
  override onOpen(): void {
    const bind = (): void => {
      callPlt('toLoginOut');
      // Normally the report is not made here, since the binding is complete only after the new
      // login. With `plttest` set it goes out at once.
      if (js_gameVars.plttest) report(Module.bindAccount);
    };
    this.begin(action(Module.bindAccount, lanTxt.k_1578, bind, { alwaysClaims: true }));
  }
}

export class NameRegistView extends View('NameRegistSkin', ActionRewardView) {
  override onOpen(): void {
    // On all other channels the server knows whether the player has registered, so the reward can be claimed directly.
    const register = (): void =>
      isMembers() ? void callPlt('toOpenFCM') : channelRewardModel.claim(Module.realName);
    this.begin(action(Module.realName, lanTxt.k_1163, register, { alwaysClaims: true }));
  }
}

export class ShareInviteView extends View('ShareInviteSkin', ActionRewardView) {
  /**
   * Whoever opens the view may name another module whose reward is meant; without an id it is
   * `shareGift`.
   */
  override onOpen(id: number = Module.shareGift): void {
    this.txtCount.visible = false;
    this.begin(action(id, lanTxt.k_1164, share));
  }
}

export class InviteFriendView extends View('InviteFriendSkin', ActionRewardView) {
  override onOpen(): void {
    this.txtCount.text = '';
    const invite = (): void => {
      share();
      // On the members' channel no share is assumed, so nothing is reported from here.
      if (!isMembers()) loopMgr.once(this.shared, this, SHARE_MS);
    };
    this.begin(action(Module.inviteByShare, lanTxt.k_1164, invite));
  }
  private shared(): void {
    // Two seconds have passed since the tap, and the state may have moved on meanwhile. Only a
    // reward still unmet is reported.
    if (this.state === RewardState.unmet) report(Module.inviteByShare);
  }
}

export class ShoucangView extends View('ShoucangSkin', ActionRewardView) {
  override onOpen(): void {
    const bookmark = (): void => {
      callPlt('toOpenUrl', js_gameVars.bookmarkUrl ?? '');
      // The last argument is handed to `report` as the id once the time is over.
      loopMgr.once(report, this, BOOKMARK_MS, true, Module.bookmark);
    };
    this.begin(action(Module.bookmark, lanTxt.k_1579, bookmark, { alwaysClaims: true }));
  }
}

/** Leads to the game's page on a social network. The picture fills the screen, and the button is part of it. */
export class TavroFocusOnView extends View('TavroFocusOnSkin', ActionRewardView) {
  override onOpen(): void {
    // Where the environment has no global `open`, the optional call does nothing instead of
    // throwing.
    const open = (): void =>
      void (globalThis as { open?: (url?: string, target?: string) => unknown }).open?.(
        js_gameVars.socialUrl,
        '_blank',
      );
    this.begin(action(Module.makerPage, lanTxt.k_1162, open));
  }
}

// ---- channel 9 ----

/** On this channel, state 3 also means that the action has not been done yet. */
const H5: Rest = { openStates: [3], glows: true };

export class Wxh5_DownloadWdView extends View('Wxh5_DownloadWdSkin', ActionRewardView) {
  override onOpen(): void {
    const download = (): void => {
      callPlt('downLoadWD');
      // The message appears right after the call and doesn't wait for the download. Its result is
      // not needed.
      void ui.msgBox(lanTxt.k_2115, { buttons: 1 });
    };
    this.begin(action(Module.smallClient, lanTxt.k_2114, download, { ...H5, ignoresOthers: true }));
  }
}

export class Wxh5_GuanzhuView extends GuanzhuView {
  override onOpen(): void {
    // Doesn't call the parent's `onOpen`, which would begin the action of `followAccount` instead
    // of this one.
    this.begin(action(Module.channelFollow, lanTxt.k_1162, () => callPlt('force'), H5));
  }
}

export class Wxh5_NameRegitView extends NameRegistView {
  override onOpen(): void {
    // `isFcm` is read at the tap, not when the view opens, so a change in between counts.
    const register = (): void =>
      AppConfig.isFcm ? FCMSytem.ins.payCheck() : ui.showMsg(lanTxt.channelNamed);
    this.begin(action(Module.channelRealName, lanTxt.k_1163, register, H5));
  }
}

/** The reward for sharing the game several times, with the number of shares. */
export class Wxh5_ShareView extends ShareInviteView {
  override onOpen(): void {
    // The parent hides the count in its own `onOpen`, which is not called here.
    this.txtCount.visible = true;
    this.begin(action(Module.countedShare, lanTxt.k_1164, () => callPlt('toShare'), H5));
  }
  protected override refresh(): void {
    // Without a table row the required number is shown as 0. With 3 in the table and two shares
    // the text is (2/3).
    const { number = 0 } = config.channelReward.get(Module.countedShare) ?? {};
    this.txtCount.text = `(${channelRewardModel.getCount(Module.countedShare)}/${number})`;
    super.refresh();
  }
}

// ---- phone number ----

interface PhoneReply {
  code?: number;
  desc?: string;
}
const REGISTERED = 1;

/** The player is rewarded for registering a phone number. */
export class PhoneRwdView extends View('PhoneRwdSkin', ActionRewardView) {
  override onCreate(): void {
    // This skin calls its list `lstRwd`, so it is assigned to the name `rwdList` by hand.
    this.rwdList = this.lstRwd;
  }
  override onOpen(): void {
    const { txtPlace, txtPhone } = this;
    txtPlace.text = lanTxt.k_1829;
    txtPhone.text = '';
    txtPlace.visible = true;
    // The hint lies in a field of its own: the first character hides it, and clearing the input
    // brings it back.
    txtPhone.on(Ev.CHANGE, () => (txtPlace.visible = !txtPhone.text), this);
    // With `claimsItself` a successful registration needs no second tap: the report makes the
    // reward ready, and the claim follows.
    this.begin(action(Module.phoneNumber, lanTxt.k_197, () => this.register(), { claimsItself: true }));
  }

  private register(): void {
    const phone = Number(this.txtPhone.text);
    // Empty text becomes 0 and fails the first test. '1 3' becomes NaN, which is not below 1 and
    // is caught only by the second test, as are fractions.
    if (phone < 1 || !Number.isSafeInteger(phone)) return ui.showMsg(lanTxt.k_1830);
    const { webApiHost = '', uname = '' } = js_gameVars;
    // Uses the parsed number, not the typed text, so ' +13800138000 ' is sent as 13800138000.
    // Being a safe integer, it is written as plain digits and needs no encoding.
    const query = `uid=${encodeURIComponent(uname)}&phone=${phone}`;
    const failed = (reason: string): void => ui.showMsg(fill('{0}', reason));
    httpGet(`${webApiHost}web/quelt/phoneRemote.php?${query}`, this.registered, this, failed, this);
  }
  private registered(reply: string): void {
    try {
      // A reply of `null` is valid JSON but can't be destructured, hence the empty object.
      const { code, desc = '' } = (JSON.parse(reply) ?? {}) as PhoneReply;
      // `Number` accepts the code as text as well; a missing code becomes NaN and counts as a
      // failure.
      if (Number(code) === REGISTERED) report(Module.phoneNumber);
      else ui.showMsg(fill('{0}', desc));
    } catch (error) {
      // Reached when the reply isn't JSON; the parser's message is shown to the player.
      ui.showMsg(fill('{0}', (error as Error).message));
    }
  }
}

// ---- modules that `PltRelatedModel` does not open ----

const popups: readonly (readonly [id: number, view: ViewClass])[] = [
  [Module.bindAccount, BindAccountView],
  [Module.bookmark, ShoucangView],
  [Module.phoneNumber, PhoneRwdView],
  [Module.makerPage, TavroFocusOnView],
  [Module.smallClient, Wxh5_DownloadWdView],
  [Module.countedShare, Wxh5_ShareView],
  [Module.channelFollow, Wxh5_GuanzhuView],
  [Module.channelRealName, Wxh5_NameRegitView],
];
// Runs on import, so links to these modules work only once this module has been loaded.
for (const [id, openView] of popups) linkModel.register(id, { openView, openType: 1 });
