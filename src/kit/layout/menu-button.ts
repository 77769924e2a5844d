import { createContext, type ReactNode } from 'react'

/** The frame around the pages hands in the button that opens its navigation on a phone. */
export const MenuButtonContext = createContext<ReactNode>(null)
