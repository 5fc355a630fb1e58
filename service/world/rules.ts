/** Changes the reply of a call: a failure, a refusal, a late answer or none. */
export interface Rule {
  method: string;
  /** The call's template, such as "/api/user/clips/{id}". */
  path: string;
  status?: number;
  body?: unknown;
  /** Content type; a text without one goes as plain text. */
  type?: string;
  delayMs?: number;
  hang?: boolean;
  /** For how many requests it holds. */
  times?: number;
  /** Only for this account, by address. */
  user?: string;
}

/** Takes the rule that holds for this request, if any, and counts it. */
export function takeRule(rules: Rule[], method: string, template: string, user: string | undefined): Rule | undefined {
  const rule = rules.find(
    (candidate) =>
      (candidate.times ?? 1) > 0 &&
      candidate.method.toLowerCase() === method &&
      candidate.path === template &&
      (candidate.user === undefined || candidate.user === user),
  );
  if (rule) rule.times = (rule.times ?? 1) - 1;
  return rule;
}
