import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { Passport, ServerPassport } from './passport'
import { passportMapper } from './passport-mapper'

/** The organisation's sign-ins to applications elsewhere. */
export const passportService = {
  /** Takes the filters "statuses", "applicationNames" and "categoryTypes". The `size` also counts what nobody can use. */
  getPassports: (criteria?: Criteria): Task<ListPage<Passport>> =>
    readPage<ServerPassport, Passport | undefined>(
      address`${configurationService.getPassportUrl()}/passports`,
      criteria,
      passportMapper.mapPassport,
    ).map((page) => ({ ...page, items: page.items.filter((passport) => passport !== undefined) })),
  getPassport: (id: string): Task<Passport> =>
    sendHttpRequest<ServerPassport>({ url: address`${configurationService.getPassportUrl()}/passports/${id}` }).map(
      (sent) => passportMapper.mapPassport(sent) ?? Promise.reject(new Error('Invalid data.')),
    ),
}
