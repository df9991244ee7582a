/*
 * Builds, at load, the data of a star ladder with its shop: table rows, texts, pictures and sample
 * states for screens. `divisions` feeds both `worldRank` and the emblem pictures, and `worldRank`
 * feeds the rewards for divisions, so it must be filled before `worldRankReward` reads it. The
 * samples in `openings` name divisions and goods by their position in these lists, so reordering a
 * list changes what they show.
 */
import { Module } from '#core/jumps/modules';
import type { WorldRankRewardRow, WorldRankRow, WorldShopRow } from '#module/crossLadder/tables';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import type { Content, Scene } from '../Content.ts';
import { scenePlayerOf } from '../scene/combatants.ts';
import { robotsOn } from '../world/robots.ts';
import { groupRow } from './maps.ts';
import { ARENA_GROUP } from './pvp.ts';

export const LADDER_GROUP = 2101;
/** Rows of `sysMSG`: why the server refuses a match or a purchase. */
export const LadderRefusal = { closed: 55_001, noTicket: 55_002, otherGoods: 55_003 } as const;

/** For each division: name, number of stages, stars for each stage, and emblem. */
const divisions = [
  ['青铜', 5, 3, 'shield', 'red', 'amber'],
  ['白银', 5, 4, 'shield', 'blue', 'steel'],
  ['黄金', 5, 4, 'helmet', 'amber', 'gold'],
  ['铂金', 5, 5, 'trophy', 'blue', 'azure'],
  ['钻石', 5, 5, 'gem', 'violet', 'azure'],
  ['大师', 5, 5, 'swords', 'violet', 'violet'],
  ['王者', 0, 0, 'crown', 'amber', 'gold'],
] as const;
const worldRank: WorldRankRow[] = [];
for (const [name, stage, star] of divisions) {
  const id = worldRank.length + 1;
  // Ranges join without gaps: a division starts one star after the end of the one before, and the
  // -1 makes the first start at 0. Five stages of 3 stars give 0 to 14, the next five of 4 give 15
  // to 34, and the last division starts at 130.
  const startStar = (worldRank.at(-1)?.endStar ?? -1) + 1;
  const endStar = stage ? startStar + stage * star - 1 : 99_999;
  // For the last division `stage` is 0, so the spread adds nothing and its row has neither `stage`
  // nor `star`.
  worldRank.push({ id, name, icon: `kfjj_icn_${id}`, startStar, endStar, ...(stage && { stage, star }) });
}

const chests = [
  [1, '42:20', 1],
  [3, '42:40,2:30000', 1],
  [5, '42:60,1:20', 1],
  [8, '42:80,1014:5', 1],
  [12, '42:100,1:50', 2],
] as const;
/**
 * Three types of reward share one table, so each has its own block of ids: 1 to 5, 21 to 30 and 41
 * to 47. Rank 1 gets 1:1000 and 42:2000, rank 10 gets 1:280 and 42:650; from rank 14 on, the first
 * amount would fall below zero.
 */
const worldRankReward: WorldRankRewardRow[] = [
  ...chests.map(([matchTime, bonus, star], i) => ({
    id: i + 1,
    type: 1,
    matchTime,
    star,
    bonus: costs(bonus),
  })),
  ...Array.from({ length: 10 }, (_, i) => ({
    id: 21 + i,
    type: 2,
    rank: i + 1,
    bonus: costs(`1:${1000 - 80 * i},42:${2000 - 150 * i}`),
  })),
  ...worldRank.map(({ id }) => ({
    id: 40 + id,
    type: 3,
    dan: id,
    bonus: costs(`42:${100 * id},1:${20 * id},1014:${2 * id}`),
  })),
];

/** Item, price and limit. A discount leaves whole prices, because the dialog shows the price of one piece unrounded. */
const goods: readonly (readonly [item: string, price: string, limit: number])[] = [
  ['1009:1', '42:120', 10],
  ['1014:5', '42:80', 20],
  ['1007:1', '42:90', 10],
  ['1102:1', '42:400', 3],
  ['1103:1', '42:800', 1],
  ['1003:20', '42:60', 0],
  ['1015:2', '42:100', 0],
  ['2:50000', '42:50', 0],
  ['1017:10', '42:80', 10],
  ['1004:5', '42:100', 0],
  ['3104:1', '42:1500', 1],
  ['3206:1', '42:3000', 1],
  ['3507:1', '42:1000', 1],
];

/**
 * Goods are numbered by position, so add new ones at the end to keep the other ids. A limit of 0
 * leaves the `limit` field out of the row.
 */
export const tables: Content['tables'] = {
  worldRank,
  worldRankReward,
  worldShop: goods.map(([item, price, limit], i): WorldShopRow => ({
    id: i + 1,
    item,
    price: costs(price),
    ...(limit && { limit }),
  })),
  portGroup: [groupRow(LADDER_GROUP, Play.crossLadder, ARENA_GROUP)],
  sysMSG: [
    { id: LadderRefusal.closed, type: 6, des: '新赛季准备中' },
    { id: LadderRefusal.noTicket, type: 6, des: '挑战次数不足' },
    { id: LadderRefusal.otherGoods, type: 6, des: '商品已更新' },
  ],
  common: [
    { id: 1150, value: '7' },
    { id: 3501, value: '2' },
    { id: 3502, value: '1:20,1:30,1:40,1:50,1:60' },
    { id: 3503, value: '5' },
  ],
  rule: [
    {
      id: Module.crossLadder,
      moduleId: Module.crossLadder,
      desc: `1、与其他服务器实力相近的勇者切磋，胜利获得一颗星，失败失去一颗星，段位不会下降。
2、每场切磋消耗一张<font color='#fce09d'>跨服竞技券</font>，竞技券会随时间恢复，也可以用钻石购买。
3、每日达到指定的匹配次数可以领取宝箱，宝箱还会额外赠送星星。
4、每个赛季首次到达的段位都可以领取一次段位奖励。
5、赛季从周一8:00到周六22:30，结算时王者段位的前十名可获得霸主奖励。
6、中途退出不影响战斗结果。`,
    },
  ],
};

