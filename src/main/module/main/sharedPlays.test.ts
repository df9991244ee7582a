import { testPlays } from '#test/plays';

// Scenes that the player shares with others.
testPlays({
  worldBoss: {},
  crossWorldBoss: {},
  tower: {},
  coupleDungeon: { 46: 1 },
  bountyBoss: { 40: 1 },
  biographyScene: {},
  abyss: { 31: 1 },
  crossAbyss: { 31: 1 },
  crossBattlefield: {},
  goddessGuard: {},
  eternalBattle: {},
  maze: {},
  petIsland: {},
  guildWar: {},
  crossGuildWar: {},
  guildTrial: {},
  calledBoss: {},
  guildBoss: {},
  settledScene: {},
  crossTeamBoss: {},
  house: {},
});
