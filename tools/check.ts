import { spawn } from 'node:child_process';
import { generate } from './gen/index.ts';
import { layerFaults } from './layers.ts';

/** Runs a program of node_modules; its output shows only when it fails. */
function program(name: string, args: string[]): Promise<string> {
  return new Promise((resolve) => {
    const child = spawn(`node_modules/.bin/${name}`, args, { stdio: ['ignore', 'pipe', 'pipe'] });
    let output = '';
    child.stdout.on('data', (chunk) => (output += chunk));
    child.stderr.on('data', (chunk) => (output += chunk));
    child.on('error', (error) => resolve(String(error)));
    child.on('close', (code) => resolve(code === 0 ? '' : output || `${name} ended with ${code}`));
  });
}

/** Everything that reads the sources without running them. Each check counts as one test. */
export async function runChecks(): Promise<{ passed: number; failed: number }> {
  try {
    generate();
  } catch (error) {
    console.log(`not ok  names\n${(error as Error).message}`);
    return { passed: 0, failed: 1 };
  }
  const checks: Record<string, Promise<string>> = {
    types: program('tsc', ['--noEmit', '-p', '.']),
    lint: program('oxlint', []),
    format: program('oxfmt', ['--check']),
    layers: Promise.resolve(layerFaults().join('\n')),
  };
  const counts = { passed: 1, failed: 0 };
  for (const [name, result] of Object.entries(checks)) {
    const faults = await result;
    counts[faults ? 'failed' : 'passed']++;
    console.log(faults ? `not ok  ${name}\n${faults}` : `ok      ${name}`);
  }
  return counts;
}
