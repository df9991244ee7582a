/*
 * Lays out the popup that raises a clone's level, the popup that lists items to buy for its
 * experience bar, and the cells for such an item and for a clone's skill. In the first popup
 * `boxUp` joins the bar and its button, so both can be hidden at once, while `btnBack` stands
 * outside and stays. The group is as wide as the popup and starts at 650; its button at 48
 * therefore lands at 698, level with `btnBack`, and the offsets 110 and -110 mirror each other.
 * `maxView` lies over the area of `boxUp`.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well } from '#skin/common/pieces';
import { powerLine } from './power.ts';

/**
 * Has no `y`, so it sits at the top of `boxUp`; the other popup adds `y` and replaces the width
 * with 450. Both skins thus offer the bar under the same id.
 */
const bar = { is: 'ProgTweenBar', id: 'expBar', skin: 'ProgressBar5Skin', cx: 0, w: 400, h: 24 } as const;

/** A clone with its experience, and its attributes at this level and the next one. */
export const RoleCloneUpSkin = {
  w: 568,
  h: 790,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '分身升级', w: 568, h: 790 },
    { is: 'image', src: 'jsfs_bg_sj_jpg', x: 22, y: 84, w: 524, h: 370, touch: false },
    { is: 'group', id: 'boxClone', x: 284, y: 400, touch: false, touchKids: false },
    { ...onPicture, id: 'lblName', cx: 0, y: 96, size: 24, bold: true, color: COLOR.caption },
    { ...powerLine, cx: 0, y: 406 },
    { ...well, x: 22, y: 462, w: 524, h: 126 },
    { is: 'list', id: 'lstPro', x: 22, y: 478, w: 524, layout: 'column', gap: 10, rowClass: 'Prop2Render' },
    { is: 'image', id: 'imgTipsBg', src: 'bb_rl_bg01_png', cx: 0, y: 598, w: 500, h: 30, grid: [14, 3, 84, 17], touch: false },
    { ...value, id: 'lblTips', cx: 0, y: 603, size: 18 },
    {
      is: 'group',
      id: 'boxUp',
      y: 650,
      w: 568,
      h: 108,
      through: true,
      kids: [bar, { is: 'ScaleButton', id: 'btnUp', skin: 'Button3Skin', fontSize: 24, label: '升级', cx: 110, y: 48, w: 159, h: 60 }],
    },
    { is: 'MaxLimitView', id: 'maxView', cx: 0, y: 646 },
    { is: 'ScaleButton', id: 'btnBack', skin: 'Button4Skin', fontSize: 24, label: '返回', cx: -110, y: 698, w: 159, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * Three rows of 110 with two gaps of 12 take 354 of the scroller's 360 pixels. A fourth row starts
 * at 366 and is reached by scrolling.
 */
export const RoleCloneInjectionSkin = {
  w: 550,
  h: 550,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 550, h: 550 },
    { is: 'image', src: 'jsfs_db_bg_png', x: 15, y: 76, w: 520, h: 446, touch: false },
    { ...bar, y: 102, w: 450 },
    {
      is: 'scroller',
      x: 21,
      y: 150,
      w: 508,
      h: 360,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstItem', layout: 'column', gap: 12, rowClass: 'RoleCloneInRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The cost group is centred 176 to the right of the row's middle, at 254 + 176 = 430. That is also
 * the middle of the button, 366 + 64, so picture and number stay centred above it however long the
 * number gets.
 */
export const RoleCloneInRenderSkin = {
  w: 508,
  h: 110,
  kids: [
    { is: 'image', src: '2ji_bg02_png', w: 508, h: 110 },
    { is: 'GridItemView', id: 'itemView', x: 12, y: 10 },
    { ...caption, id: 'lblName', x: 114, y: 14, bold: true },
    { ...value, id: 'lblDesc', x: 114, y: 44, size: 18 },
    { ...value, id: 'lblLimit', x: 114, y: 72, size: 18 },
    {
      is: 'group',
      id: 'boxCost',
      cx: 176,
      y: 12,
      h: 30,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'imgCost', w: 30, h: 30 },
        { ...value, id: 'lblCost', size: 18 },
      ],
    },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', label: '购买', x: 366, y: 46, w: 128, h: 50 },
  ],
} as const satisfies SkinData;

const middle = { is: 'image', cx: 0, cy: 0 } as const;

/**
 * `imgLock` shares the centre of the 86 high icon: 5 + 38 = 43. `imgState` and `imgRed` start
 * hidden and have to be switched on; the lock, the level plate and `txtNeedLvl` start without such
 * a flag, so code that fills the cell has to set them for its case.
 */
export const CloneSkillRenderSkin = {
  w: 110,
  h: 114,
  kids: [
    {
      is: 'group',
      id: 'iconGrp',
      cx: 0,
      w: 86,
      h: 86,
      kids: [
        { ...middle, src: 'jw_icn_jndk_png', w: 84, h: 84 },
        { ...middle, src: 'jw_icn_jndk02_png', w: 86, h: 86 },
        { ...middle, id: 'imgIcon', w: 76, h: 76 },
      ],
    },
    {
      is: 'group',
      id: 'nameGrp',
      y: 88,
      w: 110,
      h: 26,
      kids: [
        { ...middle, src: 'jn_bg_jnmz_png', w: 110, h: 26 },
        { ...onPicture, id: 'txtName', cx: 0, cy: 0, size: 18, color: COLOR.highlight },
      ],
    },
    { is: 'image', id: 'imgLock', src: 'jw_icn_jndk03_png', cx: 0, y: 5, w: 76, h: 76 },
    {
      is: 'group',
      id: 'lvlGrp',
      x: 70,
      y: 58,
      w: 30,
      h: 30,
      kids: [
        { ...middle, src: 'jw_icn_jndj_png', w: 30, h: 30 },
        { ...onPicture, id: 'txtLvl', cx: 0, cy: 0, size: 18, bold: true },
      ],
    },
    { ...onPicture, id: 'txtNeedLvl', cx: 0, y: 32, size: 18 },
    { is: 'image', id: 'imgState', src: 'jn_bq_ksj_png', cx: 0, y: 0, visible: false },
    { is: 'image', id: 'imgRed', src: 'icn_yd_png', w: 24, h: 24, x: 80, y: -6, visible: false },
  ],
} as const satisfies SkinData;
