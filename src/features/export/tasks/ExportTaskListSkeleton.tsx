import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { Block, Column, endsApart, fill, fromTop, PlaceholderGroup, Row } from '@/ui/skeleton/placeholderParts';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

export function ExportTaskListSkeleton({ count = 3 }: { count?: number }) {
  const { colors } = useAppTheme();
  return (
    <PlaceholderGroup accessible testID="export-task-list-skeleton">
      {Array.from({ length: count }, (_, index) => (
        <Fragment key={index}>
          {index > 0 && <View style={[styles.divider, { backgroundColor: colors.border }]} />}
          <Row gap={12} style={[fromTop, styles.task]}>
            <Block height={36} width={36} />
            <Column gap={6} style={fill}>
              <Row gap={12} style={endsApart}>
                <Block height={15} style={[fill, { maxWidth: index === 0 ? '76%' : '62%' }]} width="auto" />
                <Block height={22} radius={radii.pill} width={82} />
              </Row>
              <Block height={12} width={index === 1 ? '68%' : '52%'} />
              <Block height={11} width="44%" />
            </Column>
          </Row>
        </Fragment>
      ))}
    </PlaceholderGroup>
  );
}

const styles = StyleSheet.create({
  divider: { height: StyleSheet.hairlineWidth, marginLeft: 48, opacity: 0.85 },
  task: { paddingVertical: 14 },
});
