/*
 * Expands a few short literal lists into the equipment, star, inscription and passive skill rows
 * of the abyss, and adds the texts, pictures and sample view openings that go with them. Parts,
 * stages, inscription families and qualities are the sources, and the rows are computed from them
 * once, when the module loads. Ids come from pieceId and inscriptionId, which other content uses
 * too, so that rewards can name a row without looking it up. The rows of entriesOf feed three
 * tables, which therefore agree on ids and limits. The constants have to stand above the tables
 * that read them, because those are evaluated in order.
 */
import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import type { PassiveRow } from '#battle/skill/rows';
import type {
  EntryShowRow,
  EquipHuntingEntryRow,
  EquipHuntingInscriptionRow,
  EquipHuntingRow,
  EquipHuntingStarRow,
} from '#module/abyss/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';

/**
 * Item ids. The same constants serve in the item and useItem rows, the costs and the rewards, so a
 * renumbering here reaches them together.
 */
export const [STAR_SAND, STAR_CORE, DRILL, WASH_STONE] = [8001, 8002, 8003, 8004];
/** The kind of the unlock task. */
export const SLAY_BOSSES = 80;

// ---- pieces ----

/** Name, the last digit of its picture, two base attributes, and the one that the best qualities add. */
const parts = [
  ['刃', 0, 'ATT:90,HIT:20', 'CRITDMG'],
  ['铠', 2, 'DEF:40,HP:1000', 'PVERES'],
  ['盔', 1, 'DEF:45,TOUGH:20', 'CRITRES'],
  ['盾', 6, 'DEF:55,HP:600', 'PVERES'],
  ['靴', 3, 'HP:800,DODGE:20', 'CRITRES'],
  ['戒', 4, 'ATT:65,CRIT:22', 'PVEDMG'],
  ['坠', 5, 'ATT:70,CRIT:18', 'CRITDMG'],
  ['冠', 8, 'ATT:40,HP:800', 'PVEDMG'],
] as const;
/**
 * The index plus one is the stage in ids and rows. A maxStar may not exceed the 12 star rows per
 * part, nor a maxHole the five entries of holeTypes.
 */
const stages = [
  { name: '幽影', limit: 72, maxStar: 3, maxHole: 2 },
  { name: '噬魂', limit: 1001, maxStar: 5, maxHole: 3 },
  { name: '永夜', limit: 3001, maxStar: 7, maxHole: 4 },
  { name: '湮灭', limit: 5001, maxStar: 10, maxHole: 5 },
  { name: '终焉', limit: 7001, maxStar: 12, maxHole: 5 },
];
/**
 * Put between the stage's name and the part's, so the first piece of stage 1 at quality 5 is
 * called 幽影魔刃.
 */
const grades = { 4: '之', 5: '魔', 6: '神' };
/**
 * From this quality on, a piece gets its extra attribute and an inscription its skill entry.
 */
const ORANGE = 5;

/**
 * Scales the numbers in an attribute string and leaves the names alone, which works because no
 * attribute name contains a digit. Results are rounded to whole numbers: 'ATT:65,CRIT:22' times
 * 0.5 gives 'ATT:33,CRIT:11'.
 */
const times = (prop: string, factor: number): string =>
  prop.replaceAll(/\d+/g, (value) => String(Math.round(Number(value) * factor)));
/**
 * The arguments count from 1, and quality and pos each have one decimal digit, so ids stay unique
 * only while both are below 10. Stage 1, quality 5, pos 1 gives 810151.
 */
export const pieceId = (stage: number, quality: number, pos: number): number =>
  810_000 + stage * 100 + quality * 10 + pos;

/**
 * One row for each stage, quality and part: 5 × 3 × 8 = 120.
 */
const equipHunting = stages.flatMap(({ name, limit }, at) =>
  ([4, 5, 6] as const).flatMap((quality) =>
    parts.map(([part, digit, base, extra], i): EquipHuntingRow => {
      // Runs from 2 to 16 without overlap between stages: stage 1 has 2, 3 and 4, stage 2 has 5, 6
      // and 7. The weakest piece of a stage thus beats the best of the stage before. At strength 3
      // the first part has ATT:270,HIT:60 and, being of quality 5, CRITDMG:60.
      const strength = 3 * at + quality - 2;
      return {
        id: pieceId(at + 1, quality, i + 1),
        pos: i + 1,
        stage: at + 1,
        quality,
        name: name + grades[quality] + part,
        icon: `equipIcon_80${quality}${digit}`,
        limit,
        prop: times(base, strength) + (quality >= ORANGE ? `,${extra}:${20 * strength}` : ''),
        expHunting: 25 * strength,
      };
    }),
  ),
);

