/*
 * Supplies the rows, texts and pictures for the festival boss fights. The lists in `bosses` drive
 * the rest: `idOf` turns a hall and a position into a monster id, `tables` writes one monster row
 * per entry under that id, and `bossOf` finds the same id again from a running fight index.
 * Because both go through `idOf`, lookup and table stay in step when a boss is added.
 */
import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import { BossHall } from '#module/festivalBoss/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';
import { groupRow, mapRow } from './maps.ts';

export const [BOSS_TICKET, BOSS_COIN] = [20_801, 20_802];
/** The map and the stage group of the fights. */
export const BOSS_FIELD = 3901;
/** Rows of `sysMSG` with the reasons for a refusal. */
export const BossNotice = { notReached: 39_101, soldOut: 39_102, tooDear: 39_103 } as const;
/** Where tickets drop. */
export const TICKET_PLACES = [105, 108, 110, 658, 60, 161];

/** The bosses of each hall take turns. */
const bosses = {
  [Module.festivalBoss]: [
    ['庆典魔将', 901],
    ['狂欢兽王', 903],
    ['捣蛋鬼王', 902],
  ],
  [Module.christmasBoss]: [
    ['暴雪魔将', 918],
    ['冰霜幽魂', 921],
  ],
  [Module.springFestivalBoss]: [
    ['赤焰年兽', 932],
    ['岁末凶兽', 924],
  ],
} as const;
/**
 * Taken from the keys of `bosses`, so a hall added there is accepted by `idOf` and `bossOf`
 * without a second list to edit.
 */
export type BossHallId = keyof typeof bosses;
const FIRST = 39_000;
/**
 * Only the last two digits of the hall's id count, so two halls that share them would get the same
 * monster ids. Each hall has room for ten: an `i` of 10 would run into the next block. For a hall
 * ending in 07, the third boss gets 39000 + 70 + 2 = 39072. `bossOf` counts from 1 and wraps: with
 * three bosses, index 4 gives (4 - 1) % 3 = 0, the first boss again.
 */
const idOf = (hall: BossHallId, i: number): number => FIRST + (hall % 100) * 10 + i;
/** Row of the monster table. */
export const bossOf = (hall: BossHallId, index: number): number =>
  idOf(hall, (index - 1) % bosses[hall].length);

/**
 * Each value serves as a key of `bosses`, so a hall without a list there would make the monster
 * rows fail while this module loads.
 */
const halls = Object.values(BossHall);
/**
 * The line breaks inside the template are part of the text, and indentation would be too. All
 * halls share this one text.
 */
const rules = `1、全服勇者共同挑战同一只首领，首领的血量由全服共享，击败后下一只首领随即登场。
2、每次挑战或扫荡消耗1次挑战次数与1枚挑战令，次数随时间恢复；参与日常玩法有几率获得挑战令。
3、个人与全服累计伤害达标后，可领取对应的伤害奖励。
4、首领被击败时，对其造成伤害最高的勇者获得榜首奖励；活动排行奖励在活动结束后通过邮件发放。
5、激活特权卡可增加挑战次数。`;

/**
 * The ticket's `access` takes the first four of `TICKET_PLACES`, giving `105,108,110,658`, so the
 * order of that list matters. Rows 70098 and 70099 carry the same words, but the first has real
 * line breaks and the second a backslash followed by n.
 */
