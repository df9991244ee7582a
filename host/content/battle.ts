/*
 * Describes the basic fighting skills as rows of one shape and prepares sample fighters for the
 * views. `skill` builds a row from an id, a name and a `Strike`, and the small helpers after it
 * supply the usual parts of a strike. The rows of heroes and goddesses are exported for other
 * content to use and extend, while those of the monsters go into the `skill` table at the end.
 */
import { Play } from '#core/play/playTypes';
import type { FightSkillRow } from '#battle/skill/rows';
import type { Content } from '../Content.ts';
import { combatantOf } from '../scene/combatants.ts';
import { reportsOf } from '../scene/reports.ts';
import { robotsOn } from '../world/robots.ts';
import { EffectId } from './effects.ts';

// The skills with which heroes, goddesses and monsters fight, at level 1. The features that teach a skill add its
// other levels and its texts.

type Strike = Omit<FightSkillRow, 'id' | 'skillId' | 'skillLevel' | 'name'>;

/**
 * The row id holds skill and level: skill 1001 at level 1 becomes 100101. `Strike` leaves out the
 * first four fields, so a strike isn't meant to replace them although it is spread last.
 */
const skill = (skillId: number, name: string, strike: Strike): FightSkillRow => ({
  id: skillId * 100 + 1,
  skillId,
  skillLevel: 1,
  name,
  ...strike,
});

/** The speed of missiles, in pixels a second. */
const FLIGHT = 800;
const { hero, monster, boss } = EffectId;
const one = (key: string, value: number) => [{ key, value }];
/**
 * Repeats one effect under three keys, so the hero's plain slash has it for `act0`, `act1` and
 * `act2` alike.
 */
const blade = (value: number) => ['act0', 'act1', 'act2'].map((key) => ({ key, value }));

const melee = { distance: 44, targetNumber: 1 } as const;
const thrown = { distance: 230, targetNumber: 1, flySpeed: FLIGHT } as const;
/**
 * An area strike on up to 6 targets. Spread it first, because fields written after it win: 冲锋 sets
 * `targetNumber` back to 1 that way.
 */
const around = (radius: number): Strike => ({ aoeParam: `1,${radius}`, targetNumber: 6 });

/** The first level of what the hero casts; the file of his skills adds the others. */
export const heroes = [
  skill(1000, '斩击', {
    effect: blade(hero.slash),
    distance: 44,
    aoeParam: '2,150,90',
    aoeCenter: 1,
    targetNumber: 3,
  }),
  skill(1001, '烈焰斩', {
    ...around(130),
    effect: one('act2', hero.flameBlade),
    distance: 60,
    cd: 6500,
    hurtRate: 17_000,
    segNum: '2,260',
    beatBack: 64,
    shake: 1,
  }),
  skill(1002, '曙光剑气', {
    aoeParam: '3,300,110',
    aoeCenter: 1,
    targetNumber: 6,
    effect: one('act1', hero.lightBlade),
    distance: 130,
    cd: 9000,
    hurtRate: 15_000,
    hitTime: 320,
    segNum: '2,150',
  }),
  skill(1003, '冲锋', {
    ...around(128),
    targetNumber: 1,
    effect: one('act0', hero.charge),
    distance: 240,
    cd: 12_000,
    hurtRate: 14_000,
    hitTime: 100,
    flySpeed: 833,
  }),
  skill(1004, '雷霆万钧', {
    ...around(170),
    effect: one('act', hero.thunder),
    distance: 150,
    cd: 14_000,
    hurtRate: 24_000,
    segNum: '2,420',
    shake: 2,
  }),
];

