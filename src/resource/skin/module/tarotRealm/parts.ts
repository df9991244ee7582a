const tab = { is: 'TabBtn', skin: 'TabBtn3Skin' } as const;

/** The two modes. */
export const modeTabs = {
  is: 'TabBar',
  id: 'tabBtn',
  kids: [
    { ...tab, tag: 0, label: '单体模式' },
    { ...tab, tag: 1, label: '群体模式', x: 170 },
  ],
} as const;

export const bar = {
  ground: { is: 'image', src: 'ghrw_bar_ac_png', grid: [3, 2, 25, 20] },
  fill: { is: 'image', src: 'ghrw_bar_z_png', grid: [5, 6, 17, 5] },
} as const;
