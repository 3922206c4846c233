/*
 * Draws the kit's text components: every colour, weight and preset in the lists below, then links,
 * alignment, shrinking text and figures. The lists are mapped straight to elements, and each name
 * serves as the prop, the React key and the visible caption. The only state is the index of the
 * prompt shown, which the "Next" button changes so that `AnimatableTextView` gets a new text.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { AnimatableTextView } from '#/ui-kit/components/text/AnimatableTextView';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import type { FontWeightName, TextColorName, TextPreset } from '#/ui-kit/components/text/textStyles';
import { Row, Sample, Section } from '../Sections';

/**
 * The type rejects a name that the kit does not know but does not notice one that is left out, so
 * a new preset has to be added here by hand. Names must stay unique, as they are the keys.
 */
const PRESETS: TextPreset[] = [
  'Display/3XL',
  'Heading/XXL',
  'Heading/XL',
  'Heading/LG',
  'Heading/MD',
  'Heading/SM',
  'Subheading/XL',
  'Subheading/LG',
  'Subheading/MD',
  'Subheading/SM',
  'Subheading/XS',
  'Subheading/XXS',
  'Label/XL',
  'Label/LG',
  'Label/MD',
  'Label/SM',
  'Label/XS',
  'Label/XXS',
  'Body/XL',
  'Body/LG',
  'Body/MD',
  'Body/SM',
  'Body/XS',
  'Body/XXS',
  'Caption/XL',
  'Caption/LG',
  'Caption/MD',
  'Caption/SM',
  'Caption/XS',
  'Caption/XXS',
  'Legal/MD',
  'Legal/XS',
];

const COLORS: TextColorName[] = [
  'default',
  'primary',
  'secondary',
  'error',
  'success',
  'gain',
  'loss',
  'placeholder',
  'inverse',
  'disabled',
];

const WEIGHTS: FontWeightName[] = ['light', 'regular', 'medium', 'semiBold', 'bold', 'extraBold'];

/**
 * Must hold exactly two texts: the button goes from `prompt` to `1 - prompt`, so 0 becomes 1 and 1
 * becomes 0, and a third would never be reached.
 */
const PROMPTS = ['Enter your e-mail address', 'Choose a password'];

/**
 * The box of 160 and the single line give the shrinking text a bound to fit into. The two figures
 * have ten characters each, with signs and separators in the same places, so digits of one width
 * make them line up.
 */
export const TextPage = () => {
  const [prompt, setPrompt] = useState(0);
  return (
    <>
      <Section title="Colours">
        <Row>
          {COLORS.map((color) => (
            <TextView key={color} color={color}>
              {color}
            </TextView>
          ))}
        </Row>
      </Section>
      <Section title="Weights">
        {WEIGHTS.map((weight) => (
          <Row key={weight}>
            <TextView preset="Heading/MD" weight={weight}>
              {weight}
            </TextView>
            <TextView weight={weight}>{weight}</TextView>
          </Row>
        ))}
      </Section>
      <Section title="Links, alignment and fit">
        <TextView color="primary" underline accessibilityRole="link" onPress={() => {}}>
          Underlined, not while pressed
        </TextView>
        <TextView align="center">Centred</TextView>
        <TextView align="right">At the end</TextView>
        <View style={{ width: 160 }}>
          <TextView preset="Heading/XL" adjustsFontSizeToFit minFontSize={10} numberOfLines={1}>
            Shrinks until it fits
          </TextView>
        </View>
      </Section>
      <Section title="A text that gives way to the next">
        <AnimatableTextView preset="Heading/MD">{PROMPTS[prompt]}</AnimatableTextView>
        <ButtonView size="sm" text="Next" onPress={() => setPrompt(1 - prompt)} />
      </Section>
      <Section title="Figures, with digits of one width">
        <NumberView value="-$1,111.11" />
        <NumberView value="-$8,080.40" />
      </Section>
      <Section title="Presets">
        {PRESETS.map((preset) => (
          <Sample key={preset} name={preset}>
            <TextView preset={preset}>1.08412 Gold</TextView>
          </Sample>
        ))}
      </Section>
    </>
  );
};
