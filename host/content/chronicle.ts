/*
 * Derives the chronicle from the list of lands: for each land four chips, a two-part dialogue, a
 * dungeon, a scene with two lords and the rows of their monsters. Ids are computed from the land's
 * number, counted from 1, and the rows refer to each other by repeating the same formula, so a
 * changed formula must change wherever it is used. Assists are described once and then turned into
 * skills, assist rows and buff icons. The view states at the end pick their data from the finished
 * rows.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import {
  AssistType,
  type BiographyAssistRow,
  type BiographyRow,
  type BossMethod,
  type JigsawRow,
} from '#module/chronicle/tables';
import type { DialogRow } from '#module/quest/tables';
import type { PortMonsterRow } from '#module/stage/tables';
import type { ChronicleRank } from '#protocol/chronicle';
import type { Content } from '../Content.ts';
import { LONGEST_NAME, MARKUP_NAME } from '../world/robots.ts';
import { BONUS_SKILL, CHIPS, LANDS, stagesOf } from './chapters.ts';
import { groupRow, mapRow } from './maps.ts';
import { cream } from '../world/colours.ts';
import { clock, HOUR } from '../world/clock.ts';

/** Rows of `sysMSG` that answer requests of this feature. */
export const ChronicleNotice = { inactive: 5_901 } as const;

/** The first id of each kind of row. Each land takes the next ids. */
const First = { dungeon: 2401, scene: 4401, wave: 24_001, dialog: 5901 } as const;
/**
 * These are ids of `map`. The first dungeons in `portGroup` have the same numbers but don't use
 * the map of the same number: dungeon 2401 is played on map 2402.
 */
const DUNGEON_MAPS = [2401, 2402, 2403];
const SCENE_MAPS = [4401, 4402, 4403];
/**
 * Pairs by position with both map lists, and its length is the divisor that spreads the lands over
 * the maps. All three lists must therefore stay equally long.
 */
const GROUNDS = ['temple', 'island', 'lair'] as const;
/** Each land has rows of `portMonster` for its guard and for two lords. */
const ROWS_PER_LAND = 3;

const ids = LANDS.map((_, i) => i + 1);
/**
 * Takes the number counted from 1. The `!` only quiets the type checker: a number outside the list
 * gives undefined, and taking it apart then throws.
 */
const landOf = (group: number) => LANDS[group - 1]!;
/** The level that a hero usually has at the end of a land. */
export const levelOf = (group: number): number => Math.max(6, stagesOf(group)[1]);
/** The guard and the two lords of a chronicle, as rows of `monster`. */
export const foesOf = (group: number) => ({
  guard: 1 + (group % 5),
  lords: [601 + (group % 8), 701 + (group % 10)] as const,
});

/**
 * The ids run on without gaps, so land 2 has the chips 5 to 8, and `portReward` in the chapters
 * finds a land's first chip by the same formula. The condition lies one stage past the land's end:
 * land 1 ends with stage 6 and asks for 7. Only the first chip carries the dungeon, its power,
 * reward and dialogue. For land 1 the power is 1728 + 192 * 6 ** 1.4, rounded to 4087.
 */
const jigsaw = ids.flatMap((group) => {
  const [name] = landOf(group);
  return Array.from({ length: CHIPS }, (_, chip): JigsawRow => ({
    id: (group - 1) * CHIPS + chip + 1,
    group,
    name: `${name}传说`,
    skillId: `${BONUS_SKILL}:${group}`,
    bg: `bns_page_${String(group).padStart(2, '0')}`,
    condition: [{ key: 'PASS', value: stagesOf(group)[1] + 1 }],
    ...(!chip && {
      portGroupId: First.dungeon + group - 1,
      portPower: Math.round(1728 + 192 * levelOf(group) ** 1.4),
      portReward: costs(`1:${50 + 10 * group},1008:${3 + group},2:${10_000 * group}`),
      dialogId: First.dialog + 2 * (group - 1),
    }),
  }));
});

