import type { StyleProp, ViewStyle } from 'react-native';
import { InstrumentCardLoaderView } from '#/ui-kit/components/instrument-cards/InstrumentCardLoaderView';
import { switchCardTestIds } from './switchCardTestIds';

/** Stands where the card of an instrument will be. */
export const InstrumentSwitchSymbolCardLoader = ({
  containerStyle,
}: {
  containerStyle?: StyleProp<ViewStyle>;
}) => <InstrumentCardLoaderView style={containerStyle} testID={switchCardTestIds.loading.container} />;
