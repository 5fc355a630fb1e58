import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import ScissorsIcon from 'lucide-react-native/icons/scissors';
import type { Clip } from '@/core/client/records/clips';
import { formatClipRange } from '@/features/cards/clips/clipRecord';
import { ShareCardFrame } from '@/features/cards/share/ShareCardFrame';
import { shareCardText } from '@/features/cards/share/shareCardText';
import { AppText } from '@/ui/AppText';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { getClipShareBody } from './clipShareBody';

type ClipShareCardProps = {
  /** The view whose picture is taken. */
  ref: Ref<View>;
  clip: Clip;
  qrValue: string;
  onReadyChange: (ready: boolean) => void;
};

/** The picture of a clip. */
export function ClipShareCard({ clip, ...frame }: ClipShareCardProps) {
  const { colors } = useAppTheme();
  const body = getClipShareBody(clip);
  const range = formatClipRange(clip);
  return (
    <ShareCardFrame
      {...frame}
      accessibilityLabel={`${body.kind === 'summary' ? body.title : body.content} — ${clip.episodeTitle}`}
      coverUrl={clip.episodeCover || clip.podcastCover || null}
      episodeTitle={clip.episodeTitle}
      podcastName={clip.podcastName}
    >
      <View style={[styles.body, { borderColor: colors.accent }]}>
        {range && (
          <View style={shareCardText.metaRow}>
            <ScissorsIcon color={colors.accent} size={14} />
            <AppText allowFontScaling={false} color="muted" style={shareCardText.meta}>
              {range}
            </AppText>
          </View>
        )}
        {body.kind === 'content' ? (
          <AppText allowFontScaling={false} numberOfLines={12} style={shareCardText.body}>
            {body.content}
          </AppText>
        ) : (
          <>
            {body.title !== '' && (
              <AppText allowFontScaling={false} style={styles.title} textBreakStrategy="balanced">
                {body.title}
              </AppText>
            )}
            {body.takeaways.map((takeaway, index) => (
              <View key={index} style={styles.takeaway}>
                <AppText allowFontScaling={false} color="accent" style={[styles.text, styles.number]}>
                  {`${index + 1}.`}
                </AppText>
                <AppText allowFontScaling={false} style={[styles.text, styles.point]}>
                  {takeaway}
                </AppText>
              </View>
            ))}
          </>
        )}
      </View>
    </ShareCardFrame>
  );
}

const styles = StyleSheet.create({
  body: { borderLeftWidth: 3, gap: spacing.sm, paddingLeft: spacing.md },
  number: { fontFamily: typography.semibold, fontVariant: ['tabular-nums'], minWidth: 20 },
  point: { flex: 1 },
  takeaway: { flexDirection: 'row', gap: spacing.xxs },
  text: { fontFamily: typography.body, fontSize: 15, lineHeight: 23 },
  title: { fontFamily: typography.bold, fontSize: 22, letterSpacing: -0.4, lineHeight: 29 },
});
