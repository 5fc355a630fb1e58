import FileUpIcon from 'lucide-react-native/icons/file-up';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { StatusPill } from '@/ui/controls/StatusPill';
import { useRowsStacked } from '@/ui/layout/useRowsStacked';
import { NumberBadge } from '@/ui/NumberedStep';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { RightsNotice } from '../RightsNotice';
import { useChooseOpmlFile } from './useChooseOpmlFile';
import type { OpmlRunner } from './useOpmlRunner';

/** Shown while there is no import: what it does, and the button that starts it. */
export function OpmlIntro({ runner }: { runner: OpmlRunner }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const chooseFile = useChooseOpmlFile(runner);
  return (
    <View style={styles.intro} testID="opml-import-intro">
      <View style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }]}>
        <View style={[styles.tile, { backgroundColor: colors.accentSoft }]}>
          <FileUpIcon color={colors.accent} size={26} />
        </View>
        <StatusPill
          label={`${t('opmlImport.beta')} · ${t('opmlImport.upToLimit')}`}
          style={styles.badge}
          tone="accent"
        />
        <View style={styles.texts}>
          <AppText accessibilityRole="header" style={styles.centred} variant="title">
            {t('opmlImport.introTitle')}
          </AppText>
          <AppText color="muted" style={styles.centred}>
            {t('opmlImport.description')}
          </AppText>
        </View>
        <AppButton
          icon={FileUpIcon}
          label={t('opmlImport.actions.chooseFile')}
          loading={runner.busyKey === 'file'}
          onPress={chooseFile}
          style={styles.button}
          testID="opml-choose-file"
        />
      </View>
      <Steps />
      <RightsNotice text={t('import.rightsNotice')} />
    </View>
  );
}

const steps = ['stepPick', 'stepReview', 'stepImport'] as const;

/** No line begins with a dot. Without this, ".opml" would be torn. */
const BREAK_BEFORE_DOT = ' \u200b.';

function Steps() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const isStacked = useRowsStacked();
  return (
    <View style={[styles.steps, isStacked && styles.stackedSteps]}>
      {steps.map((step, index) => (
        <View
          key={step}
          style={[
            styles.step,
            isStacked ? styles.wideStep : styles.narrowStep,
            { backgroundColor: colors.card, borderColor: colors.border },
          ]}
        >
          <NumberBadge number={index + 1} />
          <AppText style={[styles.stepText, !isStacked && styles.centred]} variant="caption">
            {t(`opmlImport.${step}`).replace(' .', BREAK_BEFORE_DOT)}
          </AppText>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  intro: { gap: spacing.md },
  card: {
    alignItems: 'center',
    borderRadius: radii.lg,
    borderWidth: StyleSheet.hairlineWidth,
    gap: spacing.sm,
    padding: spacing.lg,
  },
  tile: { alignItems: 'center', borderRadius: radii.md, height: 56, justifyContent: 'center', width: 56 },
  badge: { alignSelf: 'center' },
  texts: { gap: spacing.xxs, maxWidth: 440 },
  centred: { textAlign: 'center' },
  button: { marginTop: spacing.xxs, maxWidth: 440, width: '100%' },
  steps: { flexDirection: 'row', gap: spacing.xs },
  stackedSteps: { flexDirection: 'column' },
  step: {
    alignItems: 'center',
    borderRadius: radii.md,
    borderWidth: StyleSheet.hairlineWidth,
    gap: spacing.xs,
    padding: spacing.sm,
  },
  narrowStep: { flex: 1 },
  wideStep: { flexDirection: 'row' },
  stepText: { flexShrink: 1, fontFamily: typography.medium },
});
