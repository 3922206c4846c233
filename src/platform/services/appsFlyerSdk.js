// The library's own types do not compile here. The compiler reads those of appsFlyerSdk.d.ts.
export { default as appsFlyerSdk } from 'react-native-appsflyer';
