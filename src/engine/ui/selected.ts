import type { UIComponent } from './UIComponent.ts';

/** The state of a selected control: its own "selected" state if the layout has one, otherwise the pressed one. */
export function selectedState(target: UIComponent, state: string, selected: boolean): string {
  if (!selected) return state;
  if (target.hasState(`${state}AndSelected`)) return `${state}AndSelected`;
  return state === 'disabled' ? state : 'down';
}
