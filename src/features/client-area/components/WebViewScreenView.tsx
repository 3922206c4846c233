import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { WebViewContent } from './WebViewContent';

/** A web page under a bar with its title and the way back. */
export const WebViewScreenView = ({
  title,
  hasOwnHeader = false,
  ...content
}: ComponentProps<typeof WebViewContent> & {
  title: string;
  /** Whoever has opened the page has brought the bar above it. */
  hasOwnHeader?: boolean;
}) => {
  const styles = useStyles();
  return (
    <View style={[styles.screen, !hasOwnHeader && styles.belowStatusBar]}>
      {!hasOwnHeader && <SubHeader testID="webView.header" title={title} />}
      <WebViewContent {...content} />
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors }, safePaddings }) => ({
  screen: { flex: 1, backgroundColor: colors.surface.primary },
  belowStatusBar: { paddingTop: safePaddings.paddingTop },
}));
