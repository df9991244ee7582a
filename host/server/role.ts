import type { CloneEssenceRow, CloneRow } from '#module/role/CloneModel';
import type { CloneInfo } from '#protocol/role';
import type { PlayerEquipInfo } from '#protocol/equip';
import { tables } from '../content/role.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { countOf, give } from './bag.ts';
import { wearBest } from './equip.ts';
import { totalLevelOf } from './login.ts';
import { moneyOf, pay, Reason } from './player.ts';

const levels = tables.bilocation as readonly CloneRow[];
const shop = tables.bilocationShop as readonly CloneEssenceRow[];

interface Clone {
  level: number;
  worn: Map<number, PlayerEquipInfo>;
}
interface Clones {
  won: Map<number, Clone>;
  /** How often each essence was used. */
  uses: Map<number, number>;
}
const clonesOf = (player: Player): Clones =>
  player.part('clones', (late) => ({
    won: new Map(late ? [4, 2].map((level, i) => [i + 1, { level, worn: new Map() }]) : []),
    uses: new Map(),
  }));
const rowOf = (type: number, level: number): CloneRow | undefined =>
  levels.find((row) => row.type === type && row.level === level);
const usesLeft = (player: Player, { item, limit }: CloneEssenceRow): number =>
  limit - (clonesOf(player).uses.get(item) ?? 0);

const record = (type: number, { level, worn }: Clone): CloneInfo => ({
  type,
  level,
  equipInfo: [...worn.values()],
});
function sendClone(player: Player, type: number): void {
  player.send(9351, { clones: [record(type, clonesOf(player).won.get(type)!)] });
}
function sendUses(player: Player): void {
  const infos = [...clonesOf(player).uses].map(([itemId, buyTimes]) => ({ itemId, buyTimes }));
  player.send(9352, { infos });
}

export const entered: ServerModule['entered'] = (player) => {
  player.send(9351, { clones: [...clonesOf(player).won].map(([type, clone]) => record(type, clone)) });
  sendUses(player);
};

export const answers: ServerModule['answers'] = {
  c_9353(player, type) {
    const clone = clonesOf(player).won.get(type);
    if (!clone) return;
    wearBest(player, clone.worn, Math.min(totalLevelOf(player), rowOf(type, clone.level)!.equip));
    sendClone(player, type);
  },
  c_9357(player, type) {
    const { won } = clonesOf(player);
    const [condition] = rowOf(type, 1)?.condition ?? [];
    if (!condition || won.has(type) || totalLevelOf(player) < Number(condition.value)) return;
    won.set(type, { level: 1, worn: new Map() });
    sendClone(player, type);
  },
  c_9358(player, type) {
    const clone = clonesOf(player).won.get(type);
    const { exp, key } = { exp: rowOf(type, clone?.level ?? 0)?.exp ?? 0, key: 65 + type };
    if (!clone || !rowOf(type, clone.level + 1) || moneyOf(player, key) < exp) return;
    pay(player, key, -exp, Reason.use);
    clone.level++;
    sendClone(player, type);
  },
  c_9355(player, id, count) {
    const row = shop.find((one) => one.id === id);
    const [price] = row?.price ?? [];
    if (!row || count !== 1 || usesLeft(player, row) < 1) return;
    if (!price || give(player, price.key, -Number(price.value), Reason.buy))
      give(player, row.item, 1, Reason.buy);
  },
  c_9360(player, itemId, count) {
    const row = shop.find(({ item }) => item === itemId);
    if (!row || count !== 1 || usesLeft(player, row) < 1 || !countOf(player, itemId)) return;
    give(player, itemId, -1, Reason.use);
    const { uses } = clonesOf(player);
    uses.set(itemId, (uses.get(itemId) ?? 0) + 1);
    pay(player, row.exp.key, row.exp.value, Reason.use);
    sendUses(player);
  },
};
