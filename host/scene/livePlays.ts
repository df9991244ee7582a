import { ArpgTypes } from '#core/play/playTypes';
import type { Player } from '../Player.ts';
import { enterPlay, playWatchers } from '../server/player.ts';
import type { World } from '../world/World.ts';
import type { Joining, SceneDescription } from './description.ts';
import { sampleScene } from './samples.ts';
import { SharedScene } from './SharedScene.ts';

interface Stay {
  scene?: SharedScene | undefined;
  /** The scene that the player enters with the change of play that is under way. `enterScene` sets it. */
  next?: { readonly scene: SharedScene; readonly joining?: Joining | undefined } | undefined;
}
const stayOf = (player: Player): Stay => player.part('scene', () => ({}));
const scenesOf = (world: World): Map<string, SharedScene> => world.part('scenes', () => new Map());

/** The shared scene in which the player is. */
export const sceneOf = (player: Player): SharedScene | undefined => stayOf(player).scene;
export function leaveScene(player: Player): void {
  const stay = stayOf(player);
  const { scene } = stay;
  stay.scene = undefined;
  scene?.leave(player);
}
/** Whether the player fights in this play already: a repeated request must not cost him twice. */
export function isFighting(player: Player, playType: number): boolean {
  const scene = sceneOf(player);
  return !!scene && !scene.isOver && scene.description.playType === playType;
}

/** The scene that all players of a server share under a name, such as `boss 7`; opened anew once it is over. */
export function sceneNamed(world: World, name: string, describe: () => SceneDescription): SharedScene {
  const scenes = scenesOf(world);
  if (!runningScene(world, name)) scenes.set(name, new SharedScene(describe()));
  return scenes.get(name)!;
}
/** The scene of a name while it runs, without opening one: for lists that show a boss's life or count its visitors. */
export function runningScene(world: World, name: string): SharedScene | undefined {
  const scene = scenesOf(world).get(name);
  return scene?.isOver ? undefined : scene;
}

/** Switches the play and brings the player in. A scene of his own is a `new SharedScene(description)`. */
export function enterScene(player: Player, scene: SharedScene, joining?: Joining): void {
  stayOf(player).next = { scene, joining };
  enterPlay(player, scene.description.playType, scene.place.groupId);
}

/**
 * By play type, the scene for a player who changes to the play without `enterScene`, as with `test/player?play=`.
 * Plays without an entry get a sample scene.
 */
export const scenesOfPlays: Record<number, (player: Player) => SharedScene> = {};

function usualScene(player: Player, playType: number): SharedScene {
  const own = scenesOfPlays[playType]?.(player);
  return own ?? sceneNamed(player.world, `play ${playType}`, () => sampleScene(player, playType));
}

playWatchers.push((player, playType) => {
  const stay = stayOf(player);
  const { next } = stay;
  stay.next = undefined;
  leaveScene(player);
  if (!ArpgTypes.includes(playType)) return;
  stay.scene = next?.scene ?? usualScene(player, playType);
  stay.scene.enter(player, next?.joining);
});
