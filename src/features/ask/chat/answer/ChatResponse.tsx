import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EnrichedMarkdownTextProps, MarkdownStyle } from 'react-native-enriched-markdown';
import { openWebAddress } from '@/core/links/openWebAddress';
import { runtimeConfig } from '@/core/runtimeConfig';
import { mediaRequestOptions } from '@/media-services/offline/mediaRequestOptions';
import { MarkdownView } from '@/platform/MarkdownView';
import { isSafeMarkdownUrl } from '@/ui/markdown/parseMarkdown';
import { useContentFontScale } from '@/ui/reading/EpisodeContentText';
import { useAppTheme } from '@/ui/ThemeProvider';
import { completeMarkdown, splitAnswer } from './answerSections';
import { BLOCK_GAP, createAnswerStyle } from './answerStyle';
import { guardAnswer } from './guardAnswer';
import { linkChatTimestamps, parseChatTimestampUrl } from './chatTimestamps';

type ChatResponseProps = {
  /** The answer's markdown so far. */
  content: string;
  /** The text may end anywhere: more of it is still to come, or it broke off. */
  unfinished?: boolean;
  /** Called with whole seconds of the transcript. It must stay the same while the answer is written. */
  onTimestampPress?: (seconds: number) => void;
};

/** An answer, also while it is being written. The moments that it cites are links. */
export function ChatResponse({ content, unfinished = false, onTimestampPress }: ChatResponseProps) {
  const { colors } = useAppTheme();
  const scale = useContentFontScale();
  const style = useMemo(() => createAnswerStyle(colors, scale), [colors, scale]);
  const sections = useMemo(() => splitAnswer(content), [content]);
  return (
    <View style={styles.answer}>
      {sections.map((section, index) => (
        <Section
          isUnfinished={unfinished && index === sections.length - 1}
          key={index}
          markdown={section}
          onTimestampPress={onTimestampPress}
          style={style}
        />
      ))}
    </View>
  );
}

type SectionProps = Pick<ChatResponseProps, 'onTimestampPress'> & {
  isUnfinished: boolean;
  markdown: string;
  style: MarkdownStyle;
};

const Section = memo(function Section({ isUnfinished, markdown, onTimestampPress, style }: SectionProps) {
  const text = isUnfinished ? completeMarkdown(markdown) : markdown;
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
      markdown={guardAnswer(linkChatTimestamps(text), isOwnAddress)}
      markdownStyle={style}
      maxFontSizeMultiplier={3}
      md4cFlags={NO_MATHS}
      onImagePress={openLink}
      onLinkPress={openLink}
      renderers={NO_VIDEOS}
      resolveImageSource={loadOwnPictures}
    />
  );
});

/** With a slash after the host: without it, "example.com.a.org" would be ours. */
const isOwnAddress = (address: string) => address.startsWith(`${runtimeConfig.apiUrl}/`);
/** Other pictures that `guardAnswer` doesn't know keep an empty place: nothing is requested before a tap. */
const loadOwnPictures: EnrichedMarkdownTextProps['resolveImageSource'] = ({ url }) =>
  isOwnAddress(url) ? undefined : { uri: '' };

const NO_MATHS = { latexMath: false };
/** A browser would load a video at once. The phone's build has no videos. */
const NO_VIDEOS = { video: () => <></> };

const styles = StyleSheet.create({ answer: { gap: BLOCK_GAP } });
