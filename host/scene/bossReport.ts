/*
 * Plays out a whole fight between a player with his goddesses and a boss, and returns it as a
 * finished report. Time runs in frames: in each one, whoever is due strikes, and `left` tracks the
 * life of the hero and the boss, the only two who can be hit. The fight stops when either has no
 * life left or the frames run out.
 */
import type { BattleReport, ReportRound } from '#protocol/battle';
import type { FightAction, SceneGoddess, ScenePlayer, SceneUnit } from '#protocol/scene';

/** Frames of a tenth of a second. */
const START = 8;
const GAP = { hero: 8, goddess: 14, boss: 19 };
const LONGEST = 400;
const HERO_SKILLS = [1000, 1000, 1001, 1000, 1000, 1002, 1000, 1004];
const BOSS_SKILLS = [2011, 2012, 2011, 2013];
const ODDS = 0.15;
const COMPANIONS = 5_000_000;
const BOSS = 6_000_000;

interface Fighter {
  readonly unit: SceneUnit;
  readonly gap: number;
  readonly strength: number;
  readonly skills: readonly number[];
  turn: number;
}

const unitOf = (id: number, hp: number, ownerId = 0, hostId = 0): SceneUnit => ({
  id,
  hp,
  maxHp: hp,
  hostId,
  ownerId,
  type: 0,
});

/** How strong somebody is at a level. */
const powerAt = (level: number): number => 1 + level ** 1.4 / 9;

/** A player's fight with a boss, blow by blow until one of them is down. */
export function bossReport(
  hero: ScenePlayer,
  team: readonly number[],
  monsterId: number,
  id: number,
  random: () => number = Math.random,
  bossLevel = hero.level,
): BattleReport {
  // At level 1 this is 1 + 1/9, so the hero begins with 2000 hit points, and a boss of the same
  // level with 4000.
  const power = powerAt(hero.level);
  const bossPower = powerAt(bossLevel);
  const me: Fighter = {
    unit: unitOf(hero.playerId, Math.round(1800 * power)),
    gap: GAP.hero,
    strength: 130 * power,
    skills: HERO_SKILLS,
    turn: 0,
  };
  const goddesses = team.map((goddessId, i): Fighter => {
    const { unit, ...fighter } = { ...me, unit: unitOf(COMPANIONS + i, 1, goddessId, hero.playerId) };
    const { attack, skill } = { attack: 6100 + goddessId, skill: 6200 + goddessId };
    // Each further goddess waits a frame longer: the first strikes in frames 8, 22 and 36, the
    // second in 8, 23 and 38.
    return { ...fighter, unit, gap: GAP.goddess + i, strength: 80 * power, skills: [attack, attack, skill] };
  });
  const boss: Fighter = {
    unit: unitOf(BOSS, Math.round(3600 * bossPower), monsterId),
    gap: GAP.boss,
    strength: 95 * bossPower,
    skills: BOSS_SKILLS,
    turn: 0,
  };
  const left = new Map([me, boss].map(({ unit }) => [unit.id, unit.hp]));
  const units = [me, ...goddesses, boss].map(({ unit }) => ({ ...unit }));

  const rounds: ReportRound[] = [];
  const isOpen = (): boolean => [...left.values()].every((hp) => hp > 0);
  for (let frame = START; frame < LONGEST && isOpen(); frame++) {
    const actions: FightAction[] = [];
    for (const fighter of [me, ...goddesses, boss]) {
      // All are due in frame 8. The order within a frame counts: a boss who falls to the hero's
      // blow doesn't strike back.
      if (!isOpen() || (frame - START) % fighter.gap) continue;
      const target = (fighter === boss ? me : boss).unit.id;
      const skill = fighter.skills[fighter.turn++ % fighter.skills.length]!;
      // `turn` has just been raised, so this holds for blows 3, 6 and 9.
      const isGreat = fighter.turn % 3 === 0;
      const critical = random() < ODDS;
      const factor = (isGreat ? 1.8 : 1) * (critical ? 1.7 : 1) * (0.9 + 0.2 * random());
      const hurt = -Math.round(fighter.strength * factor);
      // Life stops at 0, while `hurt` keeps the full damage of the blow.
      const remain = Math.max(0, left.get(target)! + hurt);
      left.set(target, remain);
      const hit = { target, type: critical ? 3 : 1, hurt, attributeHurt: 0, remain, state: critical ? 8 : 0 };
      const cast = { actor: fighter.unit.id, type: 0, skill, skillLevel: 1, passive: 0, passiveLevel: 0 };
      actions.push({ ...cast, skillInfo: [hit] });
    }
    const none = { angerInfos: null, addUnitInfos: null, addBuffs: null, delBuffs: null };
    if (actions.length) rounds.push({ frame, actions, ...none });
  }

  // The ids must match those of the goddesses' units above.
  const entries = team.map((goddessId, i): SceneGoddess => ({
    id: COMPANIONS + i,
    type: 0,
    isAssistGod: 0,
    goddessId,
    name: '',
    level: 1,
    wearSkin: 0,
  }));
  // If the frames run out with both standing, the result is 1, as when the hero falls. The slices
  // need the boss to be last in `units`.
  return {
    id,
    type: 4,
    battleResult: left.get(BOSS) ? 1 : 0,
    attacker: {
      type: 1,
      player: { playerInfo: hero, goddess: entries },
      otherPlayers: null,
      unitInfos: units.slice(0, -1),
    },
    defender: { type: 0, player: null, otherPlayers: null, unitInfos: units.slice(-1) },
    rounds,
  };
}
