import type { Answers } from '#protocol/wire';
import { NetVO } from '../src/pub/net/NetVO.ts';
import type { News, Offer, ServerModule } from './Server.ts';
import { Parts } from './world/Parts.ts';
import { countFinishedDeeds } from './world/tasks.ts';
import { type World, worldOf } from './world/World.ts';

export type AnswerId = keyof Answers extends `n_${infer Id extends number}` ? Id : never;
export type Fields<Id extends AnswerId> = Answers[`n_${Id}`];

/** The player's current connection, which gets his messages. */
export interface Connection {
  send(messages: readonly NetVO[]): void;
  close(): void;
}

/**
 * The state in which an account begins. `new` has next to nothing. `stocked` is a new player with things to spend, for
 * tests and single screens. `late` is a late-game player with everything unlocked, a guild and something to claim
 * everywhere; the first on a server also has a partner.
 */
export const profiles = ['new', 'stocked', 'late'] as const;
export type Profile = (typeof profiles)[number];

export interface PlayerOptions {
  profile?: Profile;
  /** The client's version, which the answer to the login contains. */
  clientVersion?: string;
  /** The features that send their state to the player and react to his news. */
  features?: readonly ServerModule[];
}

/** An account consists of the user's name, the operator and the server, separated by dots. */
export function splitAccount(account: string): { uname: string; zone: number } {
  const parts = account.split('.');
  return { uname: parts.slice(0, -2).join('.'), zone: Number(parts.at(-1)) };
}

/**
 * An account on one server. It is kept in memory when the connection ends, so that everything is unchanged after a
 * reconnection.
 */
export class Player {
  connection: Connection | null = null;
  /** The player has been in the game at least once. */
  hasEntered = false;
  readonly world: World;
  readonly profile: Profile;
  readonly clientVersion: string;
  private readonly features: readonly ServerModule[];
  private readonly parts = new Parts();

  constructor(
    readonly account: string,
    { profile = 'stocked', clientVersion = '', features = [] }: PlayerOptions = {},
  ) {
    this.profile = profile;
    this.clientVersion = clientVersion;
    this.features = features;
    this.world = worldOf(splitAccount(account).zone);
    this.world.players.set(account, this);
  }

  /** Sends the account's whole state. */
  sendState(): void {
    this.hasEntered = true;
    for (const { entered } of this.features) entered?.(this);
    countFinishedDeeds(this);
    this.send(1007, {});
  }

  /**
   * A feature's state for this player. `make` creates it when it is first needed; its argument is true for the
   * late-game player.
   */
  part<T extends object>(name: string, make: (isLateGame: boolean) => T): T {
    return this.parts.get(name, () => make(this.profile === 'late'));
  }
  /**
   * Like `part`, but created anew each day, at midnight or this long after it. A late-game player is in the middle of
   * his first day; all later ones begin for him as for everybody.
   */
  daily<T extends object>(name: string, make: (isLateGame: boolean) => T, start = 0): T {
    return this.parts.daily(name, (isFirstDay) => make(isFirstDay && this.profile === 'late'), start);
  }

  /** Calls every feature that exports `hears` for this news. */
  tell<Name extends keyof News>(name: Name, ...details: Parameters<News[Name]>): void {
    for (const { hears } of this.features) {
      const hear = hears?.[name] as ((player: Player, ...details: unknown[]) => void) | undefined;
      hear?.(this, ...details);
    }
  }

  /** Everything that the player can buy for money now, including offers that were on sale at `orderedAt`. */
  offers(orderedAt: number): Offer[] {
    return this.features.flatMap(({ offers }) => offers?.(this, orderedAt) ?? []);
  }

  /** Sends a message. Without a connection it is lost. */
  send<Id extends AnswerId>(id: Id, fields: Fields<Id>): void {
    this.connection?.send([Object.assign(new NetVO(id), fields)]);
  }
}
