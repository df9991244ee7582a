// How players enter the plays through their screens, for tests and for the walk.
import { Module } from '#core/jumps/modules';
import { type DisplayObject, Ev } from '#engine';
import { observer } from '#pub';
import { LimitType } from '#core/mainScreen/limitTypes';
import { MAIN_VIEW_READY } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { classNamed, resolveClass } from '#core/views/classes';
import type { ViewClass } from '#core/views/ShowOpt';
import { ui } from '#core/views/UIMgr';
import { chooseTarget } from '#battle/display/targets';
import { fightMgr } from '#battle/FightModule';
import { ArpgBattle } from '#battle/live/ArpgBattle';
import type { Player } from '#host/Player';
import { UnitKind } from '#scene/roster/kinds';
import { map } from '#scene/world';
import { ActivityUtils } from '#activity/ActivityUtils';
import { abyssModel } from '#module/abyssBoss/AbyssBossModel';
import { teamBossModel } from '#module/boss/TeamBossModel';
import { zjfbModel } from '#module/chronicle/ZjFbModel';
import { escortModel } from '#module/escort/EscortModel';
import { robDragon } from '#module/escort/robDragon';
import { godMazeModel } from '#module/godMaze/GodMazeModel';
import { MazeStatus, MazeType } from '#module/godMaze/tables';
import { familyModel, GuildActivity } from '#module/guild/FamilyModel';
import { holyLandModel } from '#module/holyLand/HolyLandModel';
import { wedRoom } from '#module/house/WedRoomModel';
import { tarotRealm } from '#module/tarotRealm/TarotRealmModel';
import { treasureBayModel } from '#module/treasureBay/TreasureBayModel';

/**
 * Infers the instance type from the constructor type that `ZevClasses` holds under the name.
 * `abstract new` also matches abstract classes, and `never` arguments match any parameter list, so
 * an entry resolves to `never` only if it has no constructor.
 */
export type ViewOf<Name extends keyof ZevClasses> = ZevClasses[Name] extends abstract new (
  ...args: never
) => infer View
  ? View
  : never;

/** The player who enters a play, and what he can do on the screen. */
export interface Visitor {
  /** The player on the host. */
  readonly player: Player;
  /** The account's name for `test/player`. */
  readonly account: string;
  /**
   * A way waits with it after a request or a change that brings its result later, before it reads
   * a model or opens the next view.
   */
  pass(ms: number): Promise<void>;
  /**
   * A way taps the buttons on its path, but hands the last one back untapped if it returns one.
   */
  tap(button: DisplayObject): Promise<void>;
  /** Finds the first visible object of a class, such as a page in a hub or a row in a list. */
  find<Name extends keyof ZevClasses>(
    name: Name,
    fits?: (one: ViewOf<Name>) => unknown,
  ): Promise<ViewOf<Name>>;
  /** Answers the question with yes, if there is one. */
  agree(): Promise<void>;
}

/** Goes up to the button that enters the play and returns it. If there is no such button, enters the play itself. */
export type Way = (visitor: Visitor) => Promise<DisplayObject | void>;

/**
 * The row id that divides `DayShiLianRender` between `supremeDungeon`, which wants it, and
 * `dailyTrial`, which skips it.
 */
const SUPREME = 5000;
/**
 * Milliseconds for one pause; `entrance` and `abyss` wait several of them.
 */
const AT_REST = 500;
const DOOR_OPENS = 1000;
const DOOR_STAYS = 1_200_000;

/**
 * The view comes back at once, so a way can read its buttons in the same expression. The cast to
 * `never` gives the result the type that belongs to `name`; nothing checks this at run time.
 */
const open = <Name extends keyof ZevClasses>(name: Name, ...params: unknown[]): ViewOf<Name> =>
  ui.show(resolveClass<ViewClass>(name), { params }) as never;
const popup = <Name extends keyof ZevClasses>(name: Name, ...params: unknown[]): ViewOf<Name> =>
  ui.popup(name, { params }) as never;
