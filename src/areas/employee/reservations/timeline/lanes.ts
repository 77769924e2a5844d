import type { CalendarEvent } from '~/data/reservations/calendar/calendar-layout'

/** Where something lies in the track of its day. Lengths are shares of the day. */
export interface Spot {
  from: number
  length: number
  /** Which of the `lanes` that lie side by side there. */
  lane: number
  lanes: number
}

interface PlacedEvent extends Spot {
  event: CalendarEvent
}

/** Bookings for which there is no room beside the others. */
export interface Crowd extends Spot {
  events: CalendarEvent[]
}

/**
 * Lays bookings of the same time side by side. Where there are more than `mostLanes`, the last lane says how many others
 * there are. None is shorter than `shortest`, so that people can press it.
 */
export function layInLanes(
  events: readonly CalendarEvent[],
  shortest = 0,
  mostLanes = 3,
): { placed: PlacedEvent[]; crowds: Crowd[] } {
  const placed: PlacedEvent[] = []
  const crowds: Crowd[] = []
  const spans = events.map((event) => spanOf(event, shortest))
  for (const group of groupOverlapping(spans)) {
    const lanes: number[] = []
    const laid = group.map((span) => {
      const free = lanes.findIndex((end) => end <= span.from)
      const lane = free < 0 ? lanes.length : free
      lanes[lane] = span.from + span.length
      return { ...span, lane }
    })
    const isCrowded = lanes.length > mostLanes
    const count = Math.min(lanes.length, mostLanes)
    const isShown = ({ lane }: { lane: number }) => !isCrowded || lane < mostLanes - 1
    placed.push(...laid.filter(isShown).map((span) => ({ ...span, lanes: count })))
    for (const crowd of groupOverlapping(laid.filter((span) => !isShown(span)))) {
      const spot = { from: startOf(crowd), length: endOf(crowd) - startOf(crowd), lane: count - 1, lanes: count }
      const [only, ...others] = crowd
      if (only && others.length === 0) placed.push({ ...only, ...spot })
      else crowds.push({ ...spot, events: crowd.map(({ event }) => event) })
    }
  }
  return { placed, crowds }
}

interface Span {
  event: CalendarEvent
  from: number
  length: number
}

function spanOf(event: CalendarEvent, shortest: number): Span {
  const length = Math.max(readShare(event.style?.height), shortest)
  return { event, length, from: Math.min(readShare(event.style?.top), 1 - length) }
}

/** "37.5%" */
export const readShare = (share = '0'): number => Number.parseFloat(share) / 100

/** Each group has those that hang together by their times, the earliest first. */
function groupOverlapping<One extends Span>(spans: readonly One[]): One[][] {
  const groups: One[][] = []
  let end = -1
  for (const span of spans.toSorted((one, other) => one.from - other.from || other.length - one.length)) {
    if (span.from >= end) groups.push([])
    groups.at(-1)?.push(span)
    end = Math.max(end, span.from + span.length)
  }
  return groups
}

const startOf = (spans: readonly Span[]) => Math.min(...spans.map(({ from }) => from))
const endOf = (spans: readonly Span[]) => Math.max(...spans.map(({ from, length }) => from + length))
