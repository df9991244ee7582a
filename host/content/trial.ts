/*
 * Supplies the data of the daily dungeons and the goddess trial, with their wording, pictures and
 * sample states of their views. The dungeon list feeds the menu, dungeon, star, wave, group and
 * rule tables, while the trial's rows are computed from a run number. Rows refer to each other by
 * ids worked out from arithmetic, so the helpers that make an id must serve both the row and its
 * references. The openings replay states that fit those numbers, such as the last level of the
 * trial.
 */
import { Module } from '#core/jumps/modules';
import { type Condition, costs, type KVData } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import { Dungeon, type PortDungeonTypeRow } from '#module/trial/tables';
import type { PortMonsterRow } from '#module/stage/tables';
import type { Content } from '../Content.ts';
import { BEST_REWARD } from './coupleDungeon.ts';
import { groupRow, mapRow } from './maps.ts';

/**
 * Position matters as well as content: the first entry gets the background clfb_bg_1 and the
 * seventh clfb_bg_7, so moving a row changes its picture. The menu and rules are keyed by
 * `module`, the dungeon, star and wave tables by or from `id`.
 */
const dungeons: readonly (readonly [
  id: number,
  module: number,
  name: string,
  open: string,
  reward: string,
])[] = [
  [5001, Module.goldDungeon, '金币副本', 'LEVEL:18', '2:60000'],
  [5002, Module.strengthenDungeon, '强化副本', 'LEVEL:20', '1003:40,1051:10,1052:10,2:10000'],
  [5003, Module.wingDungeon, '羽翼副本', 'LEVEL:24', '1007:10,1802:2,1803:2,2:10000'],
  [Dungeon.supreme, Module.supremeDungeon, '至尊副本', 'LEVEL:24', '1004:5,1009:10,1006:30,2:100000'],
  [5005, Module.relicDungeon, '圣物副本', 'LEVEL:38', '1010:4,12001:5,15101:10,15201:5,2:20000'],
  [5006, Module.gemDungeon, '宝石副本', 'LEVEL:45', '1300:8,2:20000'],
  [Dungeon.love, Module.coupleDungeon, '情缘副本', 'LEVEL:54', BEST_REWARD],
];
/**
 * STARS must stay below 10, because star ids are the dungeon id times 10 plus the star: dungeon
 * 5001 uses 50010 to 50018, and a star 10 would take 50020 from dungeon 5002. The rule text states
 * 2 free entries in words, so it has to change with ENTRIES.
 */
const [SUPREME_GROUP, ENTRIES, STARS] = [801, 2, 8];
/** Two waves of monsters, and then their leader. */
const WAVES = [
  { monster: 1, boss: 0, count: 4, limit: 4, refresh: 0 },
  { monster: 3, boss: 0, count: 6, limit: 6, refresh: 0 },
  { monster: 0, boss: 6, count: 1, limit: 1, refresh: 0 },
];
/**
 * Dungeon 5001 gets group 501 and 5006 gets 506. Two ids that differ by a multiple of 100 would
 * share a group, so the last two digits must be unique among the usual dungeons.
 */
const groupOf = (dungeonId: number): number => 500 + (dungeonId % 100);
/**
 * Waves count from 0, so dungeon 5001 has 5010, 5011 and 5012. More than ten waves would run into
 * the next group's ids.
 */
const waveOf = (dungeonId: number, wave: number): number => groupOf(dungeonId) * 10 + wave;
/**
 * These two get no menu row, no wave rows and no `portGroupId` from the shared code. The supreme
 * dungeon has its own group and rule below.
 */
const isSpecial = (id: number): boolean => id === Dungeon.supreme || id === Dungeon.love;
/**
 * Drives the waves and groups together, so each group that lists wave ids has the matching monster
 * rows.
 */
const usual = dungeons.map(([id]) => id).filter((id) => !isSpecial(id));

// ---- the goddess trial ----

const RUNS = 20;
/**
 * Levels in a run. Run 0 covers 1 to 10 and run 19 covers 191 to 200, both ends included, so the
 * runs join without gaps.
 */
const LEVELS = 10;
/**
 * Each run takes three ids from here: run 0 has 9001 to 9003, and run 19 ends at 9060. The same
 * sum is written in `portMonster` and `braveTrial`, and both must change together. The range must
 * also stay clear of the wave ids, which now end at 5062.
 */
const FIRST_DEFENDER = 9001;
/**
 * Ids of rows in the `formula` table. In reward strings an id follows a `$` and stands where a
 * count would, as in '2:$13112', while `RolesPower` holds the bare number. At BRAVE_LEVEL 20 the
 * coins come to 30000 and the essence to 9.
 */
const Formula = { power: 13_111, coins: 13_112, essence: 13_113 } as const;
/** The defenders in a run, as rows of the monster table: two monsters who take turns, and a boss. */
const defendersOf = (run: number): readonly [number, number, number] => [
  1 + (run % 5),
  1 + ((run + 2) % 5),
  run % 2 ? 601 + (run % 8) : 701 + (run % 10),
];

