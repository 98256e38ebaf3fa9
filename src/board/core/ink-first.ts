/** Long work on the pages gives way to the pen. */
import { session } from "./state";

export const pause = (ms: number): Promise<void> => new Promise((resolve) => setTimeout(resolve, ms));

/** Done when no gesture is under way on the board. */
export async function penRests(): Promise<void> {
  while (session.interaction) await pause(100);
}
