import { type RefreshControlProps, RefreshControl as RNRefreshControl } from 'react-native';

/** For the `refreshControl` of a list. A list's own `onRefresh` does nothing in a browser. */
export const RefreshControl = (props: RefreshControlProps) => <RNRefreshControl {...props} />;
