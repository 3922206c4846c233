/*
 * Shows the biometrics switch together with the sheet its view model can open, and draws nothing
 * while the view model says the switch is not visible.
 */
import { observer } from 'mobx-react-lite';
import type { StyleProp, ViewStyle } from 'react-native';
import { BaseSwitch } from '#/legacy-ui/components/sections/BaseSwitch';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { testIds } from '#/test-ids/testIds';
import { BiometricsModal } from '../../../../components/BiometricsModal';
import { BiometricsToggleComponentViewModel } from '../../../../view-models/BiometricsToggleComponentViewModel';

const ids = testIds.tradingSettingsScreen.options;

export const BiometricsToggleComponent = observer(({ style }: { style: StyleProp<ViewStyle> }) => {
  const stores = useStores();
  const { options } = stores.localeStore.strings.tradingSettingsScreen;
  // The instance holds the open state of the sheet and the guard against a second tap, so it has
  // to outlive a single render.
  const vm = useViewModel(() => new BiometricsToggleComponentViewModel(stores), [stores]);
  // Stands below the hooks, because React needs them to run in the same order on every render.
  if (!vm.isToggleVisible) return null;
  return (
    <>
      <BaseSwitch
        testId={ids.biometrics}
        title={options.biometrics}
        value={vm.toggleValue}
        onValueChange={vm.onToggle}
        style={style}
      />
      <BiometricsModal
        testID={ids.biometricsModal}
        isShowing={vm.showBiometricsModal}
        closeModal={vm.onCloseBiometricsModal}
      />
    </>
  );
});
