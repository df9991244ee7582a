import type { SkinData } from '#engine';

const tab = { is: 'TabBtn', skin: 'TabBtn5Skin', w: 102, h: 100 } as const;

/** Pages above a bar of tabs. */
export const AchieveSkin = {
  w: 640,
  h: 1143,
  kids: [
    { is: 'group', id: 'stackView', left: 0, right: 0, top: 0, bottom: 115, through: true },
    { is: 'image', id: 'bottomBg', src: 'common_101_png', left: 0, right: 0, bottom: 0, touch: false },
    {
      is: 'BottomBar',
      id: 'tabBtn',
      right: 5,
      bottom: 6,
      h: 100,
      kids: [
        { ...tab, label: '图  鉴', tag: 0, moduleId: 76, x: 0 },
        { ...tab, label: '圣  物', tag: 1, moduleId: 12, x: 102 },
        { ...tab, label: '战  宠', tag: 2, moduleId: 170, x: 204 },
        { ...tab, label: '法  阵', tag: 3, moduleId: 90, x: 306 },
      ],
    },
  ],
} as const satisfies SkinData;
