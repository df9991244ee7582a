import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import { GuildActivity } from '#module/guild/tables';
import type { BossDamage } from '#protocol/boss';
import type { BossCall } from '#protocol/guildPlays';
import { BOSS_CALLED, SCROLL, TOKEN } from '../../content/guildPlays.ts';
import { type Hall, hallOf, membersOf, playerById, playersIn } from '../guild/halls.ts';
import { sendAll } from '../guild/messages.ts';
import { grantInGuild } from '../guild/rewards.ts';
import { aliveIn, comradesOf, Damages, inHall, revival } from './members.ts';
import type { Player } from '../../Player.ts';
import { enterScene, isFighting, runningScene, sceneNamed, scenesOfPlays } from '../../scene/livePlays.ts';
import { monsterOf } from '../../scene/opponents.ts';
import { sendResult } from '../../scene/reportPlays.ts';
import type { SharedScene } from '../../scene/SharedScene.ts';
import type { ServerModule } from '../../Server.ts';
import type { Person } from '../../world/Person.ts';
import { clock, HOUR, MINUTE, SECOND } from '../../world/clock.ts';
import { isPlaceIn } from '../../world/places.ts';
import { personOf } from '../../world/people.ts';
import { constant, rowsById, rowsOf } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { spend, stock } from '../bag.ts';
import { Channel, postChat, refuse } from '../chat.ts';
import { obstacleTo, useAttempt } from '../guildHouse/daily.ts';
import { roleOf, totalLevelOf } from '../login.ts';
import { postMail } from '../mail.ts';
import { testSetters } from '../player.ts';

const bosses = rowsById('guildBoss');
const monsters = rowsById('monster');
const places = rowsOf('guildBossRank');

const STAYS = 30 * MINUTE;
const STRENGTH = { hp: 12, att: 0.8 };
const COMRADES = 4;
/** A member calls the next boss so long after one has fallen. */
const NEXT = 40 * SECOND;
/** The mirror of somebody who isn't there brings its rewards after that time. */
const MIRROR = 20 * SECOND;
const ASSIST_VIP = Number(constant(3807));

interface Den {
  called: { bossId: number; endTime: number } | undefined;
  calls: BossCall[];
  last: BossDamage[];
}
/** A member has called the first boss already. */
const denOf = (hall: Hall): Den =>
  hall.world.part(inHall(hall, 'calledBoss'), () => {
    const [first, second] = membersOf(hall).filter(({ id }) => !playerById(hall.world, id));
    const calls = [first, second].flatMap((person, i) =>
      person ? { time: clock.now - i * 5 * HOUR, name: person.name, bossId: i + 1 } : [],
    );
    return { called: first && come(hall, 1), calls, last: [] };
  });

/** All members hear when it has gone, too. */
function come(hall: Hall, bossId: number): { bossId: number; endTime: number } {
  const endTime = clock.now + STAYS;
  clock.at(endTime, () => sendAll(hall, 6202, stateOf(hall)));
  return { bossId, endTime };
}

const nameOf = (bossId: number): string => monsters.get(bosses.get(bossId)!.portGroupId)!.name;
const sceneName = (hall: Hall): string => inHall(hall, 'called boss');

const assistantOf = (player: Player) =>
  player.part('bossAssistant', (late) => {
    stock(player, `${SCROLL}:${late ? 20 : 5},${TOKEN}:5`);
    return { points: late ? 2 : 0, isOpen: false };
  });
const todayOf = (player: Player) => player.daily('bossAssistant', () => ({ times: 0 }));

function sendAssistant(player: Player): void {
  const { points, isOpen } = assistantOf(player);
  const { times } = todayOf(player);
  player.send(6204, { points, times, isOpen: Number(isOpen), itemId: TOKEN, needCount: 1 });
}

function calledIn(hall: Hall): Den['called'] {
  const { called } = denOf(hall);
  return called && called.endTime > clock.now ? called : undefined;
}

function stateOf(hall: Hall) {
  const called = calledIn(hall);
  const boss = runningScene(hall.world, sceneName(hall))?.monsters[0];
  const rate = boss ? Math.ceil((boss.hp / boss.maxHp) * 100) : 100;
  return { boss: called ? { ...called, rate } : null, calls: denOf(hall).calls };
}
const send = (player: Player): void => {
  const hall = hallOf(player);
  player.send(6202, hall ? stateOf(hall) : { boss: null, calls: null });
};

function call(hall: Hall, caller: Person, bossId: number): void {
  const den = denOf(hall);
  den.called = come(hall, bossId);
  den.calls = [{ time: clock.now, name: caller.name, bossId }, ...den.calls].slice(0, 10);
  sendAll(hall, 6202, stateOf(hall));
  postChat(hall.world, {
    channel: Channel.guild,
    from: caller,
    noticeId: BOSS_CALLED,
    replaces: [caller.name, '', nameOf(bossId)],
  });
  clock.after(MIRROR, () => sendMirrors(hall, caller));
}

