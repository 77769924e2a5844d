import { expect, test } from 'vitest'
import type { VisitorsEvent } from '~/data/visitors/visit'
import { visitorsMapper } from '~/data/visitors/visitors-mapper'
import { readVisitorCode } from './scanned-codes'
import { chooseVisit } from './verification'

const page = 'https://pellandry.example/console/#!/guests/visitors'
const visitorId = 'ad1b6a3e-1f3c-4bd5-9d4b-0c2f8b6f7a11'

test.each([
  ['an invitation’s address', `${page}?accesscode=A%2BB`, { code: 'A+B' }],
  ['the same in quotes', `"${page}?accesscode=AB"`, { code: 'AB' }],
  ['another parameter', `${page}?AccessCode=AB`, undefined],
  ['no code', `${page}?accesscode=`, undefined],
  ['a code without its address', 'AB12', undefined],
  ['digits', '123456', undefined],
  ['nothing', 'null', undefined],
  [
    'a visitor',
    JSON.stringify({ type: 'visitor', visitorId, eventId: '7' }),
    { type: 'visitor', visitorId, eventId: '7' },
  ],
  [
    'one in braces',
    JSON.stringify({ type: 'visitor', visitorId: `{${visitorId}}` }),
    { type: 'visitor', visitorId: `{${visitorId}}` },
  ],
  ['something else', JSON.stringify({ type: 'desk', visitorId }), undefined],
  ['nobody', JSON.stringify({ type: 'visitor', visitorId: 'Elif' }), undefined],
])('a code can hold %s', (_, text, expected) => {
  expect(readVisitorCode(text)).toEqual(expected)
})

function visitOf(title: string, entry: object, status = 'Pending'): VisitorsEvent {
  const startAt = '2031-05-14T09:00:00Z'
  return visitorsMapper.mapEvent({
    id: title,
    title,
    startAt,
    status,
    visitors: [{ id: 'entry', visitorId, ...entry }],
  })
}
const [there, gone] = ['2031-05-14T09:00:00Z', '2031-05-14T10:00:00Z']
const done = visitOf('done', { checkedInTime: there, checkedOutTime: gone })
const present = visitOf('present', { checkedInTime: there })
const late = visitOf('late', { checkedInTime: there }, 'Completed')
const next = visitOf('next', {})
const cancelled = visitOf('cancelled', {}, 'Cancelled')

test.each([
  ['who comes gets the first that isn’t done', [cancelled, done, next], false, 'next'],
  ['who leaves gets the one in which they are', [done, next, present], true, 'present'],
  ['who has stayed too long can still leave', [late, next], true, 'late'],
  ['who comes isn’t led to one that is over', [late, next], false, 'next'],
  ['who says nothing leaves what they are in', [done, present, next], undefined, 'present'],
  ['who has only one that is done hears of it', [done], false, 'done'],
  ['who has none gets none', [cancelled], undefined, undefined],
])('of several visits, %s', (_, visits, isCheckout, title) => {
  expect(chooseVisit(visits, { id: visitorId }, isCheckout)?.title).toBe(title)
})
