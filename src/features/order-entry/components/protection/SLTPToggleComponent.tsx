/*
 * Draws one protection: its name, its switch and, while it is on, the unit tabs with the field of
 * the selected unit. The view model holds the state and takes the presses; what is kept here is
 * whether the explanation is open. Switching on makes the section taller, the layout event that
 * follows reaches `useSectionInSight`, and that scrolls the new end into view. The remaining
 * callbacks go through to the field.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { View } from 'react-native';
import {
  SLTPSection,
  SLTPUnit,
  type SLTPViewModel,
} from '#/features/trading/view-models/protection/SLTPViewModel';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { ToggleSwitch } from '#/legacy-ui/components/sections/ToggleSwitch';
import { useStrings } from '#/localisation/useStrings';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { type FieldCallbacks, ProtectionFieldComponent } from './ProtectionFieldComponent';
import { ProtectionLabelView } from './ProtectionLabelView';
import { sltpToggleTestIds } from './protectionTestIds';
import { SLTPModal } from './SLTPModal';
import { type ScrollingArea, useSectionInSight } from './useSectionInSight';

type PartProps = FieldCallbacks & { vm: SLTPViewModel; section: SLTPSection };

type SLTPToggleComponentProps = PartProps & ScrollingArea;

/**
 * Both the texts and the test ids have their entries under these two names.
 */
const getName = (section: SLTPSection) => (section === SLTPSection.StopLoss ? 'stopLoss' : 'takeProfit');

/**
 * Observes by itself, so that what changes in the unit models redraws the field and not the header
 * and the tabs.
 */
const SelectedFieldComponent = observer(({ vm, section, ...callbacks }: PartProps) => {
  const texts = useStrings().sltpToggleComponent;
  const { priceTab, pipsTab, amountTab } = sltpToggleTestIds[getName(section)];
  const { amountViewModel, pipsViewModel, priceViewModel, selectedTab } = vm;
  // The keys must match the values of `selectedTab`. All three entries are built on each render,
  // so the label of the amount is read whichever tab is open.
  const { field, label, testIds } = {
    Price: { field: priceViewModel, label: texts.Price, testIds: priceTab },
    Pips: { field: pipsViewModel, label: texts.Pips, testIds: pipsTab },
    Amount: { field: amountViewModel, label: amountViewModel.label, testIds: amountTab },
  }[selectedTab];
  // The values are functions, called where each figure is drawn: a moving price then redraws that
  // figure and not the field someone is typing in. All three come from the selected model, which
  // gives its own value in the other units.
  const figures = [
    { unit: SLTPUnit.Price, testID: testIds.price, getValue: () => field.displayPrice },
    { unit: SLTPUnit.Pips, testID: testIds.pips, getValue: () => field.displayPips },
    { unit: SLTPUnit.Amount, testID: testIds.amount, getValue: () => field.displayAmount },
  ];
  // The key mounts a new field for each unit, so that nothing the old input kept, such as its
  // focus, carries over. The selected unit is left out of the figures: on the amount tab, price
  // and pips remain. The spoken label joins both names, as in "Stop loss: Amount (€)".
  return (
    <ProtectionFieldComponent
      key={selectedTab}
      {...callbacks}
      vm={field}
      label={label}
      accessibilityLabel={`${texts[getName(section)].label}: ${label}`}
      testIds={testIds}
      figures={figures
        .filter(({ unit }) => unit !== selectedTab)
        .map(({ unit, ...figure }) => ({ ...figure, label: texts[unit] }))}
    />
  );
});

/** Switches the stop loss or the take profit of a trade, and sets it as a price, in pips or in money. */
export const SLTPToggleComponent = observer(
  ({ section, vm, scrollRef, containerHeight, extraOffset, ...callbacks }: SLTPToggleComponentProps) => {
    const styles = useStyles();
    const texts = useStrings().sltpToggleComponent;
    const [isExplained, setIsExplained] = useState(false);
    // Passes a function, not the value, so that the hook reads the state at the moment of the
    // layout event and not that of an earlier render.
    const { sectionRef, onLayout } = useSectionInSight(() => vm.enabled, {
      scrollRef,
      containerHeight,
      extraOffset,
    });
    const { label } = texts[getName(section)];
    const testIds = sltpToggleTestIds[getName(section)];
    // The ref and `onLayout` sit on the same outer view, as the hook adds the height from the
    // event to the top it measures through the ref. The modal stays outside the `enabled` block,
    // so the name can be explained while the protection is off.
    return (
      <View ref={sectionRef} testID={testIds.container} onLayout={onLayout} style={styles.section}>
        <View style={styles.header}>
          <ProtectionLabelView
            testID={`${testIds.container}-info`}
            wordTestID={testIds.label}
            label={label}
            onPress={() => setIsExplained(true)}
          />
          <ToggleSwitch
            testID={testIds.toggle}
            accessibilityLabel={label}
            isOn={vm.enabled}
            onToggle={vm.onToggle}
            onColor={styles.onColor}
          />
        </View>
        {vm.enabled && (
          <>
            <View style={styles.tabs}>
              {vm.tabs.map((tab) => (
                <BaseButton
                  key={tab}
                  buttonType="Selected"
                  buttonSize="Small"
                  text={texts[tab]}
                  isSelected={tab === vm.selectedTab}
                  onPress={() => vm.onSelectTab(tab)}
                />
              ))}
            </View>
            <SelectedFieldComponent vm={vm} section={section} {...callbacks} />
          </>
        )}
        <SLTPModal section={section} isModalVisible={isExplained} onDismiss={() => setIsExplained(false)} />
      </View>
    );
  },
);

/**
 * `onColor` is a bare colour for the switch, kept here to follow the theme.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  onColor: colors.surface.brand.default,
  section: { gap: spacing[16] },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing[16],
  },
  tabs: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing[8] },
}));
