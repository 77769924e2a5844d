import { createContext, use, useEffect } from 'react'
import type { PressableProps } from './pressable'

interface MainButtons {
  /** What Enter in a field presses. */
  type?: 'submit'
  /** Hears while one of them saves. */
  onWork?(isAtWork: boolean): void
  onceSettled?: OnceSettled
}

/** Lets a button wait for fields that are still being looked up. */
export type OnceSettled = (button: PressableProps) => Pick<PressableProps, 'disabled' | 'loading' | 'onClick'>

/** For the main buttons among these, such as those in the footer of a dialog. */
export const MainButtonContext = createContext<MainButtons>({})

/** The properties of a button, with what is particular about it if it is a main one. */
export function useMainButton(category: string, button: PressableProps): PressableProps {
  const { type, onWork, onceSettled } = use(MainButtonContext)
  const isAtWork = button.loading === true
  const tell = category === 'primary' || category === 'destructive' ? onWork : undefined
  useEffect(() => {
    if (!isAtWork || !tell) return
    tell(true)
    return () => tell(false)
  }, [isAtWork, tell])
  return category === 'primary' ? { type, ...button, ...onceSettled?.(button) } : button
}
