/*
 * Describes a maze of twenty floors that reuse five maps, with its boxes, speed-ups, rewards,
 * items and wording. A floor number is turned into a group id, and the group and its map share
 * that id, so one formula finds both. The places of portals and boxes are read once from the first
 * map and serve for the others as well. Box ids, item ids and floor spacing are constants that the
 * tables, pictures and sample openings share, which keeps them in step.
 */
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import { Compass, type MazeBoxRow, type MazeFloorRow } from '#module/maze/tables';
import { mapPoints } from '#art/world/field/map';
import type { Content } from '../Content.ts';
import { clock, HOUR } from '../world/clock.ts';
import { item } from './item.ts';
import { groupRow, mapRow } from './maps.ts';

/**
 * Should stay a multiple of `GREAT_EVERY`. The reward table has `FLOORS / GREAT_EVERY` rows, and a
 * fraction is cut off: with 22 floors it would still have four rows, the last for floor 20. The
 * pictures of floor names are counted from this number too.
 */
export const FLOORS = 20;
/** Floors take turns on these maps. */
const [FIRST_MAP, MAPS] = [2701, 5];
/**
 * Floors count from 1, hence the subtraction: floor 1 gives 2701, floor 5 gives 2705, floor 6
 * starts again at 2701 and floor 20 ends on 2705. Floor 0 would give 2700, for which there is no
 * row.
 */
export const groupOfFloor = (floor: number): number => FIRST_MAP + ((floor - 1) % MAPS);

/** The positions of the three portals, a small box, and the great one behind the last portal. */
const { monsters, boss, door, born } = mapPoints(`maze-${FIRST_MAP}`);
/**
 * The assertion isn't checked at run time: the picture of the first map has to offer at least
 * three monster points. Without the second one, `beside` would throw while the tables are built;
 * without the third, `box` would quietly be undefined.
 */
const [west, east, far] = monsters as [
  { x: number; y: number },
  { x: number; y: number },
  { x: number; y: number },
];
/**
 * The order of `doors` matters, because the guards' points are made from this list and keep its
 * indexes. The third portal takes the map's boss point, and the great box takes its door point.
 */
export const PLACES = { doors: [west, east, boss], box: far, greatBox: door } as const;
/**
 * Shifts a point by 100 and 30, so a portal at 400, 300 has its guard at 500, 330. The result is a
 * new object and the portal's own point stays as it was.
 */
const beside = ({ x, y }: { x: number; y: number }) => ({ x: x + 100, y: y + 30 });

/** Boxes by their rows; the great ones stand on every fifth floor. */
export const BoxId = { wood: 1, silver: 2, great: 3 } as const;
/**
 * In the order of `BoxId`, but counted from 0: the item of box 3 is at index 2. As a constant
 * tuple, an index yields a definite number.
 */
const boxItems = [27_013, 27_014, 27_015] as const;
/**
 * Also the step between reward rows, whose ids are therefore 5, 10, 15 and 20.
 */
export const GREAT_EVERY = 5;

/**
 * A price is a list of key and value pairs, here with the single key 1, which the costs of boxes
 * and speed-ups use as well.
 */
const diamonds = (value: number) => [{ key: 1, value }];
/** Rows of `sysMSG`. */
export const MazeNotice = {
  closed: 27_101,
  wait: 27_102,
  lost: 27_103,
  way: 27_104,
  first: 27_105,
  noTarget: 27_106,
  won: 27_107,
  over: 27_108,
} as const;

/**
 * A box needs three things that agree: its `BoxId`, its item id and the item's row further down.
 * The great box has an empty cost and type 2, unlike the other two. Floor rewards grow with the
 * row: the second one is for floor 10 and reads "1:100,1102:2,2:200000".
 */
