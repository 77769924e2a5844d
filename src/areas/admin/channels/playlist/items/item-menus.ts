import {
  ArrowDownToLine,
  ArrowUpToLine,
  CalendarClock,
  CircleMinus,
  Eye,
  EyeOff,
  Mail,
  Volume2,
  VolumeX,
} from 'lucide-react'
import { getPlayout, hasSound } from '~/data/playlists/playout'
import type { MenuEntry, MenuGroup } from '~/kit/overlays/menu-entries'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import type { PlaylistPart, PlaylistRow } from './playlist-row'

type ItemAction =
  | 'playout'
  | 'moveToTop'
  | 'moveToBottom'
  | 'enable'
  | 'disable'
  | 'sendEmail'
  | 'mute'
  | 'unmute'
  | 'remove'

interface MenuFacts {
  isSortDisabled: boolean
  /** Whether there are mails about items at all. */
  mayMail: boolean
  /** Of the whole list. */
  totalItems: number
  part: Pick<PlaylistPart, 'zone' | 'playlistChannel'>
}

type MenuRow = Omit<PlaylistRow, '_ActionMenu'>

const { PlaylistSourceType, ZoneType } = RAZEnums
const { Content, Folder } = PlaylistSourceType

/** What can be done with one item. */
export function getPlaylistItemTableContextMenu(
  item: MenuRow,
  { isSortDisabled, totalItems, folderName, ...facts }: MenuFacts & { folderName?: string },
): MenuGroup[] {
  const isFirst = item._index === 0
  const isLast = item._index === totalItems - 1
  const { isMuted } = getPlayout(item, { zone: facts.part.zone, channel: facts.part.playlistChannel }).audio
  const moves = choose({
    moveToTop: !isSortDisabled && !isFirst,
    moveToBottom: !isSortDisabled && (isFirst || !isLast),
  })
  const others = choose({
    playout: facts.part.zone?.type !== ZoneType.Ticker,
    enable: item.disabled,
    disable: !item.disabled,
    sendEmail: !item.disabled && isForMail(facts),
    mute: hasSound(item.type) && !isMuted,
    unmute: hasSound(item.type) && isMuted,
    // What comes from a folder goes with it.
    remove: item.sourceType === Content,
  })
  const header = item.sourceType === Content ? t('PLAYLISTS.ITEMS.DIRECT', 'Added directly') : folderName
  const groups = [moves, others].filter((items) => items.length > 0)
  return groups.map((items, index) => ({
    items,
    insertDivider: index > 0,
    ...(index === 0 && header && { header, showHeader: true }),
  }))
}

/** What can be done with all that is ticked. */
export function getGroupContextMenu(
  items: readonly MenuRow[],
  { isSortDisabled, totalItems, ...facts }: MenuFacts,
): MenuGroup[] {
  const mayMove = !isSortDisabled && items.length !== totalItems
  return [
    { header: 'move', items: choose({ moveToTop: mayMove, moveToBottom: mayMove }).map(shorten) },
    {
      header: 'actions',
      items: choose({
        enable: items.some(({ disabled }) => disabled),
        disable: items.some(({ disabled }) => !disabled),
        sendEmail: isForMail(facts) && !items.every(({ disabled }) => disabled),
        remove: items.every(({ sourceType }) => sourceType !== Folder),
      }),
    },
  ]
}

/** Mails show what stands for the whole channel. */
const isForMail = ({ mayMail, part: { zone } }: Pick<MenuFacts, 'mayMail' | 'part'>) =>
  mayMail && (!zone || zone.isDefault === true)

const choose = (isOffered: Partial<Record<ItemAction, boolean>>): MenuEntry[] =>
  entries().filter(({ value }) => isOffered[value])

const entries = (): (MenuEntry & { value: ItemAction })[] => [
  { value: 'moveToTop', label: t('PLAYLISTS.ITEMS.TO_TOP', 'Move to top'), icon: ArrowUpToLine },
  { value: 'moveToBottom', label: t('PLAYLISTS.ITEMS.TO_BOTTOM', 'Move to bottom'), icon: ArrowDownToLine },
  { value: 'playout', label: t('PLAYOUT.LABELS.WHEN_AND_HOW', 'When and how it plays'), icon: CalendarClock },
  { value: 'enable', label: t('COMMON.ACTIONS.ENABLE', 'Enable'), icon: Eye },
  { value: 'disable', label: t('COMMON.ACTIONS.DISABLE', 'Disable'), icon: EyeOff },
  { value: 'sendEmail', label: t('PLAYLISTS.ITEMS.MAIL', 'Send by email'), icon: Mail },
  { value: 'mute', label: t('PLAYLISTS.ITEMS.MUTE', 'Mute'), icon: VolumeX },
  { value: 'unmute', label: t('PLAYLISTS.ITEMS.UNMUTE', 'Unmute'), icon: Volume2 },
  { value: 'remove', label: t('COMMON.ACTIONS.REMOVE', 'Remove'), icon: CircleMinus, isNegative: true },
]

/** The bar for ticked items has room for a word or two. */
const shorten = (entry: MenuEntry): MenuEntry => ({
  ...entry,
  label:
    entry.value === 'moveToTop'
      ? t('PLAYLISTS.ITEMS.TO_TOP_SHORT', 'To top')
      : t('PLAYLISTS.ITEMS.TO_BOTTOM_SHORT', 'To bottom'),
})
