/*
 * Supplies the pieces these skins share: a button built around one picture, an item row and a
 * double-challenge box.
 */
import type { SkinData } from '#engine';
import { buttonStates } from '#skin/common/controls/buttons/parts';

/**
 * The picture gets the button's own size, so it fills it; `const Id` keeps the literal id in the
 * type.
 */
export const pictureButton = <const Id extends string>(id: Id, src: string, w: number, h: number) =>
  ({ is: 'ScaleButton', id, w, h, skin: { kids: [{ is: 'image', src, w, h }], states: buttonStates } satisfies SkinData }) as const;

export const items = { is: 'list', layout: 'row', gap: 18, rowClass: 'GridTipsItemView' } as const;
export const doubleBox = { is: 'checkBox', id: 'checkDouble', label: '双倍挑战', skin: 'CheckBox1Skin' } as const;
