import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { WebViewContent } from './WebViewContent';

/** A web page under a bar with its title and the way back. */
export const WebViewScreenView = ({
  title,
  ...content
}: ComponentProps<typeof WebViewContent> & { title: string }) => {
  const styles = useStyles();
  return (
    <View style={styles.screen}>
      <SubHeader testID="webView.header" title={title} />
      <WebViewContent {...content} />
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors }, safePaddings }) => ({
  screen: { flex: 1, paddingTop: safePaddings.paddingTop, backgroundColor: colors.surface.primary },
}));
