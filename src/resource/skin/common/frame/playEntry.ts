/*
 * Builds an entry popup from three pictures; the buttons, the well and the text field stay the
 * same in each. The description is as wide as its scroller, 370, and sideways scrolling is off, so
 * a text higher than 116 moves only up and down.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { well } from '../pieces.ts';

/**
 * The popup of a `PlayEntryPopup`: a ground of 640 by 573, the play's name and what it promises as pictures, and its
 * description.
 */
export const playEntry = (ground: string, title: string, promise: string) =>
  ({
    w: 640,
    h: 573,
    kids: [
      { is: 'image', src: ground, w: 640, h: 573 },
      { is: 'image', id: 'imghg', src: title, cx: 0, y: 66, w: 340, h: 56, touch: false },
      { is: 'image', src: promise, cx: 0, y: 134, w: 340, h: 36, touch: false },
      { ...well, x: 110, y: 290, w: 420, h: 150 },
      {
        is: 'scroller',
        x: 140,
        y: 310,
        w: 370,
        h: 116,
        horizontal: 'off',
        kids: [{ is: 'group', kids: [{ is: 'RichTextField', id: 'lblMsg', w: 370, size: 20, lineSpacing: 14, color: COLOR.text }] }],
      },
      { is: 'ScaleButton', id: 'btnEnter', skin: 'Button3Skin', fontSize: 24, label: '立即前往', cx: 0, y: 458, w: 159, h: 59 },
      { is: 'ScaleButton', id: 'btnClose', skin: 'Button94Skin', right: 41, y: 37 },
    ],
  }) as const satisfies SkinData;

/**
 * A ready layout with the same ids as every other call, since the arguments only choose pictures.
 */
export const PlayEntrySkin = playEntry('', '', '');
