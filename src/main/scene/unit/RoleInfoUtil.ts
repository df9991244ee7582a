import { ResNameUtil } from '#core/items/ResNameUtil';
import type { PlayerLook } from '#core/player/looks';
import type { BlueInfo } from '#core/player/UserModel';
import { type FamilyInfo, type RoleInfo, RoleType } from './RoleInfo.ts';

/** What the server says of a player whom others see. */
export interface PlayerBaseInfo extends PlayerLook {
  playerId?: number;
  name?: string;
  sex?: number;
  level?: number;
  head?: number;
  headFrame?: number;
  titleId?: number | string;
  fabaoId?: number;
  peerage?: number;
  family?: FamilyInfo | null;
  blueInfo?: BlueInfo | null;
  /** Side and rank in the battle of two camps. */
  campId?: number;
  junJieLvl?: number;
}

/** Turns what the server says into the records of units. */
export class RoleInfoUtil {
  /** Writes another player's name, look and badges into a unit's record. */
  static transBaseData(record: RoleInfo, info: PlayerBaseInfo): RoleInfo {
    const { playerId, name, sex, level, head, headFrame, titleId, fabaoId, peerage } = info;
    const { family, blueInfo, campId, junJieLvl } = info;
    const known = <T extends object>(values: T): Partial<T> =>
      Object.fromEntries(
        Object.entries(values).filter(([, value]) => value !== undefined && value !== null),
      ) as Partial<T>;
    Object.assign(record, known({ name, sex, head, headFrame }));
    record.roleType = record.isMain ? RoleType.hero : RoleType.player;
    Object.assign(
      record.basicInfo,
      known({ id: playerId, level, titleid: titleId, fabaoId, peerage }),
      known({ familyInfo: family, blueinfo: blueInfo, campId, JunJieLvl: junJieLvl }),
    );
    ResNameUtil.transPlayerFeature(record.avatarInfo, info);
    return record;
  }

  /** A companion's name says whose it is. */
  static getGodPetName(_hostId: number | null, name: string, ownerName = ''): string {
    return ownerName ? `${ownerName}·${name}` : name;
  }
}
