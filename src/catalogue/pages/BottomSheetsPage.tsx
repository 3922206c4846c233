import { useState } from 'react';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { Section } from '../Sections';

export const BottomSheetsPage = () => {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  return (
    <Section title="Sheets">
      <ButtonView testID="open" text="Title, text and two buttons" onPress={() => setIsOpen(true)} />
      <BottomSheetView
        testID="sheet"
        visible={isOpen}
        onClose={close}
        headerTitle="Close this position?"
        headerSubTitle="EUR/USD"
        primaryButton={{ text: 'Close position', variant: 'negative', onPress: close }}
        secondaryButton={{ text: 'Keep it', onPress: close }}
      >
        <TextView color="secondary">The position closes at the market price.</TextView>
      </BottomSheetView>
    </Section>
  );
};
