import { expect, test, vi } from 'vitest'
import { location } from '~instance/locations/location'
import { visitor } from '~instance/visitors/visitor'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import { visitorsApiService } from '~/data/visitors/visitors-api-service'
import { getDestination, readQuery } from '~/platform/router/page-address'
import { registerRoutes, router } from '~/platform/router/router'
import { sessionService } from '~/platform/session/session-service'
import { startInstance } from '~/testing/instance'
import { jonas, maya, ownAccount } from '~/testing/people'
import { startUp } from './start-up'

const house = location({ name: 'Harbour House' })
const [priya, tomas] = ['Priya', 'Tomas'].map((firstName) =>
  visitor({ firstName, lastName: 'Raman', email: `${firstName}@raman.example` }),
)

const screen = async () => ({ default: () => null })
registerRoutes([
  { name: 'guests', url: '/guests', component: screen },
  { name: 'guests.statuses', url: '/statuses/{code}', component: screen },
])

async function open(address: string) {
  window.history.replaceState(null, '', address)
  await startUp()
}

test('the link in an invitation lets somebody answer it, and shows nobody else', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const visitors = [priya, tomas].flatMap((one) => one ?? [])
  const { data } = await startInstance({ locations: [house], visitors, people: [maya, jonas], as: jonas })
  const soon = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString()
  await visitorsApiService.createInvite({
    hosts: [{ userId: jonas.id }],
    resourceIds: [house.id],
    startAt: soon(30),
    endAt: soon(90),
    visitors: visitors.map(({ id: visitorId, email }) => ({ visitorId, email })),
  })
  const [mail] = data.mails.all()
  expect(mail?.recipients).toEqual([priya?.email])
  const [, link = ''] = /href="(\/console\/[^"]+)"/.exec(mail?.body ?? '') ?? []

  sessionStorage.clear()
  await open(link.replaceAll('&amp;', '&'))
  const page = getDestination() ?? ''
  const { visitorid = '', eventid = '' } = readQuery(page)
  expect([page, visitorid]).toEqual([expect.stringContaining('#!/guests/visitors/pre-registration?'), priya?.id])

  await open(page)
  expect(sessionService.getUserSession().currentAccountId).toBe(ownAccount.id)
  expect(await visitorsApiService.getEvent(eventid)).toMatchObject({ visitors: [{ visitorId: priya?.id }] })
  await visitorsApiService.postCurrentVisitorAction(eventid, 'accept')
  await eaVisitorsService.patchVisitor({ id: visitorid, lastName: 'Raman-Holt' })
  expect(data.visitors.get(visitorid).lastName).toBe('Raman-Holt')
  const refused = [
    visitorsApiService.getVisitor(tomas?.id ?? ''),
    visitorsApiService.patchVisitor({ id: tomas?.id ?? '', lastName: 'Nobody' }),
    visitorsApiService.getEvents(),
    visitorsApiService.searchVisitors({ emails: ['tomas@raman.example'] }),
  ]
  for (const one of refused) await expect(one).rejects.toMatchObject({ error: { status: 403 } })

  // Once the login has ended, they read that their link is over.
  data.logins.all().forEach(({ id }) => data.logins.change(id, { hasEnded: true }))
  void visitorsApiService.getVisitor(visitorid)
  await vi.waitFor(() => expect(router.globals.current.name).toBe('guests.statuses'))
  expect(router.globals.params.code).toBe('SessionExpired')
})

test('whoever is signed in stays so on a page for guests, and others open it without a login', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const { data } = await startInstance({ locations: [house], people: [maya], as: jonas })
  sessionStorage.removeItem('jwt')
  await open('/console/#!/guests/broadcast/activation?id=7')
  expect(sessionService.getUserSession().currentAccountId).toBe(ownAccount.id)

  sessionStorage.removeItem('jwt')
  data.logins.all().forEach(({ id }) => data.logins.change(id, { hasEnded: true }))
  await open('/console/#!/guests/broadcast/activation?id=7')
  expect(sessionService.getUserSession().currentAccountId).toBeUndefined()
})
