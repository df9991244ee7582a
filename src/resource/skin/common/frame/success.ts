// The screens that celebrate a step of the character. `SuccessEntrance` moves these parts.

export const successSize = { w: 640, h: 1100 } as const;

/** From back to front: a band of light, the hero, another band, and the banner with its words in `img_zs`. */
export const successStage = (words: string) =>
  [
    { is: 'group', id: 'grpbg2', x: 320, y: 510, touch: false },
    { is: 'image', id: 'img_bg', src: 'zs_bg_role_nan_png', x: -147, y: 130, w: 600, h: 760 },
    { is: 'group', id: 'grpbg1', x: 320, y: 820, touch: false },
    { is: 'group', id: 'grpZs', x: 173, y: 250, w: 467, h: 210, kids: [{ is: 'image', id: 'img_zs', src: words, x: 150, y: 50, w: 300, h: 110 }] },
  ] as const;

/** The place of `grpInfo`, and what lies in it first and last. */
export const successInfo = { is: 'group', id: 'grpInfo', x: 216, y: 470, w: 412, h: 258 } as const;
export const successGround = { is: 'image', id: 'imgBg', src: 'zs_bg_04_png', w: 412, h: 258 } as const;
export const successClose = { is: 'image', id: 'imgClose', src: 'click_area_close_png', cx: -102, y: 470 } as const;
