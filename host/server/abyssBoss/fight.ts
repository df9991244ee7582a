/*
 * Runs the fight against an abyss boss in a scene that its players share. `fightIn` joins the
 * running fight or opens one, and the description from `fightOf` reacts to what happens there:
 * blows wear down the shield, ticks let it grow and send the damage, and the end pays those
 * present. Shield points and helpers are kept in the world, the bonus from a call for help by
 * fighter. `callHelp` brings in robots and renews that bonus with each arrival.
 */
import { Module } from '#core/jumps/modules';
import type { FightBuff } from '#protocol/scene';
import { BossCommon } from '#module/boss/ids';
import { damagesOf, ownerOf, rewardOf, setListedLife } from '../boss/fight.ts';
import { fightAt, type Lair, sceneName } from '../boss/lairs.ts';
import type { Player } from '../../Player.ts';
import type { SceneDescription } from '../../scene/description.ts';
import type { Fighter } from '../../scene/Fighter.ts';
import { sceneNamed } from '../../scene/livePlays.ts';
import { equalsOf, monsterOf } from '../../scene/opponents.ts';
import type { SharedScene } from '../../scene/SharedScene.ts';
import { Play } from '#core/play/playTypes';
import { bonusOf, grant } from '../bag.ts';
import { withoutSpareGraces } from '../grace.ts';
import { totalLevelOf } from '../login.ts';
import { clock, MINUTE, SECOND } from '../../world/clock.ts';
import { constant, constantNumber } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import {
  doublesOf,
  layerOf,
  returnChallenge,
  sendAbyss,
  sendReminders,
  shieldsOf,
  visitorOf,
} from './visitors.ts';

const STRENGTH = { hp: 14, att: 1.5 };
const TIME_LIMIT = 10 * MINUTE;
const COOLDOWN = 30 * SECOND;
/**
 * `blow`: points that each hit takes off the shield. `lets`: the share of the damage that passes an intact shield;
 * `broken`: the factor while it is broken, which lasts for `downFor`.
 */
const SHIELD = { blow: 7, lets: 0.2, broken: 1.5, downFor: 20 * SECOND };
/** The robots that follow a call for help, and the buff that they bring. */
const HELP = { buff: 2801, share: 1.2, lasts: 30 * SECOND, count: 3, every: 2 * SECOND };

/** The players who have come to help, which costs no challenge. */
const helpersOf = (player: Player): Set<number> => player.world.part('abyssHelpers', () => new Set());
/**
 * The mark belongs to the player's role and not to a boss, so it must be set anew, either way,
 * each time he joins a fight.
 */
export const noteHelper = (player: Player, id: number, helps: boolean): void =>
  void (helps ? helpersOf(player).add(id) : helpersOf(player).delete(id));

/** A boss's shield lets little through. When it breaks, the boss is weak until it grows again. */
class Shield {
  private downUntil = 0;
  /**
   * The time up to which growth has been counted.
   */
  private grownAt = clock.now;

  /** `left` holds the remaining points of damaged shields, by boss. */
  constructor(
    private readonly row: Lair['row'],
    private readonly left: Map<number, number>,
  ) {}

  /**
   * 0 means that the boss has no shield; `share` and `grow` then leave it out.
   */
  get full(): number {
    return this.row.shieldHp ?? 0;
  }
  get points(): number {
    // No entry means an untouched shield, so deleting the entry restores it.
    return this.left.get(this.row.id) ?? this.full;
  }
  /** The share of a blow that reaches the boss. */
  get share(): number {
    // Of a blow of 1000, an intact shield lets 200 through, a broken one makes it 1500, and
    // without a shield it stays 1000.
    if (!this.full) return 1;
    return this.points ? SHIELD.lets : SHIELD.broken;
  }

