import { NO_DUELS, TARGET_IS_SAFE } from '../content/sharedScene.ts';
import type { Player } from '../Player.ts';
import type { Fighter } from '../scene/Fighter.ts';
import type { Spot } from '../scene/Ground.ts';
import { leaveScene, sceneOf } from '../scene/livePlays.ts';
import type { SharedScene } from '../scene/SharedScene.ts';
import type { ServerModule } from '../Server.ts';
import { refuse } from './chat.ts';

declare module '../Server.ts' {
  interface News {
    /** Other goddesses, or another pet, go with the player; his client knows of it. */
    followersChanged(): void;
    /** Others see the player differently now: what he wears, or what stands over his head. */
    lookChanged(): void;
  }
}

/** Does something with the player's hero, if he is in a shared scene. */
function withHero(player: Player, act: (scene: SharedScene, hero: Fighter) => void): void {
  const scene = sceneOf(player);
  const hero = scene?.fighterOf(player);
  if (scene && hero) act(scene, hero);
}

/** Reads the points of a way from the JSON text in the client's message. */
function readWay(text: string): Spot[] {
  const way: unknown = JSON.parse(text);
  return Array.isArray(way) ? way.map(({ x, y }: Spot) => ({ x: Number(x) || 0, y: Number(y) || 0 })) : [];
}

/** The message that says why the hero doesn't attack this player; undefined if he does. */
function whyUntouched(
  { description, ground }: SharedScene,
  hero: Fighter,
  target: Fighter,
): number | undefined {
  if (target.entry || target === hero) return undefined;
  if (description.peaceful || (hero.camp && hero.camp === target.camp)) return NO_DUELS;
  return ground.isSafe(target.place) ? TARGET_IS_SAFE : undefined;
}

export const hears: ServerModule['hears'] = {
  followersChanged: (player) => sceneOf(player)?.changeFollowers(player),
  lookChanged: (player) => sceneOf(player)?.changeLook(player),
  // The scene would notice the lost connection only later, when the player may already be back.
  left: leaveScene,
};

export const answers: ServerModule['answers'] = {
  c_1072: (player, playType, kind) =>
    withHero(player, ({ description, combat }, hero) => {
      if (playType === description.playType) combat.askRevival(hero, kind);
    }),
  c_1073: (player, targetId) =>
    withHero(player, (scene, hero) => {
      const target = scene.get(targetId);
      const reason = target && whyUntouched(scene, hero, target);
      scene.combat.aim(hero, target);
      // Otherwise the player would only see that his hero stands there.
      if (reason) refuse(player, reason);
    }),
  c_1075: (player, x, y, path) =>
    withHero(player, (scene, hero) => {
      // Only the client knows where the hero really is.
      if (!hero.isDead) hero.putAt({ x, y });
      scene.walk(hero, readWay(path));
    }),
  // The client reports where the hero's companions are. Nothing needs that, because other players don't see them.
  c_1091: () => {},
};
