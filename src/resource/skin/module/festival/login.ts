/*
 * Builds the panels for login gifts: pictures, a header, the boxes of the days and, below them,
 * the rewards of one day. `loginPanel` stacks these parts, and `daysBetween` centres whatever
 * boxes it is given in the room that is left. `fourDays` and the labour day place their boxes at
 * fixed spots under the ids `day1` onwards, while `anyDays` leaves `grpContent` empty. The boxes
 * themselves are drawn by the skins in loginBoxes.ts, which are reached by name and not by an
 * import.
 */
import type { SkinData } from '#engine';
import { caption, onPicture } from '#skin/common/pieces';
import { framed, grounds, type Grounds, strip, stripTime } from './pieces.ts';

/** The rewards of the chosen day, above the tabs. */
const rewards = {
  is: 'group',
  id: 'boxBottom',
  cx: 0,
  bottom: 128,
  w: 616,
  h: 196,
  kids: [
    ...framed('dlhl_bg_03_png', 'qxdr_txt_drjl_png'),
    {
      is: 'scroller',
      x: 26,
      y: 58,
      w: 410,
      h: 126,
      vertical: 'off',
      kids: [{ is: 'list', id: 'listRwd', y: 2, layout: 'row', gap: 12, rowClass: 'GridTipsItemView' }],
    },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button1Skin', label: '立即领取', right: 20, y: 76, w: 159, h: 59 },
    { is: 'image', id: 'imgHas', src: 'bq_ylq_png', right: 44, y: 84, touch: false, visible: false },
  ],
} as const;

/**
 * The strip stands first so that the title and the time lie on it.
 */
const header = [strip, { is: 'image', src: 'ldj_txt_mrdrpng_png', x: 14, y: 219, h: 32, touch: false }, stripTime] as const;

/** Centred in the space above the rewards. */
const daysBetween = <const D extends object>(days: D) =>
  ({ is: 'group', left: 0, right: 0, top: 258, bottom: 328, through: true, kids: [{ is: 'group', id: 'grpContent', cx: 0, cy: 0, ...days }] }) as const;

/**
 * The rewards begin at 1022 - 128 - 196 = 698, and the space for the days runs from 258 to 1022 -
 * 328 = 694, so 4 pixels stay between them. A change to the height or `bottom` of `rewards` calls
 * for the same change to the 328 in `daysBetween`. That space is 436 high, which leaves a group of
 * 400 with 18 pixels above and below.
 */
const loginPanel = <const H extends readonly object[], const D extends object>(pictures: Grounds, head: H, days: D) =>
  ({ w: 640, h: 1022, kids: [...grounds(...pictures), ...head, daysBetween(days), rewards] }) as const;

/** Login gifts of four days, above the rewards of the chosen one. */
const fourDays = <const B extends object>(pictures: Grounds, box: B) =>
  loginPanel(pictures, header, {
    w: 500,
    h: 400,
    kids: [
      { ...box, id: 'day1', x: 36, y: 0 },
      { ...box, id: 'day2', x: 284, y: 0 },
      { ...box, id: 'day3', x: 36, y: 204 },
      { ...box, id: 'day4', x: 284, y: 204 },
    ],
  });
/**
 * `skin` must be the exact name of an export in loginBoxes.ts. It is a plain string, so the
 * compiler does not notice when that export is renamed.
 */
const dayIn = <const S extends string>(skin: S) => ({ is: 'LoginDayRender', skin }) as const;

/**
 * In `fourDays` the boxes of 180 pixels stand at 36 and 284, which leaves 36 at both edges of the
 * 500: 284 + 180 = 464. Id and place follow the spread of `box`, so a box cannot replace them.
 * This kind of box names a class of its own and no skin; loginBoxes.ts has a skin with the same
 * name plus `Skin`.
 */
