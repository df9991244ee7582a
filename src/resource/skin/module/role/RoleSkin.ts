import type { SkinData } from '#engine';

const tab = { is: 'TabBtn', skin: 'TabBtn5Skin', w: 102, h: 100 } as const;

/** The pages of the character above a bar of tabs. */
export const RoleSkin = {
  w: 640,
  h: 1143,
  kids: [
    { is: 'group', id: 'stackView', left: 0, right: 0, top: 0, bottom: 115, through: true },
    { is: 'image', id: 'bottomBg', src: 'common_101_png', left: 0, right: 0, bottom: 0, touch: false },
    {
      is: 'BottomBar',
      id: 'tabBtn',
      // Beside the goddess of the main screen's bar, who stands above it.
      right: 92,
      bottom: 16,
      h: 100,
      kids: [
        { ...tab, label: '装  备', tag: 0, moduleId: 1, x: 0 },
        { ...tab, label: '爵  位', tag: 1, moduleId: 16, x: 102 },
        { ...tab, label: '职业进阶', tag: 2, moduleId: 7, x: 204 },
        { ...tab, label: '属  性', tag: 3, moduleId: 804, x: 306 },
      ],
    },
  ],
} as const satisfies SkinData;
