import { type PropsWithChildren, useState } from 'react';
import { ScrollView } from 'react-native';

/** Scrolls only when the screen is too low for the content. Otherwise a drag on it moves the sheet. */
export const SheetBodyView = ({ children }: PropsWithChildren) => {
  const [height, setHeight] = useState(0);
  const [contentHeight, setContentHeight] = useState(0);
  return (
    <ScrollView
      scrollEnabled={contentHeight > height + 1}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      onContentSizeChange={(_, newHeight) => setContentHeight(newHeight)}
      style={asHighAsContent}
    >
      {children}
    </ScrollView>
  );
};

const asHighAsContent = { flexGrow: 0, flexShrink: 1 };
