import type { Extension } from '~/data/extensions/extension'
import { extensionIcon } from '~/data/extensions/labels'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'

const ids: Record<keyof typeof RAZEnums.Extension, string> = RAZEnums.Extension

export interface ConsoleMenuEntry {
  id: string
  name: string
  icon: string
  activeIcon: string
  /** What it opens; nothing for a group that only holds others. */
  extension?: Extension
  entries: ConsoleMenuEntry[]
}

/** Entries that stand together, with or without a heading. */
export interface ConsoleMenuSection {
  heading?: string
  entries: ConsoleMenuEntry[]
}

/** What the signed-in person may open, in the order of the menu. Groups without a page of their own come last. */
export function buildMenu(extensions: readonly Extension[]): ConsoleMenuSection[] {
  const accepted = extensions.filter((one) => one.type !== 'module' && one.type !== 'link' && isPermitted(one.id))
  // Hidden entries are hosts too: what stands under one is hidden with it.
  const hosts = new Map(accepted.map((extension) => [extension.id, toEntry(extension)]))
  const top: Placed[] = []
  const groups: Placed[] = []

  for (const { id, parentId = '', path, category, show } of accepted) {
    const entry = hosts.get(id)
    if (!entry || show === false) continue
    const host = hosts.get(parentId) ?? (path ? (hosts.get(path) ?? addGroup(path)) : undefined)
    if (host) host.entries.push(entry)
    else top.push({ entry, category })
  }
  return toSections([...top, ...groups])

  function addGroup(path: string): ConsoleMenuEntry {
    const entry = toGroup(path)
    hosts.set(path, entry)
    groups.push({ entry })
    return entry
  }
}

/** How many entries there are at the top, and how many below others. */
export function countEntries(menu: readonly ConsoleMenuSection[]): { top: number; placed: number } {
  const top = menu.flatMap(({ entries }) => entries)
  return { top: top.length, placed: top.reduce((sum, { entries }) => sum + entries.length, 0) }
}

interface Placed {
  entry: ConsoleMenuEntry
  category?: string
}

/** A heading reaches to the last entry of its category; those without one in between belong to it too. */
function toSections(placed: readonly Placed[]): ConsoleMenuSection[] {
  const sections: ConsoleMenuSection[] = []
  for (const [index, { entry, category }] of placed.entries()) {
    const current = sections.at(-1)
    const next = placed.slice(index).find((one) => one.category)?.category
    const heading = category || (next === current?.heading ? next : undefined)
    if (current && current.heading === heading) current.entries.push(entry)
    else sections.push({ ...(heading && { heading }), entries: [entry] })
  }
  return sections
}

const toEntry = (extension: Extension): ConsoleMenuEntry => ({
  id: extension.id,
  name: extension.name,
  icon: extensionIcon(extension.id),
  activeIcon: extensionIcon(extension.id, true),
  extension,
  entries: [],
})

const toGroup = (path: string): ConsoleMenuEntry => ({
  id: path,
  name: path === 'Admin' ? t('FRAME.MENU.SETTINGS', 'Settings') : path,
  icon: extensionIcon(path),
  activeIcon: extensionIcon(path, true),
  entries: [],
})

/** The server names some entries to everybody, so the client asks for the rights that they need. */
function isPermitted(id: string): boolean {
  if (id === ids.Channels) return permissionHelper.isChannelEditor()
  if (id === ids.Library) return permissionHelper.hasLibraryAccess()
  const needsAdministrator = [ids.Devices, ids.NewUsers, ids.Users, ids.DeviceTasks].includes(id)
  return !needsAdministrator || permissionHelper.isNetworkAdmin()
}
