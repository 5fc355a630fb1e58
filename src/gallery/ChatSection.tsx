/*
 * Shows a chat in pieces: the empty state, message rows in different conditions, an answer that
 * grows, and the composer. The draft text is the only state that the pieces share, so a prompt
 * chosen in the empty state lands in the first composer. Sending, stopping and retrying do nothing
 * here. The growing answer runs on its own timer and keeps its state to itself.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { ChatComposer } from '@/features/ask/chat/screen/ChatComposer';
import { ChatEmptyState } from '@/features/ask/chat/screen/ChatEmptyState';
import { ChatMessageRow } from '@/features/ask/chat/screen/ChatMessageRow';
import { LatestPill } from '@/features/ask/chat/screen/LatestPill';
import { useTranslation } from '@/locales/useTranslation';
import { AppButton } from '@/ui/Button';
import { useWindowClass } from '@/ui/layout/environment';
import { Specimen } from './Specimen';

/**
 * Brings together the Markdown that an answer may contain: heading, quote, table, nested and task
 * lists, code and a link. Among the timestamps, `[12:60]` is no valid time, since seconds end at
 * 59. Backticks are escaped because the text is itself a template literal.
 */
const answer = `The guests agree on one thing: **look first, explain later**.

### Worth hearing again

- [00:35] “But it also leaves a second bulge behind.”
- [1:02:03] A moment after more than an hour, and [12:60], which is none

> Slack water is when the harbour holds its breath.

| Moment | What happens |
| --- | --- |
| [02:10] | The idea in one sentence |
| [04:20] | The same idea, tried out, in a cell with a somewhat longer text |

1. Check the place
2. Check the clock, with \`UTC\` in mind
   - and summer time

- [x] done
- [ ] still to do

\`\`\`
high water = yesterday + 50 minutes
\`\`\`

More in the [tide tables](https://example.org).`;

export function ChatSection() {
  const { t } = useTranslation();
  const isWide = useWindowClass() !== 'compact';
  // Both composers write to this draft through `setText`, but only the first displays it; the
  // streaming one keeps a fixed empty value.
  const [text, setText] = useState('');
  const ignore = () => {};
  const composer = { bottomInset: 0, onChangeText: setText, onHeightChange: ignore, onSend: ignore, onStop: ignore };
  // Shared by the four rows. The awaited answer differs from the whole one by its `runningText`,
  // which is an empty string there and left out for the others.
  const row = { onRetry: ignore, onTimestampPress: ignore };
  return (
    <>
      <Specimen column title="Nothing asked yet">
        <ChatEmptyState isWide={isWide} onSelectPrompt={setText} />
      </Specimen>
      <Specimen column title="A question; an answer that is awaited, whole, failed">
        <ChatMessageRow {...row} message={{ id: '1', role: 'user', content: t('chat.starters.moments.prompt') }} />
        <ChatMessageRow {...row} message={{ id: '2', role: 'assistant', content: '' }} runningText="" />
        <ChatMessageRow {...row} message={{ id: '3', role: 'assistant', content: answer }} />
        <ChatMessageRow
          {...row}
          message={{
            id: '4',
            role: 'assistant',
            content: t('chat.failedMessage'),
            failed: true,
            retryPrompt: 'Why?',
          }}
        />
      </Specimen>
      <Specimen column title="An answer that is being written">
        <GrowingAnswer />
      </Specimen>
      <Specimen column title="Composer: free, and while an answer is written; the way back to the end">
        <ChatComposer {...composer} streaming={false} value={text} />
        <ChatComposer {...composer} streaming value="" />
        <View style={{ height: 48 }}>
          <LatestPill bottom={4} onPress={ignore} />
        </View>
      </Specimen>
    </>
  );
}

/**
 * Replays the answer by showing an ever longer slice of it, as if it were arriving bit by bit.
 * Slices end at any character, so Markdown is also shown half written.
 */
function GrowingAnswer() {
  // Begins at the full length, so the finished answer is shown and no timer runs until the button
  // sets this to 0.
  const [length, setLength] = useState(answer.length);
  const isRunning = length < answer.length;
  // Each run schedules a single step, and the new length triggers the next run: 0, 7, 14 and so
  // on, every 40 ms. The last step may pass the end by up to 6, which does no harm because
  // `isRunning` is then false and no slice is taken.
  useEffect(() => {
    if (!isRunning) return;
    const timer = setTimeout(() => setLength(length + 7), 40);
    // Drops the waiting step on unmount or when the button restarts the replay; otherwise the old
    // timer would set its outdated length over the 0.
    return () => clearTimeout(timer);
  }, [isRunning, length]);
  return (
    <>
      <AppButton label="Write it again" onPress={() => setLength(0)} size="small" variant="secondary" />
      <ChatMessageRow
        message={{ id: '5', role: 'assistant', content: answer }}
        onRetry={() => {}}
        onTimestampPress={() => {}}
        runningText={isRunning ? answer.slice(0, length) : undefined}
      />
    </>
  );
}
