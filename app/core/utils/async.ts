export const delay = (ms: number): Promise<void> => new Promise((resolve) => setTimeout(resolve, ms));

/** Runs the steps one after another and yields the last result. The first failure ends the run. */
export async function sequence<T>(steps: readonly (() => Promise<T>)[]): Promise<T | undefined> {
  let result: T | undefined;
  for (const step of steps) result = await step();
  return result;
}
