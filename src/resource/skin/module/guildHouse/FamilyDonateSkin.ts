/*
 * Describes the popup for giving to the guild: its level and building value with a bar on top, and
 * a row of cards to scroll sideways below. The second skin is one card, whose pictures and words
 * are mostly filled in by code.
 */
import type { SkinData } from '#engine';
import { caption, onPicture, value, well } from '#skin/common/pieces';
import { column } from '../guild/pieces.ts';

/**
 * Two cards need 198 + 40 + 198 = 436 and fit the 440 of the scroller; a third is reached by
 * dragging.
 */
export const FamilyDonateSkin = {
  w: 546,
  h: 588,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'jxgn_title_ghjx_png', w: 546, h: 588 },
    { is: 'image', src: 'jxgn_bg_png', x: 16, y: 76, w: 514, h: 484 },
    { ...well, x: 34, y: 104, w: 478, h: 176 },
    { is: 'image', src: 'gh_icn_hz_png', x: 54, y: 126, w: 132, h: 132 },
    { ...caption, text: '公会等级', x: 210, y: 132, size: 24 },
    { ...value, id: 'lblLvl', x: 322, y: 132, size: 24 },
    { ...caption, text: '当前建设值', x: 210, y: 180 },
    { ...value, id: 'lblZJ', x: 322, y: 180 },
    { ...caption, text: '升级所需建设值', x: 210, y: 254, visible: false },
    { is: 'ProgWBar', id: 'expBar', skin: 'ProgressBar5Skin', x: 210, y: 222, w: 270, h: 24 },
    {
      is: 'scroller',
      x: 55,
      y: 310,
      w: 440,
      h: 220,
      vertical: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'row', gap: 40, rowClass: 'FamilyDonateRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * As wide as the card, so centred text stays in its middle at any length that fits.
 */
const gain = { ...onPicture, w: 198, align: 'center', size: 22 } as const;

/**
 * lbl_nuns takes the x and width of the picture beneath it, 132 and 60, to stay centred on it.
 * img_bg has no src here.
 */
export const FamilyDonateRenderSkin = {
  w: 198,
  h: 220,
  kids: [
    { is: 'image', id: 'img_bg', w: 198, h: 220 },
    { is: 'image', src: 'mr_icn_tjd_png', x: 132, y: 6, w: 60, h: 26 },
    { ...onPicture, id: 'lbl_nuns', ...column(132, 60), y: 9, size: 18 },
    { ...onPicture, id: 'lbl_title', cx: 0, y: 40, size: 24, bold: true },
    {
      is: 'group',
      y: 84,
      layout: 'column',
      gap: 8,
      kids: [
        { ...gain, id: 'lbl_rwd0' },
        { ...gain, id: 'lbl_rwd1' },
      ],
    },
    { is: 'ScaleButton', id: 'btn_goto', skin: 'Button6Skin', cx: 0, y: 156, w: 150 },
  ],
} as const satisfies SkinData;
