import { getStringAsync } from 'expo-clipboard';
import { selectionAsync } from 'expo-haptics';
import ClipboardIcon from 'lucide-react-native/icons/clipboard';
import LinkIcon from 'lucide-react-native/icons/link';
import XIcon from 'lucide-react-native/icons/x';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GlassPageFrame } from '@/features/cards/glass/GlassPage';
import { GlassPageScroll } from '@/features/cards/glass/GlassPageScroll';
import { useTranslation } from '@/locales/useTranslation';
import { usePageParams } from '@/navigation/usePageParams';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { AppTextInput } from '@/ui/AppTextInput';
import { AppButton } from '@/ui/Button';
import type { AppIcon } from '@/ui/icon';
import { useRowsStacked } from '@/ui/layout/useRowsStacked';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useToast } from '@/ui/toast/ToastProvider';
import { isImportableUrl } from '../importableUrl';
import { RightsNotice } from '../RightsNotice';
import { PrivateCard } from './PrivateCard';
import { SupportedSources } from './SupportedSources';
import { useLinkImport } from './useLinkImport';

/** The form for one link. */
export function LinkImport({ frame }: { frame: GlassPageFrame }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const [text, setText] = useLinkText();
  const [isPrivate, setPrivate] = useState(false);
  const { isImporting, importLink } = useLinkImport();
  const link = text.trim();
  const isImportable = isImportableUrl(link);
  const isInvalid = link !== '' && !isImportable;
  const submit = () => {
    if (isImportable) importLink(link, isPrivate);
  };
  return (
    <GlassPageScroll frame={frame}>
      <View style={styles.form}>
        <View style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }]}>
          <View style={useRowsStacked() ? styles.stackedHeader : styles.cardHeader}>
            <View style={styles.cardTitle}>
              <LinkIcon color={colors.accent} size={17} />
              <AppText style={styles.cardTitleText} variant="label">
                {t('import.link')}
              </AppText>
            </View>
            {link === '' ? <PastePill onPaste={setText} /> : <ClearPill onClear={() => setText('')} />}
          </View>
          <AppTextInput
            accessibilityLabel={t('import.link')}
            autoCapitalize="none"
            autoCorrect={false}
            inputMode="url"
            invalid={isInvalid}
            multiline
            onChangeText={setText}
            onSubmitEditing={submit}
            placeholder={t('import.placeholder')}
            returnKeyType="go"
            style={styles.field}
            submitBehavior="blurAndSubmit"
            testID="import-url"
            value={text}
          />
          {isInvalid && (
            <AppText accessibilityLiveRegion="polite" color="danger" variant="caption">
              {t('import.invalidLink')}
            </AppText>
          )}
          <SupportedSources />
        </View>
        <PrivateCard isPrivate={isPrivate} onChange={setPrivate} />
        <AppButton
          disabled={!isImportable}
          label={t('import.action')}
          loading={isImporting}
          onPress={submit}
          testID="import-submit"
        />
        <RightsNotice text={t('import.rightsNotice')} />
      </View>
    </GlassPageScroll>
  );
}

/** The text of the field. A link in the page's address replaces it, also while the page is open. */
function useLinkText() {
  const { url } = usePageParams();
  const addressLink = Array.isArray(url) ? url[0] : url;
  const [text, setText] = useState(addressLink ?? '');
  const [seenLink, setSeenLink] = useState(addressLink);
  if (addressLink !== seenLink) {
    setSeenLink(addressLink);
    if (addressLink) setText(addressLink);
  }
  return [text, setText] as const;
}

function PastePill({ onPaste }: { onPaste: (text: string) => void }) {
  const { t } = useTranslation();
  const toast = useToast();
  const paste = async () => {
    const text = (await getStringAsync()).trim();
    if (text === '') {
      toast(t('import.pasteEmpty'));
      return;
    }
    selectionAsync().catch(() => {});
    onPaste(text);
  };
  return (
    <FieldPill
      icon={ClipboardIcon}
      label={t('import.paste')}
      // A browser may refuse to hand out the clipboard. Its own question has told the user.
      onPress={() => void paste().catch(() => {})}
      testID="import-paste"
    />
  );
}

function ClearPill({ onClear }: { onClear: () => void }) {
  const { t } = useTranslation();
  const clear = () => {
    selectionAsync().catch(() => {});
    onClear();
  };
  return <FieldPill icon={XIcon} label={t('import.clear')} onPress={clear} testID="import-clear" />;
}

type FieldPillProps = { icon: AppIcon; label: string; onPress: () => void; testID: string };

function FieldPill({ icon: Icon, label, onPress, testID }: FieldPillProps) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={label}
      hitSlop={6}
      onPress={onPress}
      style={({ pressed }) => [styles.pill, { backgroundColor: colors.accentSoft }, pressed && styles.pressed]}
      testID={testID}
    >
      <Icon color={colors.accent} size={14} />
      <AppText color="accent" style={styles.pillLabel} variant="caption">
        {label}
      </AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  form: { gap: spacing.md },
  card: { borderRadius: radii.md, borderWidth: StyleSheet.hairlineWidth, gap: spacing.sm, padding: spacing.md },
  cardHeader: { alignItems: 'center', flexDirection: 'row', gap: spacing.xs },
  stackedHeader: { alignItems: 'flex-start', gap: spacing.xs },
  cardTitle: { alignItems: 'center', flexDirection: 'row', flexGrow: 1, flexShrink: 1, gap: spacing.xs },
  cardTitleText: { flexShrink: 1 },
  /** A very long link scrolls inside the field, so that the button stays near. */
  field: { maxHeight: 200, minHeight: 88, textAlignVertical: 'top' },
  pill: {
    alignItems: 'center',
    borderRadius: radii.pill,
    flexDirection: 'row',
    gap: 5,
    minHeight: 32,
    paddingHorizontal: spacing.sm,
  },
  pillLabel: { fontFamily: typography.semibold },
  pressed: { opacity: 0.64 },
});
