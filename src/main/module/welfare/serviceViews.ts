import { httpGet } from '#pub';
import { View } from '#core/views/View';

/** VIP customer service on channel 7. The studio's server names the picture with the code to scan. */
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

/** VIP customer service on channel 20. The page that embeds the game may name other pictures. */
export class OppoSuperKefuView extends View('OppoSuperKefuSkin') {
  override onOpen(): void {
    const { oppoKefuUrl1, oppoKefuUrl2 } = js_gameVars;
    if (oppoKefuUrl1) this.imgKuang.source = oppoKefuUrl1;
    if (oppoKefuUrl2) this.imgEwm.source = oppoKefuUrl2;
  }
}
