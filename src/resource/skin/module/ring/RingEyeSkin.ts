/*
 * Lays out the popup in which an eye appears behind two sliding doors, together with the
 * experience gathered today, the attributes and a row of reward cells. The upper part is a stack
 * of layers over one scene, and the lower part holds lists that are filled at run time. The second
 * skin is one cell, sized so that three fit the row at once.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well } from '#skin/common/pieces';

/**
 * Used for both the back picture and the scroller with the doors, so that the doors cover the
 * picture exactly. The group inside the scroller repeats the 560 by 350 by hand and has to follow
 * any change.
 */
const scene = { x: 22, y: 84, w: 560, h: 350 } as const;
/**
 * Half the width of the scene: the left door covers 0 to 280 and the right one 280 to 560, so they
 * meet in the middle when closed.
 */
const door = { is: 'image', y: 0, w: 280, h: 350 } as const;
/**
 * The three labels on this line differ in x, and the first one also in colour. Their x values are
 * fixed, so a longer text can run into the next label.
 */
const link = { ...value, color: COLOR.good, y: 530, h: 40, valign: 'middle' } as const;
/**
 * The x of 302 is the middle of the 604 wide popup. grpEye and grpWord share this point but not
 * their depth: the word comes later in the list and lies over the eye.
 */
const point = { is: 'group', x: 302, y: 256, touch: false, touchKids: false } as const;

/**
 * imgWind has its anchor at 130, 130, half its size, and so turns about its own centre, which is
 * on the seam of the doors. rectDark starts at alpha 0 and lies behind the doors, so it can darken
 * the opening without touching them. grpExp and btnAct overlap near the foot of the scene, and the
 * code has to pick one. The lower scroller shows three cells: 3 × 160 plus two gaps of 20 is 520.
 */
export const RingEyeSkin = {
  w: 604,
  h: 820,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'jzxt_title_tqzy_png', w: 604, h: 820 },
    { is: 'image', src: 'tqzy_bg_xk_png', ...scene, touch: false },
    {
      // The scroller cuts off the doors as they slide away.
      is: 'scroller',
      id: 'grpDoor',
      ...scene,
      horizontal: 'off',
      vertical: 'off',
      kids: [
        {
          is: 'group',
          w: 560,
          h: 350,
          kids: [
            { is: 'rect', id: 'rectDark', w: 560, h: 350, color: 0x000000, alpha: 0 },
            { ...door, id: 'imgDoorLeft', src: 'tqzy_panel_men1_png', x: 0 },
            { ...door, id: 'imgDoorRight', src: 'tqzy_panel_men2_png', x: 280 },
            { is: 'image', id: 'imgWind', src: 'panel_fz02_png', x: 280, y: 190, w: 260, h: 260, ax: 130, ay: 130 },
          ],
        },
      ],
    },
    { ...point, id: 'grpEye' },
    { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 90, isShowDatail: false },
    {
      is: 'group',
      id: 'grpExp',
      cx: 0,
      y: 382,
      w: 320,
      h: 42,
      kids: [
        { ...well, w: 320, h: 42 },
        { ...caption, text: '今日累计经验', x: 18, cy: 0 },
        { ...onPicture, id: 'lblExp', right: 18, cy: 0, size: 22, color: COLOR.time },
      ],
    },
    { is: 'group', id: 'grpShortcut', x: 482, y: 330, kids: [{ is: 'ScaleButton', id: 'btnShortcut', skin: 'CaptionButtonSkin', icon: 'gq_bn_xlts_png' }] },
    { ...point, id: 'grpWord' },
    { is: 'ScaleButton', id: 'btnAct', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '装备', cx: 0, y: 364 },
    { ...well, x: 22, y: 444, w: 560, h: 80 },
    { is: 'list', id: 'listProp', x: 80, y: 456, layout: 'tile', columns: 2, cellW: 245, cellH: 25, gap: [10, 6], rowClass: 'Prop3Render' },
    { ...link, text: '经验来源：', x: 96, color: COLOR.caption },
    { ...link, id: 'lblLinkStage', x: 210 },
    { ...link, id: 'lblLinkTrial', x: 370 },
    {
      is: 'scroller',
      id: 'scroller',
      x: 42,
      y: 576,
      w: 520,
      h: 208,
      vertical: 'off',
      kids: [{ is: 'list', id: 'listLvl', layout: 'row', gap: 20, rowClass: 'RingEyeRender' }],
    },
    { is: 'ScaleButton', id: 'btnLeft', skin: 'ButtonLeft7Skin', x: 20, y: 660 },
    { is: 'ScaleButton', id: 'btnRight', skin: 'ButtonRight7Skin', x: 542, y: 660 },
  ],
} as const satisfies SkinData;

/**
 * img_get and btnGet take the same place at the foot of the cell and both start visible, so one
 * must be hidden for each reward. The list is 170 wide before its scale of 0.8, thus 136 on
 * screen, from x 14 to 150 of 160.
 */
export const RingEyeRenderSkin = {
  w: 160,
  h: 208,
  kids: [
    rowGround,
    { ...caption, text: '今日累计经验', size: 18, cx: 0, y: 12 },
    { ...value, id: 'lbl_exp', cx: 0, y: 36, color: COLOR.time },
    { is: 'image', src: 'tqzy_txt_jl_png', cx: 0, y: 64, scale: 0.8 },
    { is: 'list', id: 'listProp', x: 14, y: 98, w: 170, scale: 0.8, layout: 'column', gap: 4, rowClass: 'Prop5Render', row: 'PropRender5Skin' },
    { is: 'image', id: 'img_get', src: 'bq_ylq1_png', cx: 0, cy: 70, scale: 0.8 },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '领取', cx: 0, y: 148 },
  ],
} as const satisfies SkinData;
