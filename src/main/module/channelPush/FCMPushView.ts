/*
 * Lets the player choose which push messages to receive. Consent in general and for the night is
 * read from the native app and saved there. The single kinds and the night switch go to the push
 * service through the model, and the service's reply comes back as `PUSH_STATE_READ`.
 */
import { type CheckBox, Ev } from '#engine';
import { callPlt, fill, lanTxt, observer, onPlt } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { PUSH_STATE_READ } from './events.ts';
import { fcmPushModel, kindsIn, NIGHT_PUSH, PUSH_KINDS, pushToken } from './FCMPushModel.ts';

/** Event of the native app: it has stored whether the player agrees to push messages. */
const CONSENT_STORED = 28;

/** Settings for push messages. The player agrees to them in general, to those at night, and to single kinds. */
export class FCMPushView extends View('FCMPushSkin') {
  override onCreate(): void {
    this.lblDesc.textFlow = fill(lanTxt.k_283);
  }

  override onOpen(): void {
    // Requests to the service carry the token, so without one the view closes before it binds
    // anything.
    if (!pushToken()) {
      ui.showMsg(lanTxt.k_286);
      return this.close();
    }
    const { select_collectAd, select_nightPush } = this;
    select_collectAd.selected = !!callPlt('getIsCollectAd');
    select_nightPush.selected = !!callPlt('getIsNightPush');
    select_collectAd.on(Ev.CHANGE, this.switchAll, this);
    select_nightPush.on(Ev.CHANGE, this.switchNight, this);
    for (const [kind, box] of this.boxes) {
      // The service reports the kinds that are off, so the boxes start selected and `showKinds`
      // clears some: the reply "2,7" clears two.
      box.selected = true;
      box.on(Ev.CHANGE, () => this.switchKind(kind, box), this);
    }
    onPlt(CONSENT_STORED, this.showConsent, this);
    observer.on(PUSH_STATE_READ, this.showKinds, this);
    // Comes after the observers are set, so that the reply finds one.
    fcmPushModel?.refushPushData();
  }

  private get boxes(): (readonly [kind: number, box: CheckBox])[] {
    // The names of the check boxes are built from the kinds, so a new kind also needs its box in
    // the skin.
    return PUSH_KINDS.map((kind) => [kind, this[`select_fcm${kind}`]] as const);
  }

  private showConsent({ key, value }: { key: string; value: boolean }): void {
    if (key === 'isNightPush') this.select_nightPush.selected = value;
    if (key === 'isCollectAd') this.select_collectAd.selected = value;
  }
  private showKinds(reply: string): void {
    const off = kindsIn(reply);
    for (const [kind, box] of this.boxes) if (off.includes(kind)) box.selected = false;
  }

  private switchAll(): void {
    const { selected } = this.select_collectAd;
    // Withdrawing consent switches off all kinds in `PUSH_KINDS`. Giving it does not switch them
    // on again.
    if (!selected) {
      for (const [, box] of this.boxes) box.selected = false;
      fcmPushModel?.setPushIdState(PUSH_KINDS, false);
    }
    callPlt('toSaveIsCollectAd', selected);
  }
  private switchNight(): void {
    const { selected } = this.select_nightPush;
    callPlt('toSaveIsNightPush', selected);
    fcmPushModel?.setPushIdState(NIGHT_PUSH, selected);
    if (selected) this.agree();
  }
  private switchKind(kind: number, { selected }: CheckBox): void {
    fcmPushModel?.setPushIdState(kind, selected);
    if (selected) this.agree();
  }
  /** Switching on any kind also means agreeing to push messages in general. */
  private agree(): void {
    // Consent is already given, so it is not saved again.
    if (this.select_collectAd.selected) return;
    this.select_collectAd.selected = true;
    callPlt('toSaveIsCollectAd', true);
  }
}
