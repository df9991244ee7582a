/*
 * Holds the text style, reward list and claimed stamp that the recharge skins share.
 */
import { onPicture } from '#skin/common/pieces';

export const line = { ...onPicture, size: 20 } as const;
export const cells = { is: 'list', layout: 'row', gap: 10, rowClass: 'GridTipsItemView' } as const;
export const stamp = { is: 'image', id: 'imgHas', src: 'bq_ylq_02_png', touch: false, visible: false } as const;
