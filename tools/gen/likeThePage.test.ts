/*
 * Importing `#engine` must by itself put `Group` into the namespace `zev`.
 */
import { Group } from '#engine';
import { expect, test } from 'vitest';

test('a class that a test loads is found by its name, as in the page', () => {
  expect((globalThis as unknown as { zev: Record<string, unknown> }).zev['Group']).toBe(Group);
});
