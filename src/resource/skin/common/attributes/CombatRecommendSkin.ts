import type { SkinData } from '#engine';

const go = { is: 'button', skin: 'Button12Skin', label: '立即前往' } as const;

/** Three ways to become stronger, on a page that shows them. */
export const CombatRecommendSkin = {
  h: 820,
  kids: [
    { is: 'image', src: 'zltj_bg_01_png', x: 0, y: -89 },
    { ...go, id: 'btn_recharge', x: 275, y: 276 },
    { ...go, id: 'btn_godCall', x: 122.5, y: 724 },
    { ...go, id: 'btn_lottery', x: 403.5, y: 724 },
  ],
} as const satisfies SkinData;
