import { resources } from '#engine';

type Num = number | string;

/** An offset in pixels; with `offYType` 1 its height is a share of the unit's own, in percent. */
interface OffsetData {
  offx?: Num;
  offy?: Num;
  offYType?: number;
}
export interface TweenSegment {
  /** Number of the easing. */
  type?: number;
  time: number;
  items: readonly { prop: string; from: number; to: number }[];
}

/** A part of an effect as the content file has it; numbers may be written as texts. */
export interface EffectItemData extends OffsetData {
  id: number;
  /**
   * `data` names the animation. `dir` is 8 if it has a sheet for each direction. `loop` is how often it plays; 0 is
   * endless.
   */
  disInfo: { data: string; dir?: number; loop?: number };
  effOwnerType?: number;
  layer?: number;
  scalex?: number;
  scaley?: number;
  rotation?: number;
  rotationType?: number;
  delay?: number;
  delayType?: number;
  tweenProps?: readonly TweenSegment[];
  move?: OffsetData & {
    type: number;
    speed?: number;
    distance?: number;
    distanceType?: number;
    rotation?: number;
    rotationType?: number;
    ease?: number;
  };
  endType?: number;
  endParam?: Num;
  tiggler?: number;
  tigglerParam?: Num;
  bindOwner?: boolean;
  useScreen?: boolean;
}

export interface Offset {
  readonly offx: number;
  readonly offy: number;
  readonly offYType?: number;
}
export type EffectMove = Offset & Omit<NonNullable<EffectItemData['move']>, keyof Offset>;

/** A part of an effect, ready to be played. */
export interface EffectItem extends Offset, Omit<EffectItemData, keyof Offset | 'move'> {
  readonly effOwnerType: number;
  readonly layer: number;
  readonly delay: number;
  readonly endParam: number;
  /** The part whose end starts this one; 0 when it starts with the effect. */
  readonly after: number;
  readonly move?: EffectMove;
}
export interface EffectRecord {
  readonly id: number;
  readonly data: readonly EffectItem[];
}

const number = (value: Num | undefined): number => Number(value) || 0;
const offset = ({ offx, offy, offYType }: OffsetData): Offset => ({
  offx: number(offx),
  offy: number(offy),
  offYType,
});

function readItem(item: EffectItemData, ids: ReadonlySet<number>): EffectItem {
  const { move, rotation, rotationType, tiggler, tigglerParam } = item;
  const after = tiggler ? number(tigglerParam) : 0;
  return {
    ...item,
    ...offset(item),
    effOwnerType: item.effOwnerType ?? 1,
    layer: item.layer ?? 0,
    delay: number(item.delay),
    endParam: number(item.endParam),
    // A row with an angle but no rotation type means a fixed angle.
    rotationType: rotationType ?? (rotation ? 0 : undefined),
    // A part that waits for a missing one would never be seen.
    after: ids.has(after) && after !== item.id ? after : 0,
    move: move?.type ? { ...move, ...offset(move) } : undefined,
  };
}

const isItem = (item: Partial<EffectItemData> | null): item is EffectItemData =>
  typeof item?.id === 'number' && typeof item.disInfo === 'object' && item.disInfo !== null;

/** The file: texts of JSON by effect id, with single quotes in place of double ones. */
type EffectFile = Readonly<Record<string, string>>;

/** All effects that can play over units, by their ids. */
export class EffectTable {
  private readonly records = new Map<number, EffectRecord | undefined>();

  constructor(private readonly file: () => EffectFile | null) {}

  /** An effect; nothing for an id that isn't in the file, or can't be read. */
  get(id: number): EffectRecord | undefined {
    if (this.records.has(id)) return this.records.get(id);
    const file = this.file();
    if (!file) return undefined;
    const text = Object.hasOwn(file, id) ? file[id] : undefined;
    const record = text === undefined ? undefined : this.read(id, text);
    this.records.set(id, record);
    return record;
  }

  private read(id: number, text: string): EffectRecord | undefined {
    try {
      const { data } = JSON.parse(text.replaceAll("'", '"')) as { data: EffectItemData[] };
      const items = data.filter(isItem);
      const ids = new Set(items.map((item) => item.id));
      return { id, data: items.map((item) => readItem(item, ids)) };
    } catch (error) {
      console.error(`effect ${id}`, error);
      return undefined;
    }
  }
}

export const effectTable = new EffectTable(() => resources.getRes<EffectFile>('effect_json'));
