import { createContext } from 'react'

/** What the main button among these is: in the footer of a dialog, the one that Enter in a field presses. */
export const MainButtonType = createContext<'submit' | undefined>(undefined)
