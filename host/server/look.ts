import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { lookSources } from '../world/people.ts';

export const LookKind = { suit: 1, equipment: 2, fashion: 3 } as const;
export const LookPart = { weapon: 0, body: 1 } as const;

/**
 * By kind of look, a function of the feature that owns these looks: whether the player may show the one with this id
 * on this part.
 */
export const lookOwners: Record<number, (player: Player, part: number, id: number) => boolean> = {};

/**
 * The equipment replaces `piecesAt`, which gives the ids of the ordinary and the red piece on a part. The red one is
 * visible unless the player has chosen something else.
 */
export const gear = {
  piecesAt: (_player: Player, _part: number): readonly [ordinary: number, red: number] => [0, 0],
};

const chosenBy = (player: Player) =>
  player.part('look', () => ({
    clothInfo: [] as number[],
    weaponInfo: [] as number[],
    /** Parts on which the player has hidden the red piece. */
    hidesRed: new Set<number>(),
    told: '',
  }));
const fieldOf = (part: number) => (part === LookPart.body ? 'clothInfo' : 'weaponInfo');

function standOf(player: Player) {
  const seen = (part: number): number[] => {
    const { hidesRed, [fieldOf(part)]: chosen } = chosenBy(player);
    if (chosen.length) return chosen;
    const [ordinary, red] = gear.piecesAt(player, part);
    const id = (!hidesRed.has(part) && red) || ordinary;
    return id ? [LookKind.equipment, id] : [];
  };
  return { clothInfo: seen(LookPart.body), weaponInfo: seen(LookPart.weapon) };
}
/** Sends the player what his figure shows, if that has changed since the last message. */
export function sendLook(player: Player): void {
  const [look, stand] = [chosenBy(player), standOf(player)];
  const now = JSON.stringify(stand);
  if (now === look.told) return;
  look.told = now;
  player.send(11455, stand);
  player.tell('lookChanged');
}

export function showLook(player: Player, part: number, kind: number, id: number): void {
  if (!lookOwners[kind]?.(player, part, id)) return;
  const look = chosenBy(player);
  const isGear = kind === LookKind.equipment;
  look[fieldOf(part)] = isGear ? [] : [kind, id];
  if (isGear) look.hidesRed.delete(part);
  sendLook(player);
}

/** Takes a look off the figure. Does nothing if the part shows something else. */
export function hideLook(player: Player, part: number, kind: number, id: number): void {
  const [shownKind, shownId] = standOf(player)[fieldOf(part)];
  if (shownKind !== kind || shownId !== id) return;
  const look = chosenBy(player);
  look[fieldOf(part)] = [];
  if (kind === LookKind.equipment) look.hidesRed.add(part);
  sendLook(player);
}

lookSources.push((player) => ({ showStand: standOf(player) }));

export const entered: ServerModule['entered'] = (player) => player.send(11455, standOf(player));
export const answers: ServerModule['answers'] = {
  c_11454: (player, part, action, kind, id) => (action ? showLook : hideLook)(player, part, kind, id),
};
