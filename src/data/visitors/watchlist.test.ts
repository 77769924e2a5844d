import { expect, test, vi } from 'vitest'
import { visitor } from '~instance/visitors/visitor'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { startInstance } from '~/testing/instance'
import { jonas, ownAccount } from '~/testing/people'
import { watchlistReservationHelper } from './watchlist'

const casper = visitor({ firstName: 'Casper', lastName: 'Thorne', email: 'casper@thorne.example' })
const priya = { firstName: 'Priya', lastName: 'Raman', email: 'priya@raman.example' }
async function start(isOn: boolean) {
  await startInstance({
    accounts: [{ ...ownAccount, features: { [PlatformEnums.Features.VisitorsWatchlist.name]: isOn } }],
    watchedPeople: [casper],
    as: jonas,
  })
  await featureService.refreshFeatures()
}
const { getMappedVisitorToWatchlist, getWatchlistMatches } = watchlistReservationHelper

test('only those on the watchlist are named, also among attendees who came through the form for visitors', async () => {
  await start(true)
  const people = [casper, priya].map(getMappedVisitorToWatchlist)
  const emails = (await getWatchlistMatches(people)).map(({ visitorDetail }) => visitorDetail.email)
  expect(emails).toEqual([casper.email])
  const guest = { displayName: 'Casper Thorne', email: 'c.thorne@mail.example' }
  expect(await getWatchlistMatches([], [guest])).toEqual([])
  expect(await getWatchlistMatches([], [{ ...guest, isWatchlistVisitor: true }])).toHaveLength(1)
})

test('asks nobody without a watchlist or without visitors', async () => {
  await start(false)
  const requests = vi.spyOn(globalThis, 'fetch')
  expect(await getWatchlistMatches([getMappedVisitorToWatchlist(casper)])).toEqual([])
  expect(requests).not.toHaveBeenCalled()
})
