import { caption, onPicture } from '#skin/common/pieces';

// Parts of the panels of all festivals. The frame's head covers the upper 90 pixels of a panel, the tabs its lower 120.

/** The two pictures behind a panel. */
export const grounds = (top: string, body: string) =>
  [
    { is: 'image', src: body, left: 0, right: 0, top: 255, bottom: 0, touch: false },
    { is: 'image', id: 'imgBanner', src: top, w: 640, h: 255, touch: false },
  ] as const;
export type Grounds = readonly [top: string, body: string];

/** The height that the tabs cover. Some halls, such as that of the first snow, end their panels above the tabs. */
export const UNDER_TABS = 126;
export const FREE = 8;

/** The strip at the foot of the upper picture, a description on it, and the time that is left at its right end. */
export const strip = { is: 'image', src: 'ldj_bg_txt_png', grid: [40, 4, 84, 35], y: 215, w: 640, h: 40, touch: false } as const;
export const stripWords = { ...onPicture, id: 'lblDes', text: '', x: 14, y: 224, w: 360, h: 24, size: 18 } as const;
export const stripTime = { ...onPicture, id: 'lblTime', text: '活动剩余时间', right: 16, y: 224, size: 18 } as const;
export const described = [strip, stripWords, stripTime] as const;

/** The words on the strip of shops, where the parts have other names. */
export const shopWords = { ...stripWords, id: 'lbl_des', text: '心愿道具每期召唤均可使用' } as const;
export const shopTime = { ...stripTime, id: 'lblLimitTime' } as const;
export const shopStrip = [strip, shopWords, shopTime] as const;

/** A sunken frame with a title in the middle of its upper edge. */
export const framed = (ground: string, title: string) =>
  [
    { is: 'image', src: ground, grid: [24, 24, 52, 52], left: 0, right: 0, top: 0, bottom: 0 },
    { is: 'image', src: title, cx: 0, y: 8, h: 32, touch: false },
  ] as const;

export const wordsLine = { ...caption, size: 22, wrap: true, align: 'center' } as const;

/** The rows of a panel, between the strip and the tabs. The list's id can be changed. */
export const rowsBelow = <const L extends object>(list: L, bottom: number = UNDER_TABS, w = 618) =>
  ({ is: 'scroller', id: 'scroller', cx: 0, w, top: 266, bottom, horizontal: 'off', kids: [{ is: 'list', id: 'list', ...list }] }) as const;

/** A panel with a list below its upper picture. */
export const listPanel = <const H extends readonly object[], const L extends object>(pictures: Grounds, header: H, list: L, bottom?: number, w?: number) =>
  ({ w: 640, h: 1022, kids: [...grounds(...pictures), ...header, rowsBelow(list, bottom, w)] }) as const;
