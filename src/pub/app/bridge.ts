import { type Fn, guard } from '#engine';
import { observer } from '../event/Observer.ts';

/** The channel's bridge, which the channel's script puts on the page. */
interface Bridge {
  call(name: string, ...args: unknown[]): unknown;
  getProp(name: string): unknown;
}

interface ChannelPage {
  plt?: { platform?: Bridge };
}

const bridge = (): Bridge | undefined => (globalThis as ChannelPage).plt?.platform;

/**
 * Calls a function of the channel's adapter, or reads a value of it. Does nothing if the channel doesn't have it. A
 * function that throws is reported and gives `undefined`: a fault of the channel must not keep its players out.
 */
export function callPlt(name: string, ...args: unknown[]): unknown {
  const platform = bridge();
  return platform && guard(platform.call, platform, [name, ...args], `channel ${name}`);
}

/** Whether the channel's adapter has the member. One that throws when it is read is reported and doesn't count. */
export function hasPlt(name: string): boolean {
  const platform = bridge();
  return !!platform && guard(platform.getProp, platform, [name], `channel ${name}`) != null;
}

/** An event of the channel: the player has left the payment without paying. */
export const PAYMENT_CANCELLED = 30;

/** Listens to an event of the native app around the page, which the bridge posts on the bus. */
export const onPlt = (event: number, fn: Fn, owner?: unknown): void => observer.on(`plt_${event}`, fn, owner);
export const offPlt = (event: number, fn: Fn, owner?: unknown): void =>
  observer.off(`plt_${event}`, fn, owner);
