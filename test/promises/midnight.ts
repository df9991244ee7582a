import type { NetVO } from '#pub';
import { GuildItem } from '#module/guild/tables';
import type { MailInfo } from '#protocol/mail';
import type { Player } from '#host/Player';
import { clock, MINUTE } from '#host/world/clock';
import { ask, dropFights, prepare, requestsOf } from './requests.ts';
import { Purse } from './rows.ts';
import { type Counts, isDaily, promisesOf, totalOf, without } from './tables.ts';

/** How many rows of each kind the requests name. */
const ROWS_OF_A_KIND = 3;
/** Items that are taken away at midnight. */
const EXPIRING: readonly number[] = [GuildItem.taskPoints];

/** The first rows of each kind in the tables of a feature. */
function idsOf(feature: string): number[] {
  const named = new Map<string, number>();
  const isWanted = (kind: string): boolean => {
    const place = (named.get(kind) ?? 0) + 1;
    named.set(kind, place);
    return place <= ROWS_OF_A_KIND;
  };
  return [...promisesOf(feature)].flatMap(([id, rows]) =>
    rows.some(({ kind }) => isWanted(kind)) ? id : [],
  );
}

const asPairs = (items: Counts) => [...items].map(([key, value]) => ({ key, value }));

/**
 * Compares two players with the same progress: one sends all requests of a feature ten minutes before midnight, the
 * other ten minutes after it. Returns the requests that gave something only to the first, and the other got no mail
 * with it.
 */
export function lostAtMidnight(feature: string): string[] {
  if (!isDaily(feature)) return [];
  const ids = [...new Set([0, 1, 2, 3, 4, 5, ...idsOf(feature)])];
  const mails: MailInfo[] = [];

  function begin(): Player {
    const player = prepare(feature, (messages) => {
      for (const { mails: sent } of messages as (NetVO & { mails?: MailInfo[] })[])
        mails.push(...(sent ?? []));
    });
    clock.step(clock.midnight(1) - 10 * MINUTE - clock.now);
    // A late-game player begins each day with some progress, which would replace what was lost.
    return Object.assign(player, { profile: 'stocked' });
  }
  /** What each request gives without a price. */
  function claimAll(player: Player): Map<string, Counts> {
    const purse = new Purse(player);
    const claims = new Map<string, Counts>();
    for (const [request, values] of requestsOf(feature, ids)) {
      ask(player, request, values);
      dropFights(player);
      const { gains, pays } = purse.look();
      if (gains.size && !pays.size) claims.set(`${request} ${values.join()}`, gains);
    }
    return claims;
  }

  /** Passes midnight, and returns what mails have brought. */
  function mailsAtMidnight(): Counts {
    mails.length = 0;
    clock.step(20 * MINUTE);
    return totalOf(
      mails.flatMap(({ fj }) => (fj ?? []).map(({ id, count }) => ({ key: id, value: Number(count) }))),
    );
  }

  const before = claimAll(begin());
  if (!before.size) return [];
  // Other features send their mails to both players.
  const usual = mailsAtMidnight();
  const other = begin();
  let mailed: Counts = new Map(
    [...mailsAtMidnight()].map(([id, count]) => [id, count - (usual.get(id) ?? 0)]),
  );
  const after = claimAll(other);
  return [...before].flatMap(([request, gains]) => {
    if (after.has(request)) return [];
    const left = without(
      mailed,
      asPairs(gains).filter(({ key }) => !EXPIRING.includes(key)),
    );
    mailed = left ?? mailed;
    return left ? [] : `${feature} ${request}: ${[...gains].map((pair) => pair.join(':')).join()}`;
  });
}
