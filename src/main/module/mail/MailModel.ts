import { observer } from '#pub';
import type { MailInfo } from '#protocol/mail';
import type { Msg } from '#protocol/wire';
import { activityModel } from '#activity/ActivityModel';
import { BaseModel } from '#core/BaseModel';
import { ComUtil } from '#core/util/ComUtil';
import { config } from '#core/tables/config';
import { redMgr } from '#core/red/RedMgr';
import type { Row } from '#core/tables/Table';

export interface MailRow extends Row {
  readonly title: string;
  /** With placeholders {0}, {1} ... for the values of each mail. */
  readonly text: string;
  /** While this activity is running, the mail stands first and can't be deleted. */
  readonly activityId?: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    mail: MailRow;
  }
}

const MAILS_ARRIVED = 145;
const MAILS_CHANGED = 146;
const MAIL_CLAIMED = 147;
export const mailEvents = [MAILS_ARRIVED, MAILS_CHANGED, MAIL_CLAIMED];

/** The red key for unread mails and unclaimed attachments together. */
export const MAIL_RED = 1145;
const UNREAD_RED = 1146;
export const MAIL_GIFT_RED = 1147;

export const hasGift = ({ isGet, fj }: MailInfo): boolean => !isGet && !!fj?.length;

/** The player's mails. */
export class MailModel extends BaseModel {
  /** Whether a mail of a running activity has arrived that the player hasn't seen in the list yet. */
  isActShow = false;
  private mails: MailInfo[] | null = null;

  override bindRedCheck(): void {
    redMgr.bindCheck(MAIL_RED, [UNREAD_RED, MAIL_GIFT_RED]);
    redMgr.bindCheck(UNREAD_RED, mailEvents, () => this.mails?.some(({ readType }) => !readType));
    redMgr.bindCheck(MAIL_GIFT_RED, mailEvents, () => this.mails?.some(hasGift));
  }

  /** The newest first; `null` until the server has sent them. */
  getMailArr(): readonly MailInfo[] | null {
    return this.mails;
  }
  getMail(mailId: number): MailInfo | undefined {
    return this.mails?.find(({ id }) => id === mailId);
  }
  /** The rows of the mails that belong to running activities. */
  getSpecialByAct(): readonly number[] {
    return config.mail.list
      .filter(({ activityId }) => activityId && activityModel.getActivityData(activityId)?.visible)
      .map(({ id }) => id);
  }
  isSpecial({ configId }: MailInfo): boolean {
    return this.getSpecialByAct().includes(configId);
  }
  titleOf({ configId, title }: MailInfo): string {
    return config.mail.get(configId)?.title ?? title;
  }

  n_1903({ mails }: Msg<1903>): void {
    const isFirst = !this.mails;
    this.mails = mails ?? [];
    if (isFirst) this.isActShow = this.mails.some((mail) => !mail.readType && this.isSpecial(mail));
    observer.post(MAILS_ARRIVED);
  }
  n_1905({ mails }: Msg<1905>): void {
    const claimed = (mails ?? []).map((mail) => this.update(mail));
    observer.post(claimed.includes(true) ? MAIL_CLAIMED : MAILS_CHANGED);
  }
  n_1910({ ids }: Msg<1910>): void {
    this.mails = (this.mails ?? []).filter(({ id }) => !ids.includes(id));
    observer.post(MAILS_CHANGED);
  }

  /**
   * Returns true if the mail's attachments were just claimed. A known mail keeps its record, because open views hold
   * it.
   */
  private update(mail: MailInfo): boolean {
    const known = this.getMail(mail.id);
    if (known) {
      const claimed = mail.isGet !== known.isGet;
      Object.assign(known, mail);
      return claimed;
    }
    (this.mails ??= []).unshift(mail);
    this.isActShow ||= this.isSpecial(mail);
    return false;
  }

  /** Whether the bag has room for the unclaimed attachments. */
  checkBagEnough(mails: MailInfo | readonly MailInfo[], show = false): boolean {
    const gifts = [mails].flat().filter(hasGift);
    return ComUtil.hasRoomFor(
      gifts.flatMap(({ fj }) => fj!),
      show,
    );
  }
}

export const mailModel = new MailModel();
