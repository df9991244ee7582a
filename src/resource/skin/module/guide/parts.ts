/*
 * Supplies the goal row contents and the two-column goal list that the growth page and the weapon
 * page share.
 */
import { value, whole } from '#skin/common/pieces';

/**
 * Both buttons and the imgGet stamp share one spot, centred near x 235 (178 + 57.5, and 153 + 82).
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', x: 178, y: 86, w: 115, h: 45 } as const;

/** The parts that both rows of a growth goal have. */
export const goalParts = [
  { ...value, id: 'lblDes', x: 10, y: 10, w: 286, h: 52, align: 'center', valign: 'middle', lineSpacing: 4, wrap: true },
  {
    is: 'group',
    id: 'grpIcon',
    x: 14,
    y: 70,
    w: 150,
    h: 72,
    kids: [{ is: 'list', id: 'list', layout: 'row', gap: -2, scale: 0.85, rowClass: 'GridTipsItemView' }],
  },
  { ...button, id: 'btnGoto', label: '前往' },
  { ...button, id: 'btnGet', label: '领奖' },
  { is: 'image', id: 'imgGet', src: 'icn_ylq02_png', cx: 82, cy: 26 },
] as const;

/**
 * Fills its parent, which must be 616 wide for two rows of 306 and the gap of 4.
 */
export const goalList = <const R extends 'NewExperienceRender' | 'ExperienceRender'>(rowClass: R) =>
  ({
    is: 'scroller',
    id: 'scrol',
    ...whole,
    horizontal: 'off',
    kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 2, gap: [4, 6], rowClass }],
  }) as const;
