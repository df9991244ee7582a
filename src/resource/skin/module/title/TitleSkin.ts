/*
 * Lays out the page of titles, the row of its list, a popup with the sum of all title properties
 * and a popup for a title gained or lost. The page and the last popup show the same figure, built
 * by wearer, so its ids are the same in both. One property list is likewise shared by three skins
 * under the id listProp. Code fills these by id and chooses between elements that share a place.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { hubSize } from '#skin/common/hub';
import { onPicture, rowGround, unlitDot, value, well, whole } from '#skin/common/pieces';
import { timeRow } from '#skin/common/appearance/wardrobe';

/**
 * The tag also gives the place: 0, 1 and 2 stand at x 0, 156 and 312, so tags have to run on
 * without a gap.
 */
const tab = (tag: number, label: string) => ({ is: 'TabBtn', skin: 'TabBtn1Skin', tag, label, x: tag * 156 }) as const;
/**
 * Lets presses pass by the figure and the effects. It has no size of its own; wearer adds one,
 * while grpEff in the row uses it as a bare anchor.
 */
const point = { is: 'group', touch: false, touchKids: false } as const;
/**
 * Users add the place after the spread. TitlePropSkin gives none, as its scroller already sets the
 * position, and widens the gap to 16.
 */
const attributes = { is: 'list', id: 'listProp', layout: 'column', gap: 10, rowClass: 'PropRender', touch: false } as const;

/** The hero under a title, in a room of 320 by 380. */
const wearer = (x: number, y: number) =>
  ({
    ...point,
    x,
    y,
    w: 320,
    h: 380,
    kids: [
      { is: 'image', id: 'img_hui', src: 'panel_fz01_png', cx: 0, y: 296, w: 340, h: 110, scale: 0.8, alpha: 0.6 },
      { is: 'RewardFigure', id: 'grpRole', cx: 0, y: 70, w: 300, h: 290 },
      { is: 'image', id: 'imgTitle', cx: 0, cy: -150 },
      { is: 'group', id: 'grpEff', x: 160, y: 40 },
    ],
  }) as const;

/**
 * The list side and the right side are both held by top and bottom, so they stretch with the page.
 * The scroller is inset by 4 in its well, which leaves 276, exactly the row's width. In wearer the
 * still title and the effect share one centre: 380 / 2 - 150 = 40, the y of grpEff. The time row
 * and the cost overlap, as do btnUp and noTitle; code shows the one that applies.
 */
