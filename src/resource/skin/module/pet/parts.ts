import { rowGround } from '#skin/common/pieces';

/** A page of the pet screen; the list of pets lies over its upper 244. */
export const page = { w: 640, h: 886, through: true } as const;

/** The selected pet on its circle, and the place of the effects that play over it. */
export const petOnCircle = [
  { is: 'image', src: 'panel_fz01_png', cx: 0, y: 490, w: 340, h: 110, alpha: 0.5, touch: false },
  { is: 'RewardFigure', id: 'petGrp', cx: 0, y: 170, w: 450, h: 420 },
  { is: 'group', id: 'grpEffect', x: 120, y: 330, w: 400, h: 200, touch: false, touchKids: false },
] as const;

/** The plate at a page's foot. */
export const plate = <const Kids extends readonly object[]>(y: number, kids: Kids) =>
  ({ is: 'group', x: 12, y, w: 616, h: page.h - 4 - y, kids: [rowGround, ...kids] }) as const;

export const action = { is: 'ScaleButton', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59 } as const;
export const inLine = { is: 'group', layout: 'row', valign: 'middle' } as const;
