/*
 * Layouts for the house screen and the small parts around it: the box for the logs, a speech
 * bubble and the buttons to neighbouring houses. Small builder functions take ids, a picture and a
 * position and return finished pieces, which the skins place among their kids. Their const type
 * parameters keep each id a literal type, so the finished skin still knows its ids by name.
 * Several blocks of the main screen share one place and start hidden, so the code that shows one
 * has to hide its neighbour.
 */
import type { SkinData } from '#engine';
import { cardMark, nameLine } from '#skin/common/players/marks';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * Spread before a text or an id is added. With touch off, the word doesn't catch a tap meant for
 * the group around it.
 */
const words = { ...onPicture, size: 16, bold: true, cx: 0, bottom: 0, touch: false } as const;

/** A button over the house. The group takes the taps and the red dot. */
const entry = <const G extends string, const B extends string>(group: G, button: B, src: string, text: string) =>
  ({
    is: 'group',
    id: group,
    w: 72,
    h: 80,
    kids: [
      { is: 'image', id: button, src, cx: 0, y: 0, w: 60, h: 62, touch: false },
      { ...words, text },
    ],
  }) as const;

/**
 * Builds one currency box. The id for taps goes on the group, while picture and amount have touch
 * off. Each box is 132 wide, so the x values 0 and 140 leave a gap of 8; a third box would go at
 * 280. The src is a plain string, so a misspelt picture name is not caught by the type check.
 */
const purse = <const G extends string, const L extends string>(button: G, label: L, src: string, x: number) =>
  ({
    is: 'group',
    id: button,
    x,
    w: 132,
    h: 34,
    kids: [
      { ...well, ...whole },
      { is: 'image', src, x: 2, cy: 0, w: 30, h: 30, touch: false },
      { ...value, id: label, x: 36, cy: 0, size: 18, touch: false },
    ],
  }) as const;

/**
 * Returns two labels as a tuple, so callers must spread the result into kids. Both take the same
 * y, and the value starts 50 to the right of its caption, which is room for two characters at size
 * 18; a longer caption would run into the value.
 */
const state = <const L extends string>(text: string, id: L, y: number) =>
  [
    { ...caption, text, x: 112, y, size: 18 },
    { ...value, id, x: 162, y, size: 18 },
  ] as const;

/**
 * The order of kids is the drawing order. grpVisitInfo starts hidden at the same corner as
 * grpShape and reaches x 338, past the start of grpTop at 236, so showing it calls for hiding
 * both. grpWedBoss and grpDinner likewise share x 470 and y 103. In the right column three entries
 * of 80 take 240 of the 256 height, so a fourth would not fit. The last two groups cover the whole
 * screen above the buttons; without touch and touchKids off they could swallow the taps meant for
 * what lies below.
 */
