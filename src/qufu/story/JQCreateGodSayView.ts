/*
 * Plays one dialogue of the story with two figures. `onOpen` shows them, moves them in and
 * schedules `speak`, which opens a `JQSayView` inside this view. The text box reports each new
 * speaker, so that the right figure speaks, and calls `spoken` after the last line. `spoken`
 * closes the box and ends the scene, in plot 50 only after the figures have left.
 */
import type { PartsOf } from '#engine';
import { app, FunctionVO, loopMgr } from '#pub';
import { QufuUIMgr } from '../frame/QufuUIMgr.ts';
import { JQSayView } from './JQSayView.ts';
import { JQSceneView } from './JQSceneView.ts';
import { speakersOf } from './figures.ts';
import { StoryFigure } from './StoryFigure.ts';
import { ICE, type Plot, type Speaker } from './storyTables.ts';

const OFF_LEFT = -520;
const OFF_RIGHT = 680;

/** A dialogue scene with the guide, the player and the goddess that he has chosen. */
export interface JQCreateGodSayView extends PartsOf<'JQCreateGodSaySkin'> {}
export class JQCreateGodSayView extends JQSceneView {
  private plot!: Plot;
  private godId = 0;
  private readonly god: StoryFigure;
  private readonly self: StoryFigure;

  constructor() {
    super();
    this.skinName = 'JQCreateGodSaySkin';
    this.god = new StoryFigure(this.group_god, this.img_god);
    this.self = new StoryFigure(this.group_self, this.img_self);
  }

  override onOpen(plot: Plot, done: () => void, receiver: unknown, godId = 0): void {
    this.plot = plot;
    // The base class calls `done` on the view itself, so the receiver has to be bound here.
    this.done = () => done.call(receiver);
    this.godId = godId;
    const { god, player } = speakersOf(plot, godId);
    this.god.show(god);
    if (player) this.self.show(player);
    else this.self.clear();
    if (plot.id === 30) {
      this.god.enter(-30, -30, 74);
      // The text box only works when this view is on the stage.
      loopMgr.doNextFrame(this.speak, this);
      return;
    }
    this.self.enter(OFF_LEFT, 0, 400);
    if (plot.id === 50) this.god.enter(OFF_RIGHT, -30, 49);
    else if (godId === ICE) this.god.enter(OFF_RIGHT, 69, -92);
    else this.god.enter(OFF_RIGHT, -83, 54);
    loopMgr.once(this.speak, this, plot.id === 50 ? 200 : 400);
  }

  override onStageResize(): void {
    this.height = app.stageHeight;
  }

  private speak(): void {
    // In plot 70 the goddess of ice has her own dialogue, six numbers further on: 10 would become
    // 16.
    const dialog = this.plot.id === 70 && this.godId === ICE ? this.plot.dialog + 6 : this.plot.dialog;
    // Guide and goddess share one figure, so everyone but the player speaks through `god`.
    const heard = (speaker: Speaker): void => (speaker === 'player' ? this.self : this.god).speak();
    QufuUIMgr.ins.addTo(JQSayView, {
      container: this.group_content,
      layoutOffset: { x: 0, y: 871 },
      params: [dialog, FunctionVO.create(this.spoken, this), heard, this.godId],
    });
  }

  private spoken(): void {
    QufuUIMgr.ins.closeByName(JQSayView);
    if (this.plot.id !== 50) return this.end();
    this.god.setOut(-211, OFF_RIGHT);
    this.self.leave(OFF_LEFT);
    loopMgr.once(this.end, this, 400);
  }

  override destroy(): void {
    // The text box is a view of its own and has to be closed here too, in case the scene ends in
    // the middle of the dialogue.
    QufuUIMgr.ins.closeByName(JQSayView);
    this.god.clear();
    this.self.clear();
    this.group_god.scale = 1;
  }
}
