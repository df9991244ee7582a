import { COLOR } from '#skin/common/colors';
import { onPicture, whole } from '#skin/common/pieces';

/** The size of a page of the hub, on the short phone. */
export const page = { w: 640, h: 847 } as const;
/** A painted ground for the right side of a page. */
export const bench = { is: 'image', src: 'hc_bg_bench_jpg', x: 236, w: 392, bottom: 6, touch: false } as const;
export const chosenFrame = { is: 'image', id: 'img_select', src: 'ns_panel_xz_png', x: -4, y: -5, w: 98, h: 98, touch: false } as const;
export const dot = { is: 'image', src: 'icn_yd_png', w: 20, h: 20, touch: false } as const;
export const note = { is: 'label', size: 20, color: COLOR.quiet, align: 'center', lineSpacing: 8, cx: 0, cy: 0 } as const;
export const composeButton = { is: 'ScaleButton', id: 'btn_compose', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '合 成' } as const;

/** The ground of a button in a row of choices, and that of the chosen one. */
export const choice = [
  { is: 'image', src: 'ns_btn_yqb02_png', ...whole, grid: [20, 16, 110, 18] },
  { is: 'image', id: 'img_select', src: 'ns_btn_yqb01_png', ...whole, grid: [20, 16, 110, 18] },
] as const;

/** A material with its name and its counts below it, by the names of its parts. */
export const materialCell = <const Ids extends readonly [string, string, string, string, string, string]>(...ids: Ids) =>
  ({
    w: 116,
    h: 142,
    touchKids: false,
    kids: [
      { is: 'image', id: ids[0] as Ids[0], src: 'color_2_png', x: 13, y: 0, w: 90, h: 90 },
      { is: 'image', id: ids[1] as Ids[1], cx: 0, cy: -27 },
      { is: 'image', id: ids[2] as Ids[2], x: 13, y: 0 },
      { ...onPicture, id: ids[3] as Ids[3], size: 18, bold: true, cx: 0, y: 92 },
      { is: 'group', id: ids[4] as Ids[4], x: 0, y: 116, w: 116, h: 26, kids: [{ ...onPicture, id: ids[5] as Ids[5], size: 18, cx: 0, cy: 0 }] },
    ],
  }) as const;
