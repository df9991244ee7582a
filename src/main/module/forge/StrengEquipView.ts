/*
 * Shows the parts of the equipment in a ring and raises their levels, for strengthening or for
 * souls, depending on the line that the class holds. Equipment, condition and forge events run
 * updateView, which reads the model again and redraws everything, while item and currency events
 * only redo showStep. That step leaves behind the cost and the button effect on which raising
 * depends. Raising itself only sends a request; the effects play later, when an event shows that
 * levels have risen or a master is no longer due.
 */
import { Module } from '#core/jumps/modules';
import { AppConfig, lanTxt, MovieClip, observer, purchase, StringUtil } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import { config } from '#core/tables/config';
import type { CostSource } from '#core/items/costs';
import { FlyEffect } from '#core/effect/FlyEffect';
import { equipModel, EquipStrengPosList } from '#core/items/EquipModel';
import { CONDITIONS_CHANGED, CURRENCY_CHANGED, EQUIP_CHANGED, ITEMS_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { PropUtil } from '#core/player/PropUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { duanZaoModel } from './DuanZaoModel.ts';
import { FORGE_CHANGED, MASTERS_CHANGED } from './events.ts';
import { type ForgeLine, Master, SOUL, STRENGTHEN } from './lines.ts';
import type { StrengthenMasterRow } from './tables.ts';
import { RingEntrance } from './RingEntrance.ts';
import type { StrengItemView } from './StrengItemView.ts';

const STRENGTHENED = 5;
const BROKEN_THROUGH = 9;
const SPARKS = 'expdian_png';

/** The cell of each part, from part 1 on. */
const CELLS = ['equip5', 'equip4', 'equip6', 'equip8', 'equip3', 'equip2', 'equip7', 'equip1'] as const;

/** Always raises the weakest part of the equipment; at certain totals the master comes first. */
export class StrengEquipView extends View('StrengEquipSkin') {
  protected readonly line: ForgeLine = STRENGTHEN;
  protected readonly pageModule: number = Module.strengthen;
  private entrance!: RingEntrance;
  /** The part that is raised next. */
  private pos = 1;
  private cost: CostSource = null;
  /**
   * The master that has to be paid for before another part can be raised; undefined if none is
   * due.
   */
  private reached: StrengthenMasterRow | undefined;
  private oneKey = false;
  /** The shown levels, from part 1 on. */
  private levels: number[] = [];

  protected get verb(): string {
    return lanTxt.k_1641;
  }

  override onCreate(): void {
    // Must happen while the cells still stand where the skin puts them: the entrance notes these
    // places and later moves the cells back to them.
    this.entrance = new RingEntrance(this);
  }

  override onOpen(): void {
    this.levels = [];
    observer.on(FORGE_CHANGED, this.levelsChanged, this);
    observer.on(MASTERS_CHANGED, this.masterChanged, this);
    for (const event of [EQUIP_CHANGED, CONDITIONS_CHANGED]) observer.on(event, this.updateView, this);
    for (const event of [ITEMS_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.showStep, this);
    this.btn_oper.clk(this.raise, this);
    this.btn_oper.clklong(this.raiseOn, this);
    this.masterView.bindmoduleId = this.combatView.bindModuleId = this.pageModule;
    this.combatView.isShowDatail = this.line === SOUL;
    this.item_center.boxLv.visible = false;
    this.updateView();
    this.entrance.playViewAni();
  }
  override destroy(): void {
    // The circles of the ring turn in an endless loop, so they have to be stopped here.
    this.entrance.remAllTween();
  }

  cellOf(pos: number): StrengItemView {
    // Parts count from 1 and the list from 0: part 3 is CELLS[2], which is equip6.
    return this[CELLS[pos - 1]!];
  }

  // ---- what is shown ----

  private updateView(): void {
    const { line } = this;
    // The part and the master are set first because showEquips, showStep and showProps below read
    // them.
    this.pos = duanZaoModel.getNextPos(line);
    this.reached = line === STRENGTHEN ? duanZaoModel.getReachedMaster(Master.strengthen) : undefined;
    this.levels = EquipStrengPosList.map((pos) => duanZaoModel.getLevel(line, pos));
    this.showEquips();
    this.lblSumLvl.text = StringUtil.substitute(
      lanTxt.forgeTotalLevel,
      this.verb,
      duanZaoModel.getTotal(line),
    );
    this.combatView.setCombat(duanZaoModel.getSumCombat(line));
    this.showStep();
    this.showProps();
  }

  private showEquips(): void {
    const equips = equipModel.showMyEquips;
    const { type } = this.line;
    for (const pos of EquipStrengPosList) {
      // Has to come before setSelect, which takes the rotation of the arrow from the part that
      // setData stores.
      this.cellOf(pos).setData(equips[pos]!, type);
      this.cellOf(pos).setSelect(pos === this.pos);
    }
    const equip = equips[this.pos]!;
    this.item_center.setData(equip, type);
    this.boxName.visible = equip.equipId > 0;
    if (equip.equipId) this.lblName.textFlow = gridModel.getGridSourceById(equip.equipId)?.name ?? '';
  }

  private showStep(): void {
    const { reached, verb, costItem } = this;
    const row = config.onetouch?.get(this.line.type);
    this.oneKey = !!row && ModuleOpenUtil.checkOpenByCondition(row.openParam);
    this.maxView.visible = !this.oneKey;
    this.maxTxt.text = AppConfig.hideWxIosRmb ? lanTxt.k_292 + verb : (row?.desc ?? '');
    // The cost of a master is not shown in costItem, but it is kept in the cost field, so raise
    // still checks it.
    costItem.visible = !reached;
    if (reached) {
      this.cost = reached.cost;
      this.btn_oper.label = lanTxt.k_28;
    } else {
      this.cost = this.oneKey
        ? duanZaoModel.getOneTouchCost(this.line)
        : duanZaoModel.getStepCost(this.line, this.pos);
      costItem.setData(this.cost);
      this.btn_oper.label = this.oneKey ? lanTxt.k_212 + verb : verb;
    }
    // More than decoration: raiseOn reads this flag to decide whether holding the button may go
    // on. A step without a cost counts as payable.
    this.btn_oper.showEffect = !this.cost || ComUtil.checkItemIsEnough(this.cost, false);
  }

  /** Attributes of all parts, also those that no part has yet. */
  private showProps(): void {
    const { line, pos } = this;
    const none = EquipStrengPosList.flatMap((one) => duanZaoModel.getPropsByPos(line, one, 0));
    const now = [...PropUtil.switchPropValueZero(none), ...duanZaoModel.getSumProps(line)];
    const gained = duanZaoModel.getPropsByPos(line, pos, duanZaoModel.getLevel(line, pos) + 1);
    // The part's present values go in as negatives, so that only its gain remains: with a sum of
    // 500, 40 from this part now and 55 at its next level, the second list comes to 500 - 40 + 55
    // = 515.
    const had = duanZaoModel.getPropsByPos(line, pos).map(({ key, value }) => ({ key, value: -value }));
    this.lstProp.setDataArr(PropUtil.getPropVos(now, [...now, ...had, ...gained]));
  }

  // ---- the next level ----

  private raise(): void {
    const { line, pos, reached, cost } = this;
    if (cost && !ComUtil.checkItemIsEnough(cost)) return;
    // While a master is due, the same button pays for the master and no part is raised. The last
    // argument of the other request is 1 for one touch and 0 for a single level.
    if (reached) purchase(1154).c_1153(Master.strengthen, 0);
    else purchase(1152).c_1151(line.type, pos, this.oneKey ? 1 : 0);
  }
  /** Raises again while the button is held. Returns `false` to stop where the player has to decide or to buy. */
  private raiseOn(): void | false {
    if (this.reached || !this.btn_oper.showEffect) return false;
    this.raise();
  }

  private levelsChanged(): void {
    // Kept before updateView, which puts a new array in place of this one and leaves the old
    // levels intact for the comparison.
    const before = this.levels;
    this.updateView();
    // One touch can raise several parts, and each gets its own sparks. If 3, 5, 5 becomes 4, 5, 6,
    // the first and the third part have risen.
    const risen = EquipStrengPosList.filter((_, i) => this.levels[i]! > before[i]!);
    if (!risen.length) return;
    MovieClip.playViewMc({ contianer: this.boxRing, playTp: STRENGTHENED, mcCount: 1 });
    const from = this.btn_oper.localToGlobal(this.btn_oper.width / 2, 0);
    for (const pos of risen) {
      const cell = this.cellOf(pos);
      cell.pulse();
      const to = cell.localToGlobal(cell.width / 2, cell.height / 2);
      FlyEffect.play({ url: SPARKS, layer: ui.moduleLayer, scale: 0.6 }, from, to, 6, 40, 20, 120);
    }
  }
  private masterChanged(): void {
    // Read before updateView overwrites it. Only the change from due to not due plays the effect;
    // other events just redraw.
    const wasReached = !!this.reached;
    this.updateView();
    if (wasReached && !this.reached) {
      MovieClip.playViewMc({ contianer: this.boxRing, playTp: BROKEN_THROUGH, mcCount: 1 });
    }
  }
}

/** Raises parts with souls, whose master never holds up the next level. */
export class SoulInjectView extends StrengEquipView {
  /**
   * With this line, updateView leaves the master undefined, so the button always raises parts.
   */
  protected override readonly line = SOUL;
  protected override readonly pageModule = Module.soul;

  protected override get verb(): string {
    return lanTxt.k_296;
  }
}

// Runs when the module is loaded, so importing it is what makes both pages known to linkModel.
linkModel.register(Module.strengthen, { openView: StrengEquipView });
linkModel.register(Module.soul, { openView: SoulInjectView });
