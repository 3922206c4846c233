/*
 * Draws seven placeholder bars in a column and presents them to assistive technology as a single
 * labelled progress bar.
 */
import { StyleSheet, View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { radius } from '#/ui-kit/tokens/layout';

/**
 * One entry makes one bar. The shorter bars, at 50%, 80% and 85%, break up the block so that it
 * resembles paragraphs of text.
 */
const LINES = ['50%', '100%', '100%', '80%', '100%', '100%', '85%'] as const;

/** Stands where the text of an article will be. */
export const HtmlLoadingView = ({ testID }: { testID: string }) => {
  const { loading } = useStrings().common;
  return (
    <View testID={testID} accessibilityRole="progressbar" accessibilityLabel={loading} style={styles.lines}>
      {LINES.map((width, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the lines never change places
        <SkeletonView key={index} width={width} height={16} style={styles.line} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({ lines: { gap: 13 }, line: { borderRadius: radius.xs } });
