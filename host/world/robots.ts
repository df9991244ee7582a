import { type Guild, idOn, type Person } from './Person.ts';
import { typed } from './typed.ts';

/** A name with markup, which every screen must show as it is typed. */
export const MARKUP_NAME = typed('<b>南瓜');
/** The longest possible name, which must fit on every screen. */
export const LONGEST_NAME = '永夜星河旅者';

/** The names of the robots, from the strongest to the weakest. Women and men take turns. */
const names = `樱花落尽 ${LONGEST_NAME} ${MARKUP_NAME} 剑起苍澜 糖果小妖精 北境狼 月见草 风之旅人 风铃 守夜人
  小满 白夜行者 星野 夜行者 小鹿 铁马冰河 青柠 长安客 琉璃月 Leon
  云中歌 孤舟 绯色蔷薇 烈酒与剑 半夏 无名骑士 浅川 不动如山 柚子茶 追风少年
  雪落无声 老船长 Mia 赤焰 南栀 墨染千秋 喵 破晓之刃 一叶知秋 阿布
  薄荷微凉 荒原猎手 晚晴 逐日 桃夭 咸鱼翻身 初雪 路过的勇者 团子 新来的`.split(/\s+/);

/** For each guild: name, level, and how many servers away it is. */
const guilds = [
  ['云上之庭', 8, 0],
  ['山海', 6, 0],
  [typed('<i>夜航'), 3, 0],
  ['诸神黄昏远征', 7, 1],
  ['北风堡', 5, 2],
  ['拾光小筑', 4, 3],
] as const;
/** The guilds of ten robots in a row, as indexes of `guilds`; a dash for none. The next ten repeat them. */
const MEMBERSHIP = '000314205-';

const FIRST_NUMBER = 800_001;
const GODDESSES = 12;
/** The wings of the strongest robots. Each wing is worn by four robots in a row. */
const WINGS = [106, 105, 104, 103, 102, 101];

export const guildsOn = (home: number): Guild[] =>
  guilds.map(([name, level, away], i) => ({
    id: idOn(home + away, i + 1),
    server: home + away,
    name,
    level,
  }));

/** The robots that one server sees: 35 of its own and 15 of the next three, the strongest first. */
export function robotsOn(home: number, known: readonly Guild[] = guildsOn(home)): Person[] {
  const members = new Map<Guild, number>();
  return names.map((name, i) => {
    const guild = known[Number(MEMBERSHIP[i % MEMBERSHIP.length])];
    const before = guild ? (members.get(guild) ?? 0) : 0;
    if (guild) members.set(guild, before + 1);
    const server = guild?.server ?? home;
    const tier = 7 - Math.floor(i / 8);
    return {
      id: idOn(server, FIRST_NUMBER + i),
      server,
      name,
      sex: (i + 1) % 2,
      level: 100 - Math.floor(i ** 2 / 32),
      reinStage: Math.max(0, 6 - Math.floor(i / 4)),
      power: Math.round(2_400_000 * 0.88 ** i) + 137 * (names.length - i),
      vipLv: i % 5 === 4 ? 0 : Math.max(0, 12 - Math.floor(i / 3)),
      vipCard: (i * 3 + 3) % 4,
      head: 1 + (i % 6),
      headFrame: 0,
      chatFrame: i % 4,
      cloth: 200_042 + tier * 100,
      weapon: 200_041 + tier * 100,
      wingId: WINGS[Math.floor(i / 4)] ?? 0,
      team: [0, 4, 7].map((step) => 1 + ((i + step) % GODDESSES)),
      guild,
      post: guild ? ([5, 4][before] ?? 1) : 0,
      online: i % 3 !== 2,
    };
  });
}
