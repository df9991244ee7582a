/*
 * Holds the layouts for hatching eggs: the page with its grid of places and progress plate, the
 * popup for choosing an egg, the popup with the hatching details, and the render for the entries
 * of each list. Sizes are tied together across these objects, since a render's width times the
 * columns, plus the gaps, has to fit the scroller around it. The grid's render is the one that
 * uses named states; the others leave what is visible to their ids.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { action, page, plate } from './parts.ts';

/**
 * Three renders of 200 with two gaps of 8 fill the scroller's 616 exactly, so a wider render or
 * gap would no longer fit. imgBar lies 4 inside its ground on every side: 36 + 4 = 40 across, 52 +
 * 4 = 56 down. btnGet and imgGet share the right end of the plate and stand for reward states that
 * exclude each other.
 */
export const PetHatchSkin = {
  ...page,
  kids: [
    {
      is: 'scroller',
      x: 12,
      y: 136,
      w: 616,
      h: 516,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 3, gap: 8, rowClass: 'PetHatchRender' }],
    },
    plate(660, [
      { ...caption, id: 'lblLvl', size: 22, bold: true, x: 40, y: 16 },
      { is: 'image', id: 'imgInfo', src: 'zc_btn_info_png', right: 20, y: 4, w: 44, h: 44 },
      { is: 'image', src: 'zc_bar_01_png', x: 36, y: 52, w: 544, h: 24 },
      { is: 'image', id: 'imgBar', src: 'zc_bar_02_png', x: 40, y: 56, w: 536, h: 16 },
      { ...onPicture, id: 'lblProgress', size: 18, cx: 0, y: 55 },
      { is: 'list', id: 'lstRwd', x: 44, y: 92, layout: 'row', gap: 22, rowClass: 'GridTipsItemView' },
      { ...action, id: 'btnGet', label: '领取', right: 36, y: 112 },
      { is: 'MaxLimitView', id: 'maxView', cx: -80, y: 122 },
      { is: 'image', id: 'imgGet', src: 'zc_bq_ylq_png', right: 44, y: 122 },
    ]),
  ],
} as const satisfies SkinData;

/**
 * Serves both as the starting setting of a kid and as a change within a state.
 */
const hidden = { visible: false } as const;
const shown = { visible: true } as const;
/**
 * The keys inside a state are ids of kids, so renaming a kid means renaming it there too. Marks,
 * cost and time start hidden and a state shows just what it needs; no state hides what another has
 * shown, so the states count on starting from the base layout. hatching hides btn because lblTime
 * at y 200 lies within the button's 186 to 236.
 */
export const PetHatchRenderSkin = {
  w: 200,
  h: 254,
  kids: [
    rowGround,
    { is: 'image', src: 'panel_fz01_png', cx: 0, y: 116, w: 340, h: 110, scale: 0.45, alpha: 0.6 },
    { ...onPicture, id: 'lblName', bold: true, cx: 0, y: 14 },
    { is: 'image', id: 'imgEgg', cx: 0, y: 44, w: 110, h: 110 },
    { is: 'image', id: 'imgAdd', src: 'hddt_btn_+_png', cx: 0, y: 80, w: 44, h: 44, ...hidden },
    { is: 'image', id: 'imgLock', src: 'zc_icn_suo_png', cx: 0, y: 64, w: 56, h: 56, ...hidden },
    { is: 'CostItem2View', id: 'cost', cx: 0, y: 150, w: 180, ...hidden },
    { ...value, id: 'lblTime', color: COLOR.time, cx: 0, y: 200, ...hidden },
    { ...action, id: 'btn', skin: 'Button4Skin', label: '', cx: 0, y: 186, w: 128, h: 50 },
  ],
  states: {
    empty: { imgAdd: shown, btn: { label: '放入' } },
    locked: { imgLock: shown, cost: shown, btn: { label: '解锁' } },
    hatching: { lblTime: shown, btn: hidden },
    hatched: { btn: { label: '领取' } },
  },
} as const satisfies SkinData;

/**
 * The scroller keeps 8 from each edge of the well, and four renders of 118 with three gaps of 4
 * make its 484. grpNo lies over the same area and is meant for an empty list, so it should be
 * visible only then.
 */
export const PetHatchChooseSkin = {
  w: 544,
  h: 620,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'zc_title_fhxz_png', ...whole },
    { ...well, x: 22, y: 68, w: 500, h: 410 },
    {
      is: 'scroller',
      id: 'scrol',
      x: 30,
      y: 76,
      w: 484,
      h: 394,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 4, gap: 4, rowClass: 'PetHatchChooseRender' }],
    },
    { is: 'group', id: 'grpNo', cx: 0, y: 260, kids: [{ ...value, text: '当前背包无宠物蛋可选择', size: 22, color: COLOR.quiet }] },
    { ...value, id: 'txtCount', cx: 0, y: 492 },
    { ...action, id: 'btnHatch', label: '确认孵化', cx: 0, y: 528 },
  ],
} as const satisfies SkinData;

/**
 * img_sel has no starting visibility of its own, so the selection has to set it for both chosen
 * and unchosen eggs. The icon is drawn at 72 * 1.2, about 86 pixels.
 */
export const PetHatchChooseRenderSkin = {
  w: 118,
  h: 140,
  kids: [
    rowGround,
    { is: 'image', id: 'imgIcon', cx: 0, y: 12, w: 72, h: 72, scale: 1.2 },
    { is: 'image', id: 'img_name', cx: 0, y: 104, scale: 0.8 },
    { is: 'image', id: 'img_sel', src: 'zc_icn_gou_png', right: 4, y: 4, w: 40, h: 40 },
  ],
} as const satisfies SkinData;

/**
 * Three rows of 182 with two gaps of 8 take 562 of the 566 in height, so a fourth needs scrolling.
 */
export const PetHatchInfoSkin = {
  w: 544,
  h: 680,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'zc_title_fhsm_png', ...whole },
    {
      is: 'scroller',
      x: 22,
      y: 84,
      w: 500,
      h: 566,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 8, rowClass: 'PetHatchInfoRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * lblFacts is pinned to the right and has no width, so a longer text grows left towards lblName.
 */
export const PetHatchInfoRenderSkin = {
  w: 500,
  h: 182,
  kids: [
    rowGround,
    { ...onPicture, id: 'lblName', size: 22, bold: true, x: 20, y: 16 },
    { ...value, id: 'lblFacts', size: 18, right: 20, y: 20 },
    { is: 'list', id: 'lstPets', x: 28, y: 54, layout: 'row', gap: 28, rowClass: 'GridTipsItemView' },
  ],
} as const satisfies SkinData;
