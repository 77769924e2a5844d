import type { ServerPassport } from '~/data/passports/passport'
import { collection } from '../core/collection'
import { hasRight } from '../core/rights'
import { defineService } from '../core/service'
import { asAskedHolder } from '../people/holders'
import type { Passport } from '../notifications/notification'

const passports = collection('passports', {
  show: ({ id, name, applicationName = 'house-chat', category = 'social', isInvalid }: Passport, { me }) =>
    ({
      id,
      name,
      accountName: name,
      accountEmail: `${applicationName}@pellandry.example`,
      status: isInvalid ? 'Invalid' : 'Active',
      permission: hasRight(me, 'passports.rw') ? 'rwd' : 'r',
      application: {
        name: applicationName,
        displayName: applicationName.replace('-', ' ').replace(/^./, (letter) => letter.toUpperCase()),
        categoryType: category,
        authenticationType: 'oauth',
      },
    }) satisfies ServerPassport,
  filters: {
    statuses: ({ status }, wanted) => isAmong(status, wanted),
    applicationNames: ({ application }, wanted) => isAmong(application.name, wanted),
    categoryTypes: ({ application }, wanted) => isAmong(application.categoryType, wanted),
  },
})

const isAmong = (value: string, wanted: string[]) =>
  wanted.map((one) => one.toLowerCase()).includes(value.toLowerCase())

/** The organisation's sign-ins to applications elsewhere. */
export const service = defineService({
  collections: { '/passports': passports },
  operations: { 'GET /passports': (call) => passports.page(asAskedHolder(call)) },
})
