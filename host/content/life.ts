/*
 * Builds the tables, texts, pictures and sample openings for job advancement. The list `stages`
 * drives most of it: each number from 0 to LAST_STAGE becomes a row of `advanced`, which holds the
 * bonuses of that stage together with what the next step costs, requires (`conditionAt`) and
 * brings (`gainsAt`). Stage 0 is the state before the first advance, so it has no bonuses. The
 * passive skill has one row per stage from 1 up, and its level is the stage number, which is how
 * `addSkill` in `advanced` finds it.
 */
import { Module } from '#core/jumps/modules';
import type { PassiveRow } from '#battle/skill/rows';
import type { AdvancedRow } from '#module/life/tables';
import type { Content } from '../Content.ts';
import { mapPoints } from '#art/world/field/map';
import { growths } from './awaken.ts';
import { item } from './item.ts';
import { FIRST_ADVANCE, STAGE_PROPS, stageGain } from './role.ts';
import { jobSkillsAt } from './skill.ts';
import { green } from '../world/colours.ts';

/**
 * Inclusive: stage 12 still gets a row, but one with an empty cost, because nothing follows it.
 */
export const LAST_STAGE = 12;
export const TRADES = 3;
/** The two items that give job points. */
export const POINT_ITEMS = [
  { itemId: 1071, limit: 5, points: 100 },
  { itemId: 1072, limit: 3, points: 500 },
] as const;
/**
 * The order of POINT_ITEMS matters here: the first entry becomes LOW, with its own source and
 * sample opening, and the second HIGH.
 */
const [LOW, HIGH] = POINT_ITEMS;
const SPECIAL = 3301;
const MENTOR = 71;
/** The first line of the mentor's dialog. */
const ADVICE = 7100;
const CITY_MAP = 7;

const stages = Array.from({ length: LAST_STAGE + 1 }, (_, stage) => stage);
/**
 * Points for leaving a stage: 500 at stage 0, 1000 at stage 1, 6000 at stage 11.
 */
const pointsAt = (stage: number): number => 500 + 500 * stage;

/** The condition for the stage after this one, besides level and points. */
function conditionAt(stage: number): Partial<AdvancedRow> {
  // The level asked for is the number of the next stage: stage 2 gives `1000:3$1001:3$...` and
  // stage 4 the same ids with 5. The text says that one of the five skills is enough.
  if (stage === 2 || stage === 4) {
    const dec = `任意基础技能达到${green(`${stage + 1}级`)}`;
    const param = [1000, 1001, 1002, 1003, 1004].map((id) => `${id}:${stage + 1}`).join('$');
    return { condition: 1, param, dec, menuId: Module.skill };
  }
  if (stage === 5) {
    // The spread adds the door's fields from the city map to the task, so they follow the map when
    // it changes. `param` below is taken from `task.id` to keep the two equal.
    const task = { id: 501, target: MENTOR, dialog: ADVICE, ...mapPoints(CITY_MAP).door };
    return { condition: 2, param: String(task.id), task, dec: `到主城向${green('职业导师')}请教` };
  }
  // Stages 0, 1, 3, 11 and 12 end up without an extra condition, since 2, 4 and 5 have returned
  // above.
  if (stage < 6 || stage > 10) return {};
  // Stages 6 to 10 ask for levels 1 to 5 of the first skill that each job gets at stage 1. The
  // `{0}` in the text stays a placeholder, because the skill's name depends on the job.
  const level = stage - 5;
  const param = [1, 2].map((job) => `${jobSkillsAt(job, 1)[0]}:${level}`).join('$');
  return { condition: 1, param, dec: `{0}达到${green(`${level}级`)}`, menuId: Module.jobSkills };
}

