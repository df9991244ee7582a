/*
 * Describes the tables that testers can look through, and searches their rows by id or by name.
 * Both searches start from `rowsOfTab`, which gives an empty list for an unknown tab or a table
 * that isn't there. Empty input gives the whole list, even for a tab that can't be searched.
 */
import { tableOf } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export type AnyRow = Row & Record<string, unknown>;

/** A table that testers can browse. It can only be searched if `name` gives the column with the names. */
export interface GMTab {
  /**
   * Identifies the tab and isn't its place in `gmTabs`: 25 stands fifth there.
   */
  readonly index: number;
  readonly label: string;
  readonly table: string;
  readonly name?: string;
  /** Set if the list can show how many of these items the player has. */
  readonly counted?: true;
}
/**
 * The `index` values of the two tabs that list the `mail` table.
 */
export const MAIL_TABS: readonly number[] = [4, 100];
export const gmTabs: readonly GMTab[] = [
  { index: 0, label: '道具', table: 'item', name: 'name', counted: true },
  { index: 1, label: '装备', table: 'equip', name: 'name' },
  { index: 4, label: '邮件', table: 'mail', name: 'title' },
  { index: 100, label: '全部邮件', table: 'mail' },
  { index: 25, label: '图鉴', table: 'cardChip', name: 'name', counted: true },
  { index: 26, label: '塔罗', table: 'goddessTarot', name: 'name' },
  { index: 27, label: '深渊装备', table: 'equipHunting', name: 'name', counted: true },
  { index: 36, label: '宝石', table: 'gemStone', counted: true },
  { index: 37, label: '雷霆装备', table: 'thunderEquip', counted: true },
  { index: 40, label: '宠物装备', table: 'petEquip', counted: true },
  { index: 46, label: '铭文', table: 'equipHuntingInscription' },
  { index: 52, label: '女神装备', table: 'goddessEquip' },
];

export const rowsOfTab = (tab: GMTab | undefined): readonly AnyRow[] =>
  (tab && tableOf(tab.table)?.list) ?? [];
export const nameOfRow = (row: AnyRow): string => String(row['name'] ?? row['title'] ?? row.id);

export function findById(tab: GMTab | undefined, typed: string): readonly AnyRow[] {
  // The check must come before `Number`, which would turn an empty text into 0.
  if (!typed) return rowsOfTab(tab);
  // Comparing numbers lets `0012` find id 12, while text that isn't a number becomes NaN and finds
  // nothing.
  return tab?.name ? rowsOfTab(tab).filter(({ id }) => id === Number(typed)) : [];
}

/** How many of the typed characters a name holds. */
function scoreOf(name: string, typed: string): number {
  // Order and repetition in the name don't matter, but each repeated typed character counts again.
  const known = new Set(name.toLowerCase());
  return [...typed.toLowerCase()].filter((char) => known.has(char)).length;
}
/**
 * Better matches come first, and rows with equal scores keep the order of the table because the
 * sort is stable. Typing `银剑` scores 2 for `大剑银` and 1 for `长剑`; a row with score 0 is dropped.
 */
export function findByName(tab: GMTab | undefined, typed: string): readonly AnyRow[] {
  if (!typed) return rowsOfTab(tab);
  const { name } = tab ?? {};
  if (!name) return [];
  return rowsOfTab(tab)
    .map((row) => ({ row, score: scoreOf(String(row[name] ?? ''), typed) }))
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score)
    .map(({ row }) => row);
}
