import { Ease, type Group, type Point, Tween } from '#engine';
import { lanTxt, MovieClip } from '#pub';
import { EquipPosList } from '#core/items/EquipModel';
import type { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import type { CombatModuleView } from '#common/attributes/CombatModuleView';
import { abyssEquip } from './AbyssEquipModel.ts';
import { type AbyssGridView, cellOf, type PartCells } from './AbyssGridView.ts';
import type { WornPiece } from './records.ts';

/** The parts that `wornRing` of the layouts gives a page. */
interface RingParts extends PartCells {
  readonly grpRing: Group;
  readonly curGrid: AbyssGridView;
  readonly combatView: CombatModuleView;
  readonly eftGrp: Group;
  readonly eftGrpTop: Group;
}

/** The parts left and right in each row of the ring, from the top down. The rows unfold in this order. */
const PAIRS = [
  [3, 7],
  [2, 4],
  [5, 8],
  [1, 6],
];
const CENTRE = { x: 274, y: 170 };
const MOVE = 250;
const STAGGER = 90;
const SHORT_STAGE = 1200;
/** The `top` of the ring and of the group below it, on a short and on a tall stage. */
const TOPS = { short: { ring: 140, info: 530 }, tall: { ring: 210, info: 670 } };

/** The eight parts around the selected one, as the star page and the inscription page show them. */
export class WornRing {
  /** The selected part; 0 for none. */
  pos = 0;
  private readonly homes = new Map<number, Point>();
  private readonly clips: MovieClip[] = [];

  constructor(
    private readonly page: Component & RingParts,
    private readonly selected: () => void,
  ) {}

  get worn(): WornPiece | undefined {
    return abyssEquip.getWearEquipByPos(this.pos);
  }
  get isTall(): boolean {
    return (this.page.stage?.height ?? 0) > SHORT_STAGE;
  }

  /** `info` is what the page shows below the ring. */
  open(redKey: number, first: number, info: Group): void {
    const { page } = this;
    this.close();
    for (const pos of EquipPosList) {
      const cell = cellOf(page, pos);
      cell.enabledTip = false;
      cell.clk(() => this.tapped(pos), page);
      page.bindRedCtrl(redKey, cell, pos);
    }
    const tops = this.isTall ? TOPS.tall : TOPS.short;
    page.grpRing.top = tops.ring;
    info.top = tops.info;
    this.unfold();
    this.pos = first;
    this.draw();
    this.selected();
  }

  private tapped(pos: number): void {
    if (!abyssEquip.getWearEquipByPos(pos)) return ui.showMsg(lanTxt.k_1220);
    if (pos === this.pos) return;
    this.pos = pos;
    this.draw();
    this.selected();
  }

  draw(): void {
    const { page, worn } = this;
    for (const pos of EquipPosList) {
      const cell = cellOf(page, pos);
      cell.setData(pos, abyssEquip.getWearEquipByPos(pos), false);
      cell.imgSelect.visible = pos === this.pos;
    }
    page.curGrid.visible = !!worn;
    if (worn) page.curGrid.setData(this.pos, worn);
    MovieClip.addDisplayMc(page.curGrid, { url: 'abyssequip_zbk', pos: { x: 60, y: 60 } }, !!worn);
    page.combatView.setCombat(abyssEquip.getFightTotal());
  }

  private unfold(): void {
    const { page, homes } = this;
    for (const scaleX of [1, -1]) {
      const once = MovieClip.get(true).playAndAdd(
        'abyssequip_dk',
        1,
        () => (once.visible = false),
        page.eftGrpTop,
      );
      const looping = MovieClip.get(true).playAndAdd('abyssequip_dk1', 0, null, page.eftGrp);
      this.clips.push(Object.assign(once, { scaleX }), Object.assign(looping, { scaleX }));
    }
    PAIRS.forEach((pair, turn) => {
      for (const pos of pair) {
        const cell = cellOf(page, pos);
        if (!homes.has(pos)) homes.set(pos, { x: cell.x, y: cell.y });
        Tween.get(Object.assign(cell, CENTRE))
          .wait(turn * STAGGER)
          .to({ ...homes.get(pos)! }, MOVE, Ease.sineOut);
      }
    });
  }

  close(): void {
    this.pos = 0;
    for (const clip of this.clips.splice(0)) Object.assign(clip, { scaleX: 1, visible: true }).recoverMc();
    for (const pos of EquipPosList) Tween.removeTweens(cellOf(this.page, pos));
  }
}
