import { desk } from '../startStores';
import { ACCOUNTS, type FaultRun, pause } from './startFaultRun';
import { buy } from './wishes';

const DEMO = '5004';
/** Of the live accounts whose trades the app can show. */
const LIVE = ['5001', '5002'];
/** The app would have changed the account by then. */
const LONGEST_SWITCH_MS = 2500;

/** Whoever has traded with real money and has chosen the demo account stays there, whatever is paid in meanwhile. */
export const practise = async (run: FaultRun): Promise<void> => {
  const { app, faults, getLogin, navigation, random, switchAccount } = run;
  if (getLogin() !== DEMO) await switchAccount();
  const isEmptied = random() < 0.7;
  if (isEmptied) for (const login of LIVE) await desk.setBook({ balance: 0 }, login);
  await app.tradingAccountsStore.onRefresh();
  await buy(run, 'AUDUSD', 0.31).ask(async (press) => void (await press()));
  await desk.setBook({ balance: ACCOUNTS['5001'].balance + 250 }, '5001');
  navigation.open('HomeScreen');
  await pause(LONGEST_SWITCH_MS);
  if (getLogin() !== DEMO)
    faults.push(`Put on the live account after a payment${isEmptied ? ' into the empty one' : ''}`);
  navigation.returnToPortfolio();
  run.toasts.takeTold();
  await run.takeNewCalls();
};
