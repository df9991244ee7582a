/*
 * Builds the card collection from one list of groups: the cards, their items and chips, the
 * fetters that reward sets of cards, and a chest to choose cards from. A card is known by its
 * group and place, from which its id is computed; item ids, icons and the cards a fetter needs are
 * all derived from that id. Costs and rates point to formula rows by a dollar sign and the row's
 * id.
 */
import { Module } from '#core/jumps/modules';
import { type CardChipRow, type CardRow, CHIP_OFFSET, type FetterRow } from '#module/codex/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';

/**
 * For each group: name, emblem, cards, and the names of three fetters (first three cards, last three cards, both ends).
 */
const GROUPS = [
  [
    '见习',
    ['leaf', 'green', 'green'],
    '晨露侍女,林间信使,花田少女,雷雨学徒,晨光修女,月下歌者',
    '林间三友,天象学院,晨昏之约',
  ],
  [
    '骑士',
    ['shield', 'blue', 'azure'],
    '霜原卫士,疾风斥候,紫电剑士,圣辉骑士,夜巡队长,绯红团长',
    '北境先锋,王城近卫,冰火誓言',
  ],
  [
    '贤者',
    ['book', 'violet', 'violet'],
    '观星者,草药师,织梦人,司书,预言家,大贤者',
    '隐者之家,贤者议会,薪火相传',
  ],
  [
    '神祇',
    ['sun', 'amber', 'amber'],
    '丰收之神,潮汐之神,风暴之神,命运之神,时光之神,创世之神',
    '自然之力,永恒三柱,万物初生',
  ],
] as const;
/**
 * Must equal the number of names in each group. A seventh name in group 1 would get id 107, which
 * is the first card of group 2.
 */
const IN_GROUP = 6;
/**
 * Places within a group, counted from zero, in the order of the fetter names. A fourth name would
 * find no entry here and fail while the tables are built.
 */
const FETTER_CARDS = [
  [0, 1, 2],
  [3, 4, 5],
  [0, 5],
];
/**
 * Stars that the cards need for fetter levels 1, 2 and 3.
 */
const FETTER_STARS = [0, 2, 5];
const Formula = { cost: 7601, rate: 7602 };

/** A chest that gives five items of any card. Chapters alone give too few for the higher stars. */
export const CARD_CHEST = 76_001;
const CHEST_USE = 76;
const IN_CHEST = 5;

export const cardItem = (cardId: number): number => 76_000 + cardId;
/**
 * Groups count from 1 and places from 0: group 3, place 0 gives 101 + 2 * 6 + 0 = 113, whose item
 * is 76113.
 */
const cardIdAt = (group: number, place: number): number => 101 + (group - 1) * IN_GROUP + place;

const card = GROUPS.flatMap(([, , names], i) =>
  names.split(',').map((name, place): CardRow => {
    // Quality overlaps between neighbouring groups: the first half of group 1 has 2 and the second
    // half 3, which is also where group 2 starts. Group 4 ends at 6. Stats grow with its square,
    // so quality 2 gives 80 attack or defence and quality 6 gives 720.
    const [group, quality] = [i + 1, i + (place < 3 ? 2 : 3)];
    const cardId = cardIdAt(group, place);
    return {
      id: cardId,
      cardId,
      group,
      name,
      quality,
      star: 10,
      cost: `${cardItem(cardId)}:$${Formula.cost}`,
      prop: `${place % 2 ? 'DEF' : 'ATT'}:${20 * quality ** 2},HP:${200 * quality ** 2}`,
      rate: `$${Formula.rate},$${Formula.rate}`,
    };
  }),
);

const cardChip = card.flatMap(({ cardId, name, quality, group }): CardChipRow[] => {
  const look = { quality, icon: `godHead_${cardId % 100}`, access: `${Module.stage},${Module.arena}` };
  const whole = { ...look, id: cardItem(cardId), name, describe: `激活图鉴中的${name}，或提升她的星级` };
  const chip = {
    ...look,
    id: whole.id + CHIP_OFFSET,
    name: `${name}碎片`,
    subscriptIcon: 'bq_sp',
    describe: `集齐后可合成${name}`,
  };
  // Cards of the first two groups have no chips, so they come as whole cards alone.
  return group > 2 ? [whole, chip] : [whole];
});

