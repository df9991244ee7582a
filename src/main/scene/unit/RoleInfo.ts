import type { PropDict } from '#core/player/props';
import type { BlueInfo } from '#core/player/UserModel';

/** What a unit is to the rest of the game. */
export const RoleType = {
  hero: 1,
  player: 2,
  monster: 3,
  boss: 4,
  goddess: 6,
  pet: 8,
  /** Collectables, statues and flags: nobody fights them. */
  thing: 9,
  robot: 10,
  /** Marks the place of a boss. */
  marker: 12,
} as const;

/** A guild, and the post that somebody has in it. */
export interface FamilyInfo {
  id?: number;
  name: string;
  offer: number;
}

/** Who a unit is, and the badges over its head. */
export interface BasicInfo {
  /** The unit's id on the map. */
  onlyId: number;
  /** Row of its table, or the player's id. */
  id: number;
  hp: number;
  maxhp: number;
  /** The player whom a goddess or pet belongs to. */
  owerId?: number;
  /** A goddess that another player has lent. */
  assist?: boolean;
  titleid?: number | string;
  /** The visible relic. */
  fabaoId?: number;
  peerage?: number;
  familyInfo?: FamilyInfo | null;
  blueinfo?: BlueInfo | null;
  flagNum?: number;
  /** Side in the battle of two camps. */
  campId?: number;
  JunJieLvl?: number;
  /** The guild that owns the unit in the guild war. */
  sgzdFamilyName?: string;
  sgzdFamilyId?: number;
  level?: number;
}

/** Resources of a figure; 0 or nothing for a part that it lacks. */
export interface AvatarInfo {
  bodyResId?: number;
  weaponResId?: number;
  wingResId?: number;
}

/** What callers hand in: a full record, or only what they know. */
export type RoleRecord = Partial<Omit<RoleInfo, 'basicInfo' | 'reset'>> & { basicInfo: Partial<BasicInfo> };

const noBasics = (): BasicInfo => ({ onlyId: 0, id: 0, hp: 0, maxhp: 0 });

/** The data of a unit. Whoever changes it hands it to the unit's `updateInfo` again. */
export class RoleInfo {
  basicInfo: BasicInfo = noBasics();
  avatarInfo: AvatarInfo = {};
  name = '';
  /** 1 for a woman. */
  sex = 0;
  props: PropDict = {};
  /** The hero, and nobody else. */
  isMain = false;
  roleType?: number;
  /** What the server or a table says about a monster's kind in this play. */
  extra?: string;
  /** An action that the unit plays once, at the next update. */
  act?: string;
  dir?: number;
  head?: number;
  headFrame?: number;
  /** Pixels from its feet to its top. */
  avatarHeight = 0;
  /** Called when the unit is removed. */
  destroy?: () => void;

  static createRoleInfo(): RoleInfo {
    return new RoleInfo();
  }

  /** A full record with the same parts, so that later changes to them arrive. */
  static of(record: RoleRecord): RoleInfo {
    if (record instanceof RoleInfo) return record;
    const info = Object.assign(new RoleInfo(), record) as RoleInfo;
    info.basicInfo = Object.assign(record.basicInfo, { ...noBasics(), ...record.basicInfo });
    return info;
  }

  reset(): void {
    Object.assign(this, new RoleInfo(), {
      act: undefined,
      dir: undefined,
      extra: undefined,
      destroy: undefined,
    });
  }
}
