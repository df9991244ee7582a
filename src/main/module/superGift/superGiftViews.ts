/*
 * Offers gift bags for sale in popups, picks the popup for a module id, and makes the bubble that
 * points out a new bag. The views share the entries held by `superGiftModel`, which also remembers
 * the last shown bag of the tabbed popup. Loading this module puts `open` into
 * `linkModel.superGifts` and a bubble factory into `superGiftModel.tipOf`, so it must be loaded
 * before either is used. A tap on a bubble passes the bag's module id to `linkModel.doLinkTo`.
 */
import { Ev, type Img, type Label } from '#engine';
import { fill, lanTxt, MovieClip, loopMgr, markup } from '#pub';
import { countDown } from '#activity/timeLabel';
import { costs, type KVData } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { openNamed } from '#core/views/openNamed';
import { Row } from '#core/views/Row';
import type { ViewClass } from '#core/views/ShowOpt';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { SkillFamily } from '#module/goddessTips/goddessTipsAsks';
import { runeStarModel } from '#module/rune/RuneStarModel';
import { skillModel } from '#module/skill/SkillModel';
import { BagState, type SuperGiftEntry, superGiftModel } from './SuperGiftModel.ts';
import { SuperGiftPopup } from './SuperGiftPopup.ts';
import { UITypeSuperGift } from './tables.ts';

export class ActivitySuperGiftView extends View('ActivitySuperGiftSkin', SuperGiftPopup) {}

/** The direction of the figure in the preview. */
const FACING_FRONT = 3;

/** Sells a bag with materials for a skill, which it can preview. */
export class ActivityXbSuperGiftView extends View('ActivityXbSuperGiftSkin', SuperGiftPopup) {
  override onOpen(moduleId?: number): void {
    this.imgAoe.clk(this.preview, this);
    super.onOpen(moduleId);
  }
  /**
   * The skill is read at the tap, not at opening, so it belongs to the entry shown at that time.
   * Without an entry, or with a `skillId` that is missing or 0, the tap does nothing.
   */
  private preview(): void {
    const { skillId } = this.entry?.cfg ?? {};
    if (skillId) openNamed('PreSkillFullScreenView', { params: [skillId, FACING_FRONT], hideCloseImg: true });
  }
}

/** Sells a bag with materials for the rune core, and shows the core's highest skills. */
export class ActivityRuneSuperGiftView extends View('ActivityRuneSuperGiftSkin', SuperGiftPopup) {
  override onOpen(moduleId?: number): void {
    this.grp0.clk(() => this.describe(0), this);
    this.grp.clk(() => this.describe(1), this);
    super.onOpen(moduleId);
    this.showSkill(0, this.imgIcon0, this.lblName0, this.lbl0);
    this.showSkill(1, this.imgIcon, this.lblName, this.lbl);
  }

  /**
   * Drawing and tapping share this lookup, so the tip belongs to the skill on display. The `key`
   * of the result is the skill's id and the `value` its level. A place beyond the end of the list
   * gives undefined.
   */
  private skillAt(place: number): KVData<number, number> | undefined {
    return costs<KVData<number, number>>(runeStarModel.maxCfg?.skillId)[place];
  }
  /**
   * An empty place clears all three parts. A skill without a row for its level still shows the
   * level, but neither icon nor name.
   */
  private showSkill(place: number, icon: Img, name: Label, level: Label): void {
    const skill = this.skillAt(place);
    const row = skill && skillModel.getSkillCfg(skill.key, skill.value);
    icon.source = row ? `${row.icon}_png` : null;
    name.text = row?.name ?? '';
    level.text = skill ? `${fill(lanTxt.k_81, skill.value)}` : '';
  }
  /**
   * The level is sent with `isMax` because the skills come from `maxCfg`, not from the player's
   * present rune core.
   */
  private describe(place: number): void {
    const skill = this.skillAt(place);
    if (!skill) return;
    const param = { type: SkillFamily.runeCore, skillId: skill.key, level: skill.value, isMax: true };
    openNamed('GodDessSkillTipView', { params: [param] });
  }
}

/**
 * The tab of one bag. Its red mark depends on the state `bought` alone, so a bag that is merely on
 * sale has none, and neither has a claimed one.
 */
export class SuperGiftTypeRender extends Row('SuperGiftTypeRenderSkin')<SuperGiftEntry> {
  protected override updateSelected(): void {
    this.btn.selected = this.selected;
  }
  protected override dataChanged(): void {
    this.btn.label = this.data.cfg.name;
    this.imgRed.visible = this.data.info.state === BagState.bought;
  }
}

/**
 * An entry with `isTime` set does not end by this test. For the others the end itself counts as
 * over: with `info.time` 1000 the bag has ended at server time 1000, but not at 999.
 */
const hasEnded = ({ info, isTime }: SuperGiftEntry): boolean => !isTime && info.time <= svrTmModel.serverTime;

