/*
 * Fills and animates the strip for the selected tab. `open` registers the listeners and slides the
 * strip in; `turn` slides it out, and only then does `slideIn` read the new tab, redraw and slide
 * it back. Data events go straight to `upSkillList`, which redraws without animation for the tab
 * stored in `tab`. Skills and jewelry share one list, while the tarot set has its own group.
 */
import { Module } from '#core/jumps/modules';
import { Ev, type HorizontalLayout, type PartsOf, Tween } from '#engine';
import { coloured, ColorUtil, fill, lanTxt, markup, observer } from '#pub';
import { openGodSkillTip } from '#common/goddess/godSkillCell';
import { skillFacts } from '#common/tips/skill/skillFacts';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import type { Component } from '#core/views/Component';
import { openNamed } from '#core/views/openNamed';
import { LAYER, ui } from '#core/views/UIMgr';
import { JEWELRY_CHANGED, WORN_JEWELRY_CHANGED } from '#module/goddessGear/events';
import { HOLY_LAND_CHANGED } from '#module/holyLand/events';
import { WORN_TAROTS_CHANGED } from '#module/tarot/events';
import { GODDESS_ADDED, GODDESS_CHANGED, GODDESS_EXTRAS_CHANGED } from './events.ts';
import { goddessAsks } from './goddessAsks.ts';
import { goddessModel } from './GoddessModel.ts';
import { goddessUpModel } from './GoddessUpModel.ts';
import type { JewelrySlot } from './GodSkillRender.ts';

const Tab = { level: 0, star: 1, jewelry: 2, tarot: 3 } as const;
const REDRAWS = [
  GODDESS_CHANGED,
  GODDESS_ADDED,
  JEWELRY_CHANGED,
  WORN_JEWELRY_CHANGED,
  GODDESS_EXTRAS_CHANGED,
  HOLY_LAND_CHANGED,
  WORN_TAROTS_CHANGED,
];
/**
 * Positions start at 1, not 0, since they go unchanged into the jewelry queries and the popups.
 * The length also serves as the default size of a tarot set.
 */
const SLOTS = [1, 2, 3, 4];
const GAP = { skills: -16, jewelry: 4 };
/** The colours of the number of worn cards, for a complete set and for an incomplete one. */
const [COMPLETE, INCOMPLETE] = ['#00ff00', '#ff0000'];
const SHOWN = { y: 43, alpha: 1 };
const HIDDEN = { y: 143, alpha: 0 };
const SLIDE_MS = 300;

/**
 * The strip above the tabs of the goddess panel. The tab decides whether it shows skills, jewelry or a set of cards.
 */
export class GodStrip {
  /** The tab to which the content belongs. While the strip slides out, this is still the previous tab. */
  private tab = 0;

  constructor(private readonly view: Component & PartsOf<'GodDessSkin'>) {}

  open(): void {
    const { view } = this;
    // The listeners are registered with the view as their owner, not with this strip.
    for (const event of REDRAWS) observer.on(event, () => this.upSkillList(), view);
    view.skillList.on(
      Ev.ITEM_TAP,
      ({ data: { item } }) => ('pos' in item ? linkToGodEquipInfoView(item) : openGodSkillTip(item)),
      view,
    );
    this.slideIn();
  }
  /**
   * Besides halting the motion, this drops a pending `slideIn` from `turn`, which would otherwise
   * still run on the view after closing.
   */
  close(): void {
    Tween.removeTweens(this.view.group_equipInfo);
  }

  /** Call this when another tab was selected. */
  turn(): void {
    // A second tab change during the animation starts over from the strip's present position.
    // Without this, two tweens would move the strip at once and `slideIn` would run twice.
    this.close();
    Tween.get(this.view.group_equipInfo)
      .to(HIDDEN, SLIDE_MS)
      .call(() => this.slideIn());
  }
  private slideIn(): void {
    const { group_equipInfo: strip, tabBtn } = this.view;
    // Read only now, after sliding out, so of several quick tab changes just the last one is
    // drawn.
    this.tab = tabBtn.selectIndex;
    this.upSkillList();
    // The strip is put at its hidden position first, because on opening no slide-out has brought
    // it there.
    Tween.get(Object.assign(strip, HIDDEN)).to(SHOWN, SLIDE_MS);
  }

  upSkillList(): void {
    const { view, tab } = this;
    const godId = goddessModel.godSelectId;
    const row = view.skillList.layout as HorizontalLayout;
    view.img_centerBg.visible = tab !== Tab.level;
    view.group_attack.visible = tab === Tab.level;
    view.scrolSkill.visible = tab === Tab.star || tab === Tab.jewelry;
    view.group_tarot.visible = tab === Tab.tarot;
    if (tab === Tab.star) {
      // The gap belongs to the shared layout, so both tabs that use the list must set it;
      // otherwise the spacing of the previous one would remain.
      row.gap = GAP.skills;
      view.skillList.setDataArr(goddessUpModel.getSkillInfos(godId, 2, goddessModel.getGoddessByID(godId)));
    } else if (tab === Tab.jewelry) {
      row.gap = GAP.jewelry;
      view.skillList.setDataArr(SLOTS.map((pos) => ({ godId, pos })));
    } else if (tab === Tab.tarot) this.updateGodTarotSet(godId);
  }

  private updateGodTarotSet(godId: number): void {
    const { img_tarotSet, lbl_tarotName, lbl_tarotActive } = this.view;
    const set = goddessAsks.leadingTarotSet(godId);
    // Without a leading set, the placeholder must also clear the grey filter that an incomplete
    // set may have left on the image.
    if (!set) {
      img_tarotSet.source = 'tl_icn_tlbm_png';
      img_tarotSet.filters = null;
      lbl_tarotName.text = lanTxt.k_1012;
      lbl_tarotActive.text = lanTxt.k_1013;
      return;
    }
    const { type, number = SLOTS.length, setRes, setName, setQuality, setSkill } = set;
    const cards = goddessModel.getGoddessByID(godId)?.wearTarots ?? [];
    // Empty card places are skipped by the optional chaining. For a goddess whom the player lacks
    // the list is empty and the count is 0.
    const worn = cards.filter((card) => card?.tarotCfg?.type === type).length;
    // Three cards of a set of four give "(3/4)" in red with a grey picture; the fourth turns the
    // count green and removes the filter.
    const count = coloured(`(${worn}/${number})`, worn >= number ? COMPLETE : INCOMPLETE);
    img_tarotSet.source = `${setRes}_png`;
    img_tarotSet.filters = worn >= number ? null : ColorUtil.FILTER_GRAY;
    lbl_tarotName.textFlow = fill('{0}{1}', coloured(setName, ColorUtil.COLOR_NUM[setQuality]!), count);
    lbl_tarotActive.textFlow = markup(setSkill ? skillFacts.text(setSkill) : '');
  }
}

function linkToGodEquipInfoView({ godId, pos }: JewelrySlot): void {
  // The checks run from general to specific: a closed module stops everything, then a missing
  // goddess gives just a message. Only then does an empty slot open the choice of jewelry, and a
  // filled one the details of its piece.
  if (!ModuleOpenUtil.checkModuleOpenById(Module.jewelry, true)) return;
  const piece = goddessAsks.jewelryAt(godId, pos);
  if (!goddessModel.getGoddessByID(godId)) ui.showMsg(lanTxt.k_305);
  else if (!piece) openNamed('GodDessJewelryReplaceView', { params: [godId, pos] });
  else openNamed('GodDessJewelryTipsView', { params: [godId, pos, piece.id], hideCloseImg: true }, LAYER.tip);
}