export const tables: Content['tables'] = {
  item: [
    item(BOSS_TICKET, '首领挑战令', 'scroll', 5, '挑战节日首领所需的凭证，参与日常玩法有几率获得', {
      access: TICKET_PLACES.slice(0, 4).join(','),
    }),
    item(BOSS_COIN, '庆典战币', 'coins', 5, '挑战节日首领获得，可在首领商店兑换珍稀道具', {
      access: String(Module.festivalBoss),
    }),
  ],
  monster: halls.flatMap((hall) =>
    bosses[hall].map(([name, res], i) => ({
      id: idOf(hall, i),
      name,
      res,
      type: 2,
      scale: 1.5,
      skill: '2013,2012,2011',
    })),
  ),
  map: [mapRow(BOSS_FIELD, '庆典战场', Play.festivalBoss, { ground: 'festival' })],
  portGroup: [groupRow(BOSS_FIELD, Play.festivalBoss, BOSS_FIELD)],
  sysMSG: [
    {
      id: 70_098,
      type: 1,
      des: '挑战次数上限<font color="#9cf05a">+3</font>\n立即获得3次挑战次数\n活动期间永久有效',
    },
    {
      id: 70_099,
      type: 1,
      des: '挑战次数上限<font color="#9cf05a">+3</font>\\n立即获得3次挑战次数\\n活动期间永久有效',
    },
    { id: BossNotice.notReached, type: 6, des: '累计伤害未达标' },
    { id: BossNotice.soldOut, type: 6, des: '兑换次数已达上限' },
    { id: BossNotice.tooDear, type: 6, des: '庆典战币不足' },
  ],
  rule: halls.map((id) => ({ id, moduleId: id, desc: rules })),
};

export const texts = {
  k_2121: '本次挑战造成伤害：{0}',
  k_2218: "限购：<font color='{0}'>{1}</font>",
  k_2219: '原价：',
  k_2220: '价格：',
  festivalBossTab: '挑战首领',
  festivalBossRewards: '首领奖励',
  festivalBossRanks: '伤害排行',
  festivalBossShop: '首领商店',
  festivalBossNoCount: '挑战次数不足',
  festivalBossCard: `挑战次数上限<font color='#9cf05a'>+3</font>
立即获得3次挑战次数
首领商店商品享<font color='#9cf05a'>8折</font>优惠`,
} as const;

/**
 * Makes two grounds from one look: `bstz` gives `bstz_bg_tz_jpg` as it is and `bstz_bg_jl_jpg`
 * under a veil of 0.45.
 */
const grounds = (set: string, ground: object): Content['pictures'] => ({
  [`${set}_bg_tz_jpg`]: { ...ground, w: 640, h: 1280 },
  [`${set}_bg_jl_jpg`]: { ...ground, w: 640, h: 1280, veil: 0.45 },
});
export const pictures: Content['pictures'] = {
  ...grounds('bstz', { place: 'lair' }),
  ...grounds('xrtz', { place: 'snow' }),
  ...grounds('nslx', { place: 'ember' }),
  activity_btn_jrboss_png: { shows: ['swords', 'red', 'steel'] },
  activity_btn_jrbossjl_png: { shows: ['gift', 'amber', 'ruby'] },
  activity_btn_jrbossph_png: { shows: ['trophy', 'amber', 'violet'] },
  activity_btn_jrbosssd_png: { shows: ['bag', 'green', 'amber'] },
  hddt_txt_xzxl_png: { text: '节日首领' },
  hddt_txt_xrtz_png: { text: '雪怪来袭' },
  hddt_txt_nslx_png: { text: '年兽来袭' },
  bstz_txt_bsmc_png: { text: '庆典首领' },
  xrtz_txt_bsmc_png: { text: '圣诞雪怪' },
  nslx_txt_bsmc_png: { text: '新春年兽' },
  bstz_btn_tztq_png: { shows: ['card', 'amber', 'ruby'] },
  bstz_btn_wfsm_png: { shows: ['book', 'blue', 'amber'] },
  bstz_icn_sh_png: { shows: ['sword', 'red', 'steel'] },
  bstz_banner_sd_jpg: { motif: 'shop', w: 640, h: 218 },
  xrqf_txt_tzjxz_png: { text: '挑战进行中' },
  xrqf_txt_tzwks_png: { text: '尚未开启' },
  shph_title_shph_png: { text: '伤害排行' },
  tztq_txt_ljqg_png: { text: '立即抢购' },
  tztq_bg_jpg: { motif: 'boss', w: 560, h: 250 },
  xrtz_bg_tztq_png: { motif: 'christmas', w: 560, h: 250 },
  nslx_tztq_bg_png: { motif: 'springFestival', w: 560, h: 250 },
  xrtz_txt_1_png: { text: '一重特权' },
  xrtz_txt_2_png: { text: '双重特权' },
  xrtz_txt_3_png: { text: '三重特权' },
  xrtz_txt_4_png: { text: '四重特权' },
};
