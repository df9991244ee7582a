import { Module } from '#core/jumps/modules';
import type { Kind } from '#engine';
import { powerText } from '#core/player/powerText';
import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    CombatModuleView: Kind<CombatModuleView, 'bindModuleId' | 'isShowDatail'>;
  }
}

/** Posted when the detail button is tapped. The screen around the widget then shows the details. */
export const COMBAT_DETAIL = 396;

/** Combat power on a screen, with a button that shows its sources. */
export class CombatModuleView extends View('CombatModuleSkin') {
  /** Modules whose details have a popup of their own. */
  readonly _showPropIds: readonly number[] = [
    Module.constellation,
    Module.saintCloth,
    Module.soul,
    Module.thunderEnergy,
  ];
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

  /** Whether the button for the details shows. Layouts can set it as a text: "false". */
  get isShowDatail(): boolean {
    return this.details;
  }
  set isShowDatail(v: boolean | string) {
    if (v === '') return;
    this.details = v !== false && v !== 'false';
    // The button is removed rather than hidden, so that the number is centred.
    if (this.details) this.boxCont.addChild(this.btnDetail);
    else this.btnDetail.removeSelf();
  }

  private showDetailView(): void {
    const { bindModuleId } = this;
    if (this._showPropIds.includes(bindModuleId)) openNamed('StarPropInfoView', { params: [bindModuleId] });
    else this.post(COMBAT_DETAIL);
  }
  private showRoleAllFight(): void {
    if (this.bindModuleId === Module.role) openNamed('RoleAllFightView');
  }
}
