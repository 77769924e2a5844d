import { Folder, LibraryBig, ListVideo, MonitorPlay, Radio, Send, Settings, Tv } from 'lucide-react'
import type { IconShape } from '~/kit/icons/icon'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import type { Filters } from '~/platform/requests/criteria'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

interface View {
  icon: IconShape
  title: string
  /** Which channels it is about. */
  filters: Filters
}

const { Live, Playlist, Sign } = RAZEnums.ChannelType
const all = 'allchannels'

/** The views of the directory, by the `type` in the address. Without one, or with another word, it shows all. */
const views: Readonly<Record<string, () => View>> = {
  [all]: () => ({ icon: Tv, title: t('CHANNELS.VIEWS.ALL', 'All Channels'), filters: {} }),
  playlist: () => ({
    icon: ListVideo,
    title: t('CHANNELS.VIEWS.PLAYLIST', 'Playlist Channels'),
    filters: { type: Playlist },
  }),
  advanced: () => ({
    icon: MonitorPlay,
    title: t('CHANNELS.VIEWS.ADVANCED', 'Advanced Channels'),
    filters: { type: Sign },
  }),
  live: () => ({ icon: Radio, title: t('CHANNELS.VIEWS.LIVE', 'Live Channels'), filters: { type: Live } }),
  published: () => ({
    icon: Send,
    title: t('CHANNELS.VIEWS.PUBLISHED', 'Published Channels'),
    filters: { publishto: 'any' },
  }),
}

const keyOf = (type: string | undefined) => (type && type.toLowerCase() in views ? type.toLowerCase() : all)

export const findView = (type: string | undefined): View =>
  views[keyOf(type)]?.() ?? { icon: Tv, title: '', filters: {} }

interface Entry {
  icon: IconShape
  title: string
  href: string | null
  isActive: boolean
}

/** The side menu. What people may not see, or what isn't there yet, has no entry. */
export function getSideMenuItems(isGroups: boolean, type: string | undefined, location: string | undefined): Entry[] {
  const viewEntry = (key: string): Entry => ({
    ...findView(key),
    href: routerService.getHref('channels.directory.channels', { location, type: key === all ? undefined : key }),
    isActive: !isGroups && keyOf(type) === key,
  })
  const groups: Entry = {
    icon: Folder,
    title: t('CHANNELS.VIEWS.GROUPS', 'Groups'),
    href: routerService.getHref('channels.directory.groups', { location }),
    isActive: isGroups,
  }
  const library: Entry = {
    icon: LibraryBig,
    title: t('CHANNELS.LIBRARY.TITLE', 'Channel library'),
    href: routerService.getHref('raz.library.channels'),
    isActive: false,
  }
  const settings: Entry = {
    icon: Settings,
    title: t('COMMON.LABELS.SETTINGS', 'Settings'),
    href: routerService.getHref('channels.settings'),
    isActive: false,
  }
  return [
    ...[all, 'playlist', 'advanced', 'live'].map(viewEntry),
    ...(permissionHelper.isChannelGroupPublisher() ? [groups] : []),
    viewEntry('published'),
    library,
    ...(permissionHelper.isChannelManagerAdmin() ? [settings] : []),
  ].filter(({ href }) => href !== null)
}