/**
 * Twelve rows for each part, as many as the highest maxStar. They depend on the part and the star
 * only, not on stage or quality.
 */
const equipHuntingStar = parts.flatMap(([, , base, extra], i) =>
  Array.from({ length: 12 }, (_, at): EquipHuntingStarRow => {
    // Two digits are left for the star in the id, so part 1 has 101 to 112.
    const star = at + 1;
    // Each value is the whole bonus at that star, growing by half of the base per star. Part 1 has
    // ATT:45,HIT:10,CRITDMG:10 at star 1 and ATT:540,HIT:120,CRITDMG:120 at star 12. Unlike on the
    // pieces, the extra attribute doesn't depend on quality here.
    const prop = `${times(base, star / 2)},${extra}:${10 * star}`;
    return { id: (i + 1) * 100 + star, pos: i + 1, star, prop, cost: 100 * star };
  }),
);

// ---- inscriptions ----

const holeTypes = [1, 2, 1, 2, 1];
/**
 * Skill ids. They equal the numbers of STAR_SAND and STAR_CORE, but those are items and these go
 * into passiveskill and the skill fields, so the two must not be mixed.
 */
const [FURY, WARD] = [8001, 8002];
/**
 * Inscriptions by the type of the hole: their kinds, their attributes with the limits at the lowest quality, and
 * their skill.
 */
const families = [
  { kinds: ['怒火', '破军', '猎魂'], props: { ATT: 60, HIT: 20, CRIT: 20, CRITDMG: 40 }, skill: FURY },
  { kinds: ['磐石', '守护', '不朽'], props: { DEF: 30, HP: 700, TOUGH: 20, PVERES: 30 }, skill: WARD },
];
/**
 * The keys have to cover QUALITIES, since the names of the inscriptions are looked up here by
 * quality.
 */
const qualities = { 2: '初级', 3: '中级', 4: '高级', 5: '传说', 6: '神话' };
/**
 * The const assertion keeps the literal types, without which a quality couldn't index the names
 * above.
 */
export const QUALITIES = [2, 3, 4, 5, 6] as const;
/**
 * Plus the quality, this is the id of a row in the formula table, 8002 to 8006. The recover field
 * of an inscription refers to it after the dollar sign.
 */
const RECOVER_FORMULA = 8000;
/**
 * The wash stones that an inscription of this quality gives when it is taken apart. The player also gets back half of
 * those that he has spent on it.
 */
export const recoveredBy = (quality: number): number => quality * 2;
/**
 * Also the number that entriesOf subtracts from the quality to get the highest skill level. That
 * fits only because the best quality is 6: 6 - 3 = 3, the last level that passiveskill has.
 * Changing it alone would move these limits out of step with the rows.
 */
const SKILL_LEVELS = 3;

/**
 * Lists what an inscription of this type and quality can roll, with the limits. Type counts from 1
 * and must have a family.
 */
function entriesOf(type: number, quality: number): EquipHuntingEntryRow[] {
  const { props, skill } = families[type - 1]!;
  // The limit grows linearly, with the family's number holding for quality 2. ATT has 60 there and
  // 60 × 5 = 300 at quality 6.
  const rows: Omit<EquipHuntingEntryRow, 'id'>[] = Object.entries(props).map(([prop, most]) => ({
    prop,
    toplimit: most * (quality - 1),
  }));
  // Pushed last, so the skill takes the index after the four attributes. Its limit is a level: 2
  // at quality 5 and 3 at quality 6.
  if (quality >= ORANGE) rows.push({ skill, toplimit: quality - SKILL_LEVELS });
  // The last digit is the place in the family's props, so reordering them changes what an id
  // means. Quality 6 of type 1 has 610 for ATT, 613 for CRITDMG and 614 for the skill.
  return rows.map((row, i) => ({ id: quality * 100 + type * 10 + i, ...row }));
}
/**
 * Type and kind count from 1. Quality 6, type 1, kind 1 gives 820611.
 */
export const inscriptionId = (quality: number, type: number, kind: number): number =>
  820_000 + quality * 100 + type * 10 + kind;

/**
 * Five qualities of two types with three kinds make 30 rows. The kinds of one type differ in name,
 * icon and type1 but share their entries. String joins the entry ids with commas, as in
 * '610,611,612,613,614', and recover for quality 2 reads '8004:$8002', an item and a formula row.
 */
