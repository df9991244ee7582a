import type { BuffPart } from './BuffPart.ts';

interface Standing {
  readonly name: string;
  readonly url: string;
  readonly under: boolean;
  readonly isHiddenInAttacks?: boolean;
}

/** Effects that stay with goddesses, by their ids. */
const STANDING: Readonly<Record<number, Standing>> = {
  80: { name: 'Bzhw_Eff', url: 'bzhw_daiji_eff', under: true, isHiddenInAttacks: true },
  81: { name: 'Mgydn_Eff', url: 'mgydn_xunh_eff', under: false, isHiddenInAttacks: true },
  82: { name: 'Bqbh_Eff', url: 'bqbh_daiji_eff', under: true },
};

/** Brings the standing effect of a goddess up to date with what she does. */
export function updateStanding(id: number, act: string, downLayer: BuffPart, upLayer: BuffPart): void {
  const effect = STANDING[id];
  if (!effect) return;
  const { name, url, under, isHiddenInAttacks } = effect;
  (under ? downLayer : upLayer).loop(name, url, !isHiddenInAttacks || !act.includes('act0'));
}
