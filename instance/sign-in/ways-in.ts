import { singleSignOn } from '../accounts/single-sign-on'
import type { Data } from '../core/data'
import type { Person } from '../core/person'
import type { OpenCall } from '../core/service'
import { loginConfiguration } from './login-configuration'

/** Nobody signs in without the identity provider then. */
export const isProviderRequired = (data: Data): boolean => singleSignOn(data).authentication === 'Required'

/** Where people sign in at the identity provider. It sends them back to where they wanted to go. */
export function providerAddress({ data, query }: Pick<OpenCall, 'data' | 'query'>): string | undefined {
  const { authentication, url } = singleSignOn(data)
  if (authentication === 'Off' || !/^https?:/i.test(url) || !URL.canParse(url)) return undefined
  const address = new URL(url)
  if (query.returnurl) address.searchParams.set('RelayState', query.returnurl)
  return address.href
}

/** Who says so in one of the ways that the organisation has chosen. */
export function findNamed(typed: string, data: Data): Person | undefined {
  const name = simplify(typed)
  const ways = loginConfiguration(data).currentConfigurations.loginOptions.map(({ type }) => names[type])
  if (!name) return undefined
  return data.people
    .all()
    .find((person) => person.status === 'active' && ways.some((read) => simplify(read?.(person)) === name))
}

const names: Record<string, (person: Person) => string | undefined> = {
  Email: ({ email }) => email,
  PhoneNumber: ({ phoneNumber }) => phoneNumber,
  UserName: ({ userName }) => userName,
}

/** Numbers are written in groups, or not. */
const simplify = (name = '') =>
  /^[\d\s()+./-]+$/.test(name) ? name.replaceAll(/[^\d+]/g, '') : name.trim().toLowerCase()
