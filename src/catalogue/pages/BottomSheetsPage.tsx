/*
 * Offers a button for each kind of bottom sheet and opens the sheet on a press. Opener holds
 * whether its sheet is visible and passes that, with a way to close it, to the function that draws
 * the sheet. Plain layouts go through Simple, which only adds props to a BottomSheetView, while
 * sheets that need state or measurements are components of their own. The sheets stay in the tree
 * while closed, so what was chosen or typed in them is kept until the page is left.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { TextInput } from '#/platform/controls/TextInput';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { useMeasuredHeight } from '#/ui-kit/components/layout/useComponentSize';
import { InfoRowView } from '#/ui-kit/components/rows/InfoRowView';
import { SingleSelectionRowView } from '#/ui-kit/components/rows/SingleSelectionRowView';
import { BottomSheetView, type BottomSheetViewProps } from '#/ui-kit/components/sheets/BottomSheetView';
import { InfoBottomSheetView } from '#/ui-kit/components/sheets/InfoBottomSheetView';
import { SheetList, SheetScrollView } from '#/ui-kit/components/sheets/SheetParts';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';
import { Section } from '../Sections';

/**
 * What Opener hands to a sheet. The sheet does not hide itself: it calls onClose, and visible
 * turns false with the next render.
 */
type SheetControls = { visible: boolean; onClose: () => void };

/**
 * Takes a function as its child because the sheet needs the state that lives here. The function is
 * called on every render, also while the sheet is closed, so the sheet can follow visible in both
 * directions.
 */
const Opener = ({ name, children }: { name: string; children: (sheet: SheetControls) => ReactNode }) => {
  const [visible, setVisible] = useState(false);
  return (
    <>
      <ButtonView variant="tonal" testID={`open ${name}`} text={name} onPress={() => setVisible(true)} />
      {children({ visible, onClose: () => setVisible(false) })}
    </>
  );
};

/**
 * The order of the spreads matters. The testID comes first, so a caller can replace it, as the
 * second sheet does. The controls come last, so no caller's prop can cut the sheet off from its
 * Opener. The name is taken out and goes to the button alone.
 */
const Simple = ({ name, ...props }: { name: string } & Partial<BottomSheetViewProps>) => (
  <Opener name={name}>{(sheet) => <BottomSheetView testID="sheet" {...props} {...sheet} />}</Opener>
);

/**
 * One element shared by several sheets. That works because it has no state and takes nothing from
 * the place where it is drawn.
 */
const QUESTION = <TextView color="secondary">The position closes at the market price.</TextView>;

/**
 * The texts are the rows' keys and also the value of the selection, so they must be unique. There
 * are 16 of them, as many as the samples with many rows ask for. A new entry shows there only if
 * their count is raised too.
 */
const INSTRUMENTS = [
  'EUR/USD Euro vs US Dollar',
  'GBP/USD Pound vs US Dollar',
  'USD/JPY US Dollar vs Yen',
  'XAU/USD Gold',
  'XAG/USD Silver',
  'DE40 Germany 40',
  'US500 S&P 500',
  'NAS100 Nasdaq 100',
  'UKOIL Brent oil',
  'BTC/USD Bitcoin',
  'ETH/USD Ether',
  'AAPL Apple',
  'AMZN Amazon',
  'NVDA Nvidia',
  'TSLA Tesla',
  'VOW3 Volkswagen',
];

/**
 * The remaining props are spread after the defaults, so a caller can replace the title or the
 * button. Passing its own onHeaderLayout or onFooterLayout would stop the measuring that the
 * padding depends on. The count is taken out first because it is meant for the rows, not for the
 * sheet.
 */
