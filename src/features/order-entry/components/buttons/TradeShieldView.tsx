import { useIsFocused } from '@react-navigation/native';
import { TouchShieldView } from '#/ui-kit/components/sheets/TouchShieldView';

/**
 * Lies over the buttons that trade until they have been in sight for a moment. The second half of a double tap, on a
 * price that led here or on the Save of a screen that lay above, must not trade, nor must whoever taps on impatiently.
 */
export const TradeShieldView = () => {
  const isFocused = useIsFocused();
  return <TouchShieldView key={String(isFocused)} isHeld={!isFocused} />;
};
