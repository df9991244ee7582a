/*
 * Shows seven login gifts in fixed boxes and lets the player claim them. The view hands each box
 * its row from welfareModel and handles taps on it; the box draws itself from the row's state. The
 * last box differs: it shows two figures in place of an icon, and these describe their rewards
 * until the gift can be claimed. The panel, the jump, its check and the main screen's button are
 * registered at the end, and all but the jump itself depend on fourtDayOpen.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { fill, MovieClip, observer, request } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityUtils } from '#activity/ActivityUtils';
import { LOGIN_DAYS_CHANGED } from '#activity/events';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { buttonTraits } from '#core/mainScreen/buttons';
import { looks } from '#core/player/looks';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import type { WelfareRow } from './tables.ts';
import { welfareModel } from './WelfareModel.ts';

/** The index of the seventh day, whose box is higher and shows its clothes and weapon on figures. */
const LAST = 6;
const FRAMES = {
  low: { frame: 'dlhl_btn_icondk01_png', light: 'dlhl_btn_icondk02_png', shade: 'dlhl_bg_ylq_png' },
  high: { frame: 'dlhl_btn_icondk01_1_png', light: 'dlhl_btn_icondk02_2_png', shade: 'dlhl_bg_ylq1_png' },
} as const;

const isReady = (row: WelfareRow | undefined): boolean =>
  !!row && welfareModel.loginDays.stateOf(row) === RewardState.ready;
const showTips = (row: WelfareRow | undefined, rewardIndex: number): void =>
  linkModel.linkItemTips(gridModel.getGridVo(row?.reward[rewardIndex]));

/** The picture of a fashion or weapon on a figure; 0 for any other item. */
const fashionOf = (itemId: number | undefined): number =>
  config.fashion?.getCfgByProp('itemId', itemId ?? 0)?.showRes ?? 0;

/** The login gifts of seven days. */
export class FourteenLoginView extends View('FourteenLoginSkin', ActivityBasePanel) {
  private boxes: readonly DayServerRender[] = [];

  /**
   * The boxes are parts of the skin and not rows of a list, so their index is set by hand. It must
   * be there before they get data, because dataChanged picks the look of the last box by it.
   */
  override onCreate(): void {
    const { day0, day1, day2, day3, day4, day5, day6 } = this;
    this.boxes = [day0, day1, day2, day3, day4, day5, day6];
    for (const [i, box] of this.boxes.entries()) box.itemIndex = i;
  }
  override onOpen(): void {
    for (const [i, box] of this.boxes.entries()) box.clk(() => this.tapped(i), this);
    observer.on(LOGIN_DAYS_CHANGED, this.refresh, this);
    this.refresh();
  }

  private refresh(): void {
    const rows = welfareModel.get7daycfg();
    // With fewer than seven rows the remaining boxes keep what they have, since dataChanged can't
    // draw without a row.
    for (const [i, box] of this.boxes.entries()) if (rows[i]) box.data = rows[i];
  }

  private tapped(index: number): void {
    // Read again at each tap, so that the request carries the id of the row that now belongs to
    // this box.
    const row = welfareModel.get7daycfg()[index];
    if (!row) return;
    if (!isReady(row)) {
      // The figures of the last box take taps themselves.
      if (index !== LAST) showTips(row, 0);
    } else if (ComUtil.hasRoomFor(row.reward)) request(4305).c_4304(row.id);
  }
}

export class DayServerRender extends Row('DayServerRenderSkin')<WelfareRow> {
  override onToStage(): void {
    this.grpRole.clk((event: { stop(): void }) => this.describe(event, 0), this);
    this.grpWeapon.clk((event: { stop(): void }) => this.describe(event, 1), this);
    // Draws a row that was assigned before the box came on the stage.
    if (this.data) this.dataChanged();
  }
  /** Describes a reward of the last day. Once the box can be claimed, the tap goes on to the box. */
  private describe(event: { stop(): void }, rewardIndex: number): void {
    if (isReady(this.data)) return;
    // Keeps the tap from reaching the box as well.
    event.stop();
    showTips(this.data, rewardIndex);
  }

  protected override dataChanged(): void {
    const { condition, reward, showImage } = this.data;
    const state = welfareModel.loginDays.stateOf(this.data);
    const canClaim = state === RewardState.ready;
    const [first] = reward;
    const name = gridModel.getIdCfg(first?.key ?? 0)?.name ?? '';
    const colour = canClaim ? '#fffc00' : '#ffffff';
    // A reward without a count, or with 0, is shown as x1. The name is yellow while the gift can
    // be claimed and white otherwise.
    this.txtName.textFlow = fill("<font color='{0}'>{1}x{2}</font>", colour, name, first?.value || 1);
    this.imgDay.source = `dlhl_txt_d${condition}_png`;
    this.imgYlq.visible = this.imgMask.visible = state === RewardState.claimed;
    this.imgLight.visible = canClaim;
    const isLast = this.itemIndex === LAST;
    const { frame, light, shade } = isLast ? FRAMES.high : FRAMES.low;
    this.imgBg.source = frame;
    this.imgLight.source = light;
    this.imgMask.source = shade;
    this.imgIcon.visible = this.Eff.visible = !isLast;
    this.grpRole.visible = this.grpWeapon.visible = isLast;
    // The other boxes use the part of showImage after its last colon: "2:abc" gives abc_png, and a
    // value without a colon is used whole.
    if (isLast) this.showOutfit(reward);
    else this.imgIcon.source = `${String(showImage).split(':').pop()}_png`;
    // A gift left over from an earlier day gets the light but not the animation, which is kept for
    // today's box.
    const gleams = !isLast && canClaim && this.itemIndex === welfareModel.getDayIndex();
    MovieClip.addDisplayMc(this.Eff, { url: 'login' }, gleams);
  }
  private showOutfit([body, weapon]: WelfareRow['reward']): void {
    // The first reward dresses one figure and the second arms the other. If the first has no
    // fashion picture, fashionOf gives 0 and the player's own body is shown; the weapon has no
    // such replacement.
    const own = looks.of(null, true, true);
    const bodyResId = fashionOf(body?.key) || own.bodyResId;
    this.figRole.showLook({ bodyResId, weaponResId: 0, wingResId: 0 });
    this.figWeapon.showLook({ bodyResId: 0, weaponResId: fashionOf(weapon?.key), wingResId: 0 });
  }
}

ActivityChecker.addKind('fourteenDayLogin', {
  panel: FourteenLoginView,
  visible: () => welfareModel.fourtDayOpen,
  red: { check: () => welfareModel.loginDays.hasGift },
});
linkModel.register(Module.loginDays, {
  fun: () => {
    if (ModuleOpenUtil.checkModuleOpenById(Module.loginDays, true))
      ActivityUtils.linkActivity(Module.activities, 'fourteenDayLogin');
  },
});
// Jump check and button ask the same question as the activity's tab, so they agree on whether the
// gifts are still there.
linkModel.linkChecks.add(Module.loginDays, () => welfareModel.fourtDayOpen);
buttonTraits.add(Module.loginDays, { shows: () => welfareModel.fourtDayOpen });
