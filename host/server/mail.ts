import type { MailInfo } from '#protocol/mail';
import { sampleMails } from '../content/mail.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { give } from './bag.ts';

const boxOf = (player: Player): { mails: MailInfo[] } =>
  player.part('mail', () => ({ mails: sampleMails() }));
const sendAll = (player: Player): void => player.send(1903, boxOf(player));

function claim(player: Player, mails: readonly MailInfo[]): void {
  const waiting = mails.filter(({ isGet, fj }) => !isGet && fj);
  for (const mail of waiting) {
    mail.isGet = mail.readType = 1;
    for (const { id, count } of mail.fj!) give(player, id, count);
  }
  if (waiting.length) player.send(1905, { mails: waiting });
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
    box.mails = box.mails.filter((mail) => !gone.includes(mail));
    player.send(1910, { ids: gone.map(({ id }) => id) });
  },
};
