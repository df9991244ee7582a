import { type ComponentProps, type DisplayObject, type KindOf, Tween } from '#engine';
import { lanTxt, StringUtil } from '#pub';
import type { GodMazeEvent } from '#protocol/godMaze';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GodMazeBuyShopView } from './GodMazeBuyShopView.ts';
import { GodMazeFightReadyView } from './GodMazeFightReadyView.ts';
import { GodMazeNewGetGodView } from './GodMazeGetGodView.ts';
import { godMazeModel } from './GodMazeModel.ts';
import { GodMazeReviveView } from './GodMazeReviveView.ts';
import { GodMazeSpringWaterView } from './GodMazeSpringWaterView.ts';
import { GodMazeTalentView } from './GodMazeTalentView.ts';
import { MazeStatus, MazeType } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    GodMazeEventItemView: KindOf<GodMazeEventItemView, ComponentProps>;
  }
}

/** How many floors ahead ordinary events are shown. */
const VISIBLE_FLOORS_AHEAD = 2;
const FLAG_Y = { above: -202, planted: -42 };
const [FADE_MS, PAUSE_MS] = [1000, 500];
const ARROW = { top: -6, bottom: 4, moveMs: 450 };

const isChest = (type: number): boolean => type === MazeType.chest || type === MazeType.treasure;
const FIGHTS: readonly number[] = [MazeType.monster, MazeType.pack, MazeType.boss, MazeType.ambush];
/** The number in the name of the flag that marks a fight. */
const flagOf = (type: number): number => (type === MazeType.ambush ? 1 : type);

function openEvent(event: GodMazeEvent): void {
  const showOpt = { params: [event] as [GodMazeEvent] };
  switch (event.type) {
    case MazeType.chest:
    case MazeType.treasure:
      return void ui.popup(GodMazeTalentView, showOpt);
    case MazeType.spring:
      return void ui.popup(GodMazeSpringWaterView, showOpt);
    case MazeType.shop:
      return void ui.popup(GodMazeBuyShopView, showOpt);
    case MazeType.invitation:
      return void ui.popup(GodMazeNewGetGodView, showOpt);
    case MazeType.revival:
      return void ui.popup(GodMazeReviveView);
    default:
      return void ui.popup(GodMazeFightReadyView, showOpt);
  }
}

/** A place on the maze's map, with its event. */
export class GodMazeEventItemView extends View('GodMazeEventItemSkin') {
  eventId = 0;
  /** Whether the player can enter the place, or has still something to do there. */
  private hasArrow = false;

  override onOpen(): void {
    this.clk(this.startMove, this);
  }
  override destroy(): void {
    for (const part of [this.imgTips, this.imgReady, this.imgFlag]) Tween.removeTweens(part);
    this.imgFlag.y = FLAG_Y.planted;
    this.imgFlag.scaleY = 1;
  }

  private get event(): GodMazeEvent | undefined {
    return godMazeModel.getEventInfoById(this.eventId);
  }
  /** Whether the player stands here. */
  private get isPresent(): boolean {
    return godMazeModel.mazeInfo?.nowEvent?.eventId === this.eventId;
  }
  private get isEnterable(): boolean {
    const isDone = godMazeModel.mazeInfo?.nowEvent?.status === MazeStatus.done;
    return isDone && godMazeModel.nextEventIds.includes(this.eventId);
  }

  // ---- how it looks ----

  updateItemView(eventId = this.eventId): void {
    this.eventId = eventId;
    const { event, isPresent, isEnterable } = this;
    const row = config.godnessMazeMap2.get(eventId);
    const here = config.godnessMazeMap2.get(godMazeModel.mazeInfo?.nowEvent?.eventId)?.floor ?? 0;
    if (!row || !(event || isPresent)) {
      this.visible = false;
      return;
    }
    const ahead = row.floor - here;
    const type = event?.type ?? 0;
    this.hasArrow = false;
    this.imgBg.source = 'nsmg_dizuo_1_png';
    this.imgTips.source = 'nsmg_tishi_1_png';
    this.imgReady.source = 'nsmg_jiantou_1_png';
    this.visible = ahead > 0 || isPresent || (ahead < 0 && !!event?.move);
    this.showSpecial(ahead > 0 ? type : 0);
    for (const part of [
      this.imgFlag,
      this.imgFlagLock,
      this.imgBox,
      this.imgReady,
      this.imgCBg,
      this.fntCombat,
    ])
      part.visible = false;
    this.imgLock.visible = ahead >= 0;
    if (ahead >= 0 && ahead <= VISIBLE_FLOORS_AHEAD) this.showKind(type, event, isEnterable);
    if (isEnterable) {
      this.hasArrow = this.imgReady.visible = true;
      for (const lock of this.locks) lock.visible = false;
    }
    if (isPresent) this.showFlag(0);
    this.playTipsTween();
    this.playArrowTween();
  }

