import type { RAZEnums, SignsType } from '~/platform/enums/raz-enums'
import type { NewChannel } from './channel'

/** An advanced channel, which is edited in pages of the server. */
export interface SignsChannel {
  id: string
  name: string
  type: SignsType
  scheduleEnabled: boolean
  /** What it can look like, and where in each look contents have their place. */
  layouts: SignsLayout[]
}

export interface ServerSignsChannel extends Omit<SignsChannel, 'scheduleEnabled' | 'layouts'> {
  scheduleEnabled?: boolean
  layouts?: (Omit<SignsLayout, 'mediaZones'> & Partial<SignsLayout>)[]
}

export interface SignsLayout {
  id: string
  name: string
  mediaZones: { id: string; name: string }[]
}

export interface NewSignsChannel extends NewChannel {
  orientation: typeof RAZEnums.Orientation.Landscape
  /** The server spells it like this. */
  SignsType: SignsType
}

/** What can be changed outside the server's own pages. */
export type SignsChannelChanges = Partial<Omit<NewChannel, 'accountId'>>
