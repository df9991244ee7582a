/*
 * Lays out a jigsaw of nine pieces and the popups around it: choosing a piece, its animation,
 * success, using a chip, rewards, log and ways to get pieces. `ActivityJigsawItemSkin` is the one
 * picture of a piece, and `pieces` puts nine of them on a board that the main page and the
 * choosing popup share. The piece pictures are larger than the spacing of the board, so overlap
 * and hit testing matter wherever pieces lie side by side. Chips use a second, small skin. Lists
 * name their row classes as strings, and those names must match the row skins.
 */
import type { SkinData } from '#engine';
import { panelGround } from '#skin/activity/panels';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, unlitDot, value, well, whole } from '#skin/common/pieces';

/**
 * Neighbouring pictures overlap, so `pixelHit` tests the drawn pixels and `through` lets a touch
 * on an empty part reach the piece below. The number starts at 71, 75 because the picture extends
 * well past the piece's cell: for `jigsaw0`, whose picture begins at -65, -65, the number lands at
 * 6, 10 on the board.
 */
export const ActivityJigsawItemSkin = {
  through: true,
  kids: [
    { is: 'image', id: 'imgIcon', w: 327, h: 339, pixelHit: true },
    {
      is: 'group',
      id: 'grpNum',
      x: 71,
      y: 75,
      w: 34,
      h: 34,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'pt_bg_numb_png', w: 34, h: 34 },
        { is: 'image', id: 'imgLd', cx: 0, cy: 0, scale: 0.8 },
      ],
    },
  ],
} as const satisfies SkinData;

/** A piece of the board. `x` and `y` are the middle of its picture. */
const piece = <const I extends string>(id: I, x: number, y: number) =>
  ({ is: 'ActivityJigsawItemView', id, skin: 'ActivityJigsawItemSkin', x, y, ax: 163.5, ay: 169.5, w: 327, h: 339 }) as const;

/**
 * Columns are about 204 apart and rows about 211, while a picture is 327 by 339, so neighbours
 * overlap by over 120. Outer pictures also leave the 612 by 633 board: `jigsaw2` reaches 506.5 +
 * 163.5 = 670. The middles are uneven by a unit or two, so they can't be replaced by a plain grid
 * formula without moving pieces. Both users of this array get the same ids.
 */
const pieces = [
  piece('jigsaw0', 98.5, 104.5),
  piece('jigsaw1', 303.5, 104.5),
  piece('jigsaw2', 506.5, 104.5),
  piece('jigsaw3', 98.5, 315.5),
  piece('jigsaw4', 302.5, 315.5),
  piece('jigsaw5', 505.5, 315.5),
  piece('jigsaw6', 100.5, 527.5),
  piece('jigsaw7', 304.5, 527.5),
  piece('jigsaw8', 506.5, 528.5),
] as const;

/**
 * Buttons under the chips: 40 high at `y: 90`, they fill the group down to its edge at 130.
 */
const small = { is: 'ScaleButton', skin: 'Button3Skin', w: 120, h: 40, fontSize: 20 } as const;

/**
 * `boxEff` covers the same area as `boxBoard`, so a position on the board is valid in both, and it
 * ignores touches to keep the pieces below reachable. The board's frame ends at about 768 and the
 * lower group starts at 902 - 1 - 130 = 771, so there is hardly room to enlarge either. The wild
 * chip stays outside the scroller, which ends at 526, and remains in view while the others scroll.
 * The red dot at `cx: 254` marks the corner of the right button, which ends at 260.
 */
