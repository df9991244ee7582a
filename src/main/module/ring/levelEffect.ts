import type { Container } from '#engine';
import { MovieClip } from '#pub';

const [RAISED, ACTIVATED] = [1, 4];

/** Tells of the level that a ring or a wraith has just reached. */
export function playLevelEffect(contianer: Container, level: number): void {
  MovieClip.playViewMc({ contianer, playTp: level === 1 ? ACTIVATED : RAISED, mcCount: 2 });
}
