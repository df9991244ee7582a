import { Play } from '#core/play/playTypes';
import { GuildActivity, GuildConstant } from '#module/guild/tables';
import type { BossDamage } from '#protocol/boss';
import type { BossCall } from '#protocol/guildPlays';
import { BOSS_CALLED, SCROLL, TOKEN } from '../../content/guildPlays.ts';
import { Refusal } from '../../content/guildTables.ts';
import { type GuildRecord, guildRecordOf, membersOf, playersIn } from '../guild/records.ts';
import { sendAll } from '../guild/messages.ts';
import { grantInGuild } from '../guild/rewards.ts';
import { aliveIn, comradesOf, Damages, hitBoss, partName, revival } from './members.ts';
import type { Player } from '../../Player.ts';
import { enterScene, isFighting, runningScene, sceneNamed, scenesOfPlays } from '../../scene/livePlays.ts';
import { monsterOf } from '../../scene/opponents.ts';
import { sendResult } from '../../scene/reportPlays.ts';
import type { SharedScene } from '../../scene/SharedScene.ts';
import type { ServerModule } from '../../Server.ts';
import type { Person } from '../../world/Person.ts';
import { clock, HOUR, MINUTE, SECOND } from '../../world/clock.ts';
import { isPlaceIn } from '../../world/places.ts';
import { personOf, playerOf } from '../../world/people.ts';
import { constantNumber, rowsById, rowsOf } from '../../world/tables.ts';
import type { World } from '../../world/World.ts';
import { spend, stock } from '../bag.ts';
import { Channel, postChat, refuse } from '../chat.ts';
import { obstacleTo, useEntry } from '../guildHouse/daily.ts';
import { roleOf, totalLevelOf } from '../login.ts';
import { postMail } from '../mail.ts';
import { testSetters } from '../player.ts';

const bosses = rowsById('guildBoss');
const monsters = rowsById('monster');
const places = rowsOf('guildBossRank');

/** How long a called boss can be fought. */
const STAY = 30 * MINUTE;
const STRENGTH = { hp: 12, att: 0.8 };
const COMRADES = 4;
/** How long a robot waits before it calls the next boss: after a boss's death, and after one has left unbeaten. */
const NEXT_CALL = { slain: 40 * SECOND, unbeaten: 30 * MINUTE };
/** How long after a call the assistants of absent players earn their rewards. */
const ASSISTANT_FIGHT = 20 * SECOND;
const ASSIST_VIP = constantNumber(3807);
const REWARDS_A_DAY = constantNumber(GuildConstant.bossRewards);

interface CalledBosses {
  called: { bossId: number; endTime: number } | undefined;
  calls: BossCall[];
  /** The damage ranking of the last fight. */
  last: BossDamage[];
}
/** A guild with robots begins with a boss that one of them has called. */
const bossesOf = (record: GuildRecord): CalledBosses =>
  record.world.part(partName(record, 'calledBoss'), () => {
    const [first, second] = membersOf(record).filter(({ id }) => !playerOf(record.world, id));
    const calls = [first, second].flatMap((person, i) =>
      person ? { time: clock.now - i * 5 * HOUR, name: person.name, bossId: i + 1 } : [],
    );
    return { called: first && appear(record, 1), calls, last: [] };
  });

/** Lets a boss appear. When its time is over, all members get the new state, and a member calls the next one later. */
function appear(record: GuildRecord, bossId: number): { bossId: number; endTime: number } {
  const endTime = clock.now + STAY;
  clock.at(endTime, () => {
    if (bossesOf(record).called?.endTime !== endTime) return;
    sendAll(record, 6202, stateOf(record));
    clock.after(NEXT_CALL.unbeaten, () => callNext(record));
  });
  return { bossId, endTime };
}

const nameOf = (bossId: number): string => monsters.get(bosses.get(bossId)!.portGroupId)!.name;
const sceneName = (record: GuildRecord): string => partName(record, 'called boss');

const assistantOf = (player: Player) =>
  player.part('bossAssistant', (isLateGame) => {
    stock(player, `${SCROLL}:${isLateGame ? 20 : 5},${TOKEN}:5`);
    return { points: isLateGame ? 2 : 0, isOpen: false };
  });
/** The assistant's fights of today, and how many called bosses have paid the player himself. */
const todayOf = (player: Player) => player.daily('bossAssistant', (): Today => ({ times: 0, rewarded: 0 }));
interface Today {
  times: number;
  rewarded: number;
}

function sendAssistant(player: Player): void {
  const { points, isOpen } = assistantOf(player);
  player.send(6204, { points, ...todayOf(player), isOpen: Number(isOpen), itemId: TOKEN, needCount: 1 });
}

function calledIn(record: GuildRecord): CalledBosses['called'] {
  const { called } = bossesOf(record);
  return called && called.endTime > clock.now ? called : undefined;
}

function stateOf(record: GuildRecord) {
  const called = calledIn(record);
  const boss = runningScene(record.world, sceneName(record))?.monsters[0];
  const rate = boss ? Math.ceil((boss.hp / boss.maxHp) * 100) : 100;
  return { boss: called ? { ...called, rate } : null, calls: bossesOf(record).calls };
}
const send = (player: Player): void => {
  const record = guildRecordOf(player);
  player.send(6202, record ? stateOf(record) : { boss: null, calls: null });
};

