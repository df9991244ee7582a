import { FunctionVO } from '#pub';
import type { NpcRow } from '#scene/unit/rows';
import { DirUtil, type Spot } from '#scene/move/DirUtil';
import { MoveUtil } from '#scene/move/MoveUtil';
// The merchant's column over his head reacts when he is selected.
import '#scene/head/NpcVisit';
import { Npc } from '#scene/unit/Npc';
import { map, myPlayer } from '#scene/world';

const NEAR = 70;
/** An NPC with this value in its record speaks when it is selected. */
const TALKS = '1';

/** Puts the wandering merchant on the map, or moves him there. */
export function placeMerchant(onlyId: number, row: NpcRow, at: Spot): void {
  let unit = map.units.getRole(onlyId);
  if (!unit) {
    const { id, name, res } = row;
    unit = Npc.create({ name, extra: TALKS, basicInfo: { id, onlyId }, avatarInfo: { bodyResId: res } }, row);
    map.units.addMapObj(unit);
  }
  unit.setBornPoint(at);
}

/** Walks the hero to the merchant and selects the merchant there. */
export function visitMerchant(onlyId: number, at: Spot): void {
  if (!myPlayer || myPlayer.isDead) return;
  const talk = (): void => void (map.units.getRole(onlyId) && (map.touch.touchUnitId = onlyId));
  map.touch.touchUnitId = 0;
  map.touch.resetOpTime();
  if (DirUtil.getDistance(myPlayer, at) <= NEAR + 1) talk();
  else
    myPlayer.search(
      MoveUtil.getTargetAroundPoint(myPlayer, at, NEAR) ?? at,
      new FunctionVO(talk, null),
      true,
    );
}
