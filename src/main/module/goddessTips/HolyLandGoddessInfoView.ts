import { Ev } from '#engine';
import { fill, lanTxt, loopMgr } from '#pub';
import { GodShowcase } from '#common/goddess/GodShowcase';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { goddessModel } from '#module/goddess/GoddessModel';
import { goddessUpModel } from '#module/goddess/GoddessUpModel';

/** Why the goddess is shown: as a preview, because she was just won, or as a reward to win. */
const Mode = { look: 0, won: 1, prize: 3 } as const;
const TITLES: Readonly<Record<number, string>> = {
  [Mode.won]: 'ns_title_hdns_png',
  [Mode.prize]: 'ns_title_nsjl_png',
};

/**
 * Presents a goddess with her skills and attributes. With `seconds` it closes by itself, unless the player looks at a
 * skill.
 */
export class HolyLandGoddessInfoView extends View('HolyLandGoddessInfoSkin') {
  private readonly showcase = new GodShowcase(this);
  private secondsLeft = 0;

  override onOpen(godId = 0, mode: number = Mode.look, seconds = 0): void {
    const row = config.goddess.get(godId);
    if (!row) return this.close();
    this.showcase.open(row);
    if (mode === Mode.won) {
      this.showcase.figure.speak(row);
      // Nobody has asked for this popup, so it closes wherever the player taps.
      this.group_touchArea.clk(() => this.close(), this);
    }
    this.img_title.source = TITLES[mode] ?? 'ns_title_nsyl_png';
    this.lbl_godType.textFlow = fill(lanTxt.k_877, goddessModel.getGoddessTypeName(row));
    this.lbl_percent.textFlow = fill(lanTxt.k_270, row.getCharaterProp);
    this.list_props.setDataArr(PropUtil.getPropVos(row.prop));
    this.list_skill.setDataArr(
      goddessUpModel.getSkillInfos(godId, 2, goddessModel.getGoddessByID(godId), false),
    );
    this.on(Ev.TAP, this.stay, this);
    this.countDown(seconds);
  }
  override destroy(): void {
    this.showcase.close();
  }

  private countDown(seconds: number): void {
    this.secondsLeft = seconds;
    this.lbl_time.text = seconds ? fill(lanTxt.goddessClosesIn, seconds).markup : '';
    loopMgr.clear(this.tick, this);
    if (seconds) loopMgr.once(this.tick, this, 1000);
  }
  private tick(): void {
    if (this.secondsLeft > 1) this.countDown(this.secondsLeft - 1);
    else this.close();
  }
  private stay(): void {
    this.countDown(0);
  }
}

/** An attribute that the goddess gives the hero. */
export class GodGiftRender extends Row('GodGiftRenderSkin')<PropVo> {
  protected override dataChanged(): void {
    this.lbl_prop.text = `${this.data.name} +${this.data.valueStr}`;
  }
}