/**
 * Each dungeon with stars has nine star rows, whose `stage` climbs 3, 6, 9 up to 24; the cap makes
 * stars 7 and 8 both 24. A defender row fills either `monster` or `boss` and sets the other to 0:
 * run 0 gives monsters 1 and 3 and boss 701, run 1 gives 2, 4 and 602. The break reward starts at
 * 100 of item 1 and reaches 480 in run 19, with 1714 on even runs and 1715 on odd ones.
 */
export const tables: Content['tables'] = {
  menu: dungeons
    .filter(([id]) => !isSpecial(id))
    .map(([, id, name, open]) => ({ id, name, openParam: costs<Condition>(open) })),
  portDungeonType: dungeons.map(([id, moduleId, , , reward], i): PortDungeonTypeRow => ({
    id,
    bg: `clfb_bg_${i + 1}`,
    reward: costs(reward),
    moduleId,
    times: id === Dungeon.supreme ? 1 : ENTRIES,
    ...(isSpecial(id) ? {} : { portGroupId: groupOf(id) }),
  })),
  portDungeonStar: [...usual, Dungeon.supreme].flatMap((dungeon) =>
    Array.from({ length: STARS + 1 }, (_, star) => ({
      id: dungeon * 10 + star,
      dungeon,
      star,
      stage: 3 * Math.min(star + 1, STARS),
    })),
  ),
  portMonster: [
    ...usual.flatMap((id) => WAVES.map((wave, i): PortMonsterRow => ({ id: waveOf(id, i), ...wave }))),
    ...Array.from({ length: RUNS }, (_, run) =>
      defendersOf(run).map((monster, i): PortMonsterRow => ({
        id: FIRST_DEFENDER + run * 3 + i,
        monster: i < 2 ? monster : 0,
        boss: i < 2 ? 0 : monster,
        count: 1,
        limit: 1,
        refresh: 0,
      })),
    ).flat(),
  ],
  map: [
    mapRow(501, '试炼幻境', Play.dailyTrial, { ground: 'temple' }),
    mapRow(801, '至尊秘境', Play.supremeDungeon, { ground: 'lair' }),
  ],
  portGroup: [
    ...usual.map((id) =>
      groupRow(groupOf(id), Play.dailyTrial, 501, { portMonster: WAVES.map((_, i) => waveOf(id, i)) }),
    ),
    groupRow(SUPREME_GROUP, Play.supremeDungeon, 801),
    groupRow(901, Play.goddessTrial, 501),
  ],
  braveTrial: Array.from({ length: RUNS }, (_, run) => ({
    id: run + 1,
    levels: [run * LEVELS + 1, (run + 1) * LEVELS] as const,
    monsterIds: [0, 1, 2].map((i) => FIRST_DEFENDER + run * 3 + i),
    freeReward: costs<KVData<number>>(
      `2:$${Formula.coins},1008:$${Formula.essence},1014:3,1381:5,1382:5,1711:5,1712:2,1713:15`,
    ),
    RolesPower: Formula.power,
    breakReward: costs<KVData<number>>(
      `1:${100 + 20 * run},1008:$${Formula.essence},1102:2,1712:2,${run % 2 ? '1715:1' : '1714:3'}`,
    ),
  })),
  formula: [
    // The power of a hero of the defenders' level.
    { id: Formula.power, expression: 'round(1728 + 192 * pow(20 + 4 * BRAVE_LEVEL, 1.4))' },
    { id: Formula.coins, expression: '10000 + 1000 * BRAVE_LEVEL' },
    { id: Formula.essence, expression: '5 + floor(BRAVE_LEVEL / 5)' },
  ],
  common: [
    { id: 402, value: '3' },
    { id: 403, value: '1:20' },
    { id: 404, value: '0,0,1,1,2,2,3,3,4,4,5,5,6' },
  ],
  onetouch: [{ id: 6, openParam: 'VIP:4' }],
  rule: [
    ...dungeons
      .filter(([id]) => !isSpecial(id))
      .map(([, id, name]) => ({
        id,
        moduleId: id,
        desc: `1、${name}每日可免费挑战2次，次数每日5点重置。
2、首次进入需要击败<font color='#fce09d'>3波</font>敌人，通关后可直接扫荡。
3、挑战与扫荡都会积累进度，进度满后提升<font color='#fce09d'>星级</font>，星级越高收益越高。
4、免费次数用完后可以购买扫荡次数，VIP等级越高可购买的次数越多。`,
      })),
    {
      id: Module.supremeDungeon,
      moduleId: Module.supremeDungeon,
      desc: `1、开通<font color='#fce09d'>至尊卡</font>后可以挑战至尊副本。
2、每日可免费挑战1次，次数每日5点重置。`,
    },
  ],
};

/**
 * k_460 nests its font tags, so each closing tag ends the innermost open one; dropping one would
 * spread a colour over the text that follows.
 */
