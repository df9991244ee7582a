/*
 * Lays out the popups around thunder equipment: breaking pieces down, choosing one to wear,
 * choosing the set for the battlefield, reading about a piece and raising its stars. Frames and
 * backgrounds come from shared pieces, and the detail popup is assembled mostly from the common
 * tip parts. Texts and lists that depend on the player are left blank with an id, for code to
 * fill. Several elements share one place as alternatives, so each popup relies on its code to show
 * the right one.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { resolvePopup } from '#skin/common/frame/ResolveSkin';
import * as tip from '#skin/common/tips/parts';

/**
 * The whole layout comes from resolvePopup; this call supplies the title, the id of the list, its
 * row class and the text for an empty bag.
 */
export const ThunderResolveSkin = resolvePopup('雷霆分解', 'lstThunder', 'ThunderResolveRender', '背包中没有可分解的雷霆装备') satisfies SkinData;

/**
 * The scroller is inset by 4 inside the well on every side: 22 + 4 = 26 and 524 - 8 = 516. Five
 * cells take 450 of that and leave 66 for gaps and padding; a sixth would need 540 and not fit.
 * group_none lies over the list and is not hidden here, so code has to toggle it.
 */
export const ThunderWearBagSkin = {
  w: 568,
  h: 560,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'lt_title_ltbb_png', w: 568, h: 560 },
    { ...caption, id: 'lblName', size: 22, cx: 0, y: 92 },
    { ...well, x: 22, y: 130, w: 524, h: 396 },
    {
      is: 'scroller',
      x: 26,
      y: 134,
      w: 516,
      h: 388,
      kids: [
        {
          is: 'list',
          id: 'lstEquip',
          rowClass: 'GridItemView',
          layout: 'tile',
          columns: 5,
          cellW: 90,
          cellH: 110,
          gap: [12, 14],
          padding: [8, 0, 0, 8],
          virtual: true,
        },
      ],
    },
    { is: 'group', id: 'group_none', cx: 0, y: 296, kids: [{ ...value, id: 'txtLinkTo', align: 'center', lineSpacing: 14 }] },
  ],
} as const satisfies SkinData;

// ---- the set for the battlefield ----

export const ThunderKeyWearSkin = {
  w: 550,
  h: 763,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'lt_title_yjhz_png', w: 550, h: 763 },
    { is: 'scroller', x: 15, y: 78, w: 520, h: 600, kids: [{ is: 'list', id: 'lstThunder', layout: 'column', gap: 0, rowClass: 'ThunderKeyRender' }] },
    { is: 'ScaleButton', id: 'btnKeyWear', skin: 'Button3Skin', fontSize: 24, label: '设置战场出战', cx: 0, y: 680, w: 200, h: 56 },
    { is: 'image', id: 'imgWear', src: 'bq_ycz_png', cx: 0, cy: 326 },
  ],
} as const satisfies SkinData;

/**
 * The list leaves no gap between rows; the 6 seen between two grounds comes from the inset of 3 at
 * top and bottom. The header pieces use cy -70, which puts their middle at 100 - 70 = 30. Six
 * items in lstEquip take 6 * 75 + 5 * 5 = 475 and end at 497, inside the row. img_select covers
 * the row, so its touch is off to let presses through.
 */
export const ThunderKeyRenderSkin = {
  w: 520,
  h: 200,
  kids: [
    { ...rowGround, left: 6, right: 6, top: 3, bottom: 3 },
    { ...caption, id: 'lblName', size: 22, bold: true, x: 24, y: 18 },
    { is: 'image', id: 'imgWear', src: 'bq_czz01_png', x: 130, cy: -70 },
    { is: 'image', src: 'zldb_title_zdl_png', x: 290, cy: -70, scale: 0.8 },
    { is: 'bitmapLabel', id: 'fntCombat', font: 'combat_fnt', x: 376, cy: -70, scale: 0.8 },
    { is: 'list', id: 'lstEquip', x: 22, y: 56, layout: 'row', gap: 5, rowClass: 'ThunderKeyItemRender' },
    { ...value, id: 'lblDesc', x: 24, y: 142, w: 474, size: 18, lineSpacing: 5, wrap: true },
    { is: 'image', id: 'img_select', src: 'fw_panel_xz_png', grid: [30, 30, 42, 42], ...whole, touch: false },
  ],
} as const satisfies SkinData;

/**
 * Scaling brings the grid item down to the row's size: 90 * 0.82 = 73.8, within the height of 76.
 */
export const ThunderKeyItemRenderSkin = { w: 75, h: 76, kids: [{ is: 'GridItemView', id: 'itemView', h: 90, scale: 0.82 }] } as const satisfies SkinData;

// ---- one piece ----

const section = { is: 'group', w: tip.inner.w } as const;
/**
 * Takes an id and leaves the text to code, unlike tip.heading, which is given fixed words as for
 * the energy section.
 */
const heading = <const Id extends string>(id: Id) => ({ ...caption, id, x: 29, y: 5 }) as const;
/**
 * Has no id, so each section adds its own, lstProp or lstProp0. It starts at tip.BELOW to clear
 * the heading strip.
 */
