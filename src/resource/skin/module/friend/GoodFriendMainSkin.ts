import type { SkinData } from '#engine';
import { FamilyBtnRenderSkin, pagedPopup } from '#skin/common/frame/pagedPopup';

/** The friends' popup: one page at a time above the buttons. */
export const GoodFriendMainSkin = {
  w: 547,
  h: 847,
  kids: [{ is: 'PopupBackPlaneView', id: 'bgView', title: 'gz_title_gz_png', w: 547, h: 847 }, ...pagedPopup(520, 'GoodMainRender', 18)],
} as const satisfies SkinData;

export const GoodMainRenderSkin = FamilyBtnRenderSkin;
