// Tells whether Kelvo itself has its port: there is one Kelvo for each address.
import { GREETING } from "./server.mjs";

export async function isKelvoAt(address) {
  try {
    const answer = await fetch(`${address}/who`, { signal: AbortSignal.timeout(2000) });
    return answer.ok && (await answer.text()) === GREETING;
  } catch {
    return false;
  }
}
