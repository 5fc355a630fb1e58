import { Children, type ReactNode } from 'react';
import { StyleSheet, View, type DimensionValue } from 'react-native';
import { Block, Column, fill, Row } from '../skeleton/placeholderParts';
import { radii } from '../theme';
import { useAppTheme } from '../ThemeProvider';

export function SectionHeading({ hasDescription = true }: { hasDescription?: boolean }) {
  return (
    <Column gap={4} style={styles.heading}>
      <Block height={11} width="28%" />
      {hasDescription && <Block height={12} width="68%" />}
    </Column>
  );
}

/** Groups rows; each after the first has a line above it. */
export function SettingsCard({ children }: { children: ReactNode }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }]}>
      {Children.map(children, (row, index) => (
        <View style={index > 0 && [styles.line, { borderColor: colors.border }]}>{row}</View>
      ))}
    </View>
  );
}

export function SettingsSection({ rows }: { rows: number }) {
  return (
    <Column gap={10}>
      <SectionHeading />
      <SettingsCard>
        {Array.from({ length: rows }, (_, index) => (
          <Row gap={16} key={index} style={styles.row}>
            <Column gap={8} style={fill}>
              <Block height={14} width="58%" />
              <Block height={11} width="78%" />
            </Column>
            <Block height={34} radius={16} width={68} />
          </Row>
        ))}
      </SettingsCard>
    </Column>
  );
}

type Size = readonly [width: DimensionValue, height: number];

/** The first line of a connection, an app or a token: icon, name and details. */
export function EntryHead({ title, detail, status }: { title: Size; detail: Size; status?: Size }) {
  return (
    <Row gap={14} style={styles.fullWidth}>
      <Block height={40} radius={15} width={40} />
      <Column gap={8} style={fill}>
        <Block height={title[1]} width={title[0]} />
        <Block height={detail[1]} width={detail[0]} />
      </Column>
      {status && <Block height={status[1]} radius={radii.pill} width={status[0]} />}
    </Row>
  );
}

const styles = StyleSheet.create({
  heading: { paddingHorizontal: 8 },
  card: { borderRadius: radii.lg, borderWidth: StyleSheet.hairlineWidth, overflow: 'hidden' },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  row: { paddingHorizontal: 16, paddingVertical: 14 },
  fullWidth: { width: '100%' },
});
