/*
 * Lays out the popups that sell the challenge privilege of the festival bosses. They share a
 * frame, a banner, a button and the offer block, and each adds its own pictures. The shared pieces
 * leave out what differs, such as the banner's src and the button's label, which are filled in
 * where they are spread.
 */
import type { SkinData } from '#engine';
import { openFrame } from '#skin/common/frame/popups';
import { caption, onPicture, well } from '#skin/common/pieces';

/**
 * Used for the frame and for the skin itself, so the two cannot drift apart.
 */
const SIZE = { w: 600, h: 683 } as const;
const frame = openFrame('挑战特权', SIZE.w, SIZE.h);
const banner = { is: 'image', cx: 0, y: 72, w: 560, h: 250, touch: false } as const;
const button = { is: 'ScaleButton', id: 'btnGo', skin: 'Button3Skin', cx: 80, y: 546, w: 154, h: 60 } as const;

const offer = [
  { ...well, x: 76, y: 350, w: 448, h: 170 },
  { ...onPicture, id: 'txtDsc', x: 106, y: 374, w: 389, h: 195, lineSpacing: 20 },
  { ...onPicture, id: 'lblPrice', size: 24, bold: true, cx: -130, y: 564 },
  { is: 'image', id: 'imgHas', src: 'xslb_bq_ygm_png', cx: 80, y: 540, touch: false, visible: false },
  { ...caption, text: '充值可计入累计充值与VIP', size: 18, cx: 0, y: 620 },
] as const;

/**
 * The button's wording is a picture laid over it, with touch off so that a tap still reaches the
 * button.
 */
export const ActivityFestivalTequanSkin = {
  ...SIZE,
  kids: [
    ...frame,
    { ...banner, id: 'imgBg', src: 'tztq_bg_jpg' },
    ...offer,
    { ...button, label: '' },
    { is: 'image', id: 'btnLabel', src: 'tztq_txt_ljqg_png', cx: 80, y: 562, touch: false },
  ],
} as const satisfies SkinData;

const card = (src: string) =>
  ({
    ...SIZE,
    kids: [
      ...frame,
      { ...banner, src },
      { is: 'image', id: 'imgValue', src: 'xrtz_txt_3_png', cx: -165, y: 180, scale: 1.3, touch: false },
      ...offer,
      { ...button, label: '立即抢购' },
    ],
  }) as const;
export const ActivityChristmasBossTequanSkin = card('xrtz_bg_tztq_png') satisfies SkinData;
export const ActivitySpringFestivalBossTequanSkin = card('nslx_tztq_bg_png') satisfies SkinData;
