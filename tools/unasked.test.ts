/*
 * Gives `findUnasked` two small sources as strings and expects the names that no running code
 * reads.
 */
import { expect, test } from 'vitest';
import { findUnasked } from './unasked.ts';

test('checks and answers that only an uncalled function reads are reported', () => {
  const link = `
export class LinkModel {
  readonly checks = new Registry<number, () => boolean>('Check');
  readonly detours = new Registry<number, () => boolean>('Detour');
  canLink(id: number): boolean {
    return !!this.checks.get(id)?.();
  }
  open(id: number): void {
    this.detours.get(id)?.();
  }
}`;
  // The indent of two spaces matters, since questions are matched by it.
  const asks = `
const asks = {
  pet: () => 0,
  wing: () => 0,
};
export const answerScene = questions('scene', asks);
linkModel.open(asks.pet());`;
  const files = new Map([
    ['link.ts', link],
    ['asks.ts', asks],
  ]);
  // `canLink` occurs once, so its read of `checks` doesn't count; `open` occurs twice, which keeps
  // `detours`.
  expect(findUnasked(files)).toEqual(['checks  link.ts', 'scene.wing  asks.ts']);
});
