/*
 * Fills the screen with a spinner and a message below it, both centred, for the time the country
 * step is loading.
 */
import { View } from 'react-native';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { RegisterCorScreenViewModel } from '../../view-models/RegisterCorScreenViewModel';
import { registerCorScreenTestIds as testIds } from './registerCorScreenTestIds';

/**
 * Asks for nothing but the texts, so a test or a preview can pass a plain object with `strings`.
 */
type CorLoadingStateViewProps = { vm: Pick<RegisterCorScreenViewModel, 'strings'> };

/**
 * Not an `observer`, unlike the form: new strings reach it when its parent renders again.
 */
export const CorLoadingStateView = ({ vm }: CorLoadingStateViewProps) => {
  const styles = useStyles();
  return (
    <View testID={testIds.loadingState} style={styles.content}>
      <SpinnerView size={64} color={styles.spinnerColor} />
      <TextView preset="Label/SM" color="secondary">
        {vm.strings.loading.message}
      </TextView>
    </View>
  );
};

/**
 * `spinnerColor` is a bare colour, not a style. It stands here because it needs the theme.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  spinnerColor: colors.icon.brand.default,
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing[16] },
}));
