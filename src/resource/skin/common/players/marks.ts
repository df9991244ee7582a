// The marks beside a player's name, which `playerMarks.ts` of the common controls fills.

/** A line for a name and its marks, in which those that are hidden leave no gap. */
export const nameLine = { is: 'group', h: 26, layout: 'row', gap: 5, valign: 'middle', touch: false, touchKids: false } as const;

export const vipMark = { is: 'image', src: 'main_numb_v_png', w: 40, h: 22 } as const;
export const vipNumber = { is: 'bitmapLabel', font: 'font_vip_fnt' } as const;
export const cardMark = { is: 'image', src: 'title_yue_png', w: 26, h: 26 } as const;

/** The three marks under their usual names. */
export const playerMarks = [
  { ...vipMark, id: 'vip_bg' },
  { ...vipNumber, id: 'fntVip' },
  { ...cardMark, id: 'imgCard' },
] as const;