const props = { is: 'list', x: 28, y: tip.BELOW, layout: 'tile', columns: 2, cellW: 190, cellH: 20, gap: [0, 8], rowClass: 'PropRender' } as const;
/**
 * Without a width or height of its own; each user adds an id, a label and cx. The distance is from
 * the bottom, so the buttons keep to the lower edge if the tip's height changes.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', bottom: 28 } as const;

/**
 * The sections inside boxes have no y, because the column layout stacks them 14 apart; their order
 * in kids is the order on screen. btnUpStar and btnWear have the same cx and bottom, so they cover
 * each other unless code hides one. The energy bar is drawn at 0.8, which makes its 484 wide
 * ground 387.2 on screen, while code that sizes imgBar still works with the unscaled full width of
 * 480.
 */
export const ThunderEquipTipSkin = {
  w: tip.tipWidth,
  h: 700,
  kids: [
    tip.frame,
    tip.band('雷霆装备'),
    tip.itemName,
    { is: 'ThunderEquipItemView', id: 'equipView', x: 22, y: 98 },
    { ...tip.caption('部位：', 108), x: 146 },
    { ...tip.value('lblPart', 108), x: 206 },
    { ...tip.caption('星级：', 138), x: 146 },
    { ...tip.value('lblStar', 138), x: 206 },
    { is: 'CombatTipsView', id: 'combatTipsView', x: 144, y: 172 },
    {
      is: 'group',
      id: 'boxes',
      ...tip.inner,
      y: 230,
      layout: 'column',
      gap: 14,
      kids: [
        { ...section, id: 'boxProp', kids: [tip.strip, heading('lblPropStar'), { ...props, id: 'lstProp' }] },
        { ...section, id: 'boxbattleProp', kids: [tip.strip, heading('lblPropStar0'), { ...props, id: 'lstProp0' }] },
        {
          ...section,
          id: 'boxDesc',
          kids: [
            tip.strip,
            heading('lblSPDesc'),
            { ...value, id: 'lblAct', x: 8, y: tip.BELOW, color: COLOR.caption },
            { ...tip.bodyText, id: 'lblDecs', y: 68 },
          ],
        },
        {
          ...section,
          id: 'boxEnergy',
          kids: [
            tip.heading('能量'),
            { ...tip.bodyText, id: 'lblEnergy', y: tip.BELOW },
            {
              is: 'group',
              x: 10,
              y: 68,
              scale: 0.8,
              kids: [
                { is: 'image', src: 'lt_bar_adi_png', w: 484, h: 24 },
                { is: 'image', id: 'imgBar', src: 'lt_bar_a01_png', x: 2, y: 2, w: 480, h: 20 },
              ],
            },
          ],
        },
      ],
    },
    { ...button, id: 'btnReplace', skin: 'Button4Skin', label: '替换', cx: -138 },
    { ...button, id: 'btnUpStar', label: '升星', cx: 0 },
    { ...button, id: 'btnEnergy', label: '充能', cx: 138 },
    { ...button, id: 'btnWear', label: '穿戴', cx: 0 },
  ],
} as const satisfies SkinData;

/**
 * The two pieces stand evenly about the arrow: each is 112 wide, so the second ends at 346 + 112 =
 * 458 and leaves 110 on the right, as on the left. boxNext, with the cost and the button, and
 * maxView at y 492 take up the same area. They are alternatives, for a piece that can still rise
 * and one at its highest star, and neither is hidden here.
 */
export const ThunderUpStarSkin = {
  w: 568,
  h: 650,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '雷霆升星', w: 568, top: 0, bottom: 0 },
    { is: 'image', src: 'lt_bg_sx_png', x: 22, y: 84, w: 524, h: 190, touch: false },
    { is: 'ThunderEquipItemView', id: 'curEquip', x: 110, y: 118 },
    { is: 'image', src: 'zb_icn_jt01_png', cx: 0, y: 154 },
    { is: 'ThunderEquipItemView', id: 'nextEquip', x: 346, y: 118 },
    {
      is: 'group',
      id: 'boxInfo',
      x: 22,
      y: 286,
      w: 524,
      kids: [
        { ...well, ...whole },
        { is: 'list', id: 'lstProps', x: 30, y: 16, layout: 'column', gap: 8, rowClass: 'Prop2Render', touch: false },
        { ...onPicture, id: 'lblDesc', x: 30, w: 464, size: 18, lineSpacing: 6, wrap: true },
      ],
    },
    {
      is: 'group',
      id: 'boxNext',
      y: 450,
      w: 568,
      kids: [
        {
          is: 'group',
          id: 'boxCost',
          cx: 0,
          h: 98,
          kids: [
            { is: 'CostItemView', id: 'cost0', x: 8, y: 10, scale: 0.8 },
            { is: 'CostItemView', id: 'cost1', x: 93, y: 10, scale: 0.8 },
          ],
        },
        { is: 'ScaleButton', id: 'btnKeyWear', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '升星', cx: 0, y: 104 },
      ],
    },
    { is: 'MaxLimitView', id: 'maxView', maxDesc: '已达最高星级', cx: 0, y: 492 },
  ],
} as const satisfies SkinData;
