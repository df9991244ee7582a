import type { DisplayObject, Group, Img, Label } from '#engine';
import { observer } from '#pub';
import { GodFigure } from '#common/goddess/GodFigure';
import { previewBigSkill } from '#common/goddess/previewBigSkill';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config, tableOf } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import type { Component } from '#core/views/Component';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { LIMIT_SUMMON_CHANGED } from './events.ts';
import type { LimitWishRow } from './tables.ts';

/** The parts of `wishGoddess` in a layout. */
interface Stage extends Component {
  readonly grpMask: Group;
  readonly group_god: Group;
  readonly imgName: Img;
  readonly imgTitle: Img;
  readonly imgHead: Img;
  readonly imgQuality: Img;
  readonly imgType: Img;
  readonly imgTalent: Img;
  readonly imgSkill: Img;
  readonly lblSkill: Label;
  readonly btnPreview: DisplayObject;
}

/** The goddess of a wish on a page: her figure, her names, her talent and her big skill. */
export class WishGoddess {
  private readonly figure: GodFigure;
  private skillId = 0;
  private row: GoddessRow | undefined;

  constructor(private readonly page: Stage) {
    const { grpMask, group_god } = page;
    this.figure = new GodFigure(group_god);
    // Cuts the figure off where the page's panel begins.
    grpMask.scrollEnabled = true;
  }

  /** Call this from the page's `onOpen`. `refill` runs whenever the event or its wish changes. */
  open(refill: () => void): void {
    const { page } = this;
    observer.on(LIMIT_SUMMON_CHANGED, refill, page);
    page.btnPreview.clk(() => this.row && previewBigSkill(this.row.id), page);
    page.imgSkill.clk(
      () => this.skillId && openNamed('BuffTipsView', { params: [this.skillId, true] }),
      page,
    );
  }

  show(wish: LimitWishRow | undefined): void {
    const row = config.goddess.get(wish?.goddessId);
    if (!row) return;
    const { page } = this;
    const { id, quality, godType, talentSkill } = row;
    const talent = tableOf('passiveskill')?.getCfgByProp('skillId', talentSkill);
    const skill = goddessModel.getGodBigSkill(id);
    this.row = row;
    this.skillId = skill?.skillId ?? 0;
    this.figure.showLook(row);
    page.imgName.source = `s_title_${id}_png`;
    page.imgTitle.source = `h_title_${id}_png`;
    page.imgHead.source = `goddessHead_${id}_png`;
    page.imgQuality.source = `ns_bq_${quality}_png`;
    page.imgType.source = `goddess_${godType}_png`;
    page.imgTalent.source = talent ? ResNameUtil.getSkilIcon(talent['icon'] as string) : null;
    if (!skill) return;
    page.imgSkill.source = ResNameUtil.getSkilIcon(skill.icon ?? skill.skillId);
    page.lblSkill.text = skill.name;
  }
  /** Call this from the page's `destroy`. */
  close(): void {
    this.figure.close();
  }
}
