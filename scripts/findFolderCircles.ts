export type Import = { from: string; to: string };

/** Each feature and each subject of the platform is a folder of its own. Otherwise those right below `src` count. */
const folderOf = (file: string): string | undefined =>
  /^src\/((?:features|platform)\/[^/]+|[^/]+)\//.exec(file)?.[1];

/** The shortest way round for each folder that lies on a circle: one import for each step. */
export const findFolderCircles = (imports: readonly Import[]): Import[][] => {
  const steps = new Map<string, Map<string, Import>>();
  for (const step of imports) {
    const [from, to] = [folderOf(step.from), folderOf(step.to)];
    if (from && to && from !== to) steps.set(from, (steps.get(from) ?? new Map()).set(to, step));
  }

  const findWayBack = (start: string): Import[] | undefined => {
    const ways = new Map<string, Import[]>([[start, []]]);
    for (const [folder, way] of ways) {
      for (const [next, step] of steps.get(folder) ?? []) {
        if (next === start) return [...way, step];
        if (!ways.has(next)) ways.set(next, [...way, step]);
      }
    }
    return undefined;
  };

  const circles = new Map<string, Import[]>();
  for (const folder of steps.keys()) {
    const circle = findWayBack(folder);
    if (circle) circles.set(String(circle.map(({ from }) => from).sort()), circle);
  }
  return [...circles.values()];
};
