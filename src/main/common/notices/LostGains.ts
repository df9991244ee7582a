import { ANSWER_MS, lastUnanswered, observer } from '#pub';
import { STATE_AGAIN } from '#core/events';
import { Currency } from '#core/items/currencies';
import type { GridKey } from '#core/items/gridSource';
import { itemModel } from '#core/items/ItemModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';

/** How many the player has of each item, except for experience, which begins anew at each level. */
const countItems = (): Map<number, number> =>
  new Map(
    (config.item?.list ?? [])
      .filter(({ id }) => id !== Currency.exp)
      .map(({ id }) => [id, itemModel.getCountById(id)]),
  );

/** The state before the reconnection. */
interface Before {
  readonly items: ReadonlyMap<number, number>;
  /** When the last request without an answer was sent. */
  readonly askedAt: number;
}

/**
 * Works out what a purchase, draw or claim has given if its answer was lost with the connection, by comparing what the
 * player has before and after the reconnection.
 */
export class LostGains {
  private before: Before | undefined;

  constructor(private readonly show: (gains: readonly GridKey[]) => void) {
    observer.on(STATE_AGAIN, this.showGains, this);
  }

  /** Call it at the login of a reconnection: the new state, which follows, ends the wait for most answers. */
  noteBefore(): void {
    // The connection may have been lost once more before the whole state had come, even the first one.
    if (userModel.clientIsReady) this.before ??= { items: countItems(), askedAt: lastUnanswered() };
  }

  private showGains(lostSince = 0): void {
    const { before } = this;
    this.before = undefined;
    // An answer would have come before the connection was lost, so the server has ignored the request.
    if (!before || before.askedAt + ANSWER_MS < lostSince) return;
    // Activities show their rewards in a popup, also after a reconnection.
    if (ui.getViewByName('AlertRwdGetView')?.stage) return;
    const gains = [...countItems()].map(([key, count]) => ({
      key,
      value: count - (before.items.get(key) ?? 0),
    }));
    this.show(gains.filter(({ value }) => value > 0));
  }
}
