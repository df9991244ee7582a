import { LimitType } from '#core/mainScreen/limitTypes';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { setStage } from '#host/server/crossWar';
import { shiftPlay } from '#host/server/limitPlay';
import { powerOf, testSetters } from '#host/server/player';
import { abyssModel } from '#module/abyssBoss/AbyssBossModel';
import { zjfbModel } from '#module/chronicle/ZjFbModel';
import { wedRoom } from '#module/house/WedRoomModel';
import { CrossModule } from '#module/crossBoss/ids';
import { GuildActivity, GuildModule } from '#module/guild/FamilyModel';
import { type Button, usePlays, type Way } from '#test/plays';

// Scenes that the player shares with others.
const plays = usePlays();
const { game, find, open, popup, page, door } = plays;

/** Down to a layer, and there to one of its bosses. */
async function abyss(layer: number, bossId: number): Promise<void> {
  abyssModel.enterLayer(layer);
  await plays.player.pass(1000);
  for (let taps = 0; taps < 2; taps++) abyssModel.ganBoss(bossId);
}
function petIsland(): Button {
  game.tap(door(LimitType.petIsland, 'PetIslandEnterView').btnEnter);
  return find('PetislandMainView').btnFight;
}
function guildWar(): Button {
  shiftPlay(game.player.world, LimitType.guildWar);
  game.frames(500);
  ui.closeAllPopup();
  return open('SgzdMainView').btnFight;
}
function crossGuildWar(): Button {
  setStage(game.player.world, 3);
  game.frames(500);
  open('CrossSgzdMainView');
  return find('CrossSgzdView').btnFight;
}
function calledBoss(): Button {
  testSetters['guildCall']!(game.player, 1);
  game.frames(500);
  return open('FamilyBoss1View').btnCall;
}
function invasion(): Button {
  linkModel.doLinkTo(GuildModule.activities);
  return find('FamilyActRender', ({ data }) => data.id === GuildActivity.invasion).btnFight;
}
async function crossTeamBoss(): Promise<void> {
  // The others have to be strong enough for the grade.
  for (const person of game.player.world.cast) Object.assign(person, { power: powerOf(game.player) });
  shiftPlay(game.player.world, LimitType.crossTeam);
  game.frames(500);
  ui.closeAllPopup();
  const view = open('KFTeamGradeView');
  view.lstGrade.selectedIndex = 2;
  game.tap(view.btnTeam);
  game.tap(find('KFTeamMatchView').btn_match);
  await plays.player.waitFor(Play.crossTeamBoss);
}

const ways: Way[] = [
  ['worldBoss', () => open('WorldBossView', { id: 702 }).btnGan],
  [
    'crossWorldBoss',
    () => open('WorldBossView', config.portBossReward.getCfgByProp('type', Play.crossWorldBoss)).btnGan,
  ],
  ['tower', () => popup('TowerView').btnFight],
  ['coupleDungeon', () => open('WedFuBenView').btn_oper, { 46: 1 }],
  ['bountyBoss', () => popup('XSTaskBossView').btnFight, { 40: 1 }],
  ['biographyScene', () => popup('ZjFbSceneEnterView', zjfbModel.getCfgArrByGrpId(2)![0]).btnEnter],
  ['abyss', () => abyss(1, 2811), { 31: 1 }],
  ['crossAbyss', () => abyss(2, 2821), { 31: 1 }],
  ['crossBattlefield', () => page(CrossModule.hub, 'CrossBattlefieldView').btnEnter],
  ['goddessGuard', () => door(LimitType.goddessGuard, 'GoddessGuardEnterView').btnEnter],
  ['eternalBattle', () => door(LimitType.eternal, 'EternalBattleEnterView').btnEnter],
  ['maze', () => door(LimitType.maze, 'MazeEnterView').btnEnter],
  ['petIsland', petIsland],
  ['guildWar', guildWar],
  ['crossGuildWar', crossGuildWar],
  ['guildTrial', () => open('FamilySLView').btnFight],
  ['calledBoss', calledBoss],
  ['guildBoss', () => open('FamilyBoss1View').btnTreasureFight],
  ['settledScene', invasion],
  ['crossTeamBoss', crossTeamBoss],
  ['house', () => wedRoom.toSvrGetWedInfo()],
];
plays.testWays(ways);
