import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { ErrorIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { BaseActionMessageView } from '#/legacy-ui/components/screens/BaseActionMessageView';
import { useStrings } from '#/localisation/useStrings';
import { chartTestIds } from '#/test-ids/chartTestIds';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { useChartHostStyles } from './useChartHostStyles';

const ErrorIconSize = { Small: 40, Default: 60 } as const;

/** Without a size the message view takes its default one, and does not scale. */
const getIconSize = (isSmall: boolean) => (isSmall ? ErrorIconSize.Small : undefined);

export const ChartErrorView = ({ onReload, testId }: { onReload: () => void; testId: string }) => {
  const styles = useChartHostStyles();
  const { spacing } = useUIKitTheme();
  const { title, message } = useStrings().chart.error;
  const window = useWindowDimensions();
  const [height, setHeight] = useState<number>();
  return (
    <View
      testID={`${testId}.${chartTestIds.error.container}`}
      role="alert"
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={styles.cover}
    >
      <BaseActionMessageView
        testId={`${testId}.${chartTestIds.error.view}`}
        Icon={ErrorIconSVG}
        iconSize={getIconSize(height !== undefined && height < window.height / 3)}
        message={title}
        subMessage={message}
        onReload={onReload}
        style={{ paddingHorizontal: spacing[32] }}
      />
    </View>
  );
};
