import { Registry } from '../Registry.ts';

/** An enemy that comes into the main city, with displays of its own while the hero fights it. */
export interface CityFight {
  /** Shows them when the enemy is there and may be fought; false when it isn't. */
  enter(): boolean;
  leave(): void;
}
/** For features: `cityFights.add('dragon', { enter: ..., leave: ... })`. */
export const cityFights = new Registry<string, CityFight>('Fight in the city');
/** Post it when `enter` may answer otherwise than before. */
export const CITY_FIGHTS_DUE = 'city.fights';
