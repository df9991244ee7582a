import type { UIComponent } from './UIComponent.ts';

/** The state of something that can be selected: its own one where the layout has it, else the pressed look. */
export function selectedState(target: UIComponent, state: string, selected: boolean): string {
  if (!selected) return state;
  if (target.hasState(`${state}AndSelected`)) return `${state}AndSelected`;
  return state === 'disabled' ? state : 'down';
}
