import { findClass } from '#engine';
import { Row } from '#core/views/Row';

/** A fighter as lists show him. */
export interface FighterRow {
  readonly onlyId: number;
  readonly name: string;
  readonly head?: number;
  readonly headFrame?: number;
  readonly hp: number;
  readonly maxHp: number;
  /** 1 for who has just hit the hero. */
  readonly atk: number;
  /** The ids of those who fight beside him. */
  readonly goddess?: readonly number[];
}

/** The fights' own row for the face of a goddess, by her id. */
const FACE_ROW = 'FightPlayerGodFaceRender';

/** A player's head, goddesses, name and life, for lists of those who are near. */
export class FightPlayerBarView extends Row('FightPlayerBarSkin')<FighterRow> {
  protected override dataChanged(): void {
    const { head = 1, headFrame = 0, name, hp, maxHp, atk, goddess } = this.data;
    this.faceView.setHeadInfo(head, headFrame);
    this.lbl_name.text = name;
    this.progress_hp.setValue(hp, maxHp, false, false);
    this.img_hatred.visible = atk === 1;
    if (!findClass(FACE_ROW)) return;
    this.list_god.itemRenderer = FACE_ROW as never;
    this.list_god.setDataArr(goddess);
  }
}
