/*
 * Lets the player pick a character and a name, and sends both to the server. Opening goes through
 * the same `choose` as the buttons, at random. `create` locks the button until `n_1010` or a timer
 * unlocks it, and `entered` lets the story go on once the role is there. While a new character
 * loads there are two figures: `figure` is the wanted one, `shown` the visible one.
 */
import { Tween, type PartsOf } from '#engine';
import { DbCreateItem, loginNetSender, loopMgr, NetRsp, observer, qufuLanTxt, SKELETON_STARTED } from '#pub';
import { QufuComponent } from '../frame/QufuComponent.ts';
import { QufuUIMgr } from '../frame/QufuUIMgr.ts';
import { names } from '../start/names.ts';
import { ROLE_ENTERED } from '../net/events.ts';

/** An answer can be lost with the connection; then the player may try again. */
const ANSWER_MS = 4000;
const WOMAN = 1;

/** The player chooses his character and name. */
export interface JQCreateRoleView extends PartsOf<'JQCreateRoleSkin'> {}
export class JQCreateRoleView extends QufuComponent {
  private done: () => void = () => {};
  private sex = 0;
  private figure?: DbCreateItem;
  private shown?: DbCreateItem;
  /**
   * The last name from the dice. As long as the input still equals it, a change of character may
   * replace it.
   */
  private rolledName = '';

  constructor() {
    super();
    this.skinName = 'JQCreateRoleSkin';
  }

  override onOpen(done: () => void): void {
    this.done = done;
    this.btnMan.clk(() => this.choose(0), this);
    this.btnWoman.clk(() => this.choose(WOMAN), this);
    this.btnDice.clk(this.rollName, this);
    this.btnOk.clk(this.create, this);
    observer.on(ROLE_ENTERED, this.entered, this);
    NetRsp.ins.on(this);
    this.choose(Math.random() < 0.5 ? 0 : WOMAN);
  }

  private choose(sex: number): void {
    // The check for a figure lets the first call through, even for sex 0, which the field already
    // holds.
    if (this.figure && sex === this.sex) return;
    this.sex = sex;
    this.btnMan.alpha = sex === WOMAN ? 0.6 : 1;
    this.btnWoman.alpha = sex === WOMAN ? 1 : 0.6;
    // A figure that never came to be shown is dropped here, since `present` only disposes of the
    // visible one. Example: the man is shown, the woman still loads, and the player taps the man
    // again. The woman goes and a new man is loaded.
    if (this.figure !== this.shown) this.figure?.dispose();
    const figure = (this.figure = DbCreateItem.get(sex === WOMAN ? 'loading_woman' : 'loading_man', {
      notSupportUseImg: true,
    }));
    this.group_role.addChild(figure);
    // The listener is set before `play`, so a figure that starts at once isn't missed.
    figure.once(SKELETON_STARTED, () => this.present(figure));
    figure.play('idle1', 1, () => figure.play('idle'));
    // A name that the player typed himself stays.
    if (this.inputName.text === this.rolledName) this.rollName();
  }

  /** Shows a figure. The former one stays until this one is loaded. */
  private present(figure: DbCreateItem): void {
    const { group_role, shown } = this;
    // A figure that was given up can still report its start; it must not replace the wanted one.
    if (figure !== this.figure || figure === shown) return;
    shown?.dispose();
    this.shown = figure;
    Tween.removeTweens(group_role);
    Object.assign(group_role, { scale: 0.78, alpha: 0.2 });
    Tween.get(group_role).to({ scale: 0.84, alpha: 1 }, 260, 'backOut');
  }

  private rollName(): void {
    const name = names.randNameCfg?.getName(this.sex, true);
    if (name) this.inputName.text = this.rolledName = name;
  }

  private create(): void {
    const name = this.inputName.text.trim();
    if (!name) return QufuUIMgr.ins.showMsg(qufuLanTxt.k_9);
    this.btnOk.enabled = false;
    loopMgr.once(this.enableButton, this, ANSWER_MS);
    loginNetSender.c_1005(name, this.sex);
  }
  private enableButton(): void {
    this.btnOk.enabled = true;
  }

  /** The server has refused the name; a message says why. */
  n_1010(): void {
    this.enableButton();
  }

  private entered(): void {
    // The event alone isn't enough: without a name in the login data the view stays open.
    if (globalThis.loginData?.name) this.done();
  }

  override destroy(): void {
    NetRsp.ins.off(this);
    // Usually both fields hold the same figure, which must be disposed of only once.
    if (this.figure !== this.shown) this.figure?.dispose();
    this.shown?.dispose();
    this.figure = this.shown = undefined;
    Tween.removeTweens(this.group_role);
  }
}
