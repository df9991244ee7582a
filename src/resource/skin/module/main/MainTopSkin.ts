/*
 * Describes, as plain data, the bar along the top of the main screen and the small panel that
 * splits the damage between the hero and the goddess. The helpers run while the module loads, and
 * their pieces are spread flat into the kids. Their `const` type parameters, with `as const
 * satisfies SkinData` at the end, keep the ids as literal types and still check the shape. Shared
 * looks sit in small constants that are spread first, so a key written after the spread wins. The
 * states of the bar then adjust pieces by id, so renaming an id means renaming it there too.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { pictureOnly } from '#skin/common/pieces';

/**
 * Has no id, place or width, since each use adds its own. The experience labels put `size: 16`
 * after the spread and so come out smaller than the money labels at 18; written before the spread,
 * the 16 would be lost. A change here reaches both currencies and the experience line.
 */
const amount = { is: 'label', size: 18, bold: true, color: COLOR.text, stroke: 1.6, align: 'center' } as const;
/**
 * Built once and handed to both purses, so the two buttons share one skin object. `purse` gives
 * the button its size of 36 by 36 and sets its left edge at x + w - 36, which is 434 for the first
 * purse.
 */
const plus = pictureOnly('hddt_btn_+_png');

/** A few letters on an amber ribbon. */
const plate = { is: 'label', size: 14, bold: true, color: 0xfff9e2, stroke: 1, strokeColor: 0x5c2407, touch: false } as const;

/** A place in the team: an empty cell with a plus, or a goddess's head on the colour of her quality. */
const slot = <const N extends 0 | 1 | 2>(n: N, x: number) =>
  [
    { is: 'image', id: `imgGodBg${n}`, src: 'color_0_png', x, y: 46, w: 60, h: 60 },
    { is: 'image', id: `imgGodImg${n}`, x, y: 46, w: 60, h: 60, touch: false },
    { is: 'image', id: `imgGod${n}`, x: x + 4, y: 50, w: 52, h: 52, touch: false },
    { is: 'image', id: `imgAdd${n}`, src: 'main_icn_+_png', x: x + 16, y: 62, w: 28, h: 28, touch: false },
    { is: 'group', id: `boxGodRed${n}`, x, y: 44, w: 64, h: 60, touch: false, touchKids: false },
  ] as const;

/** A currency: its icon, how much of it there is, and the way to more. */
const purse = <const G extends string, const I extends string, const L extends string, const B extends string>(
  names: readonly [ground: G, icon: I, label: L, more: B],
  src: string,
  x: number,
  w: number,
) =>
  [
    { is: 'image', id: names[0], src: 'common_bg_hbk_png', x: x + 14, y: 7, w: w - 18, h: 32 },
    { is: 'image', id: names[1], src, x: x - 2, y: 3, w: 40, h: 40 },
    { ...amount, id: names[2], x: x + 38, y: 13, w: w - 74 },
    { is: 'ScaleButton', id: names[3], skin: plus, x: x + w - 36, y: 5, w: 36, h: 36 },
  ] as const;

/**
 * With x 318 and w 152, `purse` puts the icon at 316, the amount from 356 to 434 and the button
 * from there to 470, 8 short of the next icon. The slots step by 66, and the last cell ends at
 * 538, before `imgStreng` at 556. `boxMoney` and `boxGod` span the full width, over the face and
 * the name, hence `through`. `belowApp` lowers both and `imgStreng` by the same 66 (42 becomes
 * 108), so shift them together; the background grows from 140 to 204 to hold them. `btnHome` and
 * `btnBack` move as a pair.
 */