/** What the stage after this one gives: jobs, skills of the jobs, a growth skill, or only a stronger special skill. */
function gainsAt(stage: number): Partial<AdvancedRow> {
  const words = (unlock: string, menuName2: string) => {
    // Each number in `unlock` becomes one label, and the commas stay, so the labels pair up with
    // the entries of `menuName2`. At stage 0, `1,2` turns into `1阶开启,1阶开启`. The `g` flag is
    // required, as `replaceAll` throws without it.
    const menuName1 = unlock.replaceAll(/\d+/g, `${stage + 1}阶开启`);
    return { unlock, menuName1, menuName2 };
  };
  const special = { skillId: String(SPECIAL), type: 2 };
  // The order of these returns is the priority: the first advance, then job skills, then a growth
  // skill, then plain attributes. A growth skill at a stage that also has job skills would not be
  // shown.
  if (!stage) return { skillId: 'zs_icn_job1,zs_icn_job2', type: 2, ...words('1,2', '职业转职,被动技能') };
  const skills = [1, 2].flatMap((job) => jobSkillsAt(job, stage + 1));
  if (skills.length) return { skillId: skills.join(), type: 1, ...words('2,3', '被动技能,转职加成') };
  const growth = growths.find((one) => one.stage === stage + 1);
  if (growth) return { ...special, ...words('4', growth.name) };
  return { ...special, ...words('5', '属性提升') };
}

/**
 * `id` is one more than `level`, because ids start at 1 and stages at 0. Stage 6, for example, has
 * id 7, a cost of 3500 points and a lowest level of 100, or FIRST_ADVANCE if that is higher. The
 * two spreads set different fields, so their order does not matter.
 */
const advanced = stages.map((stage): AdvancedRow => ({
  id: stage + 1,
  level: stage,
  // Stage 1 unlocks all remaining features. It comes late, so that the player knows most others by then.
  lowLevel: Math.max(FIRST_ADVANCE, 70 + 5 * stage),
  prop: stage ? STAGE_PROPS.map((name) => `${name.toUpperCase()}:${stageGain(name, stage)}`).join() : '',
  addSkill: stage ? [{ key: SPECIAL, value: stage }] : [],
  cost: stage < LAST_STAGE ? [{ key: 0, value: pointsAt(stage) }] : [],
  ...conditionAt(stage),
  ...gainsAt(stage),
}));

/**
 * Starts at level 1, as stage 0 adds no skill. Level 12 has id 330112, 600 HIT and 18000 power;
 * the two digits for the level leave room for 99 levels.
 */
const passiveskill = stages.slice(1).map((level): PassiveRow => ({
  id: SPECIAL * 100 + level,
  skillId: SPECIAL,
  skillLevel: level,
  name: '勇者之魂',
  icon: `skilIcon_${SPECIAL}`,
  desc: `勇者的意志化为力量，命中提高${green(50 * level)}点`,
  attribute: `HIT:${50 * level}`,
  power: 1500 * level,
}));

/**
 * Only the low item gets an `access` entry. For the other one the spread of `false` adds nothing.
 */
const pointItem = (id: number, name: string, quality: number, points: number, price: number) =>
  item(id, name, 'potion', quality, `使用后获得${points}点职业点，用于职业进阶`, {
    price: [{ key: 1, value: price }],
    useMenu: Module.lifeTree,
    ...(id === LOW.itemId && { access: '32' }),
  });

/**
 * The rows made from POINT_ITEMS take ids 2202 and 2203 in `common`, with values such as
 * `1071,5,100`. A third item would take 2204, which already holds TRADES.
 */
export const tables = {
  advanced,
  advancedTask: stages.map((stage) => ({ id: stage + 1, level: stage, need: pointsAt(stage) })),
  upgrade: Array.from({ length: 300 }, (_, i) => ({ id: i + 1, Adexp: 3 * (i + 1) })),
  passiveskill,
  npc: [{ id: MENTOR, name: '职业导师', res: 1003 }],
  dialog: [
    {
      id: ADVICE,
      name: '职业导师',
      icon: 'halfBody_npc',
      dialog: '你的根基已经扎实。再往上走，就要靠本职业的技能了，去吧。',
      leftRight: 1,
      follow: 0,
    },
  ],
  item: [
    pointItem(LOW.itemId, '初级进阶药剂', 3, LOW.points, 20),
    pointItem(HIGH.itemId, '高级进阶药剂', 5, HIGH.points, 100),
  ],
  common: [
    ...POINT_ITEMS.map(({ itemId, limit, points }, i) => ({
      id: 2202 + i,
      value: `${itemId},${limit},${points}`,
    })),
    { id: 2204, value: String(TRADES) },
  ],
} satisfies Content['tables'];

