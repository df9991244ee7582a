import { guildWarTypes } from '#core/play/playTypes';
import { ColorUtil, HtmlUtil, lanTxt, StringUtil } from '#pub';
import { config, tableOf } from '#core/tables/config';
import { getLvstring } from '#core/player/levelText';
import { userModel } from '#core/player/UserModel';

declare module '#core/tables/config' {
  interface SysMsgRow {
    /** Only players who have unlocked this module see the notice. */
    readonly menu?: number;
    /** 2 marks an announcement. */
    readonly chat?: number;
  }
}

/** The tables that are searched for an id without a table. */
const ITEM_TABLES = ['item', 'equip', 'rune', 'goddessJewelry', 'cardChip', 'goddessTarot', 'equipHunting'];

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

/**
 * The name of a table's row in the colour of its quality, with a count if the id has one ("1003:5"). "" for a missing
 * row.
 */
export function getReplaceStrByCfgId(id: string, table = ''): string {
  if (table && tableOf(table)) return nameIn(table, id) ?? '';
  const [thing = '', count] = id.split(':');
  for (const name of ITEM_TABLES) {
    const row = tableOf(name)?.get(thing);
    if (row) return coloured(row['quality'], row['name']) + (count === undefined ? '' : `*${count}`);
  }
  return '';
}

/** Replaces a parameter such as "@1003:5" by the name that it stands for. Any other text stays as it is. */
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

/** Parameters that aren't references are names that players have typed, so they are escaped. */
const expand = (param: string): string => {
  const text = expandReference(param);
  return text === param ? HtmlUtil.escape(param) : text;
};

/**
 * Replaces references in a notice's parameters: "@1003:5" by an item, "@map@12" by a table's row, "$2105" by a level.
 */
export const transRelpace = (params: readonly string[]): string[] => params.map(expand);

/** The text of a notice. Without a row in `sysMSG`, its first parameter is the text. */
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
