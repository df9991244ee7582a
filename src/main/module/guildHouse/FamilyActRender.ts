/*
 * Draws one row of the guild's list of activities and runs its button. The table's row gives the
 * texts, times and condition, while `kinds`, looked up by the row's id, adds what differs: label,
 * action, link and glow. `dataChanged` joins both with the counters of `familyModel`. The taps
 * read `this.data` when they happen, so a row that has been given other data acts on the activity
 * it shows now.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, coloured, fill, lanTxt, markup, request } from '#pub';
import { conditionLines } from '#core/conditions/conditionTexts';
import { costs } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { openModule, openPopup } from '#core/mainScreen/openModule';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { familyModel, GuildActivity, type GuildActivityRow } from '#module/guild/FamilyModel';
import { FamilyDonateView } from './FamilyDonateView.ts';
import { FamilySkillView } from './hubs.ts';

/** What an activity's row shows and does beyond the fields of its table. */
interface ActivityKind {
  /** The button's text; without one it keeps that of the layout. */
  readonly label?: () => string;
  readonly start: () => unknown;
  /** An underlined text below the description. */
  readonly link?: { readonly text: () => string; readonly open: () => unknown };
  /**
   * Asked at each draw, but only while `familyInfo` is set, so it can count on a guild being
   * there.
   */
  readonly buttonGlows?: () => boolean;
  readonly hidesCount?: boolean;
}

const { activity, donate } = familyModel;

const kinds: Readonly<Record<number, ActivityKind>> = {
  [GuildActivity.invasion]: {
    label: () => lanTxt.k_383,
    start: () => request(1060).c_5604(),
    link: { text: () => lanTxt.k_222, open: () => openPopup('FamilyBossInvadeHurtView') },
  },
  [GuildActivity.trial]: {
    label: () => lanTxt.k_383,
    start: () => openModule(Module.guildTrial, true),
    link: { text: () => lanTxt.k_2272, open: () => openPopup('FamilySLRankView') },
  },
  [GuildActivity.contribution]: {
    label: () => lanTxt.k_197,
    // With `status` set, a tap shows a message and sends no request; the glow below goes out by
    // the same flag.
    start: () => (activity.status ? ui.showMsg(lanTxt.k_196) : request(3245).c_3244()),
    link: { text: () => lanTxt.k_949, open: () => ui.show(FamilySkillView, { isReCall: true }) },
    buttonGlows: () => !activity.status,
  },
  [GuildActivity.donation]: {
    label: () => lanTxt.k_951,
    start: () => ui.popup(FamilyDonateView),
    buttonGlows: () => donate.checkDonateRed(),
    hidesCount: true,
  },
  [GuildActivity.boss]: { start: () => linkModel.doLinkTo(Module.guildBoss), hidesCount: true },
};

/** Minutes after midnight as "09:05". */
const timeOfDay = (minutes: number): string =>
  [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':');

/** One of the guild's activities. */
export class FamilyActRender extends Row('FamilyActRenderSkin')<GuildActivityRow> {
  /**
   * Read before `dataChanged` first overwrites the label. A row that goes from an activity with
   * its own text to one without, such as the boss, gets the layout's text back from here.
   */
  private readonly plainLabel = this.btnFight.label;

  override onToStage(): void {
    this.btnFight.clk(this.start, this);
    this.lblHurt.clk(() => kinds[this.data.id]?.link?.open(), this);
    this.btnExplain.clk(() => openNamed('ExplainPlayView', { params: [Module.guildActivities] }), this);
  }

  private start(): void {
    const { id, condition } = this.data;
    // The condition is checked again at the tap, as the locked state is only drawn and leaves the
    // button visible. An id without an entry in `kinds` does nothing.
    if (!condition || ComUtil.checkItemIsEnough(condition)) kinds[id]?.start();
  }

  protected override dataChanged(): void {
    const { id, icon, name, des, times, noteId, openTime, endTime, condition } = this.data;
    const { label, link, buttonGlows, hidesCount } = kinds[id] ?? {};
    const isInvasion = id === GuildActivity.invasion;
    const isContribution = id === GuildActivity.contribution;
    const counted = activity.getLastTime(id);
    // The trial's counter already holds what is left, while the others count what is used up. With
    // `times` 3, a counter of 1 leaves 2, and a counter of 4 gives 0 instead of -1; for the trial,
    // 1 means 1 left.
    const left = Math.max(0, id === GuildActivity.trial ? counted : times - counted);
    const isClaimed = isContribution && !left;
    const isLocked = !!condition && !ComUtil.checkItemIsEnough(condition, false);
    const wave = isInvasion && activity.getWaveBy();

    this.imgIcon.source = `${icon}_png`;
    this.lblName.text = name;
    this.lblreward.text = isContribution ? lanTxt.k_950 + activity.getFamDevoteNum() : des;
    // The invasion shows its hours in place of the note: 1230 and 1260 become "20:30-21:00".
    this.lblDesc.text = isInvasion ? `${lanTxt.k_948}${timeOfDay(openTime)}-${timeOfDay(endTime)}` : noteId;
    this.txtHisCount.textFlow = wave ? fill(lanTxt.k_385, wave) : markup('');
    this.limit.textFlow = isLocked
      ? conditionLines(costs(condition), lanTxt.k_791, true)
      : coloured(`${left}/${times}`, left ? ColorUtil.GREEN : ColorUtil.RED);
    // A locked row shows its unmet condition in this same label, so `hidesCount` hides that text
    // as well.
    this.limit.visible = !hidesCount && !isClaimed;
    this.lblHurt.textFlow = markup(link?.text());
    this.lblHurt.visible = !!link;
    this.btnExplain.visible = isInvasion;
    this.btnFight.label = label?.() ?? this.plainLabel;
    this.btnFight.visible = !isClaimed;
    this.btnFight.showEffect = !!familyModel.familyInfo && !!buttonGlows?.();
    this.img_get.visible = isClaimed;
  }
}
