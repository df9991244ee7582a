/*
 * Builds the page on which a look is viewed, worn and upgraded, the cell for one look, and the
 * popup that sums up what the looks give. `wardrobe` returns only the list of kids, so a page
 * spreads or passes it into a root of its own and names the class of its cells. The upper parts
 * hang from the top and the panel and cells from the bottom, so the figure's area between them
 * takes up any change in height.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { caption, onPicture, value, well, whole } from '../pieces.ts';

/**
 * Has no gap, so each row that spreads it sets its own where it needs one. Spread it first, so
 * that keys written after it win.
 */
const inLine = { is: 'group', layout: 'row', valign: 'middle' } as const;
/**
 * Stands behind `lblStar` both on the page and in the cell. It has no id, so it is shown or hidden
 * together with the group around it.
 */
const star = { is: 'image', src: 'zb_icn_star_01_png', w: 24, h: 24 } as const;

/** "剩余时间：3天", for `showTimeLeft`. Add its place. */
export const timeRow = {
  ...inLine,
  id: 'grpTm',
  gap: 0,
  touch: false,
  kids: [
    { ...onPicture, text: '剩余时间：', color: COLOR.caption },
    { ...onPicture, id: 'leftTm', color: COLOR.time },
  ],
} as const;

/** The distance from the bottom of the page to the lower edge of the figure's area. */
export const FIGURE_FOOT = 336;

/** A figure, below it attributes and the next step, and at the foot the cells; each page gives those their class. */
export const wardrobe = <const R extends string>(rowClass: R) =>
  [
    { is: 'image', src: 'zb_bg_ycjc_jpg', left: 0, right: 0, h: 1280, bottom: -115, touch: false },
    {
      is: 'group',
      left: 0,
      right: 0,
      top: 226,
      bottom: FIGURE_FOOT,
      touch: false,
      kids: [{ is: 'RewardFigure', id: 'grpRole', cx: 0, cy: 0, w: 400, h: 350 }],
    },
    { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 140, isShowDatail: false },
    {
      ...inLine,
      cx: 0,
      y: 194,
      h: 44,
      gap: 10,
      kids: [
        { is: 'image', id: 'qual' },
        { ...onPicture, id: 'lblName', size: 26, bold: true },
        { ...inLine, id: 'grpCurStar', gap: 2, kids: [{ ...onPicture, id: 'lblStar', size: 24, color: COLOR.highlight }, star] },
      ],
    },
    { is: 'BtnGetWayRender', id: 'btnProp', x: 24, y: 200, data: { name: '装扮总览', img: 'zb_btn_szzl_png' } },
    { is: 'BtnGetWayRender', id: 'btnWear', right: 24, y: 200 },
    {
      is: 'group',
      left: 12,
      right: 12,
      h: 156,
      bottom: 172,
      kids: [
        { ...well, ...whole },
        { is: 'list', id: 'listProp', x: 36, y: 20, layout: 'column', gap: 4, rowClass: 'ChangePropRender' },
        { ...value, id: 'txtPower', x: 36, y: 112, color: COLOR.highlight },
        { is: 'CostItem2View', id: 'cost', cx: 150, y: 26, w: 260 },
        { is: 'ScaleButton', id: 'btnUp', skin: 'Button3Skin', fontSize: 24, label: '激活', cx: 150, y: 68, w: 159, h: 59 },
        { is: 'MaxLimitView', id: 'grpMax', cx: 150, cy: 0, scale: 0.9, maxDesc: '已达最高星级' },
      ],
    },
    { is: 'rect', left: 0, right: 0, h: 190, bottom: -20, color: COLOR.ink, alpha: 0.85, touch: false },
    {
      is: 'scroller',
      left: 12,
      right: 12,
      h: 162,
      bottom: 8,
      vertical: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'row', gap: 10, rowClass, virtual: true }],
    },
  ] as const;

/**
 * At a height of 947 the figure's area is 947 - 226 - 336 = 385 high, enough for the figure's 350.
 * The attribute panel reaches 172 + 156 = 328 from the bottom, 8 short of `FIGURE_FOOT`; raise
 * both together. The cells' scroller is 162 high although a cell is 135, because the name stands
 * at 137, below the cell.
 */
export const WardrobeSkin = { w: 640, h: 947, kids: wardrobe('WardrobeCell') } as const satisfies SkinData;

/** A fashion or a wing skin; its name stands below the cell. */
export const WardrobeCellSkin = {
  w: 126,
  h: 135,
  kids: [
    {
      is: 'group',
      id: 'grpFilter',
      w: 126,
      h: 135,
      kids: [
        { is: 'image', src: 'zb_bg_szbg05_png' },
        { is: 'image', id: 'icon', cx: 0, y: 6, w: 110, h: 110 },
      ],
    },
    { is: 'image', id: 'img_select', src: 'zb_bg_szbg04_png', w: 126, h: 135, touch: false },
    { ...onPicture, id: 'desc', text: '首充获得', cx: 0, y: 106, size: 18 },
    { ...inLine, id: 'grpStar', cx: 0, y: 104, gap: 2, kids: [{ ...onPicture, id: 'lblStar', color: COLOR.highlight }, star] },
    { ...value, id: 'lblName', cx: 0, y: 137, bold: true },
    { is: 'image', id: 'state', src: 'hy_bq_hhz_png', x: 0, y: 0 },
  ],
} as const satisfies SkinData;

/** The popup of a `PropTotalView`: how many the player has, and what they give together. */
export const propTotal = (title: string, counted: string, empty: string) =>
  ({
    w: 480,
    h: 520,
    kids: [
      { is: 'PopupBackPlaneView', id: 'bgView', title, w: 480, h: 520 },
      {
        ...inLine,
        cx: 0,
        y: 90,
        gap: 4,
        kids: [
          { ...caption, text: counted, size: 22 },
          { ...value, id: 'lblNum', size: 22, color: COLOR.good },
        ],
      },
      { ...well, x: 22, y: 130, w: 436, h: 358 },
      {
        is: 'scroller',
        x: 140,
        y: 150,
        w: 300,
        h: 320,
        horizontal: 'off',
        kids: [{ is: 'list', id: 'listProp', layout: 'column', gap: 16, rowClass: 'PropRender' }],
      },
      { is: 'group', id: 'grpNo', cx: 0, y: 290, kids: [{ ...value, id: 'lblNo', text: empty, size: 22, color: COLOR.quiet }] },
    ],
  }) as const satisfies SkinData;

/**
 * Has the same ids as every other popup made by `propTotal`. There `grpNo`, at y 290, lies over
 * the scroller, which runs from 150 to 470, and neither starts hidden, so the words for an empty
 * list and the list itself should not be shown together.
 */
export const PropTotalSkin = propTotal('', '', '');
