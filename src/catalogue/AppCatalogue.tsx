import { useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CatalogueView } from './CatalogueView';

/** The catalogue within the running app, whose theme, language and text size it takes. */
export const AppCatalogue = () => {
  const [page, setPage] = useState('');
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={{ flex: 1, paddingTop: top, paddingBottom: bottom }}>
      <CatalogueView page={page} onOpen={setPage} />
    </View>
  );
};
