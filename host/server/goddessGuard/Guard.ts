import { Module } from '#core/jumps/modules';
import { LimitType } from '#core/mainScreen/limitTypes';
import { Play } from '#core/play/playTypes';
import { GoddessFieldType, GuardCommon } from '#module/goddessGuard/tables';
import type { GuardBlessing, GuardRank } from '#protocol/goddessGuard';
import { blessings, GuardUnit } from '../../content/goddessGuard.ts';
import type { Player } from '../../Player.ts';
import type { Fighter } from '../../scene/Fighter.ts';
import { enterScene } from '../../scene/livePlays.ts';
import { equalsOf, monsterOf } from '../../scene/opponents.ts';
import { SharedScene } from '../../scene/SharedScene.ts';
import { grant } from '../bag.ts';
import { sendLimit } from '../limitPlay.ts';
import { totalLevelOf } from '../login.ts';
import { mailUnclaimed, postMail } from '../mail.ts';
import type { Person } from '../../world/Person.ts';
import { clock, SECOND } from '../../world/clock.ts';
import { isPlaceIn } from '../../world/places.ts';
import { personOf } from '../../world/people.ts';
import { constant, constantNumber, rowsById, rowsOf } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';

const prizes = rowsOf('goddessRank');
const goals = rowsOf('goddessReward');
const waves = rowsById('portMonster');

const ROBOTS = 4;
const RUN_TIME = 360 * SECOND;
const Phase = { ready: 10 * SECOND, wave: 45 * SECOND, rest: 12 * SECOND, out: 4 * SECOND } as const;
/** Fighters of the same camp don't attack each other. */
const Camp = { guards: 1, attackers: 2 } as const;
/** Attackers appear at this distance from the goddess, in pixels. */
const RING = [280, 460] as const;
/** A player who makes most kills, and that of the boss, reaches the last score reward without any blessing. */
const POINTS = { kill: 10, help: 4, boss: 120, bossHelp: 50, wave: 20 } as const;
/** The reward for everybody who has hit an attacker that dies. */
const DROPS = { attacker: '2:600', boss: '2:5000,1003:10,1007:1' } as const;
/** Extra rewards after each wave, and at last for the boss. */
const EXTRA = ['1:10', '1003:20', '1006:2', '1:30,1007:1'];
const BOSS_WAVE = GuardUnit.boss - GuardUnit.first + 1;
const DAMAGE_RANKING_LENGTH = 10;
/** Hit points and rankings are sent at most this often. */
const SEND_GAP = SECOND;

interface Standing {
  readonly person: Person;
  score: number;
  hurt: number;
  readonly claimed: number[];
  readonly held: Map<number, number>;
  /** Blessings that the player may still choose. */
  offers: number;
  player?: Player;
}

/** One run of the play: waves of attackers and then their boss attack the goddess. It ends early if she dies. */
export class Guard {
  readonly scene: SharedScene;
  private readonly goddess: Fighter;
  private readonly level: number;
  private readonly standings = new Map<number, Standing>();
  private state: number = GoddessFieldType.Ready;
  private wave = 0;
  private phaseEnds = clock.now + Phase.ready;
  private boss: Fighter | undefined;
  private nextSending = 0;
  /** The data that was sent last, as text: the same isn't sent again. */
  private lastSent = '';
  private isSettled = false;

  constructor(first: Player) {
    this.level = totalLevelOf(first);
    this.scene = new SharedScene({
      playType: Play.goddessGuard,
      peaceful: true,
      timeLimit: RUN_TIME,
      revivalWait: constantNumber(GuardCommon.reliveWait) * SECOND,
      revivalCost: () => constant(GuardCommon.reliveCost),
      joining: () => ({ camp: Camp.guards }),
      entered: (_scene, { player }) => this.sendAll(player!),
      hurtOf: (actor, target, hurt) => this.hurtOf(actor, target, hurt),
      hit: (_scene, actor, target, hurt) => this.hit(actor, target, hurt),
      died: (_scene, dead, killer) => this.fell(dead, killer),
      ticked: () => this.tick(),
      ended: () => this.settle(),
    });
    const { scene } = this;
    this.goddess = scene.addMonster({
      monster: monsterOf(GuardUnit.goddess, this.level, { hp: 40 }),
      camp: Camp.guards,
      temper: 'peaceful',
      remains: true,
    });
    for (const person of equalsOf(first, ROBOTS)) {
      scene.addRobot({ person, camp: Camp.guards });
      this.standingOf(person);
    }
    scene.after(Phase.ready, () => this.nextWave());
    // The scene stands still while all players are away, and then doesn't end by itself.
    clock.at(scene.endTime, () => this.settle());
  }

