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

interface Arrow {
  w: number;
  h: number;
  /** Drawn the other way round, in the same box. */
  mirrored?: boolean;
  /** The picture is narrower than the button and stands at its outer end. */
  room?: number;
}

const arrow = (src: string, { w, h, mirrored = false, room = w }: Arrow) =>
  ({
    w: room,
    h,
    kids: [{ is: 'image', src, w, h, ...(mirrored ? { x: room, scaleX: -1 } : { x: 0 }) }],
    states: buttonStates,
  }) as const satisfies SkinData;
const natural = (src: string) =>
  ({ kids: [{ is: 'image', src }], states: buttonStates }) as const satisfies SkinData;

export const ButtonLeft4Skin = arrow('zb_icn_jtleft_png', { w: 51, h: 40 });
export const ButtonRight4Skin = arrow('zb_icn_jtleft_png', { w: 51, h: 40, mirrored: true });
export const ButtonLeft6Skin = natural('nsdc_btn_qyy_png');
export const ButtonRight6Skin = natural('nsdc_btn_xyy_png');
export const ButtonLeft7Skin = arrow('fz_btn_jt_png', { w: 23, h: 40, room: 60 });
export const ButtonRight7Skin = arrow('fz_btn_jt_png', { w: 23, h: 40, room: 60, mirrored: true });
/** This picture points to the right. */
export const ButtonLeft8Skin = arrow('xsrw_icn_jt_png', { w: 48, h: 48, mirrored: true });
export const ButtonRight8Skin = arrow('xsrw_icn_jt_png', { w: 48, h: 48 });
/** The arrows of bars and strips. */
export const ButtonLeft9Skin = arrow('mj_11_png', { w: 60, h: 54 });
export const ButtonRight9Skin = arrow('mj_11_png', { w: 60, h: 54, mirrored: true });
export const ButtonLeft10Skin = arrow('mj_11_png', { w: 90, h: 81 });
export const ButtonRight10Skin = arrow('mj_11_png', { w: 90, h: 81, mirrored: true });

/** An icon with its name. */
export const ButtonItemSkin = {
  kids: [
    { is: 'image', id: 'imgIcon', w: 30, h: 30 },
    { is: 'label', id: 'lblName', left: 33, top: 6, size: 20, color: 0xffd266, text: '金币' },
  ],
} as const satisfies SkinData;
