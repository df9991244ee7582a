/*
 * Builds many button skins from one function, which lays a text and an icon over a picture. Each
 * constant is made once, when the module loads, and differs only in its picture and in the wishes
 * it passes. A wish left out falls back to a default, so most entries need nothing but the name of
 * a picture.
 */
import type { ImageProps, SkinData, TextProps } from '#engine';
import { COLOR } from '../../colors.ts';
import { buttonStates, caption, iconPart, middle } from './parts.ts';

const PALE = 0xede7c9;
/**
 * The same value as the colour in `caption`. `pictureButton` writes a colour every time, so a
 * change in `caption` alone does not reach these buttons.
 */
const CREAM = 0xf8f2d4;

/**
 * Leaves out `id`, because the wishes are spread last and an id among them would replace
 * `iconDisplay`.
 */
type Place = Omit<ImageProps, 'id'>;

interface Wishes {
  w?: number;
  h?: number;
  /**
   * A `color` inside `label` wins over this one, since `label` is spread after it.
   */
  color?: number;
  picture?: Place;
  label?: Omit<TextProps, 'id'>;
  icon?: Place;
  /** The colour that the text has while the button is off. */
  off?: number;
}

/** A picture that says what the button does; a text and an icon may lie on it. */
const pictureButton = (src: string, wishes: Wishes = {}) => {
  // A default is replaced as a whole, not field by field. `Button20Skin` passes a label with `y`
  // 55, and the `cy` of `middle` is gone with the default. `Button39Skin` only wants to hide its
  // icon and therefore spreads `middle` again.
  const { w, h, color = CREAM, picture = { cx: 0, y: 0 }, label = middle, icon = middle, off } = wishes;
  // Spreading undefined adds nothing, so a size that was not given leaves no key behind. Zero
  // counts as not given, for the sizes and for `off`. With `off`, the states are a fresh object,
  // and the shared `buttonStates` stays unchanged.
  return {
    ...(w && { w }),
    ...(h && { h }),
    kids: [
      { is: 'image', src, ...picture },
      { ...caption, color, ...label },
      { ...iconPart, ...icon },
    ],
    states: off ? { ...buttonStates, disabled: { labelDisplay: { color: off } } } : buttonStates,
  } as const satisfies SkinData;
};

/**
 * Pins a part to the upper left corner, where the default would centre it.
 */
const origin = { x: 0, y: 0 };
/** The options for a picture in the shape of a medallion. */
const medallion = { w: 80, h: 82, color: PALE, picture: middle };

export const Button15Skin = pictureButton('wjzt_btn_mrjl_png', { w: 88, h: 94, color: PALE });
export const Button16Skin = pictureButton('wjzt_btn_xyzp_png', { w: 88, h: 94, color: PALE });
export const Button17Skin = pictureButton('sgzd_btn_jlyl_png', { color: PALE });
/** Opens the rules. */
export const Button18Skin = pictureButton('gh_ghhd_btn_bz_png', { color: PALE });
export const Button19Skin = pictureButton('sgzd_btn_mb_png', { color: PALE });
/**
 * The text stands at a height of 55 instead of in the middle of the picture.
 */
export const Button20Skin = pictureButton('wjzt_zd_btn_zw_png', { color: COLOR.text, picture: { cx: 3, y: 0 }, label: { cx: 0, y: 55, size: 20 } });
/** The large button that leads to a shop or to further rewards. */
export const Button21Skin = pictureButton('sc_btn_ff_png', { w: 248, h: 78, picture: origin, label: { cx: 0, cy: -2 } });
/**
 * Without wishes, text and icon both lie in the middle and the skin has no size of its own.
 */
export const Button23Skin = pictureButton('ns_btn_cz_png');
export const Button24Skin = pictureButton('ns_icn_x_png');
export const Button25Skin = pictureButton('ns_btn_xz_png');
/** Opens the details beside a combat power. */
export const Button26Skin = pictureButton('js_icn_x_png');
export const button31Skin = pictureButton('szgd_btn_qwnc_png');
export const button32Skin = pictureButton('szgd_btn_hdwc_png');
export const Button34Skin = pictureButton('nszz_btn_nszz_png');
export const Button35Skin = pictureButton('xb_btn_xbck_png');
export const Button36Skin = pictureButton('xb_btn_xbsd_png');
/** A price in money. */
export const Button39Skin = pictureButton('sc_btn_01_png', {
  h: 56,
  picture: origin,
  label: { cx: 0, cy: 1, size: 22, text: '按钮' },
  icon: { ...middle, visible: false },
  off: CREAM,
});
export const Button41Skin = pictureButton('flds_btn_sx_png');
export const Button42Skin = pictureButton('flds_btn_bsjl_png');
export const Button43Skin = pictureButton('flds_btn_ldlb_png');
export const Button44Skin = pictureButton('vip_btn_tqlb_png');
export const Button45Skin = pictureButton('wjzt_btn_wjph_png');
/**
 * `off` equals the normal colour here, so the text looks the same while the button is off.
 */
export const Button47Skin = pictureButton('pj_btn_01_png', { picture: origin, off: CREAM });
export const Button48Skin = pictureButton('pj_btn_02_png', { picture: origin, off: CREAM });
export const Button52Skin = pictureButton('zbxyx_btn_dbjl_png');
export const Button53Skin = pictureButton('zbxyx_btn_czlb_png');
export const Button55Skin = pictureButton('btn_hzlb_png', { w: 88, h: 94, color: PALE });
export const Button59Skin = pictureButton('kfboss_btn_jj_png', { color: PALE });
/**
 * Four buttons pass the same `medallion` object; `pictureButton` only reads it.
 */
export const Button60Skin = pictureButton('pl_btn_pl_png', medallion);
export const Button65Skin = pictureButton('mj_btn_mjzs_png', medallion);
export const Button66Skin = pictureButton('mj_btn_sgjs_png', medallion);
export const Button68Skin = pictureButton('xb_btn_tanhao_png', { color: PALE });
export const Button69Skin = pictureButton('js_btn_tj_png', { color: PALE });
export const Button72Skin = pictureButton('flhl_btn_jpyl_png', medallion);
export const Button73Skin = pictureButton('sw_btn_swsd_png', { color: PALE });
export const Button74Skin = pictureButton('ns_zl_btn_nshj_png', { color: PALE });
export const Button75Skin = pictureButton('ns_zl_btn_nsqy_png', { color: PALE });
/**
 * Text and icon get the same fixed point, so move them together.
 */
export const Button76Skin = pictureButton('nshj_btn_hjsx_png', { color: PALE, picture: origin, label: { x: 48, y: 44 }, icon: { x: 48, y: 44 } });
export const Button77Skin = pictureButton('nshj_btn_fh_png', { color: PALE, picture: origin, label: { x: 45, y: 45 }, icon: { x: 45, y: 45 } });
export const Button78Skin = pictureButton('qmdzp_btn_wh_png', { color: PALE, picture: origin, label: origin, icon: origin });
export const Button86Skin = pictureButton('czxg_title_mrlb_png');
export const Button88Skin = pictureButton('gdwf_icn_kqhl_png');
export const Button93Skin = pictureButton('fj_btn_fj_png');
