/*
 * Generates the relic tables from eight samples, whose position in the list gives the relic's id.
 * Relics without `relicType` get levels, stars and parts; rare ones get advance levels instead,
 * and both kinds get a passive skill. The small id functions tie the tables together, so a row in
 * one can name an item, part or skill in another. Changing one of them changes the references
 * along with the rows, but not ids written out elsewhere.
 */
import { Module } from '#core/jumps/modules';
import type { PassiveRow } from '#battle/skill/rows';
import type {
  RelicAdvanceRow,
  RelicLevelRow,
  RelicPartRow,
  RelicRow,
  RelicSkillRow,
  RelicStarRow,
} from '#module/relic/tables';
import { item } from './item.ts';
import { type PassiveEffect, passiveEffect } from '../world/passiveEffects.ts';

export const Material = { level: 12_001, star: 12_002, part: 12_003, advance: 12_004 } as const;
/**
 * Both numbers go into one row of `common`, as `20,10`.
 */
export const LEVEL_CAP = { base: 20, aStar: 10 } as const;
/**
 * These decide how many rows are generated. `TOP_PART` has to reach the last of `SKILL_STEPS`, or
 * the skill's top level would have no part level to go with it.
 */
const [TOP_STAR, TOP_PART, TOP_ADVANCE] = [30, 50, 12];
/** The levels of a part at which its skill reaches the next level. */
const SKILL_STEPS = [1, 10, 20, 35, 50];

const itemOf = (id: number): number => 12_010 + id;
/**
 * The last digit is the part's place, counted from 1, so a relic can have nine at most. The second
 * part of relic 3 is 12,100 + 30 + 1 + 1 = 12,132.
 */
const partOf = (id: number, index: number): number => 12_100 + id * 10 + index + 1;
const skillOf = (id: number): number => 12_100 + id;
/**
 * Counts from 1, so the generated tables have no row for level 0: `upTo(3)` gives 1, 2, 3.
 */
const upTo = (top: number): number[] => Array.from({ length: top }, (_, i) => i + 1);

interface Sample {
  name: string;
  quality: number;
  describe: string;
  /** The skill's name, its effect, and the percentage for each level. */
  skill: readonly [name: string, effect: PassiveEffect, step: number];
  /**
   * Comma-separated `KEY:value` pairs. `RELICID` names another sample by its position, so moving
   * samples changes what it refers to.
   */
  condition?: string;
  /** Activated with an item of its own. */
  paid?: boolean;
  /**
   * Decides which set of tables the relic appears in.
   */
  rare?: boolean;
}
// oxfmt-ignore
export const samples: readonly Sample[] = [
  { name: '晨曦圣杯', quality: 3, describe: '盛满第一缕晨光，提升主人的生命', skill: ['晨光祝福', 'guard', 1], condition: 'LEVEL:38' },
  { name: '苍穹宝镜', quality: 3, describe: '映照天空的誓约，提升主人的防御', skill: ['苍穹守护', 'guardFromMonsters', 2], condition: 'RELICID:1,LEVEL:60' },
  { name: '月神之铃', quality: 4, describe: '月夜里轻响的银铃，提升主人的闪避', skill: ['月影迷踪', 'damage', 2], paid: true },
  { name: '烈阳宝葫', quality: 4, describe: '装着永不熄灭的火种，提升主人的暴击', skill: ['烈阳灼烧', 'criticalDamage', 4], condition: 'RELICID:2,REIN:2,VIP:3' },
  { name: '星辰神鼎', quality: 5, describe: '铭刻群星的轨迹，提升主人的命中', skill: ['星辉指引', 'damageToMonsters', 3], paid: true },
  { name: '时光竖琴', quality: 5, describe: '奏响流逝的岁月，提升主人的韧性', skill: ['时光凝滞', 'criticalGuard', 5], condition: 'RELICID:5,REIN:8,VIP:10,DAY:30' },
  { name: '永恒羽扇', quality: 6, describe: '众神之王的羽扇，附魔后提升全部圣物的属性', skill: ['王者威仪', 'damageToPlayers', 3], condition: 'RELICID:2,REIN:1', paid: true, rare: true },
  { name: '创世神塔', quality: 6, describe: '创世高塔，附魔后以更高加成取代永恒羽扇', skill: ['创世之光', 'guardFromPlayers', 3], condition: 'RELICID:7,REIN:3', paid: true, rare: true },
];
const PARTS = [
  { name: '之魂', glyph: 'flame', prop: (level: number) => `ATT:${30 * level},HIT:${8 * level}` },
  { name: '之壁', glyph: 'shield', prop: (level: number) => `DEF:${20 * level},TOUGH:${8 * level}` },
  { name: '之源', glyph: 'crystal', prop: (level: number) => `HP:${400 * level},DODGE:${8 * level}` },
  { name: '之羽', glyph: 'feather', prop: (level: number) => `ATT:${20 * level},CRIT:${10 * level}` },
] as const;
/**
 * Read by the same index as `samples`; a ninth relic would need a ninth entry here, or its `prop1`
 * is undefined.
 */
