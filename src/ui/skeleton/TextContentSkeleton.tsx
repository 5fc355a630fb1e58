import { Block, PlaceholderGroup } from './placeholderParts';

/** Running text below a heading: every fourth line ends a paragraph. */
export function TextContentSkeleton({ lines = 8 }: { lines?: number }) {
  return (
    <PlaceholderGroup style={{ gap: 12 }}>
      <Block height={20} style={{ marginBottom: 8 }} width="44%" />
      {Array.from({ length: lines }, (_, index) => (
        <Block height={13} key={index} width={(index + 1) % 4 === 0 ? '68%' : '100%'} />
      ))}
    </PlaceholderGroup>
  );
}
