/*
 * Announces a death when both names can be found, then fades out and hides until the next one. It
 * takes no touches.
 */
import { Tween } from '#engine';
import { observer } from '#pub';
import { View } from '#core/views/View';
import { FALLEN } from '#scene/events';
import { Player } from '#scene/unit/Player';
import { map } from '#scene/world';

const [STAYS, FADES] = [2500, 800];

/**
 * Empty for a monster or a unit no longer on the map, which makes `onDie` skip the death.
 */
function playerName(id: number): string {
  const unit = map.units.getRole(id);
  return unit instanceof Player ? unit.roleInfo.name : '';
}

/** Tells for a moment which player has killed which; the hero's own death has its panel. */
export class DieInfoContent extends View('DieInfoSkin') {
  override onOpen(): void {
    this.visible = this.touchEnabled = this.touchChildren = false;
    observer.on(FALLEN, this.onDie, this);
  }

  private onDie(deadId: number, killerId: number): void {
    const [dead, killer] = [playerName(deadId), playerName(killerId)];
    if (!dead || !killer || map.units.getRole(deadId)?.isMain) return;
    this.txtKill.text = killer;
    this.txtBKill.text = dead;
    this.visible = true;
    this.alpha = 1;
    // A kill during the fade starts the wait anew; the old tween would otherwise hide the new
    // names too early.
    Tween.removeTweens(this);
    Tween.get<DieInfoContent>(this).wait(STAYS).to({ alpha: 0 }, FADES).set({ visible: false });
  }
}
