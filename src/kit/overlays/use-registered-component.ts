import { type ComponentType, useEffect, useEffectEvent, useState } from 'react'
import { patienceForCode } from '~/platform/router/screen-code'
import { askAgain } from '~/platform/session/ask-again'

interface State<Props> {
  Component?: ComponentType<Props>
  hasFailed?: boolean
  /** It takes so long that people should see something. */
  isLate?: boolean
}

/** What loads a component keeps it for the next time, which then needn't wait. */
interface Load<Props> {
  (): Promise<{ default: ComponentType<Props> }>
  loaded?: ComponentType<Props>
}

/** The component that somebody registered under a name, once its code is there. It may wait until it `isDue`. */
export function useRegisteredComponent<Props>(load: Load<Props>, isDue = true) {
  const [state, setState] = useState<State<Props>>({})
  const Component = state.Component ?? (isDue ? load.loaded : undefined)
  const fetchIt = () => {
    const fail = () => setState({ hasFailed: true })
    // Should it come after all, it takes its place.
    const limit = setTimeout(fail, patienceForCode)
    const take = ({ default: Component }: { default: ComponentType<Props> }) => {
      load.loaded = Component
      setState({ Component })
    }
    load()
      .then(take, (reason: unknown) => {
        fail()
        askAgain(reason, load).then(take, () => {})
      })
      .finally(() => clearTimeout(limit))
  }
  const begin = useEffectEvent(() => {
    if (load.loaded) return undefined
    fetchIt()
    const timer = setTimeout(() => setState((state) => (state.Component ? state : { ...state, isLate: true })), 200)
    return () => clearTimeout(timer)
  })
  useEffect(() => (isDue ? begin() : undefined), [isDue])

  const tryAgain = () => {
    setState({ isLate: true })
    fetchIt()
  }
  return { ...state, Component, tryAgain }
}