/**
 * The season's times, Monday 8:00 and Saturday 22:30, are also written in the fifth rule above;
 * change both together.
 */
export const texts = {
  k_343: "匹配<font color='{0}'>{1}/{2}</font>次",
  k_345: "挑战次数<font color='#ffb739'>每{0}小时</font>恢复<font color='#ffb739'>1次</font>",
  k_352: '今日购买次数已达上限！',
  k_353: '是否花费{0}{1}购买一次挑战次数？\n今日已购买{2}/{3}',
  k_479: "<font color='#6eb84a'>每周六22:30</font>\n结算段位排行奖励",
  k_580: '购买跨服竞技场挑战次数成功',
  k_583: "新赛季准备中，周一<font color='#6eb84a'>\n8：00</font>开启",
  k_1381: "剩余：<font color='{2}'>{0}/{1}</font>",
  crossLadderFirstMatch: '完成首场匹配后可领取段位奖励',
  crossLadderNoReward: '暂无可领取的段位奖励',
} as const;

const badge = { w: 64, h: 28 };
/**
 * Emblems are numbered by position like the rows of `worldRank`, so the icon `kfjj_icn_1` finds
 * its picture under `kfjj_icn_1_png`.
 */
export const pictures: Content['pictures'] = {
  module_title_300_png: { text: '跨服竞技' },
  module_title_302_png: { text: '跨服商店' },
  btn_fun_300_png: { shows: ['swords', 'red', 'steel'] },
  btn_fun_300_1_png: { shows: ['crown', 'amber', 'gold'] },
  btn_fun_300_2_png: { shows: ['chest', 'violet', 'amber'] },
  kfjj_bg_jpg: { place: 'arena', w: 640, h: 1280 },
  kfjj_bg_king_jpg: { place: 'throne', veil: 0.5, w: 640, h: 1280 },
  ...Object.fromEntries(
    divisions.flatMap(([text, , , ...shows], i) => [
      [`kfjj_icn_${i + 1}_png`, { shows, w: 240, h: 240 }],
      [`kfjj_icn_${i + 1}_txt_png`, { text, h: 36 }],
    ]),
  ),
  kfjj_txt_dw_png: { text: '段位', h: 36 },
  kfsd_banner_png: { motif: 'shop' },
  sd_bq_01_png: badge,
  sd_bq_02_png: badge,
  sd_bq_03_png: badge,
};

/**
 * The first robot is skipped. The second must exist, or reading `rival!.id` throws at load;
 * without a third, `side(other)` falls back to the rival through its default.
 */
const [, rival, other] = robotsOn(1);
const info = {
  dan: 4,
  stage: 4,
  star: 2,
  state: 1,
  todayNum: 6,
  numRewardRec: [1],
  danRewardRec: [],
  buyNum: 0,
};
const match = { id: rival!.id, name: rival!.name, dan: 7, stage: 1, star: 12 };
const side = (person = rival!) => ({
  type: 1,
  player: { playerInfo: scenePlayerOf(person), goddess: null },
  otherPlayers: null,
  unitInfos: null,
});
const changeStar = { oldD: 4, oldS: 4, oldX: 1, newD: 4, newS: 4, newX: 2 };
const good = { goodId: 1, buyCount: 0, discount: 50 };
const ended: Scene = { steps: [{ n_5502: { info: { ...info, state: 0 } } }] };

/**
 * Good 6 has no limit, and good 5 has a limit of 1, which a `buyCount` of 1 uses up. Division 0 in
 * the newcomer's sample matches no row, as ids start at 1.
 */
export const openings: Content['openings'] = {
  'CLadderDwRwdView newcomer': { steps: [{ n_5502: { info: { ...info, dan: 0, stage: 0, star: 0 } } }] },
  'CLadderView closed': ended,
  'CLadderView king': { steps: [{ n_5502: { info: { ...info, dan: 7, stage: 1, star: 23 } } }] },
  CLadderVSAniView: [{ myInfo: info, otherInfo: match }],
  CrossShopGetWayView: [good],
  'CrossShopGetWayView without a limit': { params: [{ ...good, goodId: 6 }] },
  'CrossShopView sold': {
    steps: [{ n_9004: { good: { goodId: 5, buyCount: 1, discount: 0 }, Bonus: null } }],
  },
  'LadderFightView cross': {
    params: [{ aterkInfo: side(), enemyInfo: side(other), atkerDw: 4, enemyDw: 7, type: Play.crossLadder }],
  },
  'BattleWinView cross ladder': {
    params: [undefined, costs('42:60'), Play.crossLadder, { star: 0, changeStar }, true],
  },
};