export const texts = {
  k_9: '今日奖励已领取，明天在来吧!!',
  k_460:
    "<font color='#ede7c9'>是否花费<font color='#ffd266'>{0}{1}</font>购买1次扫荡次数?\n今日可购买{2}次\n<font color='#fbd999'>至尊卡可增加<font color='#6eb74b'>{3}%</font>副本产出</font></font>",
  k_993: '开通至尊卡解锁',
  k_994: '剩余次数：{0}',
  k_1325: '取消',
  k_1675: '可扫荡次数：{0}',
  k_1913: '开通至尊卡',
  k_1915: '购买',
  k_2671: '暂无每日奖励',
  k_2679: "是否花费<font color='#ffb739'>{0}{1}</font>购买1次情缘副本次数？\n今日还可购买{2}次",
  k_2686: '可扫荡次数：{0}',
  trialOpens: '{0}开启',
  trialNeeds: '{0}达到{1}',
  trialSweepAll: '开启一键扫荡',
  trialNothingToSweep: '没有可以扫荡的副本',
  trialWave: '第{0}/{1}波',
  trialLevel: '{0}关',
} as const;

/**
 * The seven places under the starred name follow the order of the dungeon list, whose rows ask for
 * clfb_bg_1 to clfb_bg_7. A new dungeon needs a place here too.
 */
export const pictures: Content['pictures'] = {
  module_title_60_png: { text: '每日试炼' },
  module_title_100_png: { text: '至尊副本' },
  module_title_107_png: { text: '勇者试炼' },
  module_title_658_png: { text: '组队副本' },
  btn_fun_60_png: { shows: ['swords', 'violet', 'azure'] },
  clfb_btn_clfb_png: { shows: ['chest', 'amber', 'gold'] },
  yzsl_btn_yzsl_png: { shows: ['sword', 'red', 'ruby'] },
  wjzt_btn_wjzt_png: { shows: ['rune', 'violet', 'violet'] },
  zdfb_btn_zdfb_png: { shows: ['flag', 'blue', 'azure'] },
  clfb_bg_jpg: { place: 'treasury', veil: 0.5 },
  'clfb_bg_*_png': {
    place: ['treasury', 'forge', 'stars', 'throne', 'temple', 'moon', 'garden'],
    veil: 0.35,
    w: 624,
    h: 142,
  },
  mrsl_icn_ys_png: { shows: ['key', 'blue', 'steel'] },
  mrsl_icn_js_png: { shows: ['crown', 'amber', 'gold'] },
  mrsl_txt_lafb_png: { text: '尚无评价，与伴侣一同挑战吧' },
  zzfb_bg_jpg: { place: 'throne', veil: 0.15 },
  zzfb_title_fbjl_png: { text: '副本奖励' },
  js_icn_zz_png: { shows: ['crown', 'amber', 'gold'] },
  js_txt_zzkewjl_png: { text: '至尊卡额外奖励' },
  yzsl_bg_jpg: { place: 'temple', veil: 0.1 },
  yzsl_icn_yjb_png: { text: '已击败' },
  yzsl_icn_sxjl_png: { text: '首领' },
  yzsl_txt_tjzl_png: { text: '推荐战力' },
  yzsl_txt_tpjl_png: { text: '突破奖励' },
  gxnhd_title_gxnhd_png: { text: '恭喜您获得' },
  gxnhd_btn_mrjl_png: { shows: ['gift', 'amber', 'ruby'] },
};

/**
 * Destructuring a plain number array can yield undefined for the type checker, hence the `!`; each
 * row must therefore hold both an id and a count.
 */
const rewards = [
  [1003, 60],
  [2, 15_000],
].map(([id, count]) => ({ bType: 0, id: id!, count: count!, extraParam: 0 }));

/**
 * The trial's states follow its run limits: level 19 stands just before the end of the second run,
 * 20 has finished it, and 200 is RUNS times LEVELS, to be edited if either changes. In
 * BattleWinView the undefined values hold the places of arguments, and the offer state differs
 * from the plain one by a message whose card times are both 0.
 */
export const openings: Content['openings'] = {
  'DayShiLianView new': {
    before: { n_2202: { dungeons: null }, n_3921: { monthTime: 0, supremeTime: 0, loseInfo: null } },
  },
  'GodShiLianView first': { before: { n_2504: { level: 0, dayReward: 0, breakLevel: 0, isFast: 0 } } },
  'GodShiLianView boss': { before: { n_2504: { level: 19, dayReward: 1, breakLevel: 0, isFast: 1 } } },
  'GodShiLianView break': { before: { n_2504: { level: 20, dayReward: 2, breakLevel: 20, isFast: 0 } } },
  'GodShiLianView top': { before: { n_2504: { level: 200, dayReward: 2, breakLevel: 0, isFast: 0 } } },
  'GodShiLianDayView claimed': { before: { n_2504: { level: 20, dayReward: 2, breakLevel: 0, isFast: 0 } } },
  'ZhiZunFuBenView locked': { before: { n_3921: { monthTime: 0, supremeTime: 0, loseInfo: null } } },
  'BattleWinView dungeon': { params: [undefined, rewards, Play.dailyTrial, undefined, true] },
  'BattleWinView dungeonOffer': {
    params: [undefined, rewards, Play.dailyTrial, undefined, true],
    before: { n_3921: { monthTime: 0, supremeTime: 0, loseInfo: null } },
  },
};
