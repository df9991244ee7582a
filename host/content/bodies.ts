/*
 * Lists the bodies that can be drawn, the monsters of the first fields and one guide, as rows of
 * three tables. Each range of numbers expands into one row per body. Monsters and the guide refer
 * to a body through `res`, so that number has to lie within one of the ranges.
 */
import { Module } from '#core/jumps/modules';
import type { BodyRow, MonsterRow, NpcRow } from '#scene/unit/rows';
import { bodyHeight } from '#art/world/index';
import type { Content } from '../Content.ts';

/** Bodies by the numbers that the drawing program knows, and the folder of their sheets. */
const bodies: readonly (readonly [first: number, last: number, folder: string])[] = [
  [1, 40, 'body'],
  [101, 120, 'body'],
  [201, 299, 'goddess'],
  [401, 430, 'pet'],
  [501, 560, 'monster'],
  [901, 936, 'monster'],
  [1001, 1030, 'npc'],
  [1901, 1999, 'monster'],
];

/** Clothes that bring a child, who floats beside whoever wears them. */
const children: Readonly<Record<number, string>> = { 12: 'body/4012_4' };

/**
 * Both ends of a range count: 101 to 120 gives 20 rows. Ranges must not overlap, or an id would
 * appear twice.
 */
const resBody = bodies.flatMap(([first, last, resMenu]) =>
  Array.from({ length: last - first + 1 }, (_, i): BodyRow => {
    const id = first + i;
    // Spreading undefined adds nothing, so body 12 alone gets an `effectRes`.
    return { id, resMenu, height: bodyHeight(id), ...(children[id] && { effectRes: children[id] }) };
  }),
);

const prop = 'ATT:$501,DEF:$502,HP:$503';
/**
 * For the rows with `type` 2. It shares `$502` for DEF with `prop`, and boss.ts writes out the
 * same string for its bosses.
 */
const strong = 'ATT:$504,DEF:$502,HP:$505';
/** The monsters of the first fields. */
const monster: MonsterRow[] = [
  { id: 1, name: '蘑菇兵', res: 503, skill: '2001', prop },
  { id: 2, name: '獠牙兽', res: 501, skill: '2001', prop },
  { id: 3, name: '赤菇怪', res: 505, skill: '2003', prop },
  { id: 4, name: '幽光灵', res: 502, skill: '2004', prop },
  { id: 5, name: '荆棘兽', res: 506, skill: '2002', prop },
  { id: 6, name: '赤角魔将', res: 901, type: 2, skill: '2013,2012,2011', prop: strong },
  { id: 7, name: '枯林巫祭', res: 904, type: 2, skill: '2013,2012,2011', prop: strong },
  { id: 8, name: '霜岩巨像', res: 913, type: 2, skill: '2013,2012,2011', prop: strong },
];

const npc: NpcRow[] = [
  { id: 1, name: '引路贤者', res: 1002, tag: 'npc_icn_01', moduleId: Module.achievement },
];

export const tables: Content['tables'] = { resBody, monster, npc };
