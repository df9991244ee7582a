/*
 * Runs the war of the guilds for a domain, and keeps its holder and the last results for the
 * world. An entering player joins the war in progress, or `warFor` creates one and fills it with
 * fighters of each guild. When the war is over, `settle` stores the winner and the rankings, then
 * mails rewards to the players still in the scene. The stored rankings answer requests from
 * outside, while players in the war get its live ones. Members of the holding guild can worship
 * once a day.
 */
import { Play } from '#core/play/playTypes';
import { LimitType } from '#core/mainScreen/limitTypes';
import { Post } from '#module/guild/tables';
import { WarCommon, WarReward, WORSHIP_REWARD } from '#module/guildWar/tables';
import type { WarGuildRank, WarPlayerRank } from '#protocol/guildWar';
import { WarRefusal } from '../content/guildWar.ts';
import { grantInGuild } from '../guild/rewards.ts';
import { War, type WarEnd, type WarMode, type WarScore } from '../guildWar/War.ts';
import type { Player } from '../Player.ts';
import { enterScene, sceneOf, scenesOfPlays } from '../scene/livePlays.ts';
import { equalsOf } from '../scene/opponents.ts';
import type { SharedScene } from '../scene/SharedScene.ts';
import type { ServerModule } from '../Server.ts';
import type { Guild, Person } from '../world/cast.ts';
import { personOf } from '../world/people.ts';
import { clock, HOUR, MINUTE, SECOND } from '../world/clock.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import type { World } from '../world/World.ts';
import { refuse } from './chat.ts';
import { isRunning, limitOf, nextStartOf, shiftPlay } from './limitPlay.ts';
import { roleOf } from './login.ts';
import { postMail } from './mail.ts';
import { standOf } from './playerDetails.ts';
import { giveTitle } from './title.ts';

const TYPE = LimitType.guildWar;
const goal = Number(rowsById('common').get(WarCommon.goal)!.value);
const LOCAL: WarMode = { playType: Play.guildWar, column: 0, goal };
const REENTRY = 30 * SECOND;
/** Of each guild. */
const FIGHTERS = 3;
const Title = { king: 30_007, member: 30_008 } as const;

/**
 * `war` stays set after its end until the next one replaces it, so its presence alone doesn't mean
 * that a war is on. The two lists change only when a war is settled.
 */
interface Domain {
  holder: Guild | undefined;
  war: War | undefined;
  guilds: WarGuildRank[];
  players: WarPlayerRank[];
}
/** The server's second guild holds the domain at first. */
const domainOf = (world: World): Domain =>
  world.part('guildWar', () => {
    const holder = world.guilds[1];
    const local = world.guilds.filter(({ server }) => server === world.server);
    const guilds = [...local].sort((a) => (a === holder ? -1 : 1));
    // With twelve members the invented scores fall in steps of 37 from 520 to 113, so nobody
    // starts with zero or less.
    const members = world.locals.filter(({ guild }) => guild).slice(0, 12);
    return {
      holder,
      war: undefined,
      guilds: guildRanks(
        world,
        guilds.map((guild, i) => [guild, [3000, 2140, 860][i] ?? 0]),
      ),
      players: playerRanks(members.map((person, i) => ({ person, score: 520 - i * 37 }))),
    };
  });
const todayOf = (player: Player) => player.daily('guildWar', () => ({ worshipped: false }));
/**
 * A clock time, not a duration. The initial 0 lets a player enter at once. It belongs to the
 * player and not to a war, so it also holds for a new war.
 */
const waitOf = (player: Player) => player.part('guildWar', () => ({ until: 0 }));

/** Whoever leads the guild, be it a player or one of the cast. */
function leaderOf(world: World, guild: Guild): Person | undefined {
  const isLeader = ({ guild: own, post }: { guild?: Guild | undefined; post: number }): boolean =>
    own === guild && post === Post.leader;
  // Players are searched before the cast, so a player who leads the guild takes precedence over a
  // cast member with the same post.
  const player = [...world.players.values()].find((one) => isLeader(roleOf(one)));
  return player ? personOf(player) : world.locals.find(isLeader);
}
/**
 * Looks up the leaders' names now. A stored ranking keeps them even if the leader changes later,
 * and a guild without a leader gets an empty name.
 */
const guildRanks = (world: World, ranks: WarEnd['guilds']): WarGuildRank[] =>
  ranks.map(([guild, familyScore]) => ({
    familyId: guild.id,
    familyName: guild.name,
    familyKingName: leaderOf(world, guild)?.name ?? '',
    familyScore,
  }));
const playerRanks = (ranks: readonly Pick<WarScore, 'person' | 'score'>[]): WarPlayerRank[] =>
  ranks.map(({ person: { id, name, guild }, score }) => ({
    playerId: id,
    playerName: name,
    familyName: guild?.name ?? '',
    score,
  }));

// ---- the war ----

function warFor(player: Player): War {
  const { world } = player;
  const domain = domainOf(world);
  // Everybody in the world shares one war. Without this check each entering player would open his
  // own and replace the one that others are fighting in.
  if (domain.war && !domain.war.scene.isOver) return domain.war;
  const rivals = equalsOf(player, Infinity).filter(({ guild }) => guild);
  // Takes up to three from each guild, in the order of `rivals`, so a large guild can't crowd out
  // the others.
  const fighters = world.guilds.flatMap((guild) =>
    rivals.filter((one) => one.guild === guild).slice(0, FIGHTERS),
  );
  // With 12 minutes left of the running play, the war lasts 12 minutes. The request to enter is
  // refused outside that time, so the 30 minutes apply to wars opened through `scenesOfPlays`.
  const lasts = isRunning(world, TYPE) ? limitOf(world, TYPE)!.time - clock.now : 30 * MINUTE;
  return (domain.war = new War(LOCAL, player, fighters, lasts, {
    left: (one) => (waitOf(one).until = clock.now + REENTRY),
    over: (end, scene) => settle(world, end, scene),
  }));
}
scenesOfPlays[Play.guildWar] = (player) => warFor(player).scene;

