/*
 * Presents one land and starts its fight, its sweep or the purchase of more tries. What depends on
 * the land's configuration is drawn once on opening; points, stars, tries and rewards are drawn
 * again whenever the holy land or the VIP state changes. The flag isLeaving links the fight button
 * to destroy: it decides whether the model keeps the goddess's slot to which a winner returns.
 */
import { ColorUtil, coloured, fill, lanTxt, observer } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { VIP_CHANGED } from '#core/events';
import { powerText } from '#core/player/powerText';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { HOLY_LAND_CHANGED } from './events.ts';
import { holyLandModel } from './HolyLandModel.ts';
import { SWEEP } from './tables.ts';
import type { TypeSection } from './TypeSection.ts';

const ENOUGH = 0xfef3d2;

/** The popup of a land, with its cost, rewards and buttons to fight or sweep: `params: [section]`, or its id. */
export class HolyLandSectionView extends View('HolyLandSectionSkin') {
  private section!: TypeSection;
  private isLeaving = false;

  override onOpen(land: TypeSection | number = 1): void {
    // An id is looked up in the model, while a section is used as it is. An unknown id closes the
    // popup before any button or listener is set up.
    const section = typeof land === 'number' ? holyLandModel.getHolyLandInfo(land) : land;
    if (!section) return this.close();
    this.section = section;
    this.isLeaving = false;
    this.btnChallenge.clk(this.fight, this);
    this.btnSweep.clk(() => section.challenge(true), this);
    this.btnBuyCount.clk(() => void section.handleBuyCount(), this);
    observer.on(HOLY_LAND_CHANGED, this.showCounts, this);
    observer.on(VIP_CHANGED, this.showCounts, this);
    this.showLand();
    this.showCounts();
  }
  override destroy(): void {
    // Without a fight, the player won't be led back to the goddess's slot.
    if (!this.isLeaving) holyLandModel.leavesFromSlot(0, 0);
  }

  private showLand(): void {
    const { isBoss, group, number, monster, cfg } = this.section;
    this.imgChapter.source = `srsj_title_${group.chapterId}_png`;
    this.fntNum.text = number;
    this.maxView.maxDesc = config.onetouch.get(SWEEP)?.desc ?? '';
    this.grpBoss.visible = isBoss;
    this.imgMonster.visible = !isBoss;
    // Lands without a boss get null, which clears a head left from an earlier land.
    this.imgBoss.source = isBoss && monster ? ResNameUtil.getMonsterHead(monster.res) : null;
    this.lblBossName.text = monster?.name ?? '';
    this.combat.text = cfg.power;
    this.showPower.text = powerText(cfg.powerShow);
  }

  private showCounts(): void {
    const { section, lblPoint, grpRwd1, imgLine } = this;
    const { isBoss, totalChallengeNum, triesLeft, canShowSweep, regularRwd, randomRwd } = section;
    const { NeedPoint, challengePoint } = holyLandModel;
    lblPoint.text = NeedPoint;
    // The cost turns red as soon as the points don't cover one fight; having exactly NeedPoint is
    // still enough.
    lblPoint.textColor = challengePoint >= NeedPoint ? ENOUGH : ColorUtil.RED;
    this.star.data = section.star;
    // With 2 of 5 tries left this gives a green 2/5, with none left a red 0/5. The row is visible
    // for boss lands only.
    const left = coloured(
      `${triesLeft}/${totalChallengeNum}`,
      triesLeft > 0 ? ColorUtil.GREEN : ColorUtil.RED,
    );
    this.lblCount.textFlow = fill('{0}{1}', lanTxt.k_531, left);
    this.grpChallengeNum.visible = isBoss;
    this.maxView.visible = !canShowSweep;
    this.listRwd0.setDataArr(regularRwd);
    this.listRwd1.setDataArr(randomRwd);
    // Without random rewards, the list's group and the line are hidden and also give up their
    // place in the layout.
    for (const part of [grpRwd1, imgLine]) part.visible = part.inLayout = randomRwd.length > 0;
  }

  private fight(): void {
    // The way into the fight may close this popup at once.
    this.isLeaving = true;
    // The flag must already be true during this call, since destroy may run inside it and would
    // clear the slot. A refused fight returns false, which resets the flag, so closing the popup
    // later does clear the slot.
    this.isLeaving = this.section.challenge(false);
    if (this.isLeaving) this.close();
  }
}
