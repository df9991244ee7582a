import { onPicture, whole } from '#skin/common/pieces';

/** A heading over a popup without a frame. */
export const heading = <const Src extends string>(src: Src) => ({ is: 'image', src, cx: 0, y: 0, w: 360, h: 64 }) as const;

/** Three cards beside each other, the middle one in front. */
export const threeCards = <const C extends string>(cls: C, y = 90) =>
  ({
    is: 'group',
    cx: 0,
    y,
    h: 470,
    layout: 'row',
    gap: 2,
    halign: 'center',
    valign: 'middle',
    kids: [
      { is: cls, id: 'shop0', scale: 0.8 },
      { is: cls, id: 'shop1' },
      { is: cls, id: 'shop2', scale: 0.8 },
    ],
  }) as const;

/** Two buttons: "放弃" on the left, the confirmation on the right. */
export const choice = <const Id extends string>(id: Id, label: string, y: number) =>
  [
    { is: 'ScaleButton', id: 'btnCancel', skin: 'Button2Skin', label: '放弃', x: 130, y, w: 160, h: 60 },
    { is: 'ScaleButton', id, skin: 'Button1Skin', label, x: 350, y, w: 160, h: 60 },
  ] as const;

/** The text of an empty list. */
export const nothing = (text: string) => ({ ...onPicture, id: 'lblEmpty', text, size: 22, cx: 0 }) as const;

/** The background of a card, with the frame that marks the selected card. */
export const cardGround = [
  { is: 'image', src: 'nsmg_panel_ka_png', w: 237, h: 470 },
  { is: 'image', id: 'img_select', src: 'nsmg_xz_5_png', w: 237, h: 470, touch: false, visible: false },
  { is: 'image', id: 'imgquality', x: 12, y: 14, w: 62, h: 40 },
] as const;

export const cover = { is: 'rect', color: 0x0f0a24, alpha: 0.6, ...whole } as const;
