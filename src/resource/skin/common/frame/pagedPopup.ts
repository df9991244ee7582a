import type { SkinData } from '#engine';

/** A button below the pages of a popup. */
export const FamilyBtnRenderSkin = {
  w: 108,
  h: 102,
  kids: [
    { is: 'image', id: 'img_select', src: 'hc_btn_xzk_png', cx: 0, y: 2, w: 104, h: 98, visible: false },
    { is: 'BtnGetWayRender', id: 'imgIcon', cx: 0, cy: 0 },
    { is: 'image', id: 'imgRed', src: 'icn_yd_png', right: 8, y: 6, w: 20, h: 20, visible: false },
  ],
} as const satisfies SkinData;

/** The parts of a `PagedPopup` that is some 846 high, after its frame: pages of this width, and their buttons. */
export const pagedPopup = <const R extends string>(pageWidth: number, rowClass: R, gap: number) =>
  [
    { is: 'group', id: 'stackView', cx: 0, y: 72, w: pageWidth, h: 656 },
    {
      is: 'scroller',
      id: 'scroller',
      cx: 0,
      y: 724,
      w: pageWidth,
      h: 102,
      horizontal: 'off',
      vertical: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'row', gap, align: 'center', rowClass }],
    },
  ] as const;
