/*
 * Generates 30 floors for each of two modes, with their waves of enemies, their rewards and the
 * map they are fought on. A floor's row lists the ids of its waves, which point into
 * `portMonster`, and the reward rows are derived from the finished floor rows. Cards and dust come
 * from the tarot content. The sample screens feed made-up progress and ranks to the views.
 */
import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import type { TarotDungeonRow, TarotRewardRow } from '#module/tarotRealm/tables';
import type { Content } from '../Content.ts';
import { scenePlayerOf } from '../scene/combatants.ts';
import { robotsOn } from '../world/robots.ts';
import { mapPoints } from '#art/world/field/map';
import { groupRow, mapRow } from './maps.ts';
import { TAROT_DUST, tarotId } from './tarot.ts';
import { amber } from '../world/colours.ts';

/** Rows of `sysMSG`. */
export const TarotNotice = { closed: 11_351 } as const;

const MODES = [0, 1];
const FLOORS = 30;
export const REALM = 4701;
/** Rows of `portMonster`: five waves of monsters, and a boss for every tenth floor. */
const [PACKS, BOSSES] = [47_001, 47_011];
/**
 * Numbers of the five ordinary packs. They serve both to rotate the waves of a floor and as
 * `monster` in `portMonster`.
 */
const PACK = [1, 2, 3, 4, 5];
const BOSS_ROWS = [701, 702, 703, 704, 705, 706, 707, 708, 709, 710];
/** The cards of the three types and four slots take turns; each third of the floors gives better ones. */
const cardOf = (floor: number): number =>
  tarotId(1 + ((floor - 1) % 3), 1 + ((floor - 1) % 4), 2 + Math.floor((floor - 1) / 12));
/** Waves that give something, and what: a single item each, because the screens have one cell for a wave. */
const tiers = [
  [2, (floor: number) => `${TAROT_DUST}:${10 + 2 * floor}`],
  [4, (floor: number) => `${cardOf(floor)}:1`],
  [6, (floor: number) => `1:${30 + 5 * floor}`],
] as const;

const weaknesses = [`惧怕${amber('强攻')}女神`, `惧怕${amber('守护')}女神`, `惧怕${amber('辅助')}女神`];

/** The type of goddesses whom the enemies of a floor fear. */
export const fearedOn = ({ type, chapter }: Pick<TarotDungeonRow, 'type' | 'chapter'>): number =>
  1 + ((chapter - 1 + type) % weaknesses.length);

/**
 * Floor 5 is 5 in mode 0 and 1005 in mode 1; the factor keeps the modes apart up to floor 999.
 */
const idOf = (type: number, floor: number): number => type * 1000 + floor;

const tarotDungeon = MODES.flatMap((type) =>
  Array.from({ length: FLOORS }, (_, i): TarotDungeonRow => {
    const turn = i % PACK.length;
    // Rotates the packs so that neighbouring floors start with different ones. Floor 3 has turn 2
    // and the order 3, 4, 5, 1, 2, which gives 47003, 47004, 47005, 47001, 47002. The boss 47013
    // follows as the sixth wave, in line with the six waves that the rules promise.
    const packs = [...PACK.slice(turn), ...PACK.slice(0, turn)].map((pack) => PACKS + pack - 1);
    return {
      id: idOf(type, i + 1),
      type,
      chapter: i + 1,
      portMonsterId: [...packs, BOSSES + (i % BOSS_ROWS.length)],
      bossDes: weaknesses[fearedOn({ type, chapter: i + 1 }) - 1]!,
      rolesPower: (type ? 7000 : 9000) * (i + 1),
    };
  }),
);
/**
 * Three rows a floor, numbered by adding a digit to the floor's id. Floor 5 of mode 0 gives 20
 * dust in row 51, card 780212 in row 52 and 55 of item 1 in row 53. Types and slots repeat only
 * after 12 floors, which is also where the quality rises: floor 13 gives 780113.
 */
const tarotReward = tarotDungeon.flatMap(({ id, type, chapter }) =>
  tiers.map(([waveNum, reward], i): TarotRewardRow => ({
    id: id * 10 + i + 1,
    type,
    chapter,
    waveNum,
    reward: reward(chapter),
  })),
);

/** The team stands side by side. */
const { born } = mapPoints(`stars-${REALM}`);
/**
 * The first place is the starting point itself, the others lie 70 to its left and right.
 */
const places = [0, -70, 70].map((x) => ({ x: born.x + x, y: born.y }));
const realm = mapRow(REALM, '塔罗星界', Play.tarot, { ground: 'stars' });
/**
 * Object keys are strings, so the key has to be converted before it can index the points again.
 */
const [set] = Object.keys(realm.points!);

/**
 * The map row is copied with only its first set of points, in which entry 4 becomes the three
 * places; `realm` itself stays as it was. Packs take the ids from 47001 and bosses those from
 * 47011, so more than ten packs would run into the bosses.
 */
