import { View } from '#core/views/View';
import { tableOf } from '#core/tables/config';
import { ResNameUtil } from '#core/items/ResNameUtil';

/** A monster's head on one of four grounds. */
export class MonsterFaceView extends View('MonsterFaceSkin') {
  /** `ground` is 1 to 4: a small ring, a large one, a square frame, a pedestal. */
  setMonsterInfo(monsterId: number, ground = 4): void {
    const { imgBg1, imgBg2, imgBg3, imgBg4, imgBoss } = this;
    for (const [i, picture] of [imgBg1, imgBg2, imgBg3, imgBg4].entries()) picture.visible = i + 1 === ground;
    const body = tableOf('monster')?.get(monsterId)?.['res'] as number | string | undefined;
    imgBoss.source = body ? ResNameUtil.getMonsterHead(body) : null;
  }
}