export const tables: Content['tables'] = {
  mazeBox: [
    {
      id: BoxId.wood,
      itemId: boxItems[0],
      type: 1,
      cost: costs('1:10,1:20,1:40'),
      rewardPool: costs('2:20000,1003:10,1014:2,1008:2'),
    },
    {
      id: BoxId.silver,
      itemId: boxItems[1],
      type: 1,
      cost: costs('1:20,1:40,1:80'),
      rewardPool: costs('1:20,1009:2,1102:1,1110:1'),
    },
    {
      id: BoxId.great,
      itemId: boxItems[2],
      type: 2,
      cost: [],
      rewardPool: costs('1:50,1028:3,1103:1,1004:1'),
    },
  ] satisfies MazeBoxRow[],
  mazeBuff: [
    { id: 1, speedAdd: 30, cost: { key: 1, value: 20 }, duration: 5 },
    { id: 2, speedAdd: 60, cost: { key: 1, value: 50 }, duration: 5 },
  ],
  mazeFloor: Array.from({ length: FLOORS / GREAT_EVERY }, (_, i): MazeFloorRow => ({
    id: (i + 1) * GREAT_EVERY,
    reward: costs(`1:${50 * (i + 1)},1102:${i + 1},2:${100_000 * (i + 1)}`),
  })),
  item: [
    item(Compass.exit, '寻路指南针', 'key', 3, '在迷宫探险中使用，指出通往上层的传送门', {
      icon: 'itemIcon_27011',
      access: '205',
      price: diamonds(15),
    }),
    item(Compass.box, '寻宝指南针', 'key', 4, '在迷宫探险中使用，指出宝箱的位置', {
      icon: 'itemIcon_27012',
      access: '205',
      price: diamonds(10),
    }),
    item(boxItems[0], '迷宫木箱', 'chest', 3, '散落在迷宫各处的宝箱，首次开启免费'),
    item(boxItems[1], '迷宫银箱', 'chest', 4, '迷宫深处的宝箱，首次开启免费'),
    item(boxItems[2], '守卫的宝藏', 'chest', 5, '由本层守卫封印，击败守卫后可以开启'),
  ],
  map: Array.from({ length: MAPS }, (_, i) => {
    // Runs from 2701 to 2705, the same range that `groupOfFloor` yields and `portGroup` uses
    // below.
    const id = FIRST_MAP + i;
    // The points are replaced after the row is built, because a `points` passed to `mapRow` would
    // displace the whole set. This way lists 1 and 6 remain those of the map's own picture, while
    // the entrance and the guards come from the first map. The outer key 1 is the number of the
    // set that `groupRow` refers to.
    const row = mapRow(id, '迷宫探险', Play.maze, { ground: 'maze' });
    // A guard stands beside the portal that the hero has come to.
    return { ...row, points: { 1: { ...row.points?.[1], 4: [born], 7: PLACES.doors.map(beside) } } };
  }),
  portGroup: Array.from({ length: MAPS }, (_, i) => groupRow(FIRST_MAP + i, Play.maze, FIRST_MAP + i)),
  common: [{ id: 2302, value: '3:2' }],
  sysMSG: [
    { id: 4204, type: 1, des: '确定要离开迷宫吗？\n离开后{0}秒内无法再次进入' },
    { id: MazeNotice.closed, type: 6, des: '迷宫尚未开启' },
    { id: MazeNotice.wait, type: 6, des: '{0}秒后可再次进入迷宫' },
    { id: MazeNotice.lost, type: 6, des: '未能击败守卫，提升实力后再来挑战吧' },
    { id: MazeNotice.way, type: 1, des: '我在迷宫第{0}层找到了出路，就在{1}！' },
    { id: MazeNotice.first, type: 1, des: "<font color='#ffb739'>{0}</font>率先抵达迷宫终点，赢得了大奖！" },
    { id: MazeNotice.over, type: 6, des: '迷宫探险已结束，期待下次再来' },
    { id: MazeNotice.won, type: 6, des: '守卫已被击败，通往上层的捷径开启了' },
    { id: MazeNotice.noTarget, type: 6, des: '指南针没有反应，这里没有它要找的东西' },
  ],
};

/**
 * In `k_1558` the first argument is a colour and the second the minutes. The wording of
 * `mazePrivilege` and `k_1558` repeats rules in prose, so a change of those rules has to be made
 * here as well.
 */