export const MainTopSkin = {
  w: 640,
  h: 140,
  through: true,
  kids: [
    { is: 'image', id: 'imgEnd0', src: 'main_bg_z_png', y: 0, h: 140 },
    { is: 'image', id: 'imgEnd1', src: 'main_bg_y_png', y: 0, h: 140 },
    { is: 'image', id: 'img_bg', src: 'main_bg_png', x: 0, y: 0 },
    {
      is: 'group',
      id: 'boxFace',
      x: 4,
      y: 4,
      w: 108,
      h: 114,
      kids: [
        { is: 'image', id: 'img_role', src: 'main_tx_6_png', x: 10, y: 10, w: 88, h: 88 },
        { is: 'image', src: 'main_icn_tx_png', x: 2, y: 2, w: 104, h: 104, touch: false },
        { is: 'image', src: 'main_bg_dj_png', x: 30, y: 86, touch: false },
        { is: 'label', id: 'lblLevel', x: 30, y: 91, w: 48, align: 'center', size: 15, bold: true, stroke: 1.4, touch: false },
      ],
    },
    {
      is: 'group',
      id: 'boxStage',
      x: 0,
      y: 4,
      w: 60,
      h: 23,
      visible: false,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: 'imgStage0', src: 'main_bg_bqd_png', x: 0, y: 0 },
        {
          is: 'group',
          cx: 0,
          y: 0,
          h: 23,
          layout: 'row',
          gap: 1,
          valign: 'middle',
          kids: [
            { is: 'image', id: 'imgStage1', src: 'main_icn_zs_png', w: 14, h: 14 },
            { ...plate, id: 'fntStage' },
          ],
        },
      ],
    },
    { is: 'image', id: 'imgName', src: 'main_bg_ms_png', x: 108, y: 7, w: 206, h: 30, touch: false },
    {
      is: 'group',
      id: 'boxName',
      x: 116,
      y: 8,
      w: 200,
      h: 28,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      through: true,
      kids: [
        { is: 'label', id: 'lblName', size: 20, bold: true, color: COLOR.caption, stroke: 1.2, strokeColor: 0x150e30, multiline: false },
        { is: 'BlueInfoItemView', id: 'blueitem', visible: false },
        {
          is: 'group',
          id: 'imgVip0',
          w: 66,
          h: 26,
          kids: [
            { is: 'image', id: 'imgVip1', src: 'main_bg_vip_png', x: 0, y: 0, touch: false },
            { is: 'label', id: 'fntVip', x: 38, y: 4, w: 24, align: 'center', size: 17, bold: true, color: 0xb01e28, touch: false },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'boxCombat',
      x: 110,
      y: 38,
      h: 40,
      layout: 'row',
      gap: 2,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'imgCombat', src: 'main_icn_zl_png', w: 38, h: 38 },
        { is: 'CombatNum', id: 'fntCombat', font: 'js_numb_fnt', letterSpacing: -4 },
      ],
    },
    {
      is: 'group',
      id: 'boxMoney',
      x: 0,
      y: 0,
      w: 640,
      h: 48,
      through: true,
      kids: [
        ...purse(['imgMoneyBg0', 'imgMoney0', 'lblMyGold', 'btnGold'], 'itemIcon_1_png', 318, 152),
        ...purse(['imgMoneyBg1', 'imgGold', 'lblMyMoney', 'btnMoney'], 'itemIcon_2_png', 480, 156),
        { is: 'image', id: 'imgRecharge', src: 'main_bg_bqd_png', x: 314, y: 30, w: 44, h: 18 },
        { ...plate, id: 'lblRecharge', text: '充值', x: 314, y: 32, w: 44, align: 'center', size: 13 },
        { is: 'group', id: 'boxRechargeRed', x: 430, y: 2, w: 44, h: 40, touch: false, touchKids: false },
      ],
    },
    { is: 'group', id: 'boxGod', x: 0, y: 0, w: 640, h: 112, through: true, kids: [...slot(0, 346), ...slot(1, 412), ...slot(2, 478)] },
    {
      is: 'group',
      id: 'imgStreng',
      x: 556,
      y: 42,
      w: 72,
      h: 70,
      kids: [
        { is: 'image', src: 'main_btn_bianqiang_png', cx: 0, y: -1, w: 62, h: 62, touch: false },
        { is: 'image', src: 'main_bg_bqd_png', cx: 0, y: 46, touch: false },
        { ...plate, id: 'lblStreng', text: '变强', cx: 0, y: 49 },
      ],
    },
    {
      is: 'group',
      id: 'boxChapter',
      x: 116,
      y: 90,
      w: 152,
      h: 28,
      kids: [
        { is: 'image', id: 'imgMapBg', src: 'main_bg_ms_png', pw: 100, ph: 100, touch: false },
        { is: 'image', id: 'imgMap', src: 'main_icn_ms_png', x: 6, y: 2, w: 24, h: 24, touch: false },
        { is: 'label', id: 'lblMap', cx: 10, cy: 0, size: 16, bold: true, color: COLOR.caption, stroke: 1.2, strokeColor: 0x150e30, touch: false },
      ],
    },
    {
      is: 'group',
      id: 'boxExp',
      x: 400,
      y: 115,
      w: 232,
      h: 24,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: 'imgExpBg', src: 'main_bg_ms_png', pw: 100, ph: 100 },
        { ...amount, id: 'lblExpTxt', text: '挂机经验', x: 12, cy: 0, size: 16, color: COLOR.caption },
        { ...amount, id: 'lblExp', x: 80, cy: 0, w: 144, size: 16 },
      ],
    },
    // The way into the main city, and in its place the way out.
    { is: 'image', id: 'btnHome', src: 'main_btn_zcrk_png', x: 312, y: 92, w: 44, h: 44 },
    { is: 'image', id: 'btnBack', src: 'common_102_png', x: 312, y: 92, w: 44, h: 44 },
    { is: 'image', id: 'img_compose', src: 'main_btn_nszr_png', x: 566, y: 62, w: 62, h: 64, visible: false },
    { is: 'image', id: 'imgWed', src: 'main_icn_wed_png', x: 276, y: 88, w: 36, h: 36, visible: false },
  ],
  states: {
    whole: {},
    // In fights, with only the name, the damage and the currencies.
    low: { boxName: { x: 16 }, imgWed: { x: 278, y: 6 } },
    // The whole bar in the mini game, whose app has buttons of its own over the upper right corner.
    belowApp: {
      img_bg: { h: 204, grid: [0, 0, 640, 74] },
      imgEnd0: { h: 204, grid: [0, 0, 4, 74] },
      imgEnd1: { h: 204, grid: [0, 0, 4, 74] },
      boxMoney: { y: 66 },
      boxGod: { y: 66 },
      imgStreng: { y: 108 },
      boxExp: { x: 112, y: 113 },
      btnHome: { x: 330, y: 12 },
      btnBack: { x: 330, y: 12 },
      imgWed: { x: 382, y: 16 },
    },
  },
} as const satisfies SkinData;

