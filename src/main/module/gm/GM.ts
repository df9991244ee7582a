import { Ev } from '#engine';
import { app, observer } from '#pub';
import { INTERFACE_HIDDEN, MAIN_VIEW_READY } from '#core/events';
import { openNamed } from '#core/views/openNamed';
import { LAYER } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { answerScene } from '#scene/asks';

const ABOVE_BOTTOM = 100;

export class GmLabelView extends View('GMLabelSkin') {}

/** The button that opens the testers' tools, and what testers have switched on until the game ends. */
export class GM {
  static gmBtn: GmLabelView | null = null;
  /** Monsters show their hit points in numbers. */
  static isShowMonsterHp = false;
  /** The damage meter is open. */
  static open_dps = false;
  static gmSkillId = 0;

  /** Only has an effect where the host page allows the tools. */
  static init(): void {
    if (!js_gameVars.openGm || this.gmBtn) return;
    const label = (this.gmBtn = new GmLabelView());
    const place = (): void => void (label.y = app.stageHeight - ABOVE_BOTTOM);
    place();
    app.stage.addChild(label);
    app.stage.on(Ev.RESIZE, place);
    label.on(Ev.TAP, () => openNamed('GMView', { closeOnClick: true }, LAYER.popup));
    observer.on(INTERFACE_HIDDEN, () => label.removeSelf());
  }
}

answerScene({ showsMonsterHp: () => GM.isShowMonsterHp });
observer.on(MAIN_VIEW_READY, () => GM.init());
