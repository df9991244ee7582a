import { Row } from '#core/views/Row';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { fitText } from '../controls/texts/fitText.ts';

/** What a fighter is to the hero; lists show the highest first. */
export const Threat = { none: 0, attacker: 1, owner: 2 } as const;

/** A fighter as lists show him. */
export interface FighterRow {
  readonly onlyId: number;
  readonly name: string;
  readonly head?: number;
  readonly headFrame?: number;
  /** A monster's body, whose head stands in place of a player's. */
  readonly body?: number;
  readonly hp: number;
  readonly maxHp: number;
  /** One of `Threat`. */
  readonly atk: number;
  /** The hero is attacking this fighter. */
  readonly isTarget?: boolean;
  /** Ids of the goddesses who fight beside this fighter. */
  readonly goddess?: readonly number[];
  /** Shows the goddesses at the left of the head, for lists at the right edge of the screen. */
  readonly goddessInLeft?: boolean;
}

const NAME = { room: 100, sizes: [16, 14] };
const PLACES = { left: { faces: -8, head: 18 }, right: { faces: 76, head: 4 } };

export class FightPlayerGodFaceRender extends Row('FightPlayerGodFaceRenderSkin')<number> {
  protected override dataChanged(): void {
    this.img_god.source = `godHead_${this.data}_png`;
  }
}

/** A player's head, goddesses, name and life, for lists of those who are near. */
export class FightPlayerBarView extends Row('FightPlayerBarSkin')<FighterRow> {
  protected override dataChanged(): void {
    const {
      head = 1,
      headFrame = 0,
      body,
      name,
      hp,
      maxHp,
      atk,
      isTarget,
      goddess,
      goddessInLeft,
    } = this.data;
    if (body) this.faceView.setHeadUrl(ResNameUtil.getMonsterHead(body), 0);
    else this.faceView.setHeadInfo(head, headFrame);
    fitText(this.lbl_name, name, NAME.room, NAME.sizes);
    this.progress_hp.setValue(hp, maxHp, false, false);
    this.img_hatred.visible = atk === Threat.attacker;
    this.img_owner.visible = atk === Threat.owner;
    this.img_target.visible = !!isTarget;
    const places = PLACES[goddessInLeft ? 'left' : 'right'];
    this.faceView.x = places.head;
    this.list_god.x = places.faces;
    this.list_god.setDataArr(goddess);
  }
}