  get isOver(): boolean {
    return this.isSettled || this.scene.isOver;
  }
  /**
   * Each player has only one run in an opening. So nobody joins one whose second wave has begun, as he would miss too
   * many points, or one that its players have left.
   */
  get canBeJoined(): boolean {
    const { isOver, wave, goddess, scene } = this;
    return !isOver && wave < 2 && !goddess.isDead && scene.players.length > 0;
  }
  enter(player: Player): void {
    const own = this.standingOf(personOf(player));
    // Tasks count runs, not how often the player comes back to one.
    if (!own.player) countTask(player, Module.goddessGuard);
    own.player = player;
    enterScene(player, this.scene);
  }
  standingOf(person: Person): Standing {
    let own = this.standings.get(person.id);
    if (!own) {
      own = { person, score: 0, hurt: 0, claimed: [], held: new Map(), offers: 0 };
      this.standings.set(person.id, own);
    }
    return own;
  }

  // ---- waves ----

  private get attackers(): Fighter[] {
    return this.scene.monsters.filter(({ camp, isDead }) => camp === Camp.attackers && !isDead);
  }
  private setPhase(state: number, lasts: number): void {
    this.state = state;
    this.phaseEnds = lasts && clock.now + lasts;
    this.sendPhase();
  }

  private giveExtra(reward: string): void {
    for (const { player } of this.scene.players) player.send(4811, { rewards: grant(player, reward) });
  }

  private nextWave(): void {
    const { scene, level, goddess } = this;
    // The players have chosen their blessings by now, so no popup covers the chest.
    if (this.wave) this.giveExtra(EXTRA[this.wave - 1]!);
    const isBoss = ++this.wave === BOSS_WAVE;
    const row = isBoss ? GuardUnit.boss : GuardUnit.first + this.wave - 1;
    const times = isBoss ? { hp: 40, att: 1.2 } : { hp: 3, att: 0.4 };
    for (let i = 0; i < waves.get(row)!.count; i++) {
      const at = scene.ground.placeNear(goddess.place, [...RING]);
      const monster = monsterOf(row, level, times);
      const one = scene.addMonster({
        monster,
        camp: Camp.attackers,
        temper: 'chases',
        drops: isBoss ? DROPS.boss : DROPS.attacker,
        ...(at && { at }),
      });
      // Half of the attackers go for the goddess, whoever hits them.
      if (i % 2 === 0) one.target = goddess;
      if (isBoss) this.boss = one;
    }
    this.setPhase(isBoss ? GoddessFieldType.Boss : GoddessFieldType.Fight, isBoss ? 0 : Phase.wave);
    if (isBoss) this.sendBoss();
    this.sendGoddess();
  }

  /** The pause between two waves, in which each player may choose a blessing. */
  private rest(): void {
    for (const { player } of this.scene.players) {
      const own = this.standingOf(personOf(player));
      this.gain(own, POINTS.wave);
      own.offers++;
      player.send(4809, {});
    }
    this.setPhase(GoddessFieldType.Wait, Phase.rest);
    this.scene.after(Phase.rest, () => this.nextWave());
  }

  private tick(): void {
    const isDone = !this.attackers.length || clock.now >= this.phaseEnds;
    if (this.state === GoddessFieldType.Fight && isDone) this.rest();
    if (clock.now < this.nextSending) return;
    this.nextSending = clock.now + SEND_GAP;
    const ranks = this.ranks();
    const hurts = this.hurts();
    const data = JSON.stringify([ranks, hurts, this.goddess.hp]);
    if (data === this.lastSent) return;
    this.lastSent = data;
    this.sendGoddess();
    this.scene.send(4813, { ranks });
    for (const { player } of this.scene.players) this.sendDamage(player);
  }

  // ---- blows ----

  /** The percentage that a player's blessings add to his damage or score. */
  private bonus({ id }: { readonly id: number }, name: 'hurt' | 'score'): number {
    const held = this.standings.get(id)?.held;
    return blessings.reduce((sum, one) => sum + (one[name] ?? 0) * (held?.get(one.id) ?? 0), 0);
  }
  /** The share of a blow that gets through a player's blessings. Each one takes its part of what the others leave. */
  private unshielded({ id }: Fighter): number {
    const held = this.standings.get(id)?.held;
    return blessings.reduce(
      (share, one) => share * (1 - (one.shield ?? 0) / 100) ** (held?.get(one.id) ?? 0),
      1,
    );
  }
  private hurtOf(actor: Fighter, target: Fighter, hurt: number): number {
    return hurt * (1 + this.bonus(actor, 'hurt') / 100) * this.unshielded(target);
  }
  private hit(actor: Fighter, target: Fighter, hurt: number): void {
    const own = this.standings.get(actor.id);
    if (own && target.entry) own.hurt += hurt;
  }

