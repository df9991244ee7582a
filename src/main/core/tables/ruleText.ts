import { config } from './config.ts';
import type { Row } from './Table.ts';

/** The rules that a module shows on its own screen. Each feature brings its row, with the module's id as its id. */
export interface RuleRow extends Row {
  readonly moduleId: number;
  readonly title?: string;
  readonly desc: string;
}
declare module './config.ts' {
  interface ConfigRows {
    rule: RuleRow;
  }
}

/** Markup; empty where the module has none. */
export const ruleText = (moduleId: number): string =>
  config.rule?.getCfgByProp('moduleId', moduleId)?.desc ?? '';
