/*
 * Runs the local war and answers the client's messages about it. A world has one war at a time:
 * `warFor` creates it when it is first needed and hands out the same one until its scene is over.
 * Its `over` hook then settles the rewards, fills the guild houses and sends everybody the new
 * domain. Requests during a war find it by the scene the player is in, while the domain's messages
 * read the record that `domain.ts` keeps.
 */
import { Play } from '#core/play/playTypes';
import { LimitType } from '#core/mainScreen/limitTypes';
import { WarCommon, WORSHIP_REWARD } from '#module/guildWar/tables';
import { WarRefusal } from '../../content/guildWar.ts';
import { guildRecordsOf } from '../guild/records.ts';
import { grantInGuild } from '../guild/rewards.ts';
import { storeBoxes } from '../guildHouse/guildHouse.ts';
import { domainOf, guildRanks, leaderOf, playerRanks, settle } from './domain.ts';
import { nextWars } from './schedule.ts';
import { fightersOf, War, type WarEnd, type WarMode, warOf } from './War.ts';
import type { Player } from '../../Player.ts';
import { standOf } from '../../scene/combatants.ts';
import { scenesOfPlays } from '../../scene/livePlays.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, MINUTE, SECOND } from '../../world/clock.ts';
import { constantNumber, rowsOf } from '../../world/tables.ts';
import type { World } from '../../world/World.ts';
import { refuse } from '../chat.ts';
import { isRunning, limitOf, limitWatchers, nextStartOf, ROUND, shiftPlay } from '../limitPlay.ts';
import { roleOf } from '../login.ts';

const TYPE = LimitType.guildWar;
const goal = constantNumber(WarCommon.goal);
export const LOCAL: WarMode = {
  playType: Play.guildWar,
  name: '公会战',
  column: 0,
  goal,
  titles: { king: 30_007, member: 30_008 },
};
/** The boxes for a guild's house, by its place in the war. */
const WAR_BOXES = ['1102:4,1103:3,1104:2', '1102:3,1103:1,1104:1', '1102:2'];
/** How long a player who has left the war must wait before he may enter it again. */
export const REENTRY_WAIT = 30 * SECOND;

/** The running war, or the last one. */
const warsOf = (world: World): { war?: War } => world.part('guildWar', () => ({}));
const todayOf = (player: Player) => player.daily('guildWar', () => ({ worshipped: false }));
/**
 * `until` is the moment from which the player may enter again, not a length of time. Zero lies in
 * the past, so a new player needn't wait.
 */
const waitOf = (player: Player) => player.part('guildWar', () => ({ until: 0 }));

// ---- the war ----

function warFor(player: Player): War {
  // The player who causes a war to be created also shapes it: his level sets that of its monsters,
  // and his power decides which robots fight for the guilds.
  const { world } = player;
  const wars = warsOf(world);
  if (wars.war && !wars.war.scene.isOver) return wars.war;
  // A war created late gets only what is left of the opening: ten minutes before the end, it lasts
  // ten minutes. The half hour serves wars created outside the opening, which can come about
  // through `scenesOfPlays` but not through `c_4706`, as that refuses then.
  const lasts = isRunning(world, TYPE) ? limitOf(world, TYPE)!.time - clock.now : 30 * MINUTE;
  return (wars.war = new War(LOCAL, player, fightersOf(player, world.guilds), lasts, {
    left: (one) => (waitOf(one).until = clock.now + REENTRY_WAIT),
    over(end, scene) {
      const kingFamilyName = end.winner?.name ?? domainOf(world).owner?.name ?? '';
      // Has to come before `sendDomainToAll`, which reads the owner that is stored here.
      settle(world, LOCAL, end);
      // A war that was won early is over. The next one begins at its regular time, which players have been told.
      if (isRunning(world, TYPE)) shiftPlay(world, TYPE, nextStartOf(world, TYPE) - clock.now);
      fillHouses(world, end);
      scene.send(4765, { kingFamilyName });
      sendDomainToAll(world);
    },
  }));
}
/** Stores boxes in the houses of the best guilds. */
function fillHouses(world: World, { guilds }: WarEnd): void {
  for (const [i, boxes] of WAR_BOXES.entries()) {
    // There may be fewer guilds than boxes, and a guild without a score gets none. With scores of
    // 900, 300 and 0, the first two guilds get the first two entries and the third entry goes to
    // nobody.
    const [guild, score] = guilds[i] ?? [];
    const record = guildRecordsOf(world).find((one) => one.guild === guild);
    if (record && score) storeBoxes(record, boxes);
  }
}
// The war must also end while no player is in it.
limitWatchers.push((world, { type, status }) => {
  if (type === TYPE && status === 0) warsOf(world).war?.scene.end('time');
});
scenesOfPlays[Play.guildWar] = (player) => warFor(player).scene;

