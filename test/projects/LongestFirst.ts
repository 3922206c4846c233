import { relative } from 'node:path';
import { BaseSequencer, type TestSpecification } from 'vitest/node';
import { hashText } from '../../scripts/hashText.ts';
import { ROOT } from './resolveAs.ts';

/** What takes longest, in this order. A fresh clone knows no durations. */
const LONGEST: readonly string[] = [
  'test/phone-layouts/arabic.test.ts',
  'test/phone-layouts/english.test.ts',
  'test/phone-layouts/german.test.ts',
  'src/app/pressedAgain.test.ts',
  'src/app/faultRun.test.ts',
  'test/journeys/dragging.test.ts',
  'test/journeys/closeTrades.test.ts',
  'src/app/equalTrades.test.ts',
  'test/journeys/manageTrades.test.ts',
  'src/app/doubts.test.ts',
  'test/journeys/portfolioScreen.test.ts',
  'src/app/missedEvents.test.ts',
  'test/journeys/history.test.ts',
  'src/app/tradeOutcomes.test.ts',
];

/**
 * What takes longest begins first, or it would end last and alone. The other files with a process of their own are
 * mixed, so that those that mostly wait run beside those that keep browsers busy. Files that share one stay together.
 */
export class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const describe = (file: TestSpecification) => {
      const { config, name } = file.project;
      const path = relative(ROOT, file.moduleId);
      const place = LONGEST.indexOf(path);
      return {
        file,
        place: place < 0 ? LONGEST.length : place,
        key: config.isolate ? hashText(path + name) : `~${name}`,
      };
    };
    return files
      .map(describe)
      .sort(
        (one, other) => one.place - other.place || (one.key < other.key ? -1 : Number(one.key > other.key)),
      )
      .map(({ file }) => file);
  }
}