/** Opens a module and returns a page of it. */
function page<Name extends keyof ZevClasses>(
  { find }: Visitor,
  moduleId: number,
  name: Name,
): Promise<ViewOf<Name>> {
  // The link hands no view back here, so the page has to be looked up by its class afterwards.
  linkModel.doLinkTo(moduleId);
  return find(name);
}
/** Begins a limited play and returns its entrance popup. */
async function entrance<Name extends keyof ZevClasses>(
  { find, pass }: Visitor,
  type: number,
  name: Name,
): Promise<ViewOf<Name>> {
  // The play begins only after `DOOR_OPENS`, so the wait has to be longer than that: 1000 + 3 *
  // 500 = 2500 ms, which leaves 1500 ms for the popup.
  await fetch(`test/limitPlay?type=${type}&in=${DOOR_OPENS}&lasts=${DOOR_STAYS}`);
  await pass(DOOR_OPENS + 3 * AT_REST);
  return find(name);
}
/**
 * `what` goes into the query as it stands, so it must already read `key=value`, as in `robbed=0`.
 */
const set = ({ account }: Visitor, what: string): Promise<Response> =>
  fetch(`test/player?account=${account}&${what}`);

// ---- ways that take several steps ----

async function trial({ find }: Visitor, fits: (id: number, label: string) => boolean) {
  // `fits` sees the id and the button label of each row, and the button of the first row that it
  // accepts is returned.
  popup('DayShiLianView');
  return (await find('DayShiLianRender', ({ data, btn_oper }) => fits(data.id, btn_oper.label))).btn_oper;
}
/** A friend has to join, because the player can't enter alone. */
async function teamBoss({ player, pass }: Visitor) {
  // Has to be set before `MAIN_VIEW_READY` is posted, so that whoever handles the event finds it
  // switched on. The friend is the first robot of the host's world, so there must be at least one.
  teamBossModel.pltOpen = true;
  observer.post(MAIN_VIEW_READY);
  player.send(3051, { teamNum: 0, surface: null });
  observer.post('plt_18', { query: { playerid: player.world.robots[0]!.id, orgin: 2 } });
  await pass(AT_REST);
  return open('WorldBossView', { id: 4001 }).btnGan;
}
/**
 * Rows whose fight button is hidden are passed over.
 */
async function encounter({ find }: Visitor) {
  open('XuanShangView');
  return (await find('XSRender', ({ btnFight }) => btnFight.visible)).btnFight;
}
/**
 * Three different views each have a `btnRevenge`: the first gets the tap event posted directly,
 * the second is tapped like a player would, and the third is returned.
 */
async function revenge(visitor: Visitor) {
  const { find, tap } = visitor;
  await set(visitor, 'robbed=0');
  (await find('RevengeTipsView')).btnRevenge.post(Ev.TAP);
  await tap((await find('RevengePvpRender')).btnRevenge);
  return (await find('RevengeAlertView')).btnRevenge;
}
async function robbery({ find, pass }: Visitor) {
  ui.show(classNamed('ShiLianView'), { tab: 2 });
  await pass(AT_REST);
  // Takes the first escort in the list, which is read only after the pause; there has to be one.
  robDragon(escortModel.getDartsArr()[0]!);
  return (await find('EscortRobView')).btnRob;
}
/**
 * Picks the highest of the lands 1 to 9 that can be fought. If 1 to 4 can, it opens land 4; lands
 * without info are skipped, and if none fits, the popup gets `undefined`.
 */
async function holyLand() {
  const lands = [1, 2, 3, 4, 5, 6, 7, 8, 9].map((id) => holyLandModel.getHolyLandInfo(id));
  return popup(
    'HolyLandSectionView',
    lands.findLast((one) => one?.checkCanFight()),
  ).btnChallenge;
}
/**
 * The first `btnFight` only leads to the view where the second one starts the play.
 */
async function limitedTrial(visitor: Visitor) {
  const { find, tap } = visitor;
  await tap((await page(visitor, Module.limitedTrial, 'LimitGodShiLianView')).btnFight);
  return (await find('LimitOutFightView')).btnFight;
}
/**
 * The question may or may not come after the tap, so it is answered before the search for the next
 * view. The team is set for the mode of that view, which must therefore be open first.
 */
