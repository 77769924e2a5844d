/*
 * Crosses departments with kinds to make 55 channels, named like "Design: in pictures". The bundle
 * function picks group members by the part before or after that colon, so the pattern of the name
 * has to stay.
 */
import { harbourHouse } from '../locations/pellandry'
import { madeDaysAgo } from '../core/times'
import { channel, type Channel, type Target } from './channel'

/**
 * The position sets the age: rows are seven days apart and columns one, so ages run from 40 to 114
 * days without a repeat.
 */
export const departments = [
  'Buying',
  'Canteen',
  'Ceramics',
  'Design',
  'Digital',
  'Finance',
  'House team',
  'Logistics',
  'People',
  'Showroom team',
  'Workshop',
]

export const kinds: [name: string, caption: string][] = [
  ['this week', 'What is on the bench, and who needs a hand.'],
  ['in pictures', 'Before, after, and what went wrong between.'],
  ['how we work', 'Read once, then keep near the kettle.'],
  ['new faces', 'Say hello by the second coffee.'],
  ['lost and found', 'Mostly gloves.'],
]

/** What each department writes for itself, and everybody may read. */
export const departmentChannels = (everybody: Target): Channel[] =>
  departments.flatMap((department, row) =>
    kinds.map(([kind, caption], column) =>
      channel({
        name: `${department}: ${kind}`,
        caption,
        networkId: harbourHouse,
        publishTo: [everybody],
        ...madeDaysAgo(40 + row * 7 + column),
      }),
    ),
  )
