import { createContext, type MouseEventHandler, use, useEffect } from 'react'

interface MainButtons {
  /** What Enter in a field presses. */
  type?: 'submit'
  /** Hears while one of them saves. */
  onWork?(isAtWork: boolean): void
  /** One was pressed, and waits for a field. */
  isWaiting?: boolean
  onceSettled?: OnceSettled
}

/** Lets what a click does wait for fields that are still being looked up. */
export type OnceSettled = (act?: MouseEventHandler<HTMLElement>) => MouseEventHandler<HTMLElement>

/** For the main buttons among these, such as those in the footer of a dialog. */
export const MainButtonContext = createContext<MainButtons>({})

/** What is particular about a button, if it is a main one. */
export function useMainButton(category: string, isAtWork: boolean): Omit<MainButtons, 'onWork'> {
  const { onWork, ...particulars } = use(MainButtonContext)
  const tell = category === 'primary' || category === 'destructive' ? onWork : undefined
  useEffect(() => {
    if (!isAtWork || !tell) return
    tell(true)
    return () => tell(false)
  }, [isAtWork, tell])
  return category === 'primary' ? particulars : {}
}
