import { getTimer } from '#engine';
import type { Answers, Msg, Requests } from '#protocol/wire';
import { netSender } from './NetSender.ts';
import type { NetVO } from './NetVO.ts';

/** An answer takes at most this long. Then a request without one may be sent again. */
export const ANSWER_MS = 3000;
/** A purchase waits this long while nothing at all comes from the server: the request may still be on its way. */
const PURCHASE_MS = 10_000;

type IdOf<Name> = Name extends `n_${infer Id extends number}` ? Id : never;
type AnswerId = IdOf<keyof Answers>;
/** A message that isn't always an answer ends the wait only when `fits` says so: `about(5802, (message) => ...)`. */
interface Answer {
  readonly id: AnswerId;
  fits(message: NetVO): boolean;
}
export const about = <Id extends AnswerId>(id: Id, fits: (message: Msg<Id>) => boolean): Answer => ({
  id,
  fits: fits as Answer['fits'],
});
type AnyAnswer = AnswerId | Answer;

/** The senders; each gives false, and sends nothing, while its last request still waits. */
export type WaitingSender = { [Name in keyof Requests]: (...fields: Parameters<Requests[Name]>) => boolean };

interface Wait {
  readonly answers: readonly AnyAnswer[];
  readonly sentAt: number;
  /** The longest time to wait for an answer, while nothing comes from the server. */
  readonly most: number;
}
const waits = new Map<string | symbol, Wait>();
let heardAt = -Infinity;

/**
 * For requests that pay, draw or claim: `request(9953).c_9952(pool, 10)`. The same request isn't sent again, whatever
 * its fields, until one of these answers or a refusal has come or a few seconds have passed.
 */
export const request = (...answers: [AnyAnswer, ...AnyAnswer[]]): WaitingSender =>
  waitingFor(answers, ANSWER_MS);

/**
 * Like `request`, for requests that cost a currency. They also wait while nothing comes from the server: all taps of
 * that time would arrive there together, and each of them would be paid.
 */
export const purchase = (...answers: [AnyAnswer, ...AnyAnswer[]]): WaitingSender =>
  waitingFor(answers, PURCHASE_MS);

function waitingFor(answers: readonly AnyAnswer[], most: number): WaitingSender {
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
  return getTimer() < sentAt + (heardAt >= sentAt + ANSWER_MS ? ANSWER_MS : most);
}

/** When the latest of the requests that have no answer yet was sent. */
export const lastUnanswered = (): number =>
  Math.max(-Infinity, ...[...waits.values()].map(({ sentAt }) => sentAt));

/** A message has come: frees the requests that wait for it. */
export function hear(message: NetVO): void {
  heardAt = getTimer();
  const id = Number(message.command);
  const isMeant = (answer: AnyAnswer): boolean =>
    typeof answer === 'number' ? answer === id : answer.id === id && answer.fits(message);
  for (const [name, { answers }] of waits) if (answers.some(isMeant)) waits.delete(name);
}

/** A refusal doesn't say which request it means: it frees them all. */
export function endWaits(): void {
  waits.clear();
}
