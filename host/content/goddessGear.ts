/*
 * Builds what goddesses wear: jewelry, attires and forged equipment, with their sets, costs,
 * forging materials, texts and pictures. Attires are made for each goddess of the roster imported
 * from goddess.ts, while jewelry and equipment are the same for all and vary by position and
 * quality. The exported id functions pack these parts into decimal digits, and rows, items and
 * openings all go through them. Much is chosen by position in parallel lists, so QUALITIES, GRADES
 * and the level limits must keep the same order.
 */
import { Module } from '#core/jumps/modules';
import type { GoddessAttireRow } from '#module/goddess/tables';
import type { GodEquipRow, JewelryRow } from '#module/goddessGear/tables';
import type { Content } from '../Content.ts';
import { tables as roster } from './goddess.ts';
import { item, pair } from './item.ts';
import { green } from '../world/colours.ts';
import { passiveEffect } from '../world/passiveEffects.ts';

/**
 * Tables are optional in Content, hence the assertion and the empty default. Attires follow the
 * roster, so a goddess added there gets hers here.
 */
const { goddess = [] } = roster!;
/**
 * Ascending, because the index serves as the grade: quality 3 is grade 0 with the first name in
 * GRADES and the lowest level limit.
 */
const QUALITIES = [3, 4, 5, 6];
const GODDESS_ITEM = 3;
/**
 * Ids for `pair`: coins for refining, essence from dismantled jewelry, and the currency in the
 * cost of a first attire.
 */
const [COINS, ESSENCE, ATTIRE_COINS] = [2, 1008, 62];

// ---- jewelry ----

const JEWELS = [
  ['头冠', 'crown'],
  ['耳坠', 'gem'],
  ['戒指', 'ring'],
  ['项链', 'necklace'],
] as const;
/**
 * The position plus one is the set number in the ids and in `goddessJewelrySet`, so a new set
 * belongs at the end.
 */
const JEWELRY_SETS = ['星辰', '月影'];

/**
 * Position and quality have one digit each: set 1, position 2, quality 5 is 150125. A value of 10
 * or more would run into the next digit.
 */
export const jewelryId = (set: number, pos: number, quality: number): number =>
  150_000 + set * 100 + pos * 10 + quality;

const goddessJewelry = JEWELRY_SETS.flatMap((setName, i) =>
  JEWELS.flatMap(([kind, glyph], slot) =>
    QUALITIES.map((quality): JewelryRow => {
      // Grows with the square of the quality, and set 2 is a tenth stronger: at quality 4 the
      // bases are 160 and 176.
      const [set, pos, base] = [i + 1, slot + 1, quality ** 2 * (10 + i)];
      // `item` is called for its finished name, icon and description. The result goes into the
      // jewelry table and not into `item`.
      const { id, name, icon, describe } = item(
        jewelryId(set, pos, quality),
        setName + kind,
        glyph,
        quality,
        '女神佩戴的首饰，集齐同套可提升她的升级属性',
      );
      // Odd positions, crown and ring, favour attack; even ones favour defence and health. With
      // base 160 they give ATT:320 and HP:3200, or DEF:160 and HP:4800. Qualities 5 and 6 alone
      // add to what a level gives.
      return {
        id,
        name,
        icon,
        describe,
        quality,
        set,
        pos,
        star: quality - 2,
        prop: pos % 2 ? `ATT:${2 * base},HP:${20 * base}` : `DEF:${base},HP:${30 * base}`,
        goddessProp: `ATT:${base}`,
        ...(quality > 4 && { goddessLevelUp: `${pos % 2 ? 'ATT' : 'HP'}:${100 * quality}` }),
        split: [pair(ESSENCE, 5 * quality)],
        useMenu: Module.jewelry,
      };
    }),
  ),
);
/**
 * `type` equals the `set` of the pieces. Three pieces of set 2 are row 23 and give DEF:900 and
 * HP:600.
 */
const goddessJewelrySet = JEWELRY_SETS.flatMap((name, i) =>
  [2, 3, 4].map((number) => ({
    id: (i + 1) * 10 + number,
    type: i + 1,
    name: `${name}套装`,
    number,
    goddessLevelUp: `${i ? 'DEF' : 'ATT'}:${300 * number},HP:${200 * number}`,
  })),
);

// ---- attires ----

const ATTIRES = [
  ['初见', '', '与你初次相遇时的装束'],
  ['盛夏海风', '夏日', '海风拂过裙摆，带来盛夏的气息'],
  ['星夜礼服', '限定,庆典', '以夜空为绸、星光为线织成的礼服'],
] as const;
/**
 * The names must match the comma-separated labels in ATTIRES letter by letter, and the ids match
 * the pictures nszb_tag1 to nszb_tag3.
 */
