import type { BattleReport, ReportRound, ReportSide } from '#protocol/battle';
import type { FightAction, SceneTeam, SceneUnit } from '#protocol/scene';
import {
  actionOf,
  blowOf,
  type Combatant,
  companionsOf,
  goddessOf,
  healingOf,
  petsOf,
  scenePlayerOf,
  unitOf,
} from './combatants.ts';

const FRAME_MS = 100;
/** The first frame with a blow. */
const START = 8;
/** If the defenders aren't defeated by this frame, the attackers have lost. */
const LONGEST = 600;
const FIRST_UNIT = 5_000_000;
/** The `type` of units that join during the fight: for a player's helper, and for all others. */
const JOINS = { helper: 2, other: 5 };
/**
 * The frame at which a helper joins, after the announcement of the boss, and the frame of the first blow then. In
 * between she may say something.
 */
const HELP = { comes: 18, start: 24 };
/** The anger that the attackers gain with each blow that they give or take. The next great skill uses full anger up. */
export const ANGER = { side: 1, full: 1000, strike: 20, struck: 30 };

/**
 * One side of a fight: players, whose first one is the leader and brings his goddesses and pet, or monsters.
 * Goddesses who fight alone count as monsters.
 */
export type Party = readonly Combatant[];

export interface Fight {
  readonly playType: number;
  readonly attackers: Party;
  /** The defenders, wave by wave. The attackers keep their wounds. */
  readonly waves: readonly Party[];
  /** The attackers fight one after another: the next one joins when the one before has fallen. */
  readonly relay?: boolean | undefined;
  /** Frames in which nobody strikes after others have joined the fight. */
  readonly pause?: number;
}

interface Member {
  readonly id: number;
  readonly combatant: Combatant;
  /** For a goddess or a pet: the id of its player. 0 for all who can be hit. */
  readonly hostId: number;
  hp: number;
  turn: number;
  /** For members who join later: their turn, from 1 on. 0 or undefined for those who are in the fight. */
  waits?: number;
}

const standing = (side: readonly Member[]): Member[] =>
  side.filter(({ hp, hostId, waits }) => hp > 0 && !hostId && !waits);

const unitIn = ({ id, combatant, hostId, hp }: Member): SceneUnit =>
  unitOf(id, combatant, hostId || combatant.ownerId, hp);

function sideOf(members: readonly Member[]): ReportSide {
  const teams = members.flatMap(({ id, combatant: { person } }): SceneTeam[] => {
    const own = members.filter(({ hostId }) => hostId === id);
    const goddess = own.map((member) => goddessOf(member.id, member.combatant));
    return person ? [{ playerInfo: scenePlayerOf(person), goddess }] : [];
  });
  const [player = null, ...others] = teams;
  return {
    type: player ? 1 : 0,
    player,
    otherPlayers: others.length ? others : null,
    unitInfos: members.map(unitIn),
  };
}

