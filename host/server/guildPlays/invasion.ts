/*
 * Runs an invasion, in which one player and his allies fight one boss at a time, each stronger
 * than the last. A request passes through `enter`, which checks the guild, a fight in progress and
 * the entry limit before it spends an entry and opens the scene. The scene's callbacks share the
 * variables of `invasionFor`, so the wave, the buffs and the rewards belong to one fight, while
 * the best wave is kept on the player. Rewards gather in `won` until the player leaves or the
 * scene ends.
 */
import { Module } from '#core/jumps/modules';
import { WHOLE } from '#core/tables/rates';
import { Play } from '#core/play/playTypes';
import { GuildActivity } from '#module/guild/tables';
import type { BonusData } from '#protocol/item';
import { INVASION_BUFFS, InvasionShare } from '../../content/guildPlays.ts';
import { guildRecordOf } from '../guild/records.ts';
import { grantInGuild } from '../guild/rewards.ts';
import { alliesOf, memberRanks, revival } from './members.ts';
import type { Player } from '../../Player.ts';
import { enterScene, isFighting, scenesOfPlays } from '../../scene/livePlays.ts';
import { monsterOf } from '../../scene/opponents.ts';
import { sendResult, showOnceBack } from '../../scene/reportPlays.ts';
import { SharedScene } from '../../scene/SharedScene.ts';
import type { ServerModule } from '../../Server.ts';
import { MINUTE, SECOND } from '../../world/clock.ts';
import type { Person } from '../../world/Person.ts';
import { rowsById } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { bonusOf } from '../bag.ts';
import { refuse } from '../chat.ts';
import { obstacleTo, useEntry } from '../guildHouse/daily.ts';
import { totalLevelOf } from '../login.ts';

const waves = rowsById('guildInvade');
const bosses = rowsById('portMonster');

const TIME_LIMIT = 5 * MINUTE;
const WAVE_BREAK = 2 * SECOND;
const ALLIES = 2;
/** Waves come in rounds. The next invasion begins with the first wave of the round that the player has reached. */
const WAVES_PER_ROUND = 5;
const LATE_GAME_WAVE = 8;
/** How much stronger each wave is than the one before. */
const GROWTH = 1.12;

const invaderOf = (player: Player) =>
  player.part('invasion', (isLateGame) => ({ best: isLateGame ? LATE_GAME_WAVE : 0 }));

function sendState(player: Player, wave = 0, endTime = 0): void {
  player.send(5605, { wave, endTime, historyMaxWave: invaderOf(player).best });
}

function invasionFor(player: Player, start: number): SharedScene {
  let wave = start;
  /** The levels of `INVASION_BUFFS`. Every second wave raises one of them. */
  const levels = [0, 0];
  // Also tells whether the run has earned anything: an empty list can give the entry back in
  // `left`, and counts as a defeat in `ended`.
  const won: BonusData[] = [];
  let isPaid = false;
  // Both `left` and `ended` call this, and the flag lets just the first call grant `won`. A second
  // one returns an empty list.
  const pay = (): BonusData[] => {
    const rewards = isPaid ? [] : grantInGuild(player, won);
    isPaid = true;
    return rewards;
  };
  const bossOf = () => {
    const bossId = bosses.get(waves.get(wave)!.portMonsterId)!.boss!;
    // The first wave has a growth of 1. The third has 1.12 ** 2 = 1.2544, which gives about 0.75
    // for `hp` and 0.5 for `att`.
    const growth = GROWTH ** (wave - 1);
    return { monster: monsterOf(bossId, totalLevelOf(player), { hp: 0.6 * growth, att: 0.4 * growth }) };
  };
  const sendBuffs = (): void => {
    const buffs = levels.flatMap((count, i) => (count ? { buffId: INVASION_BUFFS[i]!, count } : []));
    player.send(5608, { buffs });
  };
  const scene: SharedScene = new SharedScene({
    ...revival,
    playType: Play.settledScene,
    timeLimit: TIME_LIMIT,
    monsters: [bossOf()],
    robots: alliesOf(player, ALLIES).map((person) => ({ person })),
    entered() {
      sendState(player, wave, scene.endTime);
      sendBuffs();
    },
    // A target with an `entry` is a monster, so the attack buff raises the damage it takes. Damage
    // to the player's side shrinks with the guard buff, and stops at 0 so that many levels can't
    // turn it negative.
    hurtOf: (_actor, target, hurt) =>
      target.entry
        ? hurt * (1 + (levels[0]! * InvasionShare.attack) / WHOLE)
        : hurt * Math.max(0, 1 - (levels[1]! * InvasionShare.guard) / WHOLE),
    died(_scene, { entry }) {
      if (!entry) return;
      won.push(...bonusOf(waves.get(wave)!.reward));
      const invader = invaderOf(player);
      invader.best = Math.max(invader.best, wave);
      // Wave 2 gives index 1 (guard), wave 4 gives index 0 (attack), wave 6 gives index 1 again.
      if (wave % 2 === 0) levels[(wave / 2) % 2]!++;
      sendBuffs();
      if (!waves.has(wave + 1)) return scene.end();
      // Rises only after the reward and the record have used the number of the fallen wave, and
      // before `bossOf` reads it for the next boss.
      wave++;
      scene.after(WAVE_BREAK, () => {
        scene.addMonster(bossOf());
        sendState(player, wave, scene.endTime);
      });
    },
    // A player who leaves early gets the rewards so far, and sees them once he is back on the field.
    left() {
      // A lost connection gives the entry back if it hasn't earned anything yet.
      if (!player.connection && !won.length && !scene.isOver) useEntry(player, GuildActivity.invasion, -1);
      showOnceBack(player, pay());
      // The defaults of 0 for wave and end time replace those of the run that he has left.
      sendState(player);
    },
    ended: () => sendResult(player, Play.settledScene, won.length > 0, pay()),
  });
  return scene;
}
scenesOfPlays[Play.settledScene] = (player) => invasionFor(player, 1);

function enter(player: Player, start: number): void {
  if (!guildRecordOf(player) || isFighting(player, Play.settledScene)) return;
  const obstacle = obstacleTo(player, GuildActivity.invasion);
  if (obstacle) return refuse(player, obstacle);
  useEntry(player, GuildActivity.invasion);
  // A player without a best wave can arrive with 0, which has to become 1 before `bossOf` looks up
  // the wave.
  enterScene(player, invasionFor(player, Math.max(1, start)));
  countTask(player, Module.guildInvasion);
}

export const entered: ServerModule['entered'] = (player) => sendState(player);

export const answers: ServerModule['answers'] = {
  c_5604(player) {
    const { best } = invaderOf(player);
    // A best wave of 8 gives 8 - (7 % 5) = 6, and 5 gives 5 - 4 = 1. With 0 the remainder is -1,
    // so the result is 1.
    enter(player, best - ((best - 1) % WAVES_PER_ROUND));
  },
  c_5612: (player) => enter(player, invaderOf(player).best),
  c_5606(player) {
    const bestOf = (member: Player): number => invaderOf(member).best;
    // A power of 8000 gives log2(8) * 2 = wave 6. A power of 1000 or less gives no positive wave,
    // and `memberRanks` drops such robots.
    const waveFor = ({ power }: Person): number =>
      Math.min(waves.size, Math.ceil(Math.log2(power / 1000) * 2));
    player.send(5607, { ranks: memberRanks(player, bestOf, waveFor) });
  },
};