  private fell(dead: Fighter, killer: Fighter | undefined): void {
    const { scene, boss, goddess } = this;
    if (dead.camp === Camp.attackers) {
      const isBoss = dead === boss;
      for (const { id } of dead.ranks) {
        const own = this.standings.get(id);
        if (own && id !== killer?.id) this.gain(own, isBoss ? POINTS.bossHelp : POINTS.help);
      }
      const winner = killer && this.standings.get(killer.id);
      if (winner) this.gain(winner, isBoss ? POINTS.boss : POINTS.kill);
    }
    if (dead === boss) {
      this.boss = undefined;
      this.sendBoss();
      this.giveExtra(EXTRA.at(-1)!);
    }
    if (dead === boss || dead === goddess) scene.after(Phase.out, () => scene.end());
    this.sendGoddess();
  }

  private gain(own: Standing, points: number): void {
    own.score += Math.round((points * (100 + this.bonus(own.person, 'score'))) / 100);
    own.player?.send(4805, { score: own.score });
  }

  bless(player: Player, id: number): void {
    const own = this.standingOf(personOf(player));
    if (!own.offers || !blessings.some((one) => one.id === id)) return;
    own.offers--;
    own.held.set(id, (own.held.get(id) ?? 0) + 1);
    player.send(4810, { blessings: heldBy(own) });
  }

  // ---- messages ----

  private ranks(): GuardRank[] {
    return [...this.standings.values()]
      .sort((a, b) => b.score - a.score)
      .map(({ person, score }) => ({
        playerId: person.id,
        name: person.name,
        familyName: person.guild?.name ?? '',
        score,
      }));
  }
  private hurts() {
    return [...this.standings.values()]
      .filter(({ hurt }) => hurt > 0)
      .sort((a, b) => b.hurt - a.hurt)
      .slice(0, DAMAGE_RANKING_LENGTH)
      .map(({ person: { id, name }, hurt }) => ({ playerId: id, name, hurt: Math.round(hurt) }));
  }
  private sendDamage(player: Player): void {
    const { hurt } = this.standingOf(personOf(player));
    player.send(4808, { myHurt: Math.round(hurt), ranks: this.hurts() });
  }
  private sendPhase(): void {
    const { state, wave, phaseEnds } = this;
    const endTime = state === GoddessFieldType.Fight ? phaseEnds + Phase.rest : phaseEnds;
    this.scene.send(4802, { state, wave, endTime });
  }
  private sendGoddess(): void {
    const { maxHp, hp } = this.goddess;
    this.scene.send(4806, { maxHP: maxHp, remainHP: hp, monsterNum: this.attackers.length });
  }
  private sendBoss(): void {
    const { id = 0, maxHp = 0, hp = 0 } = this.boss ?? {};
    this.scene.send(4807, { bossId: id, monsterId: id && GuardUnit.boss, maxHp, hp });
  }
  private sendAll(player: Player): void {
    const own = this.standingOf(personOf(player));
    own.player = player;
    const { score, claimed } = own;
    player.send(4801, { endTime: this.scene.endTime, score, claimed, blessings: heldBy(own) });
    this.sendPhase();
    this.sendGoddess();
    if (this.boss) this.sendBoss();
    this.sendDamage(player);
    player.send(4813, { ranks: this.ranks() });
    for (let i = 0; i < own.offers; i++) player.send(4809, {});
  }

  /**
   * Ends the run: all players get the reward for their place by mail, and those who are still there see the ranking.
   */
  settle(): void {
    if (this.isSettled) return;
    this.isSettled = true;
    this.setPhase(GoddessFieldType.Over, 0);
    const ranks = this.ranks();
    for (const own of this.standings.values()) {
      const { player, person } = own;
      if (!player) continue;
      sendLimit(player, LimitType.goddessGuard);
      mailGoals(player, own);
      const place = 1 + ranks.findIndex(({ playerId }) => playerId === person.id);
      const prize = prizes.find(({ rank }) => isPlaceIn(rank, place));
      if (!prize) continue;
      postMail(player, {
        title: '守护女神排名奖励',
        message: `您在守护女神中获得积分第${place}名，请领取奖励。`,
        rewards: prize.reward,
      });
    }
    this.scene.send(4814, { ranks });
    this.scene.end();
  }
}

/** Mails the score rewards that the player hasn't claimed. The boss brings the most points, just before the end. */
function mailGoals(player: Player, { score, claimed }: Standing): void {
  const left = goals.filter((goal) => score >= goal.score && !claimed.includes(goal.id));
  claimed.push(...left.map(({ id }) => id));
  const rewards = left.map(({ reward }) => reward);
  mailUnclaimed(player, '守护女神积分奖励', rewards, '这是您在守护女神中尚未领取的积分奖励，请查收。');
}

const heldBy = ({ held }: Standing): GuardBlessing[] => [...held].map(([id, level]) => ({ id, level }));
