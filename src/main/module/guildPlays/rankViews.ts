import type { EventType, Label } from '#engine';
import { lanTxt, netSender, observer, StringUtil } from '#pub';
import type { BossDamage } from '#protocol/boss';
import type { GuildPlayRank } from '#protocol/guildPlays';
import { readRank } from '#common/players/RankItemView';
import { lineColour, type RankLine, RankPopup, type RankTable } from '#common/players/RankPopup';
import { fitText } from '#common/controls/texts/fitText';
import { NEXT_DAY } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import {
  GUILD_BOSS_HURT_CHANGED,
  INVASION_RANKS_ARRIVED,
  LAST_BOSS_RANKS_ARRIVED,
  TRIAL_RANKS_ARRIVED,
} from '#module/guild/events';
import { familyModel, type GuildBossRankRow } from '#module/guild/FamilyModel';
import { familySLModel } from '#module/guild/FamilySLModel';

const { activity, boss } = familyModel;
const MEDALS = 3;

function showTexts(labels: readonly Label[], texts: readonly string[], isOwn?: boolean): void {
  for (const [i, label] of labels.entries()) {
    label.textColor = lineColour(isOwn);
    fitText(label, texts[i] ?? '', label.width);
  }
}

const placeText = (index: number): string => (index < 0 ? lanTxt.k_100 : String(index + 1));

/** A ranking of members by wave or score. The label `ownPlace` shows the player's place. */
const memberRanking = (
  ranks: () => readonly GuildPlayRank[],
  changed: EventType,
  ownPlace: Label,
  valueText: (value: number) => string,
): RankTable<RankLine> => ({
  rows: () =>
    ranks().map(({ id, name, power, value }, i) => ({
      rank: i + 1,
      texts: [name, StringUtil.getDigitString(power), valueText(value)],
      isOwn: id === userModel.playerid,
    })),
  changed,
  own() {
    ownPlace.text = placeText(ranks().findIndex(({ id }) => id === userModel.playerid));
    return '';
  },
});

/** The ranking of the boss invasion, by the highest wave. */
export class FamilyBossInvadeHurtView extends View('FamilyBossInvadeHurtSkin', RankPopup) {
  override onOpen(): void {
    const ranks = (): readonly GuildPlayRank[] => activity.invasionRanks;
    this.showTable(this.hurtList, memberRanking(ranks, INVASION_RANKS_ARRIVED, this.txtMyRank, String));
    netSender.c_5606();
  }
}

/** The members' scores in the guild trial. */
export class FamilySLRankView extends View('FamilySLRankSkin', RankPopup) {
  override onOpen(): void {
    const ranks = (): readonly GuildPlayRank[] => familySLModel.ranks;
    const text = (score: number): string => StringUtil.getDigitString(score);
    this.showTable(this.lstRank, memberRanking(ranks, TRIAL_RANKS_ARRIVED, this.txtMyRank, text));
    // The scores are those of today.
    observer.on(NEXT_DAY, () => netSender.c_5905(), this, true);
  }
}

/** A member in the ranking of the trial: a medal for the first three, a number for all others. */
export class FamilySLRankRender extends Row('FamilySLRankRenderSkin')<RankLine> {
  protected override dataChanged(): void {
    const { rank = 0, texts, isOwn } = this.data;
    this.img_rank.visible = rank <= MEDALS;
    this.grpRank.visible = rank > MEDALS;
    if (rank <= MEDALS) this.img_rank.source = `ph_icn_0${rank}_png`;
    this.lbl_rank.text = rank;
    showTexts([this.txtName, this.txtFight, this.txtValue], texts, isOwn);
  }
}

/** A member in the ranking of the boss with the treasure. */
export class GuildBossHurtRankRender extends Row('GuildBossHurtRankRenderSkin')<RankLine> {
  protected override dataChanged(): void {
    const { rank, texts, isOwn } = this.data;
    this.rankItem.setRank(rank);
    showTexts([this.lblName, this.lblValue], texts, isOwn);
  }
}

/** The damage ranking of the boss with the treasure. */
export class GuildBossHurtRankView extends View('GuildBossHurtRankSkin', RankPopup) {
  override onOpen(): void {
    const placeOf = (): number => boss.damages.findIndex(({ playerId }) => playerId === userModel.playerid);
    this.showTable(this.lstRank, {
      rows: () =>
        boss.damages.map(({ playerId, name, hurt }, i): RankLine => ({
          rank: i + 1,
          texts: [name, StringUtil.getDigitString(hurt)],
          isOwn: playerId === userModel.playerid,
        })),
      changed: GUILD_BOSS_HURT_CHANGED,
      own: () => {
        const place = placeOf();
        this.lblMyHurt.text = StringUtil.getDigitString(boss.damages[place]?.hurt ?? 0);
        this.lblMyRank.text = placeText(place);
        return '';
      },
    });
  }
}

interface PlaceReward extends Pick<GuildBossRankRow, 'rank' | 'reward'> {
  /** The ranked player, if the row stands for a single place. */
  readonly rankedPlayer?: BossDamage | undefined;
}

const NAME = { room: 156, sizes: [22, 19, 16] };

/** One place, or several with the same reward, in the damage ranking of a called boss. */
export class FamilyBossRankRender extends Row('FamilyBossRankRenderSkin')<PlaceReward> {
  protected override dataChanged(): void {
    const { rank, reward, rankedPlayer } = this.data;
    const [first, last] = readRank(rank);
    const isPlace = first === last;
    this.rankDi.visible = this.txtinfo0.visible = this.txtinfo1.visible = isPlace;
    this.txtinfo0.text = first;
    fitText(this.txtinfo1, rankedPlayer?.name ?? lanTxt.k_484, NAME.room, NAME.sizes);
    this.txtinfo2.visible = !isPlace;
    this.txtinfo2.text = `${first}-${last}`;
    this.txtinfo3.text = rankedPlayer ? StringUtil.getDigitString(rankedPlayer.hurt) : '-';
    this.rwdList.setDataArr(gridModel.getKnownGridVos(reward, false, false));
  }
}

/** The damage ranking of the boss that was called last, with the rewards of the places. */
export class FamilyBossHurtRwdView extends View('FamilyBossHurtRwdSkin', RankPopup) {
  override onOpen(): void {
    const rows = (): PlaceReward[] =>
      (config.guildBossRank?.list ?? []).map(({ rank, reward }) => {
        const [first, last] = readRank(rank);
        return { rank, reward, rankedPlayer: first === last ? boss.lastDamages[first - 1] : undefined };
      });
    this.showTable(this.rankList, {
      rows,
      changed: LAST_BOSS_RANKS_ARRIVED,
      own: () => {
        const place = boss.lastDamages.findIndex(({ playerId }) => playerId === userModel.playerid);
        this.lblRank.text = placeText(place);
        return '';
      },
    });
    netSender.c_6209();
  }
}
