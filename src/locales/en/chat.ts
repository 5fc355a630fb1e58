/**
 * Words the chat about an episode, from the empty state and suggested questions to copying,
 * clearing and failure. Each entry in `starters` has a short `title` and `subtitle` that describe
 * it and a `prompt` that is worded as the full question, so a change to one usually calls for a
 * look at the others. The starters are groups themselves: a single text has a path such as
 * `chat.starters.moments.prompt`, and `chat.starters.moments` alone names no text.
 * `clearDescription` promises permanent deletion for this episode only.
 */
export default {
  title: 'Episode chat',
  emptyTitle: 'Ask anything about this episode',
  emptyHint: 'Answers stay grounded in the transcript with clickable timestamps.',
  suggestedTitle: 'Suggested questions',
  placeholder: 'Ask about this episode…',
  send: 'Send',
  stop: 'Stop',
  thinking: 'Thinking...',
  copyLabel: 'Copy',
  copy: 'Copy response',
  copied: 'Copied',
  scrollToBottom: 'Jump to latest',
  clear: 'Clear',
  clearTitle: 'Clear chat history?',
  clearDescription: 'This permanently deletes every saved message for this episode.',
  failedTitle: 'Chat failed',
  failedMessage: 'Sonivex could not complete this response. Please try again.',
  signInDescription: 'Sign in to chat with this episode.',
  starters: {
    moments: {
      title: 'Find standout moments',
      subtitle: 'Memorable quotes & segments with timestamps',
      prompt: 'Find the most memorable moments and quotes in this episode worth re-listening to, with timestamps.',
    },
    debates: {
      title: 'Unpack trade-offs & tensions',
      subtitle: 'Counter-intuitive takes, debates, or open questions',
      prompt: 'What are the key trade-offs, debates, or counter-intuitive viewpoints discussed in this episode?',
    },
    actions: {
      title: 'Turn into an action checklist',
      subtitle: 'Practical steps you can apply right away',
      prompt: 'Turn the ideas in this episode into 3–5 concrete, actionable steps I can apply.',
    },
    explain: {
      title: 'Explain core concepts simply',
      subtitle: 'Break down jargon or technical ideas with examples',
      prompt:
        'Explain the most important or technical concepts from this episode in plain language with simple examples.',
    },
  },
} as const;
