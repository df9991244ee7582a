import { Container } from '#engine';

/** A layer of the map, in its coordinates. Views may add further ones between the map's own. */
export class BaseScene extends Container {}
