/** An attribute's name, its value, and what the next upgrade brings: the same colours in every row. */
export const name = { is: 'label', size: 20, color: 0xfce09d } as const;
export const value = { is: 'label', size: 20, color: 0xfef3d3 } as const;
export const gain = { is: 'label', size: 20, color: 0x6eb84a } as const;

/** From the present value to the next one. */
export const arrow = { is: 'image', src: 'jw_icn_jt02_png' } as const;
/** A gain. */
export const upArrow = { is: 'image', src: 'js_icn_jt_png' } as const;
