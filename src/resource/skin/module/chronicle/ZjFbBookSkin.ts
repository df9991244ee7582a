/*
 * Lays out one page of the book from top to bottom: name, picture, progress bar, skill panel and
 * action button, with arrows at the sides for turning pages. Four covers lie over the picture and
 * can be hidden one by one as progress grows. `group_eff` and `group_fanYeEff` have no size and
 * serve as points to which effects can be attached; the first is at the middle of the picture. The
 * right arrow is the left picture mirrored, so its x of 634 is its outer edge and it reaches
 * inwards to 583, matching the left one at 6 to 57.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * `btn` and `btnFb` both use this size and both end up centered at y 700, so changing from one to
 * the other does not move the button. Neither `btn` nor `grpFb` starts hidden, so one of them has
 * to be switched off.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 170, h: 64 } as const;
const PICTURE = { w: 560, h: 400 } as const;
/** Covers a quarter of the picture until the player's progress uncovers it. */
const chip = <const Id extends string>(id: Id, column: number, line: number) =>
  ({
    is: 'group',
    id,
    x: column * 280,
    y: line * 200,
    w: 280,
    h: 200,
    touch: false,
    touchKids: false,
    kids: [
      { is: 'rect', color: 0x171239, alpha: 0.62, ...whole },
      { is: 'image', src: 'bns_icn_chip_png', cx: 0, cy: 0, w: 64, h: 64, alpha: 0.6 },
    ],
  }) as const;

/** A page of the book, with one chronicle. */
export const ZjFbBookSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', src: 'bns_bg_jpg', ...whole, touch: false },
    {
      is: 'group',
      id: 'grp_contet',
      cx: 0,
      cy: 67,
      w: 640,
      h: 813,
      through: true,
      kids: [
        { is: 'image', src: 'common_bg_row_png', grid: [20, 20, 80, 60], cx: 0, y: 62, w: PICTURE.w + 20, h: PICTURE.h + 20 },
        {
          is: 'group',
          cx: 0,
          y: 72,
          ...PICTURE,
          touch: false,
          touchKids: false,
          kids: [
            { is: 'image', id: 'bg', src: 'bns_page_01_jpg', ...PICTURE },
            chip('chip0', 0, 0),
            chip('chip1', 1, 0),
            chip('chip2', 0, 1),
            chip('chip3', 1, 1),
          ],
        },
        { is: 'group', id: 'group_eff', x: 320, y: 272, w: 0, h: 0, touch: false, touchKids: false },
        { ...well, cx: 0, y: 8, w: 360, h: 46 },
        { ...onPicture, id: 'lbl_name', text: '晨露原野传说', size: 28, bold: true, color: COLOR.caption, cx: 0, y: 16 },
        {
          is: 'group',
          id: 'grp_bar',
          cx: 0,
          y: 430,
          w: 356,
          h: 24,
          kids: [
            { is: 'image', src: 'jdt_bg_01_png', ...whole },
            { is: 'image', id: 'img_bar', src: 'bar_green_png', x: 3, y: 4, w: 350, h: 16 },
          ],
        },
        { ...onPicture, id: 'txtPro', size: 18, cx: 0, y: 432 },
        { is: 'CommentBtnView', id: 'btnComment', x: 520, y: 86 },

        { ...well, x: 20, y: 504, w: 600, h: 148 },
        {
          is: 'group',
          id: 'grpIcon',
          x: 38,
          y: 524,
          w: 96,
          h: 110,
          kids: [
            { is: 'image', src: 'jw_icn_jndk_png', x: 0, y: 0, w: 96, h: 96 },
            { is: 'image', id: 'imgIcon', x: 7, y: 7, w: 82, h: 82 },
          ],
        },
        { ...caption, id: 'lbl_skillName', size: 22, x: 152, y: 522 },
        { ...value, id: 'skillDes', size: 18, x: 152, y: 558, w: 452, wrap: true, lineSpacing: 6 },
        { is: 'group', id: 'grpStatus', right: 34, y: 520, w: 90, h: 30, kids: [{ ...value, text: '未激活', size: 18, color: COLOR.quiet, right: 0, cy: 0 }] },

        { is: 'group', id: 'grpAct', cx: 0, y: 664, w: 400, h: 28, kids: [{ ...value, id: 'lblAct', size: 18, color: COLOR.highlight, cx: 0, cy: 0 }] },
        { ...button, id: 'btn', label: '激活', cx: 0, y: 700 },
        {
          is: 'group',
          id: 'grpFb',
          cx: 0,
          y: 700,
          w: 300,
          h: 70,
          through: true,
          kids: [
            { ...button, id: 'btnFb', label: '传记副本', cx: 0, y: 0 },
            { is: 'image', id: 'imgPass', src: 'bns_txt_pass_png', right: 0, y: -12, w: 76, h: 34, touch: false },
          ],
        },
      ],
    },
    { is: 'image', id: 'img_left', src: 'zb_icn_jtleft_png', x: 6, cy: -74, w: 51, h: 40 },
    { is: 'image', id: 'img_right', src: 'zb_icn_jtleft_png', x: 634, cy: -74, w: 51, h: 40, scaleX: -1 },
    { is: 'group', id: 'group_fanYeEff', x: 320, cy: -274, w: 0, h: 0, touch: false, touchKids: false },
  ],
} as const satisfies SkinData;
