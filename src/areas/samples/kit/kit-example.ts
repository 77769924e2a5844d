import type { ComponentType } from 'react'

/** Where on the kit page an example stands, in this order. */
export const exampleGroups = [
  'Style',
  'Actions',
  'Fields',
  'Pickers',
  'Booking',
  'Overlays',
  'Lists',
  'Charts',
  'Navigation',
  'People and media',
  'Feedback',
] as const

/** One control in all its states. Each file in `examples/` exports one as `example`. */
export interface KitExample {
  group: (typeof exampleGroups)[number]
  title: string
  Example: ComponentType
}
