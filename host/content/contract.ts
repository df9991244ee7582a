/*
 * Builds the goddesses' life stories, entrances, scroll positions, bonds and contract levels,
 * partly from lists here and partly from the goddess and attire tables. Stories rely on `LIVES`
 * standing in the order of goddess ids from 1, because only the position links them. An entrance
 * for a usual look keeps the goddess id, while one for a gown keeps the attire id, so those ids
 * must not meet. A gown's figure is the text between the first two underscores of `skeletonRes`,
 * so the chosen attires need a name of that form.
 */
import type { BondRow, ContractRow, EntranceRow, StoryRow } from '#module/contract/tables';
import type { Content } from '../Content.ts';
import { tables as roster } from './goddess.ts';
import { tables as gear } from './goddessGear.ts';
import { amber } from '../world/colours.ts';

/**
 * Without a goddess table the list is empty, and the scroll and the usual entrances simply have no
 * rows.
 */
const { goddess = [] } = roster!;
const [DIAMONDS, FLOWER] = [1, 1014];

// ---- stories ----

/** For each goddess in the order of the table: her own name, her people, her home and her motto. */
const LIVES = [
  ['芙蕾', '炎灵族', '赤焰山谷', '只要火种还在，黑夜就不算什么。'],
  ['莉芙', '森精族', '翡翠密林', '每一片叶子，都记得风来过。'],
  ['芙萝', '花仙族', '千花原野', '许个愿吧，花会替你记住的。'],
  ['托娅', '雷鸣族', '轰鸣高原', '听，那是天空在为我们击鼓。'],
  ['奥萝', '天翼族', '云上圣殿', '再长的夜，也会等来第一缕光。'],
  ['露娜', '月影族', '银月湖畔', '月亮不说话，却照着每一条归路。'],
  ['希雅', '雪灵族', '极北冰原', '我的冰霜，只为守护而凝结。'],
  ['温蒂', '风语族', '青岚群岛', '想去哪里？风都可以带你去。'],
  ['艾莉', '雷鸣族', '紫电之巅', '跟紧我，可别眨眼。'],
  ['赫莉', '天翼族', '黎明神域', '愿晨辉落在每个勇者的肩上。'],
  ['诺珂', '梦境族', '星夜回廊', '睡吧，噩梦由我来赶走。'],
  ['绯娅', '炎灵族', '余烬荒原', '燃尽之后，才是真正的开始。'],
] as const;
/**
 * Each chapter pairs the level that opens it with a function that tells it. The functions are
 * called with name and home alike; those that don't mention the home ignore it. The position of a
 * chapter becomes the last digit of its text id, so there is room for ten.
 */
const CHAPTERS = [
  [
    1,
    (name: string, home: string) =>
      `${name}诞生于${amber(home)}。她睁开双眼的那一天，沉寂千年的神殿钟声再次响起。`,
  ],
  [15, (name: string) => `年少的${name}还驾驭不了自己的神力。她独自练习了无数个日夜，直到力量终于回应了她。`],
  [
    30,
    (name: string, home: string) =>
      `深渊的阴影吞没了${amber(home)}。${name}守到最后一刻，送走所有族人后，陷入了漫长的沉睡。`,
  ],
  [50, (name: string) => `是你的呼唤让${name}醒来。“这一次，”她握住你的手，“我不再是一个人了。”`],
  [
    80,
    (name: string, home: string) =>
      `${amber(home)}重现生机的那个清晨，${name}没有回去。她说，她的归处已经在你身边。`,
  ],
] as const;

/**
 * Birthdays are computed, and the fourth goddess gets 4月6日. Steps of 5 through twelve months give
 * each of the twelve a month of her own, and days stop at 28, so that each date exists. `story`
 * lists text ids, 20 to 24 for the second goddess, which `goddessTxt` has to build by the same
 * formula.
 */
