import { BaseSequencer, type TestSpecification } from 'vitest/node';

/** What takes more than a minute, and mostly waits. */
const LONGEST = [
  'test/phone-layouts/',
  'src/app/pressedAgain',
  'src/app/faultRun',
  'src/app/equalTrades',
  'src/app/closingTrades',
  'src/app/doubts',
  'src/app/missedEvents',
  'src/app/tradeOutcomes',
  'test/journeys/dragging',
];

/** The longest begin first: they would end last and alone, and leave room for others meanwhile. */
export class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const sorted = await super.sort(files);
    const longest = LONGEST.flatMap((path) => sorted.filter(({ moduleId }) => moduleId.includes(path)));
    return [...new Set([...longest, ...sorted])];
  }
}
