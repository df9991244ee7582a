import { config, tableOf } from '../tables/config.ts';
import { LookKind, shownLookModel } from './ShownLookModel.ts';

/** What a figure wears, each as a pair [kind, id]: 1 a suit, 2 a piece of equipment, 3 a fashion, 0 nothing. */
export interface ShowStand {
  clothInfo?: readonly number[] | null;
  weaponInfo?: readonly number[] | null;
}
/** The part of a player's record that says how he looks. */
export interface PlayerLook {
  showStand?: ShowStand | null;
  /** Row of the wing tables. */
  wingId?: number;
}
/** The resources of a figure; 0 for none. */
export interface Look {
  bodyResId: number;
  weaponResId: number;
  wingResId: number;
}

/** Everybody's plain clothes and weapon. Screens show larger figures than the map. */
const plain = { clothId: 1, weaponId: 2001, showClothId: 10001, showWeaponId: 12001 };

const numberIn = (table: string, id: number | undefined, column: string): number =>
  Number(tableOf(table)?.get(id)?.[column]) || 0;

/** Works out which resources show a player. */
class Looks {
  ownStand = (): ShowStand | null => shownLookModel.showStand;
  /** Set by the wings' model. */
  ownWingId: () => number = () => 0;

  of(info: PlayerLook | null | undefined, mine: boolean, inInterface: boolean): Look {
    const stand = info?.showStand ?? (mine ? this.ownStand() : null);
    const wingId = mine ? this.ownWingId() : info?.wingId;
    return { ...this.bodyAndWeapon(stand, inInterface), wingResId: this.wing(wingId, inInterface) };
  }

  bodyAndWeapon(
    stand: ShowStand | null | undefined,
    inInterface: boolean,
  ): { bodyResId: number; weaponResId: number } {
    return {
      bodyResId:
        this.resource(stand?.clothInfo, inInterface, 1) || (inInterface ? plain.showClothId : plain.clothId),
      weaponResId:
        this.resource(stand?.weaponInfo, inInterface, 0) ||
        (inInterface ? plain.showWeaponId : plain.weaponId),
    };
  }

  /** `part` is the place in the columns of suits, which hold weapon and body. */
  private resource(worn: readonly number[] | null | undefined, inInterface: boolean, part: 0 | 1): number {
    const [kind, id] = worn ?? [];
    if (kind === LookKind.suit) {
      const both = tableOf('equipcoordinates')?.get(id)?.[inInterface ? 'showui' : 'res'];
      return Number(String(both ?? '').split(',')[part]) || 0;
    }
    if (kind === LookKind.equipment) return config.equip?.get(id)?.[inInterface ? 'showRes' : 'res'] ?? 0;
    return kind === LookKind.fashion ? numberIn('fashion', id, inInterface ? 'showRes' : 'res') : 0;
  }

  wing(id: number | undefined, inInterface: boolean): number {
    const column = inInterface ? 'showRes' : 'res';
    return numberIn(tableOf('wing')?.get(id) ? 'wing' : 'wingUp', id, column);
  }
}

export const looks = new Looks();
