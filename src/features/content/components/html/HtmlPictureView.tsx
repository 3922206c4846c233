import { useState } from 'react';
import { Picture } from '#/platform/pictures/Picture';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type HtmlPictureViewProps = { uri: string; label: string | undefined };

/** What most pictures of articles have, until this one has said its own. */
const USUAL_RATIO = 16 / 9;

/** As wide as the article, but no larger than it was made. */
export const HtmlPictureView = ({ uri, label }: HtmlPictureViewProps) => {
  const styles = useStyles();
  const [size, setSize] = useState<{ width: number; height: number }>();
  return (
    <Picture
      uri={uri}
      accessibilityLabel={label}
      contentFit="contain"
      onLoad={setSize}
      style={[
        styles.picture,
        size ? { maxWidth: size.width, aspectRatio: size.width / size.height } : styles.awaited,
      ]}
    />
  );
};

const useStyles = makeStyles(({ theme: { colors, radius } }) => ({
  picture: { width: '100%', borderRadius: radius.xs },
  awaited: { aspectRatio: USUAL_RATIO, backgroundColor: colors.surface.tonal.default },
}));
