import { BaseSequencer, type TestSpecification } from 'vitest/node';

const LONGEST = 'phone-layouts';

/** What takes longest begins first, or it would end last and alone. The others stay in the order of their projects. */
export class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const isLongest = ({ project }: TestSpecification) => project.name === LONGEST;
    const sorted = await super.sort(files);
    return [...sorted.filter(isLongest), ...sorted.filter((file) => !isLongest(file))];
  }
}