export const tables: Content['tables'] = {
  tarotDungeon,
  tarotReward,
  portMonster: [
    ...PACK.map((monster, i) => ({ id: PACKS + i, monster, boss: 0, count: 3, limit: 3 })),
    ...BOSS_ROWS.map((boss, i) => ({ id: BOSSES + i, monster: 0, boss, count: 1, limit: 1 })),
  ],
  map: [{ ...realm, points: { [set!]: { ...realm.points![Number(set)], 4: places } } }],
  portGroup: [groupRow(REALM, Play.tarot, REALM)],
  sysMSG: [{ id: TarotNotice.closed, type: 6, des: '该模式今日未开放' }],
  common: [
    { id: 230, value: '1,3,5,7' },
    { id: 231, value: '2,4,6,7' },
    { id: 234, value: '50' },
  ],
  rule: [
    {
      id: Module.tarotRealm,
      moduleId: Module.tarotRealm,
      desc: `1、塔罗星界由女神独自作战，每层有${amber('6波')}敌人，击败全部敌人即可进入下一层。
2、${amber('单体模式')}中女神依次出战，前一位倒下后由下一位接替；${amber('群体模式')}中女神同时出战，三位同类型的女神可激活出战效果。
3、两种模式在不同的日子开放，层数、阵容与排行各自独立。
4、每种模式每天首次挑战可按波数获得挑战奖励，首次到达指定波数还可领取${amber('首通奖励')}。
5、敌人${amber('惧怕')}的女神在这一层战力更高。`,
    },
  ],
};

export const texts = {
  k_2731: '波数：',
  k_2732: '通过上一层后解锁',
  k_2733: '{0}层{1}波',
  k_2734: '{0}开放',
  k_2742: '该模式今日的挑战奖励已领取，继续挑战只能提升波数，是否继续？',
  k_2743: '出战女神不足{0}位，是否继续挑战？',
  k_2744: '{0}层',
  k_2745: "再击败<font color='#53ff00'>{0}</font>波敌人可领取",
  k_2746: '已达成，可前往领取',
} as const;

const words = { h: 36 };
export const pictures: Content['pictures'] = {
  module_title_260_png: { text: '塔罗星界' },
  btn_fun_260_png: { shows: ['star', 'violet', 'azure'] },
  tlxj_bg_jpg: { place: 'stars', w: 640, h: 1280 },
  tlxj_btn_jl_png: { shows: ['gift', 'violet', 'amber'] },
  tlxj_btn_gz_png: { shows: ['book', 'blue', 'amber'] },
  tlxj_txt_di_png: { text: '第', ...words },
  tlxj_txt_ceng_png: { text: '层', ...words },
  tlxj_txt_bo_png: { text: '波', ...words },
  tlxj_bq_tg_png: { text: '已通关' },
  tlxj_bq_qbtg_png: { text: '全部通关' },
  tlxj_icon_gj_png: { shows: ['swords', 'violet', 'steel'] },
  tlxj_icn_zw_png: { text: '阵亡' },
  sb_bg_sb02_jpg: { place: 'stars', veil: 0.4, w: 500, h: 130 },
  sb_bg_tsns_jpg: { motif: 'goddess', w: 500, h: 130 },
};

const rewards = [
  { bType: 0, id: 2, count: 60_000, extraParam: 0 },
  { bType: 0, id: 1014, count: 12, extraParam: 0 },
];
/**
 * Without `claimed`, each call makes a new empty list, so modes don't share one.
 */
const mode = (type: number, level: number, maxWave: number, claimed: number[] = []) => ({
  type,
  level,
  maxWave,
  rewardBase: 0,
  claimed,
  goddesses: [10, 6, 0],
});
const ranked = robotsOn(1)
  .slice(0, 2)
  .map((person, i) => {
    // The name is set after the spread and so wins over one from the scene player; a missing head
    // or frame becomes 0.
    const { head = 0, headFrame = 0, name } = { ...scenePlayerOf(person), name: person.name };
    return { rankLv: i + 1, playerInfo: { name, head, headFrame }, level: 20 - i, maxWave: 3 };
  });

/**
 * A level of `FLOORS + 1`, here 31, stands for a mode whose floors are all done.
 */
export const openings: Content['openings'] = {
  'TarotRealmView cleared': { before: { n_11350: { modes: [mode(0, FLOORS + 1, 0)] } }, steps: [300] },
  'TarotRealmView first': { steps: [{ n_11350: { modes: [mode(0, 1, 0)] } }, 300] },
  'TarotRealmOutFightView group': { params: [1] },
  'TarotRealmView fight': { steps: [300, 'btnFight', 500, 'btnFight', 5000] },
  TarotRealmFightView: { before: { n_11356: { dungeonId: 5 } } },
  'TarotRealmRankView few': { steps: [{ n_11360: { type: 0, ranks: ranked, own: null } }] },
  'BattleWinView tarot': {
    before: { n_11356: { dungeonId: 5 } },
    params: [undefined, rewards, Play.tarot, 3, true],
  },
  'BattleWinView tarot again': {
    before: { n_11356: { dungeonId: 5 } },
    params: [undefined, [], Play.tarot, 6, true],
  },
  'BattleFailView tarot': { params: [undefined, 0, [], undefined, Play.tarot, true] },
};
