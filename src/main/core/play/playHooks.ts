import type { PropDict } from '../player/props.ts';

/** The hero's unit, while a map shows it. */
export interface HeroUnit {
  readonly roleInfo: { props: PropDict; basicInfo: { hp: number; maxhp: number } };
  updateInfo(info: HeroUnit['roleInfo']): void;
  playUpLvlEffect(): void;
}

/** Where plays take place. */
export interface PlayScene {
  readonly hero: HeroUnit | null;
  /** The play ends: its map and the hero's place on it are forgotten. */
  leave(): void;
  /** Loads the map of the play, also when it is the present one. */
  changeMap(playType: number): void;
}

/** How plays are fought. */
export interface PlayBattle {
  /** Ends the present battle and starts one of this kind. */
  enter(kind: number): void;
  exit(): void;
  /** The gauge for the large skills starts anew. */
  resetAnger(): void;
  /** Forgets the skills that the player has chosen and that still wait. */
  clearSkills(): void;
  /** Drops every action that is being shown, as its map goes. */
  dropActions?(): void;
  /** Lets the newcomer's goddess join the fight, if she is there. */
  guideJoins?(): void;
}

/** Set by the scene and the battle when they load, because the player's model can't import them. */
export const playHooks: { scene: PlayScene | null; battle: PlayBattle | null } = {
  scene: null,
  battle: null,
};
