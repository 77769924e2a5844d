import { isOfSameAccount } from '../core/accounts'
import type { Data } from '../core/data'
import type { Person } from '../core/person'
import type { Device } from '../devices/device'
import { traitsOfDevice } from '../devices/devices'
import { traitsOfPerson } from '../people/targets'
import { reachedBy, toSent } from '../targets/rules'
import type { Broadcast } from './broadcast'

export const findPeopleReached = (broadcast: Broadcast, data: Data, people = data.people.all()): Person[] =>
  reachedBy(
    toSent(broadcast.userTargetConfiguration?.rules),
    people.filter((person) => person.status === 'active' && isOfSameAccount(person, broadcast)),
    (person, criterion) => traitsOfPerson(person, criterion, data),
  )

export const findDevicesReached = (broadcast: Broadcast, data: Data, devices = data.devices.all()): Device[] =>
  reachedBy(
    toSent(broadcast.deviceTargetConfiguration?.rules),
    devices.filter((device) => isOfSameAccount(device, broadcast)),
    (device, criterion) => traitsOfDevice(device, criterion, data),
  )
