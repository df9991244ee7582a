/*
 * Holds system messages of general use and the sample parameters with which several small views
 * are opened. The messages are kept as tuples and become rows of the message table, where other
 * features add their own, so the ids have to be distinct across them.
 */
import type { Content } from '../Content.ts';

/**
 * The placeholders are filled by index, so a reworded message must keep the same numbers. Double
 * quotes enclose the texts with markup because the colours are in single quotes.
 */
const notices: readonly (readonly [id: number, type: number, des: string])[] = [
  [61000, 1, "您的女神在夺宝途中遭到<font color='#43a4f6'>{0}</font>的伏击，速去夺回属于您的荣耀！"],
  [61001, 1, "您的龙车在护送途中被<font color='#43a4f6'>{0}</font>劫掠，绝不能就此罢休！"],
  [61002, 1, "您争夺的世界首领被<font color='#43a4f6'>{0}</font>抢走了，去给他一点教训吧！"],
  [74007, 1, "<font color='#ffb739'>首领已被击败！</font>拾取掉落的宝物吧"],
  [74009, 1, "<font color='#ff7c62'>强大的气息正在逼近……</font>"],
  [74051, 1, "<font color='#ff7c62'>{0}</font>受到[<font color='#af86e8'>{1}</font>]影响，实力大减！"],
  [
    90001,
    2,
    "恭喜<font color='#43a4f6'>{0}</font>在女神召唤中获得<font color='#f65c20'>[{1}]</font>，全服撒花！",
  ],
  [90002, 6, '世界首领已降临暮影森林，各位勇者速来讨伐！'],
];

/**
 * Naming the fields here lets the list above stay one line for most messages.
 */
export const tables: Content['tables'] = {
  sysMSG: notices.map(([id, type, des]) => ({ id, type, des })),
};

/**
 * `SystemTipsView` repeats the text of message 90002 by hand, so change both together. The `cost`
 * function gives "1:20" for kind 2, and `wait` returns the same 30 at each call.
 */
export const openings: Content['openings'] = {
  SystemTipsView: ['世界首领已降临暮影森林，各位勇者速来讨伐！', 0],
  SceneSayView: ['jqzz_bg_png', '区区凡人，也敢闯入我的森林？'],
  'SceneSayView goddess': { params: ['jqzz_bg_6_png', '月光之下，岂容你放肆！'] },
  'SceneSayView boss': { params: ['jqzz_bg_920_png', '渡河的船钱，你带了吗？'] },
  // The ring never closes, so it is still there when the picture is taken.
  WudiDieView: [{ wait: () => 30, cost: (kind: number) => `1:${kind * 10}` }],
  GatherView: [-1, 4_000_000_000_000, true],
  PropsTipsView: [
    [
      { id: 1, name: '生命', valueStr: '1200' },
      { id: 2, name: '攻击', valueStr: '86' },
      { id: 3, name: '防御', valueStr: '40' },
    ],
  ],
  AlertBigImgView: [
    { data: 1 },
    { title: 'jhcg_title_hdch_png', picture: 'title_3402_png', button: '穿戴', link: 8, titleId: 3402 },
  ],
  RevengeTipsView: [{ type: 0, name: '暗夜行者', robEquip: '3301:1,3401:1,3501:1' }],
  RewardTipsView: [['1:200', '2:5000']],
};
