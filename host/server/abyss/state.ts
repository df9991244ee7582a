import type { AbyssEnchantInfo, AbyssEquipInfo, AbyssInscription, AbyssWearInfo } from '#protocol/abyss';
import {
  DRILL,
  inscriptionId,
  pieceId,
  QUALITIES,
  STAR_CORE,
  STAR_SAND,
  WASH_STONE,
} from '../../content/abyss.ts';
import type { Player } from '../../Player.ts';
import { stock } from '../bag.ts';
import { rowsById } from '../../world/tables.ts';

export const pieces = rowsById('equipHunting');
export const stages = rowsById('equipHuntingStage');
export const holes = rowsById('equipHuntingHole');
export const entries = rowsById('equipHuntingEntry');
export const inscriptions = rowsById('equipHuntingInscription');
const constants = rowsById('common');

/** One value of a constant that lists them by quality or by part, from 1. */
export const constantFor = (id: number, nth = 1): string =>
  constants.get(id)?.value.split(',')[nth - 1] ?? '';

const EMPTY = -1;

export interface Worn extends AbyssWearInfo {
  openHole: number;
  /** By page, the bag index in each hole. */
  pages: number[][];
}

export interface AbyssState {
  worn: Map<number, Worn>;
  bag: AbyssEquipInfo[];
  boxes: Map<number, AbyssInscription>;
  nextIndex: number;
  usePage: number;
  /** Failed fusions by quality. */
  fails: Map<number, number>;
}

export const newWorn = (equipId: number, openHole: number): Worn => ({
  equipId,
  star: 0,
  starExp: 0,
  openHole,
  pages: [0, 1].map(() => [...holes.keys()].map(() => EMPTY)),
});

/** Draws one to three different entries, depending on the quality, each with at least a third of its limit. */
export function roll(id: number): AbyssEnchantInfo[] {
  const { entryId, quality } = inscriptions.get(id)!;
  const left = entryId.split(',').map((entry) => entries.get(Number(entry))!);
  return Array.from({ length: Math.min(3, Math.max(1, quality - 2)) }, () => {
    const { id: entry, toplimit } = left.splice(Math.floor(Math.random() * left.length), 1)[0]!;
    return { id: entry, value: Math.ceil((toplimit * (1 + 2 * Math.random())) / 3) };
  }).sort((a, b) => a.id - b.id);
}

/** Adds an inscription to the bag and returns its index. */
export function addInscription(state: AbyssState, id: number): number {
  state.boxes.set(state.nextIndex, { id, costNum: 0, enchants: roll(id), backEnchants: [] });
  return state.nextIndex++;
}

/** Seven parts are worn, two of them have something better waiting, and one is at its highest star. */
function dressLate(state: AbyssState): void {
  for (const pos of [1, 2, 3, 4, 5, 6, 7]) {
    const worn = newWorn(
      pos <= 2 ? pieceId(4, 7 - pos, pos) : pieceId(3, 4 + (pos % 3), pos),
      pos === 1 ? 3 : 2,
    );
    state.worn.set(
      pos,
      Object.assign(worn, { star: [4, 3, 7, 2, 0, 1, 2][pos - 1], starExp: pos === 1 ? 120 : 0 }),
    );
    if (pos > 4) continue;
    for (const type of [1, 2]) {
      worn.pages[0]![type - 1] = addInscription(state, inscriptionId(pos === 1 ? 6 : 5, type, 1));
    }
  }
  state.bag.push({ id: pieceId(4, 5, 3), star: 0, num: 1 }, { id: pieceId(3, 5, 8), star: 2, num: 1 });
}

export const stateOf = (player: Player): AbyssState =>
  player.part('abyss', (isLateGame) => {
    const state: AbyssState = {
      worn: new Map(),
      bag: [],
      boxes: new Map(),
      nextIndex: 1,
      usePage: 0,
      fails: new Map(),
    };
    if (player.profile === 'new') return state;
    if (isLateGame) dressLate(state);
    else stock(player, `${STAR_SAND}:20,${STAR_CORE}:3,${DRILL}:20,${WASH_STONE}:200`);
    for (const pos of [1, 2, 3, 4, 5, 6]) state.bag.push({ id: pieceId(1, 4, pos), star: 0, num: 3 });
    for (const quality of QUALITIES) {
      for (const type of [1, 2]) {
        for (const kind of quality < 5 ? [1, 2, 3] : [2])
          addInscription(state, inscriptionId(quality, type, kind));
      }
    }
    return state;
  });
