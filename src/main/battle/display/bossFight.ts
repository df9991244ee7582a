import { type CheckBox, type DisplayObject, Tween } from '#engine';
import { fill, lanTxt, loopMgr } from '#pub';
import { firstCost } from '#core/items/costs';
import { common, commonNum, config } from '#core/tables/config';
import type { Role } from '#scene/unit/Role';
import type { DeathPanel } from './DeathPanel.ts';
import type { OptionsDrawer } from './OptionsDrawer.ts';
import { attack, heroIsIdle } from './targets.ts';

// What the displays of several bosses' fights have in common.

const IDLE_CHECK_MS = 500;
const ENTRY = { from: -120, ms: 300 } as const;

/** Slides the panel with the boss's life in from above. End it with `Tween.removeTweens`. */
export function slideIn(panel: DisplayObject): void {
  panel.y = ENTRY.from;
  Tween.get(panel).to({ y: 0 }, ENTRY.ms, 'quadOut');
}

/** While the display is open, sends the hero against the boss whenever the player has left him standing. */
export function attackWhenIdle(
  display: object,
  bossId: () => number,
  attackBoss = () => attack(bossId()),
): void {
  loopMgr.loop(() => heroIsIdle(bossId()) && attackBoss(), display, IDLE_CHECK_MS);
}

const mirrored = (clip: string): string => `${clip}Mirrored`;

/** Plays a shield around a unit: the clip draws one half, a mirrored copy the other. */
export function showShield(unit: Role | undefined, clip: string): void {
  const layer = unit?.downLayer;
  for (const name of [clip, mirrored(clip)]) layer?.loop(name, clip, true);
  const copy = layer?.getChildByName(mirrored(clip));
  if (copy) copy.scaleX = -1;
}
export function hideShield(unit: Role | undefined, clip: string): void {
  for (const name of [clip, mirrored(clip)]) unit?.downLayer.end(name);
}

/** How a fallen hero returns: after a wait in seconds, or at once for a price. */
interface Revival {
  /** Ids of global constants. */
  readonly wait: number;
  readonly cost: number;
  /** The key under which the player can switch off the question before the price is paid automatically. */
  readonly questionKey: number;
}

/** Ties the panel for the dead hero, and the check box that always pays for him, to the model's `autoRelive`. */
export function bindRevival(
  { reliveCheck, dieGrp }: { readonly reliveCheck: CheckBox; readonly dieGrp: DeathPanel },
  drawer: OptionsDrawer,
  model: { autoRelive: boolean },
  { wait, cost, questionKey }: Revival,
): void {
  const question = () => {
    const { key, value } = firstCost(common(cost)) ?? {};
    return fill(lanTxt.k_461, value, config.item.get(key)?.name);
  };
  const setAuto = (isOn: boolean): void => {
    model.autoRelive = isOn;
    dieGrp.payIfAuto();
  };
  drawer.bindAsking(reliveCheck, model.autoRelive, setAuto, question, questionKey);
  dieGrp.watch({ wait: () => commonNum(wait), cost: () => common(cost), isAuto: () => model.autoRelive });
}
