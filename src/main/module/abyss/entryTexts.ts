import { coloured, fill, lanTxt, markup, type Markup, StringUtil } from '#pub';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { openNamed } from '#core/views/openNamed';
import { skillFacts } from '#common/tips/skill/skillFacts';
import { entryRow, filled, valueOf } from './entries.ts';
import type { AbyssEntry } from './records.ts';

/** How an entry is written: "攻击 +120" or "破甲[2级]". */
export interface EntryStyle {
  /** Names of attributes with few characters are spaced out to the width of longer ones. */
  readonly spaced?: boolean;
  /** The name can be tapped. */
  readonly underlined?: boolean;
  readonly valueColour?: string;
}

export const propVoOf = (key: string | undefined, value: number): PropVo | undefined =>
  key ? PropUtil.getPropVos({ key, value })[0] : undefined;

export const entryVo = (entry: AbyssEntry): PropVo | undefined =>
  propVoOf(entryRow(entry)?.prop, valueOf(entry));

export const skillName = (skillId: number): string => skillFacts.row(skillId)?.name ?? '';

export function entryText(entry: AbyssEntry, { spaced, underlined, valueColour }: EntryStyle = {}): Markup {
  const { skillId } = entry;
  const vo = entryVo(entry);
  if (!skillId && !vo) return markup('');
  const name = skillId ? skillName(skillId) : spaced ? StringUtil.getNameStr(vo!.name) : vo!.name;
  const value = skillId ? `[${valueOf(entry)}${lanTxt.k_698}]` : ` +${vo!.valueStr}`;
  return fill(
    underlined ? '<u>{0}</u>{1}' : '{0}{1}',
    name,
    valueColour ? coloured(value, valueColour) : value,
  );
}

/** The entries as a text with one line for each. */
export const entryLines = (entries: readonly AbyssEntry[] | undefined, style?: EntryStyle): Markup =>
  markup(
    filled(entries)
      .map((entry) => entryText(entry, style))
      .join('\n'),
  );

export const holeTypeText = (type: number): string => (type === 1 ? lanTxt.k_1948 : lanTxt.k_1951);

/** Opens the tip of a skill. `levels` are its present level and, if given, its highest one. */
export function showSkillTip(skillId: number, ...levels: number[]): void {
  openNamed('RoleSkillTipsView', { params: [[skillId, ...levels].join('_'), 0, false] });
}
