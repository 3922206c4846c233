import { createContext, type PropsWithChildren, type RefObject, useContext, useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';

type EducationCoordinateRoot = { coordinateRootRef: RefObject<ViewInstance | null> };

const Context = createContext<EducationCoordinateRoot | undefined>(undefined);

/** Fills what the coach marks cover, so a place in it is a place in their layer. */
export const EducationCoordinateRootProvider = ({ children }: PropsWithChildren) => {
  const coordinateRootRef = useRef<ViewInstance>(null);
  const root = useRef({ coordinateRootRef }).current;
  return (
    <Context value={root}>
      <View ref={coordinateRootRef} collapsable={false} style={styles.root}>
        {children}
      </View>
    </Context>
  );
};

export const useEducationCoordinateRoot = (): EducationCoordinateRoot | undefined => useContext(Context);

const styles = StyleSheet.create({ root: { flex: 1 } });
