import type { SkinData } from '#engine';
import { onPicture, value } from '#skin/common/pieces';

/** The look of a button that is a picture, with a text on it or none. */
export const pictureFace = (src: string) =>
  ({
    kids: [
      { is: 'image', src, pw: 100, ph: 100 },
      { ...onPicture, id: 'labelDisplay', size: 24, bold: true, cx: 0, cy: 0, touch: false },
    ],
    states: { up: {}, down: {}, disabled: {} },
  }) as const satisfies SkinData;

/** The layout of a `DrawResultView`; `costs` shows what ten more draws take. */
export const drawResult = <const C extends readonly object[]>(h: number, title: string, costs: C) =>
  ({
    w: 640,
    h,
    kids: [
      {
        is: 'group',
        id: 'boxView',
        x: 320,
        y: 277,
        ax: 320,
        ay: 277,
        w: 640,
        h: 555,
        kids: [
          { is: 'image', id: 'imgBg', src: 'zhhd_bg01_png', w: 640, h: 547 },
          { is: 'image', src: title, cx: 0, y: 16 },
          { is: 'group', id: 'boxItem', cx: 0, y: 100, layout: 'tile', columns: 5, gap: [22, 27] },
          {
            is: 'group',
            id: 'grpBot',
            cx: 0,
            bottom: 20,
            w: 560,
            h: 150,
            kids: [
              { is: 'ScaleButton', id: 'btnCall', skin: 'Button3Skin', label: '再抽10次', w: 159, h: 59, cx: 110, y: 50 },
              { is: 'ScaleButton', id: 'btnSure', skin: 'Button2Skin', label: '确定', w: 159, h: 59, cx: -110, y: 50 },
              ...costs,
              { ...value, id: 'lblTm', text: '10秒后自动关闭', size: 18, cx: 0, y: 122 },
            ],
          },
        ],
      },
      { is: 'group', id: 'boxMc', cx: 0, cy: 0, touch: false, touchKids: false },
    ],
  }) as const;
