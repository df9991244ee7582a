/*
 * Lays out a panel for choosing among three heads, with the chosen goddess shown above them. The
 * heads sit in one group, the middle one 41 lower than its neighbours, and an arrow stands on each
 * side of it.
 */
import type { SkinData } from '#engine';
import { aboutGoddess } from '../novice/parts.ts';

const head = { is: 'GodSelectItemView', y: 0 } as const;
/**
 * Both arrows use this one picture; the left one turns it round with scaleX -1.
 */
const arrow = { is: 'image', src: 'xsrw_icn_jt_png', y: 688, w: 52, h: 52 } as const;

/** The choice among three goddesses that a stage of the points can give. */
export const AchieveGodSelectSkin = {
  w: 640,
  h: 890,
  kids: [
    { is: 'label', cx: 0, y: 20 },
    { is: 'group', id: 'com_god', x: 320, y: 350, w: 70, h: 60, scale: 0.8 },
    ...aboutGoddess(500),
    {
      is: 'group',
      id: 'group_god_head',
      x: 126,
      y: 660,
      kids: [
        { ...head, id: 'god_head0', x: 0 },
        { ...head, id: 'god_head1', x: 140, y: 41 },
        { ...head, id: 'god_head2', x: 280 },
      ],
    },
    { ...arrow, id: 'img_left', x: 96, scaleX: -1 },
    { ...arrow, id: 'img_right', x: 544 },
    { is: 'ScaleButton', id: 'btnActive', skin: 'Button3Skin', label: '选择', cx: 0, y: 826, w: 154, h: 60 },
  ],
} as const satisfies SkinData;