const ScrollingSheet = ({
  visible,
  onClose,
  count,
  ...props
}: SheetControls & { count: number } & Partial<BottomSheetViewProps>) => {
  // The measured heights of the header and footer become the padding of the scrolled content. The
  // first row then starts below the header and the last one can be scrolled clear of the button,
  // also when a longer title changes the height.
  const [top, onHeaderLayout] = useMeasuredHeight();
  const [bottom, onFooterLayout] = useMeasuredHeight();
  // Starts with the first instrument, which is among the rows even when only three are shown.
  // Pressing a row changes the selection and leaves the sheet open; the button closes it.
  const [chosen, setChosen] = useState(INSTRUMENTS[0]);
  return (
    <BottomSheetView
      scrollable
      testID="sheet"
      visible={visible}
      onClose={onClose}
      headerTitle="Choose an instrument"
      onHeaderLayout={onHeaderLayout}
      onFooterLayout={onFooterLayout}
      primaryButton={{ text: 'Show its chart', onPress: onClose }}
      {...props}
    >
      <SheetScrollView
        testID="scroll"
        contentContainerStyle={{ gap: spacing[8], paddingTop: top, paddingBottom: bottom }}
      >
        {INSTRUMENTS.slice(0, count).map((name) => (
          <SingleSelectionRowView
            key={name}
            size="lg"
            mode="default"
            label={name}
            selected={name === chosen}
            onPress={() => setChosen(name)}
          />
        ))}
      </SheetScrollView>
    </BottomSheetView>
  );
};

/**
 * Holds 200 rows, so its height comes from the two snap points, half and nine tenths, and not from
 * its content. The rows are handed over as data with a renderItem function, so the list decides
 * which of them to draw.
 */
const ListSheet = (sheet: SheetControls) => {
  // Only the header is measured, since this sheet has no button below the list.
  const [top, onHeaderLayout] = useMeasuredHeight();
  return (
    <BottomSheetView
      {...sheet}
      scrollable
      disableScrollableInsetLift
      testID="sheet"
      headerTitle="All orders"
      onHeaderLayout={onHeaderLayout}
      snapPoints={['50%', '90%']}
      enableDynamicSizing={false}
    >
      <SheetList
        testID="scroll"
        data={Array.from({ length: 200 }, (_, index) => `Order ${index + 1}`)}
        keyExtractor={(order) => order}
        contentContainerStyle={{ paddingTop: top }}
        renderItem={({ item }) => <InfoRowView size="md" mode="transparent" label={item} subLabel="Filled" />}
      />
    </BottomSheetView>
  );
};

/**
 * Tries a text field inside a sheet, together with the two settings for how the sheet reacts to
 * the keyboard. Save does nothing but close the sheet.
 */
const NameSheet = ({ visible, onClose }: SheetControls) => {
  // In the field's style the typeface is spread first, so the colour and spacing set after it take
  // precedence.
  const { colors, radius, typeface } = useUIKitTheme();
  // An empty name disables Save, but a single space counts as a name. The text is not reset on
  // closing, so the sheet opens again with what was typed last.
  const [name, setName] = useState('Majors');
  return (
    <BottomSheetView
      testID="sheet"
      visible={visible}
      onClose={onClose}
      keyboardBehavior="interactive"
      keyboardBlurBehavior="restore"
      headerTitle="Rename watchlist"
      primaryButton={{ text: 'Save', disabled: !name, onPress: onClose }}
    >
      <TextInput
        testID="name"
        accessibilityLabel="Name"
        value={name}
        onChangeText={setName}
        style={{
          ...typeface.body.md,
          color: colors.text.primary,
          padding: spacing[16],
          borderRadius: radius.sm,
          backgroundColor: colors.surface.tonal.default,
        }}
      />
    </BottomSheetView>
  );
};

/**
 * The sentence is the same 24 times, and the number in front makes each one unique. The texts are
 * used as keys, so without the numbers they would clash.
 */
const TERMS = Array.from(
  { length: 24 },
  (_, index) =>
    `${index + 1}. CFDs are complex instruments and come with a high risk of losing money rapidly due to leverage.`,
);

/**
 * The full header uses Opener directly because its close icon needs onClose, which Simple does not
 * give to its callers. In the last sample one Simple is the child of another, so the button for
 * the second sheet sits inside the first. Each has its own Opener, and closing the second leaves
 * the first open. The second also has its own testID, since both can be open at once, while the
 * other sheets share "sheet".
 */