  hit(scene: SharedScene): void {
    // Each hit costs the same points however hard it is: 20 become 13, and 5 become 0. Hits on a
    // broken shield change nothing, so they don't prolong the break.
    if (this.points) this.set(scene, Math.max(0, this.points - SHIELD.blow));
  }
  grow(scene: SharedScene): void {
    const { full, points } = this;
    // Only whole seconds count. After 2.7 seconds, 2 are used and `grownAt` moves by 2, so the
    // other 0.7 counts next time.
    const seconds = Math.floor((clock.now - this.grownAt) / SECOND);
    if (!full || !seconds) return;
    this.grownAt += seconds * SECOND;
    // Checked after `grownAt` has moved on, so the time spent broken isn't added up as growth.
    if (clock.now < this.downUntil) return;
    // A broken shield comes back whole once its time is over.
    this.set(scene, points ? Math.min(full, points + seconds * (this.row.shieldHpResume ?? 0)) : full);
  }
  private set(scene: SharedScene, hp: number): void {
    const { id } = this.row;
    // Must be worked out before the map changes, because `points` reads from it.
    const isBroken = !hp && this.points > 0;
    // A full shield reaches this on each growth, and without the return it would send a message
    // every time.
    if (hp === this.points) return;
    this.left.set(id, hp);
    if (isBroken) this.downUntil = clock.now + SHIELD.downFor;
    scene.send(8013, { bossId: id, hp, state: Number(isBroken) });
  }
}

function fightOf(den: Lair, first: Player): SceneDescription {
  const { row } = den;
  const shields = shieldsOf(first.world);
  const shield = new Shield(row, shields);
  const helpers = helpersOf(first);
  // The first player sets the boss's level for all who join later, but never below the boss's
  // limit: limit 200 and level 230 give 230.
  const level = Math.max(row.limit, totalLevelOf(first));
  let hasHit = false;
  return {
    playType: row.type,
    group: row.id,
    monsters: [{ monster: monsterOf(row.id, level, STRENGTH), warns: true, remains: true }],
    robots: den.rivals.map((person) => ({ person })),
    peaceful: true,
    timeLimit: TIME_LIMIT,
    renewsTime: true,
    endsWhen: ['cleared'],
    revivalWait: constantNumber(BossCommon.revivalWait) * SECOND,
    revivalCost: () => constant(BossCommon.revivalCost),
    entered(scene, { id, player }) {
      const boss = scene.monsters[0]!;
      // `high` is the top of the damage list, or null while nobody is on it.
      const [high = null] = damagesOf(boss);
      const assist = Number(helpers.has(id));
      player!.send(8012, { bossId: boss.id, assist, hurt: boss.hurtBy(id), high });
      if (shield.full) player!.send(8013, { bossId: row.id, hp: shield.points, state: 0 });
    },
    hurtOf(actor, target, hurt) {
      // Only monsters have an `entry`, so damage to players and robots passes unchanged. With
      // help, a blow of 1000 does 240 to an intact shield's boss and 1800 once the shield is
      // broken.
      if (!target.entry) return hurt;
      const helped = (helpUntil.get(actor) ?? 0) > clock.now ? HELP.share : 1;
      return hurt * shield.share * helped;
    },
    hit(scene, _actor, target) {
      if (!target.entry) return;
      hasHit = true;
      shield.hit(scene);
    },
    ticked(scene) {
      shield.grow(scene);
      // Hits are only noted, so the list goes out at most once per tick however many there were.
      if (hasHit) sendDamages(scene);
      hasHit = false;
    },
    left(scene, { id, player }) {
      // Leaving a running fight while connected starts the cooldown. A lost connection gives the
      // challenge back instead, except to helpers, who paid none. After the end neither applies.
      if (!scene.isOver && player!.connection) visitorOf(player!).cooldowns.set(row.id, clock.now + COOLDOWN);
      else if (!scene.isOver && !helpers.has(id)) returnChallenge(player!);
      sendAbyss(player!);
    },
    ended(scene, how) {
      const boss = scene.monsters[0]!;
      const isSlain = how === 'cleared';
      // The next fight against this boss starts with a whole shield.
      shields.delete(row.id);
      sendDamages(scene);
      if (isSlain) layerOf(first.world, row.id)!.slay(den, boss.owner?.combatant.person);
      for (const hero of scene.players) {
        // Everybody who is there is paid, as the preview of the rewards says.
        pay(hero.player, den, {
          win: isSlain,
          isOwner: boss.owner === hero,
          ower: isSlain ? ownerOf(boss) : null,
        });
      }
    },
  };
}

