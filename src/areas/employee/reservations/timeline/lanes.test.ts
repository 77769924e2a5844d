/*
 * Checks `layInLanes` with bookings made from plain hours, so that expectations read like a
 * timetable. `lanesOf` writes each placed booking with its lane counted from 1, and beside them
 * the ids in each crowd.
 */
import { expect, it } from 'vitest'
import type { CalendarEvent } from '~/data/reservations/calendar/calendar-layout'
import { layInLanes } from './lanes'

/** Its title says when it is, in hours. */
function at(from: number, to: number): CalendarEvent {
  const [top, height] = [`${(from / 24) * 100}%`, `${((to - from) / 24) * 100}%`]
  return { id: `${from}-${to}`, style: { top, height, 'max-height': height } } as CalendarEvent
}

const lanesOf = (events: CalendarEvent[], shortest?: number, mostLanes?: number) => {
  const { placed, crowds } = layInLanes(events, shortest, mostLanes)
  return [
    placed.map(({ event, lane, lanes }) => `${event.id}: ${lane + 1} of ${lanes}`),
    crowds.map(({ events: rest }) => rest.map(({ id }) => id)),
  ]
}

it('lays bookings of one time side by side, and says how many more there are', () => {
  // One that begins just as another ends doesn't overlap it, so both have the full width.
  expect(lanesOf([at(9, 10), at(10, 11)])).toEqual([['9-10: 1 of 1', '10-11: 1 of 1'], []])
  expect(lanesOf([at(13.5, 15), at(14.5, 16.5), at(15, 16)])).toEqual([
    ['13.5-15: 1 of 2', '14.5-16.5: 2 of 2', '15-16: 1 of 2'],
    [],
  ])
  // Four lanes would be needed and three are allowed, so the third lane holds the crowd of two.
  expect(lanesOf([at(9, 12), at(9, 11), at(9, 10), at(9, 9.5)])).toEqual([
    ['9-12: 1 of 3', '9-11: 2 of 3'],
    [['9-10', '9-9.5']],
  ])
  expect(lanesOf([at(9, 12), at(9, 11), at(9, 10)], 0, 2)).toEqual([['9-12: 1 of 2'], [['9-11', '9-10']]])
  // Nobody needs to be told of one more where there is room for it.
  expect(lanesOf([at(9, 12), at(9, 12), at(9, 10), at(9, 10), at(11, 12)])[0]).toContain('11-12: 3 of 3')
})

it('keeps short bookings long enough to be pressed, beside what follows and within the day', () => {
  const halfHour = 0.5 / 24
  // The first is stretched to 9.5 and so overlaps the one from 9.2.
  expect(lanesOf([at(9, 9.1), at(9.2, 10)], halfHour)[0]).toEqual(['9-9.1: 1 of 2', '9.2-10: 2 of 2'])
  // Stretching past midnight isn't possible, so its beginning moves back to 23.5.
  const [last] = layInLanes([at(23.9, 24)], halfHour).placed
  expect(last).toMatchObject({ from: 1 - halfHour, length: halfHour })
})
