import { lanTxt, MovieClip } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { jobPictures } from './jobs.ts';
import { skillModel } from './SkillModel.ts';
import { SwitchJobView } from './SwitchJobView.ts';

const TITLE_CLIP = { url: 'skill_title', pos: { x: 320, y: 130 } };
/** From the job's picture to its clip. */
const CLIP_OFFSET = { x: 100, y: 50 };

/** The head of a page of the job's skills: the job, and the button that changes it. */
export class JobHeaderView extends View('JobHeaderSkin') {
  override onOpen(): void {
    this.btnSwitch.data = { name: lanTxt.k_0, img: 'jcjn_btn_qhzy_png' };
    this.btnSwitch.clk(() => ui.popup(SwitchJobView), this);
    MovieClip.addDisplayMc(this.backGrp, TITLE_CLIP, true);
  }

  /** Shows the present job, with the page's own clip for job 1 or for job 2. */
  showJob(clips: readonly [string, string]): void {
    const { transId: job } = skillModel;
    const { imgType } = this;
    imgType.source = jobPictures(job).header;
    const pos = { x: imgType.x + CLIP_OFFSET.x, y: imgType.y + CLIP_OFFSET.y };
    MovieClip.addDisplayMc(this.mcGrp, { url: clips[job === 1 ? 0 : 1], pos }, true);
  }
}
