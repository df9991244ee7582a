/*
 * Builds the achievement tasks, the ten achievement levels and the milestone rewards, along with
 * the points item that ties them together. Tasks pay out points, and levels and milestones are
 * defined by amounts of exp. Ids and level numbers come from positions in the literal lists.
 */
import { Module } from '#core/jumps/modules';
import type { ActiveLevelRow, ActiveRewardRow, ActiveRow } from '#module/achieve/tables';
import type { Content } from '../Content.ts';

/**
 * The item id of the points, used by the tasks' rewards and the item row. Its icon and picture
 * have the 12 written out in their names.
 */
const POINTS = 12;

/** Each task: text, goal, points, the module that leads to it, and its type: 1 for daily tasks, 5 for levels. */
const tasks: readonly (readonly [
  desc: string,
  need: number,
  points: number,
  module: number,
  kind?: 1 | 5,
])[] = [
  ['角色等级达到50级', 50, 20, Module.stage, 5],
  ['角色等级达到1阶10级', 1010, 60, Module.stage, 5],
  ["累计通关<font color='#ffb739'>主线关卡</font>30关", 30, 30, Module.stage],
  ['强化任意装备50次', 50, 20, Module.strengthen],
  ["与8位<font color='#af86e8'>女神</font>缔结契约", 8, 40, Module.goddesses],
  ['参与竞技场挑战3次', 3, 10, Module.arena, 1],
  ['通关符文之塔第40层', 40, 30, Module.runeTower],
  ['击败世界首领10次', 10, 30, Module.worldBoss],
  ['完成公会任务5个', 5, 10, Module.guildTasks, 1],
  ['为自己或分身打造更高阶的传说装备，累计打造6件', 6, 80, Module.forge],
  ['将羽翼提升5级', 5, 40, Module.wing],
  ['完成组队副本3次', 3, 10, Module.teamDungeon, 1],
];
/**
 * The id is the position, so a task inserted in the middle renumbers those after it. Without a
 * kind the type is 0. Only daily tasks get the refresh field; for the others the spread of false
 * adds nothing.
 */
const active = tasks.map(([desc, need, points, moduleID, kind], i): ActiveRow => ({
  id: i + 1,
  desc,
  need,
  type: kind ?? 0,
  reward: [{ key: POINTS, value: points }],
  ...(kind === 1 && { refresh: 1 }),
  moduleID,
}));

/**
 * Item and amount for each level, in order; the length of this list also sets how many levels
 * there are.
 */
const gifts = [
  [1003, 50],
  [1006, 10],
  [1101, 1],
  [1, 100],
  [1009, 5],
  [1102, 2],
  [1110, 1],
  [1103, 1],
  [1, 300],
  [1011, 10],
] as const;
/**
 * Attributes grow linearly with the level, up to ATT:400 and HP:6000 at level 10.
 */
const activeLevel = gifts.map(([key, value], i): ActiveLevelRow => {
  // The exp is 40 at level 1, 120 at level 2 and 2200 at level 10, each step being 40 larger than
  // the last.
  const level = i + 1;
  return {
    id: level,
    exp: 20 * level * (level + 1),
    prop: `ATT:${40 * level},DEF:${20 * level},HP:${600 * level},CRIT:${10 * level}`,
    reward: [{ key, value }],
  };
});

/**
 * Rows of type 3 name a title by its id, the other two a picture, which has to exist in the
 * pictures below.
 */
const activeReward: ActiveRewardRow[] = [
  { id: 1, exp: 60, type: 3, titleId: 3411 },
  { id: 2, exp: 150, type: 2, title: 'cj_txt_gztq_png' },
  { id: 3, exp: 300, type: 1, title: 'cj_txt_nshd_png' },
  { id: 4, exp: 600, type: 3, titleId: 3412 },
  { id: 5, exp: 1200, type: 3, titleId: 3413 },
];

export const tables: Content['tables'] = {
  active,
  activeLevel,
  activeReward,
  item: [
    {
      id: POINTS,
      name: '成就点',
      quality: 5,
      itemType: 1,
      icon: 'itemIcon_12',
      describe: '完成成就任务获得，积累后提升成就等级',
    },
  ],
  menu: [
    {
      id: Module.collection,
      name: '收藏',
      openParam: [{ key: 'LEVEL', value: 25 }],
      resIcon: 'main_btn_tj_png',
    },
  ],
};

export const pictures: Content['pictures'] = {
  module_title_30_png: { text: '收 藏' },
  module_title_33_png: { text: '成 就' },
  cj_bg_jpg: { place: 'throne', veil: 0.5 },
  itemIcon_12_png: { shows: ['trophy', 'amber', 'amber'] },
  cj_txt_jjjsch_png: { text: '称号奖励' },
  cj_txt_gztq_png: { text: '贵族2级' },
  cj_txt_nshd_png: { text: '女神好礼' },
  cj_icn_nshd_png: { shows: ['heart', 'rose', 'rose'], w: 110, h: 110 },
  cj_icn_vip_png: { shows: ['crown', 'violet', 'violet'], w: 110, h: 110 },
  cj_bq_mrsx_png: { text: '每日' },
  cj_bq_klq_png: { text: '可领' },
};

export const openings: Content['openings'] = {
  AchieveGodSelectView: { params: [{ id: 1, exp: 60, type: 1 }, true] },
};
