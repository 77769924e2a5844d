import type { ContentMetadata } from '~/data/library/content'
import type { Passport } from '~/data/passports/passport'
import { passportService } from '~/data/passports/passport-service'
import { isRecord } from '~/platform/records'
import type { Criteria, Filter } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'

/** The applications whose sign-ins a card may use, as its metadata says. */
export function readPassportApplications(metadata: readonly ContentMetadata[] = []): string[] {
  const json = metadata.find(({ key }) => key === 'context.passports')?.value
  const list = json ? readJson(json) : undefined
  if (!Array.isArray(list)) return []
  const names = list.map((one) => (isRecord(one) ? String(one.applicationName ?? '') : ''))
  return names.map((name) => name.trim().toLowerCase()).filter(Boolean)
}

function readJson(json: string): unknown {
  try {
    return JSON.parse(json)
  } catch {
    return undefined
  }
}

/** Those that a card asks for, as long as it keeps to its applications. */
export async function findPassportsFor(
  applications: readonly string[],
  asked: Record<string, unknown>,
): Promise<ListPage<Passport>> {
  const filters = Array.isArray(asked.filters) ? asked.filters.filter(isFilter) : []
  const findFilter = (name: string) => {
    const found = filters.find((filter) => isNamed(filter, name))
    return (
      found &&
      String(found.value ?? '')
        .trim()
        .toLowerCase()
    )
  }
  const wanted = (findFilter('applicationname') || applications.join()).split(',').map((name) => name.trim())
  if (applications.length === 0 || wanted.some((name) => !applications.includes(name))) {
    throw new Error('Passports retrieval not allowed')
  }
  // A second filter of the same name would get round the check.
  const others = filters.filter((filter) => !['status', 'applicationname'].some((name) => isNamed(filter, name)))
  const criteria: Criteria = {
    ...asked,
    filters: [
      ...others,
      { key: 'statuses', value: findFilter('status') ?? 'active' },
      { key: 'applicationNames', value: wanted.join() },
    ],
  }
  return passportService.getPassports(criteria)
}

const isFilter = (one: unknown): one is Filter => isRecord(one) && typeof one.key === 'string'
/** Servers take names of filters in any letters, in the singular or the plural. */
const isNamed = ({ key }: Filter, name: string) => key.toLowerCase().startsWith(name)
