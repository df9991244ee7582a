/*
 * Lays out a tower of 100 floors in ten chapters, along with its map, turntable prizes, messages
 * and texts. The chapter rows are computed from the chapter's index, which sets their floors,
 * guardians and growing rewards. All fights share one map, whose walkable cells are worked out
 * from an ellipse.
 */
import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import type { PortMonsterRow } from '#module/stage/tables';
import type { PortTowerRow, TowerReward } from '#module/tower/tables';
import type { LotteryRow } from '#module/treasureHunt/tables';
import { costs } from '#core/items/costs';
import type { Content } from '../Content.ts';
import { clock, HOUR } from '../world/clock.ts';
import { groupRow, mapRow } from './maps.ts';
import { runeId } from './rune.ts';

/**
 * Their product is the number of floors, and the opening for the top of the tower spells it out as
 * 100.
 */
const [CHAPTERS, FLOORS] = [10, 10];
/**
 * How many guardians a chapter row lists, out of the ten that exist.
 */
const GUARDIANS = 5;
/**
 * Guardian rows run from here to 10810, and chapters refer to them by id. The lottery rows start
 * at the same number, but in a table of their own.
 */
const FIRST_GUARDIAN = 10_801;
const FIRST_BOSS = 701;
export const TOWER_MAP = 1001;

// ---- the lift on which everybody fights ----

const NODE = 64;
/**
 * In pixels. The height is exactly 20 cells of 64; the width is 15.6 cells and gets rounded up to
 * 16, so the last column reaches past the edge.
 */
const SIZE = { width: 1000, height: 1280 };
/**
 * Centre and radii of an ellipse that spans x from 110 to 890 and y from 599 to 1159, well inside
 * the map.
 */
const LIFT = { x: 500, y: 879, rx: 390, ry: 280 };
/**
 * The usual ellipse equation: the sum is 1 on the rim and less within, so the rim itself counts as
 * lift.
 */
const isOnLift = (x: number, y: number): boolean =>
  ((x - LIFT.x) / LIFT.rx) ** 2 + ((y - LIFT.y) / LIFT.ry) ** 2 <= 1;
/**
 * One string per row of cells, with a dot for walkable and a hash for blocked. A cell is judged by
 * its centre, so one that the rim cuts is open only if its middle lies on the lift.
 */
const walk = Array.from({ length: SIZE.height / NODE }, (_, row) =>
  Array.from({ length: Math.ceil(SIZE.width / NODE) }, (__, col) =>
    isOnLift((col + 0.5) * NODE, (row + 0.5) * NODE) ? '.' : '#',
  ).join(''),
);
/**
 * This and the entrance must stay on walkable cells. Both share the lift's x and lie above and
 * below its centre, at about 0.25 and 0.42 in the ellipse equation.
 */
const boss = { x: 500, y: 740 };
const entrance = { x: 500, y: 1060 };

/** Two rounds of the turntable, which take turns. */
const prizes = [
  [
    '1:100',
    '1017:20',
    `${runeId(2, 2)}:1`,
    '1015:5',
    `${runeId(3, 2)}:1`,
    '1102:2',
    `${runeId(4, 2)}:1`,
    '1231:3',
  ],
  [
    '1:200',
    '1017:30',
    `${runeId(5, 3)}:1`,
    '1015:8',
    `${runeId(6, 3)}:1`,
    '1103:1',
    `${runeId(7, 3)}:1`,
    '1231:5',
  ],
];
/**
 * The type of all sixteen lottery rows. They carry no round, so it shows in their order alone: the
 * first eight ids are one round and the next eight the other.
 */
export const TURNTABLE = 108;
/** Rows of `sysMSG`. */
export const TowerRefusal = { noSpin: 27_001, noDiamonds: 27_002, noCheer: 27_003 } as const;

