/*
 * Builds the tables for three ways to grow stronger: awakening skills in a tree for each job and
 * stage, growth skills that count deeds, and levels reached by recycling. The tree starts from
 * `PLACES`: `awakeSkill` crosses it with jobs and stages, and `passiveskill` expands those rows
 * into levels, so the order of the places enters ids, conditions and the keys of `REPLACES`. The
 * names of replaced skills come from `heroes`, and `growths` feeds both `skillTransfer` and the
 * pictures.
 */
import { Module } from '#core/jumps/modules';
import type { PassiveRow } from '#battle/skill/rows';
import {
  type AwakeSkillRow,
  RECYCLE_ADDITION,
  type RecycleLevelRow,
  type SkillTransferRow,
} from '#module/awaken/tables';
import type { Content } from '../Content.ts';
import { heroes } from './battle.ts';
import { item, pair } from './item.ts';
import { green } from '../world/colours.ts';

/**
 * These ids link the costs and the recycling rows to the item rows in `tables`, so a new number
 * here carries through to them.
 */
export const AwakenItem = { stone: 1711, seal: 1712, page: 1713, book: 1714, tome: 1715 } as const;
export const AwakenRefusal = { stage: 17_021, skillsFirst: 17_022 } as const;

const COINS = 2;
const price = (diamonds: number) => ({ access: '107', price: [pair(1, diamonds)] });
/**
 * The keys go into the `prop` and `attribute` strings, the names into the texts. Both agree with
 * the rows in attributes.ts, so a name changed there has to change here too.
 */
const NAMES = { ATT: '攻击', DEF: '防御', HP: '生命', CRIT: '暴击', HIT: '命中', TOUGH: '韧性' } as const;
type Attribute = keyof typeof NAMES;

// ---- awakening skills ----

const STAGES = [1, 2, 3, 4, 5, 6];
/** For each job and stage, the word with which the names of the skills begin. */
const WORDS = [
  ['怒焰', '血战', '狂雷', '破军', '焚天', '灭世'],
  ['晨光', '圣辉', '审判', '天启', '星耀', '永恒'],
];
/**
 * For each place in a tree: the end of the name, the number of levels, the place of the skill that it needs, and the
 * attribute for each job.
 */
const PLACES: readonly { word: string; levels: number; after?: number; gives: [Attribute, number][] }[] = [
  {
    word: '之源',
    levels: 5,
    gives: [
      ['ATT', 60],
      ['HP', 900],
    ],
  },
  {
    word: '真意',
    levels: 1,
    after: 0,
    gives: [
      ['CRIT', 120],
      ['TOUGH', 120],
    ],
  },
  {
    word: '之躯',
    levels: 5,
    after: 0,
    gives: [
      ['HP', 800],
      ['DEF', 40],
    ],
  },
  {
    word: '之眼',
    levels: 5,
    after: 2,
    gives: [
      ['HIT', 20],
      ['ATT', 50],
    ],
  },
  {
    word: '奥义',
    levels: 3,
    after: 3,
    gives: [
      ['ATT', 200],
      ['DEF', 120],
    ],
  },
];
/** The large skills that replace a base skill, by stage and place. */
const REPLACES: Readonly<Record<string, number>> = { '1_4': 1001, '3_4': 1002 };
const ADDS_TO_RECYCLING = '2_1';

/**
 * Job 1, stage 2, place 3 gives 40000 + 1000 + 20 + 3 = 41023. Places must stay below 10, since
 * place 10 of stage 1 would get the id of place 0 of stage 2.
 */
export const awakeIdOf = (job: number, stage: number, pos: number): number =>
  40_000 + job * 1000 + stage * 10 + pos;

const awakeSkill = [1, 2].flatMap((vocation) =>
  STAGES.flatMap((reinLv) =>
    PLACES.map((_, pos): AwakeSkillRow => {
      const id = awakeIdOf(vocation, reinLv, pos);
      // Both jobs have the recycling skill at the same stage and place. `passiveskill` tests this
      // value for truth, so 0 marks an ordinary skill.
      const addiType = `${reinLv}_${pos}` === ADDS_TO_RECYCLING ? RECYCLE_ADDITION : 0;
      return { id, skillId: id, vocation, reinLv, pos, addiType };
    }),
  ),
);

