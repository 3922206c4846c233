import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** By then the next sheet has brought its own shade. */
const HANDOVER_MS = 150;

/** Keeps the screen below as dark as sheets do, while one has gone and the next is still to come. */
export const TradingPlacesShade = ({ isNeeded }: { isNeeded: boolean }) => {
  const isFocused = useIsFocused();
  const wasFocused = useRef(isFocused);
  const [isShown, setIsShown] = useState(false);
  useLayoutEffect(() => {
    if (wasFocused.current === isFocused) return undefined;
    wasFocused.current = isFocused;
    setIsShown(true);
    const handover = setTimeout(() => setIsShown(false), HANDOVER_MS);
    return () => clearTimeout(handover);
  }, [isFocused]);
  return isNeeded && isShown ? <View style={styles.shade} /> : null;
};

const styles = StyleSheet.create({ shade: { ...StyleSheet.absoluteFill, backgroundColor: '#00000080' } });
