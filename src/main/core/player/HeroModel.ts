import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '../BaseModel.ts';
import { PROPS_CHANGED } from '../events.ts';
import { Play } from '../play/playTypes.ts';
import { playHooks } from '../play/playHooks.ts';
import { raisedProp } from './combat.ts';
import { type PropDict, PropUtil, type PropVo } from './PropUtil.ts';
import { userModel } from './UserModel.ts';

/** Posted on the model itself with attribute rows of what the hero has gained. */
export const PROPS_GAINED = 'propsGained';

const MAX_HP = 3;

/** The hero's attributes: those of the server, and sets that the client adds for a while. */
export class HeroModel extends BaseModel {
  /** What the attribute screens show: the own attributes or another player's. */
  playerProps: Readonly<Record<string | number, number>> = {};
  private server: PropDict = {};
  private readonly added: PropDict[] = [];
  private combined: PropDict = {};
  /** False before the first message, whose attributes don't count as gains. */
  private known = false;

  n_1019({ info }: Msg<1019>): void {
    const ids = PropUtil.PROP_STR;
    const gains: PropVo[] = [];
    const props = { ...this.server };
    for (const [name, value] of Object.entries(info ?? {})) {
      const id = ids[name.toUpperCase()];
      if (!id) continue;
      const gain = (Number(value) || 0) - (props[id] ?? 0);
      if (gain > 0 && this.known) gains.push(PropUtil.getPropInfoVo(id, gain));
      props[id] = Number(value) || 0;
    }
    this.known = true;
    this.server = props;
    if (gains.length) this.post(PROPS_GAINED, gains);
    this.combine();
    observer.post(PROPS_CHANGED);
  }

  getProp(id: number): number {
    return this.server[id] ?? 0;
  }
  get props(): PropDict {
    return this.added.length ? this.combined : this.server;
  }
  get maxHp(): number {
    return Math.floor(raisedProp(this.props, MAX_HP));
  }
  playerProp(props: HeroModel['playerProps']): void {
    this.playerProps = props;
  }

  /** Adds a set of attributes until `clientRemoveProp` gets the same object. */
  clientAddProp(props: PropDict): PropDict {
    if (this.added.includes(props)) {
      console.error('一个属性引用只能加一次');
      return props;
    }
    this.added.push(props);
    this.combine();
    return props;
  }
  clientRemoveProp(props: PropDict): PropDict {
    if (this.added.remove(props)) this.combine();
    return props;
  }

  private combine(): void {
    const combined = { ...this.server };
    for (const set of this.added) {
      for (const [id, value] of Object.entries(set))
        combined[Number(id)] = (combined[Number(id)] ?? 0) + value;
    }
    this.combined = combined;
    const hero = playHooks.scene?.hero;
    if (!hero) return;
    const { roleInfo } = hero;
    roleInfo.props = this.props;
    roleInfo.basicInfo.maxhp = this.maxHp;
    if (userModel.playsType === Play.novice) roleInfo.basicInfo.hp = roleInfo.basicInfo.maxhp;
    hero.updateInfo(roleInfo);
  }
}

export const heroModel = new HeroModel();
