import { Container as Node, Sprite, type Texture } from 'pixi.js';
import { DisplayObject } from '../display/DisplayObject.ts';
import { Ev } from '../display/types.ts';
import { ticker } from '../time/Ticker.ts';

/** A random value: its middle, and how far it may differ in either direction. */
type Spread = readonly [middle: number, spread?: number];
/** The values at the start and at the end of a particle's life. */
type Course = readonly [start: number, end: number];

/** How a shower of particles looks. */
export interface ParticleConfig {
  maxParticles?: number;
  /** Milliseconds that a particle lives. */
  lifespan?: Spread;
  /** How long new particles appear, in milliseconds; 0 is for ever. */
  duration?: number;
  /** Where particles start, measured from the system's origin. */
  x?: Spread;
  y?: Spread;
  /** Pixels a second. */
  speed?: Spread;
  /** Degrees clockwise, 0 to the right. */
  angle?: Spread;
  /** Acceleration, in pixels per second squared. */
  gravity?: readonly [x: number, y: number];
  scale?: Course;
  alpha?: Course;
  rotation?: Course;
  blend?: 'normal' | 'add';
}

interface Particle {
  readonly sprite: Sprite;
  age: number;
  life: number;
  speedX: number;
  speedY: number;
}

const pick = ([middle, spread = 0]: Spread): number => middle + (Math.random() * 2 - 1) * spread;
const between = ([start, end]: Course, share: number): number => start + (end - start) * share;

/**
 * Lets particles of one picture fly and fall while it is on the stage. Posts `Ev.COMPLETE` when the last one is gone.
 */
export class ParticleSystem extends DisplayObject {
  private readonly config: Required<ParticleConfig>;
  private readonly live: Particle[] = [];
  private readonly idle: Particle[] = [];
  private emitting = false;
  private emittingMs = 0;
  /** Particles to be made now. A fraction is kept for the next frame. */
  private due = 0;

  constructor(
    private readonly texture: Texture,
    config: ParticleConfig,
  ) {
    super(new Node());
    this.config = {
      maxParticles: 50,
      lifespan: [1000],
      duration: 0,
      x: [0],
      y: [0],
      speed: [0],
      angle: [0],
      gravity: [0, 0],
      scale: [1, 1],
      alpha: [1, 0],
      rotation: [0, 0],
      blend: 'normal',
      ...config,
    };
  }

  start(): void {
    this.emitting = true;
    this.emittingMs = this.due = 0;
  }

  /** Ends the emission. With `clear` the flying particles go, too. */
  stop(clear = false): void {
    this.emitting = false;
    if (clear) while (this.live.length) this.removeParticle(0);
  }

  protected override onAdded(): void {
    ticker.add(this.advance, this);
  }
  protected override onRemoved(): void {
    ticker.remove(this.advance, this);
  }

  private advance(elapsed: number): void {
    const { live, config } = this;
    const seconds = elapsed / 1000;
    const flying = live.length > 0;
    for (let i = live.length - 1; i >= 0; i--) {
      const particle = live[i]!;
      particle.age += elapsed;
      if (particle.age >= particle.life) this.removeParticle(i);
      else this.move(particle, seconds);
    }
    if (this.emitting) this.emit(elapsed);
    else if (flying && !live.length) this.post(Ev.COMPLETE);
    if (config.duration && this.emittingMs >= config.duration) this.emitting = false;
  }

  /** Makes new particles at an even rate that keeps `maxParticles` flying. */
  private emit(elapsed: number): void {
    const { maxParticles, lifespan } = this.config;
    this.emittingMs += elapsed;
    this.due = Math.min(maxParticles, this.due + (elapsed * maxParticles) / Math.max(1, lifespan[0]));
    for (; this.due >= 1; this.due--) if (this.live.length < maxParticles) this.addParticle();
  }

  private addParticle(): void {
    const { config } = this;
    let particle = this.idle.pop();
    if (!particle) {
      const sprite = new Sprite({ texture: this.texture, anchor: 0.5, blendMode: config.blend });
      particle = { sprite, age: 0, life: 0, speedX: 0, speedY: 0 };
    }
    const speed = pick(config.speed);
    const angle = (pick(config.angle) * Math.PI) / 180;
    particle.age = 0;
    particle.life = Math.max(1, pick(config.lifespan));
    particle.speedX = speed * Math.cos(angle);
    particle.speedY = speed * Math.sin(angle);
    particle.sprite.position.set(pick(config.x), pick(config.y));
    this.live.push(particle);
    this.body.addChild(particle.sprite);
    this.move(particle, 0);
  }

  private move(particle: Particle, seconds: number): void {
    const { gravity, scale, alpha, rotation } = this.config;
    const { sprite } = particle;
    const share = particle.age / particle.life;
    particle.speedX += gravity[0] * seconds;
    particle.speedY += gravity[1] * seconds;
    sprite.x += particle.speedX * seconds;
    sprite.y += particle.speedY * seconds;
    sprite.scale.set(between(scale, share));
    sprite.alpha = between(alpha, share);
    sprite.angle = between(rotation, share);
  }

  private removeParticle(index: number): void {
    const [particle] = this.live.splice(index, 1);
    this.body.removeChild(particle!.sprite);
    this.idle.push(particle!);
  }
}
