/*
 * Lays out the popups for passing stages, for the stage ranking and for offline rewards, together
 * with the rows of their lists. Each skin is plain data whose literal ids and texts survive in its
 * type through "as const", while "satisfies" checks its shape. The popups name their rows in
 * rowClass as strings, so a renamed row class breaks the list without a type error here.
 */
import type { SkinData } from '#engine';
import { goldTitle } from '#skin/common/frame/popups';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well } from '#skin/common/pieces';

/**
 * Both reward lists share this row. Five cells of 96 with gaps of 18 take 552 of the popup's 640,
 * and a sixth would need 666.
 */
const row = { is: 'list', cx: 0, layout: 'row', gap: 18, rowClass: 'GkPassRender' } as const;

/**
 * The cells are 118 high, so the first list ends at 186, above the second at 192, which ends at
 * 310 of 335.
 */
export const GkPassRwdSkin = {
  w: 640,
  h: 335,
  kids: [
    { is: 'image', src: 'ph_bg_tgjl_png', w: 640, h: 335 },
    { ...goldTitle({ text: '通关奖励' }), y: 20 },
    { ...row, id: 'gkList1', y: 68 },
    { ...row, id: 'gkList2', y: 192 },
    { is: 'ScaleButton', id: 'btnClose', skin: 'ButtonPopCloseSkin', right: 14, y: 12, w: 48, h: 48 },
  ],
} as const satisfies SkinData;

/**
 * The grid is 90 high in a cell of 118, so the mark img_over sits at cy -14 to be centred on the
 * grid (59 - 14 = 45) and not on the cell. What lies over the grid takes no touches, so that taps
 * still reach it.
 */
export const GkPassRenderSkin = {
  w: 96,
  h: 118,
  kids: [
    { is: 'GridTipsItemView', id: 'rwdGrid', x: 3, y: 0, h: 90 },
    { is: 'image', id: 'imgMsk', src: 'common_blackmask_png', x: 4, y: 1, w: 88, h: 88, touch: false },
    { is: 'image', id: 'img_over', src: 'bq_ylq_png', cx: 0, cy: -14, touch: false },
    { is: 'group', id: 'grpEff', x: 48, y: 44, touch: false, touchKids: false },
    { is: 'image', id: 'redImg', src: 'icn_yd_png', x: 77, y: -4, w: 20, h: 20, touch: false },
    { ...value, id: 'txtTitle', cx: 0, y: 94, size: 18 },
  ],
} as const satisfies SkinData;

const head = { ...caption, y: 92 } as const;
const cell = { ...value, cy: 0 } as const;

/**
 * The head offsets equal those of the row texts, and they line up because the scroller has the
 * same centre as the popup: 22 + 250 = 272, half of 544. Nine rows of 60 with eight gaps of 6 fill
 * the 588 exactly.
 */
export const GkRankSkin = {
  w: 544,
  h: 796,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'ph_title_gqph_png', w: 544, h: 796 },
    { ...head, text: '排名', cx: -190 },
    { ...head, text: '名称', cx: -10 },
    { ...head, text: '关卡', cx: 176 },
    {
      is: 'scroller',
      x: 22,
      y: 124,
      w: 500,
      h: 588,
      kids: [{ is: 'list', id: 'lstRank', layout: 'column', gap: 6, rowClass: 'GkRankItemRender', virtual: true }],
    },
    { ...value, id: 'txtNoRank', text: '还没有人通过第一关', cx: 0, cy: 0, color: COLOR.quiet },
    { ...well, x: 22, y: 720, w: 500, h: 44 },
    { ...value, id: 'lblRank', cx: 0, y: 731 },
  ],
} as const satisfies SkinData;

/**
 * The picture and the number of the rank share one centre at -190, so they overlap if both are
 * filled.
 */
export const GkRankItemRenderSkin = {
  w: 500,
  h: 60,
  kids: [
    { ...rowGround, id: 'rendBg' },
    { is: 'image', id: 'imgRankIndex', cx: -190, cy: 0 },
    { ...cell, id: 'txtIndex', cx: -190 },
    { ...cell, id: 'txtName', cx: -10 },
    { ...cell, id: 'txtValue', cx: 176 },
  ],
} as const satisfies SkinData;

export const GkSpRankRenderSkin = {
  w: 480,
  h: 34,
  kids: [
    { ...cell, id: 'txtIndex', x: 4, color: COLOR.caption },
    { ...cell, id: 'txtName', x: 110 },
    { ...cell, id: 'txtValue', right: 20, color: COLOR.highlight },
  ],
} as const satisfies SkinData;

/**
 * Gives a caption and its value as a pair to be spread into kids. The const type parameter keeps
 * the id literal in the skin's type.
 */
const gain = <const I extends string>(id: I, text: string, y: number) =>
  [
    { ...caption, text, x: 48, y },
    { ...value, id, right: 48, y, color: COLOR.good, bold: true },
  ] as const;

/** The rewards that the hero has earned while the player was offline. */
export const OfflineSkin = {
  w: 580,
  h: 690,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '离线收益', w: 580, h: 690 },
    { ...well, x: 22, y: 84, w: 536, h: 160 },
    ...gain('lblTm', '离线时间', 100),
    ...gain('lblAddExp', '经验效率', 135),
    ...gain('lblAddGold', '金币效率', 170),
    ...gain('lblAddEquip', '获得装备', 205),
    { ...caption, text: '获得奖励', cx: 0, y: 258 },
    { ...well, x: 22, y: 290, w: 536, h: 256 },
    {
      is: 'scroller',
      x: 30,
      y: 302,
      w: 520,
      h: 236,
      horizontal: 'off',
      kids: [{ is: 'group', kids: [{ is: 'list', id: 'list', cx: 0, y: 0, layout: 'tile', gap: [14, 10], columns: 5, rowClass: 'OfflineItemRender' }] }],
    },
    { ...value, id: 'lblEmpty', text: '这次没有获得物品', cx: 0, y: 406, color: COLOR.quiet },
    { ...value, id: 'lblTips', cx: 0, y: 560, size: 18 },
    { is: 'ScaleButton', id: 'btnSure', skin: 'Button3Skin', label: '确定', cx: 0, y: 598, w: 154, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * The count is aligned to the right and ends at 84 of 90, so longer numbers grow to the left.
 */
export const OfflineItemRenderSkin = {
  w: 90,
  h: 108,
  kids: [
    { is: 'GridItemView', id: 'item' },
    { ...onPicture, id: 'lblCount', x: 2, y: 63, w: 82, size: 18, bold: true, color: COLOR.white, align: 'right', touch: false },
  ],
} as const satisfies SkinData;
