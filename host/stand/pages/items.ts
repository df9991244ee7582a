/*
 * Shows item cells by look and by kind, and then controls for choosing. `GridTipsItemView` gets
 * its data in four forms, all passed on unchanged: a bare id, a `{ key, value }` pair, a full
 * record, or null for an empty cell. Full records carry their own `cfg`, so their names and icons
 * are written here.
 */
import { pageOf, type Sample, sample } from './flow.ts';

const PITCH = 104;
/**
 * A cell is 90 wide, and the gap of 14 in `pageOf` brings the step to 104. Five fit on a line,
 * since a sixth would end at 626, past 624.
 */
const cell = (data: unknown): Sample => sample(PITCH - 14, 108, { is: 'GridTipsItemView', data });

/** An item record for kinds whose tables belong to features. */
const record = (type: number, cfg: object, more: object = {}): object => ({
  id: 1,
  type,
  count: 1,
  cfg: { id: 1, name: '晨曦圣剑', quality: 5, icon: 'itemIcon_120', ...cfg },
  showLv: true,
  showName: true,
  showCount: true,
  eff: true,
  ...more,
});

/**
 * The icon number follows from the quality and the length of the name: quality 6 with four
 * characters gives `itemIcon_46`. A new name can therefore change the picture.
 */
const named = (name: string, quality: number, count = 1): Sample =>
  cell(record(2, { name, quality, icon: `itemIcon_${quality * 7 + name.length}` }, { count }));

/**
 * Counts grow with the fourth power of the quality, from 1 to 1296. In the unknown row `cfg: null`
 * is in the third argument, which is spread last and so replaces the whole `cfg`.
 */
export const ItemCellsPage = pageOf({
  'Qualities 1 to 6, empty': [
    ...[1, 2, 3, 4, 5, 6].map((quality) => named('晨曦之剑', quality, quality ** 4)),
    cell(null),
  ],
  'Long names and counts, an unknown row': [
    named('戒', 3, 99),
    named('星辰图鉴', 4, 12_800),
    named('定向寻宝券', 5, 1_234_567),
    named('初级经验药水', 2, 12_345_678),
    named('神圣装备自选箱', 6, 1_234_567_890),
    named('女神圣境首领的黄金宝箱', 5),
    cell(record(2, {}, { cfg: null })),
  ],
  'Items of the bag': [1, 2, 3, 1001, 1003, 1006, 1009, 1010, 1013, 1014, 1025, 1101, 1102, 1107].map((key) =>
    cell({ key, value: 12 }),
  ),
});

/**
 * The second argument of `record` goes into `cfg`, the third beside it. So `star: 4` of type 103
 * is inside `cfg`, while `star: 7` of type 105 is on the record itself.
 */
export const ItemKindsPage = pageOf({
  Equipment: [200_111, 200_222, 200_333, 200_444, 200_555, 200_666, 200_667].map((id) => cell(id)),
  'Rune, tarot card, jewelry, card, title, pet equipment, goddess equipment': [
    cell(record(102, { name: '月银符文', quality: 4, icon: 'itemIcon_52' }, { com: 9 })),
    cell(record(106, { name: '命运之轮', icon: 'itemIcon_61' }, { com: 12 })),
    cell(record(103, { name: '誓约之戒', icon: 'itemIcon_14', star: 4 })),
    cell(record(104, { name: '命运卡牌', icon: 'itemIcon_61', subscriptIcon: 'bq_sp' }, { count: 5 })),
    cell(record(5, { name: '屠龙勇者', icon: 'itemIcon_31', subscriptIcon: 'bq_sp' })),
    cell(record(110, { name: '战宠护符', quality: 6, icon: 'itemIcon_44' })),
    cell(record(114, { name: '女神之冠', quality: 6, icon: 'itemIcon_45' })),
  ],
  'Furniture, abyss equipment, inscription, thunder equipment': [
    cell(record(107, { id: 500, name: '冰箱女仆', quality: 4 })),
    cell(record(105, { name: '深渊之刃', quality: 6, icon: 'equipIcon_10', stage: 3 }, { star: 7 })),
    cell(record(105, { name: '深渊之铠', icon: 'equipIcon_12', stage: 12 }, { count: 3 })),
    cell(record(113, { name: '怒火铭文', icon: 'itemIcon_52' })),
    cell(record(109, { name: '雷霆之锤', quality: 6, icon: 'lt_zb_1' }, { star: 3 })),
  ],
});

/**
 * `setTotalNum` is called before `showStar`, and `starRow(2, true, 0.5)` ends as `showStar(2,
 * true, 0.5)`.
 */
const starRow = (lit: number, ...more: unknown[]): Sample =>
  sample(290, 42, { is: 'StarListView', calls: { setTotalNum: [5], showStar: [lit, ...more] } });

/**
 * The group named 'cards' is empty until `act` deals into it; its width of 450 equals the five
 * shown cards of 90.
 */
export const ChoicesPage = pageOf({
  'GridCountItemView: none chosen, some, all': [0, 5, 40].map((selectCount) =>
    sample(90, 108, { is: 'GridCountItemView', data: { itemInfo: { key: 1006, value: 40 }, selectCount } }),
  ),
  'GridSelectItemSkin, GridSelectGouItemSkin, GridSkillView': [
    sample(90, 108, { is: 'Component', skin: 'GridSelectItemSkin' }),
    sample(90, 108, { is: 'Component', skin: 'GridSelectGouItemSkin' }),
    sample(103, 101, { is: 'GridSkillView', data: { buffId: 9901, isSkill: true } }),
    sample(103, 101, { is: 'GridSkillView', data: { buffId: 9941 } }),
  ],
  StarListView: [starRow(0), starRow(3), starRow(5), starRow(2, true, 0.5)],
  'HintArrowView: down, left, right, up': [2, 4, 6, 8].map((to) =>
    sample(50, 50, { is: 'HintArrowView', calls: { setStatus: [true, to, 7, 7] } }),
  ),
  CardTurnsControl: [sample(450, 120, { is: 'group', name: 'cards', w: 450, h: 120 })],
});
