import { vi } from 'vitest';
import { type EffectItemData, EffectTable, effectTable } from '#scene/effect/effectTable';

type Part = Partial<EffectItemData>;

/** An effect in the format of its file. */
export const recordText = (id: number, parts: readonly Part[]): string =>
  JSON.stringify({
    id,
    data: parts.map((part, i) => ({ id: i + 1, disInfo: { data: '9002' }, ...part })),
  }).replaceAll('"', "'");

/** Replaces the effect table: it has only these effects, by their ids. Their parts are numbered from 1 on. */
export function setEffects(effects: Readonly<Record<number, readonly Part[]>>): void {
  const file = Object.fromEntries(
    Object.entries(effects).map(([id, parts]) => [id, recordText(Number(id), parts)]),
  );
  const table = new EffectTable(() => file);
  vi.spyOn(effectTable, 'get').mockImplementation((id) => table.get(id));
}

/** Resolves when requested files have arrived. */
export const arrived = (): Promise<void> => new Promise((done) => setTimeout(done));
