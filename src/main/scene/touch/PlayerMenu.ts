/*
 * Opens a menu of choices over another player and keeps it with him. Control starts in `show`,
 * which notes the player's id, listens for changes and lets `updateList` build the rows; a chosen
 * row or a check then leads to `hide`, which undoes it all. What ties the steps together is the
 * id: the unit is looked up by it each time, and 0 means that no menu is open. There is one shared
 * instance, so a second player's menu replaces the first.
 */
import { Module } from '#core/jumps/modules';
import { Ev, inRect } from '#engine';
import { FunctionVO, lanTxt, loopMgr, netSender, observer } from '#pub';
import { Menu, type MenuRow } from '#common/controls/Menu';
import { config } from '#core/tables/config';
import { CONDITIONS_CHANGED, FRIENDS_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { asks } from '../asks.ts';
import type { Role } from '../unit/Role.ts';
import { map } from '../world.ts';
import { FIGHT_MODE, GROUND_TAPPED, HERO_MOVED, UNITS_CHANGED } from '../events.ts';

const CHECK = 800;
const USUAL_HEIGHT = 110;

/** The choices over another player's head. */
export class PlayerMenu {
  private id = 0;
  /**
   * Made once, because the rows are built anew with each update and take the same callbacks.
   */
  private readonly look = new FunctionVO(this.lookInfo, this);
  private readonly fight = new FunctionVO(this.pkInfo, this);
  private readonly befriend = new FunctionVO(this.guanzhu, this);
  private readonly cancel = new FunctionVO(this.hide, this);

  /** Looked up each time: a player who has gone simply has no menu any more. */
  get target(): Role | undefined {
    return this.id ? map.units.getRole(this.id) : undefined;
  }

  show(unit: Role | null | undefined): void {
    if (!unit?.onlyId) return;
    // Must come before the new id is set, as `target` would then already be the other player.
    this.target?.opPlugin.destroy();
    this.id = unit.onlyId;
    observer.on(FRIENDS_CHANGED, this.updateList, this);
    observer.on(CONDITIONS_CHANGED, this.updateList, this);
    observer.on(GROUND_TAPPED, this.hide, this);
    observer.on(UNITS_CHANGED, this.onCheckUnit, this);
    observer.on(HERO_MOVED, this.keepOnScreen, this);
    loopMgr.loop(this.onCheckUnit, this, CHECK);
    this.updateList();
  }

  updateList(): void {
    const { target } = this;
    if (!target) return;
    const open = ModuleOpenUtil.checkModuleOpenById(Module.friend, false);
    // Once the module is open, its conditions need no more watching.
    if (open) observer.off(CONDITIONS_CHANGED, this.updateList, this);
    const rows: MenuRow[] = [
      { label: lanTxt.k_858, fun: this.look },
      { label: lanTxt.k_1084, fun: this.fight },
    ];
    if (open && !asks.isFriend(this.id)) rows.push({ label: lanTxt.k_1300, fun: this.befriend });
    rows.push({ label: lanTxt.k_151, fun: this.cancel });
    const height = target.roleInfo?.avatarHeight || USUAL_HEIGHT;
    Menu.show(rows, { x: 60, y: -height - 10 }, map.scene.opScene);
    target.opPlugin.setMenu(Menu.view, target);
    // A screen may show its own choices in the same menu, which must not walk with this player.
    Menu.view.on(Ev.REMOVED, this.hide, this);
  }

  lookInfo(): void {
    linkModel.doLinkTo(Module.playerDetails, true, [this.id]);
    this.hide();
  }

  pkInfo(): void {
    const { target } = this;
    if (target && ModuleOpenUtil.checkModuleOpenById(Module.challenge, true)) {
      // Without a row or a value no level is needed. With 30, a hero of 29 gets the first message,
      // a target of 29 the second, and two of 30 may fight.
      const needed = Number(config.menu?.get(Module.challenge)?.openParam?.[0]?.value ?? 0);
      const level = target.roleInfo.basicInfo.level ?? 0;
      if (userModel.totalLvl < needed) ui.showMsg(`${lanTxt.k_658}${needed}${lanTxt.k_659}`);
      else if (level < needed) ui.showMsg(`${lanTxt.k_660}${needed}${lanTxt.k_659}`);
      else {
        observer.post(FIGHT_MODE, true);
        // The id has to be read before `hide` sets it to 0.
        map.touch.touchUnitId = this.id;
      }
    }
    this.hide();
  }

  guanzhu(): void {
    if (!asks.isFriend(this.id)) {
      if (asks.friendsFull()) {
        ui.showMsg(lanTxt.k_1342);
        // Leaves the menu open, as nothing has been sent.
        return;
      }
      netSender.c_8707([this.id]);
    }
    this.hide();
  }

  /** The hero's steps move the view, and with it the edges of the screen. */
  private keepOnScreen(): void {
    const { target } = this;
    target?.opPlugin.follow(target.x, target.y);
  }

  /** Closes the menu of a player who has gone or left the screen. */
  onCheckUnit(): void {
    const { target } = this;
    if (!target || !inRect(map.scene.screenRect, target.x, target.y)) this.hide();
  }

  hide(): void {
    // Taken off first, so that closing the view does not call this method again.
    Menu.view.off(Ev.REMOVED, this.hide, this);
    Menu.close();
    // Still needs the id, which is therefore cleared after it.
    this.target?.opPlugin.destroy();
    this.id = 0;
    loopMgr.clear(this.onCheckUnit, this);
    observer.rmvByTar(this);
  }
}

export const playerMenu = new PlayerMenu();
