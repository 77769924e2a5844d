import { cleanup, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import { fromNow } from '~instance/core/times'
import { place } from '~instance/places/place'
import { visit } from '~instance/visitors/visit'
import { visitor } from '~instance/visitors/visitor'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import { visitClient } from '~/data/visitors/visit-client'
import { visitorsSidebarHelper } from '~/data/visitors/visitors-sidebar-helper'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { closeDialogs } from '~/testing/close-dialogs'
import { startInstance, whenAnswered } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import './visit-drawer'
import './visitor-sidebar'

const ida = visitor({ firstName: 'Ida', lastName: 'Berg', email: 'ida@berg.example' })
const toJonas = visit({ hostId: jonas.id, resourceId: harbourHouse.id, visitorIds: [ida.id] })
const user = userEvent.setup()

afterEach(async () => {
  await closeDialogs()
  cleanup()
})

async function start() {
  const started = await startInstance({ as: jonas, locations, visitors: [ida], visits: [toJonas] })
  drawWithTexts(<DialogHost />)
  return started
}

/** Of all drawers, from the bottom to the top. */
const findNameFields = () => screen.queryAllByLabelText(/First name/)

test('a visitor’s drawer asks once before changes are lost, also with one below it, and closes once they are saved', async () => {
  const { data } = await start()
  visitorsSidebarHelper.openEventSidebar(toJonas)
  const below = await screen.findByRole('dialog', { name: 'Ida Berg' })
  await within(below).findByLabelText(/First name/)
  const drawer = visitorsSidebarHelper.openVisitorSidebar({ id: ida.id })
  await waitFor(() => expect(findNameFields()).toHaveLength(2))
  await user.type(findNameFields()[1]!, 'belle')
  void drawer.dismiss('backdrop click')
  await user.click(await screen.findByRole('button', { name: 'Continue editing' }))
  expect(drawer.findWayOut()).toBeUndefined()

  await user.click(await screen.findByRole('button', { name: 'Save' }))
  await waitFor(() => expect(drawer.findWayOut()).toBe('cancel'))
  expect(data.visitors.get(ida.id).firstName).toBe('Idabelle')
  await screen.findByRole('dialog', { name: 'Idabelle Berg' })
})

/** Of its guest. */
async function startWithQuestions() {
  const started = await start()
  for (const [order, displayName] of ['Car', 'Company', 'Phone'].entries()) {
    const isRequired = displayName !== 'Car'
    const question = { ...newRecord(), displayName, type: 'TextBox', target: 'Visitor', isRequired, order }
    started.data.visitorFields.add(question)
  }
  visitorsSidebarHelper.openEventSidebar(toJonas)
  return started
}

test('one button leads from answer to answer, and then saves them, without a check-in by its second tap', async () => {
  const { data } = await startWithQuestions()
  for (const name of [/Company/, /Phone/]) {
    await user.click(await screen.findByRole('button', { name: 'Complete registration' }))
    await waitFor(() => expect(screen.getByLabelText(name)).toBe(document.activeElement))
    await user.keyboard('0170')
  }
  await user.click(screen.getByRole('button', { name: 'Complete registration' }))
  await user.click(await screen.findByRole('button', { name: 'Check in' }))
  await whenAnswered()
  expect(data.visitors.get(ida.id).customFields).toHaveLength(2)
  expect(data.visitGuests.all()).toEqual([])
})

test('a visit names what its guest still owes, and leads there', async () => {
  const { data } = await startWithQuestions()
  await user.click(await screen.findByRole('button', { name: 'Still missing: Company, Phone' }))
  await waitFor(() => expect(screen.getByLabelText(/Company/)).toBe(document.activeElement))

  await closeDialogs()
  data.visits.change(toJonas.id, { disablePreRegistration: true })
  visitorsSidebarHelper.openEventSidebar(toJonas)
  await screen.findByLabelText(/Company/)
  await waitFor(() => expect(screen.queryByRole('button', { name: /Still missing/ })).toBeNull())
})

test('after another visitor was put in, the form is theirs', async () => {
  const { data } = await start()
  visitorsSidebarHelper.openEventSidebar(toJonas)
  await screen.findByDisplayValue('Ida')
  const ada = data.visitors.add(visitor({ firstName: 'Ada', lastName: 'Moss', email: 'ada@moss.example' }))
  data.visits.change(toJonas.id, { guests: [{ id: 'guest', visitorId: ada.id }] })
  await eaVisitorsService.tellLatest(toJonas)
  await user.type(await screen.findByDisplayValue('Moss'), 'man')
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(data.visitors.get(ada.id).lastName).toBe('Mossman'))
  expect(data.visitors.get(ida.id).lastName).toBe('Berg')
})

test('details that didn’t load say so, and a visit that is gone too', async () => {
  const { data, network } = await start()
  network.troubles.push({ request: `GET /api/v3/visitors/visitors/${ida.id}`, effect: 'fails' })
  visitorsSidebarHelper.openEventSidebar(toJonas)
  await screen.findByText('The visitor’s details didn’t load.')
  network.troubles.length = 0
  await user.click(screen.getByRole('button', { name: 'Try again' }))
  await screen.findByLabelText(/First name/)

  await closeDialogs()
  data.visits.remove(toJonas.id)
  visitorsSidebarHelper.openEventSidebar(toJonas)
  await screen.findByText('This visit is gone')
})

test('only the host answers what a place asks of them', async () => {
  const consent = { id: 'consent', name: 'House rules', category: 'Checkpoint', type: 'Consent' }
  const birch = place({ name: 'Birch', locationId: harbourHouse.id, reservationRules: [consent] })
  await startInstance({ as: maya, people: [jonas], locations, places: [birch], visitors: [ida] })
  drawWithTexts(<DialogHost />)
  const openVisitTo = async (host: { id: string }, minutes: number) => {
    const invitation = await eaVisitorsService.createInvite({
      hosts: [{ userId: host.id }],
      resourceIds: [birch.id],
      startAt: fromNow({ minutes }),
      endAt: fromNow({ minutes: minutes + 30 }),
      visitors: [{ visitorId: ida.id, email: ida.email }],
    })
    const { items } = await visitClient.getEventsFromInvite(invitation!.id)
    visitorsSidebarHelper.openEventSidebar(items[0]!)
    await screen.findByText('House rules')
  }
  await openVisitTo(jonas, 60)
  expect(screen.queryByRole('button', { name: /House rules/ })).toBeNull()
  await closeDialogs()
  await openVisitTo(maya, 120)
  await screen.findByRole('button', { name: /House rules/ })
})
