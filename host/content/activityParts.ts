/*
 * Supplies five activities with their recharge tiers, the great prizes of the merged servers'
 * hunt, and the wording, pictures and sample views that go with them. An activity names its tier
 * table in `cfgName`, and the rows of that table point back through `activityId`. `tiersOf` pairs
 * goals with the exported `tierRewards`, while `prizes` feeds the item table, the use table and
 * two pictures for each prize. The goddess for two sample views is read while this module loads,
 * so the goddess tables have to be ready by then.
 */
import { Module } from '#core/jumps/modules';
import type { ActivityRow, NodeCfg } from '#activity/records/rows';
import type { Content } from '../Content.ts';
import { MERGE_DAY } from '../world/clock.ts';
import { tables as goddessTables } from './goddess.ts';
import { item } from './item.ts';

/** The rewards for accumulated recharges, from the lowest tier to the highest. */
export const tierRewards: readonly string[] = [
  '2:50000,1003:20',
  '2:100000,1006:10,1007:5',
  '1008:20,1009:5,1102:2',
  '1038:2,1010:10,1103:2,2:300000',
  '3101:1,1038:5,1004:10,1106:1',
  '3201:1,1038:10,1005:5,1106:3',
];

/**
 * The first three rows share `activityRechargeTier` and find their own tiers by id, so changing an
 * id here means changing the matching `tiersOf` call. `icon` and `mainTitle` omit the ending that
 * `pictures` carries: 'activity_btn_mrlc' belongs to `activity_btn_mrlc_png`. The two activities
 * for merged servers start on the shared `MERGE_DAY` and differ in `sortId`.
 */
const activity: ActivityRow[] = [
  {
    id: 1,
    activityType: 'dayleichong',
    moduleId: Module.activities,
    cfgName: 'activityRechargeTier',
    activityName: '每日累充',
    desc: '每日充值达到指定金额即可领奖，次日0点重置',
    icon: 'activity_btn_mrlc',
    sortId: 10,
    startDay: 1,
    duration: 30,
    dailyReset: 1,
  },
  {
    id: 2,
    activityType: 'openRankRecharge',
    moduleId: Module.openingRanks,
    cfgName: 'activityRechargeTier',
    activityName: '冲榜累充',
    desc: '冲榜期间累计充值，助你夺冠',
    icon: 'activity_btn_cblc',
    mainTitle: 'hddt_txt_kfcb',
    sortId: 30,
    startDay: 8,
    duration: 7,
  },
  {
    id: 3,
    activityType: 'mergeTotalCharge',
    moduleId: Module.mergedServers,
    cfgName: 'activityRechargeTier',
    activityName: '合服累充',
    desc: '合服庆典期间累计充值达到指定金额，即可领取奖励',
    icon: 'activity_btn_hflc',
    sortId: 20,
    startDay: MERGE_DAY,
    duration: 7,
  },
  {
    id: 4,
    activityType: 'mergerTreasure',
    moduleId: Module.mergedServers,
    activityName: '合服寻宝',
    desc: '寻宝有机会获得传世大奖',
    icon: 'activity_btn_hfxb',
    sortId: 30,
    startDay: MERGE_DAY,
    duration: 7,
  },
  {
    id: 5,
    activityType: 'OfferLadderDouble',
    moduleId: Module.openingContests,
    activityName: '竞技大师',
    desc: '活动期间参加跨服竞技，与各服强者一决高下',
    icon: 'activity_btn_jjds',
    mainTitle: 'hddt_txt_kfjj',
    menuID: Module.crossLadder,
    sortId: 40,
    startDay: 12,
    duration: 14,
  },
];

/**
 * Ids are the activity's number times 100 plus the tier counted from 1: in `tiersOf(3, [68, 198,
 * 328, 648])` the goal 198 gets id 302 and the second reward, '2:100000,1006:10,1007:5'. Goals
 * must rise, as the rewards do. There are six rewards, and the `!` only quiets the type check: a
 * seventh goal would get `undefined` as its reward.
 */
const tiersOf = (activityId: number, goals: readonly number[]): NodeCfg[] =>
  goals.map((value, i) => ({ id: activityId * 100 + i + 1, activityId, value, reward: tierRewards[i]! }));

