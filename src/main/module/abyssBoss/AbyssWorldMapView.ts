/*
 * Lays the fight display over a layer's map and keeps its radar, boss list, challenge count and
 * speed buff up to date. `onOpen` fills these from `abyssModel` before it adds its listeners, and
 * makes the radar before any dot is put on it. Later changes arrive as events, and each handler
 * renews just the parts that they touch. The rows of the list read their boss from the model
 * themselves, so the view hands them nothing but an id. A tap on a row goes on through the map's
 * own touch handling.
 */
import { Module } from '#core/jumps/modules';
import { Tween } from '#engine';
import { CDUtil, ColorUtil, fill, lanTxt, loopMgr, MovieClip, observer, StringUtil } from '#pub';
import type { AbyssPlayer } from '#protocol/abyssBoss';
import type { FightBuff } from '#protocol/scene';
import { CrossSceneBuffView } from '#battle/buffs/CrossSceneBuffView';
import { FightDisplay } from '#battle/display/FightDisplay';
import { hideOthers } from '#battle/display/shownUnits';
import { OptionsDrawer } from '#battle/display/OptionsDrawer';
import { DotKind, Radar } from '#battle/display/Radar';
import { BUFF_ADDED, BUFF_REMOVED } from '#battle/events';
import { getBuffCFG } from '#battle/skill/rows';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { CURRENCY_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { commonNum } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { getLvstring } from '#core/player/levelText';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { familyModel } from '#module/guild/FamilyModel';
import { PointType } from '#scene/map/mapRow';
import { map, myPlayer } from '#scene/world';
import { abyssModel } from './AbyssBossModel.ts';
import { openChallengeShop } from './challengeShop.ts';
import { getLayerPoints } from './layers.ts';
import { ABYSS_BOSS_CHANGED, ABYSS_BOSSES_CHANGED, ABYSS_RADAR } from './events.ts';
import { ABYSS_CHALLENGES, AbyssCommon, BossStatus } from './ids.ts';

/** Milliseconds between two requests for the bosses' life. */
export const POLL = 3000;
/**
 * Half a blink: the icon fades for 400 ms and takes as long to come back.
 */
const BLINK_MS = 400;
/** The hero's usual speed in percent. Buffs count in hundredths of a percent. */
const USUAL_SPEED = 100;
const FOLD_MS = 250;

/** The display on a layer's world map: the radar, the bosses, and the player's challenges. */
export class AbyssWorldMapView extends View('AbyssWorldMapSkin', FightDisplay) {
  /**
   * Unset until `setRadarMap` has run; `onRadar` and `setDianState` rely on it.
   */
  private radar!: Radar;
  private isExpanded = true;
  /**
   * In milliseconds of the server's clock, from which `twinkBuffIcon` works out its delay.
   */
  private _buffEndTime = 0;

  override onOpen(): void {
    this.kfImg.visible = abyssModel.enterKfLayer;
    const drawer = new OptionsDrawer(this, this.btnSetting);
    // The choice is kept in the model and not in the view, so it is still there when a map is
    // opened again. The next line applies it to this map.
    drawer.bind(this.hideOthers, abyssModel.hideOthers, (on) => hideOthers((abyssModel.hideOthers = on)));
    hideOthers(abyssModel.hideOthers);
    this.btnExpand.clk(this.onExpand, this);
    this.btnJia.clk(() => openChallengeShop(), this);
    this.btnWen.clk(() => ui.popup(ExplainPlayView, { params: [Module.abyssBoss] }), this);
    this.radarGrp.clk(() => linkModel.doLinkTo(Module.abyssBoss), this);
    this.buffSpeed.clk(this.onSceneBuff, this);
    // Comes before the listeners, so it can't wipe out a buff that is reported while the view is
    // open.
    this.clearSpeedBuff();
    this.refreshList();
    // Has to come before `setMonsterUnits`, which puts its dots on the radar made here.
    this.setRadarMap();
    this.setMonsterUnits();
    this.updateExtendStatus();
    this.updatePkCount();
    observer.on(ABYSS_RADAR, this.onRadar, this);
    observer.on(ABYSS_BOSSES_CHANGED, this.listChanged, this);
    observer.on(ABYSS_BOSS_CHANGED, this.refreshSingle, this);
    observer.on(BUFF_ADDED, this.onAddBuff, this);
    observer.on(BUFF_REMOVED, this.removeBuff, this);
    observer.on(CURRENCY_CHANGED, this.updatePkCount, this);
    loopMgr.loop(() => abyssModel.getHps(), this, POLL);
  }
  /**
   * Sets the hero back to his usual speed if the buff is still shown, besides ending its blinking
   * and its timer.
   */
  override destroy(): void {
    Tween.removeTweens(this.infoGrp);
    this.clearSpeedBuff();
  }

  private onExpand(): void {
    this.isExpanded = !this.isExpanded;
    this.updateExtendStatus(FOLD_MS);
  }
  /** Folded, only the button is left at the edge. */
  private updateExtendStatus(ms = 0): void {
    // Folding moves the panel left by the button's own x: with the button at 180 the panel goes to
    // -180. The button is mirrored to point the other way. The running tween is removed first, or
    // a quick second tap would leave two of them pulling at x. On opening `ms` is 0, so nothing
    // slides.
    const { infoGrp, btnExpand, isExpanded } = this;
    btnExpand.scaleX = isExpanded ? 1 : -1;
    Tween.removeTweens(infoGrp);
    Tween.get(infoGrp).to({ x: isExpanded ? 0 : -btnExpand.x }, ms, 'quadOut');
  }

  // ---- bosses ----

  private refreshList(): void {
    this.bossList.setDataArr(abyssModel.getLayerBossGrpIds(abyssModel.curMapLayer));
  }
  /**
   * The dots stay where `setMonsterUnits` has put them; just their fading is renewed.
   */
  private listChanged(): void {
    this.refreshList();
    this.setDianState();
    this.updatePkCount();
  }
  /**
   * Refreshes single rows, so the countdowns of the others run on undisturbed. Bosses of other
   * layers are passed over, and the index of an id is its row because `refreshList` uses the same
   * order.
   */
  private refreshSingle(groupIds: readonly number[]): void {
    const ids = abyssModel.getLayerBossGrpIds(abyssModel.curMapLayer);
    for (const id of groupIds) if (ids.includes(id)) this.bossList.rowAt(ids.indexOf(id))?.refresh();
    this.setDianState();
  }

  // ---- the radar ----

  private setRadarMap(): void {
    this.imgRadar.source = map.data.curMapVO?.overview ?? null;
    this.radar = new Radar(this.roleLayer, this);
    this.radar.followHero();
  }
  private setMonsterUnits(): void {
    // Points and bosses are joined by index: the first boss of the layer gets the first point. A
    // boss without a point gets no dot.
    const points = getLayerPoints(abyssModel.getLayerInfo(abyssModel.curMapLayer), PointType.bosses);
    for (const [i, id] of abyssModel.getLayerBossGrpIds(abyssModel.curMapLayer).entries())
      if (points[i]) this.radar.put(id, points[i], ColorUtil.RED);
    this.setDianState();
  }
  /** Fades the dots of dead bosses. */
  private setDianState(): void {
    // A boss of whom nothing is known yet keeps a full dot, and one without a dot is skipped.
    for (const id of abyssModel.getLayerBossGrpIds(abyssModel.curMapLayer)) {
      const dot = this.radar.get(id);
      if (dot) dot.alpha = abyssModel.getBossInfo(id)?.status === BossStatus.dead ? 0.4 : 1;
    }
  }
  private onRadar(players: readonly AbyssPlayer[]): void {
    const own = familyModel.familyInfo?.id;
    // Each message replaces the former one, so players who have left must not linger. The bosses'
    // dots are put without this kind and stay.
    this.radar.clear(DotKind.player);
    for (const { id, familyId, positions } of players) {
      if (id === userModel.playerid || !positions) continue;
      // Green covers the own guild and players without a guild; orange is for those of another.
      // While the hero has no guild himself, everybody who has one is orange.
      const colour = familyId && familyId !== own ? ColorUtil.ORANGE : ColorUtil.GREEN;
      this.radar.put(id, positions, colour, DotKind.player);
    }
  }

  // ---- challenges ----

  private updatePkCount(): void {
    const { txtCount, txtTime } = this;
    const count = itemModel.getCountById(ABYSS_CHALLENGES);
    txtCount.textFlow = fill(lanTxt.abyssCount, count);
    // The old countdown goes first, or it would write on into the text that is emptied next. The
    // text then stays empty if `recoverTime` is over.
    CDUtil.ins.remove(txtTime);
    txtTime.text = '';
    const { recoverTime } = abyssModel;
    if (recoverTime > svrTmModel.serverTime)
      countDownTo(txtTime, recoverTime, lanTxt.abyssRestores, () => {});
  }

  // ---- the speed buff ----

  /** Whether a buff is the hero's own speed buff. */
  private isSpeed({ target, buffId }: FightBuff): boolean {
    // The buff events also report other units, whose speed must not touch the hero or his icon.
    return target === userModel.playerid && buffId === commonNum(AbyssCommon.speedBuff);
  }
  private onAddBuff(buff: FightBuff): void {
    if (!this.isSpeed(buff)) return;
    console.info('触发加速buff');
    // Ends the former run before a new one starts. Otherwise a renewed buff would blink twice
    // over, and the old timer could end it too early.
    this.clearSpeedBuff();
    this._buffEndTime = buff.endTime;
    this.buffSpeed.setFamilySLSkillInfo({ id: buff.buffId, level: 1 });
    this.buffSpeed.visible = true;
    // Turns hundredths of a percent into percent: a `rateParam` of 3000 gives 100 + 30 = 130.
    // Without a row for the buff the speed stays at 100.
    myPlayer?.changeSpeed(USUAL_SPEED + (getBuffCFG(buff.buffId)?.rateParam ?? 0) / 100);
    this.twinkBuffIcon();
  }
  private removeBuff(buff: FightBuff): void {
    if (this.isSpeed(buff)) this.clearSpeedBuff();
  }
  private twinkBuffIcon(): void {
    Tween.get(this.buffSpeed, { loop: true }).to({ alpha: 0.5 }, BLINK_MS).to({ alpha: 1 }, BLINK_MS);
    // The icon goes at the end time even if no removal is reported. The lower limit of 0 covers a
    // buff that is already over by the server's clock.
    loopMgr.once(this.clearSpeedBuff, this, Math.max(0, this._buffEndTime - svrTmModel.serverTime));
  }
  private clearSpeedBuff(): void {
    // The visible icon is the mark that the buff is on, so this has to be asked before the icon is
    // hidden. A call without a buff thus leaves the speed alone.
    if (this.buffSpeed.visible) myPlayer?.changeSpeed(USUAL_SPEED);
    loopMgr.clear(this.clearSpeedBuff, this);
    Tween.removeTweens(this.buffSpeed);
    // The tween may have stopped halfway through a blink, and the next buff should begin with a
    // full icon.
    this.buffSpeed.alpha = 1;
    this.buffSpeed.visible = false;
  }
  private onSceneBuff(): void {
    const buff = { buffId: commonNum(AbyssCommon.speedBuff) };
    ui.popup(CrossSceneBuffView, { params: [buff, lanTxt.abyssBuff] });
  }
}

const SWORDS = { url: 'sj_swordicon', pos: { x: 16, y: 12 }, scale: 0.35 };
/**
 * The states in which a boss can be visited. The type admits undefined so that `info?.status` can
 * be looked up for a boss without info.
 */
const OPEN: readonly (number | undefined)[] = [BossStatus.alive, BossStatus.fought];

/** A boss in the list of the layer; a tap on his state sends the hero to him. */
export class AbyssBossStateRender extends Row('AbyssBossStateRenderSkin')<number> {
  /**
   * Worked out in `dataChanged` and read by the tap: the player meets the boss's condition and the
   * boss is alive or being fought.
   */
  private _canGo = false;

  override onToStage(): void {
    this.txtState.clk(this.onGan, this);
  }
  override destroy(): void {
    CDUtil.ins.remove(this.txtState);
  }

  /**
   * Lets the view redraw a row whose data, the id, is the same while the boss behind it has
   * changed.
   */
  refresh(): void {
    this.dataChanged();
  }
  protected override dataChanged(): void {
    const { txtBoss, txtState, data: groupId } = this;
    const { name = '', lv = 0 } = abyssModel.getBossCfg(groupId) ?? {};
    const info = abyssModel.getBossInfo(groupId);
    const canBoss = abyssModel.checkCanBoss(groupId);
    txtBoss.text = StringUtil.substitute('{0} [{1}]', name, getLvstring(lv, 1, false));
    // Comes before the cases below, or the countdown of a boss who has risen would overwrite his
    // new text.
    CDUtil.ins.remove(txtState);
    this._canGo = canBoss && OPEN.includes(info?.status);
    MovieClip.addDisplayMc(this, SWORDS, canBoss && info?.status === BossStatus.fought);
    // Without info the swords are gone and a tap leads nowhere, but the text stays as it was.
    if (!info) return;
    txtState.textColor = canBoss ? ColorUtil.GREEN : ColorUtil.GRAY;
    if (!canBoss) txtState.text = lanTxt.k_835;
    else if (this._canGo) txtState.textFlow = lanTxt.k_836;
    else {
      // Server times are in milliseconds and the countdown takes seconds: 90,000 ms left make 90.
      // At 0 or less the text stays empty until the server reports the boss.
      const seconds = (info.rebirthTime - svrTmModel.serverTime) / 1000;
      // `addTxt` writes nothing for a time that is over, so the old link has to go first.
      txtState.text = '';
      CDUtil.ins.addTxt(txtState, seconds, null, null, `<font color='${ColorUtil.RED_S}'>{0}</font>`);
    }
  }

  /**
   * Just names the boss's marker as the touched unit, from which the walk and the challenge
   * follow. Without a marker, or with a boss who can't be visited, nothing happens.
   */
  private onGan(): void {
    const marker = abyssModel.getMonsterOnlyId(this.data);
    if (marker && this._canGo) map.touch.touchUnitId = marker;
  }
}
