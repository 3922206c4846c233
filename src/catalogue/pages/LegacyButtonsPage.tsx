/*
 * Lays out the older buttons, check boxes, badges, links, spinners and icons with sample data. Two
 * tables pair button types with texts, and States turns each pair into a row of four looks, while
 * Choice and CheckBoxes keep local state so that they react to presses. The page itself reads the
 * theme for the colours it passes on; its press handler does nothing.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { BaseBadge } from '#/legacy-ui/components/buttons/BaseBadge';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import type { LegacyButtonType } from '#/legacy-ui/components/buttons/baseButtonStyles';
import { CheckBox } from '#/legacy-ui/components/buttons/CheckBox';
import { PrimaryBrandButton } from '#/legacy-ui/components/buttons/PrimaryBrandButton';
import { Spinner } from '#/legacy-ui/components/buttons/Spinner';
import { SvgButton } from '#/legacy-ui/components/buttons/SvgButton';
import { TextTouchable } from '#/legacy-ui/components/buttons/TextTouchable';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import * as icons from '#/legacy-ui/components/icons/legacyIcons';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { isRTL } from '#/platform/language/layoutDirection';
import { Row, Sample, Section } from '../Sections';

/**
 * Partial lets types be left out, so a type added to LegacyButtonType raises no compile error here
 * and has to be added by hand. "Selected" and "Notification" have sections of their own further
 * down. The order of the keys is the order on the page.
 */
const TYPES: Partial<Record<LegacyButtonType, string>> = {
  Primary: 'Deposit',
  Secondary: 'Cancel',
  Destructive: 'Close',
  Success: 'Buy',
  Outline: 'Details',
  Link: 'See all',
};

/**
 * Kept apart from TYPES because these are drawn on a common.blue ground.
 */
const ON_BLUE: Partial<Record<LegacyButtonType, string>> = {
  PrimaryOnBlue: 'Go live',
  SecondaryOnBlue: 'Later',
  LinkOnBlue: 'Terms',
};

/**
 * `as const` keeps the three literals, so that `size` fits buttonSize instead of widening to
 * string.
 */
const SIZES = ['Large', 'Medium', 'Small'] as const;

/**
 * Icons are created once, at module level. Created during a render, they would be new component
 * types each time, and React would unmount and remount them.
 */
const Wallet = createLegacyIcon('Funding');
/**
 * The direction is read once, when the module loads, so a later change of isRTL would not swap the
 * arrow. Under a right-to-left layout, "next" points left.
 */
const Next = createLegacyIcon(isRTL ? 'ArrowLeft' : 'ArrowRight');
const Bell = createLegacyIcon('BellAdd');

const press = () => {};

/**
 * Draws one type at rest, pressed, disabled and loading, in that order. The pressed look is forced
 * through isPressed, so it can be seen without holding a finger on the button. Only the first
 * button is given a handler.
 */
const States = ({ type, text }: { type: LegacyButtonType; text: string }) => (
  <Row>
    <BaseButton buttonType={type} text={text} onPress={press} />
    <BaseButton buttonType={type} text={text} isPressed />
    <BaseButton buttonType={type} text={text} disabled />
    <BaseButton buttonType={type} text={text} loading />
  </Row>
);

/**
 * One string holds the choice, so exactly one of the three buttons is selected at a time. Pressing
 * "Units" sets chosen to 'Units', which deselects "Lots" in the same render; pressing the chosen
 * button again changes nothing. The texts serve as keys and as values, so they have to differ from
 * each other.
 */
const Choice = () => {
  const [chosen, setChosen] = useState('Lots');
  return (
    <View style={{ flexDirection: 'row' }}>
      {['Lots', 'Units', 'Amount'].map((text) => (
        <BaseButton
          key={text}
          buttonType="Selected"
          text={text}
          isSelected={text === chosen}
          onPress={() => setChosen(text)}
          buttonStyles={{ flex: 1 }}
        />
      ))}
    </View>
  );
};

/**
 * Two flags drive three live boxes. The second and third share isSecond, so a press on either one
 * flips both, which puts the normal and the isBlank look of the same value next to each other. The
 * fourth is fixed as unselected and disabled, and has no handler.
 */
const CheckBoxes = () => {
  const [isFirst, setFirst] = useState(true);
  const [isSecond, setSecond] = useState(false);
  return (
    <Row>
      <CheckBox accessibilityLabel="Gold" selected={isFirst} onPress={() => setFirst(!isFirst)} />
      <CheckBox accessibilityLabel="Silver" selected={isSecond} onPress={() => setSecond(!isSecond)} />
      <CheckBox
        accessibilityLabel="Silver"
        selected={isSecond}
        isBlank
        onPress={() => setSecond(!isSecond)}
      />
      <CheckBox accessibilityLabel="Copper" selected={false} isBlank isDisabled />
    </Row>
  );
};

