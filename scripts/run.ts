import { spawn } from 'node:child_process';

/** Runs a command line and resolves with its exit code and what it printed; `show` also passes it through. */
export function run(
  command: string,
  { show = false, env = {} }: { show?: boolean; env?: Record<string, string> } = {},
): Promise<{ code: number; output: string }> {
  return new Promise((resolve) => {
    const child = spawn(command, { shell: true, env: { ...process.env, ...env } });
    let output = '';
    for (const stream of [child.stdout, child.stderr])
      stream.on('data', (data: Buffer) => {
        output += data.toString();
        if (show) process.stdout.write(data);
      });
    child.on('close', (code) => resolve({ code: code ?? 1, output }));
  });
}
