/*
 * Draws a catalogue page in two parts: a few icons at set sizes, tints, strokes and states, then a
 * wrapped grid with a labelled cell for each key of ICONS. The grid and the number in its title
 * read the same key list, so they cannot disagree.
 */
import { View } from 'react-native';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { ICONS, type IconName } from '#/ui-kit/components/icons/iconList';
import { TextView } from '#/ui-kit/components/text/TextView';
import { Row, Section } from '../Sections';

/**
 * Object.keys is typed as string[], so the cast is needed before a key can be passed on as an icon
 * name.
 */
const NAMES = Object.keys(ICONS) as IconName[];

/**
 * Cells are 33% wide: three take 99% of a row and the fourth wraps.
 */
export const IconsPage = () => (
  <>
    <Section title="Sizes, tint and stroke">
      <Row>
        <IconView icon="Settings" size={12} />
        <IconView icon="Settings" size={16} />
        <IconView icon="Settings" />
        <IconView icon="Settings" size={32} tint="#0064FA" />
        <IconView icon="Settings" size={32} strokeWidth={1} />
        <IconView icon="Radio" />
        <IconView icon="Radio" selected />
      </Row>
    </Section>
    <Section title={`All ${NAMES.length}`}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', rowGap: 16 }}>
        {NAMES.map((name) => (
          <View key={name} style={{ width: '33%', alignItems: 'center', gap: 4 }}>
            <IconView icon={name} />
            <TextView preset="Body/XXS" color="secondary" align="center" numberOfLines={1}>
              {name}
            </TextView>
          </View>
        ))}
      </View>
    </Section>
  </>
);
