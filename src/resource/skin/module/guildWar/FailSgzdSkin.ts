import type { SkinData } from '#engine';

const button = { is: 'ScaleButton', y: 768, w: 200, h: 60, fontSize: 24 } as const;

/** A dead player's two ways to return into a guild war: to pay, or to wait. */
export const FailSgzdSkin = {
  w: 572,
  h: 860,
  through: true,
  kids: [
    { ...button, id: 'btnTm', skin: 'Button4Skin', label: '', cx: -116, touch: false },
    { ...button, id: 'btnReborn', skin: 'Button3Skin', label: '立即复活', cx: 116 },
  ],
} as const satisfies SkinData;
