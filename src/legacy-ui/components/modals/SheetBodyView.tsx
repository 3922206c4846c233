import { type PropsWithChildren, useState } from 'react';
import { ScrollView } from 'react-native';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { FailureBoundary } from '#/ui-kit/components/failures/FailureBoundary';

/** Scrolls only when the screen is too low for the content. Otherwise a drag on it moves the sheet. */
export const SheetBodyView = ({ children }: PropsWithChildren) => {
  const [height, setHeight] = useState(0);
  const [contentHeight, setContentHeight] = useState(0);
  const scrolls = contentHeight > height + 1;
  return (
    <ScrollView
      {...(scrolls && keyboardScrolling)}
      scrollEnabled={scrolls}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      onContentSizeChange={(_, newHeight) => setContentHeight(newHeight)}
      style={asHighAsContent}
    >
      <FailureBoundary>{children}</FailureBoundary>
    </ScrollView>
  );
};

const asHighAsContent = { flexGrow: 0, flexShrink: 1 };
