/*
 * Gives testers commands for items, levels, mails and stages, and simulates fights between two
 * line-ups. Battlefields and fighters are stored by name in the world, so all its players share
 * them. A simulation doesn't read that store: the client sends both sides as JSON along with the
 * battlefield, fight plays each round, and the answer sums up the reports. It also shows a
 * person's power and its parts.
 */
import type { GmFighter, GmGoddess, GmReport } from '#protocol/gm';
import { attributesAt } from '../content/role.ts';
import type { Player } from '../Player.ts';
import { GREAT } from '../scene/combatants.ts';
import { ANGER } from '../scene/reports.ts';
import type { ServerModule } from '../Server.ts';
import { findPerson } from '../world/people.ts';
import { rowsById } from '../world/tables.ts';
import { give } from './bag.ts';
import { postMail } from './mail.ts';
import { setLevel } from './player.ts';
import { powerPartsOf } from './rank/playerDetails.ts';
import { jumpToStage } from './stage/stage.ts';

const Command = { item: 1, stage: 2, level: 3, mail: 4, stageAndClose: 13 } as const;
const MOST = 1_000_000;
const HIGHEST = 1000;
const MOST_FIGHTS = 100;
/** With a damage factor of 0, a simulated fight would never end. */
const LEAST_FACTOR = 0.01;
const Kind = { battlefield: 1, fighter: 2 } as const;

/**
 * `second` and `hurt` belong together by index: from second[i] on, damage is multiplied by
 * hurt[i]. `anger` is what both sides start with.
 */
interface Field {
  anger: number;
  second: number[];
  hurt: number[];
}
interface Fighter {
  playerId: number;
  gods: GmGoddess[];
}
interface Named extends Fighter {
  value: string;
}

const goddesses = [...rowsById('goddess').keys()];
/**
 * The place wraps around the table of goddesses. The first test player gets places 0 to 2 at level
 * 60, the second 3 to 5 at level 80.
 */
const god = (place: number, level: number): GmGoddess => ({
  config: goddesses[place % goddesses.length]!,
  level,
  star: 3,
  skillLevel: [1, 1, 1, 1],
  tlType: 1,
  tlQuality: 4,
  tlLevel: 5,
  ssSuit: 12,
  ssLevel: 2,
});
/** What testers have stored: two players and a battlefield at first. */
const storeOf = ({ world }: Player) =>
  world.part('gm', () => ({
    fields: new Map<string, Field>([['默认战场', { anger: 100, second: [0, 30], hurt: [1, 2] }]]),
    fighters: new Map<string, Fighter>(
      [0, 1].map((i) => [
        `测试角色${i + 1}`,
        { playerId: world.robots[i]!.id, gods: [0, 1, 2].map((slot) => god(i * 3 + slot, 60 + i * 20)) },
      ]),
    ),
  }));

/**
 * The cast checks nothing, so callers test the shape themselves. Text that isn't JSON gives
 * undefined, but the text "null" gives null.
 */
function read<T>(json: string): T | undefined {
  try {
    return JSON.parse(json) as T;
  } catch {
    return undefined;
  }
}

/**
 * Two sides hit each other once a second, harder the more power they have, and harder with time. A side with full anger
 * uses it up for a great blow.
 */
