import { type DisplayObject, type PartsOf, Tween } from '#engine';
import { MovieClip } from '#pub';
import type { GridItemView } from '#common/cells/GridItemView';
import type { FusionEntry, FusionSlot } from './fusionCells.ts';

/** For each number of pieces the slots that hold them, in the order in which they are filled. */
const SLOT_SETS: readonly (readonly number[])[] = [[], [4], [0, 1], [0, 1, 4], [0, 1, 2, 3], [0, 1, 2, 3, 4]];
/** The angle of each slot's streak of light, in degrees. */
const STREAKS = [-35, -140, 40, 147, 90];
const FLIGHT = 400;
const ENTRANCE = { scale: 1.6, wait: 100, shrink: 120, fade: 160 };

/** The slots of a fusion page, and all that moves on them. */
export class FusionBoard {
  private readonly parts: PartsOf<'GodTarotComposeSkin'>;
  private readonly slots: readonly FusionSlot[];
  private readonly flying: readonly GridItemView[];
  /** The parts that fade in once the first ring has settled, each with its final alpha. */
  private readonly following: ReadonlyMap<DisplayObject, number>;
  private inUse: readonly FusionSlot[] = [];

  constructor(parts: PartsOf<'GodTarotComposeSkin'>) {
    this.parts = parts;
    this.following = new Map(
      [parts.img_di2, parts.img_di3, parts.img_di4, parts.group_matrials].map((part) => [part, part.alpha]),
    );
    this.slots = [parts.item0, parts.item1, parts.item2, parts.item3, parts.item4];
    this.flying = [parts.gridItem0, parts.gridItem1, parts.gridItem2, parts.gridItem3, parts.gridItem4];
  }

  /** Shows the slots for this number of pieces, with the pieces that lie on the board. */
  show(count: number, laid: readonly FusionEntry[]): void {
    this.inUse = (SLOT_SETS[count] ?? []).map((at) => this.slots[at]!);
    for (const slot of this.slots) {
      const at = this.inUse.indexOf(slot);
      slot.visible = at >= 0;
      slot.setData(laid[at]);
    }
  }

  /** Copies of the pieces fly to the middle. */
  gather(): void {
    const { gridItem: middle, group_effect } = this.parts;
    this.inUse.forEach((slot, i) => {
      const cell = this.flying[i]!;
      cell.setData(slot.data?.data);
      Object.assign(cell, { visible: true, x: slot.x, y: slot.y });
      Tween.get(cell).to({ x: middle.x, y: middle.y }, FLIGHT);
      const rotation = STREAKS[this.slots.indexOf(slot)];
      MovieClip.playViewMc({
        contianer: group_effect,
        playTp: 'tlhc_liuxian',
        mcCount: STREAKS.length + 1,
        rotation,
      });
    });
  }
  burst(): void {
    MovieClip.playViewMc({ contianer: this.parts.group_effect, playTp: 'tlhc_baodian' });
    this.hideTweenItem();
  }
  hideTweenItem(): void {
    for (const cell of this.flying) {
      Tween.removeTweens(cell);
      cell.visible = false;
    }
  }

  enter(): void {
    const { img_di1 } = this.parts;
    const { scale, wait, shrink, fade } = ENTRANCE;
    this.stop();
    img_di1.scale = scale;
    Tween.get(img_di1).wait(wait).to({ scaleX: 1, scaleY: 1 }, shrink);
    [...this.following].forEach(([part, alpha], i) => {
      part.alpha = 0;
      Tween.get(part)
        .wait(wait + shrink + (i * fade) / 2)
        .to({ alpha }, fade);
    });
  }
  stop(): void {
    this.hideTweenItem();
    for (const part of [this.parts.img_di1, ...this.following.keys()]) Tween.removeTweens(part);
  }
}
