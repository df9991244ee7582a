/*
 * Lists two openings of one view, one with added steps.
 */
import type { Content } from '../Content.ts';

export const openings: Content['openings'] = {
  YinLongAoeView: [9],
  'YinLongAoeView casting': { steps: [900] },
};
