import { Registry } from '../Registry.ts';

/** An enemy that comes into the main city, with displays of its own while the hero fights it. */
export interface CityFight {
  /** Shows the displays if the enemy is there and can be fought. Otherwise returns false. */
  enter(): boolean;
  leave(): void;
}
/** For features: `cityFights.add('dragon', { enter: ..., leave: ... })`. */
export const cityFights = new Registry<string, CityFight>('Fight in the city');
/** Post this event when the result of `enter` may have changed. */
export const CITY_FIGHTS_DUE = 'city.fights';
