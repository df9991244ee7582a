/*
 * Checks the bookkeeping around default answers: one is replaced in place on `asks`, a repeat is
 * refused by name, and the settled `head` stays out of the open list.
 */
import { expect, test } from 'vitest';
import { openQuestions, questions } from './questions.ts';

test('a question keeps its neutral answer until one feature answers it, and a second answer is an error', () => {
  const asks = { pet: () => 0, wing: () => 0, head: () => 6 };
  const answer = questions('probe', asks, ['head']);
  answer({ pet: () => 7 });
  expect(() => answer({ pet: () => 8 })).toThrow('probe.pet is answered twice');
  expect([asks.pet(), asks.wing()]).toEqual([7, 0]);
  expect(openQuestions().filter((name) => name.startsWith('probe.'))).toEqual(['probe.wing']);
});
