import { observer } from '#pub';
import { QufuUIMgr } from '../frame/QufuUIMgr.ts';
import type { QufuComponent } from '../frame/QufuComponent.ts';
import { JQCreateGodSayView } from './JQCreateGodSayView.ts';
import { GODDESS_CHOSEN, JQCreateGodView } from './JQCreateGodView.ts';
import { JQCreateRoleView } from './JQCreateRoleView.ts';
import { JQEyeOpenView } from './JQEyeOpenView.ts';
import { JQGodActView } from './JQGodActView.ts';
import { JQGoToCreateGodView } from './JQGoToCreateGodView.ts';
import { JQMagicView } from './JQMagicView.ts';
import { JQMainView } from './JQMainView.ts';
import { JQStoryView } from './JQStoryView.ts';
import { JQWorldMapView } from './JQWorldMapView.ts';
import { speakersOf } from './figures.ts';
import type { JqMgr } from './JqMgr.ts';
import { SCENES, type SceneFiles } from './sceneFiles.ts';
import type { Plot } from './storyTables.ts';

/** One step of the story. `stop` may come at any moment, also after its end. */
export interface StoryStep {
  start(): void;
  stop(): void;
}
type Make = (story: JqMgr, plot: Plot, done: () => void) => StoryStep;
type StoryView = new () => QufuComponent;

const ui = QufuUIMgr.ins;
const background = (): JQMainView | undefined => ui.getViewByName(JQMainView);
const showGround = ({ ground }: SceneFiles): void => {
  if (ground) background()?.changeBgImg(...ground);
};
const close = (...views: StoryView[]): void => views.forEach((view) => ui.closeByName(view));

/** A step that one view plays. The view gets a callback that continues the story. */
const scene =
  (view: StoryView, files: SceneFiles): Make =>
  (story, _plot, done) => ({
    start() {
      story.present(files, () => {
        showGround(files);
        ui.show(view, { params: [done], layoutOffset: { verticalCenter: 0 } });
      });
    },
    stop: () => close(view),
  });

/** People speak before a background. */
const talk =
  (files: SceneFiles): Make =>
  (story, plot, done) => ({
    start() {
      const { god, player } = speakersOf(plot, story.selectGodId);
      story.present({ ...files, figures: player ? [god, player] : [god] }, () => {
        showGround(files);
        background()?.tweenBgShowHide(true, 400);
        ui.show(JQCreateGodSayView, { params: [plot, done, null, story.selectGodId] });
      });
    },
    stop: () => close(JQCreateGodSayView),
  });

/** The role is made; an account that has one goes on at once. */
const createRole: Make = (story, _plot, done) => ({
  start() {
    if (globalThis.loginData?.name) return done();
    story.present(SCENES.role, () => {
      showGround(SCENES.role);
      ui.show(JQMagicView, { layoutOffset: { verticalCenter: 0 } });
      ui.show(JQCreateRoleView, { params: [done], layoutOffset: { verticalCenter: 0 } });
    });
  },
  stop: () => close(JQCreateRoleView, JQMagicView),
});

/** The hall of the goddesses, the choice, and the goddess who was chosen. */
const chooseGoddess: Make = (story, plot, done) => {
  const introduce = (): void => {
    const goddess = story.getGodCfg(story.selectGodId!);
    story.present({ ...SCENES.goddess, animations: goddess && [goddess.skeletonRes] }, () => {
      ui.show(JQGodActView, { params: [story.selectGodId, done], layoutOffset: { verticalCenter: 0 } });
    });
  };
  const choose = (): void => {
    close(JQGoToCreateGodView);
    story.present(SCENES.choice, () => {
      showGround(SCENES.choice);
      const chosen = (godId: number): void => story.chooseGoddess(plot.id, godId);
      ui.show(JQCreateGodView, { params: [chosen], layoutOffset: { verticalCenter: 0 } });
    });
  };
  return {
    start() {
      observer.once(GODDESS_CHOSEN, introduce);
      story.present(SCENES.way, () => {
        // This picture shows when the way is over before the hall is loaded.
        showGround(SCENES.way);
        ui.show(JQGoToCreateGodView, { params: [choose], layoutOffset: { verticalCenter: 0 } });
      });
    },
    stop() {
      observer.off(GODDESS_CHOSEN, introduce);
      close(JQGoToCreateGodView, JQCreateGodView, JQGodActView);
    },
  };
};

export const steps: Partial<Record<number, Make>> = {
  10: scene(JQEyeOpenView, SCENES.eyes),
  20: scene(JQStoryView, SCENES.legend),
  30: talk(SCENES.guide),
  40: createRole,
  50: talk(SCENES.meeting),
  60: chooseGoddess,
  70: talk(SCENES.promise),
  80: scene(JQWorldMapView, SCENES.world),
  // Petals fly over the picture, and the story is over. The last ones still fly when the world appears.
  90: (...step) => ({ ...scene(JQMagicView, SCENES.farewell)(...step), stop() {} }),
};
