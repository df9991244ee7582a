import type { BonusData } from './item.ts';
import type { byte, int, long, text } from './wire.ts';

/** Pixels of the map. */
export interface ScenePoint {
  x: int;
  y: int;
}

// ---- who is there ----

/** What a player wears, each as a pair of kind and id. */
export interface SceneStand {
  clothInfo: int[];
  weaponInfo: int[];
}
export interface SceneGuild {
  id: long;
  name: text;
  /** The player's post in the guild. */
  offer: int;
}
/** Membership of a channel. */
export interface SceneMember {
  level: int;
  yearly: byte;
  luxury: byte;
}
/** How a player looks to others. */
export interface ScenePlayer {
  playerId: long;
  name: text;
  sex: byte;
  level: int;
  head: int;
  headFrame: int;
  showStand: SceneStand | null;
  wingId: int;
  titleId: text;
  fabaoId: int;
  peerage: int;
  family: SceneGuild | null;
  blueInfo: SceneMember | null;
  /** Side and rank in the battle of two camps. */
  campId: int;
  junJieLvl: int;
}

/** A goddess or pet that goes with a player. */
export interface SceneGoddess {
  /** The unit's id. */
  id: long;
  /** 0 a goddess, 2 one that only helps with single actions, others a pet. */
  type: int;
  /** 1 for a goddess whom another player has lent. */
  isAssistGod: byte;
  /** Row of the goddess or pet table. */
  goddessId: int;
  name: text;
  level: int;
  wearSkin: int;
}
/** A unit of a shared scene. */
export interface SceneUnit {
  id: long;
  hp: long;
  maxHp: long;
  /** The player who owns the unit. */
  hostId: long;
  /** Row of the goddess table. */
  ownerId: int;
  /** 6 for a pet. */
  type: int;
}
export interface SceneTeam {
  playerInfo: ScenePlayer | null;
  goddess: SceneGoddess[] | null;
}
/** A player with all of his units. */
export interface SceneFighter {
  player: SceneTeam | null;
  unitInfos: SceneUnit[] | null;
}
/** A player who comes into view. */
export interface SceneGuest {
  fighter: SceneFighter | null;
  x: int;
  y: int;
  speed: int;
}
export interface SceneMonster {
  id: long;
  /** Row of the monster table. */
  monsterId: int;
  hp: long;
  maxHp: long;
  x: int;
  y: int;
  /** Camp, or guild name and id joined by a comma. */
  extra: text;
}

// ---- what they do ----

export interface FightHit {
  target: long;
  /** Kind of the number that floats up. */
  type: int;
  /** Below 0 for damage. */
  hurt: long;
  attributeHurt: long;
  /** The hit points that are left. */
  remain: long;
  state: int;
}
export interface FightAction {
  actor: long;
  /** 0 if the actor casts the skill; otherwise only its hits are shown. */
  type: int;
  skill: int;
  skillLevel: int;
  passive: int;
  passiveLevel: int;
  skillInfo: FightHit[] | null;
}
export interface FightBuff {
  actor: long;
  buffId: int;
  target: long;
  endTime: long;
  value: long;
}
/** A charge, with the places where both units end up. */
export interface SceneCollide {
  targetPos: ScenePoint | null;
  myPos: ScenePoint | null;
}
/** A unit is pulled or pushed somewhere until a time of the server's clock. */
export interface SceneAdsorption {
  target: long;
  targetPos: ScenePoint | null;
  endTime: long;
}

declare module './wire.ts' {
  interface Requests {
    /**
     * Revives the hero. `kind`: 0 after the countdown, 1 at once for a price, 2 for a price and invincible for a while.
     */
    c_1072(playType: int, kind: int): void;
    /** The hero starts to walk: where it stands, and the points of its way as JSON. */
    c_1075(x: int, y: int, path: text): void;
    /** The position of one of the hero's companions, which only the client moves. */
    c_1091(unitId: long, x: int, y: int): void;
    /** The hero has talked to the visitor of the couple's house. */
    c_12216(): void;
  }

  interface Answers {
    /** The hero has entered a shared scene. `mapId` is a stage group, `speed` a percentage. */
    n_1060: { mapId: int; x: int; y: int; speed: int; fighter: SceneFighter | null };
    /** Players and monsters come into view. */
    n_1061: { players: SceneGuest[] | null; monsters: SceneMonster[] | null };
    /** Units leave. With a `mapId` it only concerns that stage group. */
    n_1062: { id: long[]; mapId: int };
    /** A unit walks: the points of its way from where it is. */
    n_1063: { id: long; x: int; y: int; positions: ScenePoint[] | null };
    /** The items that the next kills of this play drop. */
    n_1064: { drops: BonusData[] | null };
    /** A companion: `type` 0 goes, 1 comes, 2 has changed. */
    n_1066: { type: int; id: long; hostId: long; goddess: SceneGoddess | null; unitInfo: SceneUnit | null };
    /** A unit has died. `killerId` is 0 where nobody did it. */
    n_1067: { id: long; killerId: long };
    /** A unit was revived at this place. */
    n_1068: { id: long; hp: long; x: int; y: int };
    /** Actions of units. One of `collide`, `positions` and `adsorption` says how the actions move them. */
    n_1069: {
      actions: FightAction[] | null;
      collide: SceneCollide | null;
      positions: ScenePoint[] | null;
      adsorption: SceneAdsorption[] | null;
      /** Degrees; with `positions`. */
      angle: int;
      addBuffs: FightBuff[] | null;
    };
    /**
     * A boss prepares a skill, which hits all units at these points after `time` milliseconds. `angle` is in degrees.
     */
    n_1077: { id: long; skill: int; time: int; positions: ScenePoint[] | null; angle: int };
  }
}
