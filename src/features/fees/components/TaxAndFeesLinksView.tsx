/*
 * Lays out the links given to it as a row of buttons of equal width.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import type { TaxAndFeesLink } from '../hooks/useTaxAndFees';

type TaxAndFeesLinksViewProps = {
  /**
   * Names must be unique, since each serves as the React key and as the end of the test id.
   */
  links: TaxAndFeesLink[];
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Each button adds its name: ".fees", ".tax". */
  testID: string;
};

export const TaxAndFeesLinksView = ({ links, disabled, style, testID }: TaxAndFeesLinksViewProps) => (
  <View style={[styles.row, style]}>
    {links.map(({ name, text, open }) => (
      <BaseButton
        key={name}
        testID={`${testID}.${name}`}
        buttonType="Secondary"
        text={text}
        disabled={disabled}
        onPress={open}
        buttonStyles={styles.button}
      />
    ))}
  </View>
);

/**
 * Two links share the row equally, less the gap of 8.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  button: { flex: 1 },
});
