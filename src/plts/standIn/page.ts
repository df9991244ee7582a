import type { Fn } from '#engine';
import { ADAPTER, type PltMethodCall } from '../PltMethodCall.ts';

/** Functions of the local page that imitate those of a channel. */
interface Page {
  /** Shows the name of what the channel would open. When the player leaves it, either `done` or `cancelled` runs. */
  channelSheet?(operation: string, done: () => void, cancelled?: () => void): void;
  plt?: { platform?: PltMethodCall };
  /** `orderedAt` is the server time of an order that wasn't paid at once. */
  lorvanSDK?: { toPay?(order: string, orderedAt?: number): void };
  zev?: { svrTmModel?: { serverTime: number; serverZone: number } };
}
const page = globalThis as Page;
const HOUR = 3_600_000;

/** The parameters of the page's address say what the channel would know at the start. */
export const given = new URLSearchParams(globalThis.location?.search);

/** Shows that something of the channel was opened. `done` runs when the player has finished with it. */
export const show = (operation: string, done: () => void, cancelled?: () => void): void =>
  page.channelSheet?.(operation, done, cancelled);

/** Tells the game server what the player has finished. */
export async function tell(operation: string): Promise<void> {
  const { roleId } = (Reflect.get(globalThis, ADAPTER) as { data: { roleId?: string } }).data;
  // Without a role there is nobody to reward yet.
  if (roleId) await fetch('sdk/done', { method: 'POST', body: JSON.stringify({ operation, roleId }) });
}
/** Shows something of the channel. When the player has finished with it, the server is told, and then `done` runs. */
export const sheet = (operation: string, done: () => void = () => {}, cancelled?: () => void): void =>
  show(operation, () => void tell(operation).finally(done), cancelled);

/** An operation of the adapter that only shows something. */
export const opens = (operation: string) => (): void => sheet(operation);
/** An operation of the adapter that calls back when the player has finished. */
export const asks =
  (operation: string) =>
  (callback?: Fn, receiver?: unknown): void =>
    sheet(operation, () => callback?.call(receiver));

export const serverTime = (): number | undefined => page.zev?.svrTmModel?.serverTime;
/** Counts days as the game server does, wherever the device is. */
export const dayOf = (time: number): number =>
  Math.floor((time + (page.zev?.svrTmModel?.serverZone ?? 0) * HOUR) / (24 * HOUR));
export const pay = (order: string, orderedAt?: number): void => page.lorvanSDK?.toPay?.(order, orderedAt);

export const post = (event: number, ...args: unknown[]): void => page.plt?.platform?.post(event, ...args);

/** The channel's stored values on this device. */
export const kept = {
  get<T>(key: string, otherwise: T): T {
    const text = localStorage.getItem(`channel ${key}`);
    return text === null ? otherwise : (JSON.parse(text) as T);
  },
  set(key: string, value: unknown): void {
    localStorage.setItem(`channel ${key}`, JSON.stringify(value));
  },
};
