import type { CostSource } from '#core/items/costs';
import type { Requests } from '#protocol/wire';
import type { Player } from './Player.ts';
import type { Deed } from './world/tasks.ts';

/** One request to a web service of the studio. */
export interface WebRequest {
  /** Fields of the query and, for a POST, of the form. */
  query: URLSearchParams;
  body: string;
  /** Address of this host as the page sees it, with a slash at the end. */
  root: string;
}

/** A text is sent as it stands, a record as JSON; a number is the status of a failure. */
export type WebAnswer = string | object | number;

/** Money or a voucher has been paid. */
export interface Payment {
  /** Row of the table `recharge`, and its price in cents. */
  goodsId: number;
  price: number;
  /** The order id by which an offer names its goods; 0 in the store. */
  type: number;
  /** What the offer passed along, mostly the id of its own row. */
  param: number;
  /** When the player ordered it: the payment may arrive much later. */
  orderedAt: number;
}

/**
 * Something that a feature sells for money. `recharge` settles all payments: it calls `give` while the offer is open,
 * and otherwise posts a mail, so that no player pays for nothing.
 */
export interface Offer {
  /** `type` and `param` of its payments, and the order id of its goods in `recharge`. */
  readonly type: number;
  readonly param: number;
  readonly order: number;
  /** The title of the mail. */
  readonly title: string;
  /** False once its time is over or the player has had all of it. */
  isOpen(): boolean;
  /** Puts the goods where the player expects them. */
  give(payment: Payment): void;
  /** The content of the mail. Without it the mail returns the price in diamonds. */
  readonly goods?: CostSource;
}

/** What features tell each other about a player, with `player.tell`. A feature may declare more in its own file. */
export interface News {
  /** Midnight has passed, and the `daily` parts are new. Also for those who are not connected. */
  newDay(): void;
  /** The clock has jumped. */
  timeSet(): void;
  /** His connection has ended. */
  left(): void;
  paid(payment: Payment): void;
  diamondsSpent(count: number): void;
  currencyChanged(id: number): void;
  /** See `countTask`. */
  task(deed: Deed, times: number): void;
  levelChanged(level: number): void;
}

/**
 * What a file in host/server/ may export, each under its name. The generated index finds the file; two files that
 * answer the same are an error at the start. In a feature's folder, files that export none of these help the others.
 */
export interface ServerModule {
  /** Answers to the client's messages; the arguments are the message's fields in order. */
  answers?: { [Id in keyof Requests]?: (player: Player, ...fields: Parameters<Requests[Id]>) => void };
  /** Sends the feature's part of the account's state. Runs after every login, before message 1007 ends the login. */
  entered?: (player: Player) => void;
  /** What the feature sells to the player for money, with what had been on sale at `orderedAt`. */
  offers?: (player: Player, orderedAt: number) => readonly Offer[];
  /** What the feature does on news of a player. */
  hears?: { [Name in keyof News]?: (player: Player, ...details: Parameters<News[Name]>) => void };
  /** Web services by their path, as in `'zcom/getQF.php'`. */
  services?: Record<string, (request: WebRequest) => WebAnswer | Promise<WebAnswer>>;
}
