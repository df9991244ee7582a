/*
 * Builds the data of the couple's house: furniture, housekeepers, levels, the map, the opening
 * tasks and the talk of the guide. Furniture comes from crossing the list of types with the list
 * of styles, and the footprints that block the way are worked out from the same types.
 * Housekeepers share the `marriageHome` table with the furniture and are told apart by `style` 2.
 * Positions in the lists become ids and picture names, so new types or styles belong at the end.
 */
import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import type { TaskFunctionRow } from '#core/conditions/ModuleTaskModel';
import { costs } from '#core/items/costs';
import type { FootprintRow, HomeLevelRow, HomeRow, KeeperLevelRow } from '#module/house/WedRoomModel';
import type { NpcRow } from '#scene/unit/rows';
import type { Content, Messages } from '../Content.ts';
import { robotsOn } from '../world/robots.ts';
import { item } from './item.ts';
import { groupRow, mapRow } from './maps.ts';

/**
 * Furniture, housekeepers and the first opening task are all reckoned in this item. The boss
 * rewards in `houseBoss.ts` write its number, and that of the snack, out as plain digits, so a
 * change here must be repeated there.
 */
export const MONEY = 1209;
/** The item that upgrades housekeepers. */
export const SNACK = 1212;
/** The item that gives the large bed of the finest style. */
export const BED_VOUCHER = 1508;
/**
 * Equal by coincidence of numbering: the first is used for the module and its rule, the second for
 * a row of `npc`.
 */
const [HOUSE, GUIDE] = [91, 91];
/**
 * Side of a map square in pixels; footprints are given in these squares.
 */
const NODE = 64;

/** Rows of `sysMSG` with messages of the server. */
export const HouseNotice = { closed: 109_101, unknown: 109_102 } as const;
/** The furniture of a new house. The first three pieces belong to the ceremony. */
export const FIRST_PIECES = [101, 102, 107, 108, 111];

// ---- furniture ----

/** A piece of each type: its name, its size, and the middle of its foot in each slot. */
const types: readonly (readonly [
  name: string,
  w: number,
  h: number,
  ...feet: (readonly [x: number, y: number])[],
])[] = [
  ['大床', 190, 170, [1010, 780]],
  ['衣柜', 110, 150, [1390, 630]],
  ['梳妆台', 110, 140, [1540, 640]],
  ['凉亭', 230, 220, [1870, 1100]],
  ['餐桌', 190, 110, [1290, 1480]],
  ['座椅', 68, 90, [1126, 850], [1290, 850]],
  ['秋千', 170, 160, [1110, 1370]],
  ['喷泉', 170, 170, [1558, 1170]],
  ['景观树', 180, 230, [2180, 1180]],
  ['长椅', 150, 90, [1815, 1250]],
  ['屏风', 130, 120, [840, 700]],
  ['茶桌', 110, 80, [1208, 860]],
  ['路灯', 56, 150, [1340, 1000], [1690, 1000]],
  ['地毯', 300, 110, [1480, 880]],
  ['盆栽', 66, 90, [812, 930], [1010, 930], [1686, 930], [1686, 620], [1250, 600], [1380, 930], [1090, 600]],
  ['挂画', 110, 76, [1190, 500]],
  ['花架', 170, 180, [1180, 1140]],
  ['水池', 170, 90, [1840, 1480]],
  ['栅栏', 170, 70, [2060, 1100]],
];
/**
 * The rug's place in `types`, counted from 1. `SOLID` below counts in the same way, so inserting a
 * type in the middle would shift both.
 */
const RUG = 14;
/** The client draws a placed rug this much higher. */
const LIFT = 50;
/** Types of furniture that block the way. */
const SOLID = [1, 2, 3, 4, 5, 7, 8, 9, 10, 11, 12, 17];

const styles = ['原木', '赤枫', '甜心', '星夜', '鎏金'];
/**
 * Goes with `styles` by position; a new style needs its phrase here, or its descriptions end in
 * "undefined".
 */
const feelings = ['带着木头的清香', '像秋天一样热烈', '藏着甜甜的心事', '在夜里微微发光', '闪耀着贵族的光芒'];

