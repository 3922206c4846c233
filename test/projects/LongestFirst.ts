import { BaseSequencer, type TestSpecification } from 'vitest/node';

/** What takes longest, and mostly waits. */
const LONGEST = /\/(test\/phone-layouts|src\/app)\//;

/** The longest begin first: they would end last and alone, and leave room for others meanwhile. */
export class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const isLongest = ({ moduleId }: TestSpecification) => LONGEST.test(moduleId);
    const sorted = await super.sort(files);
    return [...sorted.filter(isLongest), ...sorted.filter((file) => !isLongest(file))];
  }
}
