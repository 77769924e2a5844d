import { type ReactNode, createContext, use, useMemo } from 'react'
import type { ScreenContext } from '~/platform/screen-context'

/**
 * What the console hands to the screens that are mounted into it. A screen reads it while it draws:
 *
 *     const { services, helpers, router } = useOrvantiContext()
 */
export function useOrvantiContext(): ScreenContext {
  const context = use(OrvantiContext)
  if (!context) throw new Error('useOrvantiContext must be used within a OrvantiContextProvider')
  return context
}

export function OrvantiContextProvider({ translate, router, helpers, services, env, children }: Props) {
  const context = useMemo(
    () => ({ translate, router, helpers, services, env }),
    [translate, router, helpers, services, env],
  )
  return <OrvantiContext value={context}>{children}</OrvantiContext>
}

interface Props extends ScreenContext {
  children?: ReactNode
}

const OrvantiContext = createContext<ScreenContext | undefined>(undefined)
