/*
 * Maps each icon name to a component that draws it. The drawings are made once, when the module
 * loads: `drawLines` turns a list of shapes into a line drawing, and `drawArea` turns path data
 * into a filled one, while logos and own drawings arrive finished. The lucide icons are imported
 * one by one by path, so that the package's index and the rest of its icons stay out of the
 * bundle. Paths written out here must fit the square of 24 units that both helpers set as their
 * view box.
 */
import arrowDown from 'lucide/dist/esm/icons/arrow-down.mjs';
import arrowDownUp from 'lucide/dist/esm/icons/arrow-down-up.mjs';
import arrowLeft from 'lucide/dist/esm/icons/arrow-left.mjs';
import arrowRight from 'lucide/dist/esm/icons/arrow-right.mjs';
import arrowRightLeft from 'lucide/dist/esm/icons/arrow-right-left.mjs';
import arrowUp from 'lucide/dist/esm/icons/arrow-up.mjs';
import bell from 'lucide/dist/esm/icons/bell.mjs';
import bellPlus from 'lucide/dist/esm/icons/bell-plus.mjs';
import briefcase from 'lucide/dist/esm/icons/briefcase.mjs';
import bug from 'lucide/dist/esm/icons/bug.mjs';
import building from 'lucide/dist/esm/icons/building.mjs';
import calendar from 'lucide/dist/esm/icons/calendar.mjs';
import calendarClock from 'lucide/dist/esm/icons/calendar-clock.mjs';
import calendarDays from 'lucide/dist/esm/icons/calendar-days.mjs';
import calendarX from 'lucide/dist/esm/icons/calendar-x.mjs';
import chartCandlestick from 'lucide/dist/esm/icons/chart-candlestick.mjs';
import chartColumnDecreasing from 'lucide/dist/esm/icons/chart-column-decreasing.mjs';
import chartLine from 'lucide/dist/esm/icons/chart-line.mjs';
import check from 'lucide/dist/esm/icons/check.mjs';
import chevronDown from 'lucide/dist/esm/icons/chevron-down.mjs';
import chevronRight from 'lucide/dist/esm/icons/chevron-right.mjs';
import circleCheck from 'lucide/dist/esm/icons/circle-check.mjs';
import circleMinus from 'lucide/dist/esm/icons/circle-minus.mjs';
import circleQuestionMark from 'lucide/dist/esm/icons/circle-question-mark.mjs';
import circleX from 'lucide/dist/esm/icons/circle-x.mjs';
import clock from 'lucide/dist/esm/icons/clock.mjs';
import copy from 'lucide/dist/esm/icons/copy.mjs';
import diff from 'lucide/dist/esm/icons/diff.mjs';
import equal from 'lucide/dist/esm/icons/equal.mjs';
import eye from 'lucide/dist/esm/icons/eye.mjs';
import eyeOff from 'lucide/dist/esm/icons/eye-off.mjs';
import gift from 'lucide/dist/esm/icons/gift.mjs';
import globe from 'lucide/dist/esm/icons/globe.mjs';
import headset from 'lucide/dist/esm/icons/headset.mjs';
import info from 'lucide/dist/esm/icons/info.mjs';
import layers from 'lucide/dist/esm/icons/layers.mjs';
import layoutGrid from 'lucide/dist/esm/icons/layout-grid.mjs';
import listSortAscending from 'lucide/dist/esm/icons/list-sort-ascending.mjs';
import listSortDescending from 'lucide/dist/esm/icons/list-sort-descending.mjs';
import lock from 'lucide/dist/esm/icons/lock.mjs';
import logOut from 'lucide/dist/esm/icons/log-out.mjs';
import messageCircleQuestionMark from 'lucide/dist/esm/icons/message-circle-question-mark.mjs';
import messageSquareText from 'lucide/dist/esm/icons/message-square-text.mjs';
import moon from 'lucide/dist/esm/icons/moon.mjs';
import moveLeft from 'lucide/dist/esm/icons/move-left.mjs';
import moveRight from 'lucide/dist/esm/icons/move-right.mjs';
import pencil from 'lucide/dist/esm/icons/pencil.mjs';
import pinOff from 'lucide/dist/esm/icons/pin-off.mjs';
import plus from 'lucide/dist/esm/icons/plus.mjs';
import rotateCcwClock from 'lucide/dist/esm/icons/rotate-ccw-clock.mjs';
import rotateCw from 'lucide/dist/esm/icons/rotate-cw.mjs';
import search from 'lucide/dist/esm/icons/search.mjs';
import settings from 'lucide/dist/esm/icons/settings.mjs';
import slidersHorizontal from 'lucide/dist/esm/icons/sliders-horizontal.mjs';
import sun from 'lucide/dist/esm/icons/sun.mjs';
import trash from 'lucide/dist/esm/icons/trash.mjs';
import trendingDown from 'lucide/dist/esm/icons/trending-down.mjs';
import trendingUp from 'lucide/dist/esm/icons/trending-up.mjs';
import triangleExclamationPoint from 'lucide/dist/esm/icons/triangle-exclamation-point.mjs';
import userRound from 'lucide/dist/esm/icons/user-round.mjs';
import userRoundCog from 'lucide/dist/esm/icons/user-round-cog.mjs';
import wallet from 'lucide/dist/esm/icons/wallet.mjs';
import x from 'lucide/dist/esm/icons/x.mjs';
import { drawArea, drawLines, type IconDrawing } from './IconDrawing';
import {
  AppleLogo,
  Facebook,
  GoogleLogo,
  LinkedIn,
  Twitter,
  YouTube,
  Zelvarin,
  ZelvarinWhite,
} from './logos';
import { EmptyAlertsBell, MaintenanceMode, Radio } from './ownDrawings';

