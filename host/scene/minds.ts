import { clock } from '../world/clock.ts';
import type { Fighter } from './Fighter.ts';
import { distance } from './Ground.ts';
import type { SharedScene } from './SharedScene.ts';

/** Fighters can hit a target up to this distance, in pixels. */
const REACH = 290;
/** Before a fighter strikes, he walks up to a place at this distance from his target, in pixels. */
const RING = [120, 210] as const;
/** A monster that chases players sees them up to this distance, in pixels. */
const SIGHT = 520;
const STROLL = [80, 420] as const;
/** Milliseconds from one stroll to the next, on average. */
const REST = 4000;

const gapOf = (a: Fighter, b: Fighter): number => distance(a.place, b.place);

/** What a fighter does in one step of its scene. */
export function think(scene: SharedScene, fighter: Fighter): void {
  const { combat } = scene;
  if (scene.isOver || fighter.entry?.temper === 'peaceful') return;
  if (fighter.isDead) {
    const rises = fighter.player ? fighter.wantsToRise : !fighter.entry;
    if (rises && clock.now >= combat.revivalTime(fighter)) combat.revive(fighter);
    return;
  }
  if (clock.now < fighter.standsStillUntil) return;
  if (!fighter.player) combat.aim(fighter, choose(scene, fighter));
  const { target, isWalking } = fighter;
  if (target && !isWalking && combat.canHit(fighter, target) && gapOf(fighter, target) <= REACH) {
    combat.attack(fighter, target);
    return;
  }
  // A player's own client brings the hero to its target.
  if (fighter.player) combat.setAttacking(fighter, false);
  else if (isWalking) return;
  else if (target) approach(scene, fighter, target);
  else if (!fighter.entry) stroll(scene, fighter);
}

/**
 * The present target, else the nearest enemy; for a vengeful monster whoever has hurt it most. Robots don't attack
 * players, unless these are of another camp.
 */
function choose(scene: SharedScene, fighter: Fighter): Fighter | undefined {
  const { entry, target, camp } = fighter;
  const sight = entry ? (entry.temper === 'chases' ? SIGHT : REACH) : Infinity;
  const isOpen = (other: Fighter): boolean =>
    scene.combat.canHit(fighter, other) && gapOf(fighter, other) <= sight;
  const worst = entry?.isVengeful
    ? fighter.ranks.map(({ id }) => scene.get(id)).find((one) => one && isOpen(one))
    : undefined;
  if (worst) return worst;
  if (target && isOpen(target)) return target;
  const enemies = scene.all.filter(
    (other) => (entry || other.entry || (camp && other.camp)) && isOpen(other),
  );
  return enemies.sort((a, b) => gapOf(fighter, a) - gapOf(fighter, b))[0];
}

function approach(scene: SharedScene, fighter: Fighter, { place }: Fighter): void {
  const { ground } = scene;
  const others = scene.all.filter((other) => other !== fighter).map(({ goal }) => goal);
  const way = ground.way(fighter.place, ground.placeNear(place, RING, place, others) ?? place);
  if (way.length) scene.walk(fighter, way);
}

function stroll(scene: SharedScene, robot: Fighter): void {
  if (clock.now < robot.readyAt) return;
  robot.readyAt = clock.now + REST * (0.5 + Math.random());
  const goal = scene.ground.placeNear(robot.place, STROLL);
  if (goal) scene.walk(robot, [goal]);
}
