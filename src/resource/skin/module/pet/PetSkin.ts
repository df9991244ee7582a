/*
 * Lays out the pet screen, the strip of pets across its top, one cell of that strip, and the
 * screen for a player without a pet. The pet screen holds an empty group, stackView, for the page
 * of the chosen tab, and embeds the strip as PetRListView; the strip in turn builds its cells
 * through the class name PetRender. Positions follow either the top or the bottom edge, which
 * matters once the screen is taller than 947.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, redDot, well, whole } from '#skin/common/pieces';
import { action, page } from './parts.ts';

/**
 * The tag is also the place in the row: tag 3 stands at 3 × 124 = 372. Tags must therefore run
 * from 0 without gaps. A tab without a moduleId gets 0.
 */
const tab = (tag: number, label: string, moduleId = 0) => ({ is: 'TabBtn', skin: 'TabBtn13Skin', tag, label, moduleId, x: tag * 124 }) as const;

export const PetSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', src: 'zc_bg_py_jpg', ...whole, touch: false },
    {
      is: 'group',
      id: 'grpPages',
      ...whole,
      through: true,
      kids: [
        // On a tall phone the pet stands lower in its garden, and the list of pets stays above.
        {
          is: 'group',
          w: 640,
          h: 947,
          bottom: 0,
          through: true,
          kids: [
            { is: 'group', id: 'stackView', ...page },
            {
              is: 'TabBar',
              id: 'tabBtn',
              x: 14,
              y: 892,
              kids: [tab(0, '培 养'), tab(1, '升 星', 175), tab(2, '装 备', 176), tab(3, '守 护'), tab(4, '孵 化')],
            },
          ],
        },
        { is: 'PetRListView', id: 'petList', y: 132 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Hidden at first. The left one is mirrored about its x and covers 7 to 33, just outside the
 * scroller that starts at 35.
 */
const arrow = { is: 'image', src: 'zc_icn_arrow_png', y: 41, w: 26, h: 30, visible: false, touch: false } as const;
/**
 * Cells are 108 wide without a gap, so 570 shows five whole ones and 30 of the sixth.
 */
export const PetRListSkin = {
  w: 640,
  h: 112,
  kids: [
    { ...well, x: 12, w: 616, h: 112 },
    {
      is: 'scroller',
      id: 'scroller',
      x: 35,
      y: 2,
      w: 570,
      h: 108,
      vertical: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'row', gap: 0, rowClass: 'PetRender' }],
    },
    { ...arrow, id: 'imgLeftArrow', x: 33, scaleX: -1 },
    { ...arrow, id: 'imgRightArrow', x: 592 },
  ],
} as const satisfies SkinData;

/**
 * The two badges imgFight and imgNo lie on the same spot, so show one at most. The selection ring
 * reaches 5 beyond the background on all sides.
 */
export const PetRenderSkin = {
  w: 108,
  h: 108,
  kids: [
    { is: 'image', id: 'imgBg', cx: 0, y: 5, w: 82, h: 82 },
    { is: 'image', id: 'imgIcon', cx: 0, y: 10, w: 72, h: 72 },
    { is: 'image', id: 'img_select', src: 'zc_icn_xz_png', cx: 0, y: 0, w: 92, h: 92, touch: false },
    { ...onPicture, id: 'lblName', size: 18, cx: 0, y: 88 },
    { is: 'image', id: 'imgFight', src: 'zc_bq_gsz_png', x: 6, y: 2, scale: 0.8 },
    { is: 'image', id: 'imgNo', src: 'zc_bq_wjh_png', x: 6, y: 2, scale: 0.8 },
    { ...redDot, id: 'redImg', x: 82, y: 1 },
  ],
} as const satisfies SkinData;

/**
 * Both states fill the same area and neither starts hidden; the code that uses the skin has to
 * show one at a time.
 */
const state = { is: 'group', w: 640, h: 947, cy: 0 } as const;
/**
 * Ends at 690 + 116 = 806, which leaves 24 before the button at 830. The result is an array to be
 * spread.
 */
const words = (title: string, text: string) =>
  [
    { ...well, x: 50, y: 690, w: 540, h: 116 },
    { ...caption, text: title, size: 28, bold: true, cx: 0, y: 708 },
    { ...onPicture, text, cx: 0, y: 758 },
  ] as const;

/**
 * The backgrounds meet at 909 from the bottom: the large one is 1024 high and starts 115 below the
 * edge, and the small one continues from there up to 1165 for tall screens. The egg is placed
 * around the origin of grpEgg (−130 to 130), so that group can rock or scale about the egg's
 * middle. grpCD and btnWeak overlap near 830, so the countdown must go before the button shows.
 */
export const PetNoneSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', id: 'imgBg0', src: 'zc_bg_qzrw_1_1_jpg', w: 640, h: 256, bottom: 909 },
    { is: 'image', id: 'imgBg', src: 'zc_bg_qzrw_1_jpg', w: 640, h: 1024, bottom: -115 },
    {
      ...state,
      id: 'grpGet',
      kids: [
        { is: 'image', src: 'thing_boss_905_png', cx: 30, y: 260, w: 380, h: 380, touch: false },
        { is: 'image', src: 'zc_icn_egg_png', x: 90, y: 520, w: 130, h: 130, touch: false },
        ...words('夺回宠物蛋', '击败守蛋的魔物，获得第一只战宠'),
        { ...action, id: 'btnGet', label: '前往挑战', cx: 0, y: 830 },
      ],
    },
    {
      ...state,
      id: 'grpTm',
      kids: [
        { is: 'image', src: 'panel_fz01_png', cx: 0, y: 540, w: 360, h: 120, alpha: 0.6, touch: false },
        {
          is: 'group',
          x: 320,
          y: 600,
          touch: false,
          touchKids: false,
          kids: [
            {
              is: 'group',
              id: 'grpEgg',
              y: -120,
              kids: [
                { is: 'group', id: 'grpEggClip' },
                { is: 'image', src: 'zc_icn_dan_png', x: -130, y: -130, w: 260, h: 260 },
              ],
            },
          ],
        },
        ...words('神秘的宠物蛋', '蛋里的小家伙就要醒来了'),
        {
          is: 'group',
          id: 'grpCD',
          cx: 0,
          y: 836,
          w: 320,
          h: 46,
          kids: [
            { ...well, ...whole },
            { ...onPicture, id: 'lblTm', color: COLOR.time, size: 22, cx: 0, cy: 0 },
          ],
        },
        { ...action, id: 'btnWeak', label: '唤醒', cx: 0, y: 830 },
      ],
    },
  ],
} as const satisfies SkinData;
