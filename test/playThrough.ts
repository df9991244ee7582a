import type { Container, DisplayObject } from '#engine';
import { app, fightLoopMgr, loopMgr, netSender, observer } from '#pub';
import { Battle } from '#battle/Battle';
import { fightMgr } from '#battle/FightModule';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { sceneOf } from '#host/scene/livePlays';
import * as bag from '#host/server/bag';
import { connected } from '#host/server/login';
import { powerOf } from '#host/server/player';
import { clock } from '#host/world/clock';
import { rowsById } from '#host/world/tables';
import { Avatar } from '#scene/figure/Avatar';
import { Role } from '#scene/unit/Role';
import { map, myPlayer } from '#scene/world';
import { vi } from 'vitest';
import type { TestGame } from './game.ts';
import type { ViewOf, Visitor } from './ways.ts';

/** How the player gets out of a play; `cut` is a lost connection. */
export const endings = ['left', 'cut', 'lost', 'won'] as const;
export type Ending = (typeof endings)[number];

const STEP = 500;
/** How long a request is on its way, so that there is time for a second tap. */
const LATENCY = 100;
/**
 * Seconds until the test helps to end a fight, until the player leaves it if that has failed, and until it must be
 * over.
 */
const [HELPS_AFTER, LEAVES_AFTER, MAX_SECONDS] = [4, 20, 45];
/** The longest time until the player is in a play, in ms. */
const MAX_WAIT = 60_000;
/** Seconds that the player has to stay on the field, because a result may lead him somewhere else. */
const SETTLED = 3;
/** Requests that the client sends repeatedly. */
const REPEATED_REQUESTS = [
  'c_1016',
  'c_1053',
  'c_3402',
  'c_9154',
  'c_1073',
  'c_1075',
  'c_1091',
  'c_1203',
  'c_2401',
  'c_8004',
  'c_5219',
  'c_11213',
  'c_11214',
  'c_12102',
];
const READY_AGAIN = 10_013;
const ONE_TIME: readonly string[] = ['once', 'next'];
/** Offers, invitations and news can appear at any time. */
const OF_ANY_TIME = /^(?:TimerQueue|WedDinnerModel|\w+ChatView)\./;

const FRAIL = { prop: 'ATT:1,DEF:1,HP:1', power: () => 10 };
const DEADLY = { prop: 'ATT:1000000000,DEF:1,HP:1000000000000', power: () => 1e10 };
/** Enemies against whom neither side is defeated before the player leaves. */
const PATIENT = { prop: 'ATT:1,DEF:1,HP:1000000000000', power: (own: number) => 3 * own };
const ENEMIES = { left: PATIENT, cut: PATIENT, lost: DEADLY, won: FRAIL };

const items = [...rowsById('item').keys()];

/** Enters plays through their screens and leaves them again, like a player. */
export class PlayThrough {
  /** The items that the host has paid out, by their ids, one list for each payment. */
  private readonly rewards: number[][] = [];

  constructor(readonly game: TestGame) {
    this.watchRewards();
    const { socket } = netSender;
    const send = socket!.send.bind(socket);
    netSender.socket = {
      send: (message) => void clock.after(LATENCY, () => game.player.connection && send(message)),
    };
  }

  /** Notes what the play pays. What activities add for any task isn't counted. */
  private watchRewards(): void {
    const { player } = this.game;
    const { grant } = bag;
    const tell = player.tell.bind(player);
    let isExtra = false;
    player.tell = (news, ...facts) => {
      const before = isExtra;
      isExtra ||= news === 'task';
      tell(news, ...facts);
      isExtra = before;
    };
    vi.spyOn(bag, 'grant').mockImplementation((receiver, ...goods) => {
      const given = grant(receiver, ...goods);
      if (receiver === player && !isExtra && given.length) this.rewards.push(given.map(({ id }) => id));
      return given;
    });
  }

  /** The player in the form that `ways` needs. */
  get visitor(): Visitor {
    const { game } = this;
    const account = 'test';
    connected.set(account, game.player);
    return {
      account,
      player: game.player,
      pass: (ms) => this.pass(ms),
      tap: async (button) => {
        game.tap(button);
        await game.settle();
      },
      find: async (name, fits) => this.find(name, fits),
      agree: () => this.agree(),
    };
  }

