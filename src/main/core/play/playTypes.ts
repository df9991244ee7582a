/** The game modes. The server says which one the player is in: `userModel.playsType`. */
export const Play = {
  /** The map of a new player. */
  novice: 1,
  /** The idle fight on the field. */
  stage: 2,
  city: 3,
  stageBoss: 4,
  dailyTrial: 5,
  personalBoss: 6,
  worldBoss: 7,
  supremeDungeon: 8,
  goddessTrial: 9,
  tower: 10,
  arena: 11,
  /** Against a player who was met on the field. */
  encounter: 12,
  revenge: 13,
  escortRobbery: 14,
  /** A fight for an escort that has the same end as a robbery. */
  escortFight: 15,
  goddessGuard: 16,
  holyLand: 18,
  /** The boss that a guild calls. */
  calledBoss: 19,
  /** A shared scene whose rewards are settled on leaving. */
  settledScene: 20,
  crossLadder: 21,
  eternalBattle: 22,
  guildTrial: 23,
  biographyReport: 24,
  storyBoss: 25,
  warPreview: 26,
  maze: 27,
  abyss: 28,
  bountyBoss: 29,
  coupleDungeon: 30,
  treasureBay: 31,
  house: 32,
  /** The scene across servers whose doors lead to the bosses. */
  crossPortals: 33,
  crossSingleBoss: 34,
  /** Two camps and their bosses. */
  crossBattlefield: 35,
  petChallenge: 36,
  limitedTrial: 37,
  godMaze: 38,
  festivalBoss: 39,
  teamBoss: 40,
  garden: 41,
  teamDungeon: 42,
  crossAbyss: 43,
  biographyScene: 44,
  crossWorldBoss: 46,
  tarot: 47,
  guildWar: 48,
  /** The guild's boss with a treasure. */
  guildBoss: 49,
  crossGuildWar: 50,
  crossTeamBoss: 51,
  petIsland: 52,
  goddessMatch: 53,
} as const;

// Groups of plays with the same rules.

/** Shared scenes in which the server decides every hit. */
export const ArpgTypes: readonly number[] = [
  Play.worldBoss,
  Play.crossWorldBoss,
  Play.tower,
  Play.city,
  Play.guildWar,
  Play.crossGuildWar,
  Play.goddessGuard,
  Play.calledBoss,
  Play.settledScene,
  Play.eternalBattle,
  Play.guildTrial,
  Play.storyBoss,
  Play.maze,
  Play.abyss,
  Play.crossAbyss,
  Play.bountyBoss,
  Play.coupleDungeon,
  Play.crossPortals,
  Play.crossBattlefield,
  Play.biographyScene,
  Play.guildBoss,
  Play.crossTeamBoss,
  Play.petIsland,
];
/** The client works out the fights itself: newcomers' field, idle stage, daily trial. */
export const NormalTypes: readonly number[] = [Play.novice, Play.stage, Play.dailyTrial];
/** The hero can't die. */
export const NoDiedTypes: readonly number[] = [Play.novice, Play.stage];
/** The hero idles: he is in no play that he would have to leave. */
export const IdleTypes: readonly number[] = [Play.stage, Play.city];
/** Goddesses alone fight for the player. */
export const reportAtkGodnes: readonly number[] = [
  Play.limitedTrial,
  Play.godMaze,
  Play.garden,
  Play.tarot,
  Play.goddessMatch,
];
/** The hero isn't seen. */
export const HideMeTypes = reportAtkGodnes;
/** The hero's goddesses and pet leave the map. */
export const hideGodPetTypes: readonly number[] = [Play.house, ...reportAtkGodnes];
/** Players of several servers meet. */
export const crossPlayTypes: readonly number[] = [
  Play.crossGuildWar,
  Play.crossBattlefield,
  Play.crossAbyss,
  Play.crossWorldBoss,
  Play.crossTeamBoss,
];
/** The battlefield across servers: there the set of thunder equipment that fights can't be changed. */
export const battlefieldTypes: readonly number[] = [
  Play.crossBattlefield,
  Play.crossPortals,
  Play.crossSingleBoss,
];
/** The guilds' wars, on one server and between several. */
export const guildWarTypes: readonly number[] = [Play.guildWar, Play.crossGuildWar];

/** Pixels that a unit walks in a millisecond. */
export const roleSpeed = 0.278;
