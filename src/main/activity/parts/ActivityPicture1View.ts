/*
 * Shows an activity's description and a link button, and registers itself as the panel for
 * `OfferLadderDouble` when the module loads.
 */
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { ActivityBasePanel } from '../ActivityBasePanel.ts';
import { ActivityChecker } from '../ActivityChecker.ts';
import type { DataActivity } from '../records/DataActivity.ts';

/** Advertises a play, with a button that leads there. */
export class ActivityPicture1View extends View('ActivityPicture1Skin', ActivityBasePanel) {
  override onOpen(): void {
    // The link is read at the tap, so it follows the activity that the panel shows by then.
    this.btnLink.clk(() => linkModel.doLinkTo(this.activity?.linkId ?? 0), this);
  }

  protected override draw(activity: DataActivity): void {
    this.desView.setData(activity);
    this.btnLink.visible = !!linkModel.getEntry(activity.linkId);
  }
}

ActivityChecker.addKind('OfferLadderDouble', { panel: ActivityPicture1View });