export function sendDomainToAll(world: World): void {
  // Each player needs a message of his own, since it also holds his worship and his waiting time.
  for (const player of world.enteredPlayers) sendDomain(player);
}

function sendDomain(player: Player): void {
  const { world } = player;
  const { owner } = domainOf(world);
  // Looked up anew for each message, so a change of leader shows without another war. `king` is
  // null if there is no owner or the owner has no leader.
  const king = owner && leaderOf(world, owner);
  player.send(4701, {
    lastFamilyId: owner?.id ?? 0,
    lastFamilyName: owner?.name ?? '',
    king: king
      ? { name: king.name, sex: king.sex, showStand: standOf(king), wingId: king.wingId ?? 0 }
      : null,
    toked: Number(todayOf(player).worshipped),
    enterCoolTime: waitOf(player).until,
    // A war that is running has started at the time shown.
    startTime: isRunning(world, TYPE) ? nextStartOf(world, TYPE) - ROUND : nextWars(world, 1)[0]!,
  });
}

// ---- messages ----

export const entered: ServerModule['entered'] = sendDomain;

export const answers: ServerModule['answers'] = {
  c_4700: sendDomain,
  // This and the next answer show the stored rankings of the last war. Those of the war in
  // progress come from `c_4757` and `c_4759`.
  c_4702: (player) => player.send(4703, { rankInfos: domainOf(player.world).guilds }),
  c_4704: (player) => player.send(4705, { rankInfos: domainOf(player.world).players }),
  c_4706(player) {
    const { guild } = roleOf(player);
    if (!guild) return refuse(player, WarRefusal.noGuild);
    if (!isRunning(player.world, TYPE)) return refuse(player, WarRefusal.closed);
    if (waitOf(player).until > clock.now) return refuse(player, WarRefusal.cooling);
    // A player who is already in a war gets no answer and isn't entered twice.
    if (warOf(player)) return;
    warFor(player).enter(player, guild);
  },
  c_4722(player) {
    const today = todayOf(player);
    const { guild } = roleOf(player);
    // One refusal covers all three cases. The check for a guild is needed because the domain may
    // have no owner, and a player without a guild would then match it.
    if (today.worshipped || !guild || guild !== domainOf(player.world).owner)
      return refuse(player, WarRefusal.worshipped);
    today.worshipped = true;
    const rewards = rowsOf('divineRaceReward').flatMap(({ type, reward }) =>
      type === WORSHIP_REWARD ? reward : [],
    );
    player.send(1126, { rewards: grantInGuild(player, rewards) });
    player.send(4723, { toked: 1 });
  },
  c_4757(player) {
    // Outside a war the answer is null instead of an empty list.
    const ranks = warOf(player)?.guildRanks;
    player.send(4758, { rankInfos: ranks ? guildRanks(player.world, ranks) : null });
  },
  c_4759(player) {
    const ranks = warOf(player)?.playerRanks;
    player.send(4760, { rankInfos: ranks ? playerRanks(ranks) : null });
  },
  // These three do nothing for a player who is in no war. `War` itself checks the rest: whether
  // the score has earned the stage, and whether the player's post allows him to give up a flag or
  // command.
  c_4763: (player, stage) => warOf(player)?.claim(player, stage),
  c_4769: (player, flagId) => warOf(player)?.giveUp(player, flagId),
  c_4771: (player, flagId) => warOf(player)?.command(player, flagId),
};
