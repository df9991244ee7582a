/*
 * Fills the surroundings of the hero with test players that exist on the map of this client.
 * `addRobots` picks one kind of look for the whole call, then creates each robot, places it near
 * the hero and adds it to the map.
 */
import { MathUtil } from '#core/util/MathUtil';
import { lanTxt } from '#pub';
import { MoveUtil } from '#scene/move/MoveUtil';
import { OnlyID } from '#scene/unit/OnlyID';
import { Player } from '#scene/unit/Player';
import { RoleType } from '#scene/unit/RoleInfo';
import { map, myPlayer } from '#scene/world';

export interface RobotLook {
  readonly titleId: number;
  readonly sex: number;
  readonly bodyId: number;
  readonly weaponId: number;
  readonly wingId: number;
}
/** The looks of test robots: kind 1 for a city, kind 3 for a war. */
const LOOKS: Readonly<Record<number, readonly RobotLook[]>> = {
  1: [
    { titleId: 0, sex: 0, bodyId: 1, weaponId: 2001, wingId: 0 },
    { titleId: 0, sex: 1, bodyId: 2, weaponId: 2002, wingId: 3001 },
  ],
  3: [
    { titleId: 0, sex: 0, bodyId: 3, weaponId: 2003, wingId: 3002 },
    { titleId: 0, sex: 1, bodyId: 4, weaponId: 2004, wingId: 3003 },
  ],
};
/**
 * Each kind needs an entry in `LOOKS`; without one, nothing is added.
 */
const KINDS = [1, 3] as const;
const LIFE = 1000;
const AROUND = { near: 80, far: 260 };

/** Puts robots around the hero. */
export function addRobots(count: number): void {
  const looks = LOOKS[KINDS[MathUtil.random(0, 1)]!];
  // Written as a negation so that NaN is turned away too, along with zero and negative counts.
  if (!(count > 0) || !looks?.length || !myPlayer) return;
  for (let i = 0; i < count; i++) {
    // Looks are dealt in turn: five robots with two looks get 0, 1, 0, 1, 0.
    const { titleId, sex, bodyId, weaponId, wingId } = looks[i % looks.length]!;
    const onlyId = OnlyID.getOnlyID();
    const robot = Player.create(
      {
        name: lanTxt.k_905,
        sex,
        basicInfo: { id: onlyId, onlyId, titleid: titleId, hp: LIFE, maxhp: LIFE },
        avatarInfo: { bodyResId: bodyId, weaponResId: weaponId, wingResId: wingId },
      },
      RoleType.robot,
    );
    const distance = MathUtil.random(AROUND.near, AROUND.far);
    // If no point is found at that distance, the robot stands where the hero is. Its place is set
    // before the map takes it in.
    robot.setBornPoint(MoveUtil.getTargetAroundPoint(robot, myPlayer, distance) ?? myPlayer);
    map.units.addMapObj(robot);
  }
}
