import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { lookSources } from '../world/people.ts';

export const LookKind = { suit: 1, equipment: 2, fashion: 3 } as const;
export const LookPart = { weapon: 0, body: 1 } as const;

/** By kind, from the feature that has such looks: whether the player may show this one on that part. */
export const lookOwners: Record<number, (player: Player, part: number, id: number) => boolean> = {};

const standOf = (player: Player) =>
  player.part('look', () => ({ clothInfo: [] as number[], weaponInfo: [] as number[] }));
const fieldOf = (part: number) => (part === LookPart.body ? 'clothInfo' : 'weaponInfo');
const send = (player: Player): void => player.send(11455, standOf(player));

export function showLook(player: Player, part: number, kind: number, id: number): void {
  if (!lookOwners[kind]?.(player, part, id)) return;
  standOf(player)[fieldOf(part)] = [kind, id];
  send(player);
}

/** Does nothing where the part shows something else. */
export function hideLook(player: Player, part: number, kind: number, id: number): void {
  const stand = standOf(player);
  const [shownKind, shownId] = stand[fieldOf(part)];
  if (shownKind !== kind || shownId !== id) return;
  stand[fieldOf(part)] = [];
  send(player);
}

lookSources.push((player) => ({ showStand: { ...standOf(player) } }));

export const entered: ServerModule['entered'] = send;
export const answers: ServerModule['answers'] = {
  c_11454: (player, part, action, kind, id) => (action ? showLook : hideLook)(player, part, kind, id),
};
