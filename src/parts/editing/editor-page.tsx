import { type ComponentProps, createContext, type ReactNode, use, useEffect, useEffectEvent, useState } from 'react'
import { createPortal } from 'react-dom'
import { AdminPage } from '~/kit/layout/admin-page'
import { SaveBar } from '~/kit/layout/save-bar'
import { useIsTabShown } from '~/kit/navigation/tabs-context'
import { getHrefOfListBefore } from '~/parts/records/use-list-query'
import type { StateName } from '~/platform/router/states'
import { guardChanges } from '~/platform/router/unsaved-changes'
import { place } from './editing.css'

interface PageProps {
  title: string
  /** Where the way back leads for whoever hasn't come from a list. */
  list: StateName
  status?: ReactNode
  children: ReactNode
}

/**
 * The page of one record, such as a channel or a display. Its tabs put their `EditorAction` at its upper edge, and their
 * `EditorSaveBar` at the lower.
 */
export function EditorPage({ title, list, status, children }: PageProps) {
  const [backHref] = useState(() => getHrefOfListBefore(list))
  return (
    <EditingPage title={title} status={status} backHref={backHref}>
      {children}
    </EditingPage>
  )
}

/** A page whose edges have places for what belongs to its parts, unless it has an action or a count itself. */
export function EditingPage({ action, count, children, ...page }: Omit<ComponentProps<typeof AdminPage>, 'saveBar'>) {
  const [saveBar, setSaveBar] = useState<HTMLElement | null>(null)
  const [actionPlace, setActionPlace] = useState<HTMLElement | null>(null)
  const [countPlace, setCountPlace] = useState<HTMLElement | null>(null)
  return (
    <AdminPage
      {...page}
      count={count ?? <span ref={setCountPlace} className={place} />}
      action={action ?? <div ref={setActionPlace} className={place} />}
      saveBar={<div ref={setSaveBar} className={place} />}
    >
      <EditingPlaces value={{ saveBar, action: actionPlace, count: countPlace }}>{children}</EditingPlaces>
    </AdminPage>
  )
}

interface Places extends Partial<Record<'saveBar' | 'action' | 'count', HTMLElement | null>> {
  /** For a frame that asks by itself before changes are lost, such as a dialog. Otherwise the page does. */
  onChanges?(areThere: boolean): void
}

/** What belongs to a tab, but stands at the edges of the page or dialog around it. */
export const EditingPlaces = createContext<Places>({})

/** Saves what a tab is about. While something has changed, people are asked before they leave the tab. */
export function EditorSaveBar(properties: ComponentProps<typeof SaveBar> & { changes: number }) {
  const { saveBar: place, onChanges } = use(EditingPlaces)
  const areThere = properties.changes > 0
  const hasChanges = useEffectEvent(() => areThere)
  useEffect(() => (onChanges ? undefined : guardChanges(() => hasChanges())), [onChanges])
  useEffect(() => {
    onChanges?.(areThere)
    return () => onChanges?.(false)
  }, [onChanges, areThere])
  const isShown = useIsTabShown()
  return place && isShown && createPortal(<SaveBar {...properties} />, place)
}

/** The one thing to do in a tab: a `PageAction`, beside the page's title. */
export function EditorAction({ children }: { children: ReactNode }) {
  const place = use(EditingPlaces).action
  return place && createPortal(children, place)
}

/** How many there are in the list of a tab, beside the page's title. */
export function EditorCount({ children }: { children: ReactNode }) {
  const place = use(EditingPlaces).count
  return place && createPortal(children, place)
}
