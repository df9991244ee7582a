import type { BuffPart } from './BuffPart.ts';

interface Standing {
  readonly name: string;
  readonly url: string;
  readonly under: boolean;
  /** Goes out while she attacks. */
  readonly rests?: boolean;
}

/** Effects that stay with goddesses, by their ids. */
const STANDING: Readonly<Record<number, Standing>> = {
  80: { name: 'Bzhw_Eff', url: 'bzhw_daiji_eff', under: true, rests: true },
  81: { name: 'Mgydn_Eff', url: 'mgydn_xunh_eff', under: false, rests: true },
  82: { name: 'Bqbh_Eff', url: 'bqbh_daiji_eff', under: true },
};

/** Brings the standing effect of a goddess up to date with what she does. */
export function updateStanding(id: number, act: string, downLayer: BuffPart, upLayer: BuffPart): void {
  const effect = STANDING[id];
  if (!effect) return;
  const { name, url, under, rests } = effect;
  (under ? downLayer : upLayer).loop(name, url, !rests || !act.includes('act0'));
}