/** For each goddess: whether she attacks from afar, and when her great skill lands (in ms) and with which blows. */
const goddesses: readonly (readonly [
  id: number,
  name: string,
  thrown: boolean,
  lands: number,
  blows: string,
])[] = [
  [1, '炎羽', true, 1000, '1'],
  [2, '叶舞', false, 700, '2,200'],
  [3, '花愿', true, 600, '1'],
  [4, '雷音', true, 430, '3,280'],
  [5, '曦光', true, 950, '1'],
  [6, '月华', false, 250, '4,350'],
  [7, '霜华', true, 800, '3,300'],
  [8, '青岚', false, 900, '1'],
  [9, '电光', true, 800, '1'],
  [10, '晨辉', true, 500, '1'],
  [11, '夜曲', true, 530, '2,250'],
  [12, '绯炎', false, 700, '3,220'],
];
/** The first level of the goddesses' skills. Their own content file adds the other levels. */
export const companions = goddesses.flatMap(([id, name, throws, hitTime, segNum]) => {
  // The id of the goddess selects her effects and both of her skill ids: goddess 3 has skills 6103
  // and 6203.
  const { attack, skill: great } = EffectId.goddess(id);
  // `throws` sets the reach of both skills: 230 and 240 from afar, 44 and 60 up close. The great
  // skill's `cd` grows by 700 with each id, from 9700 for goddess 1 to 17400 for goddess 12.
  return [
    skill(6100 + id, `${name}击`, { ...(throws ? thrown : melee), effect: one('act0', attack), cd: 900 }),
    skill(6200 + id, `${name}之怒`, {
      ...around(150),
      effect: one('act', great),
      distance: throws ? 240 : 60,
      cd: 9000 + id * 700,
      hurtRate: 26_000,
      hitTime,
      segNum,
      type: 1,
      priority: 2,
    }),
  ];
});

/** Monsters strike more slowly than heroes and goddesses. */
const slow = { cd: 1800 } as const;
/**
 * The monster rows in bodies.ts and boss.ts name these skills by number, so an id can't change
 * here alone. There, 2001 to 2004 go to common monsters and 2011 to 2013 to the strong ones. In 毒刺
 * and 火球 the later `distance` of 170 replaces the 230 from `thrown`.
 */
const monsters = [
  skill(2001, '撕咬', { ...melee, ...slow, effect: one('act0', monster.claw) }),
  skill(2002, '毒刺', { ...thrown, ...slow, distance: 170, effect: one('act0', monster.spit) }),
  skill(2003, '火球', { ...thrown, ...slow, distance: 170, effect: one('act0', monster.ember) }),
  skill(2004, '幽咒', { ...slow, distance: 150, targetNumber: 1, effect: one('act0', monster.curse) }),
  skill(2011, '震地', { ...around(150), distance: 80, cd: 1500, effect: one('act0', boss.quake) }),
  skill(2012, '烈焰雨', {
    ...around(180),
    distance: 260,
    cd: 7000,
    hurtRate: 16_000,
    hitTime: 830,
    effect: one('act', boss.flames),
  }),
  skill(2013, '雷暴', {
    ...around(260),
    distance: 260,
    cd: 12_000,
    hurtRate: 20_000,
    hitTime: 700,
    effect: one('act', boss.storm),
  }),
];

export const texts = {
  playInterrupted: '网络曾中断，您已离开刚才的玩法',
  k_1831: '{0}（{1}%）',
  k_1860: '其他单位',
  k_2688: '怒气 {0}',
} as const satisfies Content['texts'];

const look = { bodyResId: 1, weaponResId: 102, wingResId: 0 };
const fighter = { sex: 0, name: '剑起苍澜', combat: 1_283_400, hp: 52_000, maxHp: 52_000, look };
/**
 * `look` is spread again because a new object with the body alone would drop the weapon and the
 * wing.
 */
const rival = { ...fighter, sex: 1, name: '月见草', combat: 996_000, look: { ...look, bodyResId: 4 } };
/**
 * `robotsOn(1)` must yield at least four robots. The `!` merely satisfies the compiler and checks
 * nothing at run time.
 */
const striker = combatantOf(robotsOn(1)[3]!);
/**
 * A monster made from the same combatant, so the two are close in strength. `person: undefined`
 * has to be written out to clear the value that the spread brings in; the foe fights with 震地 alone
 * and has twice the hp.
 */
const foe = {
  ...striker,
  name: '',
  person: undefined,
  rowId: 6,
  skills: [2011],
  gap: 1900,
  hp: 2 * striker.hp,
};
/**
 * The last argument of `reportsOf` returns 0.5 at each call instead of a random number, so it
 * brings no chance into the sample report. The fight has a single wave with one foe.
 */
export const openings: Content['openings'] = {
  SkipBattleVSView: [fighter, rival, 0, 0, 0],
  BattlePropView: [
    reportsOf({ playType: Play.stageBoss, attackers: [striker], waves: [[foe]] }, 1, () => 0.5),
  ],
};

export const tables: Content['tables'] = { skill: monsters };
