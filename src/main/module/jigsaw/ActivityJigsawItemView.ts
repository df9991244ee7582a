/*
 * Draws one piece of the jigsaw and switches it between its normal, selected and full-colour
 * looks. The node has to be set first: this loads the images and resets the look, and later
 * changes adjust only colour, scale and number.
 */
import type { ComponentProps, KindOf } from '#engine';
import { ColorUtil } from '#pub';
import { View } from '#core/views/View';
import type { JigsawNode } from './DataJigsaw.ts';

declare module '#engine' {
  interface Kinds {
    ActivityJigsawItemView: KindOf<ActivityJigsawItemView, ComponentProps>;
  }
}

const DARK_ALPHA = 0.45;
const SELECTED_SCALE = 1.08;

export const pieceOf = ({ cfg }: JigsawNode): string => `pt_icn_${cfg.chipId}_png`;

/** A piece of the picture: dark with its number, until it is filled. */
export class ActivityJigsawItemView extends View('ActivityJigsawItemSkin') {
  override isSingle = false;
  private row: JigsawNode | undefined;

  get cfgId(): number {
    return this.row?.subId ?? 0;
  }
  get isFilled(): boolean {
    const { row } = this;
    return !!row && row.parent.getJigsawChipActById(Number(row.cfg.chipId));
  }

  setSelectJigsawInfo(node: JigsawNode | undefined): void {
    this.row = node;
    this.imgIcon.source = node ? pieceOf(node) : null;
    this.imgLd.source = node ? `pt_numb_${node.cfg.chipId}_png` : null;
    this.initSelectState();
  }
  initSelectState(): void {
    // Undoes a selection: an unfilled piece turns dark again, while a filled one keeps its colour.
    this.light(this.isFilled);
    this.scale = 1;
  }
  setSelectState(): void {
    this.light(true);
    this.scale = SELECTED_SCALE;
  }
  /** Shows the piece in full colour, whether it is filled or not. */
  showWhole(node: JigsawNode | undefined): void {
    this.setSelectJigsawInfo(node);
    this.light(true);
  }

  private light(on: boolean): void {
    this.imgIcon.filters = on ? null : ColorUtil.FILTER_GRAY;
    this.imgIcon.alpha = on ? 1 : DARK_ALPHA;
    // A piece without a node has no number image, so the group stays hidden even when the piece is
    // dark.
    this.grpNum.visible = !on && !!this.row;
  }
}
