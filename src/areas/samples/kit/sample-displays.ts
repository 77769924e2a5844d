/*
 * Makes up displays and serves them as a remote list would, so that lists can be tried with many
 * rows and no backend. The rows are worked out from their index, without chance, and the loader
 * around them filters, sorts and then cuts out the page asked for. Two more loaders stand for the
 * bad cases: one that fails once and one that stays pending. The menus just name what could be
 * done; nothing here carries it out.
 */
import { Eye, FolderInput, MonitorPlay, Pencil, RotateCw, Trash2 } from 'lucide-react'
import type { ListAnswer, ListCriteria } from '~/kit/lists/store/list-record'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import { pictureOf } from './sample-pictures'

/** Made up on the spot for lists that need many rows. */
export interface Display {
  id: string
  /**
   * Counts from 1, while the number in the id counts from 0: display-0 has number 1.
   */
  number: number
  name: string
  place: string
  channel: string
  tint: string
  status: 'Playing' | 'Offline' | 'Asleep' | 'Update waiting'
  /**
   * Ready-made words that follow from the status, not a time, so sorting by this field compares
   * text.
   */
  lastSeen: string
  picture?: string
}

const rooms = [
  'Birch meeting room',
  'Canteen menu board',
  'Floor 2, by the lifts',
  'Garden room',
  'Goods reception',
  'Lobby, left of the door',
  'Showroom window',
  'Workshop entrance',
  'Kitchen <b>door</b>',
]
const places = ['Harbour House', 'Mill Yard', 'Old Town', 'Porto'] as const
/** With its colour, and the place that its picture shows. */
const channels = [
  ['Room signs', '#2f7f86', 'Harbour House'],
  ['Lunch', '#e0982a', 'Terrace'],
  ['Communities', '#cf5a3c', 'Old Town'],
  ['Welcome', '#c24a2c', 'Mill Yard'],
  ['Showroom', '#0a5beb', 'Porto'],
] as const

/**
 * Starts again at the end of the list: with four places, index 7 gives 7 % 4 = 3, which is Porto.
 * The list mustn't be empty, or the result is undefined in spite of its type.
 */
const pick = <T>(list: readonly T[], index: number) => list[index % list.length] as T

export const makeDisplays = (count: number): Display[] =>
  Array.from({ length: count }, (_, index) => {
    // Steps of 3 through five channels and of 7 through four places share no factor with the
    // lengths, so each entry gets its turn. Index 1 gets channel 3, Welcome, and place 3, Porto.
    const [channel, tint, scene] = pick(channels, index * 3)
    const place = pick(places, index * 7)
    // Six of every nine are playing. There are nine rooms as well, so a status stays with its
    // room: Goods reception, at 4, is offline in each round.
    const status =
      index % 9 === 4 ? 'Offline' : index % 9 === 6 ? 'Asleep' : index % 9 === 7 ? 'Update waiting' : 'Playing'
    // Tells the rounds through the rooms apart: index 9 gives 1, and the name becomes 'Birch
    // meeting room 2'.
    const floor = Math.floor(index / rooms.length)
    return {
      id: `display-${index}`,
      number: index + 1,
      name: floor === 0 ? pick(rooms, index) : `${pick(rooms, index)} ${floor + 1}`,
      place,
      channel,
      tint,
      status,
      lastSeen: status === 'Offline' ? 'Since 07:12' : status === 'Asleep' ? 'Until 09:00' : 'Now',
      picture: pictureOf(scene),
    }
  })

/** Answers like a server: a page of what was asked for, after a moment. */
export function serveDisplays(displays: Display[], delay = 300) {
  return async ({ start = 0, limit = 20, keywords, sortBy = 'number', filters = [] }: ListCriteria) => {
    await new Promise((resolve) => setTimeout(resolve, delay))
    const words = keywords?.trim().toLowerCase() ?? ''
    // The keywords have to appear as one piece in name, place and channel joined by spaces,
    // whatever their case. Filters must all hold and compare strictly, so the text '3' doesn't
    // match the number 3.
    const found = displays.filter(
      (display) =>
        `${display.name} ${display.place} ${display.channel}`.toLowerCase().includes(words) &&
        filters.every(({ key, value }) => Reflect.get(display, key) === value),
    )
    // A leading minus asks for descending order and isn't part of the field's name: '-name' sorts
    // by name.
    const field = sortBy.replace('-', '')
    // Values are compared as text, and the numeric option is what puts 2 before 10.
    const order = new Intl.Collator('en', { numeric: true })
    const valueOf = (display: Display) => String(Reflect.get(display, field))
    // Sorting in place is fine here, since filter made a new array and displays keeps its order.
    found.sort((one, other) => order.compare(valueOf(one), valueOf(other)))
    if (sortBy.startsWith('-')) found.reverse()
    // The total counts all matches and not just the page: of 45 found, start 40 with limit 20
    // gives 5 items and a total of 45.
    const answer: ListAnswer<Display> = { items: found.slice(start, start + limit), totalItems: found.length }
    return answer
  }
}

/** Answers only from the second time on. */
export function failsAtFirst<Answer>(load: (criteria: ListCriteria) => Promise<Answer>) {
  // Each call of failsAtFirst has its own count, so the returned loader has to be kept; one made
  // anew for every try would fail every time.
  let attempts = 0
  return async (criteria: ListCriteria) => {
    attempts++
    if (attempts === 1) throw new Error('The line was cut')
    return load(criteria)
  }
}

/**
 * The promise never settles, which holds whoever waits for it in the loading state.
 */
export const neverAnswers = () => new Promise<undefined>(() => {})

export const displayMenu: MenuGroup[] = [
  {
    items: [
      { value: 'see', label: 'See what it shows', icon: Eye },
      { value: 'channel', label: 'Change channel', icon: MonitorPlay },
      { value: 'restart', label: 'Restart', icon: RotateCw },
      { value: 'rename', label: 'Rename', icon: Pencil },
    ],
  },
  { insertDivider: true, items: [{ value: 'remove', label: 'Remove', icon: Trash2, isNegative: true }] },
]

/** What can be done with several at once. */
export const displaysMenu: MenuGroup[] = [
  {
    items: [
      { value: 'channel', label: 'Channel', icon: MonitorPlay },
      { value: 'move', label: 'Move', icon: FolderInput },
      { value: 'restart', label: 'Restart', icon: RotateCw },
      { value: 'remove', label: 'Remove', icon: Trash2 },
    ],
  },
]
