import { getTimer } from '#engine';

const REACTION = 400;

/** Nobody can have seen yet what took another thing's place under his finger at this time: a tap isn't meant for it. */
export const isUnseen = (changedAt: number): boolean => getTimer() - changedAt < REACTION;
