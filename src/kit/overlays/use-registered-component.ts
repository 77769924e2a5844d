import { type ComponentType, useEffect, useEffectEvent, useState } from 'react'
import { type CodeLoader, loadCode } from '~/platform/code-loader'
import { patienceForCode } from '~/platform/router/screen-code'
import { askAgain } from '~/platform/session/ask-again'

interface State<Props> {
  Component?: ComponentType<Props>
  hasFailed?: boolean
  /** It takes so long that people should see something. */
  isLate?: boolean
}

/** The component that somebody registered under a name, once its code is there. It may wait until it `isDue`. */
export function useRegisteredComponent<Props>(load: CodeLoader<{ default: ComponentType<Props> }>, isDue = true) {
  const [state, setState] = useState<State<Props>>({})
  const Component = state.Component ?? (isDue ? load.loaded?.default : undefined)
  const fetchIt = () => {
    const fail = () => setState({ hasFailed: true })
    // Should it come after all, it takes its place.
    const limit = setTimeout(fail, patienceForCode)
    const take = ({ default: Component }: { default: ComponentType<Props> }) => setState({ Component })
    loadCode(load)
      .then(take, (reason: unknown) => {
        fail()
        askAgain(reason, () => loadCode(load)).then(take, () => {})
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