export const texts = {
  k_1082: '免费开启',
  k_1083: '再次开启',
  k_1556: '当前移动速度提升{0}%',
  k_1557: '提速',
  k_1558: "购买加速效果，可在玩法内提升对应的移动速度,持续时间<font color='{0}'>{1}分钟</font>",
  mazeBack: '通往下层',
  mazeEast: '东之门',
  mazeFloorName: '第{0}层',
  mazeGuarded: '守卫之门',
  mazeNorth: '北之门',
  mazeOn: '通往上层',
  mazeOnlyThere: '只能在迷宫探险中使用',
  mazeOpen: '捷径',
  mazeOpensAt: '抵达第{0}层可开启',
  mazePrivilege: 'VIP{0}以上的勇者，每日首次进入迷宫时\n可获得{1}个寻路指南针',
  mazePublish: '是否将第{0}层的出路告诉其他勇者？',
  mazeUnknown: '还没有找到通往上层的传送门',
  mazeWest: '西之门',
} as const;

/**
 * The two compass pictures must match the `icon` names of the items above, with _png added. In the
 * box pictures the first number is the kind and the second is 1 for closed, 2 for open. Floor
 * names are generated from index 0, so the first is hxmz_txt_1_png with 第1层.
 */
export const pictures: Content['pictures'] = {
  itemIcon_27011_png: { shows: ['compass', 'blue', 'azure'] },
  itemIcon_27012_png: { shows: ['compass', 'amber', 'gold'] },
  hxmz_bg_ns_png: { thing: 'goddess', number: 8 },
  hxmz_txt_hxmz_png: { text: '迷宫探险' },
  hxmz_txt_gjdd_png: { text: '深入迷宫，寻找宝藏' },
  hxmz_title_gmdj_png: { text: '购买道具' },
  mgtq_title_viptq_png: { text: '迷宫特权' },
  mgtq_icn_tq_png: { shows: ['crown', 'amber', 'gold'] },
  hxmz_btn_dk_png: { thing: 'frame', number: 1, w: 80, h: 80 },
  hxmz_btn_jl_png: { shows: ['gift', 'red', 'ruby'] },
  hxmz_btn_js_png: { shows: ['boot', 'green', 'green'] },
  hxmz_btn_lx_png: { shows: ['letter', 'amber', 'gold'] },
  hxmz_icn_bx_1_1_png: { shows: ['chest', 'amber', 'gold'] },
  hxmz_icn_bx_1_2_png: { shows: ['chestOpen', 'amber', 'gold'] },
  hxmz_icn_bx_2_1_png: { shows: ['chest', 'violet', 'gold'] },
  hxmz_icn_bx_2_2_png: { shows: ['chestOpen', 'violet', 'gold'] },
  ...Object.fromEntries(
    Array.from({ length: FLOORS }, (_, i) => [`hxmz_txt_${i + 1}_png`, { text: `第${i + 1}层` }]),
  ),
};

/**
 * An ordinary box and a great one in different states, both still unopened with a `pickNum` of 0.
 */
const boxes = [
  { index: 1, id: BoxId.wood, pickNum: 0, x: 0, y: 0, state: 1 },
  { index: 2, id: BoxId.great, pickNum: 0, x: 0, y: 0, state: 0 },
];
/**
 * Floor 5 is the first that has a great box, so both kinds can appear in this one message.
 */
const floor = { floor: 5, isFloor: 0, best: 5, doors: null, boxes };
/**
 * The variant "again" copies the floor and its first box to set `pickNum` to 2; changing the
 * shared objects instead would alter the other openings. The running speed-up refers to the first
 * row of `mazeBuff` and ends an hour after the clock's present, so it is still active when the
 * view opens.
 */
export const openings: Content['openings'] = {
  MazeBoxView: [{ id: boxItems[0] }],
  'MazeBoxView again': {
    params: [{ id: boxItems[0] }],
    before: { n_7702: { ...floor, boxes: [{ ...boxes[0]!, pickNum: 2 }] } },
  },
  'MazeBoxView great': {
    params: [{ id: boxItems[2] }, [{ bType: 0, id: 1, count: 50, extraParam: 0 }]],
    before: { n_7702: floor },
  },
  MazeFightView: { before: { n_7702: floor } },
  MazeBuyView: [{ id: Compass.exit }],
  MazeRewardView: { before: { n_7702: floor } },
  MazeLXView: { before: { n_7702: floor } },
  'MazeSpeedView running': { before: { n_7714: { buffId: 1, endTime: clock.now + HOUR } } },
};