/**
 * Two rows per land, hence the step of 2: land 3 has 5905 and 5906. The first leads to the second
 * through `follow`, and the first chip points to the first. `${usename}` and `${usesex}` stand in
 * plain quotes, so they remain in the text as placeholders.
 */
const dialog = ids.flatMap((group): DialogRow[] => {
  const [name, , first, second] = landOf(group);
  const id = First.dialog + 2 * (group - 1);
  const story = `${cream(name)}的传说里写着：“${first}，${second}。”翻开这一页，你将亲历当年的战斗。`;
  return [
    { id, name: '引路贤者', icon: 'halfBody_npc', dialog: story, leftRight: 1, follow: id + 1 },
    {
      id: id + 1,
      name: '${usename}',
      icon: 'role_halfBody_${usesex}',
      dialog: '让我来写下新的结局！',
      leftRight: 0,
    },
  ];
});

/**
 * Place 0 is the guard, 1 and 2 are the lords. Land 1 has 24_001 to 24_003, land 2 goes on with
 * 24_004.
 */
const wave = (group: number, i: number): number => First.wave + (group - 1) * ROWS_PER_LAND + i;
/**
 * A row names its foe in one of two columns and leaves the other at 0: the guard in `monster`, a
 * lord in `boss`.
 */
const portMonster = ids.flatMap((group): PortMonsterRow[] => {
  const { guard, lords } = foesOf(group);
  const one = { count: 1, limit: 1, refresh: 0 };
  return [
    { id: wave(group, 0), monster: guard, boss: 0, ...one },
    ...lords.map((boss, i): PortMonsterRow => ({ id: wave(group, 1 + i), monster: 0, boss, ...one })),
  ];
});

const advice = [
  '它的攻击沉重而缓慢，用助战魔物牵制它，再全力反击',
  '它的生命十分雄厚，在“战神之怒”期间集中攻击可以事半功倍',
] as const;
/**
 * The lords keep the order of `foesOf`, and `advice` goes by the same position. Danger rises by
 * one every eight lands and stops at 5: land 1 has 2 and 3, land 16 has 4 and 5, land 24 has 5
 * twice.
 */
const biography = ids.map((groupId): BiographyRow => ({
  id: 100 + groupId,
  groupId,
  portGroupId: First.scene + groupId - 1,
  method: foesOf(groupId).lords.map((monster, i): BossMethod => ({
    monster,
    danger: Math.min(5, 2 + i + Math.floor(groupId / 8)),
    info: advice[i]!,
  })),
}));

/** Buffs that the player gets from assists. */
export const SceneBuffId = { shield: 4421, rage: 4422 } as const;
/**
 * Added to `SKILL`, these numbers give skill ids and icons, 4411 to 4416. Changing one moves its
 * skill with it.
 */
export const Assist = { mushroom: 1, redcap: 2, ghost: 3, meteor: 4, shield: 5, rage: 6 } as const;
const helpers = [
  [Assist.mushroom, '蘑菇兵', 503, '孢子冲撞', '召唤蘑菇兵并肩作战20秒，吸引附近敌人的攻击'],
  [Assist.redcap, '赤菇怪', 505, '赤焰孢子', '召唤赤菇怪并肩作战20秒，它的攻击最为猛烈'],
  [Assist.ghost, '幽光灵', 502, '幽光摄魂', '召唤幽光灵并肩作战20秒，它攻守兼备'],
] as const;
const powers = [
  [Assist.meteor, '陨星天降', `对所有敌人造成其生命上限${cream('15%')}的伤害`],
  [Assist.shield, '女神圣盾', `${cream('8秒')}内不会受到任何伤害`],
  [Assist.rage, '战神之怒', `${cream('10秒')}内造成的伤害提高${cream('100%')}`],
] as const;
const SKILL = 4410;
/**
 * For helpers the name comes from the fourth column, the skill's own name, not from the second,
 * the name of the monster. The row id joins skill and level: skill 4411 at level 1 becomes
 * 441_101.
 */
