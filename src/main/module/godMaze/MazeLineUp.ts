import { lanTxt, netSender, observer } from '#pub';
import { activityModel } from '#activity/ActivityModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { settingModel } from '#module/setting/SettingModel';
import { GOD_MAZE_TEAM_CHANGED } from './events.ts';
import { GODDESS_MAZE, TEAM_PLACES, TEAMS } from './tables.ts';

const PLACES = TEAM_PLACES * TEAMS;

/** The line-up that the player arranges. The server knows nothing of it until he saves it. */
export class MazeLineUp {
  /** Goddesses by place; 0 for a free one. */
  gods: number[] = [];
  /** The line-up that was sent, until the server has confirmed it. */
  private sent: readonly number[] | undefined;
  private isConfirmed = false;

  /** `saved` gives the line-up that the server has. */
  constructor(private readonly saved: () => readonly number[]) {}

  get isChanged(): boolean {
    return this.gods.some((id, i) => id !== (this.saved()[i] ?? 0));
  }
  /** The saved goddesses of a team, without free places. */
  savedTeam(team: number): number[] {
    const first = team * TEAM_PLACES;
    return this.saved()
      .slice(first, first + TEAM_PLACES)
      .filter(Boolean);
  }

  /** Operation 1 puts the goddess on the place, 0 takes her from it. */
  operate(onlyId: number, operation: 0 | 1, position: number): void {
    if (position < 0 || position >= PLACES || (!operation && this.gods[position] !== onlyId)) return;
    this.gods = this.gods.map((id, i) => {
      if (i === position) return operation ? onlyId : 0;
      return id === onlyId ? 0 : id;
    });
    observer.post(GOD_MAZE_TEAM_CHANGED);
  }
  /** Drops all unsaved changes. */
  reset(): void {
    const saved = this.saved();
    this.gods = Array.from({ length: PLACES }, (_, i) => saved[i] ?? 0);
    this.sent = undefined;
    observer.post(GOD_MAZE_TEAM_CHANGED);
  }

  /** Sends the line-up. Once in each run of the activity, the player is asked to confirm it first. */
  async save(): Promise<void> {
    if (!this.isConfirmed) {
      this.isConfirmed = true;
      const activity = activityModel.getDataByType(GODDESS_MAZE);
      if (activity && settingModel.getMazeTm() < activity.startTime) {
        settingModel.keepMazeTm(svrTmModel.serverTime);
        if (!(await ui.ask(lanTxt.k_2960))) return;
      }
    }
    this.sent = this.gods;
    netSender.c_11051(this.gods);
  }
  /** The server has confirmed the line-up. Changes that the player has made since sending it stay. */
  confirmed(): void {
    const isEditedSince = !!this.sent && this.gods !== this.sent;
    if (!isEditedSince) return this.reset();
    this.sent = undefined;
    observer.post(GOD_MAZE_TEAM_CHANGED);
  }
}
