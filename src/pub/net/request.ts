import { getTimer } from '#engine';
import type { Answers, Requests } from '#protocol/wire';
import { netSender } from './NetSender.ts';

/** Milliseconds after which a request without an answer may be sent again. */
const PATIENCE = 3000;

type IdOf<Name> = Name extends `n_${infer Id extends number}` ? Id : never;
type AnswerId = IdOf<keyof Answers>;

/** The senders; each gives false, and sends nothing, while its last request still waits. */
export type WaitingSender = { [Name in keyof Requests]: (...fields: Parameters<Requests[Name]>) => boolean };

const waits = new Map<string | symbol, { readonly answers: readonly number[]; readonly until: number }>();

/**
 * For whatever pays, draws or claims: `request(9953).c_9952(pool, 10)`. Until one of these answers or a refusal has
 * come, or a few seconds have passed, the same request isn't sent again, whatever its fields.
 */
export function request(...answers: [AnswerId, ...AnswerId[]]): WaitingSender {
  const senderOf =
    (name: string | symbol) =>
    (...fields: unknown[]): boolean => {
      if (isWaiting(name as keyof Requests)) return false;
      waits.set(name, { answers, until: getTimer() + PATIENCE });
      (Reflect.get(netSender, name) as (...fields: unknown[]) => void)(...fields);
      return true;
    };
  return new Proxy({} as WaitingSender, { get: (_, name) => senderOf(name) });
}

/** Whether a request was sent through `request` and nothing has ended its wait yet. */
export const isWaiting = (name: keyof Requests): boolean =>
  getTimer() < (waits.get(name)?.until ?? -Infinity);

/** Frees the requests that wait for this answer. A refusal doesn't say which request it means: it frees them all. */
export function endWaits(answer?: number): void {
  for (const [name, { answers }] of waits)
    if (answer === undefined || answers.includes(answer)) waits.delete(name);
}
