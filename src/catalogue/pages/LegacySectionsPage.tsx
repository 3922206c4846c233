/*
 * Shows the legacy building blocks of a form or a settings screen: accordions, switches, tabs,
 * cards, progress bars and titled blocks. The accordions and tabs are controlled components, so
 * small wrappers hold their state with useState and pass the setter back in; each instance keeps
 * its own state. The remaining samples get fixed values from the page and do not change when used.
 * Colours for warnings and errors come from the legacy theme, while the texts use the newer text
 * component. The legacy Section is imported as TitledBlock because the catalogue has a Section
 * too.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { SvgButton } from '#/legacy-ui/components/buttons/SvgButton';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { ErrorIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { BaseAccordion } from '#/legacy-ui/components/sections/BaseAccordion';
import { BaseCard } from '#/legacy-ui/components/sections/BaseCard';
import { BaseProgressBar } from '#/legacy-ui/components/sections/BaseProgressBar';
import { BaseSwitch } from '#/legacy-ui/components/sections/BaseSwitch';
import { Section as TitledBlock } from '#/legacy-ui/components/sections/Section';
import { SwitchAccordion } from '#/legacy-ui/components/sections/SwitchAccordion';
import { ToggleSwitch } from '#/legacy-ui/components/sections/ToggleSwitch';
import { AnimatedTabs } from '#/legacy-ui/components/tabs/AnimatedTabs';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { TextView } from '#/ui-kit/components/text/TextView';
import { Sample, Section } from '../Sections';

/**
 * Created once outside the components, so the type stays the same between renders and the icon is
 * updated, not remounted, when its rotation changes.
 */
const ArrowDown = createLegacyIcon('ChevronDown');

const press = () => {};

/**
 * One row of an accordion body or a titled block. The amount is a finished string with its
 * currency sign, so nothing is calculated or formatted here.
 */
const Fee = ({ name, amount }: { name: string; amount: string }) => (
  <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
    <TextView preset="Body/SM" color="secondary">
      {name}
    </TextView>
    <TextView preset="Body/SM">{amount}</TextView>
  </View>
);

/**
 * The accordion does not open itself: its header holds the button that flips isOpen, and the same
 * flag drives the panel, the arrow and the expanded state told to assistive technology. The arrow
 * points down at 0 degrees when closed and is turned by 180 degrees when open.
 */
const Fees = () => {
  const [isOpen, setIsOpen] = useState(true);
  // Adds or removes the overnight row while the accordion is open, so the height of the body
  // changes without isOpen changing. That exercises an accordion that has to follow its content
  // after it has opened.
  const [hasSwap, setHasSwap] = useState(false);
  return (
    <BaseAccordion
      testID="fees"
      isOpen={isOpen}
      contentContainerStyle={{ gap: 4, paddingVertical: 8 }}
      header={
        <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
          <TextView preset="Label/SM">Fees</TextView>
          <SvgButton
            testID="toggle"
            Icon={ArrowDown}
            iconProps={{ style: { transform: [{ rotate: isOpen ? '180deg' : '0deg' }] } }}
            accessibilityLabel="Fees"
            accessibilityState={{ expanded: isOpen }}
            onPress={() => setIsOpen(!isOpen)}
          />
        </View>
      }
      body={
        <>
          <Fee name="Commission" amount="€ 2.40" />
          <Fee name="Currency conversion" amount="€ 0.35" />
          {hasSwap && <Fee name="Overnight" amount="€ 1.10" />}
          <BaseButton
            testID="more"
            buttonSize="Small"
            buttonType="Secondary"
            text={hasSwap ? 'Without overnight fee' : 'With overnight fee'}
            onPress={() => setHasSwap(!hasSwap)}
          />
        </>
      }
    />
  );
};

/**
 * The switch in the header and the panel share one flag, so they cannot disagree: turning the
 * switch on opens the body. It starts closed, unlike the fees above, and sets its own duration of
 * 200.
 */
const StopLoss = () => {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <BaseAccordion
      isOpen={isOpen}
      duration={200}
      contentContainerStyle={{ paddingTop: 8 }}
      header={<BaseSwitch testId="stopLoss" title="Stop loss" value={isOpen} onValueChange={setIsOpen} />}
      body={<Fee name="At this price you lose" amount="€ 50.00" />}
    />
  );
};

/**
 * Each text serves as id, label and value, so the texts must stay distinct. The index is the
 * position in the full list and remains right after slicing, since slices start at 0.
 */
const UNITS = ['Price', 'Pips', 'Amount'].map((text, index) => ({ id: text, text, value: text, index }));

/**
 * Shows the first count units as tabs. With enabled false the setter is still passed, so it is up
 * to the tabs to refuse the change.
 */
const Units = ({ count = 2, enabled = true }) => {
  // The initially selected tab depends on the count: 2 gives index 0, Price, and 3 gives index 1,
  // Pips. A count of 1 would look up index -1 and get undefined, which the exclamation mark hides
  // from the type checker, so keep the count at 2 or more.
  const [tab, setTab] = useState(UNITS[count - 2]!);
  return (
    <AnimatedTabs tabs={UNITS.slice(0, count)} selectedTab={tab} onTabChange={setTab} enabled={enabled} />
  );
};

