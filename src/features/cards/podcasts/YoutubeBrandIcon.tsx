import { memo } from 'react';
import Svg, { Path } from 'react-native-svg';

type YoutubeBrandIconProps = { size?: number; testID?: string };

/** The play button of YouTube, in its red. */
export const YoutubeBrandIcon = memo(function YoutubeBrandIcon({ size = 16, testID }: YoutubeBrandIconProps) {
  return (
    <Svg aria-hidden height={size} testID={testID || undefined} viewBox="0 0 24 24" width={size}>
      <Path
        d="M12 3.3c3.9 0 7.3.2 9.1.5C22.6 4.1 23.3 4.9 23.5 6.2 23.8 7.8 24 9.8 24 12s-.2 4.2-.5 5.8c-.2 1.3-.9 2.1-2.4 2.4-1.8.3-5.2.5-9.1.5s-7.3-.2-9.1-.5C1.4 19.9.7 19.1.5 17.8.2 16.2 0 14.2 0 12s.2-4.2.5-5.8C.7 4.9 1.4 4.1 2.9 3.8 4.7 3.5 8.1 3.3 12 3.3Z"
        fill="#FF0000"
      />
      <Path d="M9.6 8.4 15.8 12 9.6 15.6Z" fill="#FFFFFF" />
    </Svg>
  );
});
