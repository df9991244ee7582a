/*
 * Shows one goddess at a time inside the given group and plays her voice lines. Drawing and
 * speaking run independently: `show` keeps the current display object while resource and ownership
 * stay the same, and `speak` remembers who spoke last and which sound was chosen. Both prefer the
 * data of the attire she wears to that of her own row. `close` ends both.
 */
import type { Group } from '#engine';
import { ColorUtil, DbCreateItem, SoundMgr } from '#pub';
import { config } from '#core/tables/config';
import { goddessModel } from './GoddessModel.ts';
import type { GoddessRow } from './tables.ts';

const VOICE = 1;
/** Still pictures reach this far from the figure's origin. */
const PICTURE = { x: -370, y: -500 };

/** The large figure of a goddess, and her voice. Who isn't there yet stands still and grey. */
export class GodFigure {
  private figure: DbCreateItem | null = null;
  private isOwned = false;
  private voice = '';
  private speaker = 0;

  constructor(private readonly place: Group) {}

  show(row: GoddessRow): void {
    const record = goddessModel.getGoddessByID(row.id);
    const attire = config.goddessAttire?.get(record?.skin)?.skeletonRes;
    const resource = attire ?? row.skeletonRes;
    // Ownership counts as well as the resource, because `justUseImg` is passed only on creation:
    // winning the goddess must replace the still picture even if the resource is unchanged.
    if (this.figure?.key !== resource || this.isOwned !== !!record) {
      this.clear();
      this.isOwned = !!record;
      this.figure = DbCreateItem.get(resource, {
        notSupportUseImg: true,
        justUseImg: !record,
        imgPos: PICTURE,
      });
      this.place.addChild(this.figure);
    }
    this.figure!.filters = record ? null : ColorUtil.FILTER_GRAY;
    // An attire ignores the row's offset and stands at 0, 0. Otherwise "12,-30" gives x 12 and y
    // -30, and a missing offset gives 0, 0.
    const [x = 0, y = 0] = attire ? [] : (row.offsetpos ?? '').split(',').map(Number);
    this.figure!.x = x;
    this.figure!.y = y;
  }
  private clear(): void {
    this.figure?.removeSelf();
    this.figure?.dispose();
    this.figure = null;
  }

  /** Another goddess introduces herself; without `onlyNew` the same one speaks again when she has ended. */
  speak(row: GoddessRow, onlyNew = true): void {
    // An empty `voice` also counts as new, so after `close` the same goddess can speak again
    // although `speaker` still holds her id.
    const isNew = this.speaker !== row.id || !this.voice;
    if (!isNew && (onlyNew || SoundMgr.ins.has(this.voice))) return;
    const attire = config.goddessAttire?.get(goddessModel.getGoddessByID(row.id)?.skin);
    const voices = attire?.voice?.length ? attire.voice : (row.voice ?? []);
    this.hush();
    this.speaker = row.id;
    // With three voices the index is 0 to 2. An empty list yields `undefined`, hence the empty
    // string and no playback.
    this.voice = voices[Math.floor(Math.random() * voices.length)] ?? '';
    if (this.voice) SoundMgr.ins.playOnce(this.voice, VOICE);
  }
  private hush(): void {
    if (this.voice) SoundMgr.ins.stop(this.voice);
    this.voice = '';
  }

  close(): void {
    this.clear();
    this.hush();
  }
}
