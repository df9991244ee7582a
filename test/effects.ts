import { vi } from 'vitest';
import { type EffectItemData, EffectTable, effectTable } from '#scene/effect/effectTable';

type Part = Partial<EffectItemData>;

/** An effect as its file has it. */
export const recordText = (id: number, parts: readonly Part[]): string =>
  JSON.stringify({
    id,
    data: parts.map((part, i) => ({ id: i + 1, disInfo: { data: '9002' }, ...part })),
  }).replaceAll('"', "'");

/** Lets the effect table of a test hold these effects alone, by their ids; parts are numbered from 1 on. */
export function setEffects(effects: Readonly<Record<number, readonly Part[]>>): void {
  const file = Object.fromEntries(
    Object.entries(effects).map(([id, parts]) => [id, recordText(Number(id), parts)]),
  );
  const table = new EffectTable(() => file);
  vi.spyOn(effectTable, 'get').mockImplementation((id) => table.get(id));
}

/** What was asked for has arrived. */
export const arrived = (): Promise<void> => new Promise((done) => setTimeout(done));