  async pass(ms: number): Promise<void> {
    for (let at = 0; at < ms; at += STEP) {
      this.game.frames(STEP);
      await this.game.settle();
    }
  }

  /** Waits until the player is in a play, which may have to find other players first. */
  async waitFor(play: number): Promise<void> {
    for (let at = 0; userModel.playsType !== play; at += STEP) {
      if (at > MAX_WAIT) throw new Error(`Never came into play ${play}; toasts: ${this.game.toasts.join()}`);
      await this.pass(STEP);
    }
  }

  /** Finds the first visible object of a class, such as a page in a hub or a row in a list. */
  find<Name extends keyof ZevClasses>(
    name: Name,
    fits: (one: ViewOf<Name>) => unknown = () => true,
  ): ViewOf<Name> {
    const search = (around: DisplayObject): DisplayObject | undefined => {
      if (around.constructor.name === name && around.visible && fits(around as ViewOf<Name>)) return around;
      for (const child of (around as Partial<Container>).children ?? []) {
        const found = search(child);
        if (found) return found;
      }
      return undefined;
    };
    this.game.frames(STEP);
    const found = search(app.stage);
    if (found) return found as ViewOf<Name>;
    const open = ui.popups.map((one) => one.constructor.name);
    throw new Error(`No ${name} on the screen; popups: ${open.join()}; toasts: ${this.game.toasts.join()}`);
  }

  /** Taps twice at once. */
  tapTwice(button: DisplayObject): void {
    this.game.frames(1000);
    const { x, y } = button.localToGlobal(button.width / 2, button.height / 2);
    for (let taps = 0; taps < 2; taps++) app.stage.touch.tap(x, y);
  }

  async agree(): Promise<void> {
    await this.pass(STEP);
    if (ui.getViewByName('MsgBoxView')?.stage) await this.game.answer(true);
  }

  /** Sets the strength of all enemies so that the next play will end this way. */
  prepare(ending: Ending): void {
    const { player } = this.game;
    const { prop, power } = ENEMIES[ending];
    const monsters = rowsById('monster') as Map<number, object>;
    for (const [id, row] of monsters) monsters.set(id, { ...row, prop });
    const own = powerOf(player);
    for (const person of player.world.robots) Object.assign(person, { power: power(own) });
  }

  /** Waits until the player is on the field again and stays there. */
  async end(ending: Ending): Promise<void> {
    if (ending === 'left') await this.leave();
    if (ending === 'cut') await this.loseConnection();
    let settled = 0;
    for (let second = 0; settled < SETTLED; second++) {
      if (second > MAX_SECONDS) throw new Error(`Still in play ${userModel.playsType}`);
      await this.pass(1000);
      const isHome = userModel.playsType === Play.stage;
      settled = isHome ? settled + 1 : 0;
      for (const view of ui.popups) {
        if ('grpContent' in view) {
          view.close();
          settled = 0;
        } else if ('btnQuiit' in view) this.game.tap(view.btnQuiit as DisplayObject);
      }
      if (isHome) continue;
      if (second >= HELPS_AFTER) this.decide(ending);
      if (second >= LEAVES_AFTER) await this.leave();
    }
  }

  /** Decides a fight in a shared scene, which could otherwise take long. */
  private decide(ending: Ending): void {
    const scene = sceneOf(this.game.player);
    const hero = scene?.fighterOf(this.game.player);
    if (!scene || !hero) return;
    if (ending === 'lost') scene.end('time');
    if (ending !== 'won') return;
    for (const foe of scene.monsters) if (scene.combat.canHit(hero, foe)) scene.combat.kill(foe, hero);
  }

  /** Leaves by the main screen's button, if it has one for this play. */
  private async leave(): Promise<void> {
    const { boxExit } = this.find('MainBottomView');
    if (!boxExit.visible) return;
    this.game.tap(boxExit);
    await this.agree();
  }

  private async loseConnection(): Promise<void> {
    const { player } = this.game;
    const { connection } = player;
    player.connection = null;
    player.tell('left');
    await this.pass(3000);
    player.connection = connection;
    player.sendState();
    observer.post(READY_AGAIN);
  }

  // ---- what there is ----