/** Some pieces have two prices; others cost only money of the house, or only diamonds. */
function pricesOf(type: number, style: number): Pick<HomeRow, 'cost' | 'cost1'> {
  // The price grows with the square of the style: the bed (type 1) costs 220 in the first style
  // and 220 * 25 = 5500 in the fifth.
  const value = (200 + type * 20) * style ** 2;
  const own = [{ key: MONEY, value }];
  // Diamonds are a quarter of the price, rounded: 55 for the bed of 220.
  const diamonds = [{ key: Currency.diamond, value: Math.round(value / 4) }];
  // Types 3, 8, 13 and 18 sell for money of the house alone. This test must stay first, because
  // type 13 also matches the next one.
  if (type % 5 === 3) return { cost: own, cost1: [] };
  // With 13 already gone, only type 6, the chair, is left to cost diamonds alone.
  return type % 7 === 6 ? { cost: [], cost1: diamonds } : { cost: own, cost1: diamonds };
}

const furniture = styles.flatMap((styleName, i) =>
  types.map(([name, w, h, ...feet], at): HomeRow => {
    // Both are counted from 1, since the ids and the price formula need a first style of 1 and not
    // 0.
    const [style, type] = [i + 1, at + 1];
    // Style in the hundreds, type in the last two digits: the fifth style's bed is 501. This
    // leaves room for 99 types and keeps furniture below the housekeepers, who begin at 1001.
    const id = style * 100 + type;
    const { cost, cost1 } = pricesOf(type, style);
    // Moves the rug down by as much as the client will raise it, so it ends up on its foot.
    const lift = type === RUG ? LIFT : 0;
    // `offsetpos` turns the middle of each foot into the top left corner of the picture, with
    // slots parted by semicolons. The bed, 190 by 170 on (1010, 780), gives "915,610"; the rug,
    // 300 by 110 on (1480, 880), gives "1330,820" with its lift. The conditional spreads add no
    // key at all when their test fails, so only the first four types of the last style have
    // `isNew`.
    return {
      id,
      styleId: style,
      styleName,
      style: 1,
      type,
      name: styleName + name,
      quality: style + 1,
      icon: `homeItem_${id}`,
      describe: `${styleName}风格的${name}，${feelings[i]}`,
      cost,
      cost1,
      // A present returns what it has cost.
      returnGive: cost,
      showRes: `home_thing_${id}`,
      offsetpos: feet.map(([x, y]) => `${x - w / 2},${y - h + lift}`).join(';'),
      prop: `ATT:${style * (20 + type * 2)},HP:${style * (200 + type * 30)}`,
      decoration: style * style * 10 + type,
      scale: 1,
      ...(style === styles.length && type < 5 && { isNew: 1 }),
      ...(id === 501 && { itemId: BED_VOUCHER }),
    };
  }),
);

/**
 * One row for each type and none for each style: a footprint depends only on size and position,
 * which all styles share.
 */
const marriageCoordinate = SOLID.map((id): FootprintRow => {
  const [, w, , ...feet] = types[id - 1]!;
  // Samples three points across the middle half of the piece, 20 pixels above its foot, and names
  // the square under each as column_row. For the bed these are x 962.5, 1010 and 1057.5 at y 760,
  // giving 15_11, 15_11 and 16_11.
  const nodes = feet.flatMap(([x, y]) =>
    [x - w / 4, x, x + w / 4].map((at) => `${Math.floor(at / NODE)}_${Math.floor((y - 20) / NODE)}`),
  );
  // Neighbouring samples often fall into one square; the set keeps each once, so the bed blocks
  // just 15_11 and 16_11.
  return { id, coordinate: [...new Set(nodes)] };
});

// ---- housekeepers ----

const Formula = { exp: 91_001, decoration: 91_002, time: 91_003, money: 91_004, experience: 91_005 } as const;
/**
 * Builds a housekeeper's row, with `more` spread last so that it can replace any default. The last
 * digit of the id sets the price: 1001 costs 2000 and 1012 costs 4000, so an id ending in 0 would
 * be free. The last two digits give the buff, 9101 and 9112 for the same two.
 */
const keeper = (
  id: number,
  group: readonly [id: number, name: string],
  name: string,
  body: number,
  [buffType, buffReward, buffDes]: readonly [number, number, string],
  more: Partial<HomeRow> = {},
): HomeRow => ({
  id,
  styleId: group[0],
  styleName: group[1],
  style: 2,
  type: 0,
  name,
  quality: 4,
  icon: `homeItem_${id}`,
  describe: `${name}会把小屋打理得井井有条`,
  cost: [{ key: MONEY, value: 2000 * (id % 10) }],
  cost1: [],
  showRes: String(body),
  offsetpos: '',
  prop: 'ATT:60,HP:900',
  decoration: 50,
  sort: id,
  showRes1: body,
  buffId: 9100 + (id % 100),
  buffType,
  buffReward,
  buffDes,
  ...more,
});
/**
 * The group's number fills `styleId`, where furniture has 1 to 5, so the groups need numbers
 * beyond the styles.
 */
