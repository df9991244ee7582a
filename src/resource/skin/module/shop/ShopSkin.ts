/*
 * Describes the shop window, the page with the shops of the plays and one tab of that page, as
 * plain data checked against SkinData. Both pages are built from the shared pieces below, so the
 * banner, the title, the score group, the refresh button and the goods list look alike in both.
 * Other ids recur with a different meaning: grpHead1 is a full header strip in ShopSkin but only a
 * row of money in ShopBaseSkin, and lblFree moves from the header to the banner. In ShopSkin the
 * ground strip, grpHead0 and grpHead1 lie on the same rectangle and none starts hidden, so the
 * view has to choose the head.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hubBar, hubGround, hubPages, hubSize } from '#skin/common/hub';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { amount, coin, inLine } from '#skin/common/costs/parts';

/**
 * The banner ends at 134 + 120 = 254, 6 above the header strip. It has no src, so it shows no
 * picture until code sets one through the id.
 */
const picture = { is: 'image', id: 'imgBg', x: 12, y: 134, w: 616, h: 120, touch: false } as const;
/**
 * The spread comes first so that the size, colour and stroke given here win over those of
 * onPicture. Text of size 32 from y 146 ends near 178, which leaves room for the lines at 192 and
 * 220.
 */
const title = { ...onPicture, id: 'lblTitle', x: 32, y: 146, size: 32, bold: true, color: COLOR.caption, stroke: 3 } as const;
/**
 * Spans 260 to 324, and both goods scrollers start at 332, so a taller header needs a new top in
 * both skins. It has no kids or id of its own; each use adds them.
 */
const header = { is: 'group', x: 12, y: 260, w: 616, h: 64, through: true } as const;
/**
 * Its left edge is 8 + 112 = 120 from the right of its parent. The cost rows beside it end at
 * right 130, which keeps a gap of 10, so a wider button means moving those rows too.
 */
const refresh = { is: 'ScaleButton', id: 'btnRefresh', skin: 'Button3Skin', label: '刷新', right: 8, cy: 0, w: 112, h: 48 } as const;
const more = { is: 'ScaleButton', id: 'btnScore', skin: 'ButtonJiaSkin' } as const;
/**
 * The row layout places the icon, the amount and the button one after another, which is why the
 * button has no position. In ShopSkin the group starts at x 16 like grpPurse in the same head, so
 * the two would overlap if both were shown.
 */
const score = {
  is: 'group',
  id: 'grpScore',
  x: 16,
  cy: 0,
  layout: 'row',
  gap: 8,
  valign: 'middle',
  kids: [{ ...coin, id: 'imgScore' }, { ...amount, id: 'lblScore' }, more],
} as const;
/**
 * The row class is left out because each page adds its own. In the scroller of 616 the two columns
 * and the gap of 6 leave (616 - 6) / 2 = 305 for a cell.
 */
const goods = { is: 'list', id: 'list', layout: 'tile', columns: 2, gap: 6, virtual: true } as const;
/**
 * The picture points left, and the right arrow is the same one mirrored with scaleX -1. Both start
 * hidden, and each use adds the side it sticks to.
 */
const arrow = { is: 'image', src: 'zb_icn_jtleft_png', bottom: 36, visible: false } as const;

