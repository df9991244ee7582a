/*
 * Manages heads, head frames and chat frames: which entries a player has, until when, and which he
 * wears. Entries without a cost are there from the start and never end. Ended ones are removed
 * only when send runs, which happens on entry, on request, after changes and by a timer at the end
 * time. What is worn is the player's choice laid over the defaults of firstOf.
 */
import { DressUpType } from '#module/dress/tables';
import { tables } from '../../content/dress.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, HOUR, SECOND } from '../../world/clock.ts';
import { attributesIn, pairsIn } from '../../world/formulas.ts';
import { lookSources } from '../../world/people.ts';
import { spend, stock } from '../bag.ts';
import { roleOf } from '../login.ts';
import { mailEndOfLook } from '../mail.ts';
import { attributeSources, sendAttributes } from '../player.ts';

const rows = new Map(tables.dressUp.map((row) => [row.id, row]));
/** The names of the worn entries, in the order of the types from 1 on. */
const PLACES = ['head', 'headFrame', 'chatFrame'] as const;
/**
 * Gives 0 if the type has no entry without a cost.
 */
const freeEntry = (type: number): number =>
  tables.dressUp.find((row) => row.type === type && !row.cost)?.id ?? 0;
const FREE_FRAMES = {
  headFrame: freeEntry(DressUpType.headFrame),
  chatFrame: freeEntry(DressUpType.chatFrame),
};
/** What a player wears until he chooses: his own face in the free frames. */
const firstOf = (player: Player) => ({ head: roleOf(player).sex ? 5 : 6, ...FREE_FRAMES });
/** The client calls this head 0. */
const FIRST_HEAD = 1;

const stateOf = (player: Player) =>
  player.part('dressUp', (isLateGame) => {
    if (isLateGame) stock(player, '3501:2,3502:1,3503:1');
    /** The active entries with their end; 0 for those that don't end. */
    const endTimes = new Map(tables.dressUp.filter(({ cost }) => !cost).map(({ id }) => [id, 0]));
    if (isLateGame) {
      const endTime = clock.now + 5 * HOUR;
      endTimes.set(9, endTime).set(2003, 0);
      clock.at(endTime, () => entriesChanged(player));
    }
    return { endTimes, worn: {} as Partial<ReturnType<typeof firstOf>> };
  });

const wornBy = (player: Player) => ({ ...firstOf(player), ...stateOf(player).worn });

/** Sends the entries, after removing those that have ended. */
function send(player: Player): void {
  const { endTimes, worn } = stateOf(player);
  for (const [id, endTime] of endTimes) {
    if (!endTime || endTime > clock.now) continue;
    endTimes.delete(id);
    mailEndOfLook(player, '装扮', rows.get(id)!.name);
  }
  // The place is deleted rather than set to undefined, because wornBy spreads worn over the
  // defaults and an undefined value would hide them.
  for (const place of PLACES) if (!endTimes.has(worn[place] ?? 0)) delete worn[place];
  const infos = [...endTimes].map(([id, endTime]) => ({ id, endTime }));
  player.send(8201, { infos, ...wornBy(player) });
}

function entriesChanged(player: Player): void {
  send(player);
  sendAttributes(player);
}

lookSources.push(wornBy);
attributeSources.push((player) => {
  // An ended entry stays in the map until the next send, so it has to be left out here too.
  const lasting = [...stateOf(player).endTimes].filter(([, endTime]) => !endTime || endTime > clock.now);
  return attributesIn(lasting.flatMap(([id]) => pairsIn(rows.get(id)?.prop)));
});

export const entered: ServerModule['entered'] = send;
export const answers: ServerModule['answers'] = {
  c_8200: send,
  c_8202(player, id) {
    const { endTimes } = stateOf(player);
    const { cost, duration } = rows.get(id) ?? {};
    // Entries without a cost can't be bought, and a lasting one only once; a timed one can be
    // bought again to extend it. The cost is taken only after these checks.
    if (!cost || (!duration && endTimes.has(id)) || !spend(player, cost[0])) return;
    // Time that is left is kept: with 600 s to go and a duration of 3600, the new end is 4200 s
    // from now.
    const endTime = duration ? Math.max(clock.now, endTimes.get(id) ?? 0) + duration * SECOND : 0;
    endTimes.set(id, endTime);
    // The timer of an earlier purchase still fires at the old end, but send then finds the later
    // end and keeps the entry.
    if (endTime) clock.at(endTime, () => entriesChanged(player));
    entriesChanged(player);
  },
  c_8204(player, id, type) {
    const { endTimes, worn } = stateOf(player);
    const row = rows.get(id || FIRST_HEAD);
    if (row?.type !== type || !endTimes.has(row.id)) return;
    worn[PLACES[type - 1]!] = row.id;
    send(player);
  },
};
