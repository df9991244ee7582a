import { costs, type CostSource } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { MailInfo } from '#protocol/mail';
import { MailNotice, sampleMails } from '../content/mail.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { escapeMarkup } from '../../src/pub/text/escape.ts';
import { clock, SECOND } from '../world/clock.ts';
import { award, bonusOf, type Goods } from './bag.ts';
import { refuse } from './chat.ts';

const FIRST_MAILS = { new: 1, stocked: 5, late: Infinity };

const boxOf = (player: Player): { mails: MailInfo[]; lastId: number } =>
  player.part('mail', () => {
    const mails = sampleMails(clock.now).slice(0, FIRST_MAILS[player.profile]);
    return { mails, lastId: mails.length };
  });
const sendAll = (player: Player): void => player.send(1903, { mails: boxOf(player).mails });

/**
 * A new mail: either a row of `mail` with the values for its placeholders, or a title and a message. The message is
 * plain text: players' names in it show as typed.
 */
type Letter = Partial<Pick<MailInfo, 'configId' | 'replace' | 'title' | 'message'>> & { rewards?: Goods };

/** Sends a mail; all features use it. */
export function postMail(player: Player, { rewards, message = '', ...letter }: Letter): void {
  const box = boxOf(player);
  const gifts = bonusOf(rewards);
  const blank = { configId: 0, title: '', replace: [], readType: 0, isGet: 0 };
  const mail = {
    ...blank,
    ...letter,
    message: escapeMarkup(message),
    id: ++box.lastId,
    time: clock.now,
    fj: gifts.length ? gifts : null,
  };
  box.mails.unshift(mail);
  player.send(1905, { mails: [mail] });
}

/** Mails rewards that the player hasn't claimed, if there are any. */
export function mailUnclaimed(
  player: Player,
  title: string,
  rewards: readonly CostSource[],
  message = '这是您尚未领取的奖励，请查收。',
): void {
  const goods = rewards.flatMap((reward) => costs<Pair>(reward));
  if (goods.length) postMail(player, { title, message, rewards: goods });
}

/** Tells the player why he no longer has a look and its attributes: it may have ended while he was away. */
export const mailEndOfLook = (player: Player, kind: string, name: string): void =>
  postMail(player, { title: `${kind}到期`, message: `您的${kind}“${name}”已到期。` });

/** The last moment for a claim of what is forgotten at midnight. */
export const endOfDay = (): number => clock.midnight(1) - SECOND;

interface Leftovers {
  readonly title: string;
  /** The last moment for a claim; by default `endOfDay`. */
  readonly end?: number;
  /** Removes the rewards that are unclaimed at the end, and returns them. */
  take(): readonly CostSource[];
}
/** Mails the unclaimed rewards of something when its time ends. */
export function mailLeftovers(player: Player, { title, end = endOfDay(), take }: Leftovers): void {
  clock.at(end, () => mailUnclaimed(player, title, take()));
}

const isUnclaimed = ({ isGet, fj }: MailInfo): boolean => !isGet && !!fj;

/** Changes the attachments of those unclaimed mails that hold one of these items. */
export function changeAttachments(
  player: Player,
  itemIds: readonly number[],
  change: (goods: readonly Pair[]) => Goods,
): void {
  const mails = boxOf(player).mails.filter(
    (mail) => isUnclaimed(mail) && mail.fj!.some(({ id }) => itemIds.includes(id)),
  );
  for (const mail of mails)
    mail.fj = bonusOf(change(mail.fj!.map(({ id, count }) => ({ key: id, value: Number(count) }))));
  if (mails.length) player.send(1905, { mails });
}

function claim(player: Player, mails: readonly MailInfo[]): void {
  const waiting = mails.filter(isUnclaimed);
  if (!waiting.length) return refuse(player, MailNotice.nothingToClaim);
  for (const mail of waiting) mail.isGet = mail.readType = 1;
  award(
    player,
    waiting.flatMap(({ fj }) => fj!),
  );
  player.send(1905, { mails: waiting });
}

export const entered: ServerModule['entered'] = sendAll;

export const answers: ServerModule['answers'] = {
  c_1902: sendAll,
  c_1904(player, id) {
    const mails = boxOf(player).mails.filter((mail) => mail.id === id);
    for (const mail of mails) mail.readType = 1;
    player.send(1905, { mails });
  },
  c_1906: (player, id) =>
    claim(
      player,
      boxOf(player).mails.filter((mail) => mail.id === id),
    ),
  c_1908: (player) => claim(player, boxOf(player).mails),
  c_1911(player, wanted) {
    const box = boxOf(player);
    const gone = box.mails.filter(({ id, isGet, fj }) => wanted.includes(id) && (isGet || !fj));
    if (!gone.length) return refuse(player, MailNotice.nothingToDelete);
    box.mails = box.mails.filter((mail) => !gone.includes(mail));
    player.send(1910, { ids: gone.map(({ id }) => id) });
  },
};
