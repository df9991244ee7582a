/*
 * Draws a small map as coloured dots and keeps a list of marks beside them, so that dots can be
 * dropped by type. The monsters and the merchant are removed and put in anew on an update, while
 * the hero's dot stays and is moved on `HERO_MOVED`. `addMine` starts that following and `clear`
 * ends it, so an owner must call `clear` when the radar is no longer shown; `addMine` can start it
 * again afterwards.
 */
import type { Container } from '#engine';
import type { PetIslandMonsterVo } from '#protocol/petisland';
import { ColorUtil, observer } from '#pub';
import { DotKind, Radar } from '#battle/display/Radar';
import { userModel } from '#core/player/UserModel';
import { HERO_MOVED } from '#scene/events';
import type { Spot } from '#scene/move/DirUtil';
import { myPlayer } from '#scene/world';

export const MarkType = { hero: 0, monster: 1, merchant: 2 } as const;
const MERCHANT = { id: -1, colour: 0xffe14a };
/** Monsters of this quality and above get the large dot. */
const BOSS_QUALITY = 4;

/** The unit behind a dot on the island's radar. */
export class PetIslandMarkItem {
  constructor(
    readonly type: number,
    readonly onlyId: number,
    readonly quality = 0,
  ) {}
  get colour(): number {
    // The quality is an index into the colour table and counts for monsters alone.
    if (this.type === MarkType.monster) return ColorUtil.COLOR_NUM[this.quality]!;
    return this.type === MarkType.hero ? ColorUtil.GREEN : MERCHANT.colour;
  }
  get kind(): number {
    // A monster of quality 4 gets the large dot and one of quality 3 the small one; the hero keeps
    // the default quality 0 and so stays small.
    return this.type === MarkType.merchant || this.quality >= BOSS_QUALITY ? DotKind.boss : DotKind.player;
  }
}

/** A small map of the island with dots for the hero, the monsters and the merchant. */
export class PetIslandRadar {
  private readonly radar: Radar;
  private marks: PetIslandMarkItem[] = [];

  constructor(private readonly layer: Container) {
    this.radar = new Radar(layer, this);
  }

  addMine(): void {
    this.remove(MarkType.hero);
    // `put` inserts at the bottom, so `addChild` lifts the hero's dot above the others. The place
    // 0, 0 is provisional until `asyncMyPos` runs below.
    this.layer.addChild(this.put(new PetIslandMarkItem(MarkType.hero, userModel.playerid), { x: 0, y: 0 }));
    observer.on(HERO_MOVED, this.asyncMyPos, this);
    this.asyncMyPos();
  }
  asyncMyPos(): void {
    const dot = this.radar.get(userModel.playerid);
    if (dot && myPlayer) Object.assign(dot, this.radar.placeOf(myPlayer));
  }
  upateMons(monsters: readonly PetIslandMonsterVo[]): void {
    this.remove(MarkType.monster);
    for (const one of monsters) this.put(new PetIslandMarkItem(MarkType.monster, one.id, one.quality), one);
  }
  updateNpc(at: Spot | null, type: number): void {
    this.remove(type);
    if (at) this.put(new PetIslandMarkItem(type, MERCHANT.id), at);
  }

  /** Adds a dot below all others. */
  private put(mark: PetIslandMarkItem, at: Spot) {
    this.marks.push(mark);
    return this.layer.addChildAt(this.radar.put(mark.onlyId, at, mark.colour, mark.kind), 0);
  }
  remove(type: number): void {
    // The dots are found through `marks`, so the list may be filtered only after this loop.
    for (const mark of this.marks) if (mark.type === type) this.radar.remove(mark.onlyId);
    this.marks = this.marks.filter((mark) => mark.type !== type);
  }
  clear(): void {
    for (const type of Object.values(MarkType)) this.remove(type);
    observer.off(HERO_MOVED, this.asyncMyPos, this);
  }
}
