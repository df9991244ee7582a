/*
 * Supplies the mode tabs and a bar's two stretchable pictures as ready pieces for skins to
 * include.
 */
import { segments } from '#skin/common/controls/tabs/segments';

/** The two modes. */
export const modeTabs = { is: 'TabBar', id: 'tabBtn', kids: segments('单体模式', '群体模式') } as const;

export const bar = {
  ground: { is: 'image', src: 'ghrw_bar_ac_png', grid: [3, 2, 25, 20] },
  fill: { is: 'image', src: 'ghrw_bar_z_png', grid: [5, 6, 17, 5] },
} as const;
