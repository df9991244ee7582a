import { lanTxt } from '#pub';
import { Component } from '#core/views/Component';
import { keepFirstRequests } from '#core/views/firstRequests';
import type { DataActivity } from './records/DataActivity.ts';

/** A hall sets the height of its panel, and calls `setData` right after the panel has opened. */
export interface ActivityPanel extends Component {
  setData(activity: DataActivity | undefined, extra?: unknown): void;
  /** If defined, the hall calls this instead of `close` when it shows another panel. */
  dispose?(): void;
}
export type ActivityPanelClass = new () => ActivityPanel;

/** The label of a claim button, by the state of its row. */
export const stateLabels = (): readonly string[] => [lanTxt.k_198, lanTxt.k_197, lanTxt.k_196];

/** The base of a hall's panels: `class MyView extends View('MySkin', ActivityBasePanel)`. */
export class ActivityBasePanel<A extends DataActivity = DataActivity> extends Component {
  /** From the first `setData` until the panel leaves the stage. */
  activity: A | undefined;

  get stateLabelArr(): readonly string[] {
    return stateLabels();
  }

  /** `extra` is the parameter with which the hall was opened. Only the first panel gets it. */
  setData(activity: A | undefined, extra?: unknown): void {
    if (!activity) return;
    // When the server sends other rows, the activity has a new record.
    const isNew = activity.id !== this.activity?.id || activity.children !== this.activity.children;
    this.activity = activity;
    if (isNew) keepFirstRequests(this, () => this.begin(activity, extra));
    this.draw(activity);
  }

  /** Runs once the panel has its activity: the place for first requests and selections. */
  protected begin(_activity: A, _extra?: unknown): void {}
  /** Runs after `begin`, and after each change of the activity. */
  protected draw(_activity: A): void {}

  dispose(): void {
    if (this.stage) this.close();
  }

  protected override onRemoved(): void {
    super.onRemoved();
    this.activity = undefined;
  }
}
