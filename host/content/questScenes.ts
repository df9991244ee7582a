/*
 * Scripts the vision in which the general comes through a rift on the meadow and the hero's
 * goddess holds him back. Each placement is an offset from the map's boss point. The steps list
 * the figures on stage and say what ends them: a time, a tap, a module, a cast or a dialogue. The
 * last one ends with dialogue 20, whose line stands in `quest.ts`.
 */
import { Module } from '#core/jumps/modules';
import {
  CameraOper,
  EndType,
  type LaMuFile,
  type LaMuStep,
  MaskLayer,
  ON_MAP,
  type Placement,
  UnitType,
} from '#module/quest/scene/script';
import { mapPoints } from '#art/world/field/map';
import type { Content } from '../Content.ts';
import { MEADOW } from './quest.ts';

/**
 * The camera and the figures take their places from this one point, so the scene moves as a whole
 * if the map's boss place moves.
 */
const { boss: court } = mapPoints(MEADOW);
/**
 * These numbers key `lamu.units` and also stand in the `endParam` of the cast step, where goddess
 * and general become `2|3`.
 */
const Unit = { hero: 1, goddess: 2, general: 3, rift: 4 } as const;

/**
 * `more` comes last, so it can replace any default, even the position or `act`.
 */
const stands = (unitId: number, dx: number, dy: number, more: Partial<Placement> = {}): Placement => ({
  id: unitId,
  unitId,
  x: court.x + dx,
  y: court.y + dy,
  act: 'stand',
  ...more,
});
const rift = stands(Unit.rift, 90, 20, { loop: -1 });
/**
 * The steps change a figure by spreading it into a new object, as with `delay: 600`, so this base
 * placement stays the same for the others.
 */
const general = stands(Unit.general, 90, 60, { dir: 5 });
const goddess = stands(Unit.goddess, -90, 170, { dir: 2 });
const hero = stands(Unit.hero, -170, 240, { dir: 2 });

/**
 * `endParam` becomes a string because steps pass either a plain number or a pair such as `2|3`.
 */
const step = (endType: number, endParam: string | number, more: LaMuStep): LaMuStep => ({
  coordinateType: ON_MAP,
  endType,
  endParam: String(endParam),
  ...more,
});

/** The hero sees the general come through a rift, and how his goddess holds it back. */
const vision = [
  step(EndType.time, 1600, {
    cameraOper: CameraOper.pan,
    camerax: court.x,
    cameray: court.y + 120,
    cameraMoveTime: 1500,
    mapScale: 115,
  }),
  step(EndType.tapOrTime, 1400, {
    setpStartEvent: 'lamu_bosseffect',
    maskLayer: MaskLayer.belowFigures,
    sharkType: 3,
    unitInfo: [rift, { ...general, delay: 600 }],
  }),
  step(EndType.module, Module.questBoss, { unitInfo: [rift, general] }),
  step(EndType.time, 1000, { unitInfo: [general, goddess, hero] }),
  step(EndType.cast, `${Unit.goddess}|${Unit.general}`, {
    unitInfo: [general, { ...goddess, act: 'act' }, hero],
  }),
  step(EndType.time, 700, {
    sharkType: 2,
    unitInfo: [{ ...general, moveTime: 600, scaleTime: 1, alpha: 0 }, goddess, hero],
  }),
  step(EndType.dialog, 20, { maskLayer: MaskLayer.none, unitInfo: [goddess, hero] }),
];

/**
 * A `unitId` used in a placement needs its entry under `units`.
 */
export const lamu: LaMuFile = {
  data: { 1: { id: 1, steps: vision } },
  units: {
    [Unit.hero]: { type: UnitType.hero },
    [Unit.goddess]: { type: UnitType.goddess, body: 201, sex: 1 },
    [Unit.general]: { type: 5, body: 901 },
    [Unit.rift]: { type: UnitType.clip, body: 'dark_portal' },
  },
};

export const files: Content['files'] = { lamu };

export const openings: Content['openings'] = { LaMuView: [{ id: 0, steps: [{ endType: EndType.tap }] }] };