const equipHuntingInscription = QUALITIES.flatMap((quality) =>
  families.flatMap(({ kinds }, at) =>
    kinds.map((name, kind): EquipHuntingInscriptionRow => ({
      id: inscriptionId(quality, at + 1, kind + 1),
      type: at + 1,
      type1: at * 10 + kind + 1,
      quality,
      name: `${qualities[quality]}${name}铭文`,
      icon: `thing_rune_${81 + at * 3 + kind}`,
      entryId: String(entriesOf(at + 1, quality).map(({ id }) => id)),
      recover: `${WASH_STONE}:$${RECOVER_FORMULA + quality}`,
    })),
  ),
);

/**
 * Shows for each stage which holes can give which entry and up to what limit. The limits are those
 * of quality 6, the highest that an inscription can reach.
 */
const entryShow = stages.flatMap(({ maxHole }, at) =>
  [1, 2].flatMap((type) => {
    // Holes count from 1 and end at the stage's maxHole. Type 1 has hole 1 in stage 1, but 1, 3
    // and 5 in stage 4; type 2 has 2 and 4 there.
    const holes = holeTypes.flatMap((own, hole) => (own === type && hole < maxHole ? [hole + 1] : []));
    // The eight parts get the same list, because the types of the holes don't depend on the part.
    const columns = Object.fromEntries(parts.map((_, i) => [`holePos${i + 1}`, String(holes)]));
    // The stage in the thousands keeps the ids apart, as the same ten entries return in every
    // stage: 1610 in the first, 5610 in the last. A skill entry becomes 'skill:level', like
    // '8001:3', and has no prop.
    return entriesOf(type, 6).map(({ id, prop, skill, toplimit }): EntryShowRow => ({
      id: (at + 1) * 1000 + id,
      stage: at + 1,
      toplimit,
      ...(skill ? { skill: `${skill}:${toplimit}` } : { prop }),
      ...columns,
    }));
  }),
);

/**
 * Three levels for each of the two skills, with ids such as 800101. The attribute counts in
 * ten-thousandths: level 1 has 50 and its text says 0.5%, so the two formulas have to change
 * together.
 */
const passiveskill = (
  [
    [FURY, '深渊之怒', '攻击加成', 'ATTPER'],
    [WARD, '暗影庇护', '生命加成', 'HPPER'],
  ] as const
).flatMap(([skillId, name, what, key]) =>
  Array.from({ length: SKILL_LEVELS }, (_, at): PassiveRow => ({
    id: skillId * 100 + at + 1,
    skillId,
    skillLevel: at + 1,
    name,
    icon: `skilIcon_${skillId}`,
    desc: `${what}提高<font color='#6eb84a'>${(at + 1) / 2}%</font>`,
    attribute: `${key}:${50 * (at + 1)}`,
    power: 300 * (at + 1),
  })),
);

/**
 * The fields that the four items share: a price in diamonds and the module given as useMenu.
 */
const priced = (value: number, useMenu: number) => ({
  access: '115',
  useMenu,
  price: [{ key: Currency.diamond, value }],
});
/**
 * The key is what is paid and repeats in each pair, while the place in the list stands for the
 * quality: '2:1000,2:2000' and so on.
 */
const byQuality = (key: number, values: number[]): string => String(values.map((value) => `${key}:${value}`));

/**
 * With satisfies the tables are checked against the content type but keep their own inferred
 * types. The drills for the holes rise by three, from 1 for the first to 13 for the fifth. The
 * experience of the star items stands both in their descriptions and in useItem, 60 and 300, and
 * has to be changed in both.
 */
