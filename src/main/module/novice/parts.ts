import type { Container } from '#engine';
import { DbCreateItem, type DbOptions } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { commonNum } from '#core/tables/config';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';

/** Where the bottom bar leads to the hero. */
export const ROLE_TAB = 'zev.MainBottomView:tabBtn:TabItem1';
export const GODDESS_BOX = 'zev.MainBottomView:boxGod';

/** The large figure of a goddess in a place of a screen. */
export class Portrait {
  private figure: DbCreateItem | null = null;

  constructor(private readonly place: Container) {}

  show(key: string | undefined, options: DbOptions = {}): void {
    this.clear();
    if (key) this.figure = this.place.addChild(DbCreateItem.get(key, { notSupportUseImg: true, ...options }));
  }
  playAttack(): void {
    this.figure?.playAttack();
  }
  clear(): void {
    this.figure?.removeSelf();
    this.figure?.dispose();
    this.figure = null;
  }
}

/** How the names of pictures call the three first goddesses. */
export const SHORT_NAMES = { flame: 'lzns', frost: 'bsns', storm: 'wd' } as const;
const BY_ID: Readonly<Record<number, string>> = {
  1: SHORT_NAMES.flame,
  6: SHORT_NAMES.flame,
  9: SHORT_NAMES.storm,
};
export const shortNameOf = (goddessId: number): string => BY_ID[goddessId] ?? SHORT_NAMES.frost;
export const namePicture = (shortName: string): string => `xsyd_xzzy_txt_mz_${shortName}_png`;

export const pictureOf = (stem: string | undefined): string | null => (stem ? `${stem}_png` : null);

const GIFT_WING = 2009;
export const giftWingId = (): number => commonNum(GIFT_WING);

/** The gift wing alone, without who wears it. */
export function showGiftWing(place: Container): void {
  const look = ResNameUtil.getShowAvatarInfo({ wingId: giftWingId() } as never, false);
  uiAvatarMgr.show({ ...look, bodyResId: 0, weaponResId: 0 }, place, false, userModel.sex);
}
