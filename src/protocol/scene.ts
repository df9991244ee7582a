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
  /** The player's post in it. */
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

/** Somebody who goes with a player. */
export interface SceneGoddess {
  /** Its unit. */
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
  /** The player whom it belongs to. */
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
/** A player with all units of his. */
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
  /** Hit points after it. */
  remain: long;
  state: int;
}
export interface FightAction {
  actor: long;
  /** 0 with a cast, others for hits alone. */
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
/** A charge: where both end. */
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
    /** The fallen hero is to rise. `kind`: 0 its wait is over, 1 at once and paid, 2 paid and invincible for a while. */
    c_1072(playType: int, kind: int): void;
    /** The hero starts to walk: where it stands, and the points of its way as JSON. */
    c_1075(x: int, y: int, path: text): void;
    /** Where one of the hero's companions stands, as only the client leads them. */
    c_1091(unitId: long, x: int, y: int): void;
    /** The visitor of the couple's house has been talked to. */
    c_12216(): void;
  }

  interface Answers {
    /** The hero has entered a shared scene. `mapId` is a stage group, `speed` a percentage. */
    n_1060: { mapId: int; x: int; y: int; speed: int; fighter: SceneFighter | null };
    /** Others come into view. */
    n_1061: { players: SceneGuest[] | null; monsters: SceneMonster[] | null };
    /** Units leave. With a `mapId` it only concerns that stage group. */
    n_1062: { id: long[]; mapId: int };
    /** A unit walks: the points of its way from where it is. */
    n_1063: { id: long; x: int; y: int; positions: ScenePoint[] | null };
    /** What the next kills of this play leave behind. */
    n_1064: { drops: BonusData[] | null };
    /** A companion: `type` 0 goes, 1 comes, 2 has changed. */
    n_1066: { type: int; id: long; hostId: long; goddess: SceneGoddess | null; unitInfo: SceneUnit | null };
    /** A unit has died. `killerId` is 0 where nobody did it. */
    n_1067: { id: long; killerId: long };
    /** A unit lives again, at this place. */
    n_1068: { id: long; hp: long; x: int; y: int };
    /** What units do. One of `collide`, `positions` and `adsorption` says how they are moved by it. */
    n_1069: {
      actions: FightAction[] | null;
      collide: SceneCollide | null;
      positions: ScenePoint[] | null;
      adsorption: SceneAdsorption[] | null;
      /** Degrees; with `positions`. */
      angle: int;
      addBuffs: FightBuff[] | null;
    };
    /** A boss winds up: so many milliseconds later its skill hits whoever is at these points. `angle` is in degrees. */
    n_1077: { id: long; skill: int; time: int; positions: ScenePoint[] | null; angle: int };
  }
}
