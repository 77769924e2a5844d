import { observable, runInAction } from 'mobx'
import type { ComponentType } from 'react'
import { findLoader } from './later-tables'

/**
 * Every pane that can be opened by name, and the model that it works with. A pane stays in its corner while people go
 * on working, also on other screens:
 * declare module '~/platform/panes' { interface Panes { uploadPane: UploadList } }
 */
// oxlint-disable-next-line typescript/no-empty-interface -- owners add to it
export interface Panes {}
export type PaneName = keyof Panes

export interface PaneProps<Name extends PaneName> {
  /** The very record that the pane was opened with, so both sides see what the other changes. */
  model: Panes[Name]
  close(): void
}

export interface OpenPane {
  readonly id: string
  readonly component: PaneName
  readonly props: PaneProps<PaneName>
  readonly load: () => Promise<{ default: ComponentType<PaneProps<PaneName>> }>
}

interface PaneRecord<Name extends PaneName> {
  /** Fixed for a pane of which there is one at a time, else made for the occasion. */
  id: string
  component: Name
  model: Panes[Name]
}

const loaders = new Map<string, OpenPane['load']>()

/** The panes on show, oldest first. `kit/overlays/pane-host.tsx` draws them. */
export const openPanes = observable.array<OpenPane>([], { deep: false })

export function registerPanes(table: {
  [Name in PaneName]?: () => Promise<{ default: ComponentType<PaneProps<Name>> }>
}): void {
  for (const [name, load] of Object.entries(table)) loaders.set(name, load as OpenPane['load'])
}

/** The corner for progress, the state of jobs, and what can be done with many things at once. */
export const notificationPaneService = {
  /** Shows a pane beside those already there. If one with this id is there, that one stays as it is. */
  addPane<Name extends PaneName>({ id, component, model }: PaneRecord<Name>): void {
    const load = findLoader(loaders, component)
    if (!load) throw new Error(`Nobody has registered the pane "${String(component)}"`)
    if (openPanes.some((pane) => pane.id === id)) return
    const close = () => notificationPaneService.removePane(id)
    runInAction(() => openPanes.push({ id, component, load, props: { model, close } }))
  },

  removePane(id: string): void {
    const pane = openPanes.find((one) => one.id === id)
    if (pane) runInAction(() => openPanes.remove(pane))
  },
}
