/*
 * Explains the ratio in a bottom sheet: a description, the formula with a note, and four examples
 * that stay folded until the button below is pressed. The account type picks the set of examples,
 * and the caller owns the visibility. Whether the examples are unfolded is known here alone.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { useStrings } from '#/localisation/useStrings';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { riskRewardTestIds } from './protectionTestIds';

/**
 * The banner takes these props as part of its own and hands them on, so a field added here becomes
 * a prop of the banner too.
 */
export type RiskRewardModalProps = {
  visible: boolean;
  onDismiss: () => void;
  /** The examples then speak of stakes per point. */
  isSpreadBetAccount: boolean;
};

/**
 * Made once, outside the component: an icon type created during a render would be a new one each
 * time, and React would mount it afresh.
 */
const ArrowDownIcon = createLegacyIcon('ArrowDown');
const ArrowUpIcon = createLegacyIcon('ArrowUp');

/** Says what the ratio means. */
export const RiskRewardModal = ({ visible, onDismiss, isSpreadBetAccount }: RiskRewardModalProps) => {
  const styles = useStyles();
  const { modal: texts } = useStrings().sltpToggleComponent.riskReward;
  // Dismissing the sheet doesn't reset this, as the component stays mounted with `visible` false:
  // examples left open are open the next time. Switching a protection off unmounts it with the
  // banner, and they start folded again.
  const [hasExamples, setHasExamples] = useState(false);
  // Both sets have the same shape, a label and a body. The label serves as the React key below, so
  // the labels within a set must differ.
  const examples = isSpreadBetAccount
    ? [
        texts.spreadBetParagraph1,
        texts.spreadBetParagraph2,
        texts.spreadBetParagraph3,
        texts.spreadBetParagraph4,
      ]
    : [texts.paragraph1, texts.paragraph2, texts.paragraph3, texts.paragraph4];
  return (
    <BottomSheetView
      testID={riskRewardTestIds.modal.root}
      visible={visible}
      onClose={onDismiss}
      headerTitle={texts.title}
      headerTitleProps={{ numberOfLines: 2 }}
      bottomInset={0}
    >
      <View testID={riskRewardTestIds.modal.container} style={styles.content}>
        <TextView preset="Body/SM">{texts.description}</TextView>
        <View style={styles.formula}>
          <TextView preset="Label/SM" align="center">
            {texts.formula.expression}
          </TextView>
        </View>
        <TextView preset="Body/XS" color="secondary">
          {texts.formula.note}
        </TextView>
        {hasExamples &&
          examples.map(({ label, body }) => (
            <View key={label} style={styles.example}>
              <TextView preset="Label/SM">{label}</TextView>
              <TextView preset="Body/SM" color="secondary">
                {body}
              </TextView>
            </View>
          ))}
      </View>
      <View style={styles.button}>
        <BaseButton
          buttonType="Link"
          LeftIcon={hasExamples ? ArrowUpIcon : ArrowDownIcon}
          text={hasExamples ? texts.button.hide : texts.button.show}
          onPress={() => setHasExamples(!hasExamples)}
        />
      </View>
    </BottomSheetView>
  );
};

const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  content: { gap: spacing[16] },
  formula: { padding: spacing[16], borderRadius: radius.sm, backgroundColor: colors.surface.tonal.default },
  example: { gap: spacing[4] },
  button: { alignSelf: 'center', marginTop: spacing[16] },
}));
