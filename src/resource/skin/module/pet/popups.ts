/*
 * Lays out three windows about a pet: its attributes, a large preview, and the tip of its skill.
 * The first two have a fixed size and a pair of arrows for stepping between pets, while the tip
 * grows with its texts. Where a text stands on a well, the two are separate kids with matching
 * coordinates, so moving one means moving the other.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { band, BELOW, bodyText, column, heading, inner, tipWidth } from '#skin/common/tips/parts';
import { inLine } from './parts.ts';

/**
 * The arrows leave out id and y, which each window adds. left and right pin them to the edges, so
 * they fit both the 520 and the 544 wide window.
 */
const back = { is: 'ScaleButton', skin: 'ButtonLeft9Skin', left: 24 } as const;
const forth = { is: 'ScaleButton', skin: 'ButtonRight9Skin', right: 24 } as const;

/**
 * The row with the combat value takes the well's y 356 and height 52, so its middle alignment
 * centres the bitmap digits on the well; pinned at right 44, it grows to the left as the number
 * gets longer. grpNo lies across the area of the attribute list and suits only an empty one.
 */
export const PetPropSkin = {
  w: 520,
  h: 700,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'zc_title_zcsx_png', ...whole },
    { is: 'RewardFigure', id: 'petGrp', cx: 0, y: 70, w: 300, h: 280 },
    { is: 'image', id: 'imgName', cx: 0, y: 86 },
    { ...back, id: 'btnLeft', y: 210 },
    { ...forth, id: 'btnRight', y: 210 },
    { ...well, x: 22, y: 356, w: 476, h: 52 },
    {
      ...inLine,
      x: 44,
      y: 371,
      gap: 16,
      kids: [
        { ...value, id: 'lblLevel', size: 22 },
        { ...value, id: 'lblGrade', size: 22 },
      ],
    },
    {
      ...inLine,
      right: 44,
      y: 356,
      h: 52,
      gap: 8,
      kids: [
        { ...caption, text: '战力', size: 22 },
        { is: 'bitmapLabel', id: 'fntCombat', font: 'yhzc_numb_fnt' },
      ],
    },
    { ...well, x: 22, y: 418, w: 476, h: 250 },
    {
      is: 'scroller',
      x: 180,
      y: 436,
      w: 300,
      h: 218,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listProps', layout: 'column', gap: 14, rowClass: 'PropRender' }],
    },
    { is: 'group', id: 'grpNo', cx: 0, y: 530, kids: [{ ...value, text: '激活战宠后获得属性', size: 22, color: COLOR.quiet }] },
  ],
} as const satisfies SkinData;

/**
 * imgNext and lblNext repeat the same right 28 and width 104, which keeps the centred text on its
 * well. The well ends at 256 + 34 = 290, 10 above btnNext. lblTips at 554 stands below the
 * picture, which ends at 84 + 450 = 534.
 */
export const PetPreSkin = {
  w: 544,
  h: 620,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'zc_ttitle_xxyr_png', ...whole },
    { is: 'image', src: 'zc_bg_yl_jpg', x: 22, y: 84, w: 500, h: 450, touch: false },
    { is: 'RewardFigure', id: 'grpPet', cx: 0, y: 90, w: 450, h: 420 },
    {
      ...inLine,
      cx: 0,
      y: 96,
      h: 44,
      gap: 10,
      kids: [
        { is: 'image', id: 'imgQual' },
        { is: 'image', id: 'imgName' },
      ],
    },
    { ...back, id: 'btnPre', y: 300 },
    { ...forth, id: 'btnNext', y: 300 },
    { ...well, id: 'imgNext', right: 28, y: 256, w: 104, h: 34 },
    { ...onPicture, id: 'lblNext', size: 18, right: 28, y: 264, w: 104, align: 'center' },
    { ...value, id: 'lblTips', size: 22, cx: 0, y: 554 },
  ],
} as const satisfies SkinData;

/**
 * Each use adds its own y; the three lines follow at steps of 28, from 112 to 168.
 */
const fact = { ...caption, x: 150 } as const;
/**
 * Has no y, because the sections are stacked by the column that holds them.
 */
const section = { is: 'group', w: inner.w } as const;
/**
 * Only a minimum height is given: the background is pinned to top and bottom, so it stretches when
 * the descriptions make the tip taller than 346. grpOff and grpNext carry ids so they can be
 * hidden for a skill without a condition or a next level. lbl_nxtStar has the 30 pixels above
 * lblNextDesc to itself and must stay on one line.
 */
export const PetSkillTipSkin = {
  w: tipWidth,
  minH: 346,
  kids: [
    { is: 'image', src: 'tips_bg_pz_4_png', w: tipWidth, top: 0, bottom: 0, grid: [58, 283, 351, 24] },
    band('战宠技能'),
    { is: 'image', id: 'imgIcon', x: 40, y: 88, w: 88, h: 88 },
    { is: 'image', id: 'img_exit', x: 28, y: 76 },
    { ...onPicture, id: 'lblName', x: 150, y: 80, size: 22, bold: true, color: COLOR.highlight },
    { ...fact, id: 'lblLvl', y: 112 },
    { ...fact, id: 'lblType', y: 140 },
    { ...fact, id: 'lblCd', y: 168 },
    { is: 'group', id: 'grpStatus', x: 340, y: 78, w: 104, h: 50, kids: [{ is: 'image', id: 'img_states', src: 'ns_txt_wjh_png', cx: 0, cy: 0 }] },
    {
      ...column,
      id: 'grpDesc',
      kids: [
        { ...section, kids: [heading('技能效果'), { ...bodyText, id: 'lblCurDesc', y: BELOW }] },
        { ...section, id: 'grpOff', kids: [heading('激活条件'), { ...bodyText, id: 'lbl_actDes', y: BELOW }] },
        {
          ...section,
          id: 'grpNext',
          kids: [heading('下级效果'), { ...bodyText, id: 'lbl_nxtStar', y: BELOW }, { ...bodyText, id: 'lblNextDesc', y: BELOW + 30 }],
        },
      ],
    },
  ],
} as const satisfies SkinData;
