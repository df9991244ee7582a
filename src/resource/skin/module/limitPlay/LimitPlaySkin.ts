/*
 * Shows the plays as a column that scrolls vertically, with a centred notice in lblNone for an
 * empty list. The scroller is tied to top and bottom, so a taller page shows more rows, and its
 * width of 608 equals that of a row.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { hubSize } from '#skin/common/hub';
import { onPicture, whole } from '#skin/common/pieces';

/** The limited plays, one below the other. */
export const LimitPlaySkin = {
  ...hubSize,
  kids: [
    { is: 'image', src: 'xswf_bg_jpg', ...whole },
    {
      is: 'scroller',
      x: 16,
      w: 608,
      top: 138,
      bottom: 10,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstPlay', layout: 'column', gap: 10, rowClass: 'LimitPlayRender' }],
    },
    { ...onPicture, id: 'lblNone', text: '暂时没有限时玩法', cx: 0, cy: 0, size: 24 },
  ],
} as const satisfies SkinData;

/**
 * The picture is inset by 4 px and the frame is drawn after it, so the frame hides its edges. A
 * name wider than 136 px runs into imgRunning, since it starts at 24 and the badge at 160. The
 * time and the button both end 20 px from the right edge.
 */
export const LimitPlayRenderSkin = {
  w: 608,
  h: 168,
  kids: [
    { is: 'image', id: 'imgBg', src: 'xswf_bg_1_jpg', x: 4, y: 4, w: 600, h: 160 },
    { is: 'image', src: 'xswf_dk_png', grid: [24, 24, 40, 40], ...whole },
    { ...onPicture, id: 'lblName', x: 24, y: 16, size: 28, bold: true, color: COLOR.caption, stroke: 3 },
    { is: 'RichTextField', id: 'lblDesc', x: 24, y: 56, w: 400, size: 18, lineSpacing: 0, color: COLOR.text, stroke: 2, strokeColor: COLOR.ink },
    { is: 'image', id: 'imgRunning', src: 'xswf_bq_jxz_png', x: 160, y: 18, w: 86, h: 28 },
    { ...onPicture, id: 'lblTime', right: 20, y: 24, size: 18 },
    { is: 'ScaleButton', id: 'btnGo', skin: 'Button3Skin', label: '前往', x: 456, y: 92, w: 132, h: 54 },
  ],
} as const satisfies SkinData;
