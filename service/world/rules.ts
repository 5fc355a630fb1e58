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
  /** The call is carried out, but its reply breaks off, as when the network is lost. */
  breakOff?: boolean;
  /** The number of requests that it applies to. */
  times?: number;
  /** The e-mail address of the only account that it applies to. */
  user?: string;
}

/** Finds the rule for this request, if there is one, and counts the use. */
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
