/*
 * Builds the figures of a cut-scene and hides whether one is an animation or a character. The unit
 * says what the figure looks like, while the placement says how it first appears. The caller gets
 * one object to move, refresh and destroy; position, scale and opacity are left to that caller,
 * and destroying gives the figure back.
 */
import type { DisplayObject } from '#engine';
import { MovieClip } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { noviceGoddessModel } from '#module/goddess/NoviceGoddessModel';
import { createDouble, heroLook } from '#scene/unit/doubles';
import type { Role } from '#scene/unit/Role';
import type { AvatarInfo } from '#scene/unit/RoleInfo';
import { type LaMuUnit, type Placement, UnitType } from './script.ts';

/** Somebody or something in a cut-scene. */
export interface LaMuFigure {
  readonly display: DisplayObject;
  /** The unit or display that is moved and placed: a unit moves its display itself. */
  readonly body: { x: number; y: number };
  /**
   * Absent for animations, so only characters can cast or be the target of a cast.
   */
  readonly role?: Role;
  refresh(placement: Placement): void;
  destroy(): void;
}

export function createFigure(unit: LaMuUnit, placement: Placement): LaMuFigure {
  const { type, body = 0, sex = 0, weapon, wing } = unit;
  switch (type) {
    case UnitType.clip:
      return animation(String(body), placement);
    case UnitType.skill:
      // The direction is part of the animation's key, which is fixed here: a later placement with
      // another `dir` doesn't turn a skill.
      return animation(ResNameUtil.getSkillActUrl(body, placement.dir), placement);
    case UnitType.hero:
      return character(heroLook(), userModel.sex, placement);
    case UnitType.goddess:
      // Without a goddess of the player's own, the body from the file is shown.
      return character({ bodyResId: noviceGoddessModel.oneOfMyGod?.showRes ?? Number(body) }, sex, placement);
    default:
      return character({ bodyResId: Number(body), weaponResId: weapon, wingResId: wing }, sex, placement);
  }
}

/**
 * The animation starts again only when the loop count changes. A step that repeats the same `loop`
 * lets it run on undisturbed.
 */
function animation(key: string, first: Placement): LaMuFigure {
  let loops = first.loop;
  const clip = MovieClip.get(true).play(key, loops);
  return {
    display: clip,
    body: clip,
    refresh({ loop }) {
      if (loop !== loops) clip.play(key, (loops = loop));
    },
    destroy: () => clip.recoverMc(),
  };
}

/**
 * A placement may leave out `act` or `dir`, and the character then keeps what it has. Direction 0
 * is valid, hence the comparison with undefined.
 */
function character(look: AvatarInfo, sex: number, first: Placement): LaMuFigure {
  const role = createDouble(look, sex, first.unitId);
  const refresh = ({ act, dir }: Placement): void => {
    if (dir !== undefined) role.changeDir(dir);
    if (act) role.changeAct(act);
  };
  refresh(first);
  return {
    display: role.avatar,
    body: role,
    role,
    refresh,
    // The cut-scene turns, scales and fades the avatar itself, so these values are reset before
    // the role is given up.
    destroy() {
      // The figure goes back to the pool.
      Object.assign(role.avatar, { scale: 1, alpha: 1, rotation: 0 });
      role.destroy();
    },
  };
}
