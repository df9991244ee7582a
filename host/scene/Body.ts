import type { SceneFighter, SceneUnit } from '#protocol/scene';
import { distance, type Spot } from './Ground.ts';

/** Pixels in a millisecond. */
const SPEED = 0.278;

/** Somebody in a shared scene. Times are milliseconds of any clock. */
export class Body {
  /** When it has done what it is doing. */
  busyUntil = 0;
  private way: readonly Spot[];
  private since = 0;

  constructor(
    readonly id: number,
    start: Spot,
    readonly maxHp: number,
    public hp = maxHp,
  ) {
    this.way = [start];
  }

  walk(way: readonly Spot[], now: number): void {
    if (way.length) this.way = [this.place(now), ...way];
    this.since = now;
  }

  /** Where it is by now. */
  place(now: number): Spot {
    let left = (now - this.since) * SPEED;
    for (let i = 1; i < this.way.length; i++) {
      const [from, to] = [this.way[i - 1]!, this.way[i]!];
      const length = distance(from, to);
      if (left < length) {
        const t = left / length;
        return { x: Math.round(from.x + (to.x - from.x) * t), y: Math.round(from.y + (to.y - from.y) * t) };
      }
      left -= length;
    }
    return this.goal;
  }
  /** Where it stands or is going. */
  get goal(): Spot {
    return this.way.at(-1)!;
  }
  isWalking(now: number): boolean {
    return this.place(now) !== this.goal;
  }
  /** Milliseconds until it is there. */
  timeTo(goal: Spot, now: number): number {
    return distance(this.place(now), goal) / SPEED;
  }

  get unit(): SceneUnit {
    const { id, hp, maxHp } = this;
    return { id, hp, maxHp, hostId: id, ownerId: 0, type: 0 };
  }
}

/** What others see of a player. */
export interface Look {
  name: string;
  sex: number;
  level: number;
  /** Pieces of equipment. */
  cloth?: number;
  weapon?: number;
  title?: string;
  guild?: string;
}

const EQUIPMENT = 2;
const worn = (piece?: number): number[] => (piece ? [EQUIPMENT, piece] : []);

export function fighterOf(body: Body, look: Look): SceneFighter {
  const { name, sex, level, cloth, weapon, title = '', guild } = look;
  const playerInfo = {
    playerId: body.id,
    name,
    sex,
    level,
    head: 1 + (body.id % 4),
    headFrame: 0,
    showStand: cloth || weapon ? { clothInfo: worn(cloth), weaponInfo: worn(weapon) } : null,
    wingId: 0,
    titleId: title,
    fabaoId: 0,
    peerage: 0,
    family: guild ? { id: 77, name: guild, offer: 0 } : null,
    blueInfo: null,
    campId: 0,
    junJieLvl: 0,
  };
  return { player: { playerInfo, goddess: null }, unitInfos: [body.unit] };
}