function call(record: GuildRecord, caller: Person, bossId: number): void {
  const state = bossesOf(record);
  state.called = appear(record, bossId);
  state.calls = [{ time: clock.now, name: caller.name, bossId }, ...state.calls].slice(0, 10);
  sendAll(record, 6202, stateOf(record));
  postChat(record.world, {
    channel: Channel.guild,
    from: caller,
    noticeId: BOSS_CALLED,
    replaces: [caller.name, '', nameOf(bossId)],
  });
  clock.after(ASSISTANT_FIGHT, () => payAssistants(record, caller));
}

function callNext(record: GuildRecord): void {
  const caller = membersOf(record).find(({ id }) => !playerOf(record.world, id));
  if (!caller || calledIn(record)) return;
  call(record, caller, ((bossesOf(record).calls[0]?.bossId ?? 0) % bosses.size) + 1);
}
/** `test/player?account=ann&guildCall=1` lets a robot of the player's guild call a boss. */
testSetters['guildCall'] = (player) => {
  const record = guildRecordOf(player);
  if (record) bossesOf(record).called = undefined;
  if (record) callNext(record);
};

/** Mails the rewards of those members whose assistant is on and who aren't in the fight themselves. */
function payAssistants(record: GuildRecord, caller: Person): void {
  const scene = runningScene(record.world, sceneName(record));
  for (const player of playersIn(record)) {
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

/**
 * Counts one of the player's rewards of the day on which he joined the fight, and returns it. He gets none without a
 * place, or after the last one.
 */
function takeReward(player: Player, place: number, today = todayOf(player)): string | undefined {
  const reward = places.find(({ rank }) => isPlaceIn(rank, place))?.reward;
  if (!reward || today.rewarded >= REWARDS_A_DAY) return undefined;
  today.rewarded++;
  sendAssistant(player);
  return reward;
}

/** Mails their rewards to those who have hurt the boss, but have lost their connection or guild before it fell. */
function payAbsent(
  world: World,
  { monsters: [boss] }: SharedScene,
  ranks: readonly BossDamage[],
  absent: ReadonlySet<number>,
  days: ReadonlyMap<number, Today>,
): void {
  for (const [i, { playerId }] of ranks.entries()) {
    const player = absent.has(playerId) ? playerOf(world, playerId) : undefined;
    const rewards = player && takeReward(player, i + 1, days.get(playerId));
    if (!rewards) continue;
    const message = `您对${boss!.name}造成的伤害排名第${i + 1}，这是您的奖励。`;
    postMail(player, { title: '公会BOSS奖励', message, rewards });
  }
}

function fightFor(player: Player, record: GuildRecord): SharedScene {
  return sceneNamed(record.world, sceneName(record), () => {
    const { bossId, endTime } = calledIn(record) ?? { bossId: 1, endTime: clock.now + STAY };
    const { portGroupId } = bosses.get(bossId)!;
    const damages = new Damages();
    /** The ids of players who have lost their connection or their guild. Others who leave go without a reward. */
    const absent = new Set<number>();
    /** Each player's counts of the day on which he first joined: a fight that goes on past midnight belongs to it. */
    const days = new Map<number, Today>();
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
      entered({ monsters: [boss] }, { id, player }) {
        absent.delete(id);
        if (!days.has(id)) days.set(id, todayOf(player!));
        player!.send(6207, { unitId: boss!.id, endTime });
        player!.send(6208, { ranks: damages.ranks });
      },
      left(_scene, { id, player }) {
        if (!player!.connection || !guildRecordOf(player!)) absent.add(id);
      },
      hit(_scene, actor, target, hurt) {
        if (target.entry) hitBoss(damages, actor, hurt);
      },
      ticked(scene) {
        if (!damages.takeChange()) return;
        const { ranks } = damages;
        bossesOf(record).last = ranks;
        scene.send(6208, { ranks });
      },
      ended(scene) {
        const isSlain = !aliveIn(scene).length;
        const { ranks } = damages;
        const state = bossesOf(record);
        state.last = ranks;
        state.called = undefined;
        sendAll(record, 6202, stateOf(record));
        for (const hero of scene.players) {
          const place = ranks.findIndex(({ playerId }) => playerId === hero.id) + 1;
          const reward = isSlain ? takeReward(hero.player, place, days.get(hero.id)) : undefined;
          sendResult(hero.player, Play.calledBoss, isSlain, grantInGuild(hero.player, reward ?? ''));
        }
        if (isSlain) payAbsent(record.world, scene, ranks, absent, days);
        clock.after(NEXT_CALL.slain, () => callNext(record));
      },
    };
  });
}
scenesOfPlays[Play.calledBoss] = (player) => fightFor(player, guildRecordOf(player)!);

export const entered: ServerModule['entered'] = (player) => {
  sendAssistant(player);
  send(player);
};

export const hears: ServerModule['hears'] = { newDay: sendAssistant, guildChanged: send };

export const answers: ServerModule['answers'] = {
  c_6200(player, bossId) {
    const record = guildRecordOf(player);
    const row = bosses.get(bossId);
    if (!record || !row || calledIn(record)) return send(player);
    const obstacle = obstacleTo(player, GuildActivity.boss);
    if (obstacle) return refuse(player, obstacle);
    if (!spend(player, row.cost)) return send(player);
    useEntry(player, GuildActivity.boss);
    call(record, personOf(player), bossId);
  },
  c_6201(player) {
    const record = guildRecordOf(player);
    if (isFighting(player, Play.calledBoss)) return;
    if (!record || !calledIn(record)) return send(player);
    if (todayOf(player).rewarded >= REWARDS_A_DAY) refuse(player, Refusal.noBossReward);
    enterScene(player, fightFor(player, record));
  },
  c_6209(player) {
    const record = guildRecordOf(player);
    player.send(6210, { ranks: record ? bossesOf(record).last : null });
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
