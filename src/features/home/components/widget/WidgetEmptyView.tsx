/*
 * Lays out the empty state of a widget: a picture beside a message, with an optional link below
 * the message. The status role lets assistive technology treat it as a notice rather than plain
 * content.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { WidgetLinkView } from './WidgetLinkView';

type WidgetEmptyViewProps = {
  picture: ReactNode;
  message: string;
  /** The way to the first entry. */
  link?: Pick<ComponentProps<typeof WidgetLinkView>, 'text' | 'onPress' | 'testID'>;
  testID: string;
  messageTestID?: string;
};

/** Stands for the whole content of a widget that has none yet. */
export const WidgetEmptyView = ({ picture, message, link, testID, messageTestID }: WidgetEmptyViewProps) => (
  <View testID={testID} role="status" style={styles.row}>
    {picture}
    <View style={styles.texts}>
      <TextView testID={messageTestID} preset="Body/SM">
        {message}
      </TextView>
      {link && <WidgetLinkView {...link} color="primary" />}
    </View>
  </View>
);

/**
 * `flex: 1` keeps a long message within the room beside the picture, and `flex-start` stops the
 * link from stretching across it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
  texts: { flex: 1, alignItems: 'flex-start' },
});
