import { Img, Label, Tween } from '#engine';
import { lanTxt, loopMgr, observer, request } from '#pub';
import type { Answers } from '#protocol/wire';
import { STATE_AGAIN } from '#core/events';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { common, config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { WHEEL_SPUN } from '../events.ts';
import { BossCommon } from '../ids.ts';

/** Pixels from the middle to a prize, and the size of its icon. */
const [RADIUS, ICON] = [190, 68];
const MS_PER_DEGREE = 2;
/** Milliseconds from the end of the spin. */
const CLOSE_AFTER = 300;
const COUNT = {
  width: ICON,
  size: 18,
  stroke: 2,
  bold: true,
  textAlign: 'right',
  touchEnabled: false,
} as const;

/** The prize wheel that a player may spin for helping another one. */
export class ShareTurntableView extends View('ShareTurntableSkin') {
  private prizes: readonly GridVo[] = [];
  /** Set by the server's answer. The wheel closes after one spin. */
  private isTurning = false;

  /** The first prize stands at the top, and the others follow clockwise. */
  override onCreate(): void {
    const row = config.raterReward?.get(Number(common(BossCommon.wheel).split(':')[1]));
    this.prizes = row?.reward.flatMap((prize) => gridModel.getGridVo(prize) ?? []) ?? [];
    for (const [slot, prize] of this.prizes.entries()) {
      const angle = ((this.rotationOf(slot) - 90) * Math.PI) / 180;
      const [x, y] = [RADIUS * Math.cos(angle) - ICON / 2, RADIUS * Math.sin(angle) - ICON / 2];
      const source = ResNameUtil.getItemIconByIcon(prize.cfg.icon);
      const icon = this.itemGrp.addChild(
        Object.assign(new Img(), { source, x, y, width: ICON, height: ICON }),
      );
      icon.clk(() => linkModel.linkItemTips(prize));
      this.itemGrp.addChild(
        Object.assign(new Label(String(prize.count)), COUNT, { x, y: y + ICON - COUNT.size }),
      );
    }
  }
  private rotationOf(slot: number): number {
    return (slot * 360) / this.prizes.length;
  }

  override onOpen({ name }: Answers['n_10863']): void {
    this.txtName.text = name;
    this.arrowGrp.rotation = 0;
    for (const button of [this.btnTurn, this.btnGet]) button.clk(this.spin, this);
    this.btnClose.clk(() => this.close(), this);
    observer.on(WHEEL_SPUN, this.turn, this);
    // The answer to a spin may have been lost with the connection. The server offers an unused spin again.
    observer.on(STATE_AGAIN, () => this.isTurning || this.close(), this);
  }
  override destroy(): void {
    Tween.removeTweens(this.arrowGrp);
    this.isTurning = false;
  }

  private spin(): void {
    if (!this.isTurning) request(10862).c_10861();
  }

  private turn({ rewards }: Answers['n_10862']): void {
    const won = rewards?.[0]?.id;
    if (won === undefined) return;
    const slot = this.prizes.findIndex(({ id }) => id === won);
    if (slot < 0) return ui.showMsg(`not find ${won}`);
    const rotation = 360 + this.rotationOf(slot);
    this.isTurning = true;
    Tween.removeTweens(this.arrowGrp);
    Tween.get(this.arrowGrp)
      .to({ rotation }, rotation * MS_PER_DEGREE, 'quintOut')
      .call(this.stopped, this);
  }
  private stopped(): void {
    ui.showMsg(lanTxt.k_2271);
    loopMgr.once(() => this.close(), this, CLOSE_AFTER);
  }
}
