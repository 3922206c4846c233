/*
 * Shows a message with a large button below it, both filled in by the caller.
 */
import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { profileDrawerMenuTestIds as ids } from '../profileDrawerMenuTestIds';

/**
 * AuthMenu uses this for adding a trading account and for upgrading to a live one. Both carry the
 * same test id, but their conditions exclude each other, so one at most is on screen.
 */
type NextStepViewProps = { message: string; buttonText: string; onPress: () => void };

const block = { gap: spacing[12], paddingTop: spacing[4], paddingBottom: spacing[16] };

/** Tells somebody without a live account how to get one. */
export const NextStepView = ({ message, buttonText, onPress }: NextStepViewProps) => (
  <View style={block}>
    <TextView preset="Body/SM" color="secondary">
      {message}
    </TextView>
    <BaseButton testID={ids.buttons.upgradeToLive} buttonSize="Large" text={buttonText} onPress={onPress} />
  </View>
);
