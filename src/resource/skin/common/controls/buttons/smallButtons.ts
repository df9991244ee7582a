import type { SkinData } from '#engine';
import { buttonStates, iconPart, middle } from './parts.ts';

// ---- close, more, less ----

const round = (src: string) =>
  ({
    kids: [
      { is: 'image', src },
      { ...iconPart, ...middle },
    ],
    states: buttonStates,
  }) as const satisfies SkinData;

export const ButtonCloseSkin = round('common_103_png');
export const ButtonCloseRedSkin = round('js_btn_close_png');
export const ButtonPopCloseSkin = round('sc_btn_close_png');

export const ButtonJiaSkin = {
  w: 40,
  h: 40,
  kids: [
    { is: 'image', id: 'imgBg', src: 'btn_+_png' },
    { ...iconPart, ...middle },
  ],
  states: buttonStates,
} as const satisfies SkinData;
export const ButtonJianSkin = {
  w: 40,
  h: 40,
  kids: [
    { is: 'image', src: 'btn_-_png' },
    { ...iconPart, ...middle },
  ],
  states: buttonStates,
} as const satisfies SkinData;

// ---- arrows that page to the left and to the right ----

/** An arrow that is stretched to the size of its button. `mirrored` turns it to the other side. */
const arrow = (src: string, w: number, h: number, mirrored = false) =>
  ({ w, h, kids: [{ is: 'image', src, pw: 100, ph: 100, cx: 0, cy: 0, scaleX: mirrored ? -1 : 1 }], states: buttonStates }) as const satisfies SkinData;
/** An arrow that is narrower than its button and stands at the outer end of it. */
const outer = (src: string, mirrored = false) =>
  ({
    w: 60,
    h: 40,
    kids: [{ is: 'image', src, w: 23, h: 40, ...(mirrored ? { right: 0, scaleX: -1 } : { left: 0 }) }],
    states: buttonStates,
  }) as const satisfies SkinData;
const natural = (src: string) => ({ kids: [{ is: 'image', src }], states: buttonStates }) as const satisfies SkinData;

export const ButtonLeft4Skin = arrow('zb_icn_jtleft_png', 51, 40);
export const ButtonRight4Skin = arrow('zb_icn_jtleft_png', 51, 40, true);
export const ButtonLeft6Skin = natural('nsdc_btn_qyy_png');
export const ButtonRight6Skin = natural('nsdc_btn_xyy_png');
export const ButtonLeft7Skin = outer('fz_btn_jt_png');
export const ButtonRight7Skin = outer('fz_btn_jt_png', true);
/** This picture points to the right. */
export const ButtonLeft8Skin = arrow('xsrw_icn_jt_png', 48, 48, true);
export const ButtonRight8Skin = arrow('xsrw_icn_jt_png', 48, 48);
/** The arrows of bars and strips. */
export const ButtonLeft9Skin = arrow('mj_11_png', 60, 54);
export const ButtonRight9Skin = arrow('mj_11_png', 60, 54, true);
export const ButtonLeft10Skin = arrow('mj_11_png', 90, 81);
export const ButtonRight10Skin = arrow('mj_11_png', 90, 81, true);

/** An icon with its name. */
export const ButtonItemSkin = {
  kids: [
    { is: 'image', id: 'imgIcon', w: 30, h: 30 },
    { is: 'label', id: 'lblName', left: 33, top: 6, size: 20, color: 0xffd266, text: '金币' },
  ],
} as const satisfies SkinData;
