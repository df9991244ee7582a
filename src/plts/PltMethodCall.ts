import { observer } from '#pub';
import type { Fn } from '#engine';

/** Where the script of the channel leaves its adapter: one key with a dot in it. */
export const ADAPTER = 'plt.PlatForm';

/**
 * The bridge between the client and the channel that it runs on. The client calls members of the channel's adapter by
 * name. If the channel lacks a member, reading gives nothing and calling does nothing. Events of the native app are
 * posted on the client's bus as "plt_" and their number.
 */
export class PltMethodCall {
  static readonly EventPreStr = 'plt_';
  private adapter?: object;

  /** Calls a function of the adapter, or reads a value. */
  call(name: string, ...args: unknown[]): unknown {
    const member = this.getProp(name);
    return typeof member === 'function' ? (member as Fn).apply(this.adapter, args) : member;
  }

  /** The member itself, to check whether the channel has it. */
  getProp(name: string): unknown {
    this.adapter ??= Reflect.get(globalThis, ADAPTER) as object | undefined;
    return (this.adapter && (Reflect.get(this.adapter, name) as unknown)) ?? undefined;
  }

  /** Called by the native app to report an event. */
  post(event: number, ...args: unknown[]): void {
    observer.post(PltMethodCall.EventPreStr + event, ...args);
  }

  on(event: number, fn: Fn, owner?: unknown): void {
    observer.on(PltMethodCall.EventPreStr + event, fn, owner);
  }

  off(event: number, fn: Fn, owner?: unknown): void {
    observer.off(PltMethodCall.EventPreStr + event, fn, owner);
  }
}
