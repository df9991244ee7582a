import type { SkinData } from '#engine';
import { FamilyBtnRenderSkin, pagedPopup } from '#skin/common/frame/pagedPopup';

/** The popup with the player's friends: a page, and below it the buttons that select it. */
export const GoodFriendMainSkin = {
  w: 547,
  h: 847,
  kids: [{ is: 'PopupBackPlaneView', id: 'bgView', title: 'gz_title_gz_png', w: 547, h: 847 }, ...pagedPopup(520, 'GoodMainRender', 18)],
} as const satisfies SkinData;

export const GoodMainRenderSkin = FamilyBtnRenderSkin;
