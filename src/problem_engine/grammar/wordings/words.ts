/** Words that several of the tables beside this one use. */

import { gap, named, phrase } from "../../text/phrase";
import { END, LABEL } from "../../text/say";

/** With its coordinates */
export const TOLD = `${LABEL}${END}(?: ?⟨\\d+⟩)?`;

export const POINT = named("point", TOLD);

/** "(P)", "d", "mặt phẳng (Oxy)" */
export const MIRROR = named("mirror", gap(40, ".,;"));

/** "A", "d'", "(C)" */
export const A_NAME = "(?:[A-Z]['\\d]?|[a-zΔ]['\\d]?|\\((?:[α-ω]|(?:[A-Z]['\\d]?){1,4})\\))(?![\\p{L}\\d'])";

export const CORNERS = phrase`(?<![\p{L}\d'])${named("names", `(?:${LABEL}){3,4}${END}`)}`;
