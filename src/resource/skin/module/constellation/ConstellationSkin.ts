/*
 * Lays out a two-tab frame, the page for each tab, and the cells and popups that go with them. The
 * frame leaves an empty group above its tab bar for the current page, and the page height is
 * matched to that space. Both pages bind the same kind of combat view to different modules, and
 * both keep a panel of 210 at the foot for the next upgrade. Ids such as combatView, lstPro and
 * btnUp repeat from page to page, so they are unique only within one skin.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

const tab = { is: 'TabBtn', skin: 'TabBtn1Skin', w: 146 } as const;

/**
 * The tab bar takes 4 + 59 = 63 at the foot, and stackView stops at 66, so the two do not overlap.
 * The tabs fill the bar exactly: 146, a gap of 8, and 146 make 300. Tags count from 0 in the order
 * of the tabs.
 */
export const ConstellationMainSkin = {
  w: 640,
  h: 945,
  kids: [
    { is: 'image', src: 'xz_bg_sky_jpg', ...whole, touch: false },
    { is: 'group', id: 'stackView', left: 0, right: 0, top: 0, bottom: 66, through: true },
    {
      is: 'TabBar',
      id: 'tabBtn',
      cx: 0,
      bottom: 4,
      w: 300,
      h: 59,
      kids: [
        { ...tab, label: '星  座', moduleId: Module.constellation, tag: 0, x: 0 },
        { ...tab, label: '圣  衣', moduleId: Module.saintCloth, tag: 1, x: 154 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The height is what the frame leaves for stackView: 945 - 66 = 879. Change it together with that
 * bottom edge.
 */
const page = { w: 640, h: 879 } as const;
/**
 * The module is left out on purpose of reuse: each page must add its own bindModuleId after the
 * spread.
 */
const combat = { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 138 } as const;
const title = { ...caption, size: 22, bold: true } as const;
const button = { is: 'ScaleButton', id: 'btnUp', skin: 'Button3Skin', w: 154, h: 60, fontSize: 24 } as const;
const quiet = { ...value, color: COLOR.quiet } as const;

/**
 * The middle band is pinned at top and bottom, with a 460 high block centred in it, so extra
 * height is shared evenly above and below. grpStars and grpMark are empty and share one origin at
 * 90, 70 in that block, so a mark and a star with equal coordinates coincide. The well is a
 * sibling of grpNext, not its child: hiding grpNext leaves the ground in place for maxView, which
 * starts hidden.
 */
export const StarMapSkin = {
  ...page,
  kids: [
    {
      is: 'group',
      left: 0,
      right: 0,
      top: 190,
      bottom: 220,
      kids: [
        {
          is: 'group',
          w: 640,
          h: 460,
          cy: 0,
          kids: [
            { is: 'image', id: 'imgIcon', cx: 0, y: 70, w: 360, h: 360, alpha: 0.22 },
            { ...onPicture, id: 'lblName', cx: 0, y: 12, size: 26, bold: true, color: COLOR.caption },
            {
              is: 'group',
              x: 90,
              y: 70,
              touch: false,
              kids: [
                { is: 'group', id: 'grpStars' },
                { is: 'group', id: 'grpMark' },
              ],
            },
            { is: 'ScaleButton', id: 'btnLeft', skin: 'ButtonLeft9Skin', x: 8, y: 220 },
            { is: 'ScaleButton', id: 'btnRight', skin: 'ButtonRight9Skin', x: 572, y: 220 },
          ],
        },
      ],
    },
    { ...combat, bindModuleId: Module.constellation },
    { ...well, x: 16, w: 608, h: 210, bottom: 6 },
    {
      is: 'group',
      id: 'grpNext',
      x: 16,
      w: 608,
      h: 210,
      bottom: 6,
      kids: [
        { ...title, text: '点亮下一颗星辰可获得', cx: 0, y: 18 },
        { is: 'list', id: 'lstPro', cx: 16, y: 58, layout: 'row', gap: 10, rowClass: 'Prop5Render' },
        { is: 'CostItem2View', id: 'costItem', cx: 0, y: 98 },
        { ...button, label: '点亮', cx: 0, y: 136 },
      ],
    },
    { is: 'MaxLimitView', id: 'maxView', maxDesc: '所有星辰均已点亮', cx: 0, bottom: 84, visible: false },
  ],
} as const satisfies SkinData;

/**
 * Six cells of 98 with gaps of 4 take 608, and two rows end at 8 + 130 + 8 + 130 = 276, just above
 * the skill well at 282. A third row would cover the skills. In the lower panel, lblLocked,
 * maxView and grpNext occupy the same strip, so the code should show one at a time; the name and
 * properties lie outside grpNext and stay when it is hidden.
 */
export const StarPlaceSkin = {
  ...page,
  kids: [
    {
      is: 'group',
      left: 0,
      right: 0,
      top: 236,
      bottom: 220,
      kids: [
        {
          is: 'group',
          w: 640,
          h: 416,
          cy: 0,
          kids: [
            { is: 'list', id: 'lstPlace', cx: 0, y: 8, layout: 'tile', columns: 6, gap: [4, 8], rowClass: 'StarPlaceItemRender' },
            { ...well, x: 16, y: 282, w: 608, h: 134 },
            { is: 'list', id: 'lstSkill', cx: 0, y: 294, layout: 'row', gap: 40, rowClass: 'StarSkillRender' },
          ],
        },
      ],
    },
    { ...combat, bindModuleId: Module.saintCloth },
    { is: 'MasterItemView', id: 'masterView', bindmoduleId: Module.saintCloth, x: 39, y: 130 },
    { is: 'ScaleButton', id: 'btnAll', skin: 'Button4Skin', label: '总览', x: 524, y: 144, w: 100, h: 50 },
    {
      is: 'group',
      x: 16,
      w: 608,
      h: 210,
      bottom: 6,
      kids: [
        { ...well, ...whole },
        { ...title, id: 'lblName', cx: 0, y: 14 },
        { is: 'list', id: 'lstPro', cx: 0, y: 50, layout: 'column', gap: 4, rowClass: 'Prop2Render' },
        { ...value, id: 'lblLocked', cx: 0, y: 156, color: COLOR.highlight },
        { is: 'MaxLimitView', id: 'maxView', maxDesc: '已达最高等级', cx: 0, y: 140, visible: false },
        {
          is: 'group',
          id: 'grpNext',
          y: 136,
          kids: [
            { is: 'CostItem2View', id: 'costItem', x: 90, y: 15 },
            { ...button, x: 350 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

const small = { ...onPicture, size: 18, cx: 0 } as const;

/**
 * boxLock and boxInfo both start at 86, so only one of them may show at a time. The parts are
 * centred in the width of 98 by their margins: 7 + 84 + 7 for the ground, 16 + 66 + 16 for the
 * icon and 2 + 94 + 2 for the frame.
 */
export const StarPlaceItemSkin = {
  w: 98,
  h: 130,
  kids: [
    { is: 'image', src: 'color_0_png', x: 7, w: 84, h: 84 },
    { is: 'image', id: 'imgIcon', x: 16, y: 8, w: 66, h: 66 },
    { is: 'image', id: 'img_select', src: 'btn_xz_png', x: 2, y: -5, w: 94, h: 94 },
    { is: 'group', id: 'boxLock', y: 86, w: 98, kids: [{ ...small, text: '未激活', color: COLOR.quiet }] },
    {
      is: 'group',
      id: 'boxInfo',
      y: 86,
      w: 98,
      kids: [
        { ...small, id: 'lblName', color: COLOR.caption },
        { ...small, id: 'lblLevel', y: 22 },
      ],
    },
    { is: 'group', id: 'grpRed', x: 74, y: -2, w: 20, h: 20 },
  ],
} as const satisfies SkinData;

/**
 * The level is pinned to the right and ends at 86, which is 5 inside the icon's right edge, so
 * longer numbers grow to the left. lblLock lies across the icon.
 */
export const StarSkillSkin = {
  w: 98,
  h: 112,
  kids: [
    { is: 'image', id: 'imgIcon', cx: 0, y: 0, w: 84, h: 84 },
    { ...onPicture, id: 'lblLevel', right: 12, y: 58, size: 18, bold: true },
    { ...small, id: 'lblLock', text: '未激活', y: 32 },
    { ...small, id: 'lblName', y: 88, color: COLOR.highlight },
  ],
} as const satisfies SkinData;

/**
 * There is no scroller, so the list must fit the popup. Three columns take 3 * 168 + 2 * 8 = 520
 * of 568, and four rows end at 86 + 4 * 144 + 3 * 8 = 686 of 724, which makes room for twelve
 * cells. A fifth row would run out of the popup.
 */
export const StarPlaceDetailSkin = {
  w: 568,
  h: 724,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'xz_title_xzzl_png', w: 568, h: 724 },
    { is: 'list', id: 'list', cx: 0, y: 86, layout: 'tile', columns: 3, gap: [8, 8], rowClass: 'StarPlaceDetailRender' },
  ],
} as const satisfies SkinData;

export const StarPlaceDetailRenderSkin = {
  w: 168,
  h: 144,
  kids: [
    rowGround,
    { is: 'image', id: 'imgIcon', cx: 0, y: 12, w: 72, h: 72 },
    { ...value, id: 'lblLevel', cx: 0, y: 86, size: 18 },
    { ...caption, id: 'lblName', cx: 0, y: 110 },
  ],
} as const satisfies SkinData;

/**
 * lblNone lies in the area of the list and is not hidden here, so the code must hide it once there
 * are properties to show.
 */
export const StarPropInfoSkin = {
  w: 568,
  h: 355,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', ...whole },
    { is: 'CombatModuleView', id: 'combatView', bindModuleId: Module.constellation, isShowDatail: false, cx: 0, y: 88, scale: 0.8 },
    { ...well, x: 22, w: 524, top: 140, bottom: 34 },
    { is: 'image', id: 'imgListTitle', src: 'xz_txt_ydsxzl_png', cx: 0, y: 150 },
    { is: 'list', id: 'list', x: 76, y: 210, layout: 'tile', columns: 2, cellW: 226, cellH: 22, gap: [0, 12], rowClass: 'PropRender' },
    { ...quiet, id: 'lblNone', text: '暂无属性加成', cx: 0, y: 240 },
  ],
} as const satisfies SkinData;
