/*
 * Keeps the world's shared list of engagements, weddings and declarations and sends it on request.
 * `noteLove` turns an event into a finished record, so later changes to a person don't alter old
 * news. The list starts with made-up events of robots, so it isn't empty in a new world.
 */
import type { LoveRecord } from '#protocol/marriage';
import type { ServerModule } from '../../Server.ts';
import type { Person } from '../../world/Person.ts';
import { clock, HOUR } from '../../world/clock.ts';
import type { World } from '../../world/World.ts';
import { typed } from '../../world/typed.ts';
import { couplesOf, singlesOf } from './singles.ts';

// The public news of couples and declarations.

export const Love = { engaged: 1, married: 2, declared: 3 } as const;
/**
 * The oldest record drops out when a 51st comes in.
 */
const MAX_RECORDS = 50;

interface Event {
  readonly type: number;
  readonly people: readonly Person[];
  readonly msg?: string;
  readonly time?: number;
}

/** Makes a record. Of a couple, it names the man first. */
function recordOf({ type, people, msg = '', time = clock.now }: Event): LoveRecord {
  // Sex 0 goes first, so a couple led by sex 1 is turned round, in a copy. A single declarer stays
  // first whatever the sex.
  const [one, two] = people.length > 1 && people[0]!.sex ? people.toReversed() : people;
  const { name: manName = '', vipLv = 0, vipCard = 0 } = one ?? {};
  return { type, time, manName, womenName: two?.name ?? '', msg, vipLv, vipCard };
}

const recordsOf = (world: World): { list: LoveRecord[] } =>
  world.part('loveRecords', () => {
    const [woman, man] = [1, 0].map((sex) => singlesOf(world, sex)[1]!) as [Person, Person];
    // With fewer than two couples the defaults give records without names.
    const [newlyweds = [], others = []] = couplesOf(world).slice(-2);
    const past = (hours: number): number => clock.now - hours * HOUR;
    // Listed from newest to oldest, as `noteLove` adds at the front.
    const events: Event[] = [
      {
        type: Love.declared,
        people: [woman],
        msg: typed('找一个能一起通宵打公会战的人，<b>非诚勿扰</b>'),
        time: past(2),
      },
      { type: Love.married, people: newlyweds, time: past(5) },
      { type: Love.engaged, people: newlyweds, time: past(7) },
      { type: Love.declared, people: [man], msg: '世界那么大，我只想和你一起冒险', time: past(26) },
      { type: Love.married, people: others, time: past(50) },
    ];
    return { list: events.map(recordOf) };
  });

export function noteLove(world: World, event: Event): void {
  const records = recordsOf(world);
  records.list = [recordOf(event), ...records.list].slice(0, MAX_RECORDS);
}

export const answers: ServerModule['answers'] = {
  c_8579: (player) => player.send(8580, { records: recordsOf(player.world).list }),
};
