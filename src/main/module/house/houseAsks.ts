import type { DisplayObject } from '#engine';
import type { Component } from '#core/views/Component';
import { questions } from '#core/questions';

/** The pieces of furniture on the map. The house says when; what they are stands in `wedRoom`. */
export interface FurnitureOnMap {
  /** Lays out all slots for the own house, or for the other one that is shown. */
  lay(isOther: boolean): void;
  /** `wedRoom.dressInfo` is tried on the map. */
  preview(): void;
  /** The placement screen has closed. */
  refresh(): void;
  /** A piece of the ceremony has landed: it shows with an effect. Until then `lay` has kept it hidden. */
  land(id: number): void;
  /** The house has closed. */
  clear(): void;
}

/** One of the two flower beds on the map. */
export interface FlowerBed extends DisplayObject {
  setDataInfo(index: number, isOpen: boolean): void;
  /** The garden is shown to who sees it for the first time. */
  showNpcEff(index: number): void;
  destroy(): void;
}

/** What the house gets from the features that live in it. Its buttons open their views by name. */
export const houseAsks = {
  furniture: (): FurnitureOnMap | null => null,
  flowerBed: (): FlowerBed | null => null,
  /** The boss on the map; a new one each time. */
  bossFigure: (): Component | null => null,
  /** The button of the banquet, which follows it by itself. */
  banquetButton: (): Component | null => null,
};

/** For features: `answerHouse({ flowerBed: () => new WedCaoGrpView() })`. */
export const answerHouse = questions('house', houseAsks);
