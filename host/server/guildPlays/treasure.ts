import { Play } from '#core/play/playTypes';
import { GuildItem } from '#module/guild/tables';
import { TREASURE_BOSS } from '../../content/guildPlays.ts';
import { type GuildRecord, guildRecordOf, membersOf, playersIn } from '../guild/records.ts';
import { grantInGuild } from '../guild/rewards.ts';
import { aliveIn, comradesOf, Damages, hitBoss, partName, revival } from './members.ts';
import type { Player } from '../../Player.ts';
import { enterScene, isFighting, sceneNamed, scenesOfPlays } from '../../scene/livePlays.ts';
import { monsterOf } from '../../scene/opponents.ts';
import { sendResult, showOnceBack } from '../../scene/reportPlays.ts';
import type { SharedScene } from '../../scene/SharedScene.ts';
import type { ServerModule } from '../../Server.ts';
import { MINUTE, SECOND } from '../../world/clock.ts';
import { rowsById, rowsOf } from '../../world/tables.ts';
import { roleOf, totalLevelOf } from '../login.ts';
import { mailUnclaimed } from '../mail.ts';

const goals = rowsById('guildBossGoal');
const draws = rowsOf('rewardRate').filter(({ rateId }) => rateId === 1281);
const total = draws.reduce((sum, { weight }) => sum + weight, 0);

const TIME_LIMIT = 5 * MINUTE;
/** How long after its death the boss returns. */
const RETURN_WAIT = 2 * SECOND;
const COMRADES = 3;
/** How much stronger the boss is at each difficulty. */
const GROWTH = 1.25;
const Claim = { goal: 1, treasure: 2 } as const;
/** How many difficulties the robots of a guild beat before the day's first player. */
const BEATEN_BY_ROBOTS = 2;
const LATE_GAME_HURT = 260_000;

/** The guild's state of the day: the present difficulty, and how often each member may open the treasure. */
const bossOfToday = (record: GuildRecord) =>
  record.world.daily(partName(record, 'treasureBoss'), () => {
    const hasRobots = membersOf(record).length > playersIn(record).length;
    const beaten = hasRobots ? BEATEN_BY_ROBOTS : 0;
    return { level: beaten + 1, openings: beaten };
  });
/** The player's state of the day. `newDay` resets it, after mailing the rewards that he hasn't claimed. */
const hunterOf = (player: Player) =>
  player.part('treasureBoss', (isLateGame) => ({
    hurt: isLateGame ? LATE_GAME_HURT : 0,
    claimed: [] as number[],
    opened: 0,
    /** How often the treasure could be opened today, in the player's present guild or in one that he has left. */
    openings: 0,
  }));

function send(player: Player): void {
  const record = guildRecordOf(player);
  const { level, openings } = record ? bossOfToday(record) : { level: 1, openings: 0 };
  const hunter = hunterOf(player);
  hunter.openings = Math.max(hunter.openings, openings);
  const { hurt, claimed, opened } = hunter;
  player.send(11_901, {
    level,
    hurt,
    claimedGoals: claimed,
    familyLotteryCount: openings,
    lotteryCount: opened,
  });
}

function newDay(player: Player): void {
  const hunter = hunterOf(player);
  const left = [...goals.values()].filter(
    ({ id, act }) => hunter.hurt >= act && !hunter.claimed.includes(id),
  );
  // Those who have fought also get the treasures that they could still have opened.
  const treasures = hunter.hurt ? Math.max(0, hunter.openings - hunter.opened) : 0;
  const rewards = [...left.map(({ reward }) => reward), ...Array.from({ length: treasures }, () => [draw()])];
  mailUnclaimed(player, '公会宝库奖励', rewards, '这是您昨日尚未领取的达标奖励与尚未开启的宝库。');
  Object.assign(hunter, { hurt: 0, claimed: [], opened: 0, openings: 0 });
  send(player);
}

function fightFor(player: Player, record: GuildRecord): SharedScene {
  return sceneNamed(record.world, partName(record, 'treasure boss'), () => {
    const damages = new Damages();
    const power = totalLevelOf(player);
    /** By player id, how many bosses have fallen while the player was there, and haven't paid him yet. */
    const fallen = new Map<number, number>();
    const pay = (player: Player, votes = 0) => {
      const { id } = roleOf(player);
      const reward = votes + 50 * (fallen.get(id) ?? 0);
      fallen.delete(id);
      return grantInGuild(player, reward ? `${GuildItem.contribution}:${reward}` : '');
    };
    const bossOf = () => {
      const growth = GROWTH ** (bossOfToday(record).level - 1);
      return { monster: monsterOf(TREASURE_BOSS, power, { hp: 3 * growth, att: 0.5 * growth }) };
    };
    return {
      ...revival,
      playType: Play.guildBoss,
      timeLimit: TIME_LIMIT,
      monsters: [bossOf()],
      robots: comradesOf(player, COMRADES).map((person) => ({ person })),
      entered(scene, hero) {
        hero.player!.send(6207, { unitId: aliveIn(scene)[0]?.id ?? 0, endTime: scene.endTime });
        hero.player!.send(6208, { ranks: damages.ranks });
      },
      hit(_scene, actor, target, hurt) {
        if (!target.entry) return;
        hitBoss(damages, actor, hurt);
        if (actor.player) hunterOf(actor.player).hurt += hurt;
      },
      ticked(scene) {
        if (!damages.takeChange()) return;
        scene.send(6208, { ranks: damages.ranks });
        for (const hero of scene.players) send(hero.player);
      },
      died(scene, { entry }) {
        if (!entry) return;
        const today = bossOfToday(record);
        for (const { id } of scene.players) fallen.set(id, (fallen.get(id) ?? 0) + 1);
        today.level++;
        today.openings++;
        for (const member of playersIn(record)) send(member);
        scene.after(RETURN_WAIT, () => {
          const { id: unitId } = scene.addMonster(bossOf());
          scene.send(6207, { unitId, endTime: scene.endTime });
        });
      },
      // A player who leaves early is paid for the bosses that have fallen.
      left: (_scene, { player }) => showOnceBack(player!, pay(player!)),
      ended(scene) {
        for (const { player } of scene.players) sendResult(player, Play.guildBoss, true, pay(player, 50));
      },
    };
  });
}
scenesOfPlays[Play.guildBoss] = (player) => fightFor(player, guildRecordOf(player)!);

function draw(): { readonly key: number; readonly value: number } {
  let ticket = Math.random() * total;
  return (draws.find(({ weight }) => (ticket -= weight) < 0) ?? draws.at(-1)!).reward;
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = { newDay, guildChanged: send };

export const answers: ServerModule['answers'] = {
  c_11900(player) {
    const record = guildRecordOf(player);
    if (record && !isFighting(player, Play.guildBoss)) enterScene(player, fightFor(player, record));
  },
  c_11903(player, kind, id) {
    const record = guildRecordOf(player);
    const hunter = hunterOf(player);
    const goal = goals.get(id);
    if (kind === Claim.goal && goal && hunter.hurt >= goal.act && !hunter.claimed.includes(id)) {
      hunter.claimed = [...hunter.claimed, id];
      player.send(1126, { rewards: grantInGuild(player, goal.reward) });
    }
    if (kind === Claim.treasure && record && hunter.opened < bossOfToday(record).openings) {
      hunter.opened++;
      player.send(1126, { rewards: grantInGuild(player, [draw()]) });
    }
    send(player);
  },
};
