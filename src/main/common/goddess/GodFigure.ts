import type { Group } from '#engine';
import { ColorUtil, DbCreateItem, SoundMgr } from '#pub';
import { goddessFacts, type GoddessLook, type GoddessRow } from './goddessFacts.ts';
import { GODDESS_STILL } from './portraits.ts';

const VOICE = 1;
/** In the panel, the still picture stands a pixel further left than an attire's. */
const STILL_IN_PANEL = { ...GODDESS_STILL, x: -321 };

/** The large figure of a goddess, and her voice. A goddess whom the player lacks stands still and grey. */
export class GodFigure {
  private figure: DbCreateItem | null = null;
  private isStill = false;
  private voice = '';
  /** Who spoke last: an attire, or a goddess without one. */
  private speaker: GoddessLook | undefined;

  constructor(private readonly place: Group) {}

  /** Shows a goddess as the player has her, in what she wears. */
  show(row: GoddessRow): void {
    this.showLook(row, goddessFacts.attire(row.id), !!goddessFacts.record(row.id), STILL_IN_PANEL);
  }
  /** Shows a goddess in an attire, also another player's. */
  showLook(row: GoddessRow, attire?: GoddessLook, isAlive = true, imgPos = GODDESS_STILL): void {
    const resource = attire?.skeletonRes ?? row.skeletonRes ?? '';
    const isStill = !isAlive || !!attire?.image;
    if (!this.figure || this.figure.key !== resource || this.isStill !== isStill) {
      this.clear();
      this.isStill = isStill;
      const options = { notSupportUseImg: true, justUseImg: isStill, imgPos };
      this.figure = this.place.addChild(DbCreateItem.get(resource, options));
    }
    const [x = 0, y = 0] = attire?.skeletonRes ? [] : (row.offsetpos ?? '').split(',').map(Number);
    Object.assign(this.figure, { x, y, filters: isAlive ? null : ColorUtil.FILTER_GRAY });
  }
  attack(): void {
    this.figure?.playAttack();
  }
  private clear(): void {
    // The next one who takes it from the pool must not find it grey or moved.
    if (this.figure) Object.assign(this.figure, { x: 0, y: 0, filters: null });
    this.figure?.removeSelf();
    this.figure?.dispose();
    this.figure = null;
  }

  /**
   * Lets a goddess introduce herself, if she or her attire wasn't the last one to speak. Without `onlyNew` she also
   * speaks again once she has finished.
   */
  speak(row: GoddessRow, onlyNew = true, attire = goddessFacts.attire(row.id)): void {
    const isNew = this.speaker !== (attire ?? row) || !this.voice;
    if (!isNew && (onlyNew || SoundMgr.ins.has(this.voice))) return;
    const voices = attire?.voice?.length ? attire.voice : (row.voice ?? []);
    this.hush();
    this.speaker = attire ?? row;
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