export const BottomSheetsPage = () => {
  const { colors } = useUIKitTheme();
  return (
    <>
      <Section title="Layouts">
        <Simple
          name="Two buttons"
          headerTitle="Close this position?"
          headerSubTitle="EUR/USD, 0.5 lots"
          primaryButton={{ text: 'Close position', variant: 'negative' }}
          secondaryButton={{ text: 'Keep it' }}
        >
          {QUESTION}
        </Simple>
        <Simple
          name="Information box"
          headerTitle="Withdraw"
          info={{ label: 'Withdrawals arrive within two working days.', onPress: () => {} }}
          primaryButton={{ text: 'Withdraw 250 USD' }}
        >
          {QUESTION}
        </Simple>
        <Simple
          name="Information banner"
          headerTitle="Markets are closed"
          info={{ isBanner: true, label: 'Your order waits until Monday, 00:00.' }}
        >
          {QUESTION}
        </Simple>
        <Opener name="Full header">
          {(sheet) => (
            <BottomSheetView
              {...sheet}
              testID="sheet"
              headerTitle="Benachrichtigungseinstellungen aktualisieren"
              headerSubTitle="Dieses Gerät"
              renderHeaderLeft={() => <IconView icon="Settings" />}
              renderHeaderRight={() => (
                <IconView icon="Close" accessibilityLabel="Close" hitSlop={10} onPress={sheet.onClose} />
              )}
              renderHeaderBelow={() => <InfoRowView mode="default" leftIcon="Search" label="Search" />}
            >
              {QUESTION}
            </BottomSheetView>
          )}
        </Opener>
        <Simple
          name="Its own colour"
          modalBackgroundColor={colors.surface.accent.amber.subtler}
          headerTitle="Not enough margin"
          primaryButton={{ text: 'Add funds', variant: 'neutral' }}
        >
          {QUESTION}
        </Simple>
        <Simple
          name="No header"
          accessibilityLabel="Close position"
          renderHeaderLeft={() => <IconView icon="Close" />}
        >
          {QUESTION}
        </Simple>
      </Section>
      <Section title="Long content">
        <Opener name="Scrolling, few rows">{(sheet) => <ScrollingSheet {...sheet} count={3} />}</Opener>
        <Opener name="Scrolling, many rows">{(sheet) => <ScrollingSheet {...sheet} count={16} />}</Opener>
        <Opener name="Scrolling, lifted">
          {(sheet) => <ScrollingSheet {...sheet} count={16} bottomInset={20} disableScrollableInsetLift />}
        </Opener>
        <Opener name="Long list">{(sheet) => <ListSheet {...sheet} />}</Opener>
        <Simple name="Taller than the screen" headerTitle="Risks" primaryButton={{ text: 'Understood' }}>
          <View style={{ gap: spacing[8] }}>
            {TERMS.map((term) => (
              <TextView key={term} preset="Body/SM">
                {term}
              </TextView>
            ))}
          </View>
        </Simple>
      </Section>
      <Section title="Content of its own">
        <Opener name="Explanation">
          {(sheet) => (
            <InfoBottomSheetView
              {...sheet}
              testID="sheet"
              title="What you need for the verification of your address"
              description="We check who you are before you trade with real money."
              items={[
                { text: 'A proof of identity', children: ['Identity card, both sides', 'or passport'] },
                { text: 'A proof of address that is not older than three months' },
              ]}
            />
          )}
        </Opener>
        <Opener name="Text input">{(sheet) => <NameSheet {...sheet} />}</Opener>
        <Simple name="A sheet over a sheet" headerTitle="Account" bottomInset={0}>
          <Simple name="Second sheet" headerTitle="Really?" primaryButton={{ text: 'Yes' }} testID="second">
            {QUESTION}
          </Simple>
        </Simple>
      </Section>
    </>
  );
};