async function tarot({ agree, find, tap }: Visitor) {
  await tap(open('TarotRealmView').btnFight);
  await agree();
  const view = await find('TarotRealmOutFightView');
  // On some days the play needs a team of its own, which is chosen here.
  for (const { id } of tarotRealm.getGodsByType(0)) tarotRealm.setOutGodIds(view['mode'], id, 1);
  return view.btnFight;
}
/** Starts in front of a pack of enemies. */
async function godMaze({ find, player, tap }: Visitor) {
  // To put the pack next in line, the event that leads to it is marked as done. `follow` is a
  // comma-separated list and is split to compare whole ids: in `12,13` the id 13 is found, but 3
  // is not.
  const { eventId } = godMazeModel.mazeInfo!.eventInfo!.find(({ type }) => type === MazeType.pack)!;
  const before = config.godnessMazeMap2.list.find(({ follow }) => follow.split(',').includes(`${eventId}`))!;
  const now = { eventId: before.id, status: MazeStatus.done, talents: [] };
  // The host's own state and the message below carry the same `now`, so that the host and the game
  // agree on where the player stands.
  Object.assign(
    player.part<object>('godMaze', () => ({})),
    { now },
  );
  player.send(11023, { nowEvent: now });
  open('GodMazeMainView');
  await tap(await find('GodMazeEventItemView', (event) => event.eventId === eventId));
  return (await find('GodMazeFightReadyView')).btnFight;
}
/**
 * The activity is started under the same module id that the link then opens, with a pause between
 * for it to arrive.
 */
async function festivalBoss({ find, pass }: Visitor) {
  await fetch(`test/activity?hall=${Module.festivalBoss}`);
  await pass(AT_REST);
  ActivityUtils.linkActivity(Module.festivalBoss, 'FestivalBoss', undefined, 0);
  return (await find('ActivityFestivalBossShowView')).btnGo;
}
async function plunder({ pass }: Visitor) {
  open('TreasureBayView');
  await pass(AT_REST);
  // Takes the first ship that belongs to another guild than the player's own.
  const prey = treasureBayModel.preyShips.find(({ familyId }) => familyId !== familyModel.familyId);
  return popup('TreasureShipInfoView', prey).btnPlunder;
}
/** Goes down to a layer and to one of its bosses. */
async function abyss({ pass }: Visitor, layer: number, bossId: number): Promise<void> {
  // The layer needs 1000 ms before its boss can be called on. No button is returned, because the
  // two calls of `ganBoss` enter the play themselves.
  abyssModel.enterLayer(layer);
  await pass(2 * AT_REST);
  for (let taps = 0; taps < 2; taps++) abyssModel.ganBoss(bossId);
}
async function petIsland(visitor: Visitor) {
  await visitor.tap((await entrance(visitor, LimitType.petIsland, 'PetIslandEnterView')).btnEnter);
  return (await visitor.find('PetislandMainView')).btnFight;
}
/**
 * Popups that have come up during the pause are closed before the main view opens, so that none
 * covers its button.
 */
async function guildWar({ pass }: Visitor) {
  await fetch('test/crossWar?stage=0');
  await fetch(`test/limitPlay?type=${LimitType.guildWar}`);
  await pass(AT_REST);
  ui.closeAllPopup();
  return open('SgzdMainView').btnFight;
}
/**
 * Unlike in `guildWar`, the button sits in a second view, which is looked up after the main one is
 * opened.
 */
async function crossGuildWar({ find, pass }: Visitor) {
  await fetch('test/crossWar?stage=3');
  await pass(AT_REST);
  ui.closeAllPopup();
  open('CrossSgzdMainView');
  return (await find('CrossSgzdView')).btnFight;
}
async function calledBoss(visitor: Visitor) {
  await set(visitor, 'guildCall=1');
  await visitor.pass(AT_REST);
  return open('FamilyBoss1View').btnCall;
}
async function invasion({ find }: Visitor) {
  linkModel.doLinkTo(Module.guildActivities);
  return (await find('FamilyActRender', ({ data }) => data.id === GuildActivity.invasion)).btnFight;
}
/**
 * Taps the match button itself and returns nothing, so the caller has no button left to tap.
 */
async function teamDungeon({ find, tap }: Visitor): Promise<void> {
  await tap(open('TeamFbView').btnTeam);
  await tap((await find('TeamPlayersView')).btnMatch);
}
async function crossTeamBoss({ find, pass, player, tap }: Visitor): Promise<void> {
  // The other players need enough power for the player's grade.
  for (const person of player.world.robots) Object.assign(person, { power: userModel.combat });
  await fetch(`test/limitPlay?type=${LimitType.crossTeam}`);
  await pass(AT_REST);
  ui.closeAllPopup();
  const view = open('KFTeamGradeView');
  // Selects the third grade, as the index counts from 0. This has to come before the tap on
  // `btnTeam`, which acts on the selection.
  view.lstGrade.selectedIndex = 2;
  await tap(view.btnTeam);
  await tap((await find('KFTeamMatchView')).btn_match);
}

