/** The style of power numbers. */
export const powerNumber = { is: 'bitmapLabel', font: 'js_numb_fnt', letterSpacing: -4 } as const;

/** "战斗力" and the number `fntCombat` behind it. Add its place. */
export const powerLine = {
  is: 'group',
  h: 44,
  layout: 'row',
  gap: 8,
  valign: 'middle',
  kids: [
    { is: 'image', src: 'tips_txt_zdl_png' },
    { ...powerNumber, id: 'fntCombat' },
  ],
} as const;
