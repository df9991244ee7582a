import { GuildConstant } from '#module/guild/tables';
import type { Player } from '../../Player.ts';
import { postMail } from '../mail.ts';
import { clock, DAY } from '../../world/clock.ts';
import type { World } from '../../world/World.ts';
import { constant } from '../../world/tables.ts';
import { guildRecordsOf } from './records.ts';

const OFFER_DAYS = 7;
/** How many founders get the gift. */
const FOUNDERS = 10;

const endTime = (): number => clock.openTime + OFFER_DAYS * DAY;
const giftOf = (world: World) =>
  world.part('founderGift', () => ({
    left: FOUNDERS - guildRecordsOf(world).length,
    waiting: new Set<Player>(),
  }));

export const sendFounderGift = (player: Player): void =>
  player.send(3248, { endTime: endTime(), left: giftOf(player.world).left });

function payFounders(world: World): void {
  const { waiting } = giftOf(world);
  const letter = { title: '会长礼包', message: '您是本服最早创建公会的勇者之一，请收下这份专属礼包。' };
  for (const player of waiting) postMail(player, { ...letter, rewards: constant(GuildConstant.founderGift) });
  waiting.clear();
}

/**
 * Registers a player for the founders' gift, just before his guild is made. The gifts are mailed when all are taken or
 * the offer ends.
 */
export function registerFounder(player: Player): void {
  const { world } = player;
  const gift = giftOf(world);
  if (clock.now >= endTime() || gift.left <= 0) return;
  gift.waiting.add(player);
  if (--gift.left) clock.at(endTime(), () => payFounders(world));
  else payFounders(world);
}
