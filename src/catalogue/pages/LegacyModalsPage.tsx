/*
 * Puts a button on the page for each kind of older sheet, action sheet and confirmation, and shows
 * the sheet header on its own at the end. Opener owns the open state: its button sets it, and a
 * render function receives isShowing and closeModal to pass on to the sheet. Contents that need
 * more, such as a second sheet or a loading phase, are components with state of their own. The
 * action sheets appear twice, the second time under a KitProvider with areSheetsRedesigned set.
 */
import { type ReactNode, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { CloseIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { ActionSheetModal } from '#/legacy-ui/components/modals/ActionSheetModal';
import type { ActionSheetOption } from '#/legacy-ui/components/modals/actionSheetOptions';
import { BaseModal } from '#/legacy-ui/components/modals/BaseModal';
import { ConfirmationModal } from '#/legacy-ui/components/modals/ConfirmationModal';
import { ModalHeader } from '#/legacy-ui/components/modals/ModalHeader';
import { modalActions } from '#/legacy-ui/components/modals/modalState';
import { useModal } from '#/legacy-ui/components/modals/useModal';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { KitProvider } from '#/ui-kit/KitProvider';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';
import { Sample, Section } from '../Sections';

/**
 * What a sheet gets from its Opener. It can close itself but not open itself, since openModal
 * stays with the button.
 */
type Sheet = { isShowing: boolean; closeModal: () => void };

/** A button that opens a sheet. */
const Opener = ({ name, children }: { name: string; children: (sheet: Sheet) => ReactNode }) => {
  // Each Opener has its own state, so the sheets open independently. The children function is
  // called on every render, also while isShowing is false; components it returns therefore stay
  // mounted when their sheet closes, and keep their state. The name doubles as the testID, so it
  // should be unique on the page.
  const { isShowing, openModal, closeModal } = useModal();
  return (
    <>
      <ButtonView testID={name} size="sm" variant="tonal" text={name} onPress={openModal} />
      {children({ isShowing, closeModal })}
    </>
  );
};

const LIFETIMES = ['Good till cancelled', 'Good till the end of the day', 'Good till a date'];

/**
 * Repeats the three texts `count` times: 6 gives 18 lines, enough to scroll in the sheet limited
 * to a height of 400. Repeated texts cannot serve as keys, which is why the index does.
 */
const Lifetimes = ({ count = 1 }) => (
  <View style={{ gap: spacing[24], paddingVertical: spacing[24] }}>
    {Array.from({ length: count }, () => LIFETIMES)
      .flat()
      .map((text, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
        <TextView key={index}>{text}</TextView>
      ))}
  </View>
);

/**
 * Long German text, used to see how sheets cope when the words wrap over several lines.
 */
const LONG_TEXT =
  'Mit dem Ein-Klick-Handel werden Aufträge ohne weitere Bestätigung ausgeführt. Sie können ihn jederzeit in den Einstellungen ausschalten.';

/**
 * The first option names no buttonType and so shows the default one.
 */
const OPTIONS: ActionSheetOption[] = [
  { id: 'on', title: 'Switch on one-tap trading' },
  { id: 'off', title: 'Not now', buttonType: 'Secondary' },
];

/**
 * One option per look or state. No option has an onPress, so pressing one shows just what the
 * sheet itself does, and "Stays open" differs through shouldSkipClose.
 */
const ALL_TYPES: ActionSheetOption[] = [
  { id: 1, title: 'Buy', buttonType: 'Success' },
  { id: 2, title: 'Sell', buttonType: 'Destructive' },
  { id: 3, title: 'Loading', loading: true },
  { id: 4, title: 'Not available', disabled: true },
  { id: 5, title: 'Stays open', buttonType: 'Outline', buttonSize: 'Medium', shouldSkipClose: true },
  { id: 6, title: 'Small', buttonType: 'Link', buttonSize: 'Small' },
];

/**
 * Shows one sheet leading to another. The confirmation is a sibling of the action sheet, not its
 * child, and has a separate useModal, so it does not depend on the first sheet staying open. Both
 * of its listed actions end here: "Remove" merely closes the question.
 */
const RemoveAlert = ({ isShowing, closeModal }: Sheet) => {
  const question = useModal();
  // Nothing sets this back to false. As Opener keeps this component mounted, the title still reads
  // "Price copied" when the sheet is opened again.
  const [isCopied, setIsCopied] = useState(false);
  return (
    <>
      <ActionSheetModal
        isShowing={isShowing}
        closeModal={closeModal}
        title="Gold above 2,400.00"
        options={[
          { id: 1, title: 'Remove price alert', buttonType: 'Destructive', onPress: question.openModal },
          {
            id: 2,
            title: isCopied ? 'Price copied' : 'Copy price',
            buttonType: 'Secondary',
            shouldSkipClose: true,
            // Changes the option's own title, which can be seen at once because shouldSkipClose is
            // set on this option. Nothing is written to the clipboard.
            onPress: () => setIsCopied(true),
          },
        ]}
      />
      <ConfirmationModal
        isShowing={question.isShowing}
        closeModal={question.closeModal}
        title="Remove price alert"
        description="You will not be notified when Gold reaches 2,400.00."
        primaryButtonTitle="Remove"
        onPrimaryButtonClick={question.closeModal}
        secondaryButtonTitle="Keep it"
      />
    </>
  );
};

/**
 * `kind` goes into the button names only, which keeps names and testIDs apart when the set is
 * drawn twice. It does not select the look of the sheets; that depends on the KitProvider around
 * them.
 */
const ActionSheets = ({ kind }: { kind: string }) => (
  <>
    <Opener name={`One-tap trading, ${kind}`}>
      {(sheet) => (
        <ActionSheetModal
          {...sheet}
          title="One-tap trading"
          subtitle="Orders are placed at once, without a further question. You can switch this off at any time."
          options={OPTIONS}
        />
      )}
    </Opener>
    <Opener name={`Leads to another sheet, ${kind}`}>{(sheet) => <RemoveAlert {...sheet} />}</Opener>
    <Opener name={`Every option, ${kind}`}>
      {(sheet) => (
        <ActionSheetModal
          {...sheet}
          title="Gold"
          hideCloseButton={false}
          customComponent={() => (
            <TextView preset="Heading/XL" align="center">
              2,412.60
            </TextView>
          )}
          options={ALL_TYPES}
        />
      )}
    </Opener>
    <Opener name={`Long texts, ${kind}`}>
      {(sheet) => (
        <ActionSheetModal
          {...sheet}
          title="Ein-Klick-Handel auf diesem Gerät einschalten"
          subtitle={LONG_TEXT}
          options={[
            { id: 1, title: 'Ein-Klick-Handel mit allen Instrumenten einschalten' },
            { id: 2, title: 'Nicht jetzt', buttonType: 'Outline' },
          ]}
        />
      )}
    </Opener>
  </>
);

/**
 * Plays a request that takes a while: the question stays open and loading until the work is done,
 * then closes.
 */
const CancelOrder = ({ isShowing, closeModal }: Sheet) => {
  const [isCancelling, setIsCancelling] = useState(false);
  // A press turns loading on at once; 1500 ms later the timer turns it off and closes the sheet.
  const cancel = () => {
    setIsCancelling(true);
    setTimeout(() => {
      // Needed because the component outlives its sheet: left at true, the next opening would
      // start in the loading state.
      setIsCancelling(false);
      closeModal();
    }, 1500);
  };
  return (
    <ConfirmationModal
      isShowing={isShowing}
      closeModal={closeModal}
      title="Cancel order"
      description="Your order to buy 0.5 lots of Gold at 2,395.00 will be cancelled."
      primaryButtonTitle="Cancel order"
      onPrimaryButtonClick={cancel}
      isLoading={isCancelling}
      secondaryButtonTitle="Keep it"
    />
  );
};

/**
 * Three variants of the question: one with a loading phase, one with extra content passed as
 * children and its own title preset, and one with long German texts and a disabled primary button.
 * In the last two, the primary handler is closeModal itself, so confirming has no other effect.
 */
const Confirmations = () => {
  const { colors, radius } = useUIKitTheme();
  return (
    <>
      <Opener name="Cancel order">{(sheet) => <CancelOrder {...sheet} />}</Opener>
      <Opener name="Close positions">
        {({ isShowing, closeModal }) => (
          <ConfirmationModal
            isShowing={isShowing}
            closeModal={closeModal}
            title="Close all positions"
            headerTitlePreset="Heading/LG"
            description="All 4 positions in EUR/USD will be closed at the market price."
            primaryButtonTitle="Close all"
            onPrimaryButtonClick={closeModal}
            secondaryButtonTitle="Dismiss"
          >
            <View
              style={{
                padding: spacing[16],
                marginBottom: spacing[8],
                borderRadius: radius.sm,
                backgroundColor: colors.surface.secondary,
              }}
            >
              <TextView preset="Label/LG" color="success" align="center">
                +128.40 USD
              </TextView>
              <TextView preset="Body/SM" color="secondary" align="center">
                Profit before fees
              </TextView>
            </View>
          </ConfirmationModal>
        )}
      </Opener>
      <Opener name="Activate account">
        {({ isShowing, closeModal }) => (
          <ConfirmationModal
            isShowing={isShowing}
            closeModal={closeModal}
            title="Handelskonto aktivieren"
            description={LONG_TEXT}
            primaryButtonVariant="default"
            primaryButtonTitle="Handelskonto jetzt aktivieren"
            onPrimaryButtonClick={closeModal}
            isPrimaryButtonDisabled
            secondaryButtonTitle="Später"
          />
        )}
      </Opener>
    </>
  );
};

/** Goes away while its sheet is open, as a screen does that is left. */
const Passing = () => {
  // Starts as true and is set to false by onModalShow. That removes the Opener, and with it the
  // button, the open state and the BaseModal, while the sheet is showing. Nothing sets it back, so
  // the button returns only when this component is mounted anew.
  const [isThere, setIsThere] = useState(true);
  return isThere ? (
    <Opener name="Its owner goes away">
      {(sheet) => (
        <BaseModal {...sheet} headerText="Session expired" onModalShow={() => setIsThere(false)}>
          <Lifetimes />
        </BaseModal>
      )}
    </Opener>
  ) : null;
};

/**
 * The sheets differ in how they can be closed, in safe area, height and header. "Own header"
 * passes a customHeaderComponent in place of headerText, and gives the sheet its name through
 * accessibilityLabel. "Closes in three seconds" starts its 3000 ms in onModalShow, not at the
 * press, and closes through the shared modalActions instead of the closeModal it was handed.
 */
export const LegacyModalsPage = () => {
  // Passed on to the inner KitProvider, so that the newer action sheets get the same theme as the
  // older ones and the two sets can be compared on areSheetsRedesigned.
  const theme = useUIKitTheme();
  return (
    <>
      <Section title="Sheets">
        <Opener name="Header">
          {(sheet) => (
            <BaseModal {...sheet} headerText="Order lifetime" safeArea="bottom">
              <Lifetimes />
            </BaseModal>
          )}
        </Opener>
        <Opener name="Handle">
          {(sheet) => (
            <BaseModal
              {...sheet}
              headerText="Order lifetime"
              swipeDirection="down"
              swipeIndicator
              hideCloseButton
            >
              <Lifetimes />
            </BaseModal>
          )}
        </Opener>
        <Opener name="Scrolling list">
          {(sheet) => (
            <BaseModal
              {...sheet}
              headerText="Order lifetime"
              swipeDirection="down"
              swipeIndicator
              safeArea="both"
              style={{ maxHeight: 400 }}
            >
              <ScrollView {...keyboardScrolling}>
                <Lifetimes count={6} />
              </ScrollView>
            </BaseModal>
          )}
        </Opener>
        <Opener name="Own header">
          {(sheet) => (
            <BaseModal
              {...sheet}
              accessibilityLabel="Good till a date"
              customHeaderComponent={() => <TextView preset="Heading/LG">Good till a date</TextView>}
              style={{ borderTopStartRadius: 0, borderTopEndRadius: 0, height: 244 }}
            />
          )}
        </Opener>
      </Section>
      <Section title="Action sheets">
        <ActionSheets kind="older" />
        <KitProvider theme={theme} areSheetsRedesigned>
          <ActionSheets kind="newer" />
        </KitProvider>
      </Section>
      <Section title="Confirmations">
        <Confirmations />
      </Section>
      <Section title="Sheets that close by themselves">
        <Opener name="Closes in three seconds">
          {(sheet) => (
            <BaseModal
              {...sheet}
              headerText="Sign up to trade"
              onModalShow={() => setTimeout(modalActions.closeModals, 3000)}
            />
          )}
        </Opener>
        <Passing />
      </Section>
      <Section title="Headers">
        <Sample name="Title only">
          <ModalHeader text="Order lifetime" />
        </Sample>
        <Sample name="With a close icon">
          <ModalHeader text="Order lifetime" icon={CloseIconSVG} onPress={() => {}} />
        </Sample>
        <Sample name="Something before the title, which can be pressed">
          <ModalHeader
            text="Biometrics"
            textLeftElement={<IconView icon="Profile" size={20} style={{ marginEnd: 8 }} />}
            icon={CloseIconSVG}
            onPress={() => {}}
            onTitlePress={() => {}}
          />
        </Sample>
        <Sample name="Long title">
          <ModalHeader
            text="Benachrichtigungseinstellungen auf diesem Gerät"
            icon={CloseIconSVG}
            onPress={() => {}}
          />
        </Sample>
      </Section>
    </>
  );
};
