import type { Kind } from '#engine';
import { powerText } from '#core/player/powerText';
import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    CombatModuleView: Kind<CombatModuleView, 'bindModuleId' | 'isShowDatail'>;
  }
}

/** Posted by the widget when its detail button is tapped: the screen around it shows what it knows. */
export const COMBAT_DETAIL = 396;

const CHARACTER = 1;

/** Combat power on a screen, with a button for what it is made of. */
export class CombatModuleView extends View('CombatModuleSkin') {
  /** Modules whose sums have a popup of their own. */
  readonly _showPropIds: readonly number[] = [151, 152, 29, 1017];
  /** The module whose power this is. */
  bindModuleId = 0;
  private details = true;

  override onOpen(): void {
    this.btnDetail.clk(this.showDetailView, this);
    this.grpFight.clk(this.showRoleAllFight, this);
  }

  setCombat(value: number): void {
    this.fntCombat.text = powerText(value);
  }

  /** Layouts write it as a text, too. */
  get isShowDatail(): boolean {
    return this.details;
  }
  set isShowDatail(v: boolean | string) {
    if (v === '') return;
    this.details = v !== false && v !== 'false';
    // Out of the row, or the number would not stand in the middle.
    if (this.details) this.boxCont.addChild(this.btnDetail);
    else this.btnDetail.removeSelf();
  }

  private showDetailView(): void {
    const { bindModuleId } = this;
    if (this._showPropIds.includes(bindModuleId)) openNamed('StarPropInfoView', { params: [bindModuleId] });
    else this.post(COMBAT_DETAIL);
  }
  private showRoleAllFight(): void {
    if (this.bindModuleId === CHARACTER) openNamed('RoleAllFightView');
  }
}
