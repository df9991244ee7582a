/*
 * Lays out the window shown on a death in the city, with a time, a link picture, a list of ways to
 * grow stronger and two buttons. The ground and the title effect stand outside subView, so the
 * contents can be shown or hidden apart from them.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';

/**
 * Local to this skin, not the shared piece of the same name. txtTime replaces its colour.
 */
const caption = { is: 'label', size: 20, color: COLOR.caption, stroke: 1.2 } as const;

/**
 * The ground has y and ay both at 260, so its top is still at 0, but a change of its vertical
 * scale opens or closes it around the middle.
 */
export const MainCityDieSkin = {
  w: 560,
  h: 520,
  kids: [
    { is: 'image', id: 'img_bg', src: 'js_bg_ysw_png', x: 0, y: 260, ay: 260, w: 560, h: 520, grid: [60, 60, 291, 170] },
    {
      is: 'group',
      id: 'subView',
      w: 560,
      h: 520,
      kids: [
        { is: 'group', id: 'grpMiddle', x: 0, y: 24, w: 560, h: 90, kids: [{ ...caption, id: 'txtTime', cx: 0, y: 56, color: COLOR.time }] },
        { is: 'group', id: 'grpLink', x: 30, y: 120, w: 500, h: 130, kids: [{ is: 'image', id: 'img_icn', src: 'sb_bq01_jpg', w: 500, h: 130 }] },
        {
          is: 'group',
          id: 'grpWay',
          x: 30,
          y: 262,
          w: 500,
          h: 134,
          kids: [
            { ...caption, text: '提升实力', cx: 0, y: 0 },
            { is: 'list', id: 'lstWay', cx: 0, y: 32, layout: 'row', gap: 14, rowClass: 'BattleLinkRender' },
          ],
        },
        {
          is: 'group',
          id: 'grpOenBtn',
          x: 0,
          y: 428,
          w: 560,
          h: 60,
          kids: [
            { is: 'ScaleButton', id: 'btnExit', skin: 'Button4Skin', label: '立即复活', cx: -110, w: 154, h: 60 },
            { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '前往变强', cx: 110, w: 154, h: 60 },
            // The effect stands beside the button, as it would cover the button's words.
            { is: 'group', id: 'grpEff', x: 470, w: 60, h: 60, scale: 0.9, touch: false, touchKids: false },
          ],
        },
      ],
    },
    // The title falls 132 pixels.
    { is: 'group', x: 280, y: -104, touch: false, touchKids: false, kids: [{ is: 'group', id: 'grpEffect' }] },
  ],
} as const satisfies SkinData;
