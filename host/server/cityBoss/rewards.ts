import { Module } from '#core/jumps/modules';
import type { CityDrop } from '#protocol/cityBoss';
import { costs } from '#core/items/costs';
import { Enemy } from '#module/cityBoss/ids';
import type { Fighter } from '../../scene/Fighter.ts';
import type { SharedScene } from '../../scene/SharedScene.ts';
import { bonusOf } from '../bag.ts';
import { postMail } from '../mail.ts';
import { clock, MINUTE } from '../../world/clock.ts';
import { isPlaceIn } from '../../world/places.ts';
import { playerOf } from '../../world/people.ts';
import { countTask } from '../../world/tasks.ts';
import { rowsOf } from '../../world/tables.ts';
import type { World } from '../../world/World.ts';

const rewards = rowsOf('cityReward');
const bosses = rowsOf('cityBoss');
const [LAST_BLOW, TAKING_PART, OWNER] = ['最后一击', '参与奖', '归属'];
const KEPT = 30;
const FIRST_DROPS = 4;

function rewardOf(enemy: number, place: number, struckLast: boolean): string {
  const won = rewards.filter((row) => {
    const isOther = (row.rank === LAST_BLOW && struckLast) || row.rank === TAKING_PART;
    return row.enemy === enemy && (isOther || isPlaceIn(row.rank, place));
  });
  return won.map(({ reward }) => reward).join(',');
}

/**
 * Sends a mail with the rewards to each player who has hurt the enemy. For those who have left the city, it also holds
 * what the enemy has dropped for the others.
 */
export function payHunters(
  world: World,
  city: SharedScene,
  enemy: number,
  dead: Fighter,
  killer: Fighter | undefined,
): void {
  for (const [i, { id }] of dead.ranks.entries()) {
    const player = playerOf(world, id);
    if (!player) continue;
    const missed = city.fighterOf(player) ? undefined : dead.entry?.drops;
    const message = `您对${dead.name}造成的伤害排名第${i + 1}，这是您的奖励。`;
    postMail(player, {
      title: `${dead.name}讨伐奖励`,
      message,
      rewards: [...bonusOf(rewardOf(enemy, i + 1, killer?.id === id)), ...bonusOf(missed)],
    });
    countTask(player, enemy === Enemy.dragon ? Module.blackDragon : Module.cityAttack);
  }
  payOwner(world, enemy, dead);
}

/** The owner gets a mail of his own: he may have won the enemy from another player without ever hitting it. */
function payOwner(world: World, enemy: number, { owner, name }: Fighter): void {
  const player = owner && playerOf(world, owner.id);
  const row = rewards.find(({ enemy: of, rank }) => of === enemy && rank === OWNER);
  if (!player || !row) return;
  const message = `${name}倒下时归您所有，这是您的奖励。`;
  postMail(player, { title: `${name}归属奖励`, message, rewards: row.reward });
}

/** The rare drops of the attackers, the newest first. */
export const cityDropsOf = (world: World): CityDrop[] =>
  world.part('cityDrops', () =>
    Array.from({ length: FIRST_DROPS }, (_, i) => dropOf(i + 1, world.locals[i * 3]!.name, i * 25 * MINUTE)),
  );
function dropOf(bossId: number, name: string, ago = 0): CityDrop {
  const items = costs(bosses.find(({ id }) => id === bossId)?.reward);
  return { time: clock.now - ago, name, bossId, itemId: items.at(-1)!.key };
}
export function noteDrop(world: World, bossId: number, winner: Fighter | undefined): void {
  const drops = cityDropsOf(world);
  if (winner) drops.unshift(dropOf(bossId, winner.name));
  drops.splice(KEPT);
}