/**
 * Wraps the switch accordion with state of its own, so several can stand on the page
 * independently. The state changes only when the accordion reports through onToggleSuccess, not at
 * the moment of the press.
 */
const Protection = ({
  title,
  color,
  startsOn = false,
}: {
  title: string;
  /**
   * Left out for the profit target, which then passes undefined and leaves the switch colour to
   * the accordion.
   */
  color?: string;
  /**
   * Read only when the component mounts, as the initial value of the state; changing it later has
   * no effect.
   */
  startsOn?: boolean;
}) => {
  const [isOn, setIsOn] = useState(startsOn);
  return (
    <SwitchAccordion
      title={title}
      switchColor={color}
      isSwitchedOn={isOn}
      onToggleSuccess={setIsOn}
      onTooltipPress={press}
    >
      <View style={{ paddingTop: 12 }}>
        <Units />
      </View>
    </SwitchAccordion>
  );
};

/**
 * Composes the wrappers above with samples that have fixed props. The toggle switches get a
 * handler without effect, so each keeps the position its label names. The switches in their own
 * section have no handler at all, and a missing value is passed as undefined. Among the progress
 * bars only 100 takes the destructive colour; 0 and 35 take the primary border colour.
 */
export const LegacySectionsPage = () => {
  const { colors } = useTheme().theme;
  const { product } = colors;
  // Icon props for the cards. Only the secondary fill is replaced, so the same error icon can
  // signal a warning or a danger. The margin call card also uses the warning colour for its border
  // styles, which keeps the two in step.
  const warning = { fillSecondary: product.brand.warning };
  const danger = { fillSecondary: product.brand.destructive };
  return (
    <>
      <Section title="Accordions">
        <Fees />
        <StopLoss />
      </Section>
      <Section title="Accordions with a switch">
        <Protection title="Trailing stop" color={product.brand.destructive} startsOn />
        <Protection title="Profit target" />
      </Section>
      <Section title="Toggle switches: on, off, disabled, larger">
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 40 }}>
          <ToggleSwitch accessibilityLabel="On" isOn onToggle={press} />
          <ToggleSwitch accessibilityLabel="Off" isOn={false} onToggle={press} />
          <ToggleSwitch accessibilityLabel="Disabled" isOn disabled onToggle={press} />
          <ToggleSwitch
            accessibilityLabel="Larger"
            isOn
            onToggle={press}
            style={{ width: 48, height: 24 }}
            thumbStyle={{ width: 20, height: 20 }}
          />
        </View>
      </Section>
      <Section title="Tabs: three, and two that refuse a change">
        <Units count={3} />
        <Units enabled={false} />
      </Section>
      <Section title="Switches">
        <BaseSwitch title="One-tap trading" value />
        <BaseSwitch title="Dark mode" />
        <BaseSwitch title="Biometrics" value disabled />
        <BaseSwitch title="Optimised content" disabled />
        <BaseSwitch
          title="Benachrichtigungen über Margin-Aufforderungen und geschlossene Positionen"
          numberOfLines={2}
          value
        />
        <BaseSwitch title="Schriftgröße passt sich an die verfügbare Breite an" adjustsFontSizeToFit />
      </Section>
      <Section title="Cards">
        <BaseCard
          Icon={ErrorIconSVG}
          iconProps={danger}
          title="Not enough margin"
          description="Add € 120.00 to open this position."
          buttonText="Add funds"
          onButtonPress={press}
        />
        <BaseCard
          Icon={ErrorIconSVG}
          iconProps={warning}
          borderStyles={{ backgroundColor: product.brand.warning }}
          title="Margin call"
          description="Your margin level is below 100 %."
        />
        <BaseCard title="Your positions are about to be closed" buttonText="Add funds" />
        <BaseCard
          Icon={ErrorIconSVG}
          iconProps={danger}
          title="Sicherheitsleistung unzureichend"
          description="Zahlen Sie 120,00 € ein, um diese Position zu eröffnen."
          buttonText="Guthaben aufladen"
          onButtonPress={press}
        />
      </Section>
      <Section title="Progress: 0, 35, 100 %">
        {[0, 35, 100].map((progress) => (
          <BaseProgressBar
            key={progress}
            accessibilityLabel="Margin in use"
            progress={progress}
            height={8}
            color={progress === 100 ? product.brand.destructive : product.border.primary}
            unfilledColor={product.button.secondary.default}
          />
        ))}
      </Section>
      <Section title="Titled blocks">
        <Sample name="With an explanation and an element at the end">
          <TitledBlock
            title="Quantity"
            onTooltipPress={press}
            sibling={
              <TextView preset="Body/SM" color="secondary">
                Lots
              </TextView>
            }
          >
            <Fee name="Minimum" amount="0.01" />
          </TitledBlock>
        </Sample>
        <Sample name="Long">
          <TitledBlock
            title="Gewinnmitnahme und Verlustbegrenzung für diese Position"
            onTooltipPress={press}
            sibling={<BaseSwitch accessibilityLabel="Take profit" value />}
          />
        </Sample>
        <Sample name="Plain">
          <TitledBlock title="Order details">
            <Fee name="Value" amount="€ 1,084.12" />
          </TitledBlock>
        </Sample>
      </Section>
    </>
  );
};