const cardFetter = GROUPS.flatMap(([, , , names], i) =>
  names.split(',').flatMap((name, nth) =>
    FETTER_STARS.map((star, step): FetterRow => {
      const [group, fetterId, fetterLv] = [i + 1, nth + 1, step + 1];
      // The id is three digits, group, fetter and level, so 233 is the third level of group 2's
      // third fetter. That one needs cards 107 and 112 at star 5. Fetter and level must stay below
      // 10 to keep ids unique.
      return {
        id: group * 100 + fetterId * 10 + fetterLv,
        group,
        fetterId,
        fetterLv,
        name,
        star,
        needCard: FETTER_CARDS[nth]!.map((place) => cardIdAt(group, place)).join(','),
        prop: `ATT:${150 * group * fetterLv},HP:${1500 * group * fetterLv},CRIT:${40 * group * fetterLv}`,
      };
    }),
  ),
);

export const tables: Content['tables'] = {
  card,
  cardChip,
  cardFetter,
  item: [
    item(CARD_CHEST, '图鉴自选箱', 'chest', 4, `打开后任选一种图鉴卡牌，获得${IN_CHEST}张`, {
      itemType: 9,
      useType: CHEST_USE,
      access: `${Module.arena}`,
      stack: 99,
    }),
  ],
  useItem: [
    {
      id: CHEST_USE,
      useType: 0,
      open: 2,
      getParam: card.map(({ cardId }) => `${cardItem(cardId)}:${IN_CHEST}`).join(),
    },
  ],
  formula: [
    { id: Formula.cost, expression: 'max(1, CARD_LV)' },
    { id: Formula.rate, expression: '1 + CARD_LV / 2' },
  ],
  // The number of chips for a card, by quality.
  common: [{ id: 3701, value: '1:2,2:3,3:3,4:5,5:10,6:20' }],
};

export const texts = {
  k_1052: '组合中的卡牌尚未全部激活或星级不足',
  codexGroups: GROUPS.map(([name]) => name).join(','),
  codexRaise: '升级',
} as const;

const FETTER_GLYPHS = ['flower', 'crown', 'heart'] as const;

/**
 * A fetter's picture takes its glyph by position and its two colours from the group's emblem,
 * which makes twelve entries.
 */
export const pictures: Content['pictures'] = {
  tj_bg_library_jpg: { place: 'library', veil: 0.55 },
  tj_title_tjzh_png: { text: '图鉴组合' },
  'tj_icn_*_png': { w: 54, h: 46 },
  ...Object.fromEntries(GROUPS.map(([, shows], i) => [`tj_btn_group_${i + 1}_png`, { shows }])),
  ...Object.fromEntries(
    GROUPS.flatMap(([, [, hue, tint]], i) =>
      FETTER_GLYPHS.map((glyph, nth) => [`tj_jb_${i + 1}_${nth + 1}_png`, { shows: [glyph, hue, tint] }]),
    ),
  ),
};

/**
 * `card[12]` is card 113, the first one of the first group that has chips, so it also suits the
 * view that composes cards.
 */
export const openings: Content['openings'] = {
  'IntrodeView sages': { steps: ['listGroup.2', 800] },
  IntrodeGodInfoView: [card[12]],
  'IntrodeGodInfoView inactive': { params: [card[5]] },
  'IntrodeGodInfoView top': { params: [card[0]] },
  IntrodeDroganInfoView: [{ group: 1, fetterId: 1 }],
  'IntrodeDroganInfoView short': { params: [{ group: 1, fetterId: 2 }] },
  IntrodeHengChengView: [card[12]],
  'IntrodePropView empty': { before: { n_7200: { actIds: null, fetterIds: [] } } },
};
