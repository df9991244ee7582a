import type { CostSource } from '#core/items/costs';
import type { Requests } from '#protocol/wire';
import type { Player } from './Player.ts';
import type { Deed } from './world/tasks.ts';

/** A request to one of the web services. */
export interface WebRequest {
  /** Fields of the query and, for a POST, of the form. */
  query: URLSearchParams;
  body: string;
  /** The address of this host, with a slash at the end. */
  root: string;
}

/** A text is sent as it is, an object as JSON. A number is the HTTP status of a failure. */
export type WebAnswer = string | object | number;

/** A payment in money or with a voucher. */
export interface Payment {
  /** Row of the table `recharge`, and its price in cents. */
  goodsId: number;
  price: number;
  /** `type` of the offer that is paid for; 0 for goods of the store. */
  type: number;
  /** A value that the offer has passed along, mostly the id of its own row. */
  param: number;
  /** The time of the order. The payment may arrive much later. */
  orderedAt: number;
}

/**
 * Something that a feature sells for money. When a payment arrives, `recharge` calls `give` if the offer is still open.
 * Otherwise it sends the goods by mail, so that no player pays for nothing.
 */
export interface Offer {
  /** The offer's payments have the same `type` and `param`. `type` is mostly the same number as `order`. */
  readonly type: number;
  readonly param: number;
  /** `orderId` of its goods in the table `recharge`, which has their price. */
  readonly order: number;
  /** The title of the mail. */
  readonly title: string;
  /** False once the offer has ended or the player has bought as many as allowed. */
  isOpen(): boolean;
  /** Gives the player the goods. */
  give(payment: Payment): void;
  /** The content of the mail. Without `goods`, the mail returns the price in diamonds. */
  readonly goods?: CostSource;
}

/** News about a player that features announce with `player.tell`. A feature can declare more in its own file. */
export interface News {
  /** Midnight has passed, and the `daily` parts are new. Players without a connection get this, too. */
  newDay(): void;
  /** It is five in the morning: dungeons are renewed. */
  newMorning(): void;
  /** The clock was changed. */
  timeSet(): void;
  /**
   * The client has asked for the time: the player has just entered the world, or his device has woken up. Countdowns
   * that the client began before may be late.
   */
  timeAsked(): void;
  /** The player's connection has ended. */
  left(): void;
  paid(payment: Payment): void;
  diamondsSpent(count: number): void;
  experienceGained(count: number): void;
  currencyChanged(id: number): void;
  /** The player has done something that tasks count; see `countTask`. */
  task(deed: Deed, times: number): void;
  /** The player has a new level or job stage. Both raise his total level. */
  levelChanged(level: number): void;
  /** The player was told another combat power than before. */
  powerChanged(): void;
}

/**
 * The exports of a file in host/server/. The generated index finds the file. Two files that answer the same request are
 * an error at the start. In a feature's folder, a file without these exports only helps the others.
 */
export interface ServerModule {
  /** Answers to the client's messages; the arguments are the message's fields in order. */
  answers?: { [Id in keyof Requests]?: (player: Player, ...fields: Parameters<Requests[Id]>) => void };
  /** Sends the feature's state to a player. Runs after every login, before message 1007 ends the login. */
  entered?: (player: Player) => void;
  /** What the player can buy for money from this feature, including offers that were on sale at `orderedAt`. */
  offers?: (player: Player, orderedAt: number) => readonly Offer[];
  /** What the feature does when it gets news of a player. */
  hears?: { [Name in keyof News]?: (player: Player, ...details: Parameters<News[Name]>) => void };
  /** Web services by their path, as in `'zcom/getQF.php'`. */
  services?: Record<string, (request: WebRequest) => WebAnswer | Promise<WebAnswer>>;
}