interface End {
  readonly win: boolean;
  readonly isOwner: boolean;
  readonly ower: ReturnType<typeof ownerOf>;
}

function pay(player: Player, { row }: Lair, { win, isOwner, ower }: End): void {
  const doubles = doublesOf(player);
  // A double is used up only by a win: with one left, this win pays twice and the next one once.
  const count = win && doubles.left ? 2 : 1;
  if (win) {
    if (count > 1) doubles.left--;
    visitorOf(player).beaten.add(row.id);
    countTask(player, Module.abyssBoss);
  }
  const won = bonusOf(rewardOf(row, isOwner), count);
  // After a defeat nothing is granted, but the message still goes out, with null as rewards.
  const rewards = win ? grant(player, withoutSpareGraces(player, won)) : null;
  player.send(8017, { win: Number(win), type: Number(!isOwner), count, ower, rewards });
  sendReminders(player);
}

function sendDamages({ monsters: [boss], players }: SharedScene): void {
  const ranks = damagesOf(boss!);
  // The list is the same for all; `hurt` is each player's own share.
  for (const { id, player } of players) player.send(8014, { ranks, hurt: boss!.hurtBy(id) });
}

export function fightIn(den: Lair, first: Player): SharedScene {
  // Whoever joins a running fight doesn't change its level or its rivals.
  const running = fightAt(first.world, den);
  if (running) return running;
  const scene = sceneNamed(first.world, sceneName(den), () => fightOf(den, first));
  setListedLife(scene, den);
  return scene;
}

// ---- help ----

/** When the bonus from a call for help ends, by fighter. */
const helpUntil = new WeakMap<Fighter, number>();

export function callHelp(player: Player, scene: SharedScene): void {
  const { playType } = scene.description;
  // Candidates may already be in the scene, so that many more are requested: with 5 fighters it
  // asks for 8, which leaves 3 even if all 5 are among them.
  const comers = equalsOf(player, scene.all.length + HELP.count, playType === Play.crossAbyss);
  const free = comers.filter(({ id }) => !scene.get(id)).slice(0, HELP.count);
  for (const [i, person] of free.entries())
    scene.after((i + 1) * HELP.every, () => {
      // Looked up again on arrival, since another call may have brought the same person meanwhile.
      // The bonus is renewed in either case.
      if (!scene.get(person.id)) scene.addRobot({ person });
      strengthen(scene);
    });
}
function strengthen(scene: SharedScene): void {
  const endTime = clock.now + HELP.lasts;
  // Robots get the bonus too, but only players are told of it. A fighter who joins later has none
  // until the next arrival.
  for (const fighter of scene.all) if (!fighter.entry) helpUntil.set(fighter, endTime);
  for (const { id, player } of scene.players) {
    const buff: FightBuff = { actor: id, target: id, buffId: HELP.buff, endTime, value: 0 };
    player.send(8016, { buffs: [buff] });
  }
  scene.after(HELP.lasts, () => {
    // Each arrival plans its own end. With arrivals after 2, 4 and 6 seconds, the first two checks
    // find a later end time and do nothing; the third, at 36, clears the buff.
    const isOver = scene.players.every((one) => (helpUntil.get(one) ?? 0) <= clock.now);
    if (isOver) scene.send(8016, { buffs: null });
  });
}
