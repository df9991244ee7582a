import { Ev } from '#engine';
import { app, observer } from '#pub';
import { INTERFACE_HIDDEN, MAIN_VIEW_READY } from '#core/events';
import { LAYER, ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { answerScene } from '#scene/asks';
import { GMView } from './GMView.ts';
import { gmFlags } from './gmFlags.ts';

const ABOVE_BOTTOM = 100;

export class GmLabelView extends View('GMLabelSkin') {}

/** The way to the testers' tools; only where the host page allows them. */
export class GM {
  static gmBtn: GmLabelView | null = null;

  static get isShowMonsterHp(): boolean {
    return gmFlags.isShowMonsterHp;
  }
  static get open_dps(): boolean {
    return gmFlags.open_dps;
  }
  static get gmSkillId(): number {
    return gmFlags.gmSkillId;
  }

  static init(): void {
    if (!js_gameVars.openGm || this.gmBtn) return;
    const label = (this.gmBtn = new GmLabelView());
    const place = (): void => void (label.y = app.stageHeight - ABOVE_BOTTOM);
    place();
    app.stage.addChild(label);
    app.stage.on(Ev.RESIZE, place);
    label.on(Ev.TAP, () => ui.popup(GMView, { closeOnClick: true }, LAYER.popup));
    observer.on(INTERFACE_HIDDEN, () => label.removeSelf());
  }
}

answerScene({ showsMonsterHp: () => gmFlags.isShowMonsterHp });
observer.on(MAIN_VIEW_READY, () => GM.init());
