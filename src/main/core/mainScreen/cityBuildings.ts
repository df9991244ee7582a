import { redKeyOf } from '../jumps/moduleLinks.ts';
import { Registry } from '../Registry.ts';

/** A building on the screen of the main city, with its module's name on a sign. */
export interface CityBuilding {
  readonly moduleId: number;
  readonly picture: string;
  /** The building's red key, where that isn't the module's own. */
  readonly red?: number;
  /** What a tap does once the module is open, in place of the jump to it. */
  open?(): void;
}

export const redOfBuilding = ({ moduleId, red }: CityBuilding): number => red ?? redKeyOf(moduleId);

/**
 * The plots of the city. The guild stands on "top", the manor on "right", the ranks on "upperLeft", the hub of duels
 * on "upperRight".
 */
export type CityPlot = 'top' | 'upperLeft' | 'upperRight' | 'left' | 'middle' | 'right';

/** For features: `cityBuildings.add('top', { moduleId: Module.guild, picture: 'zc_panel_gh_png' })`. */
export const cityBuildings = new Registry<CityPlot, CityBuilding>('Building on the plot');