const [BUTLERS, MAIDS] = [
  [11, '管家'],
  [12, '女仆'],
] as const;
/**
 * The second entry is the id of a `formula` row and not an amount. At level 3 this one works out
 * to 3 * 30 = 90 seconds, `richer` to 15 coins and `wiser` to 600 experience.
 */
const shorter = [1, Formula.time, '小屋任务时间缩短{0}秒'] as const;
const richer = [2, Formula.money, '宴会每次获得的小屋币+{0}'] as const;
const wiser = [3, Formula.experience, '宴会每次获得的经验+{0}'] as const;
/**
 * The portraits in `pictures` are made from `showRes`, so the housekeeper whose `showRes1` is 0
 * still has one.
 */
const keepers = [
  keeper(1001, BUTLERS, '老管家艾伦', 1005, shorter),
  keeper(1002, BUTLERS, '执事诺亚', 1010, richer, { quality: 5 }),
  // A housekeeper who can't be hired yet.
  keeper(1003, BUTLERS, '神秘管家', 1008, wiser, { quality: 6, showRes1: 0 }),
  keeper(1011, MAIDS, '女仆莉莉', 1003, wiser),
  keeper(1012, MAIDS, '女仆长薇拉', 1007, shorter, { quality: 5 }),
];

/**
 * Eleven rows, for levels 0 to 10. They differ only in `id`, because `cost` and `needDecoration`
 * name formulas: at level 3 these give 3 + 3 * 2 = 9 snacks and 300 decoration.
 */
const housekeeperLevel = Array.from({ length: 11 }, (_, id): KeeperLevelRow => ({
  id,
  item: SNACK,
  cost: Formula.exp,
  needDecoration: Formula.decoration,
}));

// ---- levels ----

const levelStyles = ['简陋', '温馨', '舒适', '精致', '典雅', '华丽', '梦幻', '璀璨', '皇家', '传奇', '神域'];
/**
 * The position in `levelStyles` is the level, starting from 0, which needs no decoration and gives
 * no attributes. The decoration needed rises with the square: 60 at level 1, 240 at level 2, 6000
 * at level 10. Halves and thirds are rounded down, so some perks grow only at every second or
 * third level; level 5 has 4 rewards, 5 foods and 3 guests.
 */
const marriageHomeLevel = levelStyles.map((decoration, id): HomeLevelRow => ({
  id,
  needDecoration: 60 * id ** 2,
  prop: id ? `ATT:${id * 120},DEF:${id * 60},HP:${id * 1800}` : '',
  pictureid: id,
  decoration,
  rewardNumber: 2 + Math.floor(id / 2),
  itemNumber: Math.floor((id + 1) / 2),
  taskTime: id * 60,
  foodNum: 3 + Math.floor(id / 2),
  guestNum: 2 + Math.floor(id / 3),
}));

// ---- the map, and who talks there ----

const map = mapRow(4006, '相伴小屋', 32, {
  ground: 'house',
  points: {
    1: {
      4: [{ x: 1607, y: 1367 }],
      // The housekeeper's way.
      5: [
        { x: 1700, y: 1190 },
        { x: 1640, y: 920 },
        { x: 1450, y: 780 },
        { x: 1160, y: 930 },
        { x: 1420, y: 1080 },
        { x: 1400, y: 1300 },
      ],
      10: [{ x: 1730, y: 1330 }],
    },
  },
});
const guide: NpcRow = { id: GUIDE, name: '花园精灵', res: 1003 };
/**
 * `follow` is the id of the line that comes next, and 0 ends the talk. The guide's two talks run
 * from 9110 to 9111 and from 9120 to 9121.
 */
const says = (id: number, dialog: string, follow = 0) => ({
  id,
  name: guide.name,
  icon: 'halfBody_npc',
  dialog,
  leftRight: 1,
  follow,
});

/**
 * These ids equal the first two of `Formula`, but they live in another table. `taskTxt` repeats
 * the number in `param`, so the two have to be changed together, and `unlocked` lists the same two
 * ids.
 */