/** Every icon of the kit by its name. */
export const ICONS = {
  AboutUs: drawLines(building),
  AlertTriangle: drawLines(triangleExclamationPoint),
  AppleLogo,
  ArrowDown: drawLines(arrowDown),
  ArrowDownFilled: drawArea('M11.2 16.4a1 1 0 0 0 1.6 0l5.6-7.8a1 1 0 0 0-.8-1.6H6.4a1 1 0 0 0-.8 1.6Z'),
  ArrowFilled: drawArea(
    'M13.3 18.7a1.5 1.5 0 0 1-2.6 0L3.6 6.8A1.5 1.5 0 0 1 4.9 4.5h14.2a1.5 1.5 0 0 1 1.3 2.3Z',
  ),
  ArrowLeft: drawLines(arrowLeft),
  ArrowLongLeft: drawLines(moveLeft),
  ArrowLongRight: drawLines(moveRight),
  ArrowRight: drawLines(arrowRight),
  ArrowUp: drawLines(arrowUp),
  ArrowUpFilled: drawArea('M12.8 7.6a1 1 0 0 0-1.6 0l-5.6 7.8a1 1 0 0 0 .8 1.6h11.2a1 1 0 0 0 .8-1.6Z'),
  Bell: drawLines(bell),
  BellAdd: drawLines(bellPlus),
  Briefcase: drawLines(briefcase),
  Bug: drawLines(bug),
  Calendar: drawLines(calendar),
  CalendarActionNoEvent: drawLines(calendarX),
  Candle: drawLines(chartCandlestick),
  Check: drawLines(check),
  CheckCircle: drawLines(circleCheck),
  ChevronDown: drawLines(chevronDown),
  ChevronRight: drawLines(chevronRight),
  Circle: drawArea('M12 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20Z'),
  Clock: drawLines(clock),
  Close: drawLines(x),
  CloseThin: drawLines([['path', { d: 'M19 5 5 19M5 5l14 14' }]]),
  ContactUs: drawLines(headset),
  Copy: drawLines(copy),
  CreditCardDown: drawLines([
    [
      'path',
      { d: 'M21 10V7a2 2 0 0 0-2-2H5a2 2 0 0 0-2 2v10a2 2 0 0 0 2 2h7M3 10h18M19 14v7M16 18l3 3 3-3' },
    ],
  ]),
  CreditCardUp: drawLines([
    [
      'path',
      { d: 'M21 10V7a2 2 0 0 0-2-2H5a2 2 0 0 0-2 2v10a2 2 0 0 0 2 2h7M3 10h18M19 21v-7M16 17l3-3 3 3' },
    ],
  ]),
  CrossCircle: drawLines(circleX),
  CrossCircleFilled: drawArea(
    'M12 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20Zm4.1 12.7a1 1 0 0 1-1.4 1.4L12 13.4l-2.7 2.7a1 1 0 0 1-1.4-1.4l2.7-2.7-2.7-2.7a1 1 0 0 1 1.4-1.4l2.7 2.7 2.7-2.7a1 1 0 0 1 1.4 1.4L13.4 12Z',
  ),
  Delete: drawLines(trash),
  DragHandle: drawLines(equal),
  EconomicCalendar: drawLines(calendarDays),
  Edit: drawLines(pencil),
  EmptyAlertsBell,
  Eye: drawLines(eye),
  EyeOff: drawLines(eyeOff),
  Facebook,
  Faqs: drawLines(messageCircleQuestionMark),
  Feedback: drawLines(messageSquareText),
  Filter: drawLines(slidersHorizontal),
  FilterCheck: drawLines([
    ['path', { d: 'M10 5H3M12 19H3M14 3v4M16 17l2 2 4-4M21 12h-9M21 5h-7M8 10v4M8 12H3' }],
  ]),
  Funding: drawLines(wallet),
  GoogleLogo,
  Grid: drawLines(layoutGrid),
  Help: drawLines(circleQuestionMark),
  History: drawLines(rotateCcwClock),
  Information: drawLines(info),
  Layers: drawLines(layers),
  LineChartUp: drawLines(chartLine),
  LinkedIn,
  LogOut: drawLines(logOut),
  MaintenanceMode,
  ManageAccounts: drawLines(userRoundCog),
  MarketClosed: drawLines(lock),
  MinusCircle: drawLines(circleMinus),
  Moon: drawLines(moon),
  MoreHorizontal: drawArea(
    'M5 10.2a1.8 1.8 0 1 0 0 3.6 1.8 1.8 0 0 0 0-3.6Zm7 0a1.8 1.8 0 1 0 0 3.6 1.8 1.8 0 0 0 0-3.6Zm7 0a1.8 1.8 0 1 0 0 3.6 1.8 1.8 0 0 0 0-3.6Z',
  ),
  PayDate: drawLines(calendarClock),
  PinCrossed: drawLines(pinOff),
  Plus: drawLines(plus),
  PlusMinus: drawLines(diff),
  Profile: drawLines(userRound),
  Radio,
  ReferFriend: drawLines(gift),
  Retry: drawLines(rotateCw),
  Search: drawLines(search),
  Settings: drawLines(settings),
  SortDirectionAsc: drawLines(listSortAscending),
  SortDirectionDsc: drawLines(listSortDescending),
  Sun: drawLines(sun),
  Transfer: drawLines(arrowRightLeft),
  TransferSwitch: drawLines(arrowDownUp),
  TrendDown: drawLines(trendingDown),
  TrendUp: drawLines(trendingUp),
  Twitter,
  WeakFinancialGrowth: drawLines(chartColumnDecreasing),
  World: drawLines(globe),
  YouTube,
  Zelvarin,
  ZelvarinWhite,
} satisfies Record<string, IconDrawing>;

/**
 * Follows the keys of `ICONS`, so adding, renaming or removing an entry changes the type, and
 * callers with an outdated name stop compiling. This works because the object is checked with
 * `satisfies`: an annotation as Record<string, IconDrawing> would widen the names to plain
 * strings. A new name compiles without a case in `getIconColorProps` and then gets the tint as its
 * stroke. That suits `drawLines`, but an entry made with `drawArea` needs its own case there, as
 * `MoreHorizontal` has.
 */
export type IconName = keyof typeof ICONS;
