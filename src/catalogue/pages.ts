import { type ComponentType, lazy } from 'react';

/** The newer kit and what is drawn with it. */
export const KIT_PAGES: Record<string, ComponentType> = {
  Text: lazy(() => import('./pages/TextPage').then(({ TextPage }) => ({ default: TextPage }))),
  Buttons: lazy(() => import('./pages/ButtonsPage').then(({ ButtonsPage }) => ({ default: ButtonsPage }))),
  Icons: lazy(() => import('./pages/IconsPage').then(({ IconsPage }) => ({ default: IconsPage }))),
  Checkboxes: lazy(() =>
    import('./pages/CheckboxesPage').then(({ CheckboxesPage }) => ({ default: CheckboxesPage })),
  ),
  Tabs: lazy(() => import('./pages/TabsPage').then(({ TabsPage }) => ({ default: TabsPage }))),
  Chips: lazy(() => import('./pages/ChipsPage').then(({ ChipsPage }) => ({ default: ChipsPage }))),
  Bars: lazy(() => import('./pages/BarsPage').then(({ BarsPage }) => ({ default: BarsPage }))),
  Rows: lazy(() => import('./pages/RowsPage').then(({ RowsPage }) => ({ default: RowsPage }))),
  Lists: lazy(() => import('./pages/ListsPage').then(({ ListsPage }) => ({ default: ListsPage }))),
  ReorderableLists: lazy(() =>
    import('./pages/ReorderableListsPage').then(({ ReorderableListsPage }) => ({
      default: ReorderableListsPage,
    })),
  ),
  BottomSheets: lazy(() =>
    import('./pages/BottomSheetsPage').then(({ BottomSheetsPage }) => ({ default: BottomSheetsPage })),
  ),
  Banners: lazy(() => import('./pages/BannersPage').then(({ BannersPage }) => ({ default: BannersPage }))),
  TextInputs: lazy(() =>
    import('./pages/TextInputsPage').then(({ TextInputsPage }) => ({ default: TextInputsPage })),
  ),
  Dropdowns: lazy(() =>
    import('./pages/DropdownsPage').then(({ DropdownsPage }) => ({ default: DropdownsPage })),
  ),
  PhoneNumber: lazy(() =>
    import('./pages/PhoneNumberPage').then(({ PhoneNumberPage }) => ({ default: PhoneNumberPage })),
  ),
  Dates: lazy(() => import('./pages/DatesPage').then(({ DatesPage }) => ({ default: DatesPage }))),
  SymbolRows: lazy(() =>
    import('./pages/SymbolRowsPage').then(({ SymbolRowsPage }) => ({ default: SymbolRowsPage })),
  ),
  LivePrices: lazy(() => import('./LivePriceList').then(({ LivePriceList }) => ({ default: LivePriceList }))),
  InstrumentCards: lazy(() =>
    import('./pages/InstrumentCardsPage').then(({ InstrumentCardsPage }) => ({
      default: InstrumentCardsPage,
    })),
  ),
  DiscoverCards: lazy(() =>
    import('./pages/DiscoverCardsPage').then(({ DiscoverCardsPage }) => ({ default: DiscoverCardsPage })),
  ),
  Trades: lazy(() => import('./pages/TradesPage').then(({ TradesPage }) => ({ default: TradesPage }))),
  EconomicCalendar: lazy(() =>
    import('./pages/EconomicCalendarPage').then(({ EconomicCalendarPage }) => ({
      default: EconomicCalendarPage,
    })),
  ),
  ModifyOrder: lazy(() =>
    import('./pages/ModifyOrderPage').then(({ ModifyOrderPage }) => ({ default: ModifyOrderPage })),
  ),
  Toasts: lazy(() => import('./pages/ToastsPage').then(({ ToastsPage }) => ({ default: ToastsPage }))),
};

/** The older kit. */
export const LEGACY_PAGES: Record<string, ComponentType> = {
  Illustrations: lazy(() =>
    import('./pages/IllustrationsPage').then(({ IllustrationsPage }) => ({ default: IllustrationsPage })),
  ),
  LegacyButtons: lazy(() =>
    import('./pages/LegacyButtonsPage').then(({ LegacyButtonsPage }) => ({ default: LegacyButtonsPage })),
  ),
  LegacyModals: lazy(() =>
    import('./pages/LegacyModalsPage').then(({ LegacyModalsPage }) => ({ default: LegacyModalsPage })),
  ),
  LegacyScreens: lazy(() =>
    import('./pages/LegacyScreensPage').then(({ LegacyScreensPage }) => ({ default: LegacyScreensPage })),
  ),
  LegacySections: lazy(() =>
    import('./pages/LegacySectionsPage').then(({ LegacySectionsPage }) => ({ default: LegacySectionsPage })),
  ),
  SwitchSlider: lazy(() =>
    import('./pages/SwitchSliderPage').then(({ SwitchSliderPage }) => ({ default: SwitchSliderPage })),
  ),
  NumericStepper: lazy(() =>
    import('./pages/NumericStepperPage').then(({ NumericStepperPage }) => ({ default: NumericStepperPage })),
  ),
  LegacyInputs: lazy(() =>
    import('./pages/LegacyInputsPage').then(({ LegacyInputsPage }) => ({ default: LegacyInputsPage })),
  ),
};
