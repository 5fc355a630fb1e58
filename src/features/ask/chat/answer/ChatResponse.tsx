import { useMemo } from 'react';
import remend from 'remend';
import { openWebAddress } from '@/core/links/openWebAddress';
import { mediaRequestOptions } from '@/media-services/offline/mediaRequestOptions';
import { MarkdownView } from '@/platform/MarkdownView';
import { isSafeMarkdownUrl } from '@/ui/markdown/parseMarkdown';
import { useContentFontScale } from '@/ui/reading/EpisodeContentText';
import { useAppTheme } from '@/ui/ThemeProvider';
import { createAnswerStyle } from './answerStyle';
import { linkChatTimestamps, parseChatTimestampUrl } from './chatTimestamps';

type ChatResponseProps = {
  /** The answer's markdown so far. */
  content: string;
  /** More of the answer is still to come. */
  streaming: boolean;
  /** Called with whole seconds of the transcript. */
  onTimestampPress?: (seconds: number) => void;
};

/** An answer, also while it is being written. The moments that it cites are links. */
export function ChatResponse({ content, streaming, onTimestampPress }: ChatResponseProps) {
  const { colors } = useAppTheme();
  const scale = useContentFontScale();
  const style = useMemo(() => createAnswerStyle(colors, scale), [colors, scale]);
  const markdown = useMemo(
    () => linkChatTimestamps(streaming ? remend(content, UNFINISHED) : content),
    [content, streaming],
  );

  const openLink = ({ url }: { url: string }) => {
    const seconds = parseChatTimestampUrl(url);
    if (seconds !== null) onTimestampPress?.(seconds);
    else if (isSafeMarkdownUrl(url)) openWebAddress(url).catch(() => {});
  };

  return (
    <MarkdownView
      enableLinkPreview={false}
      enableTaskListItemToggle={false}
      flavor="github"
      imageRequestHeaders={mediaRequestOptions().headers}
      markdown={markdown}
      markdownStyle={style}
      maxFontSizeMultiplier={3}
      md4cFlags={NO_MATHS}
      onLinkPress={openLink}
    />
  );
}

const NO_MATHS = { latexMath: false };
/** An unfinished link shows its text. */
const UNFINISHED = { inlineKatex: false, katex: false, linkMode: 'text-only' } as const;
