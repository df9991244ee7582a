/*
 * Describes the garden in which players pick flowers and fight for them. One list of flowers
 * yields both the table rows and the numbered flower pictures, and the map row is taken from
 * `mapRow` and then given its own places for the two sides. The scenes at the end combine the
 * friend's house with two robots, one as holder of the flower and one as robber. Their times are
 * computed from the clock while the module loads.
 */
import type { FlowerRow } from '#module/garden/tables';
import type { Picking } from '#protocol/garden';
import { Play } from '#core/play/playTypes';
import { costs } from '#core/items/costs';
import { mapPoints } from '#art/world/field/map';
import type { Content, Messages } from '../Content.ts';
import { robotsOn } from '../world/robots.ts';
import { clock, HOUR, MINUTE } from '../world/clock.ts';
import { GODDESS_UNIT } from './goddess.ts';
import { friend, friendHouse } from './house.ts';
import { groupRow, mapRow } from './maps.ts';

/** Rows of `sysMSG` with the reasons for a refusal. */
export const GardenNotice = { gone: 118_801, taken: 118_802, noneLeft: 118_803 } as const;
/**
 * Shared by the `sysMSG` row and the text `k_2469`, so that both show the same wording.
 */
const NONE_LEFT = '今日采摘次数已用完，提升小屋等级可增加次数';

/**
 * The last two columns are lists of `item:count`, split by commas. '1014:6,1209:80' is 6 of item
 * 1014 and 80 of item 1209.
 */
const flowers: readonly (readonly [
  name: string,
  type: string,
  rarity: string,
  picker: string,
  owner: string,
])[] = [
  ['晨露蔷薇', '蔷薇', '普通', '1014:6,1209:80', '1209:60'],
  ['星夜郁金香', '郁金香', '稀有', '1014:10,1209:120', '1209:100'],
  ['烈阳向日葵', '向日葵', '珍贵', '1212:3,1209:200', '1209:160'],
  ['月光百合', '百合', '传说', '1:60,1212:5', ''],
];
/**
 * Ids follow the order of the list, so a flower put in the middle renumbers those after it. 月光百合
 * stands at index 3 and gets id 4 and type number 4.
 */
const marriageFlower = flowers.map(([name, typeName, rarity, picker, owner], i): FlowerRow => ({
  id: i + 1,
  name,
  typeName,
  rarity,
  typeNumber: i + 1,
  reward1: costs(picker),
  reward2: costs(owner),
}));

/** The map of fights for a flower: both sides face each other across the middle. The first place is the hero's. */
const MAP = 4101;
const field = mapRow(MAP, '花园争夺', Play.garden, { ground: 'meadow' });
const { boss: middle } = mapPoints(`meadow-${MAP}`);
/**
 * Three places side by side, the centre first, because the first place is the hero's. With the
 * middle at (500, 400), `line(170)` gives (500, 570), (380, 570) and (620, 570).
 */
const line = (down: number) => [0, -120, 120].map((x) => ({ x: middle.x + x, y: middle.y + down }));
/**
 * Takes the first set of places that `mapRow` made. The key comes back as a string, which is why
 * the table below turns it into a number to read the set.
 */
const [set] = Object.keys(field.points!);
const points = { 1: line(-150), 4: [middle, ...line(170)], 6: [middle] };

/**
 * The places from `points` are spread last, so they replace the entries 1, 4 and 6 of the set and
 * leave its other entries as they were. The row keeps this one set only. In the messages 20_604
 * and 20_605, {0} is the owner of the garden, and {1} in the latter is the robber, although it
 * comes first in the sentence.
 */
export const tables: Content['tables'] = {
  marriageFlower,
  map: [{ ...field, points: { [set!]: { ...field.points![Number(set)], ...points } } }],
  portGroup: [groupRow(MAP, Play.garden, MAP)],
  common: [{ id: 6167, value: '1800' }],
  sysMSG: [
    { id: 20_604, type: 1, des: "你在<font color='#6eb84a'>{0}</font>的花园中采摘了鲜花" },
    {
      id: 20_605,
      type: 1,
      des: "<font color='#6eb84a'>{1}</font>抢走了<font color='#6eb84a'>{0}</font>花园中的鲜花",
    },
    { id: 20_611, type: 1, des: "你的鲜花被<font color='#ff7c62'>{0}</font>抢走了，快去夺回来吧！" },
    { id: 20_613, type: 1, des: "你在<font color='#6eb84a'>{0}</font>的花园中收获了鲜花" },
    { id: GardenNotice.gone, type: 6, des: '花朵已经不在了' },
    { id: GardenNotice.taken, type: 6, des: '花朵已被其他人占领' },
    { id: GardenNotice.noneLeft, type: 6, des: NONE_LEFT },
  ],
};

