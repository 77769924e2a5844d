import { createContext, type ReactNode, use, useCallback, useEffect, useEffectEvent, useMemo, useState } from 'react'
import { useIsTabShown } from '~/kit/navigation/tabs-context'

/** A field that holds something unsettled. */
interface UnsettledField {
  forget(): void
  /** Leads people to it. */
  show(): void
}

const TogetherContext = createContext({
  unsettled: [] as readonly UnsettledField[],
  wait: (_field: UnsettledField) => () => {},
})

/**
 * Fields, and the button that saves them: it waits while one of them holds what no record can keep, such as a name that
 * nobody knows. Each dialog and each page for editing is such a whole.
 */
export function SavedTogether({ children }: { children: ReactNode }) {
  const [unsettled, setUnsettled] = useState<readonly UnsettledField[]>([])
  const wait = useCallback((added: UnsettledField) => {
    setUnsettled((fields) => [...fields, added])
    return () => setUnsettled((fields) => fields.filter((field) => field !== added))
  }, [])
  const together = useMemo(() => ({ unsettled, wait }), [unsettled, wait])
  return <TogetherContext value={together}>{children}</TogetherContext>
}

/** For a field: while `isUnsettled`, nothing around it is saved. */
export function useWaitingSave(isUnsettled: boolean, field: UnsettledField): void {
  const { wait } = use(TogetherContext)
  const isShown = useIsTabShown()
  const forget = useEffectEvent(() => field.forget())
  const show = useEffectEvent(() => field.show())
  useEffect(
    () => (isUnsettled && isShown ? wait({ forget: () => forget(), show: () => show() }) : undefined),
    [isUnsettled, isShown, wait],
  )
}

/** For the buttons: whether saving has to wait, and how to take back what it waits for. */
export function useUnsettledFields(): { mustWait: boolean; forget(): void } {
  const { unsettled } = use(TogetherContext)
  return { mustWait: unsettled.length > 0, forget: () => unsettled.forEach((field) => field.forget()) }
}

/**
 * For ways to another part of the same whole, such as a step or a tab. The fields on show go then, and what they hold
 * unsettled would be gone too, and the rest be saved without it: people are led to it instead.
 */
export function useSettledFirst<Given extends unknown[]>(go: (...given: Given) => unknown): (...given: Given) => void {
  const { unsettled } = use(TogetherContext)
  return (...given) => void (unsettled[0] ? unsettled[0].show() : go(...given))
}