export const WedRoomMainSkin = {
  w: 640,
  h: 1100,
  through: true,
  kids: [
    {
      is: 'group',
      id: 'grpShape',
      x: 8,
      y: 66,
      w: 214,
      h: 78,
      kids: [
        { ...well, ...whole },
        { is: 'image', id: 'imgRoomType', x: 8, y: 10, w: 86, h: 56, touch: false },
        { ...caption, id: 'lblRoomLvl', x: 102, y: 14, size: 18, touch: false },
        { ...value, id: 'lblRoom', x: 102, y: 42, size: 16, touch: false },
      ],
    },
    {
      is: 'group',
      id: 'grpTop',
      x: 236,
      y: 64,
      through: true,
      kids: [
        {
          is: 'group',
          id: 'boxMoney',
          through: true,
          kids: [purse('btnGold', 'lblMyGold', 'itemIcon_1_png', 0), purse('btnMoney', 'lblMyMoney', 'itemIcon_1209_png', 140)],
        },
      ],
    },
    { is: 'ScaleButton', id: 'btnInfo', skin: 'Button18Skin', label: '', x: 590, y: 60, scale: 0.7 },
    {
      is: 'group',
      id: 'grpVisitInfo',
      x: 8,
      y: 66,
      w: 330,
      h: 136,
      through: true,
      visible: false,
      kids: [
        { ...well, ...whole },
        { is: 'DressfaceView', id: 'boxFace', x: 12, y: 14, scale: 0.9 },
        {
          ...nameLine,
          id: 'grpVip',
          x: 112,
          y: 12,
          kids: [
            { ...caption, id: 'lblName', size: 22 },
            { ...cardMark, id: 'imgCard' },
            { ...value, id: 'lblKf', size: 16, color: COLOR.highlight },
            { is: 'image', id: 'vip_bg' },
            { is: 'image', id: 'imgVip' },
            { is: 'bitmapLabel', id: 'fntVip', font: 'font_vip_fnt' },
          ],
        },
        ...state('风格', 'lblStyle', 46),
        ...state('花园', 'lblFlowerStats', 74),
        ...state('首领', 'lblBossStats', 102),
        { is: 'image', id: 'imgFriend', src: 'gz_btn_tj_png', x: 270, y: 76, w: 48, h: 48 },
      ],
    },
    {
      is: 'group',
      id: 'grpWedBoss',
      x: 470,
      y: 103,
      w: 162,
      h: 140,
      visible: false,
      kids: [
        { ...well, ...whole },
        { is: 'image', id: 'imgBossIcon', cx: 0, y: 4, w: 84, h: 80, touch: false },
        { is: 'image', id: 'imgStatus', right: 2, y: 2, touch: false },
        { ...onPicture, id: 'lblBossName', cx: 0, y: 86, size: 18, color: COLOR.caption, touch: false },
        { ...onPicture, id: 'lblEndTime', cx: 0, y: 112, size: 16, touch: false },
      ],
    },
    { is: 'group', id: 'grpDinner', x: 470, y: 103, w: 162, through: true },
    { is: 'MarriageBoxHeadView', id: 'grpBoxHead', cx: 0, y: 420, visible: false },
    {
      is: 'group',
      id: 'grpRight',
      right: 8,
      y: 586,
      w: 150,
      h: 256,
      through: true,
      kids: [
        {
          is: 'group',
          id: 'grpAskFor',
          x: 0,
          y: 0,
          w: 72,
          h: 65,
          kids: [
            { is: 'image', id: 'btnAskFor', cx: 0, y: 0, w: 48, h: 48, touch: false },
            { ...words, id: 'lblSuYao' },
          ],
        },
        {
          is: 'group',
          right: 0,
          layout: 'column',
          gap: 0,
          through: true,
          kids: [
            entry('grpFriend', 'btnFriend', 'syxw_btn_hy_png', '好友小屋'),
            entry('grpTask', 'btnTask', 'syxw_btn_rw_png', '任务'),
            entry('grpAchive', 'btnAchive', 'syxw_btn_cj_png', '成就'),
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'grpBtoom',
      x: 8,
      bottom: 226,
      h: 80,
      layout: 'row',
      gap: 8,
      through: true,
      kids: [
        entry('grpDress', 'btnDress', 'xwhy_icn_zb_png', '装扮'),
        entry('grpHouseKeeper', 'btnHouseKeeper', 'xwhy_icn_gj_png', '管家'),
        entry('grpDressShop', 'btnDressShop', 'xwhy_icn_zbsc_png', '家具商城'),
      ],
    },
    {
      is: 'group',
      id: 'grprightBottom',
      // Above the row: right of it the button would lie over the flower bed.
      x: 8,
      bottom: 314,
      w: 72,
      h: 80,
      through: true,
      kids: [entry('grpFlowerInfo', 'btnFlowerInfo', 'xwhy_icn_czjl_png', '花园记录')],
    },
    { is: 'group', id: 'grpDinnerEff', ...whole, touch: false, touchKids: false },
    { is: 'group', id: 'grp', ...whole, touch: false, touchKids: false, visible: false },
  ],
} as const satisfies SkinData;

/** The box on the map that opens the logs. */
export const WedLogIconSkin = {
  w: 86,
  h: 155,
  through: true,
  kids: [
    { is: 'image', id: 'imgLog', src: 'syxw_btn_rz1_png', cx: 0, bottom: 0, touch: false },
    { is: 'group', id: 'grpTouch', w: 86, h: 155 },
  ],
} as const satisfies SkinData;

/**
 * Both touch flags are off, so the bubble doesn't block taps on what it floats over. The tail
 * starts at y 72 while the body ends at 76; that overlap of 4 keeps a gap from showing between the
 * two pictures. The message wraps inside a fixed box of 221 by 64 and is centred in both
 * directions, so a short line sits in the middle, but a long text doesn't make the bubble grow.
 * The welcome text stands until code replaces it.
 */
export const WedQiPaoSkin = {
  w: 243,
  h: 95,
  touch: false,
  touchKids: false,
  kids: [
    { is: 'image', src: 'syxw_bf_dhk01_png', x: 0, y: 0, w: 240, h: 76, grid: [30, 30, 30, 16] },
    { is: 'image', src: 'syxw_bf_dhk02_png', x: 34, y: 72, w: 30, h: 22 },
    {
      is: 'label',
      id: 'lblMsg',
      text: '欢迎光临！',
      x: 10,
      y: 4,
      w: 221,
      h: 64,
      size: 18,
      color: COLOR.text,
      lineSpacing: 4,
      wrap: true,
      align: 'center',
      valign: 'middle',
    },
  ],
} as const satisfies SkinData;

/**
 * Builds one edge button from five ids, given in the order group, face, name, flower, boss. They
 * are plain strings to the compiler, so two swapped ids still compile. The arrow value becomes
 * scaleX: -1 mirrors the picture for the left side, 1 leaves it as drawn. place is spread after
 * the size and before kids, so it may override w or h but not the children. Because its type is
 * just object, its keys don't appear in the result's type, and a misspelt one goes unnoticed. The
 * children have touch off, which leaves the tap to the group.
 */
const side = <const G extends string, const F extends string, const N extends string, const W extends string, const B extends string>(
  [group, face, name, flower, boss]: readonly [G, F, N, W, B],
  arrow: number,
  place: object,
) =>
  ({
    is: 'group',
    id: group,
    w: 124,
    h: 150,
    ...place,
    kids: [
      { ...well, ...whole },
      { is: 'DressfaceView', id: face, cx: 0, y: 8, scale: 0.8, touch: false, touchKids: false },
      { ...onPicture, id: name, cx: 0, y: 92, size: 18, touch: false },
      { is: 'image', src: 'hp_icn_jt_png', cx: 0, y: 118, w: 36, h: 26, scaleX: arrow, touch: false },
      { is: 'group', id: flower, x: 2, y: 2, w: 30, h: 30, touch: false, kids: [{ is: 'image', src: 'syxw_icn_hua_png', ...whole }] },
      { is: 'group', id: boss, right: 2, y: 2, w: 30, h: 30, touch: false, kids: [{ is: 'image', src: 'syxw_icn_boss_png', ...whole }] },
    ],
  }) as const;

/** Buttons to the houses of the previous and next friend, at both edges of the screen. */
export const MarriageBoxHeadSkin = {
  w: 640,
  h: 150,
  through: true,
  kids: [
    side(['grpLeft', 'boxFaceLeft', 'lblLeftName', 'grpLeftFlower', 'grpLeftboss'], -1, { x: 0 }),
    side(['grpRight', 'boxFaceRight', 'lblRightName', 'grpRightFlower', 'grpRightBoss'], 1, { right: 0 }),
  ],
} as const satisfies SkinData;
