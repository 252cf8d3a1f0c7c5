import { type ChildProcess, spawn } from 'node:child_process';

/** Starts a program on a machine in Brazil, until this one ends. */
export function startProgram(file: string, args: readonly string[], env = {}): ChildProcess {
  const program = spawn(file, args, { env: { ...process.env, TZ: 'America/Sao_Paulo', ...env } });
  process.on('exit', () => program.kill());
  return program;
}

/** Waits until a program has written certain words, and gives what stands in their brackets. */
export function hears(program: ChildProcess, words: RegExp): Promise<string> {
  return new Promise((resolve, reject) => {
    let output = '';
    const listen = (text: Buffer): void => {
      output += String(text);
      const answer = words.exec(output)?.[1];
      if (answer) {
        resolve(answer);
      }
    };
    program.stdout?.on('data', listen);
    program.stderr?.on('data', listen);
    program.on('error', reject);
    program.on('exit', () => reject(new Error(`${program.spawnfile} has ended:\n${output}`)));
  });
}
