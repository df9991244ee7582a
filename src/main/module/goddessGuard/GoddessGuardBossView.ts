/*
 * Shows the boss's hit points and the damage that the players have dealt to it, all read from
 * `goddessGuardModel`. The player's own damage and the ranking are drawn on opening and again at
 * their events. The ranking starts hidden and is opened and closed with a button.
 */
import { fill, lanTxt, StringUtil } from '#pub';
import type { GuardHurt } from '#protocol/goddessGuard';
import { FightDisplay } from '#battle/display/FightDisplay';
import { fitText } from '#common/controls/texts/fitText';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { map } from '#scene/world';
import { HURTS_CHANGED, OWN_HURT_CHANGED } from './events.ts';
import { goddessGuardModel } from './GoddessGuardModel.ts';

/** The boss's hit points are shown as this many bars, one over the other. */
const HP_BARS = 5;
const RANKING_LINES = 5;
const NAME_SIZES = [16, 14, 12];

export class GoddessGuardHurtRender extends Row('GoddessGuardHurtRenderSkin')<GuardHurt> {
  protected override dataChanged(): void {
    fitText(this.lblName, this.data.name, this.lblName.width, NAME_SIZES);
    this.lblValue.text = StringUtil.getDigitString(this.data.hurt);
  }
}

/** The boss's hit points, and the damage ranking of the players. */
export class GoddessGuardBossView extends View('GoddessGuardBossSkin', FightDisplay) {
  override onOpen(): void {
    this.hurtGroup.visible = false;
    this.btnHurt.clk(this.toggleHurts, this);
    goddessGuardModel.on(OWN_HURT_CHANGED, this.showOwnHurt, this);
    goddessGuardModel.on(HURTS_CHANGED, this.showHurts, this);
    this.showOwnHurt();
    this.showHurts();
    this.showBoss();
  }

  private toggleHurts(): void {
    // The visibility has to change first, because `showHurts` does nothing while the group is
    // hidden; this way an opened list is filled at once.
    this.hurtGroup.visible = !this.hurtGroup.visible;
    this.showHurts();
  }
  private showOwnHurt(): void {
    this.txtMyHurt.textFlow = fill(lanTxt.k_541, StringUtil.getDigitString(goddessGuardModel.myHurt));
  }
  private showHurts(): void {
    if (!this.hurtGroup.visible) return;
    // Entries without a player id are dropped before the cut, so they do not use up any of the
    // five lines.
    this.hurtList.setDataArr(
      goddessGuardModel.hurtList.filter(({ playerId }) => playerId > 0).slice(0, RANKING_LINES),
    );
  }

  private showBoss(): void {
    const { bossId, monsterId, bossMaxHp, bossCurrHp } = goddessGuardModel;
    // A boss that is on the map feeds the bar itself; otherwise the numbers of message 4807 are
    // used, and without either the bar is hidden.
    const unit = bossId > 0 ? map.units.getRole(bossId) : null;
    const isKnown = !!unit || (monsterId > 0 && bossMaxHp > 0);
    this.bossBar.visible = isKnown;
    if (unit) this.bossBar.follow(unit, HP_BARS);
    else if (isKnown)
      this.bossBar.setData({
        onlyId: bossId,
        id: monsterId,
        maxHp: bossMaxHp,
        hp: bossCurrHp,
        count: HP_BARS,
      });
  }
}
