import { AddedRow } from './drawings/AddedRow';
import { ApplicationForm } from './drawings/ApplicationForm';
import { BlankWatchlist } from './drawings/BlankWatchlist';
import { BlueMark } from './drawings/BlueMark';
import { BrandTile } from './drawings/BrandTile';
import { Briefcase } from './drawings/Briefcase';
import { ClockFace } from './drawings/ClockFace';
import { DepositCard } from './drawings/DepositCard';
import { EmptyTray } from './drawings/EmptyTray';
import { FailedList } from './drawings/FailedList';
import { Hourglass } from './drawings/Hourglass';
import { IdentityCard } from './drawings/IdentityCard';
import { LockedBriefcase } from './drawings/LockedBriefcase';
import { LockedWatchlist } from './drawings/LockedWatchlist';
import { Magnifier } from './drawings/Magnifier';
import { MaintenanceDay } from './drawings/MaintenanceDay';
import { NewStar } from './drawings/NewStar';
import { PendingForm } from './drawings/PendingForm';
import { RenewedPhone } from './drawings/RenewedPhone';
import { RestingBell } from './drawings/RestingBell';
import { RisingCandles } from './drawings/RisingCandles';
import { Rocket } from './drawings/Rocket';
import { SignedOutAccount } from './drawings/SignedOutAccount';
import { StarredList } from './drawings/StarredList';
import { StopLoss } from './drawings/StopLoss';
import { SwappedCoins } from './drawings/SwappedCoins';
import { TakeProfit } from './drawings/TakeProfit';
import { TradingPhone } from './drawings/TradingPhone';
import { UpdatedApp } from './drawings/UpdatedApp';
import { Wallet } from './drawings/Wallet';
import { WithdrawCard } from './drawings/WithdrawCard';

/** All drawings in one file of their own, which a browser reads when the first of them appears. */
export const allDrawings = {
  AddedRow,
  ApplicationForm,
  BlankWatchlist,
  BlueMark,
  BrandTile,
  Briefcase,
  ClockFace,
  DepositCard,
  EmptyTray,
  FailedList,
  Hourglass,
  IdentityCard,
  LockedBriefcase,
  LockedWatchlist,
  Magnifier,
  MaintenanceDay,
  NewStar,
  PendingForm,
  RenewedPhone,
  RestingBell,
  RisingCandles,
  Rocket,
  SignedOutAccount,
  StarredList,
  StopLoss,
  SwappedCoins,
  TakeProfit,
  TradingPhone,
  UpdatedApp,
  Wallet,
  WithdrawCard,
};