export const TitleSkin = {
  ...hubSize,
  kids: [
    { is: 'image', src: 'ch_bg_zc_jpg', ...whole, touch: false },
    { is: 'TabBar', id: 'tabBtn', x: 91, y: 136, kids: [tab(0, '成长称号'), tab(1, '荣耀称号'), tab(2, '珍稀称号')] },
    { ...well, x: 12, w: 284, top: 206, bottom: 24 },
    {
      is: 'scroller',
      x: 16,
      w: 276,
      top: 210,
      bottom: 28,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 0, rowClass: 'TitleRender', virtual: true }],
    },
    {
      is: 'group',
      x: 304,
      w: 324,
      top: 206,
      bottom: 24,
      kids: [
        { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 0, scale: 0.85, isShowDatail: false, touch: false },
        wearer(2, 52),
        {
          is: 'group',
          w: 324,
          h: 360,
          bottom: 0,
          kids: [
            rowGround,
            { is: 'PropTitleView', title: '称号属性', w: 324, y: 12 },
            { ...attributes, x: 80, y: 48 },
            { ...value, id: 'lblAlart', x: 18, y: 142, w: 288, size: 18, align: 'center', lineSpacing: 6, wrap: true },
            { ...timeRow, cx: 0, y: 200 },
            { is: 'CostItem2View', id: 'cost', cx: 0, y: 196, w: 260 },
            { is: 'ScaleButton', id: 'btnUp', skin: 'Button3Skin', fontSize: 24, label: '激活', cx: 0, y: 232, w: 159, h: 59 },
            { is: 'image', id: 'noTitle', src: 'ch_txt_whd_png', cx: 0, y: 236 },
            { is: 'ScaleButton', id: 'btnProp', skin: 'Button4Skin', label: '属性总览', cx: 0, y: 300, w: 128, h: 46 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The lower line hangs 3 below the row. The list has no gap, so it runs into the top line of the
 * next row and the two meet as one border.
 */
const separator = { is: 'image', src: 'ch_bg_fgx_png', cx: 0 } as const;
/**
 * The pictures of the title are gathered in grpFilter, so an effect set on that group leaves the
 * state mark and the red dot outside it unchanged. icon and grpEff share the centre, 138, 68, half
 * of 276 by 136.
 */
export const TitleRenderSkin = {
  w: 276,
  h: 136,
  kids: [
    { ...separator, y: 0 },
    { ...separator, bottom: -3 },
    { is: 'image', id: 'img_select', src: 'ch_bg_xzk_png', w: 276, h: 136 },
    {
      is: 'group',
      id: 'grpFilter',
      w: 276,
      h: 136,
      kids: [
        { is: 'image', id: 'qual', visible: false },
        { is: 'image', id: 'icon', cx: 0, cy: 0 },
        { ...point, id: 'grpEff', x: 138, y: 68 },
        { is: 'image', id: 'imgTag', src: 'bq_jb_png', right: 36, y: 8 },
      ],
    },
    { is: 'image', id: 'state', src: 'hy_bq_hhz_png', x: 6, y: 6, visible: false },
    { ...unlitDot, id: 'red', right: 10, y: 10 },
  ],
} as const satisfies SkinData;

/**
 * The picture and the number sit in a centred row, so the pair stays in the middle however long
 * the number gets. grpNo lies in the same area as the property list and starts visible, so code
 * has to hide it when there are properties.
 */
export const TitlePropSkin = {
  w: 480,
  h: 560,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'ch_title_chzl_png', ...whole },
    {
      is: 'group',
      layout: 'row',
      valign: 'middle',
      gap: 8,
      cx: 0,
      y: 84,
      kids: [
        { is: 'image', id: 'imgHas', src: 'ch_txt_yjhchsl_png' },
        { ...value, id: 'lblNum', size: 24, color: COLOR.good },
      ],
    },
    { ...well, x: 22, y: 136, w: 436, h: 392 },
    { is: 'image', id: 'imgProp', src: 'ch_txt_chzsx_png', cx: 0, y: 146 },
    { is: 'scroller', x: 160, y: 204, w: 280, h: 310, horizontal: 'off', kids: [{ ...attributes, gap: 16 }] },
    { is: 'group', id: 'grpNo', cx: 0, y: 330, kids: [{ ...value, id: 'lblNo', size: 22, color: COLOR.quiet }] },
  ],
} as const satisfies SkinData;

/**
 * The margins are equal in a popup 544 wide: 40 + 464 + 40. grp_lose has the full width and no x,
 * so its text keeps the same margins.
 */
const words = { ...value, x: 40, w: 464, align: 'center', lineSpacing: 8, wrap: true } as const;
/**
 * Serves both occasions: txt_des starts at 610 and txt_lose at 576 + 44 = 620, so the two texts
 * would overlap if shown together. The figure is centred, 112 + 320 + 112 = 544, and ends at 84 +
 * 380 = 464, just above the well at 472.
 */
export const TitleGetOrLoseSkin = {
  w: 544,
  h: 800,
  kids: [
    { is: 'PopupBackPlaneView', ...whole },
    { is: 'image', id: 'img_ch', src: 'chhd_title_hdch_png', cx: 0, y: 21, touch: false },
    wearer(112, 84),
    { ...well, x: 22, y: 472, w: 500, h: 222 },
    { ...attributes, x: 200, y: 486 },
    { ...words, id: 'txt_des', y: 610 },
    {
      is: 'group',
      id: 'grp_lose',
      y: 576,
      w: 544,
      kids: [
        {
          is: 'group',
          layout: 'row',
          valign: 'middle',
          gap: 8,
          cx: 0,
          kids: [
            { ...onPicture, text: '战力', color: COLOR.caption },
            { ...onPicture, id: 'fntCombat', size: 26, bold: true, color: COLOR.bad },
          ],
        },
        { ...words, id: 'txt_lose', y: 44 },
      ],
    },
    { is: 'ScaleButton', id: 'btnClose', skin: 'Button4Skin', fontSize: 24, label: '关闭', x: 90, y: 708, w: 159, h: 59 },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', fontSize: 24, label: '立即前往', right: 90, y: 708, w: 159, h: 59 },
  ],
} as const satisfies SkinData;
