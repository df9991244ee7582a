/*
 * Provides one shared map for each layer of the abyss and keeps the players in it informed.
 * `enterMap` gets the layer's scene from `mapOf` and puts the player there. The scene's `entered`
 * hook then sends the bosses, the layer and a temporary buff, while `ticked` repeats the radar
 * with everyone's position.
 */
import { AbyssCommon } from '#module/abyssBoss/ids';
import type { Player } from '../../Player.ts';
import { enterScene, sceneNamed } from '../../scene/livePlays.ts';
import { equalsOf } from '../../scene/opponents.ts';
import type { SharedScene } from '../../scene/SharedScene.ts';
import { clock, SECOND } from '../../world/clock.ts';
import { constant, constantNumber, rowsById } from '../../world/tables.ts';
import { sendAbyss, visitorOf } from './visitors.ts';

const WANDERERS = 4;
/** How long a player who has just come in walks faster. */
const SPEED_LASTS = 20 * SECOND;
const RADAR = 2 * SECOND;

const groups = constant(AbyssCommon.groups).split(',').map(Number);
const rows = rowsById('portGroup');

export const mapOf = (player: Player, layer: number): SharedScene | undefined => {
  // A layer outside the list yields undefined here, so `mapOf` returns no scene and `enterMap`
  // does nothing.
  const group = groups[layer - 1];
  const playType = rows.get(group ?? 0)?.mapType;
  if (!group || !playType) return undefined;
  let toldAt = 0;
  return sceneNamed(player.world, `abyss layer ${layer}`, () => ({
    playType,
    group,
    robots: equalsOf(player, WANDERERS, layer > 1).map((person) => ({ person })),
    // As in the city, the client counts down to the revival.
    revivalWait: 0,
    entered(scene, { id, player: comer }) {
      visitorOf(comer!).layer = layer;
      sendAbyss(comer!, layer);
      comer!.send(8010, { layer });
      // Sent at once so that the newcomer need not wait for the next interval. `toldAt` stays as
      // it is, so the regular rhythm goes on.
      sendRadar(scene);
      const endTime = clock.now + SPEED_LASTS;
      const buff = {
        actor: id,
        target: id,
        buffId: constantNumber(AbyssCommon.speedBuff),
        endTime,
        value: 0,
      };
      const nothing = { actions: null, collide: null, positions: null, adsorption: null, angle: 0 };
      comer!.send(1069, { ...nothing, addBuffs: [buff] });
    },
    ticked(scene) {
      // Ticks within two seconds of the last radar sent from here are skipped.
      if (clock.now < toldAt + RADAR) return;
      toldAt = clock.now;
      sendRadar(scene);
    },
  }));
};

function sendRadar(scene: SharedScene): void {
  const players = scene.all.map(({ id, combatant, place }) => ({
    id,
    familyId: combatant.person?.guild?.id ?? 0,
    positions: { x: place.x, y: place.y },
  }));
  scene.send(8015, { players });
}

export function enterMap(player: Player, layer: number): void {
  const scene = mapOf(player, layer);
  if (scene) enterScene(player, scene);
}
