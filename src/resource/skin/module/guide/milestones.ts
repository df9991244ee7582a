/*
 * Lays out a timeline of milestones with features branching off to both sides. One scrolling list
 * is built by a shared function and placed on two pages: the main one, under a strip of facts, and
 * another one, under a row of tabs. A list row draws the middle line with its mark and holds a
 * left and a right list of features, whose two skins come from a single function that mirrors its
 * coordinates. Widths and heights of row, branch and feature depend on each other.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hubBar, hubGround, hubPages, hubSize } from '#skin/common/hub';
import { caption, onPicture, rowGround, value, well } from '#skin/common/pieces';

/**
 * The width equals that of a row, and the gap must stay 0, or the line through the marks would
 * break between rows.
 */
const milestones = (top: number, bottom: number) =>
  ({
    is: 'scroller',
    x: 12,
    w: 616,
    top,
    bottom,
    horizontal: 'off',
    kids: [{ is: 'list', id: 'list', layout: 'column', gap: 0, rowClass: 'MenuGuideTaskRender' }],
  }) as const;

/**
 * Two groups use this same strip, and neither is hidden here.
 */
const facts = { is: 'group', x: 12, y: 134, w: 616, h: 52, touch: false } as const;
const fact = { ...value, cy: 0 } as const;
const name = { ...caption, cy: 0 } as const;

/**
 * The list starts at 194, which is 8 below the strip's end at 134 + 52 = 186.
 */
export const MenuGuideMainSkin = {
  ...hubSize,
  kids: [
    { ...well, x: 12, y: 134, w: 616, h: 52 },
    {
      ...facts,
      id: 'grp_zxkf',
      kids: [
        { ...fact, id: 'lblPass', x: 60 },
        { ...name, text: '开服', x: 400 },
        { ...fact, id: 'lblDay', x: 448 },
      ],
    },
    {
      ...facts,
      id: 'grp_qt',
      kids: [
        { ...name, text: '创角', x: 20 },
        { ...fact, id: 'lblRoleDay', x: 68 },
        { ...fact, id: 'lblRoleLevel', x: 210 },
        { ...fact, id: 'lblShenEn', x: 440 },
      ],
    },
    { ...hubPages, id: 'grpBase', kids: [milestones(194, 20)] },
    hubPages,
    hubGround,
    hubBar(
      [
        { label: '', icon: 'btn_fun_gnzy_1_png' },
        { label: '', icon: 'btn_fun_gnzy_2_png' },
        { label: '', icon: 'btn_fun_gnzy_3_png' },
      ],
      besideGoddess,
    ),
  ],
} as const satisfies SkinData;

/**
 * The tag also sets the place: tag 2 stands at x 248. Tags therefore have to run from 0 without
 * holes.
 */
const tab = (label: string, tag: number) => ({ is: 'TabBtn', skin: 'TabBtn13Skin', label, tag, x: tag * 124 }) as const;

/**
 * The list starts lower than on the main page, at 246, to clear the tabs that end at 194 + 44 =
 * 238.
 */
export const MenuGuideOtherSkin = {
  w: 640,
  h: 947,
  through: true,
  kids: [{ is: 'TabBar', id: 'tabBtn', cx: 0, y: 194, h: 44, kids: [tab('创角天数', 0), tab('角色等级', 1), tab('神恩之路', 2)] }, milestones(246, 20)],
} as const satisfies SkinData;

/** A milestone's mark on the line; the line goes on below it but for the last one. */
const mark = (src: string, line?: number) =>
  ({
    is: 'group',
    cx: 0,
    w: 40,
    top: 0,
    bottom: 0,
    touch: false,
    kids: [
      { is: 'rect', cx: 0, w: 6, top: 0, bottom: 0, color: line ?? 0, visible: !!line },
      { is: 'image', src, cx: 0, y: 104, w: 40, h: 40 },
    ],
  }) as const;
/**
 * Giving mark a colour is also what makes its line visible; left out, or 0, the line is hidden.
 */
const [PENDING, REACHED] = [0x4a4380, 0xe6a640];
/**
 * A feature is 84 high, so one starting at y 84 just fills the row's 168.
 */
const features = { is: 'list', y: 84, layout: 'column', gap: 0, rowClass: 'MenuGuideOneRender' } as const;
/**
 * Level with the middle of the mark's picture, 104 + 20 = 124.
 */
const branch = { is: 'rect', y: 123, w: 18, h: 3, color: PENDING } as const;

/**
 * The four marks lie on top of each other: pending or reached, each with and without a line going
 * on. None is hidden here. Across, the parts meet exactly: left list to 270, branch to 288, mark
 * to 328, branch to 346, right list to 616. The row keys hold the names of the two skins exported
 * below, so rename them together.
 */
export const MenuGuideTaskRenderSkin = {
  w: 616,
  h: 168,
  kids: [
    { ...mark('gnzy_icn_wdc_png', PENDING), id: 'boxPross' },
    { ...mark('gnzy_icn_ydc_png', REACHED), id: 'boxOnPross' },
    { ...mark('gnzy_icn_wdc_png'), id: 'boxEnd' },
    { ...mark('gnzy_icn_zd_png'), id: 'boxOnEnd' },
    { is: 'group', cx: 0, y: 22, w: 240, h: 48, kids: [rowGround] },
    { ...onPicture, id: 'lblValue', cx: 0, y: 35, size: 22, bold: true, color: COLOR.caption },
    { ...branch, id: 'imgLeft', x: 270 },
    { ...branch, id: 'imgRight', x: 328 },
    { ...features, id: 'llist', x: 0, row: 'MenuGuideOneLeftRenderSkin' },
    { ...features, id: 'rlist', x: 346, row: 'MenuGuideOneRightRenderSkin' },
  ],
} as const satisfies SkinData;

/**
 * Both sides keep the same ids, so one row class can serve them. Mirroring is done by coordinates:
 * the icon goes next to the middle line, the name is aligned towards it, and the badge stays 2
 * from the outer edge, as 224 + 44 = 268 of 270.
 */
const feature = (side: 'left' | 'right') => {
  const isLeft = side === 'left';
  return {
    w: 270,
    h: 84,
    touchKids: false,
    kids: [
      { ...rowGround, id: 'img_bg', src: 'gnzy_bg_fgjs_png', top: 2, bottom: 2, scaleX: isLeft ? 1 : -1 },
      { ...value, id: 'lbl_name', x: isLeft ? 8 : 102, cy: 0, w: 160, size: 18, align: isLeft ? 'right' : 'left', wrap: true },
      { is: 'BtnGetWayRender', id: 'imgIcon', x: isLeft ? 178 : 8, y: 0 },
      { is: 'image', id: 'img_red', src: 'flds_bq_new_png', x: isLeft ? 2 : 224, y: 2, w: 44, h: 24 },
    ],
  } as const satisfies SkinData;
};
export const MenuGuideOneLeftRenderSkin = feature('left');
export const MenuGuideOneRightRenderSkin = feature('right');
