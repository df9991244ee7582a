/*
 * Supplies the ranking screens and the views of other players with tables, texts, pictures and
 * sample states. Two compact lists drive most of it: `rankings` yields both the ranking rows and
 * their title pictures, and `standards` yields the server-wide goals with their rewards. The
 * sample states refer to the goals by the ids computed here, so the two have to stay in step.
 */
import { Currency } from '#core/items/currencies';
import type { RankingRow, StandardRow } from '#module/rank/RankModel';
import type { Content } from '../Content.ts';
import { clock, HOUR } from '../world/clock.ts';
import { idOn } from '../world/Person.ts';

/** Rows of `sysMSG`. */
export const Refusal = { unknown: 29_501, notReached: 29_502, claimed: 29_503 } as const;
/**
 * Head pictures are generated for the numbers 1 to 12, from `goddessHead_1_png` on.
 */
const GODDESSES = 12;

/** Rank type, name, name of the ranked value, position on the rank screen, and the title of the first player. */
const rankings: readonly (readonly [number, string, string, number, number?])[] = [
  [1, '战力榜', '战力', 1, 3402],
  [2, '等级榜', '等级', 2, 3403],
  [4, '女神榜', '女神战力', 3],
  [5, '关卡榜', '关卡', 4],
  [3, '幻翼榜', '幻翼战力', 5],
  [7, '爵位榜', '爵位', 6],
  [8, '符文塔榜', '层数', 0],
  [9, '勇者试炼榜', '关卡', 0],
  [11, '悬赏榜', '本周积分', 0],
];

/** Rank type, description, and the value to reach. */
const standards: readonly (readonly [number, string, readonly number[]])[] = [
  [1, '本服任意玩家战力达到{0}', [100_000, 500_000, 1_000_000, 2_000_000, 5_000_000, 10_000_000]],
  [2, '本服任意玩家等级达到{0}', [80, 2100, 4100, 6100, 8100]],
  [5, '本服任意玩家通关第{0}关', [20, 50, 100, 200]],
  [7, '本服任意玩家爵位达到{0}', [3, 5, 8, 10]],
];

/**
 * A goal's id and reward both follow from its position in its list. The third level goal has type
 * 2 and index 2, so its id is 2 * 100 + 2 + 1 = 203 and it gives 50 * 3 = 150 diamonds. A value
 * inserted in the middle would shift the ids and raise the rewards of those after it; one added at
 * the end changes nothing else. A ranking without a fifth entry gets an empty title list.
 */
export const tables: Content['tables'] = {
  rankingList: rankings.map(([id, name, valueName, uiSort, title]): RankingRow => ({
    id,
    name,
    valueName,
    uiSort,
    title: title ? [{ key: title, value: 1 }] : [],
  })),
  rankingReward: standards.flatMap(([type, des, conditions]) =>
    conditions.map((condition, i): StandardRow => ({
      id: type * 100 + i + 1,
      type,
      condition,
      des,
      reward: [{ key: Currency.diamond, value: 50 * (i + 1) }],
    })),
  ),
  sysMSG: [
    { id: Refusal.unknown, type: 6, des: '暂时无法查看这位玩家' },
    { id: Refusal.notReached, type: 6, des: '还没有玩家达成这个目标' },
    { id: Refusal.claimed, type: 6, des: '这份奖励已经领取过了' },
  ],
};

export const texts = {
  rankValueName: '{0}：',
  rankOwnPlace: '我的排名：',
  rankRefresh: '{0}后刷新',
  rankPlayerFacts: "{0}　<font color='#fce09d'>公会：</font>{1}",
  rankNoGuild: '无',
} as const;

/** The parts of which a player's power consists, by their modules. */
const powerParts = {
  20: '女神',
  1: '装备',
  18: '翅膀',
  9: '时装',
  11: '技能',
  64: '秘卷',
  6: '符文',
  13: '圣典',
  12: '圣物',
};

/**
 * The generated names end in the ids of `rankings` and the keys of `powerParts`, as in
 * `phb_title_4_png` and `zldb_20_png`. A new entry in either list therefore brings its picture
 * along, while a changed id renames it.
 */
export const pictures: Content['pictures'] = {
  module_title_67_png: { text: '玩家信息' },
  module_title_2001_png: { text: '排行榜' },
  zc_panel_phb_png: { building: 'statue', w: 190, h: 190 },
  phb_bg_jpg: { place: 'throne', veil: 0.4 },
  ckwj_bg_jpg: { place: 'throne', veil: 0.3 },
  ckwj_bg_ns_1_jpg: { place: 'temple', half: 'upper', veil: 0.2 },
  ckwj_bg_ns_2_jpg: { place: 'temple', half: 'lower', veil: 0.2 },
  zldb_bg_1_jpg: { place: 'arena', half: 'upper', veil: 0.5 },
  zldb_bg_jpg: { place: 'arena', half: 'lower', veil: 0.5 },
  zldb_bar_02_png: { w: 284, h: 20 },
  ...Object.fromEntries(rankings.map(([id, text]) => [`phb_title_${id}_png`, { text }])),
  ...Object.fromEntries(Object.entries(powerParts).map(([id, text]) => [`zldb_${id}_png`, { text }])),
  ...Object.fromEntries(
    Array.from({ length: GODDESSES }, (_, i) => [`goddessHead_${i + 1}_png`, { w: 76, h: 76 }]),
  ),
};

const somebody = [idOn(1, 800_002)];

/**
 * The three holders below share this name and head; `id` is added after the spread and differs for
 * each.
 */
const first = { playerName: '樱花落尽', head: 1, headFrame: 0 };
/**
 * The empty ranking has `null` for its entries and refreshes one hour after the clock's present
 * time. In the state with standards, goals 201 to 203 all have a holder but only the first two are
 * claimed, so 203 shows a reward that is reached and not yet claimed.
 */
export const openings: Content['openings'] = {
  OtherRoleInfoView: somebody,
  OtherEquipInfoView: somebody,
  OtherGoddessInfoView: somebody,
  OtherCompareInfoView: somebody,
  'RankView goddesses': { params: [4] },
  'RankView empty': {
    steps: [{ n_2903: { type: 1, entries: null, myRank: 0, myValue: 0, refreshTime: clock.now + HOUR } }],
  },
  'RankView standards': {
    params: [2],
    steps: [
      'btn_daBiaoReward',
      'list.0.btn_getReward',
      3000,
      { n_2953: { holders: [201, 202, 203].map((id) => ({ ...first, id })), claimed: [201, 202] } },
    ],
  },
};
