import { testPlays } from '#test/plays';

// Fights of the player's own, which are replayed.
testPlays({
  dailyTrial: {},
  supremeDungeon: {},
  goddessTrial: {},
  personalBoss: {},
  teamBoss: {},
  arena: {},
  encounter: {},
  revenge: {},
  escortRobbery: {},
  crossLadder: { 47: 1 },
  holyLand: { 20: 5 },
  limitedTrial: {},
  tarot: {},
  godMaze: {},
  treasureBay: { 43: 1 },
  festivalBoss: { 20_801: 1 },
  biographyReport: {},
  crossSingleBoss: { 53: 10 },
  teamDungeon: {},
});
