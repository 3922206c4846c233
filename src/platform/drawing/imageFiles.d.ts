declare module '*.png' {
  const source: import('react-native').ImageSourcePropType;
  // biome-ignore lint/style/noDefaultExport: this is how the bundler hands out images
  export default source;
}
