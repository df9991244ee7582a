/*
 * Totals the damage of the hero and of the goddesses while a festival boss fight is displayed, and
 * registers that display for the fight's play type. Opening zeroes both totals and starts
 * listening to DAMAGE_DEALT; a hit adds to at most one total, then both labels are redrawn. When
 * the end is reported, the model sends the server the activity and the boss index it stored at the
 * challenge.
 */
import { lanTxt, markup, observer } from '#pub';
import { FightDisplay } from '#battle/display/FightDisplay';
import { DAMAGE_DEALT } from '#battle/events';
import { playRecords } from '#battle/play/playRecords';
import { TreasureView } from '#battle/result/TreasureView';
import { activityModel } from '#activity/ActivityModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { RoleType } from '#scene/unit/RoleInfo';
import { openBossCard } from './cards.ts';
import { festivalBossModel } from './FestivalBossModel.ts';

interface Attacker {
  readonly roleType?: number;
  readonly basicInfo: { readonly onlyId: number };
}

/** Shows the damage of the hero and of the goddesses during the fight. */
export class ActivityFestivalBossFightView extends View('ActivityFestivalBossFightSkin', FightDisplay) {
  private own = 0;
  private goddesses = 0;

  override onCreate(): void {
    this.lblInfo.textFlow = markup(lanTxt.k_2222);
  }
  override onOpen(): void {
    this.own = this.goddesses = 0;
    this.draw();
    observer.on(DAMAGE_DEALT, this.count, this);
    this.lblInfo.on('link', this.showCard, this);
  }

  private count(attacker: Attacker | null, _target: unknown, _hurt: number, damage: number): void {
    // The id is tested before the role type, so no hit lands in both totals. Hits of -50 and of 50
    // both add 50; those of other attackers add nothing.
    if (attacker?.basicInfo.onlyId === userModel.playerid) this.own += Math.abs(damage);
    else if (attacker?.roleType === RoleType.goddess) this.goddesses += Math.abs(damage);
    this.draw();
  }
  private draw(): void {
    this.lblMyHurt.text = this.own;
    this.lblGodHurt.text = this.goddesses;
  }
  private showCard(): void {
    const { fightActivityId, activityId } = festivalBossModel;
    // `fightActivityId` is 0 until a challenge has been sent; the activity that changed last
    // stands in for it.
    openBossCard(activityModel.getActivityData(fightActivityId || activityId));
  }
}

playRecords.add(Play.festivalBoss, {
  display: ActivityFestivalBossFightView,
  reportEnd: () => festivalBossModel.endFight(),
  winPage: TreasureView,
  // After a sweep the hall is still open.
  backTo: () =>
    userModel.playsType === Play.festivalBoss
      ? activityModel.getActivityData(festivalBossModel.fightActivityId)?.moduleId
      : undefined,
});
