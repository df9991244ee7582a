/** A picture that a table names: by its whole name, its name without the ending, or a number within a family. */
export function picture(name: string | number | null | undefined, family: string): string {
  if (!name) return '';
  const text = String(name);
  if (text.endsWith('_png')) return text;
  return Number.isFinite(Number(text)) ? `${family}_${text}_png` : `${text}_png`;
}

export const itemIcon = (icon?: string | number | null): string => picture(icon, 'itemIcon');

/** Equipment of the qualities 5 and 6 has a star as its badge, lower qualities have none. */
export function equipBadge(quality: number): string {
  if (quality >= 6) return 'zb_icn_star_hong_png';
  return quality === 5 ? 'zb_icn_star_cheng_png' : '';
}
