import { Ev } from '#engine';
import { observer } from '#pub';
import { MAIN_VIEW_READY } from '#core/events';
import { Play } from '#core/play/playTypes';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { testSetters } from '#host/server/player';
import { teamBossModel } from '#module/boss/TeamBossModel';
import { escortModel } from '#module/escort/EscortModel';
import { robDragon } from '#module/escort/robDragon';
import { BossHall } from '#module/festivalBoss/tables';
import { godMazeModel } from '#module/godMaze/GodMazeModel';
import { MazeStatus, MazeType } from '#module/godMaze/tables';
import { holyLandModel } from '#module/holyLand/HolyLandModel';
import { treasureBayModel } from '#module/treasureBay/TreasureBayModel';
import { ActivityUtils } from '#common/activity/ActivityUtils';
import { CrossModule } from '#module/crossBoss/ids';
import { familyModel } from '#module/guild/FamilyModel';
import { LimitModule } from '#module/limitSummon/tables';
import { type Button, usePlays, type Way } from '#test/plays';

const SUPREME = 5000;

// Fights of the player's own, which are replayed.
const plays = usePlays();
const { game, find, open, popup, page } = plays;

function trial(fits: (id: number, label: string) => boolean): Button {
  popup('DayShiLianView');
  return find('DayShiLianRender', ({ data, btn_oper }) => fits(data.id, btn_oper.label)).btn_oper;
}
/** A friend has to be there. */
function teamBoss(): Button {
  teamBossModel.pltOpen = true;
  observer.post(MAIN_VIEW_READY);
  game.player.send(3051, { teamNum: 0, surface: null });
  observer.post('plt_18', { query: { playerid: game.player.world.cast[0]!.id, orgin: 2 } });
  game.frames(500);
  return open('WorldBossView', { id: 4001 }).btnGan;
}
function encounter(): Button {
  open('XuanShangView');
  return find('XSRender', ({ btnFight }) => btnFight.visible).btnFight;
}
function revenge(): Button {
  testSetters['robbed']!(game.player, 0);
  find('RevengeTipsView').btnRevenge.post(Ev.TAP);
  game.tap(find('RevengePvpRender').btnRevenge);
  return find('RevengeAlertView').btnRevenge;
}
function robbery(): Button {
  ui.show('ShiLianView', { tab: 2 });
  game.frames(500);
  robDragon(escortModel.getDartsArr()[0]!);
  return find('EscortRobView').btnRob;
}
function land(): Button {
  const lands = [1, 2, 3, 4, 5, 6, 7, 8, 9].map((id) => holyLandModel.getHolyLandInfo(id));
  return popup(
    'HolyLandSectionView',
    lands.findLast((one) => one?.checkCanFight()),
  ).btnChallenge;
}
async function limitedTrial(): Promise<Button> {
  game.tap(page(LimitModule.trial, 'LimitGodShiLianView').btnFight);
  await game.settle();
  return find('LimitOutFightView').btnFight;
}
async function tarot(): Promise<Button> {
  game.tap(open('TarotRealmView').btnFight);
  await plays.player.agree();
  return find('TarotRealmOutFightView').btnFight;
}
/** He stands before a pack of foes. */
function godMaze(): Button {
  const { eventId } = godMazeModel.mazeInfo!.eventInfo!.find(({ type }) => type === MazeType.pack)!;
  const before = config.godnessMazeMap2.list.find(({ follow }) => follow.split(',').includes(`${eventId}`))!;
  const now = { eventId: before.id, status: MazeStatus.done, talents: [] };
  Object.assign(
    game.player.part<object>('godMaze', () => ({})),
    { now },
  );
  game.player.send(11023, { nowEvent: now });
  open('GodMazeMainView');
  game.tap(find('GodMazeEventItemView', (event) => event.eventId === eventId));
  return find('GodMazeFightReadyView').btnFight;
}
function festivalBoss(): Button {
  ActivityUtils.linkActivity(BossHall.own, 'FestivalBoss', undefined, 0);
  return find('ActivityFestivalBossShowView').btnGo;
}
function plunder(): Button {
  open('TreasureBayView');
  const prey = treasureBayModel.preyShips.find(({ familyId }) => familyId !== familyModel.familyId);
  return popup('TreasureShipInfoView', prey).btnPlunder;
}
async function teamDungeon(): Promise<void> {
  game.tap(open('TeamFbView').btnTeam);
  game.tap(find('TeamPlayersView').btnMatch);
  await plays.player.waitFor(Play.teamDungeon);
}

const ways: Way[] = [
  ['dailyTrial', () => trial((id, label) => id !== SUPREME && label === '挑战')],
  ['supremeDungeon', () => trial((id) => id === SUPREME)],
  ['goddessTrial', () => popup('GodShiLianView').btnFight],
  ['personalBoss', () => open('WorldBossView').btnPersonal],
  ['teamBoss', teamBoss],
  ['arena', () => open('LadderView').btnMatch],
  ['encounter', encounter],
  ['revenge', revenge],
  ['escortRobbery', robbery],
  ['crossLadder', () => open('CLadderPvpView').btnSearch, { 47: 1 }],
  ['holyLand', land, { 20: 5 }],
  ['limitedTrial', limitedTrial],
  ['tarot', tarot],
  ['godMaze', godMaze],
  ['treasureBay', plunder, { 43: 1 }],
  ['festivalBoss', festivalBoss, { 20_801: 1 }],
  ['biographyReport', () => popup('ZjFbEnterView', 2).btnEnter],
  ['crossSingleBoss', () => page(CrossModule.singleBoss, 'CrossSingleBossView').btnChallenge, { 53: 10 }],
  ['teamDungeon', teamDungeon],
];
plays.testWays(ways);
