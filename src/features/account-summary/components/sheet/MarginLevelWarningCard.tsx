/*
 * Warns that the margin level has come near a margin call or a stop-out, with a button for adding
 * funds if the caller wants one. The caller picks the kind of warning and supplies the levels; the
 * text, its percentage and the colour follow from that choice. The hook provides the strings and
 * the deposit action.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { WarningIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { BaseCard } from '#/legacy-ui/components/sections/BaseCard';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import type { ProtoOrvoMarginLevels } from '#/protocol/generated/accounts';
import { useMarginLevelWarningCard } from '../../hooks/useMarginLevelWarningCard';
import { getMarginCallPercentage, getStopOutPercentage } from '../../logic/marginThresholds';

type MarginLevelWarningCardProps = {
  /** Otherwise it warns of a stop-out. */
  isMarginCallWarning: boolean;
  /**
   * Source of the percentage in the message: the margin call's or the stop-out's, depending on the
   * kind of warning.
   */
  marginLevels: ProtoOrvoMarginLevels;
  /**
   * Without it the card gets no button text.
   */
  addFunds?: boolean;
  onModalClose?: () => void;
  testId?: string;
  containerStyle?: StyleProp<ViewStyle>;
};

export const MarginLevelWarningCard = ({
  isMarginCallWarning,
  marginLevels,
  addFunds = false,
  onModalClose,
  testId = '',
  containerStyle,
}: MarginLevelWarningCardProps) => {
  const { brand } = useTheme().theme.colors.product;
  const { baseCardStrings, strings, onAddFunds } = useMarginLevelWarningCard();
  const texts = strings.marginLevel.baseCard;
  // One colour serves both the icon's stroke and the border, so the two cannot differ.
  const color = isMarginCallWarning ? brand.warning : brand.destructive;
  return (
    <BaseCard
      testID={testId}
      title={isMarginCallWarning ? texts.marginCallWarning : texts.stopOutWarning}
      description={
        isMarginCallWarning
          ? texts.marginCallWarningMessage(getMarginCallPercentage(marginLevels))
          : texts.stopOutWarningMessage(getStopOutPercentage(marginLevels))
      }
      Icon={WarningIconSVG}
      iconProps={{ stroke: color, style: { marginEnd: 8 } }}
      borderStyles={{ backgroundColor: color }}
      buttonText={addFunds ? baseCardStrings.button : undefined}
      onButtonPress={() => {
        // The sheet that holds the card, if there is one, is told to close before the deposit
        // begins.
        onModalClose?.();
        onAddFunds();
      }}
      containerStyle={containerStyle}
    />
  );
};
