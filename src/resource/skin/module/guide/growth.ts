/*
 * Lays out the growth page and the pieces it is built from: an entry button, a goal row and a
 * level marker. The page names the row classes of its two lists, levels running sideways and goals
 * in two columns, and the goal list itself comes from the neighbouring parts module. That module
 * also supplies the common contents of a goal row, so a change there reaches the weapon page as
 * well.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { goalList, goalParts } from './parts.ts';

/**
 * Spread first, so that a label adds its own y, size and colour.
 */
const centred = { ...onPicture, cx: 0, bold: true } as const;

export const NewExperienceBtnSkin = {
  w: 112,
  h: 126,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgBtn', src: 'main_btn_ll_png', cx: 0, y: 20, w: 72, h: 72 },
    { ...centred, id: 'lbllvl', text: '神恩之路[1]', y: 0, size: 18, color: COLOR.caption },
    { ...centred, id: 'lblName', text: '开启女神领地', y: 86, size: 16 },
    { ...centred, id: 'lblNum', text: '我的国家', y: 106, size: 16 },
  ],
} as const satisfies SkinData;

/**
 * The width of 306 is fixed by the list: two columns and a gap of 4 make 616, the width of the
 * page's goal area. The grpNoOpen cover starts visible while lblLimit starts hidden.
 */
export const NewExperienceRenderSkin = {
  w: 306,
  h: 164,
  kids: [
    { ...rowGround, id: 'imgBg', src: 'll_panel_01_png' },
    ...goalParts,
    { ...value, id: 'lblLimit', text: '再过2个主线任务后开启', x: 160, y: 134, size: 16, visible: false },
    {
      is: 'group',
      id: 'grpNoOpen',
      ...whole,
      kids: [
        { is: 'image', src: 'll_bg_zz_png', grid: [24, 7, 26, 46], ...whole, alpha: 0.5 },
        { is: 'image', src: 'll_icn_wkq_png', x: 208, y: 80, w: 56, h: 56 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * As wide as the marker itself. With no gap in the level list, neighbouring pieces join into one
 * continuous bar.
 */
const line = { is: 'image', w: 131, h: 12, grid: [8, 4, 8, 4] } as const;
/**
 * Centred on the bar: 6 + 21 = 27 here, and 21 + 6 = 27 for the line.
 */
const plate = { is: 'image', cx: 0, y: 6, w: 78, h: 42 } as const;

/**
 * imgLine and imgOrder are two plates in the same place, the second hidden at first. imgBar lies
 * over an equal piece of track, so its width can show progress without moving anything else.
 */
export const NewExperienceLvlRenderSkin = {
  w: 131,
  h: 76,
  kids: [
    {
      is: 'group',
      id: 'grpBar',
      y: 21,
      w: 131,
      h: 12,
      kids: [
        { ...line, src: 'll_jdt_2_png' },
        { ...line, id: 'imgBar', src: 'll_jdt_1_png' },
      ],
    },
    { ...plate, id: 'imgLine', src: 'll_bg_dj1_png' },
    { ...plate, id: 'imgOrder', src: 'll_bg_dj2_png', visible: false },
    { is: 'image', id: 'img_select', src: 'fw_panel_xz_png', grid: [30, 30, 42, 42], left: 8, right: 8, top: 0, bottom: 0 },
    { ...centred, id: 'lblLvl', text: '1级', y: 15, size: 22 },
    { ...caption, id: 'lblName', text: '我的老家', cx: 0, y: 49 },
  ],
} as const satisfies SkinData;

/**
 * Slots stand 80 apart and are 74 wide, leaving 6 between them. Slot 1 starts at 84, clear of the
 * caption, and slot 4 ends at 324 + 74 = 398, before the text at 420. The const type parameter
 * keeps ids such as grp2 as exact literals.
 */
const slot = <const N extends 1 | 2 | 3 | 4>(n: N) =>
  ({
    is: 'group',
    id: `grp${n}`,
    x: 4 + n * 80,
    cy: 0,
    w: 74,
    h: 74,
    touchKids: false,
    kids: [
      { is: 'image', id: `imgBg${n}`, w: 74, h: 74 },
      { is: 'image', id: `imgIocn${n}`, x: 8, y: 8, w: 58, h: 58 },
      { ...onPicture, id: `lblCouont${n}`, right: 6, bottom: 5, size: 16, bold: true },
    ],
  }) as const;

/**
 * The goal area is tied to top and bottom, so it takes up a change in page height while the reward
 * strip stays at the foot. Its bottom of 132 leaves 8 above the strip, which reaches 26 + 98 =
 * 124. In the strip, lblOpenDes, imgOver and btnGet share the right-hand end and none of them
 * starts hidden.
 */
export const NewExperienceSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', src: 'll_bg_sezl_jpg', x: 12, y: 134, w: 616, h: 240, touch: false },
    { is: 'image', id: 'imgShine', src: 'll_icn_guang_png', x: 360, y: 140, w: 228, h: 228, alpha: 0.2, touch: false },
    { is: 'group', id: 'dragMc', x: 360, y: 140, w: 228, h: 228, touch: false, touchKids: false },
    {
      is: 'group',
      id: 'grpDes',
      x: 28,
      y: 148,
      w: 300,
      h: 156,
      kids: [
        { is: 'image', id: 'imgDes', x: 0, y: 0 },
        { ...well, x: 0, y: 58, w: 300, h: 96 },
        { ...value, id: 'lblDes', x: 14, y: 68, w: 272, lineSpacing: 6, wrap: true },
      ],
    },
    { is: 'ScaleButton', id: 'btnRoad', skin: 'Button4Skin', label: '神 兵', x: 28, y: 312, w: 128, h: 50 },
    {
      is: 'scroller',
      id: 'scrolList',
      x: 12,
      y: 382,
      w: 616,
      h: 76,
      vertical: 'off',
      kids: [{ is: 'list', id: 'listLvl', layout: 'row', gap: 0, rowClass: 'NewExperienceLvlRender' }],
    },
    { is: 'group', id: 'grp', x: 12, w: 616, top: 466, bottom: 132, kids: [goalList('NewExperienceRender')] },
    {
      is: 'group',
      id: 'grpAct',
      x: 12,
      bottom: 26,
      w: 616,
      h: 98,
      kids: [
        { ...well, ...whole },
        { is: 'group', id: 'grpRwdDes', x: 22, cy: 0, kids: [{ ...caption, text: '本级\n奖励', lineSpacing: 6 }] },
        slot(1),
        slot(2),
        slot(3),
        slot(4),
        { ...value, id: 'lblOpenDes', x: 420, cy: 0, w: 180, align: 'center', lineSpacing: 6, wrap: true },
        { is: 'image', id: 'imgOver', src: 'icn_ylq02_png', cx: 202, cy: 0 },
        { is: 'ScaleButton', id: 'btnGet', skin: 'Button1Skin', label: '激活神兵', x: 432, cy: 0, w: 159, h: 59 },
      ],
    },
  ],
} as const satisfies SkinData;