const goddessStory = LIVES.map(([name, race, , motto], i): StoryRow => ({
  id: i + 1,
  name,
  race,
  motto,
  born: `${((i * 5) % 12) + 1}月${((i * 11) % 28) + 1}日`,
  level: CHAPTERS.map(([level]) => level).join(','),
  story: CHAPTERS.map((_, index) => (i + 1) * 10 + index).join(','),
  reward: [{ key: FLOWER, value: 5 }, ...[20, 50, 100].map((value) => ({ key: DIAMONDS, value }))],
}));
/**
 * Writes out the chapters with name and home filled in, under the ids that `goddessStory` refers
 * to.
 */
const goddessTxt = LIVES.flatMap(([name, , home], i) =>
  CHAPTERS.map(([, tell], index) => ({ id: (i + 1) * 10 + index, desc: tell(name, home) })),
);

// ---- the board and the scroll ----

const entranceOf = (id: number, goddessId: number, name: string, figure: number | string) => ({
  id,
  goddessId,
  name,
  icon: `goddessEntrance_${figure}`,
  head: `godHead_${figure}_png`,
});
/** An entrance for each goddess as she usually looks, and a few in a gown. */
const goddessEntrance: EntranceRow[] = [
  ...goddess.map(({ id, name, quality }) => ({
    ...entranceOf(id, id, name, id),
    cost: `${FLOWER}:${5 * quality}`,
    storyCost: '0',
  })),
  ...gear!
    .goddessAttire!.filter(({ goddessId, goddessProp }) => goddessProp && [1, 7, 10].includes(goddessId))
    .map(({ id, goddessId, attire, skeletonRes = '' }) => ({
      ...entranceOf(id, goddessId, attire, skeletonRes.split('_')[1]!),
      skeletonRes,
      cost: `${DIAMONDS}:680`,
      storyCost: '1,2',
    })),
];

/**
 * Each quality has its own column of pictures, which swings between left and right as it goes
 * down.
 */
const goddessHuiJuan = goddess.map(({ id, quality }) => {
  // Counts the goddesses of the same quality with a smaller id, so the result doesn't depend on
  // the order of the table.
  const nth = goddess.filter((row) => row.quality === quality && row.id < id).length;
  // The first four of a quality stand at (66, 0), (350, 170), (66, 360) and (350, 530): after each
  // pair the next one moves down 20 more.
  return { id, x: nth % 2 ? 350 : 66, y: 170 * nth + 20 * Math.floor(nth / 2) };
});

// ---- bonds and the contract ----

const BONDS = [
  ['冰火同心', '1,7', 'ATT'],
  ['雷火交鸣', '1,4,9', 'CRIT'],
  ['日月同辉', '5,6,10', 'ATT'],
  ['林间絮语', '2,3,8', 'HP'],
  ['四方守望', '1,4,5,7', 'HP'],
  ['夜色余烬', '6,11,12', 'ATT'],
] as const;
/**
 * Four tiers for each bond, opened at 0, 1, 3 and 5 stars. The third tier of the third bond has id
 * 32, needs 3 stars and gives ATT:360. The tier's numeral is picked from a string of four
 * characters, so a fifth tier needs a fifth character.
 */
const goddessBondage = BONDS.flatMap(([name, goddessBondageId, key], i) =>
  [0, 1, 3, 5].map((star, level): BondRow => ({
    id: (i + 1) * 10 + level,
    tag: i + 1,
    star,
    goddessBondageId,
    name: `${name}·${'一二三四'[level]}阶`,
    prop1: `${key}:${(key === 'HP' ? 2000 : 120) * (level + 1)}`,
  })),
);

const goddessContract = Array.from({ length: 20 }, (_, i): ContractRow => {
  const id = i + 1;
  // The power needed grows faster than the level: 27,000 for level 1, 450,000 for level 10 and
  // 1,300,000 for level 20, while the properties grow evenly.
  return {
    id,
    prop: `ATT:${200 * id},DEF:${100 * id},HP:${3000 * id}`,
    goddessProp: `ATT:${50 * id}`,
    goddessPower: 25_000 * id + 2000 * id ** 2,
  };
});

