import { config } from './config.ts';
import type { Row } from './Table.ts';

/** The rules of a module, on its own screen or in a help window. */
export interface RuleRow extends Row {
  /** Some screens have rules of their own, under a number that no module has. */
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
  config.rule.getCfgByProp('moduleId', moduleId)?.desc ?? '';
