/*
 * Lets the player page through the guild's skills, select one and donate to it in two ways.
 * `index` is the only state of the selection: the page, the skill's id, the bar and the red dots
 * all follow from it in `draw`. The server's answers arrive as events that redraw the view, so
 * donating changes nothing here by itself.
 */
import { Module } from '#core/jumps/modules';
import { Ev, type Img, type Label } from '#engine';
import { ColorUtil, fill, lanTxt, markup, MovieClip, observer, purchase, TypeUtil } from '#pub';
import type { FamilySkill } from '#protocol/guild';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { common } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GUILD_INFO_CHANGED, GUILD_SKILL_CHANGED, GUILD_SKILL_POINTS_CHANGED } from '#module/guild/events';
import {
  familyModel,
  GuildConstant,
  GuildRed,
  type GuildSkillRow,
  SkillDonation,
} from '#module/guild/FamilyModel';
import { FamilyLastHornorView } from './FamilyLastHornorView.ts';

const SKILLS_PER_PAGE = 4;
const BAR_WIDTH = 460;

function showCost(icon: Img, label: Label, constant: number): void {
  // Only the first cost is shown. A constant without costs falls back to key 0 and value 0.
  const { key = 0, value = 0 } = costs(common(constant))[0] ?? {};
  const held = itemModel.getCountById(key);
  icon.source = ResNameUtil.getItemIconById(key);
  label.textFlow = fill(
    lanTxt.k_77,
    TypeUtil.numberUtill(held),
    value,
    ColorUtil.compareBackColor(held, value),
  );
}

/** The skills that all members raise together, with contribution or with books. */
export class FamilyGuideSkillView extends View('FamilyGuideSkillSkin') {
  /** The index of the selected skill among all guild skills. */
  private index = 0;
  /** A light at the end of the progress bar. */
  private spark: MovieClip | null = null;

