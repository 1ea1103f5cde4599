import { createContext } from "react";

/** Whether the list around a picture is at rest. A list that flies past must not ask for pictures. */
export const IsStill = createContext(true);
