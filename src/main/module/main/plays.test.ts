import { Ev } from '#engine';
import { observer } from '#pub';
import { beforeEach, expect, test, vi } from 'vitest';
import { LimitType } from '#core/mainScreen/limitTypes';
import { MAIN_VIEW_READY } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { config } from '#core/tables/config';
import { LAYER, ui } from '#core/views/UIMgr';
import { setStage } from '#host/server/crossWar';
import { shiftPlay } from '#host/server/limitPlay';
import { powerOf, testSetters } from '#host/server/player';
import { abyssModel } from '#module/abyssBoss/AbyssBossModel';
import { teamBossModel } from '#module/boss/TeamBossModel';
import { zjfbModel } from '#module/chronicle/ZjFbModel';
import { escortModel } from '#module/escort/EscortModel';
import { robDragon } from '#module/escort/robDragon';
import { BossHall } from '#module/festivalBoss/tables';
import { godMazeModel } from '#module/godMaze/GodMazeModel';
import { MazeStatus, MazeType } from '#module/godMaze/tables';
import { holyLandModel } from '#module/holyLand/HolyLandModel';
import { wedRoom } from '#module/house/WedRoomModel';
import { treasureBayModel } from '#module/treasureBay/TreasureBayModel';
import { ActivityUtils } from '#common/activity/ActivityUtils';
import { CrossModule } from '#module/crossBoss/ids';
import { familyModel, GuildActivity, GuildModule } from '#module/guild/FamilyModel';
import { LimitModule } from '#module/limitSummon/tables';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { endings, PlayThrough, type ViewOf } from '#test/playThrough';

const SUPREME = 5000;

// The whole client, as features meet in plays.
const game = useGame('src/main', { profile: 'late' });
useField();
let player: PlayThrough;
beforeEach(async () => {
  for (const note of ['log', 'warn', 'info'] as const) vi.spyOn(console, note).mockImplementation(() => {});
  game.unlock();
  player = new PlayThrough(game);
  ui.addTo('MainView', null, LAYER.main);
  await player.pass(1500);
  ui.closeAllPopup();
});

type Button = Parameters<typeof game.tap>[0];
const find: PlayThrough['find'] = (name, fits) => player.find(name, fits);
const open = <Name extends keyof ZevClasses>(name: Name, ...params: unknown[]): ViewOf<Name> =>
  ui.show(name, { params } as never) as ViewOf<Name>;
const popup = <Name extends keyof ZevClasses>(name: Name, ...params: unknown[]): ViewOf<Name> =>
  ui.popup(name, { params } as never) as ViewOf<Name>;
/** A page of a module that a jump opens. */
function page<Name extends keyof ZevClasses>(moduleId: number, name: Name): ViewOf<Name> {
  linkModel.doLinkTo(moduleId);
  return find(name);
}
/** The play begins, which opens its door. */
function door<Name extends keyof ZevClasses>(type: number, name: Name): ViewOf<Name> {
  shiftPlay(game.player.world, type, 1000, 1_200_000);
  game.frames(2500);
  return find(name);
}

// ---- ways that take several steps ----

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
  await player.agree();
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
/** Down to a layer, and there to one of its bosses. */
async function abyss(layer: number, bossId: number): Promise<void> {
  abyssModel.enterLayer(layer);
  await player.pass(1000);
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
async function teamDungeon(): Promise<void> {
  game.tap(open('TeamFbView').btnTeam);
  game.tap(find('TeamPlayersView').btnMatch);
  await player.waitFor(Play.teamDungeon);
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
  await player.waitFor(Play.crossTeamBoss);
}
/** What it takes to go in, by the ids of items. */
type Price = Record<number, number>;
/** `enter` leads up to the button that a hasty player taps twice. */
type Way = [play: keyof typeof Play, enter: () => Button | void | Promise<Button | void>, price?: Price];

const ways: Way[] = [
  ['dailyTrial', () => trial((id, label) => id !== SUPREME && label === '挑战')],
  ['supremeDungeon', () => trial((id) => id === SUPREME)],
  ['goddessTrial', () => popup('GodShiLianView').btnFight],
  ['personalBoss', () => open('WorldBossView').btnPersonal],
  ['worldBoss', () => open('WorldBossView', { id: 702 }).btnGan],
  [
    'crossWorldBoss',
    () => open('WorldBossView', config.portBossReward.getCfgByProp('type', Play.crossWorldBoss)).btnGan,
  ],
  ['teamBoss', teamBoss],
  ['tower', () => popup('TowerView').btnFight],
  ['arena', () => open('LadderView').btnMatch],
  ['encounter', encounter],
  ['revenge', revenge],
  ['escortRobbery', robbery],
  ['crossLadder', () => open('CLadderPvpView').btnSearch, { 47: 1 }],
  ['coupleDungeon', () => open('WedFuBenView').btn_oper, { 46: 1 }],
  ['holyLand', land, { 20: 5 }],
  ['limitedTrial', limitedTrial],
  ['tarot', tarot],
  ['godMaze', godMaze],
  ['treasureBay', plunder, { 43: 1 }],
  ['festivalBoss', festivalBoss, { 20_801: 1 }],
  ['bountyBoss', () => popup('XSTaskBossView').btnFight, { 40: 1 }],
  ['biographyReport', () => popup('ZjFbEnterView', 2).btnEnter],
  ['biographyScene', () => popup('ZjFbSceneEnterView', zjfbModel.getCfgArrByGrpId(2)![0]).btnEnter],
  ['abyss', () => abyss(1, 2811), { 31: 1 }],
  ['crossAbyss', () => abyss(2, 2821), { 31: 1 }],
  ['crossSingleBoss', () => page(CrossModule.singleBoss, 'CrossSingleBossView').btnChallenge, { 53: 10 }],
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
  ['teamDungeon', teamDungeon],
  ['crossTeamBoss', crossTeamBoss],
  ['house', () => wedRoom.toSvrGetWedInfo()],
];
const ends = ways.flatMap(([name, enter, price]) =>
  endings.map((ending) => [name, ending, enter, price] as const),
);

test.each(ends)('%s, %s', async (name, ending, enter, price = {}) => {
  player.prepare(ending);
  const { field, purse, holders } = player;
  player.repeated();
  const button = await enter();
  if (button) player.tapTwice(button);
  await player.waitFor(Play[name]);
  await player.pass(1000);
  const now = player.purse;
  const paid = [...purse].flatMap(([id, count]) =>
    now.get(id)! < count ? [[id, count - now.get(id)!]] : [],
  );
  const repeated = player.repeated();
  const came = new Set([...player.holders].filter((one) => !holders.has(one)));

  await player.end(ending);
  repeated.push(...player.repeated());
  const left = player.leftOf(came);
  ui.closeAllPopup();
  ui.closeAllModule();
  await player.pass(1000);
  expect({ field: player.field, paid: Object.fromEntries(paid) as Price, repeated, left }).toEqual({
    field,
    paid: price,
    repeated: [],
    left: [],
  });
});
