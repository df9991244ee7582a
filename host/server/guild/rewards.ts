import { GuildItem } from '#module/guild/tables';
import type { BonusData } from '#protocol/item';
import type { Player } from '../../Player.ts';
import { bonusOf, type Goods, grant } from '../bag.ts';
import { roleOf } from '../login.ts';
import { hallOf, levels, standingOf, votesToday } from './halls.ts';
import { guildChanged, memberChanged } from './messages.ts';

/** `grant` for what is earned in a guild: the fund goes to the guild and may raise it, and contribution is noted. */
export function grantInGuild(player: Player, rewards: Goods): BonusData[] {
  const all = bonusOf(rewards);
  const countOf = (item: number): number => all.find(({ id }) => id === item)?.count ?? 0;
  grant(
    player,
    all.filter(({ id }) => id !== GuildItem.fund),
  );
  const hall = hallOf(player);
  if (!hall) return all;
  const { id } = roleOf(player);
  const [fund, votes] = [countOf(GuildItem.fund), countOf(GuildItem.contribution)];
  const standing = standingOf(hall, id);
  standing.fund += fund;
  standing.wholeVote += votes;
  votesToday(player).count += votes;
  hall.fund += fund;
  const reached = [...levels.values()].find(({ need }) => !need || hall.fund < need)!;
  Object.assign(hall.guild, { level: reached.id });
  if (fund) guildChanged(hall);
  if (fund || votes) memberChanged(hall, id);
  return all;
}