/** Works out all blows until one side is defeated or the time is up. Each side attacks one enemy at a time. */
function roundsOf(
  attackers: readonly Member[],
  defenders: readonly Member[],
  random: () => number,
  mood: { anger: number },
  pause = 0,
): ReportRound[] {
  const rounds: ReportRound[] = [];
  const isOpen = (): boolean => [attackers, defenders].every((side) => standing(side).length);
  /** The members who join next, once nobody of their side stands any more. */
  const successors = (): Member[] =>
    [attackers, defenders].flatMap((side) => {
      const turn = standing(side).length ? 0 : side.find(({ waits }) => waits)?.waits;
      return turn ? side.filter(({ waits }) => waits === turn) : [];
    });
  const none = { addBuffs: null, delBuffs: null };
  const helper = attackers.find(({ waits, hostId }) => waits && hostId);
  if (helper) {
    helper.waits = 0;
    const addUnitInfos = [{ ...unitIn(helper), type: JOINS.helper }];
    rounds.push({ frame: HELP.comes, actions: null, angerInfos: null, addUnitInfos, ...none });
  }
  const start = helper ? HELP.start : START;
  let rest = 0;
  for (let frame = start; frame < LONGEST && (isOpen() || successors().length); frame++) {
    const actions: FightAction[] = [];
    const next = successors();
    for (const member of next) member.waits = 0;
    if (next.length) rest = pause;
    const addUnitInfos = next.length
      ? next.map((member) => ({ ...unitIn(member), type: JOINS.other }))
      : null;
    for (const [side, enemies] of [
      [attackers, defenders],
      [defenders, attackers],
    ] as const) {
      side.forEach((member, place) => {
        const { id, combatant, hp, hostId } = member;
        const since = frame - start - place;
        if (!isOpen() || !hp || member.waits || rest || since < 0) return;
        if (since % Math.round(combatant.gap / FRAME_MS)) return;
        if (hostId && !side[0]!.hp) return;
        // The leader is hit last: the replay is over when he falls.
        const target = standing(enemies).at(enemies[0]!.combatant.person ? -1 : 0)!;
        const blow = blowOf(combatant, target.combatant, ++member.turn, random);
        target.hp = Math.max(0, target.hp - blow.hurt);
        const isGreat = blow.skill !== combatant.skills.at(-1);
        if (side === attackers && isGreat && mood.anger >= ANGER.full) mood.anger = 0;
        else
          mood.anger = Math.min(ANGER.full, mood.anger + (side === attackers ? ANGER.strike : ANGER.struck));
        actions.push(actionOf(id, target.id, blow, target.hp));
        const life = target.hp && Math.min(blow.heals, target.combatant.hp - target.hp);
        if (life <= 0) return;
        target.hp += life;
        actions.push(healingOf(target.id, life, target.hp));
      });
    }
    rest = Math.max(0, rest - 1);
    if (!actions.length && !next.length) continue;
    const angerInfos = [{ teamId: ANGER.side, anger: mood.anger }];
    rounds.push({ frame, actions, angerInfos, addUnitInfos, ...none });
  }
  return rounds;
}

/** Milliseconds from the beginning of a replay to its last blow. */
export const lengthOf = (reports: readonly BattleReport[]): number =>
  reports.reduce((sum, { rounds }) => sum + FRAME_MS * (rounds?.at(-1)?.frame ?? 0), 0);

/** The hit points of all fighters at the end of a wave, by unit id. */
export function hitPointsAfter({ attacker, defender, rounds }: BattleReport): Map<number, number> {
  const units = [attacker, defender].flatMap((side) => side?.unitInfos ?? []);
  const left = new Map(units.map(({ id, hp }) => [id, hp]));
  for (const { actions } of rounds ?? [])
    for (const { skillInfo } of actions ?? [])
      for (const { target, remain } of skillInfo ?? []) left.set(target, remain);
  return left;
}

/** Works a fight out: one report a wave, up to the wave that the attackers lose. */
export function reportsOf(
  { playType, attackers, waves, relay, pause }: Fight,
  id: number,
  random = Math.random,
): BattleReport[] {
  let lastUnit = FIRST_UNIT;
  const join = (combatant: Combatant, hostId = 0): Member => {
    const { person, unitId, left, hp } = combatant;
    return { id: person?.id ?? unitId ?? ++lastUnit, combatant, hostId, hp: left ?? hp, turn: 0 };
  };
  const muster = (party: Party): Member[] => {
    const members = party.map((combatant) => ({ ...join(combatant), waits: combatant.team ?? 0 }));
    const [leader] = members;
    if (!leader) return [];
    const followers = [...companionsOf(leader.combatant), ...petsOf(leader.combatant)];
    const { helper } = leader.combatant;
    return [
      ...members,
      ...followers.map((one) => join(one, leader.id)),
      ...(helper ? [{ ...join(helper, leader.id), waits: 1 }] : []),
    ];
  };

  const own = muster(attackers);
  if (relay) for (const [turn, member] of own.entries()) member.waits = turn;
  const reports: BattleReport[] = [];
  const mood = { anger: 0 };
  for (const wave of waves) {
    const enemies = muster(wave);
    const [attacker, defender] = [own, enemies].map((side) => sideOf(side.filter(({ waits }) => !waits)));
    const sides = { attacker: attacker!, defender: defender! };
    const rounds = roundsOf(own, enemies, random, mood, pause);
    const battleResult = standing(enemies).length ? 1 : 0;
    reports.push({ id, type: playType, battleResult, ...sides, rounds });
    if (battleResult) break;
  }
  return reports;
}
