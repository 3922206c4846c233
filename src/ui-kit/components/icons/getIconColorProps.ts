/*
 * Chooses, by icon name, which of fill, stroke and colour carry the tint. The choice has to suit
 * the way the icon is drawn: `drawLines` takes the first usable value of stroke, fill and colour,
 * `drawArea` takes fill or else colour, and `drawPicture` reads none of them.
 */
import type { IconName } from './iconList';

type IconColorProps = { fill?: string; stroke?: string; color?: string };

/** How a tint reaches a drawing. Most icons are lines, so most take it as their stroke. */
export const getIconColorProps = (icon: IconName, tint: string): IconColorProps => {
  switch (icon) {
    // Areas and line drawings share this case. `Circle` is painted with the fill, while `Candle`
    // has no stroke from here, so its lines fall back to the fill and its inside stays empty.
    case 'Candle':
    case 'ArrowDownFilled':
    case 'ArrowUpFilled':
    case 'MarketClosed':
    case 'WeakFinancialGrowth':
    case 'PayDate':
    case 'Circle':
    case 'CrossCircleFilled':
    case 'ZelvarinWhite':
    case 'Bug':
    case 'AppleLogo':
    case 'TransferSwitch':
      return { fill: tint };
    case 'ArrowFilled':
    case 'BellAdd':
      return { fill: tint, stroke: tint };
    case 'CloseThin':
    case 'SortDirectionAsc':
    case 'SortDirectionDsc':
    case 'Layers':
    case 'Filter':
      return { stroke: tint, color: tint };
    // A line drawing again: with neither stroke nor fill given, its lines take the colour.
    case 'EconomicCalendar':
      return { color: tint };
    case 'Twitter':
    case 'Facebook':
    case 'LinkedIn':
    case 'YouTube':
    case 'MoreHorizontal':
      // These are areas, which don't read the stroke. A line drawing would skip 'none' and go on
      // to the fill.
      return { fill: tint, stroke: 'none', color: tint };
    case 'EmptyAlertsBell':
    case 'MaintenanceMode':
      // Pictures ignore this, so the tint is left out altogether.
      return { stroke: 'none' };
    case 'GoogleLogo':
      return {};
    default:
      // Right for line drawings. An icon made with `drawArea` needs a case of its own that returns
      // a fill or a colour, since a stroke alone never reaches it. `Zelvarin` lands here as well
      // and ignores the stroke.
      return { stroke: tint };
  }
};
