import { guard } from './guard.ts';
import { Listeners, type EventType, type Fn } from './Listeners.ts';

let lastHash = 0;
/** A number that no other object of this run has. */
export const nextHash = (): number => ++lastHash;

/** An object that posts events, and can drop all listeners of one owner. */
export interface EventSource {
  readonly hashCode: number;
  rmvByTar(owner: object): void;
}

/** Kept by owners (views, list rows) whose listeners end together when they leave the stage. */
export interface OwnerInfo {
  evtObjs: EventSource[];
  evtHash: Set<number>;
}

export interface EventOwner {
  evtObInfo?: OwnerInfo;
}

export const newOwnerInfo = (): OwnerInfo => ({ evtObjs: [], evtHash: new Set() });

/** Remembers on the owner, when it keeps such a record, that it listens to `source`. */
export function noteOwner(owner: unknown, source: EventSource): void {
  const info = (owner as EventOwner | null | undefined)?.evtObInfo;
  if (!info || info.evtHash.has(source.hashCode)) return;
  info.evtHash.add(source.hashCode);
  info.evtObjs.push(source);
}

/** Ends every listener that the owner registered anywhere with itself as receiver. */
export function dropOwner(owner: EventOwner): void {
  const info = owner.evtObInfo;
  if (!info) return;
  owner.evtObInfo = newOwnerInfo();
  for (const source of info.evtObjs) source.rmvByTar(owner);
}

/** The event that listeners get. Touch events carry more, see `TouchEvent`. */
export class GameEvent<D = unknown> {
  target!: Dispatcher;
  currentTarget!: Dispatcher;
  stopped = false;

  constructor(
    readonly type: EventType,
    readonly data: D = undefined as D,
    readonly bubbles = false,
  ) {}

  /** No further listener of any object gets this event. */
  stop(): void {
    this.stopped = true;
  }
}

// `any` for the receiver and the data: handlers are methods of the owner and name the data type that they expect.
// oxlint-disable-next-line typescript/no-explicit-any
export type Handler = (this: any, event: any) => unknown;

/** An event source whose listeners get an event object. Display objects add capture and bubbling. */
export class Dispatcher implements EventSource {
  readonly hashCode = nextHash();
  protected listeners?: Listeners;

  on(type: EventType, fn: Handler, owner?: unknown, priority = 0): void {
    noteOwner(owner, this);
    (this.listeners ??= new Listeners()).add(type, fn as Fn, owner, priority);
  }

  once(type: EventType, fn: Handler, owner?: unknown, priority = 0): void {
    noteOwner(owner, this);
    (this.listeners ??= new Listeners()).add(type, fn as Fn, owner, priority, true);
  }

  off(type: EventType, fn: Handler, owner?: unknown): void {
    this.listeners?.remove(type, fn as Fn, owner);
  }

  rmvByTar(owner: object): void {
    this.listeners?.removeOwner(owner);
  }

  hasListener(type: EventType): boolean {
    return this.listeners?.has(type) ?? false;
  }

  /** The number of listeners, for leak checks. */
  get listenerCount(): number {
    return this.listeners?.size ?? 0;
  }

  post(type: EventType, data?: unknown, bubbling = false): void {
    if (bubbling || this.listeners?.has(type)) this.dispatch(new GameEvent(type, data, bubbling));
  }

  dispatch(event: GameEvent): void {
    event.target = this;
    this.deliver(event, this.listeners);
  }

  protected deliver(event: GameEvent, listeners: Listeners | undefined): void {
    if (!listeners) return;
    event.currentTarget = this;
    listeners.walk(event.type, (entry) => {
      guard(entry.fn, entry.owner, [event], `event ${event.type}`);
      return event.stopped;
    });
  }
}
