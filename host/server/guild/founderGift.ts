import { GuildConstant } from '#module/guild/tables';
import type { Player } from '../../Player.ts';
import { postMail } from '../mail.ts';
import { clock, DAY } from '../../world/clock.ts';
import type { World } from '../../world/World.ts';
import { constant } from '../../world/tables.ts';
import { hallsOf } from './halls.ts';

const DAYS = 7;
const FOUNDERS = 10;

const endTime = (): number => clock.openTime + DAYS * DAY;
const giftOf = (world: World) =>
  world.part('founderGift', () => ({ left: FOUNDERS - hallsOf(world).length, waiting: new Set<Player>() }));

export const sendFounderGift = (player: Player): void =>
  player.send(3248, { endTime: endTime(), left: giftOf(player.world).left });

function payFounders(world: World): void {
  const { waiting } = giftOf(world);
  const letter = { title: '会长礼包', message: '您是本服最早创建公会的勇者之一，请收下这份专属礼包。' };
  for (const player of waiting) postMail(player, { ...letter, rewards: constant(GuildConstant.founderGift) });
  waiting.clear();
}

/** Before his guild is there. The gifts go out when the last one is taken, or when the time is over. */
export function noteFounder(player: Player): void {
  const { world } = player;
  const gift = giftOf(world);
  if (clock.now >= endTime() || gift.left <= 0) return;
  gift.waiting.add(player);
  if (--gift.left) clock.at(endTime(), () => payFounders(world));
  else payFounders(world);
}
