/*
 * Shows a sign and a name over an NPC and reacts when that NPC becomes the target. `setData` looks
 * up the NPC's row and its menu entry and lays out the plate; while the part is added, `touched`
 * answers each change of target. It either opens a dialog or starts `visit`, which walks the hero
 * over if need be and ends in `open`.
 */
import { Img, Label } from '#engine';
import { FunctionVO, netSender, observer } from '#pub';
import { config } from '#core/tables/config';
import { linkModel } from '#core/jumps/LinkModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { openNamed } from '#core/views/openNamed';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { asks } from '../asks.ts';
import { DirUtil } from '../move/DirUtil.ts';
import { MoveUtil } from '../move/MoveUtil.ts';
import type { RoleInfo } from '../unit/RoleInfo.ts';
import type { NpcRow } from '../unit/rows.ts';
import { myPlayer } from '../world.ts';
import { BaseHead } from './BaseHead.ts';
import { Head, headParts } from './RoleTitlePart.ts';
import { TARGET_CHANGED } from '../events.ts';

const WIDTH = 120;
const MIDDLE = 23;
const SIGN = 40;
/** Room for the name beside the sign. */
const NAME = { from: 43, to: 114 };
const GRADIENTS = [
  [0, '#fed750'],
  [1, '#fef9dd'],
] as const;
const NEAR = 50;

/** The pet island's merchant has something to say. */
const VISITOR_DIALOG = 213;

/** Names the feature that an NPC leads to. A tap on the NPC sends the hero there, and the feature opens. */
export class NpcVisit extends BaseHead {
  readonly contentHeight = 55;
  readonly style = 10;
  private readonly ground = this.addChild(new Img('npc_bg_01_png'));
  private readonly sign = this.addChild(new Img());
  private readonly label = this.addChild(new Label());
  private row: NpcRow | undefined;

  constructor() {
    super();
    const { ground, sign, label } = this;
    ground.x = sign.x = -WIDTH / 2;
    ground.width = WIDTH;
    sign.width = sign.height = SIGN;
    sign.y = MIDDLE - SIGN / 2;
    Object.assign(label, { size: 20, stroke: 1, gradients: GRADIENTS });
  }

  override setData(info: RoleInfo): void {
    super.setData(info);
    const row = (this.row = config.npc?.get(info.basicInfo.id));
    const module = config.menu?.get(row?.moduleId);
    // A module without a menu entry still gets a sign, which then shows the row's `playName`.
    this.visible = !!row?.tag && !!(module || row.moduleId);
    if (!this.visible) return;
    this.sign.source = `${row!.tag}_png`;
    const name = module?.name ?? row!.playName ?? '';
    const { label } = this;
    // Names of two characters are spaced out.
    label.text = name.length < 3 ? [...name].map((letter) => `${letter} `).join('') : name;
    // Names wider than 71 pixels shrink to fit, and shorter ones keep their size: 142 pixels give
    // a scale of 0.5.
    label.scale = Math.min(1, (NAME.to - NAME.from) / label.width);
    // Centres the name between 43 and 114, counted from the plate's left edge at -60. A name 71
    // pixels wide starts at (157 - 71 - 120) / 2 = -17, which is 43 - 60.
    label.x = (NAME.from + NAME.to - label.width * label.scale - WIDTH) / 2;
    label.y = MIDDLE - (label.height * label.scale) / 2;
  }

  protected override onAdded(): void {
    observer.on(TARGET_CHANGED, this.touched, this);
  }
  /**
   * Must name the same event, method and object as `onAdded`, or a removed sign would go on
   * answering taps.
   */
  protected override onRemoved(): void {
    observer.off(TARGET_CHANGED, this.touched, this);
  }

  private touched(unitId: number): void {
    const { _data: info, row } = this;
    if (!info || !unitId) return;
    // On the pet island a visitor with `extra` opens his dialog, and this takes precedence over
    // the walk to a feature.
    if (unitId === info.basicInfo.onlyId && userModel.playsType === Play.petIsland && info.extra) {
      asks.npcDialog(VISITOR_DIALOG, () => netSender.c_12216());
    } else if (row?.moduleId && this.visible && unitId === info.basicInfo.id) this.visit();
  }

  private visit(): void {
    // The column stands where its unit does, so its position serves as the NPC's.
    const npc = this.parent;
    if (!npc || !myPlayer) return;
    const place = MoveUtil.getTargetAroundPoint(myPlayer, npc, NEAR);
    // The hero stops about 50 pixels away; the extra pixel counts him as arrived, so another tap
    // opens the feature at once.
    const near = DirUtil.getDistance(myPlayer, npc) <= NEAR + 1;
    if (near || !place) this.open();
    else myPlayer.search(place, new FunctionVO(this.open, this));
  }
  /**
   * May run only after the walk, when `clear` can have dropped the row, so the row is checked
   * again.
   */
  private open(): void {
    const { row } = this;
    if (!row?.moduleId) return;
    if (ModuleOpenUtil.checkModuleOpenById(row.moduleId)) linkModel.doLinkTo(row.moduleId);
    else openNamed('NpcFuncOpenView', { params: [row] });
  }

  override clear(): void {
    super.clear();
    this.row = undefined;
    this.sign.source = null;
    this.label.text = '';
  }
}
headParts.add(Head.npc, () => new NpcVisit());