  private get specials(): readonly (readonly [type: number, icon: DisplayObject, lock: DisplayObject])[] {
    return [
      [MazeType.boss, this.imgBoss, this.imgBossLock],
      [MazeType.invitation, this.imgGod, this.imgGodLock],
      [MazeType.shop, this.imgShop, this.imgShopLock],
      [MazeType.spring, this.imgWater, this.imgWaterLock],
      [MazeType.revival, this.imgRevive, this.imgReviveLock],
      [MazeType.goddess, this.imgGodFight, this.imgGodFightLock],
    ];
  }
  private get locks(): DisplayObject[] {
    return [this.imgLock, this.imgFlagLock, ...this.specials.map(([, , lock]) => lock)];
  }
  /** Special events are visible from any distance. */
  private showSpecial(shown: number): void {
    for (const [type, icon, lock] of this.specials) icon.visible = lock.visible = type === shown;
  }

  private showKind(type: number, event: GodMazeEvent | undefined, isEnterable: boolean): void {
    if (isChest(type)) {
      this.imgBox.visible = true;
      this.imgBox.source = `nsmg_baoxiang_${type}_png`;
    }
    if (!event || !FIGHTS.includes(type)) return;
    if (type !== MazeType.boss) {
      this.showFlag(flagOf(type));
      this.imgFlagLock.visible = true;
      this.imgFlagLock.source = `nsmg_qizi_suo_${flagOf(type)}_png`;
    }
    const combat = godMazeModel.getMonsterCombat(godMazeModel.getEnemy(event)?.prop, godMazeModel.curFloor);
    this.fntCombat.text = StringUtil.getDigitString(combat, 0, 4, false, 'w', 'y');
    this.imgCBg.visible = this.fntCombat.visible = isEnterable && type !== MazeType.ambush;
  }
  private showFlag(number: number): void {
    this.imgFlag.visible = true;
    this.imgFlag.source = `nsmg_qizi_${number}_png`;
    if (number) return;
    this.imgBox.visible = false;
    for (const lock of this.locks) lock.visible = false;
  }

  /** Blinks the mark of the player's place while its event isn't finished. */
  private playTipsTween(): void {
    const { imgTips } = this;
    Tween.removeTweens(imgTips);
    imgTips.visible = this.isPresent && godMazeModel.mazeInfo?.nowEvent?.status !== MazeStatus.done;
    if (!imgTips.visible) return;
    this.hasArrow = true;
    imgTips.alpha = 1;
    const loop = (): void => {
      Tween.get(imgTips).to({ alpha: 0 }, FADE_MS).wait(PAUSE_MS).to({ alpha: 1 }, FADE_MS).call(loop);
    };
    loop();
  }
  private playArrowTween(): void {
    const { imgReady } = this;
    Tween.removeTweens(imgReady);
    if (!this.hasArrow || !imgReady.visible) return;
    imgReady.y = ARROW.bottom;
    const loop = (): void => {
      Tween.get(imgReady).to({ y: ARROW.top }, ARROW.moveMs).to({ y: ARROW.bottom }, ARROW.moveMs).call(loop);
    };
    loop();
  }
  /** The player arrives: his flag drops onto the place. */
  playFlagTween(): void {
    const { imgFlag } = this;
    this.showSpecial(0);
    this.showFlag(0);
    Tween.removeTweens(imgFlag);
    imgFlag.y = FLAG_Y.above;
    imgFlag.scaleY = 1;
    Tween.get(imgFlag).to({ y: FLAG_Y.planted }, 100).to({ scaleY: 0.7 }, 50).to({ scaleY: 1 }, 50);
  }

  // ---- taps ----

  startMove(): void {
    const { event } = this;
    const { nowEvent } = godMazeModel.mazeInfo ?? {};
    if (this.isPresent && nowEvent) {
      // The altar can revive further goddesses until the player goes on.
      const isOpen = nowEvent.status !== MazeStatus.done || event?.type === MazeType.revival;
      if (nowEvent.status === MazeStatus.talent) ui.popup(GodMazeTalentView, { params: [nowEvent] });
      else if (isOpen && event) openEvent(event);
    } else if (event && godMazeModel.nextEventIds.includes(this.eventId)) openEvent(event);
    else ui.showMsg(lanTxt.k_2182);
  }
}
