import {
  createContext,
  type ReactNode,
  use,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useMemo,
  useState,
} from 'react'
import { flushSync } from 'react-dom'
import type { OnceSettled } from '~/kit/buttons/main-button'
import { useIsTabShown } from '~/kit/navigation/tabs-context'

/** A field that holds something unsettled: half typed, being looked up, or known to nobody. */
interface UnsettledField {
  /** It is being looked up. */
  isAsking: boolean
  forget(): void
  /** Leads people to it. */
  show(): void
}

const TogetherContext = createContext({
  unsettled: [] as readonly UnsettledField[],
  change: (_change: (fields: readonly UnsettledField[]) => readonly UnsettledField[]) => {},
})

/**
 * Fields, and the button that saves them: nothing is saved while one of them holds what no record can keep, such as a name
 * that nobody knows. Each dialog and each page for editing is such a whole.
 */
export function SavedTogether({ children }: { children: ReactNode }) {
  const [unsettled, setUnsettled] = useState<readonly UnsettledField[]>([])
  const together = useMemo(() => ({ unsettled, change: setUnsettled }), [unsettled])
  return <TogetherContext value={together}>{children}</TogetherContext>
}

/** For a field: while `isUnsettled`, nothing around it is saved. */
export function useWaitingSave(isUnsettled: boolean, { isAsking, ...field }: UnsettledField): void {
  const { change } = use(TogetherContext)
  const isShown = useIsTabShown()
  const forget = useEffectEvent(() => field.forget())
  const show = useEffectEvent(() => field.show())
  // A click may follow at once.
  useLayoutEffect(() => {
    if (!isUnsettled || !isShown) return undefined
    const own = { isAsking, forget: () => forget(), show: () => show() }
    change((fields) => [...fields, own])
    return () => change((fields) => fields.filter((field) => field !== own))
  }, [isUnsettled, isAsking, isShown, change])
}

/**
 * For buttons that use the fields; the main ones of dialogs and save bars do by themselves. They take what `onceSettled` makes
 * of their properties: a click waits until all is looked up. Then it counts, unless people have gone on elsewhere, or leads
 * them to what nobody knows.
 */
export function useUnsettledFields() {
  const { unsettled } = use(TogetherContext)
  const isUnsettled = unsettled.length > 0
  const isAsking = unsettled.some((field) => field.isAsking)
  /** The button that waits to be pressed again, and for which field. */
  const [pressed, setPressed] = useState<{ button: HTMLElement; field?: UnsettledField }>()
  const goOn = useEffectEvent(({ button, field }: NonNullable<typeof pressed>) => {
    if (unsettled[0]) unsettled[0].show()
    // Something else is missing or wrong. The keyboard would be nowhere.
    else if (button.matches(':disabled')) field?.show()
    // A dialog that was closed stays until it has moved out of sight.
    else if (!button.closest('[data-exiting]')) button.click()
  })
  useEffect(() => {
    if (!pressed) return undefined
    const takeBack = ({ target }: FocusEvent) => target !== pressed.button && setPressed(undefined)
    document.addEventListener('focusin', takeBack)
    if (!isAsking) goOn(pressed)
    return () => document.removeEventListener('focusin', takeBack)
  }, [pressed, isAsking])

  const onceSettled: OnceSettled = ({ disabled = false, loading = false, onClick }) => ({
    // What is typed may be all that was missing.
    disabled: disabled && !isUnsettled,
    loading: loading || (pressed !== undefined && isAsking),
    onClick(event) {
      if (!isUnsettled) {
        setPressed(undefined)
        return onClick?.(event)
      }
      const button = event.currentTarget
      // Enter in a field presses it too, and so do screen readers: what is typed counts first, as for those who leave the field.
      flushSync(() => button.focus())
      setPressed({ button, field: unsettled[0] })
    },
  })
  return { isUnsettled, onceSettled, forget: () => unsettled.forEach((field) => field.forget()) }
}

/**
 * For ways to another part of the same whole, such as a step or a tab. The fields on show go then, and what they hold
 * unsettled would be gone too, and the rest be saved without it: people are led to it instead.
 */
export function useSettledFirst<Given extends unknown[]>(go: (...given: Given) => unknown): (...given: Given) => void {
  const { unsettled } = use(TogetherContext)
  return (...given) => {
    const [field] = unsettled
    if (!field) return void go(...given)
    // The browser's "back" leaves no field, and what is typed only counts then.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
    field.show()
  }
}
