import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { redMgr } from '#core/red/RedMgr';
import { LITTLE_TIP_ADD, LITTLE_TIP_REMOVE } from '#module/main/events';
import { bigRGiftModel, type HelpGift } from '#module/sharedGift/BigRGiftModel';
import { SHARED_GIFT_GONE, SHARED_GIFTS_CHANGED } from '#module/sharedGift/events';
import { GUILD_JOINED, GUILD_LEFT } from './events.ts';
import { familyModel } from './FamilyModel.ts';
import { GuildRed } from './tables.ts';

/** The kind of the small tip on the main screen that announces a shared gift. */
export const HELP_GIFT_TIP = 25;

const triggers = [SHARED_GIFT_GONE, SHARED_GIFTS_CHANGED, GUILD_LEFT, GUILD_JOINED];

/** Red dot and small tip for gifts that members share with the guild. */
export class FamilyAddFunctionModel extends BaseModel {
  constructor() {
    super();
    for (const event of triggers) observer.on(event, this.showTip, this);
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(GuildRed.helpGifts, triggers, () => this.getHuZhuRed());
  }

  /** Whether this gift, or any, can be claimed. */
  getHuZhuRed(gift?: HelpGift): boolean {
    if (!familyModel.familyInfo) return false;
    const gifts = gift ? [gift] : familyModel.house.getHelpGifts();
    return gifts.some(({ type, info }) => bigRGiftModel.checkCanGet(type, info));
  }
  checkIsSameFamily(playerId: number): boolean {
    return !!playerId && familyModel.famMemberInfo.some(({ id }) => id === playerId);
  }

  private showTip(): void {
    observer.post(this.getHuZhuRed() ? LITTLE_TIP_ADD : LITTLE_TIP_REMOVE, HELP_GIFT_TIP);
  }
}

export const familyAddFunctionModel = new FamilyAddFunctionModel();
