/*
 * Turns a legal text and its links into one run of text: the parts that linkifyText returns with
 * an href become pressable links, and the others stay plain strings.
 */
import { InlineLinkView } from '#/features/registration/components/InlineLinkView';
import { linkifyText } from '#/features/registration/logic/linkifyText';
import { TextView, type TextViewProps } from '#/ui-kit/components/text/TextView';
import type { TextLink } from '../../logic/parseHtmlAnchorLinks';
import type { LegalText } from '../../view-models/InternalKycTermsAndConditionsStep';

/**
 * All of these go to the outer text, but only preset is also handed to each link.
 */
type LegalTextViewProps = Pick<TextViewProps, 'color' | 'preset' | 'style'> & {
  value: LegalText;
  onLinkPress: (link: TextLink) => void;
};

/** A text of the client area, with its links. */
export const LegalTextView = ({ value, onLinkPress, ...props }: LegalTextViewProps) => (
  <TextView {...props}>
    {linkifyText(value.text, value.links).map(({ text, href }, index) =>
      href ? (
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a sentence never change places
        <InlineLinkView key={index} preset={props.preset} onPress={() => onLinkPress({ label: text, href })}>
          {text}
        </InlineLinkView>
      ) : (
        text
      ),
    )}
  </TextView>
);
