import { Component } from '../../core/Component.ts';
import type { ResultVo } from './BattleWinFailModel.ts';

/** What a play tells of a victory besides the rewards. */
export class WinSubView extends Component {
  override anima = 0;
  setData(_result: ResultVo): void {}
}
