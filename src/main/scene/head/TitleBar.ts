import { Play } from '#core/play/playTypes';
import { Ev, Img } from '#engine';
import { AppConfig, MovieClip } from '#pub';
import { rowById, type TitleRow } from '#common/appearance/tables';
import { userModel } from '#core/player/UserModel';
import { asks } from '../asks.ts';
import type { RoleInfo } from '../unit/RoleInfo.ts';
import { BaseHead } from './BaseHead.ts';
import { Head, headParts } from './RoleTitlePart.ts';
import { belongsToOwnGuild } from './sides.ts';

/** Titles that are hidden in the version for the review by the app store. */
const HIDDEN = [31011, 31012];
const EFFECT_Y = 50;
/** The approximate width of a title that is an animation, in pixels. */
const EFFECT_WIDTH = 160;

/** The title that a unit wears: a picture or an animation. */
export class TitleBar extends BaseHead {
  readonly contentHeight = 90;
  readonly style = 7;
  private readonly picture = this.addChild(new Img());
  private effect: MovieClip | null = null;

  constructor() {
    super();
    this.picture.on(Ev.COMPLETE, this.placePictures, this);
  }

  override setData(info: RoleInfo): void {
    super.setData(info);
    const row = rowById<TitleRow>('title', this.idOf(info));
    const hidden = !row || (!info.isMain && !row.discern) || (AppConfig.iosHide && HIDDEN.includes(row.id));
    this.visible = !hidden;
    if (hidden) return this.empty();
    if (row.showEffect) {
      this.picture.source = null;
      this.effect ??= MovieClip.get(true);
      if (this.effect.url !== row.showEffect) this.effect.play(row.showEffect, 0);
      this.addChild(this.effect).y = EFFECT_Y;
    } else {
      this.dropEffect();
      this.picture.source = `${row.showRes}_png`;
    }
  }

  /** In the guild war a title may be two ids: the first is shown to enemies, the second to the unit's own guild. */
  private idOf({ isMain, basicInfo }: RoleInfo): number {
    const title = (isMain ? asks.heroTitle() : undefined) ?? basicInfo.titleid;
    const war = userModel.playsType === Play.guildWar || userModel.playsType === Play.crossGuildWar;
    const [forEnemies, own] = war ? String(title ?? '').split(',') : [title];
    return Number(own && belongsToOwnGuild(basicInfo) ? own : forEnemies);
  }

  /** How much of the column it really takes: pictures are lower than the room for them. */
  get shownSize(): { readonly width: number; readonly height: number } {
    const { picture, contentHeight } = this;
    return this.effect ? { width: EFFECT_WIDTH, height: contentHeight } : picture;
  }

  /** Pictures are of different heights; all stand on what is below. */
  private placePictures(): void {
    const { picture, contentHeight } = this;
    picture.x = -Math.round(picture.width / 2);
    picture.y = contentHeight - picture.height;
  }

  private dropEffect(): void {
    this.effect?.recoverMc();
    this.effect = null;
  }
  private empty(): void {
    this.picture.source = null;
    this.dropEffect();
  }
  override clear(): void {
    super.clear();
    this.empty();
  }
}
headParts.add(Head.title, () => new TitleBar());
