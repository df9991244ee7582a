/*
 * Describes three popups about combat power and the rows of their lists. `popup` returns the
 * frame, panel and scroller as a tuple that is spread into the kids, and each skin adds its own
 * head. The height is given twice, to `popup` and as `h`; both must be equal or the panel no
 * longer fits.
 */
import type { SkinData } from '#engine';
import { caption, rowGround, well } from '#skin/common/pieces';
import { powerLine, powerNumber } from './power.ts';

const WIDTH = 552;
/**
 * Equals 552 - 2 * 30, so the scroller has 30 pixels on both sides.
 */
const ROW = 492;

/** A popup with a list. Between the title and the list, 100 pixels stay free for a head. */
const popup = <const R extends string>(title: string, h: number, rowClass: R) =>
  [
    { is: 'PopupBackPlaneView', id: 'bgView', title, w: WIDTH, h },
    { ...well, x: 22, y: 184, w: 508, h: h - 216 },
    {
      is: 'scroller',
      x: 30,
      y: 192,
      w: ROW,
      h: h - 232,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 6, rowClass, virtual: true }],
    },
  ] as const;

/** Combat power by its sources. The popup is high enough for all nine of them. */
export const RoleAllFightSkin = {
  w: WIDTH,
  h: 946,
  kids: [
    ...popup('zlyl_title_zlyl_png', 946, 'RoleFightRender'),
    { ...powerLine, x: 44, y: 108 },
    { is: 'BtnGetWayRender', id: 'btnStreng', right: 40, y: 88 },
  ],
} as const satisfies SkinData;

export const RoleGodInfoSkin = {
  w: WIDTH,
  h: 800,
  kids: [...popup('zlyl_title_nszl_png', 800, 'RoleGodRender'), { ...powerLine, cx: 0, y: 108 }],
} as const satisfies SkinData;

export const RoleOtherInfoSkin = {
  w: WIDTH,
  h: 702,
  kids: [
    ...popup('zlyl_title_zlyl_png', 702, 'RoleOtherRender'),
    { is: 'image', id: 'imgIcon', x: 100, y: 90, w: 80, h: 82 },
    { ...powerLine, x: 196, y: 108 },
  ],
} as const satisfies SkinData;

const icon = { is: 'image', id: 'imgIcon', x: 12, cy: 0, w: 68, h: 68 } as const;
const title = { ...caption, id: 'lblTitle', x: 94, cy: 0, size: 22 } as const;
/**
 * Ends 24 from the right edge. The row with a detail button moves it to 104, as the button takes
 * up 14 + 62 = 76.
 */
const power = { ...powerNumber, id: 'zplus', right: 24, cy: 0, scale: 0.8 } as const;

/**
 * Nine rows of 74 with eight gaps of 6 take 714 pixels, exactly the scroller's 946 - 232. A higher
 * row makes that list scroll.
 */
export const RoleFightRenderSkin = {
  w: ROW,
  h: 74,
  kids: [
    rowGround,
    { ...icon, w: 62, h: 62 },
    title,
    { ...power, right: 104 },
    { is: 'ScaleButton', id: 'btnDetail', right: 14, cy: 0, w: 62, h: 62, skin: { kids: [{ is: 'image', src: 'zlyl_btn_zlxq_png', w: 62, h: 62 }] } },
  ],
} as const satisfies SkinData;

export const RoleGodRenderSkin = { w: ROW, h: 84, kids: [rowGround, icon, title, power] } as const satisfies SkinData;

export const RoleOtherRenderSkin = { w: ROW, h: 62, kids: [rowGround, { ...title, x: 24 }, power] } as const satisfies SkinData;
