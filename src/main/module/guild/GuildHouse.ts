import { observer } from '#pub';
import type { FamilyBox, FamilyBoxLog, FamilyPacket } from '#protocol/guild';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { bigRGiftModel, type HelpGift } from '#module/sharedGift/BigRGiftModel';
import { GUILD_BOX_GIVEN, GUILD_HOUSE_CHANGED } from './events.ts';

/** The guild's storehouse: boxes that officers hand out, red packets, and gifts that members share. */
export class GuildHouse extends BaseModel {
  boxes: FamilyBox[] = [];
  /** The box that an officer has selected to hand out. */
  selectedBox: FamilyBox | null = null;
  /** The log of boxes that officers have handed out, the newest entry first. */
  boxLogs: FamilyBoxLog[] = [];
  packets: FamilyPacket[] = [];
  /** How many red packets the player may still hand out today. */
  packetsLeft = 0;

  constructor(private readonly guildId: () => number) {
    super();
  }

  /** Gifts that members have shared with this guild. */
  getHelpGifts(): HelpGift[] {
    return bigRGiftModel.getFamilyZhuLiData().filter(({ info }) => info.familyId === this.guildId());
  }
  /** The oldest red packet from which the player can still take a share. */
  getOpenPacket(): FamilyPacket | undefined {
    return this.packets.find(({ left, taken }) => left > 0 && !taken);
  }

  n_3236({ boxes, logs }: Msg<3236>): void {
    this.boxes = boxes ?? [];
    this.boxLogs = logs ?? [];
    this.selectedBox = this.boxes.find(({ id }) => id === this.selectedBox?.id) ?? null;
    observer.post(GUILD_HOUSE_CHANGED);
  }
  n_3238({ boxId }: Msg<3238>): void {
    observer.post(GUILD_BOX_GIVEN, boxId);
  }
  n_3243({ packets, sendsLeft }: Msg<3243>): void {
    this.packets = packets ?? [];
    this.packetsLeft = sendsLeft;
    observer.post(GUILD_HOUSE_CHANGED);
  }
}
