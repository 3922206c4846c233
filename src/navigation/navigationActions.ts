/** What the navigation library's stacks understand, as plain records: stores run without React. */
export type StackAction = {
  type: 'PUSH' | 'POP_TO';
  payload: { name: string; params?: object };
};

/** One more route on top. */
export const push = (name: string, params?: object): StackAction => ({
  type: 'PUSH',
  payload: { name, params },
});

/** Back to the nearest route of that name. Where there is none, it takes the place of the one in front. */
export const popTo = (name: string, params?: object): StackAction => ({
  type: 'POP_TO',
  payload: { name, params },
});
