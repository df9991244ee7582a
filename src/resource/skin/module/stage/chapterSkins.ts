/*
 * Lays out the chapters: the list with its rows and progress bar, the reward popup, the details of
 * one chapter or the city, and the scene that opens a new one. In several places parts for
 * different states lie on the same spot without being hidden here, so the code that uses a skin
 * has to choose which of them show. Numbers in neighbouring skins depend on each other, as a row
 * has to fit its list and the progress bar has to fit its row. In the opening scene the mask
 * begins at x -841 with a width of 841, so it ends exactly at the left edge and covers nothing
 * until it is moved.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { effects, medallion } from './parts.ts';

/**
 * The scroller is exactly as wide as a row, 556, with 22 left on both sides of the popup. Rows of
 * 134 with a gap of 8 repeat every 142, so five take 702 of the visible 744 and a part of the
 * sixth shows below them.
 */
export const ChapterSkin = {
  w: 600,
  h: 860,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '章节', w: 600, h: 860 },
    {
      is: 'scroller',
      id: 'scroll',
      x: 22,
      y: 84,
      w: 556,
      h: 744,
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 8, rowClass: 'ChapterRender', virtual: true }],
    },
  ],
} as const satisfies SkinData;

/**
 * 128 wide for a stateGrp of 132, which leaves 2 on each side. The centring puts the button on the
 * same spot as the medallions there.
 */
const action = { is: 'ScaleButton', cx: 0, cy: 0, w: 128, h: 50 } as const;

/**
 * The four kids of stateGrp are all centred in it, and txtUnlock and grp_head both start at 204,
 * 98; the row has to show what fits the chapter's state and hide the rest. grp_head is 204 wide
 * and ends at 408, 6 before stateGrp begins at 414, so neither can grow towards the other. The
 * effects and the lock are centred on x 102, the middle of the picture.
 */
