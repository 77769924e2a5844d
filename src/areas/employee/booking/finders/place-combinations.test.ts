import { expect, test } from 'vitest'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { startInstance } from '~/testing/instance'
import { jonas, ownAccount } from '~/testing/people'
import { explainCombination } from './place-combinations'

const room = (id: string, provider?: string, isExternal = false) => ({
  id,
  type: 'Room',
  isExternal,
  ...(provider && { provider: { id: provider } }),
})
const [local, other] = [room('Birch'), room('Alder')]
const [tide, tideToo, moon] = [room('Elder', 'tide', true), room('Oak', 'tide', true), room('Ash', 'moon', true)]
const [slip, slipToo, kiln] = [room('Slip', 'almanac'), room('Press', 'almanac'), room('Kiln', 'diary')]
const [quiet, loud] = [
  { id: 'Quiet', type: 'Zone' },
  { id: 'Loud', type: 'Zone' },
]

const allowed = undefined
const mix = 'Can’t be booked together with the others'
const external = 'Only one outside calendar fits into a reservation'
const series = 'Can’t repeat together with the others'
const zone = 'Zone cannot be selected with other resources'

/** An organisation with zones to book, in which calendars mix or don’t. */
async function start(isMultiResourcesMixProviderEnabled: boolean) {
  const features = { [PlatformEnums.Features.ReservationReservableNeighborHoods.name]: true }
  await startInstance({
    accounts: [{ ...ownAccount, features, reservations: { isMultiResourcesMixProviderEnabled } }],
    as: jonas,
  })
  await Promise.all([featureService.refreshFeatures(), reservationSettings.refreshReservationConfiguration()])
}

test.each([
  ['a local room joins another', other, [local], allowed],
  ['a room elsewhere joins a local one', tide, [local], allowed],
  ['with a second calendar elsewhere', moon, [local, tide], external],
  ['with one that is kept in both', slip, [local, tide], mix],
  ['two of one calendar elsewhere', tideToo, [tide], allowed],
  ['two calendars elsewhere alone', moon, [tide], mix],
  ['two of a calendar that is kept in both', slipToo, [slip], allowed],
  ['two such calendars', kiln, [slip], mix],
  ['a local room joins one that is kept in both', local, [slip], mix],
  ['a zone alone', quiet, [], allowed],
  ['a ticked zone can be given up', quiet, [quiet], allowed],
  ['a second zone', loud, [quiet], zone],
  ['a zone joins a room', quiet, [local], zone],
  ['a room joins a zone', local, [quiet], zone],
])('where calendars mix: %s', async (_, place, chosen, reason) => {
  await start(true)
  expect(explainCombination(place, chosen, false)).toBe(reason)
})

test('a series keeps to one kind of calendar, and elsewhere the first place decides', async () => {
  await start(true)
  expect(explainCombination(tide, [local], true)).toBe(series)
  expect(explainCombination(other, [local], true)).toBe(allowed)
  await start(false)
  expect(explainCombination(tide, [local], false)).toBe(mix)
  expect(explainCombination(tideToo, [tide, local], false)).toBe(allowed)
})
