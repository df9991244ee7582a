import { Play } from '#core/play/playTypes';
import { TREASURE_BOSS } from '../../content/guildPlays.ts';
import { type Hall, hallOf, playersIn } from '../guild/halls.ts';
import { grantInGuild } from '../guild/rewards.ts';
import { aliveIn, comradesOf, Damages, inHall, revival } from './members.ts';
import type { Player } from '../../Player.ts';
import { enterScene, isFighting, sceneNamed, scenesOfPlays } from '../../scene/livePlays.ts';
import { monsterOf } from '../../scene/opponents.ts';
import { sendResult } from '../../scene/reportPlays.ts';
import type { SharedScene } from '../../scene/SharedScene.ts';
import type { ServerModule } from '../../Server.ts';
import { MINUTE, SECOND } from '../../world/clock.ts';
import { rowsById, rowsOf } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { totalLevelOf } from '../login.ts';
import { postMail } from '../mail.ts';

const goals = rowsById('guildBossGoal');
const draws = rowsOf('rewardRate').filter(({ rateId }) => rateId === 1281);
const total = draws.reduce((sum, { weight }) => sum + weight, 0);

const LASTS = 5 * MINUTE;
const RETURNS = 2 * SECOND;
const COMRADES = 3;
const GROWTH = 1.25;
const Kind = { goal: 1, treasure: 2 } as const;
/** How many of today's bosses the guild has beaten before the player comes. */
const BEATEN = 2;
const LATE_HURT = 260_000;

const denOf = (hall: Hall) =>
  hall.world.daily(inHall(hall, 'treasureBoss'), () => ({ level: BEATEN + 1, openings: BEATEN }));
/** Begins anew with each day, once the goals that were left have been paid. */
const hunterOf = (player: Player) =>
  player.part('treasureBoss', (late) => ({
    hurt: late ? LATE_HURT : 0,
    claimed: [] as number[],
    opened: 0,
  }));

function send(player: Player): void {
  const hall = hallOf(player);
  const { level, openings } = hall ? denOf(hall) : { level: 1, openings: 0 };
  const { hurt, claimed, opened } = hunterOf(player);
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
  if (left.length)
    postMail(player, {
      title: '公会宝库达标奖励',
      message: '您有尚未领取的个人达标奖励，请查收。',
      rewards: left.flatMap(({ reward }) => reward),
    });
  Object.assign(hunter, { hurt: 0, claimed: [], opened: 0 });
  send(player);
}

function fightFor(player: Player, hall: Hall): SharedScene {
  return sceneNamed(hall.world, inHall(hall, 'treasure boss'), () => {
    const damages = new Damages();
    const power = totalLevelOf(player);
    let beaten = 0;
    const bossOf = () => {
      const growth = GROWTH ** (denOf(hall).level - 1);
      return { monster: monsterOf(TREASURE_BOSS, power, { hp: 3 * growth, att: 0.5 * growth }) };
    };
    return {
      ...revival,
      playType: Play.guildBoss,
      timeLimit: LASTS,
      monsters: [bossOf()],
      robots: comradesOf(player, COMRADES).map((person) => ({ person })),
      entered(scene, hero) {
        hero.player!.send(6207, { unitId: aliveIn(scene)[0]?.id ?? 0, endTime: scene.endTime });
        hero.player!.send(6208, { ranks: damages.ranks });
      },
      hit(_scene, actor, target, hurt) {
        if (!target.entry) return;
        damages.add(actor, hurt);
        if (actor.player) hunterOf(actor.player).hurt += hurt;
      },
      ticked(scene) {
        if (!damages.takeChange()) return;
        scene.send(6208, { ranks: damages.ranks });
        for (const hero of scene.players) send(hero.player);
      },
      died(scene, { entry }) {
        if (!entry) return;
        const den = denOf(hall);
        beaten++;
        den.level++;
        den.openings++;
        for (const member of playersIn(hall)) send(member);
        scene.after(RETURNS, () => {
          const { id: unitId } = scene.addMonster(bossOf());
          scene.send(6207, { unitId, endTime: scene.endTime });
        });
      },
      ended(scene) {
        for (const hero of scene.players) {
          sendResult(hero.player, Play.guildBoss, true, grantInGuild(hero.player, `17:${50 + beaten * 50}`));
          countTask(hero.player, 'guildTreasure');
        }
      },
    };
  });
}
scenesOfPlays[Play.guildBoss] = (player) => fightFor(player, hallOf(player)!);

function draw(): { readonly key: number; readonly value: number } {
  let ticket = Math.random() * total;
  return (draws.find(({ weight }) => (ticket -= weight) < 0) ?? draws.at(-1)!).reward;
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = { newDay, guildChanged: send };

export const answers: ServerModule['answers'] = {
  c_11900(player) {
    const hall = hallOf(player);
    if (hall && !isFighting(player, Play.guildBoss)) enterScene(player, fightFor(player, hall));
  },
  c_11903(player, kind, id) {
    const hall = hallOf(player);
    const hunter = hunterOf(player);
    const goal = goals.get(id);
    if (kind === Kind.goal && goal && hunter.hurt >= goal.act && !hunter.claimed.includes(id)) {
      hunter.claimed = [...hunter.claimed, id];
      player.send(11_904, { rewards: grantInGuild(player, goal.reward) });
    }
    if (kind === Kind.treasure && hall && hunter.opened < denOf(hall).openings) {
      hunter.opened++;
      player.send(11_904, { rewards: grantInGuild(player, [draw()]) });
    }
    send(player);
  },
};