export const texts = {
  k_307: '经验池未满无法进阶',
  k_377: "增加<font color='#ffd266'>{0}</font>点职业点/个",
  k_404: '等级不可低于{0},请先升级',
  k_1134: '今日使用次数已达上限',
  k_1414: "拥有<font color='#6fb74a'>{0}</font>个",
  k_1567: '尚未达成进阶条件',
  k_2491: `<u>${green('进阶预览')}</u>`,
  k_2494: '角色等级达到要求',
  k_2495: '积攒足够的职业点',
  k_2501: '激活',
} as const satisfies Content['texts'];

/**
 * The success pictures run from `zs_bg_1zcg_png` to `zs_bg_12zcg_png`. The last key must stay the
 * `icon` of the passive skill plus `_png`.
 */
export const pictures: Content['pictures'] = {
  zs_bg_grove_jpg: { place: 'grove', veil: 0.35 },
  ...Object.fromEntries(stages.slice(1).map((n) => [`zs_bg_${n}zcg_png`, { text: `${n}阶进阶成功` }])),
  zs_title_zrzsjy_png: { text: '获取职业点' },
  zs_txt_zyd_png: { text: '职业点' },
  zs_txt_jsjn_png: { text: '进阶条件' },
  zs_txt_zsjn1_png: { text: '下阶技能' },
  zs_txt_zsgn1_png: { text: '下阶功能' },
  kftt_numb_0010_png: { text: '阶' },
  zs_banner_bg_png: { motif: 'gift', w: 536, h: 130, text: '进阶礼包' },
  'zs_bg_js_*_png': { w: 308, h: 280 },
  zs_icn_job1_png: { w: 112, h: 112, shows: ['sword', 'red', 'ruby'] },
  zs_icn_job2_png: { w: 112, h: 112, shows: ['shield', 'blue', 'gold'] },
  zs_icon_1_png: { shows: ['swords', 'amber', 'azure'] },
  zs_icon_2_png: { shows: ['book', 'green', 'green'] },
  zs_icon_3_png: { shows: ['star', 'amber', 'gold'] },
  zs_icon_4_png: { shows: ['scroll', 'violet', 'violet'] },
  zs_icon_5_png: { shows: ['flame', 'amber', 'amber'] },
  zs_icon_level_png: { shows: ['hourglass', 'amber', 'azure'] },
  [`skilIcon_${SPECIAL}_png`]: { shows: ['crown', 'amber', 'ruby'] },
};

/**
 * Player state for an opening, with the day's counters at zero and the task not done.
 */
const at = (reinStage: number, reinPoint: number) => ({
  n_5301: { info: { reinStage, reinPoint, times: 0, aItemUseTimes: 0, bItemUseTimes: 0, doneTask: 0 } },
});
/**
 * The points are chosen against `pointsAt`: 100 of 500 at stage 0 and 1200 of 3500 at stage 6 fall
 * short, while 1000 at stage 1 is exactly enough, and that stage has no extra condition.
 */
export const openings: Content['openings'] = {
  LifetTreeQuickView: [{ key: 1, value: 20 }, 1, LOW.limit, LOW.itemId],
  'LifeTreeView first': { before: at(0, 100) },
  'LifeTreeView condition': { before: at(6, 1200) },
  'LifeTreeView ready': { before: at(1, 1000) },
  'LifeTreeView last': { before: at(LAST_STAGE, 0) },
  'LifeSkillLevelUpView first': { before: at(0, 0) },
  'LifeItemAlertView first': { before: at(1, 0), steps: [600] },
};
