import { observer } from '#pub';
import { Component } from '#core/views/Component';
import { PLAY_CHANGED } from '#core/events';
import { userModel } from '#core/player/UserModel';

/** The quest, its end, and displays that come and go: each may push the rows of tips. */
const MOVERS = [455, 117, 873, 538, 116, 929, PLAY_CHANGED];
const PLAYS = [2, 3];

/** A row of tips over the field. It is seen in the idle stage and in the main city, while no module is open. */
export class TipRow extends Component {
  override anima = 0;

  /** Whether the main screen is in front. */
  protected get allowed(): boolean {
    return true;
  }
  /** From the foot of the stage. */
  protected get distance(): number {
    return 0;
  }

  protected follow(events: readonly number[]): void {
    for (const event of [...MOVERS, ...events]) observer.on(event, this.changePosByTask, this);
    this.changePosByTask();
  }

  changePosByTask(): void {
    this.visible = this.allowed && PLAYS.includes(userModel.playsType);
    this.horizontalCenter = 0;
    this.bottom = this.distance;
  }
}
