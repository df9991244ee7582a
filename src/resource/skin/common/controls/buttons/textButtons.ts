import type { SkinData } from '#engine';
import { buttonStates, caption, iconPart, middle } from './parts.ts';

type Grid = readonly [number, number, number, number];

/** A face that stretches to any size, with the text on it. */
const textButton = (w: number, h: number, src: string, grid: Grid, size: number) =>
  ({
    w,
    h,
    kids: [
      { is: 'image', id: 'imgBg', src, pw: 100, ph: 100, grid },
      { ...iconPart, ...middle },
      { ...caption, ...middle, size, text: '按钮' },
    ],
    states: buttonStates,
  }) as const satisfies SkinData;

const large = [11, 10, 137, 37] as const;
const common = [11, 10, 107, 29] as const;

/** Fights, draws, revives, or costs real money. */
export const Button1Skin = textButton(159, 59, 'js_btn_red01_new_png', large, 24);
/** The alternative beside a `Button1Skin`. */
export const Button2Skin = textButton(159, 59, 'js_btn_red02_new_png', large, 24);
/** Every usual action: raise, equip, claim, buy, go there. */
export const Button3Skin = textButton(128, 50, 'qrhd_bg_an01_new_png', common, 22);
/** The alternative beside a `Button3Skin`: cancel, leave, go there. */
export const Button4Skin = textButton(128, 50, 'qrhd_bg_an02_new_png', common, 22);
/** The default for layouts that need no particular button. */
export const ButtonSkin = Button3Skin;
