export const clamp = (value: number, low: number, high: number): number =>
  Math.min(high, Math.max(low, value));

/** Where something begins that lies in a room from `first` to its end, as near to `wish` as it can. */
export const fitInto = (room: number, size: number, wish: number, first = 8): number =>
  clamp(wish, first, Math.max(first, room - size - 8));