/**
 * Object.entries types its keys as string, hence the casts back to LegacyButtonType. The badge
 * counts sit on either side of a change in digits: 7 and 42, 999 and 1000, with 0 only in the
 * first row. The "Icons" section renders each export of legacyIcons as a component, so anything
 * exported there that is not one would break this page.
 */
export const LegacyButtonsPage = () => {
  const { theme } = useTheme();
  const { colors, typeface } = theme;
  const { product, common } = colors;
  // Shared by the first four icon buttons. The fifth does without it, and so shows SvgButton with
  // neither colours nor a handler passed in.
  const svg = { fill: product.background.base, fillSecondary: product.text.strong, onPress: press };
  return (
    <>
      <Section title="Types: at rest, pressed, disabled, loading">
        {Object.entries(TYPES).map(([type, text]) => (
          <Sample key={type} name={type}>
            <States type={type as LegacyButtonType} text={text} />
          </Sample>
        ))}
      </Section>
      <Section title="On blue">
        <View style={{ padding: 16, gap: 12, borderRadius: 8, backgroundColor: common.blue }}>
          {Object.entries(ON_BLUE).map(([type, text]) => (
            <States key={type} type={type as LegacyButtonType} text={text} />
          ))}
        </View>
      </Section>
      <Section title="On a notification">
        <View style={{ padding: 16, borderRadius: 8, backgroundColor: product.feedBack.bg.notification }}>
          <States type="Notification" text="Undo" />
        </View>
      </Section>
      <Section title="A choice">
        <Choice />
      </Section>
      <Section title="The one thing to do: at rest, disabled, loading">
        <PrimaryBrandButton title="Create price alert" onPress={press} />
        <PrimaryBrandButton title="Create price alert" disabled />
        <PrimaryBrandButton title="Create price alert" isLoading />
      </Section>
      <Section title="Sizes, icons, badges">
        {SIZES.map((size) => (
          <Sample key={size} name={size}>
            <Row>
              <BaseButton buttonSize={size} text="Deposit" LeftIcon={Wallet} />
              <BaseButton buttonSize={size} buttonType="Secondary" text="Orders" badge={12} />
              <BaseButton buttonSize={size} buttonType="Outline" RightIcon={Next} accessibilityLabel="Next" />
            </Row>
          </Sample>
        ))}
      </Section>
      <Section title="Sharing a row, long texts, own colours">
        <View style={{ flexDirection: 'row', gap: 12 }}>
          <BaseButton buttonStyles={{ flex: 1 }} buttonType="Secondary" text="Abbrechen" />
          <BaseButton
            buttonStyles={{ flex: 1 }}
            text="Benachrichtigungseinstellungen aktualisieren"
            RightIcon={Next}
          />
        </View>
        <BaseButton buttonSize="Large" text="Benachrichtigungseinstellungen auf diesem Gerät aktualisieren" />
        <BaseButton buttonStyles={{ backgroundColor: product.brand.warning }} text="Add funds" isPressed />
      </Section>
      <Section title="Icon buttons: plain, marked, loading, disabled">
        <Row>
          <SvgButton {...svg} Icon={Bell} accessibilityLabel="Alerts" />
          <SvgButton {...svg} Icon={Bell} badgeActive accessibilityLabel="Alerts" />
          <SvgButton {...svg} Icon={Bell} loading accessibilityLabel="Alerts" />
          <SvgButton {...svg} Icon={Bell} disabled accessibilityLabel="Alerts" />
          <SvgButton Icon={Bell} accessibilityLabel="Alerts" />
        </Row>
      </Section>
      <Section title="Check boxes: ticked, plus, blank, disabled">
        <CheckBoxes />
      </Section>
      <Section title="Badges">
        <Row>
          {[0, 7, 42, 999, 1000].map((count) => (
            <BaseBadge key={count} count={count} />
          ))}
        </Row>
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 28, paddingTop: 12 }}>
          {[7, 42, 999, 1000].map((count) => (
            <View key={count} style={{ padding: 8, backgroundColor: product.surface.tonal.default }}>
              <TextTouchable text="Orders" textStyles={[typeface.label.s, { color: product.text.strong }]} />
              <BaseBadge count={count} isTopRightTab />
            </View>
          ))}
        </View>
      </Section>
      <Section title="Links and spinners">
        <Row>
          <TextTouchable
            text="View all instruments"
            onPress={press}
            textStyles={[typeface.label.m, { color: product.text.brand.default }]}
          />
          <Spinner />
          <View style={{ padding: 8, borderRadius: 8, backgroundColor: common.blue }}>
            <Spinner onlyLight />
          </View>
        </Row>
      </Section>
      <Section title="Icons">
        <Row>
          {Object.entries(icons).map(([name, Icon]) => (
            <Icon key={name} />
          ))}
        </Row>
        <Row>
          <icons.HelpIconSVG fill={common.white} fillSecondary={common.darkGrey} />
          <icons.ErrorIconSVG fillSecondary={product.icon.error} />
          <icons.TooltipRoundedSVG width={16} fillSecondary={product.icon.primary} />
        </Row>
      </Section>
    </>
  );
};
