import { ArpgTypes, Play } from '#core/play/playTypes';
import { type DisplayObject, Tween } from '#engine';
import { fightLoopMgr, loopMgr, observer, wait } from '#pub';
import type { BonusData } from '#protocol/item';
import { msgModel } from '#common/notices/MsgModel';
import { PLAY_CHANGED } from '#core/events';
import { Currency } from '#core/items/currencies';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { asks } from '../asks.ts';
import { DirUtil, type Spot } from '../move/DirUtil.ts';
import { map, myPlayer } from '../world.ts';
import { DropItem, LIFT } from './DropItem.ts';
import { PickUp } from './PickUp.ts';
import { dropPlaces } from './places.ts';
import { snake } from './snake.ts';

/** Plays whose drops are handed out kill by kill. */
const BY_KILL: readonly number[] = [Play.stage, Play.goddessGuard];
const STONE = 1300;

/** Milliseconds that a drop takes to fall. */
const FALL = 260;
/** Milliseconds between the starts of two drops that fall one after the other. */
const LATER = 30;
const FLIGHT = 200;
/** How long the loot of a kill lies on the ground. */
const LIES = 900;
const SCREEN_FLIGHT = 300;
const FLOWN = 300;
/** Pixels around a point in which the drops of one fight lie. */
const NEAR = 280;
const SHOWER = { side: 7, gap: 64, from: 224, ms: 800 };

/** The drops of fights and quests on the ground, and their way to the player. */
export class MapItemModel {
  /** On the stage's field: the amount of the last money drop. */
  moneyChage = 0;
  private readonly waiting = new Map<number, BonusData[]>();
  private kills = 0;

  constructor() {
    observer.on(PLAY_CHANGED, this.playChanged, this);
  }
  private playChanged(): void {
    this.kills = 0;
    this.removeAllDropItems();
  }

  // ---- what will drop ----

  /**
   * Sets the drops of a play's next kills. Normally they replace earlier ones. They are added to them in plays where
   * each kill drops one item, and in shared scenes, where one hit may kill several enemies.
   */
  setDrops(playsType: number, drops: readonly BonusData[]): void {
    const addsUp = BY_KILL.includes(playsType) || ArpgTypes.includes(playsType);
    const rest = addsUp ? (this.waiting.get(playsType) ?? []) : [];
    this.waiting.set(playsType, [...rest, ...drops]);
  }

  /** The drops of one kill. Some plays give a single one for each, and all the rest with the last enemy. */
  getRadomDrop(): BonusData[] | undefined {
    const list = this.waiting.get(userModel.playsType);
    this.kills++;
    if (!BY_KILL.includes(userModel.playsType)) return list?.slice();
    if (this.kills < asks.enemyCount()) return list?.length ? list.splice(0, 1) : undefined;
    this.kills = 0;
    return list?.splice(0);
  }

  /**
   * The drops of one kill in a shared scene. They are removed from the list, because other players kill enemies there,
   * too.
   */
  takeDrops(): BonusData[] {
    const drops = this.getRadomDrop() ?? [];
    if (!BY_KILL.includes(userModel.playsType)) this.waiting.delete(userModel.playsType);
    return drops;
  }

  // ---- on the ground ----

  /** Lays drops where the enemy fell; soon they fly to the hero. */
  leaveLoot(drops: readonly BonusData[], point: Spot): void {
    if (!drops.length) return;
    void this.dropGoods(drops, point);
    fightLoopMgr.once(this.moveToPlayer, this, LIES);
  }

  /** The drops on the ground, in the order in which they fell. */
  getDropSceneDrops(): DropItem[] {
    return map.scene.dropScene.children.filter(
      (drop): drop is DropItem => drop instanceof DropItem && drop.lies,
    );
  }

  /**
   * Lays rewards around a point; resolves when they lie there. Those of `kind` 0 go when their fight ends, all others
   * with the play.
   */
  dropGoods(rewards: readonly BonusData[] | null | undefined, point: Spot, kind = 0): Promise<void> {
    if (!rewards?.length) return Promise.resolve();
    const places = dropPlaces(point, rewards.length, this.getDropSceneDrops());
    for (const [i, reward] of rewards.entries()) {
      const drop = this.lay(reward, point);
      const { x, y } = places[i]!;
      drop.kind = kind;
      drop.scale = 0.3;
      Tween.getInfight<DropItem>(drop)
        .wait(i * LATER)
        .to({ x, y: y - 24, scale: 1 }, FALL * 0.7, 'quadOut')
        .to({ y }, FALL * 0.3, 'quadIn');
    }
    return wait(FALL + (rewards.length - 1) * LATER);
  }

