/*
 * Keeps a running count of the damage per goddess while a fight plays. `draw` takes the fighters
 * from the model and fills the heads; after that, each `DAMAGE_DEALT` event goes through `struck`,
 * which updates only the heads concerned and the sum. A fighter's index in `fighters` is also its
 * row in `lstHead`, so both must keep the same order.
 */
import { observer, StringUtil } from '#pub';
import { FightDisplay } from '#battle/display/FightDisplay';
import { DAMAGE_DEALT } from '#battle/events';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { RoleInfo } from '#scene/unit/RoleInfo';
import { GOD_MAZE_FIGHTERS } from './events.ts';
import { GodMazeFightBuffView } from './GodMazeFightBuffView.ts';
import { godMazeModel, type MazeFighter } from './GodMazeModel.ts';

/** Shows during a fight in the maze how much damage each goddess has dealt. */
export class GodMazeFightView extends View('GodMazeFightSkin', FightDisplay) {
  private fighters: readonly MazeFighter[] = [];

  override onOpen(): void {
    this.btnBuff.clk(() => ui.popup(GodMazeFightBuffView), this);
    observer.on(DAMAGE_DEALT, this.struck, this);
    // The fight's view opens before the teams arrive.
    observer.on(GOD_MAZE_FIGHTERS, this.draw, this);
    this.draw();
  }
  private draw(): void {
    this.fighters = godMazeModel.fighters;
    this.lstHead.setDataArr(this.fighters);
    this.showSum();
  }

  /**
   * Caster and target are looked up separately, since either may be a goddess of the player. Roles
   * that aren't among `fighters` give -1 and are passed over.
   */
  private struck(caster: RoleInfo | null, target: RoleInfo, damage: number): void {
    const own = this.placeOf(caster);
    if (own >= 0) {
      this.fighters[own]!.hurt += damage;
      // The head reads `hurt` from its row's data, so the damage has to be added first.
      this.headAt(own)?.showHurt();
      this.showSum();
    }
    const hit = this.placeOf(target);
    // Looks at what the hit leaves: 500 hit points minus 500 damage is 0 and marks her as fallen,
    // minus 499 doesn't.
    if (hit >= 0 && target.basicInfo.hp - damage <= 0) this.headAt(hit)?.showDied(true);
  }
  private placeOf(role: RoleInfo | null): number {
    return this.fighters.findIndex(({ onlyid }) => onlyid === role?.basicInfo.onlyId);
  }
  private headAt(place: number): GodMazeTeamHeadRender | undefined {
    return this.lstHead.rowAt(place) as GodMazeTeamHeadRender | undefined;
  }
  private showSum(): void {
    this.hurtView.lblHurt.text = StringUtil.getDigitString(
      this.fighters.reduce((sum, { hurt }) => sum + hurt, 0),
    );
  }
}

export class GodMazeTeamHeadRender extends Row('GodMazeTeamHeadRenderSkin')<MazeFighter> {
  protected override dataChanged(): void {
    this.imgIcon.source = config.goddess.get(this.data.cfgId)?.headPortraitRes ?? null;
    // Filling a row clears the mark of a fallen goddess, which `struck` sets again only on a
    // deadly hit.
    this.showDied(false);
    this.showHurt();
  }
  showHurt(): void {
    this.lblHurt.text = StringUtil.getDigitString(this.data.hurt);
  }
  showDied(on: boolean): void {
    this.boxDied.visible = on;
  }
}

/** The damage of all goddesses together. */
export class GodMazeHurtRender extends View('GodMazeHurtRenderSkin') {}
