import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { FailedPartView } from '#/ui-kit/components/failures/FailedPartView';
import type { FallbackProps } from '#/ui-kit/components/failures/FailureBoundary';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/** In place of a screen that cannot be drawn. The others stay as they are. */
export const FailedScreenView = ({ onRetry }: FallbackProps) => {
  const styles = useStyles();
  const { goBack, texts } = useKit();
  return (
    <View style={styles.screen}>
      <FailedPartView onRetry={onRetry} />
      {useNavigation().canGoBack() && (
        <ButtonView size="sm" variant="outline" text={texts.goBack} onPress={goBack} />
      )}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors } }) => ({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface.primary,
  },
}));