const passiveskill = awakeSkill.flatMap(({ skillId, vocation, reinLv, pos, addiType }) => {
  const { word, levels, after, gives } = PLACES[pos]!;
  // `pos` counts from 0, but jobs and stages count from 1, hence the `- 1` here and in the name of
  // the skill.
  const [key, each] = gives[vocation - 1]!;
  const replaceSkill = REPLACES[`${reinLv}_${pos}`];
  // At places that replace nothing the name stays undefined, and the description then begins with
  // the attribute.
  const replaced = heroes.find((row) => row.skillId === replaceSkill)?.name;
  // The recycling skill has 5 levels although its place lists 1.
  return Array.from({ length: addiType ? 5 : levels }, (_, i): PassiveRow => {
    const skillLevel = i + 1;
    // For job 1, stage 2, place 0 at level 3 this is 60 * 2 * 3 = 360 ATT.
    const amount = each * reinLv * skillLevel;
    const replacing = replaced ? `取代基础技能${replaced}，威力等同其满级；` : '';
    // The recycling skill gives a rate in place of an attribute. An `addRate` of 1000 reads as 10%
    // in the text, so the two factors must change together.
    const effect = addiType
      ? { addRate: 1000 * skillLevel, desc: `技能回收的属性提高${green(`${10 * skillLevel}%`)}` }
      : { attribute: `${key}:${amount}`, desc: `${replacing}${NAMES[key]}永久提高${green(amount)}` };
    // Skill 41014 at level 2 gets the row id 4101402. Its condition is `41013:3`, because place 4
    // needs level 3 of place 3; the other dependent places need level 1, and place 0 has an empty
    // condition.
    return {
      id: skillId * 100 + skillLevel,
      skillId,
      skillLevel,
      name: WORDS[vocation - 1]![reinLv - 1] + word,
      icon: `skilIcon_${skillId}`,
      power: 400 * reinLv * skillLevel,
      condition: after === undefined ? '' : `${awakeIdOf(vocation, reinLv, after)}:${pos === 4 ? 3 : 1}`,
      cost: [pair(COINS, 10_000 * reinLv * skillLevel), pair(AwakenItem.stone, reinLv + skillLevel)],
      ...effect,
      ...(replaceSkill && { replaceSkill }),
    };
  });
});

// ---- growth skills ----

/**
 * Each growth skill counts an action of the player; every `per` actions give the attributes once. The skills are
 * activated late, so only actions that never run out can fill them.
 */
export const growths = (
  [
    ['战神传承', 'battlefield', 'stageKill', '击败', '只野外怪物', 100, 'ATT', 10],
    ['匠神传承', 'forge', Module.strengthen, '强化', '次装备', 5, 'DEF', 8],
    ['贤者传承', 'library', Module.daily, '完成', '次日常任务', 10, 'HP', 200],
    ['星辰传承', 'stars', Module.summon, '召唤', '次女神', 10, 'CRIT', 6],
    ['天使传承', 'temple', Module.prayer, '进行', '次女神祈福', 2, 'HIT', 6],
    ['女神传承', 'throne', Module.goddess, '提升', '级女神', 5, 'ATT', 30],
  ] as const
).map(([name, place, deed, verb, what, per, key, each], i) => ({
  id: 1701 + i,
  stage: i + 1,
  name,
  place,
  deed,
  verb,
  what,
  per,
  key,
  each,
}));

const skillTransfer = growths.flatMap(({ id, stage, name, verb, what, per, key, each }) =>
  Array.from({ length: 6 }, (_, star): SkillTransferRow => {
    // Both the gain and the number of times it can be earned rise with the star. The first skill
    // at star 0 gives 10 ATT up to 10 times, 100 in total; at star 5 it gives 60 ATT up to 60
    // times, 3600 in total.
    const [amount, units] = [each * (star + 1), 10 * (star + 1)];
    // `param2` is the number of deeds that reaches the limit: 100 * 10 = 1000 for the first skill
    // at star 0. The two progress texts stand on the star 0 row alone, with their placeholders
    // still open.
    return {
      id: id * 10 + star,
      skillID: id,
      starLevel: star,
      name,
      des: `每${verb}${green(per)}${what}，${NAMES[key]}永久提高${green(amount)}，最多叠加${green(units)}次`,
      level: stage * 1000 + 1,
      cost: [pair(AwakenItem.seal, stage + 2 * star)],
      prop: `${key}:${amount}`,
      param1: per,
      param2: per * units,
      ...(!star && {
        txt1: `每${verb}{0}${what}获得：\n${green('{1}')}`,
        txt2: `传承进度：${green('{0}')}/{1}`,
      }),
    };
  }),
);