const taskFunction: TaskFunctionRow[] = [
  {
    id: 91_001,
    module: HOUSE,
    taskType: 1,
    target: 2,
    param: 50_000,
    taskTitle: '筹备资金',
    taskTxt: "为小屋准备<font color='#ffb739'>50000</font>女神币",
    moduleID: Module.stage,
    reward: costs(`${MONEY}:1000`),
  },
  {
    id: 91_002,
    module: HOUSE,
    taskType: 3,
    param: 3,
    taskTitle: '呼朋唤友',
    taskTxt: "拥有<font color='#ffb739'>3</font>位女神",
    moduleID: Module.summon,
  },
];

/**
 * Several rows meet by number: the `portGroup` row leads to map 4006, `common` 6162 and 6163 hold
 * the first line of each talk, and 6108 becomes "101,102,107", the three pieces of the ceremony.
 * In the formulas `FURNITURE_LV` stands for the level.
 */
export const tables: Content['tables'] = {
  marriageHome: [...furniture, ...keepers],
  marriageHomeLevel,
  marriageCoordinate,
  housekeeperLevel,
  map: [map],
  portGroup: [groupRow(3201, 32, 4006)],
  taskFunction,
  npc: [guide],
  item: [item(SNACK, '管家茶点', 'gift', 4, '送给管家，提升他的等级', { access: '188,189' })],
  formula: [
    { id: Formula.exp, expression: '3 + FURNITURE_LV * 2' },
    { id: Formula.decoration, expression: 'FURNITURE_LV * 100' },
    { id: Formula.time, expression: 'FURNITURE_LV * 30' },
    { id: Formula.money, expression: 'FURNITURE_LV * 5' },
    { id: Formula.experience, expression: 'FURNITURE_LV * 200' },
  ],
  dialog: [
    says(9110, '欢迎来到你的小屋！从今天起，这里就是你的家。', 9111),
    says(9111, '我准备了几件家具作为贺礼，快来看看吧！'),
    says(9120, '小屋的后院里藏着一片花园，花开的时候，谁都可以来采摘。', 9121),
    says(9121, '跟我来，我带你去看看！'),
  ],
  rule: [
    {
      id: HOUSE,
      moduleId: HOUSE,
      desc: `1、完成两个开启任务后，即可拥有与伴侣共同的小屋。
2、购买家具、雇佣管家可以提升小屋装饰度，装饰度越高，可以应用的小屋等级越高。
3、小屋等级提供属性加成与特权：更多采摘次数、更多道具、更短的任务时间。
4、可以拜访好友的小屋，参加宴会、采摘鲜花、协助击败首领。
5、点击小屋中的记录箱，可以查看来访与赠礼记录。`,
    },
  ],
  common: [
    { id: 6108, value: FIRST_PIECES.slice(0, 3).join() },
    { id: 6162, value: '9110' },
    { id: 6163, value: '9120' },
  ],
  sysMSG: [
    { id: 20_450, type: 1, des: '欢迎回家，主人！' },
    { id: 20_451, type: 1, des: '欢迎光临，请随意参观！' },
    { id: 20_452, type: 1, des: '今天的阳光真好，适合在花园里喝茶。' },
    { id: 20_453, type: 1, des: '地板我刚刚擦过，请小心脚下。' },
    { id: 20_454, type: 1, des: '要不要再添几件新家具呢？' },
    { id: 20_455, type: 1, des: '听说邻居家也开了宴会，真热闹。' },
    { id: 20_456, type: 1, des: '花园里的花，好像又长高了一点。' },
    { id: 20_457, type: 1, des: '累了的话，就坐下来歇一歇吧。' },
    { id: HouseNotice.closed, type: 6, des: '{0}的小屋还没有开放' },
    { id: HouseNotice.unknown, type: 6, des: '找不到这间小屋' },
  ],
};

/**
 * Slots go by number and not by their order in the sentence: in `k_1590` the colour is `{2}`
 * although it comes first.
 */
export const texts = {
  k_1394: '好友数量：{0}/{1}',
  k_1396: "升级后战力<font color='#6eb84a'>+{0}</font>",
  k_1560: '请先完成全部开启任务',
  k_1590: "进度：<font color='{2}'>{0}</font>/{1}",
  k_2043: '对方的小屋尚未开启',
  k_2081: '小屋{0}级',
  k_2306: '可挑战',
  k_2307: '{0}后刷新',
  k_2458: "<font color='#6eb84a'>{0}</font>",
  k_2672: '索要',
} as const;

