/*
 * Lays out a page for one orange suit: the avatar between two columns of four pieces, the suit's
 * tiers with the upgrade button, and a sideways list of suits with an arrow at each end. A piece's
 * place follows from its number: piece 6 stands at x 530 and y 114 × (5 % 4) = 114. Four steps of
 * 114 fill the 456 height of the group that holds them.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * Has no id or place of its own; each use adds an id and an x, and the arrows also a y.
 */
const dot = { is: 'image', src: 'icn_yd_png', w: 22, h: 22, touch: false } as const;
/** A piece of the suit: 1 to 4 stand at the left, 5 to 8 at the right. */
const piece = <N extends number>(n: N) => ({ is: 'RoleEquipItemView', id: `equip${n}`, x: n <= 4 ? 20 : 530, y: 114 * ((n - 1) % 4) }) as const;
/**
 * The anchor lies 42 into the button on both axes, so x and y place that point and not the corner.
 * With y 42 the top edge falls at 0, and x 50 puts the left edge at 8.
 */
const wear = { is: 'BtnGetWayRender', ax: 42, ay: 42, y: 42 } as const;
/**
 * The y comes from each use. A size has to be written after the spread to win, as lblLvlTips does
 * with 24.
 */
const title = { ...onPicture, size: 26, bold: true, color: COLOR.highlight, cx: 0 } as const;

/**
 * The lower bands are stacked by hand from the bottom edge: the suit list spans 8 to 138, the tier
 * panel 146 to 260, and the upper area ends at 266. A new height for one band means new bottom
 * values for those above it. In the tier panel btnUp and imgDone cover the same spot.
 */
export const OrangeSuitSkin = {
  w: 640,
  h: 909,
  kids: [
    {
      is: 'group',
      left: 0,
      right: 0,
      top: 190,
      bottom: 266,
      through: true,
      kids: [
        {
          is: 'group',
          w: 640,
          h: 456,
          cy: 0,
          through: true,
          kids: [
            { is: 'group', id: 'boxAvatar', x: 320, y: 330 },
            { ...title, id: 'lblName', y: 392 },
            {
              is: 'group',
              id: 'boxTips',
              x: 130,
              y: 346,
              w: 380,
              h: 108,
              kids: [
                { ...well, ...whole },
                { ...title, id: 'lblLvlTips', size: 24, y: 8 },
                { ...caption, text: '当前', x: 74, y: 44 },
                { ...value, id: 'lblCWear', x: 122, y: 44 },
                { ...caption, text: '下一档', x: 204, y: 44 },
                { ...value, id: 'lblNWear', color: COLOR.good, x: 272, y: 44 },
                { ...value, id: 'lblTips', size: 18, cx: 0, y: 76 },
              ],
            },
            {
              is: 'group',
              id: 'boxWear',
              x: 130,
              y: 360,
              kids: [
                { ...wear, id: 'btnWear0', x: 50 },
                { ...wear, id: 'btnWear1', x: 330 },
              ],
            },
            { is: 'group', id: 'boxIcon', through: true, kids: [piece(1), piece(2), piece(3), piece(4), piece(5), piece(6), piece(7), piece(8)] },
          ],
        },
      ],
    },
    { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 138, isShowDatail: false },
    {
      is: 'group',
      left: 12,
      right: 12,
      bottom: 146,
      h: 114,
      kids: [
        { ...well, ...whole },
        { is: 'list', id: 'lstProps', x: 20, cy: 0, layout: 'column', gap: 6, rowClass: 'OrangeSuitTierRender' },
        { is: 'ScaleButton', id: 'btnUp', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, right: 16, cy: 0 },
        { is: 'image', id: 'imgDone', src: 'cs_txt_yjh_png', w: 130, h: 44, right: 30, cy: 0 },
      ],
    },
    {
      is: 'group',
      left: 0,
      right: 0,
      bottom: 8,
      h: 130,
      kids: [
        {
          is: 'scroller',
          id: 'scroller',
          x: 62,
          w: 520,
          h: 130,
          vertical: 'off',
          kids: [{ is: 'list', id: 'lstSuit', layout: 'row', gap: 10, rowClass: 'OrangeSuitRender' }],
        },
        {
          is: 'group',
          id: 'grpLeft',
          x: 6,
          y: 34,
          kids: [
            { is: 'ScaleButton', id: 'btnLeft', skin: 'ButtonLeft4Skin' },
            { ...dot, id: 'imgLeftRed', x: 30, y: -8 },
          ],
        },
        {
          is: 'group',
          id: 'grpRight',
          x: 584,
          y: 34,
          kids: [
            { is: 'ScaleButton', id: 'btnRight', skin: 'ButtonRight4Skin' },
            { ...dot, id: 'imgRightRed', x: 30, y: -8 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Frame, icon and selection picture share a centre at y 50, so resizing one means moving its y as
 * well. Five rows of 95 with gaps of 10 take 515 of the scroller's 520.
 */
export const OrangeSuitRenderSkin = {
  w: 95,
  h: 126,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgBg', src: 'color_5_png', cx: 0, y: 6, w: 88, h: 88 },
    { is: 'image', id: 'imgIcon', cx: 0, y: 12, w: 76, h: 76 },
    { ...onPicture, id: 'lblAct', size: 18, bold: true, cx: 0, y: 68 },
    { ...onPicture, id: 'lblName', size: 18, color: COLOR.caption, cx: 0, y: 100 },
    { is: 'image', id: 'img_select', src: 'ns_panel_xz_png', cx: 0, y: 2, w: 95, h: 96, visible: false },
    { ...dot, id: 'imgRed', x: 72 },
  ],
} as const satisfies SkinData;

/**
 * The count has 60 units before the property text begins. At x 20 in its panel the row ends at
 * 420, short of btnUp, which starts at 616 - 16 - 159 = 441.
 */
export const OrangeSuitTierRenderSkin = {
  w: 400,
  h: 26,
  kids: [
    { ...caption, id: 'lblCount', cy: 0 },
    { ...value, id: 'lblProp', x: 60, cy: 0 },
  ],
} as const satisfies SkinData;
