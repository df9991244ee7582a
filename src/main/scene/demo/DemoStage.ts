import { type Container, type Img, Tween } from '#engine';
import type { Look } from '#core/player/looks';
import { EffectPlay } from '../effect/EffectPlay.ts';
import { PlayType } from '../effect/placing.ts';
import type { Spot } from '../move/DirUtil.ts';
import { Monster } from '../unit/Monster.ts';
import { Player } from '../unit/Player.ts';
import type { Role } from '../unit/Role.ts';
import { map, myPlayer } from '../world.ts';

const life = () => ({ hp: 1000, maxhp: 1000 });
const DUMMY_BODY = 501;
/** From the upper left to the lower right, and back. */
const FACING = { hero: 3, monster: 7 };
/** Where a word begins, seen from its unit, and how far it rises. Words are about 100 pixels wide. */
const WORD = { startX: 52, startY: 10, offH: 30 };

/**
 * Shows units in a part of a screen, to demonstrate a skill. The view decides when they act, and calls `clear` when it
 * closes.
 *
 *     const hero = stage.addHero({ x: 120, y: 160 });
 *     if (hero) stage.play(77, hero, stage.addMonster({ x: 280, y: 200 }));
 */
export class DemoStage {
  private readonly units: Role[] = [];
  private readonly plays: number[] = [];
  private word: Img | undefined;

  constructor(private readonly box: Container) {}

  /**
   * Adds a copy of the hero. By default it has his current look, without wings. Returns nothing if the hero isn't on
   * the map.
   */
  addHero(place: Spot, dir = FACING.hero, look?: Partial<Look>): Role | undefined {
    if (!myPlayer) return undefined;
    const { sex, avatarInfo } = myPlayer.roleInfo;
    const { bodyResId, weaponResId, wingResId } = look ?? { ...avatarInfo, wingResId: 0 };
    return this.add(
      Player.create({ basicInfo: life(), avatarInfo: { bodyResId, weaponResId, wingResId }, sex, dir }),
      place,
    );
  }
  addMonster(place: Spot, bodyResId = DUMMY_BODY, dir = FACING.monster): Role {
    return this.add(Monster.create({ basicInfo: life(), avatarInfo: { bodyResId }, dir }), place);
  }
  /** Adds any unit that isn't on the map. `clear` destroys it. */
  add<R extends Role>(unit: R, place: Spot): R {
    unit.xy = place;
    this.box.addChild(unit.avatar);
    this.units.push(unit);
    return unit;
  }

  /** An effect of the effect table. */
  play(effectId: number, caster: Role, ...targets: Role[]): void {
    this.plays.push(EffectPlay.play(effectId, caster, targets, PlayType.screen));
  }

  /** Casts a skill, with the effect that belongs to it. */
  cast(
    effectId: number,
    params: Parameters<typeof EffectPlay.play>[5],
    caster: Role,
    ...targets: Role[]
  ): void {
    this.plays.push(EffectPlay.play(effectId, caster, targets, PlayType.screen, null, params));
  }

  /** A picture with a word rises over a unit and fades. */
  say(source: string, unit: Role): void {
    this.dropWord();
    this.word = map.scene.wordScene.addSkillEffectView(unit, source, WORD, this.box);
  }
  private dropWord(): void {
    if (!this.word) return;
    Tween.removeTweens(this.word);
    this.word.removeSelf();
  }

  clear(): void {
    for (const id of this.plays.splice(0)) EffectPlay.destroy(id);
    for (const unit of this.units.splice(0)) unit.destroy();
    this.dropWord();
  }
}
