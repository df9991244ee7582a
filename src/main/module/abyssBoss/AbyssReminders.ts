import { netSender, observer, sendEach } from '#pub';
import type { AbyssBossInfo, AbyssReminder } from '#protocol/abyssBoss';
import { BUTTONS_CHANGED } from '#core/mainScreen/buttons';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { stageOf } from '#core/player/levelText';
import { ABYSS_BOSS_PROMPT } from './events.ts';
import { BossStatus } from './ids.ts';

const REMIND = 0;

/** What the reminders need to know of the bosses. */
interface Bosses {
  /** The boss whom the player is fighting, 0 for none. */
  readonly foughtId: number;
  getBossInfo(groupId: number): AbyssBossInfo | undefined;
  checkCanBoss(groupId: number): boolean;
}

/** The bosses of whose revival the player wants to know, and the prompt on the main screen that tells him of one. */
export class AbyssReminders {
  /** The boss whom the prompt names, 0 while there is no prompt. */
  promptedId = 0;
  /** By boss: 1 is switched on. */
  private readonly settings = new Map<number, number>();
  private _lastRetinStage = 0;
  /** Bosses whose reminder the player has switched off himself, also before this login. */
  private readonly _gouCancels = new Set<number>();

  constructor(private readonly bosses: Bosses) {}

  take(settings: readonly AbyssReminder[]): void {
    for (const { id, remind } of settings) {
      this.settings.set(id, remind);
      // The server only lists reminders that were set before.
      if (!remind) this._gouCancels.add(id);
    }
  }
  get(groupId: number): AbyssReminder {
    return { id: groupId, remind: this.settings.get(groupId) ?? 0 };
  }
  /** The player's own choice, which a new stage leaves alone. */
  set(groupId: number, isOn: boolean): void {
    if (isOn) this._gouCancels.delete(groupId);
    else this._gouCancels.add(groupId);
    netSender.c_8007(groupId, REMIND, Number(isOn));
  }

  /** A new stage switches on the reminders of the bosses that it opens. */
  changeMaxSetting(groupIds: readonly number[]): void {
    this._lastRetinStage = userModel.reinStage;
    const opened = groupIds.filter((id) => {
      const stage = stageOf(config.portBossReward.get(id)?.limit ?? 0);
      if (this.settings.get(id) === 1 || this._gouCancels.has(id) || stage !== this._lastRetinStage)
        return false;
      return this.bosses.checkCanBoss(id);
    });
    sendEach(opened, (id) => {
      console.info('auto setting ', id);
      netSender.c_8007(id, REMIND, 1);
    });
  }

  /** Tells the player of a boss that has just risen, and takes the prompt away when its boss has died. */
  checkPrompt(risenIds: readonly number[]): void {
    const { bosses, promptedId } = this;
    if (promptedId && bosses.getBossInfo(promptedId)?.status === BossStatus.dead) this.prompt(0);
    const told = risenIds.findLast(
      (id) => this.settings.get(id) === 1 && bosses.checkCanBoss(id) && id !== bosses.foughtId,
    );
    if (told) this.prompt(told);
  }
  /** 0 takes the prompt away. */
  prompt(groupId: number): void {
    if (groupId === this.promptedId) return;
    this.promptedId = groupId;
    if (groupId) observer.post(ABYSS_BOSS_PROMPT);
    observer.post(BUTTONS_CHANGED);
  }
}