const SPECIAL = [
  'HP:6000',
  'DEF:300',
  'DODGE:200',
  'CRIT:240',
  'HIT:300',
  'TOUGH:300',
  'ATT:2000',
  'HP:40000',
];

/** The formulas of a quality: attack, defence, life. */
const formulasOf = (quality: number): number[] => [0, 1, 2].map((i) => 12_000 + quality * 10 + i);
/**
 * Quality 3 gives `ATT:$12030,DEF:$12031,HP:$12032`, references to rows of `formula`.
 */
const levelProp = (quality: number): string =>
  formulasOf(quality)
    .map((id, i) => `${['ATT', 'DEF', 'HP'][i]}:$${id}`)
    .join();
/**
 * Covers qualities 3 to 5, those of the normal relics; one of quality 6 would point at formulas
 * that have no row. For quality 3, attack at level 1 is (1 + 4) * 30 = 150. The first formula is
 * the cost of a level: 2 at level 7.
 */
const formula = [
  { id: 12_001, expression: '1 + floor(RELIC_LEVEL / 5)' },
  ...[3, 4, 5].flatMap((quality) =>
    formulasOf(quality).map((id, i) => ({
      id,
      expression: `(RELIC_LEVEL + 4) * ${[10, 5, 140][i]! * quality}`,
    })),
  ),
];

const relic = samples.map(({ name, quality, describe, condition, paid, rare }, i): RelicRow => {
  const id = i + 1;
  const looks = { image: `sw_tips_des0${id}`, res: `fabao/${10_000 + id}`, icon: `sw_icn_relic_${id}` };
  // `relicType` is set for rare relics alone, and the split into `normal` and `rare` below relies
  // on that.
  const growth = rare
    ? { relicType: 1 }
    : { relicPartsId: PARTS.map((_, at) => partOf(id, at)).join(), prop: levelProp(quality) };
  const activation = { condition, cost: paid ? `${itemOf(id)}:1` : undefined, itemId: itemOf(id) };
  const row = { id, position: id, name, quality, describe, prop1: SPECIAL[i], type: (i % 3) + 1 };
  return { ...row, ...looks, ...growth, ...activation };
});
const normal = relic.filter(({ relicType }) => !relicType);
const rare = relic.filter(({ relicType }) => relicType);

/**
 * One row per relic is enough, because both `prop` and `cost` refer to formulas that take the
 * level.
 */
const relicLevel_new = normal.map(({ id, quality }): RelicLevelRow => ({
  id,
  relicId: id,
  prop: levelProp(quality),
  cost: `${Material.level}:$12001`,
}));
/**
 * Star 10 of relic 3 has the id 310 and costs 1 + floor(10 / 2) = 6 star stones.
 */
const relicStar_new = normal.flatMap(({ id, quality }) =>
  upTo(TOP_STAR).map((star): RelicStarRow => ({
    id: id * 100 + star,
    relicId: id,
    star,
    prop: `ATT:${40 * quality * star},DEF:${20 * quality * star},HP:${560 * quality * star}`,
    cost: `${Material.star}:${1 + Math.floor(star / 2)}`,
  })),
);
const relicParts = normal.flatMap(({ id }) =>
  PARTS.flatMap(({ prop }, index) =>
    upTo(TOP_PART).map((level): RelicPartRow => {
      const partId = partOf(id, index);
      const isBreak = level % 10 === 0;
      // Level 1 and each tenth level take the part itself, the others take material: level 11
      // costs ceil(11 / 3) = 4. Level 1 isn't a break, though it costs the same as one.
      const cost = level === 1 || isBreak ? `${partId}:1` : `${Material.part}:${Math.ceil(level / 3)}`;
      return {
        id: partId * 100 + level,
        relicPartsId: partId,
        level,
        prop: prop(level),
        cost,
        break: Number(isBreak),
      };
    }),
  ),
);
/**
 * Pairs a part level with a skill level: for relic 1, level 20 is the third step and gives
 * `12101:3`.
 */
