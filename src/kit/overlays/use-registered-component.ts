import { type ComponentType, useEffect, useEffectEvent, useState } from 'react'

interface State<Props> {
  Component?: ComponentType<Props>
  hasFailed?: boolean
  /** It takes so long that people should see something. */
  isLate?: boolean
}

/** The component that somebody registered under a name, once its code is there. It may wait until it `isDue`. */
export function useRegisteredComponent<Props>(load: () => Promise<{ default: ComponentType<Props> }>, isDue = true) {
  const [state, setState] = useState<State<Props>>({})
  const fetchIt = () => {
    const fail = () => setState({ hasFailed: true })
    // Browsers wait for minutes. Should it come after all, it takes its place.
    const limit = setTimeout(fail, 20_000)
    load()
      .then(({ default: Component }) => setState({ Component }), fail)
      .finally(() => clearTimeout(limit))
  }
  const fetchFirst = useEffectEvent(fetchIt)
  useEffect(() => {
    if (!isDue) return undefined
    fetchFirst()
    const timer = setTimeout(() => setState((state) => ({ ...state, isLate: true })), 200)
    return () => clearTimeout(timer)
  }, [isDue])

  const tryAgain = () => {
    setState({ isLate: true })
    fetchIt()
  }
  return { ...state, tryAgain }
}
