/*
 * Lets guild members raise two kinds of skills: shared ones, whose points the whole guild
 * collects, and personal ones, which each player buys for himself. A donation adds points to the
 * guild's study of a skill, and enough points raise its level for everyone. Both kinds feed one
 * attribute source, so a level has to be stored before `sendAttributes` runs. Progress goes to the
 * members after each donation, while a player's own levels are sent on entering, on a new day and
 * when his guild changes.
 */
import { Module } from '#core/jumps/modules';
import { GuildConstant, GuildItem, type GuildSkillRow, SkillDonation } from '#module/guild/tables';
import type { PropInfo } from '#protocol/player';
import { Refusal } from '../../content/guildTables.ts';
import { type GuildRecord, guildRecordOf, membersOf, playersIn } from '../guild/records.ts';
import { sendAll } from '../guild/messages.ts';
import {
  guildSkillRow,
  guildSkillsOf,
  personalLevelsOf,
  personalSkillIds,
  personalSkillRow,
  studiesOf,
} from '../guild/skills.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { constant, constantNumber } from '../../world/tables.ts';
import { countTask, finishedDeeds } from '../../world/tasks.ts';
import { bonusOf, spend } from '../bag.ts';
import { refuse } from '../chat.ts';
import { roleOf } from '../login.ts';
import { attributeSources, sendAttributes } from '../player.ts';

/** The `addtype` of guild skills whose attributes work everywhere. */
const ATTRIBUTES = 2;
const VOTES_A_DAY = 10;

const todayOf = (player: Player) => player.daily('guildSkills', () => ({ votesLeft: VOTES_A_DAY }));

// Without a guild a player gets nothing from here, not even from personal skills he has already
// paid for.
attributeSources.push((player) => {
  if (!roleOf(player).guild) return {};
  const shared = guildSkillsOf(player).filter(({ addtype }) => addtype === ATTRIBUTES);
  const own = [...personalLevelsOf(player)].map(([id, level]) => personalSkillRow(id, level)!.attribute!);
  const sums: Partial<PropInfo> = {};
  // Each text holds comma-separated `key:value` pairs, and equal keys add up across skills:
  // `Att:5,Hp:10` and `att:3` give att 8 and hp 10.
  for (const pair of [...shared.map(({ addParam }) => addParam), ...own].flatMap((text) => text.split(','))) {
    const [key, value] = pair.toLowerCase().split(':') as [keyof PropInfo, string];
    sums[key] = (sums[key] ?? 0) + Number(value);
  }
  return sums;
});

/**
 * Outside a guild the points are null, but the votes left are still sent.
 */
function sendPoints(player: Player): void {
  const record = guildRecordOf(player);
  const points = record
    ? [...studiesOf(record)].map(([skillid, study]) => ({ skillid, points: study.points }))
    : null;
  player.send(3255, { points, votesLeft: todayOf(player).votesLeft });
}

function send(player: Player): void {
  if (!guildRecordOf(player)) return;
  player.send(3253, {
    guildSkills: guildSkillsOf(player).map(({ guildSkillId, level }) => ({ skillid: guildSkillId, level })),
    personSkills: [...personalLevelsOf(player)].map(([skillid, level]) => ({ skillid, level })),
  });
  sendPoints(player);
}

/** The next level of a guild's skill, if the guild's own level allows it. */
function nextStudy(record: GuildRecord, skillId: number): GuildSkillRow | undefined {
  const next = guildSkillRow(skillId, studiesOf(record).get(skillId)!.level + 1);
  return next && next.guildLevel <= record.guild.level ? next : undefined;
}
// Finished means that no skill can rise at the guild's present level, so a higher guild level can
// reopen it.
finishedDeeds.set(Module.guildSkills, (player) => {
  const record = guildRecordOf(player);
  return !!record && ![...studiesOf(record).keys()].some((id) => nextStudy(record, id));
});
finishedDeeds.set(Module.personalGuildSkills, (player) => {
  const levels = personalLevelsOf(player);
  return !personalSkillIds.some((id) => personalSkillRow(id, (levels.get(id) ?? 0) + 1));
});

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = { newDay: send, guildChanged: send };

export const answers: ServerModule['answers'] = {
  // Checks come before `spend`, so a refused donation costs nothing. Any `way` other than
  // contribution counts as a book, which uses up no vote.
  c_3254(player, skillid, way) {
    const record = guildRecordOf(player);
    const study = record && studiesOf(record).get(skillid);
    const next = study && nextStudy(record, skillid);
    if (!next) return refuse(player, Refusal.gone);
    const byVote = way === SkillDonation.contribution;
    if (byVote && todayOf(player).votesLeft <= 0) return refuse(player, Refusal.usedUp);
    const cost = constant(byVote ? GuildConstant.voteCost : GuildConstant.bookCost);
    if (!spend(player, cost)) return;
    if (byVote) todayOf(player).votesLeft--;
    const { id } = roleOf(player);
    const { count = 0, value = 0 } = study.donors.get(id) ?? {};
    // A donor's value grows by the contribution in the cost, or by 0 if the cost has none.
    const votes = bonusOf(cost).find((item) => item.id === GuildItem.contribution)?.count ?? 0;
    study.donors.set(id, { count: count + 1, value: value + votes });
    study.points += constantNumber(byVote ? GuildConstant.votePoints : GuildConstant.bookPoints);
    // One donation raises at most one level, and surplus points carry over: at 95 of 100, a gift
    // of 10 leaves 5 towards the next level.
    if (study.points >= next.points!) {
      study.points -= next.points!;
      sendAll(record, 3256, { skills: { skillid, level: ++study.level } });
      playersIn(record).forEach(sendAttributes);
    }
    // Everyone shares the new points, but each message carries the receiver's own votes left.
    playersIn(record).forEach(sendPoints);
    countTask(player, Module.guildSkills);
  },

  // Lists present members only, so gifts of those who have left don't show. The order follows the
  // number of gifts, not their value.
  c_3257(player, skillId) {
    const record = guildRecordOf(player);
    const given = record && studiesOf(record).get(skillId)?.donors;
    const donors = (record ? membersOf(record) : []).flatMap(({ id, name, post }) => {
      const gifts = given?.get(id);
      return gifts ? [{ name, offer: post, ...gifts }] : [];
    });
    player.send(3258, { donors: donors.sort((a, b) => b.count - a.count) });
  },

  c_3259(player, skillid) {
    const levels = personalLevelsOf(player);
    // A skill not yet learned counts as level 0, so its first purchase looks up level 1.
    const next = personalSkillRow(skillid, (levels.get(skillid) ?? 0) + 1);
    // `spend` stands last, so nothing is paid when there is no next level or no guild.
    if (!next || !guildRecordOf(player) || !spend(player, next.cost)) return;
    levels.set(skillid, next.skillLevel);
    player.send(3260, { skills: { skillid, level: next.skillLevel } });
    sendAttributes(player);
    countTask(player, Module.personalGuildSkills);
  },
};
