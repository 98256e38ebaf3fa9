/** What a fallback solver answers. The view angles of plane figures are the dialog's own. */
export type FallbackResult =
  | {
      readonly ok: true;
      readonly mode: "oxyz" | "3d" | "2d";
      readonly mode3: boolean;
      readonly th?: number;
      readonly ph?: number;
      readonly code: string;
      readonly provider: string;
    }
  | { readonly ok: false; readonly message: string };
