import { Container } from '#engine';
import { Registry } from '#core/Registry';
import type { RoleInfo } from '../unit/RoleInfo.ts';
import type { BaseHead } from './BaseHead.ts';
import type { HpBar } from './HpBar.ts';
import type { NameBar } from './NameBar.ts';

/** What can stand over a head, by index. Each part registers itself here when it loads. */
export const headParts = new Registry<number, () => BaseHead>('Head part');

export const Head = {
  hp: 0,
  name: 1,
  family: 2,
  campRank: 3,
  boss: 4,
  flagOwner: 6,
  title: 7,
  /** What an NPC is there for. */
  npc: 10,
  /** What a player says to others at the world boss. */
  emoji: 11,
  flags: 12,
  guardBoss: 13,
} as const;

/** Pixels of a figure whose height isn't known. */
const USUAL_HEIGHT = 110;
const GAP = 6;

/** The column over a unit's head. It stands where the unit does, on a layer above all figures. */
export class RoleTitlePart extends Container {
  /** The parts over the hero. */
  static readonly PolicyAll = [Head.hp, Head.name, Head.family, Head.campRank, Head.title];
  /** The parts over the novice goddess. */
  static readonly Policy1 = [Head.name];
  /** The parts over monsters whose hit points a tester wants to see. */
  static readonly Policy2 = [Head.hp, Head.name];
  /** The parts over pets. */
  static readonly Policy4 = [Head.name];

  private readonly parts = new Map<number, BaseHead>();
  private info: RoleInfo | null = null;

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
  }

  /** A part that is shown, or nothing. */
  getHead<P extends BaseHead>(index: number): P | undefined {
    const part = this.parts.get(index);
    return part?.parent === this ? (part as P) : undefined;
  }

  /** Made when it is first needed; nothing for a part that no feature has. */
  private made(index: number): BaseHead | undefined {
    const part = this.parts.get(index) ?? headParts.get(index)?.();
    if (part) this.parts.set(index, part);
    return part;
  }

  showHead(index: number): void {
    const part = this.made(index);
    if (!part) return;
    if (part.parent !== this) this.addChild(part);
    if (this.info) part.setData(this.info);
    this.resetHeadPos();
  }
  hideHead(index: number): void {
    const part = this.getHead(index);
    if (!part) return;
    part.removeSelf();
    part.clear();
    this.resetHeadPos();
  }

  showHeads(indexes: readonly number[]): void {
    for (const index of indexes) this.showHead(index);
  }
  hideHeads(): void {
    for (const index of this.parts.keys()) this.hideHead(index);
  }

  /** Names the unit anew, where its name is shown. */
  setName(name: string): void {
    this.getHead<NameBar>(Head.name)?.setName(name);
    this.resetHeadPos();
  }
  /** 0 for a friend, 1 for an enemy, whether the bar is shown now or later. */
  setHpBarStyle(style: number): void {
    const bar = this.made(Head.hp) as HpBar | undefined;
    if (bar) bar.hpStyle = style;
  }

  /** Empties the column before the unit is used again. */
  reset(): void {
    this.hideHeads();
    this.info = null;
    if (this.parts.has(Head.hp)) this.setHpBarStyle(0);
  }

  /** The unit's record has changed. */
  updateInfo(info: RoleInfo): void {
    this.info = info;
    for (const part of this.parts.values()) if (part.parent === this) part.setData(info);
    this.resetHeadPos();
  }

  /** Stacks the parts anew, as the unit's height or a part has changed. */
  resetHeadPos(): void {
    let y = -(this.info?.avatarHeight || USUAL_HEIGHT) - GAP;
    const shown = [...this.parts].filter(([, part]) => part.parent === this && part.visible);
    shown.sort(([i, a], [j, b]) => a.style - b.style || i - j);
    for (const [, part] of shown) part.y = y -= part.contentHeight;
  }
}
