import type { EventType, Label } from '#engine';
import { lanTxt, netSender, StringUtil } from '#pub';
import type { BossDamage } from '#protocol/boss';
import type { GuildPlayRank } from '#protocol/guildPlays';
import { readRank } from '#common/players/RankItemView';
import { lineColour, type RankLine, RankPopup, type RankTable } from '#common/players/RankPopup';
import { fitText } from '#common/controls/texts/fitText';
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

/** The player's place, in words. */
const placeText = (index: number): string => (index < 0 ? lanTxt.k_100 : String(index + 1));

/** A ranking of members by a figure, with the player's place in a label. */
const playRanks = (
  ranks: () => readonly GuildPlayRank[],
  changed: EventType,
  own: Label,
  text: (value: number) => string,
): RankTable<RankLine> => ({
  rows: () =>
    ranks().map(({ id, name, power, value }, i) => ({
      rank: i + 1,
      texts: [name, StringUtil.getDigitString(power), text(value)],
      isOwn: id === userModel.playerid,
    })),
  changed,
  own() {
    own.text = placeText(ranks().findIndex(({ id }) => id === userModel.playerid));
    return '';
  },
});

/** How far members have come in the boss invasion. */
export class FamilyBossInvadeHurtView extends View('FamilyBossInvadeHurtSkin', RankPopup) {
  override onOpen(): void {
    const ranks = (): readonly GuildPlayRank[] => activity.invasionRanks;
    this.showTable(this.hurtList, playRanks(ranks, INVASION_RANKS_ARRIVED, this.txtMyRank, String));
    netSender.c_5606();
  }
}

/** The members' scores in the guild trial. */
export class FamilySLRankView extends View('FamilySLRankSkin', RankPopup) {
  override onOpen(): void {
    const ranks = (): readonly GuildPlayRank[] => familySLModel.ranks;
    const text = (score: number): string => StringUtil.getDigitString(score);
    this.showTable(this.lstRank, playRanks(ranks, TRIAL_RANKS_ARRIVED, this.txtMyRank, text));
    netSender.c_5905();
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

/** The damage of all on the boss with the treasure. */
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
  /** Who holds it, where it is a single place. */
  readonly holder?: BossDamage | undefined;
}

const NAME = { room: 156, sizes: [22, 19, 16] };

/** A place in the ranking of a called boss, or a band of places, and what it gives. */
export class FamilyBossRankRender extends Row('FamilyBossRankRenderSkin')<PlaceReward> {
  protected override dataChanged(): void {
    const { rank, reward, holder } = this.data;
    const [first, last] = readRank(rank);
    const isPlace = first === last;
    this.rankDi.visible = this.txtinfo0.visible = this.txtinfo1.visible = isPlace;
    this.txtinfo0.text = first;
    fitText(this.txtinfo1, holder?.name ?? lanTxt.k_484, NAME.room, NAME.sizes);
    this.txtinfo2.visible = !isPlace;
    this.txtinfo2.text = `${first}-${last}`;
    this.txtinfo3.text = holder ? StringUtil.getDigitString(holder.hurt) : '-';
    this.rwdList.setDataArr(gridModel.getKnownGridVos(reward, false, false));
  }
}

/** Who has hurt the last called boss most, and what the places give. */
export class FamilyBossHurtRwdView extends View('FamilyBossHurtRwdSkin', RankPopup) {
  override onOpen(): void {
    const rows = (): PlaceReward[] =>
      (config.guildBossRank?.list ?? []).map(({ rank, reward }) => {
        const [first, last] = readRank(rank);
        return { rank, reward, holder: first === last ? boss.lastDamages[first - 1] : undefined };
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
