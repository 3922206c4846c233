/*
 * Puts a question and a link button side by side in a centred row; the caller supplies the texts
 * and what a press does.
 */
import { View } from 'react-native';
import { LinkButtonView } from '#/ui-kit/components/buttons/LinkButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';

type OtherWayViewProps = { question: string; linkText: string; testID: string; onPress: () => void };

/** Leads from the log-in to the registration, and from there to the log-in. */
export const OtherWayView = ({ question, linkText, testID, onPress }: OtherWayViewProps) => (
  <View style={styles.row}>
    <TextView preset="Body/SM" color="secondary" align="center" style={styles.question}>
      {question}
    </TextView>
    <LinkButtonView testID={testID} text={linkText} onPress={onPress} />
  </View>
);

/**
 * With a long question or a narrow screen the link wraps to a line of its own. The question's
 * `maxWidth` keeps it from growing wider than the row.
 */
const styles = {
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: spacing[4],
  },
  question: { maxWidth: '100%' },
} as const;
