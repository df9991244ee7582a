import { Ev } from '#engine';
import { ColorUtil, fill, lanTxt } from '#pub';
import { showGodAvatar, talentText } from '#common/goddess/godPlace';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { limitGodslModel, type TrialGoddess } from './LimitGodShiLianModel.ts';

const NO_GODDESS = 0xffe9b0;
/** Height of the plate behind the name: for the name alone, and for a name with a talent below it. */
const PLATE = { one: 36, two: 66 };

/** A place in the trial's team, with who was chosen for it. */
export class LimitOutFightTopRender extends Row('LimitOutFightTopRenderSkin')<TrialGoddess | undefined> {
  /** Draws the row again, because its figure was released when the row left the stage. */
  override onToStage(): void {
    this.btnRemove.clk(() => this.data && limitGodslModel.changeGodFightState(this.data, false), this);
    this.lblTalent.on(Ev.LINK, ComUtil.handleDoTextLink, this);
    this.dataChanged();
  }
  override destroy(): void {
    showGodAvatar(this.grpGod);
  }

  protected override dataChanged(): void {
    const row = config.goddess.get(this.data?.id);
    const talent = row && talentText(row);
    showGodAvatar(this.grpGod, row?.id);
    this.grpLock.visible = false;
    this.btnRemove.visible = this.grpBonus.visible = !!row;
    this.imgNone.visible = !row;
    this.imgPlate.height = row ? PLATE.two : PLATE.one;
    this.lblName.text = row?.name ?? lanTxt.k_325;
    this.lblName.textColor = row ? ColorUtil.COLOR_NUM[row.quality]! : NO_GODDESS;
    this.imgType.source = row ? `goddess_${row.godType}_png` : null;
    this.lblTalent.textFlow = talent ? fill(lanTxt.k_1020, talent) : '';
  }
}

/** A place of a team that can only be looked at. */
export class LimitTeamRender extends LimitOutFightTopRender {
  protected override dataChanged(): void {
    super.dataChanged();
    this.btnRemove.visible = false;
  }
}
