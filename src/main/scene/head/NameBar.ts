import { Ev, Label } from '#engine';
import { HtmlUtil } from '#pub';
import { BlueInfoItemView } from '#common/players/BlueInfoItemView';
import { crossPlayTypes, Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { type RoleInfo, RoleType } from '../unit/RoleInfo.ts';
import { BaseHead, LABEL_Y } from './BaseHead.ts';
import { Head, headParts } from './RoleTitlePart.ts';
import { ENEMY_COLOR, inOwnCamp, isOtherPlayer, leaderOf, serverMark, warColor } from './sides.ts';

const WHITE = 0xfefffe;
/** Units whose names contain something that players typed. Only all other names may contain markup for colours. */
const TYPED: readonly unknown[] = [
  RoleType.hero,
  RoleType.player,
  RoleType.robot,
  RoleType.goddess,
  RoleType.pet,
];

/** A unit's name, with the player's membership beside it. */
export class NameBar extends BaseHead {
  readonly contentHeight = 20;
  readonly style = 1;
  private readonly label = this.addChild(new Label());
  private blue: BlueInfoItemView | null = null;
  private shown = '';

  constructor() {
    super();
    Object.assign(this.label, {
      size: 18,
      bold: true,
      lineSpacing: 4,
      stroke: 1,
      strokeColor: 0,
      textColor: WHITE,
    });
    this.label.y = LABEL_Y;
  }

  get isHeros(): boolean {
    return !!this._data?.isMain;
  }
  /** The name of the hero or of one of his companions. */
  get isOfHerosTeam(): boolean {
    return !!this._data && leaderOf(this._data).isMain;
  }
  get textWidth(): number {
    return this.label.width;
  }

  override setData(info: RoleInfo): void {
    super.setData(info);
    const play = userModel.playsType;
    if (play === Play.crossBattlefield) this.setNameColor(inOwnCamp(info) ? WHITE : ENEMY_COLOR);
    else if (play === Play.guildWar || play === Play.crossGuildWar) {
      const { isMain, basicInfo } = leaderOf(info);
      this.setNameColor(isMain ? WHITE : warColor(basicInfo));
    }
    // Where several servers meet, one name may stand for two players.
    const marked = info.name && isOtherPlayer(info) && crossPlayTypes.includes(play);
    const name = info.name && TYPED.includes(info.roleType) ? HtmlUtil.escape(info.name) : info.name;
    this.setName(marked ? `${serverMark(info)} ${name}` : name);
    this.showBlue(info);
  }

  setName(name: string): void {
    this.visible = !!name;
    // Most changes of the record leave the name as it is, and measuring a text takes time.
    if (name === this.shown) return;
    this.shown = name;
    this.label.textFlow = HtmlUtil.getHtmlStr(name);
    this.label.x = -this.label.width / 2;
  }
  setNameColor(color: number): void {
    this.label.textColor = color;
  }

  private showBlue({ basicInfo: { blueinfo } }: RoleInfo): void {
    if (!blueinfo?.level) {
      this.blue?.removeSelf();
      return;
    }
    if (!this.blue) {
      this.blue = new BlueInfoItemView();
      // The badge gets its width when its pictures arrive.
      for (const part of [this.blue.imgLvl, this.blue.imgType]) part.on(Ev.COMPLETE, this.placeBlue, this);
    }
    this.addChild(this.blue).setData(blueinfo);
    this.placeBlue();
  }
  private placeBlue(): void {
    const { blue, label } = this;
    if (!blue) return;
    blue.x = label.x - blue.width;
    blue.y = LABEL_Y;
  }

  override clear(): void {
    super.clear();
    this.label.textColor = WHITE;
    this.label.text = this.shown = '';
    this.blue?.removeSelf();
  }
}
headParts.add(Head.name, () => new NameBar());
