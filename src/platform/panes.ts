import { observable, runInAction } from 'mobx'
import type { ComponentType } from 'react'

/**
 * Every pane that can be opened by name, and what it is given. A pane stays in its corner while people go on working:
 * declare module '~/platform/panes' { interface Panes { uploadPane: UploadList } }
 */
// oxlint-disable-next-line typescript/no-empty-interface -- owners add to it
export interface Panes {}
export type PaneName = keyof Panes

export interface PaneProps<Name extends PaneName> {
  resolve: Panes[Name]
  close(): void
}

export interface OpenPane {
  readonly id: string
  readonly component: PaneName
  readonly props: PaneProps<PaneName>
  readonly load: () => Promise<{ default: ComponentType<PaneProps<PaneName>> }>
}

interface PaneRequest<Name extends PaneName> {
  component: Name
  resolve: Panes[Name]
  /** For a pane of which there is one at a time. */
  id?: string
}

const loaders = new Map<string, OpenPane['load']>()

/** The panes on show, oldest first. `kit/overlays/pane-host.tsx` draws them. */
export const openPanes = observable.array<OpenPane>([], { deep: false })

export function registerPanes(table: {
  [Name in PaneName]?: () => Promise<{ default: ComponentType<PaneProps<Name>> }>
}): void {
  for (const [name, load] of Object.entries(table)) loaders.set(name, load as OpenPane['load'])
}

export const isPaneRegistered = (name: string): boolean => loaders.has(name)

let lastId = 0

export const paneService = {
  /** Opens a pane beside those already there. If one with this id is there, that one stays as it is. */
  open<Name extends PaneName>({ component, resolve, id = `pane-${++lastId}` }: PaneRequest<Name>): { close(): void } {
    const load = loaders.get(component)
    if (!load) throw new Error(`Nobody has registered the pane "${String(component)}"`)

    const find = () => openPanes.find((one) => one.id === id)
    const close = () => {
      const pane = find()
      if (pane) runInAction(() => openPanes.remove(pane))
    }
    if (!find()) runInAction(() => openPanes.push({ id, component, load, props: { resolve, close } }))
    return { close }
  },
}