export const ActivityJigsawSkin = {
  w: 640,
  h: 902,
  kids: [
    panelGround('pt_bg_jpg'),
    { ...onPicture, id: 'lblTime', x: 18, y: 99 },
    { ...onPicture, id: 'lblCount', right: 18, y: 99 },
    {
      is: 'group',
      cx: 0,
      cy: -5,
      w: 624,
      h: 645,
      through: true,
      kids: [
        { ...well, ...whole },
        { is: 'group', id: 'boxBoard', x: 6, y: 6, w: 612, h: 633, through: true, kids: pieces },
        { is: 'group', id: 'boxEff', x: 6, y: 6, w: 612, h: 633, touch: false, touchKids: false },
      ],
    },
    {
      is: 'group',
      cx: 0,
      bottom: 1,
      w: 640,
      h: 130,
      through: true,
      kids: [
        {
          is: 'scroller',
          x: 14,
          y: 0,
          w: 512,
          h: 88,
          vertical: 'off',
          kids: [{ is: 'list', id: 'lstChip', layout: 'row', gap: 6, rowClass: 'ActivityJigsawRender' }],
        },
        { is: 'ActivityJigsawRender', id: 'itemWild', skin: 'ActivityJigsawRenderSkin', x: 540, y: 0 },
        { ...small, id: 'btnWay', label: '获取拼图', cx: -200, y: 90 },
        { ...small, id: 'btnLog', label: '拼图记录', cx: 0, y: 90 },
        { ...small, id: 'btnRwd', label: '完成奖励', cx: 200, y: 90 },
        { ...unlitDot, id: 'imgRed', cx: 254, y: 84 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The well starts at -6, -6 so that the pieces keep the same distance to it as on the main page,
 * where the board is inset by 6. The button is centred by hand (242 + 64 = 306, half of 612) and
 * starts hidden.
 */
export const ActivityJigsawSelectSkin = {
  w: 612,
  h: 773,
  kids: [
    { ...well, x: -6, y: -6, w: 624, h: 645 },
    ...pieces,
    { is: 'ScaleButton', id: 'btnSure', skin: 'Button3Skin', label: '确定', x: 242, y: 705, w: 128, h: 60, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The piece fills the skin exactly, but is anchored in its middle, so scaling or turning it
 * happens around that point. `boxMc` has no size; its origin is the same middle, rounded up, and
 * what is put in it should be centred on 0, 0.
 */
export const ActivityJigsawTweenSkin = {
  w: 327,
  h: 339,
  touchKids: false,
  kids: [
    { is: 'ActivityJigsawItemView', id: 'jigsaw', skin: 'ActivityJigsawItemSkin', x: 163.5, y: 169.5, ax: 163.5, ay: 169.5, w: 327, h: 339, touch: false },
    { is: 'group', id: 'boxMc', x: 164, y: 170, touch: false, touchKids: false, through: true },
  ],
} as const satisfies SkinData;

/**
 * Since the piece is anchored in its middle, `scale: 0.8` shrinks it around 320, 284. It then
 * spans about 148 to 420 in height and clears the name plate, which ends at 120.
 */
export const ActivityJigsawSuccSkin = {
  w: 640,
  h: 480,
  kids: [
    { is: 'image', src: 'zhhd_bg01_png', w: 640, h: 480 },
    { is: 'image', src: 'xb_title_gxhd_png', cx: 0, y: 20 },
    { is: 'image', src: 'hfhd_bg_wzdb_png', cx: 0, y: 84, w: 440, h: 36 },
    { ...caption, id: 'lblName', size: 22, cx: 0, y: 90, w: 420, align: 'center' },
    {
      is: 'ActivityJigsawItemView',
      id: 'jigsawView',
      skin: 'ActivityJigsawItemSkin',
      x: 320,
      y: 284,
      ax: 163.5,
      ay: 169.5,
      w: 327,
      h: 339,
      scale: 0.8,
      touch: false,
    },
  ],
} as const satisfies SkinData;

/**
 * A chip as used in the row of chips, for the wild one and in the popup for giving to a friend.
 * The icon keeps the full size of a piece and is scaled by 0.28 to about 92 by 95, slightly more
 * than the cell. `imgWan` has the same middle as the icon and starts hidden.
 */
export const ActivityJigsawRenderSkin = {
  w: 86,
  h: 88,
  kids: [
    { ...well, id: 'imgBg', ...whole },
    { is: 'image', id: 'imgIcon', cx: 0, cy: -4, w: 327, h: 339, scale: 0.28, touch: false },
    { is: 'image', id: 'imgWan', src: 'pt_txt_wn_png', cx: 0, cy: -4, touch: false, visible: false },
    { ...onPicture, id: 'lblCount', size: 18, y: 66, w: 86, align: 'center', touch: false },
    { ...onPicture, id: 'lblName', size: 18, color: COLOR.time, y: 32, w: 86, align: 'center', touch: false },
    { ...unlitDot, id: 'imgRed', right: 0, y: 0 },
  ],
} as const satisfies SkinData;

/**
 * Shared by the three buttons of the popup below, whose 135 leaves about 16 on either side.
 */
const act = { is: 'ScaleButton', skin: 'Button3Skin', w: 102, h: 40, fontSize: 20 } as const;

/**
 * `boxItem` and `boxChip` cover the same area, and the layout hides neither. Show one at a time:
 * `btnUseItem` spans 39 to 79 and would overlap both `btnGive` (14 to 54) and `btnUseChip` (62 to
 * 102). The ground is anchored at half its width, so mirroring it sideways leaves it in place.
 */
export const ActivityJigsawUseSkin = {
  w: 135,
  h: 130,
  kids: [
    { is: 'image', id: 'imgBg', src: 'pt_bg_yddk_png', x: 67.5, ax: 67.5, w: 135, h: 130, grid: [30, 20, 60, 30] },
    { is: 'group', id: 'boxItem', w: 135, h: 130, through: true, kids: [{ ...act, id: 'btnUseItem', label: '使用', cx: 0, cy: -6 }] },
    {
      is: 'group',
      id: 'boxChip',
      w: 135,
      h: 130,
      through: true,
      kids: [
        { ...act, id: 'btnGive', label: '赠送', cx: 0, y: 14 },
        { ...act, id: 'btnUseChip', label: '使用', cx: 0, y: 62 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The scroller is drawn at 0.8, so its 216 become about 173 and it ends near 249, above the button
 * at 261. At full scale it would run into the button.
 */
export const ActivityJigsawRwdSkin = {
  w: 481,
  h: 349,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', skin: 'PopupTipsBackPlaneSkin', title: 'pt_title_wcjl_png', w: 481, h: 349 },
    {
      is: 'scroller',
      id: 'scroller',
      cx: 0,
      y: 76,
      w: 472,
      h: 216,
      scale: 0.8,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstRwd', layout: 'tile', columns: 4, gap: [34, 0], rowClass: 'GridTipsItemView' }],
    },
    { is: 'ScaleButton', id: 'btnSure', skin: 'Button3Skin', label: '确定', cx: 0, bottom: 28, w: 154, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * The list is virtual, so a long log doesn't need a row object per entry. Its rows are built for
 * the scroller's width of 370. `empty` starts hidden and must be switched on for a log without
 * entries.
 */
export const ActivityJigsawLogSkin = {
  w: 481,
  h: 350,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', skin: 'PopupTipsBackPlaneSkin', title: 'pt_title_ptjl_png', w: 481, h: 350 },
    {
      is: 'scroller',
      cx: 0,
      y: 68,
      w: 370,
      h: 260,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstLog', layout: 'column', gap: 18, virtual: true, rowClass: 'ActivityJigsawLogRender' }],
    },
    { is: 'MaxLimitView', id: 'empty', maxDesc: '暂无拼图记录', cx: 0, cy: 10, scale: 0.8, visible: false },
  ],
} as const satisfies SkinData;

/**
 * `maxH` lets the scroller shrink with few rows; 204 is exactly two rows of 96 and their gap of
 * 12, so a third row makes it scroll.
 */
export const ActivityJigsawRoadSkin = {
  w: 486,
  h: 349,
  kids: [
    { is: 'image', src: '3ji_bg_01_png', ...whole, grid: [80, 80, 330, 160] },
    // The text stands in the title bar, since the popup has no title.
    { ...value, id: 'lblTips', cx: 0, y: 20, w: 450, align: 'center', bold: true },
    {
      is: 'scroller',
      cx: 0,
      y: 90,
      w: 391,
      maxH: 204,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstRoad', layout: 'column', gap: 12, rowClass: 'ActivityJigsawRoadRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The inner list has the same id as the outer one in the popup; they don't clash, since each
 * belongs to its own skin. It is centred, so a row with few entries stays in the middle.
 */
export const ActivityJigsawRoadRenderSkin = {
  w: 391,
  h: 96,
  kids: [{ is: 'list', id: 'lstRoad', layout: 'row', gap: 38, cx: 0, rowClass: 'RoadRender' }],
} as const satisfies SkinData;
