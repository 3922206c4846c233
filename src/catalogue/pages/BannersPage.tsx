/*
 * Shows the banners of the kit in fixed variations, grouped into sections. Nearly all of it is
 * static: the texts are written in place and the actions do nothing. The exception is the widget
 * at the end, which keeps its own state so that its content can be hidden or resized by hand. The
 * samples of the plain types share one label, so what differs between them comes from the props
 * alone.
 */
import { useState } from 'react';
import { BannerView } from '#/ui-kit/components/banners/BannerView';
import { BannerWidgetWrapperView } from '#/ui-kit/components/banners/BannerWidgetWrapperView';
import { NotEnoughMarginErrorView } from '#/ui-kit/components/banners/NotEnoughMarginErrorView';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { FailedPartView } from '#/ui-kit/components/failures/FailedPartView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { Row, Sample, Section } from '../Sections';

/**
 * Stands in for the actions of all samples on this page, so a button can be pressed without any
 * effect.
 */
const press = () => {};

/**
 * A component of its own because the colours come from a hook. Taking them from the theme lets the
 * sample follow a switch between light and dark. No type is given here, and the container, stroke
 * and tint are each coloured by the caller.
 */
const OwnLook = () => {
  const { colors } = useUIKitTheme();
  return (
    <BannerView
      icon="CheckCircle"
      label="Your address is confirmed."
      customStyles={{
        container: { backgroundColor: colors.surface.tonal.default },
        stroke: { backgroundColor: colors.surface.positive.default },
        tint: { color: colors.surface.positive.default },
      }}
    />
  );
};

/**
 * Lets the wrapper be watched while its content comes, goes and changes height. The two buttons
 * stay outside the wrapper, so they can still be pressed when it is hidden.
 */
const Widget = () => {
  // Hiding removes the wrapper from the tree altogether, so showing it again mounts a new one.
  const [isShown, setIsShown] = useState(true);
  // Kept here and not inside the wrapper, so it outlives hiding: a press on "Longer or shorter"
  // while the widget is hidden takes effect when it is next shown.
  const [isLong, setIsLong] = useState(true);
  return (
    <>
      <Row>
        <ButtonView size="s" variant="tonal" text="Show or hide" onPress={() => setIsShown(!isShown)} />
        <ButtonView size="s" variant="tonal" text="Longer or shorter" onPress={() => setIsLong(!isLong)} />
      </Row>
      {isShown && (
        <BannerWidgetWrapperView testID="widget">
          <TextView preset="Label/MD">Verify your identity</TextView>
          {isLong && (
            <TextView preset="Body/SM" color="secondary">
              It takes about five minutes. Have your identity card or passport at hand.
            </TextView>
          )}
          <ButtonView size="sm" text="Continue" onPress={press} />
        </BannerWidgetWrapperView>
      )}
    </>
  );
};

/**
 * The list of types is marked "as const" because BannerView would otherwise be given a plain
 * string as its type. The German texts have long words next to a button, and the Arabic ones run
 * from right to left, so check both when the layout of a banner changes.
 */
export const BannersPage = () => (
  <>
    <Section title="Types">
      {(['info', 'warning', 'error'] as const).map((type) => (
        <Sample key={type} name={type}>
          <BannerView type={type} icon="Information" label="Markets close at 22:00 today." />
        </Sample>
      ))}
      <Sample name="With a border">
        <BannerView hasBorder type="info" icon="Information" label="Markets close at 22:00 today." />
      </Sample>
      <Sample name="Without an icon">
        <BannerView type="warning" label="Markets close at 22:00 today." />
      </Sample>
      <Sample name="In the caller's own colours">
        <OwnLook />
      </Sample>
    </Section>
    <Section title="With a description and an action">
      <BannerView
        type="warning"
        icon="AlertTriangle"
        label="Your documents expire soon"
        description="Send us new ones by 14 March, and you can go on trading without a break."
      />
      <BannerView
        type="error"
        icon="AlertTriangle"
        label="Not enough margin"
        actionButton={<ButtonView size="xs" variant="neutral" text="Add funds" onPress={press} />}
      />
      <BannerView
        type="error"
        icon="AlertTriangle"
        label="Die Verifizierungsunterlagen konnten nicht entgegengenommen werden"
        description="Bitte fotografieren Sie Vorder- und Rückseite Ihres Personalausweises noch einmal."
        actionButton={<ButtonView size="xs" variant="neutral" text="Wiederholen" onPress={press} />}
      />
      <BannerView
        type="info"
        hasBorder
        icon="Information"
        label="تصل عمليات السحب خلال يومي عمل"
        description="سنرسل إليك إشعارًا عند وصول الأموال."
      />
    </Section>
    <Section title="Short of margin">
      <NotEnoughMarginErrorView
        label="Margin call"
        description="Your margin level is too low. Add funds or close positions to raise it."
        addFundsLabel="Add funds"
        onAddFundsPress={press}
      />
      <NotEnoughMarginErrorView
        isCompact
        label="Not enough margin"
        description="Reduce trade size or add funds"
        addFundsLabel="Add funds"
        onAddFundsPress={press}
      />
    </Section>
    <Section title="In place of what cannot be drawn">
      <FailedPartView onRetry={press} />
    </Section>
    <Section title="Widget">
      <Widget />
    </Section>
  </>
);
