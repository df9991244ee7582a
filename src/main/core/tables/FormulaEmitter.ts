/*
 * Turns the text of an arithmetic expression into nested closures and runs them with the caller's
 * inputs. The parser descends from sums through products to factors, and that nesting gives the
 * precedence; each level returns a closure that calls those of its operands. A syntax error shows
 * while parsing, a missing input only when the closure runs. Both are reported on the console: a
 * broken expression yields 0, a missing input counts as 0.
 */
import { lanTxt, StringUtil } from '#pub';

export type Inputs = Readonly<Record<string, number | undefined>>;
type Node = (inputs: Inputs) => number;

/** What expressions may call, with or without "Math." in front. */
const functions: Readonly<Record<string, (...args: number[]) => number>> = {
  abs: Math.abs,
  ceil: Math.ceil,
  floor: Math.floor,
  round: Math.round,
  trunc: Math.trunc,
  sign: Math.sign,
  min: Math.min,
  max: Math.max,
  pow: Math.pow,
  sqrt: Math.sqrt,
  cbrt: Math.cbrt,
  exp: Math.exp,
  log: Math.log,
  log2: Math.log2,
  log10: Math.log10,
};

const operators: Readonly<Record<string, (a: number, b: number) => number>> = {
  '+': (a, b) => a + b,
  '-': (a, b) => a - b,
  '*': (a, b) => a * b,
  '/': (a, b) => a / b,
};

const fault = (template: string, value = ''): string => StringUtil.substitute(template, value);

/** Evaluates expressions such as `floor(100 * (1 + PET_LEVEL / 10))`, each parsed once. */
export class FormulaEmitter {
  private readonly parsed = new Map<string, Node>();
  private readonly reported = new Set<string>();

  eval(expression: string, inputs: Inputs): number {
    let node = this.parsed.get(expression);
    // A failed parse is kept too, as a closure that returns 0, so a broken expression isn't parsed
    // again on the next call.
    if (!node) this.parsed.set(expression, (node = this.parse(expression)));
    return node(inputs);
  }

  private parse(expression: string): Node {
    try {
      return new Parser(expression, (name) => this.report(fault(lanTxt.k_946, name))).parse();
    } catch (error) {
      this.report(`${(error as Error).message}: ${expression}`);
      return () => 0;
    }
  }

  /** Logs each message only once, because formulas run in every frame of a battle. */
  report(message: string): void {
    if (this.reported.has(message)) return;
    this.reported.add(message);
    console.error(`公式生成错误：${message}`);
  }
}

class Parser {
  private readonly tokens: string[];
  private at = 0;

  constructor(
    expression: string,
    private readonly missing: (name: string) => void,
  ) {
    // Spaces match no alternative and drop out. A dotted name stays one token: "Math.max(1, .5)"
    // gives Math.max, the bracket, 1, the comma, .5 and the closing bracket.
    this.tokens = expression.match(/\d+(?:\.\d+)?(?:[eE][+-]?\d+)?|\.\d+|[A-Za-z_][\w.]*|\S/g) ?? [];
  }

  parse(): Node {
    const node = this.sum();
    // Tokens left after a complete expression, as in "1 2", are an error.
    if (this.at++ < this.tokens.length) this.fail();
    return node;
  }

  private sum(): Node {
    return this.row(['+', '-'], () => this.row(['*', '/'], () => this.factor()));
  }

  /** Operands of equal rank, taken from the left. */
  private row(signs: readonly string[], operand: () => Node): Node {
    let left = operand();
    while (signs.includes(this.tokens[this.at]!)) {
      const operate = operators[this.tokens[this.at++]!]!;
      // The closure needs constants of its own: left is reassigned below, and reading it later
      // would make the closure call itself. 8 - 3 - 2 becomes (8 - 3) - 2 = 3.
      const [one, two] = [left, operand()];
      left = (inputs) => operate(one(inputs), two(inputs));
    }
    return left;
  }

  private factor(): Node {
    const token = this.tokens[this.at++] ?? '';
    if (/^[\d.]/.test(token)) {
      const value = Number(token);
      return () => value;
    }
    if (token === '-' || token === '+') {
      // The sign takes just the next factor, so 2 * -3 parses as well.
      const node = this.factor();
      return token === '-' ? (inputs) => -node(inputs) : node;
    }
    if (token === '(') {
      const node = this.sum();
      this.expect(')');
      return node;
    }
    if (!/^[A-Za-z_]/.test(token)) this.fail();
    return this.tokens[this.at] === '(' ? this.call(token) : this.input(token);
  }

  private call(name: string): Node {
    const key = name.replace(/^Math\./, '');
    // Inherited names such as "toString" must not pass as functions.
    if (!Object.hasOwn(functions, key)) throw new Error(fault(lanTxt.k_1008, name));
    const args: Node[] = [];
    do {
      // Skips the opening bracket on the first pass and a comma on later ones. An empty argument
      // list fails, because sum needs an operand.
      this.at++;
      args.push(this.sum());
    } while (this.tokens[this.at] === ',');
    this.expect(')');
    return (inputs) => functions[key]!(...args.map((arg) => arg(inputs)));
  }

  private input(name: string): Node {
    return (inputs) => {
      const value = Object.hasOwn(inputs, name) ? inputs[name] : undefined;
      if (value === undefined || value === null) this.missing(name);
      return Number(value ?? 0);
    };
  }

  private expect(token: string): void {
    if (this.tokens[this.at++] !== token) this.fail();
  }
  /** Reports that the last token is unexpected. */
  private fail(): never {
    // Callers have already moved past the token they reject, hence the step back. At the end of
    // the text there is none, and the message gets "".
    throw new Error(fault(lanTxt.k_1007, this.tokens[this.at - 1]));
  }
}
