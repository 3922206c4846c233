import { Fragment } from 'react';
import { TextView } from '#/ui-kit/components/text/TextView';
import type { NotificationTexts } from '../../view-models/describeNotification';

type NotificationTextViewProps = Pick<NotificationTexts, 'sentence' | 'highlights'> & { testID: string };

/** A price does not part from its "@", nor a size from its side. */
const keepFiguresWithWords = (text = ''): string => text.replaceAll(/ (?=[\d.,]+( |$))/g, '\u00a0');

const NAMES = /\{(\w+)\}/;

/** The sentence with its highlights in bold, wherever the language has them. */
export const NotificationTextView = ({ sentence, highlights, testID }: NotificationTextViewProps) => (
  <TextView testID={testID} preset="Body/SM" color="secondary">
    {sentence.split(NAMES).map((part, index) => {
      const key = `${index} ${part}`;
      // Every second part is a name.
      return index % 2 === 0 ? (
        <Fragment key={key}>{part}</Fragment>
      ) : (
        <TextView key={key} testID={`${testID}.${part}`} preset="Label/SM">
          {keepFiguresWithWords(highlights[part])}
        </TextView>
      );
    })}
  </TextView>
);
