import type { Player } from '../Player.ts';
import type { Goods } from '../server/bag.ts';
import type { Person } from '../world/Person.ts';
import type { Combatant } from './combatants.ts';
import type { Fighter } from './Fighter.ts';
import type { Spot } from './Ground.ts';
import type { SharedScene } from './SharedScene.ts';

/** How somebody joins a scene. Fighters of one camp don't fight each other, unless it is camp 0. */
export interface Joining {
  readonly camp?: number;
  /** Where the fighter begins and revives. */
  readonly at?: Spot;
}

export interface MonsterEntry extends Joining {
  /**
   * The monster, made by `monsterOf`. Without `at`, the first monster stands at the map's boss point, and all others
   * stand around it.
   */
  readonly monster: Combatant;
  /**
   * One that `chases` goes after enemies in sight, a `peaceful` one never strikes; others strike those who come near.
   */
  readonly temper?: 'chases' | 'peaceful';
  /** Goes for the enemy in sight who has hurt it most. Other monsters stay with the first one that they have found. */
  readonly isVengeful?: boolean;
  /** Milliseconds from its death until it is there again, with a new id unless it `remains`. */
  readonly rebirth?: number;
  /** The ground is marked before its great skills land, and whoever has left there by then isn't hit. */
  readonly warns?: boolean;
  /** The body stays after the monster's death. */
  readonly remains?: boolean;
  /** The drops for every player who has hurt the monster. */
  readonly drops?: Goods;
  /** The text for the field `extra` of the monster's message, such as a guild. By default it is the monster's camp. */
  readonly extra?: string;
}

/** A robot. It attacks monsters and other camps, strikes back at whoever hits it, and revives after the wait. */
export interface RobotEntry extends Joining {
  readonly person: Person;
}

/**
 * Why a scene has ended: the time is up, no monster is left that players could fight, all players are dead, or the
 * feature has called `end`.
 */
export type Ending = 'time' | 'cleared' | 'fallen' | 'called';

/** What a live play is made of. Times are milliseconds. */
export interface SceneDescription {
  readonly playType: number;
  /** The stage group, which names the map; without it the play's first one, else the city's. */
  readonly group?: number;
  readonly monsters?: readonly MonsterEntry[];
  readonly robots?: readonly RobotEntry[];
  /** Players come in at the map's gate, even if a monster is there; else they begin near the first monster. */
  readonly atGate?: boolean;
  /** Players can't attack each other. */
  readonly peaceful?: boolean;
  /** How long the scene lasts after its opening. */
  readonly timeLimit?: number;
  /**
   * The time limit begins anew when a player comes into a deserted scene. Without this, somebody who returns late would
   * pay for the last moments of a fight that nobody has fought.
   */
  readonly renewsTime?: boolean;
  readonly endsWhen?: readonly ('cleared' | 'fallen')[];
  /** How long the dead wait until they may rise for free. */
  readonly revivalWait?: number;
  /**
   * The price of reviving at once; `kind` 2 is invincible for a while. `fighter.revivals` counts those bought so far.
   */
  revivalCost?(fighter: Fighter, kind: number): Goods;

  /** How a player joins, unless `enterScene` says it. */
  joining?(scene: SharedScene, player: Player): Joining;
  /**
   * Called when a player has entered and his client knows the map and all fighters. Plays send their start message
   * here.
   */
  entered?(scene: SharedScene, fighter: Fighter): void;
  /**
   * Called when a player has left. `player.connection` is `null` if he has lost his connection, which must cost
   * him nothing.
   */
  left?(scene: SharedScene, fighter: Fighter): void;
  /** Changes the strength of a player or robot in plays where more counts than his power. */
  strengthOf?(combatant: Combatant): Combatant;
  /** Changes the damage of a blow, such as under a shield. */
  hurtOf?(actor: Fighter, target: Fighter, hurt: number): number;
  /** Called after each blow. Blows of goddesses count as their master's. */
  hit?(scene: SharedScene, actor: Fighter, target: Fighter, hurt: number): void;
  /**
   * Called when a monster gets another owner: the first to hit it, then whoever kills the owner. It has none once the
   * owner has left.
   */
  ownerChanged?(scene: SharedScene, monster: Fighter): void;
  /** Called after each death. If this function adds monsters, the scene isn't cleared yet. */
  died?(scene: SharedScene, dead: Fighter, killer: Fighter | undefined): void;
  revived?(scene: SharedScene, fighter: Fighter): void;
  /** Called a few times a second while a player is in the scene. */
  ticked?(scene: SharedScene): void;
  /**
   * Called once at the end, when all fights have stopped, to give rewards and send results. If all players have left
   * before, the time limit doesn't call it.
   */
  ended?(scene: SharedScene, how: Ending): void;
}