function rewardOf(type: number, place: number) {
  const row = rowsOf('divineRaceReward').find((one) => {
    // A rank of "4,10" covers places 4 to 10, both included. A single place needs both bounds, as
    // in "1,1", since a missing one counts as 0.
    const [first = 0, last = 0] = one.rank?.split(',').map(Number) ?? [];
    return one.type === type && place >= first && place <= last;
  });
  return row?.reward ?? [];
}

function settle(world: World, { winner, guilds, players }: WarEnd, scene: SharedScene): void {
  const domain = domainOf(world);
  // Without a winner the domain stays with its present holder.
  domain.holder = winner ?? domain.holder;
  domain.guilds = guildRanks(world, guilds);
  domain.players = playerRanks(players);
  if (isRunning(world, TYPE)) shiftPlay(world, TYPE, HOUR);
  // Reaches those who are in the scene at the end. Whoever left before gets no mail and no title
  // here.
  for (const { player, id, combatant } of scene.players) {
    const { guild, post } = combatant.person!;
    // A guild that isn't in the ranking gets place 0, because `findIndex` returns -1.
    const guildPlace = guilds.findIndex(([one]) => one === guild) + 1;
    const ownPlace = players.findIndex(({ person }) => person.id === id) + 1;
    // The holder's reward has no place to match, so its type alone selects the row.
    const holder = rowsOf('divineRaceReward').find(({ type }) => type === WarReward.holder[0]);
    postMail(player, {
      title: '公会战奖励',
      message: `公会排名第${guildPlace}名，个人积分排名第${ownPlace}名。`,
      rewards: [
        ...rewardOf(WarReward.guildRank[0], guildPlace),
        ...rewardOf(WarReward.playerRank[0], ownPlace),
        ...(guild === winner ? (holder?.reward ?? []) : []),
      ],
    });
    if (guild && guild === winner) giveTitle(player, post === Post.leader ? Title.king : Title.member);
    // The holder was updated above, so this names the new one, or the old one if nobody won.
    player.send(4765, { kingFamilyName: domain.holder?.name ?? '' });
  }
}

/** The war that the player is in. */
function whereIs(player: Player): War | undefined {
  const { war } = domainOf(player.world);
  // Comparing scenes rules out a war that the player has left or never entered.
  return war && sceneOf(player) === war.scene ? war : undefined;
}

function sendDomain(player: Player): void {
  const { world } = player;
  const { holder } = domainOf(world);
  // Undefined if nobody holds the domain or the holding guild has no leader. The message then
  // carries null.
  const king = holder && leaderOf(world, holder);
  player.send(4701, {
    lastFamilyId: holder?.id ?? 0,
    lastFamilyName: holder?.name ?? '',
    king: king
      ? { name: king.name, sex: king.sex, showStand: standOf(king), wingId: king.wingId ?? 0 }
      : null,
    toked: Number(todayOf(player).worshipped),
    enterCoolTime: waitOf(player).until,
    startTime: nextStartOf(world, TYPE),
  });
}

export const answers: ServerModule['answers'] = {
  c_4700: sendDomain,
  // This and the next answer give the results stored by the last settlement, even while a war is
  // on.
  c_4702: (player) => player.send(4703, { rankInfos: domainOf(player.world).guilds }),
  c_4704: (player) => player.send(4705, { rankInfos: domainOf(player.world).players }),
  c_4706(player) {
    const { guild } = roleOf(player);
    if (!guild) return refuse(player, WarRefusal.noGuild);
    if (!isRunning(player.world, TYPE)) return refuse(player, WarRefusal.closed);
    if (waitOf(player).until > clock.now) return refuse(player, WarRefusal.cooling);
    // A player who is already inside is ignored without a message, so that he isn't placed at the
    // start again.
    if (whereIs(player)) return;
    // Follows all the checks because it may create a war, which a refused player must not cause.
    const war = warFor(player);
    enterScene(player, war.scene, { camp: guild.id, at: war.startOf(guild) });
  },
  c_4722(player) {
    const today = todayOf(player);
    const { guild } = roleOf(player);
    // One refusal covers three cases: already worshipped today, no guild, or a guild that doesn't
    // hold the domain. A guildless player must be caught on his own, since the holder can be
    // undefined too.
    if (today.worshipped || !guild || guild !== domainOf(player.world).holder)
      return refuse(player, WarRefusal.worshipped);
    today.worshipped = true;
    for (const { type, reward } of rowsOf('divineRaceReward'))
      if (type === WORSHIP_REWARD) grantInGuild(player, reward);
    player.send(4723, { toked: 1 });
  },
  c_4757(player) {
    // Undefined outside the war, which the answer turns into null. Inside, it is the present state
    // and not the stored result.
    const ranks = whereIs(player)?.guildRanks;
    player.send(4758, { rankInfos: ranks ? guildRanks(player.world, ranks) : null });
  },
  c_4759(player) {
    const ranks = whereIs(player)?.playerRanks;
    player.send(4760, { rankInfos: ranks ? playerRanks(ranks) : null });
  },
  // Here and in the next two, a request from a player outside the war has no effect.
  c_4763: (player, stage) => whereIs(player)?.claim(player, stage),
  c_4769: (player, flagId) => whereIs(player)?.giveUp(player, flagId),
  c_4771: (player, flagId) => whereIs(player)?.command(player, flagId),
};
