import { type PartsOf, Tween, UIComponent } from '#engine';
import { loopMgr, objPool, observer } from '#pub';
import { VIEW_OPENED } from '#core/events';
import { Component } from '#core/views/Component';
import type { PropVo } from '#core/player/PropUtil';
import { isVisible, placeOver } from '../attributes/CombatChangeView.ts';

const ROW = { width: 230, height: 32 };
/** More rows than this stand in two columns. */
const ONE_COLUMN = 6;
const MAX_ROWS = 12;
/** Room for the combat power that rolls below. */
const COMBAT_HEIGHT = 92;
/** Distance from the lower edge of the screen while the result of a won fight is open. */
const BELOW_RESULT = 16;
const ROW_DELAY = 50;
const APPEAR_MS = 200;
const STAY_MS = 1500;
const LEAVE_MS = 260;
const RISE = 40;

export interface PropTip extends PartsOf<'PropTipSkin'> {}
export class PropTip extends UIComponent {
  constructor() {
    super();
    this.skinName = 'PropTipSkin';
    this.setAnchor(ROW.width / 2, ROW.height / 2);
  }
  show({ name, valueStr }: PropVo): void {
    this.lblName.text = name;
    this.lblValue.text = `+${valueStr}`;
  }
}

/**
 * Lists the attributes that have risen, above the rolling combat power. If the player goes on upgrading, rows that
 * are still there show the new values.
 */
export class PropsTipsView extends Component {
  override anima = 0;
  private readonly rows = new Map<number, PropTip>();
  private leaving = false;

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
  }

  override onOpen(props: readonly PropVo[] = []): void {
    // Rows that are on their way out make room at once.
    if (this.leaving) this.clear();
    let beat = 0;
    for (const prop of props.slice(0, MAX_ROWS)) {
      const known = this.rows.get(prop.id);
      const row = known ?? objPool.pop(PropTip);
      row.show(prop);
      if (known) pulse(row);
      else if (this.rows.size < MAX_ROWS) this.add(prop.id, row, ROW_DELAY * beat++);
    }
    this.arrange();
    observer.on(VIEW_OPENED, this.choosePlace, this);
    loopMgr.once(this.leave, this, STAY_MS + ROW_DELAY * beat);
  }

  private add(id: number, row: PropTip, delay: number): void {
    this.rows.set(id, this.addChild(row));
    row.alpha = 0;
    row.scale = 0.6;
    Tween.get(row)
      .wait(delay)
      .to({ alpha: 1 }, APPEAR_MS / 2);
    Tween.get(row).wait(delay).to({ scale: 1 }, APPEAR_MS, 'backOut');
  }

  private arrange(): void {
    const columns = this.rows.size > ONE_COLUMN ? 2 : 1;
    const lines = Math.ceil(this.rows.size / columns);
    this.width = columns * ROW.width;
    this.height = lines * ROW.height;
    this.choosePlace();
    let i = 0;
    for (const row of this.rows.values()) {
      row.x = (Math.floor(i / lines) + 0.5) * ROW.width;
      row.y = ((i++ % lines) + 0.5) * ROW.height;
    }
  }

  /**
   * Puts the list above the combat power. It would cover the rewards and the button of a won fight there, so then it
   * stands below them.
   */
  private choosePlace(): void {
    this.horizontalCenter = 0;
    this.bottom = isVisible('BattleWinView') ? BELOW_RESULT : placeOver() + COMBAT_HEIGHT;
  }

  private leave(): void {
    this.leaving = true;
    let delay = 0;
    for (const row of this.rows.values()) {
      Tween.removeTweens(row);
      row.scale = 1;
      Tween.get<PropTip>(row)
        .wait(delay)
        .to({ alpha: 0, y: row.y - RISE }, LEAVE_MS, 'quadIn');
      delay += ROW_DELAY / 2;
    }
    Tween.get(this as object)
      .wait(delay + LEAVE_MS)
      .call(() => this.close());
  }

  private clear(): void {
    this.leaving = false;
    for (const row of this.rows.values()) {
      Tween.removeTweens(row);
      row.removeSelf();
      objPool.push(row);
    }
    this.rows.clear();
  }
  override destroy(): void {
    this.clear();
  }
}

function pulse(row: PropTip): void {
  Tween.removeTweens(row);
  row.alpha = 1;
  row.scale = 1.25;
  Tween.get<PropTip>(row).to({ scale: 1 }, APPEAR_MS, 'quadOut');
}
