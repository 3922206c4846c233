import { useState } from 'react';
import { Picture } from '#/platform/pictures/Picture';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type HtmlPictureViewProps = { uri: string; label: string | undefined; ratio: number | undefined };

/** What most pictures of articles have. */
const USUAL_RATIO = 16 / 9;

/** As wide as the article, but no larger than it was made. The text below has its place before the picture is there. */
export const HtmlPictureView = ({ uri, label, ratio = USUAL_RATIO }: HtmlPictureViewProps) => {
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
        size
          ? { maxWidth: size.width, aspectRatio: size.width / size.height }
          : [styles.awaited, { aspectRatio: ratio }],
      ]}
    />
  );
};

const useStyles = makeStyles(({ theme: { colors, radius } }) => ({
  picture: { width: '100%', borderRadius: radius.xs },
  awaited: { backgroundColor: colors.surface.tonal.default },
}));
