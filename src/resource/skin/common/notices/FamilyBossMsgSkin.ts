/*
 * Lays out a notice with a text and a button that leads to its subject.
 */
import type { SkinData } from '#engine';
import { value } from '../pieces.ts';

/**
 * The figure stands left of the panel, at x -34, and takes no taps.
 */
export const FamilyBossMsgSkin = {
  w: 360,
  h: 116,
  kids: [
    { is: 'image', src: 'ghboss_zh_bg_png', w: 360, h: 116 },
    { is: 'group', id: 'avatarGrp', x: -34, y: 106, scale: 0.7, touch: false, touchKids: false },
    { ...value, id: 'txtInfo', x: 25, y: 12, w: 310, h: 54, size: 18, align: 'center', lineSpacing: 8 },
    { is: 'ScaleButton', id: 'btnGo', skin: 'Button3Skin', label: '点击前往', x: 138, y: 74, w: 83, h: 33, fontSize: 18 },
  ],
} as const satisfies SkinData;
