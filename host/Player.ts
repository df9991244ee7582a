import type { Answers } from '#protocol/wire';
import { NetVO } from '../src/pub/net/NetVO.ts';
import type { News, Offer, ServerModule } from './Server.ts';
import { Parts } from './world/Parts.ts';
import { type World, worldOf } from './world/World.ts';

export type AnswerId = keyof Answers extends `n_${infer Id extends number}` ? Id : never;
export type Fields<Id extends AnswerId> = Answers[`n_${Id}`];

/** Where a player's messages go: the connection that the player has now. */
export interface Connection {
  send(messages: readonly NetVO[]): void;
  close(): void;
}

/**
 * How an account begins. `new` is poor. `stocked`, the player of tests and of the stand, is as new but has things to
 * spend. `late` is beyond the story, with everything unlocked, a guild, a partner and something to claim everywhere.
 */
export const profiles = ['new', 'stocked', 'late'] as const;
export type Profile = (typeof profiles)[number];

export interface PlayerOptions {
  profile?: Profile;
  /** The client's version, which the login reply has to name. */
  clientVersion?: string;
  /** The features that send their state to him and hear his news. */
  features?: readonly ServerModule[];
}

/** An account text is the user's name, the operator and the server, joined by dots. */
export function splitAccount(account: string): { uname: string; zone: number } {
  const parts = account.split('.');
  return { uname: parts.slice(0, -2).join('.'), zone: Number(parts.at(-1)) };
}

/**
 * One account on one server. It stays in memory when the connection ends, so that a reconnection finds everything
 * as it was.
 */
export class Player {
  connection: Connection | null = null;
  /** He has been in the game at least once. */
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

  /** Sends the whole state of the account. */
  sendState(): void {
    this.hasEntered = true;
    for (const { entered } of this.features) entered?.(this);
    this.send(1007, {});
  }

  /** A feature's own state, made when it is first asked for; `isLateGame` is true for the late-game player. */
  part<T extends object>(name: string, make: (isLateGame: boolean) => T): T {
    return this.parts.get(name, () => make(this.profile === 'late'));
  }
  /** A feature's state that begins anew each day. */
  daily<T extends object>(name: string, make: (isLateGame: boolean) => T): T {
    return this.parts.daily(name, () => make(this.profile === 'late'));
  }

  /** Tells every feature that `hears` this. */
  tell<Name extends keyof News>(name: Name, ...details: Parameters<News[Name]>): void {
    for (const { hears } of this.features) {
      const hear = hears?.[name] as ((player: Player, ...details: unknown[]) => void) | undefined;
      hear?.(this, ...details);
    }
  }

  /** All that is sold to the player for money, with what had been on sale at `orderedAt`. */
  offers(orderedAt: number): Offer[] {
    return this.features.flatMap(({ offers }) => offers?.(this, orderedAt) ?? []);
  }

  /** Sends one message; without a connection it is lost, as on any server. */
  send<Id extends AnswerId>(id: Id, fields: Fields<Id>): void {
    this.connection?.send([Object.assign(new NetVO(id), fields)]);
  }
}
