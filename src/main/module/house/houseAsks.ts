import type { DisplayObject } from '#engine';
import type { Component } from '#core/views/Component';
import { questions } from '#core/questions';

/** The furniture on the map. The house calls these methods; the pieces themselves stand in `wedRoom`. */
export interface FurnitureOnMap {
  /** Shows the furniture of the own house or, with `isOther`, of the visited one. */
  lay(isOther: boolean): void;
  /** Shows `wedRoom.dressInfo` at its place for a try. */
  preview(): void;
  /** Shows the placed furniture again after the placement screen has closed. */
  refresh(): void;
  /** Shows a piece that has landed in the ceremony, with an effect. `lay` keeps these pieces hidden until then. */
  land(id: number): void;
  /** Removes everything when the player leaves. */
  clear(): void;
}

/** One of the two flower beds on the map. */
export interface FlowerBed extends DisplayObject {
  setDataInfo(index: number, isOpen: boolean): void;
  /** Plays the effect of the tour for newcomers. */
  showNpcEff(index: number): void;
  destroy(): void;
}

/** What other features put into the house. */
export const houseAsks = {
  furniture: (): FurnitureOnMap | null => null,
  flowerBed: (): FlowerBed | null => null,
  /** Creates the boss's figure for the map. */
  bossFigure: (): Component | null => null,
  /** Creates the banquet's button, which updates itself. */
  banquetButton: (): Component | null => null,
};

/** For features: `answerHouse({ flowerBed: () => new WedCaoGrpView() })`. */
export const answerHouse = questions('house', houseAsks);