/**
 * Each row adds its own y, 20 or 50, and two pictures: a trough that fills the group and a
 * coloured fill over it. The bar ends at 246, which leaves 6 before the column of shares.
 */
const bar = { is: 'group', x: 96, w: 150, h: 18 } as const;
/**
 * The captions start at 20 and have the 76 up to the bar for themselves. Two characters at size 18
 * fit easily; a much longer word would run into the bar.
 */
const name = { is: 'label', x: 20, size: 18, color: COLOR.caption } as const;
/**
 * Spans 252 to 308 in a panel 316 wide, so a wider column of numbers needs a wider panel as well.
 */
const share = { is: 'label', x: 252, w: 56, size: 18, color: COLOR.text } as const;
/**
 * This is the size of a full bar: 146 plus a margin of 2 on either side makes the 150 of `bar`. A
 * fill wider than 146 would leave its trough.
 */
const fills = { is: 'image', x: 2, y: 2, w: 146, h: 13 } as const;

/** The share of each fighter in the damage. */
export const MainDpsSkin = {
  w: 316,
  h: 92,
  kids: [
    { is: 'image', src: 'tips_bg_01_png', pw: 100, ph: 100, grid: [60, 60, 255, 188] },
    { ...name, text: '角色', y: 20 },
    {
      ...bar,
      y: 20,
      kids: [
        { is: 'image', src: 'main_bg_ttd_png', pw: 100, ph: 100 },
        { ...fills, id: 'imgHurt', src: 'main_bg_tt1_png' },
      ],
    },
    { ...share, id: 'lblHurt', y: 20 },
    { ...name, text: '女神', y: 50 },
    {
      ...bar,
      y: 50,
      kids: [
        { is: 'image', src: 'main_bg_ttd_png', pw: 100, ph: 100 },
        { ...fills, id: 'imgGodHurt', src: 'main_bg_tt2_png' },
      ],
    },
    { ...share, id: 'lblGodHurt', y: 50 },
  ],
} as const satisfies SkinData;
