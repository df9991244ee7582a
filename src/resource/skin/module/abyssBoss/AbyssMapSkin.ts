/*
 * Lays out the map on which the abyss bosses stand, the gate that closes it, the boss figures with
 * their titles, and the story popup. The map group and the title group of a figure are empty here
 * and serve as holders for what is added at run time. Parts that lie over something tappable turn
 * touch off, and pictures that depend on the layer or chapter are replaced through their ids.
 */
import type { SkinData } from '#engine';
import { fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, pictureOnly, value, well, whole } from '#skin/common/pieces';

const plus = pictureOnly('tl_btn_+_png');

/**
 * Tabs are 130 wide and 142 apart, so tag 3 starts at 426 and the four end at 556. With the bar at
 * x 42 that leaves 42 free on the right of the 640 as well.
 */
const layer = (tag: number, label: string) => ({ is: 'TabBtn', skin: 'TabBtn20Skin', tag, label, x: tag * 142, y: 0, w: 130, h: 43 }) as const;

/** Two wings, two monsters before them, and the ring that holds them shut. */
const gate = {
  is: 'group',
  id: 'preTaskView',
  left: 0,
  w: 640,
  top: 134,
  bottom: 112,
  kids: [
    { is: 'image', id: 'imgDoorLeft', src: 'tips_bg_01_png', grid: [50, 30, 275, 248], left: 0, w: 328, top: 0, bottom: 0 },
    { is: 'image', id: 'imgDoorRight', src: 'tips_bg_01_png', grid: [50, 30, 275, 248], right: 0, w: 328, top: 0, bottom: 0 },
    { is: 'image', id: 'imgMonsLeft', src: 'aybs_monster_left_png', left: 13, bottom: 40, w: 150, h: 190 },
    { is: 'image', id: 'imgMonsRight', src: 'aybs_monster_right_png', right: 13, bottom: 40, w: 150, h: 190 },
    { is: 'group', id: 'grpYuan', cx: 0, cy: -30, w: 280, h: 280, ax: 140, ay: 140, kids: [{ is: 'image', src: 'aybs_ring_png', ...whole }] },
    { is: 'image', id: 'imgTou', src: 'aybs_skull_png', cx: 0, cy: -30, w: 130, h: 130, ax: 65, ay: 65 },
    { is: 'image', id: 'imgTous', src: 'aybs_skull_lit_png', cx: 0, cy: -30, w: 130, h: 130, alpha: 0 },
    { is: 'image', id: 'imgFont1', src: 'aybs_txt_gate_png', x: -79, y: 60, w: 798, h: 80 },
    { is: 'ScaleButton', id: 'btnOpen', skin: 'Button1Skin', label: '开启暗域', w: 190, h: 64, cx: 0, bottom: 50 },
  ],
} as const;

/**
 * The gate follows the map and the tabs in the list, so while it is visible it lies over both. It
 * stops 112 above the bottom, where the panel takes 8 + 98 = 106, so the count, the time and the
 * buttons stay uncovered. Its two wings of 328 overlap by 16 in the middle of the 640, which
 * leaves no slit between them. btnWarn puts its own is after the spread, which turns the label
 * style into a link.
 */