export const texts = {
  k_2277: '后开花',
  k_2289: '出战中的女神无法前往采摘',
  k_2290: '采摘剩余时间：{0}',
  k_2294: '请至少选择一位女神',
  k_2338: '花园中还没有花朵',
  k_2412: "尚未拥有<font color='{0}'>{1}</font>",
  k_2419: '该女神已在花园中采摘',
  k_2421: "今日剩余采摘次数：<font color='#6eb84a'>{0}</font>/{1}",
  k_2446: "品种：<font color='{1}'>{0}</font>",
  k_2459: '你的花园里开出了鲜花，快去采摘吧！',
  k_2460: "<font color='#ff7c62'>{0}</font>抢走了你正在采摘的鲜花！",
  k_2469: NONE_LEFT,
  flowerRenewal: "距离刷新：<font color='#6eb84a'>{0}</font>",
} as const;

/**
 * The flower pictures are counted from 1 like the ids in `marriageFlower`, so a new flower in the
 * list gets its picture entry as well.
 */
export const pictures: Content['pictures'] = {
  btn_fun_188_png: { shows: ['flower', 'green', 'rose'] },
  xwhy_txt_mmhy_png: { text: '神秘花园' },
  hp_title_hpcz_png: { text: '花园记录' },
  xb_title_gxhd_png: { text: '恭喜获得' },
  // One entry for each number: `hp_icn_*` would also match an arrow and other pictures.
  ...Object.fromEntries(flowers.map((_, i) => [`hp_icn_${i + 1}_png`, { thing: 'flower' as const }])),
  hp_icn_xm_png: { shows: ['hourglass', 'green', 'green'] },
  hp_icn_gs_png: { shows: ['flower', 'rose', 'rose'] },
  hp_icn_sz_png: { shows: ['clock', 'amber', 'amber'] },
  hp_btn_hua_png: { shows: ['flower', 'green', 'rose'] },
  hp_btn_qd_png: { shows: ['flower', 'red', 'rose'] },
  hp_panel_hua_png: { thing: 'flower', number: 2 },
};

/**
 * Skips the first robot. At least two must exist, since the fields of `holder` are read at once
 * while the module loads.
 */
const [, holder, robber] = robotsOn(1);
const soon = (): number => clock.now + 10 * MINUTE;
/**
 * A flower with no holder, the base of the other states. `soon` is called once here, so every
 * scene built from it shares the same moment, ten minutes after the clock at loading.
 */
const flowerInfo = { openFlower: 1, state: 2, recordTime: soon(), holderInfo: null };
const garden: Messages = { ...friendHouse, n_11122: { flowerInfo } };
const { id: playerId, name, power, head, headFrame } = holder!;
/**
 * The argument becomes the state of the flower, and the second robot its holder with goddesses 1,
 * 5 and 9. The new `holderInfo` must come after the spread, or the null of the base would win.
 */
const held = (id: number): Messages => ({
  ...friendHouse,
  n_11122: {
    flowerInfo: {
      ...flowerInfo,
      state: id,
      holderInfo: { playerId, name, level: 5100, power, head, headFrame, gods: [1, 5, 9] },
    },
  },
});
/**
 * One number sets the kind of the entry, its flower and its age: `picking(3)` is of type 3, shows
 * flower type 3 and happened three minutes ago.
 */
const picking = (type: number): Picking => ({
  type,
  time: clock.now - type * MINUTE,
  ownerId: friend.id,
  ownerName: friend.name,
  attackId: robber!.id,
  attackName: robber!.name,
  flowerType: type,
  recordTime: clock.now + HOUR,
  gods: [1, 5, 9],
});
/**
 * One side of a report, with goddesses only and no player. Each unit has 1 of 1 hit points, and
 * `ownerId` is the goddess id raised by `GODDESS_UNIT`.
 */
const units = (...ids: number[]) => ({
  type: 0,
  player: null,
  otherPlayers: null,
  unitInfos: ids.map((id) => ({ id, hp: 1, maxHp: 1, hostId: 0, ownerId: GODDESS_UNIT + id, type: 0 })),
});
/**
 * The friend attacks with three goddesses, and the robot who holds the flower defends with two.
 */
const fight = {
  attackName: friend.name,
  defendName: name,
  attackId: friend.id,
  defendId: playerId,
  heads: [head, 2],
  headFrames: [headFrame, 0],
  report: [
    {
      id: 1,
      type: Play.garden,
      battleResult: 0,
      attacker: units(1, 5, 9),
      defender: units(4, 7),
      rounds: null,
    },
  ],
};

/**
 * The log view is opened once with an entry of each type from 1 to 3 and once with null, the form
 * of a log without entries.
 */
export const openings: Content['openings'] = {
  WedCanPickView: { before: garden },
  'WedCanPickView alone': {
    before: { ...friendHouse, n_11122: { flowerInfo: { ...flowerInfo, state: 4 } } },
  },
  WedPickRoleView: { before: held(3) },
  WedFlowerGodOutView: { before: garden, params: [0] },
  WedGardenFightView: [fight],
  'WedFlowerInfoView all': { steps: [{ n_11107: { logs: [picking(1), picking(2), picking(3)] } }, 300] },
  'WedFlowerInfoView nothing': { steps: [{ n_11107: { logs: null } }] },
  WedFlowerMsgView: [{ type: 24, info: picking(2) }],
  'WedFlowerMsgView ripe': { params: [{ type: 23 }] },
};