export const tables = {
  equipHunting,
  equipHuntingStar,
  equipHuntingStage: stages.map(({ maxStar, maxHole }, at) => ({ id: at + 1, maxStar, maxHole })),
  equipHuntingHole: holeTypes.map((type, at) => ({
    id: at + 1,
    type,
    cost: [{ key: DRILL, value: 1 + at * 3 }],
  })),
  equipHuntingEntry: QUALITIES.flatMap((quality) => [...entriesOf(1, quality), ...entriesOf(2, quality)]),
  equipHuntingInscription,
  entryShow,
  passiveskill,
  formula: QUALITIES.map((quality) => ({
    id: RECOVER_FORMULA + quality,
    expression: `${recoveredBy(quality)} + floor(INS_COST / 2)`,
  })),
  item: [
    item(STAR_SAND, '深渊星砂', 'star', 3, '深渊装备升星的材料，提供60点经验', priced(5, Module.abyssStars)),
    item(STAR_CORE, '深渊星核', 'orb', 5, '深渊装备升星的材料，提供300点经验', priced(24, Module.abyssStars)),
    item(DRILL, '打孔锥', 'hammer', 4, '为深渊装备开启铭文孔位', priced(30, Module.inscriptions)),
    item(WASH_STONE, '洗练石', 'crystal', 4, '洗练铭文属性的材料', priced(4, Module.inscriptionWashing)),
  ],
  useItem: [
    { id: STAR_SAND, useType: 0, getParam2: '60' },
    { id: STAR_CORE, useType: 0, getParam2: '300' },
  ],
  common: [
    // A fusion: how many inscriptions it takes; by quality its cost, its chance, and what each failure adds to that.
    { id: 3322, value: '3' },
    { id: 3323, value: byQuality(2, [1000, 2000, 5000, 10_000, 20_000]) },
    { id: 3324, value: '100,100,80,50,30' },
    { id: 3325, value: '0,0,10,10,5' },
    // How many inscriptions the bag holds.
    { id: 3330, value: '500' },
    // Star items; a wash by quality; the holes that are open at first, by part; the level of the second page.
    { id: 80_001, value: `${STAR_SAND},${STAR_CORE}` },
    { id: 80_002, value: byQuality(WASH_STONE, [1, 2, 3, 5, 8, 12]) },
    { id: 80_003, value: '1,1,1,1,1,1,1,1' },
    { id: 80_004, value: '1001' },
  ],
  taskFunction: [
    {
      id: 80_001,
      module: Module.abyssEquipment,
      taskType: SLAY_BOSSES,
      param: 1,
      taskTitle: '直面深渊',
      taskTxt: '击败1只暗域Boss',
      moduleID: Module.abyssBoss,
      reward: [
        { key: pieceId(1, 5, 1), value: 1 },
        { key: inscriptionId(3, 1, 1), value: 1 },
        { key: STAR_SAND, value: 10 },
      ],
    },
  ],
  rule: [
    {
      id: Module.inscriptions,
      moduleId: Module.inscriptions,
      desc: `1、深渊装备的阶数越高，铭文孔位越多；孔位需要依次开启。
2、<font color='#fce09d'>攻击铭文</font>与<font color='#fce09d'>防御铭文</font>只能镶嵌在对应的孔位中，同一部位不能镶嵌两枚同类铭文。
3、两个铭文页可以分别搭配，同一枚铭文可同时用于两页，只有使用中的一页生效。
4、洗练会重新生成铭文的属性，替换后才会生效。`,
    },
  ],
} satisfies Content['tables'];

/**
 * The numbers in braces are slots for values, so a new wording must keep them; k_2375, for
 * example, needs two.
 */
export const texts = {
  k_1125: '获取深渊装备',
  k_1352: '洗练结果的战力高于当前属性，继续洗练将失去该结果，是否继续？',
  k_1573: "进度：<font color='{0}'>{1}</font>/{2}",
  k_1574: '请先完成解锁任务',
  k_1960: '提升攻击类属性',
  k_1963: '提升防御类属性',
  k_1973: '上限{0}',
  k_2079: '深渊',
  k_2155: '当前使用：铭文页[{0}]',
  k_2184: '请先开启上一个孔位',
  k_2276: '获取铭文',
  k_2286: '镶嵌',
  k_2311: '暂无洗练结果',
  k_2370: '请先选择一枚铭文',
  k_2375: '已洗练{0}次，分解可获得洗练石×{1}',
  k_2388: '分解可获得洗练石×{0}',
  k_2490: '铭文背包已满，请先分解多余的铭文',
  k_2544: '当前铭文已有属性达到最大值，是否继续洗练？',
  k_2546: '当前铭文已有属性达到最大值，替换后将会失去，是否替换？',
  k_2548: '洗练结果的战力低于当前属性，是否替换？',
  k_2601: '更换',
  k_2621: '{0}星{1}',
  k_2622: '星级上限：{0}星',
  k_2623: '已达到当前阶数的星级上限',
  k_2624: "<font color='#9cf05a'>经验+{0}</font>",
  k_2637: '作为升星材料可提供{0}点经验',
  k_2641: '开启孔位',
  k_2779: '<u>铭文总属性</u>',
  abyssLocked: '完成任务解锁深渊装备后开启',
  abyssNothingWorn: '穿戴深渊装备后即可镶嵌铭文',
  abyssEmptyHole: '该孔位尚未镶嵌铭文',
  abyssUnwashed: '该铭文尚未洗练',
} as const;