export const ChapterRendertSkin = {
  w: 556,
  h: 134,
  kids: [
    rowGround,
    { is: 'image', id: 'imgSelect', src: 'gq_zj_xz_png', w: 556, h: 134, touch: false },
    { is: 'image', id: 'img_map', x: 14, y: 12, w: 176, h: 110 },
    { ...effects, id: 'grpEff', x: 102, y: 64 },
    { is: 'image', id: 'imgUnOpen', src: 'js_icn_suo_png', x: 78, y: 42, w: 48, h: 48, touch: false },
    { ...caption, id: 'txtName', x: 204, y: 14, size: 22, bold: true },
    { is: 'group', id: 'grpdd', x: 204, y: 46, kids: [{ ...value, id: 'txtMinMax', size: 18 }] },
    { ...value, id: 'txtPass', x: 204, y: 72, size: 18, color: COLOR.highlight },
    { ...value, id: 'txtUnlock', x: 204, y: 98, size: 18, color: COLOR.quiet },
    { is: 'ChapterHeadView', id: 'grp_head', x: 204, y: 98 },
    {
      is: 'group',
      id: 'stateGrp',
      right: 10,
      cy: 0,
      w: 132,
      h: 110,
      kids: [
        { ...medallion('gq_zj_btn_jl_png', '章节奖励'), id: 'btnRwd', cx: 0, cy: 0 },
        { ...medallion('gq_zj_btn_qwjh_png', '前往激活'), id: 'btnActive', cx: 0, cy: 0 },
        { ...action, id: 'btnOpen', skin: 'Button3Skin', label: '开启新章' },
        { is: 'image', id: 'imgOpen', src: 'bq_ylq_png', cx: 0, cy: 0, touch: false },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The fill lies 3 inside its frame, from 71 to 201, so a full bar is 130 wide and not 136. The
 * progress text spans the frame, 68 to 204, and comes last so that it is drawn over the fill.
 */
export const ChapterHeadSkin = {
  w: 204,
  h: 22,
  kids: [
    { ...value, id: 'txtChapter', text: '第1章', x: 0, cy: 0, size: 18 },
    { is: 'image', src: 'gq_zj_bar01_png', x: 68, y: 1, w: 136, h: 20 },
    { is: 'image', id: 'imgBar', src: 'gq_zj_bar02_png', x: 71, y: 4, w: 130, h: 13 },
    { ...onPicture, id: 'txtProgress', text: '18/20', x: 68, w: 136, cy: 0, size: 15, align: 'center' },
  ],
} as const satisfies SkinData;

/**
 * The scroller has a maxW instead of a width: few rewards stay centred, and more than 426 can be
 * scrolled sideways. That limit leaves 4 on each side inside the well of 434. The button's middle
 * is at y 284 and the two pictures are centred at 282, so the three share one place and only one
 * of them should show at a time.
 */
export const ChapterRwdSkin = {
  w: 478,
  h: 344,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'ssjt_title_zjjl_png', w: 478, h: 344 },
    { ...value, id: 'txtInfo', cx: 0, y: 76 },
    { ...well, x: 22, y: 108, w: 434, h: 132 },
    {
      is: 'scroller',
      cx: 0,
      y: 118,
      maxW: 426,
      h: 118,
      vertical: 'off',
      kids: [{ is: 'list', id: 'list_rwd', layout: 'row', gap: 6, padding: [2, 6, 0, 6], rowClass: 'GridTipsItemView' }],
    },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '立即领取', cx: 0, y: 254, w: 154, h: 60 },
    { is: 'image', id: 'imgUnlock', src: 'gq_zj_bq_wdc_png', cx: 0, cy: 110 },
    { is: 'image', id: 'imgGot', src: 'bq_ylq_png', cx: 0, cy: 110 },
  ],
} as const satisfies SkinData;

/** A chapter, or the main city: who dwells there, how it looks and what it gives. */
export const GkNowInfoSkin = {
  w: 580,
  h: 800,
  through: true,
  kids: [
    { is: 'image', id: 'imgBg', cx: 0, y: 0, w: 540, h: 480 },
    { is: 'image', src: 'tips_bg_01_png', x: 0, y: 420, w: 580, h: 380, grid: [60, 60, 255, 188], touch: true },
    {
      is: 'group',
      id: 'grpGk',
      cx: 0,
      y: 444,
      h: 36,
      layout: 'row',
      gap: 14,
      valign: 'middle',
      kids: [
        {
          is: 'group',
          id: 'grpName',
          layout: 'row',
          gap: 4,
          kids: [
            { ...value, text: '第', size: 24 },
            { ...value, id: 'txtChapter', size: 24, bold: true },
            { ...value, text: '章', size: 24 },
          ],
        },
        { ...caption, id: 'txtMapName', size: 28, bold: true },
      ],
    },
    { is: 'image', id: 'img_map', x: 28, y: 496, w: 272, h: 170 },
    { is: 'image', id: 'imgPassDi', src: 'gqzj_bg_pass_png', x: 28, y: 632, w: 272, h: 34 },
    { ...onPicture, id: 'txtPass', x: 28, y: 639, w: 272, align: 'center', color: COLOR.highlight },
    {
      is: 'group',
      id: 'grpDes',
      x: 316,
      y: 496,
      w: 244,
      h: 170,
      layout: 'column',
      gap: 16,
      valign: 'middle',
      kids: [
        { ...value, id: 'txtMinMax' },
        { ...value, id: 'txtInfo' },
        { is: 'group', id: 'grpdd', kids: [{ ...value, id: 'txtGold', color: COLOR.good }] },
      ],
    },
    { is: 'ScaleButton', id: 'btnCity', skin: 'Button3Skin', label: '前往主城', x: 352, y: 552, w: 154, h: 60 },
    { ...well, x: 28, y: 680, w: 524, h: 88 },
    { ...value, id: 'txtStory', x: 28, y: 680, w: 524, h: 88, align: 'center', valign: 'middle', lineSpacing: 10 },
    { is: 'ScaleButton', id: 'btnClose', skin: 'ButtonPopCloseSkin', right: 12, y: 432, w: 48, h: 48 },
  ],
} as const satisfies SkinData;

/**
 * Centred, so each verse needs only a y. The two stand at 24 and 66 in a group of 116; at a size
 * of 24 the second ends near 90, which leaves about the same margin below as above.
 */
const verse = { ...onPicture, cx: 0, size: 24 } as const;

/** A new chapter shows itself. */
export const NewGkOpenSkin = {
  w: 640,
  h: 760,
  touchKids: false,
  kids: [
    {
      is: 'group',
      id: 'content',
      ...whole,
      kids: [
        { is: 'image', id: 'imgMap', x: 0, y: 120, w: 640, h: 400 },
        { is: 'image', id: 'imgBg', right: -70, y: 40, w: 540, h: 480 },
        {
          is: 'group',
          id: 'chapterGrp',
          left: -10,
          y: 380,
          w: 300,
          h: 120,
          kids: [
            { is: 'image', src: 'sjdt_bg_zjd_png', w: 300, h: 120 },
            {
              is: 'group',
              cx: 0,
              y: 12,
              h: 44,
              layout: 'row',
              gap: 6,
              valign: 'middle',
              kids: [
                { ...onPicture, text: '第', size: 24 },
                { is: 'bitmapLabel', id: 'txtChapter', font: 'js_numb_fnt' },
                { ...onPicture, text: '章', size: 24 },
              ],
            },
            { is: 'image', id: 'imgName', cx: 0, cy: 24 },
          ],
        },
        {
          is: 'group',
          id: 'fontGrp',
          cx: 0,
          y: 536,
          w: 600,
          h: 116,
          kids: [
            { ...well, id: 'fontBg', ...whole },
            { ...verse, id: 'txtFont1', y: 24 },
            { ...verse, id: 'txtFont2', y: 66 },
          ],
        },
        { is: 'image', id: 'imgNext', src: 'sjdt_txt_djjx_png', cx: 0, y: 690 },
      ],
    },
    { is: 'image', id: 'imgMask', src: 'port_blackmask_png', x: -841, y: 0, w: 841, h: 760 },
  ],
} as const satisfies SkinData;
