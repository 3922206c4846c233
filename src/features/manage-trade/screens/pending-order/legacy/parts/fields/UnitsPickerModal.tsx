/*
 * Shows a sheet with a wheel of sizes and a button that confirms one. Turning the wheel changes
 * only local state, and `onUnitsChange` is called by the button alone, so closing the sheet in
 * another way leaves the order's size as it was. The list and the starting position are taken when
 * the wheel mounts, and later props do not move it.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { TextTouchable } from '#/legacy-ui/components/buttons/TextTouchable';
import { EitherSheet } from '#/legacy-ui/components/modals/EitherSheet';
import { useStrings } from '#/localisation/useStrings';
import { WheelBandView } from '#/ui-kit/components/dates/WheelBandView';
import { WheelColumnView } from '#/ui-kit/components/dates/WheelColumnView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { fieldTestIds } from './fieldTestIds';
import { closestVal } from './unitsOptions';

type UnitsWheelProps = {
  title: string;
  /** In the order's unit. They are those of the moment at which the sheet opened. */
  options: readonly number[];
  /**
   * Where the wheel starts. It need not be one of the options, as `closestVal` chooses the entry.
   */
  units: number | undefined;
  formatUnits: (units: number) => string;
  /**
   * Gets the size as a number, not its label. The caller also has to close the sheet, which the
   * button does not do.
   */
  onUnitsChange: (units: number) => void;
};

type UnitsPickerModalProps = UnitsWheelProps & { isShowing: boolean; closeModal: () => void };

const testIds = fieldTestIds.unitsPickerModal;

/**
 * Its state lives inside the sheet and so begins when the sheet's content mounts, not with the
 * screen around it.
 */
const UnitsWheel = ({ title, options, units, formatUnits, onUnitsChange }: UnitsWheelProps) => {
  const styles = useStyles();
  const { done } = useStrings().common;
  // The wheel must not jump under the finger while prices draw the ticket anew.
  const [items] = useState(() => options.map((id) => ({ id, label: formatUnits(id) })));
  // `items` and this index come from the same first render, so they match: with options 1, 5 and
  // 10 and a closest value of 5, the wheel starts at index 1. `closestVal` must return an entry of
  // `options`, because `indexOf` gives -1 for any other number and the button reads
  // `items[selected]` without a check.
  const [selected, setSelected] = useState(() => options.indexOf(closestVal(options, units)));
  return (
    <View>
      <View style={styles.header}>
        <TextTouchable
          testID={testIds.done}
          text={done}
          onPress={() => onUnitsChange(items[selected]!.id)}
          textStyles={styles.done}
        />
      </View>
      <View style={styles.body}>
        <TextView testID={testIds.title} preset="Label/LG">
          {title}
        </TextView>
        <View style={styles.wheel}>
          <WheelBandView />
          <WheelColumnView
            testID={testIds.picker}
            accessibilityLabel={title}
            items={items}
            selectedIndex={selected}
            onChange={setSelected}
          />
        </View>
      </View>
    </View>
  );
};

/** Offers sizes on a wheel, which takes all drags. One counts only once it is confirmed. */
export const UnitsPickerModal = ({ isShowing, closeModal, ...wheel }: UnitsPickerModalProps) => (
  <EitherSheet
    testID={testIds.root}
    accessibilityLabel={wheel.title}
    visible={isShowing}
    onClose={closeModal}
    enableContentPanningGesture={false}
    bottomInset={0}
  >
    <UnitsWheel {...wheel} />
  </EitherSheet>
);

/**
 * In `done` the colour follows the spread typeface, so it wins over a colour that the typeface
 * might bring.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, stroke, typeface } }) => ({
  header: {
    alignItems: 'flex-end',
    paddingBottom: spacing[16],
    borderBottomWidth: stroke.xs,
    borderColor: colors.stroke.primary,
  },
  done: { ...typeface.label.md, color: colors.text.brand.default },
  body: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[16],
    paddingTop: spacing[16],
  },
  wheel: { width: '50%' },
}));
