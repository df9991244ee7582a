import type { SkinData } from '#engine';
import { closeButton } from '#skin/common/frames/popups';
import { caption, onPicture, well, whole } from '#skin/common/pieces';

const note = { ...caption, text: '充值可计入累计充值与VIP', size: 18 } as const;
const words = { ...onPicture, id: 'txtDsc', w: 389, h: 195, lineSpacing: 20 } as const;
const price = { ...onPicture, id: 'lblPrice', size: 24, bold: true } as const;

export const ActivityFestivalTequanSkin = {
  w: 600,
  h: 683,
  kids: [
    { is: 'image', id: 'imgBg', src: 'tztq_bg_jpg', ...whole },
    { is: 'image', src: 'tztq_txt_tztq_png', cx: 0, y: 40, touch: false },
    { ...well, x: 76, y: 310, w: 448, h: 170 },
    { ...words, x: 106, y: 334 },
    { ...price, cx: -130, y: 584 },
    { is: 'ScaleButton', id: 'btnGo', skin: 'Button3Skin', label: '', cx: 80, y: 566, w: 154, h: 60 },
    { is: 'image', id: 'btnLabel', src: 'tztq_txt_ljqg_png', cx: 80, y: 582, touch: false },
    { is: 'image', id: 'imgHas', src: 'xslb_bq_ygm_png', cx: 80, y: 560, touch: false, visible: false },
    { ...note, cx: 0, y: 640 },
  ],
} as const satisfies SkinData;

const card = (ground: string) =>
  ({
    w: 600,
    h: 683,
    kids: [
      { is: 'image', src: ground, ...whole },
      { is: 'image', src: 'tztq_txt_tztq_png', cx: 0, y: 40, touch: false },
      { is: 'image', id: 'imgValue', src: 'xrtz_txt_3_png', cx: 0, y: 262, touch: false },
      { ...well, x: 76, y: 310, w: 448, h: 170 },
      { ...words, x: 106, y: 334 },
      { ...price, cx: -130, y: 584 },
      { is: 'ScaleButton', id: 'btnGo', skin: 'Button3Skin', label: '立即抢购', cx: 80, y: 566, w: 154, h: 60 },
      { is: 'image', id: 'imgHas', src: 'xslb_bq_ygm_png', cx: 80, y: 560, touch: false, visible: false },
      { ...note, cx: 0, y: 640 },
      { is: 'ScaleButton', id: 'btnClose', skin: closeButton, right: 20, y: 20, w: 44, h: 44 },
    ],
  }) as const;
export const ActivityChristmasBossTequanSkin = card('xrtz_bg_tztq_png') satisfies SkinData;
export const ActivitySpringFestivalBossTequanSkin = card('nslx_tztq_bg_png') satisfies SkinData;