/** Sells several bags, each on its own tab. */
export class ActivitySuperRechargeGiftView extends View('ActivitySuperRechargeGiftSkin', SuperGiftPopup) {
  override onOpen(): void {
    this.btnClose.clk(() => this.close(), this);
    this.listType.on(Ev.CHANGE, this.showTab, this);
    const { bags } = this;
    // The popup resumes at the bag shown last and falls back to the first tab. With no bag at all
    // the index is -1 and `MinID` stands in for the module id.
    const last = superGiftModel.getLastShown(UITypeSuperGift.three) ?? bags[0];
    this.listType.setDataArr(bags);
    this.listType.selectedIndex = last ? bags.indexOf(last) : -1;
    // Without a bag, `drawContent` shows a message and closes the popup.
    super.onOpen(last?.moduleId ?? superGiftModel.MinID);
  }
  /** The bags on sale. A bag that the player has just claimed keeps its tab while it is selected. */
  private get bags(): readonly SuperGiftEntry[] {
    const { entry } = this;
    const bags = superGiftModel.getDataByGroup(UITypeSuperGift.three);
    // All three conditions are needed: a bag still in the model's list must not appear twice, and
    // one whose time is over loses its tab even if just claimed. The spread makes a new array, so
    // sorting leaves the model's list alone. With sort values 1 and 3 on sale and a kept bag of 2,
    // the order is 1, 2, 3.
    const isKept = entry?.info.state === BagState.claimed && !bags.includes(entry) && !hasEnded(entry);
    return isKept ? [...bags, entry].sort((a, b) => a.sort - b.sort) : bags;
  }
  private showTab(): void {
    const bag = this.listType.selectedItem as SuperGiftEntry | undefined;
    if (bag) this.drawContent(bag.moduleId);
  }

  /**
   * Handles the loss of the shown bag before anything is drawn. The list still has its old
   * selection at this point, so the bag that moved up to the same index comes next, or the last
   * one. If the third of three tabs vanishes, min(2, 1) selects index 1. With no bags left the
   * index is -1, which finds nothing, and the popup refuses.
   */
  protected override updateView(): void {
    const { entry, listType, bags } = this;
    if (entry && !bags.includes(entry)) {
      const next = bags[Math.min(listType.selectedIndex, bags.length - 1)];
      return next ? this.drawContent(next.moduleId) : this.refuse();
    }
    super.updateView();
    if (!entry || !this.stage) return;
    // Bags may have come or gone since the last update, so the index is looked up again after the
    // list is filled.
    listType.setDataArr(bags);
    listType.selectedIndex = bags.indexOf(entry);
    // Bags with `isTime` set and claimed bags show no countdown, and `countDown` gets 0 for them
    // instead of a remaining time.
    this.lblTime.visible = !entry.isTime && entry.info.state !== BagState.claimed;
    countDown(this.lblTime, this.lblTime.visible ? entry.info.time - svrTmModel.serverTime : 0);
  }
}

// ---- links ----

const popups: Readonly<Record<number, ViewClass<SuperGiftPopup> | null>> = {
  [UITypeSuperGift.one]: null,
  [UITypeSuperGift.two]: ActivityXbSuperGiftView,
  [UITypeSuperGift.rune]: ActivityRuneSuperGiftView,
};

/**
 * Tells whether the module has a bag entry, not whether a popup appeared: group `one` opens
 * nothing and still gives true. The tabbed popup gets no module id and chooses its first tab
 * itself.
 */
function open(moduleId: number): boolean {
  const entry = superGiftModel.getDataByModule(moduleId);
  if (!entry) return false;
  const { typeGroup } = entry;
  if (typeGroup === UITypeSuperGift.three) {
    const layoutOffset = { horizontalCenter: 0, verticalCenter: 0 };
    const showOpt = { closeOnClick: false, hideCloseImg: true, addPopMask: true, layoutOffset };
    ui.popup(ActivitySuperRechargeGiftView, showOpt);
    return true;
  }
  // In `popups`, null means no popup, while a missing group, such as `zone`, gets the plain one. A
  // `??` here would treat both alike and open the plain popup for `one`.
  const popup = popups[typeGroup] === undefined ? ActivitySuperGiftView : popups[typeGroup];
  if (popup) ui.popup(popup, { params: [moduleId] });
  return true;
}

linkModel.superGifts = { isSuperGiftModule: (id) => superGiftModel.isSuperGiftModule(id), open };

// ---- the bubble ----

const BUBBLE_MS = 10_000;

/** Points at the button of a new bag for some seconds. A tap opens the bag. */
export class ActivitySuperGiftTipView extends View('ActivitySuperGiftTipSkin') {
  private bag = 0;

  /**
   * Must run before a tap or the timer can find the bag, since `bag` is 0 until then. It returns
   * the view so that `tipOf` can chain it to the constructor.
   */
  setData(moduleId: number): this {
    this.bag = moduleId;
    this.lblInfo.textFlow = markup(lanTxt.superGiftNew);
    return this;
  }
  override onOpen(): void {
    this.grpHotspot.clk(() => linkModel.doLinkTo(this.bag), this);
    // The text isn't readable without the background.
    this.imgBg.visible = true;
    MovieClip.addDisplayMc(this.grpEff, { url: 'play_xsbanner' }, true);
    loopMgr.once(this.end, this, BUBBLE_MS);
  }
  /**
   * Runs once, ten seconds after opening. It hides the tips of the bag's whole group through the
   * model, and does nothing if the bag has no entry any more.
   */
  private end(): void {
    const entry = superGiftModel.getDataByModule(this.bag);
    if (entry) superGiftModel.hideTips(entry.typeGroup);
  }
}

/**
 * Keeps one bubble for each module id, so asking again for the same bag gives the same view with
 * its text and id already set.
 */
const bubbles = new Map<number, ActivitySuperGiftTipView>();
superGiftModel.tipOf = (moduleId) => {
  const bubble = bubbles.get(moduleId) ?? new ActivitySuperGiftTipView().setData(moduleId);
  bubbles.set(moduleId, bubble);
  return bubble;
};
