import { well } from '../pieces.ts';

const tab = { is: 'TabBtn', skin: 'TabBtn6Skin', w: 150, h: 44, y: 0 } as const;

/** The frame of a `WearPopup` of 560 by 800, and its well for rows 500 wide. */
export const wearFrame = (title: string, y: number, h: number) =>
  [
    { is: 'PopupBackPlaneView', id: 'panelBg', title, w: 560, h: 800 },
    { ...well, x: 22, y, w: 516, h },
  ] as const;

/**
 * What a `WearPopup` of 560 by 800 begins with: frame, the two tabs, and a well from y 136 to 770 for rows 500 wide.
 */
export const wearPopup = (title: string, worn: string, spare: string) =>
  [
    ...wearFrame(title, 136, 634),
    { is: 'group', id: 'group_stackView', x: 22, y: 136, w: 516, h: 634, through: true },
    {
      is: 'TabBar',
      id: 'tabBtn',
      x: 26,
      y: 86,
      w: 304,
      h: 44,
      kids: [
        { ...tab, label: worn, tag: 0, x: 0 },
        { ...tab, label: spare, tag: 1, x: 154 },
      ],
    },
    { is: 'image', src: 'click_area_close01_png', cx: 0, y: 812, touch: false },
  ] as const;
