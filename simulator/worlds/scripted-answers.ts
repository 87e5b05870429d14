export interface ScriptedAnswer {
  method?: string;
  path: string;
  status?: number;
  body?: unknown;
  delayMs?: number;
  drop?: boolean;
  /** How many requests get this answer; 0 means all. */
  times?: number;
}

/** Answers that a test has laid out for requests to come. */
export class ScriptedAnswers {
  private waiting: { script: ScriptedAnswer; pattern: RegExp; left: number }[] = [];

  add(script: ScriptedAnswer): void {
    this.waiting.push({ script, pattern: new RegExp(script.path), left: (script.times ?? 1) || Infinity });
  }

  /** The oldest answer that fits, which is then used up by one. */
  take(method: string, path: string): ScriptedAnswer | undefined {
    const fitting = this.waiting.find(
      ({ script, pattern }) => (script.method ?? method).toUpperCase() === method && pattern.test(path),
    );
    if (fitting && --fitting.left === 0) this.waiting.splice(this.waiting.indexOf(fitting), 1);
    return fitting?.script;
  }
}