/**
 * In the order of parts, because the index becomes the number in the picture's name.
 */
const glyphs = ['sword', 'armour', 'helmet', 'shield', 'boot', 'ring', 'necklace', 'crown'];

/**
 * The icon of a piece doesn't contain its stage, so the 120 rows give just 24 names. The repeats
 * overwrite an entry with an equal one, as the quality is part of the icon's name.
 */
export const pictures: Content['pictures'] = {
  sysz_bg_place_jpg: { place: 'abyss', veil: 0.35 },
  sysz_bg_ren_png: { thing: 'boss', number: 905 },
  sysz_txt_jsrw_png: { text: '解锁任务' },
  lmsz_txt_dk_png: { text: '打 孔' },
  mw_txt_mwyxz_png: { text: '铭文页选择' },
  mw_txt_mwzb_png: { text: '铭文镶嵌' },
  jssx_txt_lmmwzsx_png: { text: '铭文属性' },
  xl_title_xlyl_png: { text: '洗练预览' },
  mw_icn_syz_png: { text: '使用中', w: 66, h: 26 },
  mw_icn_mw1_png: { shows: ['swords', 'red', 'ruby'] },
  mw_icn_mw2_png: { shows: ['shield', 'blue', 'azure'] },
  btn_fun_80_png: { shows: ['armour', 'violet', 'violet'] },
  btn_fun_81_png: { shows: ['star', 'amber', 'gold'] },
  btn_fun_82_png: { shows: ['crystal', 'teal', 'teal'] },
  btn_fun_83_png: { shows: ['rune', 'red', 'ruby'] },
  ...Object.fromEntries(
    glyphs.map((glyph, i) => [`mw_icn_${i + 1}_png`, { shows: [glyph, 'amber', 'gold'], w: 34, h: 34 }]),
  ),
  ...Object.fromEntries(equipHunting.map(({ icon, quality }) => [`${icon}_png`, { quality }])),
};

/**
 * A sample that fits the tables: stage 4 allows 10 stars and 5 holes, and this piece has 4 and 3.
 */
const worn = { id: pieceId(4, 6, 1), pos: 1, jie: 4, star: 4, exp: 120, openHole: 3, isWear: true };
/**
 * A sample inscription of type 1. The entry ids end in 10, 13 and 14, which entriesOf gives to
 * ATT, CRITDMG and the skill, so the quality has to be 5 or 6 for the last to exist. The value
 * should stay within the ATT limit, 240 at quality 5 and 300 at 6.
 */
const detail = (index: number, quality: number, value: number) => ({
  command: 'AbyssMingWen',
  id: inscriptionId(quality, 1, 1),
  index,
  costNum: 24,
  enchants: [
    { enchantId: quality * 100 + 10, propValue: value },
    { enchantId: quality * 100 + 13, propValue: 80 },
    { enchantId: quality * 100 + 14, propValue: 2, skillId: FURY, skillLv: 2 },
  ],
  refreshEnchants: [],
});
/**
 * Matches the worn sample: the same part and stage with three open holes, seen from the fourth,
 * the next one to open.
 */
const hole = { pos: 1, jie: 4, holeIndex: 4, openHole: 3, maxHole: 5 };

/**
 * Keys are views, and a word after the view's name makes a separate entry for another state of it.
 * A plain array holds the view's parameters; the object form can add steps or something to apply
 * before.
 */
export const openings: Content['openings'] = {
  AbyssEquipTipsView: [worn, true],
  'AbyssEquipTipsView spare': { params: [{ id: pieceId(5, 5, 2), pos: 2, jie: 5 }] },
  AbyssMingWenTipsView: [detail(1, 6, 240), hole],
  'AbyssMingWenTipsView unknown': { params: [{ id: inscriptionId(5, 2, 1) }] },
  AbyssEquipStarOperateView: [worn],
  'AbyssEquipStarOperateView chosen': { steps: ['btnKeyAdd', 1000] },
  AbyssEquipOpenHoleView: [hole],
  AbyssMingwenWearView: [0, 1, [detail(2, 5, 120), detail(3, 6, 290)], null, detail(1, 6, 240)],
  AbyssXiLianPreviewView: [worn],
  'AbyssEquipView task': { before: { n_4011: { tasks: null, opened: [] } } },
  'AbyssMingwenView limit': { steps: ['mwGridLst.0', 'mwProLst.0.txtPro'] },
  'AbyssEquipXiLianView washed': { steps: ['btnXilian', 1000] },
};