export const ActivityCFDaySkin = fourDays(['xrqd_dlhl_bg_1_1_jpg', 'xrqd_dlhl_bg_1_jpg'], { is: 'ActivityCFDayRender' }) satisfies SkinData;
export const ActivityDWDaySkin = fourDays(['zqdw_bg_dlhl_jpg', 'zqdw_bg_dlhl_1_jpg'], { is: 'ActivityDWDayRender' }) satisfies SkinData;
export const ActivityJSDaySkin = fourDays(['jsj_xlhl_bg02_jpg', 'jsj_xlhl_bg01_jpg'], { is: 'ActivityJSDayRender' }) satisfies SkinData;
export const ActivityQMDaySkin = fourDays(['tqj_bg_dlhl_1_jpg', 'tqj_bg_dlhl_1_1_jpg'], { is: 'ActivityQMDayRender' }) satisfies SkinData;
export const ActivitySDDaySkin = fourDays(['wmcr_bg_dlhl_jpg', 'wmcr_bg_dlhl_1_jpg'], { is: 'ActivitySDDayRender' }) satisfies SkinData;
export const ActivityYHDaySkin = fourDays(['dlhl_bg_1_jpg', 'dlhl_bg_1_1_jpg'], { is: 'ActivityYHDayRender' }) satisfies SkinData;
export const ActivityWhiteLoveDaySkin = fourDays(['bsqrj_dlyl_bg_1_jpg', 'bsqrj_dlyl_bg_jpg'], dayIn('ActivityWhiteLoveDayRenderSkin')) satisfies SkinData;
export const LanternLoginSkin = fourDays(['yx_dlyl_bg_1_jpg', 'yx_dlyl_bg_jpg'], dayIn('ActivityLanternLoginRenderSkin')) satisfies SkinData;
export const ActivityMidDaySkin = fourDays(['wsj_dlyl_bg_1_jpg', 'wsj_dlyl_bg_jpg'], dayIn('ActivityMidDayRenderSkin')) satisfies SkinData;
export const ActivityChristmasLoginSkin = fourDays(['sdj_dlyl_bg_1_1_jpg', 'sdj_dlyl_bg_1_jpg'], dayIn('ActivityChristmasLoginItemSkin')) satisfies SkinData;
export const ActivitySpringFestivalLoginSkin = fourDays(
  ['xyxc_dlyl_bg_1_1_jpg', 'xyxc_dlyl_bg_1_jpg'],
  dayIn('ActivitySpringFestivalLoginItemSkin'),
) satisfies SkinData;
/**
 * These boxes are 200 high, not 180. The second row starts at 204, so 4 pixels remain between the
 * rows.
 */
export const ActivityHalloweenLoginSkin = fourDays(['dlyl_bg_1_1_jpg', 'dlyl_bg_1_jpg'], dayIn('ActivityHalloweenDayRenderSkin')) satisfies SkinData;

/**
 * At 0.8 a box of 180 measures 144. Steps of 156 leave gaps of 12, and the fourth box ends at 468
 * + 144 = 612, the full width. The three boxes of the second row start at 78 and end at 390 + 144
 * = 534, again 78 from the edge.
 */
const small = { ...dayIn('ActivityLDDayRenderSkin'), scale: 0.8 } as const;
/** The labour day has gifts for seven days. */
export const ActivityLDDaySkin = loginPanel(['ldj_dlhl_bg_1_1_jpg', 'ldj_dlhl_bg_1_jpg'], header, {
  w: 612,
  h: 330,
  kids: [
    { ...small, id: 'day1', x: 0, y: 0 },
    { ...small, id: 'day2', x: 156, y: 0 },
    { ...small, id: 'day3', x: 312, y: 0 },
    { ...small, id: 'day4', x: 468, y: 0 },
    { ...small, id: 'day5', x: 78, y: 170 },
    { ...small, id: 'day6', x: 234, y: 170 },
    { ...small, id: 'day7', x: 390, y: 170 },
  ],
}) satisfies SkinData;

/** The panel fills `grpContent` with a box for each day. */
const anyDays = (...pictures: Grounds) =>
  loginPanel(pictures, [strip, stripTime, { ...onPicture, text: '每日登陆游戏即可领取极品奖励', cx: 0, y: 268, color: caption.color }], {
    w: 604,
    layout: 'tile',
    columns: 4,
    gap: [12, 20],
  });
/**
 * The rest parameter has the tuple type `Grounds`, so exactly two pictures are accepted, the upper
 * one first. The group has no height of its own in the skin; it is centred, so it stays in the
 * middle as rows are added.
 */
export const ActivityNYDaySkin = anyDays('yddl_bg_xc04_jpg', 'yddl_bg_xc03_jpg') satisfies SkinData;
export const ActivityLoginGiftSkin = anyDays('hdsj_dlyl_bg_1_1_jpg', 'hdsj_dlyl_bg_1_jpg') satisfies SkinData;
