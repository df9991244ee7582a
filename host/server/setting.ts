/*
 * Lets a player rename himself for a price and keep a set of keys switched on, and serves a few
 * small web pages. A rename is checked, then paid for, and only then stored and announced, so a
 * refused name costs nothing. The keys live in one set for each player, which each entry sends
 * whole.
 */
import { noticeOf, SettingNotice } from '../content/setting.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { constant } from '../world/tables.ts';
import { spend } from './bag.ts';
import { refuse } from './chat.ts';
import { isNameTaken, roleOf } from './login.ts';

declare module '../Server.ts' {
  interface News {
    /** The player has another name. */
    renamed(): void;
  }
}

const price = constant(2710);
const MAX_NAME_LENGTH = 12;

const flagsOf = (player: Player) => player.part('flags', () => ({ keys: new Set<string>() })).keys;
const page = (title: string, words: string): string =>
  `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width">` +
  `<title>${title}</title><body style="font:16px/1.7 sans-serif;margin:16px;color:#333"><h2>${title}</h2><p>${words}</p>`;

export const entered: ServerModule['entered'] = (player) => player.send(1032, { keys: [...flagsOf(player)] });

export const answers: ServerModule['answers'] = {
  c_1028(player, name) {
    const role = roleOf(player);
    // An empty name, a taken one and one that is too long get the same notice. The length counts
    // UTF-16 units, so a Chinese character usually counts 1 and many emoji count 2.
    if (!name || name.length > MAX_NAME_LENGTH || isNameTaken(player, name))
      return refuse(player, SettingNotice.taken);
    if (!spend(player, price)) return;
    role.name = name;
    player.send(1030, { name });
    // Players in the same scene see the name over his head.
    player.tell('lookChanged');
    player.tell('renamed');
    // The call that reports refusals also carries this notice of success.
    refuse(player, SettingNotice.renamed, name);
  },
  c_1031(player, key, on) {
    if (on) flagsOf(player).add(key);
    else flagsOf(player).delete(key);
  },
  c_9201: (player) => refuse(player, SettingNotice.thanks),
};

export const services: ServerModule['services'] = {
  'common-services/KeyCache/getNotice.php': ({ query }) => ({
    data: { context: noticeOf(Number(query.get('type'))) },
  }),
  'home/privacy': () =>
    page(
      '隐私政策',
      '我们重视您的个人信息，只收集提供游戏服务所必需的内容。您可以随时查询、更正或删除您的信息。',
    ),
  'home/bookmark': () => page('官方主页', '将本页加入收藏，就能随时找到我们。'),
  'home/social': () => page('晨星女神录', '关注我们的主页，第一时间了解新活动。'),
};