  override onOpen(): void {
    // Created once and kept if the view opens again; `destroy` gives it back and clears the field,
    // so that a returned clip isn't used any more.
    this.spark ??= this.grpEff.addChild(MovieClip.get(true).play('us_jdt', 0));
    // The list holds one page, so its own index must be shifted by the page's start: the third
    // entry of the second page is 4 + 2 = 6.
    this.list.on(Ev.CHANGE, () => this.select(this.pageStart + this.list.selectedIndex), this);
    this.btnLeft.clk(() => this.select(this.pageStart - SKILLS_PER_PAGE), this);
    this.btnRight.clk(() => this.select(this.pageStart + SKILLS_PER_PAGE), this);
    this.btnGx.clk(() => this.donate(SkillDonation.contribution, GuildConstant.voteCost), this);
    this.btnJc.clk(() => this.donate(SkillDonation.book, GuildConstant.bookCost), this);
    // The id is read at the tap, so the popup gets the skill selected then, not the one selected
    // on opening.
    this.lbl_histroy.clk(() => ui.popup(FamilyLastHornorView, { params: [this.skillId] }), this);
    for (const event of [GUILD_SKILL_POINTS_CHANGED, GUILD_INFO_CHANGED]) observer.on(event, this.draw, this);
    // Possessions affect only the held amounts beside the prices, so the rest isn't redrawn.
    for (const event of [ITEMS_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.showCosts, this);
    observer.on(GUILD_SKILL_CHANGED, this.skillChanged, this);
    this.draw();
  }
  override destroy(): void {
    this.spark?.recoverMc();
    this.spark = null;
  }

  private get pageStart(): number {
    // The index of the page's first skill: for index 6 it is 6 - 2 = 4.
    return this.index - (this.index % SKILLS_PER_PAGE);
  }
  private get skillId(): number {
    // 0 while there is no skill at the index, as with an empty list.
    return familyModel.getFamilySkillVos()[this.index]?.guildSkillId ?? 0;
  }
  /**
   * The index isn't checked here. The arrows stay in range because `draw` hides them on the first
   * and the last page.
   */
  private select(index: number): void {
    this.index = index;
    this.draw();
  }

  /**
   * The event may come without a skill; then the view is redrawn without a message.
   */
  private skillChanged(skill?: FamilySkill): void {
    const row = skill && familyModel.skills.guildSkillRow(skill.skillid, skill.level);
    if (row) ui.showMsg(lanTxt.guildSkillRose, [row.name, row.level]);
    this.draw();
  }

  private draw(): void {
    const { list, pageStart, skillId } = this;
    const skills = familyModel.getFamilySkillVos();
    const skill = skills[this.index];
    list.setDataArr(skills.slice(pageStart, pageStart + SKILLS_PER_PAGE));
    // Set after the data, since the position refers to the page just put into the list.
    list.selectedIndex = this.index - pageStart;
    this.btnLeft.visible = pageStart > 0;
    this.btnRight.visible = pageStart + SKILLS_PER_PAGE < skills.length;
    if (skill) this.skillView.setData(skill);
    // Bound anew at each draw because the dots belong to the selected skill's id.
    this.bindRedCtrl(GuildRed.leftDonation, this.btnGx, skillId);
    this.bindRedCtrl(GuildRed.rightDonation, this.btnJc, skillId);
    this.showProgress();
    this.showCosts();
  }

  private showProgress(): void {
    const { img_bar, skillId } = this;
    const next = familyModel.skills.nextGuildSkill(skillId);
    const points = familyModel.skills.pointsOf(skillId);
    const needed = next?.points ?? 0;
    // With 150 of 600 points the share is 0.25 and the bar 115 wide. A next level that names no
    // points divides by infinity and gives 0, avoiding 0 / 0. Without a next level the bar is
    // full.
    const share = next ? Math.min(1, points / (needed || Infinity)) : 1;
    img_bar.visible = this.grpEff.visible = share > 0;
    img_bar.width = BAR_WIDTH * share;
    // Keeps the light at the bar's end, so it must follow the new width.
    this.grpEff.x = img_bar.x + img_bar.width;
    const progress = needed ? `${points}/${needed}` : points;
    this.lbl_barNum.text = next ? progress : lanTxt.k_78;
    const gains = [
      common(GuildConstant.votePoints),
      familyModel.skills.votesLeft,
      common(GuildConstant.bookPoints),
    ];
    // An obstacle takes the place of the hint on gains, in the same words that a refused donation
    // shows.
    this.lblHint.textFlow = markup(this.obstacle() ?? fill(lanTxt.guildSkillGains, gains).markup);
  }
  private showCosts(): void {
    showCost(this.imgleftticon, this.cosLeftgx, GuildConstant.voteCost);
    showCost(this.imgRighticon, this.costRightgx, GuildConstant.bookCost);
  }

  /** Why the selected skill takes no donations; `undefined` if it does. */
  private obstacle(): string | undefined {
    if (familyModel.skills.takesDonations(this.skillId)) return undefined;
    const next = familyModel.skills.nextGuildSkill(this.skillId);
    // If a next level exists, the guild's level is named as what is lacking; otherwise the skill
    // is at its top, and the text is the bar's.
    return next ? fill(lanTxt.guildSkillNeeds, next.guildLevel).markup : lanTxt.k_78;
  }

  /** `cost` is the constant that names the price. */
  private donate(way: number, cost: number): void {
    const obstacle = this.obstacle();
    if (obstacle) return ui.showMsg(obstacle);
    // The daily votes limit contribution alone; books are bound only by the obstacle and the
    // price.
    if (way === SkillDonation.contribution && familyModel.skills.votesLeft <= 0)
      return ui.showMsg(lanTxt.guildUsedUp);
    if (ComUtil.checkItemIsEnough(common(cost))) purchase(3255).c_3254(this.skillId, way);
  }
}
linkModel.register(Module.guildSkills, { openView: FamilyGuideSkillView });

export class FamilySkillRender extends Row('FamilySkillRenderSkin')<GuildSkillRow> {
  protected override dataChanged(): void {
    const { guildSkillId, name, icon, level } = this.data;
    this.icon.source = ResNameUtil.getSkilIcon(icon);
    this.txtSkillName.text = name;
    // Level 0 stands for a skill not learnt yet.
    this.lblLvl.text = level ? level + lanTxt.k_698 : lanTxt.guildSkillUnlearnt;
    this.bindRedCtrl(GuildRed.guildSkills, { ctrl: this, pos: { right: 8, top: 8 } }, guildSkillId);
  }
  protected override updateSelected(): void {
    super.updateSelected();
    this.imgSelected.visible = this.selected;
  }
}
