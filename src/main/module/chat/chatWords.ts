import { guildWarTypes } from '#core/play/playTypes';
import { ColorUtil, HtmlUtil, lanTxt, StringUtil } from '#pub';
import { config, tableOf } from '#core/tables/config';
import { getLvstring } from '#core/player/levelText';
import { userModel } from '#core/player/UserModel';

declare module '#core/tables/config' {
  interface SysMsgRow {
    /** The notice is for those who have this module. */
    readonly menu?: number;
    /** 2 marks an announcement. */
    readonly chat?: number;
  }
}

/** Where a thing without a table is looked up. */
const THINGS = ['item', 'equip', 'rune', 'goddessJewelry', 'cardChip', 'goddessTarot', 'equipHunting'];

const coloured = (quality: unknown, name: unknown): string =>
  StringUtil.substitute(lanTxt.k_45, ColorUtil.COLOR_STR[Number(quality)] ?? ColorUtil.NORMAL_S, name);

function nameIn(table: string, id: string): string | undefined {
  const rows = tableOf(table)!;
  if (table === 'bountyBoss') {
    const row = rows.getCfgByProp('bossId', Number(id));
    return row && coloured(row['quality'], row['name']);
  }
  const row = rows.get(id);
  const name = row?.['name'];
  if (!name || table === 'portGroup') return name as string | undefined;
  if (row['quality']) return coloured(row['quality'], name);
  const place = guildWarTypes.includes(userModel.playsType)
    ? tableOf('jehadZq')?.getCfgByProp('monsterId', Number(id))?.['type']
    : undefined;
  return place ? coloured(Number(place) + 3, name) : String(name);
}

/** The name of a thing of the tables in its colour, with its count; "" for what isn't there. */
export function getReplaceStrByCfgId(id: string, table = ''): string {
  if (table && tableOf(table)) return nameIn(table, id) ?? '';
  const [thing = '', count] = id.split(':');
  for (const name of THINGS) {
    const row = tableOf(name)?.get(thing);
    if (row) return coloured(row['quality'], row['name']) + (count === undefined ? '' : `*${count}`);
  }
  return '';
}

/** What a parameter such as "@1003:5" stands for; any other text stays as it is. */
export function expandReference(param: string): string {
  const parts = param.split('@');
  if (parts.length === 2) {
    const ids = parts.join('').split(',');
    return ids.map((id) => getReplaceStrByCfgId(id)).join('、');
  }
  if (parts.length === 3) {
    const [before, table, after] = parts;
    const id = before! + after!;
    if (table && id) return getReplaceStrByCfgId(id, table);
  }
  if (/^\$\d+$/.test(param)) return getLvstring(param.slice(1), 1);
  return param;
}

/** Names of players and guilds come as they were typed. */
const expand = (param: string): string => {
  const text = expandReference(param);
  return text === param ? HtmlUtil.escape(param) : text;
};

/** The parameters of a notice as they are read: "@1003:5", "@map@12" and "$2105" name things and levels. */
export const transRelpace = (params: readonly string[]): string[] => params.map(expand);

/** The text of a notice; one without a row brings it along. */
export function getNoticeMsg({
  noticeId,
  replaces,
}: {
  readonly noticeId: number;
  readonly replaces?: readonly string[] | null;
}): string {
  const row = config.sysMSG?.get(noticeId);
  return row ? StringUtil.substitute(row.des, ...(replaces ?? [])) : (replaces?.[0] ?? '');
}
