import { Currency } from '#core/items/currencies';
import { tables } from '../../content/equip.ts';
import type { EquipRow } from '#core/items/EquipModel';
import { Module } from '#core/jumps/modules';
import type { EquipBoxInfo, PlayerEquipInfo } from '#protocol/equip';
import type { PropInfo } from '#protocol/player';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { pick } from '../../world/chance.ts';
import { countTask } from '../../world/tasks.ts';
import { tables as bagTables } from '../../content/bag.ts';
import { keepers } from '../bag.ts';
import { totalLevelOf } from '../login.ts';
import { gear, LookKind, lookOwners, LookPart, sendLook } from '../look.ts';
import { moneyOf, pay, powerParts, Reason, scoreOfProps, sendAttributes } from '../player.ts';

declare module '../../Server.ts' {
  interface News {
    /** A piece of equipment has come into the player's bag. */
    equipReceived(equipId: number): void;
  }
}

const rows = new Map((tables!['equip'] as readonly EquipRow[]).map((row) => [row.id, row]));
const PARTS = [1, 2, 3, 4, 5, 6, 7, 8];
const RED = 6;
const FORGED = [1, 3, 4, 6, 7];
const BAG_CELLS = 4;
const { bagCost = [] } = bagTables!;

type Worn = Map<number, PlayerEquipInfo>;
interface Equips {
  bag: Map<number, EquipBoxInfo>;
  /** The normal and the red set, by part. */
  worn: [Worn, Worn];
  gridBuyCount: number;
}

const scoreOf = (id: number): number => scoreOfProps(rows.get(id)?.prop);
const pieceId = (tier: number, quality: number, pos: number): number =>
  200_000 + tier * 100 + quality * 10 + pos;

export const wornPiece = (pos: number, equipId: number): PlayerEquipInfo => ({
  pos,
  equipId,
  plus: 0,
  score: scoreOf(equipId),
  blessLv: 0,
  isBless: 0,
});

/** The highest tier of equipment that a player of this level can wear. */
const tierOf = (level: number): number =>
  Math.max(1, [1, 2, 3, 4, 5, 6, 7].filter((tier) => rows.get(pieceId(tier, 1, 1))!.lv! <= level).length);

/**
 * The player's equipment. At first his bag has pieces that are better than what he wears, and one that he can't wear
 * yet. A new player only has a shield: weapon and clothes are what the smith offers him.
 */
export const equipsOf = (player: Player): Equips =>
  player.part('equips', (isLateGame) => {
    const tier = tierOf(totalLevelOf(player));
    const found = [
      [4, 1],
      [3, 2],
      [5, 5],
      [6, 8],
    ].map(([quality, pos]) => pieceId(tier, quality!, pos!));
    const pieces = player.profile === 'new' ? [pieceId(tier, 3, 4)] : [...found, pieceId(tier + 1, 4, 1)];
    // The late-game player has forged some of what he wears, and has tiers left to reach.
    const normal = (pos: number) =>
      isLateGame && FORGED.includes(pos) ? pieceId(tier - 1, 5, pos) : pieceId(tier, 2, pos);
    return {
      bag: new Map(pieces.filter((id) => rows.has(id)).map((id, i) => [i + 1, inBag(i + 1, id)])),
      worn: [
        new Map(PARTS.map((pos) => [pos, wornPiece(pos, pos < 8 ? normal(pos) : 0)])),
        new Map(
          PARTS.map((pos) => [pos, wornPiece(pos, isLateGame && pos <= 2 ? pieceId(tier - 2, RED, pos) : 0)]),
        ),
      ],
      gridBuyCount: 0,
    };
  });
const inBag = (index: number, equipId: number): EquipBoxInfo => ({
  index,
  equipId,
  plus: 0,
  score: scoreOf(equipId),
});

/** Functions of features that give what belongs to a part itself, whichever piece it wears, such as a blessing. */
export const partMarks: ((player: Player, pos: number) => Partial<PlayerEquipInfo>)[] = [];

export function sendWorn(
  player: Player,
  type: 0 | 1,
  pieces = [...equipsOf(player).worn[type].values()],
): void {
  const equips = pieces.map((piece): PlayerEquipInfo =>
    Object.assign({}, piece, ...partMarks.map((marks) => marks(player, piece.pos))),
  );
  const { worn } = equipsOf(player);
  const power = worn.flatMap((set) => [...set.values()]).reduce((sum, { score }) => sum + score, 0);
  player.send(1103, { type, equips, power });
  // The figure may look different now, since it shows the weapon and the clothes.
  sendLook(player);
}

/** Puts a piece into the first free place of the bag. */
export function giveEquip(player: Player, equipId: number): void {
  const { bag } = equipsOf(player);
  let index = 1;
  while (bag.has(index)) index++;
  bag.set(index, inBag(index, equipId));
  player.send(1102, { equips: [bag.get(index)!] });
  player.tell('equipReceived', equipId);
}

/** A piece that a monster drops: of the tier that the player wears, by the chances of the qualities from 1 on. */
export const dropFor = (player: Player, chances: readonly number[]): number =>
  pieceId(tierOf(totalLevelOf(player)), 1 + pick(chances), 1 + Math.floor(Math.random() * PARTS.length));