// ---- recycling ----

const recycleLevel = Array.from({ length: 30 }, (_, i): RecycleLevelRow => {
  // Level 30 has `recycle` 3000 and gives 2400 ATT, 1200 DEF and 36000 HP.
  const id = i + 1;
  return { id, recycle: 100 * id, prop: `ATT:${80 * id},DEF:${40 * id},HP:${1200 * id}` };
});
/**
 * The last number is the recycling experience. The price in diamonds is a fifth of it, here 2, 10
 * and 40, so a multiple of 5 keeps prices whole.
 */
const spare = [
  [AwakenItem.page, '技能残页', 'letter', 2, 10],
  [AwakenItem.book, '陈旧技能书', 'book', 3, 50],
  [AwakenItem.tome, '失传技能书', 'book', 4, 200],
] as const;

export const tables = {
  awakeSkill,
  passiveskill,
  skillTransfer,
  recycleLevel,
  recycleItem: spare.map(([id, , , , exp]) => ({ id, recycle: `3:${exp}` })),
  item: [
    item(AwakenItem.stone, '觉醒之石', 'flame', 5, '学习与提升觉醒技能所需', {
      ...price(20),
      useMenu: Module.awakenSkills,
    }),
    item(AwakenItem.seal, '传承之印', 'rune', 5, '激活传承技能与提升其星级所需', price(40)),
    ...spare.map(([id, name, glyph, quality, exp]) =>
      item(id, name, glyph, quality, `在技能回收中可获得${exp}点回收经验`, price(exp / 5)),
    ),
  ],
  sysMSG: [
    { id: AwakenRefusal.stage, type: 6, des: '需要职业达到{0}阶' },
    { id: AwakenRefusal.skillsFirst, type: 6, des: '前置技能的等级不足' },
  ],
} satisfies Content['tables'];

export const texts = {
  k_1569: "激活条件：职业达到{0}  <a href='event:life'><u><font color='#6eb84a'>前往进阶</font></u></a>",
  k_1596: `已获加成：${green('{0}')}`,
  k_1626: '经验+{0}',
  k_2071: '{0}星效果',
  k_2072: `进度上限提升至${green('{0}')}\n每{1}点进度获得${green('{2}')}`,
  k_2073: `最多累计${green('{0}')}次\n每{1}次获得${green('{2}')}`,
} as const satisfies Content['texts'];

/**
 * The growth pictures take id, name and place from `growths`, so a skill added there gets its
 * background and title here too.
 */
export const pictures: Content['pictures'] = {
  jxjn_txt_jxjn_png: { text: '觉醒技能' },
  jxjn_txt_jjx_png: { text: '阶觉醒' },
  ccjn_txt_jcc_png: { text: '阶传承' },
  ccjn_bq_ymx_png: { text: '已满星' },
  jn_icn_jnhs_png: { shows: ['book', 'teal', 'teal'] },
  ...Object.fromEntries(
    growths.flatMap(({ id, name, place }) => [
      [`ccjn_bg_${id}_jpg`, { place, w: 294, h: 418 }],
      [`ccjn_txt_${id}_png`, { text: name }],
    ]),
  ),
};

/**
 * A key is the name of a view, with a label after a space where the same view is opened in another
 * state.
 */
export const openings: Content['openings'] = {
  RecycleSucView: [3, 5],
  'SkillRecycleView choice': { steps: ['btnDo', 400, 'btnKeyAdd', 300] },
  'PlayerGrowSkillView star': { steps: ['btnRight', 500, 'starList.3'] },
  'PlayerGrowSkillView inactive': { before: { n_1725: { skills: null } } },
  'PlayerGrowSkillView at the top': { steps: ['btnLeft', 500] },
};
