import { httpGet } from '#pub';
import { View } from '#core/views/View';

/** The customer service for good customers of channel 7. The studio tells which code leads there. */
export class SuperKefuView extends View('SuperKefuSkin') {
  override onOpen(): void {
    this.imgEwm.source = null;
    const { phpurl, isFlag, zoneid } = js_gameVars;
    if (!phpurl || !isFlag) return;
    const show = (picture: unknown): void => {
      if (picture) this.imgEwm.source = `${String(picture)}_jpg`;
    };
    httpGet(`${phpurl}wxgame/wxgame_qr.php?serverid=${encodeURIComponent(String(zoneid ?? ''))}`, show, this);
  }
}

/** That of channel 20, whose pictures the host may name. */
export class OppoSuperKefuView extends View('OppoSuperKefuSkin') {
  override onOpen(): void {
    const { oppoKefuUrl1, oppoKefuUrl2 } = js_gameVars;
    if (oppoKefuUrl1) this.imgKuang.source = oppoKefuUrl1;
    if (oppoKefuUrl2) this.imgEwm.source = oppoKefuUrl2;
  }
}
