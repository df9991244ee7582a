/*
 * Shows the battlefield's state and turns the player's taps into selections, walks and popups.
 * `onOpen` binds the buttons and options, subscribes to the model's events and then draws once;
 * after that, each event refreshes its own part of the display. The centre is `handShowState`,
 * which reads the selected unit from `map.touch`, switches between boss and radar, and stores the
 * boss id that the rankings, the popups and the order of the targets use. The options write to the
 * shared model and then refresh the target list, whose rows come from `getMapTargets`.
 */
import { type CheckBox, type TouchEvent, Tween } from '#engine';
import { CDUtil, ColorUtil, fill, HtmlUtil, lanTxt, loopMgr, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { CrossSceneBuffView } from '#battle/buffs/CrossSceneBuffView';
import { FightDisplay } from '#battle/display/FightDisplay';
import { hideOthers } from '#battle/display/shownUnits';
import { OptionsDrawer } from '#battle/display/OptionsDrawer';
import { attack, chooseTarget, type TargetRow, targetRowOf } from '#battle/display/targets';
import { SkillVO } from '#battle/skill/SkillVO';
import { ownDamage, showDamages, WorldBossHurtInfoRender } from '#common/battle/damages';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { MAP_READY, STAMINA_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { userModel } from '#core/player/UserModel';
import { openPopup } from '#core/mainScreen/openModule';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { asks } from '#scene/asks';
import { REVIVED, TARGET_CHANGED } from '#scene/events';
import { UnitKind } from '#scene/roster/kinds';
import type { Role } from '#scene/unit/Role';
import { RoleType } from '#scene/unit/RoleInfo';
import { map, myPlayer } from '#scene/world';
import { CrossBossGradeView } from './battleBosses.ts';
import { crossBossModel } from './CrossBossModel.ts';
import { CrossMapRadarGroup } from './CrossMapRadarGroup.ts';
import { CrossBossDieView, CrossBossKillFailView } from './deathPanels.ts';
import {
  CROSS_BOSSES_CHANGED,
  CROSS_BUFFS_CHANGED,
  CROSS_COUNTS_CHANGED,
  CROSS_DEATH,
  CROSS_HURT_CHANGED,
  CROSS_SCORE_CHANGED,
  DEBUFFS_CHANGED,
} from './events.ts';
import { CrossBossHurtRankView, CrossBossRwdView } from './damageRanks.ts';
import { BATTLEFIELD_RULES, CrossCommon, CrossItem, Mode } from './ids.ts';
import { crossNum, crossText } from './tables.ts';

/**
 * `handShowState` also runs at this interval, besides its event, because its result depends on
 * more than the selection, such as whether the selected unit is dead.
 */
const TARGET_CHECK_MS = 1000;
const HELP_POPUP = 'XSTaskHelpTipsView';
/** Pixels from one debuff to the next. */
const DEBUFF_PITCH = 58;
/** The camp's banner: distances from the middle where it begins, rests and ends, then milliseconds. */
const BANNER = { below: 200, above: 150, gone: 300, come: 300, stay: 1000, leave: 500 };
/** What the panel at the top shows. */
const Scene = { boss: 0, radar: 1 } as const;
/**
 * The index is the kind of list, as in `listKind`.
 */
const LIST_TITLE = ['kfboss_txt_zlboss_png', 'kfboss_txt_dfboss_png'];

/**
 * The battlefield's display: the selected boss, or else the radar and the list of bosses; the player's score, buffs
 * and options.
 */
export class CrossBossFightView extends View('CrossBossFightSkin', FightDisplay) {
  private readonly model = crossBossModel.crossPk;
  private radar!: CrossMapRadarGroup;
  /**
   * Undefined until the first `handShowState`, which therefore cannot return early.
   */
  private _sceneType: number | undefined;
  /**
   * 0 without a selected boss.
   */
  private _bossOnlyId = 0;
  /** Whether the selected boss belongs to a camp: only such bosses have a damage ranking. */
  private _bossHurtShow = false;
  /** Whether the player wants to see the damage ranking. */
  private showsRanks = true;
  /** Which bosses are listed: 0 the neutral ones, 1 those of the other camp. */
  private listKind = 0;

  override onCreate(): void {
    // `bindOptions` reads this box's own state, while the other options start from the model, so
    // the tick must be set before that.
    this.hideCamp.selected = true;
    this.linkBuy.textFlow = HtmlUtil.getHtmlStr(`<u>${this.linkBuy.text}</u>`);
  }

  override onOpen(_entry?: Msg<8852>): void {
    // Forgets the earlier state, so that `handShowState` below sets the visibility of all groups
    // anew.
    this._sceneType = undefined;
    this._bossOnlyId = 0;
    this.radar = new CrossMapRadarGroup(this.roleLayer, this);
    // Begins with the neutral bosses, or with those of the other camp if there are no neutral
    // ones.
    this.listKind = this.model.getEnemyBossList(0)?.length ? 0 : 1;
    // After a lost connection the dead hero still needs the way back to life.
    if (!myPlayer?.isDead) this.dieContent.removeChildren();
    this.bindButtons();
    this.bindOptions();

    observer.on(TARGET_CHANGED, this.handShowState, this);
    observer.on(CROSS_BOSSES_CHANGED, this.updateBossStatus, this);
    observer.on(MAP_READY, this.showRadar, this);
    observer.on(CROSS_HURT_CHANGED, this.hurtChanged, this);
    observer.on(DEBUFFS_CHANGED, this.updateDeBuffs, this, true);
    observer.on(CROSS_SCORE_CHANGED, this.updateGs, this, true);
    observer.on(CROSS_COUNTS_CHANGED, this.showBuffs, this);
    observer.on(CROSS_BUFFS_CHANGED, this.showBuffs, this, true);
    observer.on(STAMINA_CHANGED, this.updateTili, this, true);
    observer.on(CROSS_DEATH, this.showDeath, this);
    // The event names whoever was revived; only the player's own revival resumes the attack.
    observer.on(REVIVED, (id: number) => id === userModel.playerid && this.goOn(), this);
    loopMgr.loop(this.handShowState, this, TARGET_CHECK_MS);
    this.showRadar();
    this.handShowState();
    this.playCampAni();
  }
  override destroy(): void {
    // The tween and the countdown hold on to parts of this view, and the panel is a popup of its
    // own, so each has to be ended here.
    Tween.removeTweens(this.campGrp);
    CDUtil.ins.remove(this.txtCf);
    ui.closeByName(CrossBossKillFailView);
  }

  private bindButtons(): void {
    const { model } = this;
    const buyTili = (): void => model.buyTili();
    const toggleRanks = (): void => {
      this.showsRanks = !this.showsRanks;
      this.updateHurtRanks();
    };
    this.btnJia.clk(buyTili, this);
    this.linkBuy.clk(buyTili, this);
    this.btnZk.clk(() => ui.popup(CrossBossGradeView), this);
    this.btnWen.clk(() => ui.popup(ExplainPlayView, { params: [BATTLEFIELD_RULES] }), this);
    this.btnHurt.clk(toggleRanks, this);
    // `_bossOnlyId` is read at the tap, so the popup gets the boss selected at that moment and not
    // the one at opening.
    this.btnRank.clk(() => ui.popup(CrossBossHurtRankView, { params: [this._bossOnlyId] }), this);
    this.btnReward.clk(() => ui.popup(CrossBossRwdView, { params: [this._bossOnlyId] }), this);
    this.btnAssist.clk(() => openPopup(HELP_POPUP, { params: [this._bossOnlyId] }), this);
    this.btnTarget.clk(this.chooseNext, this);
    // Only clears the selection; the display follows through `handShowState`.
    this.btnCancel.clk(() => (map.touch.touchUnitId = 0), this);
    this.btbSwitch.clk(() => {
      this.listKind = 1 - this.listKind;
      this.updateBossStatus();
    }, this);
    this.radarGrp.clk(this.walkTo, this);
  }

  // ---- the camp ----

  playCampAni(): void {
    const { campGrp, imgCamp, model } = this;
    const { below, above, gone, come, stay, leave } = BANNER;
    imgCamp.source = model.curCampId === 1 ? 'zcgnyh_title_1_png' : 'zcgnyh_title_2_png';
    // With a view 1000 high and a banner of 200, the middle is 400: the banner starts at 600,
    // rests at 250 and fades out at 100, after 300 + 1000 + 500 = 1800 ms in all.
    const middle = Math.floor((this.height - campGrp.height) / 2);
    campGrp.x = (this.width - campGrp.width) / 2;
    Object.assign(campGrp, { visible: true, y: middle + below, alpha: 0 });
    // Ends a run that is still going, which would otherwise move the same banner at the same time.
    Tween.removeTweens(campGrp);
    Tween.get(campGrp)
      .to({ y: middle - above, alpha: 1 }, come, 'sineOut')
      .wait(stay)
      .to({ y: middle - gone, alpha: 0 }, leave, 'sineOut')
      .set({ visible: false });
  }

  updateDeBuffs(): void {
    const debuffs = this.model.activityType === Mode.camps ? this.model.getDebuff() : [];
    let shown = 0;
    for (const [i, cell] of [this.deBuff0, this.deBuff1, this.deBuff2].entries()) {
      const debuff = debuffs[i];
      // This method runs again with each change, so the old handler goes first; a cell that gets
      // hidden also loses it here.
      cell.offclk(this.onDebuff, this);
      cell.visible = debuff?.show === 1;
      if (debuff?.show !== 1) continue;
      // The name carries the buff id to `onDebuff`, which has only the tapped cell to go by.
      cell.name = String(debuff.buffId);
      // Counts shown cells and not `i`, so no gaps arise: if the first and third debuffs are
      // shown, they stand at 0 and 58.
      cell.x = DEBUFF_PITCH * shown++;
      cell.setFamilySLSkillInfo(SkillVO.createFamilySkill(debuff.buffId, 1), false, false);
      cell.clk(this.onDebuff, this);
    }
    this.buffGrp.visible = shown > 0;
  }
  private onDebuff({ currentTarget }: TouchEvent): void {
    const buffId = Number((currentTarget as { name?: string }).name);
    ui.popup(CrossSceneBuffView, { params: [{ buffId }, lanTxt.crossBossDebuff] });
  }

  private showBuffs(): void {
    const offers = costs(crossText(CrossCommon.buffs));
    for (const [i, cell] of [this.buffGrid1, this.buffGrid2].entries()) {
      // With fewer offers than cells, the id is undefined and the cell is hidden.
      const { key: buffId } = offers[i] ?? {};
      cell.shop = this.model;
      cell.visible = !!buffId;
      if (buffId) cell.setData(buffId, this.model._buffDic[buffId]?.endTime);
    }
  }

  // ---- the boss, or the radar ----

  /** Shows the selected boss, or the radar without one. */
  handShowState(): void {
    const unit = map.touch.touchUnit;
    // A dead boss counts as no target, so the radar returns although the unit may still be
    // selected.
    const target = unit?.roleType === RoleType.boss && !unit.isDead ? unit : null;
    const campId = target?.roleInfo.basicInfo.campId;
    // A camp id of 0 or none means neutral, which is never the player's own.
    const isOwn = !!campId && campId === this.model.curCampId;
    const state = target && !isOwn ? Scene.boss : Scene.radar;
    const bossId = target?.onlyId ?? 0;
    // Nothing is redrawn while the same boss stays selected, or while the radar stays. A change
    // from one boss to another gets through, because the ids differ.
    if (state === this._sceneType && (state === Scene.radar || bossId === this._bossOnlyId)) return;
    this._sceneType = state;
    this.bossGrp.visible = state === Scene.boss;
    this.radarGrp.visible = this.killGrp.visible = state === Scene.radar;
    this.btnCancel.visible = state === Scene.boss;
    // Must be set before the updates below, since `ranks` looks up the fight by this id.
    this._bossOnlyId = bossId;
    this._bossHurtShow = !!target && !!this.model.getBossInfo(bossId)?.campId;
    if (state === Scene.radar) this.updateBossStatus();
    if (target) {
      this.updateBossInfo(bossId);
      this.updateGs();
    }
    this.btnRank.visible = this.btnHurt.visible = this._bossHurtShow;
    this.updateHurtRanks();
    this.updateMyHurt();
  }

  private updateBossInfo(unitId: number): void {
    // The unit may not be on the map, and then the bar stays as it is.
    const unit = map.units.getRole(unitId);
    if (unit) this.bossBar.follow(unit);
  }
  private hurtChanged(bossId: number): void {
    // Reports about other bosses do not concern the display.
    if (bossId !== this._bossOnlyId) return;
    this.updateMyHurt();
    this.updateHurtRanks();
    // The owner of the selected boss may have changed, and he comes first among the players in the
    // list.
    this.userList.refreshList();
  }
  private get ranks(): readonly {
    readonly playerId: number;
    readonly name: string;
    readonly hurt: number;
  }[] {
    // Looked up at each read, so it follows the selection. Without a boss, or before a fight is
    // known, the list is empty.
    return this.model.fights.get(this._bossOnlyId)?.ranks ?? [];
  }
  private updateHurtRanks(): void {
    showDamages(this, this.ranks);
    // This can only hide the group, so `showDamages` has to run first and decide whether there is
    // anything to show.
    this.hurtGroup.visible &&= this._bossHurtShow && this.showsRanks;
  }
  private updateMyHurt(): void {
    // A player who is not in the ranking is shown with a damage of 0.
    const own = this.ranks.find(({ playerId }) => playerId === userModel.playerid);
    this.txtMyHurt.text = ownDamage(own?.hurt ?? 0);
  }

  private showRadar(): void {
    this.imgMap.source = map.data.curMapVO?.overview ?? null;
    this.radar.followHero();
    this.radar.setMonsterUnits(this.model.infos ?? []);
  }
  private updateBossStatus(): void {
    // A boss can revive in another place, or for another camp.
    this.radar.setMonsterUnits(this.model.infos ?? []);
    const hasCamps = this.model.activityType === Mode.camps;
    // Without camps the list is always the neutral one, but `listKind` itself keeps the player's
    // choice.
    const kind = hasCamps ? this.listKind : 0;
    this.btbSwitch.visible = hasCamps;
    this.imgSwitch.source = LIST_TITLE[kind] ?? null;
    this.bossList.setDataArr(this.model.getEnemyBossList(kind));
  }
  /** The hero walks to the place that was tapped. */
  private walkTo({ stageX, stageY }: TouchEvent): void {
    const { roleLayer } = this;
    const { mapWidth = 0, mapHeight = 0 } = map.data.curMapVO ?? {};
    // Scales the tap from the small map to the real one: with a layer 200 wide and a map 4000
    // wide, a tap at x = 50 leads to 50 * 4000 / 200 = 1000.
    const { x, y } = roleLayer.globalToLocal(stageX, stageY);
    if (!myPlayer || myPlayer.isDead) return;
    // Walking away gives up the selected target.
    map.touch.touchUnitId = 0;
    map.touch.resetOpTime();
    myPlayer.search(
      { x: (x * mapWidth) / roleLayer.width, y: (y * mapHeight) / roleLayer.height },
      null,
      true,
    );
  }

  // ---- the player ----

  private updateGs(): void {
    const { attribution, assist } = this.model;
    const score = itemModel.getCountById(CrossItem.score);
    this.txtMyScore.textFlow = fill(lanTxt.crossBossScore, score);
    this.txt_gs.textFlow = fill(lanTxt.crossBossOwned, attribution);
    this.txt_xz.textFlow = fill(lanTxt.crossBossAssisted, assist);
  }
  private updateTili(): void {
    const stamina = itemModel.getCountById(CrossItem.stamina);
    // Stamina exactly at the limit already counts as too little and is shown in red.
    const isEnough = stamina > crossNum(CrossCommon.leaveAt);
    const colour = isEnough ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.txtTili.textFlow = fill(lanTxt.crossBossStamina, stamina, crossNum(CrossCommon.staminaMost), colour);
    // Both times are in milliseconds, and the countdown takes seconds.
    const seconds = (this.model.resolveTime - svrTmModel.serverTime) / 1000;
    // Removes the running countdown before a new one starts on the same text; if no time is left,
    // the text stays empty.
    CDUtil.ins.remove(this.txtCf);
    this.txtCf.text = '';
    if (seconds > 0)
      CDUtil.ins.addTxt(this.txtCf, seconds, () => (this.txtCf.text = ''), this, lanTxt.crossBossRestores);
  }

  /** A hero who has won something since his last revival first sees what that was. */
  private async showDeath(death: Msg<8859>): Promise<void> {
    if (death.bonus?.length) {
      await ui.popup(CrossBossKillFailView, { params: [death], closeOnClick: false }).waitClose();
      // The back key closes that panel, too; the dead hero still needs the next one.
      if (!this.stage || !myPlayer?.isDead) return;
    }
    const panel = new CrossBossDieView({ params: [death] });
    panel.horizontalCenter = panel.verticalCenter = 0;
    // Leaves at most one panel, even if deaths follow each other. The panel is a child of this
    // view and not a popup, and `onOpen` clears it once the hero is alive.
    this.dieContent.removeChildren();
    this.dieContent.addChild(panel);
  }

  /** After the revival the hero attacks his last target again. */
  private goOn(): void {
    // The selection is kept apart from this view, and 0 means that there is nothing to attack.
    const { touchUnitId } = map.touch;
    if (touchUnitId) attack(touchUnitId);
  }

  // ---- targets and options ----

  private bindOptions(): void {
    const { model, userList } = this;
    const drawer = new OptionsDrawer(this, this.btnSetting);
    // Sets the list and the model together and returns the value, so that it can also serve as the
    // box's first state below.
    const counter = (on: boolean): boolean => (userList.openAutoBeAtk = model.openBeAtk = on);
    drawer.bind(this.hideOthers, model.hideOthers, () => this.onChange(this.hideOthers));
    drawer.bind(this.hideCamp, this.hideCamp.selected, () => this.onChange(this.hideCamp));
    drawer.bind(this.autoCounterattack, counter(model.openBeAtk), () =>
      this.onChange(this.autoCounterattack),
    );
    drawer.bind(this.hideFamily, model.hideFamily, () => this.onChange(this.hideFamily));
    // Applies the stored choice to the units at opening; later changes go through `onChange`.
    hideOthers(model.hideOthers);
    userList.targetListFun = () => this.getMapTargets();
  }

  private onChange(box: CheckBox): void {
    const { model, userList } = this;
    const { selected } = box;
    // Each box is told apart by identity, and whatever is left is the counterattack. A new option
    // needs its own branch before the last one.
    if (box === this.hideOthers) hideOthers((model.hideOthers = selected));
    else if (box === this.hideCamp) model.hideCamp = selected;
    else if (box === this.hideFamily) model.hideFamily = selected;
    else userList.openAutoBeAtk = model.openBeAtk = selected;
    // `isTarget` reads the boxes, so the list is out of date after a change.
    userList.refreshList();
  }

  /**
   * Bosses before players. Among players first the owner of the selected boss, then those who have just hit the hero.
   */
  getMapTargets(): TargetRow[] {
    // Ids break ties in the sort below, so equal targets keep their order between calls and
    // `chooseNext` can step through them.
    const ownerId = this.model.fights.get(this._bossOnlyId)?.owner;
    return (map.units.getUnits(UnitKind.all) ?? [])
      .filter((unit) => this.isTarget(unit))
      .map((unit) => targetRowOf(unit, ownerId))
      .sort((a, b) => b.roleType - a.roleType || b.atk - a.atk || a.onlyId - b.onlyId);
  }
  private isTarget(unit: Role): boolean {
    const { campId, familyInfo } = unit.roleInfo.basicInfo;
    const isOwn = !!campId && campId === this.model.curCampId;
    // Among monsters only bosses count, and not those of the player's own camp.
    if (unit.isMonster) return unit.roleType === RoleType.boss && !isOwn;
    if (!isOwn) return true;
    const familyId = asks.familyId();
    // Members of the own camp are listed only while that option is off, and those of the own
    // family can be hidden separately. A player without a family hides nobody by the second
    // option.
    return !this.hideCamp.selected && !(this.hideFamily.selected && familyId && familyInfo?.id === familyId);
  }
  /** Selects the next target that the hero can attack. */
  private chooseNext(): void {
    const foes = this.getMapTargets().filter(({ onlyId }) => !this.isFriend(onlyId));
    const at = foes.findIndex(({ onlyId }) => onlyId === map.touch.touchUnitId);
    // Wraps around: after the last of three foes, (2 + 1) % 3 = 0 is the first. Without a current
    // foe `at` is -1, which also gives the first. With no foes the index is NaN, `next` is
    // undefined and nothing is selected.
    const next = foes[(at + 1) % foes.length];
    if (next) chooseTarget(next.onlyId);
  }
  private isFriend(id: number): boolean {
    // A unit that has left the map has no camp here and does not count as a friend.
    const campId = map.units.getRole(id)?.roleInfo.basicInfo.campId;
    return !!campId && campId === this.model.curCampId;
  }
}

/**
 * Takes all its behaviour from the base class and adds only a name of its own.
 */
export class CrossBossRealHurtRender extends WorldBossHurtInfoRender {}
