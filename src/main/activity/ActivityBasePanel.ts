import { lanTxt } from '#pub';
import { Component } from '#core/views/Component';
import { keepFirstRequests } from '#core/views/firstRequests';
import type { DataActivity } from './records/DataActivity.ts';

/** What a hall needs of a panel. It sets the height, and gives the activity right after the panel has opened. */
export interface ActivityPanel extends Component {
  setData(activity: DataActivity | undefined, extra?: unknown): void;
  /** In place of `close`, when the panel is no longer shown. */
  dispose?(): void;
}
export type ActivityPanelClass = new () => ActivityPanel;

/** What a claim button says, by the state of its row. */
export const stateLabels = (): readonly string[] => [lanTxt.k_198, lanTxt.k_197, lanTxt.k_196];

/** The base of what a hall shows for an activity: `class MyView extends View('MySkin', ActivityBasePanel)`. */
export class ActivityBasePanel<A extends DataActivity = DataActivity> extends Component {
  /** From the first `setData` until the panel leaves the stage. */
  activity: A | undefined;

  get stateLabelArr(): readonly string[] {
    return stateLabels();
  }

  /** `extra` is what the hall was opened with, and comes only once. */
  setData(activity: A | undefined, extra?: unknown): void {
    if (!activity) return;
    // The server may have given it other rows.
    const isNew = activity.id !== this.activity?.id || activity.children !== this.activity.children;
    this.activity = activity;
    if (isNew) keepFirstRequests(this, () => this.begin(activity, extra));
    this.draw(activity);
  }

  /** The panel has opened and has its activity: the time for first requests and selections. */
  protected begin(_activity: A, _extra?: unknown): void {}
  /** After that, and after each change of the activity. */
  protected draw(_activity: A): void {}

  dispose(): void {
    if (this.stage) this.close();
  }

  protected override onRemoved(): void {
    super.onRemoved();
    this.activity = undefined;
  }
}