const goddessAttireTag = [
  { id: 1, name: '夏日', desc: '为炎炎夏日准备的清凉装扮' },
  { id: 2, name: '限定', desc: '只在限时活动中出现的稀有装扮' },
  { id: 3, name: '庆典', desc: '女神出席庆典时穿着的盛装' },
];

/** For each goddess, the numbers of two figures with her hair for her attires. */
// oxfmt-ignore
const FIGURES = [[60, 66], [56, 92], [22, 34], [21, 39], [16, 52], [47, 65], [25, 43], [62, 40], [27, 51], [46, 82], [17, 35], [18, 30]];

/** The id of a goddess's attire. The first one is the one that she comes in. */
export const attireId = (godId: number, nth: number): number => godId * 100 + nth;
/**
 * One digit for the attire: the second bought attire of goddess 12 is item 174122.
 */
export const attireItem = (godId: number, nth: number): number => 174_000 + godId * 10 + nth;

const goddessAttire = goddess.flatMap(({ id: godId, skeletonRes, quality }) =>
  ATTIRES.map(([attire, label, des], nth): GoddessAttireRow => {
    // For the first attire the inner index is -1, which finds nothing, so the goddess's own id is
    // used and goddess 3 shows card_103. Her next attire takes figure 22 and card_122.
    const figure = FIGURES[godId - 1]?.[nth - 1] ?? godId;
    const look = {
      id: attireId(godId, nth),
      goddessId: godId,
      attire,
      label,
      des,
      icon: `card_${100 + figure}_jpg`,
    };
    // The first attire keeps the skeleton from the roster, is paid in attire coins and gives no
    // attributes. No item exists for it.
    if (!nth) return { ...look, skeletonRes, cost: [pair(ATTIRE_COINS, 10)] };
    // Attributes grow with the quality and the number of the attire: number 2 at quality 4 gives
    // ATT:1200 and HP:16000, and its bonus for the goddess is ATT:320.
    return {
      ...look,
      skeletonRes: `nvshen_${figure}`,
      cost: [pair(attireItem(godId, nth), 1)],
      prop: `ATT:${150 * quality * nth},HP:${2000 * quality * nth}`,
      ...(nth > 1 && { goddessProp: `ATT:${80 * quality}` }),
    };
  }),
);
/**
 * Skips number 0, which costs coins instead of an item. FIGURES needs a pair for each goddess:
 * unlike in `goddessAttire`, the lookup has no fallback and would throw for a missing one.
 */
const attireItems = goddess.flatMap(({ id, name }) =>
  [1, 2].map((nth) =>
    item(
      attireItem(id, nth),
      `${name.slice(0, 2)}·${ATTIRES[nth]![0]}`,
      'dress',
      4 + nth,
      `激活${name}的装扮`,
      {
        icon: `thing_gown_${FIGURES[id - 1]![nth - 1]}`,
        itemType: GODDESS_ITEM,
        access: '167',
      },
    ),
  ),
);

// ---- equipment ----

const PIECES = [
  ['之剑', 'sword'],
  ['之刃', 'hammer'],
  ['战盔', 'helmet'],
  ['战甲', 'armour'],
  ['之盾', 'shield'],
  ['战靴', 'boot'],
  ['圣典', 'book'],
  ['圣珠', 'orb'],
] as const;
const GRADES = ['晨风', '紫电', '耀阳', '神谕'];
/**
 * The first of the two holy positions, 7 and 8. Comparisons with it separate the six set pieces
 * from them.
 */
const HOLY = 7;
/**
 * A blueprint adds its quality to the id, giving 46103 to 46106, below the three materials.
 */
export const [BLUEPRINT, ORE, DUST, FLAME] = [46_100, 46_111, 46_112, 46_113];

/**
 * The digits are quality, then position: the sword of quality 4 is 460041.
 */
export const equipId = (pos: number, quality: number): number => 460_000 + quality * 10 + pos;

/** What the two holy pieces, which belong to no set, give the hero besides their attributes. */
export const holyGift = (pos: number, quality: number): { desc: string; attribute: string } =>
  pos === HOLY
    ? { desc: `女神造成的伤害提高${green(`${quality}%`)}`, attribute: `GODDMG:${100 * quality}` }
    : passiveEffect('guard', (quality - 2) / 2);

/**
 * Makes 4 * 8 = 32 rows. As with jewelry, `item` only supplies the shared fields.
 */
