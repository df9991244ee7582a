import { well } from '#skin/common/pieces';

/** The name of a goddess over two lines about her; 148 high. */
export const aboutGoddess = (y: number) =>
  [
    { ...well, cx: 0, y, w: 520, h: 148 },
    { is: 'image', id: 'img_name', cx: 0, y: y + 8, touch: false },
    { is: 'image', id: 'imgTro1', cx: 0, y: y + 62, scale: 0.8, touch: false },
    { is: 'image', id: 'imgTro2', cx: 0, y: y + 100, scale: 0.8, touch: false },
  ] as const;
