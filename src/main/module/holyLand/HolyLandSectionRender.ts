/*
 * Draws one land as a mark that is won, next to win or still closed, and opens the land's popup on
 * a click. Both the arrival on the stage and new data lead to dataChanged, which redraws the whole
 * mark, so it has to bear being run repeatedly. The boss variant runs the same drawing first and
 * then adds a figure, which it loads only when it differs from the one shown.
 */
import { type PartsOf, Tween } from '#engine';
import { ColorUtil, MovieClip } from '#pub';
import { BaseRender } from '#core/views/BaseRender';
import { ui } from '#core/views/UIMgr';
import { HolyLandSectionView } from './HolyLandSectionView.ts';
import type { TypeSection } from './TypeSection.ts';

const BOUNCE = 400;
const LIGHT = 'us_bossxz';

type MarkSkin = 'HolyLandSectionRenderSkin' | 'HolyLandSectionBossRenderSkin';

export interface HolyLandSectionRender extends PartsOf<'HolyLandSectionRenderSkin'> {}
/** A land on the chapter's page. */
export class HolyLandSectionRender extends BaseRender<TypeSection> {
  constructor(skin: MarkSkin = 'HolyLandSectionRenderSkin') {
    super();
    this.skinName = skin;
  }

  override onToStage(): void {
    this.grpHotspot.clk(this.openSection, this);
    if (this.data) this.dataChanged();
  }
  override destroy(): void {
    // The arrow's tween loops without end, so it has to be stopped here.
    Tween.removeTweens(this.imgArrow);
    this.grpImg.filters = null;
  }

  protected override dataChanged(): void {
    const { data, star, lblName, grpName, imgCan, imgNo, grpOption } = this;
    const isOpen = data.getActive();
    const isNext = isOpen && !data.star;
    lblName.text = data.sectionName;
    this.imgRed.visible = false;
    this.grpImg.filters = isOpen ? null : ColorUtil.FILTER_GRAY;
    star.data = data.star;
    grpOption.removeChildren();
    // An open land without stars gets its name and imgCan, an open one with 2 stars gets the stars
    // and its name, and a closed one gets imgNo and its name. The parts are taken out and added
    // again, so their order here is their order in the group.
    const state = isNext ? [grpName, imgCan] : isOpen ? [star, grpName] : [imgNo, grpName];
    for (const part of state) grpOption.addChild(part);
    MovieClip.addDisplayMc(this.imgEff, { url: LIGHT, pos: { x: 0, y: 0 } }, isNext);
    this.showArrow(isNext);
  }

  private showArrow(shows: boolean): void {
    const { imgArrow, grpArrow } = this;
    // Each redraw comes through here; without this, loops would pile up on the same arrow. The old
    // loop may stop halfway, hence the reset of y.
    Tween.removeTweens(imgArrow);
    grpArrow.visible = shows;
    imgArrow.y = 0;
    if (shows)
      Tween.get(imgArrow, { loop: true })
        .to({ y: grpArrow.height - imgArrow.height }, BOUNCE)
        .to({ y: 0 }, BOUNCE);
  }
  private openSection(): void {
    if (this.data.getActive(true)) ui.popup(HolyLandSectionView, { params: [this.data] });
  }
}

export interface HolyLandSectionBossRender extends PartsOf<'HolyLandSectionBossRenderSkin'> {}
/** The land of a boss, who stands there. */
export class HolyLandSectionBossRender extends HolyLandSectionRender {
  private shown = 0;

  constructor() {
    super('HolyLandSectionBossRenderSkin');
  }
  override destroy(): void {
    super.destroy();
    this.shown = 0;
  }

  protected override dataChanged(): void {
    super.dataChanged();
    const { res = 0, scale = 1 } = this.data.monster ?? {};
    this.grpBoss.scale = scale;
    // Off the stage nothing is loaded and `shown` keeps its old value, so the redraw in onToStage
    // still sees a difference and loads the figure.
    if (res === this.shown || !this.stage) return;
    this.shown = res;
    this.figure.showLook({ bodyResId: res });
  }
}