const goddessEquip = QUALITIES.flatMap((quality, grade) =>
  PIECES.map(([kind, glyph], slot): GodEquipRow => {
    // At quality 4 the base is 12 * 16 = 192, so the sword has ATT:384 and HP:3840, then CRIT:96,
    // then ATT:960 and HP:9600. The base is even for any whole quality, so half of it is whole
    // too.
    const [pos, base] = [slot + 1, 12 * quality ** 2];
    const { id, name, icon, describe } = item(
      equipId(pos, quality),
      GRADES[grade] + kind,
      glyph,
      quality,
      '以神火铸成的装备，只有女神才能驾驭',
    );
    // Both weapons and the holy book attack; the other five, the orb among them, defend.
    const main = pos <= 2 || pos === HOLY ? 'ATT' : 'DEF';
    // Flame is needed from quality 5 on: 2 there and 3 at quality 6. Splitting returns three
    // fifths of the ore and dust, but no flame or blueprint. A piece has either a set or the text
    // of its holy gift, never both.
    return {
      id,
      name,
      icon,
      describe,
      quality,
      pos,
      limit: [1, 10, 30, 50][grade]!,
      ...(quality === 6 && pos === HOLY && { IDlimit: 10 }),
      prop1: `${main}:${2 * base},HP:${20 * base}`,
      prop2: `${main === 'ATT' ? 'CRIT' : 'TOUGH'}:${base / 2}`,
      prop3: `${main}:${5 * base},HP:${50 * base}`,
      zblueprint: [pair(BLUEPRINT + quality, pos < HOLY ? 1 : 2)],
      zformula: [
        pair(ORE, 10 * (grade + 1)),
        pair(DUST, 5 * (grade + 1)),
        ...(grade > 1 ? [pair(FLAME, grade)] : []),
      ],
      split: [pair(ORE, 6 * (grade + 1)), pair(DUST, 3 * (grade + 1))],
      ...(pos < HOLY ? { set: quality } : { skillDes: holyGift(pos, quality).desc }),
    };
  }),
);
/**
 * The steps need 2, 4 and 6 pieces, and 6 is all that a quality has besides the holy ones. Quality
 * 4 has the rows 40 to 42.
 */
const goddessEquipSet = QUALITIES.flatMap((quality, grade) =>
  [`ATT:${150 * quality}`, `HP:${4000 * quality}`, `GODDMG:${100 * quality}`].map((prop, i) => ({
    id: quality * 10 + i,
    type: quality,
    number: 2 * (i + 1),
    name: `${GRADES[grade]}套装`,
    prop,
  })),
);
/**
 * The first three steps have a rate of 100, since 120, 110 and 100 are capped; then it falls by 10
 * to 30 at the tenth. Flame starts at step 6 with 1 and reaches 5.
 */
const goddessEquipRefine = Array.from({ length: 10 }, (_, i) => ({
  id: i + 1,
  cost: [pair(DUST, 4 + 2 * i), pair(COINS, 2000 * (i + 1)), ...(i > 4 ? [pair(FLAME, i - 4)] : [])],
  rate: Math.min(100, 120 - 10 * i),
}));
const forged = (access: number) => ({ access: String(access), useMenu: Module.casting });
/**
 * The blueprint of the lowest grade names the holy land as its source, the higher ones the
 * composing of blueprints.
 */
const castingItems = [
  ...QUALITIES.map((quality, grade) =>
    item(
      BLUEPRINT + quality,
      `${GRADES[grade]}图纸`,
      'scroll',
      quality,
      '神铸女神装备所需的图纸',
      forged(grade ? Module.blueprintCompose : Module.holyLand),
    ),
  ),
  item(ORE, '神铸秘银', 'ingot', 4, '神铸女神装备的材料', forged(Module.materialCompose)),
  item(DUST, '神炼之尘', 'crystal', 4, '神铸与神炼女神装备的材料', forged(Module.materialCompose)),
  item(FLAME, '神火之种', 'flame', 6, '铸炼上品女神装备所需的火种', forged(Module.materialCompose)),
];

/**
 * Jewelry and equipment have tables of their own, so `item` gets just the attire items and the
 * casting materials.
 */
export const tables: Content['tables'] = {
  goddessJewelry,
  goddessJewelrySet,
  goddessAttire,
  goddessAttireTag,
  goddessEquip,
  goddessEquipSet,
  goddessEquipRefine,
  item: [...attireItems, ...castingItems],
  // The modules that give jewelry.
  common: [{ id: 6206, value: '123,75,42' }],
};

