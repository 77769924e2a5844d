import type { TransactionFilter } from '~/data/transactions/transaction'
import type { ListFilter } from '~/kit/lists/bar/list-bar'
import type { ListQuery } from '~/kit/lists/store/list-record'
import type { Filter } from '~/platform/requests/criteria'
import { getMicroserviceList } from '~/platform/requests/microservices'
import { t } from '~/platform/texts/texts'

/** The parameters of the page that are filters. The server names all others, so one parameter holds those. */
const ownNames = ['accountid', 'user_id']

/** What the list shows, with each filter by itself: "verb=GET&responsecode=500" are two. */
export function unpackFilters({ filters = [], ...query }: ListQuery): ListQuery & { filters: Filter[] } {
  const unpacked = filters.flatMap((filter) =>
    filter.key === 'filters'
      ? [...new URLSearchParams(String(filter.value))].map(([key, value]) => ({ key, value }))
      : filter,
  )
  return { ...query, filters: unpacked }
}

/** The same as the address has it. */
export function packFilters({ filters = [], ...query }: ListQuery): ListQuery {
  const others = filters.filter(({ key }) => !ownNames.includes(key))
  const value = new URLSearchParams(others.map((filter) => [filter.key, String(filter.value)])).toString()
  const own = filters.filter(({ key }) => ownNames.includes(key))
  return { ...query, filters: value ? [...own, { key: 'filters', value }] : own }
}

/** How the server is asked for them. */
export const toServerFilters = (filters: readonly Filter[]): Filter[] =>
  filters.map(({ key, value }) => {
    if (key === 'user_id') return { key: 'userid', value }
    return key === 'responsecode' && value === notFine ? { key: 'excluderesponsecode', value: 200 } : { key, value }
  })

const notFine = '!200'

/** A menu for each field that the server offers, and always one for its answers. */
export function getFilterMenus(offered: readonly TransactionFilter[], chosen: readonly Filter[]): ListFilter[] {
  const others = offered.filter(({ name }) => !ownNames.includes(name))
  const hasAnswers = others.some(({ name }) => name === 'responsecode')
  const all = hasAnswers ? others : [...others, { name: 'responsecode', values: [] }]
  return all.map(({ name, values }) => {
    const current = chosen.find(({ key }) => key === name)?.value
    const special = name === 'responsecode' ? [notFine] : []
    // The address may name one that the log no longer has.
    const choices = new Set([...special, ...values.map(String), ...(current ? [String(current)] : [])])
    return {
      name,
      label: labelOf(name),
      items: [
        { value: 'all', label: t('DIAGNOSTICS.FILTERS.ALL', 'All') },
        ...[...choices].map((value) => ({ value, label: writeValue(name, value) })),
      ],
    }
  })
}

function labelOf(name: string): string {
  if (name === 'service') return t('DIAGNOSTICS.FILTERS.SERVICE', 'Service')
  if (name === 'responsecode') return t('DIAGNOSTICS.COLUMNS.RESPONSE', 'Response')
  if (name === 'verb') return t('DIAGNOSTICS.COLUMNS.VERB', 'Verb')
  return name === 'origin' ? t('DIAGNOSTICS.COLUMNS.ORIGIN', 'Origin') : name
}

function writeValue(name: string, value: string): string {
  if (value === notFine) return t('DIAGNOSTICS.FILTERS.NOT_200', 'All but 200')
  const service = name === 'service' && getMicroserviceList().find((one) => one.value === value)
  return service ? service.label : value
}
