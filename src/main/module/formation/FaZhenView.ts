import { Module } from '#core/jumps/modules';
import { Ev, Tween, type VerticalLayout } from '#engine';
import { fill, lanTxt, observer, purchase } from '#pub';
import { COMBAT_DETAIL } from '#common/attributes/CombatModuleView';
import { moduleTaskModel } from '#core/conditions/ModuleTaskModel';
import { ITEMS_CHANGED, MODULE_CLAIMED } from '#core/events';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ROW_SELECTED } from '#core/views/BaseRender';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BATTLE_FORMATION_CHANGED, FORMATION_CHAIN_CHANGED, FORMATION_CHANGED } from './events.ts';
import { FaZhenFightOutView } from './FaZhenFightOutView.ts';
import { FaZhenLevelLockView } from './FaZhenLevelLockView.ts';
import { faZhenModel } from './FaZhenModel.ts';
import { FaZhenPreTaskView } from './FaZhenPreTaskView.ts';
import { FaZhenPropView } from './FaZhenPropView.ts';
import { FORMATION_RED, type FormationRow, formations, isChain, nameGround, nameImage } from './tables.ts';

const Operation = { activate: 0, raise: 1 } as const;
/** The width of a card and the gap behind it. */
const CARD_STEP = 141 + 6;
const ARROW = { from: 570, to: 585 };
/** Between the attributes. */
const PROP_GAP = { formation: 4, chain: 7 };
/** An inactive formation has only what it would give, in the middle of the panel. */
const ONE_COLUMN = { oneNameLayout: { x: 53 }, oneValueLayout: { x: 166 } };
const PROPS_X = { twoColumns: 70, oneColumn: 188 };

/** Active formations come first, the best in front; the others follow from the plainest on. */
const orderOf = ({ id, quality }: FormationRow): number =>
  (100 * quality + id) * (faZhenModel.getFaZhenInfo(id) ? 1 : -1);

/** A formation with its skills and attributes, and the button that activates or raises it. */
export class FaZhenView extends View('FaZhenSkin') {
  private preTask: FaZhenPreTaskView | undefined;

  override onOpen(): void {
    observer.on(FORMATION_CHAIN_CHANGED, this.showRow, this);
    observer.on(FORMATION_CHANGED, this.showList, this);
    observer.on(BATTLE_FORMATION_CHANGED, this.showList, this);
    observer.on(ITEMS_CHANGED, this.showScrollArrow, this);
    observer.on(MODULE_CLAIMED, this.checkPreTask, this);
    this.btn_oper.clk(this.raise, this);
    this.btn_left.clk(() => this.preview(-1), this);
    this.btn_right.clk(() => this.preview(1), this);
    this.btn_limit.clk(() => ui.popup(FaZhenLevelLockView), this);
    this.img_fight.label = lanTxt.k_189;
    this.img_fight.clk(() => ui.popup(FaZhenFightOutView), this);
    this.combatView.on(COMBAT_DETAIL, () => ui.popup(FaZhenPropView), this);
    this.scroll_faZhen.on(Ev.CHANGE_END, this.showScrollArrow, this);
    this.list_faZhen.selectedIndex = -1;
    this.list_faZhen.on(ROW_SELECTED, this.showRow, this);
    this.showList();
    this.checkPreTask();
  }
  override destroy(): void {
    this.stopScrollArrow();
  }

  protected get row(): FormationRow | undefined {
    return this.list_faZhen.selectedItem as FormationRow | undefined;
  }
  protected get cards(): FormationRow[] {
    return formations().sort((a, b) => orderOf(b) - orderOf(a));
  }

  // ---- what it shows ----

  private checkPreTask(): void {
    const isAwake = moduleTaskModel.moduleIsInOpenList(Module.formation);
    this.group_top.visible = this.group_center.visible = this.group_bottom.visible = isAwake;
    this.group_preTask.visible = !isAwake;
    if (isAwake) {
      this.preTask?.removeSelf();
      this.preTask = undefined;
    } else {
      this.preTask ??= this.group_preTask.addChild(
        Object.assign(new FaZhenPreTaskView(), { top: 0, bottom: 0 }),
      );
    }
    this.showScrollArrow();
  }

  private showList(): void {
    const { list_faZhen, cards } = this;
    const index = Math.max(0, cards.indexOf(list_faZhen.selectedItem as FormationRow));
    list_faZhen.setDataArr(cards, index);
    // A card that becomes selected has the page drawn; the chain has none.
    if (!cards.length) this.showRow();
    this.showScrollArrow();
  }

  private showRow(): void {
    const { row } = this;
    if (!row) return;
    const chain = isChain(row);
    this.group_name.visible = this.group_skill.visible = this.group_arrow.visible = !chain;
    this.scroll_faZhen.visible = !chain;
    this.group_chain.visible = chain;
    this.img_propTitle.source = chain ? 'fz_txt_fzlssx_png' : 'fz_txt_fzsx_png';
    this.faZhenZhenXing.show(chain ? faZhenModel.equipedId : row.id);
    const isActive = !!faZhenModel.getFaZhenInfo(row.id);
    this.fighState.visible = row.id === faZhenModel.equipedId;
    this.img_fight.visible = isActive && !this.fighState.visible;
    this.imglbl_stage.visible = this.img_stage.visible = isActive;
    if (chain) this.showChain();
    else this.showFormation(row);
    this.showProps(row, chain || isActive);
    this.showStep(row, isActive);
    this.showPreviewArrows();
  }

