/*
 * Builds the plate of a flag from three pictures and a centred line of text. `setData` picks the
 * flag's name picture by monster id and lets `ownerText` compose the coloured owner.
 * `placePictures` runs then and again whenever a picture has loaded, because positions depend on
 * sizes that are known only afterwards.
 */
import { Play } from '#core/play/playTypes';
import { Ev, Img, Label } from '#engine';
import { ColorUtil, HtmlUtil, lanTxt, StringUtil } from '#pub';
import { tableOf } from '#core/tables/config';
import { serverNameOf } from '#core/player/serverNames';
import { userModel } from '#core/player/UserModel';
import type { BasicInfo, RoleInfo } from '../unit/RoleInfo.ts';
import { BaseHead } from './BaseHead.ts';
import { Head, headParts } from './RoleTitlePart.ts';
import { belongsToOwnGuild } from './sides.ts';

const WIDTH = 260;
const NAME_MIDDLE = 26;
const OWNER = { y: 55, height: 40 };
const Color = { own: ColorUtil.ORANGE_S, enemy: '#ff0c0c', free: '#afb7bd', server: '#a0dfff' };

/**
 * Escapes the text before it goes into the markup, so a guild called `<b>x` shows its tag as typed
 * and can't change the format around it.
 */
const coloured = (color: string, text: string): string =>
  StringUtil.substitute(HtmlUtil.HTML_FORMAT, color, HtmlUtil.escape(text));

/** A flag in the guild war: its name, and the guild that owns it. */
export class SgzdFlagGsBar extends BaseHead {
  readonly contentHeight = 101;
  readonly style = 6;
  private readonly ground = this.addChild(new Img('nsld_bg_ld1_png'));
  private readonly ownerGround = this.addChild(new Img('nsld_bg_ld2_1_png'));
  private readonly flagName = this.addChild(new Img());
  private readonly owner = this.addChild(new Label());

  constructor() {
    super();
    const { ground, ownerGround, flagName, owner } = this;
    ground.scale = 1.3;
    Object.assign(owner, { size: 20, textColor: 0xfef3d3, textAlign: 'center', verticalAlign: 'middle' });
    Object.assign(owner, { width: WIDTH, x: -WIDTH / 2, ...OWNER });
    for (const picture of [ground, ownerGround, flagName]) picture.on(Ev.COMPLETE, this.placePictures, this);
  }

  override setData(info: RoleInfo): void {
    super.setData(info);
    const { basicInfo } = info;
    const flag = tableOf('jehadZq')?.getCfgByProp('monsterId', basicInfo.id);
    this.flagName.source = flag ? `${String(flag['res'])}_png` : null;
    this.owner.textFlow = HtmlUtil.getHtmlStr(lanTxt.k_1698, this.ownerText(basicInfo));
    // `clear` hides the plate, so a plate that is used again has to be made visible here.
    this.visible = true;
    this.placePictures();
  }

  private ownerText(basicInfo: BasicInfo): string {
    const { sgzdFamilyName, sgzdFamilyId } = basicInfo;
    // A flag without a guild's name counts as free, whatever its `sgzdFamilyId` says.
    if (!sgzdFamilyName) return coloured(Color.free, String(lanTxt.k_1708));
    const guild = coloured(belongsToOwnGuild(basicInfo) ? Color.own : Color.enemy, sgzdFamilyName);
    // Only the war between servers puts the guild's server in front, in a colour of its own.
    const abroad = userModel.playsType === Play.crossGuildWar && sgzdFamilyId;
    return abroad ? coloured(Color.server, serverNameOf(sgzdFamilyId)) + guild : guild;
  }

  private placePictures(): void {
    const { ground, ownerGround, flagName } = this;
    for (const picture of [ground, ownerGround, flagName]) {
      // The scale counts for the width: a ground of 200 pixels at 1.3 covers 260 and starts at
      // -130.
      picture.x = (-picture.width * picture.scale) / 2;
    }
    // Centres the picture on the owner's line, which reaches from 55 to 95: a picture 30 pixels
    // high starts at 60.
    ownerGround.y = OWNER.y + (OWNER.height - ownerGround.height) / 2;
    flagName.y = NAME_MIDDLE - flagName.height / 2;
  }

  override clear(): void {
    super.clear();
    this.flagName.source = null;
    this.owner.text = '';
    this.visible = false;
  }
}
headParts.add(Head.flagOwner, () => new SgzdFlagGsBar());
