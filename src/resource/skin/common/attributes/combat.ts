import type { SkinData } from '#engine';

const power = { is: 'CombatNum', id: 'fntCombat', font: 'js_numb_fnt', letterSpacing: -4 } as const;
const word = { is: 'image', src: 'tips_txt_zdl_png' } as const;
const inLine = { layout: 'row', gap: 0, align: 'center', valign: 'middle' } as const;

/** Combat power of what a tip describes. */
export const CombatTipsSkin = {
  kids: [
    { is: 'image', src: 'tips_bg_05zl_png', x: 0, y: 0 },
    { ...word, x: 0, y: -2 },
    { ...power, x: 90, cy: 0, text: '999' },
  ],
} as const satisfies SkinData;

/** The character's power rolls to what it is now; its view stretches the strip behind the digits. */
export const CombatChangeSkin = {
  kids: [
    { is: 'image', id: 'bgImg', src: '0yg_icn_zld_png', x: 0, y: 0, scale: 0.7, grid: [186, 8, 3, 54] },
    { is: 'image', src: 'zldb_title_zdl_png', x: 10, cy: 0 },
    { is: 'CombatNum', id: 'fntCombat', font: 'zd_numb1_fnt', letterSpacing: -9, text: '1234', x: 122, cy: 0 },
    { is: 'group', id: 'boxChange', x: 240, cy: 0, kids: [{ is: 'CombatNum', id: 'fntAdd', font: 'zd_numb_fnt', letterSpacing: -10, x: 0, y: 0 }] },
  ],
} as const satisfies SkinData;

/** Combat power on a screen, with the way to what it is made of. */
export const CombatModuleSkin = {
  w: 430,
  kids: [
    { is: 'image', src: 'js_bg_zl_png', cx: 0, y: 0 },
    {
      is: 'group',
      id: 'boxCont',
      cx: 0,
      y: 3,
      ...inLine,
      kids: [
        { is: 'group', id: 'grpFight', ...inLine, kids: [word, power] },
        { is: 'ScaleButton', id: 'btnDetail', skin: 'Button26Skin', label: '' },
      ],
    },
  ],
} as const satisfies SkinData;