/**
 * `satisfies` checks that each key is a play and each value a `Way`, yet keeps the exact keys, so
 * `WayName` covers just the plays listed here. `Partial` allows plays without a way.
 */
export const ways = {
  dailyTrial: (visitor) => trial(visitor, (id, label) => id !== SUPREME && label === '挑战'),
  supremeDungeon: (visitor) => trial(visitor, (id) => id === SUPREME),
  goddessTrial: async () => popup('GodShiLianView').btnFight,
  personalBoss: async () => open('WorldBossView').btnPersonal,
  worldBoss: async () => open('WorldBossView', { id: 702 }).btnGan,
  // Passes the whole table row of this play as the parameter, where `worldBoss` passes only an id.
  crossWorldBoss: async () =>
    open('WorldBossView', config.portBossReward.getCfgByProp('type', Play.crossWorldBoss)).btnGan,
  teamBoss,
  tower: async () => popup('TowerView').btnFight,
  arena: async () => open('LadderView').btnMatch,
  encounter,
  revenge,
  escortRobbery: robbery,
  crossLadder: async () => open('CLadderPvpView').btnSearch,
  coupleDungeon: async () => open('WedFuBenView').btn_oper,
  holyLand,
  limitedTrial,
  tarot,
  godMaze,
  treasureBay: plunder,
  festivalBoss,
  bountyBoss: async () => popup('XSTaskBossView').btnFight,
  biographyReport: async () => popup('ZjFbEnterView', 2).btnEnter,
  biographyScene: async () => popup('ZjFbSceneEnterView', zjfbModel.getCfgArrByGrpId(2)![0]).btnEnter,
  abyss: (visitor) => abyss(visitor, 1, 2811),
  crossAbyss: (visitor) => abyss(visitor, 2, 2821),
  crossSingleBoss: async (visitor) =>
    (await page(visitor, Module.crossSingleBoss, 'CrossSingleBossView')).btnChallenge,
  crossBattlefield: async (visitor) =>
    (await page(visitor, Module.crossBoss, 'CrossBattlefieldView')).btnEnter,
  goddessGuard: async (visitor) =>
    (await entrance(visitor, LimitType.goddessGuard, 'GoddessGuardEnterView')).btnEnter,
  eternalBattle: async (visitor) =>
    (await entrance(visitor, LimitType.eternal, 'EternalBattleEnterView')).btnEnter,
  maze: async (visitor) => (await entrance(visitor, LimitType.maze, 'MazeEnterView')).btnEnter,
  petIsland,
  guildWar,
  crossGuildWar,
  guildTrial: async () => open('FamilySLView').btnFight,
  calledBoss,
  // The same view as in `calledBoss`, but with another button and without changing the account
  // first.
  guildBoss: async () => open('FamilyBoss1View').btnTreasureFight,
  settledScene: invasion,
  teamDungeon,
  crossTeamBoss,
  // Opens no view of its own; the request to the model is the whole way.
  house: async () => wedRoom.toSvrGetWedInfo(),
} satisfies Partial<Record<keyof typeof Play, Way>>;

/** Attacks the first enemy of these kinds, like a tap on it. */
export function attackSomebody(kinds: readonly number[] = [UnitKind.monsters, UnitKind.players]): void {
  // The order of `kinds` decides: with the default, a player is attacked only if there are no
  // monsters. A kind without units counts as empty, and if nobody is found, nothing happens.
  const id = kinds.flatMap((kind) => map.units.getUnits(kind) ?? [])[0]?.onlyId;
  if (id) chooseTarget(id);
}
export const attackPlayer = (): void => attackSomebody([UnitKind.players]);
/** Lets the hero attack by himself, like the switch that many displays have. */
export function fightAlone(): void {
  // Other kinds of battle, or none at all, are left as they are.
  const { curBattle } = fightMgr;
  if (curBattle instanceof ArpgBattle) curBattle.autoFight = true;
}

export type WayName = keyof typeof ways;
