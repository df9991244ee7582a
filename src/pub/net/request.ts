import { getTimer } from '#engine';
import type { Answers, Requests } from '#protocol/wire';
import { netSender } from './NetSender.ts';

/** Milliseconds after which a request without an answer may be sent again. */
const PATIENCE = 3000;
/** The same for a purchase, while the server says nothing at all: on a network that hangs it may still be under way. */
const SILENCE = 10_000;

type IdOf<Name> = Name extends `n_${infer Id extends number}` ? Id : never;
type AnswerId = IdOf<keyof Answers>;

/** The senders; each gives false, and sends nothing, while its last request still waits. */
export type WaitingSender = { [Name in keyof Requests]: (...fields: Parameters<Requests[Name]>) => boolean };

interface Wait {
  readonly answers: readonly number[];
  readonly sentAt: number;
  /** How long it may last in a silence. */
  readonly most: number;
}
const waits = new Map<string | symbol, Wait>();
let heardAt = -Infinity;

/**
 * For whatever pays, draws or claims: `request(9953).c_9952(pool, 10)`. Until one of these answers or a refusal has
 * come, or a few seconds have passed, the same request isn't sent again, whatever its fields.
 */
export const request = (...answers: [AnswerId, ...AnswerId[]]): WaitingSender =>
  waitingFor(answers, PATIENCE);

/**
 * The same for what costs a currency and would be paid twice: it also waits while nothing comes from the server, since
 * all that was tapped meanwhile arrives there together.
 */
export const purchase = (...answers: [AnswerId, ...AnswerId[]]): WaitingSender =>
  waitingFor(answers, SILENCE);

function waitingFor(answers: readonly number[], most: number): WaitingSender {
  const senderOf =
    (name: string | symbol) =>
    (...fields: unknown[]): boolean => {
      if (isWaiting(name as keyof Requests)) return false;
      waits.set(name, { answers, sentAt: getTimer(), most });
      (Reflect.get(netSender, name) as (...fields: unknown[]) => void)(...fields);
      return true;
    };
  return new Proxy({} as WaitingSender, { get: (_, name) => senderOf(name) });
}

/** Whether a request was sent in one of these ways and nothing has ended its wait yet. */
export function isWaiting(name: keyof Requests): boolean {
  const wait = waits.get(name);
  if (!wait) return false;
  const { sentAt, most } = wait;
  return getTimer() < sentAt + (heardAt >= sentAt + PATIENCE ? PATIENCE : most);
}

/** A message has come: frees the requests that wait for it. */
export function hear(answer: number): void {
  heardAt = getTimer();
  endWaits(answer);
}

/** Frees the requests that wait for this answer. A refusal doesn't say which request it means: it frees them all. */
export function endWaits(answer?: number): void {
  for (const [name, { answers }] of waits)
    if (answer === undefined || answers.includes(answer)) waits.delete(name);
}
