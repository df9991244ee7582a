/*
 * Shows the effects that a team's line-up can have: one view lists them with the active one
 * marked, the other celebrates a single effect. Both take icons and texts from `godZhenRongModel`
 * by the type of line-up. The list redraws on each team event, while the celebration runs once and
 * closes at a tap.
 */
import { Ev, Tween } from '#engine';
import { ColorUtil, loopMgr, MovieClip, observer } from '#pub';
import { Play } from '#core/play/playTypes';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { TEAM_EVENTS } from './events.ts';
import { godZhenRongModel } from './GodZhenRongModel.ts';
import { lineUpAsks } from './lineUpAsks.ts';

interface Effect {
  readonly type: number;
  readonly isActive: boolean;
}

export class GodOutComposeRender extends Row('GodOutComposeRenderSkin')<Effect> {
  protected override dataChanged(): void {
    const { type, isActive } = this.data;
    this.img_bg.source = isActive ? 'tl_zb_bg03_png' : 'tl_zb_bg_png';
    this.img_icon.source = `${godZhenRongModel.getEffect(type)?.icon}_png`;
    this.img_icon.filters = isActive ? null : ColorUtil.FILTER_GRAY;
    this.lbl_des.textFlow = godZhenRongModel.getZhenRongDes(type) ?? '';
    this.lbl_active.visible = isActive;
  }
}

/**
 * All effects of line-ups. The effect of the present team is marked; with `Play.tarot`, that of the tarot realm's team.
 */
export class GodOutComposeView extends View('GodOutComposeSkin') {
  override onOpen(playType?: number): void {
    // The closure keeps `playType`, so that a redraw still looks at the team the view was opened
    // for.
    for (const event of TEAM_EVENTS) observer.on(event, () => this.draw(playType), this);
    this.draw(playType);
  }
  private draw(playType?: number): void {
    const model = godZhenRongModel;
    const active = model.getZhenRongType(
      playType === Play.tarot ? lineUpAsks.tarotRealmTeam() : model.teamIds,
    );
    // Types without an effect row are left out of the list.
    const types = [...model.zhenRongType2SkillId.keys()].filter((type) => model.getEffect(type));
    this.list_compose.setDataArr(types.map((type) => ({ type, isActive: type === active })));
  }
}

const START_MS = 180;
const TEXT_MS = 500;
/** The background opens from `low` to `high`. */
const BAND = { low: 20, high: 370 };

/** Celebrates the effect of a type of line-up. */
export class GodOutComposeSuccessView extends View('GodOutComposeSuccessSkin') {
  override anima = 0;

  override onOpen(type = 0): void {
    // Closes at once for an unknown type, such as the default 0 when it isn't a key of the map.
    if (!godZhenRongModel.zhenRongType2SkillId.has(type)) return this.close();
    const effect = godZhenRongModel.getEffect(type);
    this.lbl_des.textFlow = godZhenRongModel.getZhenRongDes(type) ?? '';
    this.img_icon.source = effect ? `${effect.icon}_png` : null;
    this.enter();
  }
  override destroy(): void {
    this.stage?.off(Ev.TAP, this.leave, this);
    for (const part of [this.img_bg, this.img_title, this.img_icon, this.lbl_des]) Tween.removeTweens(part);
    MovieClip.addDisplayMc(this.group_eff, null, false);
  }

  private enter(): void {
    const { img_bg, img_title, img_icon, lbl_des } = this;
    // Clears what an earlier opening may have left running. Otherwise an old tween could overwrite
    // the start values set next.
    this.destroy();
    for (const part of [img_bg, img_title, img_icon, lbl_des]) part.alpha = 0;
    img_bg.height = BAND.low;
    // The background opens from 180 to 380 ms and the title fades in until 480 ms. Icon and text
    // both start at 500 ms, after these two, and end at 900 and 950 ms.
    Tween.get(img_bg).wait(START_MS).to({ height: BAND.high, alpha: 1 }, 200);
    Tween.get(img_title)
      .wait(START_MS)
      .call(() => this.shine())
      .to({ alpha: 1 }, 300);
    Tween.get(img_icon).wait(TEXT_MS).to({ alpha: 1 }, 400);
    Tween.get(lbl_des).wait(TEXT_MS).to({ alpha: 1 }, 450);
    // The tap that changed the team still bubbles up to the stage, where it would close this at once.
    loopMgr.doNextFrame(() => this.stage?.on(Ev.TAP, this.leave, this), this);
  }
  private shine(): void {
    MovieClip.addDisplayMc(this.group_eff, { url: 'manor_pq2_eff', pos: { x: 320, y: 73 } }, true);
  }
  private leave(): void {
    this.close();
  }
}
