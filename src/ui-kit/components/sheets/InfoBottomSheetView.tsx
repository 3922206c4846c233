/*
 * Builds a BottomSheetView from a title, a description and bullets up to two levels deep. It holds
 * no state: the owner keeps `visible` and changes it in `onClose`, which goes straight to the
 * sheet. The list is left out when there are no items.
 */
import { View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TextView } from '../text/TextView';
import { BottomSheetView } from './BottomSheetView';
import { BulletItemView } from './BulletItemView';

type InfoBottomSheetViewProps = {
  testID?: string;
  visible: boolean;
  title: string;
  description?: string;
  /**
   * The texts serve as React keys, so they must differ among the items, and among the children of
   * one item. Children are plain strings, which rules out a third level.
   */
  items?: readonly { text: string; children?: readonly string[] }[];
  onClose: () => void;
};

/** Explains something in a few words and bullets. */
export const InfoBottomSheetView = ({
  testID,
  visible,
  title,
  description,
  items = [],
  onClose,
}: InfoBottomSheetViewProps) => {
  const styles = useStyles();
  return (
    <BottomSheetView
      testID={testID}
      visible={visible}
      onClose={onClose}
      headerTitle={title}
      headerTitleProps={{ adjustsFontSizeToFit: true }}
      headerTitleStyle={styles.title}
      headerStyle={styles.header}
      bottomInset={0}
      contentStyle={styles.content}
    >
      <View style={styles.texts}>
        {description && <TextView preset="Label/SM">{description}</TextView>}
        {items.length > 0 && (
          <View accessibilityRole="list" style={styles.items}>
            {items.map(({ text, children = [] }) => (
              <BulletItemView key={text} text={text}>
                {children.map((child) => (
                  <BulletItemView key={child} nested text={child} />
                ))}
              </BulletItemView>
            ))}
          </View>
        )}
      </View>
    </BottomSheetView>
  );
};

/**
 * With no margin under the title, the space set here between header and texts is the header's
 * bottom padding plus the content's top padding.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  title: { marginBottom: 0 },
  header: { paddingBottom: spacing[8] },
  content: { paddingTop: spacing[16] },
  texts: { gap: spacing[12] },
  items: { gap: spacing[8] },
}));
