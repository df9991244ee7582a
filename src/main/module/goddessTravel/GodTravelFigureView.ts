import type { ComponentProps, KindOf } from '#engine';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { goddessModel } from '#module/goddess/GoddessModel';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { goddessTravelModel } from './GoddessTravelModel.ts';

declare module '#engine' {
  interface Kinds {
    GodTravelFigureView: KindOf<GodTravelFigureView, ComponentProps>;
  }
}

/** The figure's scale, which leaves room for the title above it. */
const SCALE = 0.45;

/** A goddess with the title of her exploration level over her head. */
export class GodTravelFigureView extends View('GodSkin') {
  private shownId = 0;

  /** Shows a goddess, or nobody for the id 0. Without `withTitle`, her level and title are hidden. */
  show(goddessId: number, withTitle = true): void {
    const goddess = config.goddess.get(goddessId);
    this.visible = !!goddess;
    if (!goddess) return this.clear();
    const { level } = goddessTravelModel.explorerOf(goddessId);
    this.imgTitle.source = goddessTravelModel.levelOf(goddessId)?.titlePicture ?? null;
    this.group.visible = this.imgTitle.visible = withTitle;
    this.lblLvl.text = level;
    if (goddessId === this.shownId) return;
    this.shownId = goddessId;
    const bodyResId = goddessModel.getGodShowRes(goddess, goddessModel.getGoddessByID(goddessId));
    uiAvatarMgr.show({ bodyResId }, this.grpMC, false, 0, SCALE);
  }
  private clear(): void {
    uiAvatarMgr.rmv(this.grpMC);
    this.shownId = 0;
  }
  override destroy(): void {
    this.clear();
  }
}
