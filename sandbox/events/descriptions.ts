/** What each sort of figure is, as HTML. "%" stands for the country. */
const TEXTS: Record<string, string> = {
  rate: `<p>The central bank of % decides at which <strong>interest rate</strong> commercial banks can borrow from it or leave money with it overnight. Every other rate in the economy, from savings to mortgages, follows sooner or later.</p>
<ul><li>A higher rate than expected tends to support the currency.</li><li>A lower one tends to weigh on it.</li></ul>
<p>Markets have usually made up their minds about the decision itself. What moves them is the outlook in the statement that comes with it.</p>`,
  minutes: `<p>The record of the latest policy meeting in %. It tells how the members argued, how united they were, and what would change their minds.</p>
<p>Traders compare its wording with that of the statement. A <em>single new adjective</em> can move short-dated bonds and, through them, the currency.</p>
<p>There is no figure to forecast, so the calendar shows none.</p>`,
  speech: `<p>Those who set the interest rates of % speak in public and often take questions. Nothing is decided there, yet a hint about the next steps can matter as much as a decision.</p>
<p>Speeches have no forecast and no result. <strong>Prices may move while one is still going on</strong>, sometimes in both directions.</p>`,
  inflation: `<p>The index follows the price of a basket of goods and services that households in % buy. It is the most watched measure of <strong>inflation</strong>.</p>
<ul><li><strong>YoY</strong> compares with the same month a year ago.</li><li><strong>MoM</strong> compares with the month before.</li></ul>
<p>When prices rise faster than the central bank wants, higher interest rates become more likely, which tends to support the currency and to weigh on bonds.</p>`,
  producers: `<p>The index follows the prices that producers in % receive for what they sell. Part of a change reaches the shops some months later, so it is read as an early sign of consumer prices.</p>
<p>Energy and raw materials make it swing more than the consumer price index.</p>`,
  jobs: `<p>How many people in % have work, and how many look for it. Employment follows the economy with a delay, but it decides what households can spend.</p>
<p>A stronger labour market than expected tends to support the currency. <em>Read it together with wages</em>: scarce workers ask for more.</p>`,
  payrolls: `<p>Once a month the statistics office of % counts the jobs outside farming. For many traders it is <strong>the release of the month</strong>: it covers the whole economy and comes early.</p>
<table><tr><th>Figure</th><th>Tells</th></tr><tr><td>Payrolls</td><td>how many jobs were added</td></tr><tr><td>Earnings</td><td>what they pay</td></tr><tr><td>Unemployment</td><td>who is still looking</td></tr></table>
<p>All three come out in the same second and can point in different directions. Spreads often widen for a moment.</p>`,
  claims: `<p>The number of people in % who asked for unemployment benefits for the first time in the past week. It is the quickest look at the labour market that there is.</p>
<p>Single weeks are noisy, above all around public holidays. Most readers therefore look at the average of four weeks.</p>`,
  growth: `<p>The <strong>gross domestic product</strong> is the value of all goods and services made in %. Its change from one quarter to the next is the broadest measure of how the economy is doing.</p>
<p>The first estimate moves markets most. Later ones correct it, sometimes by more than the change itself.</p>`,
  sales: `<p>What shops in % have sold, by value. Household spending is the largest part of most economies, and this is its first monthly trace.</p>
<p>Cars and fuel make the figure jump. Without them it says more about the trend.</p>`,
  production: `<p>How much factories, mines and utilities in % have produced or been asked to produce. The figure reacts quickly to the ups and downs of the economy.</p>
<p>One large order, for aircraft for example, can distort a whole month.</p>`,
  trade: `<p>The difference between what % sells to other countries and what it buys from them. A positive figure means that more was sold.</p>
<p>Foreign buyers need the currency to pay, so a lasting surplus tends to support it.</p>`,
  survey: `<p>Purchasing managers in % are asked each month whether orders, output, jobs and prices have gone up or down. Their answers make one number.</p>
<ul><li>Above <strong>50</strong> business is growing.</li><li>Below 50 it is shrinking.</li></ul>
<p>Because it asks about the current month, it comes weeks before official figures.</p>`,
  confidence: `<p>A survey of how people in % see the present and the months ahead. Those who feel safe spend and invest more.</p>
<p>The direction over several months says more than the number itself.</p>`,
  auction: `<p>The treasury of % sells bonds that run for ten years. The figure is the average yield that buyers have asked for.</p>
<p>Strong demand brings the yield down. Weak demand can lift yields across the market.</p>`,
  oil: `<p>How much the commercial stocks in % have changed in the past week, in barrels. It is the most regular look at supply and demand in the oil market.</p>
<ul><li>Stocks that <strong>fall</strong> more than expected speak of strong demand and tend to support the oil price.</li><li>Stocks that <strong>rise</strong> tend to weigh on it.</li></ul>
<p>Imports, refinery maintenance and storms can explain much of a single week.</p>`,
  gas: `<p>How much natural gas has been put into underground storage in %, or taken out, in the past week, in cubic feet.</p>
<p>Stocks grow from spring to autumn and shrink in winter. What counts is the difference from the usual for the season, and that is mostly the weather.</p>`,
  housing: `<p>Who buys a home also buys furniture, paint and a loan. That makes the housing market in % an early sign for the rest of the economy, and a sensitive one: it feels a change of interest rates first.</p>`,
  reserves: `<p>What the central bank of % holds in foreign currencies and gold. It can use them to steady its own currency.</p>`,
  credit: `<p>What banks in % have newly lent to households and companies. More credit today is more activity tomorrow, which also matters to those who sell raw materials to the country.</p>`,
};

/**
 * Puts the country wherever a text has "%", so "speech" with "Japan" begins "Those who set the
 * interest rates of Japan speak in public". For that reason no text can use the sign for per cent;
 * it would be replaced as well. The name goes into the HTML as it stands and lands in the middle
 * of sentences, so it needs its article where it has one, as in "the United States". A sort of
 * figure that TEXTS does not know causes no error, so a misspelt key shows only in the missing
 * description.
 */
export const describe = (about: string, country: string): string =>
  (TEXTS[about] ?? '').replaceAll('%', country);
