import { createContext, type ReactNode, use, useCallback, useEffect, useEffectEvent, useMemo, useState } from 'react'
import { useIsTabShown } from '~/kit/navigation/tabs-context'

type Forget = () => void

const TogetherContext = createContext({
  /** For each field that holds something unsettled, how to make it forget that. */
  unsettled: [] as readonly Forget[],
  wait: (_forget: Forget) => () => {},
})

/**
 * Fields, and the button that saves them: it waits while one of them holds what no record can keep, such as a name that
 * nobody knows. Each dialog and each page for editing is such a whole.
 */
export function SavedTogether({ children }: { children: ReactNode }) {
  const [unsettled, setUnsettled] = useState<readonly Forget[]>([])
  const wait = useCallback((forget: Forget) => {
    setUnsettled((fields) => [...fields, forget])
    return () => setUnsettled((fields) => fields.filter((field) => field !== forget))
  }, [])
  const together = useMemo(() => ({ unsettled, wait }), [unsettled, wait])
  return <TogetherContext value={together}>{children}</TogetherContext>
}

/** For a field: while `isUnsettled`, nothing around it is saved. */
export function useWaitingSave(isUnsettled: boolean, onForget: Forget): void {
  const { wait } = use(TogetherContext)
  const isShown = useIsTabShown()
  const forget = useEffectEvent(onForget)
  useEffect(() => (isUnsettled && isShown ? wait(() => forget()) : undefined), [isUnsettled, isShown, wait])
}

/** For the buttons: whether saving has to wait, and how to take back what it waits for. */
export function useUnsettledFields(): { mustWait: boolean; forget: Forget } {
  const { unsettled } = use(TogetherContext)
  return { mustWait: unsettled.length > 0, forget: () => unsettled.forEach((forget) => forget()) }
}
