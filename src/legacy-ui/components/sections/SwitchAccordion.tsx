import type { PropsWithChildren } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { BaseAccordion } from './BaseAccordion';
import { Section } from './Section';
import { ToggleSwitch } from './ToggleSwitch';

type SwitchAccordionProps = PropsWithChildren<{
  title: string;
  isSwitchedOn: boolean;
  switchColor?: string;
  /** Gets the state that the user asks for. The owner changes `isSwitchedOn` in it. */
  onToggleSuccess: (isSwitchedOn: boolean) => void;
  /** Offered while the switch is on. */
  onTooltipPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}>;

const fullWidth = { width: '100%' } as const;

/** A titled block that is open while the switch beside its title is on. */
export const SwitchAccordion = ({
  title,
  isSwitchedOn,
  switchColor,
  onToggleSuccess,
  onTooltipPress,
  containerStyle,
  testID = '',
  children,
}: SwitchAccordionProps) => (
  <BaseAccordion
    testID={testID}
    isOpen={isSwitchedOn}
    duration={200}
    containerStyle={containerStyle}
    body={children}
    header={
      <Section
        testID={testID && `${testID}.section`}
        title={title}
        onTooltipPress={isSwitchedOn ? onTooltipPress : undefined}
        containerStyle={fullWidth}
        sibling={
          <ToggleSwitch
            testID={testID}
            accessibilityLabel={title}
            isOn={isSwitchedOn}
            onColor={switchColor}
            onToggle={() => onToggleSuccess(!isSwitchedOn)}
          />
        }
      />
    }
  />
);