export const AbyssBossMapSkin = {
  w: 640,
  h: 902,
  kids: [
    { is: 'scroller', id: 'mapScroll', left: 0, right: 0, top: 198, bottom: 112, kids: [{ is: 'group', id: 'mapGrp' }] },
    { is: 'TabBar', id: 'tabBtn', x: 42, y: 150, h: 43, kids: [layer(0, '第一层'), layer(1, '第二层'), layer(2, '第三层'), layer(3, '第四层')] },
    gate,
    {
      is: 'group',
      x: 8,
      w: 624,
      bottom: 8,
      h: 98,
      kids: [
        { ...well, ...whole },
        { ...caption, id: 'txtCount', x: 18, y: 18 },
        { is: 'ScaleButton', id: 'btnJia', skin: plus, x: 190, y: 11, w: 36, h: 36 },
        { ...value, id: 'txtTime', size: 18, x: 18, y: 56 },
        { ...value, is: 'textLink', id: 'btnWarn', color: COLOR.time, x: 262, y: 38 },
        { ...fieldButton('btnTask', 'aybs_btn_task_png', '全服讨伐'), right: 100, y: 9 },
        { ...fieldButton('btnStory', 'aybs_btn_story_png', '暗域传说'), right: 14, y: 9 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * With touchKids off the item answers as one target. titleGrp sits at x 120, the middle of the
 * figure (-5 + 250 / 2), so a title of width w is centred when it starts at -w / 2.
 */
export const AbyssBossItemSkin = {
  w: 250,
  h: 310,
  touchKids: false,
  kids: [
    { is: 'RewardFigure', id: 'figure', x: -5, y: 70, w: 250, h: 234 },
    { is: 'group', id: 'titleGrp', x: 120, y: 0 },
  ],
} as const satisfies SkinData;

/**
 * Three bands lie below one another: name and health to 58, the shield from 59 to 79, the
 * condition from 81 to 105. Health and shield fills start 3 inside their frames and end 3 before
 * them, so the full widths are 201 and 161. The state text is listed after the bar to stay
 * readable on top of it. The title ignores touches altogether.
 */
export const AbyssBossTitleSkin = {
  w: 250,
  h: 106,
  touch: false,
  touchKids: false,
  kids: [
    { is: 'image', id: 'infoBg', src: 'aybs_xt_md_1_png', x: 0, y: 0, w: 250, h: 58, grid: [20, 12, 30, 16] },
    { is: 'image', id: 'imgBarFrame', src: 'sjboss_bar_xt01_png', x: 21, y: 30, w: 207, h: 22 },
    { is: 'group', id: 'barGrp', x: 24, y: 32, w: 201, h: 18, kids: [{ is: 'image', id: 'imgBar', src: 'sy_xtz_png', w: 201, h: 18, grid: [7, 4, 158, 4] }] },
    { ...onPicture, id: 'txtBossName', size: 18, cx: 0, y: 7, color: COLOR.caption, multiline: false },
    { ...onPicture, id: 'txtBossState', size: 15, x: 30, y: 32 },
    {
      is: 'group',
      id: 'modunGrp',
      x: 0,
      y: 59,
      w: 250,
      h: 20,
      kids: [
        { is: 'image', src: 'zd_icn_hd_png', x: 2, y: -1, w: 22, h: 22 },
        { ...onPicture, text: '魔盾', size: 15, x: 24, y: 1 },
        { is: 'image', src: 'sjboss_bar_dundi_png', x: 60, y: 2, w: 167, h: 16 },
        { is: 'image', id: 'imgMobar', src: 'aybs_xt_md_png', x: 63, y: 4, w: 161, h: 12 },
        { ...onPicture, id: 'txtModun', size: 14, x: 63, y: 2, w: 161, align: 'center' },
      ],
    },
    {
      is: 'group',
      id: 'condiGrp',
      x: 0,
      y: 81,
      w: 250,
      h: 24,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'txtCondition', size: 15, cx: 0, cy: 0, multiline: false },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * imgLayer has no picture of its own; one has to be set for the layer, and it is fitted to 130 by
 * 36.
 */
export const AbyssDoorSkin = {
  w: 248,
  h: 56,
  touch: false,
  kids: [
    { is: 'image', src: 'sy_panel_02_png', ...whole },
    { is: 'image', id: 'imgLayer', cx: 0, cy: 0, w: 130, h: 36 },
  ],
} as const satisfies SkinData;

/**
 * The three dots are 32 apart and span 232 to 316, which centres them in the 547 of the popup.
 */
const dot = { is: 'image', src: 'main_icn_fy02_png', w: 20, h: 20, y: 648 } as const;
/**
 * Points left; the right button uses the same skin mirrored.
 */
const arrow = pictureOnly('zb_icn_jtleft_png');

/**
 * A story picture is as large as the scroller, 490 by 370, so one fills the view. With the gap of
 * 5 the pictures begin at 0, 495 and 990, and a scroll to a chapter must count that gap. scaleX -1
 * flips btnRight about its x, so it covers 468 to 512, not 512 to 556.
 */
export const AbyssPreStorySkin = {
  w: 547,
  h: 710,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'qftf_title_halx_png', ...whole },
    {
      is: 'scroller',
      id: 'scroll',
      x: 28,
      y: 84,
      w: 490,
      h: 370,
      vertical: 'off',
      kids: [{ is: 'list', id: 'lst', layout: 'row', gap: 5, row: 'AbyssBossStoryRenderSkin', rowClass: 'AbyssBossStoryRender' }],
    },
    { is: 'ScaleButton', id: 'btnLeft', skin: arrow, x: 34, y: 242, w: 44, h: 54 },
    { is: 'ScaleButton', id: 'btnRight', skin: arrow, x: 512, y: 242, w: 44, h: 54, scaleX: -1 },
    { ...well, x: 22, y: 464, w: 503, h: 176 },
    { ...value, id: 'txtInfo', x: 29, y: 476, w: 490, h: 162, size: 19, lineSpacing: 7 },
    { ...dot, id: 'tab1', x: 232 },
    { ...dot, id: 'tab2', x: 264 },
    { ...dot, id: 'tab3', x: 296 },
  ],
} as const satisfies SkinData;

/**
 * The pictures of the first chapter are the defaults; imgNum and imgIndex are to be changed
 * together so that title and number agree. The size has to match the scroller of the popup.
 */
export const AbyssBossStoryRenderSkin = {
  w: 490,
  h: 370,
  kids: [
    { is: 'image', id: 'imgBg', src: 'qftf_bg_halx02_png', ...whole },
    { is: 'image', id: 'imgNum', src: 'syBOSS_txt_numb01_png', cx: 0, bottom: 26, w: 260, h: 48 },
    {
      is: 'group',
      x: 18,
      y: 16,
      layout: 'row',
      gap: 2,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'syBOSS_txt_di_png', w: 36, h: 40 },
        { is: 'image', id: 'imgIndex', src: 'syBOSS_txt_numbd01_png', w: 36, h: 40 },
        { is: 'image', src: 'syBOSS_txt_zhang_png', w: 36, h: 40 },
      ],
    },
  ],
} as const satisfies SkinData;
