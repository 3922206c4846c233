/*
 * Draws the flag switches and routes changes to the developer's override repository. A press
 * writes there, and the displayed values are read back from featureFlagsState and
 * featureFlagsStore, so a switch shows what the app now gets and not merely what was pressed.
 * Opening the section is the same act as putting the overrides in force, and closing it ends them.
 */
import { observer } from 'mobx-react-lite';
import { DevMenuFeatureFlagRepository } from '#/network/feature-flags/DevMenuFeatureFlagRepository';
import type { FeatureFlagKey } from '#/network/feature-flags/defaultFeatureFlagValues';
import type { FeatureFlagValue } from '#/network/feature-flags/FeatureFlagValue';
import { featureFlagsState } from '#/network/feature-flags/featureFlagsState';
import { useStores } from '#/root/useStores';
import { DebugDivider } from '../../components/DebugDivider';
import { DebugScaWebViewFeatureFlag } from '../../components/DebugScaWebViewFeatureFlag';
import { DebugSection } from '../../components/DebugSection';
import { DebugToggle } from '../../components/DebugToggle';
import { flagOverrides } from '../../stores/flagOverrides';
import { mockActions, mockState } from '../../stores/mockState';
import { DrawerSection } from './DrawerSection';

/**
 * This flag holds a string, so the list of boolean flags below leaves it out and it gets a control
 * of its own.
 */
const SCA_WEBVIEW_VARIANT = 'SCA_WEBVIEW_VARIANT_2026_01';

const { shared: overrides } = DevMenuFeatureFlagRepository;

const FeatureFlags = observer(() => {
  const { featureFlagsStore } = useStores();
  // The flag is looked up at the time of the press, so the flip starts from its latest value and
  // not from the one last drawn.
  const invert = (name: string) => {
    // The service may send flags that this build does not know.
    const flag: FeatureFlagValue | undefined = featureFlagsStore.get(name as FeatureFlagKey);
    // Unknown and non-boolean flags are left alone; negating a string payload would turn it into a
    // boolean.
    if (flag?.type !== 'boolean') return;
    // Payload and enabled are set together so that they agree: a payload of true becomes false in
    // both fields. The other fields are carried over.
    overrides.updateFlag(name, { ...flag, payload: !flag.payload, enabled: !flag.payload });
  };
  // flatMap filters and narrows the type in one step, since a non-boolean flag yields an empty
  // list. Flags B (true), S (a string) and A (false) become A (false), B (true). Sorting by name
  // keeps the switches in place however the flags arrive.
  const flags = Object.entries(featureFlagsState.flags)
    .flatMap(([name, flag]) => (flag.type === 'boolean' ? [{ name, isOn: flag.payload }] : []))
    .toSorted((one, other) => one.name.localeCompare(other.name));
  return (
    <>
      <DebugToggle
        testId="toggle-feature-flags-disable"
        title="Dev Mode -- Dev Local only"
        value={mockState.isFeatureFlagDevMode}
        onChange={mockActions.toggleFeatureFlagDisable}
      />
      <DebugDivider />
      {flags.map(({ name, isOn }) => (
        <DebugToggle
          key={name}
          testId={`toggle-${name}`}
          title={name}
          value={isOn}
          onChange={() => invert(name)}
        />
      ))}
      <DebugSection title="SCA WebView Settings">
        <DebugScaWebViewFeatureFlag
          value={featureFlagsStore.get(SCA_WEBVIEW_VARIANT).payload}
          onChange={(payload) => overrides.updateFlag(SCA_WEBVIEW_VARIANT, { type: 'string', payload })}
        />
      </DebugSection>
    </>
  );
});

/** While it is open, the flags are those that a developer sets, beginning with the service's. */
export const FeatureFlagsSection = observer(() => {
  // The whole stores object is needed because setInForce takes it along with the new state.
  const stores = useStores();
  return (
    <DrawerSection
      testId="toggle-feature-flags-accordion"
      title="Feature Flags Override"
      isOpen={flagOverrides.areInForce}
      onToggle={(isOpen) => flagOverrides.setInForce(isOpen, stores)}
    >
      <FeatureFlags />
    </DrawerSection>
  );
});
