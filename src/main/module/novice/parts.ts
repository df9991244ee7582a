import type { Container } from '#engine';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { commonNum } from '#core/tables/config';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';

/** The path of the bottom bar's tab for the hero. */
export const ROLE_TAB = 'zev.MainBottomView:tabBtn:TabItem1';
export const GODDESS_BOX = 'zev.MainBottomView:boxGod';

const GIFT_WING = 2009;
export const giftWingId = (): number => commonNum(GIFT_WING);

/** Shows the gift wing alone, without a body. */
export function showGiftWing(place: Container): void {
  const look = ResNameUtil.getShowAvatarInfo({ wingId: giftWingId() } as never, false);
  uiAvatarMgr.show({ ...look, bodyResId: 0, weaponResId: 0 }, place, false, userModel.sex);
}
