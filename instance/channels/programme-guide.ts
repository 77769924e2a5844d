import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    programmeGuides: ProgrammeGuide
    channelIcons: Stored
  }
}

/** Says what live channels show, and when. */
export interface ProgrammeGuide extends Stored {
  name: string
  /** The ids of those that it knows. */
  stations: string[]
}

export const programmeGuide = (details: Pick<ProgrammeGuide, 'name'> & Partial<ProgrammeGuide>): ProgrammeGuide => ({
  id: idOf(`programme guide ${details.name}`),
  stations: [],
  ...madeDaysAgo(700),
  ...details,
})
