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
import type { JqMgr } from './JqMgr.ts';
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
const close = (...views: StoryView[]): void => views.forEach((view) => ui.closeByName(view));

/** A step that one view plays; it gets the way on as its last parameter. */
const scene =
  (view: StoryView, bottom: string, top: string, ...params: unknown[]): Make =>
  (_story, _plot, done) => ({
    start() {
      background()?.changeBgImg(bottom, top);
      ui.show(view, { params: [...params, done], layoutOffset: { verticalCenter: 0 } });
    },
    stop: () => close(view),
  });

/** People speak before a background. */
const talk =
  (bottom: string, top: string): Make =>
  (story, plot, done) => ({
    start() {
      background()?.changeBgImg(bottom, top);
      background()?.tweenBgShowHide(true, 400);
      ui.show(JQCreateGodSayView, { params: [plot, done, null, story.selectGodId] });
    },
    stop: () => close(JQCreateGodSayView),
  });

/** The role is made; an account that has one goes on at once. */
const createRole: Make = (_story, _plot, done) => ({
  start() {
    if (globalThis.loginData?.name) return done();
    background()?.changeBgImg('createrole_pre_jpg', 'qufudl_loading_4_jpg');
    ui.show(JQMagicView, { layoutOffset: { verticalCenter: 0 } });
    ui.show(JQCreateRoleView, { params: [done], layoutOffset: { verticalCenter: 0 } });
  },
  stop: () => close(JQCreateRoleView, JQMagicView),
});

/** The hall of the goddesses, the choice, and the goddess who was chosen. */
const chooseGoddess: Make = (story, plot, done) => {
  const present = (): void => {
    ui.show(JQGodActView, { params: [story.selectGodId, done], layoutOffset: { verticalCenter: 0 } });
  };
  const choose = (): void => {
    close(JQGoToCreateGodView);
    background()?.changeBgImg('xsjq_bg_nsd_jpg', 'xsjq_bg_nsd1_jpg');
    const chosen = (godId: number): void => story.chooseGoddess(plot.id, godId);
    ui.show(JQCreateGodView, { params: [chosen], layoutOffset: { verticalCenter: 0 } });
  };
  return {
    start() {
      observer.once(GODDESS_CHOSEN, present);
      ui.show(JQGoToCreateGodView, { params: [choose], layoutOffset: { verticalCenter: 0 } });
    },
    stop() {
      observer.off(GODDESS_CHOSEN, present);
      close(JQGoToCreateGodView, JQCreateGodView, JQGodActView);
    },
  };
};

/** Petals fly over the picture, and the story is over. */
const farewell: Make = (_story, _plot, done) => ({
  start() {
    background()?.changeBgImg('xsjq_bg_cj_jpg', 'qufudl_loading_4_jpg');
    ui.show(JQMagicView, { params: [done], layoutOffset: { verticalCenter: 0 } });
  },
  stop: () => close(JQMagicView),
});

export const steps: Partial<Record<number, Make>> = {
  10: scene(JQEyeOpenView, 'xsjq_bg_cj_jpg', 'qufudl_loading_4_jpg'),
  20: scene(JQStoryView, 'xsjq_bg_cj_jpg', 'qufudl_loading_4_jpg'),
  30: talk('xsjq_bg_cj_jpg', 'qufudl_loading_4_jpg'),
  40: createRole,
  50: talk('xsjq_bg_dhd_jpg', 'xsjq_bg_dhd1_jpg'),
  60: chooseGoddess,
  70: talk('xsjq_bg_xns_jpg', 'xsjq_bg_xns1_jpg'),
  80: scene(JQWorldMapView, 'xsjq_bg_xns_jpg', 'xsjq_bg_xns1_jpg'),
  90: farewell,
};