  private showChain(): void {
    this.lbl_chain.textFlow = fill(
      lanTxt.formationChainLevel,
      faZhenModel.chainLevel,
      faZhenModel.getFaZhenLimit(),
    );
  }
  private showFormation(row: FormationRow): void {
    const skills = faZhenModel.getFaZhenSkillList(row.id);
    this.img_name.source = nameImage(row.id);
    this.img_nameBg.source = nameGround(row);
    this.imglbl_stage.text = faZhenModel.stageOf(row.id);
    this.zhenYanSkill.show(skills?.zhenYanSkill);
    this.list_skill.setDataArr(skills?.zhenWeiSkills);
  }

  private showProps(row: FormationRow, isActive: boolean): void {
    const now = faZhenModel.getFaZhenProp(row.id, faZhenModel.stepOf(row));
    const next = faZhenModel.getFaZhenProp(row.id, faZhenModel.nextStepOf(row));
    (this.list_props.layout as VerticalLayout).gap = isChain(row) ? PROP_GAP.chain : PROP_GAP.formation;
    this.list_props.x = isActive ? PROPS_X.twoColumns : PROPS_X.oneColumn;
    this.list_props.setDataArr(
      isActive
        ? PropUtil.getPropVos(now, next, { worldSize: 18 })
        : PropUtil.getPropVos(next, undefined, { worldSize: 18, ...ONE_COLUMN }),
    );
    this.combatView.setCombat(PropUtil.getCombat(now));
  }

  private showStep(row: FormationRow, isActive: boolean): void {
    const { btn_oper } = this;
    const isFull = isActive && faZhenModel.isAtTop(row);
    const cost = faZhenModel.costOf(row);
    this.img_fullStage.visible = isFull;
    this.cost.visible = !isFull && !!cost;
    this.cost.setData(cost);
    btn_oper.visible = !isFull;
    btn_oper.label = isChain(row) ? lanTxt.k_23 : isActive ? lanTxt.k_1002 : lanTxt.k_167;
    this.rmvRedCtrl(btn_oper);
    this.bindRedCtrl(FORMATION_RED, { ctrl: btn_oper, eff: true }, row.id);
  }

  private showPreviewArrows(): void {
    const { effList, effInfoIndex, faZhenId } = this.faZhenZhenXing;
    const next = effList[effInfoIndex + 1];
    this.group_left.visible = effInfoIndex > 0;
    this.group_right.visible = !!next;
    this.group_rightDes.visible = !!next && faZhenModel.stageOf(faZhenId) < next.start;
    if (next) this.lbl_rightDes.textFlow = fill(lanTxt.k_1500, next.start);
  }

  /** Points to cards with a red dot that lie beyond the right end. */
  private showScrollArrow(): void {
    const { img_faZhenArrow: arrow, list_faZhen, scroll_faZhen } = this;
    const first = Math.round((list_faZhen.scrollH + scroll_faZhen.width) / CARD_STEP);
    const isWanted = this.cards.slice(first).some(({ id }) => faZhenModel.checkLianSuoRed(id));
    if (!isWanted) return this.stopScrollArrow();
    if (arrow.visible) return;
    Object.assign(arrow, { visible: true, x: ARROW.from, alpha: 0 });
    Tween.get(arrow, { loop: true })
      .to({ x: ARROW.to, alpha: 1 }, 700)
      .wait(20)
      .to({ x: ARROW.from, alpha: 0 }, 1);
  }
  private stopScrollArrow(): void {
    Tween.removeTweens(this.img_faZhenArrow);
    this.img_faZhenArrow.visible = false;
  }

  // ---- what the player does ----

  private preview(by: number): void {
    this.faZhenZhenXing.step(by);
    this.showPreviewArrows();
  }

  private raise(): void {
    const { row } = this;
    if (!row) return;
    const cost = faZhenModel.costOf(row);
    if (cost && !ComUtil.checkItemIsEnough(cost)) return;
    if (faZhenModel.isAtTop(row)) ui.showMsg(isChain(row) ? lanTxt.k_1498 : lanTxt.k_1499);
    else if (isChain(row)) purchase(9303).c_9302();
    else
      purchase(9305).c_9304(faZhenModel.getFaZhenInfo(row.id) ? Operation.raise : Operation.activate, row.id);
  }
}

/** The same page for the chain, which all formations share. */
export class FaZhenChainView extends FaZhenView {
  protected override get row(): FormationRow | undefined {
    return config.formation.list.find(isChain);
  }
  protected override get cards(): FormationRow[] {
    return [];
  }
}
