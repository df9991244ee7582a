import { getTimer } from '#engine';
import type { Answers, Msg, Requests } from '#protocol/wire';
import { netSender } from './NetSender.ts';
import type { NetVO } from './NetVO.ts';

/** Milliseconds after which a request without an answer may be sent again. */
const PATIENCE = 3000;
/** The same for a purchase, while the server says nothing at all: on a network that hangs it may still be under way. */
const SILENCE = 10_000;

type IdOf<Name> = Name extends `n_${infer Id extends number}` ? Id : never;
type AnswerId = IdOf<keyof Answers>;
/** An answer that also brings news of other things says which of them end the wait: `about(5802, tellsOfMine)`. */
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
  /** How long it may last in a silence. */
  readonly most: number;
}
const waits = new Map<string | symbol, Wait>();
let heardAt = -Infinity;

/**
 * For whatever pays, draws or claims: `request(9953).c_9952(pool, 10)`. Until one of these answers or a refusal has
 * come, or a few seconds have passed, the same request isn't sent again, whatever its fields.
 */
export const request = (...answers: [AnyAnswer, ...AnyAnswer[]]): WaitingSender =>
  waitingFor(answers, PATIENCE);

/**
 * The same for what costs a currency and would be paid twice: it also waits while nothing comes from the server, since
 * all that was tapped meanwhile arrives there together.
 */
export const purchase = (...answers: [AnyAnswer, ...AnyAnswer[]]): WaitingSender =>
  waitingFor(answers, SILENCE);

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
  return getTimer() < sentAt + (heardAt >= sentAt + PATIENCE ? PATIENCE : most);
}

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
