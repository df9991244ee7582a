import { Module } from '#core/jumps/modules';
import { ColorUtil, coloured, fill, lanTxt, markup, request } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { openModule, openPopup } from '#core/mainScreen/openModule';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { familyModel, GuildActivity, type GuildActivityRow } from '#module/guild/FamilyModel';
import { FamilyDonateView } from './FamilyDonateView.ts';
import { FamilySkillView } from './hubs.ts';

/** In what an activity's row differs from the others. */
interface Kind {
  /** The button's text; without one it keeps the layout's. */
  readonly label?: () => string;
  readonly act: () => unknown;
  readonly link?: readonly [text: () => string, open: () => unknown];
  readonly glows?: () => boolean;
  readonly hidesCount?: boolean;
}

const { activity, donate } = familyModel;

const kinds: Readonly<Record<number, Kind>> = {
  [GuildActivity.invasion]: {
    label: () => lanTxt.k_383,
    act: () => request(1060).c_5604(),
    link: [() => lanTxt.k_222, () => openPopup('FamilyBossInvadeHurtView')],
  },
  [GuildActivity.trial]: {
    label: () => lanTxt.k_383,
    act: () => openModule(Module.guildTrial, true),
    link: [() => lanTxt.k_2272, () => openPopup('FamilySLRankView')],
  },
  [GuildActivity.contribution]: {
    label: () => lanTxt.k_197,
    act: () => (activity.status ? ui.showMsg(lanTxt.k_196) : request(3245).c_3244()),
    link: [() => lanTxt.k_949, () => ui.show(FamilySkillView, { isReCall: true })],
    glows: () => !activity.status,
  },
  [GuildActivity.donation]: {
    label: () => lanTxt.k_951,
    act: () => ui.popup(FamilyDonateView),
    glows: () => donate.checkDonateRed(),
    hidesCount: true,
  },
  [GuildActivity.boss]: { act: () => linkModel.doLinkTo(Module.guildBoss), hidesCount: true },
};

const clockOf = (minutes: number): string =>
  [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':');

/** One of the guild's activities. */
export class FamilyActRender extends Row('FamilyActRenderSkin')<GuildActivityRow> {
  private readonly plainLabel = this.btnFight.label;

  override onToStage(): void {
    this.btnFight.clk(this.tapped, this);
    this.lblHurt.clk(() => kinds[this.data.id]?.link?.[1](), this);
    this.btnExplain.clk(() => ui.popup('ExplainPlayView', { params: [Module.guildActivities] }), this);
  }

  private tapped(): void {
    const { id, condition } = this.data;
    if (!condition || ComUtil.checkItemIsEnough(condition)) kinds[id]?.act();
  }

  protected override dataChanged(): void {
    const { id, icon, name, des, times, noteId, openTime, endTime } = this.data;
    const { label, link, glows, hidesCount } = kinds[id] ?? {};
    const isInvasion = id === GuildActivity.invasion;
    const isContribution = id === GuildActivity.contribution;
    const counted = activity.getLastTime(id);
    const left = Math.max(0, id === GuildActivity.trial ? counted : times - counted);
    const isClaimed = isContribution && !left;
    const wave = isInvasion && activity.getWaveBy();

    this.imgIcon.source = `${icon}_png`;
    this.lblName.text = name;
    this.lblreward.text = isContribution ? lanTxt.k_950 + activity.getFamDevoteNum() : des;
    this.lblDesc.text = isInvasion ? `${lanTxt.k_948}${clockOf(openTime)}-${clockOf(endTime)}` : noteId;
    this.txtHisCount.textFlow = wave ? fill(lanTxt.k_385, wave) : markup('');
    this.limit.textFlow = coloured(`${left}/${times}`, left ? ColorUtil.GREEN : ColorUtil.RED);
    this.limit.visible = !hidesCount && !isClaimed;
    this.lblHurt.textFlow = markup(link?.[0]());
    this.lblHurt.visible = !!link;
    this.btnExplain.visible = isInvasion;
    this.btnFight.label = label?.() ?? this.plainLabel;
    this.btnFight.visible = !isClaimed;
    this.btnFight.showEffect = !!familyModel.familyInfo && !!glows?.();
    this.img_get.visible = isClaimed;
  }
}
