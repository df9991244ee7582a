/*
 * Lists up to four players from the map and lets the hero target one by a tap. The list is rebuilt
 * once a second and whenever units change. If the player ticks the box in the sliding settings, a
 * hit by another player sets the target too. Both ways only write `map.touch.touchUnitId`.
 */
import { Module } from '#core/jumps/modules';
import { Tween } from '#engine';
import { observer, loopMgr } from '#pub';
import { ROW_SELECTED } from '#core/views/BaseRender';
import { config } from '#core/tables/config';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { UnitKind } from '#scene/roster/kinds';
import type { PlayerRow } from '#scene/roster/MapUnitsModel';
import { map, myPlayer } from '#scene/world';
import { Play } from '#core/play/playTypes';
import { HIT_BY_PLAYER } from '#battle/events';
import { UNITS_CHANGED } from '#scene/events';

const MOST_PLAYERS = 4;
const ROW_HEIGHT = 108;
const REFRESH_MS = 1000;
const SLIDE_MS = 250;

/** Other players near the hero, and whether he strikes back by himself. */
export class MainOtherListView extends View('MainOtherListSkin') {
  private unfolded = false;

  override onCreate(): void {
    const { width, height } = this.maskGrp;
    this.maskGrp.mask = { x: 0, y: 0, width, height };
  }
  override onOpen(): void {
    this.checkAuto.selected = false;
    this.btnSetting.clk(this.playSettingAni, this);
    this.lstOther.on(ROW_SELECTED, this.attack, this);
    observer.on(HIT_BY_PLAYER, this.onAtkMe, this);
    observer.on(UNITS_CHANGED, this.refresh, this);
    loopMgr.loop(this.refresh, this, REFRESH_MS, true);
    this.unfolded = false;
    // Starts folded, one full width to the left, to match `unfolded`.
    this.checkGrp.x = -this.checkGrp.width;
  }
  override destroy(): void {
    Tween.removeTweens(this.checkGrp);
  }

  /** Players below the level for fights can't be attacked, and so aren't listed. */
  private refresh(): void {
    // Without a configured level this is 0, and everybody is listed.
    const needed = Number(config.menu?.get(Module.challenge)?.openParam?.[0]?.value ?? 0);
    const rows = map.units.getPlayerInfos(UnitKind.players, true).filter(({ onlyId }: PlayerRow) => {
      // A player whose details aren't known counts as level 0, so he is left out as soon as a
      // level is needed.
      const level = map.units.getRoleInfo(onlyId)?.basicInfo.level ?? 0;
      return level >= needed;
    });
    const shown = rows.slice(0, MOST_PLAYERS);
    this.lstOther.setDataArr(shown);
    this.imgBg.visible = shown.length > 0;
    // Three rows give 3 * 108 + 12 = 336.
    this.imgBg.height = shown.length * ROW_HEIGHT + 12;
  }

  private attack({ data }: { data?: PlayerRow }): void {
    if (data) map.touch.touchUnitId = data.onlyId;
  }

  private playSettingAni(): void {
    const { checkGrp } = this;
    this.unfolded = !this.unfolded;
    // A tap during the slide turns it round from where the group is now.
    Tween.removeTweens(checkGrp);
    Tween.get(checkGrp).to({ x: this.unfolded ? 0 : -checkGrp.width }, SLIDE_MS);
  }

  private onAtkMe(attacker: number): void {
    // Strikes back only in the main city and while the hero stands still, so a hit doesn't
    // interrupt his walk.
    if (!this.checkAuto.selected || userModel.playsType !== Play.city || myPlayer?.isMove) return;
    // The attacker may have left the map by now; then the present target stays.
    if (map.units.getRole(attacker)) map.touch.touchUnitId = attacker;
  }
}