const relicPartsSkill = normal.flatMap(({ id }) =>
  SKILL_STEPS.map((relicLevel, i): RelicSkillRow => ({
    id: id * 10 + i,
    relicId: id,
    relicLevel,
    relicPartsSkill: `${skillOf(id)}:${i + 1}`,
  })),
);
/** Skill, holes and boosts of a rare relic rise with every third advance level. */
const stepAt = (advanced: number): number => 1 + Math.floor(advanced / 3);
/**
 * `nth` counts the rare relics from 0, not by their ids.
 */
const relicAdvanced = rare.flatMap(({ id }, nth) =>
  upTo(TOP_ADVANCE).map((advanced): RelicAdvanceRow => {
    // Runs from 1 to 5 over the twelve levels. `passiveskill` has just five levels for a skill, so
    // a higher `TOP_ADVANCE` would need more of them.
    const step = stepAt(advanced);
    // Only the boosts of the player's last rare relic count. So each one begins above the top of the one before.
    const boost = step + nth * stepAt(TOP_ADVANCE);
    // Relic 7 has boosts 1 to 5, relic 8 has 6 to 10.
    return {
      id: id * 100 + advanced,
      relicId: id,
      advanced,
      skillId: skillOf(id),
      skillLevel: step,
      hole: step,
      prop: `ATT:${800 * advanced},DEF:${400 * advanced},HP:${11_000 * advanced}`,
      extraProp: `ATT:${250 * boost},DEF:${200 * boost},HP:${300 * boost}`,
      cost: `${Material.advance}:${2 * advanced}`,
    };
  }),
);

/**
 * Covers normal and rare relics alike. The effect grows evenly: a step of 4 reaches 20 at level 5.
 */
const passiveskill = samples.flatMap(({ quality, skill: [name, effect, step] }, i) =>
  upTo(SKILL_STEPS.length).map((skillLevel): PassiveRow => {
    const skillId = skillOf(i + 1);
    const power = 500 * quality * skillLevel;
    return {
      id: skillId * 100 + skillLevel,
      skillId,
      skillLevel,
      name,
      icon: `skilIcon_${skillId}`,
      ...passiveEffect(effect, step * skillLevel),
      power,
    };
  }),
);

const fromShop = { access: '121', useMenu: Module.relic };
/**
 * A later spread wins, so the first material replaces the shop's `access` with a longer one. A
 * relic with neither `relicType` nor `cost` gets no `access`, as spreading undefined adds nothing.
 * Part names take the first two characters of the relic's name.
 */
const items = [
  item(Material.level, '圣物精华', 'potion', 3, '提升圣物等级的材料', {
    ...fromShop,
    access: '60,121',
  }),
  item(Material.star, '圣物星石', 'star', 4, '为圣物升星，提高等级上限', fromShop),
  item(Material.part, '部件精粹', 'gem', 3, '提升圣物部件的等级', fromShop),
  item(Material.advance, '附魔圣尘', 'sun', 5, '为稀有圣物附魔的材料', fromShop),
  // A normal relic without a cost is activated by its conditions alone.
  ...relic.map(({ itemId, name, quality, icon, relicType, cost }) =>
    item(itemId, name, 'orb', quality, cost ? `可激活圣物${name}` : `达成条件后激活的圣物`, {
      icon,
      ...(relicType ? { access: '110' } : cost && { access: '121' }),
    }),
  ),
  ...normal.flatMap(({ id, name, quality }) =>
    PARTS.map((part, i) =>
      item(
        partOf(id, i),
        name.slice(0, 2) + part.name,
        part.glyph,
        quality,
        `激活或突破${name}的部件`,
        fromShop,
      ),
    ),
  ),
];

/** The goods of the relics' shop, and their prices in fragments. */
export const relicGoods: readonly (readonly [goods: string, price: number])[] = [
  [`${Material.level}:20`, 4],
  [`${Material.star}:5`, 6],
  [`${Material.part}:20`, 4],
  [`${Material.advance}:10`, 10],
  ...normal.flatMap(({ itemId, cost }) => (cost ? [[`${itemId}:1`, 40] as const] : [])),
  ...normal.flatMap(({ id, quality }) => PARTS.map((_, i) => [`${partOf(id, i)}:1`, 2 * quality] as const)),
];

export const tables = {
  relic,
  relicLevel_new,
  relicStar_new,
  relicParts,
  relicPartsSkill,
  relicAdvanced,
  passiveskill,
  formula,
  item: items,
  common: [{ id: 12_001, value: `${LEVEL_CAP.base},${LEVEL_CAP.aStar}` }],
};
