import { type EventSource, type EventType, type Fn, guard, Listeners, nextHash, noteOwner } from '#engine';

/**
 * An event source whose listeners get the posted arguments as they are: the client's bus, and the base of the
 * models and managers that post their own events. A listener is known by event, function and owner.
 */
export class Observer implements EventSource {
  readonly hashCode = nextHash();
  private readonly listeners = new Listeners();

  /** With `callNow` the function also runs at once, without arguments. Views use it to draw their first state. */
  on(id: EventType, fn: Fn, owner?: unknown, callNow = false): void {
    noteOwner(owner, this);
    this.listeners.add(id, fn, owner);
    if (callNow) guard(fn, owner, [], `event ${id}`);
  }

  once(id: EventType, fn: Fn, owner?: unknown): void {
    noteOwner(owner, this);
    this.listeners.add(id, fn, owner, 0, true);
  }

  off(id: EventType, fn: Fn, owner?: unknown): void {
    this.listeners.remove(id, fn, owner);
  }

  /** Runs all listeners before it returns, except those that an earlier listener has removed. */
  post(id: EventType, ...args: unknown[]): void {
    this.listeners.walk(id, ({ fn, owner, gone, once }) => {
      if (!gone || once) guard(fn, owner, args, `event ${id}`);
    });
  }

  rmvByTar(owner: object): void {
    this.listeners.removeOwner(owner);
  }

  /** The number of listeners, for leak checks. */
  get listenerCount(): number {
    return this.listeners.size;
  }
}

/** The client's event bus. */
export const observer = new Observer();