/**
 * Wraps a placeholder as well as a value, so the colour stays when the number is filled in later.
 */
const told = (value: string): string => `<font color='#fef3d3'>${value}</font>`;

/**
 * `gearSlotNames` lists eight names in the order of PIECES, and the last two are equal because
 * both are holy pieces. A new position needs a name here too.
 */
export const texts = {
  k_1716: '战力：',
  k_1769: '头饰',
  k_1770: '耳环',
  k_1771: '戒指',
  k_2947: '当前装备',
  k_2948: '{0}级可穿戴',
  k_2949: '战力：{0}',
  gearSlot: `部位：${told('{0}')}`,
  gearSlotNames: '主手,副手,头盔,铠甲,护盾,战靴,圣物,圣物',
  gearWearer: `穿戴：${told('{0}级{1}')}`,
  gearSetName: '{0}({1}/{2})',
  gearSetLine: '{0}件：{1}',
  gearNoSet: '该装备不属于任何套装',
  gearLevelBoost: `升级属性加成：${green('{0}')}`,
  gearNoBetterJewelry: '没有更好的首饰可以穿戴',
  gearNoAttire: '这位女神还没有装扮',
  gearQuality: '{0}色',
  gearCast: '神铸成功，获得{0}',
  gearProgress: `神炼进度 ${told('{0}/{1}')}`,
  gearRefinedNow: '当前：{0}',
  gearRefinedNext: '成功后：{0}',
  gearRefinedTop: '已神炼至最高',
  gearRefineDone: '神炼成功',
  gearRefineFailed: '神炼失败，进度不变',
  gearChooseToSplit: '请先选择要拆解的装备',
  gearNothingPlain: '没有未神炼的紫色及以下装备',
  gearSplitPrecious: '所选装备中有高品质或已神炼的装备，确定拆解吗？',
} as const;

/**
 * The empty slots are numbered by position, from 1, so they follow the order of JEWELS and PIECES.
 */
export const pictures: Content['pictures'] = {
  nszb_bg_room_jpg: { place: 'room', veil: 0.35 },
  nszb_bg_forge_jpg: { place: 'forge', veil: 0.5 },
  nszb_icn_sz_png: { shows: ['anvil', 'amber', 'steel'] },
  nszb_icn_sl_png: { shows: ['flame', 'red', 'ruby'] },
  nszb_icn_cj_png: { shows: ['hammer', 'blue', 'azure'] },
  nszb_tag1_png: { shows: ['sun', 'amber', 'amber'] },
  nszb_tag2_png: { shows: ['hourglass', 'red', 'ruby'] },
  nszb_tag3_png: { shows: ['crown', 'violet', 'violet'] },
  icn_nslb_png: { shows: ['speaker', 'amber', 'amber'] },
  ns_title_zbss_png: { text: '装备首饰' },
  ns_title_hdzb_png: { text: '获得装扮' },
  ns_txt_sshq_png: { text: '首饰获取' },
  ns_txt_ksd_png: { text: '可扫荡' },
  ...Object.fromEntries(
    JEWELS.map(([, glyph], i) => [`ns_shoushi_${i + 1}_png`, { shows: [glyph, 'violet', 'slate'] }]),
  ),
  ...Object.fromEntries(
    PIECES.map(([, glyph], i) => [`weapon_empty_${i + 1}_png`, { shows: [glyph, 'violet', 'slate'] }]),
  ),
};

const sword = { id: equipId(1, 4), param1: 2 };

/**
 * `goddessAttire` holds three attires per goddess in turn, so index 2 is the third attire of
 * goddess 1, with the two labels that the tag preview shows. The empty replacement view gets a
 * message whose `items` is null.
 */
export const openings: Content['openings'] = {
  GodDessJewelryTipsView: [1, 1, jewelryId(1, 1, 4)],
  GodDessJewelryReplaceView: [1, 1],
  'GodDessJewelryReplaceView empty': { params: [4, 3], before: { n_1413: { items: null } } },
  GodEquipLinkView: [1, 1],
  GodDressItemTipsView: [goddessAttire[2], true],
  GodDressTagPreView: [['限定', '庆典']],
  'GodDressView to activate': { steps: ['btnRight', 'btnRight', 400] },
  'GodEquipMainView dressed': { steps: ['btnRight'] },
  GodEquipDressView: [1, 1],
  GodEquipTipsView: [sword, 1],
  GodEquipTotalPropView: [1],
  'GodEquipSplitView chosen': { steps: ['btn_oneKey'] },
};
