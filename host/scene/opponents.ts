import { costs, type KVData } from '#core/items/costs';
import { GODDESS_UNIT } from '../content/goddess.ts';
import type { Player } from '../Player.ts';
import { STAGE_LEVELS } from '../content/role.ts';
import { roleOf } from '../server/login.ts';
import { type Person, STAGE_IN_TOTAL } from '../world/Person.ts';
import { amountOf } from '../world/formulas.ts';
import { everyone, personOf } from '../world/people.ts';
import { rowsById } from '../world/tables.ts';
import { type Combatant, type Strength, strengthOf } from './combatants.ts';

const monsters = rowsById('monster');

const BITE = 2001;
const GAP = 1900;
const GODDESS_GAP = 1200;
/** The attributes of monsters whose row names none. */
const USUAL = 'ATT:$501,DEF:$502,HP:$503';

const valueOf = (value: number | string, level: number): number =>
  amountOf(value, {
    CHAPTER_LEVEL: Math.floor(level / STAGE_IN_TOTAL) * STAGE_LEVELS + (level % STAGE_IN_TOTAL),
  });

/** The total level of a hero who has risen this many levels. After 250 it is 2050: level 50 of job stage 2. */
export const totalLevelAfter = (levels: number): number =>
  Math.floor(levels / STAGE_LEVELS) * STAGE_IN_TOTAL + (levels % STAGE_LEVELS);

/**
 * A row of the monster table with its attributes at a total level, as `totalLevelOf` gives it. `times` multiplies them
 * for a boss that many fight: `{ hp: 30 }`. The sample boss is a close fight for a hero of its level without equipment,
 * and beats one of half its level.
 */
export function monsterOf(rowId: number, level: number, times: Partial<Strength> = {}): Combatant {
  const row = monsters.get(rowId);
  if (!row) throw new Error(`The monster table has no row ${rowId}`);
  const attributes = costs<KVData>((row.prop as string | undefined) ?? USUAL);
  const of = (name: keyof Strength): number => {
    const value = attributes.find(({ key }) => key === name.toUpperCase())?.value ?? 0;
    return Math.round(valueOf(value, level) * (times[name] ?? 1));
  };
  const skills = row.skill?.split(',').map(Number) ?? [BITE];
  return {
    name: row.name,
    att: of('att'),
    def: of('def'),
    hp: Math.max(1, of('hp')),
    skills,
    gap: GAP,
    rowId,
  };
}

/** A goddess who fights alone, as strong as her power. */
export function goddessFighter(id: number, power: number): Combatant {
  const rowId = GODDESS_UNIT + id;
  const { name, skills } = monsterOf(rowId, 1);
  return { ...strengthOf(power), name, skills, gap: GODDESS_GAP, rowId };
}

/** Of these people, the ones whose power is nearest to the player's. */
export function nearestTo(player: Player, people: readonly Person[], count: number): Person[] {
  const { power } = personOf(player);
  const gap = (person: Person): number => Math.abs(Math.log(person.power / power));
  return people.toSorted((a, b) => gap(a) - gap(b)).slice(0, count);
}
/**
 * The robots whose power is nearest to the player's; with `cross` also those of neighbouring servers. They fill places
 * and act by themselves, as no player would.
 */
export const equalsOf = (player: Player, count: number, cross = false): Person[] =>
  nearestTo(player, cross ? player.world.robots : player.world.locals, count);
/** Like `equalsOf`, but with the other players: for duels against whoever is as strong. */
export const opponentsFor = (player: Player, count: number, cross = false): Person[] =>
  nearestTo(
    player,
    everyone(player, cross).filter(({ id }) => id !== roleOf(player).id),
    count,
  );
