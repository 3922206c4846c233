import { type PropsWithChildren, useRef } from 'react';
import { ScrollView, type ScrollViewInstance, type StyleProp, View, type ViewStyle } from 'react-native';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { useFocusedFieldInSight } from '#/platform/keyboard/useFocusedFieldInSight';

type Props = PropsWithChildren<{ style: StyleProp<ViewStyle>; testID?: string }>;

/** The fields of an indicator, which scroll. The one that is typed in stays in sight over the keyboard. */
export const IndicatorSettingsAreaView = ({ style, testID, children }: Props) => {
  const area = useRef<ScrollViewInstance>(null);
  const bringFieldIntoSight = useFocusedFieldInSight(area);
  return (
    <ScrollView
      ref={area}
      {...keyboardScrolling}
      testID={testID}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      onLayout={bringFieldIntoSight}
    >
      <View onFocus={bringFieldIntoSight} style={style}>
        {children}
      </View>
    </ScrollView>
  );
};
