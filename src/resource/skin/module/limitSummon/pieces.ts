import { onPicture, value } from '#skin/common/pieces';
import { round, side } from '#skin/module/goddess/parts';

/** The height of a page that the frame's head covers. */
export const HEAD = 92;
export const pageSize = { w: 640, h: 902 } as const;

const still = { is: 'image', touch: false } as const;

/** What `WishGoddess` fills: the goddess of a wish, with her names at the left and her skills below them. */
export const wishGoddess = [
  {
    is: 'group',
    id: 'grpMask',
    x: 0,
    w: 640,
    top: HEAD,
    bottom: 310,
    touch: false,
    touchKids: false,
    kids: [{ is: 'group', id: 'group_god', x: 330, y: 290, scale: 0.7, touch: false, touchKids: false }],
  },
  { ...still, id: 'imgQuality', x: 16, y: HEAD + 8 },
  { ...still, id: 'imgTitle', x: 16, y: HEAD + 48, w: 220, h: 30 },
  { ...still, id: 'imgName', x: 16, y: HEAD + 80, w: 220, h: 48 },
  { ...still, id: 'imgHead', x: 16, y: HEAD + 138, w: 76, h: 76 },
  { ...still, id: 'imgType', x: 72, y: HEAD + 188, w: 32, h: 32 },
  { ...still, id: 'imgTalent', x: 112, y: HEAD + 146, w: 60, h: 60 },
  { is: 'image', id: 'imgSkill', x: 16, y: HEAD + 228, w: 76, h: 76 },
  { ...onPicture, id: 'lblSkill', x: 100, y: HEAD + 254 },
  { ...side, id: 'btnPreview', skin: round('js_btn_yl_png'), label: '大招预览', y: HEAD + 104 },
  { ...side, id: 'btnRule', skin: round('gh_ghhd_btn_bz_png'), label: '规则', y: HEAD + 8 },
] as const;

const strip = { is: 'rect', color: 0x0f0a24, alpha: 0.7, left: 0, right: 0, h: 32 } as const;

/** The time that is left, on a strip over the picture. */
export const time = (y: number) =>
  [
    { ...strip, y, touch: false },
    {
      is: 'group',
      cx: 0,
      y: y + 6,
      layout: 'row',
      gap: 4,
      touch: false,
      touchKids: false,
      kids: [
        { ...onPicture, text: '剩余时间：' },
        { ...onPicture, id: 'lblTime' },
      ],
    },
  ] as const;

/** A strip for the time that is left, whose text has its own caption. */
export const timePlate = {
  is: 'group',
  left: 12,
  right: 12,
  h: 32,
  touch: false,
  touchKids: false,
  kids: [
    { ...strip, y: 0 },
    { ...value, id: 'lblTime', cx: 0, y: 6 },
  ],
} as const;
