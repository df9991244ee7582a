/*
 * Says which events make the red dots of goddesses be checked again, and binds the dots. The lists
 * build on each other: `LEVEL` extends `ROSTER`, and `GROWTH` extends `LEVEL`, so an event added
 * to a lower list reaches the dots above it. Callers give `bindGoddessRed` the check for one dot,
 * while `bindGoddessButtonRed` links dots to other dots. If a check reads something whose event
 * isn't listed here, its dot can go stale.
 */
import {
  COMBAT_CHANGED,
  CONDITIONS_CHANGED,
  CURRENCY_CHANGED,
  ITEMS_CHANGED,
  LEVEL_CHANGED,
  TEAM_CHANGED,
} from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import {
  BONDS_CHANGED,
  CONTRACT_CHANGED,
  STAR_LIGHT_RED,
  STORIES_ARRIVED,
  STORY_ARRIVED,
} from '#module/contract/events';
import { JEWELRY_CHANGED, WORN_JEWELRY_CHANGED } from '#module/goddessGear/events';
import { TRAVEL_RED } from '#module/goddessTravel/events';
import { LEVEL_INHERITED } from '#module/rebirth/events';
import { TAROT_MARKS_CHANGED } from '#module/tarot/events';
import {
  GODDESS_ADDED,
  GODDESS_CHANGED,
  GODDESS_EXTRAS_CHANGED,
  GODDESS_LEVEL,
  GODDESS_STAR,
  GODDESSES_RECEIVED,
  PLACE_OPENED,
  STAR_LIGHT_CHANGED,
} from './events.ts';

/**
 * `one`, `star`, `level` and `develop` have a goddess's id as parameter, `place` a place in the team from 0 on. The
 * others have none.
 */
export const GODDESS_RED = {
  button: 26,
  one: 27,
  contract: 28,
  star: 30,
  light: STAR_LIGHT_RED,
  board: 31,
  level: 35,
  place: 47,
  develop: 223,
  casting: 227,
} as const;
/**
 * Ids of dots, not events: the contract dot depends on these.
 */
const UNDER_CONTRACT = [305, GODDESS_RED.board, GODDESS_RED.light];
const ESSENCE = 1008;

const ROSTER = [GODDESSES_RECEIVED, GODDESS_CHANGED, GODDESS_ADDED, GODDESS_LEVEL, GODDESS_STAR];
const LEVEL_COSTS = ['goddessLevel.cost', 'goddess.cost'] as const;
/** A star names its second cost by a tag, so that any material can change the red dots. */
const STAR_COSTS = ['goddessStar.cost', () => config.goddessMaterial?.list.map(({ id }) => id)] as const;
const LEVEL = [...ROSTER, JEWELRY_CHANGED, WORN_JEWELRY_CHANGED, GODDESS_EXTRAS_CHANGED, CURRENCY_CHANGED];
/**
 * The nested entry puts `ITEMS_CHANGED` before the costs that concern it. One of the star costs is
 * a function, so the materials aren't read from the table while this module loads.
 */
const GROWTH = [
  ...LEVEL,
  LEVEL_CHANGED,
  TEAM_CHANGED,
  BONDS_CHANGED,
  TAROT_MARKS_CHANGED,
  STORIES_ARRIVED,
  STORY_ARRIVED,
  LEVEL_INHERITED,
  [ITEMS_CHANGED, ...LEVEL_COSTS, ...STAR_COSTS, 'common.136', 'common.137', 'goddessAttire.cost', ESSENCE],
] as const;

/**
 * Each key must also be a key of `GODDESS_RED`, since `bindGoddessRed` uses one name for both.
 */
const TRIGGERS = {
  one: [...GROWTH, CONTRACT_CHANGED, COMBAT_CHANGED],
  develop: GROWTH,
  level: [...LEVEL, [ITEMS_CHANGED, ...LEVEL_COSTS]],
  star: [...ROSTER, TEAM_CHANGED, [ITEMS_CHANGED, ...STAR_COSTS]],
  light: [...ROSTER, STAR_LIGHT_CHANGED, CONDITIONS_CHANGED],
  place: [TEAM_CHANGED, GODDESS_ADDED, PLACE_OPENED, GODDESSES_RECEIVED],
} as const;

/**
 * `check` gets the dot's parameter: a place for `place`, and a goddess's id for `one`, `star`,
 * `level` and `develop`.
 */
export function bindGoddessRed(name: keyof typeof TRIGGERS, check: (id: number) => boolean): void {
  redMgr.bindCheck(GODDESS_RED[name], TRIGGERS[name], check);
}

export function bindGoddessButtonRed(): void {
  const { button, one, contract, casting } = GODDESS_RED;
  // These two dots get no check, only the ids of other dots. As `contract` is itself in the
  // button's list, the board, for example, reaches the button through it.
  redMgr.bindCheck(contract, UNDER_CONTRACT);
  redMgr.bindCheck(button, [one, contract, casting, TRAVEL_RED.module]);
}