/** The great prizes of the treasure hunt on merged servers, with what their use gives. */
const prizes = [
  [14_201, '传世源典', 'book', '1015:60', '秘卷残页'],
  [14_202, '传世之心', 'heart', '1011:20', '魔戒之心'],
  [14_203, '传世圣剑', 'sword', '1005:10', '神话精华'],
  [14_204, '传世王冠', 'crown', '1004:30', '传说精华'],
] as const;

/**
 * A prize's id is its item id, its `useType` and the id of its `useItem` row, which is how the
 * item leads to what its use gives. The empty places in the destructuring skip fields, so the
 * order inside `prizes` must stay. The value of 1405 repeats the four ids as text and doesn't
 * follow a change in `prizes`.
 */
export const tables: Content['tables'] = {
  activity,
  activityRechargeTier: [
    ...tiersOf(1, [6, 30, 98, 198]),
    ...tiersOf(2, [30, 128, 328]),
    ...tiersOf(3, [68, 198, 328, 648]),
  ],
  item: prizes.map(([id, name, glyph, , gift]) =>
    item(id, name, glyph, 6, `寻宝中的传世大奖，使用后获得大量${gift}`, { useType: id }),
  ),
  useItem: prizes.map(([id, , , getParam]) => ({ id, useType: 0, getParam })),
  common: [{ id: 1405, value: '14203;14204,14201;14202' }],
};

export const texts = {
  k_563: '累计充值金额不足',
  k_564: '累计充值天数不足',
  k_565: '累充{0}{1}天',
  k_2657: '{0}',
  levelShopSpent: '累计消耗：{0}{1}',
  levelShopSweep: '买空{0}可领',
} as const;

/**
 * Each prize yields a picture of its glyph and one of its name, for example `hfxb_icn_14203_png`
 * with the sword and `hfxb_icn_14203_name_png`. A new prize needs no entry here.
 */
export const pictures: Content['pictures'] = {
  ...Object.fromEntries(
    prizes.flatMap(([id, name, glyph]) => [
      [`hfxb_icn_${id}_png`, { w: 220, h: 220, shows: [glyph, 'amber', 'ruby'] }],
      [`hfxb_icn_${id}_name_png`, { text: name }],
    ]),
  ),
  activity_btn_mrlc_png: { shows: ['calendar', 'red', 'ruby'] },
  activity_btn_ljcz_png: { shows: ['coins', 'amber', 'amber'] },
  activity_btn_xfdr_png: { shows: ['diamond', 'blue', 'azure'] },
  activity_btn_cblc_png: { shows: ['trophy', 'violet', 'amber'] },
  activity_btn_hflc_png: { shows: ['gift', 'rose', 'ruby'] },
  activity_btn_hfxb_png: { shows: ['compass', 'teal', 'amber'] },
  activity_btn_jjds_png: { shows: ['sword', 'red', 'azure'] },
  hddt_txt_kfcb_png: { text: '开服冲榜' },
  hddt_txt_kfjj_png: { text: '开服竞技' },
  mrlc_bg_banner09_jpg: { place: 'treasury', w: 640, h: 216 },
  hflc_bg_01_jpg: { place: 'throne' },
  hfxb_bg_01_jpg: { place: 'treasury', veil: 0.35 },
  activity_banner_0_jpg: { place: 'meadow' },
  activity_banner_7_1_jpg: { place: 'harbour' },
  activity_banner_7_jpg: { place: 'stars', veil: 0.6, w: 640, h: 800 },
  activity_banner_11_jpg: { place: 'battlefield' },
  jjds_bg_02_jpg: { place: 'arena', thing: 'title', text: '竞技大师' },
  scyl_bg_01_jpg: { place: 'temple', veil: 0.3 },
  xsyd_xjn_bg_01_png: { place: 'stars' },
  bq_bisha_png: { text: '必杀' },
};

/**
 * The first goddess stands for them all in the samples. A missing table would throw here and stop
 * the module from loading; an empty one would give `undefined`, passed on to both views.
 */
const goddess = goddessTables!.goddess![0];

/**
 * The dress view gets one string that holds two ids, not two parameters.
 */
export const openings: Content['openings'] = {
  ActivityDressShowView: ['3101,3201'],
  ActivityGoddessSkillShowView: [goddess],
  ActivityGoddessTipView: [goddess],
  ActivitySimpleTipView: [{ id: 0, skillId: 6201, skillLevel: 1, name: '烈焰审判', icon: 'skilIcon_6201' }],
  'ActivityManyRechargeView claimed': { steps: ['list.0.btn'] },
};