export const tables: Content['tables'] = {
  portTower: Array.from({ length: CHAPTERS }, (_, i): PortTowerRow => {
    // Floors count from 1, so the third chapter covers 21 to 30. The guardians wrap round after
    // the tenth: the eighth chapter lists 10808, 10809, 10810, 10801 and 10802, which all have
    // rows in portMonster.
    const first = i * FLOORS + 1;
    return {
      id: i + 1,
      levels: [first, first + FLOORS - 1],
      port: first,
      monsterIds: Array.from({ length: GUARDIANS }, (__, n) => FIRST_GUARDIAN + ((i + n) % FLOORS)),
      reward: costs<TowerReward>(
        `${runeId(1 + i, i < 4 ? 2 : 3)}:1,1017:${5 + i},2:${10_000 * (i + 1)},1015:${1 + (i >> 1)}`,
      ),
      dailyReward: costs<TowerReward>(`1017:${20 + 10 * i},1231:${1 + i},1015:${4 + 2 * i},1:${20 + 5 * i}`),
    };
  }),
  portMonster: Array.from({ length: FLOORS }, (_, i): PortMonsterRow => ({
    id: FIRST_GUARDIAN + i,
    monster: 0,
    boss: FIRST_BOSS + i,
    count: 1,
    limit: 1,
    refresh: 0,
  })),
  map: [
    mapRow(TOWER_MAP, '符文之塔', Play.tower, {
      ground: 'tower',
      ...SIZE,
      walk,
      points: { 1: { 1: [boss], 4: [entrance], 6: [boss], 7: [entrance] } },
    }),
  ],
  portGroup: [groupRow(TOWER_MAP, Play.tower, TOWER_MAP)],
  lottery: prizes.flat().map((itemId, i): LotteryRow => ({ id: 10_801 + i, type: TURNTABLE, itemId })),
  common: [
    { id: 1001, value: '1:50' },
    { id: 1004, value: '45' },
    { id: 1005, value: '1001:2' },
    { id: 1006, value: '1:20' },
  ],
  sysMSG: [
    { id: TowerRefusal.noSpin, type: 6, des: '抽奖次数不足，通关更高层数可获得' },
    { id: TowerRefusal.noDiamonds, type: 6, des: '钻石不足' },
    { id: TowerRefusal.noCheer, type: 6, des: '今日助威次数已用完' },
  ],
  rule: [
    {
      id: Module.runeTower,
      moduleId: Module.runeTower,
      desc: `1、在限定时间内击败守层首领即可进入下一层。
2、达到指定层数可以开启新的<font color='#fce09d'>符文槽</font>。
3、每通关一层可获得1次转盘抽奖机会。
4、助威可以提升在符文之塔中的攻击力，效果每日5点重置。`,
    },
  ],
};

/**
 * k_1186 and k_1187 are the two halves of one sentence, with the number of the slot between them.
 * The daily reset at 5 in k_1453 is also stated in the rule above, so both have to change
 * together.
 */
export const texts = {
  k_1178: '助威',
  k_1181: '符文槽',
  k_1182: '剩余时间：{0}',
  k_1184: '剩余次数：{0}',
  k_1185: '前往符文',
  k_1186: '开启第',
  k_1187: '个符文槽',
  k_1189: '可领取',
  k_1190: '今日奖励已领取',
  k_1221: '{0} {1}',
  k_1449: '{0}{1}',
  k_1450: '当前助威效果：',
  k_1451: '{0}{1}',
  k_1452: '今日剩余助威次数：',
  k_1453: '每次助威可增加10%攻击，效果可积累\n助威提升效果仅在符文之塔有效，每日5点重置助威效果',
  k_1646: '未解锁',
  k_2465: '{0}层解锁',
  k_2466: '已解锁',
  towerCheer: '攻击力+{0}%',
  towerNoCheer: '今日助威次数已用完',
} as const;

export const pictures: Content['pictures'] = {
  btn_fun_108_png: { shows: ['tower', 'violet', 'violet'] },
  module_title_108_png: { text: '符文之塔' },
  wjzt_bg_jpg: { place: 'tower' },
  wjzt_bg_01_png: { building: 'storey', w: 330, h: 172 },
  wjzt_bg_04_png: { building: 'fort', w: 358, h: 300 },
  wjzt_bg_006_png: { building: 'fort', w: 358, h: 300 },
  wjzt_icn_jt_png: { w: 46, h: 36 },
  wjzt_btn_zp_png: { shows: ['orb', 'violet', 'violet'] },
  wjzt_btn_ph_png: { shows: ['trophy', 'blue', 'amber'] },
  wjzt_btn_zw_png: { shows: ['flag', 'red', 'ruby'] },
  wjzt_icn_cw_png: { thing: 'rune' },
  wjzt_panel_02_png: { thing: 'rune' },
  wjzt_title_zp_png: { text: '幸运转盘' },
  tgph_title_tgph_png: { text: '通关排行' },
  wjzt_bg_zw_jpg: { place: 'battlefield', veil: 0.5, w: 500, h: 130 },
  zw_txt_yszw_png: { text: '药水助威' },
  zw_txt_zszw_png: { text: '钻石助威' },
};

const begun = { bossId: 1, portId: 43, endTime: 0 };
/**
 * The empty ranking takes its refresh time from the clock plus an hour, so that it lies ahead
 * whatever the clock is set to.
 */
export const openings: Content['openings'] = {
  TowerView: { steps: [300] },
  'TowerView first': { steps: [{ n_2706: { curLvl: 0, kstz: 1 }, n_2741: { status: 0 } }, 300] },
  'TowerView second': { steps: [{ n_2706: { curLvl: 1, kstz: 2 }, n_2741: { status: 2 } }, 300] },
  'TowerView fight': { steps: [300, 'btnFight', 3000] },
  'TowerView top': { steps: [{ n_2706: { curLvl: 100, kstz: 101 }, n_2741: { status: 2 } }, 300] },
  TowerTurnView: { steps: [300] },
  'TowerTurnView spun': { steps: [300, 'btnTurn', 3600] },
  'TowerGetView claimed': { before: { n_2741: { status: 2 } } },
  'TowerRankView empty': {
    steps: [{ n_2903: { type: 8, entries: null, myRank: 0, myValue: 0, refreshTime: clock.now + HOUR } }],
  },
  TowerFightView: { before: { n_2710: begun } },
  TowerAlertRuneView: [4],
};