/** The shop window with its first three shops. The view adds the page of the play shops. */
export const ShopSkin = {
  ...hubSize,
  kids: [
    {
      ...hubPages,
      id: 'grpList',
      kids: [
        picture,
        title,
        { ...onPicture, id: 'lblVolume', text: '持有抵用券，购买时可抵扣钻石', x: 32, y: 192, size: 18 },
        { ...onPicture, id: 'lblDes', x: 32, y: 220 },
        { ...header, kids: [{ ...well, ...whole }] },
        {
          ...header,
          id: 'grpHead0',
          kids: [
            {
              ...inLine,
              id: 'grpPurse',
              x: 16,
              cy: 0,
              gap: 8,
              kids: [{ ...caption, text: '当前拥有' }, coin, { ...amount, id: 'lblGold' }, { ...coin, src: 'itemIcon_2_png' }, { ...amount, id: 'lblMoney' }],
            },
            score,
          ],
        },
        {
          ...header,
          id: 'grpHead1',
          kids: [
            {
              ...inLine,
              id: 'grpMoney',
              x: 16,
              cy: 0,
              kids: [
                { ...coin, src: 'itemIcon_2_png' },
                { ...amount, id: 'lblMoney1' },
              ],
            },
            { ...value, id: 'lblFree', x: 16, cy: 0 },
            {
              ...inLine,
              id: 'grpCost',
              right: 130,
              cy: 0,
              kids: [
                { is: 'image', id: 'imgZun', src: 'sd_txt_zk_png' },
                { ...coin, id: 'imgCost' },
                { ...amount, id: 'lblCost' },
              ],
            },
            { ...inLine, id: 'grpFree', right: 130, cy: 0, kids: [{ ...amount, text: '本次免费', color: COLOR.good }] },
            { ...inLine, id: 'grpActivity', right: 130, cy: 0, kids: [{ is: 'ActivityFunctionLabelView', id: 'activityLabel' }] },
            refresh,
          ],
        },
        { is: 'scroller', id: 'scroller', x: 12, w: 616, top: 332, bottom: 12, kids: [{ ...goods, rowClass: 'ShopRender' }] },
      ],
    },
    hubPages,
    hubGround,
    hubBar(
      [
        { label: '神秘商店', moduleId: Module.mysteryShop },
        { label: '积分商店', moduleId: Module.scoreShop },
        { label: '道具商店', moduleId: Module.itemShop },
        { label: '玩法商店', moduleId: Module.goddessTrial, icon: 'sd_btn_wfsd_png' },
      ],
      besideGoddess,
    ),
    { ...arrow, id: 'arrowLeft', left: 0 },
    { ...arrow, id: 'arrowRight', right: 0, scaleX: -1 },
  ],
} as const satisfies SkinData;

/** The shops of the plays, with a tab for each. */
export const ShopBaseSkin = {
  w: 640,
  h: 947,
  kids: [
    {
      is: 'group',
      id: 'grpShop',
      ...whole,
      through: true,
      kids: [
        picture,
        title,
        { ...onPicture, id: 'lblFree', x: 32, y: 192, size: 18 },
        { ...onPicture, id: 'lblDes', x: 32, y: 220 },
        { is: 'ScaleButton', id: 'btnLink', skin: 'Button4Skin', label: '前往获取', x: 496, y: 200, w: 124, h: 46 },
        {
          ...header,
          kids: [
            { ...well, ...whole },
            score,
            {
              ...inLine,
              id: 'grpHead1',
              x: 16,
              cy: 0,
              gap: 8,
              kids: [
                { ...caption, text: '我的赏金' },
                { ...coin, id: 'imgMoney' },
                { ...amount, id: 'lblMoney' },
              ],
            },
            {
              is: 'group',
              id: 'grpRefresh',
              right: 0,
              w: 300,
              h: 64,
              through: true,
              kids: [
                {
                  ...inLine,
                  right: 130,
                  cy: 0,
                  kids: [
                    { ...coin, id: 'imgCost' },
                    { ...amount, id: 'lblCost' },
                  ],
                },
                refresh,
              ],
            },
          ],
        },
        { is: 'scroller', id: 'scroller', x: 12, w: 616, top: 332, bottom: 70, kids: [{ ...goods, rowClass: 'ShopPlayRender' }] },
        { is: 'list', id: 'listTab', x: 12, bottom: 18, layout: 'row', gap: 4, rowClass: 'ShopPlayTabRender' },
      ],
    },
    { ...caption, id: 'lblEmpty', text: '暂未开启任何玩法商店', cx: 0, cy: 0, size: 24 },
  ],
} as const satisfies SkinData;

/**
 * Has the same 120 by 46 as the tab, so the selected plate covers the normal one exactly. Keep the
 * two sizes equal.
 */
const plate = { is: 'image', w: 120, h: 46, grid: [15, 12, 70, 17] } as const;

/**
 * The selected plate lies over the normal one and is visible from the start, so the view has to
 * hide it on tabs that aren't chosen. The name comes last to stay above both plates. ShopBaseSkin
 * keeps 70 free for these tabs: 18 from the bottom plus 46 makes 64.
 */
export const ShopPlayTabRenderSkin = {
  w: 120,
  h: 46,
  kids: [
    { ...plate, src: 'lt_btn_tab2_png' },
    { ...plate, id: 'img_select', src: 'lt_btn_tab1_png' },
    { ...caption, id: 'lblName', cx: 0, cy: 0, bold: true },
  ],
} as const satisfies SkinData;
