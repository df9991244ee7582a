import type { Goods } from '../BasePlt.ts';
import { LorvanPlt } from '../local/LorvanPlt.ts';
import { channels } from './channels.ts';
import { pay, post, serverTime, sheet, show } from './page.ts';

const SHARED = 3;
const PAY_ASKED = 22;
const CANCELLED = 30;
const PAYS_HIMSELF = 1;
/** Where the page completes an account's move. */
const MOVE_PAGE = 'home/move';

/** Imitates the adapter of any channel, so that its features can be tried on the local page: `/?pid=15`. */
export class StandInPlt extends LorvanPlt {
  /** Runs when the player has entered the game. */
  declare entered?: () => void;

  constructor(pid: number) {
    super(pid);
    Object.assign(this, channels[pid]?.());
  }

  override toShare(share: { readonly shareScene?: number; readonly query?: string } = {}): void {
    show('toShare', () => {
      super.toShare(share);
      post(SHARED, share.query ?? '');
    });
  }
  /** The player comes back with a registered account. */
  override toLoginOut(): void {
    sheet('toLoginOut', () => post(2));
  }
  override toOpenUrl(url: string): void {
    sheet(url.endsWith(MOVE_PAGE) ? 'moveAccount' : 'toOpenUrl');
  }

  /** In mini games a friend can pay, perhaps much later. */
  protected override order(goods: Goods, type: number, param?: unknown): void {
    if (this.pid !== 8) return super.order(goods, type, param);
    const order = this.orderText(goods, type, param);
    const orderedAt = serverTime();
    const charge = (): void => pay(order, orderedAt);
    const fun = (choice: number): void =>
      choice === PAYS_HIMSELF ? charge() : sheet('friendPay', charge, () => post(CANCELLED));
    post(PAY_ASKED, { price: `${goods.price / 100}元`, fun, thisArg: this });
  }

  override onEnterGame(): void {
    super.onEnterGame();
    this.entered?.();
  }
}