const skill = [
  ...helpers.map(([id, , , name, desc]) => ({ id, name, desc })),
  ...powers.map(([id, name, desc]) => ({ id, name, desc })),
].map(({ id, name, desc }) => ({
  id: (SKILL + id) * 100 + 1,
  skillId: SKILL + id,
  skillLevel: 1,
  name,
  icon: `skilIcon_${SKILL + id}`,
  desc,
}));
/**
 * Monsters show a head built from their `res`, powers the icon of their skill. The ids are those
 * of `Assist`, which the view states pass on.
 */
const biographyAssist: BiographyAssistRow[] = [
  ...helpers.map(([id, name, res]) => ({
    id,
    type: AssistType.monster,
    name,
    icon: `body_head_${res}`,
    skillId: SKILL + id,
    cd: 40_000,
  })),
  ...powers.map(([id, name]) => ({
    id,
    type: AssistType.skill,
    name,
    icon: `skilIcon_${SKILL + id}`,
    skillId: SKILL + id,
    cd: 30_000,
  })),
];

const mapsOf = (list: readonly number[], name: string, play: number) =>
  list.map((id, i) => mapRow(id, name, play, { ground: GROUNDS[i]! }));

export const tables: Content['tables'] = {
  jigsaw,
  dialog,
  portMonster,
  biography,
  biographyAssist,
  skill,
  buff: [
    {
      id: SceneBuffId.shield,
      buffId: SceneBuffId.shield,
      name: '女神圣盾',
      icon: `skilIcon_${SKILL + Assist.shield}`,
      desc: '不会受到任何伤害',
    },
    {
      id: SceneBuffId.rage,
      buffId: SceneBuffId.rage,
      name: '战神之怒',
      icon: `skilIcon_${SKILL + Assist.rage}`,
      desc: '造成的伤害提高100%',
    },
  ],
  map: [
    ...mapsOf(DUNGEON_MAPS, '编年史', Play.biographyReport),
    ...mapsOf(SCENE_MAPS, '传记幻境', Play.biographyScene),
  ],
  portGroup: ids.flatMap((group) => {
    const [name] = landOf(group);
    // Land 1 gets position 1, the island, and land 3 gets position 0, the temple. Dungeon and
    // scene of a land thus share the same kind of ground.
    const at = group % GROUNDS.length;
    // The dungeon sets the guard and the first lord against the hero, the scene both lords. The
    // first lord's row therefore serves two groups, and a change to it affects both.
    return [
      groupRow(First.dungeon + group - 1, Play.biographyReport, DUNGEON_MAPS[at]!, {
        portMonster: [wave(group, 0), wave(group, 1)],
        desc: `重返${cream(name)}的旧日战场，击败守卫与盘踞在此的${cream('首领')}，续写属于你的编年史。`,
      }),
      groupRow(First.scene + group - 1, Play.biographyScene, SCENE_MAPS[at]!, {
        portMonster: [wave(group, 1), wave(group, 2)],
        desc: `走进${cream(name)}的幻境，在${cream('3分钟')}内击败两名首领。随时可以召唤助战。`,
      }),
    ];
  }),
  comment: ids.map((param) => ({
    id: 5900 + param,
    menuId: Module.chronicle,
    param,
    theme: 9,
    name: `${landOf(param)[0]}传说`,
    banner: 'pl_banner_59',
  })),
  sysMSG: [{ id: ChronicleNotice.inactive, type: 6, des: '请先激活这一页编年史' }],
};

/**
 * In `k_2439` it is the placeholder that gets the colour, so the name put in later appears in
 * cream.
 */
export const texts = {
  k_1055: '还需通过{0}关',
  k_1060: '·传记',
  k_1691: "关卡进度：<font color='{0}'>{1}</font>/{2}",
  k_2437: '助战魔物：{0}',
  k_2438: '助战技能：{0}',
  k_2439: `施放${cream('{0}')}`,
  k_2618: '请按照顺序激活编年史',
  k_2619: '{0} Lv.{1}',
  chronicleBoss: '首领',
  chronicleDanger: '危险度：{0}',
  chronicleTime: '剩余时间：{0}',
} as const;

