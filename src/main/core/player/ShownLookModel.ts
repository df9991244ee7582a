import { netSender, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '../BaseModel.ts';
import { LOOK_CHANGED } from '../events.ts';
import type { ShowStand } from './looks.ts';

/** Where a look comes from. */
export const LookKind = { suit: 1, equipment: 2, fashion: 3 } as const;
export const LookPart = { weapon: 0, body: 1 } as const;

/** The weapon and the body that the player has chosen to be seen with. */
export class ShownLookModel extends BaseModel {
  showStand: ShowStand = {};

  n_11455({ clothInfo, weaponInfo }: Msg<11455>): void {
    this.showStand = { clothInfo, weaponInfo };
    observer.post(LOOK_CHANGED);
  }

  /** The ids that are shown of one kind; 0 where a part shows another kind, or nothing. */
  getWearShowInfoByType(kind: number): { weaponId: number; bodyId: number } {
    const idOf = (worn: ShowStand['clothInfo']): number => (worn?.[0] === kind ? (worn[1] ?? 0) : 0);
    return { weaponId: idOf(this.showStand.weaponInfo), bodyId: idOf(this.showStand.clothInfo) };
  }

  isShown(part: number, kind: number, id: number): boolean {
    const { weaponId, bodyId } = this.getWearShowInfoByType(kind);
    return id === (part === LookPart.body ? bodyId : weaponId);
  }

  /** Takes the piece off if it is shown, and otherwise puts it on. */
  toggle(part: number, kind: number, id: number): void {
    netSender.c_11454(part, this.isShown(part, kind, id) ? 0 : 1, kind, id);
  }
}

export const shownLookModel = new ShownLookModel();
