/*
 * Renders sample buttons and spinners as a page without state. VARIANTS and SIZES are mapped to
 * one labelled sample per entry, while the full-width and spinner samples are written out by hand.
 * Pressed, disabled and loading looks are fixed by props, so they can be compared side by side
 * without touching anything.
 */
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import type { ButtonSize, ButtonVariant } from '#/ui-kit/components/buttons/buttonStyles';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { darkTheme } from '#/ui-kit/theme/UIKitTheme';
import { Row, Sample, Section } from '../Sections';

/**
 * The type makes a wrong name fail to compile, but a variant newly added to ButtonVariant raises
 * no error here and has to be listed by hand. Entries double as React keys, so they must stay
 * unique.
 */
const VARIANTS: ButtonVariant[] = ['default', 'neutral', 'tonal', 'outline', 'positive', 'negative'];
/**
 * The arrow in these samples takes its colour and side from what the button hands to
 * renderTrailingIcon, so a new size needs no icon measure here.
 */
const SIZES: ButtonSize[] = ['xl', 'lg', 'md', 'sm', 's', 'xs'];

const press = () => {};

export const ButtonsPage = () => (
  <>
    <Section title="Variants: at rest, pressed, disabled, loading">
      {VARIANTS.map((variant) => (
        <Sample key={variant} name={variant}>
          <Row>
            <ButtonView size="sm" variant={variant} text="Buy" onPress={press} />
            <ButtonView size="sm" variant={variant} text="Buy" forcePressed />
            <ButtonView size="sm" variant={variant} text="Buy" disabled />
            <ButtonView size="sm" variant={variant} text="Buy" loading />
          </Row>
        </Sample>
      ))}
    </Section>
    <Section title="Sizes">
      {SIZES.map((size) => (
        <Sample key={size} name={size}>
          <Row>
            <ButtonView
              size={size}
              text="Continue"
              renderTrailingIcon={({ color, size: side }) => (
                <IconView icon="ArrowRight" tint={color} size={side} />
              )}
            />
            <ButtonView size={size} text="Continue" loading />
          </Row>
        </Sample>
      ))}
    </Section>
    <Section title="Full width, long text">
      <ButtonView isFullWidth text="Open a live account" />
      <ButtonView
        isFullWidth
        variant="outline"
        text="Benachrichtigungseinstellungen auf diesem Gerät aktualisieren"
      />
      <ButtonView isFullWidth variant="neutral" text="تحديث إعدادات الإشعارات" />
      <ButtonView isFullWidth variant="outline" text="Always in the dark theme" themeOverride={darkTheme} />
    </Section>
    <Section title="Spinner">
      <Row>
        <SpinnerView />
        <SpinnerView size={40} color="#0064FA" />
        <SpinnerView size={16} />
      </Row>
    </Section>
  </>
);
