import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native';
import { useMemo } from 'react';
import { useStores } from '#/root/useStores';
import { type InstrumentRowParameters, InstrumentRowViewModel } from '../view-models/InstrumentRowViewModel';

export const useInstrumentRowViewModel = ({
  getSymbol,
  location,
  screenId,
  entryType,
  isAiPowered,
}: InstrumentRowParameters): InstrumentRowViewModel => {
  const stores = useStores();
  // That of the stack in which the row is shown, so the instrument opens in the same tab.
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  return useMemo(
    () =>
      new InstrumentRowViewModel(stores, {
        getSymbol,
        location,
        screenId,
        entryType,
        isAiPowered,
        navigate: ({ screen, params }) => navigation.navigate(screen, params),
      }),
    [stores, navigation, getSymbol, location, screenId, entryType, isAiPowered],
  );
};
