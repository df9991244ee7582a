import { Ev, Tween, type GameEvent } from '#engine';
import { callPlt, HtmlUtil, qufuLanTxt } from '#pub';
import { ServerMgr } from '../net/ServerMgr.ts';
import type { LoginView } from './LoginView.ts';

const storeKey = (): string => `hasSelect${String(callPlt('pid'))}`;

/** Private windows may have no store. */
function stored(): string | null {
  try {
    return localStorage.getItem(storeKey());
  } catch {
    return null;
  }
}

/** The consent box of the login screen with its text, and the hint for players who haven't ticked it. */
export class Consent {
  /** The player has ticked or cleared the box himself. */
  private decided = false;

  constructor(private readonly view: LoginView) {}

  private get privacyOnly(): boolean {
    return callPlt('pid') === 4 && Number(js_gameVars.platform) === 15;
  }

  showTexts(): void {
    const { lblCk, txtAlert } = this.view;
    txtAlert.text = this.privacyOnly ? qufuLanTxt.k_164 : qufuLanTxt.k_165;
    lblCk.textFlow = this.privacyOnly
      ? HtmlUtil.getHtmlStr(qufuLanTxt.k_163, 'Privacy')
      : HtmlUtil.getHtmlStr(qufuLanTxt.k_28, 'UserService', 'Privacy', 'Children', 'Share');
  }

  listen(): void {
    const { ckBox, lblCk } = this.view;
    // Larger than the picture of the box, so that fingers hit it.
    ckBox.hitArea = { x: -12, y: -12, width: 54, height: 54 };
    ckBox.on(Ev.CHANGE, this.selectChange, this.view);
    lblCk.on(Ev.LINK, ({ data }: GameEvent<string>) => this.view.onLink(data), this.view);
  }

  private readonly selectChange = (): void => {
    this.decided = true;
    this.save();
    if (this.view.ckBox.selected) this.hideAlert();
  };

  /** Shows the box where it is needed, ticked as the account and the channel want it. */
  reset(): void {
    const { ckGrp, ckBox, lblCk } = this.view;
    const { isFlag, userPrivacy, shenhe } = js_gameVars;
    ckGrp.visible = !!isFlag && !!userPrivacy && !shenhe;
    if (!ckGrp.visible) return;
    const own = callPlt('getUserPreTxt');
    if (own && typeof own === 'string') lblCk.textFlow = HtmlUtil.getHtmlStr(own);
    if (this.decided) return;
    const returning = Object.keys(ServerMgr.ins.oldServerList).length > 0;
    ckBox.selected = returning ? stored() !== '0' : this.startsTicked();
  }

  private startsTicked(): boolean {
    const pid = callPlt('pid');
    const { platform, channel } = js_gameVars;
    if (pid === 1 || (pid === 4 && Number(platform) === 14)) return false;
    return !(Number(platform) === 7 && Number(channel) === 2103);
  }

  /** Whether the game may start; if not, shows what is missing. */
  ckPassed(): boolean {
    const { ckGrp, ckBox, alertGrp, imgHx, txtAlert } = this.view;
    this.hideAlert();
    if (!ckGrp.visible || ckBox.selected) return true;
    const pid = callPlt('pid');
    if (pid === 7 || pid === 9) txtAlert.text = qufuLanTxt.k_146;
    alertGrp.visible = imgHx.visible = true;
    alertGrp.alpha = imgHx.alpha = 0;
    imgHx.scale = 1;
    Tween.get(alertGrp).to({ alpha: 1 }, 500).wait(1000).to({ alpha: 0 }, 500);
    Tween.get(imgHx).wait(1500).to({ alpha: 1 }, 200).to({ scale: 0.5 }, 300).to({ alpha: 0 }, 100);
    return false;
  }

  private hideAlert(): void {
    for (const part of [this.view.alertGrp, this.view.imgHx]) {
      Tween.removeTweens(part);
      part.visible = false;
    }
  }

  save(): void {
    try {
      localStorage.setItem(storeKey(), this.view.ckBox.selected ? '1' : '0');
    } catch {
      // The next start asks again.
    }
  }
}
