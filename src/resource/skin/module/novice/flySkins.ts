/*
 * Lays out the window that announces a new feature, and the overlays in which an icon, wings or a
 * word stand in the middle of the screen. Most overlays combine a dark sheet with a centred group;
 * having no width or height of their own, they leave the size to whoever shows them.
 */
import type { SkinData } from '#engine';
import { onPicture, value, whole } from '#skin/common/pieces';

/**
 * Takes touches, so that taps don't reach what lies beneath.
 */
const dim = { is: 'rect', id: 'dim', ...whole, color: 0, alpha: 0.8, touch: true } as const;
/**
 * Ignores touches along with its kids, so a tap on the icon falls through to the sheet.
 */
const content = { is: 'group', id: 'group_content', cx: 0, cy: 0, touch: false, touchKids: false } as const;
const icon = { is: 'image', id: 'img_icon', cx: 0, y: 0, w: 80, h: 80 } as const;
const words = { ...onPicture, id: 'lbl_des', text: '30分钟后即可领取', size: 18, cx: 0 } as const;

export const PortNewOpenSkin = {
  w: 440,
  h: 460,
  kids: [
    { is: 'group', id: 'grpEff', x: 220, y: 200 },
    { is: 'image', src: 'xgnkq_bg_01_png', w: 440, h: 400 },
    { is: 'image', src: 'xgnkq_title_png', cx: 0, y: 26 },
    { is: 'image', id: 'img_icon', cx: 0, y: 100, w: 110, h: 110 },
    { ...onPicture, id: 'lbl_name', text: '神恩之路', cx: 0, y: 226, size: 30, bold: true },
    { ...value, id: 'txtDes', cx: 0, y: 284, w: 340, align: 'center', lineSpacing: 8, wrap: true },
    { is: 'image', id: 'imgClos', src: 'click_area_close_png', cx: 0, y: 424 },
  ],
} as const satisfies SkinData;

export const FlyFunIconSkin = { kids: [dim, { ...content, w: 240, h: 112, kids: [icon, { ...words, y: 90 }] }] } as const satisfies SkinData;

export const FlyFunIcon1Skin = { kids: [dim, { ...content, w: 80, h: 80, kids: [icon] }] } as const satisfies SkinData;

/**
 * The anchor of 200 is half of the size, so the group turns and scales about its middle.
 */
export const WingFlySkin = {
  kids: [
    dim,
    {
      ...content,
      w: 400,
      h: 400,
      ax: 200,
      ay: 200,
      kids: [
        { is: 'group', id: 'group_wing', x: 200, y: 340, scale: 1.4 },
        {
          is: 'group',
          id: 'group_txt',
          y: 310,
          w: 400,
          h: 90,
          kids: [
            { is: 'image', id: 'img_name', src: 'xshy_txt_shzy_png', cx: 0, y: 0 },
            { ...words, y: 62 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Without the dark sheet, the screen beneath stays visible and usable.
 */
export const FlyBtnEffSkin = {
  kids: [{ ...content, w: 160, h: 48, ax: 80, ay: 24, kids: [{ is: 'image', id: 'img_icon', src: 'txt_djjs_png', cx: 0, cy: 0 }] }],
} as const satisfies SkinData;

export const GodCallEffSkin = { w: 200, h: 200, kids: [{ is: 'group', id: 'grpEff', x: 100, y: 100 }] } as const satisfies SkinData;

/**
 * alpha must follow the spread, or the sheet's 0.8 would win.
 */
export const MaskSkin = { kids: [{ ...dim, alpha: 0 }] } as const satisfies SkinData;
