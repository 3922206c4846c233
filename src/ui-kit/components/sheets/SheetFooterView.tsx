/*
 * Draws the bottom of a sheet as one column: information first, then the primary and the secondary
 * button, each only when its prop is set. The sheet's test ID is the stem of theirs.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { spacing } from '#/ui-kit/tokens/layout';
import { BannerView } from '../banners/BannerView';
import { ButtonView } from '../buttons/ButtonView';
import { InfoBoxView } from '../rows/InfoBoxView';
import type { BottomSheetViewProps, SheetInformation } from './BottomSheetView';

type SheetFooterViewProps = Pick<
  BottomSheetViewProps,
  'testID' | 'info' | 'primaryButton' | 'secondaryButton' | 'onFooterLayout'
> & { pinnedStyle: StyleProp<ViewStyle> };

/**
 * A banner takes labelTextStyle but no onPress, selected or disabled; the box is the other way
 * round. A sheet 'filter' gives 'filter.infoBanner' or 'filter.info'.
 */
const InformationView = ({ info, testID }: { info: SheetInformation; testID?: string }) => {
  const { isBanner, label, labelTextStyle, onPress, selected, disabled } = info;
  return isBanner ? (
    <BannerView
      hasBorder
      type="info"
      icon="Information"
      label={label}
      labelTextStyle={labelTextStyle}
      testID={testID && `${testID}.infoBanner`}
    />
  ) : (
    <InfoBoxView
      leftIcon="Information"
      mode="default"
      size="lg"
      label={label}
      onPress={onPress}
      selected={selected}
      disabled={disabled}
      testID={testID && `${testID}.info`}
    />
  );
};

export const SheetFooterView = ({
  testID,
  info,
  primaryButton,
  secondaryButton,
  onFooterLayout,
  pinnedStyle,
}: SheetFooterViewProps) => {
  // With nothing to show there is no View, so pinnedStyle takes no space and onFooterLayout is not
  // called.
  if (!info && !primaryButton && !secondaryButton) return null;
  // The order of props matters: testID follows the spread and replaces a button's own, while
  // 'outline' precedes it and can be replaced.
  return (
    <View onLayout={onFooterLayout} style={[{ gap: spacing[8] }, pinnedStyle]}>
      {info && <InformationView info={info} testID={testID} />}
      {primaryButton && <ButtonView {...primaryButton} testID={testID && `${testID}.primaryButton`} />}
      {secondaryButton && (
        <ButtonView variant="outline" {...secondaryButton} testID={testID && `${testID}.secondaryButton`} />
      )}
    </View>
  );
};
