import { useState, type ReactNode } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import CheckIcon from 'lucide-react-native/icons/check';
import SearchIcon from 'lucide-react-native/icons/search';
import XIcon from 'lucide-react-native/icons/x';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import { AppButton } from '../Button';
import { SearchField } from '../controls/SearchField';
import type { AppIcon } from '../icon';
import { Block } from '../skeleton/placeholderParts';
import { useTextScale } from '../textSize';
import { radii, spacing } from '../theme';
import { useAppTheme } from '../ThemeProvider';

type LibraryToolbarProps = {
  /** The query that the list shows; "" means none. */
  search: string;
  onSearch: (query: string) => void;
  /** Called when the search field opens, and with it the keyboard. */
  onSearchOpen?: () => void;
  /** Names the search for screen readers too. */
  placeholder: string;
  /** What kind of rows is shown: a `ToolbarSegmentedControl`, a `LibrarySelect` or a label. */
  category?: ReactNode;
  actions?: ReactNode;
};

/** The height of a toolbar: 46 points, and more for large texts. */
export const getToolbarHeight = (fontScale: number): number => Math.max(46, Math.ceil(24 * fontScale + 18));

/** Long filters beside the query give way, so that a few words of it stay readable. */
const QUERY_WIDTH = 140;

/** The width that a query, and so many buttons after it, take from the filters beside them. */
export const getSearchWidth = (search: string, buttons: number): number =>
  search === '' ? 0 : QUERY_WIDTH + buttons * 44;

/** The row of controls above a list. It only stores the text being typed. The list's owner stores everything else. */
export function LibraryToolbar({
  search,
  onSearch,
  onSearchOpen,
  placeholder,
  category,
  actions,
}: LibraryToolbarProps) {
  const height = getToolbarHeight(useTextScale());
  const [draft, setDraft] = useState<string | null>(null);
  const edit = () => {
    setDraft(search);
    onSearchOpen?.();
  };
  const stopEditing = () => {
    setDraft(null);
    Keyboard.dismiss();
  };

  if (draft !== null) {
    return (
      <View style={[styles.row, { height }]}>
        <SearchEditor
          draft={draft}
          height={height - 4}
          onCancel={stopEditing}
          onChange={setDraft}
          onConfirm={() => {
            onSearch(draft.trim());
            stopEditing();
          }}
          placeholder={placeholder}
        />
      </View>
    );
  }
  const hasSearchButton = category != null && search === '';
  return (
    <View style={[styles.row, { height }]}>
      {category != null && <View style={search ? styles.shrinking : styles.filling}>{category}</View>}
      {search ? (
        <QueryChip onClear={() => onSearch('')} onPress={edit} placeholder={placeholder} query={search} />
      ) : (
        category == null && <SearchPill onPress={edit} placeholder={placeholder} />
      )}
      {(hasSearchButton || actions != null) && (
        <View style={styles.actions}>
          {hasSearchButton && <ToolbarButton icon={SearchIcon} label={placeholder} onPress={edit} />}
          {actions}
        </View>
      )}
    </View>
  );
}

/** Without buttons, the toolbar is a search field. */
export function LibraryToolbarSkeleton({ buttons }: { buttons: number }) {
  const height = getToolbarHeight(useTextScale());
  return (
    <View style={[styles.row, { height }]}>
      {buttons === 0 ? (
        <Block height={PILL_HEIGHT} radius={radii.pill} />
      ) : (
        <>
          <View style={styles.filling}>
            <Block height={PILL_HEIGHT} width={148} />
          </View>
          {Array.from({ length: buttons }, (_, index) => (
            <Block height={32} key={index} width={32} />
          ))}
        </>
      )}
    </View>
  );
}

type ToolbarButtonProps = { icon: AppIcon; label: string; onPress: () => void };

/** An action at the end of the row. */
export function ToolbarButton(props: ToolbarButtonProps) {
  return <AppButton {...props} iconOnly size="small" variant="ghost" />;
}

type SearchEditorProps = {
  draft: string;
  height: number;
  placeholder: string;
  onChange: (text: string) => void;
  onCancel: () => void;
  onConfirm: () => void;
};

function SearchEditor({ draft, height, placeholder, onChange, onCancel, onConfirm }: SearchEditorProps) {
  const { t } = useTranslation();
  return (
    <>
      <View style={styles.filling}>
        <SearchField
          accessibilityLabel={placeholder}
          autoFocus
          height={height}
          onChangeText={onChange}
          onSubmitEditing={onConfirm}
          placeholder={placeholder}
          value={draft}
        />
      </View>
      <View style={styles.actions}>
        <ToolbarButton icon={CheckIcon} label={t('common.confirm')} onPress={onConfirm} />
        <ToolbarButton icon={XIcon} label={t('common.cancel')} onPress={onCancel} />
      </View>
    </>
  );
}

function SearchPill({ placeholder, onPress }: { placeholder: string; onPress: () => void }) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={placeholder}
      hitSlop={PILL_HIT_SLOP}
      onPress={onPress}
      style={({ pressed }) => [
        styles.pill,
        styles.filling,
        { backgroundColor: colors.hoverSurface },
        pressed && styles.pressed,
      ]}
    >
      <SearchIcon color={colors.muted} size={15} />
      <AppText color="muted" numberOfLines={1} style={styles.pillText} variant="caption">
        {placeholder}
      </AppText>
    </AppPressable>
  );
}

type QueryChipProps = { query: string; placeholder: string; onPress: () => void; onClear: () => void };

function QueryChip({ query, placeholder, onPress, onClear }: QueryChipProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={[styles.pill, styles.filling, styles.chip, { backgroundColor: colors.hoverSurface }]}>
      <AppPressable
        accessibilityLabel={`${placeholder}: ${query}`}
        hitSlop={PILL_HIT_SLOP}
        onPress={onPress}
        style={({ pressed }) => [styles.query, pressed && styles.pressed]}
      >
        <SearchIcon color={colors.muted} size={15} />
        <AppText numberOfLines={1} style={styles.pillText} variant="caption">
          {query}
        </AppText>
      </AppPressable>
      <ToolbarButton icon={XIcon} label={t('common.clearSearch')} onPress={onClear} />
    </View>
  );
}

const PILL_HEIGHT = 36;
/** The pill is smaller than a fingertip. */
const PILL_HIT_SLOP = (44 - PILL_HEIGHT) / 2;

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: spacing.xs },
  filling: { flex: 1, minWidth: 0 },
  shrinking: { flexShrink: 1, minWidth: 0 },
  actions: { alignItems: 'center', flexDirection: 'row', flexShrink: 0 },
  pill: {
    alignItems: 'center',
    borderRadius: radii.pill,
    flexDirection: 'row',
    gap: spacing.xs,
    minHeight: PILL_HEIGHT,
    paddingHorizontal: spacing.sm,
  },
  pillText: { flexShrink: 1 },
  chip: { flexBasis: QUERY_WIDTH, paddingRight: 0 },
  query: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: spacing.xs, minWidth: 0 },
  pressed: { opacity: 0.64 },
});