/** In the house each type has its own size; a name ends in the type's two digits. */
export const pictures: Content['pictures'] = {
  btn_fun_91_png: { shows: ['house', 'green', 'green'] },
  module_title_91_png: { text: '家 园' },
  xw_bg_jpg: { place: 'garden' },
  xwhy_txt_djtq_png: { text: '等级特权' },
  xwhy_txt_xwzy_png: { text: '小屋装饰' },
  hy_txt_hybf_png: { text: '拜访好友' },
  xwzsd_txt_00wdxw_png: { text: '我的小屋', w: 140, h: 76 },
  ...Object.fromEntries(
    levelStyles.map((text, i) => [`xwzsd_txt_0${i}_png`, { text: `${text}小屋`, w: 140, h: 76 }]),
  ),
  ...Object.fromEntries(
    keepers.map(({ id, showRes }) => [
      `homeItem_${id}_png`,
      { thing: 'player', number: Number(showRes), w: 126, h: 126 },
    ]),
  ),
  'btn_!_png': { text: '!', w: 40, h: 48 },
  gwgc_bq_yzb_png: { text: '已击败' },
  gwgc_bq_ytp_png: { text: '已逃跑' },
  syxw_btn_rz1_png: { shows: ['book', 'amber', 'ruby'], w: 72, h: 76 },
  syxw_btn_sy_png: { shows: ['gift', 'rose', 'rose'] },
  syxw_btn_rw_png: { shows: ['scroll', 'amber', 'gold'] },
  syxw_btn_cj_png: { shows: ['trophy', 'blue', 'gold'] },
  syxw_btn_hy_png: { shows: ['house', 'green', 'green'] },
  xwhy_icn_zb_png: { shows: ['hammer', 'amber', 'steel'] },
  xwhy_icn_gj_png: { shows: ['key', 'violet', 'gold'] },
  xwhy_icn_zbsc_png: { shows: ['bag', 'rose', 'rose'] },
  xwhy_icn_czjl_png: { shows: ['flower', 'green', 'green'] },
  syxw_icn_hua_png: { shows: ['flower', 'rose', 'rose'] },
  syxw_icn_boss_png: { shows: ['demon', 'red', 'ruby'] },
  ...Object.fromEntries(
    types.map(([, w, h], i) => [
      `home_thing_*${String(i + 1).padStart(2, '0')}_png`,
      { thing: 'furniture', w, h } as const,
    ]),
  ),
  ...Object.fromEntries(furniture.map(({ icon }) => [`${icon}_png`, { thing: 'furniture' } as const])),
};

/** The friend whose house the scenes of the gallery visit. */
export const friend = robotsOn(1)[0]!;
/**
 * `houseBoss.ts` spreads these messages into its own, so that the boss stands in the same friend's
 * house.
 */
export const friendHouse: Messages = {
  n_9109: {
    playerId: friend.id,
    name: friend.name,
    head: 2,
    headFrame: 0,
    vipCard: 0,
    level: 4100,
    reinStage: 4,
    power: 1_200_000,
    houseLevel: 4,
    wears: [],
    housePlayers: null,
  },
};

/**
 * Puts both opening tasks into the same state, with a progress of 1 for state 0 and 3 for any
 * other.
 */
const unlocked = (state: number): Messages => ({
  n_4011: { tasks: [91_001, 91_002].map((id) => ({ id, state, progress: state ? 3 : 1 })), opened: [] },
});
/**
 * The scenes inside the house all begin with `btnEnter`, because they are reached through the
 * panel. A dotted step such as `list.1.btnVisit` names a control within an entry of a list.
 */
export const openings: Content['openings'] = {
  'wedRoomPanelView tasks': { before: unlocked(0) },
  'wedRoomPanelView done': { before: unlocked(1) },
  'WroomFriendView nobody': { steps: [{ n_8701: { friends: null } }] },
  'wedRoomPanelView inside': { steps: ['btnEnter', 4000] },
  'wedRoomPanelView placing': { steps: ['btnEnter', 4000, 'grpDress', 'listTab.3', 'list.1'] },
  'wedRoomPanelView friend': { steps: ['btnEnter', 4000, 'grpFriend', 'list.1.btnVisit', 4000] },
};
