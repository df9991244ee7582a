import { type Group, type Img, Tween } from '#engine';
import { Row } from '#core/views/Row';
import type { Component } from '#core/views/Component';
import type { GoddessLook, GoddessRow } from './goddessFacts.ts';
import { GodFigure } from './GodFigure.ts';
import { drawGodSkillFace, type GodSkillInfo, openGodSkillTip } from './godSkillCell.ts';
import type { HolyLandGoddessItemView } from './HolyLandGoddessItemView.ts';

const TURN_MS = 10_000;

/** A skill in a showcase. It looks the same whether or not the player has the goddess. */
export class GodDessGetTipRender extends Row('GodDessGetTipRenderSkin')<GodSkillInfo> {
  override onToStage(): void {
    this.clk(() => openGodSkillTip(this.data), this);
  }
  protected override dataChanged(): void {
    this.visible = !!drawGodSkillFace(this, this.data);
  }
}

/** A view with the parts of `godShowcase` in its layout. */
interface Stand extends Component {
  readonly img_line0: Img;
  readonly img_line1: Img;
  readonly img_line2?: Img;
  readonly img_bg: Img;
  readonly group_close: Group;
  readonly group_god: Group;
  readonly group_touchArea: Group;
  readonly goddessItem: HolyLandGoddessItemView;
}

/** A goddess before a turning halo. A tap on her makes her attack; one beside her and the controls closes the popup. */
export class GodShowcase {
  readonly figure: GodFigure;

  constructor(private readonly view: Stand) {
    this.figure = new GodFigure(view.group_god);
  }

  /** Call it in the view's `onOpen`. */
  open(row: GoddessRow, attire?: GoddessLook): void {
    const { view } = this;
    const { img_line0, img_line1, img_line2, img_bg, goddessItem } = view;
    [img_line0, img_line1, img_line2].forEach((line, i) => {
      if (line) line.source = `srsj_panel_lxa_${row.quality}_${i + 1}_png`;
    });
    img_bg.source = `srsj_panel_fz0${row.quality}_png`;
    goddessItem.setData(row.id);
    goddessItem.hideInfo();
    this.close();
    img_bg.rotation = 0;
    Tween.get(img_bg, { loop: true }).to({ rotation: 360 }, TURN_MS);
    this.figure.showLook(row, attire);
    view.group_touchArea.clk(() => this.figure.attack(), view);
    view.group_close.clk(() => view.close(), view);
  }

  /** Call it in the view's `destroy`. */
  close(): void {
    Tween.removeTweens(this.view.img_bg);
    this.figure.close();
  }
}
