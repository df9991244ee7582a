/*
 * Draws the marks of the hero, his goal, the statue and the flags on the small map, and plays
 * effects on a separate layer. Callers pass points of the real map, which placeOf scales down;
 * mapPointOf goes the other way, for example for a tap. Marks come from a pool and are kept in
 * lists by type, so a whole type can be updated or given back at once. The owner has to call
 * destroy at the end, which stops the hero's listener and returns the marks.
 */
import { Container } from '#engine';
import { MovieClip, objPool, observer } from '#pub';
import type { WarFlag } from '#protocol/guildWar';
import { familyModel } from '#module/guild/FamilyModel';
import { HERO_MOVED } from '#scene/events';
import { PointType } from '#scene/map/mapRow';
import type { Spot } from '#scene/move/DirUtil';
import { map, myPlayer } from '#scene/world';
import { SgzdAttMc } from './SgzdAttMc.ts';
import { SgzdCommandMc } from './SgzdCommandMc.ts';
import { type MarkRecord, SgzdMarkItem, WarMark } from './SgzdMarkItem.ts';

const SWORDS = { clip: 'sj_swordicon', times: 6 };

/** The marks on the small map of the war. Effects play on a layer above. */
export class SgzdMiniMap extends Container {
  private readonly command: SgzdCommandMc;
  private readonly marks = new Map<number, SgzdMarkItem[]>();

  constructor(
    width: number,
    height: number,
    parent: Container,
    private readonly effects: Container,
  ) {
    super();
    Object.assign(this, { width, height });
    this.command = new SgzdCommandMc(width, height);
    parent.addChild(this);
  }

  /**
   * Small map units for one map unit. With a width of 500 and a map 4000 wide it is 0.125, so x =
   * 1234 becomes 154, and mapPointOf turns 154 into 1232: rounding down loses a little each way.
   * Without map data the scale is 1.
   */
  get mapScaleX(): number {
    return this.width / (map.data.curMapVO?.mapWidth ?? this.width);
  }
  get mapScaleY(): number {
    return this.height / (map.data.curMapVO?.mapHeight ?? this.height);
  }
  /** A point of the map, as a point of the small map. */
  private placeOf({ x, y }: Spot): Spot {
    return { x: Math.floor(x * this.mapScaleX), y: Math.floor(y * this.mapScaleY) };
  }
  /** A point of the small map, as a point of the map. */
  mapPointOf({ x, y }: Spot): Spot {
    return { x: Math.floor(x / this.mapScaleX), y: Math.floor(y / this.mapScaleY) };
  }

  // ---- marks ----

  private marksOf(type: number): SgzdMarkItem[] {
    // Creates the list on first use, so callers get an array even for a type without marks.
    if (!this.marks.has(type)) this.marks.set(type, []);
    return this.marks.get(type)!;
  }
  /** Adds a mark, with `below` under all others. */
  private addMark(record: MarkRecord, at: Spot, below = false): SgzdMarkItem {
    const mark = Object.assign(SgzdMarkItem.create(record), this.placeOf(at));
    this.marksOf(record.type).push(mark);
    return below ? this.addChildAt(mark, 0) : this.addChild(mark);
  }
  remove(type: number): void {
    // SgzdMarkItem.onRecycle takes the mark off the display. The list must go too, or later calls
    // would move marks that the pool may have handed out again.
    for (const mark of this.marksOf(type)) objPool.push(mark);
    this.marks.delete(type);
  }

  addMine(): void {
    // A repeated call keeps the present mark. The place 0, 0 is provisional: followHero corrects
    // it at once if the hero exists, else at a later HERO_MOVED.
    if (!this.marksOf(WarMark.hero).length) this.addMark({ type: WarMark.hero }, { x: 0, y: 0 });
    observer.on(HERO_MOVED, this.followHero, this);
    this.followHero();
  }
  private followHero(): void {
    const [mark] = this.marksOf(WarMark.hero);
    if (mark && myPlayer) Object.assign(mark, this.placeOf(myPlayer));
  }
  /** Marks the place to which the hero walks. */
  updateMineEnd(point: Spot): void {
    const [mark] = this.marksOf(WarMark.goal);
    if (mark) Object.assign(mark, this.placeOf(point));
    else this.addMark({ type: WarMark.goal }, point);
  }
  addStatue(): void {
    const [place] = map.data.getPoints(PointType.bosses);
    if (place && !this.marksOf(WarMark.statue).length) this.addMark({ type: WarMark.statue }, place, true);
  }

  addFlags(flags: readonly WarFlag[] | null | undefined): void {
    // No flags means that all flag marks go. A filled list adds or updates just the flags in it
    // and leaves the other marks alone, so a single flag can be passed as well.
    if (!flags?.length) return this.remove(WarMark.flag);
    for (const flag of flags) {
      const { tempId: onlyId, monsterId: cfgId, familyId } = flag;
      const record = { type: WarMark.flag, onlyId, cfgId, familyId };
      const known = this.marksOf(WarMark.flag).find((mark) => mark.record?.onlyId === onlyId);
      if (!known) this.addMark(record, flag, true);
      else {
        known.setData(record);
        Object.assign(known, this.placeOf(flag));
      }
    }
  }
  /** Flags take taps in the command mode only. */
  setFlagTouchEnable(mode: number): void {
    // Reaches the marks that exist now. New marks start without touch, so flags added later need
    // another call.
    for (const mark of this.marksOf(WarMark.flag)) mark.touchEnabled = mode !== 0;
  }

  // ---- effects ----

  /** Marks a flag that has got another owner, or that can be attacked from now on. */
  playAttkMc({ familyId, ...at }: Spot & { readonly familyId?: number }): void {
    const effect = objPool.pop<SgzdAttMc>(SgzdAttMc);
    this.effects.addChild(Object.assign(effect, this.placeOf(at)));
    // The first test keeps an unowned flag, with familyId 0 or none, from counting as the player's
    // own.
    effect.play(!!familyId && familyId === familyModel.familyId);
  }
  /** Marks an attacked flag. */
  playBeAttkMc({ monsterId, ...at }: WarFlag): void {
    if (!monsterId) return;
    // The name holds the flag's place on the map, such as flag_100_200, so a further attack finds
    // the clip that is still on the layer and restarts it instead of stacking a second one.
    const name = `flag_${at.x}_${at.y}`;
    const known = this.effects.getChildByName(name) as MovieClip | null;
    const clip = known ?? Object.assign(MovieClip.get(), { name });
    clip.playAndAdd(SWORDS.clip, SWORDS.times, null, this.effects, this.placeOf(at));
  }
  playCommand(mode: number): void {
    // Index 0 puts the command effect beneath the other effects.
    this.effects.addChildAt(this.command, 0);
    if (mode) this.command.play();
    else this.command.clear();
  }

  destroy(): void {
    observer.off(HERO_MOVED, this.followHero, this);
    for (const type of Object.values(WarMark)) this.remove(type);
    this.command.clear();
    this.command.removeSelf();
  }
}