function fight(
  player: Player,
  [attacker, defender]: readonly [Named, Named],
  field: Field,
  round: number,
): GmReport {
  const sides = [attacker, defender].map(({ value, playerId, gods }, side) => {
    const person = findPerson(player, playerId);
    // An id that belongs to nobody still fights, with a power of 10,000.
    const power = person?.power ?? 10_000;
    // Luck runs from 0.85 to 1.15 and follows from round and side, so the same input gives the
    // same reports. In round 0, the attacker has 0.85 and the defender 0.85 + 5 * 0.03 = 1.
    const luck = 0.85 + ((round * 7 + side * 5) % 11) * 0.03;
    const members = [
      value,
      ...gods.filter(({ config }) => config).map(({ config }) => rowsById('goddess').get(config)?.name ?? ''),
    ];
    // Health is 4 times the power and a blow a twelfth of it, so at equal power, luck 1 and factor
    // 1, a side falls after 48 plain blows.
    return { members, hp: power * 4, strength: (power / 12) * luck, hurt: 0, anger: field.anger };
  });
  const [one, other] = [sides[0]!, sides[1]!];
  let time = 0;
  while (one.hp > 0 && other.hp > 0) {
    time++;
    // Takes the last entry that has begun: with seconds 0 and 30 and factors 1 and 2, second 29
    // still has 1, and second 30 has 2. Before the first entry, the index is -1 and the factor
    // falls back to 1.
    const factor = field.hurt[field.second.findLastIndex((second) => second <= time)] ?? 1;
    for (const [from, to] of [
      [one, other],
      [other, one],
    ] as const) {
      // The attacker strikes first in each second. A side that has just fallen doesn't strike
      // back, so the two can't knock each other out.
      if (from.hp <= 0) continue;
      const isGreat = from.anger >= ANGER.full;
      const weight = Math.max(LEAST_FACTOR, factor) * (isGreat ? GREAT.factor : 1);
      // Limited to the health that is left, so the damage in the report never exceeds what the
      // other side had.
      const hurt = Math.min(to.hp, from.strength * weight);
      from.anger = isGreat ? 0 : from.anger + ANGER.strike;
      to.anger += ANGER.struck;
      to.hp -= hurt;
      from.hurt += hurt;
    }
  }
  // The damage is shared out evenly among the player and his goddesses: 900 with three goddesses
  // shows as 225 for each of the four.
  const detail = sides.flatMap(({ members, hurt }, side) =>
    members.map((name, i): GmFighter => ({
      side,
      type: Number(i > 0),
      name,
      hurt: Math.round(hurt / members.length),
      cure: 0,
    })),
  );
  const winSide = Number(one.hp <= 0);
  return { fightTime: time, winSide, overHp: Math.round(sides[winSide]!.hp), detail };
}

export const answers: ServerModule['answers'] = {
  c_1022(player, type, first, second) {
    if (type === Command.item && first > 0) give(player, first, Math.min(MOST, Math.max(1, second)));
    if (type === Command.level) setLevel(player, Math.min(HIGHEST, Math.max(1, first)));
    if (type === Command.mail && rowsById('mail').has(first)) postMail(player, { configId: first });
    if (type === Command.stage || type === Command.stageAndClose) jumpToStage(player, first);
  },

  c_10401(player) {
    const { fields, fighters } = storeOf(player);
    player.send(10402, { battles: [...fields.keys()], players: [...fighters.keys()] });
  },
  c_10403(player, kind, value) {
    const { fields, fighters } = storeOf(player);
    const field = kind === Kind.battlefield && fields.get(value);
    const fighter = kind === Kind.fighter && fighters.get(value);
    if (field) player.send(10404, { value, ...field });
    if (fighter) player.send(10405, { value, ...fighter });
  },
  c_10406(player, name, anger, second, hurt) {
    if (name) storeOf(player).fields.set(name, { anger, second, hurt });
  },
  c_10407(player, name, playerId, json) {
    const gods = read<GmGoddess[]>(json);
    if (name && Array.isArray(gods)) storeOf(player).fighters.set(name, { playerId, gods });
  },
  c_10408(player, wished, anger, second, hurt, attacker, defender) {
    const sides = [read<Named>(attacker), read<Named>(defender)] as const;
    if (!sides[0]?.gods || !sides[1]?.gods) return;
    // At least one fight, or the averages below would divide by zero.
    const count = Math.max(1, Math.min(MOST_FIGHTS, wished));
    const both = [sides[0], sides[1]] as const;
    const reports = Array.from({ length: count }, (_, i) => fight(player, both, { anger, second, hurt }, i));
    const times = reports.map(({ fightTime }) => fightTime);
    const won = reports.filter(({ winSide }) => !winSide).length;
    // In ten-thousandths: 2 wins out of 3 give 6667. The defender gets the rest, 3333, so that
    // rounding can't break the sum.
    const attWinRate = Math.round((won / count) * 10_000);
    player.send(10411, {
      count,
      attWinRate,
      defWinRate: 10_000 - attWinRate,
      fightTime: Math.round(times.reduce((sum, time) => sum + time, 0) / count),
      longestTime: Math.max(...times),
      shortestTime: Math.min(...times),
      reports,
    });
  },
  c_10409(player, playerId) {
    const person = findPerson(player, playerId);
    // An unknown id is answered too, with level 0 and no details.
    if (!person) return player.send(10410, { playerId, level: 0, own: null, propInfo: null });
    const { level, power } = person;
    const own = { ...powerPartsOf(player, person), power };
    player.send(10410, { playerId, level, own, propInfo: attributesAt(level) });
  },
};
