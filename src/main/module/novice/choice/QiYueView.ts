/*
 * Shows the contract with the novice goddess and asks the server for her, on a tap or when the
 * countdown ends. The view then stays open until `GODDESS_ADDED` arrives or five seconds have
 * passed, and closes through `leave` in both cases.
 */
import { Tween } from '#engine';
import { loopMgr, netSender, observer } from '#pub';
import { shortNameOf } from '#common/goddess/portraits';
import { sendSurely } from '#core/util/sendSurely';
import { View } from '#core/views/View';
import { GODDESS_ADDED } from '#module/goddess/events';
import { noviceGoddessModel } from '#module/goddess/NoviceGoddessModel';
import { AutoChoice, IDLE } from './AutoChoice.ts';

/**
 * The button drops in from the top edge and shrinks from double to normal size.
 */
const DROP = { from: { y: -1, scale: 2 }, to: { y: 279, scale: 1 }, time: 300 } as const;
/** Milliseconds that the view waits for the goddess. */
const ANSWER_MS = 5000;

/** The contract that makes the novice goddess the player's own. */
export class QiYueView extends View('QiYueSkin') {
  private readonly auto = new AutoChoice();

  override onOpen(): void {
    const goddess = noviceGoddessModel.xinShouGodCfg;
    if (!goddess) return this.close();
    const { btn_qianYue, lbl_time } = this;
    this.img_title.source = `xsyd_qdqy_title_y${shortNameOf(goddess.id)}qdqy_png`;
    this.img_icon.source = `goddessHead_${goddess.id}_png`;
    this.lbl_name.text = goddess.name;
    lbl_time.text = '';
    // A tween left from an earlier opening would pull at the same button while the new one runs.
    Tween.removeTweens(btn_qianYue);
    Tween.get(Object.assign(btn_qianYue, DROP.from)).to(DROP.to, DROP.time, 'backOut');
    observer.on(GODDESS_ADDED, this.leave, this);
    const choose = (): void => this.handleActiveGod(goddess.id);
    btn_qianYue.clk(choose, this);
    this.auto.start({ ...IDLE, text: '({0})', show: (text) => (lbl_time.text = text), choose });
  }

  private handleActiveGod(goddessId: number): void {
    // The pending `leave` timer marks that the request is already on its way, so further taps do
    // nothing.
    if (loopMgr.has(this.leave, this)) return;
    // Otherwise the countdown would go on writing the seconds into the label while the view waits
    // for the answer.
    this.auto.stop();
    this.lbl_time.text = '';
    loopMgr.once(this.leave, this, ANSWER_MS);
    // If this got lost, the quest would go on without the goddess.
    sendSurely(() => netSender.c_1406(goddessId));
  }
  private leave(): void {
    this.close();
  }

  override destroy(): void {
    this.auto.stop();
    Tween.removeTweens(this.btn_qianYue);
  }
}