/**
 * `bns_page_*` takes one place per land in the order of `LANDS`, just as `bg` numbers the pages
 * with two digits.
 */
export const pictures: Content['pictures'] = {
  module_title_59_png: { text: '编年史' },
  btn_fun_59_png: { shows: ['book', 'violet', 'amber'] },
  bns_bg_jpg: { place: 'library', veil: 0.45 },
  'bns_page_*_jpg': { place: LANDS.map(([, place]) => place), w: 560, h: 400 },
  bns_icn_chip_png: { shows: ['key', 'violet', 'steel'] },
  bns_txt_pass_png: { text: '已通关' },
  pl_banner_59_jpg: { place: 'library', veil: 0.2 },
};

// ---- scenes ----

const ranks: ChronicleRank[] = [LONGEST_NAME, MARKUP_NAME, '风铃', 'Leon', '喵'].map((name, i) => ({
  name,
  fight: 2_400_000 >> i,
  level: 6100 - 900 * i,
}));
/**
 * The first row is the first chip of land 1, so it has the dungeon columns that the other chips of
 * that land lack.
 */
const [dungeon, scene] = [jigsaw[0]!, biography[0]!];
/**
 * `list` may be null, which the empty state of the rank view uses.
 */
const arrived = (isScene: number, id: number, list: ChronicleRank[] | null) => ({
  n_5205: { isScene, id, ranks: list },
});
/**
 * Serves both as the parameter of the fight view and as the packet sent before it, so the two
 * can't disagree. The end lies an hour after `clock.now`, read when the module loads.
 */
const begun = {
  id: scene.id,
  endTime: clock.now + HOUR,
  assists: [
    { id: Assist.redcap, cd: 0 },
    { id: Assist.meteor, cd: 0 },
    { id: Assist.shield, cd: 0 },
  ],
  rewards: [
    { bType: 0, id: 1, count: 60, extraParam: 0 },
    { bType: 0, id: 1008, count: 4, extraParam: 0 },
    { bType: 0, id: 2, count: 10_000, extraParam: 0 },
  ],
};

/**
 * In the fight state two assists are chosen before `btnEnter`; the later `lstAssist.0` comes after
 * entering. The order of the steps therefore matters.
 */
export const openings: Content['openings'] = {
  'ZjFbBookView active': { params: [0] },
  'ZjFbBookView ready': { params: [3] },
  'ZjFbBookView locked': { params: [20] },
  'ZjFbBookView new': { before: { n_5201: { chips: [] } } },
  CollectRankView: { params: [dungeon], steps: [arrived(0, dungeon.group, ranks)] },
  'CollectRankView empty': { params: [dungeon], steps: [arrived(0, dungeon.group, null)] },
  ZjFbSceneEnterView: [scene],
  'ZjFbSceneEnterView fight': {
    params: [scene],
    steps: [
      'lstAssist.0',
      300,
      'btnChoice',
      'lstAssist.3',
      300,
      'btnChoice',
      'btnEnter',
      2000,
      'lstAssist.0',
      1000,
    ],
  },
  ZjFbMethodView: [scene],
  ZjFbSelectInfoView: [Assist.redcap, true, 3],
  'ZjFbSelectInfoView skill': { params: [Assist.rage, false] },
  'ZjFbFIghtBuffView active': {
    steps: [
      {
        n_5217: {
          assists: null,
          buffs: [
            { buffId: SceneBuffId.shield, endTime: clock.now + HOUR },
            { buffId: SceneBuffId.rage, endTime: clock.now + HOUR },
          ],
        },
      },
    ],
  },
  ZjFbSceneFightView: { params: [begun], before: { n_5213: begun } },
};
