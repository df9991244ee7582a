/*
 * Hands out rewards and books the guild's share in the member's standing, his votes of the day and
 * the guild's fund.
 */
import { GuildItem } from '#module/guild/tables';
import type { BonusData } from '#protocol/item';
import type { Player } from '../../Player.ts';
import { bonusOf, type Goods, grant } from '../bag.ts';
import { roleOf } from '../login.ts';
import { guildRecordOf, levels, standingOf, votesToday } from './records.ts';
import { guildChanged, memberChanged } from './messages.ts';

/**
 * Like `grant`, for rewards that can hold guild fund and contribution. The fund goes to the guild and may raise its
 * level.
 */
export function grantInGuild(player: Player, rewards: Goods): BonusData[] {
  const all = bonusOf(rewards);
  const countOf = (item: number): number => all.find(({ id }) => id === item)?.count ?? 0;
  // The fund belongs to the guild and stays out of his bag; contribution is his own and is granted
  // too.
  grant(
    player,
    all.filter(({ id }) => id !== GuildItem.fund),
  );
  const record = guildRecordOf(player);
  if (!record) return all;
  const { id } = roleOf(player);
  const [fund, votes] = [countOf(GuildItem.fund), countOf(GuildItem.contribution)];
  const standing = standingOf(record, id);
  standing.fund += fund;
  standing.wholeVote += votes;
  votesToday(player).count += votes;
  record.fund += fund;
  // Takes the first level whose `need` is above the fund, so rows must ascend; one without `need`
  // is the last. With needs of 1000 and 3000, a fund of 999 gives the first level and 1000 the
  // second.
  const reached = [...levels.values()].find(({ need }) => !need || record.fund < need)!;
  Object.assign(record.guild, { level: reached.id });
  if (fund) guildChanged(record);
  if (fund || votes) memberChanged(record, id);
  return all;
}
