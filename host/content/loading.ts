/*
 * Opens the preload view with the name of the main city.
 */
import type { Content } from '../Content.ts';

export const openings: Content['openings'] = { PreLoadView: ['圣辉主城'] };
