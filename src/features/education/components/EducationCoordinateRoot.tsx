import { createContext, type PropsWithChildren, type RefObject, useContext, useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';

type EducationCoordinateRoot = {
  coordinateRootRef: RefObject<ViewInstance | null>;
  /** How often anything in the app has been touched. */
  touches: number;
};

const Context = createContext<EducationCoordinateRoot | undefined>(undefined);

/** Fills what the coach marks cover, so a place in it is a place in their layer. */
export const EducationCoordinateRootProvider = ({ children }: PropsWithChildren) => {
  const coordinateRootRef = useRef<ViewInstance>(null);
  const root = useRef({ coordinateRootRef, touches: 0 }).current;
  const countTouch = () => {
    root.touches += 1;
    return false;
  };
  return (
    <Context value={root}>
      <View
        ref={coordinateRootRef}
        collapsable={false}
        onStartShouldSetResponderCapture={countTouch}
        style={styles.root}
      >
        {children}
      </View>
    </Context>
  );
};

export const useEducationCoordinateRoot = (): EducationCoordinateRoot | undefined => useContext(Context);

const styles = StyleSheet.create({ root: { flex: 1 } });
