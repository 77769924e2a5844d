import { t } from '~/platform/texts/texts'

/** One of the tabs above all reservations. */
export interface EventType {
  id: 'all' | 'active' | 'pending' | 'history'
  label: string
  /** How reservations stand that belong there, in the server's words. All, unless given. */
  status?: string
  /** Whether people choose days. Elsewhere it's about how things stand now. */
  hasDays: boolean
  /** Without a day, it begins with today. */
  beginsToday?: boolean
}

/** The first one is shown unless people choose another. */
export const getEventTypes = (): [EventType, ...EventType[]] => [
  { id: 'all', label: t('RESERVATIONS.LIST.ALL', 'All Reservations'), hasDays: true, beginsToday: true },
  { id: 'active', label: t('RESERVATIONS.LIST.ACTIVE', 'Active Reservations'), status: 'active', hasDays: false },
  // What people call confirmed has the status "Pending", and isn't among these.
  {
    id: 'pending',
    label: t('RESERVATIONS.LIST.PENDING', 'Pending Reservations'),
    status: 'notconfirmed',
    hasDays: false,
  },
  { id: 'history', label: t('RESERVATIONS.LIST.HISTORY', 'History'), status: 'completed,cancelled', hasDays: true },
]

export const findEventType = (id: unknown): EventType => {
  const types = getEventTypes()
  return types.find((type) => type.id === id) ?? types[0]
}