/** Puts a drop into the bag. Returns false if the bag is full; then the drop is lost. */
export function pickUp(player: Player, equipId: number): boolean {
  const hasRoom = equipsOf(player).bag.size < moneyOf(player, BAG_CELLS);
  if (hasRoom) giveEquip(player, equipId);
  return hasRoom;
}

export function takeFromBag(player: Player, index: number): void {
  equipsOf(player).bag.delete(index);
  player.send(1102, { equips: [inBag(index, 0)] });
}

keepers.push({
  keeps: (id) => rows.has(id),
  count: (player, id) => [...equipsOf(player).bag.values()].filter(({ equipId }) => equipId === id).length,
  change(player, id, change) {
    for (let i = 0; i < change; i++) giveEquip(player, id);
    const { bag } = equipsOf(player);
    const gone = [...bag.values()].filter(({ equipId }) => equipId === id).slice(0, Math.max(0, -change));
    for (const { index } of gone) bag.delete(index);
    if (gone.length) player.send(1102, { equips: gone.map(({ index }) => inBag(index, 0)) });
  },
});

const partAt = (part: number): number => (part === LookPart.weapon ? 1 : 2);
lookOwners[LookKind.equipment] = (player, part, id) =>
  equipsOf(player).worn[1].get(partAt(part))?.equipId === id;
gear.piecesAt = (player, part) => {
  const [ordinary, red] = equipsOf(player).worn.map((set) => set.get(partAt(part))?.equipId ?? 0);
  return [ordinary!, red!];
};

powerParts.equipPower.attributes.push((player) => {
  const sum: Partial<PropInfo> = {};
  for (const { equipId } of equipsOf(player).worn.flatMap((set) => [...set.values()])) {
    const [name, value] = rows.get(equipId)?.prop.split(':') ?? [];
    const key = name?.toLowerCase() as keyof PropInfo | undefined;
    if (key) sum[key] = (sum[key] ?? 0) + Number(value);
  }
  return sum;
});

/**
 * Puts a new piece on, unless the part wears a better one. Gives what is left over, which `giveEquip` brings into the
 * bag once the client knows what is worn.
 */
export function wearIfBetter(set: Worn, piece: EquipRow): number {
  const old = set.get(piece.pos);
  const now = wornPiece(piece.pos, piece.id);
  if (old?.equipId && old.score >= now.score) return piece.id;
  set.set(piece.pos, now);
  return old?.equipId ?? 0;
}

/** Swaps a piece of the bag with what its part wears, and returns the part. */
function exchange(player: Player, index: number, set: Worn): PlayerEquipInfo {
  const { bag } = equipsOf(player);
  const row = rows.get(bag.get(index)!.equipId)!;
  const old = set.get(row.pos);
  const now = wornPiece(row.pos, row.id);
  set.set(row.pos, now);
  if (old?.equipId) bag.set(index, inBag(index, old.equipId));
  else bag.delete(index);
  player.send(1102, { equips: [bag.get(index) ?? inBag(index, 0)] });
  return now;
}

/** Puts a piece on, if the level allows it. */
function wear(player: Player, index: number): void {
  const { bag, worn } = equipsOf(player);
  const row = rows.get(bag.get(index)?.equipId ?? 0);
  if (!row || (row.lv ?? 0) > totalLevelOf(player)) return;
  const type = row.quality >= RED ? 1 : 0;
  sendWorn(player, type, [exchange(player, index, worn[type])]);
  countTask(player, Module.role);
}

/** Gives a set the best pieces of the normal qualities up to this level. */
export function wearBest(player: Player, set: Worn, level: number): void {
  const best = [...equipsOf(player).bag.values()].sort((a, b) => b.score - a.score);
  for (const { index, equipId, score } of best) {
    const { pos, quality, lv = 0 } = rows.get(equipId)!;
    if (quality < RED && lv <= level && score > (set.get(pos)?.score ?? 0)) exchange(player, index, set);
  }
}

export const entered: ServerModule['entered'] = (player) => {
  const { bag, gridBuyCount } = equipsOf(player);
  sendWorn(player, 0);
  sendWorn(player, 1);
  player.send(1101, { equips: [...bag.values()], gridBuyCount });
};

export const answers: ServerModule['answers'] = {
  c_1130(player, index) {
    wear(player, index);
    sendAttributes(player);
  },
  c_1105(player, count) {
    const equips = equipsOf(player);
    const rows = bagCost.filter(({ id }) => id > equips.gridBuyCount && id <= equips.gridBuyCount + count);
    const price = rows.reduce((sum, { cost }) => sum + cost[0]!.value, 0);
    if (!rows.length || !pay(player, Currency.diamond, -price, Reason.buy)) return;
    for (const { reward } of rows) pay(player, reward[0]!.key, reward[0]!.value, Reason.buy);
    equips.gridBuyCount += rows.length;
    player.send(1106, { gridBuyCount: equips.gridBuyCount });
  },
  c_1113(player) {
    const { bag, worn } = equipsOf(player);
    const best = [...bag.values()].sort((a, b) => b.score - a.score);
    for (const { index, equipId, score } of best) {
      const { pos = 0, quality = 0 } = rows.get(equipId) ?? {};
      if (score > (worn[quality >= RED ? 1 : 0].get(pos)?.score ?? 0)) wear(player, index);
    }
    sendAttributes(player);
  },
};
