import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { costs } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { GODDESS_ADDED, GODDESS_STAR } from '#module/goddess/events';
import type { PropPair } from '#module/goddess/goddessAsks';
import { goddessModel } from '#module/goddess/GoddessModel';
import { BONDS_CHANGED } from './events.ts';
import { type BondRow, numbersIn } from './tables.ts';

export const BONDS_RED = 189;

export const bondProps = ({ prop1 }: BondRow): PropPair[] => costs<PropPair>(prop1);
const allRows = (): readonly BondRow[] => config.goddessBondage?.list ?? [];
/** The rows by bonds. */
const byBond = (rows: readonly BondRow[]): BondRow[][] =>
  [...new Set(rows.map(({ tag }) => tag))]
    .sort((a, b) => a - b)
    .map((tag) => rows.filter((row) => row.tag === tag));

/** The bonds between goddesses: attributes for owning several of them with enough stars. */
export class GoddessJiBanModel extends BaseModel {
  /** The active rows: one for each level of a bond. */
  private readonly active = new Set<number>();
  private byGoddess: Map<number, BondRow[]> | undefined;

  override bindRedCheck(): void {
    redMgr.bindCheck(BONDS_RED, [BONDS_CHANGED, GODDESS_STAR, GODDESS_ADDED], this.checkCanJiBan, this);
  }

  n_1416({ bondage }: Msg<1416>): void {
    this.setGodJiBanIds(bondage);
    observer.post(BONDS_CHANGED);
  }
  n_1426({ bondageIds }: Msg<1426>): void {
    this.setGodJiBanIds(bondageIds);
    observer.post(BONDS_CHANGED);
  }
  setGodJiBanIds(ids: readonly number[] | null): void {
    for (const id of ids ?? []) this.active.add(id);
  }

  getGodHasJiBan(id: number): boolean {
    return this.active.has(id);
  }
  /** All levels of all bonds of a goddess. */
  getGodJiBanAll(godId: number): readonly BondRow[] | undefined {
    if (!this.byGoddess && config.goddessBondage) {
      const map = (this.byGoddess = new Map());
      for (const row of allRows())
        for (const id of numbersIn(row.goddessBondageId)) map.set(id, [...(map.get(id) ?? []), row]);
    }
    return this.byGoddess?.get(godId);
  }
  /** For each bond of a goddess the first level that isn't active, or the last one. */
  getGodJiBanList(godId: number): BondRow[] {
    return byBond(this.getGodJiBanAll(godId) ?? []).map(
      (levels) => levels.find(({ id }) => !this.active.has(id)) ?? levels.at(-1)!,
    );
  }
  /** For each bond the highest level that is active. */
  getGodHadJiBanList(): BondRow[] {
    const bonds = byBond(allRows().filter(({ id }) => this.active.has(id)));
    return bonds.map((levels) => levels.reduce((best, row) => (row.star > best.star ? row : best)));
  }

  /** The attributes that a goddess gets from her active bonds. `withInactive` adds those of the other bonds with 0. */
  getGodAddProp(godId: number, withInactive = false): PropPair[] {
    return (this.getGodJiBanAll(godId) ?? []).flatMap((row) => {
      if (this.active.has(row.id)) return bondProps(row);
      return withInactive ? PropUtil.switchPropValueZero(bondProps(row)) : [];
    });
  }
  /** The attributes of all active bonds. Those that no active bond gives are listed with 0. */
  get totalProps(): PropPair[] {
    const named = byBond(allRows()).flatMap(([first]) => PropUtil.switchPropValueZero(bondProps(first!)));
    return [...named, ...this.getGodHadJiBanList().flatMap(bondProps)];
  }

  /** The lowest star among the goddesses of a bond; -1 if the player lacks one of them. */
  getJiBanMinXing({ goddessBondageId }: BondRow): number {
    return Math.min(...numbersIn(goddessBondageId).map((id) => goddessModel.getGoddessByID(id)?.star ?? -1));
  }
  canActivate(row: BondRow): boolean {
    return !this.active.has(row.id) && this.getJiBanMinXing(row) >= row.star;
  }
  checkCanJiBan(godId: number): boolean {
    return this.getGodJiBanList(godId).some((row) => this.canActivate(row));
  }
}

export const goddessJiBan = new GoddessJiBanModel();
