/*
 * Draws a bottom sheet for people under 18 with an explanation, what they can do instead, a note
 * on verification and a button for correcting the date. It keeps no state: the parent decides on
 * `visible`, and the sheet reports back through its callbacks.
 */
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { BannerView } from '#/ui-kit/components/banners/BannerView';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { BulletItemView } from '#/ui-kit/components/sheets/BulletItemView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { registerDobScreenTestIds as testIds } from './registerDobScreenTestIds';

/**
 * The button calls `onUpdate` and not `onClose`, so a parent has to hide the sheet in `onUpdate`
 * as well. The date step does so, and then puts the focus on the field; after a plain `onClose` it
 * leaves the focus alone.
 */
type Under18SheetProps = { visible: boolean; onClose: () => void; onUpdate: () => void };

/** Tells somebody who is too young why the registration does not go on. */
export const Under18Sheet = ({ visible, onClose, onUpdate }: Under18SheetProps) => {
  const styles = useStyles();
  const texts = useStores().localeStore.strings.registerDobScreen.under18Sheet;
  return (
    <BottomSheetView
      testID={testIds.under18Sheet}
      visible={visible}
      onClose={onClose}
      headerTitle={texts.title}
      bottomInset={0}
      primaryButton={{ text: texts.updateDob, onPress: onUpdate }}
    >
      <View style={styles.content}>
        <TextView preset="Label/SM" color="secondary">
          {texts.body}
        </TextView>
        <View accessibilityRole="list" style={styles.options}>
          <TextView preset="Label/SM" weight="semiBold">
            {texts.optionsHeading}
          </TextView>
          <BulletItemView text={texts.optionLearn} />
        </View>
        <BannerView type="info" icon="Information" hasBorder label={texts.verificationNote} />
      </View>
    </BottomSheetView>
  );
};

/**
 * The blocks stand `spacing[16]` apart, while the heading keeps closer to its option, so that the
 * two read as one group.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  content: { gap: spacing[16] },
  options: { gap: spacing[8] },
}));
