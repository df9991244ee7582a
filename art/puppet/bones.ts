/*
 * Builds the skeleton of a figure as a list of joints, each with a name, the name of its parent
 * and a position in the picture, not relative to the parent. The look decides on which side the
 * raised arm lies and where the power hangs: on the forearm for a sign, otherwise on the hand.
 * Parents stand before their children, and the motes follow at the end under `air`.
 */
import { WHEEL } from './behind.ts';
import { POWER } from './held.ts';
import type { Look } from './look.ts';
import type { Joint } from './model.ts';
import { MOTES } from './motes.ts';

/** The joints of a figure. The arms are drawn for a raised arm on the right of the picture; `side` -1 mirrors them. */
export const jointsOf = ({ held, raised: side }: Look) =>
  [
    ['root', '', 0, 420],
    ['waist', 'root', 0, 300],
    ['chest', 'waist', 0, 250],
    ['head', 'chest', 0, 112],
    ['features', 'head', 0, 20],
    ['back hair', 'head', 0, -40],
    ['left tail', 'head', -58, -92],
    ['right tail', 'head', 58, -92],
    ['left lock', 'head', -66, -60],
    ['right lock', 'head', 66, -60],
    ['fringe', 'head', 10, -118],
    ['left earring', 'head', -70, 44],
    ['right earring', 'head', 70, 44],
    ['raised arm', 'chest', 78 * side, 168],
    ['raised forearm', 'raised arm', 128 * side, 296],
    ['raised hand', 'raised forearm', 176 * side, 214],
    ['power', held === 'sign' ? 'raised forearm' : 'raised hand', POWER[held][0] * side, POWER[held][1]],
    ['hanging arm', 'chest', -78 * side, 168],
    ['hanging forearm', 'hanging arm', -116 * side, 292],
    ['hanging hand', 'hanging forearm', -150 * side, 386],
    ['skirt', 'root', 0, 320],
    ['train', 'root', 0, 330],
    ['sash', 'waist', 0, 300],
    ['tassels', 'sash', 0, 326],
    ['cape', 'chest', 0, 170],
    ['wheel', 'chest', WHEEL[0], WHEEL[1]],
    ['left behind', 'chest', -60, 200],
    ['right behind', 'chest', 60, 200],
    ['air', '', 0, 0],
    ...MOTES.map(({ name, x, y }) => [name, 'air', x, y] as const),
  ] as const satisfies readonly Joint[];

/**
 * Derived from the list, so a renamed joint changes this type too. It depends on `as const`,
 * without which the names would widen to plain strings.
 */
export type BoneName = ReturnType<typeof jointsOf>[number][0];