  private lay(reward: BonusData, { x, y }: Spot, showName = true): DropItem {
    const drop = DropItem.getNewItem().setInfo(reward, showName);
    drop.x = x;
    drop.y = y;
    return map.scene.dropScene.addChild(drop);
  }

  /** A shower of money and stones around a point, which the hero gathers at once. */
  dropEternalItems(point: Spot): void {
    const { side, gap, from, ms } = SHOWER;
    for (let i = 0; i < side * side; i++) {
      const id = Math.random() < 0.5 ? Currency.gold : STONE;
      const x = point.x - from + (i % side) * gap;
      const y = point.y - from + Math.floor(i / side) * gap;
      const drop = this.lay({ id, count: 1, bType: 0, extraParam: 0 }, { x, y }, false);
      const bounce = Tween.getInfight<DropItem>(drop);
      for (const height of [60, 30]) bounce.to({ y: y - height }, 90, 'quadOut').to({ y }, 90, 'quadIn');
    }
    loopMgr.once(this.moveToPlayer, this, ms);
  }

  /** Removes the drops of a fight that has ended. */
  clearNormalDrops(): void {
    for (const drop of this.getDropSceneDrops()) if (!drop.kind) drop.destroy();
  }
  removeAllDropItems(): void {
    loopMgr.clearAll(this);
    fightLoopMgr.clearAll(this);
    for (const drop of map.scene.dropScene.children.slice()) if (drop instanceof DropItem) drop.destroy();
  }

  // ---- to the player ----

  /** The hero walks over the drops near a point; resolves with the last one, or at the `deadline` of the engine. */
  pickDrops(point: Spot, deadline = 0): Promise<void> {
    return new PickUp(this.getSceneSnakeDrops(point), deadline, this.gain).done;
  }
  private getSceneSnakeDrops(point: Spot): DropItem[] {
    const orders = [this.sortZeroOne, this.sortTwoThree, this.sortFourFive, this.sortSixSeven];
    const order = orders[(myPlayer?.curDir ?? 0) >> 1]!;
    return order.call(this).filter((drop) => DirUtil.getDistance(drop, point) <= NEAR);
  }

  // These four sort the drops into the order in which the hero picks them up. Each is named after the two directions of
  // the hero for which it is meant (0 and 1, 2 and 3 ...), and begins with the drops in front of him.
  sortZeroOne(count?: number): DropItem[] {
    return snake(this.getDropSceneDrops().slice(0, count), true, true);
  }
  sortTwoThree(count?: number): DropItem[] {
    return snake(this.getDropSceneDrops().slice(0, count), false, true);
  }
  sortFourFive(count?: number): DropItem[] {
    return snake(this.getDropSceneDrops().slice(0, count), false, false);
  }
  sortSixSeven(count?: number): DropItem[] {
    return snake(this.getDropSceneDrops().slice(0, count), true, false);
  }

  /** All that is left flies to the hero. */
  moveToPlayer(): Promise<void> {
    const drops = this.getDropSceneDrops();
    if (!drops.length) return Promise.resolve();
    if (!myPlayer) {
      for (const drop of drops) drop.destroy();
      return Promise.resolve();
    }
    const { x, y } = myPlayer;
    for (const drop of drops) drop.fly({ x, y }, FLIGHT, this.gain);
    return wait(FLOWN);
  }

  /** All that is left flies to a control of the screen. */
  moveToTarget(control: DisplayObject, showTips = false): Promise<void> {
    const drops = this.getDropSceneDrops();
    if (!drops.length) return Promise.resolve();
    if (!control.stage) {
      for (const drop of drops) drop.destroy();
      return Promise.resolve();
    }
    const { tipLayer } = ui;
    const goal = control.localToGlobal(control.width / 2, control.height / 2);
    const end = tipLayer.globalToLocal(goal.x, goal.y + LIFT);
    const arrived = showTips ? this.gain : (drop: DropItem) => drop.destroy();
    for (const drop of drops) {
      const from = drop.localToGlobal(0, 0);
      const { x, y } = tipLayer.globalToLocal(from.x, from.y);
      tipLayer.addChild(drop);
      drop.x = x;
      drop.y = y;
      drop.fly(end, SCREEN_FLIGHT, arrived, true);
    }
    return wait(SCREEN_FLIGHT);
  }

  /** Removes a drop that the player has received. In most plays a notice tells him what it was. */
  private readonly gain = (drop: DropItem): void => {
    const { dropInfo } = drop;
    const play = userModel.playsType;
    if (dropInfo && play === Play.stage && dropInfo.id === Currency.gold) this.moneyChage = dropInfo.count;
    else if (dropInfo && !asks.quietDrops().includes(play)) msgModel.showBattleRwdTipsView([dropInfo]);
    drop.destroy();
  };
}
