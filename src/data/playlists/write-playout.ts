import { byField, type Change, repeatChange } from '~/platform/changes'
import { formatScheduleDateRange } from '~/platform/time/schedules'
import { readOption } from './playout'
import type { PlayoutProperty, PlayoutWindow } from './playout-property'

/** How something is to play. What isn't said is as the playlist has it. The dates may still be what a picker gave. */
export type PlayoutChoice = Omit<PlayoutProperty, 'schedule'> & {
  schedule?: (Parameters<typeof formatScheduleDateRange>[0] & Pick<PlayoutWindow, 'daypartings'>) | null
}

/**
 * How something plays now, with what somebody has changed, as services take it: they replace all of it. Dates and hours go
 * apart from each other.
 */
export const repeatPlayoutChange = (
  current: PlayoutProperty | null | undefined,
  { before, after }: Change<PlayoutProperty | null | undefined>,
): PlayoutProperty =>
  writePlayout(
    repeatChange(
      asChosen(current),
      { before: asChosen(before), after: asChosen(after) },
      byField({ schedule: byField() }),
    ),
  )

const asChosen = (playout: PlayoutProperty | null | undefined): PlayoutProperty => ({
  ...playout,
  aspectRatio: readOption(playout?.aspectRatio),
})

/** An empty aspect ratio would be taken for "as before", so the word "undefined" stands for it. */
const writePlayout = ({ schedule, ...properties }: PlayoutProperty): PlayoutProperty => ({
  ...properties,
  aspectRatio: properties.aspectRatio || 'undefined',
  ...(schedule && { schedule: { ...schedule, ...formatScheduleDateRange(schedule) } }),
})