function callNext(hall: Hall): void {
  const caller = membersOf(hall).find(({ id }) => !playerById(hall.world, id));
  if (!caller || calledIn(hall) || !playersIn(hall).length) return;
  call(hall, caller, ((denOf(hall).calls[0]?.bossId ?? 0) % bosses.size) + 1);
}
/** `test/player?account=ann&guildCall=1` lets a member of his guild call a boss. */
testSetters['guildCall'] = (player) => {
  const hall = hallOf(player);
  if (hall) denOf(hall).called = undefined;
  if (hall) callNext(hall);
};

/** Whoever has switched his assistant on and is elsewhere is there as a mirror. */
function sendMirrors(hall: Hall, caller: Person): void {
  const scene = runningScene(hall.world, sceneName(hall));
  for (const player of playersIn(hall)) {
    const assistant = assistantOf(player);
    const isAway = roleOf(player).id !== caller.id && !scene?.fighterOf(player);
    if (!isAway || !assistant.isOpen || assistant.points <= 0) continue;
    assistant.points--;
    if (!assistant.points) assistant.isOpen = false;
    todayOf(player).times++;
    sendAssistant(player);
    postMail(player, {
      title: '公会BOSS助战奖励',
      message: '您的镜像参与了公会BOSS的挑战，请领取奖励。',
      rewards: places.at(-1)!.reward,
    });
  }
}

const rewardOf = (place: number): string | undefined =>
  places.find(({ rank }) => isPlaceIn(rank, place))?.reward;

function fightFor(player: Player, hall: Hall): SharedScene {
  return sceneNamed(hall.world, sceneName(hall), () => {
    const { bossId, endTime } = calledIn(hall) ?? { bossId: 1, endTime: clock.now + STAYS };
    const { portGroupId } = bosses.get(bossId)!;
    const damages = new Damages();
    return {
      ...revival,
      playType: Play.calledBoss,
      group: portGroupId,
      timeLimit: endTime - clock.now,
      monsters: [
        { monster: monsterOf(portGroupId, totalLevelOf(player), STRENGTH), warns: true, remains: true },
      ],
      robots: comradesOf(player, COMRADES).map((person) => ({ person })),
      endsWhen: ['cleared'],
      entered({ monsters: [boss] }, hero) {
        hero.player!.send(6207, { unitId: boss!.id, endTime });
        hero.player!.send(6208, { ranks: damages.ranks });
      },
      hit(_scene, actor, target, hurt) {
        if (target.entry) damages.add(actor, hurt);
      },
      ticked(scene) {
        if (!damages.takeChange()) return;
        const { ranks } = damages;
        denOf(hall).last = ranks;
        scene.send(6208, { ranks });
      },
      ended(scene) {
        const isSlain = !aliveIn(scene).length;
        const { ranks } = damages;
        const den = denOf(hall);
        den.last = ranks;
        den.called = undefined;
        sendAll(hall, 6202, stateOf(hall));
        for (const hero of scene.players) {
          const place = ranks.findIndex(({ playerId }) => playerId === hero.id) + 1;
          const reward = isSlain && place ? rewardOf(place) : undefined;
          sendResult(hero.player, Play.calledBoss, isSlain, grantInGuild(hero.player, reward ?? ''));
          countTask(hero.player, Module.guildBoss);
        }
        clock.after(NEXT, () => callNext(hall));
      },
    };
  });
}
scenesOfPlays[Play.calledBoss] = (player) => fightFor(player, hallOf(player)!);

export const entered: ServerModule['entered'] = (player) => {
  sendAssistant(player);
  send(player);
};

export const hears: ServerModule['hears'] = { newDay: sendAssistant, guildChanged: send };

export const answers: ServerModule['answers'] = {
  c_6200(player, bossId) {
    const hall = hallOf(player);
    const row = bosses.get(bossId);
    if (!hall || !row || calledIn(hall)) return send(player);
    const obstacle = obstacleTo(player, GuildActivity.boss);
    if (obstacle) return refuse(player, obstacle);
    if (!spend(player, row.cost)) return send(player);
    useAttempt(player, GuildActivity.boss);
    call(hall, personOf(player), bossId);
  },
  c_6201(player) {
    const hall = hallOf(player);
    if (isFighting(player, Play.calledBoss)) return;
    if (hall && calledIn(hall)) enterScene(player, fightFor(player, hall));
    else send(player);
  },
  c_6209(player) {
    const hall = hallOf(player);
    player.send(6210, { ranks: hall ? denOf(hall).last : null });
  },
  c_6213: send,
  c_6215(player, count) {
    if (roleOf(player).vipLv >= ASSIST_VIP && spend(player, `${TOKEN}:1`, count))
      assistantOf(player).points += count;
    sendAssistant(player);
  },
  c_6216(player, off) {
    const assistant = assistantOf(player);
    assistant.isOpen = !off && assistant.points > 0 && roleOf(player).vipLv >= ASSIST_VIP;
    sendAssistant(player);
  },
};
