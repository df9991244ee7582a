/*
 * Draws the boxes that stand for single days in the login panels. Most skins come from `dayBox`,
 * which turns a small record of picture names into a box of 180 pixels; `spoken`, `counted` and
 * `numbered` hold the entries that several festivals share. The marks for selected, locked,
 * claimed and new all lie in the box from the start but are hidden, so code outside the skin
 * switches them by id. The ids are therefore a contract with that code, and they are not the same
 * in all the boxes here.
 */
import type { SkinData } from '#engine';
import { onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * The panels in login.ts place their boxes with this size in mind, so a new value means new
 * positions there.
 */
const SIZE = 180;
const PADLOCK = 'dlhl_icn_zz_png';
/**
 * Raised by 14 to make room for the day's name. In a box of 180 the middle is at 90 - 14 = 76, so
 * a picture of 124 reaches from 14 to 138, and the name starts at 180 - 7 - 32 = 141.
 */
const middle = { cx: 0, cy: -14, touch: false } as const;
/**
 * Has no `src` yet; each box adds the one it needs.
 */
const padlock = { is: 'image', id: 'imgLock', ...middle, w: 64, h: 64, visible: false } as const;

/**
 * What differs between the boxes of `dayBox`. An optional picture that is left out adds no kid,
 * except `lock`, which falls back to `PADLOCK`.
 */
interface BoxArt {
  readonly base: string;
  /** The picture of the gift, which lies on `base`. */
  readonly thing?: string;
  /** The padlock of a day that is still to come. */
  readonly lock?: string;
  /**
   * Drawn over the whole box while the day is selected. It lies above the gift but below the day's
   * name.
   */
  readonly frame: string;
  /**
   * The stamp on a claimed day. It comes after the padlock, and so lies over it if both are shown.
   */
  readonly has: string;
  /** The picture of the first day. The others differ in their number. */
  readonly day: string;
  /** The words around the number if `day` is only a number, and the plate behind them. */
  readonly plate?: string;
}

/** One day of a festival's login gifts. */
const dayBox = ({ base, thing, lock = PADLOCK, frame, has, day, plate }: BoxArt) =>
  ({
    w: SIZE,
    h: SIZE,
    touchKids: false,
    kids: [
      { ...well, ...whole },
      { is: 'image', src: base, ...middle, w: 124, h: 124 },
      ...(thing ? [{ is: 'image', src: thing, ...middle, w: 90, h: 90 } as const] : []),
      { is: 'image', id: 'img_selected', src: frame, ...whole, touch: false, visible: false },
      ...(plate
        ? ([
            { is: 'image', src: plate, cx: 0, bottom: 6, w: 132, h: 34 },
            { is: 'image', src: 'ldj_txt_dt_png', cx: 0, bottom: 7, w: 96, h: 32 },
          ] as const)
        : []),
      { is: 'image', id: 'imgDay', src: day, cx: 0, bottom: 7, h: 32 },
      { ...padlock, src: lock },
      { is: 'image', id: 'imgHas', src: has, ...middle, visible: false },
      { is: 'image', id: 'imgRed', src: 'icn_yd_png', right: 8, top: 8, w: 24, h: 24, touch: false, visible: false },
    ],
  }) as const;

const CLAIMED = 'bq_ylq1_png';
const CROWNED = 'wsj_dlyl_icn_g_png';
const TICKED = 'icn_ylq02_png';
const PLATE = 'zq_bg_tzb_png';
/**
 * The frame that `spoken` brings along, also used by the new year's last day. Inside `dayBox` the
 * same name means the entry of the record.
 */
const frame = 'hljt_btn_xz_png';
/**
 * The day's name is one picture with all its words, so no `plate` is given and `dayBox` leaves out
 * both the plate and the words on it.
 */
const spoken = { frame, has: CLAIMED, day: 'jsj_xlhl_ts01_png' } as const;
/**
 * Has no `frame`. `BoxArt` requires one, so the compiler asks each festival for its own.
 */
const counted = { has: CROWNED, day: 'tqj_txt_d3t_png' } as const;
/**
 * `day` is a number alone. The `plate` makes `dayBox` add two kids below it, the plate and the
 * words, and the number is centred on them at the same height. Frame and stamp are left to each
 * festival.
 */
const numbered = { day: 'ldj_txt_1_png', plate: PLATE } as const;

export const ActivityCFDayRenderSkin = dayBox({ ...spoken, base: 'xrqd_icn_jr_png' }) satisfies SkinData;
export const ActivityDWDayRenderSkin = dayBox({ ...spoken, base: 'dwj_icn_zz_png' }) satisfies SkinData;
export const ActivitySDDayRenderSkin = dayBox({ ...spoken, base: 'wmcr_icn_xg_png' }) satisfies SkinData;
/**
 * `frame` follows the spread and so replaces the shared one. With `thing` set, a second picture of
 * 90 pixels lies on the base of 124, both around the same centre.
 */
export const ActivityLDDayRenderSkin = dayBox({
  ...spoken,
  base: 'ldj_bg_xhh_png',
  thing: 'ldj_wydr_xhh_png',
  frame: 'ldj_wydr_xhh_gz_png',
}) satisfies SkinData;
export const ActivityJSDayRenderSkin = dayBox({ ...counted, base: 'jsj_bg_dlhlyb_png', frame: 'jsj_bg_dlhlxz_png' }) satisfies SkinData;
export const ActivityQMDayRenderSkin = dayBox({ ...counted, base: 'tqj_icn_qtxz01_png', frame: 'tqj_icn_qtxz02_png' }) satisfies SkinData;
export const ActivityYHDayRenderSkin = dayBox({ ...counted, base: 'dlhl_icn_png', frame: 'dlhl_icn_xz_png' }) satisfies SkinData;
/**
 * Replaces the shared plate as well as the padlock. Whatever is to win over `numbered` has to
 * stand after the spread.
 */
export const ActivityWhiteLoveDayRenderSkin = dayBox({
  ...numbered,
  base: 'qx_icn_dr_png',
  lock: 'bsqrj_tmjl_icn_tszz_png',
  frame: 'qx_icn_drfg_png',
  has: CROWNED,
  plate: 'ldj_bg_td_png',
}) satisfies SkinData;
export const ActivityLanternLoginRenderSkin = dayBox({
  ...numbered,
  base: 'yx_icn_dlyl_ty_png',
  lock: 'yx_icn_dlyl_ty_zz_png',
  frame: 'yx_icn_dlyl_fg_png',
  has: TICKED,
}) satisfies SkinData;
export const ActivityMidDayRenderSkin = dayBox({
  ...numbered,
  base: 'wsj_dlyl_bg_ng_png',
  lock: 'wsj_dlyl_bg_ngzz_png',
  frame: 'wsj_dlyl_bg_ngfg_png',
  has: CROWNED,
}) satisfies SkinData;
export const ActivityChristmasLoginItemSkin = dayBox({ ...numbered, base: 'sdj_icn_lb_png', frame: 'sdj_icn_lbfg_png', has: CLAIMED }) satisfies SkinData;
export const ActivitySpringFestivalLoginItemSkin = dayBox({
  ...numbered,
  base: 'cjkl_icn_djd_png',
  thing: 'cjkl_icn_hb1_png',
  frame: 'cjkl_icn_djdxz_png',
  has: CLAIMED,
}) satisfies SkinData;
export const ActivityMayDayRenderSkin = dayBox({
  ...numbered,
  base: 'dwj_icn_zz_png',
  frame: 'dwj_icn_zzfg_png',
  has: CLAIMED,
  plate: 'dwj_bg_ts_png',
}) satisfies SkinData;
/**
 * Written out because size and ids differ from `dayBox`: here the frame is `imgSelect` and the
 * day's name `img_day`, where the others have `img_selected` and `imgDay`. The base has an id too,
 * `imgBg`. With 200 pixels the raised middle is at 86, so the base ends at 151 and the name starts
 * at 158.
 */
export const ActivityHalloweenDayRenderSkin = {
  w: 200,
  h: 200,
  touchKids: false,
  kids: [
    { ...well, ...whole },
    { is: 'image', id: 'imgBg', src: 'dlyl_icn_ng_png', ...middle, w: 130, h: 130 },
    { is: 'image', id: 'imgSelect', src: 'dlyl_xz_png', ...whole, touch: false, visible: false },
    { is: 'image', id: 'img_day', src: 'dlyl_txt_d1t_png', cx: 0, bottom: 10, h: 32 },
    { ...padlock, src: PADLOCK },
    { is: 'image', id: 'imgHas', src: TICKED, ...middle, visible: false },
    { is: 'image', id: 'imgRed', src: 'icn_yd_png', right: 10, top: 10, w: 24, h: 24, touch: false, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The mark for the smaller boxes of 160 by 136, a little closer to the corner than in the larger
 * ones.
 */
const dot = { is: 'image', id: 'imgRed', src: 'icn_yd_png', right: 6, top: 6, w: 24, h: 24, touch: false, visible: false } as const;

/** A day on a ground like a button's, which changes when the day is selected. */
const numberedBox = (ground: string, font: string) =>
  ({
    w: 160,
    h: 136,
    touchKids: false,
    kids: [
      { is: 'image', id: 'imgBg', src: ground, ...whole },
      { is: 'image', src: 'hdsj_txt_djt_png', cx: 0, bottom: 10, w: 110, h: 32 },
      { is: 'bitmapLabel', id: 'lblDay', font, text: '1', cx: 0, bottom: 10, scale: 0.7 },
      { is: 'image', id: 'imgHas', src: TICKED, cx: 0, cy: -16, touch: false, visible: false },
      dot,
    ],
  }) as const;
/**
 * `numberedBox` has no frame to show; the ground carries the id `imgBg` so that its picture can be
 * exchanged. The number is a bitmap label centred on the words, not a picture as in `dayBox`.
 */
export const ActivityNYDayRenderSkin = numberedBox('yddl_btn_dl2_png', 'srsj_txt_sz_fnt') satisfies SkinData;
export const ActivityLoginDayRenderSkin = numberedBox('hdsj_btn_dl1_png', 'srsj_txt_sz_fnt') satisfies SkinData;

/** The last day of the new year's gifts. */
export const ActivityNYDay2RenderSkin = {
  w: 160,
  h: 136,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgBg', src: 'cjkl_icn_hb_png', ...whole },
    { is: 'image', id: 'img_selected', src: frame, ...whole, touch: false, visible: false },
    { is: 'image', id: 'imgDay', src: 'tqj_txt_d3t_png', cx: 0, bottom: 10, h: 32 },
    { is: 'image', id: 'imgHas', src: TICKED, cx: 0, cy: -16, touch: false, visible: false },
    dot,
  ],
} as const satisfies SkinData;

/** A day as a chest. It opens when the reward is claimed. */
export const ActivityLoginRenderSkin = {
  w: 160,
  h: 136,
  touchKids: false,
  kids: [
    { is: 'image', src: 'hfhd_bg_bxdk_png', ...whole },
    { is: 'image', id: 'imgBox', src: 'hfhd_icn_bx_01close_png', cx: 0, y: 10, w: 86, h: 86 },
    { is: 'image', id: 'imgSelect', src: 'hfhd_xz_png', ...whole, touch: false, visible: false },
    { is: 'image', id: 'imgHas', src: TICKED, cx: 0, y: 30, touch: false, visible: false },
    { is: 'image', src: PLATE, cx: 0, bottom: 6, w: 120, h: 30 },
    { ...onPicture, id: 'lblDay', text: '第一天', cx: 0, bottom: 11, color: value.color },
    dot,
  ],
} as const satisfies SkinData;
