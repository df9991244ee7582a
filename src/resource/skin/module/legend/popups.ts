/*
 * Lays out three popups of the equipment pages: a success animation, a preview of how equipment
 * looks, and a list for resolving equipment, with the row for that list. Moving parts of the
 * animation are built around a central origin, while the other two place their contents by fixed
 * coordinates inside a popup frame. The shared bases leave out ids, which each use has to add.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * Half of the 400 by 400 skin, so groups placed here turn and scale about its centre.
 */
const middle = { x: 200, y: 200 } as const;
/**
 * Shifts the picture by half its size so that its centre lies on the parent's origin: a size of
 * 220 gives x and y of -110.
 */
const disc = (src: string, size: number) => ({ is: 'image', src, x: -size / 2, y: -size / 2, w: size, h: size }) as const;

/**
 * The hammer-side picture imgBg2 has its anchor at 120, 130 of 140, near its lower right corner,
 * so a rotation swings it from there.
 */
export const LegendSuccSkin = {
  w: 400,
  h: 400,
  touchKids: false,
  kids: [
    { is: 'group', id: 'boxView0', ...middle, kids: [disc('fm_zhen_dz_png', 400), { is: 'group', id: 'boxEff2' }] },
    {
      is: 'group',
      id: 'boxView1',
      ...middle,
      kids: [disc('scene_circle_png', 220), { is: 'group', id: 'boxEff0' }, { is: 'group', id: 'boxEff1', rotation: 180 }],
    },
    { is: 'GridItemView', id: 'itemView', x: 155, y: 155 },
    { is: 'image', id: 'imgBg2', src: 'cshc_icn_chui_png', x: 340, y: 210, w: 140, h: 140, ax: 120, ay: 130 },
  ],
} as const satisfies SkinData;

const props = { is: 'list', layout: 'column', gap: 8, rowClass: 'PropRender' } as const;
/**
 * Lists under a heading start at y 56; lblSuit overrides the y of 16 with 80 to stand below the
 * level figures.
 */
const heading = { ...caption, size: 22, bold: true, y: 16 } as const;
/**
 * Two boxes take this same rectangle, which is also that of the well behind them, so they overlap
 * whenever both are visible.
 */
const below = { is: 'group', x: 22, y: 474, w: 526, h: 140 } as const;
/** Both units of the demonstration have one origin. */
const arena = { is: 'group', x: 350, y: 340, touch: false, touchKids: false } as const;

export const RedEquipTipSkin = {
  w: 570,
  h: 646,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '外观预览', ...whole },
    { is: 'image', id: 'imgBg', x: 22, y: 84, w: 526, h: 380 },
    { is: 'group', id: 'avatarBox', x: 160, y: 420 },
    { ...arena, id: 'mainAvatar' },
    { ...arena, id: 'monsterAvatar' },
    { ...well, x: 22, y: 474, w: 526, h: 140 },
    {
      ...below,
      id: 'boxRedEquip',
      kids: [
        { ...heading, id: 'lblWeapon', x: 36 },
        { ...props, id: 'lstProp0', x: 36, y: 56 },
        { ...heading, id: 'lblBody', x: 290 },
        { ...props, id: 'lstProp1', x: 290, y: 56 },
      ],
    },
    {
      ...below,
      id: 'boxOrangeSuit',
      kids: [
        {
          is: 'group',
          cx: -150,
          y: 28,
          layout: 'row',
          kids: [
            { is: 'bitmapLabel', id: 'fntLvl', font: 'js_numb_fnt' },
            { is: 'bitmapLabel', id: 'fntStage', font: 'js_numb_fnt' },
          ],
        },
        { ...heading, id: 'lblSuit', cx: -150, y: 80 },
        { ...props, id: 'lstProp2', x: 270, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The check box is 186 wide and so reaches from 330 to 516, across the separate text at 374.
 */
export const ResolveEquipSkin = {
  w: 550,
  h: 780,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', ...whole },
    { ...well, x: 22, y: 84, w: 506, h: 484 },
    {
      is: 'scroller',
      x: 28,
      y: 90,
      w: 494,
      h: 472,
      kids: [{ is: 'list', id: 'lstEquips', layout: 'column', gap: 6, rowClass: 'ResolveRender', virtual: true }],
    },
    { is: 'MaxLimitView', id: 'noPieces', maxDesc: '没有可分解的装备', cx: 0, y: 300 },
    { ...caption, text: '拥有', x: 34, y: 588 },
    { is: 'image', id: 'imgIcon', x: 82, y: 582, w: 36, h: 36 },
    { ...value, id: 'lblCount', x: 124, y: 588 },
    { is: 'checkBox', id: 'boxCheck', skin: 'CheckBox1Skin', label: '', x: 330, y: 583, w: 186 },
    { ...value, id: 'lblCheck', text: '显示已穿戴装备', x: 374, y: 588 },
    { ...well, x: 22, y: 630, w: 506, h: 116 },
    { ...caption, text: '获取途径', x: 40, y: 676 },
    { is: 'list', id: 'lstWay', x: 156, y: 644, layout: 'row', gap: 24, rowClass: 'BtnGetWayRender' },
  ],
} as const satisfies SkinData;

/**
 * The width equals that of the scroller around the list. With the gap of 6 a row takes 118, so 472
 * shows four.
 */
export const ResolveRenderSkin = {
  w: 494,
  h: 112,
  kids: [
    rowGround,
    { is: 'GridTipsItemView', id: 'equipItem', x: 12, y: 11 },
    { ...value, id: 'lblName', bold: true, x: 116, y: 12 },
    { ...value, id: 'lblType', size: 18, color: COLOR.highlight, x: 226, y: 14 },
    { ...caption, id: 'lblScore', x: 116, y: 42 },
    { ...caption, text: '分解获得', x: 116, y: 74 },
    { is: 'image', id: 'itemIcon', x: 202, y: 68, w: 34, h: 34 },
    { ...value, id: 'lblCount', x: 240, y: 74 },
    { is: 'ScaleButton', id: 'btnResolve', skin: 'Button3Skin', label: '分解', w: 128, h: 50, right: 14, cy: 0 },
  ],
} as const satisfies SkinData;
