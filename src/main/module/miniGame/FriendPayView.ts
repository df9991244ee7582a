/*
 * Shows a price and two rows, and passes the index of the tapped row, 0 or 1, to the callback
 * given at opening. Closing with the button calls nobody.
 */
import { Ev, Shape } from '#engine';
import { View } from '#core/views/View';
import { PAYER_CHOSEN } from './QQMiniModel.ts';

type Chosen = (this: unknown, choice: number) => void;
const RADIUS = 20;

/** Asks whether a friend or the player himself pays. */
export class FriendPayView extends View('FriendPaySkin') {
  private chosen: Chosen | null = null;
  private receiver: unknown;

  override onCreate(): void {
    const { width, height } = this;
    this.addChildAt(new Shape().fillRect(0, 0, width, height, 0xffffff, 1, RADIUS), 0);
  }

  override onOpen(price = '', chosen: Chosen | null = null, receiver?: unknown): void {
    this.txtPrice.text = price;
    this.chosen = chosen;
    this.receiver = receiver;
    this.btnClose.clk(() => this.close(), this);
    const rows = [this.imgs1, this.imgs2];
    const release = (): void => rows.forEach((row) => (row.alpha = 0));
    release();
    rows.forEach((row, choice) => {
      row.on(Ev.BEGIN, () => (row.alpha = 1), this);
      row.clk(() => this.choose(choice), this);
    });
    // Listens on the stage, because a finger may be lifted outside the row it pressed, which would
    // otherwise stay highlighted.
    this.stage?.on(Ev.END, release, this);
  }
  override destroy(): void {
    this.chosen = this.receiver = null;
  }

  private choose(choice: number): void {
    // Has to come before `close`, as `destroy` drops the callback and its receiver.
    this.chosen?.call(this.receiver, choice);
    console.log('pay type', choice);
    this.close(PAYER_CHOSEN);
  }
}
