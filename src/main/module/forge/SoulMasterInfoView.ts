/*
 * Draws one chapter of the node table as a chain of nodes joined by lines. The chapter's rows go,
 * in table order, to the node views that already stand in boxNodes, and spare views are hidden.
 * The first draws after opening fade in, from the last node to the first; once the played flag is
 * set, a redraw shows everything at once.
 */
import { type ComponentProps, Ev, Img, type KindOf, Tween } from '#engine';
import { ColorUtil, lanTxt, loopMgr } from '#pub';
import type { KVData } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { choicesOf, duanZaoModel } from './DuanZaoModel.ts';
import type { SoulNodeRow } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    SoulMasterInfoView: KindOf<SoulMasterInfoView, ComponentProps>;
    SoulMasterItemView: KindOf<SoulMasterItemView, ComponentProps>;
  }
}

const FADE_MS = 150;
const PLAYED_MS = 750;
const UNKNOWN = '？？？？？';

export const iconOfProp = ({ key }: KVData<string, number>): string =>
  `${config.propertytype.getCfgByProp('key', key)?.icon}_png`;
export const textOfProp = (prop: KVData<string, number>): string =>
  String(PropUtil.getFormatPropStr([prop], '{0}+{1}'));

/** A node of the master of souls. While a finger rests on it, a bubble tells what it gives. */
export class SoulMasterItemView extends View('SoulMasterItemSkin') {
  override onOpen(): void {
    this.boxProp.visible = false;
    this.on(Ev.BEGIN, () => (this.boxProp.visible = true), this);
    for (const event of [Ev.MOVE, Ev.END, Ev.END_OUTSIDE, Ev.CANCEL])
      this.on(event, () => (this.boxProp.visible = false), this);
  }

  setMasterItemInfo(node: SoulNodeRow): void {
    const choices = choicesOf(node);
    const isChoice = choices.length > 1;
    const given = duanZaoModel.getSoulNodeProp(node);
    // A node with one choice tells its attribute even while getSoulNodeProp gives nothing; a node
    // with several stays at UNKNOWN until one has been taken.
    const told = isChoice ? given : choices[0];
    this.boxDian.visible = !isChoice;
    this.boxSkill.visible = isChoice;
    this.boxDian.filters = this.boxSkill.filters = given ? null : ColorUtil.FILTER_GRAY;
    this.lblDian.text = this.lblSkill.text = node.level + lanTxt.k_698;
    if (isChoice) this.imgSkill.source = given ? iconOfProp(given) : 'kongsx_png';
    this.imgSelect.scale = isChoice ? 1 : 0.45;
    // Compares row objects, not ids, so the node has to be the very row that the model returns.
    // SoulMasterView later reads this flag to find the node it scrolls to.
    this.imgSelect.visible = node === duanZaoModel.getSoulWillActCfg();
    this.lblProp.text = told ? textOfProp(told) : UNKNOWN;
    this.imgProp.width = this.lblProp.width + 5;
  }
}

/** One chapter of the master of souls: its nodes, and lines between them. */
export class SoulMasterInfoView extends View('SoulMasterInfoSkin') {
  /**
   * Keyed by the later node of each pair. Lines are made once and reused for other chapters.
   */
  private readonly lines = new Map<SoulMasterItemView, Img>();
  private played = false;

  get nodes(): SoulMasterItemView[] {
    return this.boxNodes.children as SoulMasterItemView[];
  }

  override onOpen(): void {
    this.played = false;
  }
  override destroy(): void {
    for (const part of [...this.nodes, ...this.lines.values()]) Tween.removeTweens(part);
  }

  updateChapterView(chapter: number): void {
    const { nodes } = this;
    const rows = config.equipSmelt.list.filter((row) => row.chapter === chapter).slice(0, nodes.length);
    // Stops the fades of an earlier draw, which would otherwise go on changing the alpha and width
    // set below.
    this.destroy();
    for (const line of this.lines.values()) line.visible = false;
    nodes.forEach((node, i) => {
      const row = rows[i];
      node.visible = !!row;
      if (!row) return;
      // The nodes appear one after the other, the last one first.
      const delay = FADE_MS * (rows.length - 1 - i);
      node.setMasterItemInfo(row);
      node.alpha = this.played ? 1 : 0;
      if (!this.played) Tween.get(node).wait(delay).to({ alpha: 1 }, FADE_MS);
      if (i) this.showLine(node, nodes[i - 1]!, row, delay + 1);
    });
    for (const n of [0, 1, 2] as const)
      this[`imgBg${n}`].source = rows[0] ? `${rows[0].bgImage}dt0${n + 1}_jpg` : null;
    // A redraw before this moment still fades in. With five rows the first node waits 4 × 150 =
    // 600 ms and is done at 750 ms.
    if (!this.played) loopMgr.once(this.markPlayed, this, PLAYED_MS);
  }

  private markPlayed(): void {
    this.played = true;
  }

  private showLine(
    node: SoulMasterItemView,
    before: SoulMasterItemView,
    row: SoulNodeRow,
    delay: number,
  ): void {
    const line = this.lines.get(node) ?? this.newLine(node);
    const [dx, dy] = [before.x - node.x, before.y - node.y];
    const width = Math.hypot(dx, dy);
    line.visible = true;
    // The line leads back to the node before: if that one lies 100 to the left at the same height,
    // dx is -100, dy is 0, and the line is 100 long and turned by 180 degrees.
    line.rotation = (Math.atan2(dy, dx) * 180) / Math.PI;
    line.filters = duanZaoModel.getSoulInfoById(row.id) ? null : ColorUtil.FILTER_GRAY;
    line.width = this.played ? width : 0;
    if (!this.played) Tween.get(line).wait(delay).to({ width }, FADE_MS);
  }

  private newLine(node: SoulMasterItemView): Img {
    const line = new Img('jlds_panel_xian_png');
    line.grid = [20, 0, 30, 12];
    line.height = 12;
    // With the anchor at the left end, halfway up, the line turns around the middle of its node
    // and grows out of it.
    line.setAnchor(0, line.height / 2);
    line.x = node.x + node.width / 2;
    line.y = node.y + node.height / 2;
    this.lines.set(node, line);
    return this.boxLines.addChild(line);
  }
}
