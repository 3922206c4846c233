import { View } from 'react-native';
import { ErrorMessageWithIconView } from '#/legacy-ui/components/numeric-stepper/ErrorMessageWithIconView';

type FieldMessageViewProps = { message: string | undefined; testID?: string };

/** What is wrong with the field above. Its room is kept, so that nothing moves away from under a finger. */
export const FieldMessageView = ({ message, testID }: FieldMessageViewProps) => (
  <View style={ROOM}>{message && <ErrorMessageWithIconView testID={testID} message={message} />}</View>
);

const ROOM = { minHeight: 18 };
