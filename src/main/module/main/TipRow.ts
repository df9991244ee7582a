import { observer } from '#pub';
import { Component } from '#core/views/Component';
import { PLAY_CHANGED, QUEST_CHANGED } from '#core/events';
import { userModel } from '#core/player/UserModel';
import { IdleTypes } from '#core/play/playTypes';
import { ABYSS_ENTERED } from '#module/abyssBoss/events';
import { QUESTS_ENDED } from '#module/quest/events';
import { TEAM_FIGHT } from '#module/team/events';
import { CITY_LAYOUT_CHANGED, TIP_ROWS_MOVED } from './events.ts';

/** The quest, its end, and displays that come and go: each may push the rows of tips. */
const MOVERS = [
  TIP_ROWS_MOVED,
  QUESTS_ENDED,
  TEAM_FIGHT,
  ABYSS_ENTERED,
  QUEST_CHANGED,
  CITY_LAYOUT_CHANGED,
  PLAY_CHANGED,
];

/** A row of tips over the field. It is seen in the idle stage and in the main city, while no module is open. */
export class TipRow extends Component {
  override anima = 0;

  /** Whether the main screen is in front. */
  protected get allowed(): boolean {
    return true;
  }
  /** How far above the foot of the stage the tips stand. */
  protected get distance(): number {
    return 0;
  }

  protected follow(events: readonly number[]): void {
    for (const event of [...MOVERS, ...events]) observer.on(event, this.changePosByTask, this);
    this.changePosByTask();
  }

  changePosByTask(): void {
    this.visible = this.allowed && IdleTypes.includes(userModel.playsType);
    this.horizontalCenter = 0;
    this.bottom = this.distance;
  }
}