export const tables: Content['tables'] = {
  goddessStory,
  goddessTxt,
  goddessEntrance,
  goddessHuiJuan,
  goddessBondage,
  goddessContract,
};

export const texts = {
  k_1016: '全员达到{0}',
  k_1017: '集齐全部女神',
  k_1727: '女神未集齐',
  k_1728: '星级{0}/{1}',
  k_1754: '(奖励',
  k_1755: '点击解锁',
  k_1756: '级解锁',
  k_1757: '该履历已解锁',
  k_1758: '女神等级不足，无法解锁',
  k_2015: '女神总战力不足，无法提升契约',
  contractNeedsChapters: '[{0}]故事达成履历{1}',
  contractNeeds: '需要{0}',
  contractTakeOff: '卸下',
} as const;

/**
 * The twelve places at the end follow the order of `LIVES`, from the valley of fire to the
 * wasteland, so reorder both together. The five chapter titles likewise match the number of
 * `CHAPTERS`.
 */
export const pictures: Content['pictures'] = {
  nsqy_bg_temple_jpg: { place: 'temple', veil: 0.45 },
  nsqy_altar_png: { building: 'altar' },
  kbhz_bg_garden_jpg: { place: 'garden', veil: 0.45 },
  nshj_bg_1_jpg: { place: 'stars', half: 'upper' },
  nshj_bg_1_1_jpg: { place: 'stars', half: 'lower' },
  ns_btn_qy_png: { shows: ['scroll', 'amber', 'amber'], w: 72, h: 72 },
  ns_btn_xl_png: { shows: ['star', 'blue', 'gold'], w: 72, h: 72 },
  ns_btn_kb_png: { shows: ['heart', 'rose', 'rose'], w: 72, h: 72 },
  ns_btn_hj_png: { shows: ['book', 'violet', 'violet'], w: 72, h: 72 },
  ns_gs_btn_yy_png: { shows: ['speaker', 'violet', 'amber'] },
  ns_gs_bq03_png: { place: 'library', veil: 0.7 },
  ns_gs_zy01_png: { shows: ['sword', 'red', 'ruby'] },
  ns_gs_zy02_png: { shows: ['shield', 'blue', 'azure'] },
  ns_gs_zy03_png: { shows: ['flower', 'green', 'green'] },
  ...Object.fromEntries(
    (
      [
        [3, 'blue', 'azure'],
        [4, 'violet', 'violet'],
        [5, 'amber', 'amber'],
        [6, 'red', 'ruby'],
      ] as const
    ).map(([quality, hue, tint]) => [`nshj_btn_${quality}_png`, { shows: ['gem', hue, tint], w: 58, h: 62 }]),
  ),
  ...Object.fromEntries(
    [...'一二三四五'].map((number, i) => [`ns_gs_txt_nsll${i + 1}_png`, { text: `履历${number}` }]),
  ),
  ...Object.fromEntries(
    (
      [
        'ember',
        'meadow',
        'garden',
        'autumn',
        'temple',
        'moon',
        'snow',
        'island',
        'tower',
        'holyLand',
        'stars',
        'desert',
      ] as const
    ).map((place, i) => [`ns_gs_${i + 1}_jpg`, { place, w: 616, h: 300 }]),
  ),
};

/**
 * Contract level 20 is the last row of `goddessContract`, which shows the screen with nothing left
 * to raise.
 */
export const openings: Content['openings'] = {
  GodDessJiBanView: [1],
  GodDessStoryView: [1],
  'GodDessStoryView told': { params: [1], steps: [500, 'list_story.1.group_lockMsg'] },
  'GodDessStoryView not owned': { params: [9] },
  'GodContractView top': { before: { n_1454: { contractLv: 20 } } },
  'GodQiYueMain worn': { before: { n_1453: { wearId: 1 } } },
  'GodKanBanView to activate': { steps: ['list_items.2'] },
};
