/*
 * Lets a member choose a boss, call it for the guild and follow its life, and leads to ranks,
 * assistants and treasure. The selected index drives everything: the cards show the page of three
 * around it, and the figure, cost and call button belong to it. One boss can be called at a time,
 * read from the shared model, so the button either calls the selected boss or goes to the called
 * one. Server events redraw the parts they concern, and a loop asks for the boss's life.
 */
import { Module } from '#core/jumps/modules';
import type { Container, Group, Img, Label } from '#engine';
import {
  CDUtil,
  coloured,
  ColorUtil,
  DateUtil,
  fill,
  lanTxt,
  loopMgr,
  markup,
  netSender,
  observer,
  purchase,
  request,
} from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { ITEMS_CHANGED } from '#core/events';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { commonNum, config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import {
  BOSS_ASSISTANT_CHANGED,
  CALLED_BOSS_CHANGED,
  GUILD_ACTIVITIES_CHANGED,
  GUILD_TREASURE_CHANGED,
} from '#module/guild/events';
import { familyModel, GuildActivity, type GuildBossRow, GuildConstant } from '#module/guild/FamilyModel';
import { portModel } from '#module/stage/PortModel';
import type { MonsterRow } from '#scene/unit/rows';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { FamilyBossAssistView } from './FamilyBossAssistView.ts';
import { GuildBossRwdView } from './GuildBossRwdView.ts';
import { FamilyBossHurtRwdView } from './rankViews.ts';

const CARDS_PER_PAGE = 3;
const LOG_LINES = 4;
/** Milliseconds between two requests for the called boss's life. */
const POLL = 3000;
const NameColour = { selected: 0x9cf05a, other: 0xfef3d3 } as const;
const { activity, boss } = familyModel;

/**
 * Accepts a missing row, looking up group 0 for it, so callers need only handle a monster that
 * isn't found.
 */
const monsterOf = (row: GuildBossRow | undefined): MonsterRow | undefined =>
  portModel.getBossCfgByGrp(row?.portGroupId ?? 0);

/**
 * The parts of one card, gathered so that drawing and tapping can loop over the cards.
 */
interface Card {
  readonly ground: Group;
  readonly frame: Img;
  readonly picture: Img;
  readonly label: Label;
}

/** Bosses that a member can call for the whole guild, and the entry to the boss with the treasure. */
export class FamilyBoss1View extends View('FamilyBoss1Skin') {
  /** The index of the selected boss in the table. */
  private index = 0;

  private get rows(): readonly GuildBossRow[] {
    return config.guildBoss?.list ?? [];
  }
  /**
   * The order is that of the page: the card at position i shows the row at pageStart + i.
   */
  private get cards(): Card[] {
    const { card1, card2, card3, scard1, scard2, scard3 } = this;
    const { imgMons1, imgMons2, imgMons3, txtSelected1, txtSelected2, txtSelected3 } = this;
    return [
      { ground: card1, frame: scard1, picture: imgMons1, label: txtSelected1 },
      { ground: card2, frame: scard2, picture: imgMons2, label: txtSelected2 },
      { ground: card3, frame: scard3, picture: imgMons3, label: txtSelected3 },
    ];
  }

  override onOpen(): void {
    const called = boss.getCalledBoss();
    // Opens on the called boss. Without one, or if its id isn't in the table, findIndex gives -1,
    // which becomes the first boss.
    this.index = Math.max(
      0,
      this.rows.findIndex(({ id }) => id === called?.bossId),
    );
    for (const [i, { ground }] of this.cards.entries())
      ground.clk(() => this.select(this.pageStart + i), this);
    this.btnPre.clk(() => this.select(this.index - 1), this);
    this.btnNext.clk(() => this.select(this.index + 1), this);
    this.btnExplin.clk(() => ui.popup(ExplainPlayView, { params: [Module.guildBoss] }), this);
    this.btnRwd.clk(() => ui.popup(FamilyBossHurtRwdView), this);
    this.btnAssist.clk(() => ui.popup(FamilyBossAssistView), this);
    this.btnCall.clk(() => void this.callOrGo(), this);
    this.btnTreasure.clk(() => ui.popup(GuildBossRwdView), this);
    this.btnTreasureFight.clk(() => request(1060).c_11900(), this);
    for (const event of [CALLED_BOSS_CHANGED, GUILD_ACTIVITIES_CHANGED]) observer.on(event, this.draw, this);
    // Items and assistants affect only the part about calling, so the cards and the log are left
    // as they are.
    for (const event of [ITEMS_CHANGED, BOSS_ASSISTANT_CHANGED]) observer.on(event, this.showCall, this);
    observer.on(GUILD_TREASURE_CHANGED, this.showTreasure, this, true);
    // The server reports calls and deaths by itself, but not how others wear the boss down.
    loopMgr.loop(() => boss.getCalledBoss() && netSender.c_6213(), this, POLL);
    this.showMonster();
    this.draw();
  }
  override destroy(): void {
    // The figure was handed to the avatar manager, so it has to be removed there when the view
    // goes.
    uiAvatarMgr.rmv(this.boxMonster as Container);
  }

  private get pageStart(): number {
    // Rounds down to a multiple of three: index 4 gives 3, so the cards show rows 3 to 5.
    return this.index - (this.index % CARDS_PER_PAGE);
  }
  private select(index: number): void {
    // The arrows may ask for an index before the first or after the last boss, which has no row.
    // Tapping the selected card again must not restart the figure's animation.
    if (!this.rows[index] || index === this.index) return;
    this.index = index;
    this.showMonster();
    this.draw();
  }

  /** Apart from `draw`: each call starts the figure's animation anew. */
  private showMonster(): void {
    const monster = monsterOf(this.rows[this.index]);
    // A scale that is missing or 0 counts as 1, or the figure would vanish.
    if (monster) uiAvatarMgr.show({ bodyResId: monster.res }, this.boxMonster, true, 0, monster.scale || 1);
  }

  private draw(): void {
    const { rows, index, pageStart } = this;
    const called = boss.getCalledBoss();
    for (const [i, { ground, frame, picture, label }] of this.cards.entries()) {
      const row = rows[pageStart + i];
      const isSelected = pageStart + i === index;
      const cardMonster = monsterOf(row);
      // The last page may be short: with 7 bosses, index 6 starts a page on which the second and
      // third cards are hidden.
      ground.visible = !!row;
      frame.visible = !!row && isSelected;
      picture.source = cardMonster ? ResNameUtil.getMonsterHead(cardMonster.res) : null;
      // On an empty card with no boss called, both ids are undefined and thus equal, so the row
      // itself has to be tested too.
      label.text = row?.id === called?.bossId && row ? lanTxt.guildBossCalled : (cardMonster?.name ?? '');
      label.textColor = isSelected ? NameColour.selected : NameColour.other;
    }
    this.btnPre.visible = index > 0;
    this.btnNext.visible = index < rows.length - 1;
    this.showLog();
    this.showCall();
  }

  private showLog(): void {
    // Takes the first lines in the model's order. A boss no longer in the table leaves its name
    // empty and keeps the line.
    const lines = boss.calls.slice(0, LOG_LINES).map(({ time, name, bossId }) => {
      const monster = monsterOf(config.guildBoss.get(bossId));
      const clock = DateUtil.getTimeStrYMDHM(time, DateUtil.font_10);
      return fill(lanTxt.guildBossLog, clock, name, monster?.name ?? '').markup;
    });
    // The lines are joined as markup and parsed once, so that the colours from the text template
    // survive.
    this.txtLog.textFlow = markup(lines.join('\n'));
    this.logNoGrp.visible = !lines.length;
  }

  private showCall(): void {
    const row = this.rows[this.index];
    const called = boss.getCalledBoss();
    // Three cases steer the rest: nobody has called a boss, the selected one is called, or another
    // one is.
    const state = !called ? 'none' : called.bossId === row?.id ? 'here' : 'elsewhere';
    this.txtInfo1.textFlow = fill(lanTxt.guildBossOf, monsterOf(row)?.name ?? '');
    // Must come before any text is set: a countdown left from an earlier draw would go on writing
    // over the label.
    CDUtil.ins.remove(this.txtInfo2);
    if (!called) this.txtInfo2.text = lanTxt.guildBossNobody;
    else if (state === 'elsewhere') {
      const name = monsterOf(config.guildBoss.get(called.bossId))?.name ?? '';
      this.txtInfo2.textFlow = fill(lanTxt.guildBossElsewhere, name);
    } else if (called.endTime)
      countDownTo(this.txtInfo2, called.endTime, lanTxt.guildBossStays, () => this.draw());
    else this.txtInfo2.text = lanTxt.guildBossCalled;
    this.barGrp.visible = state === 'here';
    // Without a called boss the bar is set to 0, though it is hidden then.
    const rate = called?.rate ?? 0;
    this.progressBar.setValue(rate, 100, false, false);
    this.txtPercent.text = `${rate}%`;
    this.btnCall.label = state === 'none' ? lanTxt.guildBossCall : lanTxt.guildBossGo;
    this.btnCall.showEffect = boss.getFamilySinglebossRed(row?.id ?? 0);
    // Calling costs items but going to a called boss doesn't, so the cost is shown only while none
    // is called.
    this.costItem.visible = state === 'none';
    if (row) this.costItem.setData(row.cost);
    this.showTimesLeft();
  }
  private showTimesLeft(): void {
    const times = config.guildActivity.get(GuildActivity.boss)?.times ?? 0;
    // Never below zero: with 2 calls allowed and 3 counted, 0 are left, shown in red.
    const calls = Math.max(0, times - activity.getLastTime(GuildActivity.boss));
    const shown = (left: number) => coloured(left, left ? ColorUtil.GREEN_S : ColorUtil.RED_S);
    const rewards = commonNum(GuildConstant.bossRewards);
    this.txtCount.textFlow = fill(
      '{0}{1}',
      fill(lanTxt.guildBossCallsLeft, shown(calls), times),
      rewards ? fill(lanTxt.guildBossRewardsLeft, shown(boss.rewardsLeft), rewards) : '',
    );
  }

  /** Goes to the called boss; if there is none, calls the selected one. */
  private async callOrGo(): Promise<void> {
    const row = this.rows[this.index];
    // Comes before all checks, because going to a boss needs neither a call left nor the cost.
    if (boss.getCalledBoss()) return void request(1060).c_6201();
    if (!row) return;
    // Calls left and cost are checked before the question, so nobody confirms a call that can't be
    // made.
    if (!boss.remainIsEnough()) return ui.showMsg(lanTxt.guildUsedUp);
    if (!ComUtil.checkItemIsEnough(row.cost)) return;
    const question = fill(lanTxt.guildBossAsk, monsterOf(row)?.name ?? '');
    // The row was taken before the question, so selecting another boss while it is open doesn't
    // change which one is called.
    if (await ui.ask(question)) purchase(6202).c_6200(row.id);
  }

  private showTreasure(): void {
    // Until the server has sent the boss's data, level 1 is shown.
    this.txtTreasure.textFlow = fill(lanTxt.guildTreasureLevel, boss.guildBossInfo?.level ?? 1);
    this.btnTreasure.showEffect = boss.hasTreasureReward();
  }
}
linkModel.register(Module.guildBoss, { openView: FamilyBoss1View });