  /** The player's items, without those that the field gives him all the time. */
  get purse(): Map<number, number> {
    return new Map(items.map((id) => [id, bag.countOf(this.game.player, id)]));
  }

  /** The requests that were sent more than once since the last call. */
  repeated(): string[] {
    const sent = this.game.sent.splice(0).filter(([name]) => !REPEATED_REQUESTS.includes(String(name)));
    const requests = sent.map((request) => JSON.stringify(request));
    return requests.filter((request, i) => requests.indexOf(request) < i);
  }

  /** Returns whether the play has paid anything since the last call, and the items that it has paid twice. */
  takeRewards(): { isPaid: boolean; twice: number[] } {
    const ids = this.rewards.splice(0).flat();
    return { isPaid: ids.length > 0, twice: ids.filter((id, i) => ids.indexOf(id) < i) };
  }

  /** The state of the field and the main screen. */
  get field(): object {
    const main = this.find('MainView');
    const { boxAct, leftView, rightView, boxNormal, taskView, btnAssistant, bottomView } = main;
    const parts = { main, boxAct, leftView, rightView, boxNormal, taskView, btnAssistant, bottomView };
    const look = ({ visible, alpha, x }: DisplayObject) =>
      visible && alpha === 1 ? `at ${Math.round(x)}` : 'hidden';
    const { isDead, isRepel, avatar, visible } = myPlayer!;
    return {
      ...Object.fromEntries(Object.entries(parts).map(([name, part]) => [name, look(part)])),
      exit: bottomView.boxExit.visible,
      hero: { isDead, isRepel, isSeen: visible && !!avatar?.stage },
      goddesses: Object.values(map.units.getFightGodes()).map(({ cfgId, avatar: figure }) => [
        cfgId,
        !!figure?.stage,
      ]),
      pet: map.units.getFightPet()?.cfgId,
      map: map.data.mapId,
      battle: [fightMgr.battleType, fightMgr.timeScale],
    };
  }

  /** All objects that have listeners or timers, and the views on the screen. */
  get holders(): Set<object> {
    const owners = [
      ...[...observer['listeners']['lists'].values()].flatMap(({ entries }) => entries),
      ...loopMgr['timers'],
      ...fightLoopMgr['timers'],
    ].map(({ owner }) => owner as object);
    const layers = [ui.mainLayer, ui.moduleLayer, ui.popLayer, ui.mapLayer].flatMap(
      ({ children }) => children,
    );
    return new Set([...owners, ...layers].filter(Boolean));
  }
  /** Repeating timers, by their owner and function, without those of figures. */
  get loops(): Set<string> {
    const timers = [...loopMgr['timers'], ...fightLoopMgr['timers']];
    const repeating = timers.filter(
      ({ kind, owner }) => !ONE_TIME.includes(kind) && !(owner instanceof Avatar),
    );
    return new Set(repeating.map(({ owner, fn }) => `${(owner as object).constructor.name}.${fn.name}`));
  }
  /**
   * Objects that should be gone: units that nothing controls, figures without a unit, and repeating timers that are
   * new.
   */
  strays(before: ReadonlySet<string>): string[] {
    const isLed = (unit: Role): boolean =>
      unit.isDead || map.units.isOwn(unit) || !!fightMgr.curBattle?.getAIById(unit.onlyId);
    const units = map.units.getAllMapObject().filter((one) => !(one instanceof Role && isLed(one)));
    const figures = map.scene.avatarScene.children.filter(
      (one) => one instanceof Avatar && map.units.getRole(one.role.onlyId) !== one.role,
    );
    return [
      ...[...units, ...figures].map((one) => one.constructor.name),
      ...[...this.loops].filter((loop) => !before.has(loop) && !OF_ANY_TIME.test(loop)),
    ];
  }

  /**
   * The views and battles that have come with a play and are still there. News and clouds are left out, because they
   * disappear by themselves.
   */
  leftOf(came: ReadonlySet<object>): string[] {
    const { mainTipLayer, tipLayer, weatherLayer } = ui;
    const isNews = (view: Component): boolean =>
      [mainTipLayer, tipLayer, weatherLayer].some((layer) => layer.contains(view));
    return [...this.holders]
      .filter((one) => came.has(one) && (one instanceof Component ? !isNews(one) : one instanceof Battle))
      .map((one) => one.constructor.name);
  }
}
