import { join } from 'node:path';
import { API, formatDiagnostics } from 'typescript/async';
import { root } from '../gen/files.ts';

/**
 * The type errors in some files. The compiler reads the whole project, but checks only these files and what they need.
 */
export async function typeFaults(files: readonly string[]): Promise<string> {
  const settings = join(root, 'tsconfig.json');
  const api = new API({ cwd: root });
  try {
    const snapshot = await api.createSnapshot({ openProjects: [settings] });
    const { program } = snapshot.getConfiguredProject(settings)!;
    const paths = files.map((file) => join(root, file));
    const broken = await program.getSyntacticDiagnostics(paths);
    return formatDiagnostics(broken.length ? broken : await program.getSemanticDiagnostics(paths), program);
  } finally {
    await api.close();
  }
}
